/**
 * What is drawn for a picture: what its row says, what its folder's rule says, or, in the two numbered folders, anything
 * that there is.
 */
import { type Drawing, PAINTS, type Picture, pictures } from "../../src/data/item-pictures";
import { FOLDER_RULES, paints, pairAt } from "./folder-rules";
import { elementColours } from "./recipes/elements";
import type { Order } from "./recipes/recipe";
import { FORMS } from "./recipes/recipes";

function orderFrom({ recipe, variant, main, second, element, options }: Drawing): Order {
  const look = { ...paints("red", "gold"), ...elementColours(element), ...options };
  return { recipe, form: options.kind ?? variant, look: { ...look, ...(main && { main }), ...(second && { second }) } };
}

/** A picture's place among those of its folder that follow the folder's rule. */
const places = new Map<Picture, number>();
for (const folder of new Set(pictures().map((picture) => picture.folder))) {
  const ruled = pictures().filter((picture) => picture.folder === folder && !picture.drawing);
  for (const [place, picture] of ruled.entries()) places.set(picture, place);
}

/** Where the numbered folders begin among all forms: the second one doesn't repeat the first. */
const NUMBERED: Record<string, number> = { tsc: 0, tsm: 1000 };

export function orderFor(picture: Picture): Order {
  if (picture.drawing) return orderFrom(picture.drawing);
  const place = places.get(picture) ?? 0;
  const rule = FOLDER_RULES[picture.folder];
  return rule ? rule(picture, place) : recoloured(place + NUMBERED[picture.folder]);
}

const isNumbered = ({ folder }: Picture): boolean => folder in NUMBERED;

/** Every form of every recipe, in the colours of the first picture that shows it. */
function findStock(): Order[] {
  const shown = pictures()
    .filter((picture) => !isNumbered(picture))
    .map(orderFor);
  return FORMS.map(({ recipe, form }, i) => {
    const known = shown.find((order) => order.recipe === recipe && order.form === form);
    return known ?? { recipe, form, look: pairAt(i) };
  });
}
let stock: Order[] = [];

/** Paints that can stand for each other: steel for gold, but never sky for bone. */
const KIN = [
  "red orange gold lemon lime green teal sky blue violet orchid pink",
  "steel gold copper iron",
  "white cream frost mint peach rose",
  "bone sand cream peach",
  "ink navy plum wine",
  "brown rust leather copper olive moss stone",
].map((names) => names.split(" "));

function otherPaint(hex: string, step: number): string {
  const name = Object.keys(PAINTS).find((paint) => PAINTS[paint] === hex) ?? "";
  const kin = KIN.find((names) => names.includes(name)) ?? [name];
  return PAINTS[kin[(kin.indexOf(name) + step) % kin.length]] ?? hex;
}

/** Neighbours come from far apart. */
const STRIDE = 101;

function recoloured(place: number): Order {
  if (!stock.length) stock = findStock();
  const order = stock[(place * STRIDE) % stock.length];
  const step = 1 + Math.floor(place / stock.length);
  const { main, second } = order.look;
  return { ...order, look: { ...order.look, main: otherPaint(main, step), second: otherPaint(second, step + 1) } };
}
