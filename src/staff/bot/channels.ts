/** Where the community's chat bot posts: the form with every kind of message, and what of it is sent. */
import { html, type Markup } from "../../account/overlay/html";
import { eachField, kept, labelled, line, menu } from "../fields";
import type { StaffTab } from "../tab";

/** An id, or one for each language. */
export type ChatBotChannels = Record<string, string | Partial<Record<Language, string>> | null | undefined>;

type Language = "es" | "en" | "fr";

interface Channel {
  title: string;
  text: string;
  /** It may have one channel for each language. */
  split?: boolean;
}

type Ids = Record<Place, string>;
/**
 * "all" is the one channel that serves every language.
 */
type Place = "all" | Language;

/**
 * Each kind of message has all four places, even without `split`; `sentFor` then looks at "all"
 * alone.
 */
export type ChannelForm = Record<ChannelKey, Ids> & {
  /** In which the status message is written, where it has one channel. */
  estadoLang: string;
};

const LANGUAGES: readonly Language[] = ["es", "en", "fr"];
const PLACES: readonly Place[] = ["all", ...LANGUAGES];
const LONGEST_ID = 25;
const OR_STAFF = "Si está vacío, usa «Staff».";

/**
 * The keys are the names under which ids are stored and sent, and their order is that of the rows.
 * An entry added here gets its row, its fields and its part in what is sent. `satisfies` checks
 * the entries but keeps the exact keys for `ChannelKey`.
 */
const CHANNELS = {
  estado: { title: "Estado del servidor", text: "Mensaje fijado que se edita cada minuto.", split: true },
  hitos: {
    title: "Hitos de los jugadores",
    text: "Anuncia Campeón, Infinito 50 y 100 y el Amuleto Iris de quien lo permita.",
    split: true,
  },
  staff: {
    title: "Staff (general)",
    text: "Alertas del servidor y canal por defecto de los demás del staff. Privado.",
  },
  reportes: { title: "Reportes nuevos", text: OR_STAFF },
  propuestas: {
    title: "Propuestas de objetos",
    text: `Con botones Aprobar / Rechazar (solo cuentan administradores con el Discord vinculado). ${OR_STAFF}`,
  },
  resumen: { title: "Resumen diario", text: `A partir de las 9:00 de Madrid. ${OR_STAFF}` },
  bugs: { title: "Fallos (/fallo)", text: `Cada aviso abre un hilo. ${OR_STAFF}` },
  trivia: {
    title: "Pregunta del día",
    text: "Una pregunta al día (a partir de las 10:00 de Madrid) con 4 botones; quien acierta y tiene la cuenta vinculada gana 10 fichas.",
    split: true,
  },
  sugerencias: { title: "Ideas de la comunidad (/sugerir)", text: "Cada idea sale con 👍 / 👎 y un hilo." },
  bienvenida: {
    title: "Bienvenida",
    text: "Donde publica /bienvenida (si no, el canal en el que lo escribas).",
  },
  anuncios: {
    title: "Anuncios (/anuncio)",
    text: "Un canal por idioma: el staff escribe el texto en los tres idiomas y se publica en cada uno.",
    split: true,
  },
} satisfies Record<string, Channel>;

type ChannelKey = keyof typeof CHANNELS;

const KEYS = Object.keys(CHANNELS) as ChannelKey[]; // its keys are just that

function idsOf(stored: ChatBotChannels[string]): Ids {
  // A lone id belongs to "all" and an object to the languages: { en: "2" } fills `en` and leaves
  // the rest blank. The second check is for null, whose type is "object" as well.
  const { es = "", en = "", fr = "" } = typeof stored === "object" && stored ? stored : {};
  return { all: typeof stored === "string" ? stored : "", es, en, fr };
}

/**
 * The form has every kind of message, whatever was stored, so nobody has to check for a missing
 * one. Stored keys that `CHANNELS` does not know are left out.
 */
export function formOf(channels: ChatBotChannels): ChannelForm {
  const { estadoLang } = channels;
  const ids = Object.fromEntries(KEYS.map((key) => [key, idsOf(channels[key])])) as Record<ChannelKey, Ids>; // of all keys
  return { ...ids, estadoLang: typeof estadoLang === "string" ? estadoLang : "es" };
}

/** Null takes a channel away. */
function sentFor({ split }: Channel, ids: Ids): ChatBotChannels[string] {
  // Nothing passes for a channel without `split`, and ids of mere spaces do not count.
  const filled = LANGUAGES.filter((language) => split && ids[language].trim());
  // One language is enough to set "all" aside: "1" for all with " 2 " for English sends { en: "2"
  // }.
  if (filled.length) return Object.fromEntries(filled.map((language) => [language, ids[language].trim()]));
  return ids.all.trim() || null;
}

/** Every channel is sent; the language only when it says something new. */
export function changeFrom(form: ChannelForm, stored: ChatBotChannels): ChatBotChannels {
  const change: ChatBotChannels = Object.fromEntries(KEYS.map((key) => [key, sentFor(CHANNELS[key], form[key])]));
  // A language other than Spanish is sent even if it is stored already. Spanish is what holds
  // without a value, so going back to it from "fr" sends null, and nothing is sent when none was
  // stored.
  if (form.estadoLang !== "es") change.estadoLang = form.estadoLang;
  else if (stored.estadoLang) change.estadoLang = null;
  return change;
}

/**
 * The name, such as "bt-hitos-en", has to match the one `channelFields` listens to.
 */
const idField = (key: string, place: Place, ids: Ids): Markup =>
  line(`bt-${key}-${place}`, ids[place], {
    most: LONGEST_ID,
    digits: true,
    placeholder: place === "all" ? "ID del canal" : `ID ${place.toUpperCase()}`,
  });

function channelRow(key: ChannelKey, form: ChannelForm): Markup {
  // Widened to `Channel`, since the exact types of some entries have no `split`.
  const { title, text, split }: Channel = CHANNELS[key];
  const ids = form[key];
  const languages = [
    ["es", "Español"],
    ["en", "English"],
    ["fr", "Français"],
  ] as const;
  // With `split` there are three more fields below the common one. The menu belongs to "estado"
  // alone, the one message whose language is stored.
  return html`<div class="bt-channel"><p><b>${title}</b><small>${text}</small></p><div>
    ${labelled(split ? "Un solo canal para todos" : "Canal", idField(key, "all", ids))}
    ${
      split &&
      LANGUAGES.map((language) => labelled(`o uno por idioma: ${language.toUpperCase()}`, idField(key, language, ids)))
    }
    ${
      key === "estado" &&
      labelled(
        "Idioma del mensaje (con un solo canal)",
        menu("bt-language", "Idioma del mensaje", languages, form.estadoLang),
      )
    }</div></div>`;
}

export const channelRows = (form: ChannelForm): Markup[] => KEYS.map((key) => channelRow(key, form));

/**
 * `current` is asked at every change and its answer never kept, because loading and saving put a
 * new form in place of the old one. The tab also uses that call to clear its "saved" message.
 */
export function channelFields(current: () => ChannelForm | null): StaffTab["fields"] {
  const ids = KEYS.map((key) =>
    eachField(`bt-${key}`, PLACES, (place) => (field) => {
      // Written back, so the field shows what will be sent: a pasted "<#123>" becomes "123".
      field.value = field.value.replace(/\D/g, "");
      const form = current();
      if (form) form[key][place] = field.value;
    }),
  );
  return kept({
    ...Object.assign({}, ...ids),
    "bt-language"({ value }) {
      const form = current();
      if (form) form.estadoLang = value;
    },
  });
}
