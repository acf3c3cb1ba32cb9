/**
 * A guest sees its shots at once: harmless ghosts fly until the host's real ones arrive, and flash and sound where they
 * meet an enemy. The real ones, which come late, are drawn ahead by as much. Who is hurt decides the host alone.
 */
import type { Boss } from "../../../combat/boss/boss";
import type { Enemy } from "../../../combat/enemy/enemy";
import type { Player } from "../../../combat/player/player";
import type { Shot } from "../../../combat/shot/shot";
import type { Vector } from "../../../core/math";
import { page } from "../../../core/page";
import { STEP_MS } from "../../../core/step";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Coop } from "../coop";
import type { CoopEvent } from "../messages";
import type { GuestState } from "./state";

/** What makes a shot a ghost. */
export interface GhostMark {
  born: number;
  room: Room;
  /** When it met somebody; from then on it is not seen. */
  hitAt?: number;
}

declare module "../../../combat/shot/shot" {
  interface Shot {
    ghost?: GhostMark;
    /** On a guest's page: where a real shot of its own was drawn last. */
    _drawn?: Vector;
  }
}

export interface CoopGhosts {
  spawnGhostShots(game: Game, player: Player, aim: Vector): void;
  /** One step of all ghosts. */
  moveGhosts(game: Game, room: Room): void;
  /** Whether the shot ended at an enemy on its way from there. */
  ghostHitTest(game: Game, shot: Shot, x0: number, y0: number): boolean;
  /** The real shot is here: its ghost goes. */
  matchGhost(shot: Shot): void;
  /** Steps by which this player's real shots are drawn ahead. */
  shotLead(): number;
  advanceOwnShot(room: Room, shot: Shot, lead: number): void;
  /** Whether the page has shown this hit already. */
  wasPredicted(event: CoopEvent): boolean;
}

declare module "../coop" {
  interface Coop extends CoopGhosts {}
}

const MOST_GHOSTS = 25;
const VOLLEY = { most: 9, pair: 0.12, gap: 0.28 };
const DRIFT = 0.25;
const UNKNOWN_TRIP = 150;
/** Milliseconds beyond round trip and delay, and the bounds of the sum. */
const LIFE = { more: 250, least: 350, most: 1600 };
const WINDOW = { more: 220, least: 300, most: 1400 };
const STEP = 16.7;
const MOST_LEAD = 24;
/** Cosine between a ghost's way and its real shot's. */
const SAME_WAY = 0.9;
/** Pixels between a hit as foretold and as the host tells it. */
const SAME_PLACE = 56;
const FLASH = 6;
/** Shares of a body that shots must reach, as on the host. */
const BODY = { enemy: 0.92, boss: 0.95 };
const USUAL_RADIUS = 14;

const isOff = (): boolean => G.query.noGhost === "1" || Boolean(G.query.legacyNet);

function span({ rtt, delay }: GuestState, { more, least, most }: typeof LIFE): number {
  return G.M.clamp((rtt ?? UNKNOWN_TRIP) + STEP * delay + more, least, most);
}

export function volleyAngles(multishot: number): number[] {
  const count = G.M.clamp(1 + Math.trunc(multishot), 1, VOLLEY.most);
  if (count === 2) return [-VOLLEY.pair, VOLLEY.pair];
  const gap = Math.min(VOLLEY.gap, 1 / Math.max(1, count - 1));
  return Array.from({ length: count }, (_, i) => (i - (count - 1) / 2) * gap);
}

function makeGhost(player: Player, room: Room, angle: number, aim: Vector): Shot {
  const { elem, color, range, shotSpeed: speed, vx, vy, mods, dex, trailCos } = player;
  const heavy = elem === "rock" || elem === "ground" ? 2 : 0;
  const ghost = new G.Shot(
    player.x + 6 * aim.x,
    player.y - 6 + 4 * aim.y,
    Math.cos(angle) * speed + DRIFT * vx,
    Math.sin(angle) * speed + DRIFT * vy,
    {
      owner: "player",
      ownerP: player,
      dmg: 0,
      color,
      range,
      elem,
      spectral: elem === "ghost",
      r: 7 + 2.5 * mods.size + heavy,
    },
  );
  ghost.skin = (dex && G.Skins.skinOf(dex)) || null;
  ghost.cos = trailCos ?? null;
  ghost.ghost = { born: page.now(), room };
  return ghost;
}

/** Whether a shot could not be there. */
function isStopped(room: Room, x: number, y: number, r: number, spectral: boolean): boolean {
  return !room.inside(x, y, Math.min(r, 4)) || (!spectral && room.rockAt(x, y));
}

function fly(coop: Coop, game: Game, room: Room, ghost: Shot): void {
  const { x, y, vx, vy, r, spectral } = ghost;
  ghost.x += vx;
  ghost.y += vy;
  ghost.traveled += Math.hypot(vx, vy);
  ghost.dead = ghost.traveled > ghost.range || isStopped(room, ghost.x, ghost.y, r, spectral);
  if (!ghost.dead) coop.ghostHitTest(game, ghost, x, y);
}

/** Burrowed and hidden ones are out of reach, and so is who is dying. */
function canMeet(enemy: Enemy, shot: Shot): boolean {
  const { dying = 0, vis } = enemy as Partial<Boss>; // ordinary enemies have neither
  const isAway = enemy.invisible || (enemy.ai === "burrow" && enemy.intangible) || Boolean(vis?.hide);
  return !enemy.dead && dying <= 0 && !isAway && !shot.hit.has(enemy);
}

function meets(shot: Shot, x0: number, y0: number, enemy: Enemy): boolean {
  const { Hit, M } = G;
  try {
    const body = Hit.scaled(enemy.bodyShape(), enemy.boss ? BODY.boss : BODY.enemy);
    return Hit.sweep(x0, y0, shot.x, shot.y, shot.r, body);
  } catch {
    return M.dist(shot.x, shot.y, enemy.x, enemy.y) < shot.r + (enemy.r || USUAL_RADIUS);
  }
}

function foretell(coop: Coop, room: Room, { x, y, color }: Shot, enemy: Enemy): void {
  enemy.flash = Math.max(enemy.flash, FLASH);
  coop.quiet(() => {
    G.FX.hit(room, x, y, color);
    G.Audio.hit();
  });
  coop.guest.foretold.push({ x, y, at: page.now(), seen: false, heard: false });
  coop.net.predHits++;
}

function forgetOld({ guest, net }: Coop): void {
  const oldest = page.now() - span(guest, WINDOW);
  if (!guest.foretold.some(({ at }) => at < oldest)) return;
  for (const { at, seen } of guest.foretold) if (at < oldest && !seen) net.predMiss++;
  guest.foretold = guest.foretold.filter(({ at }) => at >= oldest);
}

export function setupCoopGhosts(): void {
  extend<Coop, CoopGhosts>(G.Coop, {
    spawnGhostShots({ room }, player, aim) {
      const { guest, net } = this;
      const live = guest.ghosts.filter(({ dead }) => !dead).length;
      if (isOff() || !room || player.dead || live >= MOST_GHOSTS || G.Weapons.noGhost(player)) return;
      const ways = player.flags.rear ? [aim, { x: -aim.x, y: -aim.y }] : [aim];
      for (const way of ways) {
        const angle = Math.atan2(way.y, way.x);
        const volley = volleyAngles(player.mods.multishot).map((off) => makeGhost(player, room, angle + off, way));
        guest.ghosts.push(...volley);
        room.shots.push(...volley);
        net.ghosts += volley.length;
      }
    },

    moveGhosts(game, room) {
      const { guest } = this;
      if (guest.ghosts.length) {
        const oldest = page.now() - span(guest, LIFE);
        for (const shot of guest.ghosts) {
          const mark = shot.ghost;
          if (shot.dead || !mark) continue;
          if (mark.room !== room || mark.born < oldest) shot.dead = true;
          else if (!mark.hitAt) fly(this, game, room, shot);
        }
        guest.ghosts = guest.ghosts.filter(({ dead }) => !dead);
        room.shots = room.shots.filter(({ ghost, dead }) => !ghost || !(dead || ghost.hitAt));
      }
      forgetOld(this);
    },

    ghostHitTest({ room, player }, shot, x0, y0) {
      if (!room || !player) return false;
      const pierces = player.mods.pierce > 0 || player.elem === "grass" || player.elem2 === "grass";
      for (const enemy of room.enemies) {
        if (!canMeet(enemy, shot) || !meets(shot, x0, y0, enemy)) continue;
        shot.hit.add(enemy);
        foretell(this, room, shot, enemy);
        if (pierces) continue;
        if (shot.ghost) shot.ghost.hitAt = page.now();
        return true;
      }
      return false;
    },

    matchGhost(shot) {
      const { guest, net } = this;
      const speed = Math.hypot(shot.vx, shot.vy);
      const ghost = guest.ghosts.find(({ dead, vx, vy }) => {
        const cosine = (vx * shot.vx + vy * shot.vy) / (Math.hypot(vx, vy) * speed);
        return !dead && cosine > SAME_WAY;
      });
      if (!ghost) return;
      ghost.dead = true;
      net.ghostMatch++;
      const hitAt = ghost.ghost?.hitAt;
      if (hitAt) shot.hideUntil = hitAt + span(guest, WINDOW);
    },

    shotLead() {
      const { guest, clock } = this;
      const newest = guest.buffer.at(-1);
      if (isOff() || !newest || clock === null) return 0;
      const rtt = guest.rtt ?? UNKNOWN_TRIP;
      const madeUp = G.query.noAdv === "1" ? 0 : this.shotAdv(rtt);
      return G.M.clamp(newest.f - clock + rtt / STEP_MS + 1 - madeUp, 0, MOST_LEAD);
    },

    advanceOwnShot(room, shot, lead) {
      if (shot.homing || shot.bounce > 0) return;
      const parts = Math.max(1, Math.ceil(lead));
      const stepX = (shot.vx * lead) / parts;
      const stepY = (shot.vy * lead) / parts;
      for (let i = 0; i < parts; i++) {
        if (isStopped(room, shot.x + stepX, shot.y + stepY, shot.r, shot.elem === "ghost")) break;
        shot.x += stepX;
        shot.y += stepY;
      }
      const { _drawn: drawn } = shot;
      const isHidden = (shot.hideUntil ?? 0) > page.now();
      if (drawn && !isHidden && this.ghostHitTest(G.game, shot, drawn.x, drawn.y)) {
        shot.hideUntil = page.now() + span(this.guest, WINDOW);
      }
      shot._drawn = { x: shot.x, y: shot.y };
    },

    wasPredicted([, kind, method, x, y]) {
      if (method !== "hit") return false;
      const { foretold } = this.guest;
      if (kind === "a") {
        const first = foretold.find(({ heard }) => !heard);
        if (first) first.heard = true;
        return Boolean(first);
      }
      const near = (a: number, b: unknown) => Math.abs(a - Number(b)) <= SAME_PLACE;
      const same = kind === "f" ? foretold.find((hit) => !hit.seen && near(hit.x, x) && near(hit.y, y)) : undefined;
      if (same) same.seen = true;
      return Boolean(same);
    },
  });
}
