/** Every piece by the key of its track. */
import type { Song } from "../score/song";
import { bosses } from "./bosses";
import { endings } from "./endings";
import { floors } from "./floors";
import { home, pocketHome } from "./home";
import { rooms } from "./rooms";
import { screens } from "./screens";

/**
 * Later entries win when a key occurs twice, so the places of the two spreads matter: a menu key
 * in screens would replace home, while menu_old, written after that spread, would hold against it.
 * The keys are not the songs' own names: win holds the song named victory, and floor1 the one
 * named forest. Since the type accepts any string as a key, a misspelt one still compiles under
 * the usual settings and gives undefined at run time.
 */
export const SONGS: Record<string, Song> = {
  menu: home,
  ...screens,
  menu_old: pocketHome,
  floor1: floors.forest,
  floor2: floors.cave,
  floor3: floors.tower,
  floor4: floors.mansion,
  floor5: floors.sky,
  boss: bosses.boss,
  boss2: bosses.rider,
  final: bosses.final,
  ...rooms,
  win: endings.victory,
  dead: endings.defeat,
};
