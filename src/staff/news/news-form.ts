/** The form in which a screen of the news is written. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import type { NewsKind } from "../../backend/desks/news";
import type { MenuAction } from "../../menu/home/actions";
import { area, eachField, fromLocalTime, kept, labelled, line, localTime, menu, tick } from "../fields";
import { count } from "../formats";
import { button, choices, smallButton } from "../kit";
import type { Field, StaffTab } from "../tab";
import { type Draft, FIRST_CREATURE, LANGUAGES, type Language, OPTIONS } from "./draft";

/** In letters. */
const LONGEST = { tag: 24, title: 70, body: 240, option: 40, key: 60, url: 300 };

/**
 * The keys are also the values of the kind buttons in newsForm, which hand them to changeKind as
 * they stand; news.ts takes the labels for the chips in its list.
 */
export const KINDS: Record<NewsKind, string> = { news: "Noticia", poll: "Encuesta", patch: "Nota del parche" };

const PICTURES = [
  ["none", "Sin dibujo"],
  ["dex", "Mirlkin"],
  ["item", "Objeto"],
  ["patch", "Diario (parches)"],
  ["discord", "Logo de Discord"],
  ["kofi", "Taza de Ko-fi"],
  ["flag", "Bandera de Francia"],
] as const;

/** What a click on a slide does. */
const DEEDS: readonly [action: MenuAction | "", label: string][] = [
  ["", "Nada"],
  ["patches", "Notas del parche"],
  ["shop", "Mercado"],
  ["gacha", "Gacha"],
  ["collection", "Mirlbook"],
  ["board", "Ranking"],
  ["missions", "Misiones"],
  ["friends", "Amigos"],
  ["wiki", "Wiki"],
  ["options", "Opciones"],
  ["discord", "Discord"],
  ["kofi", "Ko-fi"],
  ["url", "Enlace web (https)"],
];

const COLOURS = [
  ...["#ffd23c", "#ff8a2a", "#ff5e5b", "#e84a8a", "#a070ff"],
  ...["#5865f2", "#4a7bff", "#3ec6e0", "#5fe08a", "#9ad04a"],
];

const part = (title: string, content: Piece): Markup =>
  html`<fieldset class="nw-part"><legend>${title}</legend>${content}</fieldset>`;

const text = (id: string, value: string, most: number, placeholder = ""): Markup =>
  line(id, value, { most, placeholder, checked: true });

function texts({ kind, tag, title, body }: Draft): Markup {
  const hint = "Hasta 4 líneas en la tarjeta (unas 120 letras se leen bien).";
  return html`${labelled("Etiqueta (arriba)", text("nw-tag", tag, LONGEST.tag, "NOVEDAD, EVENTO, ENCUESTA..."))}
    ${labelled(kind === "poll" ? "Título (la pregunta)" : "Título", text("nw-title", title, LONGEST.title))}
    ${kind === "news" && labelled("Texto", area("nw-body", body, 3, LONGEST.body), hint)}`;
}

/**
 * A click reaches the "nw-col" action in news.ts through data-v, while the colour field of the
 * same name goes through formFields; both write draft.col.
 */
const swatch = (colour: string, current: string): Markup => html`
  <button type="button" class="nw-colour" data-act="nw-col" data-v="${colour}" data-keep="nw-col.${colour}"
    style="background:${colour}" aria-label="${colour}" aria-pressed="${String(colour === current)}"></button>`;

const colours = ({ col }: Draft): Markup => html`<div class="nw-colours">${COLOURS.map((each) => swatch(each, col))}
  ${line("nw-col", col, { type: "color", title: "Otro color" })}</div>`;

function picture({ art: { k, v } }: Draft): Markup {
  const creatures = "Número de 4 cifras; «s» = shiny, «m» = Mega, aspectos con su clave";
  // Both keys are typed into the one field "nw-art", which works because art.k shows at most one
  // of them at a time. What was typed for one kind stays in art.v when the other is chosen.
  const key = (label: string, examples: string, hint: string) =>
    labelled(label, line("nw-art", v, { most: LONGEST.key, placeholder: examples }), hint);
  return html`${labelled("Qué se ve", menu("nw-picture", "Qué se ve", PICTURES, k))}
    ${k === "dex" && key("Mirlkin (clave del sprite)", "0025, 0025s, 0006m", creatures)}
    ${k === "item" && key("Objeto (sprite)", "berry/oran, ball/great", "La misma clave que en el editor de objetos")}`;
}

export const LOSES_VOTES = "Si cambias las opciones de una encuesta con votos, los votos se borran.";

/**
 * `place` counts from 0 and ties the row to draft.options: formFields writes the text of
 * "nw-opt-0" to options[0], and the button hands its place to dropOption. The placeholder counts
 * from 1. At OPTIONS.least rows every remove button is off.
 */
const optionRow = (value: string, place: number, all: string[]): Markup => html`<div class="nw-option">
  ${text(`nw-opt-${place}`, value, LONGEST.option, `Opción ${place + 1}`)}
  ${smallButton("nw-optdel", "Quitar", { data: { v: place }, off: all.length <= OPTIONS.least })}</div>`;

const answers = ({ options, voters }: Draft): Markup => html`${options.map(optionRow)}
  ${options.length < OPTIONS.most && smallButton("nw-optadd", "+ Añadir opción")}
  ${voters > 0 && html`<p class="ad-note is-bad">${LOSES_VOTES}</p>`}`;

/**
 * Null and an empty list both give 0; [3, 0, 5] gives 8. news.ts also uses it to work out a row's
 * voters after a save.
 */
export const votesIn = (counts: readonly number[] | null): number => (counts ?? []).reduce((sum, n) => sum + n, 0);

function results({ options, counts, col }: Draft): Markup {
  const total = votesIn(counts);
  return part(
    `RESULTADOS · ${count(total, "VOTO", "VOTOS")}`,
    options.map((option, place) => {
      const n = counts[place] ?? 0;
      // Without votes the division would give NaN. Each share is rounded on its own, so the sum
      // may miss 100: counts of 1, 1 and 1 show 33 % three times.
      const share = total ? Math.round((100 * n) / total) : 0;
      return html`<p class="nw-result"><span>${option}</span><span class="ad-meter"><i
        style="width:${share}%;background:${col}"></i></span><b>${n} · ${share} %</b></p>`;
    }),
  );
}

/**
 * The address field exists only while act is "url", which is why a change of "nw-act" has the form
 * drawn anew.
 */
const deed = ({ act, url }: Draft): Markup => html`${labelled("Abre", menu("nw-act", "Abre", DEEDS, act))}
  ${act === "url" && labelled("Enlace", line("nw-url", url, { most: LONGEST.url, placeholder: "https://" }))}`;

function times({ kind, starts_at, ends_at, active }: Draft): Markup {
  const isPoll = kind === "poll";
  const until = isPoll ? "Cierra la votación (vacío = nunca)" : "Hasta (vacío = siempre)";
  // The draft's time goes through localTime here and comes back through fromLocalTime in
  // formFields, so the two have to stay each other's inverse.
  const time = (id: string, value: string) => line(id, localTime(value), { type: "datetime-local" });
  return html`${labelled("Desde (vacío = ya)", time("nw-from", starts_at))}
    ${labelled(until, time("nw-until", ends_at), isPoll && "Al cerrarse, los resultados se siguen viendo 7 días.")}
    ${tick("nw-active", "Visible en el menú", active)}`;
}

function translation(draft: Draft, language: Language): Markup {
  const { kind, options, i18n } = draft;
  const { tag, title, body, options: said } = i18n[language];
  const id = `nw-${language}`;
  // A function, so that it is built only for the kinds that show it; a patch note never calls it.
  // `said` may be shorter than the options, hence the empty text, with the original option as
  // placeholder.
  const rest = () =>
    kind === "poll"
      ? options.map((option, at) =>
          labelled(`Opción ${at + 1}`, text(`${id}-opt-${at}`, said[at] ?? "", LONGEST.option, option)),
        )
      : labelled("Texto", area(`${id}-body`, body, 2, LONGEST.body));
  // Starts unfolded only if the title or body is translated; a translated tag or option alone
  // leaves it folded.
  return html`<details class="nw-part"${Boolean(title || body) && " open"}>
    <summary>TRADUCCIÓN AL ${language === "en" ? "INGLÉS" : "FRANCÉS"}</summary>
    ${
      kind === "patch"
        ? html`<p class="ad-note">La nota del parche ya sale traducida.</p>`
        : html`${labelled("Etiqueta", text(`${id}-tag`, tag, LONGEST.tag))}
          ${labelled("Título", text(`${id}-title`, title, LONGEST.title))}${rest()}`
    }</details>`;
}

const PATCH_NOTE =
  "Enseña la última nota del parche del juego (título, versión y «Pulsa para leer…»). Solo se elige el color, el orden y si se ve.";

/**
 * Builds the whole form from the draft, so each redraw shows what the draft holds. A patch note
 * has neither texts, picture nor click target. Only a poll has options, and its results appear
 * once it has an id, which a new draft lacks.
 */
export function newsForm(draft: Draft, saved: string): Markup {
  const { id, kind } = draft;
  const kinds = Object.entries(KINDS).map(([key, label]) => ({ key, label }));
  const isPatch = kind === "patch";
  const isPoll = kind === "poll";
  return html`<div class="nw-form">
    ${part("TIPO", [choices("nw-kind", "Tipo", kinds, kind), isPatch && html`<p class="ad-note">${PATCH_NOTE}</p>`])}
    ${!isPatch && part("TEXTO", texts(draft))}
    ${part("COLOR", colours(draft))}
    ${!isPatch && part("DIBUJO", picture(draft))}
    ${isPoll && part("OPCIONES DE LA ENCUESTA", answers(draft))}
    ${isPoll && id !== null && results(draft)}
    ${kind === "news" && part("AL PULSARLA", deed(draft))}
    ${part("CUÁNDO", times(draft))}
    ${LANGUAGES.map((language) => translation(draft, language))}
    <div class="ad-acts">${button("nw-save", id === null ? "Publicar en el menú" : "Guardar cambios", { look: "is-gold" })}
      ${button("nw-close", "Cerrar")}</div>
    ${saved && html`<p class="ad-note is-good">${saved}</p>`}</div>`;
}

/**
 * Kept as text because they become the ends of field names: for a most of 4 they are "0" to "3".
 * Each place gets a handler, whether or not the form shows it at the moment.
 */
const PLACES = Array.from({ length: OPTIONS.most }, (_, place) => String(place));

/** `changed` runs after each change; where others depend on it, the form is drawn anew. */
export function formFields(current: () => Draft | null, changed: (anew: boolean) => void): StaffTab["fields"] {
  // Makes the handler of one field. `current` is asked at each input, because this table is made
  // once while drafts are opened and closed; without a draft the input is ignored. `changed` runs
  // after `set`, so a redraw sees the new value.
  const setting =
    (set: (draft: Draft, value: string) => void, anew = false) =>
    ({ value }: Field) => {
      const draft = current();
      if (!draft) return;
      set(draft, value);
      changed(anew);
    };

  // The names must match the ids that translation() builds, such as "nw-en-title" or
  // "nw-en-opt-0". An option's translation is written at the place of its original.
  const translations = LANGUAGES.map((language) => ({
    ...eachField(`nw-${language}`, ["tag", "title", "body"], (name) =>
      setting(({ i18n }, value) => (i18n[language][name] = value)),
    ),
    ...eachField(`nw-${language}-opt`, PLACES, (at) =>
      setting(({ i18n }, value) => (i18n[language].options[Number(at)] = value)),
    ),
  }));

  // Only "nw-act" and "nw-picture" ask for a new drawing, as they decide which other fields exist.
  return kept({
    "nw-tag": setting((draft, value) => (draft.tag = value)),
    "nw-title": setting((draft, value) => (draft.title = value)),
    "nw-body": setting((draft, value) => (draft.body = value)),
    "nw-url": setting((draft, value) => (draft.url = value)),
    "nw-col": setting((draft, value) => (draft.col = value)),
    "nw-act": setting((draft, value) => (draft.act = value), true),
    "nw-art": setting(({ art }, value) => (art.v = value)),
    "nw-picture": setting(({ art }, value) => {
      art.k = value;
      // Fills in a creature only where no key is set, so one typed earlier survives a switch to
      // another picture and back.
      if (value === "dex") art.v ||= FIRST_CREATURE;
    }, true),
    "nw-from": setting((draft, value) => (draft.starts_at = fromLocalTime(value))),
    "nw-until": setting((draft, value) => (draft.ends_at = fromLocalTime(value))),
    "nw-active"(field) {
      // A tick box holds its state in `checked`, not in `value`, so `setting` can't serve it.
      const draft = current();
      if (draft) draft.active = (field as HTMLInputElement).checked;
    },
    ...eachField("nw-opt", PLACES, (at) => setting(({ options }, value) => (options[Number(at)] = value))),
    ...Object.assign({}, ...translations),
  });
}
