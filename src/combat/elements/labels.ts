/** What players see of the element chart: words over whoever is struck, and badges over enemies that matter. */
import type { Picture } from "../../core/painting";
import type { ElementKey } from "../../data/creature";
import { Places, wordPlaces } from "../../fx/brush/places";
import type { Effect } from "../../fx/effect";
import type { Game } from "../../game/game";
import { keptSurface } from "../../hud/kit/surfaces";
import { letterPx } from "../../hud/text/letters";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Enemy } from "../enemy/enemy";
import type { Entity } from "../entity";
import type { HitShape } from "../hit";
import type { ElementChart } from "./chart";

type Ctx = CanvasRenderingContext2D;

export type LabelKind = "super" | "weak" | "hurt" | "resist" | "dodge" | "go";

/** Whoever has a place can be labelled, with a shape or without one. */
type Body = Pick<Entity, "x" | "y"> & Partial<Entity>;

export interface ElementLabels {
  /** The label of that kind over a body, not too often. */
  pop(room: Room | null, body: Body, kind: LabelKind, game?: Game | null): void;
  arrow(ctx: Ctx, x: number, y: number, up: boolean, colour: string): void;
  /** A badge over every enemy that the player's element is strong or weak against. */
  drawMarks(ctx: Ctx, room: Room, game: Game): void;
}

declare module "./chart" {
  interface ElementChart extends ElementLabels {}
}

declare module "../entity" {
  interface Entity {
    /** The frame of its last label. */
    _tpopF?: number;
  }
}

/** What is about the player weighs more than numbers, and these more than what is about his enemies. */
const KINDS: Record<LabelKind, { text: string; colour: string; size: number; weight: 0 | 2 }> = {
  super: { text: "¡SÚPER EFICAZ!", colour: "#7fe07f", size: 8, weight: 0 },
  weak: { text: "POCO EFICAZ", colour: "#ff9a8a", size: 7, weight: 0 },
  hurt: { text: "¡TE AFECTA MUCHO!", colour: "#ff7a7a", size: 8, weight: 2 },
  resist: { text: "RESISTES", colour: "#9fd0ff", size: 7, weight: 2 },
  dodge: { text: "¡ESQUIVAS!", colour: "#bfe8ff", size: 7, weight: 2 },
  go: { text: "", colour: "#ffd23c", size: 7, weight: 2 },
};

const LIFE = 52;
const AGAIN_AFTER = 42;
const DARK = "#120b1c";
/** Nearer than so many letters' heights, one label covers the other. */
const ELBOW_ROOM = { x: 8, y: 1.4 };
const MOST_LINES = 4;
/** A matchup this close to neutral gets no badge. */
const NOTABLE = 0.05;

/** After so many of a kind its words are known: from then on they are faint. */
const READ_OFTEN = 12;
const FAINT = 0.5;
const read = new Map<LabelKind, number>();
/** Drawn frames after which the badge of an element is known. */
const SEEN_LONG = 2400;
const BADGE = { fresh: 0.92, known: 0.5, under: 0.3 };
const seen = { good: new Map<string, number>(), bad: new Map<string, number>() };
/** How much of its strength writing gains or loses in a drawn frame: in a crowd, places are taken and left all the time. */
const FADE = 0.12;
/** What others write over is drawn higher by so much a frame. */
const MAKES_WAY = 2;
/** Steps before its end from which a label fades. */
const FADES = 14;

class Label implements Effect {
  life = LIFE;
  max = LIFE;
  dead = false;
  fine = "writing" as const;
  weight: Effect["weight"];
  /** Its words stand there already. */
  silent = false;
  faint = false;
  /** How much higher it is drawn, to make way. */
  lift = 0;
  /** Measured when it is drawn first. */
  width = 0;
  strength = 1;

  constructor(
    public x: number,
    public y: number,
    public kind: LabelKind,
    public text?: string,
  ) {
    this.weight = KINDS[kind].weight;
  }

  update(): void {
    this.y -= this.max - this.life < 12 ? 0.9 : 0.25;
    if (--this.life <= 0) this.dead = true;
  }

  private takePlace(size: number): boolean {
    return wordPlaces.take(this.x, this.y - this.lift, this.width, letterPx(size));
  }

  /** It starts above what is written there already, unless its words are known. */
  private begin(ctx: Ctx, text: string, size: number): void {
    this.width = G.HUD.measure(ctx, text, size);
    let isFree = this.takePlace(size);
    for (let line = this.faint ? MOST_LINES : 1; line < MOST_LINES && !isFree; line++) {
      this.lift += letterPx(size);
      isFree = this.takePlace(size);
    }
    this.strength = isFree ? 1 : 0;
  }

  private goOn(size: number): void {
    const isFree = this.takePlace(size);
    if (!isFree) this.lift += MAKES_WAY;
    this.strength = G.M.approach(this.strength, isFree ? 1 : 0, FADE);
  }

  draw(ctx: Ctx): void {
    if (this.silent) return;
    const { text, colour, size } = KINDS[this.kind];
    if (this.width) this.goOn(size);
    else this.begin(ctx, this.text || text, size);
    if (!this.strength) return;
    const age = this.max - this.life;
    const spring = age < 8 ? 0.15 * Math.sin((age / 8) * Math.PI) : 0;
    const scale = 0.7 + 0.3 * Math.min(1, age / 6) + spring;
    ctx.save();
    ctx.globalAlpha *= this.strength * (this.faint ? FAINT : 1) * Math.min(1, this.life / FADES);
    ctx.translate(this.x, this.y - this.lift);
    ctx.scale(scale, scale);
    G.HUD.text(ctx, this.text || text, 0, 0, size, colour, "center", true);
    ctx.restore();
  }
}

/** In a crowd the same words stand once in a place, and others are drawn higher until they can be read. */
function makeRoom(room: Room, label: Label): void {
  const letter = letterPx(KINDS[label.kind].size);
  for (let line = 0; line < MOST_LINES; line++) {
    const covered = room.effects.find(
      (other): other is Label =>
        other instanceof Label &&
        !other.silent &&
        Math.abs(other.x - label.x) < ELBOW_ROOM.x * letter &&
        Math.abs(other.y - other.lift - label.y + label.lift) < ELBOW_ROOM.y * letter,
    );
    if (!covered) return;
    if (covered.kind !== label.kind || covered.text !== label.text) {
      label.lift = label.y - covered.y + covered.lift + ELBOW_ROOM.y * letter;
    } else if (covered.life > FADES) {
      label.silent = true;
      return;
    } else covered.silent = true;
  }
}

function addLabel(room: Room, label: Label): void {
  makeRoom(room, label);
  if (!label.silent) {
    const times = (read.get(label.kind) ?? 0) + 1;
    read.set(label.kind, times);
    label.faint = times > READ_OFTEN && !label.text;
  }
  G.FX.push(room, label, true);
}

function triangle(ctx: Ctx, x: number, base: number, tip: number, half: number, colour: string): void {
  ctx.fillStyle = colour;
  ctx.beginPath();
  ctx.moveTo(x - half, base);
  ctx.lineTo(x + half, base);
  ctx.lineTo(x, tip);
  ctx.closePath();
  ctx.fill();
}

function outline(body: Body): Omit<HitShape, "rx"> {
  return body.bodyShape?.() ?? { x: body.x, y: body.y, ry: body.r ?? 16 };
}

/** How clearly the badge is drawn: less once its element has been looked at for long. */
function badgeStrength(elem: string, good: boolean): number {
  const times = good ? seen.good : seen.bad;
  const frames = (times.get(elem) ?? 0) + 1;
  times.set(elem, frames);
  return frames > SEEN_LONG ? BADGE.known : BADGE.fresh;
}

const BADGE_W = 26;
const BADGE_H = 14;

/** Between two badges in a crowd one would read neither. */
const badgePlaces = new Places();
const badgesShown = new WeakMap<Enemy, number>();

const badgeOf = (elem: ElementKey, good: boolean): Picture =>
  keptSurface(`matchup ${elem} ${good}`, BADGE_W, BADGE_H, (ctx) => {
    ctx.fillStyle = "rgba(10,8,20,.72)";
    G.HUD.rr(ctx, 0, 0, BADGE_W, BADGE_H, 4);
    ctx.fill();
    G.HUD.typeIcon(ctx, elem, 8, 7, 11);
    G.Types.arrow(ctx, 20, 7, good, good ? "#7fe07f" : "#ff5a5a");
  });

function drawBadge(ctx: Ctx, enemy: Enemy, good: boolean): void {
  const { x, y, ry } = outline(enemy);
  const middleX = Math.round(x);
  const middleY = Math.round(y - ry - (enemy.boss ? 18 : 10));
  let wanted = badgeStrength(enemy.elem, good);
  if (!badgePlaces.take(middleX, middleY, BADGE_W - 2, BADGE_H - 2)) wanted = 0;
  else if (!wordPlaces.isFree(middleX, middleY, BADGE_W, BADGE_H)) wanted *= BADGE.under; // as the last frame left them
  const strength = G.M.approach(badgesShown.get(enemy) ?? wanted, wanted, FADE);
  badgesShown.set(enemy, strength);
  if (!strength) return;
  ctx.globalAlpha = strength;
  ctx.drawImage(badgeOf(enemy.elem, good), middleX - BADGE_W / 2, middleY - BADGE_H / 2, BADGE_W, BADGE_H);
}

export function setupElementLabels(): void {
  G.FX.typePop = (room, x, y, kind, text) => {
    if (KINDS[kind]) addLabel(room, new Label(x, y, kind, text));
  };

  extend<ElementChart, ElementLabels>(G.Types, {
    pop(room, body, kind, game) {
      if (!room || !body || !G.Settings.typePops) return;
      const frame = game?.frame ?? 0;
      const last = body._tpopF;
      if (last !== undefined && frame >= last && frame < last + AGAIN_AFTER) return;
      body._tpopF = frame;
      const { y, ry } = outline(body);
      G.FX.typePop(room, Math.round(body.x), Math.round(y - ry - (body.bodyShape ? 14 : 20)), kind);
    },

    arrow(ctx, x, y, up, colour) {
      const s = up ? 1 : -1;
      triangle(ctx, x, y + 3.5 * s, y - 4 * s, 5, DARK);
      triangle(ctx, x, y + 2.5 * s, y - 2.5 * s, 3.5, colour);
    },

    drawMarks(ctx, room, game) {
      const { player } = game;
      if (!player || !G.Settings.typeHints) return;
      const alpha = ctx.globalAlpha;
      badgePlaces.clear();
      for (const enemy of room.enemies) {
        if (enemy.dead || enemy.invisible || enemy.spawnT > 0 || enemy.alpha < 0.4) continue;
        const own = this.mul(player.elem, enemy.elem);
        const k = player.elem2 ? (own + this.mul(player.elem2, enemy.elem)) / 2 : own;
        if (Math.abs(k - 1) > NOTABLE) drawBadge(ctx, enemy, k > 1);
      }
      wordPlaces.clear(); // this frame may have no words
      ctx.globalAlpha = alpha;
    },
  });
}
