/** A reveal's steps: each sound has its own, and whoever is in a hurry jumps to the end. */
import type { GachaResult } from "../../../account/records";
import type { Game } from "../../../game/game";
import { G } from "../../../namespace";
import { confirmed, hit } from "../../controls";
import type { GachaRecord } from "../gacha";
import { ballGrade, gradeOf } from "../results";
import { changeSteps, layoutReveal, NEW_ONE, REVEAL_ONE, REVEAL_TEN } from "./timeline";

/** How somebody is greeted. `quiet` is one of many. */
function gachaSfx(game: Game, result: GachaResult, quiet = false): void {
  const { Audio } = G;
  const grade = gradeOf(result);
  // Shiny ones are greeted like the highest grade, whatever their own.
  const great = result.shiny || grade === 3;
  if (great) Audio.win();
  if (great || grade === 2) Audio.evolve();
  else if (result.new) Audio.item();
  else Audio.coin();
  if (!quiet) game.shake = 0;
  // Among ten only the notable ones cry, and more softly.
  if (!quiet || great || grade === 2) Audio.cry(result.dex, { delay: 0.3, vol: quiet ? 0.45 : 0.65 });
}

/**
 * Sounds hang on exact steps, so `t` has to pass through each whole number once; those that a jump
 * to the end leaps over stay silent.
 */
function soundOne(game: Game, result: GachaResult, t: number): void {
  const { Audio } = G;
  const { RISE, SEG, OPEN, STARS, STAR } = REVEAL_ONE;
  // Gives 1 to 3 at steps 40, 70 and 100, and 0 at others. With a ball grade of 1 the first change
  // sounds like a gain, the two later ones like a mere click.
  const change = changeSteps(RISE, SEG).indexOf(t) + 1;
  if (t === 2) Audio.select();
  if (change) change <= ballGrade(result) ? Audio.item() : Audio.select();
  if (t === OPEN) gachaSfx(game, result);
  const star = (t - STARS) / STAR;
  // Whole only every 8 steps: three stars ring at 172, 180 and 188.
  if (star >= 0 && Number.isInteger(star) && star < G.RARITY[result.rarity].stars) Audio.coin();
  if (t === NEW_ONE && result.new) Audio.confirm();
}

function soundTen(game: Game, { slots }: GachaRecord, results: GachaResult[], t: number): void {
  const { Audio } = G;
  const { DROP, LAND, SEG, SUSP } = REVEAL_TEN;
  if (t === DROP) Audio.bombPlace();
  if (changeSteps(LAND, SEG).includes(t)) Audio.select();
  for (const { i, open, sp } of slots) {
    if (sp && t === open - SUSP) Audio.item();
    if (t === open) gachaSfx(game, results[i], true);
  }
}

export function stepReveal(game: Game, record: GachaRecord): void {
  const { mouse } = G.Input;
  const { t, n, res } = record;
  if (res && !record.end) Object.assign(record, layoutReveal(res.results, n)); // somebody put the result there by hand
  const { end } = record;
  // Without a result there is nothing to show, so the phase moves on at once.
  if (!res || t >= end) {
    record.phase = "result";
    return;
  }
  if (n === 1) soundOne(game, res.results[0], t);
  else soundTen(game, record, res.results, t);
  if (!mouse.clicked && !confirmed() && !hit("Escape")) return;
  // The click is used up here, or the controls that appear next could take it as theirs.
  mouse.clicked = false;
  // The phase stays as it is for now; the next call finds `t` at the end and changes it.
  record.t = end;
}
