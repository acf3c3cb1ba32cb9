/** How the two rooms behind the rifts look, whatever floor they belong to. */
import { DEAL_ROOM, HOLY_ROOM } from "../../game/role-names";
import { G } from "../../namespace";
import type { FloorDef } from "../floors/floor";
import type { FloorNode } from "../floors/plan";

/**
 * Dresses a floor's record in one of two fixed looks, chosen by the type of the room's node. The
 * setup function installs the two skin functions on G, and skinOf calls them, so setup has to come
 * first. The floor record passed in is never changed; callers get a new one, or null when the room
 * is of neither type.
 */
declare module "../../namespace" {
  interface Namespace {
    /** A floor's record with the look of the deal room, or of the holy room. */
    devilSkin(floor: FloorDef): FloorDef;
    angelSkin(floor: FloorDef): FloorDef;
  }
}

/**
 * These five fields are what a look replaces; everything else in the record still comes from the
 * floor.
 */
type Look = Pick<FloorDef, "id" | "name" | "pal" | "deco" | "light">;

/**
 * Both looks are single shared objects. The skin functions copy only the top level, so every
 * skinned record points to the same pal, deco and light, and writing to one would recolour them
 * all.
 */
const DEAL_LOOK: Look = {
  id: "distorsion",
  name: `Sala ${DEAL_ROOM}`,
  pal: {
    floor: "#1e1428",
    floor2: "#190f22",
    floorDark: "#0f0816",
    floorLight: "#2e1d3c",
    line: "#0a0510",
    wall: "#14091c",
    wallTop: "#26143a",
    wallDark: "#07030c",
    wallLight: "#3c1e56",
    mortar: "#030107",
    rock: "#3c2c4c",
    rockDark: "#261a32",
    rockLight: "#5c3c74",
    door: "#08030c",
    accent: "#d01848",
    decor1: "#e8d8b0",
    decor2: "#ff3050",
  },
  deco: { floor: "stone", rock: "stone", props: ["bones", "skull", "rune", "stain", "shard", "bones"], cobwebs: true },
  light: {
    ambient: 0.6,
    color: "#08020c",
    player: 210,
    sconce: "ember",
    col: "#ff2850",
    flick: 0.34,
    particles: "wisps",
  },
};

const HOLY_LOOK: Look = {
  id: "celestial",
  name: `Sala ${HOLY_ROOM}`,
  pal: {
    floor: "#cfc8e0",
    floor2: "#c4bcd8",
    floorDark: "#a69ec0",
    floorLight: "#e8e2f4",
    line: "#9c94b8",
    wall: "#8a82a8",
    wallTop: "#b4acd0",
    wallDark: "#5c5478",
    wallLight: "#d4cce8",
    mortar: "#4a4466",
    rock: "#e0d8f0",
    rockDark: "#b0a8c8",
    rockLight: "#ffffff",
    door: "#3a3456",
    accent: "#ffd23c",
    decor1: "#fff6d0",
    decor2: "#ffd23c",
  },
  deco: { floor: "stone", rock: "crystal", props: ["glow", "shard", "rune", "flower", "glow"], cobwebs: false },
  light: {
    ambient: 0.12,
    color: "#fff8e0",
    player: 260,
    sconce: "candle",
    col: "#fff0b0",
    flick: 0.12,
    particles: null,
  },
};

/** Null where the floor's own look holds. */
export function skinOf({ type }: FloorNode, floor: FloorDef): FloorDef | null {
  // Only these two types are dressed; any other type ends in null, and the caller keeps the
  // floor's own record.
  if (type === "devil") return G.devilSkin(floor);
  return type === "angel" ? G.angelSkin(floor) : null;
}

export function setupDealLooks(): void {
  // The look is spread last so that its fields win over the floor's. That includes id and name:
  // the result carries "distorsion", and whoever needs the floor's own id must take it from the
  // original record.
  G.devilSkin = (floor) => ({ ...floor, ...DEAL_LOOK });
  G.angelSkin = (floor) => ({ ...floor, ...HOLY_LOOK });
}
