/** The tabs where the staff work on what players meet: rooms, reports, codes, news and items. */
import botSheet from "../../styles/overlays/staff-bot.css?inline";
import formsSheet from "../../styles/overlays/staff-forms.css?inline";
import itemsSheet from "../../styles/overlays/staff-items.css?inline";
import newsSheet from "../../styles/overlays/staff-news.css?inline";
import reportsSheet from "../../styles/overlays/staff-reports.css?inline";
import roomsSheet from "../../styles/overlays/staff-rooms.css?inline";
import { addSheet } from "../account/overlay-frame";
import { botTab } from "./bot/bot";
import { itemsTab } from "./items/items";
import { newsTab } from "./news/news";
import { reportsTab } from "./reports/reports";
import { roomsTab } from "./rooms/rooms";

const SHEETS = [formsSheet, roomsSheet, reportsSheet, botSheet, newsSheet, itemsSheet];

addSheet("desks-style", SHEETS.join("\n"));

export const deskTabs = [roomsTab, reportsTab, botTab, newsTab, itemsTab];
