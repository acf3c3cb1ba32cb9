/**
 * The English and French that are part of the program: each folder's texts stand beside them, here they come together.
 * `i18n.ts` asks for one of them when somebody reads it: by the files in `built-in/`, what menus say first.
 */
import { ACCOUNT_TEXTS } from "../account/texts.en-fr";
import { ACCOUNT_MESSAGES } from "../account/texts-account.en-fr";
import { SERVICE_TEXTS } from "../account/texts-services.en-fr";
import { ACCOUNT_PAGE_TEXTS } from "../account/ui/screens/texts-account-page.en-fr";
import { SIGN_IN_TEXTS } from "../account/ui/screens/texts-sign-in.en-fr";
import { BOSS_FIGHT_TEXTS } from "../combat/boss/texts.en-fr";
import { COMBAT_TEXTS } from "../combat/texts.en-fr";
import { CORE_TEXTS } from "../core/texts.en-fr";
import { BOSS_TEXTS } from "../data/texts-bosses.en-fr";
import { CREATURE_TEXTS } from "../data/texts-creatures.en-fr";
import { ITEM_TEXTS } from "../data/texts-items.en-fr";
import { HELP_TEXTS } from "../game/help/texts.en-fr";
import { OPTION_TEXTS } from "../game/options/texts.en-fr";
import { SAVED_RUN_TEXTS } from "../game/saved-run/texts.en-fr";
import { GAME_TEXTS } from "../game/texts.en-fr";
import { HUD_TEXTS } from "../hud/texts.en-fr";
import { ITEM_EFFECT_TEXTS } from "../items/texts.en-fr";
import { BUILD_TEXTS } from "../menu/build/texts.en-fr";
import { CUSTOMIZE_TEXTS } from "../menu/customize/texts.en-fr";
import { GACHA_TEXTS } from "../menu/gacha/texts.en-fr";
import { LEADERBOARD_TEXTS } from "../menu/leaderboard/texts.en-fr";
import { MARKET_TEXTS } from "../menu/market/texts.en-fr";
import { MISSION_TEXTS } from "../menu/missions/texts.en-fr";
import { NEWS_TEXTS } from "../menu/news/texts.en-fr";
import { PATCH_TEXTS } from "../menu/patches/texts.en-fr";
import { PROFILE_TEXTS } from "../menu/profile/texts.en-fr";
import { MENU_TEXTS } from "../menu/texts.en-fr";
import { WIKI_ARTICLE_TEXTS } from "../menu/wiki/articles/texts.en-fr";
import { WIKI_TEXTS } from "../menu/wiki/texts.en-fr";
import { WIKI_FIGHT_TEXTS } from "../menu/wiki/texts-fights.en-fr";
import { WIKI_PLACE_TEXTS } from "../menu/wiki/texts-places.en-fr";
import { LEAGUE_TEXTS } from "../modes/league/texts.en-fr";
import { MOUNTAIN_TEXTS } from "../modes/mountain/texts.en-fr";
import { MODE_TEXTS } from "../modes/texts.en-fr";
import { CHAT_TEXTS } from "../net/chat/texts.en-fr";
import { CLAN_TEXTS } from "../net/clan/texts.en-fr";
import { LOBBY_TEXTS } from "../net/coop/lobby/texts.en-fr";
import { COOP_TEXTS } from "../net/coop/texts.en-fr";
import { FRIEND_TEXTS } from "../net/friends/texts.en-fr";
import { REPORT_TEXTS } from "../net/report/texts.en-fr";
import { SKIN_TEXTS } from "../sprites/texts-skins.en-fr";
import { WORLD_TEXTS } from "../world/texts.en-fr";
import { frenchSpaces } from "./number-marks";
import type { SourceTable } from "./tables";
import { IN_MENUS } from "./topics";

/**
 * The order matters, not the labels: english and french below pick their column by position. The
 * Spanish text is the key under which a translation is found, so changing a letter of it cuts the
 * row off from the code that uses it. Values stand as {0}, {1} and so on, and a translation may
 * use only places that its Spanish has.
 */
export type TextRow = [spanish: string, english: string, french: string];

/** By topic; `lang/` keeps the other languages' files under the same names. */
export const TOPICS: Record<string, TextRow[]> = {
  display: [...HUD_TEXTS, ...CORE_TEXTS],
  menus: [
    ...MENU_TEXTS,
    ...MARKET_TEXTS,
    ...NEWS_TEXTS,
    ...GACHA_TEXTS,
    ...MISSION_TEXTS,
    ...BUILD_TEXTS,
    ...CUSTOMIZE_TEXTS,
    ...LEADERBOARD_TEXTS,
    ...PATCH_TEXTS,
    ...PROFILE_TEXTS,
  ],
  wiki: [...WIKI_TEXTS, ...WIKI_PLACE_TEXTS, ...WIKI_ARTICLE_TEXTS, ...WIKI_FIGHT_TEXTS],
  modes: [...MODE_TEXTS, ...LEAGUE_TEXTS, ...MOUNTAIN_TEXTS],
  game: [...GAME_TEXTS, ...OPTION_TEXTS, ...SAVED_RUN_TEXTS, ...HELP_TEXTS],
  combat: [...COMBAT_TEXTS, ...BOSS_FIGHT_TEXTS],
  world: [...WORLD_TEXTS],
  creatures: [...CREATURE_TEXTS, ...SKIN_TEXTS, ...BOSS_TEXTS],
  items: [...ITEM_TEXTS, ...ITEM_EFFECT_TEXTS],
  account: [...ACCOUNT_TEXTS, ...ACCOUNT_MESSAGES, ...SIGN_IN_TEXTS, ...ACCOUNT_PAGE_TEXTS, ...SERVICE_TEXTS],
  together: [...COOP_TEXTS, ...CHAT_TEXTS, ...CLAN_TEXTS, ...LOBBY_TEXTS, ...FRIEND_TEXTS, ...REPORT_TEXTS],
};

/**
 * All rows, topic after topic, with duplicates kept. The test of the dictionaries needs them that
 * way: in a table made by key, a second and different translation would silently replace the
 * first.
 */
export const TEXTS: TextRow[] = Object.values(TOPICS).flat();

/**
 * Splits the topics in two by IN_MENUS. A topic falls on one side or the other, so the calls with
 * true and with false together give every row once, and a new topic lands in the second part until
 * IN_MENUS names it. The row order of TOPICS is kept.
 */
const rowsOf = (inMenus: boolean): TextRow[] =>
  Object.entries(TOPICS).flatMap(([topic, rows]) => (IN_MENUS.has(topic) === inMenus ? rows : []));

/**
 * A table from Spanish to English for one of the two parts. The row ["Hola", "Hello", "Bonjour"]
 * becomes the entry Hola: "Hello". If a Spanish text comes twice within a part, the later row
 * wins.
 */
export const english = (inMenus: boolean): SourceTable =>
  Object.fromEntries(rowsOf(inMenus).map(([spanish, english]) => [spanish, english]));

/**
 * Skips the English column: the same row becomes Hola: "Bonjour". Only the translation goes
 * through frenchSpaces; the key must stay letter for letter as the code writes it, or the lookup
 * would miss it.
 */
export const french = (inMenus: boolean): SourceTable =>
  Object.fromEntries(rowsOf(inMenus).map(([spanish, , french]) => [spanish, frenchSpaces(french)]));
