/**
 * One page, several players: what the first unlocked and found must not reach the next one's account. Signing out puts it
 * aside, for their own return.
 */
import type { MetaSave } from "../../game/progress";
import { G, set } from "../../namespace";
import { whenGame } from "../account";
import { isUnsent, markUnsent } from "../sync/settings";

export interface Belongings {
  owner: string;
  save: MetaSave;
  trophies: Record<string, number>;
  wiki: Record<string, unknown>;
  /** Settings of theirs were not sent yet. */
  unsent: boolean;
}

declare module "../account" {
  interface Account {
    leftBehind?: Belongings;
  }
}

export function setBelongingsAside(owner: string): void {
  const { Account, Settings, game } = G;
  if (!game) return;
  const { trophies, wiki } = Settings;
  Account.leftBehind = { owner, save: game.save, trophies, wiki, unsent: isUnsent() };
  markUnsent(false);
  game.save = game.loadSave();
  set(Settings, { trophies: {}, wiki: {} });
  G.Wiki.reload();
}

/** Whatever was reached while nobody was signed in goes to whoever signs in next. */
export function giveBelongingsBack(player: string): void {
  const { Account, Settings } = G;
  const { leftBehind } = Account;
  if (!leftBehind) return;
  delete Account.leftBehind;
  if (leftBehind.owner !== player) return;
  if (leftBehind.unsent) markUnsent(true);
  whenGame(({ save }) => Object.assign(save.unlocks, leftBehind.save.unlocks));
  Settings.trophies = { ...leftBehind.trophies, ...Settings.trophies };
  Settings.wiki = G.Wiki.merge(Settings.wiki, leftBehind.wiki);
}
