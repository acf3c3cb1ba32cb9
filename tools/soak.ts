/**
 * Lets the machine play from seed to seed, and says how far it came, what felled it, how fast it went, and every fault
 * with the seed that shows it again.
 *
 *   npm run soak -- --floors 100      plays on until so many floors were begun
 *   npm run soak -- --seed 7          plays that run again, room by room
 *
 * `--from N` begins at another seed, and `--char id` always plays the same creature. `--deep 60` lets nobody die, goes on
 * after victories and ends each run at floor 60: for faults where players rarely come.
 *
 * `--mode league` or `--mode mountain` climbs there, `--team` goes with two mates, and `--resume 5` saves the run in every
 * fifth room and goes on from the record, as a page does that was closed.
 */
import { parseArgs } from "node:util";
import type { Boss } from "../src/combat/boss/boss";
import type { MateSpec } from "../src/combat/team/choice";
import { STEP_MS } from "../src/core/step";
import type { Game } from "../src/game/game";
import type { RunMode } from "../src/game/run/fields";
import { recordOf } from "../src/game/saved-run/record";
import type { Namespace } from "../src/namespace";
import { type StartedGame, startGame } from "../src/start-game";
import type { Room } from "../src/world/room/room";

const { values: words } = parseArgs({
  options: {
    floors: { type: "string", default: "100" },
    seed: { type: "string" },
    from: { type: "string", default: "1" },
    char: { type: "string" },
    deep: { type: "string" },
    mode: { type: "string", default: "classic" },
    team: { type: "boolean", default: false },
    resume: { type: "string" },
  },
});

/** Steps in which neither the room changes nor a foe is hurt, after which nobody will ever leave: three minutes. */
const STUCK = 10_800;
/** Steps in a room before it is saved there: the fight is on by then. */
const SAVED_AFTER = 150;
/** Places in the list of creatures from whoever leads to the mates. */
const MATES = [41, 97];
const MODES: Partial<Record<string, RunMode>> = { classic: "classic", league: "liga", mountain: "plateado" };

interface Run {
  seed: number;
  creature: string;
  floors: number;
  rooms: number;
  steps: number;
  ms: number;
  end: "dead" | "win" | "fault";
  /** What dealt the last blow. */
  felledBy: string;
  /** Characters of the longest record that was saved. */
  record: number;
  fault?: string;
}

const mode = MODES[words.mode];
if (!mode) throw new Error(`There is no mode ${words.mode}`);
const search = `?offline=1&bot=1&plateado=1${words.deep ? "&god=1&inf=1&caps=1" : ""}`;
const deepest = words.deep ? Number(words.deep) : Number.POSITIVE_INFINITY;

function placeOf({ room, player, floorIndex }: Game): string {
  const foes = room?.enemies.filter(({ dead }) => !dead).length;
  const life = `${player?.hp}/${player?.maxHp}+${player?.soul}`;
  return `floor ${floorIndex + 1}, room ${room?.node.key} (${room?.type}), life ${life}, enemies ${foes}`;
}

function lifeOfFoes(room: Room | null): number {
  let life = 0;
  for (const { dead, hp, aShield = 0 } of (room?.enemies ?? []) as Partial<Boss>[]) if (!dead) life += hp! + aShield;
  return life;
}

/** Goes on with the run as a new page finds it, unless it may not be saved now. */
function reopen(G: Namespace, run: Run): void {
  G.Bot.active = false; // what the machine plays is never saved
  const isSaved = G.game.canSaveRun();
  G.Bot.active = true;
  if (!isSaved) return;
  const record = JSON.stringify(recordOf(G.game));
  run.record = Math.max(run.record, record.length);
  startGame();
  G.RunStore.data = JSON.parse(record);
  if (!G.game.resumeRun()) throw new Error("the saved run does not go on");
}

/** Two mates for whoever leads, others with every seed. */
function joinMates(G: Namespace, seed: number): void {
  const mates = MATES.map((place) => G.CHARACTERS[(seed + place) % G.CHARACTERS.length]);
  const specs = mates.map(({ id }): MateSpec => ({ c: id, sh: 0, v: 0 }));
  G.Team.setup(G.game.player!, specs); // the run has begun
}

/** Plays until the run ends or is deep enough. */
function playOn({ G, step }: StartedGame, run: Run, tells: boolean): void {
  const savedEvery = Number(words.resume ?? Number.POSITIVE_INFINITY);
  let { room } = G.game;
  let life = Number.POSITIVE_INFINITY;
  /** The step that brought the run on. */
  let latest = 0;
  let entered = 0;
  let saveAt = 0;
  while ((G.game.state === "play" || G.game.state === "pause") && G.game.floorIndex < deepest) {
    step();
    run.steps++;
    const left = lifeOfFoes(G.game.room);
    if (left < life) latest = run.steps;
    life = left;
    if (run.steps - latest > STUCK) throw new Error("stuck");
    if (run.steps === saveAt) {
      reopen(G, run);
      room = G.game.room;
    }
    if (G.game.room === room) continue;
    room = G.game.room;
    latest = run.steps;
    if (++entered % savedEvery === 0) saveAt = run.steps + SAVED_AFTER;
    if (tells) console.log(`${String(run.steps).padStart(7)}  ${placeOf(G.game)}`);
  }
}

function play(seed: number, tells: boolean): Run {
  const started = startGame({ seed, search });
  const { G, step } = started;
  step(2); // past the loading screen
  G.Settings.recentBosses = {}; // every run begins on a new device, so that its seed alone plays it again
  const creature = words.char ? G.charById(words.char) : G.CHARACTERS[seed % G.CHARACTERS.length];
  if (!creature) throw new Error(`Nobody is called ${words.char}`);
  G.game.startRun(creature, { seed, mode });
  if (words.team) joinMates(G, seed);
  const counts = { floors: 1, rooms: 0, steps: 0, ms: 0, record: 0 };
  const run: Run = { seed, creature: creature.id, ...counts, end: "dead", felledBy: "" };
  const began = performance.now();
  try {
    playOn(started, run, tells);
    run.end = G.game.state === "dead" ? "dead" : "win";
  } catch (error) {
    run.end = "fault";
    const what = error instanceof Error ? (tells ? error.stack : error.message) : String(error);
    run.fault = `${what}  (step ${run.steps}, ${placeOf(G.game)})`;
  }
  const { floorIndex, player } = G.game;
  run.ms = performance.now() - began;
  run.floors = floorIndex + 1;
  run.rooms = player?.stats.rooms ?? 0;
  run.felledBy = player?.stats.hits?.at(-1) ?? "";
  return run;
}

const sum = (runs: Run[], field: "floors" | "rooms" | "steps" | "ms"): number =>
  runs.reduce((total, run) => total + run[field], 0);

/** "boss 12, acid 3", the most frequent first. */
function tally(names: string[]): string {
  const counts = new Map<string, number>();
  for (const name of names) counts.set(name, (counts.get(name) ?? 0) + 1);
  const rows = [...counts].sort((a, b) => b[1] - a[1]).slice(0, 12);
  return rows.map(([name, count]) => `${name} ${count}`).join(", ");
}

function report(runs: Run[]): void {
  const fallen = runs.filter(({ end }) => end === "dead");
  const faults = runs.filter(({ end }) => end === "fault");
  const speed = sum(runs, "steps") / (sum(runs, "ms") / 1000);
  const most = Math.max(...runs.map(({ floors }) => floors));
  const reached = Array.from({ length: Math.min(most, 12) }, (_, i) => {
    const share = runs.filter(({ floors }) => floors > i).length / runs.length;
    return `${i + 1}: ${Math.round(100 * share)} %`;
  });
  console.log(`
${runs.length} runs, ${sum(runs, "floors")} floors, ${sum(runs, "rooms")} rooms won, ${fallen.length} deaths, \
${runs.filter(({ end }) => end === "win").length} victories
${Math.round(speed)} steps a second, ${Math.round((speed * STEP_MS) / 1000)} times as fast as real time
floors reached  ${reached.join("  ")}
felled by  ${tally(fallen.map(({ felledBy }) => felledBy))}`);
  if (words.resume) console.log(`longest record  ${Math.max(...runs.map(({ record }) => record))} characters`);
  const named = ["char", "deep", "mode", "resume"] as const;
  const again = named.map((word) => (words[word] ? ` --${word} ${words[word]}` : ""));
  if (words.team) again.push(" --team");
  console.log(faults.length ? `${faults.length} faults` : "no faults");
  for (const { seed, fault } of faults.slice(0, 20))
    console.log(`FAULT  npm run soak -- --seed ${seed}${again.join("")}  ${fault}`);
  if (faults.length) process.exitCode = 1;
}

if (words.seed) {
  const run = play(Number(words.seed), true);
  console.log(run);
  if (run.fault) process.exitCode = 1;
} else {
  const runs: Run[] = [];
  for (let seed = Number(words.from); sum(runs, "floors") < Number(words.floors); seed++) {
    const run = play(seed, false);
    runs.push(run);
    const { creature, floors, rooms, steps, end, felledBy } = run;
    console.log(`seed ${seed}  ${creature}  floor ${floors}  rooms ${rooms}  steps ${steps}  ${end} ${felledBy}`);
  }
  report(runs);
}
