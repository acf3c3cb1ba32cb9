/** The credits: a roll that moves by itself, links to click, and a thank-you for whoever stays to the end. */
import { openAddress } from "../../core/browser/address";
import { extend, G } from "../../namespace";
import { clickedOn, type Game, type Rect } from "../game";
import { type CreditLine, creditLines, LEGAL } from "./credits-lines";

export interface GameCredits {
  buildCredits(): CreditLine[];
  updateCredits(): void;
  /** Asks the account for the reward; what comes of it stands in `creditsMsg`. */
  claimCreditsReward(): void;
}

/** What the account adds, for the first time alone. */
export interface CreditsReward {
  add_fichas?: number;
  add_tickets?: number;
}

declare module "../game" {
  interface Game extends GameCredits {
    creditLines?: CreditLine[];
    /** The reward was asked for on this visit. */
    creditsDone?: boolean;
    /** A text or the reward, and the steps since. */
    creditsMsg?: { text?: string; reward?: CreditsReward; t: number } | null;
    /** The links that can be clicked now. */
    creditHot?: (Rect & { url: string })[];
  }
}

/** The part of the stage in which the roll is seen. */
export const WINDOW: Rect = { x: 152, y: 76, w: 720, h: 428 };
export const LINE_H = 20;
const BUTTON = { y: 534, w: 150, h: 28 };
export const LEGAL_BUTTON: Rect = { x: WINDOW.x + WINDOW.w - BUTTON.w, ...BUTTON };
export const COMMUNITY_BUTTON: Rect = { x: WINDOW.x, ...BUTTON };

const SPEED = { alone: 0.6, keys: 6, wheel: 40 };
/** So much before the last line has left, everything was read. */
const READ = 60;

/** How far the roll moves until its last line has left the window. */
const rollLength = (lines: readonly CreditLine[]): number => LINE_H * lines.length + WINDOW.h;

function roll(game: Game): void {
  const { Input } = G;
  const down = Input.down("ArrowDown") || Input.down("s");
  const up = Input.down("ArrowUp") || Input.down("w");
  const step = down ? SPEED.keys : up ? -SPEED.keys : SPEED.alone;
  game.creditsScroll = Math.max(0, game.creditsScroll + step + SPEED.wheel * Input.mouse.wheel);
  if (!game.creditLines) return;
  const length = rollLength(game.creditLines);
  if (!game.creditsDone && game.creditsScroll >= length - READ) {
    game.creditsDone = true;
    game.claimCreditsReward();
  }
  if (game.creditsScroll > length) game.creditsScroll = 0;
}

function follow(url: string): void {
  if (url === LEGAL) G.Legal?.open();
  else openAddress(url);
}

function clickLinks(game: Game): void {
  const link = game.creditHot?.find((area) => clickedOn(game, area));
  if (link) follow(link.url);
  else if (clickedOn(game, LEGAL_BUTTON)) follow(LEGAL);
  else if (G.UI.DISCORD_URL && clickedOn(game, COMMUNITY_BUTTON)) G.UI.openDiscord();
  else return;
  G.Audio.confirm();
}

/** The claim may be made again once the roll comes round. */
function refuse(game: Game, error: unknown): void {
  const { claimed, userMsg } = (error ?? {}) as { claimed?: boolean; userMsg?: string }; // what the account throws
  const text = claimed ? "¡Gracias por ver los créditos!" : (userMsg ?? "No se pudo dar el premio");
  game.creditsMsg = { text, t: 0 };
  if (!claimed) game.creditsDone = false;
}

export function setupCredits(): void {
  extend<Game, GameCredits>(G.Game.prototype, {
    buildCredits: creditLines,

    updateCredits() {
      if (G.Legal?.blocks()) return;
      roll(this);
      if (this.creditsMsg) this.creditsMsg.t++;
      clickLinks(this);
      const back = clickedOn(this, G.UI.BACK);
      if (back) G.Audio.select();
      if (back || G.Input.hit("Enter") || G.Input.hit("Escape")) this.state = "menu";
    },

    claimCreditsReward() {
      const { Account, Audio } = G;
      const say = (text: string) => {
        this.creditsMsg = { text, t: 0 };
      };
      if (!Account.user) {
        say("Inicia sesión o juega como invitado para recibir el premio de los créditos");
        return;
      }
      if (Account.creditsClaimed()) {
        say("¡Gracias por ver los créditos!");
        return;
      }
      say("Recibiendo el premio...");
      Account.claimCreditsReward().then(
        (reward) => {
          this.creditsMsg = { reward, t: 0 };
          Audio.confirm();
        },
        (error) => refuse(this, error),
      );
    },
  });
}
