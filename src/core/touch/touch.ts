/**
 * Two sticks and six buttons over the stage, for whoever plays with their thumbs. Every finger gets a role when it lands
 * and keeps it until it leaves; once a step all of them become one record, which the input reads like any other device.
 * Outside play the same fingers are the menus' mouse.
 */
import type { Game, Rect } from "../../game/game";
import { G, wrap } from "../../namespace";
import type { TouchInput } from "../input";
import type { Vector } from "../math";
import { page } from "../page";
import { endSwitch, holdSwitch, moveSwitch, startSwitch, teamOf } from "./creature-switch";
import { dropSticks, type Half, hands, letGo, pulse, type Role } from "./hands";
import { controlOf, type TouchControlDef } from "./layout";
import { cancelPointer, endPointer, movePointer, noteTarget, startPointer, stepPointer, tapAt } from "./pointer";
import { aimOf, stickVector } from "./sticks";

export interface TouchCore {
  visible(): boolean;
  /** Whether a control of its own stands in for that part of the display. */
  covers(id: string): boolean;
  /** Turns every touch into a plain press and drag, for the layout editor. */
  setRaw(on: boolean): void;
  init(canvas: HTMLCanvasElement): void;
  /** Once a step, before anybody asks for input. */
  update(game: Game): void;
}

export interface TouchModule extends TouchCore {}

declare module "../../namespace" {
  interface Namespace {
    Touch: TouchModule;
  }
}

/** Window pixels: how far a finger may miss a button or a part of the display, and what is no tap any more. */
const MISS = { button: 10, display: 6 };
const TAP = { way: 10, ms: 280 };
/** How near to the area's edge a floating stick may rest, in radii. */
const STICK_MARGIN = 0.75;

/** A finger at a moment of the event's own clock, which runs on while the page hangs. */
interface Contact {
  id: number;
  point: Vector;
  time: number;
}

const NOTHING_HELD: TouchInput["held"] = {};
const STATS_HELD: TouchInput["held"] = { stats: true };

/** Hidden controls, and the switch without a team, are not there; none is on the league's medal screen. */
export const isThere = (control: TouchControlDef, game: Game): boolean =>
  !G.Touch.lay(control).h && (control.id !== "team" || teamOf(game) !== null) && !G.Liga.blocking(game);

function buttonAt({ x, y }: Vector, game: Game): TouchControlDef | null {
  let nearest: TouchControlDef | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const control of G.Touch.CTRL) {
    if (control.kind !== "btn" || !isThere(control, game)) continue;
    const place = G.Touch.geo(control);
    const far = Math.hypot(place.x - x, place.y - y);
    if (far > place.r + G.Mobile.css2l(MISS.button) || far >= least) continue;
    nearest = control;
    least = far;
  }
  return nearest;
}

function pressButton(control: TouchControlDef, { id, point, time }: Contact): Role {
  hands.held.set(control.id, id);
  if (control.key) hands.hits[control.key] = true;
  pulse();
  if (control.id !== "team") return { kind: "btn" };
  startSwitch(id, point, time);
  return { kind: "team", sx: point.x, sy: point.y };
}

const isOn = ({ x, y }: Vector, rect: Rect, miss = 0): boolean =>
  x >= rect.x - miss && x < rect.x + rect.w + miss && y >= rect.y - miss && y < rect.y + rect.h + miss;

/** The portraits and the bag's strip, which a finger may tap in the middle of a fight. */
function onDisplay(point: Vector, { player }: Game): boolean {
  const miss = G.Mobile.css2l(MISS.display);
  if (G.Team.rects.some((rect) => isOn(point, rect, miss))) return true;
  const strip = player && G.HUD.itemsStrip(player);
  return Boolean(strip?.h && isOn(point, strip, miss));
}

function startStick(half: Half, id: number, { x, y }: Vector): void {
  const { touchAim, touchFloat } = G.Settings;
  if (half === "aim" && touchAim === "auto") {
    hands.autoFire ??= id;
    return;
  }
  if (hands.sticks[half]) return;
  const place = G.Touch.geo(controlOf(half));
  const rests = touchFloat === false || (half === "aim" && touchAim === "dir4");
  const { x0, y0, x1, y1 } = G.Touch.area();
  const margin = STICK_MARGIN * place.r;
  const ox = rests ? place.x : G.M.clamp(x, x0 + margin, x1 - margin);
  const oy = rests ? place.y : G.M.clamp(y, y0 + margin, y1 - margin);
  hands.sticks[half] = { id, ox, oy, x, y, R: place.r };
}

/** The first that applies: a button, a part of the display, or the half of the screen. */
function roleOf(contact: Contact, game: Game): Role {
  const { id, point, time } = contact;
  const button = G.Touch.visible() ? buttonAt(point, game) : null;
  if (button) return pressButton(button, contact);
  if (onDisplay(point, game)) {
    Object.assign(G.Input.mouse, point, { clicked: true });
    return { kind: "hud" };
  }
  const { x0, x1 } = G.Touch.area();
  const half = point.x < (x0 + x1) / 2 ? "move" : "aim";
  startStick(half, id, point);
  return { kind: half, sx: point.x, sy: point.y, t0: time, moved: false };
}

const wantsControls = (): boolean => G.Settings.touchUi !== "off" && (!G.Mobile.is || G.Mobile.touchUi());

/** Once somebody has touched the stage, it keeps its controls. */
let seen = false;

function land(contact: Contact): void {
  const { id, point, time } = contact;
  seen = true;
  if (wantsControls()) G.Input.lastDevice = "touch";
  if (hands.raw || G.game.state !== "play") startPointer(id, point, time);
  else hands.roles.set(id, roleOf(contact, G.game));
}

function move({ id, point }: Contact): void {
  if (hands.pointer?.id === id) movePointer(hands.pointer, point);
  const role = hands.roles.get(id);
  if (role?.kind === "team" && hands.switching?.id === id) {
    moveSwitch(hands.switching, { x: role.sx, y: role.sy }, point, G.game);
  }
  if (role?.kind !== "move" && role?.kind !== "aim") return;
  role.moved ||= Math.hypot(point.x - role.sx, point.y - role.sy) > G.Mobile.css2l(TAP.way);
  const stick = hands.sticks[role.kind];
  if (stick?.id === id) Object.assign(stick, point);
}

/** Whatever the finger held or steered stops. */
function letGoOf(id: number): void {
  hands.roles.delete(id);
  if (hands.switching?.id === id) hands.switching = null;
  for (const half of ["move", "aim"] as const) if (hands.sticks[half]?.id === id) hands.sticks[half] = null;
  if (hands.autoFire === id) hands.autoFire = null;
  for (const [control, holder] of hands.held) if (holder === id) hands.held.delete(control);
}

function lift({ id, point, time }: Contact): void {
  if (hands.pointer?.id === id) endPointer(hands.pointer, point, time);
  const role = hands.roles.get(id);
  if (hands.switching?.id === id) endSwitch(hands.switching, point, G.game);
  letGoOf(id);
  if (role?.kind !== "move" && role?.kind !== "aim") return;
  if (role.moved || time - role.t0 >= TAP.ms) return;
  const offer = G.HUD.offerCard(G.game);
  if (offer && isOn(point, offer)) hands.hits.e = true;
  else tapAt(point);
}

function cancel({ id }: Contact): void {
  if (hands.pointer?.id === id) cancelPointer();
  letGoOf(id);
}

/** Browsers grant it at the end of a touch, never at its start. */
async function fillScreen(): Promise<void> {
  if (G.isFullscreen()) return;
  const root = document.documentElement as HTMLElement & { webkitRequestFullscreen?(): void }; // its name in older browsers
  try {
    if (root.requestFullscreen) await root.requestFullscreen({ navigationUI: "hide" });
    else root.webkitRequestFullscreen?.();
  } catch {}
}

function listen(canvas: HTMLCanvasElement): void {
  const on = (event: "touchstart" | "touchmove" | "touchend" | "touchcancel", run: (contact: Contact) => void) => {
    const hear = (touched: TouchEvent) => {
      touched.preventDefault(); // neither scrolls, nor zooms, nor clicks a second time as a mouse
      for (const { identifier, clientX, clientY } of touched.changedTouches) {
        run({ id: identifier, point: G.Input.toLogical(clientX, clientY), time: touched.timeStamp });
      }
    };
    canvas.addEventListener(event, hear, { passive: false });
  };
  on("touchstart", land);
  on("touchmove", move);
  on("touchend", lift);
  on("touchcancel", cancel);
  canvas.addEventListener("touchend", () => G.Mobile.is && void fillScreen(), { once: true });
  page.listen("blur", letGo);
}

export function setupTouch(): void {
  const core: TouchCore = {
    visible: () => wantsControls() && (G.Mobile.is || seen),

    covers(id) {
      if (hands.raw || !G.Touch.visible()) return false;
      const control = G.Touch.CTRL.find((one) => one.id === id);
      return control !== undefined && !G.Touch.lay(control).h;
    },

    setRaw(on) {
      hands.raw = on;
      letGo();
    },

    init: listen,

    update(game) {
      stepPointer();
      const playing = game.state === "play" && !hands.raw;
      if (!playing) dropSticks();
      holdSwitch(game);
      const hits = hands.hits;
      hands.hits = {};
      if (hands.raw || !G.Touch.visible()) {
        G.Input.touch = null;
        return;
      }
      const stick = hands.sticks.move;
      G.Input.touch = {
        move: stick && stickVector(stick),
        shoot: playing ? aimOf(game) : null,
        hits,
        held: hands.held.has("stats") ? STATS_HELD : NOTHING_HELD,
      };
    },
  };
  G.Touch = core as TouchModule; // the other files of this folder add the rest before anybody touches

  wrap(
    G.Game.prototype,
    "mouseIn",
    (former) =>
      function (this: Game, rect) {
        noteTarget(rect);
        return former.call(this, rect);
      },
  );
  if (page.live) G.Touch.init(document.getElementById("game") as HTMLCanvasElement);
}
