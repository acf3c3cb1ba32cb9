/**
 * Lasting progress: a working copy of what the account keeps, in memory alone, and the keys that say what is held. A
 * key is a word ("boss2", "win"), or a kind, a colon and an id ("mirl:0007", "ach:jefe1"); the backend alone grants the
 * kinds that are bought or drawn.
 */
import type { Player } from "../combat/player/player";
import { page } from "../core/page";
import type { CharacterDef } from "../data/creature";
import { extend, G } from "../namespace";
import type { Game } from "./game";

export interface MetaSave {
  unlocks: Record<string, true>;
  wins: number;
  runs: number;
  /** As `progFloor` counts. */
  bestFloor: number;
}

export interface GameProgress {
  loadSave(): MetaSave;
  persist(): void;
  /** Grants a key once. The label names what it opens. */
  unlock(key: string, label: string): void;
  unlocked(char: CharacterDef): boolean;
  hasShiny(char: CharacterDef | null): boolean;
  wantsShiny(char: CharacterDef | null): boolean;
  hasVariant(char: CharacterDef | null, variant: number): boolean;
  /** 0 is the plain look. */
  wantsVariant(char: CharacterDef | null): number;
  applyVariantPerks(player: Player): void;
}

declare module "./game" {
  interface Game extends GameProgress {}
}

const OLD_KEY = "gloomwell.save.v1";
/** The backend's to grant: a device's old record proves nothing. */
const BOUGHT = /^(mirl|shiny|mega|skin|credits):/;

/** Progress was once kept on the device. Its keys are taken over once. */
function takeOldKeys(unlocks: Record<string, true>): void {
  const text = page.stored(OLD_KEY);
  if (text === null) return;
  let old: unknown;
  try {
    old = JSON.parse(text);
  } catch {
    return; // left where it is: somebody may still mend it
  }
  const keys = (old as { unlocks?: unknown } | null)?.unlocks;
  if (typeof keys === "object" && keys !== null) {
    for (const key of Object.keys(keys)) if (!BOUGHT.test(key)) unlocks[key] = true;
  }
  page.store(OLD_KEY, null);
}

const all = (): boolean => G.query.all === "1";

export function setupProgress(): void {
  extend<Game, GameProgress>(G.Game.prototype, {
    loadSave() {
      const save: MetaSave = { unlocks: {}, wins: 0, runs: 0, bestFloor: 0 };
      takeOldKeys(save.unlocks);
      return save;
    },

    persist() {
      G.Account.saveUnlocks(this.save.unlocks);
    },

    unlock(key, label) {
      if (this.save.unlocks[key]) return;
      this.save.unlocks[key] = true;
      this.persist();
      this.toast(`¡Desbloqueado: ${label}!`);
    },

    unlocked(char) {
      return !char.unlock || Boolean(this.save.unlocks[char.unlock]) || all();
    },

    hasShiny(char) {
      return char !== null && (Boolean(this.save.unlocks[`shiny:${char.id}`]) || all());
    },

    wantsShiny(char) {
      return char !== null && this.hasShiny(char) && Boolean(G.Settings.shinyOn[char.id]);
    },

    hasVariant(char, variant) {
      if (!char?.mega || variant <= 0) return false;
      return Boolean(this.save.unlocks[`${char.unlock}~${variant}`]) || all();
    },

    wantsVariant(char) {
      if (!char?.mega) return 0;
      const variant = Math.trunc(Number(G.Settings.megaVar[char.id])) || 0;
      return this.hasVariant(char, variant) ? variant : 0;
    },

    applyVariantPerks(player) {
      const id = G.megaPerks(player.char, player.variant)?.item;
      const item = id ? G.itemById(id) : undefined;
      if (!item || player.items.includes(item.id)) return;
      player.addItem(item, this);
      // A gift is not an item taken.
      player.stats.itemsTaken = Math.max(0, player.stats.itemsTaken - 1);
    },
  });
}
