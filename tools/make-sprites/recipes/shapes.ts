/** What many recipes share: hoops, hoods, circles of small pieces, and flat things that show their face. */
import { edgeTurn, type Making } from "../look";
import { type Bead, Ink } from "../render/model";
import type { Vec } from "../render/space";

/** A ring on the level, its right side lower by `tilt`. */
export const hoop = (wide: number, high: number, thick: number, tilt = 0): Bead[] =>
  Array.from({ length: 19 }, (_, i) => {
    const a = (i / 18) * 2 * Math.PI;
    return [Math.cos(a) * wide, Math.sin(a) * wide, high - Math.cos(a) * tilt, thick] as const;
  });

/** A ring that stands upright and faces forward. */
export const standingHoop = (wide: number, ahead: number, thick: number): Bead[] =>
  Array.from(
    { length: 17 },
    (_, i) => [Math.cos((i / 8) * Math.PI) * wide, ahead, Math.sin((i / 8) * Math.PI) * wide, thick] as const,
  );

export const circle = (count: number, build: (x: number, y: number, i: number) => void): void => {
  for (let i = 0; i < count; i++) build(Math.cos((i / count) * 2 * Math.PI), Math.sin((i / count) * 2 * Math.PI), i);
};

/** Small pieces that go round a body. */
export const circling =
  (count: number, build: (making: Making, place: Vec, i: number) => void) =>
  (making: Making, [wide, , high]: Vec): void => {
    for (let i = 0; i < count; i++) {
      const a = (i / count) * 2 * Math.PI + making.pose.drift * (1 / count) + 0.4;
      making.model.part();
      build(making, [Math.cos(a) * wide * 1.6, Math.sin(a) * wide * 1.4, Math.sin(a * 2) * high * 0.2], i);
    }
  };

/** Flat things show their face also from the side. */
export const flat =
  (build: (making: Making, r: number) => void) =>
  (making: Making, r: number): void =>
    making.model.within(() => {
      making.model.turn(edgeTurn(making));
      build(making, r);
    });

/** Nothing but dark inside a hood. */
export const hollow = (x: number, y: number, z: number): Ink | undefined =>
  y > 0.35 && x * x * 1.1 + (z + 0.06) ** 2 < 0.44 ? Ink.dark : undefined;
