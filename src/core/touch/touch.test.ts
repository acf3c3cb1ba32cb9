/*
 * Drives the touch controls from raw touch events through to the input the game reads. Synthetic
 * events go to a bare event target, updates or whole steps turn them into sticks, hits and clicks,
 * and the expectations read the result from G.Input, G.Team and the settings. The tests share one
 * run, one target and one clock, so a finger left down or a function left replaced would leak into
 * the next test.
 */
import { beforeEach, expect, it } from "vitest";
import type { Enemy } from "../../combat/enemy/enemy";
import { startRun } from "../../game/run/run.fixture";
import { G } from "../../namespace";
import { fitView } from "../browser/view";
import { controlOf, type TouchControlId } from "./layout";

const { game, player, room, step } = startRun();
const screen = new EventTarget();
G.Touch.init(screen as HTMLCanvasElement); // it only listens there

let clock = 0;

function finger(event: "start" | "move" | "end" | "cancel", x: number, y: number, identifier = 1): void {
  // An event's own timeStamp is read-only, so an own property shadows it. Press lengths are thus
  // measured on the test's clock, and a long press needs no waiting.
  const touch = new Event(`touch${event}`, { cancelable: true });
  Object.defineProperty(touch, "timeStamp", { value: clock });
  screen.dispatchEvent(Object.assign(touch, { changedTouches: [{ identifier, clientX: x, clientY: y }] }));
}

function tap(x: number, y: number, ms = 100): void {
  finger("start", x, y);
  clock += ms;
  finger("end", x, y);
}

const placeOf = (id: TouchControlId) => G.Touch.geo(controlOf(id));

beforeEach(() => {
  clock = performance.now();
  // At this size a window pixel equals a stage unit, so the finger positions below can be read as
  // stage positions.
  G.view = fitView(1024, 576, 1);
  game.state = "play";
  Object.assign(G.Settings, { touchUi: "auto", touchAim: "stick", touchLayout: {} });
  Object.assign(room, { enemies: [] });
  G.Touch.setRaw(false);
  G.Input.endFrame();
});

it("places controls by the window, whose pixels their size follows", () => {
  G.view = fitView(1280, 800, 1);
  // The stage is scaled by 1.25 and gains 32 units above and below: y = -32 + 0.915 * 640 = 553.6,
  // and r = 27 / 1.25 = 21.6.
  const wanted = { x: 650.24, y: 553.6, r: 21.6 };
  for (const [key, value] of Object.entries(wanted)) expect(placeOf("bomb")).toHaveProperty(key, expect.closeTo(value));
  G.Touch.setLay("bomb", { x: 0, y: 1 });
  // A corner position is clamped to 0.95 radii from the edges: 0.95 * 21.6 = 20.52, and 608 -
  // 20.52 = 587.48.
  expect(placeOf("bomb")).toMatchObject({ x: expect.closeTo(20.52), y: expect.closeTo(587.48) });
});

it("moves from the dead zone to full tilt, wherever the finger came down", () => {
  finger("start", 300, 300);
  // With a radius of 64 the dead zone ends at 10.24, so 9 gives nothing. 32 gives (32 - 10.24) /
  // 43.52 = 0.5, and 54 is just past full tilt.
  for (const [x, tilt] of [
    [309, null],
    [332, 0.5],
    [354, 1],
    [420, 1],
  ] as const) {
    finger("move", x, 300);
    G.Touch.update(game);
    expect(G.Input.touch?.move).toEqual(tilt && { x: expect.closeTo(tilt), y: 0 });
  }
  // One update outside play drops the stick. The finger is still down afterwards, but only a new
  // landing starts another.
  game.state = "pause";
  G.Touch.update(game);
  game.state = "play";
  G.Touch.update(game);
  expect(G.Input.touch?.move).toBeNull();
  finger("end", 420, 300);
});

it("stays on a laptop's screen that was touched once, though its keys are used again", () => {
  tap(300, 300);
  G.Input.lastDevice = "kb";
  expect(G.Touch.visible()).toBe(true);
});

it("hands a pressed button over once, and none that the player cannot see", () => {
  const { x, y } = placeOf("bomb");
  const hits = (): boolean[] => {
    finger("start", x, y);
    finger("end", x, y);
    // Two updates follow a single press: the first delivers the hit, the second must find it used
    // up.
    return [1, 2].map(() => {
      G.Touch.update(game);
      return G.Input.actHit("bomb");
    });
  };
  expect(hits()).toEqual([true, false]);
  G.Settings.touchUi = "off";
  expect(hits()).toEqual([false, false]);
  expect(G.Input.touch).toBeNull();
});

it("helps the aim towards foes near its way, and never towards charmed ones", () => {
  const foe = (x: number, y: number, charmT = 0) =>
    ({ x: player.x + x, y: player.y + y, hp: 5, dead: false, charmT }) as Enemy; // all that aiming looks at
  // The charmed foe is nearest to the aim but does not count, and the one straight below lies
  // outside the cone of 0.33 radians. That leaves (200, 40), about 0.2 radians off.
  room.enemies = [foe(60, 5, 90), foe(200, 40), foe(0, 50)];
  finger("start", 800, 300);
  finger("move", 860, 300);
  G.Touch.update(game);
  expect(G.Input.shoot()).toEqual({ x: expect.closeTo(200 / Math.hypot(200, 40)), y: expect.closeTo(0.196) });
  finger("end", 860, 300);

  G.Settings.touchAim = "auto";
  finger("start", 800, 300);
  G.Touch.update(game);
  // Automatic aim has no cone, so the nearest uncharmed foe wins, 50 units straight below.
  expect(G.Input.shoot()).toEqual({ x: 0, y: 1 });
  finger("end", 800, 300);
  G.Touch.update(game);
  expect(G.Input.touch?.shoot).toBeNull();
});

it("taps what a screen tests for, also when the finger just misses it", () => {
  const button = { x: 500, y: 100, w: 40, h: 20 };
  /** Where the click lands: a step tests its targets, a frame is drawn, and the next step gets the click. */
  const clickAt = (touch: () => void): number[] | null => {
    touch();
    G.Touch.update(game);
    // The target has to be tested between the tap and the drawing, since a waiting tap only knows
    // the rectangles noted by then.
    game.mouseIn(button);
    G.Input.endFrame();
    G.Touch.draw(game.ctx, game);
    G.Touch.update(game);
    const { clicked, x, y } = G.Input.mouse;
    G.Input.endFrame();
    return clicked ? [x, y] : null;
  };
  game.state = "menu";
  // 10 pixels beside the button is within the 16 allowed, so the click is pulled to one unit
  // inside its edge. At 20 pixels it stays where it was.
  expect(clickAt(() => tap(550, 110))).toEqual([539, 110]);
  expect(clickAt(() => tap(560, 110))).toEqual([560, 110]);
  expect(clickAt(() => tap(510, 110, 600))).toBeNull();
  const swipe = () => {
    finger("start", 510, 300);
    for (const y of [280, 250, 220]) finger("move", 510, y);
    // 80 pixels upwards make three whole notches of 26; the remaining 2 are carried, not rounded.
    expect(G.Input.mouse.wheel).toBe(3);
    finger("end", 510, 220);
  };
  expect(clickAt(swipe)).toBeNull();
  const call = () => {
    finger("start", 510, 110);
    finger("cancel", 510, 110);
  };
  expect(clickAt(call)).toBeNull();
});

it("takes what a pedestal's card offers when the card is tapped", () => {
  const { offerCard } = G.HUD;
  G.HUD.offerCard = () => ({ x: 320, y: 100, w: 380, h: 100 });
  const takes = (x: number, y: number): boolean => {
    tap(x, y);
    G.Touch.update(game);
    return G.Input.actHit("active");
  };
  expect([takes(600, 190), takes(600, 260)]).toEqual([true, false]);
  G.HUD.offerCard = offerCard;
});

it("calls the next creature that is ready, or the one that the finger chooses", () => {
  const member = (cd: number) => ({ dex: "0001", elem: "normal", elem2: null, cd, lv: 1 }) as const;
  player.teamNet = { idx: 0, list: [member(0), member(3), member(0)] };
  const { x, y, r } = placeOf("team");
  tap(x, y);
  // The second member is still on cooldown, so the tap skips it and calls the third, whose key is
  // "3".
  expect(G.Team.pend).toBe("3");
  // The fan opens up and to the left: the first of the two lies further left.
  finger("start", x, y);
  finger("move", x - 2.2 * r, y - r);
  finger("end", x - 2.2 * r, y - r);
  // A choice from the fan ignores the cooldown: the second member is called although its cd is 3.
  expect(G.Team.pend).toBe("2");
  player.teamNet = G.Team.pend = null;
});

it("lets the player drag, size and hide controls", () => {
  game.openOptions("menu");
  G.Settings.touchLayout = { inv: { s: 1.23 } };
  game.openTouchEdit();
  const press = (x: number, y: number) => {
    finger("start", x, y);
    // The step between landing and leaving lets the editor see the pointer while it is still down.
    step();
    finger("end", x, y);
    step();
  };
  const { x, y } = placeOf("inv");
  finger("start", x, y);
  step();
  // 102.4 is a tenth of the width, which moves x from 0.37 to 0.47.
  finger("move", x + 102.4, y);
  step();
  finger("end", x + 102.4, y);
  step();
  press(512 - 165 + 330 - 30, 336 + 44); // larger
  press(512, 336 + 44 + 66); // hidden
  expect(G.Settings.touchLayout).toEqual({ inv: { x: 0.47, y: 0.07, s: 1.35, h: true } });
  press(512, 546);
  expect(game.state).toBe("options");
});
