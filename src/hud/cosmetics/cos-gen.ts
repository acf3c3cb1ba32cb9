/**
 * `G.CosGen`: thousands of frames, titles and trails, each out of nothing but its key. The markets sell them; everybody
 * draws them through `G.ShopLook`, which from here on takes their keys too.
 */
import { page } from "../../core/page";
import { G, wrap } from "../../namespace";
import {
  COUNTS,
  idOf,
  KINDS,
  keyOf,
  type LookFamily,
  type LookKey,
  type LookKind,
  parseId,
  parseKey,
} from "./look-keys";
import { countNames, type LookTexts, numbered, RARITY_NAMES, textsOf } from "./look-names";
import { hsl } from "./look-shapes";
import { type Speech, speechIn } from "./look-speech";
import { drawMadeFrame } from "./made-frames";
import { drawMadeTrail } from "./made-trails";
import { CREW_RED } from "./ornaments";
import { QUOTA, type Rarity, type Recipe, recipeOf, type TitleRecipe } from "./recipes";
import { type FramePainter, type TrailPainter, trailOf, type WornTitle } from "./shop-look";

/** What `isGen` holds for. */
export type MadeKey = `${"" | "r"}${"f" | "t" | "s"}${number}`;

/**
 * What a key gives: the recipe stays the same in every language, the texts follow the page's.
 */
export type MadeLook = Recipe & LookTexts;

/** The name's colour, and its share of all looks in percent. */
export type RarityTable = Record<Rarity, { name: string; col: string; w: number }>;

export interface LookInfo {
  name: string;
  desc: string;
  rar: Rarity;
  rarName: string;
  rarCol: string;
}

export interface CatalogueRow {
  id: string;
  kind: LookKind;
  key: string;
  price: number;
  rar: Rarity;
}

/** Names are in English, in French, or in Spanish for everybody else, and shown as they are. */
export interface CosGen {
  readonly COUNTS: typeof COUNTS;
  readonly QUOTA: typeof QUOTA;
  /** The most common first. */
  RARITY: RarityTable;
  parse(key: string): LookKey | null;
  /**
   * Tells by the key alone, whatever its kind: a title's key passes too, and `frame` then draws
   * nothing for it.
   */
  isGen(key: string): key is MadeKey;
  keyOf(fam: LookFamily, kind: LookKind, n: number): string;
  idOf(fam: LookFamily, kind: LookKind, n: number): string;
  parseId(id: string): (LookKey & { key: string }) | null;
  spec(key: string): Readonly<MadeLook> | null;
  /** With a number where several looks share the name; "" for anything else. */
  nameOf(key: string): string;
  colorOf(key: MadeKey): string;
  colorOf(key: string): string | null;
  info(key: string): LookInfo | null;
  infoById(id: string): LookInfo | null;
  /** All that a family has to sell: frames, then titles, then trails. */
  catalog(fam: LookFamily): CatalogueRow[];
  frame: FramePainter;
  /** The colour is this moment's. */
  title(key: string): (WornTitle & { rar: Rarity }) | null;
  trail: TrailPainter;
}

declare module "../../namespace" {
  interface Namespace {
    CosGen: CosGen;
  }
}

/**
 * Only the names depend on the language. The shares add up to 100.
 */
function rarityTable(speech: Speech): RarityTable {
  const name = (rarity: Rarity): string => speech.word(RARITY_NAMES[rarity]);
  return {
    comun: { name: name("comun"), col: "#b8b8c8", w: 55 },
    raro: { name: name("raro"), col: "#5ab0ff", w: 28 },
    epico: { name: name("epico"), col: "#b07aff", w: 13 },
    legendario: { name: name("legendario"), col: "#ffd23c", w: 4 },
  };
}

const MS_PER_STEP = 16.7;
/** Trails name a hue alone. */
const TRAIL_TINT = { sat: 85, lit: 60 };

/**
 * Computed anew at each call from the page's clock, so a moving title must be asked for again for
 * every picture. The rainbow goes round in 180 steps, about three seconds; the pulse sways the
 * lightness by 8 either way in about one; the crew's two colours change places every 30 steps,
 * half a second.
 */
function titleColour({ hue, sat, lit, mode }: TitleRecipe): string {
  const steps = page.now() / MS_PER_STEP;
  if (mode === "rainbow") return hsl(hue + 2 * steps, 85, 66);
  if (mode === "pulse") return hsl(hue, sat, lit + 8 * Math.sin(steps / 10));
  if (mode === "brigand") return Math.floor(steps / 30) % 2 ? "#ffd23c" : CREW_RED;
  return hsl(hue, sat, lit);
}

/**
 * Numbers start at 0 and end one below the count. The order of `kinds` is the order of the keys,
 * and so of the catalogue.
 */
function* keysOf(fam: LookFamily, kinds: readonly LookKind[]): Generator<string> {
  for (const kind of kinds) for (let n = 0; n < COUNTS[fam][kind]; n++) yield keyOf(fam, kind, n);
}

/**
 * Needs `G.I18n` and `G.ShopLook` to be there already: it reads the language at once and wraps the
 * painters of the second.
 */
export function setupCosGen(): void {
  // Looks already made, with their texts in the current language. A change of language has to
  // empty it.
  const looks = new Map<string, MadeLook>();
  let speech = speechIn(G.I18n.lang);
  let timesNamed: Map<string, number> | null = null;

  const named = (key: string): MadeLook => CosGen.spec(key) as MadeLook; // asked for keys that were just made
  // Shop and crew are counted in one list, so two looks of one name get different numbers even
  // across the families. Titles stay out, since `nameOf` gives theirs bare.
  function countAll(): Map<string, number> {
    const keys = (["shop", "brigand"] as const).flatMap((fam) => [...keysOf(fam, ["frame", "trail"])]);
    return countNames(keys.map(named));
  }

  const CosGen = {
    COUNTS,
    QUOTA,
    RARITY: rarityTable(speech),
    parse: parseKey,
    keyOf,
    idOf,
    parseId,
    isGen: (key: string): key is MadeKey => looks.has(key) || parseKey(key) !== null,

    // Makes a look at the first request and hands out the same object afterwards, so callers must
    // not change it. A key without a recipe gives null and is not remembered.
    spec(key) {
      let look = looks.get(key);
      const recipe = look ? null : recipeOf(key);
      if (recipe) {
        look = { ...recipe, ...textsOf(recipe, speech) };
        looks.set(key, look);
      }
      return look ?? null;
    },

    nameOf(key) {
      const look = CosGen.spec(key);
      if (!look || look.kind === "title") return look?.name ?? "";
      // The first name of a frame or trail makes every frame and trail of both families, because a
      // number depends on all that share the name. Later calls only look it up, until the language
      // changes.
      timesNamed ??= countAll();
      return numbered(look.name, timesNamed.get(key) ?? 1);
    },

    colorOf(key: string) {
      const look = CosGen.spec(key);
      if (!look) return null;
      // A trail's recipe has no saturation or lightness of its own, so it borrows fixed ones.
      const { sat, lit } = look.kind === "trail" ? TRAIL_TINT : look;
      return hsl(look.hue, sat, lit);
    },

    info(key) {
      const look = CosGen.spec(key);
      if (!look) return null;
      // Read from the object at each call, since `RARITY` is replaced when the language changes.
      const { name: rarName, col: rarCol } = CosGen.RARITY[look.rar];
      return { name: CosGen.nameOf(key), desc: look.desc, rar: look.rar, rarName, rarCol };
    },

    infoById(id) {
      const parsed = parseId(id);
      return parsed && CosGen.info(parsed.key);
    },

    catalog: (fam) =>
      [...keysOf(fam, KINDS)]
        .map(named)
        .map(({ key, kind, n, price, rar }) => ({ id: idOf(fam, kind, n), kind, key, price, rar })),

    // A key of another kind, or no key at all, draws nothing.
    frame(ctx, key, x, y, size, t = 0) {
      const look = CosGen.spec(key);
      if (look?.kind === "frame") drawMadeFrame(ctx, look, x, y, size, t);
    },

    title(key) {
      const look = CosGen.spec(key);
      if (look?.kind !== "title") return null;
      return { text: look.text ?? "", col: titleColour(look), rar: look.rar };
    },

    trail(ctx, key, shot, t = 0) {
      const look = CosGen.spec(key);
      // `trailOf` may find nothing to draw in a shot, and then the look is left alone.
      const trail = trailOf(shot);
      if (look?.kind === "trail" && trail) drawMadeTrail(ctx, look, trail.points, trail.r, t);
    },
  } as CosGen; // `colorOf` has two signatures, which no literal can have
  G.CosGen = CosGen;

  // The speech must change before the table is built from it. Looks are not remade here but when
  // next asked for; the object itself stays, so references to `G.CosGen` remain good.
  G.I18n.onChange((lang) => {
    speech = speechIn(lang);
    CosGen.RARITY = rarityTable(speech);
    looks.clear();
    timesNamed = null;
  });

  // From here on made keys go to the painters above and the others to the former ones. Callers of
  // `ShopLook` need not know which kind of key they hold.
  const { ShopLook } = G;
  wrap(ShopLook, "frame", (former) => (ctx, key, x, y, size, t) => {
    (CosGen.isGen(key) ? CosGen.frame : former)(ctx, key, x, y, size, t);
  });
  wrap(ShopLook, "trail", (former) => (ctx, key, shot, t) => {
    (CosGen.isGen(key) ? CosGen.trail : former)(ctx, key, shot, t);
  });
  wrap(ShopLook, "title", (former) => (key) => (CosGen.isGen(key) ? CosGen.title(key) : former(key)));
}
