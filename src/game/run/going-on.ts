/** A won run may go on: the questions, and the trapdoors that open after a yes. */
import type { TrapRoute } from "../../combat/things/trapdoor";
import type { Vector } from "../../core/math";
import { extend, G } from "../../namespace";
import type { Room } from "../../world/room/room";
import type { Game } from "../game";
import { armoredBossName, finalNames, finalsOf, lastPlace, routesOf } from "../role-names";

export interface GameGoingOn {
  askInfinite(): void;
  continueInfinite(): void;
  askRoute(): void;
  continueRoute(): void;
}

declare module "../game" {
  interface Game extends GameGoingOn {}
}

interface Question {
  title: string;
  body: string[];
  yes: string;
}

const STILL_A_WIN = "Aunque caigas, la partida sigue contando como victoria.";
/** Steps until a question that was answered behind another screen, or replaced by another one, comes again. */
const ASK_AGAIN = 30;

/** A way down, given from the room's centre. */
interface Way extends Vector {
  route?: TrapRoute;
  /** How far around it rocks give way. */
  reach?: number;
  /** Cracked and shut until a blast uncovers it. */
  hidden?: boolean;
}

/**
 * The offset counts from the room's centre: with that at (512, 288), x 0 and y 90 give (512, 378).
 * Rocks go before the trapdoor joins the room.
 */
export function openTrapdoor(game: Game, room: Room, { x, y, route, reach = 80, hidden }: Way): void {
  const trapdoor = new G.Trapdoor(G.C.CX + x, G.C.CY + y);
  room.clearSpot(trapdoor.x, trapdoor.y, reach, game);
  if (route) trapdoor.route = route;
  if (hidden) {
    trapdoor.hiddenAlt = true;
    trapdoor.phase = "closed";
  }
  room.others.push(trapdoor);
  room.makeWay();
}

/** A machine answers for itself; without dialogs the run ends. */
async function ask(game: Game, question: Question, goOn: () => void): Promise<void> {
  // A bot gets no dialog: it goes on only if the query has inf=1, and otherwise the countdown to
  // victory is cut to 1.
  if (G.Bot.active) {
    if (G.query.inf === "1") goOn();
    else game.winT = 1;
    return;
  }
  if (G.Coop.dedicatedServer()) {
    goOn();
    return;
  }
  // The await below can outlast this run. The number is compared before winAsking is cleared,
  // because by then the flag may belong to a newer run's question.
  const run = game.runNo;
  game.winAsking = true;
  // Without a Confirm the optional call gives undefined, which counts as a no, so the run does not
  // wait for ever.
  const yes = (await G.Confirm?.ask({ ...question, no: "Terminar partida", sudden: true })) ?? false;
  if (game.runNo !== run) return;
  game.winAsking = false;
  if (game.runEnded) return;
  // Tested before the answer itself, so a no is dropped here just like a yes: outside play, or
  // with another question open, neither takes effect and winAsk schedules a repeat.
  if (game.state !== "play" || G.Confirm?.open) game.winAsk = ASK_AGAIN;
  else if (yes) goOn();
  else game.winT = 1;
}

function infiniteQuestion(game: Game): Question {
  if (game.struct < 2) {
    return {
      title: "¡Has completado el modo Clásico!",
      body: [
        "Puedes terminar aquí con la victoria, o seguir bajando en <b>modo infinito</b>: zonas de 10 plantas con sus propias reglas y un guardián al final, cada planta un poco más dura.",
        "Cada planta sigue dando <b>fichas</b> y cada mega jefe, <b>Tickets Mega</b> (cada vez más).",
        STILL_A_WIN,
      ],
      yes: "Continuar en modo infinito",
    };
  }
  return {
    title: `¡Has vencido a ${finalNames(finalsOf(7))[0]}!`,
    body: [
      `Puedes terminar aquí con la victoria, o seguir al <b>${lastPlace()} infinito</b>: zonas de 10 plantas, cada vez más duras, con un guardián al final de cada una.`,
      "Cada mega jefe sigue dando <b>Tickets Mega</b>, cada vez más.",
      STILL_A_WIN,
    ],
    yes: `Seguir al ${lastPlace()}`,
  };
}

/**
 * Names are taken by position: routesOf(5) must give at least one dark final and two light ones,
 * or the text would read "undefined".
 */
function routeQuestion(): Question {
  const { dark, light } = routesOf(5);
  const [darkFinal] = finalNames(dark.final);
  const [first, second] = finalNames(light.final);
  return {
    title: "¡Has completado el Capítulo 4!",
    body: [
      "Puedes terminar aquí con la victoria, o seguir bajando: dos trampillas llevan al <b>Capítulo 5</b>.",
      `La <b>oscura</b> baja al ${dark.name} (${darkFinal}); la <b>luminosa</b>, a la ${light.name} (${first} o ${second}).`,
      STILL_A_WIN,
    ],
    yes: "Seguir al Capítulo 5",
  };
}

export function setupGoingOn(): void {
  extend<Game, GameGoingOn>(G.Game.prototype, {
    askInfinite() {
      // Only chapter 4 of a classic run with struct 2 or more forks into two routes; other wins,
      // such as chapter 7's, lead to the infinite floors.
      const afterChapter4 = this.runMode === "classic" && this.struct >= 2 && this.floorDef?.chapter === 4;
      if (afterChapter4) this.askRoute();
      else ask(this, infiniteQuestion(this), () => this.continueInfinite());
    },

    continueInfinite() {
      // Until this is set, infTier stays 0 and infMult 1 at any depth; afterwards depth 30 is tier
      // 1 and depth 40 tier 2.
      this.runInf = true;
      if (this.room) openTrapdoor(this, this.room, { x: 0, y: 90 });
      if (this.struct >= 2) {
        const promise = "Zonas de 10 plantas con su guardián · cada mega jefe da Tickets Mega";
        this.bannerShow(`¡${lastPlace()} infinito!`, promise);
      } else {
        this.bannerShow("¡Modo infinito!", "Dificultad ×5 hasta la planta 40 · cada mega jefe da Tickets Mega");
      }
      if (G.Coop.isHost) G.Coop.rec("inf", [1]);
      this.saveRun();
    },

    askRoute() {
      // newFloor fills capOpen once, so wins gained during this run do not open the chapter for
      // it. While it is closed no question is put, and victory follows after 240 steps, four
      // seconds at 60 a second.
      if (!(this.capOpen ?? this.capOpenNow()).cap5) {
        this.bannerShow("Capítulo 5 cerrado", `Vence a ${armoredBossName()} ${G.CAP5_WINS} veces para abrirlo`);
        this.winT = 240;
        return;
      }
      ask(this, routeQuestion(), () => this.continueRoute());
    },

    continueRoute() {
      const { dark, light } = routesOf(5);
      if (this.room) {
        // nextFloor copies the chosen trapdoor's route to the run, and on routed floors
        // drawFloorSeed keeps it in the seed's parity: a draw of 1001 becomes 1000 for dark and
        // stays 1001 for light.
        openTrapdoor(this, this.room, { x: -160, y: 90, route: "dark" });
        openTrapdoor(this, this.room, { x: 160, y: 90, route: "light" });
      }
      this.bannerShow("¡Elige tu camino!", `Trampilla oscura: ${dark.name} · luminosa: ${light.name}`);
      this.saveRun();
    },
  });
}
