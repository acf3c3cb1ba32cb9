/** What a zone's guardian leaves: three pieces of its element to choose from. */
import type { Boss } from "../../combat/boss/boss";
import type { Player } from "../../combat/player/player";
import type { ElementKey } from "../../data/creature";
import type { ItemDef } from "../../data/item-def";
import type { Game } from "../../game/game";
import { G } from "../../namespace";
import type { FloorDef } from "../floors/floor";
import type { Room } from "../room/room";
import { ZONES } from "./zones";

/** One piece taken takes the others away. */
const PIECES = 700;
/**
 * Offsets from the middle of the room. Their number also sets how many pedestals are laid.
 */
const SPOTS = [
  { x: -200, y: 150 },
  { x: 0, y: 175 },
  { x: 200, y: 150 },
];

/**
 * A missing floor or an unknown zone gives findIndex -1 and so 0, which callers can test as false.
 * The zone "pilar" gives 2.
 */
export const zoneNumber = (floor: FloorDef | null): number => 1 + ZONES.findIndex(({ id }) => id === floor?.zone);

export function isGuardianKill({ runMode, floorDef }: Game, { def }: Boss): boolean {
  return runMode === "classic" && Boolean(floorDef?.zone) && floorDef?.zoneFloor === 10 && Boolean(def.mega);
}

const isOf = (element: ElementKey) => (creature: Pick<Player, "elem" | "elem2">) =>
  creature.elem === element || creature.elem2 === element;

/**
 * Skips a piece that anyone in the game already holds. For "alt" the flag alone isn't enough: the
 * icon must also come from the plate sprites.
 */
function findPiece(game: Game, kind: "boost" | "alt" | "res", element: ElementKey): ItemDef | undefined {
  const held = (id: string) => game.players.some(({ items }) => items.includes(id));
  return G.ITEMS.find(({ id, flag, icon }) => {
    if (flag !== `${kind}_${element}` || held(id)) return false;
    return kind !== "alt" || Boolean(icon.sprite?.startsWith("plate/"));
  });
}

export function layPieces(game: Game, room: Room, boss: Boss): void {
  if (G.Coop.isClient || !isGuardianKill(game, boss)) return;
  const element = boss.def.elem ?? "normal";
  // Leaves out those who are gone but not the dead, whose team still counts for the choice below.
  const present = game.players.filter(({ gone }) => !gone);
  const knows = present.some((player) => (player.team ?? [player]).some(isOf(element)));
  const kinds = knows ? (["boost", "alt", "res"] as const) : (["res"] as const);
  // A kind without a piece becomes an empty list, which flatMap drops, so the pieces found move up
  // to the first spots.
  const pieces = kinds.flatMap((kind) => findPiece(game, kind, element) ?? []);
  for (const { x, y } of SPOTS) {
    // Spots left over are filled from the boss items: when no one has the element, at most one
    // piece is laid and at least two items are drawn.
    const piece = pieces.shift() ?? game.drawItem("boss");
    const pedestal = new G.Pedestal(piece, G.C.CX + x, G.C.CY + y);
    // The same number on all three pedestals marks them as one choice.
    pedestal.choice = PIECES;
    room.clearSpot(pedestal.x, pedestal.y, 46, game);
    room.pedestals.push(pedestal);
  }
}
