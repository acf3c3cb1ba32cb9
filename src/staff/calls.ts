/** How the staff's actions reach the backend, and what its refusals mean. */
import { failureText } from "../account/overlay/frame";
import { G } from "../namespace";
import { demoAnswer } from "./demo";
import type { StaffAction, StaffAnswers } from "./records";

/** Milliseconds; the account's usual ones for everything else. */
const PATIENCE: Partial<Record<StaffAction, number>> = { players: 40_000 };

const REFUSALS: Record<string, string> = {
  forbidden: "Sin permiso",
  no_user: "Esa cuenta ya no existe",
  es_admin: "No se puede borrar a un administrador",
};

export interface StaffRefusal {
  ok: false;
  error?: string;
}

export const refusal = (word: string): Error => Object.assign(new Error(word), { code: word });

/** A refusal that came as an answer, as the failure that it is. */
export function accepted<Answer extends object>(answer: Answer | StaffRefusal): Answer {
  if (!("ok" in answer) || answer.ok !== false) return answer as Answer;
  throw refusal(("error" in answer && answer.error) || "error");
}

export async function adminCall<Action extends StaffAction>(
  action: Action,
  args: object = {},
): Promise<StaffAnswers[Action]> {
  const { Account } = G;
  const answer = Account.isMock ? demoAnswer(action, args) : Account.admin(action, args, PATIENCE[action]);
  return accepted((await answer) as StaffAnswers[Action] | StaffRefusal); // the action fixes its answer
}

type Desk = "adminReports" | "adminNews" | "adminCodes" | "adminBot" | "adminItems";

/** For the tabs that have a procedure of their own. */
export async function askDesk<Reply extends object>(desk: Desk, action: string, args: object = {}): Promise<Reply> {
  return accepted((await G.Account[desk](action, args)) as Reply | StaffRefusal); // the action fixes its answer
}

/** Why the panel has nothing to show. */
export function loadFailure(error: unknown): string {
  const { code = "", userMsg } = (error ?? {}) as { code?: string; userMsg?: string };
  return Object.hasOwn(REFUSALS, code) ? REFUSALS[code] : (userMsg ?? "No se pudo cargar el panel");
}

/** In short, for brackets behind a sentence. */
export function causeOf(error: unknown): string {
  const { code, message } = (error ?? {}) as { code?: string; message?: string };
  return code || message || "error";
}

/** What a failure means; `refusals` are a tab's own words for it, the one called "" for any other refusal. */
export function wording(error: unknown, refusals: Record<string, string> = REFUSALS): string {
  const { code = "", message } = (error ?? {}) as { code?: string; message?: string };
  if (code && Object.hasOwn(refusals, code)) return refusals[code];
  const isRefusal = code !== "" && code === message;
  return (isRefusal && refusals[""]) || failureText(error);
}
