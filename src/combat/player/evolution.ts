/** How a player's creature evolves, and which of its looks is drawn. */
import type { ElementKey, FormKey, StoneKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Player } from "./player";

export interface PlayerForms {
  /** By a stone, or without one. */
  tryEvolve(stone: StoneKey | null, game: Game): boolean;
  setVariant(variant: number): void;
  setShiny(on: boolean): void;
  unskinned(): FormKey;
  wearSkin(): void;
  /** Ids of the items that are drawn on the creature. */
  wornItems(): string[];
}

declare module "./player" {
  interface Player extends PlayerForms {}
}

/** What a creature gets that cannot evolve any more. */
const INSTEAD = { dmg: 0.7, hp: 2 };

const SAY = {
  blocked: "Un objeto impide que evoluciones. Daño y vida suben",
  blockedDmg: "Un objeto impide que evoluciones. El daño sube",
  grown: "¡Ya no puedes evolucionar! Daño y vida suben",
  grownDmg: "¡Ya no puedes evolucionar! El daño sube",
};

/** The element of each form that a stone gives. */
const STONE_ELEM: Record<StoneKey, ElementKey> = {
  thunder: "electric",
  fire: "fire",
  water: "water",
  leaf: "grass",
  ice: "ice",
  sun: "psychic",
  moon: "dark",
  dawn: "fairy",
};

/**
 * Drops the trailing "s" that marks a shiny form: "0016s" becomes "0016", and a plain form stays
 * as it is.
 */
const plain = (form: FormKey): FormKey => form.replace(/s$/, "");

/**
 * The maximum rises first, or the heal would be cut at the old one. The heal is uncapped, so the
 * ration for small heals does not apply. With the maximum already at its limit the heal still
 * runs, and what does not fit goes to overheal.
 */
function gainHealth(player: Player, halfHearts: number): void {
  if (player.hpLock) return;
  player.maxHp = Math.min(G.NERF.maxHp, player.maxHp + halfHearts);
  player.heal(halfHearts, true);
}

/** The form to come; "no" when the stone does nothing for this creature. */
function nextForm(player: Player, stone: StoneKey | null, game: Game): FormKey | "no" | null {
  const { char, stage } = player;
  if (stone) {
    // Stones work at stage 0 only; later each of them ends in "no".
    const byStone = stage === 0 ? char.evoByStone?.[stone] : undefined;
    if (byStone) return byStone;
    return char.id === "zappet" && stage === 0 && stone === "thunder" ? char.evo[0] : "no";
  }
  // Without a stone, a creature that evolves by stones gets one of its forms at random, once;
  // after that null says it is fully grown.
  if (char.evoByStone) return stage === 0 ? game.rng.pick(Object.values(char.evoByStone)) : null;
  if (char.evoTree) {
    // The tree is keyed by bare forms, so skin and shiny mark come off first. The run's generator
    // is drawn from only when there is a real choice, so a single branch does not shift later
    // random results.
    const forms = char.evoTree[plain(player.unskinned())] ?? [];
    return (forms.length > 1 ? game.rng.pick(forms) : forms[0]) ?? null;
  }
  return char.evo[stage] ?? null;
}

/**
 * dex must be set before wearSkin(), which derives the skinned look from it. The elements are
 * looked up from the bare form, whatever skin or shiny look is worn.
 */
function takeForm(player: Player, form: FormKey): void {
  const { evoByStone } = player.char;
  player.dex = player.shiny ? G.shinyDexOf(form) : form;
  player.wearSkin();
  if (player.dex) G.Sprites.preload([player.dex]);
  if (evoByStone) {
    const stone = (Object.keys(evoByStone) as StoneKey[]).find((key) => evoByStone[key] === form); // its keys are stones
    if (stone) player.elem = STONE_ELEM[stone];
  } else player.elem = G.elemOfDex(form) ?? player.elem;
  // A variant keeps the second element that setVariant gave it.
  if (!player.variant) player.elem2 = G.elem2OfDex(form, player.elem) ?? null;
}

/**
 * The stage rises first, so the first evolution reads row 1; stages above 2 go on using row 2. The
 * extra 2 of radius comes with stage 2, or already with stage 1 for those that evolve by stone,
 * since they have no second step.
 */
function grow(player: Player): void {
  player.stage++;
  const row = G.EVO_BONUS[Math.min(player.stage, 2)];
  gainHealth(player, row?.hp ?? 0);
  player.bonus.dmg += row?.dmg ?? 0;
  player.bonus.speed += row?.speed ?? 0;
  player.r += row?.r ?? 0;
  if (player.stage === 2 || (player.stage === 1 && player.char.evoByStone)) player.r += 2;
}

export function setupPlayerEvolution(): void {
  extend<Player, PlayerForms>(G.Player.prototype, {
    tryEvolve(stone, game) {
      if (G.ItemFX.blocksEvolution(this)) {
        this.bonus.dmg += INSTEAD.dmg;
        gainHealth(this, INSTEAD.hp);
        game.notify(this, this.hpLock ? SAY.blockedDmg : SAY.blocked);
        return false;
      }
      const form = nextForm(this, stone, game);
      // "no" means that the stone does nothing, and nothing is given. Null means fully grown,
      // which earns the consolation below. Both answer false, so a caller cannot tell them apart
      // by the result.
      if (form === "no") return false;
      if (!form) {
        this.bonus.dmg += INSTEAD.dmg;
        gainHealth(this, INSTEAD.hp);
        game.notify(this, this.hpLock ? SAY.grownDmg : SAY.grown);
        return false;
      }
      // nextForm has to be asked before this, since it reads the stage that grow() raises.
      grow(this);
      takeForm(this, form);
      const { room } = game;
      // A creature standing on a rock is moved off it unless it floats; by now it has its new
      // radius and form.
      if (room?.rockAt(this.x, this.y) && !G.ItemFX.floats(this)) room.unstick(this);
      game.evolveFx(this);
      if (room) G.FX.evolve(room, this, this.color);
      G.Level.afterEvolve(this);
      return true;
    },

    setVariant(variant) {
      // Fractions are cut and NaN becomes 0, the value for no variant: 2.9 gives 2.
      this.variant = Math.trunc(variant) || 0;
      // The variant mark goes before the "s", because plain() looks only at the end. "0016~2"
      // gives "0016", so marks never pile up when variants change.
      const base = plain(this.unskinned().replace(/~\d$/, ""));
      if (this.variant) this.dex = `${base}~${this.variant}`;
      else this.dex = this.shiny ? G.shinyDexOf(base) : base;
      this.wearSkin();
      // A variant does not inherit the second element of its base form: it has the one from its
      // perks or none.
      const own = this.variant ? null : G.elem2OfDex(this.unskinned(), this.elem);
      this.elem2 = G.megaPerks(this.char, this.variant)?.elem2 ?? own ?? null;
    },

    setShiny(on) {
      this.shiny = on;
      const base = plain(this.unskinned());
      this.dex = on ? G.shinyDexOf(base) : base;
      this.wearSkin();
    },

    unskinned() {
      const form = this.dex ?? this.char.dex;
      return G.Skins.base(form);
    },

    // Starts from the unskinned form, so calling it again does not put a skin on a skin. Without
    // skins dex stays untouched.
    wearSkin() {
      if (!this.skins?.length) return;
      const form = this.unskinned();
      this.dex = G.Skins.wear(this.shiny ? G.shinyDexOf(plain(form)) : form, this.skins);
    },

    wornItems() {
      // Without the cap this is the player's own items array, not a copy, so callers must only
      // read it.
      return this.capRojo ? ["gorra_rojo", ...this.items] : this.items;
    },
  });
}
