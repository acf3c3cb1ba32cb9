/**
 * Everything that code draws in a room, side by side and by the game's own painters: `npm start`, then open
 * `gallery.html`. Addresses choose what to look at closely: `gallery.html?floors=0,3&seeds=7,8&types=boss#rooms`.
 */
import { browserPage } from "../src/core/browser/page";
import { page } from "../src/core/page";
import { RNG } from "../src/core/random";
import type { ElementKey } from "../src/data/creature";
import type { TrapPhase } from "../src/fx/doors/trapdoor";
import { G } from "../src/namespace";
import { setup } from "../src/setup";
import type { FloorNode, RoomType } from "../src/world/floors/plan";
import type { Room } from "../src/world/room/room";
import type { DoorState } from "../src/world/room/types";

type Ctx = CanvasRenderingContext2D;

/**
 * The doors section always shows all of these; for rooms, `types` in the address takes their
 * place.
 */
const TYPES: RoomType[] = ["normal", "treasure", "shop", "boss", "heal", "secret", "devil", "angel"];
/** Doors shut while somebody fights: that is the room's doing, not theirs. */
const STATES: (DoorState | "shut")[] = ["open", "shut", "locked", "hidden"];
const PHASES: TrapPhase[] = ["rumble", "open", "ready", "cracked"];
const AGES = [0, 12, 60, 240];

const wishes = new URLSearchParams(location.search);
/**
 * A name that the address lacks falls back to the usual list; `floors=0,3` gives "0" and "3",
 * still as text, which callers turn into numbers where they need them.
 */
const listed = (name: string, usual: string): string[] => (wishes.get(name) ?? usual).split(",");

function section(id: string, title: string): HTMLElement {
  const place = document.createElement("section");
  place.id = id;
  place.innerHTML = `<h2>${title}</h2>`;
  document.querySelector("main")?.append(place);
  return place;
}

/** Painted once somebody scrolls there. */
const painters = new Map<Element, () => void>();
const watcher = new IntersectionObserver(
  (entries) => {
    for (const { target, isIntersecting } of entries) {
      if (!isIntersecting) continue;
      // Each canvas is painted a single time. A second call of its painter would scale the context
      // again, on top of the first scale.
      watcher.unobserve(target);
      painters.get(target)?.();
    }
  },
  { rootMargin: "300px" },
);

/** A picture in stage units, at so many screen pixels each. */
function show(
  place: HTMLElement,
  caption: string,
  w: number,
  h: number,
  scale: number,
  paint: (ctx: Ctx) => void,
): void {
  const figure = document.createElement("figure");
  const canvas = document.createElement("canvas");
  // A door of 110 by 100 units at scale 2 gets a canvas of 220 by 200 pixels, while its painter
  // goes on counting in units.
  Object.assign(canvas, { width: w * scale, height: h * scale });
  figure.append(canvas, Object.assign(document.createElement("figcaption"), { textContent: caption }));
  place.append(figure);
  // This runs at some later scroll, in whatever order the reader takes. So a painter can't rely on
  // what another left in the shared game or in G.FX, and sets up what it needs by itself.
  painters.set(canvas, () => {
    const ctx = canvas.getContext("2d");
    ctx?.scale(scale, scale);
    if (ctx) paint(ctx);
  });
  watcher.observe(canvas);
}

/** An empty room with all doors that its place in the floor's plan has. */
function roomOf(type: RoomType, floorIndex: number, floorSeed: number): Room {
  const { game } = G;
  const floorDef = G.floorDefFor(floorIndex);
  const floor = G.generateFloor(new RNG(floorSeed), floorDef, floorIndex, game.genVer);
  // There is one game for the whole page, and each call puts another floor into it. That is why a
  // picture makes its room inside its painter and draws it at once.
  Object.assign(game, { floorIndex, floorSeed, floorDef, floor, rooms: {}, frame: 200 });
  const doors = (node: FloorNode): number => Object.keys(node.doors).length;
  // The place with the most doors comes first; among equals the sort keeps the plan's order, so a
  // seed leads to the same place each time.
  const [most] = Object.values(floor.nodes).sort((a, b) => doors(b) - doors(a));
  // Only the type is replaced; the doors and everything else stay as the plan has them.
  return new G.Room({ ...most, type }, game);
}

function rooms(): void {
  // All room pictures share this full-size surface, each copying it before the next one draws. The
  // copy lands at half size, since the canvas is already scaled by 0.5.
  const whole = page.surface(G.C.W, G.C.H);
  for (const floor of listed("floors", "0,1,2,3,4").map(Number)) {
    const place = section("rooms", `Floor ${floor + 1}: ${G.floorDefFor(floor).name}`);
    for (const type of listed("types", TYPES.join()) as RoomType[]) {
      for (const seed of listed("seeds", "1,2,3").map(Number)) {
        show(place, `${type}, seed ${seed}`, G.C.W, G.C.H, 0.5, (ctx) => {
          const room = roomOf(type, floor, seed);
          const stage = whole.getContext("2d");
          if (stage) room.draw(stage, G.game);
          ctx.drawImage(whole, 0, 0);
          room.freeStatic();
        });
      }
    }
  }
}

function doors(): void {
  const place = section("doors", "Doors");
  for (const targetType of TYPES) {
    for (const state of STATES) {
      show(place, `${targetType}, ${state}`, 110, 100, 2, (ctx) => {
        const room = roomOf("normal", 0, 1);
        room.cleared = state !== "shut";
        const { x, y } = room.doorPos("n");
        // Moves the door's own position to 55, 70: the middle of the 110 units across, and below
        // the middle of the 100 down.
        ctx.translate(55 - x, 70 - y);
        // "shut" is no state of a door, so such a door counts as open, and the uncleared room
        // above makes the difference. Only a truly open one has its movement finished, at 1.
        const door = { to: "", state: state === "shut" ? "open" : state, targetType, anim: state === "open" ? 1 : 0 };
        room.drawDoor(ctx, "n", door, room.look.pal, G.game);
      });
    }
  }
}

function shots(): void {
  const place = section("shots", "Shots, in four moments; the last column comes from an enemy");
  for (const [elem, { color }] of Object.entries(G.ELEM)) {
    show(place, elem, 250, 50, 2, (ctx) => {
      Object.assign(G.FX, { vis: 1, lite: false, shotR: 99 });
      for (const [i, owner] of ["player", "player", "player", "player", "enemy"].entries()) {
        // The centres lie at 25, 75, 125, 175 and 225, and the column also sets the age below: 0,
        // 3, 6, 9 and 12.
        const at = { x: 25 + 50 * i, y: 25, vx: 5, vy: 0 };
        G.FX.drawShot(ctx, { ...at, owner, elem: elem as ElementKey, color, r: 8, life: 3 * i, trail: [] });
      }
    });
  }
}

function marks(): void {
  const place = section("marks", `Ground marks, ${AGES.join(", ")} steps old`);
  for (const kind of G.FX.GROUND_KINDS) {
    const width = kind === "quake" ? 260 : 90;
    show(place, kind, width * AGES.length, 90, 1, (ctx) => {
      ctx.fillStyle = G.floorDefFor(0).pal.floor;
      ctx.fillRect(0, 0, width * AGES.length, 90);
      // Half a column is added to centre the mark: 45, 135, 225 and 315 at the usual width of 90.
      for (const [i, age] of AGES.entries()) G.FX.drawGroundSample(ctx, kind, width * (i + 0.5), 50, 1, age);
    });
  }
}

function trapdoors(): void {
  const place = section("trapdoors", "Trapdoors");
  const styles = { classic: undefined, ...G.FX.TRAP_ROUTES };
  for (const mode of ["classic", "liga"] as const) {
    // In liga mode there is one row without a style; classic has a row without one too, and then
    // one for each route.
    for (const [name, style] of Object.entries(mode === "liga" ? { liga: undefined } : styles)) {
      for (const phase of PHASES) {
        show(place, `${name}, ${phase}`, 140, 150, 1.5, (ctx) => {
          // The mode belongs to the shared game, so it is set just for this drawing and put back
          // to classic for the pictures painted afterwards.
          G.game.runMode = mode;
          G.FX.drawTrapdoor(ctx, 70, 100, 90, phase, 0.5, style);
          G.game.runMode = "classic";
        });
      }
    }
  }
}

Object.assign(page, browserPage(), { live: false }); // the game's overlays aren't here
setup();
page.live = true;
window.__GLWE = G;
G.game = new G.Game(page.surface(G.C.W, G.C.H));
G.game.startRun(G.CHARACTERS[0], { seed: 1 });
G.game.hidePlayers = true;
// These calls only lay out headings and blank canvases, in the order they have on the page; the
// watcher paints later, when the game above exists.
for (const part of [doors, shots, marks, trapdoors, rooms]) part();
