/** The panel with all its tabs, in the order in which they stand. */
import { deskTabs } from "./desks";
import { logTab } from "./log";
import { maintenanceTab } from "./maintenance";
import { tabs } from "./panel";
import { playersTab } from "./players/players";
import { sanctionsTab } from "./sanctions";
import { summaryTab } from "./summary/summary";

tabs.push(summaryTab, playersTab, sanctionsTab, logTab, maintenanceTab, ...deskTabs);

export { close, isOpen, open } from "./panel";
