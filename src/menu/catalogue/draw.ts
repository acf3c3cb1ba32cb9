/** The catalogue's picture, from the stars at the back to the message in front: its head, the regions, and the grid's frame. */
import { type Picture, painted } from "../../core/painting";
import { unfold } from "../../core/unfolding";
import type { CharacterDef, FormKey } from "../../data/creature";
import { radial } from "../../fx/room/shapes";
import type { Game, Rect } from "../../game/game";
import { box, rim, roundRect } from "../../hud/kit/paths";
import type { RegionPicture } from "../../hud/kit/pictures";
import { paintBlurred } from "../../hud/kit/surfaces";
import { writeLines } from "../../hud/text/fitted";
import { extend, G } from "../../namespace";
import { clearSize, drawAccountToast } from "../menu-kit";
import { drawCard } from "./card";
import { drawCells, drawGridBar } from "./cells";
import { cellsFrom, GRID_PANEL, grid } from "./grid";
import { ownershipRect, PARTS } from "./layout";
import { OWNERSHIP } from "./list";
import { drawRegions } from "./regions";
import { drawHeart, drawShinyStar } from "./signs";

type Ctx = CanvasRenderingContext2D;

export interface CatalogueDrawing {
  drawCollection(ctx: Ctx): void;
}

declare module "../../game/game" {
  interface Game extends CatalogueDrawing {}
}

/** The height of the screen's title, beside which there is room for the account's message. */
const TITLE_Y = 28;
/** Dark enough for white letters. */
const GREEN = "#2c9a58";
const LILAC = "#8a68c8";

/**
 * Worked out once for each picture and handed to both the bar and the amulet's hint, so that their
 * numbers agree.
 */
interface Completion {
  held: number;
  total: number;
}

/** The mega forms don't count. */
function completionOf(game: Game): Completion {
  // Each entry is a pair of held and total. The entry "all" is left out because it would count the
  // regions twice. With [3, 10] and [1, 12] as the regions, the result is 4 of 22.
  const counts = game.collCounts();
  const regions = Object.keys(counts).filter((region) => region !== "all" && region !== String(G.MEGA_REGION));
  const sum = (part: 0 | 1) => regions.reduce((all, region) => all + counts[region][part], 0);
  return { held: sum(0), total: sum(1) };
}

/** Cut straight: a round dot would lie under the first letters. */
function fillShare(ctx: Ctx, { x, y, w, h }: Rect, share: number): void {
  ctx.save();
  // The clip gives the left end its rounding even when the share is small; a share of 0 paints
  // nothing.
  roundRect(ctx, x, y, w, h, h / 2);
  ctx.clip();
  ctx.fillStyle = GREEN;
  ctx.fillRect(x, y, w * share, h);
  ctx.restore();
}

function drawCompletion(ctx: Ctx, { held, total }: Completion): void {
  const { HUD, UI, Iris } = G;
  const { x, y, w, h } = PARTS.completion;
  const done = Iris.owned();
  // Rounded down, so 199 of 200 reads 99% and not 100%. An empty total gives 0 here, and the share
  // below divides by 1 instead.
  const percent = total ? Math.floor((100 * held) / total) : 0;
  const text = done ? "100% · AMULETO IRIS" : `${percent}% completado`;
  // The full lilac bar hangs on owning the amulet, not on the percentage. Until then this paints
  // an empty bar, and the green share is laid over it before the rim.
  UI.bar(ctx, x, y, w, h, done ? 1 : 0, LILAC);
  if (!done) fillShare(ctx, PARTS.completion, held / (total || 1));
  rim(ctx, x, y, w, h, h / 2, "rgba(255,255,255,.12)");
  HUD.text(ctx, text, x + w / 2, y + h / 2 + 1, clearSize(ctx, text, 5, w - 8), "#fff", "center");
}

/**
 * Stands right of the title, so it measures the same word at the same size as `drawCollection`
 * writes it. A title 90 wide puts the middle at 128 and the box from 114 to 142. The hint uses
 * this rectangle too, which keeps the pointer's area on the picture.
 */
const amuletRect = (ctx: Ctx): Rect => {
  const x = 16 + G.HUD.measure(ctx, "Mirlbook", 20) + 22;
  return { x: x - 14, y: 22 - 14, w: 28, h: 28 };
};

function drawAmulet(ctx: Ctx, frame: number): void {
  const { Iris, HUD } = G;
  const { x, y, w } = amuletRect(ctx);
  const owned = Iris.owned();
  // The glow swings between 0.5 and 1, once in about 75 frames. An amulet not yet owned gets no
  // glow and a fixed frame 0, so it stands still.
  if (owned) HUD.glow(ctx, x + w / 2, y + w / 2, 18, "#d8b8ff", 0.75 + 0.25 * Math.sin(frame / 12));
  Iris.draw(ctx, x + w / 2, y + w / 2, w, owned ? 1 : 0.28, owned ? frame : 0);
}

/**
 * Two lines in either case: the hint's panel has a fixed height of 52 and would not hold a third.
 */
function amuletLines({ held, total }: Completion): string[] {
  const { Iris } = G;
  if (!Iris.owned()) {
    return [
      `Consigue los ${total} Mirlkin (sin shinys ni Mega)`,
      `y doblarás la probabilidad de shiny. Te faltan ${total - held}.`,
    ];
  }
  // Each rate is a pair: the chance without the amulet, then the one with it.
  const { shiny, special } = Iris.RATE;
  return [
    "¡Mirlbook completa! Doble probabilidad de shiny:",
    `Gacha ${shiny[0]} % > ${shiny[1]} % · Mega ${special[0]} % > ${special[1]} %`,
  ];
}

function drawAmuletHint(ctx: Ctx, game: Game, completion: Completion): void {
  const { HUD } = G;
  const amulet = amuletRect(ctx);
  if (!(game.mouseIn(amulet) || game.mouseIn(PARTS.completion))) return;
  const lines = amuletLines(completion);
  // The sizes 8 and 6 have to match those used for writing below, or the text would not fit its
  // panel. The 20 leaves 10 on each side.
  const w = Math.max(HUD.measure(ctx, "AMULETO IRIS", 8), ...lines.map((line) => HUD.measure(ctx, line, 6))) + 20;
  // Centred under the amulet but kept 16 from the left edge: a panel 260 wide around 128 would
  // begin at -2 and is moved to 16.
  const [x, y] = [Math.max(16, amulet.x + amulet.w / 2 - w / 2), amulet.y + amulet.h + 4];
  HUD.panel(ctx, x, y, w, 52, { fill: "rgba(16,12,28,.97)", border: "#c8a8ff" });
  HUD.text(ctx, "AMULETO IRIS", x + 10, y + 14, 8, "#d8c4ff");
  lines.forEach((line, i) => {
    HUD.plain(ctx, line, x + 10, y + 29 + 12 * i, 6, "#e0e0ec", "left");
  });
}

/**
 * Keyed by the picture object, so that blurring happens once for each region's picture, and the
 * result can be freed together with it.
 */
const backs = new WeakMap<RegionPicture, Picture>();

function paintBack(ctx: Ctx, { img }: RegionPicture, w: number, h: number): void {
  const vivid = G.Sprites.tinted(img, 0, 0, img.naturalWidth, img.naturalHeight, "saturate(1.1)") ?? img;
  ctx.globalAlpha = 0.42;
  // The cover reaches 8 pixels past each side, so the blur has picture to draw on at the border
  // and the edges don't fade.
  paintBlurred(ctx, w, h, 2, (own) => G.UI.drawCover(own, vivid, -8, -8, w + 16, h + 16));
  // Back to full strength before the shading, which would otherwise be thinned to 0.42 as well and
  // leave the border too bright for the cells.
  ctx.globalAlpha = 1;
  // The clearest spot lies a little above the middle; from there the picture darkens to solid at
  // 0.62 of the longer side.
  const [x, y] = [w / 2, 0.45 * h];
  ctx.fillStyle = radial(ctx, x, y, 0, 0.62 * Math.max(w, h), [0, "rgba(10,8,18,.35)"], [1, "rgba(10,8,18,1)"]);
  ctx.fillRect(0, 0, w, h);
}

/** The region itself, far behind its creatures. */
function backOf(picture: RegionPicture): Picture {
  const { w, h } = GRID_PANEL;
  let back = backs.get(picture);
  // Painted on first use at the panel's own size, then reused in every later frame.
  if (!back) backs.set(picture, (back = painted(w, h, (ctx) => paintBack(ctx, picture, w, h))));
  return back;
}

function drawGridPanel(ctx: Ctx, region: string): void {
  const { x, y, w, h } = GRID_PANEL;
  box(ctx, x, y, w, h, 10, "rgba(10,8,18,.62)");
  // "all" is a filter value but no region, so it is tested before it is turned into a number.
  // Without a picture the dark box and the rim remain.
  const picture = region in G.REGIONS ? G.UI.regImg(Number(region)) : null;
  if (picture) {
    ctx.save();
    roundRect(ctx, x, y, w, h, 10);
    ctx.clip();
    ctx.drawImage(backOf(picture), x, y);
    ctx.restore();
  }
  // Comes after the restore, since the clip would cut off the part of the line outside the panel,
  // and the picture would cover the rest.
  rim(ctx, x, y, w, h, 10, "rgba(255,210,60,.22)");
}

function drawOwnership(ctx: Ctx, game: Game): void {
  const { HUD, UI } = G;
  const { own } = game.collFilters();
  OWNERSHIP.forEach(({ value, label }, i) => {
    const rect = ownershipRect(i, OWNERSHIP.length);
    const { x, y, w, h } = rect;
    const chosen = value === own;
    box(ctx, x, y, w, h, 6, chosen ? UI.GOLD : game.mouseIn(rect) ? UI.CHIP_HV : UI.CHIP);
    // Room for the heart or star, taken off before the label is sized. Sign and label are then
    // centred as one: in a button 70 wide, a label of 35 with its sign starts at 10 and ends at
    // 60.
    const sign = value === "fav" || value === "shiny" ? 15 : 0;
    const size = clearSize(ctx, label, 6, w - sign - 8);
    const left = x + (w - sign - HUD.measure(ctx, label, size)) / 2;
    if (value === "fav") drawHeart(ctx, left + 5.5, y + h / 2, 1, "favourite");
    if (value === "shiny") drawShinyStar(ctx, left + 5, y + h / 2, 5, game.frame);
    HUD.plain(ctx, label, left + sign, y + h / 2 + 1, size, chosen ? UI.GOLD_FG : UI.CHIP_FG, "left");
  });
}

/**
 * Keyed by the ownership filter's values; a new value there needs a text here.
 */
const NOTHING = {
  fav: "Marca tus favoritos con el corazón de la ficha",
  shiny: "Aún no tienes shinys aquí",
  own: "Aún no tienes ninguno de esta región",
  miss: "¡Los tienes todos!",
  all: "Nada por aquí",
};

function drawNothing(ctx: Ctx, game: Game): void {
  const { own, q } = game.collFilters();
  // A search that finds nothing is named first, whatever the ownership filter says, as the typed
  // text is the likelier reason for the empty list.
  const text = q ? "Ningún Mirlkin coincide con la búsqueda" : NOTHING[own];
  writeLines(ctx, text, 384.5, 176, 9, GRID_PANEL.w - 40, 2, G.UI.DIM, "center");
}

/**
 * Kept outside the game object, so a new game in the same page doesn't ask again.
 */
const asked = new Set<string>();

function askOnce(kind: "thumbs" | "portraitAtlas", form: FormKey | null): void {
  const { Sprites } = G;
  const group = form ? Sprites.thumbGroup(form) : "covers";
  // The kind belongs to the name because one group may be wanted both as thumbs and as portraits.
  // No form stands for the region covers: "thumbs|covers".
  const name = `${kind}|${group}`;
  // A form without a group is not noted down, so a later frame can still ask for it.
  if (!group || asked.has(name)) return;
  asked.add(name);
  Sprites[kind](group);
}

/** Whole atlases, and only those of creatures that are to be seen: a single portrait each would be a thousand files. */
function askForArt(game: Game, list: CharacterDef[], shown: CharacterDef): void {
  // Runs with every picture and relies on `askOnce` to stay cheap. The rows are counted from
  // `grid.first`, where a scroll will come to rest, and not from the rows gliding past.
  askOnce("thumbs", null);
  for (const i of cellsFrom(grid.first, list.length)) {
    if (game.unlocked(list[i])) askOnce("portraitAtlas", game.showDex(list[i]));
    else askOnce("thumbs", list[i].dex);
  }
  // The creature on the card may be scrolled out of sight or, with an empty list, not be in it at
  // all, so it is asked for separately.
  askOnce("thumbs", shown.dex);
}

function drawCollection(this: Game, ctx: Ctx): void {
  const { HUD, UI } = G;
  const { frame } = this;
  const list = this.collList();
  // An empty list has no creature at `collIdx`; the leader then fills the card, which needs
  // somebody to show.
  const shown = list[this.collIdx] ?? this.selectedChar();
  const completion = completionOf(this);
  HUD.backdrop(ctx, frame, "dark");
  // The order is that of the layers: the panel before its cells, and the hint and both messages
  // last, so that they lie over the card. The search field is placed again with each picture, and
  // the screen's own hook hides it once the state is another.
  unfold([
    () => HUD.title(ctx, "Mirlbook", 16, TITLE_Y, 20, HUD.GOLD, "left"),
    () => drawAmulet(ctx, frame),
    () => drawCompletion(ctx, completion),
    () => drawRegions(ctx, this),
    () => drawGridPanel(ctx, this.collFilters().reg),
    () => drawOwnership(ctx, this),
    () => this.placeDexSearch(PARTS.search),
    () => askForArt(this, list, shown),
    () => (list.length ? drawCells(ctx, this, list) : drawNothing(ctx, this)),
    () => drawGridBar(ctx, this, list.length),
    () => drawCard(ctx, this, shown),
    () => UI.backButton(ctx, this),
    () => drawAmuletHint(ctx, this, completion),
    () => drawAccountToast(ctx),
    () => this.drawFavToast(ctx),
  ]);
}

/**
 * Has to run before the catalogue is first shown, since its screen calls `drawCollection` on the
 * game. The method goes on the prototype and reads the game from `this`.
 */
export function setupCatalogueDrawing(): void {
  extend<Game, CatalogueDrawing>(G.Game.prototype, { drawCollection });
}
