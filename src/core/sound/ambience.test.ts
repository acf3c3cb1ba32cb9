/*
 * Steps the ambience through rooms, floors and game states, and checks its layers, level and
 * effects. The tests must run in order: they share one game object, and the module keeps its
 * output and layers between them. Each step passes a sixtieth of a second, then updates once.
 */
import { expect, it } from "vitest";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import { openPaperPage } from "./sound.fixture";

const paper = openPaperPage();
const calls: string[] = [];

/** A game as far as the background listens to it. */
const game = {
  state: "play",
  room: { type: "normal", boss: null },
  floorDef: { id: "bosque-1" },
  floorIndex: 0,
  player: { hp: 6, soul: 0, dead: false },
};

async function steps(count: number, now: object = {}): Promise<void> {
  Object.assign(game, now);
  for (let i = 0; i < count; i++) {
    await paper.pass(1000 / 60);
    G.Ambient.update(game as unknown as Game); // only these fields are read
  }
}

const layers = () => [G.Ambient.scape, G.Ambient.room];

it("follows the floor and what waits in the room", async () => {
  await steps(5);
  expect(layers()).toEqual([null, null]); // no sound before the first input
  G.Audio.unlock();
  G.Audio.whoosh = () => calls.push("whoosh");
  G.Audio.heartbeat = () => calls.push("heartbeat");

  await steps(60);
  expect(layers()).toEqual(["bosque|0", null]);
  expect(calls).toEqual([]);

  const boss = { dead: false, def: { final: true } };
  // A new room on the same floor during play counts as a walk, hence one whoosh.
  await steps(60, { room: { type: "boss", boss } });
  expect(layers()).toEqual(["bosque|0", "final"]);
  expect(calls.splice(0)).toEqual(["whoosh"]);

  boss.dead = true;
  // The heart is asked to beat on every update at 2 hp or less without soul, so a single step
  // gives one call.
  await steps(1, { player: { hp: 2, soul: 0 } });
  expect(layers()).toEqual(["bosque|0", null]);
  expect(calls.splice(0)).toEqual(["heartbeat"]);

  // The room changes together with the floor index, so no whoosh is due.
  await steps(60, {
    floorIndex: 1,
    floorDef: { id: "celeste-2", abyss: true },
    room: { type: "secret" },
    player: null,
  });
  expect(layers()).toEqual(["celeste|1", "secret"]);
  expect(calls).toEqual([]);
});

it("is silent at the end of a run, and softer behind a pause", async () => {
  await steps(200);
  const full = G.Ambient.vol;
  // Loudness 0.5 × master 1 × ambient 0.6 gives 0.3; a full pause leaves 1 - 0.6 = 0.4 of it.
  expect(full).toBeCloseTo(0.3);
  await steps(200, { state: "pause" });
  expect(G.Ambient.vol).toBeCloseTo(0.4 * full);
  await steps(200, { state: "dead" });
  expect(G.Ambient.vol).toBeCloseTo(0);
  await steps(1, { state: "menu" });
  expect(layers()).toEqual([null, null]);
});

it("leaves nothing running when a floor is behind", async () => {
  // The menu step began the fade; 120 steps make 2 seconds, past the 1.6 after which an update
  // tears ended layers down.
  await steps(120);
  const running = paper.started.filter(({ stopped }) => !stopped);
  expect(running).toEqual([]);
});
