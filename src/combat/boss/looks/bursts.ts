/** What a boss leaves in the air when it is gone: each element bursts in its own way. All of it shows at any setting. */
import type { ElementKey } from "../../../data/creature";
import type { BurstOptions } from "../../../fx/moments/bursts";
import { extend, G } from "../../../namespace";
import type { Room } from "../../../world/room/room";
import type { Boss } from "../boss";
import type { BossKit } from "../kit";
import { anywhere, around } from "../moves/kit";

/**
 * Shows the burst that a boss leaves behind, chosen by its element. `deathFx` looks the element up
 * in `BURSTS`, falls back to `stars`, and passes the boss's place, size and colour on to the
 * recipe. Most of the particles go through `spray`; smoke, the ring, lightning and ground marks
 * are made directly by their recipes. Recipes that need a colour or a kind are built once, when
 * the table is made.
 */
export interface BossBursts {
  deathFx(room: Room, boss: Boss): void;
}

declare module "../kit" {
  interface BossKit extends BossBursts {}
}

type Burst = (boss: Boss, room: Room) => void;

function spray(room: Room, x: number, y: number, n: number, colours: string[], options: BurstOptions): void {
  // `force` comes after the spread, so no recipe can switch it off through its options.
  G.FX.burst(room, x, y, n, colours, { ...options, force: true });
}

/**
 * Shared by all bursts of this sort and never changed: the floor depends on the boss, so `rubble`
 * adds it to a copy.
 */
const RUBBLE: BurstOptions = { speed: 6, size: 4, life: 50, grav: 0.22, shape: "square", spin: 0.2 };
const ASHES: BurstOptions = { speed: 3, size: 3, life: 60, grav: -0.04, drag: 0.97 };
const LEAVES: BurstOptions = { speed: 4, size: 3, life: 60, grav: 0.04, drag: 0.96, shape: "leaf", spin: 0.2 };
const STARS: BurstOptions = { speed: 5, size: 3, life: 40, shape: "star" };

const rubble: Burst = ({ x, y, r }, room) =>
  spray(room, x, y, 22, ["#b89a6a", "#8a7a5a", "#6a5a40", "#d8c8a0"], { ...RUBBLE, floor: y + r });

const ashes: Burst = ({ x, y, r }, room) =>
  spray(room, x, y - 0.3 * r, 26, ["#3a3030", "#6a5a5a", "#ff7a33", "#ffd060"], ASHES);

const smoke =
  (colour: string): Burst =>
  ({ x, y, r }, room) => {
    for (let i = 0; i < 8; i++) {
      // The span passed for the height reaches further up than down: a radius of 30 gives -30 to
      // 12 around the boss's middle.
      const at = { x: x + around(r), y: y + anywhere(-r, 0.4 * r) };
      const rising = anywhere(-1.2, -0.3);
      G.FX.push(room, new G.FX.Smoke(at.x, at.y, around(0.6), rising, 0.4 * r, 1.3 * r, 50, colour, 0.5), true);
    }
  };

const splash =
  (kind: "water" | "ice", colours: string[], shape: BurstOptions["shape"]): Burst =>
  ({ x, y, r }, room) => {
    // The mark lies at 0.6 of the radius below the middle, while the drops get their floor at a
    // full radius.
    G.FX.ground(room, kind, x, y + 0.6 * r, { size: 2.6, force: true });
    spray(room, x, y, 24, colours, { speed: 5, size: 3, life: 40, grav: 0.18, shape, floor: y + r, spin: 0.2 });
  };

const storm: Burst = ({ x, y }, room) => {
  // Every bolt starts at the boss and gets an end of its own.
  for (let i = 0; i < 4; i++) room.game.lightning(x, y, x + around(160), y + around(120));
  spray(room, x, y, 16, ["#fff6b0", "#ffd23c"], { speed: 6, size: 2, life: 22, shape: "streak" });
};

const leaves: Burst = ({ x, y, r }, room) => spray(room, x, y - 0.3 * r, 24, ["#9aff80", "#5fe08a", "#c8e060"], LEAVES);

const slime: Burst = ({ x, y }, room) =>
  spray(room, x, y + 6, 18, ["#8a3cc0", "#b45cf0"], { speed: 4, size: 3, life: 30, grav: 0.2, floor: y + 10 });

const thought: Burst = ({ x, y, r }, room) => {
  G.FX.push(room, new G.FX.Ring(x, y, r, 9 * r, 50, "#ff9ae0", 6), true);
  spray(room, x, y, 18, ["#ff9ae0", "#fff"], { ...STARS, spin: 0.2 });
};

const stars: Burst = ({ x, y, shotColor }, room) => spray(room, x, y, 16, ["#fff", shotColor], STARS);

/**
 * Dragon, fighting, normal, flying and fairy have no entry and end in `stars`, tinted with the
 * boss's shot colour.
 */
const BURSTS: Partial<Record<ElementKey, Burst>> = {
  rock: rubble,
  ground: rubble,
  steel: rubble,
  fire: ashes,
  ghost: smoke("#6a50c0"),
  dark: smoke("#2a1030"),
  water: splash("water", ["#5ab0ff", "#8ad0ff", "#ffffff"], "circle"),
  ice: splash("ice", ["#ffffff", "#c8f0ff", "#8ad0ff"], "square"),
  electric: storm,
  grass: leaves,
  bug: leaves,
  poison: slime,
  psychic: thought,
};

export function setupBossBursts(): void {
  extend<BossKit, BossBursts>(G.BossKit, {
    // Mind the order: `deathFx` takes the room first, a `Burst` takes the boss first.
    deathFx: (room, boss) => (BURSTS[boss.elem] ?? stars)(boss, room),
  });
}
