/**
 * The map of the program. Each chapter lists its modules' set-ups, one line each, in the order in which they run; only
 * chapters import set-ups. A module uses at set-up only what ran before it; everything later is looked up when it is
 * called. A later wrap lies outside an earlier one. A chapter says where its order is free.
 *
 * The world comes first, in `setup-world.ts`: a page sets it up while the rest of its script is still on the way.
 */
import { G } from "./namespace";
import { account } from "./setup/account";
import { backend } from "./setup/backend";
import { companions } from "./setup/companions";
import { controls } from "./setup/controls";
import { display } from "./setup/display";
import { menus } from "./setup/menus";
import { modes } from "./setup/modes";
import { net } from "./setup/net";
import { options } from "./setup/options";
import { run } from "./setup/run";
import { staff } from "./setup/staff";
import { setupWorld } from "./setup-world";

export function setup(): void {
  setupWorld();
  setupScreens();
}

/** The run, and all that is shown over and around the world. */
export function setupScreens(): void {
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
