/** The player's life: red containers first, then soul hearts, ten to a row. */
import type { Player } from "../../combat/player/player";
import { G } from "../../namespace";
import type { Ctx } from "../hud";
import type { HeartState } from "../icons/icons";
import { KeptPanel } from "./kept-panel";

/**
 * Draws the row of hearts either as a kept picture or live. Each call first compares the player's
 * life with the module's shared record, which starts a pop on a change; while a pop runs or life
 * is low, the hearts are drawn anew with beat, swell or shake, and otherwise the resting picture
 * is copied. The record holds one player at a time, so the display is meant to be called once a
 * frame for one player.
 */
const RED = "#ff4d6d";
const SOUL = "#6ab0ff";
const SIZE = 9;
const PER_ROW = 10;
const FIRST = { x: 26, y: 22 };
const APART = { x: 25, y: 24 };
/** Drawn frames that a gain swells or a loss shakes. */
const POP = 16;

/** What the hearts showed last, and how much of the pop is left. */
const shown = { player: null as Player | null, total: 0, left: 0, gain: false };

export const isLow = ({ hp, soul, dead }: Player): boolean => hp <= 2 && soul <= 0 && !dead;

export const containers = ({ maxHp }: Player): number => Math.ceil(maxHp / 2);

export const heartCount = (player: Player): number => containers(player) + Math.ceil(player.soul / 2);

/**
 * Callers pass what is left from this heart on, which may be above 2 or below 0. With hp 5 and
 * three containers the hearts get 5, 3 and 1: full, full, half.
 */
const stateOf = (halves: number): HeartState => (halves >= 2 ? "full" : halves === 1 ? "half" : "empty");

/** The player's heart at that place of the sequence. */
export function drawHeart(ctx: Ctx, player: Player, place: number, x: number, y: number, size: number): void {
  const red = containers(player);
  if (place < red) G.HUD.heart(ctx, x, y, size, RED, stateOf(player.hp - 2 * place));
  else G.HUD.heart(ctx, x, y, size, SOUL, stateOf(player.soul - 2 * (place - red)));
}

function follow(player: Player): void {
  // Red and soul are summed, so a swap of equal amounts starts no pop.
  const total = player.hp + player.soul;
  // Another player's total is no gain or loss, so the change of player stops a running pop instead
  // of starting one.
  if (shown.player !== player) {
    shown.player = player;
    shown.left = 0;
  } else if (total !== shown.total) {
    shown.gain = total > shown.total;
    shown.left = POP;
  }
  shown.total = total;
}

function whiten(ctx: Ctx, x: number, y: number, size: number, alpha: number): void {
  const { Pix } = G;
  ctx.save();
  ctx.globalCompositeOperation = "lighter";
  ctx.globalAlpha *= alpha;
  Pix.blit(ctx, Pix.bitmap("heart", "heartFlash"), x, y, (2.25 * size) / 13);
  ctx.restore();
}

/** Where a heart of the row stands. */
const placeOf = (place: number): [x: number, y: number] => [
  FIRST.x + APART.x * (place % PER_ROW),
  FIRST.y + APART.y * Math.floor(place / PER_ROW),
];

const resting = new KeptPanel();

function drawResting(ctx: Ctx, player: Player): void {
  const count = heartCount(player);
  // One extra step each way makes room for the first heart's distance from the corner: three
  // hearts give a width of 100, with the last one centred at 76.
  const [w, h] = [APART.x * (Math.min(count, PER_ROW) + 1), APART.y * (Math.ceil(count / PER_ROW) + 1)];
  // The numbers are listed rather than the player, because a player object that changes in place
  // would compare as equal.
  resting.draw(ctx, { x: 0, y: 0, w, h }, [player.hp, player.maxHp, player.soul], (own) => {
    for (let place = 0; place < count; place++) drawHeart(own, player, place, ...placeOf(place), SIZE);
  });
}

export function drawHearts(ctx: Ctx, player: Player, frame: number): void {
  follow(player);
  if (shown.left === 0 && !isLow(player)) {
    drawResting(ctx, player);
    return;
  }
  const pop = shown.left / POP;
  const beat = isLow(player) ? 1 + 0.12 * Math.max(0, Math.sin(frame / 6)) : 1;
  // pop falls from 1 towards 0, so the swell starts at nothing, peaks at a quarter more halfway
  // through and dies away; the shake starts at its widest instead.
  const swell = shown.gain ? 1 + 0.25 * Math.sin(Math.PI * pop) : 1;
  const shake = shown.gain ? 0 : Math.round(3 * Math.sin(2.3 * frame) * pop);
  // The last red heart with life in it: hp 5 gives place 2. With hp 0 it stays at place 0, and it
  // cannot pass the last container.
  const last = Math.min(containers(player) - 1, Math.floor(Math.max(0, player.hp - 1) / 2));
  const size = SIZE * beat * swell;
  const count = heartCount(player);
  for (let place = 0; place < count; place++) {
    const [x, y] = placeOf(place);
    drawHeart(ctx, player, place, x + shake, y, size);
    // Flickers two frames on and two off, through the first ten frames of the pop, growing weaker
    // from 0.72.
    if (place === last && pop > 0.4 && frame & 2) whiten(ctx, x + shake, y, size, 1.2 * (pop - 0.4));
  }
  if (shown.left > 0) shown.left--;
}
