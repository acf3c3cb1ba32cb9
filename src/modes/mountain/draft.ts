/** Before the climb: three choices of equipment, one after the other, in the room where it starts. */
import type { Game } from "../../game/game";
import { G, set } from "../../namespace";
import type { Room } from "../../world/room/room";

declare module "../../combat/things/pedestal" {
  interface Pedestal {
    /** Part of the choice before a climb. */
    mpDraft?: boolean;
  }
}

declare module "../../game/run/fields" {
  interface MountainState {
    /** Choices made; none is offered where it is absent. */
    draft?: number;
  }
}

const STEPS = 3;
/** The last one offers what bosses leave. */
const LAST = STEPS - 1;
/** Choice groups of the steps, from this number on. */
const GROUP = 900;

function offer(game: Game, room: Room, step: number): void {
  const { CX, CY } = G.C;
  for (const aside of [-150, 0, 150]) {
    const [x, y] = [CX + aside, CY - 120];
    room.clearSpot(x, y, 46, game);
    const item = game.drawItem(step === LAST ? "boss" : "treasure");
    room.pedestals.push(set(new G.Pedestal(item, x, y), { mpDraft: true, choice: GROUP + step }));
    G.FX.push(room, new G.FX.Ring(x, y, 6, 40, 24, step === LAST ? "#ff7a64" : "#ffd23c", 3));
  }
  room.makeWay();
  const sub = step === LAST ? "Último: un objeto de jefe" : "Elige un objeto para la subida";
  game.bannerShow(`Preparación ${step + 1} de ${STEPS}`, sub);
}

export function beginDraft(game: Game): void {
  if (!game.plateado || !game.room) return;
  game.plateado.draft = 0;
  offer(game, game.room, 0);
}

/** The next choice follows as soon as something of this one is taken. */
export function stepDraft(game: Game, room: Room): void {
  const state = game.plateado;
  if (!state || state.draft === undefined || state.draft >= STEPS) return;
  if (game.floorIndex !== 0 || room.node.key !== game.floor?.start) return;
  const inDraft = ({ mpDraft, choice, spent }: Room["pedestals"][0]) =>
    !spent && (mpDraft || (choice && choice >= GROUP && choice < GROUP + STEPS)); // a resumed run remembers only the group
  if (!room.pedestals.some((pedestal) => pedestal.taken && inDraft(pedestal))) return;
  room.pedestals = room.pedestals.filter((pedestal) => !inDraft(pedestal));
  state.draft++;
  if (state.draft < STEPS) offer(game, room, state.draft);
  else game.bannerShow("¡Listo para subir!", "Cierzo te espera en la cima");
}
