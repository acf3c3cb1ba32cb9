/** The workbench's card: every value of an item that can be changed, how it will look, and what becomes of the changes. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import type { ItemDef } from "../../data/item-def";
import type { ItemSnapshot } from "../../data/items/patches";
import { G } from "../../namespace";
import { area, eachField, kept, labelled, line, menu, tick } from "../fields";
import { button, chip, nothing, smallButton } from "../kit";
import { redraw } from "../panel";
import type { Field, StaffTab } from "../tab";
import { wordFor } from "../words";
import { bench } from "./bench";
import { isActive, isInPlay, isTested } from "./item-list";
import { picture, picturePicker } from "./item-picture";
import { differences, MODS, POOLS, REWARDS, STATS } from "./item-words";
import { awaitingReview, baseline, changesOn, isEmpty, openProposal, work } from "./workbench";

/**
 * In characters. They limit the fields, and `desc` is also the total that the counter shows.
 */
const LONGEST = { name: 40, desc: 300, note: 1200 };
const NO_COLOUR = "#cccccc";
const MOST_OF_A_MOD = 12;

/**
 * These names index both the limits in `SCALARS` and the numbers of an `ItemSnapshot`, so a name
 * must exist in both.
 */
type Scalar = keyof typeof G.ItemEdits.SCALARS;

const part = (title: string, content: Piece): Markup =>
  html`<section class="it-part"><h3>${title}</h3>${content}</section>`;

function signs(item: ItemDef): Markup {
  const open = openProposal(item.id);
  const waiting = awaitingReview(item.id).length;
  // Built even when nothing is open, hence `open?.`; the chip itself is then left out. Moderators
  // read an open proposal as their own, others read its author, or "?" if there is no name.
  const own = G.Account.isMod() ? "Tu propuesta, en revisión" : `Propuesta pendiente (${open?.author_name || "?"})`;
  return html`${open && chip(own, "gold")}
    ${!G.Account.isMod() && waiting > 0 && chip(`${waiting} en revisión de moderadores`, "blue")}
    ${isTested(item) && chip("Probándolo en tu navegador", "blue")}`;
}

/**
 * While the name field is empty the heading falls back to the item's present name. `changing`
 * rewrites `it-title` by the same rule, so the two have to agree.
 */
const top = (item: ItemDef, { name, sprite }: ItemSnapshot): Markup => html`<header class="it-top">
  ${picture(sprite, 52)}<div><h2 id="it-title">${name || item.name}</h2>
    <small>${item.id}${item.flag ? ` · efecto ${item.flag}` : " · sin efecto propio"}${isActive(item) && " · activo"}
      ${!isInPlay(item) && html` · <b>oculto</b>`}</small><p class="it-signs">${signs(item)}</p></div></header>`;

/**
 * A text of 42 characters reads "42/300". Used for the first drawing and again at each change, so
 * the counter keeps one form.
 */
const described = (desc: string): string => `${desc.length}/${LONGEST.desc}`;

const texts = ({ name, desc }: ItemSnapshot): Markup => html`
  ${labelled("Nombre", line("it-name", name, { most: LONGEST.name, checked: true }))}
  ${labelled("Descripción", area("it-desc", desc, 3, LONGEST.desc), [
    html`<span id="it-count">${described(desc)}</span>`,
    " · el texto que ve el jugador",
  ])}`;

function look({ sprite, color }: ItemSnapshot): Markup {
  // A colour field takes nothing but "#" and six hex digits. Other values, such as "#abc" or an
  // empty text, are shown as the grey, while the copy keeps its own value until someone picks a
  // colour.
  const colour = /^#[\da-f]{6}$/i.test(color) ? color : NO_COLOUR;
  return html`<div class="it-look">${picture(sprite, 48)}
    <p>${sprite || "sin sprite (dibujo de reserva)"}<small>${G.ITEM_SPRITE_NAMES[sprite]}</small></p>
    ${smallButton("it-spo", bench.spOpen ? "Cerrar selector" : "Cambiar sprite")}
    ${line("it-color", colour, { type: "color", title: "Color de reserva" })}</div>
    ${bench.spOpen && picturePicker(sprite)}`;
}

/**
 * `name` is at once the key of the limits, the key in the copy and the end of the field's id: "w"
 * becomes `it-scalar-w`, the id under which `cardFields` listens.
 */
function scalarField(name: Scalar, label: string, copy: ItemSnapshot): Markup {
  const [min, max] = G.ItemEdits.SCALARS[name];
  return labelled(label, line(`it-scalar-${name}`, copy[name], { type: "number", min, max, step: 1 }));
}

function appearance(item: ItemDef, copy: ItemSnapshot): Markup {
  // Texts, because `menu` compares each value strictly with the current one, which is turned into
  // a text below.
  const tiers = ["1", "2", "3", "4"].map((tier) => [tier, tier] as const);
  const tier = menu("it-itemtier", "Nivel", tiers, String(copy.tier));
  return html`<div class="it-numbers">${labelled("Nivel (aparece desde la planta 4, 9, 15)", tier)}
      ${scalarField("w", "Peso (más = sale más)", copy)}
      ${isActive(item) && scalarField("charge", "Carga del activo", copy)}</div>
    <div class="it-pools">${Object.entries(POOLS).map(([pool, name]) =>
      tick(`it-in-${pool}`, name, copy.pools.includes(pool)),
    )}</div>`;
}

function numbers(item: ItemDef, copy: ItemSnapshot): Markup {
  // A stat the copy does not have is shown as 0, and `setIn` removes it again at 0, so an
  // untouched field adds no change.
  const stats = Object.entries(G.ItemEdits.STATS).map(([name, [min, max, step]]) =>
    labelled(wordFor(STATS, name), line(`it-stat-${name}`, copy.stats[name] ?? 0, { type: "number", min, max, step })),
  );
  // `dcost` is offered only if the item had one before the changes or the copy is in the "devil"
  // pool. It looks at the copy, so ticking that pool brings the field up at the next drawing.
  const isSold = Boolean(baseline(item).dcost) || copy.pools.includes("devil");
  const rewards = Object.entries(REWARDS).filter(([name]) => name !== "dcost" || isSold);
  return html`<div class="it-numbers">${stats}
    ${rewards.map(([name, label]) => scalarField(name as Scalar, label, copy))}</div>`;
}

function shotEffects({ mods }: ItemSnapshot): Markup {
  const own = Object.entries(mods);
  // Effects the copy already has are not offered again, so each of them has at most one row.
  const others = G.ItemEdits.MODS.filter((name) => !Object.hasOwn(mods, name));
  const options = others.map((name) => [name, wordFor(MODS, name)] as const);
  return html`${own.length === 0 && nothing("Ninguno.")}
    ${own.map(
      ([name, value]) => html`<div class="it-mod"><label for="it-mod-${name}">${wordFor(MODS, name)}</label>
        ${line(`it-mod-${name}`, value, { type: "number", min: 0, max: MOST_OF_A_MOD, step: 1 })}
        ${smallButton("it-modx", "×", { data: { v: name }, hint: "Quitar" })}</div>`,
    )}
    ${menu("it-addmod", "Añadir efecto", [["", "Añadir efecto…"], ...options], "")}`;
}

const WISH =
  "Ej.: que además cure medio corazón al derrotar a un jefe; que no se pueda repetir; que el escudo dure 5 s…";

/**
 * The wish is kept on the bench and not in the copy, so it does not count among the changes to the
 * item.
 */
const logic = ({ flag }: ItemDef): Markup => html`<p class="ad-note">${
  flag
    ? `Este objeto tiene un efecto en el código (${flag}) que no se cambia con cifras.`
    : "Este objeto solo usa cifras."
} Si quieres que haga algo distinto o nuevo, cuéntalo aquí con tus palabras:</p>
  ${area("it-note", bench.note, 4, LONGEST.note, WISH)}`;

function statLines(item: ItemDef, copy: ItemSnapshot): Markup[] {
  // The patch is applied to a clone, because the original must stay as it is for later
  // comparisons.
  const changed = structuredClone(G.ItemEditor.original(item));
  const lines = G.HUD.itemStatLines(G.ItemEdits.applyPatch(changed, changesOn(item, copy)));
  return lines.map(({ text, good }) => chip(text, good ? "green" : "red"));
}

/** Everything that follows from the changes: written anew at each of them, while the fields are left in peace. */
function outcome(item: ItemDef, copy: ItemSnapshot): Markup {
  const changes = changesOn(item, copy);
  // With a wish but no changed value, sending stays possible, while undoing and testing are off:
  // those two need a change.
  const none = isEmpty(changes);
  const open = openProposal(item.id);
  const send = G.Account.isMod() ? "Enviar a revisión" : "Enviar propuesta";
  return html`${part(
    "ASÍ SE VERÁ",
    html`<div class="it-preview">${picture(copy.sprite, 40)}
      <p><b>${copy.name}</b><small>${copy.desc}</small>${statLines(item, copy)}</p></div>`,
  )}
    ${part("CAMBIOS", differences(changes, baseline(item)))}
    <div class="ad-acts">${smallButton("it-reset", "Deshacer", { off: none })}
      ${smallButton("it-test", "Probar en mi partida", { off: none })}
      ${isTested(item) && smallButton("it-untest", "Quitar prueba")}
      ${button("it-send", open ? "Actualizar propuesta" : send, { look: "is-gold is-small", off: none && !bench.note.trim() })}
      ${open && smallButton("it-del", "Retirar", { look: "is-red" })}</div>`;
}

/**
 * The last part sits in an element of its own, `it-outcome`, so that `changing` can replace it at
 * each keystroke without touching the fields above, where the cursor may be.
 */
export function itemCard(): Markup {
  const chosen = work();
  if (!chosen) return nothing("Elige un objeto de la lista para editarlo.");
  const { item, copy } = chosen;
  return html`${top(item, copy)}${part("NOMBRE Y TEXTO", texts(copy))}${part("SPRITE", look(copy))}
    ${part("CÓMO APARECE", appearance(item, copy))}${part("ESTADÍSTICAS Y RECOMPENSAS", numbers(item, copy))}
    ${part("EFECTOS DE DISPARO", shotEffects(copy))}${part("LÓGICA (LA PROGRAMA UN DESARROLLADOR)", logic(item))}
    <div id="it-outcome">${outcome(item, copy)}</div>`;
}

/**
 * Plain texts go in as text, so a typed "<b>" shows as it stands; only `Markup`, which was escaped
 * when it was made, is read as HTML. An element that is not on the page is passed over.
 */
function write(id: string, content: Markup | string): void {
  const element = document.getElementById(id);
  if (!element) return;
  if (typeof content === "string") element.textContent = content;
  else element.innerHTML = content.text;
}

/** `redrawn` where other fields depend on it. */
const changing =
  (set: (copy: ItemSnapshot, field: Field) => void, redrawn = false) =>
  (field: Field): void => {
    // Asked at each event and not when the handlers are made, so a change goes to the item that is
    // on the bench at that time, or nowhere if there is none.
    const chosen = work();
    if (!chosen) return;
    const { item, copy } = chosen;
    // Has to come first: it changes the copy in place, and both the redrawing and the three texts
    // below read from it.
    set(copy, field);
    if (redrawn) {
      redraw();
      return;
    }
    // The fields themselves are not rewritten; only what is derived from them is.
    write("it-title", copy.name || item.name);
    write("it-count", described(copy.desc));
    write("it-outcome", outcome(item, copy));
  };

/** 0 is the same as nothing. */
function setIn(values: Record<string, number>, name: string, { value }: Field): void {
  // An empty field gives 0 and an unreadable one NaN, and both remove the entry; "-1" is kept as
  // -1. An effect set to 0 loses its entry at once, but its row stays until the panel is next
  // redrawn.
  if (Number(value)) values[name] = Number(value);
  else delete values[name];
}

/**
 * The keys must match the ids that the functions above put into the markup, such as `it-stat-`
 * followed by the stat's name. An added effect starts at 1 and redraws the panel, since it needs a
 * row of its own; the menu's empty first choice adds nothing.
 */
export function cardFields(): StaffTab["fields"] {
  // Renamed because `STATS`, `MODS` and `POOLS` in this module are already the labels from
  // `item-words`, while these are the rules for editing.
  const { STATS: stats, SCALARS: scalars, MODS: mods, POOLS: pools } = G.ItemEdits;
  return kept({
    "it-name": changing((copy, { value }) => (copy.name = value)),
    "it-desc": changing((copy, { value }) => (copy.desc = value)),
    "it-color": changing((copy, { value }) => (copy.color = value)),
    "it-itemtier": changing((copy, { value }) => (copy.tier = Number(value))),
    "it-note": changing((_, { value }) => (bench.note = value)),
    "it-addmod": changing((copy, { value }) => value && (copy.mods[value] = 1), true),
    ...eachField("it-stat", Object.keys(stats), (name) => changing((copy, field) => setIn(copy.stats, name, field))),
    ...eachField("it-mod", mods, (name) => changing((copy, field) => setIn(copy.mods, name, field))),
    ...eachField("it-scalar", Object.keys(scalars) as Scalar[], (name) =>
      changing((copy, { value }) => (copy[name] = Number(value))),
    ),
    ...eachField("it-in", pools, (name) =>
      changing((copy, field) => {
        // The pool is taken out first in either case, so ticking it can't list it twice; a pool
        // ticked again moves to the end.
        const others = copy.pools.filter((pool) => pool !== name);
        // Whether a checkbox is ticked shows in `checked`; its `value` is the same either way.
        copy.pools = (field as HTMLInputElement).checked ? [...others, name] : others;
      }, true),
    ),
    "it-pq"({ value }) {
      // The picker's search and folder belong to the view and not to the item. They skip
      // `changing`, and redraw because the pictures on offer change.
      bench.spQ = value;
      redraw();
    },
    "it-folder"({ value }) {
      bench.spGroup = value;
      redraw();
    },
  });
}
