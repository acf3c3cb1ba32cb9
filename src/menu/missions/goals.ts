/** What each kind of mission asks for, in words and as a picture. */
import type { MissionRow } from "../../account/records";
import { armoredBossName } from "../../game/role-names";
import { G } from "../../namespace";

interface Goal {
  text(n: number): string;
  icon: string;
}

/**
 * Keyed by the row's own kinds, so that a kind added there without an entry here fails the type
 * check. Some texts need a singular: `runs` gives "Juega 1 partida" for 1 and "Juega 3 partidas"
 * for 3.
 */
const GOALS: Record<MissionRow["kind"], Goal> = {
  kills: { text: (n) => `Derrota a ${n} enemigos`, icon: "battle-item/attack-x-plus" },
  runs: { text: (n) => (n === 1 ? "Juega 1 partida" : `Juega ${n} partidas`), icon: "wind-scarf" },
  rooms: { text: (n) => `Limpia ${n} salas`, icon: "key-item/folding-map" },
  items: { text: (n) => `Recoge ${n} objetos`, icon: "ball/mirl" },
  floor: { text: (n) => `Llega a la planta ${n} en una partida`, icon: "coiled-rope" },
  bosses: { text: (n) => (n === 1 ? "Derrota a 1 jefe" : `Derrota a ${n} jefes`), icon: "master-belt" },
  win: {
    // The name is asked for at each call, not when the module loads; the target goes unused.
    text: () => `Gana una partida: derrota a ${armoredBossName()} (capítulo 4)`,
    icon: "key-item/bright-orb",
  },
  coop: {
    text: (n) => (n === 1 ? "Juega 1 partida en cooperativo" : `Juega ${n} partidas en cooperativo`),
    icon: "pink-kerchief",
  },
};

/** A newer backend may know kinds that this page does not. */
const KNOWN: Partial<Record<string, Goal>> = GOALS;

/**
 * A kind without an entry shows its raw name.
 */
export const goalText = ({ kind, target }: MissionRow): string => KNOWN[kind]?.text(target) ?? kind;

/**
 * The orb stands in for an unknown kind, and for an icon that `item` does not report as drawn.
 * There `alpha` multiplies what is already set, 0.5 on 0.5 giving 0.25.
 */
export function drawGoal(ctx: CanvasRenderingContext2D, kind: string, x: number, y: number, alpha: number): void {
  const goal = KNOWN[kind];
  if (goal && G.UI.item(ctx, goal.icon, x, y, 32, alpha)) return;
  ctx.save();
  ctx.globalAlpha *= alpha;
  G.HUD.mirlorb(ctx, x, y, 12);
  ctx.restore();
}
