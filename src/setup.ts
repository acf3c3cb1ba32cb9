/**
 * The map of the program. Each chapter lists its modules' set-ups, one line each, in the order in which they run; only
 * chapters import set-ups. A module uses at set-up only what ran before it; everything later is looked up when it is
 * called. A later wrap lies outside an earlier one. A chapter says where its order is free.
 */
import { G } from "./namespace";
import { account } from "./setup/account";
import { backend } from "./setup/backend";
import { bosses } from "./setup/bosses";
import { companions } from "./setup/companions";
import { content } from "./setup/content";
import { controls } from "./setup/controls";
import { core } from "./setup/core";
import { creatureArt } from "./setup/creature-art";
import { creatures } from "./setup/creatures";
import { display } from "./setup/display";
import { effects } from "./setup/effects";
import { floors } from "./setup/floors";
import { hits } from "./setup/hits";
import { items } from "./setup/items";
import { languages } from "./setup/languages";
import { menus } from "./setup/menus";
import { modeData } from "./setup/mode-data";
import { modes } from "./setup/modes";
import { net } from "./setup/net";
import { options } from "./setup/options";
import { roomLooks } from "./setup/room-looks";
import { rooms } from "./setup/rooms";
import { run } from "./setup/run";
import { soundAndInput } from "./setup/sound-and-input";
import { staff } from "./setup/staff";
import { surprises } from "./setup/surprises";

export function setup(): void {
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
  display();
  run();
  options();
  companions();
  backend();
  account();
  menus();
  modes();
  net();
  staff();
  controls();

  Object.create(G); // makes V8 keep the members at fixed places
}
