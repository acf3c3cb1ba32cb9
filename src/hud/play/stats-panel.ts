/** The sheet of the player's numbers, shown while its key is held. */
import type { Player } from "../../combat/player/player";
import type { Game } from "../../game/game";
import { stageLabel } from "../../game/run/phrases";
import { perSecond } from "../../i18n/number-marks";
import { extend, G } from "../../namespace";
import { type Ctx, GOLD, type Hud } from "../hud";
import { box } from "../kit/paths";
import { writeLines } from "../text/fitted";

export interface StatsPanel {
  /**
   * Does nothing while the game has no player. The key is not looked at here, so a caller that
   * wants the sheet only while it is held has to ask sheetShown first.
   */
  statsPanel(ctx: Ctx, game: Game): void;
}

declare module "../hud" {
  interface Hud extends StatsPanel {}
}

/**
 * The drawers below count on this width with literals: 14 of margin on each side leaves the 248 of
 * bars and dividers, and values end at 262. A new width means changing those too.
 */
const W = 276;
const RIGHT = 16;
const TOP = 84;
const SOFT = "#b8b8c8";

/** While the sheet shows, what lies on the right side of the screen stays away or moves over. */
export const sheetShown = (): boolean => G.Input.actDown("stats");

export const sheetLeft = (): number => G.C.W - RIGHT - W;

/**
 * `share` is how much of the bar is filled and is not limited here: a damage of 15 gives 1.25.
 */
type Bar = [label: string, value: string, share: number, colour: string];

/**
 * Each divisor is the value that fills its bar. `rate` counts the steps from shot to shot, so it
 * is turned round first: 15 gives 60 / 15 = 4.00 shots a second and a bar filled to 4 / 12, a
 * third.
 */
const barsOf = ({ dmg, rate, speed, shotSpeed, range, luck }: Player): Bar[] => [
  ["Daño", dmg.toFixed(2), dmg / 12, "#ff6a3a"],
  ["Cadencia", perSecond((60 / rate).toFixed(2), G.I18n.lang), 60 / rate / 12, GOLD],
  ["Velocidad", speed.toFixed(2), speed / 7, "#5ad2ff"],
  ["Vel. disparo", shotSpeed.toFixed(1), shotSpeed / 16, "#9ad27a"],
  ["Alcance", range.toFixed(0), range / 600, "#b0c8ff"],
  ["Suerte", luck.toFixed(0), luck / 10, "#f27bd0"],
];

function drawHead(ctx: Ctx, player: Player, x: number): void {
  const { HUD, Sprites } = G;
  const form = player.dex ?? player.char.dex;
  box(ctx, x + 12, 94, 40, 40, 4, "rgba(0,0,0,.45)");
  Sprites.drawPortrait(ctx, form, "Normal", x + 12, 94, 40);
  HUD.text(ctx, Sprites.name(form), x + 62, 106, 11);
  const stage = stageLabel(player.stage);
  HUD.text(ctx, stage, x + 62, 124, 8, player.color);
  HUD.typeIcon(ctx, player.elem, x + 62 + HUD.measure(ctx, stage, 8) + 14, 123, 16);
}

function drawBars(ctx: Ctx, player: Player, x: number): void {
  const { HUD } = G;
  barsOf(player).forEach(([label, value, share, colour], k) => {
    // Six rows run from 164 to 314, and the last bar ends at 329, above the divider at 346; a
    // seventh row would run into it.
    const y = 164 + 30 * k;
    HUD.text(ctx, label, x + 14, y, 8, SOFT);
    HUD.text(ctx, value, x + 262, y, 9, "#fff", "right");
    HUD.bar(ctx, x + 14, y + 8, 248, 7, share, colour, { radius: 3 });
  });
}

function drawCounts(ctx: Ctx, { stats }: Player, x: number): void {
  const rows: [label: string, value: number][] = [
    ["Bajas", stats.kills],
    ["Salas", stats.rooms],
    ["Objetos", stats.itemsTaken],
    ["Daño recibido", stats.damageTaken],
  ];
  rows.forEach(([label, value], k) => {
    const y = 364 + 20 * k;
    G.HUD.text(ctx, label, x + 14, y, 8, SOFT);
    G.HUD.asIs.text(ctx, String(value), x + 262, y, 8, "#fff", "right");
    ctx.fillStyle = "rgba(255,255,255,.06)";
    ctx.fillRect(x + 14, y + 9, 248, 1);
  });
}

function levelColour(level: number | null): string {
  // Must come first: in JavaScript null <= 3 holds, and a level not yet known would turn green.
  if (level === null) return "#9a9aae";
  if (level >= 7) return "#ff6b6b";
  return level <= 3 ? "#7fe07f" : GOLD;
}

/** How strong the run is, which the bosses answer to. */
function drawVerdict(ctx: Ctx, game: Game, player: Player, x: number): void {
  const { HUD, NERF } = G;
  const { lv, eff, hpm } = G.RunEval.summary(game);
  const colour = levelColour(lv);
  HUD.divider(ctx, x + 14, 446, 248);
  const level = lv === null ? "midiendo..." : `${lv} / 10`;
  const levelSize = lv === null ? 6 : 8;
  // The heading gets what the level leaves of the line: 240 less its width, which keeps 8 of the
  // 248 free between them.
  writeLines(ctx, "NIVEL DE TU PARTIDA", x + 14, 462, 7, 240 - HUD.measure(ctx, level, levelSize), 1, GOLD);
  HUD.text(ctx, level, x + 262, 462, levelSize, colour, "right");
  if (lv !== null) HUD.bar(ctx, x + 14, 470, 248, 7, lv / 10, colour, { radius: 3 });
  const rows: [label: string, value: string, y: number][] = [
    ["Daño real por segundo", eff > 0 ? eff.toFixed(1) : "-", 492],
    ["Golpes recibidos / min", hpm.toFixed(1), 510],
  ];
  for (const [label, value, y] of rows) {
    writeLines(ctx, label, x + 14, y, 7, 240 - HUD.measure(ctx, value, 8), 1, SOFT);
    HUD.text(ctx, value, x + 262, y, 8, "#fff", "right");
  }
  const factor = NERF.itemK(player);
  // From 0.995 up the percentage would round to 100, and the note would announce a loss of
  // nothing.
  if (factor < 0.995) {
    const note = `Objetos ofensivos ${NERF.offCount(player)}: rinden al ${Math.round(100 * factor)} %`;
    writeLines(ctx, note, x + 14, 526, 6, 248, 1, "#ffb070");
  } else writeLines(ctx, "Los jefes se ajustan a esto", x + 14, 526, 6, 248, 1, "#7a7a90");
}

export function setupStatsPanel(): void {
  extend<Hud, StatsPanel>(G.HUD, {
    statsPanel(ctx, game) {
      const { HUD } = G;
      const { player } = game;
      if (!player) return;
      const x = sheetLeft();
      const look = { fill: "rgba(12,9,20,.95)", border: HUD.rgba(GOLD, 0.6), band: HUD.rgba(GOLD, 0.08), bandH: 60 };
      ctx.save();
      // The sheet ends at 84 + 452 = 536 with the verdict, whose last line stands at 526, and at
      // 448 without it. The same `game.eval` decides about drawing the verdict below, and the two
      // have to agree.
      HUD.panel(ctx, x, TOP, W, game.eval ? 452 : 364, look);
      drawHead(ctx, player, x);
      HUD.divider(ctx, x + 14, 146, 248);
      drawBars(ctx, player, x);
      HUD.divider(ctx, x + 14, 346, 248);
      drawCounts(ctx, player, x);
      if (game.eval) drawVerdict(ctx, game, player, x);
      ctx.restore();
    },
  });
}
