/** The background of floor and room: which layers sound, how loud, and the two effects that a room brings with it. */
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { Room } from "../../world/room/room";
import { createLayer, endLayer, filter, type Layer, runTimers, setLayerLevel, tearDown } from "./ambience-layer";
import { ROOM_LAYERS, type RoomLayerKey, SCAPES } from "./scapes";

export interface AmbientModule {
  readonly ctx: AudioContext | null;
  /** What is to be heard of the floor: its kind, "|", and 1 for an abyss. */
  readonly scape: string | null;
  readonly room: string | null;
  /** The level. */
  readonly vol: number;
  update(game: Game | null): void;
  applySettings(): void;
}

declare module "../../namespace" {
  interface Namespace {
    Ambient: AmbientModule;
  }
}

interface Output {
  ctx: AudioContext;
  gain: GainNode;
  dark: BiquadFilterNode;
  /** What was last written to them. */
  level: number;
  paused: number;
}

const OPEN = 18_000;
const PAUSED = 500;
const LOUDNESS = 0.5;
/** Smaller changes are not heard, and writing them costs. */
const LEAST = 0.0001;

/** How much of the floor is heard in a room. */
const SCAPE_LEVELS: Record<string, number> = { shop: 0.45, boss: 0.8, treasure: 0.85 };

const PAUSES = new Set(["pause", "inventory", "options"]);
const ENDS = new Set(["dead", "win"]);
/** States that show the run's room. Options do only over a pause. */
const IN_ROOM = new Set(["play", "pause", "inventory", "dead", "win"]);

let output: Output | null = null;
let scape: Layer | null = null;
let roomLayer: Layer | null = null;
let ending: Layer[] = [];
let level = 0;
/** How far the pause has closed the filter, 0 to 1. */
let paused = 0;
const seen: { room: Room | null; floor: number } = { room: null, floor: -1 };

function openOutput(): Output | null {
  const { ctx } = G.Audio;
  if (output || !ctx) return output;
  try {
    const gain = ctx.createGain();
    gain.gain.value = level;
    const dark = filter(ctx, "lowpass", OPEN, 0.4);
    gain.connect(dark).connect(ctx.destination);
    output = { ctx, gain, dark, level, paused: 0 };
  } catch {
    // The next step tries again.
  }
  return output;
}

function roomInView(game: Game): Room | null {
  const shown = IN_ROOM.has(game.state) || (game.state === "options" && game.optFrom === "pause");
  return shown ? game.room : null;
}

/** Ends the layer unless it is the wanted one, which is then built. */
function exchange(
  current: Layer | null,
  key: string | null,
  build: (layer: Layer) => void,
  { ctx, gain }: Output,
): Layer | null {
  if ((current?.key ?? null) === key) return current;
  if (current) {
    endLayer(current);
    ending.push(current);
  }
  if (!key) return null;
  const layer = createLayer(ctx, gain, key);
  build(layer);
  return layer;
}

function updateScape(game: Game, room: Room | null, fighting: boolean, out: Output): void {
  const def = room ? game.floorDef : null;
  const kind = def?.id?.split("-")[0] ?? "";
  const key = def && Object.hasOwn(SCAPES, kind) ? `${kind}|${def.abyss ? 1 : 0}` : null;
  const depth = { abyss: Boolean(def?.abyss), loop: def?.loop ?? 0 };
  scape = exchange(scape, key, (layer) => SCAPES[kind](layer, depth), out);
  const wanted = SCAPE_LEVELS[fighting ? "boss" : (room?.type ?? "")] ?? 1;
  if (scape && scape.level !== wanted) setLayerLevel(scape, wanted);
}

function updateRoomLayer(room: Room | null, fighting: boolean, out: Output): void {
  let key: RoomLayerKey | null = null;
  if (fighting) key = room?.boss?.def.final ? "final" : "boss";
  else if (room?.type === "secret" || room?.type === "treasure") key = room.type;
  roomLayer = exchange(roomLayer, key, (layer) => key && ROOM_LAYERS[key](layer), out);
  if (roomLayer && roomLayer.level !== 1) setLayerLevel(roomLayer, 1);
}

/** Only a walk through a door is heard: no new floor, no way back from a menu. */
function noteRoom(game: Game, room: Room | null): void {
  const walked = room && seen.room && room !== seen.room && game.floorIndex === seen.floor;
  if (walked && game.state === "play") G.Audio.whoosh();
  seen.room = room;
  seen.floor = game.floorIndex;
}

function beatHeart({ state, player }: Game): void {
  if (state !== "play" || !player || player.dead || player.soul > 0) return;
  if (player.hp > 0 && player.hp <= 2) G.Audio.heartbeat(player.hp);
}

function updateLevel({ state }: Game, out: Output): void {
  const { Audio, Settings } = G;
  const silent = !scape || Audio.bgMuted || Audio.muted || ENDS.has(state);
  const full = silent ? 0 : LOUDNESS * (Settings.master ?? 1) * (Settings.ambient ?? 0.6);
  const closed = PAUSES.has(state) ? 1 : 0;
  paused += 0.08 * (closed - paused);
  if (Math.abs(closed - paused) < LEAST) paused = closed;
  level += 0.06 * (full * (1 - 0.6 * paused) - level);
  if (Math.abs(out.level - level) > LEAST) out.gain.gain.value = out.level = level;
  if (out.paused === paused) return;
  out.paused = paused;
  out.dark.frequency.value = OPEN * (PAUSED / OPEN) ** paused;
}

export function setupAmbience(): void {
  G.Ambient = {
    get ctx() {
      return output?.ctx ?? null;
    },
    get scape() {
      return scape?.key ?? null;
    },
    get room() {
      return roomLayer?.key ?? null;
    },
    get vol() {
      return level;
    },

    update(game) {
      const out = game && openOutput();
      if (!out) return;
      const room = roomInView(game);
      const fighting = Boolean(room?.boss && !room.boss.dead);
      updateScape(game, room, fighting, out);
      updateRoomLayer(room, fighting, out);
      noteRoom(game, room);
      beatHeart(game);
      updateLevel(game, out);
      if (scape) runTimers(scape);
      if (roomLayer) runTimers(roomLayer);
      if (!ending.length) return;
      const over = ending.filter(({ endsAt }) => out.ctx.currentTime >= endsAt);
      over.forEach(tearDown);
      ending = ending.filter((layer) => !over.includes(layer));
    },

    applySettings() {
      if (!G.Audio.bgMuted || !output) return;
      level = 0;
      output.gain.gain.value = output.level = 0;
    },
  };
}
