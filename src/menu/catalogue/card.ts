/** The card of the creature that is looked at: how it stands there, what it is called, and the looks that it has. */
import { unfold } from "../../core/unfolding";
import type { CharacterDef, FormKey } from "../../data/creature";
import { linear } from "../../fx/room/shapes";
import type { Game, Rect } from "../../game/game";
import { box, rim, roundRect } from "../../hud/kit/paths";
import { G } from "../../namespace";
import { dexLabel, elementColour, fitText, rarityOf } from "../menu-kit";
import { staysIn } from "./choice";
import { drawFacts } from "./facts";
import { BAND_H, PARTS } from "./layout";
import { type Costume, costumeOf } from "./looks";
import { drawHeart, drawHeartShadow, drawLookKey, drawShinyStar } from "./signs";

type Ctx = CanvasRenderingContext2D;

const { card: CARD, action: ACTION } = PARTS;
const MIDDLE = CARD.x + CARD.w / 2;
const FOOT = CARD.y + BAND_H;
const ALTAR = { foot: FOOT - 17, scale: 3 };
/** Nobody has seen it yet. */
const SHADE = { tint: "brightness(0) invert(.18)", alpha: 0.85 };

/**
 * The vertical scale of 0.55 flattens the round glow into a pool of light, 105 to each side but
 * only about 58 up and down. The restore ends both the clip to the card's rounded corners and the
 * shifted, scaled coordinates.
 */
function drawLight(ctx: Ctx, colour: string): void {
  const { UI, HUD } = G;
  const { x, y, w } = CARD;
  const light = UI.stage(`catalogue|${colour}`, w, BAND_H, { col: colour, sx: 1.5, fadeB: BAND_H - 98 });
  ctx.save();
  roundRect(ctx, x, y, w, CARD.h, 12);
  ctx.clip();
  ctx.drawImage(light, x, y, w, BAND_H);
  ctx.translate(MIDDLE, ALTAR.foot - 40);
  ctx.scale(1, 0.55);
  HUD.glow(ctx, 0, 0, 105, colour, 0.8);
  ctx.restore();
}

/**
 * Shared by all cards, since drawing runs again and again: each form is asked for once, not in
 * every frame.
 */
const asked = new Set<FormKey>();

function drawCreature(ctx: Ctx, game: Game, char: CharacterDef, held: boolean): void {
  const { UI, FX, Sprites } = G;
  // Only an owned creature appears in its chosen look. One that is not owned keeps its basic form,
  // which also rules out the sparkle below.
  const form = held ? game.showDex(char) : char.dex;
  if (!asked.has(form)) {
    asked.add(form);
    Sprites.need([form], { priority: true });
  }
  const { podY } = UI.altar(ctx, MIDDLE, ALTAR.foot, ALTAR.scale);
  // Fades the altar's foot into the card's background over 12 pixels. It comes after the altar and
  // before the creature, so the creature itself is not covered.
  ctx.fillStyle = linear(ctx, 0, FOOT - 12, 0, FOOT, [0, "rgba(15,11,24,0)"], [1, UI.BG]);
  ctx.fillRect(CARD.x + 2, FOOT - 12, CARD.w - 4, 12);
  // For a creature that is not owned, brightness(0) turns every colour black and invert(.18) lifts
  // that to one dark grey, so only the outline can be made out.
  const stance = UI.standOn(ctx, form, MIDDLE, podY, game.frame, {
    maxS: 5,
    maxH: 100,
    maxW: 190,
    lift: 20,
    ...(held ? {} : { draw: { tint: SHADE.tint }, alpha: SHADE.alpha }),
  });
  const costume = costumeOf(game, char);
  // A costume also changes the form, so a form other than the basic one does not prove a shiny
  // look. With a costume on, the sparkle needs the shiny wish as well.
  if (form !== char.dex && (!costume?.on || game.wantsShiny(char))) {
    FX.shinySparkle(ctx, MIDDLE, stance.top + (podY - stance.top) / 2, 52, game.frame);
  }
}

function drawHeader(ctx: Ctx, char: CharacterDef, colour: string): void {
  const { UI, FX } = G;
  const rarity = rarityOf(char);
  const [x, y] = [CARD.x + 10, CARD.y + 9];
  // Draws a chip and answers its width, from which the next one is placed: a chip at 20 that is 50
  // wide puts its neighbour at 20 + 50 + 5 = 75. The calls must therefore run from left to right.
  const chip = (left: number, text: string, ink: string) =>
    UI.chip(ctx, left, y, text, {
      size: 6,
      h: 15,
      pad: 6,
      r: 4,
      bg: UI.mix(ink, "#ffffff", 0.62),
      fg: "#1b1528",
    });
  const afterRarity = x + chip(x, G.T(rarity.name).toUpperCase(), rarity.color) + 5;
  const afterNumber = afterRarity + chip(afterRarity, `Nº${dexLabel(char, 3)}`, colour) + 5;
  ctx.save();
  // Multiplied rather than set, so that a fade already in force on the canvas still holds.
  ctx.globalAlpha *= 0.8;
  FX.drawFootprint(ctx, char.dex, afterNumber + 8, y + 8, 1, UI.mix(colour, "#ffffff", 0.62));
  ctx.restore();
}

function drawFavourite(ctx: Ctx, game: Game, char: CharacterDef): void {
  const { x, y, w, h } = PARTS.heart;
  // Being a favourite comes before hovering: the heart of a favourite does not change under the
  // pointer.
  const look = game.isFav(char) ? "favourite" : game.mouseIn(PARTS.heart) ? "hover" : "idle";
  drawHeartShadow(ctx, x + w / 2, y + h / 2, 2);
  drawHeart(ctx, x + w / 2, y + h / 2, 2, look);
}

/** A small creature in a frame. */
function drawLook(ctx: Ctx, game: Game, rect: Rect, form: FormKey, room: number, line: string | null): void {
  const { UI, Sprites } = G;
  const { x, y, w, h } = rect;
  // White under the pointer wins over the given line. Without a line the plain edge is used, and
  // it is one pixel thick instead of two.
  const edge = game.mouseIn(rect) ? "#ffffff" : (line ?? UI.LINE);
  box(ctx, x, y, w, h, 7, "rgba(15,11,24,.82)", edge, line ? 2 : 1);
  const body = Sprites.thumbBox(form);
  // Without a known body box the empty frame stays, and the creature is left out.
  if (!body) return;
  // The tighter side decides, and nothing is enlarged more than twice. With a room of 26, a body
  // of 52 by 40 gets min(0.5, 0.65, 2) = 0.5, while one of 8 by 8 stops at 2 instead of 3.25.
  const scale = Math.min(room / body.w, room / body.h, 2);
  Sprites.drawThumb(ctx, form, x + w / 2 - body.cx * scale, y + h / 2 - body.cy * scale, scale);
}

function costumeHint({ id, title, all }: Costume): string {
  if (all.length < 2) return `Aspecto: ${title}`;
  // The position is counted from one: the second of three looks reads "(2/3, clic: siguiente)".
  // With fewer than two there is nothing to switch to, so the counter is dropped.
  return `Aspecto: ${title} (${all.indexOf(id) + 1}/${all.length}, clic: siguiente)`;
}

function drawLooks(ctx: Ctx, game: Game, char: CharacterDef): void {
  const { UI } = G;
  const costume = costumeOf(game, char);
  const shiny = game.hasShiny(char);
  if (costume) {
    const rect = PARTS.costume;
    drawLook(ctx, game, rect, costume.form, 28, costume.on ? UI.GOLD : UI.RED);
    const look = { align: "right", size: 6, h: 16, bg: "rgba(10,8,18,.9)", fg: "#fff" } as const;
    if (game.mouseIn(rect)) UI.chip(ctx, rect.x - 6, rect.y + 9, costumeHint(costume), look);
  }
  // With neither a costume nor a shiny form there is no choice to make, so the basic look gets no
  // frame either.
  if (!costume && !shiny) return;
  const wantsShiny = game.wantsShiny(char);
  // Gold marks the look in use. A costume that is on takes it even where shiny is wanted too;
  // otherwise it goes to the shiny frame if that is wanted, and to this one if not.
  drawLook(ctx, game, PARTS.plain, char.dex, 26, wantsShiny || costume?.on ? null : UI.GOLD);
  drawLookKey(ctx, PARTS.plain);
  if (!shiny) return;
  const { x, y, w } = PARTS.shiny;
  drawLook(ctx, game, PARTS.shiny, G.shinyDexOf(char.dex), 26, wantsShiny && !costume?.on ? UI.GOLD : null);
  drawShinyStar(ctx, x + w - 4, y + 4, 5, game.frame);
}

interface Action {
  label: string;
  /** Looks as if there were something to gain. */
  open: boolean;
}

/**
 * The first case that fits decides: not owned, then a team slot being filled, then leading the
 * game. A locked creature thus never offers to join the team.
 */
function actionFor(game: Game, char: CharacterDef): Action {
  if (!game.unlocked(char)) {
    // Only creatures with a gacha entry leave something to do while locked. The others show how
    // they are unlocked, on a disabled button.
    const open = Boolean(char.gacha);
    return { open, label: open ? "Buscar en el Gacha" : (char.unlockText ?? "Bloqueado") };
  }
  const slot = game.teamPick;
  // Tested by type because slot 0 is a valid choice and would fail a plain truth test. Slots count
  // from zero and are shown from one, so slot 0 reads "hueco 1".
  if (typeof slot === "number") {
    const own = staysIn(game, slot, char);
    return {
      open: own < 0,
      label: own < 0 ? `Poner en el equipo (hueco ${slot + 1})` : `Ya está en el hueco ${own + 1}`,
    };
  }
  const leads = char === game.selectedChar();
  return { open: !leads, label: leads ? "Es tu Mirlkin actual" : `Jugar con ${char.name}` };
}

function drawAction(ctx: Ctx, game: Game, char: CharacterDef): void {
  const { UI, HUD } = G;
  const { x, y, w, h } = ACTION;
  const { label, open } = actionFor(game, char);
  // The button is drawn without a label; the text follows separately, shortened to the width and
  // coloured by whether the action is open.
  UI.button(ctx, ACTION, "", { kind: "back", hover: game.mouseIn(ACTION), enabled: open });
  const text = fitText(ctx, label, 8, w - 24);
  HUD.asIs.plain(ctx, text, x + w / 2, y + h / 2 + 1, 8, open ? UI.GOLD : UI.DIM, "center");
}

function drawName(ctx: Ctx, { name }: CharacterDef, held: boolean): void {
  const { UI, HUD } = G;
  // Measured at the large size: a name that would come closer than 20 to either side of the card
  // is drawn at 10 instead of 14.
  const size = HUD.measure(ctx, name, 14) > CARD.w - 40 ? 10 : 14;
  HUD.text(ctx, name, MIDDLE, FOOT - 6, size, held ? "#fff" : UI.DIM, "center");
}

export function drawCard(ctx: Ctx, game: Game, char: CharacterDef): void {
  const held = game.unlocked(char);
  const colour = elementColour(char.elem);
  box(ctx, CARD.x, CARD.y, CARD.w, CARD.h, 12, G.UI.BG);
  drawLight(ctx, colour);
  // The rim comes after the light, which fills the card up to its edge and would otherwise lie
  // over the line.
  rim(ctx, CARD.x, CARD.y, CARD.w, CARD.h, 12, colour, 2);
  unfold([
    () => drawCreature(ctx, game, char, held),
    () => drawLooks(ctx, game, char),
    () => drawHeader(ctx, char, colour),
    () => held && drawFavourite(ctx, game, char),
    () => drawName(ctx, char, held),
    () => drawFacts(ctx, game, char, held, colour),
    () => drawAction(ctx, game, char),
  ]);
}
