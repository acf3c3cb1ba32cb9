/** How the button that changes creatures looks: who comes next, and the fan with all the others while it is open. */
import type { MateView, TeamView } from "../../combat/team/records";
import { nextReady, type SwitchSlot, slotsOf, teamOf } from "../../core/touch/creature-switch";
import { hands, type SwitchPress } from "../../core/touch/hands";
import type { TouchGeo, TouchPlace } from "../../core/touch/layout";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { box } from "../kit/paths";
import { type Ctx, DARK_RIM, DIM, disc, dropShadow, elementColour, GOLD, RED, ring } from "./paint";

/**
 * Canvas angles start at the right and grow clockwise, so a quarter turn back is the top.
 */
const TOP = -Math.PI / 2;
const STEPS_A_SECOND = 60;
const INK = "#2a1a06";
const RESTING_DOT = "#6a6488";

/** Two arrows that pass each other, 9 × 10 cells: left, top, width and height of their bars. */
const SWAP = [
  ...[
    [0, 2, 8, 1],
    [5, 0, 1, 5],
    [6, 1, 1, 3],
  ],
  ...[
    [1, 7, 8, 1],
    [3, 5, 1, 5],
    [2, 6, 1, 3],
  ],
];

/**
 * Centres the 9 by 10 cells on x, y. The corner is rounded so that with a whole cell size the bars
 * fall on whole pixels and stay sharp.
 */
function drawSwap(ctx: Ctx, x: number, y: number, cell: number, colour: string): void {
  const left = Math.round(x - 4.5 * cell);
  const top = Math.round(y - 5 * cell);
  ctx.beginPath();
  for (const [column, row, w, h] of SWAP) ctx.rect(left + column * cell, top + row * cell, w * cell, h * cell);
  ctx.fillStyle = colour;
  ctx.fill();
}

/** Runs out clockwise from the top. */
function drawRest(ctx: Ctx, seconds: number, x: number, y: number, r: number): void {
  // A view counts rest in seconds, Team.CD in steps. If CD were 600, 5 seconds left would be 300 /
  // 600 and cover half the face; more than a full rest is held at the whole circle.
  const share = Math.min(1, (seconds * STEPS_A_SECOND) / G.Team.CD);
  ctx.beginPath();
  ctx.moveTo(x, y);
  ctx.arc(x, y, r, TOP, TOP + share * 2 * Math.PI);
  ctx.closePath();
  ctx.fillStyle = "rgba(10,8,20,.72)";
  ctx.fill();
  G.HUD.asIs.text(ctx, String(seconds), x, y + 1, Math.max(6, Math.round(0.55 * r)), "#fff", "center");
}

function drawFace(ctx: Ctx, { dex, cd }: MateView, x: number, y: number, r: number): void {
  disc(ctx, x, y, r, "#1b1528");
  ctx.save();
  // Clips to the circle that disc has just left as the current path, so no other path may come
  // between. The restore below lifts the clip before the rest is drawn over the face.
  ctx.clip();
  // Drops a tilde and one digit at the end of the key: "abc~2" asks for the portrait of "abc".
  G.Sprites.drawPortrait(ctx, dex.replace(/~\d$/, ""), "Normal", x - r, y - r, 2 * r);
  ctx.restore();
  if (cd > 0) drawRest(ctx, cd, x, y, r);
}

/** Outside a run, the team that would set out: rested, and never fanned out. */
function shownTeam(game: Game): { team: TeamView | null; sample: boolean } {
  // An editor opened by way of the pause screen still has a run behind it, so the real team is
  // shown there.
  const inRun = game.state === "play" || (game.state === "touchedit" && game.optFrom === "pause");
  if (inRun && game.player) return { team: teamOf(game), sample: false };
  const list = G.Team.chars(game).map(({ dex, elem }) => ({ dex, elem, elem2: null, cd: 0, lv: 1 }));
  // A single creature has nobody to change with and counts as no team.
  return { team: list.length > 1 ? { idx: 0, list } : null, sample: true };
}

function drawDots(ctx: Ctx, { idx, list }: TeamView, next: number, { x, y, r }: TouchPlace, fanned: boolean): void {
  const dot = Math.max(2, 0.1 * r);
  const far = 0.87 * r; // between the portrait's edge and the button's
  list.forEach(({ elem, cd }, i) => {
    // Dots lie 0.46 radians apart, centred on the top: three of them stand at -0.46, 0 and 0.46
    // from it.
    const angle = TOP + 0.46 * (i - (list.length - 1) / 2);
    const dotX = x + far * Math.cos(angle);
    const dotY = y + far * Math.sin(angle);
    disc(ctx, dotX, dotY, dot + 1.5, "rgba(10,8,18,.9)");
    // Being out comes before resting, and resting before the element's own colour.
    disc(ctx, dotX, dotY, dot, i === idx ? GOLD : cd > 0 ? RESTING_DOT : elementColour(elem));
    if (i === next && !fanned) ring(ctx, dotX, dotY, dot + 0.75, 1.5, "#fff");
  });
}

export function drawSwitch(ctx: Ctx, place: TouchPlace, on: boolean, game: Game): void {
  const { x, y, r } = place;
  const { team, sample } = shownTeam(game);
  const fanned = !sample && hands.switching?.open === true;
  // Without a team the index is -1, which finds no mate in the next line; the button then shows
  // only the two arrows.
  const next = team ? nextReady(team) : -1;
  const mate = team?.list[next];
  const inner = 0.74 * r;

  dropShadow(ctx, x, y, r);
  // Gold marks the pressed button only while the fan is closed.
  disc(ctx, x, y, r, on && !fanned ? GOLD : mate ? elementColour(mate.elem) : DIM);
  ring(ctx, x, y, r - 0.75, 1.5, DARK_RIM);
  ctx.beginPath();
  ctx.arc(x, y, 0.88 * r, 1.12 * Math.PI, 1.88 * Math.PI);
  ctx.lineWidth = Math.max(1.5, 0.07 * r);
  ctx.strokeStyle = "rgba(255,255,255,.5)";
  ctx.stroke();

  if (mate) {
    drawFace(ctx, mate, x, y, inner);
    // Dims the portrait while the fan is open.
    if (fanned) disc(ctx, x, y, inner, "rgba(10,8,20,.6)");
  } else {
    disc(ctx, x, y, inner, "#1b1528");
    drawSwap(ctx, x, y, Math.max(1, Math.round(0.15 * inner)), "rgba(255,255,255,.6)");
  }
  if (team) drawDots(ctx, team, next, place, fanned);
  // A small button without a mate already shows the arrows large, and the badge would only repeat
  // them.
  if (!mate && r < 20) return;
  const badge = Math.max(7, 0.36 * r);
  const badgeX = x + 0.68 * r;
  const badgeY = y + 0.68 * r;
  dropShadow(ctx, badgeX, badgeY, badge);
  disc(ctx, badgeX, badgeY, badge, mate?.cd ? DIM : GOLD);
  ring(ctx, badgeX, badgeY, badge - 0.75, 1.5, DARK_RIM);
  drawSwap(ctx, badgeX, badgeY, Math.max(1, Math.floor(0.13 * badge)), INK);
}

function drawThread(ctx: Ctx, button: TouchGeo, slot: SwitchSlot, picked: boolean): void {
  const dx = slot.x - button.x;
  const dy = slot.y - button.y;
  const far = Math.hypot(dx, dy);
  // Leaves out the thread when the rims are 4 pixels apart or less. This also keeps a distance of
  // zero away from the divisions below.
  if (far <= button.r + slot.r + 4) return;
  // The ends stay 2 pixels clear of both rims. With radii of 30 and 20 at a distance of 100, the
  // thread runs from 0.32 to 0.78 of the way.
  const from = (button.r + 2) / far;
  const to = (far - slot.r - 2) / far;
  ctx.beginPath();
  ctx.moveTo(button.x + from * dx, button.y + from * dy);
  ctx.lineTo(button.x + to * dx, button.y + to * dy);
  ctx.setLineDash([4, 4]);
  ctx.lineWidth = 2;
  ctx.strokeStyle = picked ? "rgba(255,210,60,.9)" : "rgba(255,255,255,.3)";
  ctx.stroke();
  // The dashes would otherwise stay on the context for whatever is stroked next.
  ctx.setLineDash([]);
}

function drawSlot(ctx: Ctx, { x, y, r, i }: SwitchSlot, mate: MateView, picked: boolean): void {
  const radius = picked ? 1.12 * r : r;
  dropShadow(ctx, x, y, radius);
  // A picked creature that still rests turns red instead of gold.
  disc(ctx, x, y, radius, picked ? (mate.cd > 0 ? "#d04848" : GOLD) : elementColour(mate.elem));
  ring(ctx, x, y, radius - 0.75, 1.5, DARK_RIM);
  drawFace(ctx, mate, x, y, 0.78 * radius);

  const side = Math.max(12, Math.round(0.42 * radius));
  const tagX = x + 0.7 * radius;
  const tagY = y + 0.7 * radius;
  box(ctx, tagX - side / 2, tagY - side / 2, side, side, 3, picked ? INK : "#2a2440", DARK_RIM);
  const size = Math.max(6, Math.round(side / 2));
  G.HUD.asIs.plain(ctx, String(i + 1), tagX + 0.5, tagY + 1, size, picked ? GOLD : "#fff", "center");
}

function drawName(ctx: Ctx, { x, y, r }: SwitchSlot, { dex, cd }: MateView): void {
  const name = G.Sprites.name(dex).toUpperCase();
  // The name goes above the slot if there is room under the area's upper edge, else below. Above,
  // it starts 18 over the rim and is 14 high, which leaves a gap of 4.
  const above = y - r - 14 > G.Touch.area().y0 + 8;
  const top = above ? y - r - 18 : y + r + 5;
  const fg = cd > 0 ? RED : GOLD;
  G.UI.chip(ctx, x, top, cd > 0 ? `${name} · ${cd} S` : name, { h: 14, size: 6, align: "center", fg });
}

export function drawFan(ctx: Ctx, team: TeamView, button: TouchGeo, { pick }: SwitchPress): void {
  const slots = slotsOf(team, button);
  // Threads get a loop of their own so that none crosses a slot drawn earlier. The name comes
  // last, on top of everything.
  for (const slot of slots) drawThread(ctx, button, slot, slot.i === pick);
  for (const slot of slots) drawSlot(ctx, slot, team.list[slot.i], slot.i === pick);
  const picked = slots.find(({ i }) => i === pick);
  if (picked) drawName(ctx, picked, team.list[picked.i]);
}
