/**
 * All tabs of a device share one record, and each call reads it, changes it and writes it whole. So tabs take turns:
 * otherwise what one of them wrote in the same moment as another would be gone.
 */
import { wait } from "../core/clock";
import { page } from "../core/page";

const NAME = "gloomwell.mock.db";
/** Milliseconds until every tab reads what another one wrote: a browser hands that on a little later than the turn. */
const ARRIVES = 50;
/** A tab that fell asleep in its turn holds up the others once, and no longer than this. */
const PATIENCE = 1500;

/** This tab's turn, had or waited for. */
let turn: Promise<void> | null = null;
let begin = (): void => {};
let isLeaving = false;

async function haveTurn(): Promise<void> {
  begin();
  await wait(ARRIVES); // calls come in bursts
  turn = null;
  await wait(ARRIVES);
}

/** Nothing may come between this and the reading and writing that it is for. */
export async function takeTurn(): Promise<void> {
  if (!page.live || isLeaving || !navigator.locks) return; // pages that came over plain HTTP have no locks
  turn ??= new Promise((done) => {
    begin = done;
    page.after(PATIENCE, done);
    navigator.locks.request(NAME, haveTurn).catch(done);
  });
  await turn;
}

export const isPageLeaving = (): boolean => isLeaving;

/** A page that goes away has no time to wait: its last calls are done at once. */
export function watchLeaving(): void {
  const note = (leaves: boolean) => () => {
    isLeaving = leaves;
    if (leaves) begin();
  };
  page.listen("pagehide", note(true), { capture: true });
  page.listen("pageshow", note(false), { capture: true });
}
