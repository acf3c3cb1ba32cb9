/** The panel with all its tabs, in the order in which they stand, and the looks and states of those with a desk. */
import botSheet from "../../styles/overlays/staff-bot.css?inline";
import formsSheet from "../../styles/overlays/staff-forms.css?inline";
import itemsSheet from "../../styles/overlays/staff-items.css?inline";
import newsSheet from "../../styles/overlays/staff-news.css?inline";
import reportsSheet from "../../styles/overlays/staff-reports.css?inline";
import roomsSheet from "../../styles/overlays/staff-rooms.css?inline";
import { addSheet } from "../account/overlay/frame";
import { G } from "../namespace";
import { botState, botTab, loadBot } from "./bot/bot";
import { bench } from "./items/bench";
import { itemsTab } from "./items/items";
import { logTab } from "./log";
import { maintenanceTab } from "./maintenance";
import { loadNews, newsState, newsTab } from "./news/news";
import { isBusy, tabs } from "./panel";
import { playersTab } from "./players/players";
import { type Cases, cases, loadCases } from "./reports/cases";
import { reportsTab } from "./reports/reports";
import { loadRooms, roomsState, roomsTab } from "./rooms/rooms";
import { sanctionsTab } from "./sanctions";
import { summaryTab } from "./summary/summary";
import { adminTab } from "./tab";

/** What a tab shows, and how it is loaded anew. */
interface Desk<State> {
  /**
   * The very object that the desk's own module works with, not a copy. `readonly` forbids putting
   * another in its place, but its contents change.
   */
  readonly state: State;
  load(): Promise<void>;
}

/**
 * Merged into the existing interface. The entries are optional because the namespace exists before
 * this module has run, so whoever reads them must allow for undefined.
 */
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

// `busy` is asked of the panel at each reading and never stored, so it cannot go stale. It has no
// setter: assigning to it from a module throws.
for (const state of [cases, botState, newsState, bench]) {
  Object.defineProperty(state, "busy", { get: isBusy, enumerable: true });
}

// The `?inline` imports only give the CSS as text; without these calls none of it would reach the
// page.
addSheet("desks-style", formsSheet);
addSheet("rm-style", roomsSheet);
addSheet("rq-style", reportsSheet);
addSheet("bt-style", botSheet);
addSheet("nw-style", newsSheet);
addSheet("ie-style", itemsSheet);

tabs.push(...[summaryTab, playersTab, sanctionsTab, logTab, maintenanceTab].map(adminTab));
// Put before whatever other modules have already added, in the order written here. Without an
// `AdminPanel` the whole statement is skipped.
G.AdminPanel?.ext.tabs.unshift(...[roomsTab, reportsTab, botTab, newsTab, itemsTab].map(adminTab));

export { close, isOpen, open, redraw, tell } from "./panel";
