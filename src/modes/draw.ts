/** The mode screen's picture: cards that come forward when they are chosen. */
import { unfold, unfoldEach } from "../core/unfolding";
import type { FormKey } from "../data/creature";
import { linear, radial } from "../fx/room/shapes";
import type { Game, Rect } from "../game/game";
import { box, poly, rim, roundRect } from "../hud/kit/paths";
import { kept, keptSurface } from "../hud/kit/surfaces";
import { firstThatFits, writeInside, writeLines } from "../hud/text/fitted";
import { G } from "../namespace";
import {
  CARDS,
  capOffered,
  chosenKind,
  infoOf,
  KINDS,
  type ModeCard,
  type ModeInfo,
  type ModeKey,
  masterOpen,
  offeredModes,
} from "./cards";
import { cardPart, cardX, MIDDLE_Y, PARTS } from "./layout";

type Ctx = CanvasRenderingContext2D;

/**
 * Measured from the middle of the card, not from the screen's corner: drawModes moves the origin
 * there and scales before a card is drawn.
 */
const { card: CARD, action: ACTION, cap: CAP } = PARTS;
const RADIUS = 8;

/** x, y, size, turn: splinters at the edges of the stage. */
const SHARDS = [
  [60, 40, 70, -0.5],
  [180, 520, 54, 0.4],
  [960, 70, 80, 2.4],
  [1000, 470, 62, -2.6],
  [30, 300, 46, 2.9],
  [850, 540, 40, 0.9],
  [500, 18, 34, 1.7],
  [700, 20, 26, -0.3],
];

const GYMS = [0, 1, 2, 3, 4, 5, 6, 7];

/** Who stands in for mates that the player does not have. */
const EXTRAS: FormKey[] = ["0025", "0133", "0007"];

/** How far the light reaches behind the cards, and the chosen one's around it. */
const REACH = 560;
/**
 * Room on every side of the kept picture, a little more than the blur of 30, so that the glow is
 * not cut off at its edge.
 */
const HALO = 32;

/** So soft that few pixels are enough. */
const LIGHT = 256;

/**
 * Painted once for each colour on a surface of 256, with the scale set so that the drawing can use
 * the full 1120, and then stretched to that size.
 */
function drawLight(ctx: Ctx, glow: string): void {
  const { HUD, C } = G;
  const side = 2 * REACH;
  const light = kept(`modes.${glow}`, LIGHT, LIGHT, (own) => {
    own.scale(LIGHT / side, LIGHT / side);
    own.fillStyle = radial(own, REACH, REACH, 40, REACH, [0, HUD.rgba(glow, 0.28)], [1, HUD.rgba(glow, 0)]);
    own.fillRect(0, 0, side, side);
  });
  // Stretching more than fourfold would show blocks without smoothing. The former setting is put
  // back for whatever is drawn next.
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = true;
  ctx.drawImage(light, C.W / 2 - REACH, MIDDLE_Y - REACH, side, side);
  ctx.imageSmoothingEnabled = smoothing;
}

/** A blurred shadow is too slow for every frame. */
function drawHalo(ctx: Ctx, { glow, dark }: ModeCard): void {
  const [w, h] = [CARD.w + 2 * HALO, CARD.h + 2 * HALO];
  // The key holds only the glow, so two cards with the same glow would share the first one's dark
  // fill. Those in CARDS all differ.
  const halo = keptSurface(`modes.card.${glow}`, w, h, (own) => {
    own.shadowColor = G.HUD.rgba(glow, 0.85);
    own.shadowBlur = 30;
    // The card's own surface is part of the picture, which is why drawCard paints no box under a
    // chosen card.
    box(own, HALO, HALO, CARD.w, CARD.h, RADIUS, dark);
  });
  ctx.drawImage(halo, CARD.x - HALO, CARD.y - HALO, w, h);
}

function drawSurroundings(ctx: Ctx, frame: number, glow: string): void {
  drawLight(ctx, glow);
  for (const [x, y, s, turn] of SHARDS) {
    ctx.save();
    // Each splinter drifts by up to 3 pixels. Its x shifts the phase, so they do not rise and sink
    // together.
    ctx.translate(x, y + 3 * Math.sin(frame / 70 + x));
    ctx.rotate(turn);
    poly(ctx, [-s, 0], [0.7 * s, -0.18 * s], [0.2 * s, 0.22 * s]);
    ctx.fillStyle = G.HUD.rgba(glow, 0.16);
    ctx.fill();
    ctx.lineWidth = 1.5;
    ctx.strokeStyle = "rgba(255,255,255,.1)";
    ctx.stroke();
    ctx.restore();
  }
}

function drawParty(ctx: Ctx, game: Game, glow: string): void {
  const { UI, FX, Sprites, Team } = G;
  const wanted = [game.selectedChar().dex, ...Team.mates(game).map(({ dex }) => dex), ...EXTRAS];
  const [first, second, third] = [...new Set(wanted)];
  FX.glowFast(ctx, 0, -60, 110, glow, 0.22);
  // In painting order: the first of the party comes last, so it stands in front of the two beside
  // it.
  const places = [
    { form: second, x: -62, y: -24, scale: 1.9, maxH: 64 },
    { form: third, x: 62, y: -24, scale: 1.9, maxH: 64 },
    { form: first, x: 0, y: 2, scale: 2.4, maxH: 84 },
  ];
  for (const [i, { form, x, y, scale, maxH }] of places.entries()) {
    const { podY } = UI.altar(ctx, x, y, scale);
    Sprites.needIdle(form);
    UI.standOn(ctx, form, x, podY, game.frame, { maxH, maxW: 90, maxS: 2.6, phase: 29 * i });
  }
}

/**
 * Paints beneath the texts, in coordinates measured from the card's middle. It relies on
 * drawCard's clip to keep the scene within the round corners.
 */
function drawScene(ctx: Ctx, game: Game, mode: ModeKey, card: ModeCard): void {
  const { UI, FX, Sprites, Plateado, Liga } = G;
  const { frame } = game;
  if (mode === "plateado") {
    Plateado.cardScene(ctx, CARD.x, CARD.y, CARD.w, CARD.h, frame);
    return;
  }
  ctx.drawImage(UI.stage(`fn-mode-${mode}`, CARD.w, CARD.h, { col: card.stage }), CARD.x, CARD.y, CARD.w, CARD.h);
  if (mode === "coop") drawParty(ctx, game, card.glow);
  if (mode === "liga") {
    // Eight badges 26 apart, from -91 to 91, so the row is centred on the card.
    unfoldEach(GYMS, (gym) => Liga.badge(ctx, gym, 26 * gym - 91, -128 + 1.5 * Math.sin(frame / 24 + 0.8 * gym), 24));
  }
  // The cooperative card ends here, as its party is already drawn.
  if (!card.form) return;
  const { podY } = UI.altar(ctx, 0, -2, 2.6);
  FX.glowFast(ctx, 0, podY - 50, 90, card.glow, 0.22);
  Sprites.needIdle(card.form);
  // Lower in the league, where the badges take up the top of the card.
  UI.standOn(ctx, card.form, 0, podY, frame, { maxH: mode === "liga" ? 92 : 124, maxW: 190, maxS: 3.4 });
}

function shadeBottom(ctx: Ctx, dark: string): void {
  const { rgba } = G.HUD;
  const bottom = CARD.y + CARD.h;
  // Starts fully transparent at -70, so the shade has no visible upper edge, and is nearly solid
  // by a third of its way, where the texts stand.
  ctx.fillStyle = linear(ctx, 0, -70, 0, bottom, [0, rgba(dark, 0)], [0.35, rgba(dark, 0.88)], [1, rgba(dark, 0.98)]);
  ctx.fillRect(CARD.x, -70, CARD.w, bottom + 70);
}

function drawTag(ctx: Ctx, { tag, tagBg, tagInk }: ModeCard): void {
  const { HUD } = G;
  const [x, y] = [CARD.x + 10, CARD.y + 10];
  // Seven pixels are left on each side of the words, in whatever language they come.
  const w = HUD.measure(ctx, tag, 6) + 14;
  box(ctx, x, y, w, 16, 8, tagBg);
  HUD.plain(ctx, tag, x + w / 2, y + 9, 6, tagInk, "center");
}

function drawCapSwitch(ctx: Ctx): void {
  // A setting that was never made counts as on; only an explicit false turns it off.
  const on = G.Settings.rojoCap !== false;
  box(ctx, CAP.x, CAP.y, CAP.w, CAP.h, 5, on ? "rgba(232,50,62,.85)" : "#141024");
  const said = on ? "SÍ" : "NO";
  // The longer wording comes first, and the short one serves where it would not fit.
  const text = firstThatFits(ctx, [`GORRA DE CIERZO: ${said}`, `GORRA: ${said}`], 5, CAP.w - 6);
  writeInside(ctx, text, CAP, 5, "#fff", 3);
}

/** In two lines when it is long. Answers where the last one lies. */
function drawTitle(ctx: Ctx, title: string, chosen: boolean): number {
  const { HUD } = G;
  // Translated before it is measured and split, because the number of words and their widths
  // depend on the language.
  const said = G.T(title);
  const words = said.split(" ");
  // The first line gets the odd word: three words become two and one.
  const half = Math.ceil(words.length / 2);
  const long = words.length > 1 && HUD.asIs.measure(ctx, said, 19) > 214;
  const lines = long ? [words.slice(0, half).join(" "), words.slice(half).join(" ")] : [said];
  // A chosen card has its title higher, to leave room for the offer. Two lines begin 12 higher
  // than one would and so end 12 lower: 22 instead of 10 when chosen, 42 instead of 30 otherwise.
  const top = chosen ? (long ? -2 : 10) : long ? 18 : 30;
  for (const [i, line] of lines.entries()) {
    let size = 19;
    // Each line shrinks by itself, down to 11 at the least, even if it is still too wide then.
    while (size > 11 && HUD.asIs.measure(ctx, line, size) > 216) size--;
    HUD.asIs.title(ctx, line, 0, top + 24 * i, size, "#fff", "center", "#0a0814");
  }
  return top + 24 * (lines.length - 1);
}

/** The first of them tell most: those that find no room before `bottom` are left out. */
function drawBullets(ctx: Ctx, bullets: string[], top: number, bottom: number, colour: string): void {
  let y = top;
  for (const bullet of bullets) {
    const { lines, lh } = G.HUD.fitLines(ctx, bullet, 6, 206, 2);
    // One line takes 15, and each further one adds the line height. On a card with counts,
    // `bottom` is 82. Under a title of one line the bullets start at 36, and three short ones
    // reach 81, which fits. Under two lines they start at 48, the third would reach 93, and 93 -
    // 10 is past 82, so it is left out.
    const next = y + 15 + lh * (lines.length - 1);
    if (next - 10 > bottom) return;
    poly(ctx, [-103, y - 3], [-100, y], [-103, y + 3], [-106, y]);
    ctx.fillStyle = colour;
    ctx.fill();
    writeLines(ctx, bullet, -94, y + 1, 6, 206, 2, "#e8e8f4");
    y = next;
  }
}

function drawKinds(ctx: Ctx, game: Game, colour: string, hovers: (part: Rect) => boolean): void {
  // The kind that really applies, so a stored but locked "maestro" lights up "normal" while its
  // own label is greyed.
  const wanted = chosenKind(game);
  for (const [i, { kind, label }] of KINDS.entries()) {
    const part = PARTS.kind(i);
    const on = kind === wanted;
    box(ctx, part.x, part.y, part.w, part.h, 6, on ? colour : hovers(part) ? "#1c2a50" : "#0a0c1c", G.UI.LINE);
    const ink = on ? "#0e1830" : kind === "maestro" && !masterOpen() ? "#5a6488" : "#fff";
    writeInside(ctx, label, part, 6, ink, 1);
  }
}

function drawCounts(ctx: Ctx, counts: [label: string, value: string][], colour: string): void {
  const { HUD } = G;
  for (const [i, [label, value]] of counts.entries()) {
    // Boxes of 72 at -112, -36 and 40, the last one ending at 112: the row holds three.
    const x = -112 + 76 * i;
    box(ctx, x, 86, 72, 32, 6, "rgba(255,255,255,.07)", "rgba(255,255,255,.1)");
    writeLines(ctx, label, x + 36, 95, 5, 72, 1, "#b8b8c8", "center", false);
    HUD.asIs.text(ctx, value, x + 36, 108, 9, i ? "#fff" : colour, "center");
  }
}

function actionLabel(game: Game, mode: ModeKey): string {
  // The kind belongs to the mountain alone. Without this check, a stored "semana" would also
  // rename the buttons of the other modes.
  const kind = mode === "plateado" ? chosenKind(game) : "normal";
  if (kind === "semana") return "SEMANAL";
  return kind === "maestro" ? "MAESTRO" : CARDS[mode].action;
}

function drawAction(ctx: Ctx, label: string, frame: number, hover: boolean): void {
  const { x, y, w, h } = ACTION;
  // Keeps the shadow to the button's shape; the label is written after the restore and stays
  // sharp.
  ctx.save();
  ctx.shadowColor = G.HUD.GOLD;
  ctx.shadowBlur = hover ? 18 : 10 + 3 * Math.sin(frame / 12);
  // The upper edge is moved 9 to the right and the lower one 9 to the left, which gives the slant.
  poly(ctx, [x + 9, y], [x + w + 9, y], [x + w - 9, y + h], [x - 9, y + h]);
  ctx.fillStyle = linear(ctx, 0, y, 0, y + h, [0, hover ? "#fff27a" : "#ffe14a"], [1, "#f2b81c"]);
  ctx.fill();
  ctx.restore();
  G.HUD.plain(ctx, label, 0, y + h / 2 + 1, 10, "#2a1a06", "center");
}

function drawProgress(ctx: Ctx, { sub, progress }: ModeInfo, y: number, colour: string): void {
  G.HUD.text(ctx, sub, 0, y, 6, "#d8d8e8", "center");
  // Compared with undefined, so that a progress of 0 still shows an empty bar.
  if (progress !== undefined) G.UI.bar(ctx, -85, y + 10, 170, 5, progress, colour);
}

/** What the chosen card says, and what one can press on it. */
function drawOffer(ctx: Ctx, game: Game, mode: ModeKey, top: number, hovers: (part: Rect) => boolean): void {
  const { col } = CARDS[mode];
  const { counts, bullets } = infoOf(game, mode);
  if (mode === "plateado" && capOffered(game)) drawCapSwitch(ctx);
  // The bullets must end above whatever comes next: the boxes of counts at 86, the buttons for the
  // kinds, or the action button.
  const bottom = counts ? 82 : mode === "plateado" ? PARTS.kind(0).y - 4 : ACTION.y - 4;
  drawBullets(ctx, bullets, top, bottom, col);
  if (mode === "plateado") drawKinds(ctx, game, col, hovers);
  else if (counts) drawCounts(ctx, counts, col);
  drawAction(ctx, actionLabel(game, mode), game.frame, hovers(ACTION));
}

function drawCard(ctx: Ctx, game: Game, mode: ModeKey, chosen: boolean, hovers: (part: Rect) => boolean): void {
  const card = CARDS[mode];
  const info = infoOf(game, mode);
  if (chosen) drawHalo(ctx, card);
  else box(ctx, CARD.x, CARD.y, CARD.w, CARD.h, RADIUS, card.dark);

  // Only the scene and its shades are clipped to the round corners. The rim has to come after the
  // restore, or its outer half would be cut off.
  ctx.save();
  roundRect(ctx, CARD.x, CARD.y, CARD.w, CARD.h, RADIUS);
  ctx.clip();
  drawScene(ctx, game, mode, card);
  shadeBottom(ctx, card.dark);
  if (!chosen) {
    ctx.fillStyle = "rgba(4,3,12,.32)";
    ctx.fillRect(CARD.x, CARD.y, CARD.w, CARD.h);
  }
  ctx.restore();

  drawTag(ctx, card);
  const below = drawTitle(ctx, card.title, chosen);
  // A card that is not chosen answers the pointer with a stronger border.
  const border = chosen ? "#fff" : G.HUD.rgba(card.col, hovers(CARD) ? 0.95 : 0.55);
  rim(ctx, CARD.x, CARD.y, CARD.w, CARD.h, RADIUS, border, chosen ? 3.5 : 2);
  const top = below + 26;
  unfold([chosen ? () => drawOffer(ctx, game, mode, top, hovers) : () => drawProgress(ctx, info, top, card.col)]);
}

export function drawModes(game: Game, ctx: Ctx): void {
  const { HUD, UI, C } = G;
  const modes = offeredModes();
  // The stored place may lie past the end when fewer modes are offered than before: 3 with two
  // modes becomes 1, the last one.
  const chosen = Math.min(game.modeIdx ?? 0, modes.length - 1);
  HUD.backdrop(ctx, game.frame, "dark");
  unfold([() => drawSurroundings(ctx, game.frame, CARDS[modes[chosen]].glow)]);

  // The chosen card is drawn last, so that it lies over its neighbours where they overlap.
  const inOrder = [...modes.keys()].filter((i) => i !== chosen);
  unfoldEach([...inOrder, chosen], (i) => {
    // Looked up by mode and not by place, so a card keeps its size when the list shifts. Without
    // an entry it is drawn at full size.
    const scale = game.modeK?.[modes[i]] ?? 1;
    ctx.save();
    ctx.translate(cardX(i, modes.length), MIDDLE_Y);
    ctx.scale(scale, scale);
    // The parts are given in the card's own measure, so the pointer's test needs the same place,
    // count and scale as the drawing.
    drawCard(ctx, game, modes[i], i === chosen, (part) => game.mouseIn(cardPart(i, modes.length, scale, part)));
    ctx.restore();
  });

  HUD.text(ctx, "ELIGE UN MODO DE JUEGO", C.W / 2, 494, 9, "#fff", "center");
  // The hint is about keys and about changing cards, so it is left out with a single mode or when
  // another device was used last.
  if (modes.length > 1 && G.Input.lastDevice === "kb") {
    HUD.text(ctx, "Flechas para cambiar · Intro o clic para jugar", C.W / 2, 510, 6, UI.SOFT, "center");
  }
  UI.backButton(ctx, game);
}
