/** Players of a shared run choose a boss's items one after the other: whose turn it is, and for how long. */
import type { Player } from "../../combat/player/player";
import type { Game } from "../../game/game";
import type { LootDraft } from "../../game/loot/draft";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Ctx, Hud } from "../hud";
import { box, ellipse } from "../kit/paths";
import { nameOf } from "./party";

export interface DraftBanner {
  draftBanner(ctx: Ctx, game: Game): void;
}

declare module "../hud" {
  interface Hud extends DraftBanner {}
}

/** From its frame to the players' turns below it. */
export const DRAFT = { top: 54, bottom: 120 };

const W = 300;
/**
 * x counts from the frame's left edge, y from the top of the screen.
 */
const BAR = { x: 14, y: 82, w: 230, h: 8 };
/**
 * `apart` goes from one left edge to the next, which leaves 6 between two chips.
 */
const CHIP = { side: 16, apart: 22, y: 104 };
/** Steps of a turn; the first one has a few more. */
const TURN = 900;
/**
 * In seconds, unlike the turn.
 */
const HURRY = 5;

/** Guests are told who chooses and what kind of boss it was; the host knows the group itself. */
const groupOf = (draft: LootDraft): string => (draft.cur ? (draft.mega ? "mega" : "boss") : draft.group);

/**
 * Works in the room's coordinates, so the caller has to shift the context by the camera first.
 * Items of another group, or already taken, get no ring.
 */
function drawRings(ctx: Ctx, room: Room, group: string, colour: string, pulse: number): void {
  ctx.strokeStyle = G.HUD.rgba(colour, 0.45 + 0.4 * pulse);
  ctx.lineWidth = 2;
  for (const { taken, share, x, y } of room.pedestals) {
    if (taken || share !== group) continue;
    ellipse(ctx, x, y + 20, 34 + 3 * pulse, 11 + pulse);
    ctx.stroke();
  }
}

function drawTime(ctx: Ctx, x: number, steps: number, colour: string): void {
  // Rounded up, so 0 appears only when the time is over: 301 steps read as 6 s, 300 as 5 s, and
  // with that the red begins.
  const seconds = Math.max(0, Math.ceil(steps / 60));
  const hurry = seconds <= HURRY;
  // Capped, so the longer first turn shows a full bar until 900 steps are left.
  const share = G.M.clamp(steps / TURN, 0, 1);
  box(ctx, x + BAR.x, BAR.y, BAR.w, BAR.h, 4, "rgba(255,255,255,.1)");
  box(ctx, x + BAR.x, BAR.y, Math.max(6, BAR.w * share), BAR.h, 4, hurry ? "#ff6b6b" : colour);
  G.HUD.asIs.text(ctx, `${seconds} s`, x + 272, 87, 9, hurry ? "#ff9a9a" : "#fff", "center");
}

function drawTurns(ctx: Ctx, order: Player[], current: number): void {
  const { HUD, C } = G;
  // Centres the whole row: three players take 2 * 22 + 16 = 60, so the first chip starts 30 left
  // of the middle.
  const first = C.W / 2 - (CHIP.apart * (order.length - 1) + CHIP.side) / 2;
  order.forEach((player, i) => {
    const colour = HUD.coopColor(player);
    const x = first + CHIP.apart * i;
    const now = i === current;
    ctx.save();
    // Those before the current one have had their turn and fade.
    if (i < current) ctx.globalAlpha *= 0.3;
    box(ctx, x, CHIP.y, CHIP.side, CHIP.side, 4, HUD.rgba(colour, now ? 0.9 : 0.25), HUD.rgba(colour, 0.9));
    const ink = now ? "#1b1528" : colour;
    HUD.asIs.plain(ctx, String(player.slot + 1), x + 8.5, CHIP.y + 9, 7, ink, "center");
    ctx.restore();
  });
}

export function setupDraftBanner(): void {
  extend<Hud, DraftBanner>(G.HUD, {
    draftBanner(ctx, game) {
      const { room, player, frame } = game;
      const draft = room?.draft;
      // Without a `cur` the order tells who it is. An index past its end finds nobody, and nothing
      // is drawn.
      const chooser = draft?.cur ?? draft?.order[draft.idx];
      if (!room || !draft || !chooser) return;
      const { HUD, C } = G;
      const mine = chooser === player;
      const colour = HUD.coopColor(chooser);
      const pulse = 0.5 + 0.5 * Math.sin(frame / 8);
      const x = C.W / 2 - W / 2;
      ctx.save();
      // Only the rings move with the room; the opposite shift after them puts the frame back at
      // its fixed place on the screen.
      ctx.translate(0, -game.camY);
      drawRings(ctx, room, groupOf(draft), colour, pulse);
      ctx.translate(0, game.camY);
      const line = HUD.rgba(colour, mine ? 0.7 + 0.3 * pulse : 0.7);
      box(ctx, x, DRAFT.top, W, 46, 8, "rgba(10,8,18,.86)", line, mine ? 2.5 : 1.5);
      if (mine) HUD.text(ctx, "¡TU TURNO! Elige un objeto", C.W / 2, 68, 9, "#fff", "center");
      else HUD.asIs.text(ctx, HUD.named("Elige {0}", nameOf(chooser, 10)), C.W / 2, 68, 9, colour, "center");
      drawTime(ctx, x, draft.t, colour);
      if (draft.order.length > 1 && !game.finale) drawTurns(ctx, draft.order, draft.idx);
      ctx.restore();
    },
  });
}
