/**
 * The large surfaces that hold the rooms' fixed pictures. A new one takes longer than a drawn frame may: so one is made
 * ahead, and later rooms take over that of the room left longest ago.
 */
import { page } from "../core/page";
import type { Game } from "../game/game";
import { G } from "../namespace";
import type { Room } from "../world/room";

let spare: HTMLCanvasElement | undefined;

/** As many as the game lets rooms keep. */
const most = (): number => (G.Mobile.is ? 2 : 4);

const painted = ({ rooms }: Game): Room[] => Object.values(rooms).filter((room) => room._bg);

/** Makes the one for the next room, if that will need a new one. */
export function prepareSurface(game: Game): void {
  if (spare || painted(game).length >= most()) return;
  const { W, WH } = G.C;
  spare = page.surface(W * G.RS, WH * G.RS);
  spare.getContext("2d")?.fillRect(0, 0, 1, 1); // the memory is only taken when somebody paints
}

function takeOver(room: Room, game: Game): HTMLCanvasElement | null {
  const others = painted(game);
  if (others.length < most()) return null;
  const oldest = others.reduce((a, b) => (b._used < a._used ? b : a));
  if (oldest === room || oldest === game.room) return null;
  const picture = oldest._bg;
  oldest._bg = null;
  oldest.freeStatic();
  return picture;
}

export function surfaceFor(room: Room, game: Game, width: number, height: number): HTMLCanvasElement {
  let picture = room._bg ?? takeOver(room, game);
  if (!picture && spare) {
    picture = spare;
    spare = undefined;
  }
  picture ??= page.surface(width, height);
  if (picture.width !== width) picture.width = width;
  if (picture.height !== height) picture.height = height;
  return picture;
}
