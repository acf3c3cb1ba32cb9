/** How far a run went: floor numbers, what it would earn, infinite tiers, and which chapters stand open. */
import type { FormKey } from "../../data/creature";
import { extend, G } from "../../namespace";
import type { Game } from "../game";
import { finalsOf } from "../role-names";
import type { OpenChapters } from "./fields";

/** What a fallen mega boss earned, shown by the display. */
export interface MegaSummary {
  t: number;
  floor: number;
  dex: FormKey;
  name: string;
  classic: boolean;
  tickets: number;
  ticketsTotal: number;
  fichas: number;
  coins: number;
  fade?: number;
}

export interface RunRewards {
  fichas: number;
  tickets: number;
  classic: boolean;
}

export interface GameProgression {
  /** The floor's number as records count it. */
  progFloor(): number;
  /** What the account would pay if the run ended now. */
  runRewards(): RunRewards;
  /** Tickets for the n-th mega boss of a run. */
  megaTicketsFor(n: number): number;
  showMegaSummary(dex: FormKey, name: string): void;
  infTier(floor?: number): number;
  infMult(floor?: number): number;
  chapterOpen(key: string): boolean;
  capOpenNow(): OpenChapters;
}

declare module "../game" {
  interface Game extends GameProgression {}
}

/** The classic run's length in floors, as records count them. */
const CLASSIC = 30;

/** The key that beating a chapter's final grants, whichever of its rows was fought. */
export const finalKey = (bossKey: string): string => `fin:${bossKey.replace(/_final$/, "")}`;

function finalRewards(finals: string[]): [fichas: number, tickets: number] {
  const paid = [...new Set(finals)].map((key) => G.FINAL_REWARD[key] ?? [0, 0]);
  return [paid.reduce((sum, [fichas]) => sum + fichas, 0), paid.reduce((sum, [, tickets]) => sum + tickets, 0)];
}

/** From the third mega boss on tickets grow dear, provided that the armoured one was among them. */
function megaTickets(game: Game, megas: number, armored: boolean): number {
  if (!armored) return 2 * megas;
  if (megas <= 3) return 2 * Math.max(megas - 1, 0) + 5;
  let sum = 0;
  for (let n = 1; n <= megas; n++) sum += game.megaTicketsFor(n);
  return sum;
}

export function setupProgression(): void {
  extend<Game, GameProgression>(G.Game.prototype, {
    progFloor() {
      const chapters = this.runMode === "classic" && this.struct >= 2;
      return chapters ? G.chapterProgress(this.floorIndex) : this.floorIndex + 1;
    },

    runRewards() {
      const floor = this.progFloor();
      const kills = Math.min(this.teamKills(), 2000);
      const megas = Math.min(this.runMegas, Math.floor(floor / 10));
      const armored = this.runAco && floor >= CLASSIC;
      const classic = 30 + 15 * Math.min(floor, CLASSIC) + Math.floor((3 * kills) / 10) + (this.runWon ? 300 : 0);
      const beyond = 15 * Math.max(floor - CLASSIC, 0) + 150 * megas;
      const [finalFichas, finalTickets] = finalRewards(this.finals);
      return {
        fichas: Math.min(1200, classic) + beyond + finalFichas,
        tickets: megaTickets(this, megas, armored) + finalTickets,
        classic: true,
      };
    },

    megaTicketsFor(n) {
      if (n <= 2) return 2;
      return n === 3 ? 5 : 5 * (n - 2);
    },

    showMegaSummary(dex, name) {
      const { fichas, tickets, classic } = this.runRewards();
      this.megaSum = {
        t: 0,
        floor: this.floorIndex + 1,
        dex,
        name,
        classic,
        tickets: this.megaTicketsFor(this.runMegas || 1),
        ticketsTotal: tickets,
        fichas,
        coins: this.player?.stats.coins ?? 0,
      };
    },

    infTier(floor) {
      const depth = floor ?? this.scaleFloor();
      return this.runInf && depth >= CLASSIC ? Math.floor((depth - CLASSIC) / 10) + 1 : 0;
    },

    infMult(floor) {
      const depth = floor ?? this.scaleFloor();
      return this.runInf && depth >= CLASSIC ? G.infMult(depth, false) : 1;
    },

    chapterOpen(key) {
      if (G.query.all === "1" || G.query.caps === "1") return true;
      const { unlocks, wins } = this.save;
      const beaten = (boss: string) => Boolean(unlocks[finalKey(boss)]);
      switch (key) {
        case "cap5":
          return wins >= G.CAP5_WINS || Boolean(unlocks["cap:5"]);
        case "cap6":
          return finalsOf(5).some(beaten) || Boolean(unlocks["cap:6"]);
        case "vacio":
          return finalsOf(6).filter(beaten).length >= 2 || Boolean(unlocks["cap:vacio"]);
        default:
          return false;
      }
    },

    capOpenNow() {
      return { cap5: this.chapterOpen("cap5"), cap6: this.chapterOpen("cap6"), vacio: this.chapterOpen("vacio") };
    },
  });
}
