/** What a player carries: taking and dropping passive items, and the familiars that come out of them. */
import type { ItemDef, ShotMods, StatKey } from "../../data/item-def";
import type { ItemFlag, StateFlag } from "../../data/item-names";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import { MOST } from "../balance";
import type { Familiar } from "./familiar";
import type { Player } from "./player";

/**
 * The player stores item ids alone. What cannot be worked out from a definition later, such as the
 * hearts really given or a flag already spent, is kept in `fx` until the item is taken back.
 */
export interface PlayerItems {
  /** `silent`: the item comes back from where it had been dropped, and pays nothing twice. */
  addItem(item: ItemDef, game: Game | null, silent?: boolean): void;
  /** False when it is not carried. */
  removeItem(item: ItemDef, game: Game | null): boolean;
  /** Places for familiars. */
  famCap(): number;
  /** The familiars that take a place. */
  permFams(): Familiar[];
  /**
   * Temporary and dead familiars do not count, so they never fill the team.
   */
  famFull(): boolean;
  /** The items whose familiar waits for a place. */
  famWaitingIds(): string[];
  famWaiting(): number;
  /** Brings the familiars in line with the items; without a game nobody is told. */
  syncFams(game: Game | null, added?: ItemDef): void;
}

/**
 * This merge informs the compiler alone; the methods exist once `setupPlayerItems` has put them on
 * the prototype.
 */
declare module "./player" {
  interface Player extends PlayerItems {}
}

/**
 * In half hearts, so one whole heart remains whatever is taken away.
 */
const LEAST_HP = 2;

/** States that an item's effect keeps for itself, and that go with the item's flag. */
const COMPANION_FLAG: Partial<Record<ItemFlag, StateFlag>> = {
  corona_luz: "corona_on",
  manto: "manto_on",
  coraza: "coraza_on",
  fosil: "fosil_on",
};

/**
 * Answers the change that really happened, which can be smaller than `by` or 0 under `hpLock`.
 * With a ceiling of 24, adding 2 to 23 answers 1. Current health is cut to a lowered maximum but
 * not raised with a higher one.
 */
function changeMaxHp(player: Player, by: number): number {
  if (player.hpLock) return 0;
  const before = player.maxHp;
  player.maxHp = G.M.clamp(before + by, LEAST_HP, G.NERF.maxHp);
  player.hp = Math.min(player.hp, player.maxHp);
  return player.maxHp - before;
}

function giveStats(player: Player, item: ItemDef): void {
  for (const [key, value] of Object.entries(item.stats ?? {})) {
    if (key === "hp") {
      // One entry for each copy taken, in order. Two vests of 2 taken at 23 of 24 leave [1, 0]
      // here.
      const got = ((player.fx.hpGot ??= {})[item.id] ??= []);
      got.push(changeMaxHp(player, value));
    } else player.bonus[key as StatKey] += value; // the keys of `stats` but "hp"
  }
}

/** Drops in a stat that the player's items had cancelled are not given back. */
function cancelled(player: Player, key: string, value: number): boolean {
  // `rate` counts the steps between volleys, so there a positive value is the drawback; in the
  // other stats it is a negative one.
  return Boolean(player.flags.vadoro_vureze) && (key === "rate" ? value > 0 : value < 0);
}

function takeStats(player: Player, item: ItemDef): void {
  for (const [key, value] of Object.entries(item.stats ?? {})) {
    if (cancelled(player, key, value)) continue;
    if (key === "hp") {
      // Pops the latest copy's entry. A recorded 0 is respected, because `??` falls back to the
      // listed value only when there is no entry.
      const got = player.fx.hpGot?.[item.id]?.pop() ?? value;
      changeMaxHp(player, -got);
    } else if (key in player.bonus) player.bonus[key as StatKey] -= value; // tested just before
  }
}

function changeMods(player: Player, item: ItemDef, sign: 1 | -1): void {
  for (const [key, value] of Object.entries(item.mods ?? {})) {
    // An unknown key is skipped, since adding to a missing number would leave NaN in the record.
    if (key in player.mods) player.mods[key as keyof ShotMods] += sign * value; // tested just before
  }
}

/**
 * `rest` must already lack the copy being dropped, or the item would keep its own flag alive.
 */
function dropFlag(player: Player, { id, flag, megaDex }: ItemDef, rest: ItemDef[]): void {
  const { flags, fx } = player;
  if (flag) {
    // Stored by item id and read in `addItem` on a silent return, so dropping and retaking an item
    // does not renew a one-off.
    if (flags[flag] === false) (fx.usedUp ??= {})[id] = 1;
    if (!rest.some((other) => other.flag === flag)) {
      delete flags[flag];
      const companion = COMPANION_FLAG[flag];
      if (companion) delete flags[companion];
    }
  }
  if (megaDex && !rest.some((other) => other.megaDex === megaDex)) delete flags[`mega_${megaDex}`];
}

function carried(player: Player): ItemDef[] {
  // Ids that resolve to nothing are left out, so callers get definitions without having to test
  // for null.
  return player.items.map((id) => G.itemById(id)).filter((item) => item !== null);
}

/** The items whose familiar is not out. */
function waitingItems(player: Player): ItemDef[] {
  // A working list from which each item strikes one match. With two items for the same familiar
  // and one of them out, the earlier item claims it and the later one counts as waiting.
  const out = player.permFams().map(({ key }) => key);
  return carried(player).filter(({ familiar }) => {
    if (!familiar) return false;
    const at = out.indexOf(familiar);
    if (at >= 0) out.splice(at, 1);
    return at < 0;
  });
}

/** Sends familiars home until they fit: first those that an item can bring back, the newest first. */
function sendHome(player: Player, cap: number, fromItems: Set<string | undefined>): void {
  // Runs from the end, where `syncFams` puts newcomers, so a splice does not shift the entries
  // still to be visited. The places are counted again before every step, which ends the loop as
  // soon as the team fits.
  const leave = (may: (familiar: Familiar) => boolean): void => {
    const fams = player.familiars;
    for (let i = fams.length - 1; i >= 0 && player.permFams().length > cap; i--) {
      if (!fams[i].temp && !fams[i].dead && may(fams[i])) fams.splice(i, 1);
    }
  };
  leave((familiar) => fromItems.has(familiar.key));
  // Familiars without an item go last, because `syncFams` rebuilds familiars from items and could
  // not bring these back.
  leave(() => true);
}

/**
 * Gives one message at most, and the waiting newcomer comes before those that came out. `out`
 * leaves out the familiar of the item just taken, so an ordinary pickup with room stays silent.
 */
function tellAboutFamiliars(player: Player, game: Game, cap: number, newWaits: boolean, out: number): void {
  if (player.isBot) return;
  if (newWaits) game.notify(player, `¡Equipo lleno (${cap} compañeros)! El nuevo espera en la Mochila`);
  else if (out === 1) game.notify(player, "Sale un compañero que esperaba en la Mochila");
  else if (out > 1) game.notify(player, `Salen ${out} compañeros que esperaban en la Mochila`);
}

/**
 * Needs `G.Player` to be set already, as it extends that prototype.
 */
export function setupPlayerItems(): void {
  extend<Player, PlayerItems>(G.Player.prototype, {
    addItem(item, game, silent = false) {
      // Comes first because `syncFams` below reads the carried items; otherwise neither the new
      // familiar nor a new place would be seen.
      this.items.push(item.id);
      if (game && this === game.player) G.Wiki.mark("i", item.id);
      game?.saveSoon();
      if (!silent) this.stats.itemsTaken++;
      giveStats(this, item);
      // Follows `giveStats`, so the healing meets the maximum that this item may just have raised.
      if (!silent && item.heal) this.heal(item.heal, true);
      changeMods(this, item, 1);
      // A normal pickup switches the flag on even if it was spent before; a silent one restores
      // false when `usedUp` holds the id.
      if (item.flag) this.flags[item.flag] = !(silent && this.fx.usedUp?.[item.id]);
      if (!silent) {
        if (item.coins) this.coins = Math.min(this.coins + item.coins, G.walletCap(game));
        if (item.soul) this.soul = Math.min(MOST.soul, this.soul + item.soul);
      }
      G.ItemFX.onPickup(this, item, game, silent);
      if (game && (item.familiar || item.famCap)) this.syncFams(game, item);
      if (!silent) {
        this.bombs = Math.min(MOST.carried, this.bombs + (item.bombs ?? 0));
        this.keys = Math.min(MOST.carried, this.keys + (item.keys ?? 0));
        if (game && item.evolve) this.tryEvolve(null, game);
        if (game && item.stone) this.tryEvolve(item.stone, game);
      }
      G.Audio.item();
    },

    removeItem(item, game) {
      // The latest copy goes, which matches the entry that `takeStats` pops for its hearts.
      const at = this.items.lastIndexOf(item.id);
      if (at < 0) return false;
      this.items.splice(at, 1);
      const rest = carried(this);
      // Runs before `dropFlag`, so `cancelled` still sees a flag that this very item carried.
      takeStats(this, item);
      changeMods(this, item, -1);
      dropFlag(this, item, rest);
      if (item.familiar) {
        const own = this.permFams().filter((familiar) => familiar.key === item.familiar);
        // With two copies and one familiar out, one item is still entitled to it and nothing
        // leaves. With no copy left, the familiar goes.
        const entitled = rest.filter((other) => other.familiar === item.familiar).length;
        if (own.length > entitled) this.familiars.splice(this.familiars.indexOf(own[own.length - 1]), 1);
      }
      // Also needed for items that merely add places: losing one can send a familiar home, and
      // losing a familiar can let a waiting one out.
      if (game && (item.familiar || item.famCap)) this.syncFams(game);
      return true;
    },

    famCap() {
      const more = carried(this).reduce((sum, item) => sum + (item.famCap ?? 0), 0);
      return Math.min(G.FAM_MAX, G.FAM_CAP + more);
    },

    permFams() {
      return this.familiars.filter((familiar) => !familiar.temp && !familiar.dead);
    },

    famFull() {
      return this.permFams().length >= this.famCap();
    },

    famWaitingIds() {
      return waitingItems(this).map(({ id }) => id);
    },

    famWaiting() {
      return this.famWaitingIds().length;
    },

    syncFams(game, added) {
      const cap = this.famCap();
      sendHome(this, cap, new Set(carried(this).map((item) => item.familiar)));
      const waiting = waitingItems(this);
      // `sendHome` has brought the team down to the cap, so the end of the slice is not negative;
      // a negative one would count from the back and let the wrong items through.
      const coming = waiting.slice(0, cap - this.permFams().length);
      for (const { familiar: key = "" } of coming) {
        // The second number grows with the floor: 2 at index 0 or without a game, 4 at index 5.
        const familiar = new G.Familiar(key, 2 + 0.4 * (game?.floorIndex ?? 0));
        familiar.owner = this;
        familiar.x = this.x;
        familiar.y = this.y;
        this.familiars.push(familiar);
      }
      if (!game) return;
      // The last match is the copy just taken. At an index inside `coming` its familiar is out,
      // beyond that it waits, and -1 means that no newcomer is concerned.
      const newest = waiting.findLastIndex((item) => item.id === added?.id);
      const isNewOut = newest >= 0 && newest < coming.length;
      tellAboutFamiliars(this, game, cap, newest >= coming.length, coming.length - (isNewOut ? 1 : 0));
    },
  });
}
