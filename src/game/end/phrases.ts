/** How the end screen names what happened: a title, and a line that says where. */
import { G } from "../../namespace";
import type { Game } from "../game";
import { armoredBossName, finalBossName, LEAGUE, MOUNTAIN } from "../role-names";

export interface EndTexts {
  title: string;
  place: string;
}

/**
 * Here a league run that was neither won nor quit counts as a fall, and the place is the floor
 * reached.
 */
function leagueTexts(game: Game, won: boolean, here: string): EndTexts {
  if (won) {
    return {
      title: `¡Campeón de la ${LEAGUE.name}!`,
      place: `Has vencido al ${LEAGUE.elite} y al Campeón ${LEAGUE.champion}`,
    };
  }
  return { title: game.runQuit ? "Liga terminada" : "Has caído en la Liga", place: here };
}

/**
 * Shows progress on the trainer as a count out of six, 0 when the run holds no such state.
 */
function mountainTexts(game: Game, won: boolean, floorName: string): EndTexts {
  if (won) return { title: `¡Has vencido a ${MOUNTAIN.trainer}!`, place: `La cima del ${MOUNTAIN.name} es tuya` };
  return {
    title: game.runQuit ? "Subida terminada" : `Has caído en el ${MOUNTAIN.name}`,
    place: `${floorName} · ${MOUNTAIN.trainer}: ${game.plateado?.rojo ?? 0} de 6`,
  };
}

/**
 * The armoured boss's win is asked for first, since the general win below would otherwise name the
 * final boss instead. Party wording starts at two players.
 */
function classicTexts(game: Game, won: boolean, here: string): EndTexts {
  const party = game.players.length > 1;
  if (won && game.runAco) {
    const boss = armoredBossName();
    return {
      title: party ? "¡Habéis completado la partida!" : "¡Has completado la partida!",
      place: game.struct < 2 ? `${boss} ha caído en la planta 30` : `${boss} ha caído en el capítulo 4`,
    };
  }
  if (won) {
    return {
      title: `${party ? "¡Habéis derrotado" : "¡Has derrotado"} a ${finalBossName()}!`,
      place: "La mazmorra está en paz... por ahora",
    };
  }
  const fallen = party ? "Habéis caído" : "Has caído";
  // A run can go on after the final boss has fallen; when it then ends without a win, the place
  // still mentions that victory.
  return {
    title: game.runQuit ? "Partida terminada" : fallen,
    place: game.runWon ? `${here} · venciste a ${finalBossName()}` : here,
  };
}

/**
 * A league run without its league state falls through to the classic texts. The mountain gets the
 * bare floor name, the others the floor label as well.
 */
export function endTexts(game: Game, won: boolean): EndTexts {
  const floorName = game.floorDef?.name ?? "";
  const here = `${G.floorLabel(game)} · ${floorName}`;
  if (game.runMode === "liga" && game.liga) return leagueTexts(game, won, here);
  if (game.runMode === "plateado") return mountainTexts(game, won, floorName);
  return classicTexts(game, won, here);
}
