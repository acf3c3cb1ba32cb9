/**
 * Sixty steps a second whatever the display does, at most one drawn frame a display frame, and a guard that keeps one
 * failing module from stopping the rest.
 */
import { G } from "../namespace";
import { hostWhileHidden } from "./browser/hosting";
import { fitStage } from "./browser/view";
import { recover } from "./lent-context";
import { page } from "./page";
import { runStep, STEP_MS } from "./step";
import { switchNumber } from "./switches";
import { beginFrame, endFrame } from "./unfolding";

declare module "../namespace" {
  interface Namespace {
    /** Drawn frames a second. */
    fps(): number;
    /** Whether a co-op host draws less, so that it can step in time. */
    hostLight(): boolean;
  }
}

/** Real time that one display frame may bring into play. */
const DISPLAY_CAP = 100;
const MOST_STEPS = 12;

const recentErrors: string[] = [];
let lastLogged: string | undefined;

function remember(text: string): void {
  recentErrors.push(text);
  if (recentErrors.length > 20) recentErrors.shift();
}

function report(error: unknown, label: string): void {
  const message = error instanceof Error ? error.message : String(error);
  remember(`${label}: ${message}`);
  if (message === lastLogged) return;
  lastLogged = message;
  console.error(error);
}

/** What it offers is there at once; steps and frames begin when `ready` is settled. */
export function startLoop(canvas: HTMLCanvasElement, ready: Promise<unknown>): void {
  const { ctx } = G.game;
  const stepsPerTick = Math.max(1, Math.ceil(switchNumber("fast", 1)));
  const botPlays = G.Bot.active;
  const debugPanel = G.query.debug === "1" || botPlays ? document.getElementById("debug") : null;

  let accumulator = 0;
  let stepClock = page.now();
  let previousFrame = 0;
  let lastDrawn = 0;
  let drawTime = 0;
  let frameBegan = 0;
  let workTime = 0;
  let throttled = false;
  let drawnCount = 0;
  let windowStart = page.now();
  let frameRate = 60;

  function guarded(run: () => void, label: string): void {
    try {
      run();
    } catch (error) {
      report(error, label);
    }
  }

  /** Drawing phases begin with nothing saved. */
  function guardedDrawing(run: () => void, label: string): void {
    try {
      run();
    } catch (error) {
      report(error, label);
      recover(ctx);
    }
  }

  function timedSteps(): void {
    for (let i = 0; i < stepsPerTick; i++) {
      const began = page.now();
      guarded(runStep, "update");
      G.Coop.noteTick(page.now() - began);
    }
  }

  function advanceSteps(now: number, cap: number): void {
    // A display frame that waited for the page to start is older than the clock: time never runs back.
    accumulator += Math.max(0, Math.min(cap, now - stepClock));
    stepClock = now;
    for (let i = 0; i < MOST_STEPS && accumulator >= STEP_MS; i++) {
      if (!botPlays) timedSteps();
      accumulator -= STEP_MS;
    }
    if (accumulator > MOST_STEPS * STEP_MS) accumulator = 0;
  }

  /** A host whose drawing is slow draws less; between the two bounds it stays as it was. */
  function updateThrottle(): void {
    if (!G.Coop.isHost || !G.Coop.inRun) throttled = false;
    else if (drawTime > 20) throttled = true;
    else if (drawTime < 13) throttled = false;
  }

  function drawBadge(): void {
    const { q } = G.view;
    const text = `${frameRate} FPS`;
    ctx.save();
    ctx.setTransform(q, 0, 0, q, 0, 0);
    ctx.fillStyle = "rgba(0,0,0,.55)";
    ctx.fillRect(6, 6, 64, 20);
    ctx.font = '10px "Press Start 2P", monospace';
    ctx.textBaseline = "middle";
    ctx.textAlign = "left";
    ctx.fillStyle = frameRate >= 50 ? "#5fe08a" : frameRate >= 30 ? "#ffd23c" : "#ff6b6b";
    ctx.fillText(text, 11, 17);
    ctx.restore();
  }

  function countDrawn(time: number): void {
    drawnCount++;
    if (time - windowStart < 500) return;
    frameRate = Math.round((1000 * drawnCount) / (time - windowStart));
    drawnCount = 0;
    windowStart = time;
  }

  function drawFrame(time: number): void {
    lastDrawn = time;
    const { state } = G.game;
    if (state === "loading") return; // the game's name stands until there is a menu
    // A run's end lies over its room.
    if (!beginFrame(state === "dead" || state === "win" ? "play" : state, frameBegan)) return;
    const began = page.now();
    fitStage(canvas, ctx);
    if (!G.game.isDark()) guardedDrawing(() => G.drawMargins(), "margins");
    guardedDrawing(() => G.game.draw(), "draw");
    endFrame();
    drawTime += 0.1 * (Math.min(100, page.now() - began) - drawTime);
    countDrawn(time);
    const hudDrewTag = (G.HUD._fpsAt ?? 0) >= began;
    if (G.Settings.showFps && !hudDrewTag) guardedDrawing(drawBadge, "fps");
    guardedDrawing(() => G.Touch.draw(ctx, G.game), "touch");
    guardedDrawing(() => G.Input.drawPadCursor(ctx), "padcursor");
    if (debugPanel) writeDebugRecord(debugPanel);
    document.getElementById("opening")?.remove();
  }

  /** The browser paints after a frame's script: the next task finds the page free again. */
  function noteWork(): void {
    workTime += 0.1 * (Math.min(100, page.now() - frameBegan) - workTime);
  }

  function onDisplayFrame(time: number): void {
    requestAnimationFrame(onDisplayFrame); // first, so that nothing below can end the loop
    const isPlaying = G.game.state === "play" && Boolean(G.game.room);
    G.Perf.sample(previousFrame ? time - previousFrame : 0, isPlaying, workTime);
    frameBegan = page.now();
    page.after(0, noteWork);
    previousFrame = time;
    if (G.bgHost.on) stepClock = time;
    else advanceSteps(time, DISPLAY_CAP);
    updateThrottle();
    const cap = Number(G.Settings.fpsCap) || (throttled ? 30 : 0);
    if (cap > 0 && time - lastDrawn < 1000 / cap - 3) return;
    drawFrame(time);
  }

  G.fps = () => frameRate;
  G.hostLight = () => throttled;
  window.addEventListener("error", (event) => event.message && remember(event.message));
  if (debugPanel) debugPanel.hidden = false;
  hostWhileHidden({
    advance: (now, cap) => guarded(() => advanceSteps(now, cap), "bg"),
    restart() {
      stepClock = page.now();
    },
  });
  void ready.then(() => {
    stepClock = windowStart = page.now();
    if (botPlays) {
      // Unguarded: whoever watches the machine play wants to see a fault.
      setInterval(() => {
        for (let i = 0; i < stepsPerTick; i++) runStep();
      }, STEP_MS);
    }
    requestAnimationFrame(onDisplayFrame);
  });
}

/** What page tests and the benchmark read. */
function writeDebugRecord(panel: HTMLElement): void {
  const { game } = G;
  const { player, room } = game;
  const record = JSON.stringify({
    state: game.state,
    frame: game.frame,
    floor: game.floorIndex === undefined ? null : game.floorIndex + 1,
    room: room ? `${room.node.key} ${room.type}` : null,
    hp: player ? `${player.hp}/${player.maxHp}+${player.soul}` : null,
    enemies: room?.enemies.length ?? null,
    items: player?.items.length ?? null,
    dex: player?.dex ?? null,
    coins: player?.coins ?? null,
    bombs: player?.bombs ?? null,
    keys: player?.keys ?? null,
    visited: game.rooms ? Object.values(game.rooms).filter((built) => built.visited).length : null,
    botlog: G.Bot.log.slice(-5),
    errors: recentErrors.slice(-3),
  });
  panel.textContent = record;
  panel.dataset.state = record;
}
