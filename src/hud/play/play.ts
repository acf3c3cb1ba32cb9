/**
 * The display over play, painted once a drawn frame. It changes nothing of play. The order is relied upon: widgets place
 * themselves against the boxes that earlier ones left in the same frame.
 */
import type { Boss } from "../../combat/boss/boss";
import type { Player } from "../../combat/player/player";
import { unfold } from "../../core/unfolding";
import { faded } from "../../fx/brush/faded";
import type { Game } from "../../game/game";
import { extend, G } from "../../namespace";
import type { Ctx, Hud } from "../hud";
import { drawCounters } from "./counters";
import { drawFloorLines } from "./floor-lines";
import { containers, drawHearts, isLow } from "./hearts";
import { drawActiveItem, drawItemsStrip } from "./held-items";
import { makeWay } from "./making-way";
import { sheetShown } from "./stats-panel";

export interface PlayDisplay {
  draw(ctx: Ctx, game: Game): void;
  /** `slot`: 1 for the second of a pair. */
  bossBar(ctx: Ctx, boss: Boss, game: Game, slot?: 0 | 1): void;
}

declare module "../hud" {
  interface Hud extends PlayDisplay {}
}

/** Steps that a hit's flash lasts. */
const HURT = 20;

function drawDanger(ctx: Ctx, player: Player, frame: number): void {
  const { HUD, Settings } = G;
  const low = isLow(player);
  HUD.dangerVignette(ctx, frame, low && Settings.lowHpWarn, player.hurtT / HURT);
  if (!low) return;
  const alpha = 0.25 + 0.25 * Math.max(0, Math.sin(frame / 6));
  HUD.glow(ctx, 14 + 12.5 * Math.min(containers(player), 10), 24, 60, "#ff2040", alpha);
}

const isIntroduced = ({ room }: Game): boolean => Boolean(room?.boss && !room.boss.dead && room.boss.intro > 0);

/** Answers whether a bar shows: notices then stand below it. */
function drawBosses(ctx: Ctx, game: Game): boolean {
  const { HUD, BossKit } = G;
  const { boss, boss2 } = game.room ?? {};
  if (!boss || boss.dead) return false;
  if (boss.intro > 0) {
    BossKit.drawIntro(ctx, game, boss);
    return false;
  }
  HUD.bossBar(ctx, boss, game);
  if (boss2 && !boss2.dead) HUD.bossBar(ctx, boss2, game, 1);
  return true;
}

function drawFloorNews(ctx: Ctx, game: Game): void {
  if (game.floorTitleT > 0) {
    if (!isIntroduced(game)) G.HUD.floorTitle(ctx, game); // a boss's card has the middle to itself
  } else if (game.floorCardT > 0) G.Team.drawFloorCard(ctx, game);
}

let mapOpacity = 1;

/** The map covers a corner of the floor. */
function drawMap(ctx: Ctx, game: Game): void {
  const { HUD, C } = G;
  const { mmLeft = C.W, mmBottom = 0 } = HUD;
  mapOpacity = makeWay(game, { x: mmLeft, y: 0, w: C.W - mmLeft, h: mmBottom }, mapOpacity);
  faded(ctx, mapOpacity, () => HUD.minimap(ctx, game));
}

function drawTags(ctx: Ctx, game: Game, bossBarShown: boolean): void {
  const { HUD, Settings } = G;
  HUD._fpsBox = null;
  if (Settings.runTimer) HUD.runTimer(ctx, game);
  else HUD._timerBox = null;
  if (Settings.showFps) HUD.fpsTag(ctx);
  HUD.saveTag(ctx, game);
  HUD.netNote(ctx, game, bossBarShown);
  HUD.pingTag(ctx, game);
}

function drawOwner(ctx: Ctx, game: Game, player: Player): void {
  drawDanger(ctx, player, game.frame);
  drawHearts(ctx, player, game.frame);
  G.Level.drawChip(ctx, game);
  drawCounters(ctx, player);
}

function drawBelongings(ctx: Ctx, game: Game, player: Player): void {
  G.HUD.statsColumn(ctx, game);
  if (!G.Touch.covers("active")) drawActiveItem(ctx, game, player);
  drawItemsStrip(ctx, game, player);
}

function drawWhereabouts(ctx: Ctx, game: Game): void {
  if (sheetShown()) return;
  drawFloorLines(ctx, game);
  if (G.Settings.minimap) drawMap(ctx, game);
  G.Team.drawHud(ctx, game);
}

function drawNews(ctx: Ctx, game: Game, bossBarShown: boolean): void {
  const { HUD } = G;
  if (game.runMode === "liga") G.Liga.drawHud(ctx, game);
  else G.Economy.drawHud(ctx, game);
  if (game.winT !== null) HUD.confetti(ctx, game.frame); // it falls on over the end screen
  HUD.banner(ctx, game, bossBarShown);
  HUD.megaSummary(ctx, game);
  drawFloorNews(ctx, game);
  if (sheetShown()) HUD.statsPanel(ctx, game);
  if (game.players.length > 1) HUD.coopPanel(ctx, game);
  HUD.draftBanner(ctx, game);
}

export function setupPlayDisplay(): void {
  extend<Hud, PlayDisplay>(G.HUD, {
    draw(ctx, game) {
      const { player } = game;
      if (!player) return;
      let bossBarShown = false;
      const parts = [
        () => drawOwner(ctx, game, player),
        () => drawBelongings(ctx, game, player),
        () => drawWhereabouts(ctx, game),
        () => {
          bossBarShown = drawBosses(ctx, game);
          if (game.finale) G.BossKit.drawFinale(ctx, game);
          drawTags(ctx, game, bossBarShown);
          G.HUD.unlockCard(ctx, game);
        },
        () => drawNews(ctx, game, bossBarShown),
      ];
      if (ctx !== game.ctx) {
        for (const part of parts) part(); // still pictures are whole
      } else if (!unfold(parts)) G.HUD.floorTitle(ctx, game); // it was there before its room, and stays
    },

    bossBar: (ctx, boss, game, slot = 0) => G.BossKit.drawBar(ctx, boss, game, slot),
  });
}
