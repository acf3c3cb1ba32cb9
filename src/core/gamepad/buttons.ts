/** Which of the gamepad's buttons does what, what each family of pads calls it, and how the player changes it. */
import { extend, G } from "../../namespace";
import type { InputDevices } from "../input";

export type PadActionId = "active" | "bomb" | "inventory" | "pause" | "teamNext" | "teamPrev";
export type PadKind = "xbox" | "ps" | "switch";

export interface PadActionDef {
  id: PadActionId;
  /** Buttons by standard index. */
  def: readonly number[];
}

export interface PadButtons {
  readonly PAD_ACTS: readonly PadActionDef[];
  /** Names of the actions that no key has. */
  readonly PAD_ONLY: Readonly<Record<string, string>>;
  /** The family of the last pad that was used. */
  padKind: PadKind;
  /** Gets the next button that goes down, and nobody else does. */
  capturePad: ((button: number) => void) | null;
  /** An action's buttons; none for what a pad cannot do. */
  padOf(id: string): readonly number[];
  /** Makes the button the action's only one. Answers the action that lost it, if one did. */
  setPadBind(id: PadActionId, button: number): { id: string; name: string } | null;
  padName(button: number): string;
  padLabel(): string;
}

declare module "../input" {
  interface InputDevices extends PadButtons {}
}

/** Buttons of the standard mapping that have a use of their own. */
export const BUTTON = {
  down: 0,
  right: 1,
  left: 2,
  up: 3,
  leftShoulder: 4,
  rightShoulder: 5,
  leftTrigger: 6,
  rightTrigger: 7,
  padUp: 12,
  padDown: 13,
  padLeft: 14,
  padRight: 15,
} as const;

const PAD_ACTS: readonly PadActionDef[] = [
  { id: "active", def: [7, 5] },
  { id: "bomb", def: [6, 4] },
  { id: "inventory", def: [8] },
  { id: "pause", def: [9] },
  { id: "teamNext", def: [11] },
  { id: "teamPrev", def: [10] },
];

const PAD_ONLY: Record<string, string> = { teamNext: "Siguiente Mirlkin", teamPrev: "Mirlkin anterior" };

const ARROWS = ["↑", "↓", "←", "→"];
const NAMES: Record<PadKind, readonly string[]> = {
  xbox: ["A", "B", "X", "Y", "LB", "RB", "LT", "RT", "VIEW", "MENU", "LS", "RS", ...ARROWS, "XBOX"],
  ps: ["✕", "○", "□", "△", "L1", "R1", "L2", "R2", "SHARE", "OPTIONS", "L3", "R3", ...ARROWS, "PS"],
  switch: ["B", "A", "Y", "X", "L", "R", "ZL", "ZR", "-", "+", "LS", "RS", ...ARROWS, "HOME"],
};
const LABELS: Record<PadKind, string> = {
  xbox: "Mando de Xbox",
  ps: "Mando de PlayStation",
  switch: "Mando de Switch",
};

/** A pad tells its family by its name or its maker's number. */
export function kindOf(id: string): PadKind {
  if (/playstation|dualsense|dualshock|054c/i.test(id)) return "ps";
  return /pro controller|057e|joy-con/i.test(id) ? "switch" : "xbox";
}

export function setupPadButtons(): void {
  extend<InputDevices, PadButtons>(G.Input, {
    PAD_ACTS,
    PAD_ONLY,
    padKind: "xbox",
    capturePad: null,

    padOf(id) {
      const stored: unknown = G.Settings.padBinds[id];
      return Array.isArray(stored) ? stored : (PAD_ACTS.find((row) => row.id === id)?.def ?? []);
    },

    setPadBind(id, button) {
      const { Input, Settings } = G;
      const buttons = new Map(PAD_ACTS.map((row) => [row.id, Input.padOf(row.id)]));
      let loser: PadActionId | null = null;
      for (const [other, held] of buttons) {
        if (other === id || !held.includes(button)) continue;
        buttons.set(
          other,
          held.filter((one) => one !== button),
        );
        loser = other;
      }
      buttons.set(id, [button]);
      const changed = PAD_ACTS.filter((row) => buttons.get(row.id)?.join("|") !== row.def.join("|"));
      Object.assign(Settings, { padBinds: Object.fromEntries(changed.map((row) => [row.id, buttons.get(row.id)])) });
      Settings.save();
      return loser && (Input.ACTIONS.find((row) => row.id === loser) ?? { id: loser, name: PAD_ONLY[loser] });
    },

    padName: (button) => NAMES[G.Input.padKind][button] ?? `B${button}`,
    padLabel: () => LABELS[G.Input.padKind],
  });
}
