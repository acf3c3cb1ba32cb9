/** A draw, from the wish to the reveal: it is paid, answered and applied to the account before anything is shown. */
import type { GachaPullResult, GachaResult } from "../../account/records";
import { page } from "../../core/page";
import type { Game } from "../../game/game";
import { armoredBossName } from "../../game/role-names";
import { G, set } from "../../namespace";
import { canPay, isLocked, isMega, type Pulls } from "./banners";
import type { GachaRecord } from "./gacha";
import { resultFormKey } from "./results";
import { layoutReveal } from "./reveal/timeline";

/** Steps for which a message stays. */
const TOLD = { poor: 150, long: 200 };
/** Whoever has not arrived by then, in milliseconds, comes during the reveal. */
const WAIT_FOR_ART = 2500;

function refuse(record: GachaRecord, text: string, steps: number): void {
  set(record, { err: text, errT: steps });
  G.Audio.error();
}

/** Answers whether the draw may go ahead. */
function checkPull(record: GachaRecord, count: Pulls): boolean {
  const { region } = record;
  if (!G.Account.canGacha()) {
    G.Audio.error();
  } else if (isLocked(region)) {
    const lord = armoredBossName();
    refuse(record, `Banner bloqueado: derrota a ${lord} (capítulo 4 del modo Clásico) para abrirlo`, TOLD.long);
  } else if (!canPay(region, count)) {
    refuse(record, isMega(region) ? "No tienes Tickets Mega suficientes" : "No tienes fichas suficientes", TOLD.poor);
  } else {
    return true;
  }
  return false;
}

/** Nobody should jump out of an orb as an empty place. */
async function loadArt(results: GachaResult[]): Promise<void> {
  const { Sprites, Audio } = G;
  const forms = results.map(resultFormKey);
  const sheets = () => Sprites.need(forms, { anims: ["Idle"], priority: true });
  void sheets();
  Audio.preloadCry(forms);
  const groups = forms.flatMap((form) => Sprites.thumbGroup(form) ?? []);
  await Sprites.thumbs([...new Set(groups)]);
  if (!forms.every((form) => Sprites.thumbReady(form))) await sheets();
}

const atMost = (ms: number, work: Promise<void>): Promise<void> =>
  Promise.race([work, new Promise<void>((done) => page.after(ms, done))]);

interface Failure {
  message?: string;
  code?: string;
  userMsg?: string;
}

function tellFailure(record: GachaRecord, error: Failure): void {
  record.phase = "idle";
  refuse(record, error.userMsg ?? "No se pudo tirar", TOLD.long);
  G.Account.reportError?.(`gacha: ${error.message || error.code || error.userMsg || error}`);
}

export async function pull(game: Game, record: GachaRecord, count: Pulls): Promise<void> {
  if (!checkPull(record, count)) return;
  const { Account } = G;
  set(record, { phase: "waiting", t: 0, n: count, err: null, errT: 0, res: null });
  G.Audio.confirm();
  const current = () => game.gacha === record;
  let res: GachaPullResult;
  try {
    res = await (isMega(record.region) ? Account.gachaPullMega(count) : Account.gachaPull(count, record.region));
  } catch (error) {
    if (current()) tellFailure(record, error as Failure); // the account's errors carry all or some of it
    return;
  }
  if (!current()) return;
  await atMost(WAIT_FOR_ART, loadArt(res.results));
  if (!current()) return;
  set(record, { res, phase: "reveal", t: 0, act: "continue", ...layoutReveal(res.results, count) });
}
