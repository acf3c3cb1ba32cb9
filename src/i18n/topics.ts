/** Texts that are read before anybody plays, by topic: they come first. The build reads this table too. */
export const IN_MENUS: ReadonlySet<string> = new Set(["account", "display", "menus", "modes", "creatures"]);
