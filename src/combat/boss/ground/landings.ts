/** What is seen and heard where a warning comes true. These bursts show even when particles are switched off. */
import type { BurstOptions } from "../../../fx/moments/bursts";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import { shake } from "../moves/kit";
import type { Tell, TellEffect } from "../types";

/**
 * Gets the whole warning but takes only the fields it needs; sizes that may be absent fall back to
 * a default.
 */
type Landing = (room: Room, game: Game, tell: Tell) => void;

const CHIPS: BurstOptions = { speed: 5, size: 3, life: 26, grav: 0.18, force: true };
const SQUARES: BurstOptions = { speed: 4.5, size: 3, life: 26, shape: "square", spin: 0.2, force: true };
const STARS: BurstOptions = { speed: 3, size: 2, life: 20, shape: "star", force: true };
const RISING: BurstOptions = { speed: 4, size: 3, life: 24, grav: -0.05, force: true };
const SHARDS: BurstOptions = { speed: 4, size: 3, life: 22, grav: 0.15, shape: "square", spin: 0.3, force: true };
const SPARKS: BurstOptions = { speed: 5, size: 2, life: 16, shape: "streak", force: true };
const LIGHT = ["#fff6b0", "#ffd23c"];

/**
 * Makes a landing, so meteor and boom differ only in how hard they shake. The explosion has the
 * warning's own radius, or 40 without one.
 */
const blast =
  (strength: number): Landing =>
  (room, game, { x, y, r = 40 }) => {
    G.FX.explosion(room, x, y, r);
    G.Audio.explode();
    shake(game, strength);
  };

/**
 * Looked up by a warning's fx once its damage is dealt. The Record type makes an effect without a
 * landing a type error.
 */
export const LANDINGS: Record<TellEffect, Landing> = {
  rock(room, game, { x, y }) {
    // The options are spread into a new object, because the floor belongs to this one landing
    // while CHIPS is shared.
    G.FX.burst(room, x, y, 12, ["#b89a6a", "#8a7a5a", "#d8c8a0"], { ...CHIPS, floor: y + 10 });
    G.FX.dust(room, x, y + 6);
    G.Audio.rock();
    shake(game, 6);
  },

  meteor: blast(12),
  boom: blast(18),

  bolt(room, game, { x, y }) {
    game.lightning(x, G.C.OY - 20, x, y);
    G.FX.burst(room, x, y, 10, LIGHT, SPARKS);
  },

  ice(room, _game, { x, y }) {
    G.FX.burst(room, x, y, 12, ["#ffffff", "#c8f0ff", "#8ad0ff"], SQUARES);
  },

  psy(room, _game, { x, y, r = 40 }) {
    G.FX.push(room, new G.FX.Ring(x, y, 6, 1.4 * r, 26, "#ff9ae0", 5), true);
    G.FX.burst(room, x, y, 8, ["#ff9ae0", "#fff"], STARS);
  },

  hand(room, _game, { x, y }) {
    G.FX.burst(room, x, y, 12, ["#2a1840", "#6a50c0", "#b090ff"], RISING);
  },

  bone(room, _game, { x, y }) {
    G.FX.burst(room, x, y, 8, ["#e8dcc0", "#b8a888"], { ...SHARDS, floor: y + 8 });
  },

  // Here x and y are the rectangle's corner, not its middle, so the dust falls anywhere within w
  // by h.
  sweep(room, game, { x, y, w = 0, h = 0 }) {
    for (let i = 0; i < 8; i++) G.FX.dust(room, x + Math.random() * w, y + Math.random() * h);
    shake(game, 10);
    G.Audio.rock();
  },

  // A column has no height of its own: the lightning runs from just above the room down to its
  // bottom edge, where it ends up to 8 pixels to either side.
  col(room, game, { x }) {
    const { OY, RH } = G.C;
    game.lightning(x, OY - 10, x + 16 * (Math.random() - 0.5), OY + RH);
    G.FX.burst(room, x, OY + RH - 20, 8, LIGHT, { ...SPARKS, speed: 4, life: 14 });
    G.Audio.chain();
  },

  // Leaves two fire zones on the rectangle's middle line, 32 to each side of its centre: at x =
  // 100 and w = 80 they lie at 108 and 172.
  grate(room, _game, { x, y, w = 0, h = 0 }) {
    for (const side of [-32, 32]) G.BossKit.zone(room, "fire", x + w / 2 + side, y + h / 2, 40, 150);
  },
};
