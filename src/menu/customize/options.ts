/** What players have to dress up with: pictures, frames, titles and trails, each in the order in which it is offered. */
import type { CharacterDef, FormKey } from "../../data/creature";
import { KINDS, type LookKind } from "../../hud/cosmetics/look-keys";
import { G } from "../../namespace";

export type WornKind = "avatar" | LookKind;
/** Null is "none". */
export type Choice = string | null;

/**
 * `custTab` is an index into this list, so its order is the order of the tabs on the screen.
 */
export const TABS: readonly WornKind[] = ["avatar", ...KINDS];

/**
 * The group leaves out the prefix: "avatar:0052bd" gives "0052bd", which is the form itself.
 */
const CREW_PICTURE = /^avatar:(\d{4}bd)$/;
/** All on one page. */
const MOST_PICTURES = 18;
const RARITIES = ["legendario", "epico", "raro", "comun"];

/**
 * Only the keys count, whatever their values. Without a profile there are none.
 */
const unlocks = (): string[] => Object.keys(G.Account.profile?.unlocks ?? {});

export const crewPictures = (): FormKey[] => unlocks().flatMap((key) => CREW_PICTURE.exec(key)?.[1] ?? []);

/** A creature as the player has it: plain, and shiny too if they found that one. */
function formsOf(char: CharacterDef): FormKey[] {
  return G.game.hasShiny(char) ? [char.dex, G.shinyDexOf(char.dex)] : [char.dex];
}

function pictures(): FormKey[] {
  const { Account, Skins, Settings, game } = G;
  const skins = Skins.owned().flatMap((skin) => Skins.SKINS[skin].key ?? []);
  const mates = Settings.teamMates.flatMap((id) => G.charById(id) ?? []);
  const team = [game.selectedChar(), ...mates].flatMap(formsOf);
  // The set keeps the first of any duplicates, so a picture stands with the crew's before the
  // skins', and with those before the team's.
  const all = [...new Set([...crewPictures(), ...skins, ...team])];
  const worn = Account.profile?.avatar_dex;
  // A worn picture that is none of these goes in front before the list is cut, so the cut can't
  // take it away.
  return (worn && !all.includes(worn) ? [worn, ...all] : all).slice(0, MOST_PICTURES);
}

function fixedKeys(kind: LookKind): readonly string[] {
  const { FRAMES, TRAILS, TITLES } = G.ShopLook;
  return { frame: FRAMES, trail: TRAILS, title: Object.keys(TITLES) }[kind];
}

/**
 * The lower, the rarer: "legendario" is 0 and "comun" 3. A key without a spec counts as common.
 */
const rank = (key: string): number => RARITIES.indexOf(G.CosGen.spec(key)?.rar ?? "comun");

function looks(kind: LookKind): Choice[] {
  // The colon belongs to the prefix, so "frame:oro" gives "oro" and keys of other kinds fall out.
  const held = unlocks().flatMap((key) => (key.startsWith(`${kind}:`) ? key.slice(kind.length + 1) : []));
  const made = held.filter((key) => G.CosGen.isGen(key));
  // Equals in rarity go by their keys, so the list doesn't depend on the order of the unlocks and
  // places stay put between two steps.
  made.sort((a, b) => rank(a) - rank(b) || a.localeCompare(b));
  // Fixed looks are filtered from the shop's list rather than from what is held, which gives them
  // the shop's order. A key that is neither in that list nor made is left out.
  return [null, ...fixedKeys(kind).filter((key) => held.includes(key)), ...made];
}

export const choicesOf = (kind: WornKind): Choice[] => (kind === "avatar" ? pictures() : looks(kind));

export const wornNow = (kind: WornKind): Choice =>
  kind === "avatar" ? (G.Account.profile?.avatar_dex ?? null) : G.Account.equipped()[kind];

function pictureName(form: FormKey): string {
  const { Brigand, Skins, Sprites, T } = G;
  // The crew's forms are tested first, and their names are kept under the four digits alone:
  // "0052bd" is looked up as "0052".
  if (Brigand.isAvatar(form)) return T(Brigand.AV[form.slice(0, 4)] ?? "Banda Brigand");
  const base = Skins.base(form);
  if (base !== form) return T(`${Sprites.name(base)} (especial)`);
  // An "s" at the end marks a shiny form; it is taken off to find the name and then told in words.
  const name = Sprites.name(form.replace(/s$/, ""));
  return T(form.endsWith("s") ? `${name} shiny` : name);
}

/** Two of the crew's wares are sold under names of their own. */
const SOLD_AS: Record<string, string> = { frame_brigand: "bd_f_r", trail_humo_brigand: "bd_tr_humo" };

/** In the player's language. */
export function choiceName(kind: WornKind, choice: Choice): string {
  const { CosGen, ShopLook, SHOP, T } = G;
  if (choice === null) return T("Ninguno");
  if (kind === "avatar") return pictureName(choice);
  if (kind === "title") return T(ShopLook.title(choice)?.text ?? choice);
  // Made looks bring their own names, so they must be caught before the lookup among the shop's
  // wares.
  if (CosGen.isGen(choice)) return CosGen.nameOf(choice);
  const id = `${kind}_${choice}`;
  // "humo_brigand" among the trails makes the id "trail_humo_brigand", which `SOLD_AS` turns into
  // "bd_tr_humo". A look that isn't sold is called by its key.
  const name = SHOP[SOLD_AS[id] ?? id]?.name ?? choice;
  // A trail keeps only what stands between the quotes, a frame keeps the word "Marco" before it.
  // Names of another shape pass unchanged.
  return T(name.replace(/^Estela «(.+)»$/, "$1").replace(/^Marco «(.+)»$/, "Marco $1"));
}
