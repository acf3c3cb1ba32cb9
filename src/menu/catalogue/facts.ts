/** The lower half of a creature's card: what it can do, how strong it is, and what it comes from and turns into. */
import { inkOn } from "../../core/colours";
import type { CharacterDef, ElementKey, FormKey } from "../../data/creature";
import type { Game } from "../../game/game";
import { box, poly, rim } from "../../hud/kit/paths";
import { lineFor } from "../../hud/text/fitted";
import { smallest } from "../../hud/text/letters";
import { G } from "../../namespace";
import { charStats } from "../char-stats";
import { clearSize, drawChipRow, fitText } from "../menu-kit";
import { BAND_H, PARTS, VARIANTS, variantRect } from "./layout";
import { drawLookKey } from "./signs";

/**
 * Draws the part of the card below the picture band, from top to bottom: chips, a short text, a
 * five-cornered radar with its legend, then either a mega form's colours or the creature's family.
 * drawFacts is the entry and hands the context to one helper per block, each placed by the
 * constants below. The helpers only read the game. shownVariant links two of them: a variant other
 * than 0 replaces the usual text and also drops the hint under the colours.
 */
type Ctx = CanvasRenderingContext2D;

const { card: CARD } = PARTS;
const MIDDLE = CARD.x + CARD.w / 2;
const CHIPS_Y = CARD.y + BAND_H + 6;
const TEXT = { y: CHIPS_Y + 25, apart: 10, w: CARD.w - 40 };
const RADAR = { x: CARD.x + 98, y: CARD.y + 300, r: 54 };
const LEGEND = { x: CARD.x + 184, right: CARD.x + CARD.w - 22, apart: 17 };
/**
 * This y is a stage coordinate, not an offset from the card. The row ends at 472, which leaves
 * room for the hint at 484 and the action button from 493 on.
 */
const FAMILY = { y: 446, side: 26, gap: 14, most: 3 };
const HINT_Y = 484;

function drawChips(ctx: Ctx, char: CharacterDef): void {
  const { HUD, UI, ELEM, REGIONS } = G;
  const elements = [char.elem, char.elem2].filter((elem) => elem !== undefined);
  const look = { size: 6, h: 15, pad: 7, r: 4 };
  const ofElement = (elem: ElementKey) => {
    const bg = ELEM[elem].color;
    return { ...look, text: HUD.elemName(elem).toUpperCase(), bg, fg: inkOn(bg) };
  };
  drawChipRow(ctx, MIDDLE, CHIPS_Y, 5, [
    ...elements.map(ofElement),
    { ...look, text: (char.mega ? "Mega" : REGIONS[char.region]).toUpperCase(), bg: UI.CHIP, fg: UI.CHIP_FG },
  ]);
}

/** The look of a mega form that the pointer is on, else the one it has. */
const shownVariant = (game: Game, char: CharacterDef): number =>
  char.mega ? game.varHov || game.wantsVariant(char) : 0;

function drawVariantText(ctx: Ctx, game: Game, char: CharacterDef, variant: number): void {
  const { HUD, UI } = G;
  const perks = G.megaPerks(char, variant);
  // Without perks both text rows stay empty, because drawText returns after this call and doesn't
  // fall back on the description.
  if (!perks) return;
  const held = game.hasVariant(char, variant);
  const name = held ? perks.name : `${G.T(perks.name)}  ·  ${G.T("sin conseguir")}`;
  HUD.plain(ctx, name, MIDDLE, TEXT.y, 6, held ? perks.color : UI.DIM, "center");
  const [line = ""] = G.megaPerkLines(perks, true);
  HUD.asIs.plain(ctx, fitText(ctx, line, 6, TEXT.w), MIDDLE, TEXT.y + TEXT.apart, 6, UI.SOFT, "center");
}

function drawText(ctx: Ctx, game: Game, char: CharacterDef): void {
  const variant = shownVariant(game, char);
  if (variant) {
    drawVariantText(ctx, game, char, variant);
    return;
  }
  const { HUD, UI } = G;
  const { lines, size } = HUD.fitLines(ctx, char.passive || char.desc, 6, TEXT.w, 3, smallest());
  // A third line needs room, so the whole block starts 3 units higher, at 284 instead of 287.
  const first = TEXT.y - (lines.length > 2 ? 3 : 0);
  lines.forEach((line, i) => {
    HUD.plain(ctx, line, MIDDLE, first + lineFor(size, TEXT.apart) * i, size, UI.SOFT, "center");
  });
}

/** The first axis points up, the others follow clockwise. */
function corner(i: number, share: number): [x: number, y: number] {
  // Canvas y grows downwards, so a growing angle turns clockwise. Corner 0 at full share has the
  // angle -90° and lies at (729, 326); corner 1 has -18° and lies at about (780, 363).
  const angle = (i * 2 * Math.PI) / 5 - Math.PI / 2;
  return [RADAR.x + RADAR.r * share * Math.cos(angle), RADAR.y + RADAR.r * share * Math.sin(angle)];
}

const FIVE = [0, 1, 2, 3, 4];

function drawWeb(ctx: Ctx): void {
  poly(ctx, ...FIVE.map((i) => corner(i, 1)));
  ctx.fillStyle = "rgba(255,255,255,.035)";
  ctx.fill();
  ctx.lineWidth = 1;
  ctx.strokeStyle = "#3a3450";
  ctx.stroke();
  poly(ctx, ...FIVE.map((i) => corner(i, 0.5)));
  // The spokes join the path of the half-size ring, so the single stroke after the loop draws
  // both.
  for (const i of FIVE) {
    ctx.moveTo(RADAR.x, RADAR.y);
    ctx.lineTo(...corner(i, 1));
  }
  ctx.stroke();
}

function drawStats(ctx: Ctx, char: CharacterDef, held: boolean, colour: string): void {
  const { HUD, UI, M } = G;
  const stats = charStats(char);
  const ink = held ? colour : "#6a6a7e";
  // The floor of 0.06 keeps a corner at least 3.24 units from the centre, so a stat near zero
  // doesn't collapse the shape. The ceiling keeps a high one inside the web.
  const corners = stats.map(({ share }, i) => corner(i, M.clamp(share, 0.06, 1)));
  ctx.save();
  drawWeb(ctx);
  poly(ctx, ...corners);
  ctx.fillStyle = HUD.rgba(ink, held ? 0.55 : 0.3);
  ctx.fill();
  ctx.lineWidth = 1.5;
  ctx.strokeStyle = ink;
  ctx.stroke();
  ctx.fillStyle = "#fff";
  // Only a held creature gets corner dots; otherwise the shape stays grey and the legend shows "?"
  // for each value.
  for (const [x, y] of held ? corners : []) ctx.fillRect(x - 2, y - 2, 4, 4);
  ctx.restore();
  stats.forEach(({ label, text }, i) => {
    // Row 2 is level with the radar's centre, so five rows run from y 346 to 414.
    const y = RADAR.y + LEGEND.apart * (i - 2);
    box(ctx, LEGEND.x, y - 4, 8, 8, 2, ink);
    const value = held ? text : "?";
    // The label starts 15 units in and must end 6 before the value: 965 - 815 - 21 leaves 129,
    // less the value's own width.
    const room = LEGEND.right - LEGEND.x - 21 - HUD.measure(ctx, value, 8);
    HUD.plain(ctx, label, LEGEND.x + 15, y + 1, clearSize(ctx, label, 6, room), UI.SOFT, "left");
    HUD.plain(ctx, value, LEGEND.right, y + 1, 8, held ? "#fff" : UI.DIM, "right");
  });
}

function drawVariants(ctx: Ctx, game: Game, char: CharacterDef): void {
  const { HUD, UI, Sprites, MEGA_VARIANTS } = G;
  const chosen = game.wantsVariant(char);
  for (const variant of VARIANTS) {
    const { x, y, w, h } = variantRect(variant);
    const colour = MEGA_VARIANTS[variant]?.color ?? "#ffffff";
    const held = game.hasVariant(char, variant);
    // Being lit only changes the fill of a held colour. The thick rim belongs to the chosen one
    // alone, so hovering can't be mistaken for choosing.
    const lit = variant === chosen || variant === game.varHov;
    box(ctx, x, y, w, h, 6, held ? HUD.rgba(colour, lit ? 0.5 : 0.25) : "rgba(10,8,18,.7)");
    if (held) Sprites.drawPortrait(ctx, `${char.dex}~${variant}`, "Normal", x + 3, y + 3, w - 6);
    else HUD.asIs.plain(ctx, "?", x + w / 2 + 0.5, y + h / 2 + 1, 8, UI.DIM, "center");
    const edge = variant === chosen ? colour : HUD.rgba(held ? colour : "#ffffff", held ? 0.7 : 0.14);
    rim(ctx, x, y, w, h, 6, edge, variant === chosen ? 3 : 1.5);
  }
  if (VARIANTS.some((variant) => game.hasVariant(char, variant))) drawLookKey(ctx, variantRect(1));
  // With a variant shown, drawText has already named it, so the hint appears only while the plain
  // mega form is shown.
  if (shownVariant(game, char)) return;
  const hint = game.unlocked(char) ? "Elige un color para jugar con él" : "Salen en el banner Mega del Gacha";
  HUD.plain(ctx, hint, MIDDLE, HINT_Y, 5, UI.DIM, "center");
}

/** What it can become, the nearest first. */
function nextForms({ dex, evoByStone, evoTree, evo }: CharacterDef): FormKey[] {
  // The first source present wins, and the sources are never merged: stones, then the tree, then
  // the plain list. The Set drops a form reached by two ways before the limit of three applies.
  const forms = evoByStone ? Object.values(evoByStone) : evoTree ? Object.values(evoTree).flat() : evo;
  return [...new Set(forms)].filter((form) => form !== dex).slice(0, FAMILY.most);
}

function drawFamily(ctx: Ctx, char: CharacterDef, held: boolean, colour: string): void {
  const { HUD, UI, Sprites, DEX } = G;
  const { y, side, gap } = FAMILY;
  const former = DEX[char.dex]?.[3];
  const next = nextForms(char);
  // The former stage is left out when the sprite manifest lacks it, so the row holds one to five
  // faces.
  const forms = [...(former && former in Sprites.manifest ? [former] : []), char.dex, ...next];
  const note = char.evoByStone ? "Con piedras" : next.length ? "" : "Forma final";
  const faces = forms.length * (side + gap) - gap;
  // Faces and note are centred as one block. Three faces take 3 * 40 - 14 = 106 units, so without
  // a note the row starts at 809 - 53 = 756.
  let x = MIDDLE - (faces + (note ? 10 + HUD.measure(ctx, note, 6) : 0)) / 2;
  forms.forEach((form, i) => {
    if (i) HUD.arrow(ctx, x - gap / 2 + 1, y + side / 2, "right", 3, colour);
    const own = form === char.dex;
    box(ctx, x, y, side, side, 5, "rgba(10,8,18,.7)");
    ctx.save();
    // Multiplying keeps a fade that is already set on the context; the restore lets the rim be
    // drawn without this dimming.
    ctx.globalAlpha *= held ? (own ? 1 : 0.7) : 0.35;
    Sprites.drawPortrait(ctx, form, "Normal", x + 1, y + 1, side - 2);
    ctx.restore();
    rim(ctx, x, y, side, side, 5, own ? UI.GOLD : UI.LINE, own ? 2 : 1);
    x += side + gap;
  });
  // The loop leaves x one gap beyond the last face, so taking the gap off and adding 10 puts the
  // note 10 units to its right.
  if (note) HUD.plain(ctx, note, x - gap + 10, y + side / 2 + 1, 6, UI.DIM, "left");
}

export function drawFacts(ctx: Ctx, game: Game, char: CharacterDef, held: boolean, colour: string): void {
  drawChips(ctx, char);
  drawText(ctx, game, char);
  drawStats(ctx, char, held, colour);
  // A mega form that still has something in evo gets the family row instead of the colours.
  if (char.mega && !char.evo.length) drawVariants(ctx, game, char);
  else drawFamily(ctx, char, held, colour);
}
