/** A drawing context that notes what is written and filled. A letter is as wide as the font is high. */
import type { Ctx } from "../hud";

export interface FakeContext {
  ctx: Ctx;
  /** Texts in the order in which they were filled. */
  texts: string[];
  rects: { x: number; y: number; w: number; h: number; fill: string }[];
  /** Pictures copied so far. */
  copies: unknown[];
}

export function fakeContext(): FakeContext {
  const texts: string[] = [];
  const rects: FakeContext["rects"] = [];
  const copies: unknown[] = [];
  const kept: Record<string, unknown>[] = [];
  const state: Record<string, unknown> = { font: "10px sans-serif", fillStyle: "#000", globalAlpha: 1 };
  const fontSize = (): number => Number.parseFloat(String(state.font));
  const methods: Record<string, (...words: never[]) => unknown> = {
    save: () => kept.push({ ...state }),
    restore: () => Object.assign(state, kept.pop()),
    fillText: (text: string) => texts.push(text),
    fillRect: (x: number, y: number, w: number, h: number) => rects.push({ x, y, w, h, fill: String(state.fillStyle) }),
    measureText: (text: string) => ({ width: text.length * fontSize(), actualBoundingBoxAscent: fontSize() / 2 }),
    drawImage: (picture: unknown) => copies.push(picture),
    getTransform: () => ({ a: 1, e: 0, f: 0 }),
    createLinearGradient: () => ({ addColorStop() {} }),
    createRadialGradient: () => ({ addColorStop() {} }),
  };
  const ctx = new Proxy(state, {
    get: (_, name: string) => state[name] ?? methods[name] ?? (() => undefined),
    set(_, name: string, value) {
      state[name] = value;
      return true;
    },
  }) as unknown as Ctx; // answers every call a painter can make
  return { ctx, texts, rects, copies };
}
