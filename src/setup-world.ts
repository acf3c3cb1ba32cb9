/**
 * The first half of the map: the world with everybody and everything in it, and how it looks and sounds. A page may wait
 * here for the second half, so nothing that begins by itself may count on a game.
 */
import { bosses } from "./setup/bosses";
import { content } from "./setup/content";
import { core } from "./setup/core";
import { creatureArt } from "./setup/creature-art";
import { creatures } from "./setup/creatures";
import { effects } from "./setup/effects";
import { floors } from "./setup/floors";
import { hits } from "./setup/hits";
import { items } from "./setup/items";
import { languages } from "./setup/languages";
import { modeData } from "./setup/mode-data";
import { roomLooks } from "./setup/room-looks";
import { rooms } from "./setup/rooms";
import { soundAndInput } from "./setup/sound-and-input";
import { surprises } from "./setup/surprises";

export function setupWorld(): void {
  core();
  languages();
  creatureArt();
  soundAndInput();
  content();
  floors();
  effects();
  hits();
  creatures();
  bosses();
  modeData();
  rooms();
  roomLooks();
  surprises();
  items();
}
