/**
 * The English and French that are part of the program: each folder's texts stand beside them, here they come together.
 * Only `i18n.ts` asks for them, when somebody reads another language than Spanish.
 */
import { ACCOUNT_TEXTS } from "../account/texts.en-fr";
import { ACCOUNT_MESSAGES } from "../account/texts-account.en-fr";
import { SERVICE_TEXTS } from "../account/texts-services.en-fr";
import { ACCOUNT_PAGE_TEXTS } from "../account/ui/texts-account-page.en-fr";
import { SIGN_IN_TEXTS } from "../account/ui/texts-sign-in.en-fr";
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
import { SAVED_RUN_TEXTS } from "../game/texts-saved-runs.en-fr";
import { HUD_TEXTS } from "../hud/texts.en-fr";
import { ITEM_EFFECT_TEXTS } from "../items/texts.en-fr";
import { BUILD_TEXTS } from "../menu/build/texts-build.en-fr";
import { CUSTOMIZE_TEXTS } from "../menu/customize/texts-customize.en-fr";
import { LEADERBOARD_TEXTS } from "../menu/leaderboard/texts-leaderboard.en-fr";
import { MARKET_TEXTS } from "../menu/market/texts-market.en-fr";
import { MISSION_TEXTS } from "../menu/missions/texts-missions.en-fr";
import { NEWS_TEXTS } from "../menu/news/texts-news.en-fr";
import { PATCH_TEXTS } from "../menu/patches/texts-patches.en-fr";
import { PROFILE_TEXTS } from "../menu/profile/texts-profile.en-fr";
import { MENU_TEXTS } from "../menu/texts.en-fr";
import { GACHA_TEXTS } from "../menu/texts-gacha.en-fr";
import { WIKI_TEXTS } from "../menu/wiki/texts-wiki.en-fr";
import { WIKI_ARTICLE_TEXTS } from "../menu/wiki/texts-wiki-articles.en-fr";
import { WIKI_FIGHT_TEXTS } from "../menu/wiki/texts-wiki-fights.en-fr";
import { WIKI_PLACE_TEXTS } from "../menu/wiki/texts-wiki-places.en-fr";
import { MODE_TEXTS } from "../modes/texts.en-fr";
import { LEAGUE_TEXTS } from "../modes/texts-league.en-fr";
import { MOUNTAIN_TEXTS } from "../modes/texts-mountain.en-fr";
import { CHAT_TEXTS } from "../net/chat/texts-chat.en-fr";
import { CLAN_TEXTS } from "../net/clan/texts-clans.en-fr";
import { COOP_TEXTS } from "../net/coop/texts-coop.en-fr";
import { LOBBY_TEXTS } from "../net/coop/texts-lobby.en-fr";
import { FRIEND_TEXTS } from "../net/friends/texts-friends.en-fr";
import { REPORT_TEXTS } from "../net/report/texts-reports.en-fr";
import { SKIN_TEXTS } from "../sprites/texts-skins.en-fr";
import { WORLD_TEXTS } from "../world/texts.en-fr";
import { frenchSpaces } from "./number-marks";
import type { SourceTable } from "./tables";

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
  game: [...GAME_TEXTS, ...LAST_BLOW_TEXTS, ...OPTION_TEXTS, ...SAVED_RUN_TEXTS, ...HELP_TEXTS],
  combat: [...COMBAT_TEXTS, ...BOSS_FIGHT_TEXTS],
  world: [...WORLD_TEXTS],
  creatures: [...CREATURE_TEXTS, ...SKIN_TEXTS, ...BOSS_TEXTS],
  items: [...ITEM_TEXTS, ...ITEM_EFFECT_TEXTS],
  account: [...ACCOUNT_TEXTS, ...ACCOUNT_MESSAGES, ...SIGN_IN_TEXTS, ...ACCOUNT_PAGE_TEXTS, ...SERVICE_TEXTS],
  together: [...COOP_TEXTS, ...CHAT_TEXTS, ...CLAN_TEXTS, ...LOBBY_TEXTS, ...FRIEND_TEXTS, ...REPORT_TEXTS],
};

export const TEXTS: TextRow[] = Object.values(TOPICS).flat();

export const DICTIONARIES: Record<"en" | "fr", SourceTable> = {
  en: Object.fromEntries(TEXTS.map(([spanish, english]) => [spanish, english])),
  fr: Object.fromEntries(TEXTS.map(([spanish, , french]) => [spanish, frenchSpaces(french)])),
};
