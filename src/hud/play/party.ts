/** The other players of a shared run: their cards on the left, and the names above everybody's head. */
import type { Player } from "../../combat/player/player";
import { Places } from "../../fx/brush/places";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Ctx, Hud } from "../hud";
import { box, poly } from "../kit/paths";
import { drawHeart, heartCount } from "./hearts";

export interface PartyDisplay {
  coopPanel(ctx: Ctx, game: Game): void;
  /** In the room's space, as the scene is drawn. */
  nameTags(ctx: Ctx, game: Game): void;
}

/**
 * Merges the two methods into the Hud type, so that calls such as HUD.coopPanel type-check
 * elsewhere; the bodies are there only once setupParty has run.
 */
declare module "../hud" {
  interface Hud extends PartyDisplay {}
}

/**
 * A step of 56 under a height of 50 leaves 6 pixels between two cards.
 */
const CARD = { w: 80, h: 50, step: 56, x: 8 };
const MOST_HEARTS = 10;

/** A player's name as typed, never translated. Where another one's begins alike, it keeps the number at its end. */
export function nameOf(player: Player, letters: number): string {
  // An empty name falls back to the slot, counted from one: slot 0 reads P1.
  const whole = player.name || `P${player.slot + 1}`;
  const short = whole.slice(0, letters);
  // Compares with the names as typed, so a player without one never counts as beginning alike.
  const isShared = G.game.players.some((other) => other !== player && other.name?.startsWith(short));
  if (short === whole || !isShared) return short;
  const number = /\d{0,4}$/.exec(whole)?.[0] ?? "";
  // The digits take their room from the front: with 9 letters, "Entrenador4275" beside
  // "Entrenador81" becomes "Entre" + "4275". A name without digits at its end is just cut.
  return whole.slice(0, letters - number.length) + number;
}

function drawFace(ctx: Ctx, player: Player, y: number): void {
  const form = player.dex ?? player.char.dex;
  ctx.save();
  box(ctx, 12, y, 26, 26, 4, "rgba(0,0,0,.45)");
  // Clips to the path that box has left behind, so the portrait keeps to the rounded square.
  // Without the restore below, the hearts and the name to its right would be cut away too.
  ctx.clip();
  G.Sprites.drawPortrait(ctx, form, player.dead ? "Pain" : "Normal", 12, y, 26);
  if (player.dead) {
    ctx.fillStyle = "rgba(30,30,40,.6)";
    ctx.fillRect(12, y, 26, 26);
  }
  ctx.restore();
}

function drawState(ctx: Ctx, player: Player, y: number): void {
  const { HUD } = G;
  // Asked before death, so a player who is both gone and dead reads as gone.
  if (player.gone) HUD.text(ctx, "FUERA", 64, y + 17, 8, "#8a8a9a", "center");
  else if (player.dead) HUD.text(ctx, "K.O.", 64, y + 17, 8, "#ff6060", "center");
  else {
    const count = Math.min(MOST_HEARTS, heartCount(player));
    for (let k = 0; k < count; k++) {
      // Rows of five: heart 7 falls in column 2 of the second row, at x 62 and y + 20.
      drawHeart(ctx, player, k, 46 + 8 * (k % 5), y + 10 + 10 * Math.floor(k / 5), 3);
    }
  }
}

function drawCard(ctx: Ctx, player: Player, y: number): void {
  const { HUD } = G;
  const colour = HUD.coopColor(player);
  box(ctx, CARD.x, y, CARD.w, CARD.h, 6, "rgba(8,6,14,.62)", HUD.rgba(colour, player.dead ? 0.35 : 0.8), 1.5);
  drawFace(ctx, player, y + 4);
  drawState(ctx, player, y);
  HUD.asIs.text(ctx, nameOf(player, 9), 48, y + 40, 8, colour, "center");
}

function drawFallenNote(ctx: Ctx, { gone }: Player): void {
  const { HUD, C } = G;
  const text = gone ? "Te desconectaste · la partida sigue sin ti" : "Debilitado · revivirás al bajar de planta";
  const w = Math.round(HUD.measure(ctx, text, 8)) + 24;
  box(ctx, (C.W - w) / 2, C.H - 92, w, 22, 11, "rgba(14,6,10,.8)", "rgba(255,96,96,.6)");
  HUD.text(ctx, text, C.W / 2, C.H - 80, 8, "#ffb0b0", "center");
}

const TAG_H = 15;
/** Pixels by which a name makes way in a drawn frame. */
const TAG_PACE = 2;
/**
 * Shared by the tags of one drawn frame; nameTags clears it before the first.
 */
const tagPlaces = new Places();
/**
 * Outlives the frame, since a tag moves on from where it last stood. The weak keys do not keep
 * players of a finished run in memory.
 */
const lifts = new WeakMap<Player, number>();

/** How far above its usual place a name stands, where another one has that. */
function liftOf(player: Player, x: number, y: number, w: number): number {
  let lift = 0;
  // Tries 0, 16, 32 and so on until a place is free. The place is taken where the tag will end up,
  // not where it is drawn on its way there.
  while (!tagPlaces.take(x, y - lift, w, TAG_H)) lift += TAG_H + 1;
  // A player seen for the first time starts at the goal itself; later a lift from 0 to 16 takes 8
  // frames.
  lift = G.M.approach(lifts.get(player) ?? lift, lift, TAG_PACE);
  lifts.set(player, lift);
  return lift;
}

function drawNameTag(ctx: Ctx, game: Game, player: Player): void {
  const { HUD } = G;
  const colour = HUD.coopColor(player);
  const label = nameOf(player, 10) + (player.gone ? G.T(" (fuera)") : "");
  const role = player.name ? G.Roles.of(player.name) : null;
  const textW = HUD.asIs.measure(ctx, label, 8);
  const w = textW + 12 + (role ? 15 : 0);
  const { x } = player;
  const ownY = player.y - player.r - 34 - 4 * player.stage;
  const lift = liftOf(player, x, ownY, w);
  const y = ownY - lift;
  ctx.save();
  // Multiplied, not set, so that a fade already on the context still holds.
  ctx.globalAlpha *= player.dead ? 0.55 : 0.92;
  box(ctx, x - w / 2, y - TAG_H / 2, w, TAG_H, 4, "rgba(8,6,14,.72)", colour);
  // The little pointer shows only while the tag stands in its own place.
  if (!lift) {
    poly(ctx, [x - 4, y + 7.5], [x + 4, y + 7.5], [x, y + 11.5]);
    ctx.fillStyle = colour;
    ctx.fill();
  }
  // Moves the label left by about half of the 15 pixels that the role's mark adds to the width.
  const middle = role ? x - 7 : x;
  HUD.asIs.text(ctx, label, middle, y + 1, 8, player === game.player ? "#fff" : colour, "center");
  if (role) G.Roles.after(ctx, role, middle + textW / 2 + 3, y, 1);
  ctx.restore();
}

export function setupParty(): void {
  extend<Hud, PartyDisplay>(G.HUD, {
    coopPanel(ctx, game) {
      const { _statsAnchored, _statsBottom = 0 } = G.HUD;
      // Relies on statsColumn having run earlier in the frame. An anchored column leaves the top
      // free, so the cards start at 180; otherwise they start 12 below its lower edge, as with an
      // edge of 324 and cards from 336.
      let y = _statsAnchored ? 180 : Math.max(180, _statsBottom + 12);
      ctx.save();
      for (const player of game.players) {
        if (player === game.player) continue;
        drawCard(ctx, player, y);
        y += CARD.step;
      }
      if (game.player?.dead && game.deathT === null) drawFallenNote(ctx, game.player);
      ctx.restore();
    },

    nameTags(ctx, game) {
      tagPlaces.clear();
      if (game.player) drawNameTag(ctx, game, game.player); // the others' names make room for one's own
      for (const player of game.players) if (player !== game.player) drawNameTag(ctx, game, player);
    },
  });
}
