/**
 * The effects library: everything that flashes, flies off or stains the floor for a moment. Here stand its limits, the
 * state that one drawn frame leaves to its painters, and the one way into a room's effect list that keeps a budget.
 * Effect classes, recipes and painters are added by the other files of this folder, and by whoever has effects of his
 * own: a class becomes a member under its name, by which shared runs know it.
 */
import type { LabelKind } from "../combat/elements/labels";
import { G } from "../namespace";
import type { Room } from "../world/room/room";
import type { Effect } from "./effect";
import type { Decal } from "./marks/marks";

export interface FxCore {
  /** The longest effect list that still takes a plain push, and a forced one, at full quality. */
  readonly MAX: number;
  readonly HARD_MAX: number;
  /** How clearly attacks are drawn in a crowded frame, 0.3 to 1. */
  vis: number;
  /** The frame is crowded: leave out what only decorates. */
  lite: boolean;
  /** The largest radius of shots and width of beams in this frame. */
  shotR: number;
  beamW: number;
  /** What may still be drawn of the costly kinds; nothing means any number. */
  boltsLeft?: number;
  burnBack?: number;
  burnFront?: number;

  /** The effect, or null when the room takes no more. Forced ones show even when particles are switched off. */
  push<Kind extends Effect>(room: FxRoom | null | undefined, effect: Kind, force?: boolean): Kind | null;
  room(): Room | null;
  /** A word over a body that was struck; it comes with the element chart. */
  typePop(room: Room, x: number, y: number, kind: LabelKind, text?: string): void;
}

/** All that effects need of a room. */
export interface FxRoom {
  effects?: Effect[];
  decals?: Decal[];
}

export interface FX extends FxCore {}

declare module "../namespace" {
  interface Namespace {
    FX: FX;
  }
}

export function setupFx(): void {
  const core: Omit<FxCore, "typePop"> = {
    MAX: 400,
    HARD_MAX: 650,
    vis: 1,
    lite: false,
    shotR: 99,
    beamW: 99,

    push(room, effect, force = false) {
      const effects = room?.effects;
      if (!effects) return null;
      if (!effect.acts) {
        if (!force && !G.Settings.particles) return null;
        const most = (force ? G.FX.HARD_MAX : G.FX.MAX) * G.Perf.fxK();
        if (effects.length > most) return null;
      }
      effects.push(effect);
      return effect;
    },

    room: () => G.game?.room ?? null,
  };
  G.FX = core as FX; // the other files of this folder add the rest before anybody draws
}
