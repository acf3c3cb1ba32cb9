/** Choice tickets: any creature that one does not have yet, for one ticket. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import type { CharacterDef } from "../../data/creature";
import { G } from "../../namespace";
import { foldText, isCalled } from "../menu-kit";
import { button, chip, goldIcon, picture } from "./markup";
import { itemOf, view } from "./view";

/**
 * Builds the tab where a ticket is exchanged for a creature of one's choice: the ticket panel at
 * the side, the filtered list beside it. Both read the shared view, where reg and q narrow the
 * list, pick holds the id of the chosen creature and st tells how many tickets there are. Nothing
 * is changed here; the buttons only name an action and a value. Drawing the list also asks for the
 * portraits it is about to show.
 */
export const TICKET = "eleccion";
/**
 * Limits the buttons, not the count above them: with 300 found, 210 are drawn and the line still
 * says 300. The rest is reached by region or search.
 */
const MOST_SHOWN = 210;
/** From so many portraits of a group on, they come in one picture. */
const ATLAS_FROM = 20;
/**
 * Enforced only by the field's maxlength; choices takes a text of any length.
 */
const LONGEST_SEARCH = 16;

/** "0007" is found by "7", as players count. */
const matches = ({ name, dex }: CharacterDef, wanted: string): boolean =>
  isCalled(name, wanted) || String(Number.parseInt(dex, 10)) === wanted;

/** Who can still be had: from that region, found by that text. */
export function choices(region: string, search: string): CharacterDef[] {
  const { unlocks } = G.game.save;
  // Folded once for the whole list. If nothing is left of it, the search lets every creature pass.
  const wanted = foldText(search);
  // A creature without an unlock key drops out at the first condition, which also guarantees a key
  // for the lookup among the unlocks. Regions are compared as text because the filter's value is
  // either "all" or an index written as a string.
  return G.CHARACTERS.filter(
    (char) =>
      char.unlock?.startsWith("mirl:") &&
      !char.mega &&
      !unlocks[char.unlock] &&
      (region === "all" || String(char.region) === region) &&
      (!wanted || matches(char, wanted)),
  );
}

/**
 * An element without an entry in G.ELEM loses its chip and the frame falls back to a fixed colour;
 * an unknown rarity loses its chip too.
 */
function picked(char: CharacterDef | null): Markup {
  if (!char) return html`<p class="sh-nobody">Pulsa un Mirlkin de la lista para verlo aquí.</p>`;
  const { name, dex, elem, region, rarity } = char;
  const colour = G.ELEM[elem]?.color;
  const grade = G.RARITY[rarity];
  const tag = (label: Piece, background: string) =>
    html`<span class="ov-chip" style="background:${background}">${label}</span>`;
  return html`
    <div class="sh-picked" style="--colour:${colour ?? "#c8b4ff"}">${picture(`pt:${dex}`, 144, 144)}</div>
    <h3>${name}</h3>
    <p class="sh-tags">${colour && tag(html`<span data-noi18n>${G.HUD.elemName(elem)}</span>`, colour)}
      ${tag(G.REGIONS[region] ?? "", "#b08aff")}${grade && tag(grade.name, grade.color)}</p>`;
}

/**
 * One place for two actions: whoever has a ticket redeems it, whoever has none buys one. Redeeming
 * waits for a picked creature, buying for a known price. The price comes as finished text, or null
 * if the ticket is not among the wares.
 */
function mainButton(char: CharacterDef | null, tickets: number, price: string | null): Markup {
  const look = "is-gold sh-main";
  if (tickets > 0) {
    const label = char ? `ELEGIR A ${char.name.toUpperCase()}` : "ELIGE UN MIRLKIN";
    return button("redeem", label, { id: "sh-redeem", look, disabled: !char });
  }
  const label = html`${goldIcon()}<span>COMPRAR TICKET${price && ` · ${price}`}</span>`;
  return button("buy", label, { id: "sh-ticket", value: TICKET, look, disabled: !price });
}

function ticketPanel(): Markup {
  // Before the shop's state has arrived this counts as no tickets, so the panel offers to buy.
  const tickets = view.st?.choice ?? 0;
  const char = view.pick ? G.charById(view.pick) : null;
  const ticket = itemOf(TICKET);
  const price = ticket ? G.I18n.num(ticket.now) : null;
  return html`
    <section class="ov-panel sh-ticket" aria-label="Ticket de elección">
      <h2>TICKET DE ELECCIÓN</h2>
      <div class="sh-about">${picture("ico:choice", 152, 152)}
        <p>Elige el Mirlkin que quieras de cualquier región. Los Mega no entran.</p>
        <b>Tienes ${tickets} ticket${tickets === 1 ? "" : "s"}.</b></div>
      <div class="sh-box"><p class="ov-label">TU ELECCIÓN</p>${picked(char)}</div>
      ${mainButton(char, tickets, price)}
      <footer><span>${tickets ? "Otro ticket" : "Precio del ticket"}</span>
        ${picture("ico:gold", 32, 32)}<span>${price ?? "—"} Dorados</span></footer>
    </section>`;
}

/**
 * Counts the creatures per portrait group and asks for a joint picture only for the large groups.
 * With 45 of one group and 12 of another, only the first is requested; creatures without a group
 * are not counted.
 */
function requestPortraits(chars: readonly CharacterDef[]): void {
  const counts = new Map<string, number>();
  for (const { dex } of chars) {
    const group = G.Sprites.thumbGroup(dex);
    if (group) counts.set(group, (counts.get(group) ?? 0) + 1);
  }
  const crowds = [...counts].filter(([, count]) => count >= ATLAS_FROM).map(([group]) => group);
  // Not waited for, so the list's markup is returned at once.
  if (crowds.length) void G.Sprites.portraitAtlas(crowds);
}

function choiceButton({ id, name, dex }: CharacterDef): Markup {
  // Compared by id, as the button's value is what the pick action hands on.
  const isPicked = id === view.pick;
  return html`
    <button type="button" class="sh-choice" id="sh-pick-${id}" data-act="pick" data-value="${id}" title="${name}"
      aria-pressed="${isPicked}">${picture(`pt:${dex}`, 92, 92)}<span data-noi18n>${G.T(name)}</span>${isPicked && chip("ELEGIDO")}</button>`;
}

/** Drawn alone while somebody types: the field stays as it is, and so does the keyboard of a phone. */
export function choiceList(): Markup {
  const { reg, q } = view;
  const found = choices(reg, q);
  const shown = found.slice(0, MOST_SHOWN);
  // Given the shortened list, so that creatures beyond the limit do not count towards a group.
  requestPortraits(shown);
  const where = reg === "all" ? "TODAS LAS REGIONES" : (G.REGIONS[Number(reg)] ?? "").toUpperCase();
  // Tells two empty lists apart: with a search text nothing matched it, without one nothing is
  // left to get in the chosen region.
  const nobody = q.trim() ? "Nadie coincide con la búsqueda." : "¡Aquí ya los tienes todos!";
  return html`
    <p class="sh-count">${where} · ${found.length} POR CONSEGUIR ${chip("OCULTOS EN POSESIÓN")}</p>
    <div class="sh-choices ov-scroll" data-keep="choices">
      ${shown.length ? shown.map(choiceButton) : html`<p class="sh-none">${nobody}</p>`}</div>`;
}

export function choiceTab(): Markup {
  // A region's value is its index in G.REGIONS, the same number that creatures carry as their
  // region; choices and the heading of the list both rely on that.
  const regions = [["all", "TODAS"], ...G.REGIONS.map((name, i) => [String(i), name.toUpperCase()])];
  const buttons = regions.map(([region, label]) =>
    button("reg", label, { value: region, look: `is-small ${region === view.reg ? "is-gold" : ""}` }),
  );
  return html`
    <div class="sh-side">${ticketPanel()}</div>
    <section class="ov-panel sh-goods" role="tabpanel" aria-label="Mirlkin que puedes elegir">
      <div class="sh-filters">${buttons}
        <input type="search" class="ov-input" id="sh-q" maxlength="${LONGEST_SEARCH}" placeholder="Buscar"
          aria-label="Buscar Mirlkin" autocomplete="off" spellcheck="false" value="${view.q}"></div>
      <div class="sh-found">${choiceList()}</div>
    </section>`;
}
