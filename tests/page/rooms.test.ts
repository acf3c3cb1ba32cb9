/*
 * Builds rooms in the page from hand-made games and judges them by their pixels. Each type of room
 * is painted twice from one seed and once from another, and every painting is boiled down to one
 * number for comparison. After that one door is drawn on each side of an empty canvas and its
 * pixels are counted. Math.random throws throughout, so any look that leans on it ends the test.
 */
import { expect, test } from "vitest";
import { openPage } from "./browser";

test("rooms are painted from their seeds alone, and doors show where they lead", async () => {
  const { page } = await openPage();
  const found = await page.evaluate(() => {
    const G = window.__GLWE;
    const { C } = G;
    const chance = Math.random;
    Math.random = () => {
      throw new Error("a room's look must not depend on unseeded chance");
    };

    const build = (type: string, floorIndex: number, floorSeed: number) => {
      const node = { gx: 3, gy: 3, key: "3,3", type, doors: {}, dist: 0 };
      const run = {
        floorIndex,
        floorSeed,
        floorDef: G.floorDefFor(floorIndex),
        floor: { nodes: {} },
        rooms: {},
        players: [],
      };
      // The cast switches type checking off, so a field that rooms begin to read has to be added
      // here by hand.
      const game = { ...run, frame: 10, genVer: 4, runMode: "classic", freeShopHere: () => false } as never; // all that rooms read
      const room = new G.Room(node as never, game);
      return { room, game };
    };
    /** Paints a room with all that moves in it, and sums its fixed picture up. */
    const paint = (...words: Parameters<typeof build>): number => {
      const { room, game } = build(...words);
      room.renderStatic(game);
      const live = document.createElement("canvas").getContext("2d") as CanvasRenderingContext2D;
      // These layers go to a canvas that is thrown away. They run before the fixed picture is
      // read, so any unseeded chance in them throws, and any mark they leave on that picture
      // enters the sum.
      for (const draw of ["drawFloorLife", "drawLightLayer", "drawFlames", "drawAmbient"] as const)
        room[draw](live, game);
      const picture = room._bg as HTMLCanvasElement;
      const pixels = picture.getContext("2d")?.getImageData(0, 0, picture.width, picture.height).data ?? [];
      let sum = 0;
      // Red and green of each pixel enter a running 32-bit sum in which order matters; blue and
      // alpha don't count. A first pixel with red 10 and green 2 gives 10 ^ 512 = 522, and the
      // next step multiplies that by 31.
      for (let i = 0; i < pixels.length; i += 4) sum = (Math.imul(sum, 31) + (pixels[i] ^ (pixels[i + 1] << 8))) | 0;
      room.freeStatic();
      return sum;
    };
    const unlike: string[] = [];
    for (const [index, type] of ["normal", "shop", "boss", "treasure", "heal"].entries()) {
      // Seed 5 must give the same sum twice and seed 6 a different one. If no pixels could be read
      // all sums would be 0, which reports the type too.
      const [one, again, other] = [5, 5, 6].map((seed) => paint(type, index, seed));
      if (one !== again || one === other) unlike.push(type);
    }

    const canvas = document.createElement("canvas");
    Object.assign(canvas, { width: C.W, height: C.H });
    const ctx = canvas.getContext("2d", { willReadFrequently: true }) as CanvasRenderingContext2D;
    const { room, game } = build("start", 0, 5);
    const doors = G.SIDES.map((side) => {
      ctx.clearRect(0, 0, C.W, C.H);
      room.drawDoor(ctx, side, { to: "", state: "open", targetType: "treasure" }, room.look.pal, game);
      // On a little-endian machine the four bytes read as alpha, blue, green, red. The top byte is
      // therefore the opacity, and 0xffffd87a is the opaque colour #7ad8ff.
      const pixels = new Uint32Array(ctx.getImageData(0, 0, C.W, C.H).data.buffer);
      return [
        pixels.filter((pixel) => pixel >>> 24 === 255).length,
        pixels.filter((pixel) => pixel === 0xffffd87a).length,
      ];
    });
    // Chance returns only after the last drawing, so the doors are held to the same rule as the
    // rooms.
    Math.random = chance;
    return { unlike, doors };
  });
  // The whole arch, and the gem on its keystone, on every side of the stage.
  expect(found).toEqual({ unlike: [], doors: Array(4).fill([4680, 28]) });
});
