/** The English and French that are part of the program: each folder's texts stand beside them, here they come together. */
import { ACCOUNT_TEXTS } from "../account/texts.en-fr";
import { COMBAT_TEXTS } from "../combat/texts.en-fr";
import { BOSS_FIGHT_TEXTS } from "../combat/texts-boss-fights.en-fr";
import { CORE_TEXTS } from "../core/texts.en-fr";
import { BOSS_TEXTS } from "../data/texts-bosses.en-fr";
import { CREATURE_TEXTS } from "../data/texts-creatures.en-fr";
import { ITEM_TEXTS } from "../data/texts-items.en-fr";
import { GAME_TEXTS } from "../game/texts.en-fr";
import { HELP_TEXTS } from "../game/texts-help.en-fr";
import { LAST_BLOW_TEXTS } from "../game/texts-last-blow.en-fr";
import { OPTION_TEXTS } from "../game/texts-options.en-fr";
import { HUD_TEXTS } from "../hud/texts.en-fr";
import { ITEM_EFFECT_TEXTS } from "../items/texts.en-fr";
import { MENU_TEXTS } from "../menu/texts.en-fr";
import { MODE_TEXTS } from "../modes/texts.en-fr";
import { G } from "../namespace";
import { WORLD_TEXTS } from "../world/texts.en-fr";

export type TextRow = [spanish: string, english: string, french: string];

export const TEXTS: TextRow[] = [
  ...HUD_TEXTS,
  ...CORE_TEXTS,
  ...MENU_TEXTS,
  ...MODE_TEXTS,
  ...GAME_TEXTS,
  ...LAST_BLOW_TEXTS,
  ...OPTION_TEXTS,
  ...HELP_TEXTS,
  ...COMBAT_TEXTS,
  ...BOSS_FIGHT_TEXTS,
  ...WORLD_TEXTS,
  ...CREATURE_TEXTS,
  ...BOSS_TEXTS,
  ...ITEM_TEXTS,
  ...ITEM_EFFECT_TEXTS,
  ...ACCOUNT_TEXTS,
];

export function setupDictionaries(): void {
  G.I18n.add(Object.fromEntries(TEXTS.map(([spanish, english]) => [spanish, english])), "en");
  G.I18n.add(Object.fromEntries(TEXTS.map(([spanish, , french]) => [spanish, french])), "fr");
}
