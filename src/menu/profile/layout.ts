/** Where things lie on the profile. */
import type { Rect } from "../../game/game";
import { G } from "../../namespace";

export const HEADER: Rect = { x: 16, y: 14, w: 992, h: 196 };
/** The column of texts in the header card. */
export const TEXT_X = 252;
export const TEXT_END = 986;
export const CHARACTERS: Rect = { x: 16, y: 254, w: 420, h: 256 };
export const RUNS: Rect = { x: 446, y: 254, w: 562, h: 256 };

/**
 * Place 0 spans 282 to 388 and place 1 spans 395 to 501, with a gap of 7. Two places fill the RUNS
 * panel, which ends at 510.
 */
export const runRect = (place: number): Rect => ({ x: 458, y: 282 + 113 * place, w: 538, h: 106 });
/**
 * Placed from the lower right corner of the given rectangle, 12 in from the side and 10 up from
 * the bottom.
 */
export const buildRect = ({ x, y, w, h }: Rect): Rect => ({ x: x + w - 112, y: y + h - 34, w: 100, h: 24 });

export type HeaderAct = "account" | "staff" | "customize";

export interface HeaderButton extends Rect {
  act: HeaderAct;
  label: string;
}

const BUTTON = { y: 32, h: 26, gap: 8 };
/** Beside its label; the staff button carries a gear. */
const ROOM: Record<HeaderAct, number> = { account: 26, staff: 42, customize: 26 };

function offered(): [HeaderAct, string][] {
  const { Account, AdminPanel } = G;
  const { user, profile, status } = Account;
  const buttons: [HeaderAct, string][] = [];
  // The order decides the place: the first entry lands furthest to the right. The account button
  // is in every list and comes last, so it is the leftmost.
  if (AdminPanel && Account.hasPanel()) buttons.push(["staff", Account.isMod() ? "MODERAR" : "ADMIN"]);
  if (user && !user.isGuest && profile && status === "signedIn") buttons.push(["customize", "PERSONALIZAR"]);
  return [...buttons, ["account", Account.cardLabel()]];
}

/** From the right end to the left. */
export function headerButtons(ctx: CanvasRenderingContext2D): HeaderButton[] {
  // The first button ends at 978. If it is 100 wide it starts at 878, and the next one ends 8
  // before that, at 870.
  let end = TEXT_END - BUTTON.gap;
  return offered().map(([act, label]) => {
    const w = G.HUD.measure(ctx, label, 7) + ROOM[act];
    const button = { act, label, x: end - w, w, y: BUTTON.y, h: BUTTON.h };
    end -= w + BUTTON.gap;
    return button;
  });
}
