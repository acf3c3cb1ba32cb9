/** The panel with all its tabs, in the order in which they stand. */
import { G } from "../namespace";
import { deskTabs } from "./desks";
import { logTab } from "./log";
import { maintenanceTab } from "./maintenance";
import { tabs } from "./panel";
import { playersTab } from "./players/players";
import { sanctionsTab } from "./sanctions";
import { summaryTab } from "./summary/summary";
import { adminTab } from "./tab";

tabs.push(...[summaryTab, playersTab, sanctionsTab, logTab, maintenanceTab].map(adminTab));
G.AdminPanel?.ext.tabs.unshift(...deskTabs.map(adminTab));

export { close, isOpen, open, redraw, tell } from "./panel";
