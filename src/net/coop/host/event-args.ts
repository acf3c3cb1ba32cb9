/**
 * Arguments of sounds and effects as they travel: numbers to a hundredth, and what lives in the room by its number,
 * with its place beside it for pages that don't show it.
 */
import type { Entity } from "../../../combat/entity";
import type { Player } from "../../../combat/player/player";
import { fieldsOf } from "../../../core/reading";
import type { Game } from "../../../game/game";
import { extend, G } from "../../../namespace";
import type { Coop } from "../coop";

export interface CoopArgs {
  /** The last number that an entity got. */
  lastNid: number;
  /** The number by which guests find their picture of an entity; given at the first call. */
  numberOf(entity: { nid?: number }): number;
  encodeArg(value: unknown, depth?: number): unknown;
  decodeArg(value: unknown, game: Game): unknown;
}

declare module "../coop" {
  interface Coop extends CoopArgs {}
}

/** Lists and records further down are left out. */
const DEEPEST = 2;

const tenth = (value: unknown): number => Math.round(10 * Number(value) || 0) / 10;

const isEntity = (value: object): value is Entity => "nid" in value || value instanceof G.Entity;

const isPlayer = (value: object): value is Player => value instanceof G.Player;

function encodeFields(coop: Coop, value: object, depth: number): unknown {
  if (depth > DEEPEST) return null;
  if (Array.isArray(value)) return value.map((each) => coop.encodeArg(each, depth + 1));
  const kept = Object.entries(value).filter(([, field]) => typeof field !== "function");
  return Object.fromEntries(kept.map(([key, field]) => [key, coop.encodeArg(field, depth + 1)]));
}

function decodeEntity(coop: Coop, { $e, x, y, r, crit }: Record<string, unknown>): object {
  const point = { x: tenth(x), y: tenth(y), r: tenth(r), crit: Boolean(crit), shotColor: "#fff", dex: null };
  return coop.mirrorOf(Number($e)) ?? point;
}

export function setupCoopArgs(): void {
  extend<Coop, CoopArgs>(G.Coop, {
    lastNid: 0,

    numberOf(entity) {
      entity.nid ??= ++this.lastNid;
      return entity.nid;
    },

    encodeArg(value, depth = 0) {
      if (typeof value === "number") return Math.round(100 * value) / 100;
      if (typeof value === "function") return null;
      if (typeof value !== "object" || value === null) return value;
      if (value === G.game.room) return { $r: 1 };
      if (isPlayer(value)) return { $p: value.slot };
      if (!isEntity(value)) return encodeFields(this, value, depth);
      const { x, y, r } = value;
      const crit = Boolean((value as { crit?: boolean }).crit); // shots alone have it
      return { $e: this.numberOf(value), x: tenth(x), y: tenth(y), r: tenth(r), crit };
    },

    decodeArg(value, game) {
      if (typeof value !== "object" || value === null) return value;
      if (Array.isArray(value)) return value.map((each) => this.decodeArg(each, game));
      const fields = fieldsOf(value);
      if (fields.$r) return game.room;
      if ("$p" in fields) return game.players.find(({ slot }) => slot === fields.$p) ?? game.player;
      if ("$e" in fields) return decodeEntity(this, fields);
      return Object.fromEntries(Object.entries(fields).map(([key, field]) => [key, this.decodeArg(field, game)]));
    },
  });
}
