/**
 * The runs that ended on this device, whichever tab they were played in. An account may go on offering one of them for a
 * while: its end has not arrived yet, or its answer was lost.
 */
import { page } from "../../core/page";

const KEY = "gloomwell.endedRuns";
const MOST = 60;

function endedRuns(): string[] {
  try {
    const stored: unknown = JSON.parse(page.stored(KEY) ?? "[]");
    return Array.isArray(stored) ? stored.filter((id) => typeof id === "string") : [];
  } catch {
    return [];
  }
}

export const hasEnded = (run: string | undefined): boolean => Boolean(run) && endedRuns().includes(run as string);

export function noteEnded(run: string): void {
  if (run && !hasEnded(run)) page.store(KEY, JSON.stringify([run, ...endedRuns()].slice(0, MOST)));
}

/** It goes on after all. */
export const forgetEnded = (run: string): boolean =>
  page.store(KEY, JSON.stringify(endedRuns().filter((each) => each !== run)));
