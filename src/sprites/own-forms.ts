/**
 * Forms whose pictures lie in a folder of their own beside the page: how one is registered, and the two that are no
 * costumes, the final boss in its armour and one mega form.
 */
import type { FormKey } from "../data/creature";
import { G } from "../namespace";
import { type AnimDef, type ManifestEntry, PORTRAIT_KINDS } from "./rows";
import { addLooks } from "./sprites";

/** Frames, steps of each, hit frame, frame size, return frame. */
export type OwnAnim = [
  frames: number,
  durations: number[],
  hit?: number | null,
  w?: number | null,
  h?: number | null,
  ret?: number | null,
];

export interface OwnForm {
  dir: string;
  title?: string;
  ver?: number;
  /** The pixel scale at which its sheets are drawn. */
  res?: number;
  /** The frame size where an animation names none. */
  w?: number;
  h?: number;
  anims: Record<string, OwnAnim>;
  portraits: readonly string[];
}

const FRAME = { w: 64, h: 72 };

export function animDefs({ w, h, res, anims }: OwnForm): Record<string, AnimDef> {
  const defs: Record<string, AnimDef> = Object.create(null);
  for (const [name, [frames, durations, hit, ownW, ownH, ret]] of Object.entries(anims)) {
    defs[name] = {
      file: `${name}-Anim.png`,
      w: ownW ?? w ?? FRAME.w,
      h: ownH ?? h ?? FRAME.h,
      durations,
      frames,
      hit: hit ?? null,
      ret: ret ?? null,
      pts: null,
      res: res ?? 1,
    };
  }
  if (defs.Faint) defs.Sleep ??= defs.Faint;
  return defs;
}

export function registerForm(
  form: FormKey,
  base: FormKey | null,
  own: OwnForm,
  extra: Partial<ManifestEntry> = {},
): void {
  const plain = G.Sprites.manifest[base ?? form.slice(0, 4)];
  G.Sprites.manifest[form] = {
    name: plain?.name ?? own.title ?? form,
    shadow: plain?.shadow || 1,
    portraits: [...own.portraits],
    authors: "",
    chunk: null,
    anims: animDefs(own),
    dir: own.dir,
    ver: own.ver ?? 0,
    ...(base ? { base } : {}),
    ...extra,
  };
}

export const ARMOURED: OwnForm = {
  dir: "assets/skins/0150a",
  ver: 3,
  res: 3,
  w: 72,
  h: 104,
  portraits: PORTRAIT_KINDS,
  anims: {
    Idle: [4, [14, 10, 14, 10]],
    Walk: [6, [7, 7, 7, 7, 7, 7]],
    Attack: [6, [5, 4, 6, 6, 5, 5], 2],
    Charge: [4, [6, 6, 6, 6], 2],
    Hurt: [4, [4, 4, 4, 8]],
    Faint: [7, [6, 6, 6, 8, 8, 8, 40]],
    Sleep: [1, [30]],
  },
};

export const OWN_MEGA: OwnForm = {
  dir: "assets/skins/0257m",
  ver: 1,
  portraits: PORTRAIT_KINDS,
  anims: {
    Walk: [4, [8, 10, 8, 10], null, 48, 76],
    Idle: [2, [30, 30], null, 48, 76],
    Attack: [9, [2, 6, 1, 1, 2, 2, 2, 2, 2], 2, 88, 100, 5],
    Shoot: [11, [2, 2, 2, 4, 2, 2, 2, 2, 2, 2, 2], 3, 56, 92, 6],
    Hurt: [2, [2, 8], null, 64, 76],
    Charge: [10, [2, 2, 2, 2, 2, 2, 2, 2, 2, 2], 5, 48, 76, 9],
    Sleep: [2, [30, 35], null, 56, 52],
  },
};

/** Before the content tables: the roster and the bosses are made from the forms that exist. */
export function setupOwnForms(): void {
  const { manifest } = G.Sprites;
  const species = (number: string) => manifest[number]?.name ?? number;
  registerForm("0150a", "0150", ARMOURED, { name: `${species("0150")} Acorazado`, armorIn: true });
  registerForm("0257m", null, OWN_MEGA, { name: `${species("0257")}_Mega` });
  addLooks(manifest, "0257m");
}
