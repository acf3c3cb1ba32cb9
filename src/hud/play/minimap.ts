/** The floor's map in the upper right corner: what the party may know of it, and how it is laid out and drawn. */
import type { ItemFlag } from "../../data/item-names";
import { faded } from "../../fx/brush/faded";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { FloorNode, FloorPlan } from "../../world/floors/plan";
import type { Ctx, Hud } from "../hud";
import { box, roundRect } from "../kit/paths";
import { KeptPanel } from "./kept-panel";
import { coloursOf, cornerOf, edgeCell } from "./minimap-cells";

export interface MinimapDisplay {
  minimap(ctx: Ctx, game: Game): void;
  /** Left and bottom edges of the map drawn last. */
  mmLeft?: number;
  mmBottom?: number;
}

declare module "../hud" {
  interface Hud extends MinimapDisplay {}
}

const TOP = 8;
const GAP = 3;
/** Room for the cells, and how large one may get. */
const MOST = { w: 104, h: 110 };
const CELL = { least: 6, most: 17 };

interface Knowledge {
  all: boolean;
  /** The curse that hides the map lies on the floor. */
  lost: boolean;
  map: boolean;
  secrets: boolean;
}

function partyHas({ players, player }: Game, flag: ItemFlag): boolean {
  return players.length ? players.some(({ flags }) => flags[flag]) : Boolean(player?.flags[flag]);
}

function knowledgeOf(game: Game): Knowledge {
  const all = game.revealFloor === game.floorIndex;
  const lost = !all && game.floorDef?.curse === "perdido";
  return { all, lost, map: !lost && partyHas(game, "mapa"), secrets: !lost && partyHas(game, "zahori") };
}

const isVisited = ({ rooms }: Game, key: string): boolean => Boolean(rooms[key]?.visited);

function besideVisited(game: Game, { doors }: FloorNode): boolean {
  for (const side in doors) if (isVisited(game, doors[side as keyof typeof doors] ?? "")) return true; // its own sides
  return false;
}

/** Rooms that only rifts lead to have no place on the map. */
function isKnown(game: Game, { all, lost, map, secrets }: Knowledge, node: FloorNode | undefined): node is FloorNode {
  if (!node || node.hidden) return false;
  if (all || isVisited(game, node.key)) return true;
  if (lost) return false;
  return node.type === "secret" ? secrets : map || besideVisited(game, node);
}

interface Grid {
  /** Side of a cell, and from one to the next. */
  cell: number;
  step: number;
  /** Where the plan's corner lies. */
  x: number;
  y: number;
}

/** Measured over the whole floor, known or not, so that the panel never changes its size. */
function layOut({ nodes }: FloorPlan): (Grid & { left: number; w: number; h: number }) | null {
  let [minX, minY, maxX, maxY] = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY, -1, -1];
  for (const key in nodes) {
    const { gx, gy, hidden } = nodes[key];
    if (hidden) continue;
    minX = Math.min(minX, gx);
    minY = Math.min(minY, gy);
    maxX = Math.max(maxX, gx);
    maxY = Math.max(maxY, gy);
  }
  if (maxX < 0) return null;
  const columns = maxX - minX + 1;
  const rows = maxY - minY + 1;
  const fit = Math.min((MOST.w - GAP * (columns - 1)) / columns, (MOST.h - GAP * (rows - 1)) / rows);
  const cell = G.M.clamp(Math.floor(fit), CELL.least, CELL.most);
  const step = cell + GAP;
  const gridW = columns * step - GAP;
  const w = Math.max(gridW + 10, 40);
  const left = G.C.W - 4 - w;
  const x = Math.floor(left + (w - gridW) / 2) - minX * step;
  return { cell, step, left, w, h: rows * step - GAP + 10, x, y: TOP + 5 - minY * step };
}

function drawPanel(ctx: Ctx, x: number, w: number, h: number): void {
  box(ctx, x, TOP, w, h, 5, "rgba(8,6,14,.8)", "rgba(255,210,60,.4)");
  roundRect(ctx, x + 1.5, TOP + 1.5, w - 3, h - 3, 4);
  ctx.strokeStyle = "rgba(255,255,255,.08)";
  ctx.stroke();
  for (const studX of [x + 1, x + w - 4]) {
    for (const studY of [TOP + 1, TOP + h - 4]) {
      ctx.fillStyle = "#5a4010";
      ctx.fillRect(studX, studY, 3, 3);
      ctx.fillStyle = G.HUD.GOLD;
      ctx.fillRect(studX, studY, 2, 2);
    }
  }
}

function drawCorridors(ctx: Ctx, game: Game, knowledge: Knowledge, node: FloorNode, { cell, step, x, y }: Grid): void {
  const nodes = (game.floor as FloorPlan).nodes; // the plan being drawn
  const left = x + node.gx * step;
  const top = y + node.gy * step;
  const middle = Math.floor(cell / 2) - 1;
  const { e, s } = node.doors;
  ctx.fillStyle = "rgba(235,222,180,.5)";
  if (e && isKnown(game, knowledge, nodes[e])) ctx.fillRect(left + cell, top + middle, GAP, 2);
  if (s && isKnown(game, knowledge, nodes[s])) ctx.fillRect(left + middle, top + cell, 2, GAP);
}

/** The strips of light and shade stop short of the rounded corners. */
function drawRelief(ctx: Ctx, x: number, y: number, cell: number, light: string): void {
  const inset = cornerOf(cell) / 3;
  ctx.fillStyle = light;
  ctx.fillRect(x + inset, y, cell - 2 * inset, 1.5);
  ctx.fillStyle = "rgba(0,0,0,.3)";
  ctx.fillRect(x + inset, y + cell - 1.5, cell - 2 * inset, 1.5);
}

function drawPulse(ctx: Ctx, x: number, y: number, cell: number, pulse: number): void {
  const out = 1.5 + 2.5 * pulse;
  roundRect(ctx, x - out, y - out, cell + 2 * out, cell + 2 * out, cornerOf(cell) + out);
  ctx.lineWidth = 1.5;
  ctx.strokeStyle = G.HUD.GOLD;
  faded(ctx, 0.95 - 0.6 * pulse, () => ctx.stroke());
}

/** Visited and left with enemies in it. */
function isUnfinished({ rooms }: Game, { key, type }: FloorNode): boolean {
  return (type === "normal" || type === "boss") && Boolean(rooms[key]?.visited) && !rooms[key].cleared;
}

/** Of each room in turn what its cell tells. */
function tellings(game: Game, knowledge: Knowledge, { nodes }: FloorPlan): string {
  let all = "";
  for (const key in nodes) {
    const node = nodes[key];
    if (!isKnown(game, knowledge, node)) all += "-";
    else all += isUnfinished(game, node) ? "!" : isVisited(game, key) ? "+" : "?";
  }
  return all;
}

function drawCell(ctx: Ctx, game: Game, node: FloorNode, grid: Grid, current: boolean): void {
  const { HUD } = G;
  const { type, key } = node;
  const { cell, step } = grid;
  const x = grid.x + node.gx * step;
  const y = grid.y + node.gy * step;
  const { seen, visited, edge, seenEdge } = coloursOf(type);
  const lit = current || isVisited(game, key);
  const pulse = 0.5 + 0.5 * Math.sin(game.frame / 8);
  roundRect(ctx, x, y, cell, cell, cornerOf(cell));
  if (current) ctx.fillStyle = HUD.shade(visited, 0.25 + 0.4 * pulse);
  else ctx.fillStyle = lit ? visited : seen;
  ctx.fill();
  if (!current) drawRelief(ctx, x, y, cell, lit ? "rgba(255,255,255,.22)" : "rgba(255,255,255,.1)");
  edgeCell(ctx, type, x, y, cell, lit ? edge : seenEdge);
  if (current) drawPulse(ctx, x, y, cell, pulse);
  HUD.minimapIcon(ctx, type, x + cell / 2, y + cell / 2, cell, lit);
  if (current || !isUnfinished(game, node)) return;
  ctx.beginPath();
  ctx.arc(x + cell - 2, y + 2, Math.max(1.4, cell / 9), 0, 2 * Math.PI);
  ctx.fillStyle = "#ff3030";
  ctx.fill();
}

/** All but the room that the player is in, whose cell pulses. */
const others = new KeptPanel();

export function setupMinimap(): void {
  extend<Hud, MinimapDisplay>(G.HUD, {
    minimap(ctx, game) {
      const plan = game.floor;
      const grid = plan && layOut(plan);
      if (!grid) return;
      const { left, w, h } = grid;
      G.HUD.mmLeft = left;
      G.HUD.mmBottom = TOP + h;
      const knowledge = knowledgeOf(game);
      const { nodes } = plan;
      const here = game.room?.node.key ?? "";
      const area = { x: left - 2, y: TOP - 2, w: w + 4, h: h + 4 };
      others.draw(ctx, area, [plan, here, tellings(game, knowledge, plan)], (own) => {
        drawPanel(own, left, w, h);
        const known = Object.values(nodes).filter((node) => isKnown(game, knowledge, node));
        for (const node of known) drawCorridors(own, game, knowledge, node, grid);
        for (const node of known) if (node.key !== here) drawCell(own, game, node, grid, false);
      });
      // Last, since its ring lies over its neighbours.
      if (!isKnown(game, knowledge, nodes[here])) return;
      drawCell(ctx, game, nodes[here], grid, true);
    },
  });
}
