/**
 * The gacha: the player chooses a banner, draws one creature or ten, sees them revealed, and may play with a new one right
 * away. Here stands what keys and pointer do; what a draw is, the account and its backend decide.
 */
import type { GachaPullResult } from "../../account/records";
import { clickedOn, type Game } from "../../game/game";
import { extend, G, set } from "../../namespace";
import { confirmed, hit } from "../controls";
import { installScreens } from "../screens";
import { bannerCount, creaturesOf, isLocked, type Pulls, thumbsOf } from "./banners";
import { bannerCard, PULL_BUTTONS, SIGN_IN } from "./layout";
import { loadOrbs } from "./orbs";
import { pull } from "./pull";
import { type ResultAct, stepResult } from "./result-controls";
import { stepReveal } from "./reveal/step";
import type { GachaSlot } from "./reveal/timeline";

export interface GachaRecord {
  phase: "idle" | "waiting" | "reveal" | "result";
  /** Steps on this screen, since the draw, or since its reveal began. */
  t: number;
  /** The chosen banner, and the steps since it was chosen. */
  region: number;
  regT: number;
  /** The focused button: one draw, or ten. */
  sel: 0 | 1;
  /** So many are drawn or on show. */
  n: Pulls;
  res: GachaPullResult | null;
  /** What went wrong, and for how many steps it is still told. */
  err: string | null;
  errT: number;
  /** The reveal's last step, and where each of ten stands. */
  end: number;
  slots: GachaSlot[];
  /** So many more steps Enter buys nothing. */
  breath: number;
  /** The focused control under the result. */
  act: ResultAct;
}

type Count = [held: number, total: number, shiny: number];

export interface GachaScreen {
  openGacha(): void;
  gachaPull(count: Pulls): Promise<void>;
  updateGacha(): void;
  gachaRegCount(banner: number): Count;
}

declare module "../../game/game" {
  interface Game extends GachaScreen {
    gacha?: GachaRecord;
  }
}

export const offersSignIn = ({ region }: GachaRecord): boolean => !isLocked(region) && !G.Account.canGacha();

function chooseBanner(game: Game, record: GachaRecord, banner: number): void {
  if (banner === record.region) return;
  set(record, { region: banner, regT: 0 });
  game.gachaRegion = banner;
  G.Audio.select();
}

function stepBanners(game: Game, record: GachaRecord): void {
  const count = bannerCount();
  const turn = Number(hit("e", "ArrowDown", "s")) - Number(hit("q", "ArrowUp", "w"));
  if (turn) chooseBanner(game, record, (record.region + turn + count) % count);
  for (let banner = 0; banner < count; banner++) {
    if (clickedOn(game, bannerCard(banner, count))) chooseBanner(game, record, banner);
  }
}

function stepPulls(game: Game, record: GachaRecord): void {
  if (hit("ArrowLeft", "a")) record.sel = 0;
  if (hit("ArrowRight", "d")) record.sel = 1;
  const one = clickedOn(game, PULL_BUTTONS[1]);
  const ten = clickedOn(game, PULL_BUTTONS[10]);
  if (one || ten) void game.gachaPull(one ? 1 : 10);
  else if (confirmed() && !record.breath) void game.gachaPull(record.sel ? 10 : 1);
}

function stepIdle(game: Game, record: GachaRecord): void {
  record.regT++;
  stepBanners(game, record);
  if (G.Account.canGacha()) stepPulls(game, record);
  else if (clickedOn(game, SIGN_IN) || hit("Enter")) {
    record.err = null;
    void G.Account.cardAction();
  }
  record.breath = Math.max(0, record.breath - 1);
  if (record.phase !== "idle" || !(clickedOn(game, G.UI.BACK) || hit("Escape"))) return;
  G.Audio.select();
  game.state = "menu";
}

const hover = { banner: -1, since: 0 };
/** Somebody who rests so long on a banner may well choose it. */
const INTERESTED = 18;
let asked = "";

/** The creatures' thumbnails, for the chosen banner and for the one that is looked at. */
function loadThumbs(game: Game, record: GachaRecord): void {
  const { Sprites } = G;
  const group = thumbsOf(record.region);
  if (group !== asked) {
    asked = group;
    void Sprites.thumbs(["covers", group]);
  }
  const count = bannerCount();
  const cards = Array.from({ length: count }, (_, banner) => bannerCard(banner, count));
  const banner = record.phase === "idle" ? game.hoverIdx(cards) : -1;
  if (banner !== hover.banner) set(hover, { banner, since: game.frame });
  if (banner < 0 || banner === record.region || game.frame - hover.since !== INTERESTED) return;
  void Sprites.thumbs(thumbsOf(banner));
}

const PHASES: Record<GachaRecord["phase"], (game: Game, record: GachaRecord) => void> = {
  idle: stepIdle,
  waiting: () => {},
  reveal: stepReveal,
  result: stepResult,
};

const COUNTED_FOR = 30;
const counts = new Map<number, { frame: number; count: Count }>();

export function setupGacha(): void {
  extend<Game, GachaScreen>(G.Game.prototype, {
    openGacha() {
      this.gacha = {
        phase: "idle",
        t: 0,
        region: this.gachaRegion ?? 0,
        regT: 0,
        sel: 0,
        n: 1,
        res: null,
        err: null,
        errT: 0,
        end: 0,
        slots: [],
        breath: 0,
        act: "continue",
      };
      loadOrbs();
      this.state = "gacha";
    },

    async gachaPull(count) {
      if (this.gacha) await pull(this, this.gacha, count);
    },

    updateGacha() {
      const record = this.gacha;
      if (!record) return;
      record.t++;
      if (record.errT > 0 && --record.errT === 0) record.err = null;
      PHASES[record.phase](this, record);
      loadThumbs(this, record);
    },

    gachaRegCount(banner) {
      const known = counts.get(banner);
      if (known && Math.abs(this.frame - known.frame) <= COUNTED_FOR) return known.count;
      const creatures = creaturesOf(banner);
      const count: Count = [
        creatures.filter((char) => this.unlocked(char)).length,
        creatures.length,
        creatures.filter((char) => this.hasShiny(char)).length,
      ];
      counts.set(banner, { frame: this.frame, count });
      return count;
    },
  });

  installScreens({
    gacha: { step: (game) => game.updateGacha(), draw: (game, ctx) => game.drawGacha(ctx), music: "gacha" },
  });
}
