/** On the end screen, under the rewards: who felled the player, and how to get away from it next time. */
import { writeAbout, writeWithin } from "../../hud/text/fitted";
import { G, wrap } from "../../namespace";
import type { Game, Rect } from "../game";
import type { Blow, Danger } from "./last-blow";

type Ctx = CanvasRenderingContext2D;

/** From the middle of the stage. */
const PLACE: Rect = { x: -118, y: 134, w: 484, h: 54 };
/** It is there as soon as one can leave the end screen. */
const APPEARS = { from: 16, steps: 14 };
/**
 * Side of the portrait, and how far the text moves right to clear it: 12 + 42 = 54 with a foe, 12
 * without.
 */
const FACE = 42;
const BAR = 112;
const LABEL = "#8a8a9a";
const LINE = "#ff6a6a";

const ADVICE: Record<Danger, string> = {
  touch: "Su cuerpo hiere: no dejes que te arrincone y dispara de lejos.",
  charge: "Embiste en línea recta: apártate a un lado en cuanto se prepare.",
  shot: "Sus disparos vuelan rectos: esquívalos de lado, no hacia atrás.",
  homing: "Sus disparos te siguen: muévete en círculo hasta que se agoten.",
  marked: "El suelo avisa antes de cada golpe: sal de lo marcado a tiempo.",
  ground: "Ese suelo hiere mientras lo pisas: sal de él por lo más corto.",
  gas: "El gas hiere: aléjate y espera a que se disipe.",
  blast: "Lo que parpadea va a estallar: aléjate cuanto antes.",
};

/** What a boss's own moves ask for, where that is more. */
const MOVE_ADVICE: Partial<Record<string, string>> = {
  needles: "Las agujas se paran y estallan: no te quedes cerca de ellas.",
  spiral: "Camina con la espiral: entre sus brazos hay sitio.",
  ring: "Aléjate: cuanto más lejos, más hueco entre disparo y disparo.",
  chain: "Una línea anuncia cada embestida: crúzala hacia un lado.",
  dive: "Su sombra enseña dónde caerá: no dejes de correr.",
  wall: "El muro tiene un hueco: búscalo antes de que llegue.",
};

/**
 * The bar spans 484 - 112 - 12 = 360 to 472, and its caption is aligned to that same right edge.
 */
function drawBossLife(ctx: Ctx, left: number): void {
  const x = PLACE.w - BAR - 12;
  // At least 1, because a boss that is still alive should not read as 0 %: 0.002 gives 0.2, which
  // rounds to 0.
  const share = Math.max(1, Math.round(100 * left));
  G.HUD.plain(ctx, `LE QUEDABA UN ${share} %`, x + BAR, 12, 6, LABEL, "right");
  G.UI.bar(ctx, x, 19, BAR, 6, left, LINE);
}

function drawBlow(ctx: Ctx, { danger, foe, move, left }: Blow): void {
  const { HUD, UI, Sprites } = G;
  UI.panel(ctx, { x: 0, y: 0, w: PLACE.w, h: PLACE.h }, 8, {
    bg: "rgba(255,106,106,.08)",
    line: "rgba(255,106,106,.35)",
  });
  // Only the part before the first colon picks the advice. "needles:5" finds its own line;
  // "zone:acid:4" gives "zone", which has none, so the danger's general advice stands in.
  const [name] = move?.split(":") ?? [];
  let x = 12;
  if (foe) {
    Sprites.drawPortrait(ctx, foe, "Normal", 6, 6, FACE);
    x += FACE;
    const who = G.T(Sprites.name(foe));
    HUD.plain(ctx, "TE VENCIÓ", x, 11, 6, LABEL, "left");
    HUD.asIs.text(ctx, who, x, 23, 10);
    const beside = x + HUD.asIs.measure(ctx, who, 10) + 10;
    // What is left between the foe's name and the life bar, with 8 to spare before the bar's edge
    // at 360. A name 80 wide puts beside at 144 and leaves 208.
    const width = PLACE.w - BAR - 20 - beside;
    if (move) writeWithin(ctx, G.BossKit.moveText(move), beside, 24, 6, width, "#ffb0b0", "left", false);
  }
  const advice = (name && MOVE_ADVICE[name]) || ADVICE[danger];
  writeAbout(ctx, advice, x, foe ? 41 : 28, 6, PLACE.w - x - 8, 2, "#e8e0f4");
  if (left !== null) drawBossLife(ctx, left);
}

/** News about rewards need the same place, and are rarer. */
const isFree = (): boolean => !G.Account.megaJustUnlocked && !G.Account.lastCaps.length;

export function setupLastBlowDraw(): void {
  wrap(
    G.Game.prototype,
    "drawEnd",
    (former) =>
      function (this: Game, ctx, won) {
        // The end screen goes first, so that this panel lies on top of it.
        former.call(this, ctx, won);
        const blow = this.player?.lastBlow;
        // Nothing up to step 16, half at step 23, full at step 30.
        const shown = G.M.clamp((this.endT - APPEARS.from) / APPEARS.steps, 0, 1);
        if (won || this.runQuit || !blow || !shown || !isFree()) return;
        ctx.save();
        ctx.globalAlpha *= shown;
        // Stage coordinates: the panel stays in place while the screen behind it is still sliding
        // up.
        ctx.translate(G.C.W / 2 + PLACE.x, G.C.H / 2 + PLACE.y);
        drawBlow(ctx, blow);
        ctx.restore();
      },
  );
}
