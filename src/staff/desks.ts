/** The tabs where the staff work on what players meet: rooms, reports, codes, news and items. */
import botSheet from "../../styles/overlays/staff-bot.css?inline";
import formsSheet from "../../styles/overlays/staff-forms.css?inline";
import itemsSheet from "../../styles/overlays/staff-items.css?inline";
import newsSheet from "../../styles/overlays/staff-news.css?inline";
import reportsSheet from "../../styles/overlays/staff-reports.css?inline";
import roomsSheet from "../../styles/overlays/staff-rooms.css?inline";
import { addSheet } from "../account/overlay-frame";
import { G } from "../namespace";
import { botState, botTab, loadBot } from "./bot/bot";
import { itemsTab } from "./items/items";
import { loadNews, newsState, newsTab } from "./news/news";
import { type Cases, cases, loadCases } from "./reports/cases";
import { reportsTab } from "./reports/reports";
import { loadRooms, roomsState, roomsTab } from "./rooms/rooms";

/** What a tab shows, and how it is loaded anew. */
interface Desk<State> {
  readonly state: State;
  load(): Promise<void>;
}

declare module "../namespace" {
  /** There once the staff's panel was fetched. */
  interface Namespace {
    RoomsAdmin?: Desk<typeof roomsState>;
    ReportsAdmin?: Desk<Cases>;
    BotAdmin?: Desk<typeof botState>;
    NewsAdmin?: Desk<typeof newsState>;
  }
}

G.RoomsAdmin = { state: roomsState, load: loadRooms };
G.ReportsAdmin = { state: cases, load: loadCases };
G.BotAdmin = { state: botState, load: loadBot };
G.NewsAdmin = { state: newsState, load: loadNews };

addSheet("desks-style", formsSheet);
addSheet("rm-style", roomsSheet);
addSheet("rq-style", reportsSheet);
addSheet("bt-style", botSheet);
addSheet("nw-style", newsSheet);
addSheet("ie-style", itemsSheet);

export const deskTabs = [roomsTab, reportsTab, botTab, newsTab, itemsTab];
