/** One step of play, in an order that every module relies on. */
import type { Player } from "../combat/player/player";
import { extend, G } from "../namespace";
import { consumeClick, type Game, openPause } from "./game";
import { openInventory } from "./inventory";

export interface GameTick {
  /** `shared`: the run goes on behind the host's own menu, which has the keys. */
  updatePlay(shared?: boolean): void;
  tickPresentation(): void;
  /** A heavy hit holds everything still for a few steps. */
  freeze(steps: number): void;
}

declare module "./game" {
  interface Game extends GameTick {}
}

/** Steps of the party's fall before the end screen. */
const DYING = 40;
const LONGEST_FREEZE = 12;
const MEGA_PANEL = 700;
/** With one creature on it; the others make it higher. */
const FLOOR_CARD_H = 110;

/** Pause, bag and the clickable active item. True when another screen opened; the league's medal screen has the keys. */
function screenKeys(game: Game, player: Player): boolean {
  const { Input, HUD } = G;
  if (G.Liga.blocking(game)) return false;
  const alive = game.deathT === null;
  if (alive && (Input.actHit("pause") || Input.hit("Escape"))) {
    openPause(game);
    return true;
  }
  const overStrip = game.mouseIn(HUD.itemsStrip(player));
  const overActive = game.mouseIn(HUD.activeBox());
  if (overStrip || overActive) game.hoverUI = true;
  if (alive && (Input.actHit("inventory") || (overStrip && Input.mouse.clicked))) {
    consumeClick();
    game.pauseT = 0;
    game.pauseSnap = null;
    openInventory(game);
    return true;
  }
  if (overActive && Input.mouse.clicked && !game.transition && !player.dead) {
    consumeClick();
    if (G.Coop.isClient) G.Coop.press("A");
    else if (game.room) player.useActive(game.room, game);
  }
  if (Input.mouse.clicked && G.Team.click(game)) consumeClick();
  return false;
}

function countSmoke(players: Player[]): void {
  for (const { flags } of players) if (Number(flags.smoke) > 0) flags.smoke = Number(flags.smoke) - 1;
}

/** Nobody is asked behind a shared run's bag or pause, or behind another question: only who plays can answer. */
function countToQuestion(game: Game): void {
  if (game.winAsk === null || game.transition || game.state !== "play" || G.Confirm?.open) return;
  game.winAsk--;
  if (game.winAsk > 0) return;
  game.winAsk = null;
  game.askInfinite();
}

function countToVictory(game: Game): void {
  if (game.winT === null) return;
  game.winT--;
  if (game.winT > 0) return;
  game.winT = null;
  game.state = "win";
  G.Audio.win();
  game.endRun(true);
  if (G.Coop.isHost) G.Coop.sendEnd(true);
}

/** The room and the rules of mode and zone. False while the league's medal screen holds play. */
function stepRoom(game: Game): boolean {
  const league = game.runMode === "liga" ? G.Liga : undefined;
  if (league?.blocking(game)) {
    league.tick(game);
    return false;
  }
  game.room?.update(game);
  if (league) league.tick(game);
  else G.Economy.tick(game);
  if (game.runMode === "plateado") G.Plateado.tick(game);
  if (game.room) G.ZoneRules.tick(game, game.room);
  return true;
}

function beginDying(game: Game): void {
  game.deathT = 0;
  game.holdItem = null;
  game.pedPanel = null;
  game.nearPedestal = null;
  game.transition = { dir: "dying", t: DYING, T: DYING };
  G.Audio.die();
}

/** One of a party falls; the others play on. */
function faint(game: Game, player: Player): void {
  player.downed = true;
  player.holdItem = null;
  player.holdT = 0;
  player.familiars = [];
  if (game.room) G.FX.death(game.room, player.x, player.y, player.color, player.r);
  game.bannerShow(`${player.name || "Un compañero"} se ha debilitado`, "Revivirá al bajar de planta");
}

function watchFalls(game: Game, player: Player): void {
  const { players } = game;
  if (players.length > 1) {
    for (const one of players) if (one.dead && !one.downed) faint(game, one);
    if (game.deathT === null && players.every((one) => one.dead)) beginDying(game);
    return;
  }
  if (!player.dead || game.deathT !== null) return;
  player.holdT = DYING; // it acts no more
  player.holdItem = null;
  beginDying(game);
}

function dropPoses(game: Game): void {
  for (const player of game.players) if (player.holdT <= 0) player.holdItem = null;
  if (game.player && game.player.holdT <= 0) game.holdItem = null;
}

function tickFloorCard(game: Game): void {
  if (game.floorTitleT > 0) {
    game.floorTitleT--;
    if (game.floorTitleT === 0 && G.Settings.floorCard !== false) game.floorCardT = G.Team.CARD_T;
  }
  if (game.floorCardT <= 0) return;
  game.floorCardT--;
  const { Input, Team } = G;
  const tapped =
    Input.lastDevice === "touch" && Input.mouse.clicked && game.mouseIn({ ...Team.cardPlace(game), h: FLOOR_CARD_H });
  if (tapped || Input.hit("Enter")) game.floorCardT = Math.min(game.floorCardT, 20);
}

export function setupPlayTick(): void {
  extend<Game, GameTick>(G.Game.prototype, {
    updatePlay(shared = false) {
      const player = this.player as Player; // nobody plays without one
      if (!shared && screenKeys(this, player)) return;
      this.tickPresentation();
      if (G.Coop.isClient) return; // the rest comes from the host
      if (this.hitStop > 0) {
        this.hitStop--;
        return;
      }
      countSmoke(this.players);
      countToQuestion(this);
      countToVictory(this);
      if (this.state === "win") return; // whoever falls now has won
      this.updatePedestals();
      if (!this.stepTransition()) return;
      if (stepRoom(this)) watchFalls(this, player);
    },

    tickPresentation() {
      if (this.megaSum && ++this.megaSum.t > MEGA_PANEL) this.megaSum = null;
      if (this.bannerT > 0) this.bannerT--;
      tickFloorCard(this);
      if (this.shake > 0) this.shake--;
      if (this.evolveFlash > 0) this.evolveFlash--;
      if (this.itemFlash > 0) this.itemFlash--;
      dropPoses(this);
      if (this.telegraph && --this.telegraph.t <= 0) this.telegraph = null;
      if (this.deathT !== null) this.deathT++;
    },

    freeze(steps) {
      if (!G.Settings.on("shake") || G.Coop.active || G.Bot.active || this.state !== "play") return;
      this.hitStop = Math.min(LONGEST_FREEZE, Math.max(this.hitStop, steps));
    },
  });
}
