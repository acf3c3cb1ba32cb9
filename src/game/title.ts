/** The plain title that stands where no home menu is installed. */
import { extend, G } from "../namespace";
import type { Game, Rect } from "./game";

export interface GameTitle {
  menuRects(): Rect[];
  drawMenu(ctx: CanvasRenderingContext2D): void;
}

declare module "./game" {
  interface Game extends GameTitle {
    /** The home menu brings its own keys. */
    updateMenu?(): void;
  }
}

type Ctx = CanvasRenderingContext2D;

const ITEMS = ["Jugar", "Cómo se juega", "Opciones", "Créditos"];
/** The show piece that looks in from behind. */
const VISITOR = "0150";
/**
 * Five figures set 80 apart span 320, which is why drawCast starts 160 left of the middle; another
 * count would stand off centre.
 */
const BASE_CHARACTERS = 5;

function drawVisitor(ctx: Ctx, frame: number): void {
  const { HUD, Sprites, C } = G;
  const x = C.W / 2 + 330;
  HUD.glow(ctx, x, 330, 140, "#8a5aff", 0.6 + 0.2 * Math.sin(frame / 40));
  const pose = Sprites.frameAt(VISITOR, "Idle", frame, true);
  Sprites.draw(ctx, VISITOR, "Idle", 0, pose, x, 330 + 5 * Math.sin(frame / 30), 3, { alpha: 0.55 });
}

function drawName(ctx: Ctx, frame: number): void {
  const { HUD, C } = G;
  // Swings between 0.985 and 1.015. Moving the origin to the title's own place first lets it grow
  // around that point instead of drifting away from the stage's corner.
  const scale = 1 + 0.015 * Math.sin(frame / 18);
  ctx.save();
  ctx.translate(C.W / 2, 118);
  ctx.scale(scale, scale);
  HUD.title(ctx, "GLOOMWELL", 0, 0, 44);
  ctx.restore();
  HUD.text(ctx, "Cuanto más bajas, más brillan", C.W / 2, 164, 11, "#c8a8ff", "center");
  HUD.divider(ctx, C.W / 2 - 220, 186, 440, HUD.GOLD);
}

function drawCast(ctx: Ctx, frame: number): void {
  const { Sprites, C } = G;
  G.CHARACTERS.slice(0, BASE_CHARACTERS).forEach(({ dex }, i) => {
    const x = C.W / 2 - 160 + 80 * i;
    const pose = Sprites.frameAt(dex, "Idle", frame, true);
    Sprites.drawShadow(ctx, x, 270, 18);
    // The shift of 1.3 for each figure keeps them from bobbing in step, while their shadows stay
    // still at 270.
    Sprites.draw(ctx, dex, "Idle", 0, pose, x, 248 + 2 * Math.sin(frame / 16 + 1.3 * i), 2);
  });
}

function drawItems(ctx: Ctx, game: Game): void {
  const { HUD, C } = G;
  // Grows with the list: four rows make 38 * 4 + 22 = 174, so the panel ends at 474, just above
  // the totals at 486.
  HUD.panel(ctx, C.W / 2 - 150, 300, 300, 38 * ITEMS.length + 22);
  game.menuRects().forEach((rect, i) => {
    const selected = i === game.menuIdx;
    // Hovering doesn't select, so two rows can be lit at once; on the same row the selected look
    // wins.
    if (selected || game.mouseIn(rect)) {
      ctx.fillStyle = selected ? "rgba(255,210,60,.16)" : "rgba(255,255,255,.07)";
      ctx.fillRect(rect.x, rect.y, rect.w, rect.h);
    }
    // Cursor and text sit at the middle of the row: 330 is 15 below the 315 of menuRects, half the
    // row's height of 30. Rows moved there must move here too.
    if (selected) HUD.cursor(ctx, rect.x + 16, 330 + 38 * i, game.frame);
    HUD.text(ctx, ITEMS[i], C.W / 2 + 10, 330 + 38 * i, 12, selected ? "#fff" : "#9a9aac", "center");
  });
}

export function setupTitle(): void {
  extend<Game, GameTitle>(G.Game.prototype, {
    menuRects: () => ITEMS.map((_item, i) => ({ x: G.C.W / 2 - 140, y: 315 + 38 * i, w: 280, h: 30 })),

    drawMenu(ctx) {
      const { HUD, C } = G;
      const { runs, wins, bestFloor } = this.save;
      // Back to front: the visitor comes before name, cast and panel, so that they lie over it.
      HUD.backdrop(ctx, this.frame, "menu");
      drawVisitor(ctx, this.frame);
      drawName(ctx, this.frame);
      drawCast(ctx, this.frame);
      drawItems(ctx, this);
      const progress = `Partidas ${runs}   ·   Victorias ${wins}   ·   Mejor planta ${bestFloor}`;
      HUD.text(ctx, progress, C.W / 2, 486, 8, "#c8c8d8", "center");
      HUD.text(ctx, "Hecho a mano por el equipo de Gloomwell", C.W / 2, 552, 8, "#6a6a7e", "center");
    },
  });
}
