/** How a creature's owner wants it: a favourite or not, shiny, in a mega form's other colours, or in costume. */
import { page } from "../../core/page";
import type { CharacterDef, FormKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { VARIANTS } from "./layout";

export interface CatalogueLooks {
  isFav(char: CharacterDef): boolean;
  toggleFav(char: CharacterDef): void;
  /** The form in which the player will appear. */
  showDex(char: CharacterDef): FormKey;
}

export interface FavToast {
  name: string;
  dex: FormKey;
  /** Added, or taken out. */
  on: boolean;
  /** By the monotonic clock. */
  t: number;
}

declare module "../../game/game" {
  interface Game extends CatalogueLooks {
    favToast?: FavToast | null;
  }
}

export interface Costume {
  id: string;
  on: boolean;
  form: FormKey;
  title: string;
  /** Everything that its creature can wear. */
  all: string[];
}

export function costumeOf(game: Game, char: CharacterDef): Costume | null {
  const { Skins, Settings } = G;
  const id = game.unlocked(char) ? Skins.forDex(char.dex) : null;
  if (!id) return null;
  const { key = char.dex, title = "" } = Skins.SKINS[id] ?? {};
  return { id, on: !Settings.skinOff[id], form: key, title, all: Skins.ofBase(char.dex) };
}

/** As its owner chose it, without a costume. */
export function ownLook(game: Game, char: CharacterDef): FormKey {
  const variant = game.wantsVariant(char);
  if (variant) return `${char.dex}~${variant}`;
  return game.wantsShiny(char) ? G.shinyDexOf(char.dex) : char.dex;
}

/** Others in the room see it at once. */
function tellOthers(): void {
  G.Settings.save();
  G.Coop.syncChar();
}

function putOn({ id }: Costume, on: boolean): void {
  G.Settings.skinOff = { ...G.Settings.skinOff, [id]: !on };
  tellOthers();
  G.Account.syncSkinAvatar();
}

/** Puts the costume on, and the next one if it is on already. */
export function nextCostume(char: CharacterDef, costume: Costume): void {
  const { id, on, all } = costume;
  if (on && all.length < 2) return;
  if (on) G.Skins.setPick(char.dex, all[(all.indexOf(id) + 1) % all.length]);
  else putOn(costume, true);
  G.Audio.confirm();
}

/** The creature itself, without a costume. */
export function chooseShiny(game: Game, char: CharacterDef, shiny: boolean): void {
  const costume = costumeOf(game, char);
  const changes = game.wantsShiny(char) !== shiny;
  if (costume?.on) putOn(costume, false);
  if (changes) {
    G.Settings.shinyOn = { ...G.Settings.shinyOn, [char.id]: shiny };
    tellOthers();
  }
  if (costume?.on || changes) G.Audio.confirm();
}

/** The chosen one a second time gives the plain mega form back. */
export function chooseVariant(game: Game, char: CharacterDef, variant: number): void {
  if (!game.unlocked(char) || !game.hasVariant(char, variant)) {
    G.Audio.error();
    G.Account.toast("Sin conseguir: sale en el banner Mega del Gacha");
    return;
  }
  const chosen = game.wantsVariant(char) === variant ? 0 : variant;
  G.Settings.megaVar = { ...G.Settings.megaVar, [char.id]: chosen };
  tellOthers();
  G.Audio.confirm();
}

export const LOOK_KEY = "c";

/** For whoever has no pointer: the next of all looks that the creature can wear, round and round. */
export function nextLook(game: Game, char: CharacterDef): void {
  const { Settings, Skins } = G;
  const costume = costumeOf(game, char);
  const variants = VARIANTS.filter((variant) => char.mega && game.hasVariant(char, variant));
  const looks: (string | number)[] = [
    "plain",
    ...(game.hasShiny(char) ? ["shiny"] : []),
    ...variants,
    ...(costume?.all ?? []),
  ];
  const own: string | number = game.wantsVariant(char) || (game.wantsShiny(char) ? "shiny" : "plain");
  const now = costume?.on ? costume.id : own;
  const next = looks[(looks.indexOf(now) + 1) % looks.length];
  if (next === now) {
    G.Audio.error();
    return;
  }
  const isCostume = costume?.all.some((id) => id === next) ?? false;
  if (costume) Skins.setPick(char.dex, isCostume ? String(next) : null);
  if (!isCostume) {
    Settings.shinyOn = { ...Settings.shinyOn, [char.id]: next === "shiny" };
    Settings.megaVar = { ...Settings.megaVar, [char.id]: typeof next === "number" ? next : 0 };
  }
  tellOthers();
  G.Audio.confirm();
}

export function setupCatalogueLooks(): void {
  extend<Game, CatalogueLooks>(G.Game.prototype, {
    isFav: ({ id }) => G.Settings.favs[id] === true,

    toggleFav(char) {
      if (!this.unlocked(char)) {
        G.Audio.error();
        return;
      }
      const on = !this.isFav(char);
      const { [char.id]: _former, ...favs } = G.Settings.favs;
      G.Settings.favs = on ? { ...favs, [char.id]: true } : favs;
      G.Settings.save();
      G.Audio.confirm();
      this.collListed = null;
      this.favToast = { name: char.name, dex: this.showDex(char), on, t: page.now() };
    },

    showDex(char) {
      const { Skins } = G;
      const worn = Skins.wear(char.dex, Skins.active());
      return worn === char.dex ? ownLook(this, char) : worn;
    },
  });
}
