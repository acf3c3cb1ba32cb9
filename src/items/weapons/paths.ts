/** Straight ways through a room, off its walls, and the things that stand along them. */
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";

export type Point = [x: number, y: number];
export type Path = Point[];

/** Beams end this far before a wall, and count as touching it a little farther away. */
const WALL = { gap: 2, touch: 3 };
const FARTHEST = 2000;
/** Pixels between the joints of a jagged line, and how far they stray. */
const JAG = { every: 28, reach: 12 };
const PROP_STEP = 20;

/** To the edge of the floor, through everything. */
export function wallDistance(x: number, y: number, angle: number): number {
  const { OX, OY, RW, RH } = G.C;
  const dx = Math.cos(angle);
  const dy = Math.sin(angle);
  let distance = FARTHEST;
  if (dx > 1e-6) distance = Math.min(distance, (OX + RW - WALL.gap - x) / dx);
  else if (dx < -1e-6) distance = Math.min(distance, (OX + WALL.gap - x) / dx);
  if (dy > 1e-6) distance = Math.min(distance, (OY + RH - WALL.gap - y) / dy);
  else if (dy < -1e-6) distance = Math.min(distance, (OY + WALL.gap - y) / dy);
  return Math.max(0, distance);
}

export function bouncePath(x: number, y: number, angle: number, bounces: number): Path {
  const { OX, OY, RW, RH } = G.C;
  const path: Path = [[Math.round(x), Math.round(y)]];
  let dx = Math.cos(angle);
  let dy = Math.sin(angle);
  for (let leg = 0; leg <= bounces; leg++) {
    const [fromX, fromY] = path[leg];
    const length = wallDistance(fromX, fromY, Math.atan2(dy, dx));
    const endX = Math.round(fromX + dx * length);
    const endY = Math.round(fromY + dy * length);
    path.push([endX, endY]);
    if (endX <= OX + WALL.touch || endX >= OX + RW - WALL.touch) dx = -dx;
    if (endY <= OY + WALL.touch || endY >= OY + RH - WALL.touch) dy = -dy;
  }
  return path;
}

/** The same way as lightning would take it. It only shapes a picture. */
export function jaggedPath(points: Path): Path {
  const jagged: Path = points.slice(0, 1);
  for (let i = 1; i < points.length; i++) {
    const [x0, y0] = points[i - 1];
    const [x1, y1] = points[i];
    const length = Math.hypot(x1 - x0, y1 - y0) || 1;
    const joints = Math.max(1, Math.round(length / JAG.every));
    for (let j = 1; j < joints; j++) {
      const aside = (JAG.reach * (Math.random() - 0.5)) / length;
      const x = x0 + ((x1 - x0) * j) / joints - (y1 - y0) * aside;
      const y = y0 + ((y1 - y0) * j) / joints + (x1 - x0) * aside;
      jagged.push([Math.round(x), Math.round(y)]);
    }
    jagged.push([x1, y1]);
  }
  return jagged;
}

/** Each prop that the way touches, once. */
export function damagePropsAlong(room: Room, points: Path, game: Game): void {
  if (!room.props.length) return;
  const touched = new Set<object>();
  for (let i = 1; i < points.length; i++) {
    const [x0, y0] = points[i - 1];
    const [x1, y1] = points[i];
    const parts = Math.max(1, Math.ceil(Math.hypot(x1 - x0, y1 - y0) / PROP_STEP));
    for (let part = 0; part <= parts; part++) {
      const prop = room.propAt(x0 + ((x1 - x0) * part) / parts, y0 + ((y1 - y0) * part) / parts, 8);
      if (!prop || touched.has(prop)) continue;
      touched.add(prop);
      room.damageProp(prop, 2, game);
    }
  }
}

/** How far a point lies from the way. */
function distanceTo(points: Path, x: number, y: number): number {
  let least = Number.POSITIVE_INFINITY;
  for (let i = 1; i < points.length; i++) {
    const [x0, y0] = points[i - 1];
    const dx = points[i][0] - x0;
    const dy = points[i][1] - y0;
    const length2 = dx * dx + dy * dy;
    const t = length2 ? G.M.clamp(((x - x0) * dx + (y - y0) * dy) / length2, 0, 1) : 0;
    least = Math.min(least, Math.hypot(x - x0 - dx * t, y - y0 - dy * t));
  }
  return least;
}

/** Takes out rocks and props as a bomb does. */
export function breakAlong(points: Path, room: Room, game: Game): void {
  const { OX, OY, TILE } = G.C;
  room.tiles.forEach((row, r) => {
    row.forEach((tile, c) => {
      const x = OX + (c + 0.5) * TILE;
      const y = OY + (r + 0.5) * TILE;
      if (tile === 1 && distanceTo(points, x, y) <= 0.45 * TILE) room.breakRocksNear(x, y, 0, game, true);
    });
  });
  for (const prop of room.liveProps()) {
    if (distanceTo(points, prop.x, prop.y - 18) <= 30) room.breakProp(prop, game, true);
  }
}
