/** What items make of a player's shot as it leaves, once more half a second later, at a wall and at the end of its way. */
import type { Player } from "../../combat/player/player";
import type { Shot, ShotOptions } from "../../combat/shot/shot";
import type { ElementKey } from "../../data/creature";
import type { ItemFlag, StateFlag } from "../../data/item-names";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { inPinch } from "../flags";
import type { EchoShot } from "../marks";

type Change = (shot: Shot, player: Player, room: Room) => void;

const ECHO = { after: 30, dmg: 0.5, r: 0.85, most: 24 };
/** The share of its range that a returning shot is taken to have flown. */
const RETURN_FROM = 0.15;

/** In this order, on every shot of whoever holds the flag; without one, of everybody. */
const CHANGES: [flag: ItemFlag | StateFlag | null, change: Change][] = [
  ["disco", takeAnyElement],
  ["critico_apuro", critInNeed],
  ["gema", fireBigShot],
  ["seguro_fallo", makeUpForWall],
  ["escama", favourEveryFourth],
  [null, spray],
  ["espejo", mirror],
];

export function changeShot(player: Player, shot: Shot, room: Room): void {
  for (const [flag, change] of CHANGES) if (!flag || player.flags[flag]) change(shot, player, room);
}

function takeAnyElement(shot: Shot): void {
  const elements = Object.keys(G.ELEM) as ElementKey[]; // its keys are the elements
  shot.elem = elements[Math.floor(Math.random() * elements.length)];
  shot.color = G.ELEM[shot.elem].color;
}

function enlarge(shot: Shot, damage: number, size: number): void {
  shot.dmg *= damage;
  shot.r *= size;
}

function critInNeed(shot: Shot, player: Player): void {
  if (!inPinch(player) || shot.crit) return;
  shot.crit = true;
  shot.dmg *= 2 + Math.min(1, player.mods.critX || 0);
}

function fireBigShot(shot: Shot, { fx }: Player): void {
  if (!fx.gem) return;
  fx.gem = false;
  enlarge(shot, 4, 1.6);
  shot.crit = true;
}

function makeUpForWall(shot: Shot, { fx }: Player): void {
  if (!fx.miss) return;
  fx.miss = false;
  enlarge(shot, 2, 1.3);
}

/** Strikes of weapons count as well. */
function favourEveryFourth(shot: Shot, { fx }: Player): void {
  fx.shotN = (fx.shotN ?? 0) + 1;
  if (fx.shotN % 4 === 0) enlarge(shot, 2, 1.5);
}

function spray(shot: Shot, { fx }: Player): void {
  if (fx.sprayT) shot.r *= 1.25;
}

type ShotKind = Pick<Shot, "x" | "y" | "vx" | "vy" | "dmg" | "color" | "r" | "range" | "elem" | "mods" | "luck">;

/** One more shot of the same kind, which brings forth no others. */
function furtherShot(player: Player, like: ShotKind): Shot {
  const { x, y, vx, vy, dmg, color, r, range, elem, mods, luck } = like;
  const options: ShotOptions = { owner: "player", ownerP: player, dmg, color, r, range, elem, mods, luck };
  const shot = new G.Shot(x, y, vx, vy, options);
  shot.child = true;
  return shot;
}

/** Flies along with the shot on the other side of the room. */
function mirror(shot: Shot, player: Player, room: Room): void {
  if (shot.child || shot._echo || shot._mir) return;
  const twin = furtherShot(player, { ...shot, x: 2 * G.C.CX - shot.x, vx: -shot.vx });
  twin._mir = true;
  room.shots.push(twin);
}

export function queueEcho(player: Player, shot: Shot, game: Game | null, room: Room): void {
  if (!player.flags.eco || !game || shot.child || shot._echo || shot._mir || shot.fam) return;
  const queue = (player._echo ??= []);
  if (queue.length >= ECHO.most) return;
  const { dmg, r } = shot;
  queue.push({ ...shot, at: game.frame + ECHO.after, room, dmg: dmg * ECHO.dmg, r: r * ECHO.r });
}

/** Echoes of a room that was left are lost. */
export function releaseEchoes(player: Player, room: Room, game: Game): void {
  const queue = player._echo;
  while (queue?.length && queue[0].at <= game.frame) {
    const echo = queue.shift()!; // there is one
    if (echo.room === room) fireEcho(player, echo, room);
  }
}

function fireEcho(player: Player, echo: EchoShot, room: Room): void {
  const shot = furtherShot(player, echo);
  const { x, y, color } = echo;
  shot._echo = true;
  shot.wk = echo.wk;
  shot.w = echo.w;
  shot.arc = echo.arc;
  shot.fuse = echo.fuse;
  shot.homing ||= echo.homing;
  shot.spectral ||= echo.spectral;
  shot.pierce = echo.pierce || shot.pierce;
  room.shots.push(shot);
  G.FX.push(room, new G.FX.Ring(x, y, 2, 14, 10, color, 2), true);
}

export function remindOfWall(shot: Shot): void {
  if (shot.ownerP?.flags.seguro_fallo && !shot.child) shot.ownerP.fx.miss = true;
}

/** Turns a shot back to its player, once. */
export function comeBack(shot: Shot): boolean {
  const player = shot.ownerP;
  if (shot.owner !== "player" || shot.boomed || shot.child || !player?.flags.boomerang) return false;
  const speed = Math.hypot(shot.vx, shot.vy) || 6;
  const angle = Math.atan2(player.y - 6 - shot.y, player.x - shot.x);
  shot.vx = Math.cos(angle) * speed;
  shot.vy = Math.sin(angle) * speed;
  shot.traveled = RETURN_FROM * shot.range;
  shot.hit.clear();
  shot.boomed = true;
  return true;
}
