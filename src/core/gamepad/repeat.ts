/** A direction that stays held fires again and again, by the clock: the steps of a slow page would make it crawl. */
import { page } from "../page";

const FIRST_WAIT = 380;

const dueAt = new Map<string, number>();

/** Whether the held direction fires now; afterwards it does so every `wait` milliseconds. */
export function fires(direction: string, held: boolean, wait: number): boolean {
  if (!held) {
    dueAt.delete(direction);
    return false;
  }
  const now = page.now();
  const due = dueAt.get(direction);
  if (due !== undefined && now < due) return false;
  dueAt.set(direction, now + (due === undefined ? FIRST_WAIT : wait));
  return true;
}
