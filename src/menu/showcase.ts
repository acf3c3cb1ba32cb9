/** The creature that waits to be played: on its altar, under a beam of light in its own colour. */
import { page } from "../core/page";
import type { CharacterDef, FormKey } from "../data/creature";
import { faded } from "../fx/brush/faded";
import { linear, type Stop } from "../fx/room/shapes";
import type { Game } from "../game/game";
import { ellipse, poly } from "../hud/kit/paths";
import { kept, paintBlurred } from "../hud/kit/surfaces";
import { G } from "../namespace";
import { ownLook } from "./catalogue/looks";
import { elementColour } from "./menu-kit";

/**
 * Paints a creature on an altar from back to front: beam, rising motes, altar, shadow, creature
 * and, for some looks, a sparkle. The altar answers the line to stand on, and the creature's
 * height is worked out from that line and the lowest pixel of its current pose. Movement follows
 * from the frame number passed in, so nothing is stepped between calls. What outlasts a call is
 * the set of forms already asked for, the kept beam pictures and one scratch surface on which the
 * creature is lit.
 */
type Ctx = CanvasRenderingContext2D;

const WARM = "#fff2d8";
const ALTAR_SCALE = 5;
/** From the showcase's middle down to the altar's foot. */
const TO_FOOT = 139.5;

/**
 * The surface is 30 taller than the light, which leaves 15 above and below for the blur to run out
 * in.
 */
const BEAM = { w: 368, h: 410, length: 380, blur: 9 };
const MOTES = 16;
/** The creature shows what it can do once in so many steps. */
const ATTACK_EVERY = 300;
/** A creature whose lowest pixel lies above this row of its frame floats. */
const FLOAT_ROW = 3;
/** Feet stand a little below the line. */
const SUNK = 2;

/**
 * Two cones, a wide one in the colour and a narrow warm one inside it. Both start at alpha 0, so
 * the beam has no visible upper edge.
 */
function paintBeam(ctx: Ctx, colour: string): void {
  const { rgba } = G.HUD;
  const middle = BEAM.w / 2;
  const from = (BEAM.h - BEAM.length) / 2;
  const to = from + BEAM.length;
  const cone = (top: number, bottom: number, ...light: Stop[]) => {
    poly(ctx, [middle - top / 2, from], [middle + top / 2, from], [middle + bottom / 2, to], [middle - bottom / 2, to]);
    ctx.fillStyle = linear(ctx, 0, from, 0, to, ...light);
    ctx.fill();
  };
  const tint = (alpha: number) => rgba(colour, alpha);
  cone(44, 300, [0, tint(0)], [0.35, tint(0.1)], [0.8, tint(0.26)], [1, tint(0.12)]);
  cone(16, 170, [0, rgba(WARM, 0)], [1, rgba(WARM, 0.14)]);
}

function drawBeam(ctx: Ctx, x: number, foot: number, colour: string, frame: number): void {
  // Two waves of unlike length keep the flicker from looking regular; together they stay between
  // 0.88 and 1.
  const flicker = 0.94 + 0.04 * Math.sin(frame / 13) + 0.02 * Math.sin(frame / 5.3);
  const below = (BEAM.h - BEAM.length) / 2;
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = true;
  ctx.globalCompositeOperation = "lighter";
  const { w, h, blur } = BEAM;
  // Blurring is costly, so the picture is kept under a key. The colour belongs in it, as it is the
  // one thing that varies between beams.
  const beam = kept(`beam.${colour}`, w, h, (own) => paintBlurred(own, w, h, blur, (soft) => paintBeam(soft, colour)));
  // The margin below the cone is added back, so the light itself ends 6 under the altar's foot and
  // not the surface.
  faded(ctx, flicker, () => ctx.drawImage(beam, x - BEAM.w / 2, foot + 6 + below - BEAM.h));
  ctx.globalCompositeOperation = "source-over";
  ctx.imageSmoothingEnabled = smoothing;
}

function drawMotes(ctx: Ctx, x: number, foot: number, frame: number): void {
  // The alpha found on entry scales every mote, so a fade begun by the caller holds for them as
  // well.
  const veil = ctx.globalAlpha;
  ctx.globalCompositeOperation = "lighter";
  ctx.fillStyle = WARM;
  for (let i = 0; i < MOTES; i++) {
    // A fixed scatter from 0 to below 1 by index: 13/101 for the first mote, 9/101 for the second.
    // Nothing random is drawn, so a mote keeps its lane and speed from frame to frame.
    const u = ((97 * i + 13) % 101) / 101;
    // The share of the climb done, from 0 to 1 and then over again. The term with the index
    // spreads the motes over the height.
    const way = ((frame * (0.35 + 0.4 * u) + 37 * i) % 300) / 300;
    // Narrows from 162 at the bottom to 22 at the top, following the shape of the beam.
    const spread = 22 + 140 * (1 - way);
    const size = i % 4 ? 1 : 2;
    // The sine over the climb is 0 at both ends, which hides the jump from the top back to the
    // bottom.
    ctx.globalAlpha = veil * Math.sin(way * Math.PI) * (0.25 + 0.35 * (0.5 + 0.5 * Math.sin(frame / 9 + 2 * i)));
    ctx.fillRect(x + spread * (2 * u - 1) * 0.8 + 6 * Math.sin(frame / 50 + i), foot - 20 - 330 * way, size, size);
  }
  ctx.globalCompositeOperation = "source-over";
  ctx.globalAlpha = veil;
}

/** Light that lies on a flat surface. */
export function drawPool(
  ctx: Ctx,
  x: number,
  y: number,
  radius: number,
  squash: number,
  colour: string,
  alpha: number,
): void {
  ctx.save();
  ctx.globalCompositeOperation = "lighter";
  // Moved first and squashed after, so only the glow is flattened and its place stays put: radius
  // 150 with 0.24 becomes 36 up and down.
  ctx.translate(x, y);
  ctx.scale(1, squash);
  G.HUD.glow(ctx, 0, 0, radius, colour, alpha);
  ctx.restore();
}

/** Answers the line on which the creature stands. */
function drawAltar(ctx: Ctx, x: number, foot: number, colour: string): number {
  // This pool goes under the altar, as light on the floor; the next one is painted over it, on its
  // top.
  drawPool(ctx, x, foot + 2, 150, 0.24, colour, 0.5);
  const { x: left, y, w, h, podY } = G.UI.altar(ctx, x, foot, ALTAR_SCALE);
  drawPool(ctx, x, podY, w / 2, 0.3, colour, 0.8);
  const { rgba } = G.HUD;
  ctx.fillStyle = linear(ctx, 0, podY, 0, y + h, [0, rgba(colour, 0.24)], [0.8, rgba(colour, 0)]);
  ctx.fillRect(left + ALTAR_SCALE, podY + 10, w - 2 * ALTAR_SCALE, h - 40);
  return podY;
}

/**
 * The pose is worked out for every picture, so this keeps a form from being requested again each
 * time.
 */
const asked = new Set<FormKey>();

interface Pose {
  anim: "Attack" | "Idle";
  /**
   * The picture within the animation, not the running frame number.
   */
  frame: number;
}

function poseOf(form: FormKey, frame: number): Pose {
  const { Sprites } = G;
  if (!asked.has(form)) {
    asked.add(form);
    // The attack is asked for only after the first request is through, so it does not delay the
    // creature's appearance.
    Sprites.need([form], { priority: true }).then(() => Sprites.need([form], { anims: ["Attack"] }));
  }
  // With an attack of 40 frames, beats 0 to 39 show it and 40 to 299 the idle pose. Until its
  // sheet is there, the idle pose fills in.
  const beat = frame % ATTACK_EVERY;
  const attack = Sprites.has(form, "Attack") ? Sprites.anim(form, "Attack") : null;
  if (attack && Sprites.sheetThere(form, attack.file) && beat < Sprites.totalFrames(form, "Attack")) {
    return { anim: "Attack", frame: Sprites.frameAt(form, "Attack", beat, false) };
  }
  return { anim: "Idle", frame: Sprites.frameAt(form, "Idle", frame) };
}

/**
 * A floating creature casts a narrower, flatter and paler shadow: a half width of 46 shrinks to
 * about 32.
 */
function drawShadow(ctx: Ctx, x: number, y: number, half: number, floats: boolean): void {
  ellipse(ctx, x, y, floats ? 0.7 * half : half, floats ? 3 : 5);
  ctx.fillStyle = floats ? "rgba(0,0,0,.25)" : "rgba(0,0,0,.42)";
  ctx.fill();
}

/**
 * Shared by successive calls, so what is on it holds only until the next request.
 */
let scratch: CanvasRenderingContext2D | null = null;

/** At least as large as asked for, and clear. */
function scratchOf(w: number, h: number): CanvasRenderingContext2D | null {
  if (!scratch || scratch.canvas.width < w || scratch.canvas.height < h) {
    // Growing keeps the larger of old and new on each side, so a wide form and a tall one taking
    // turns do not cause a new surface each time.
    const { width = 0, height = 0 } = scratch?.canvas ?? {};
    scratch = page.surface(Math.max(w, width), Math.max(h, height)).getContext("2d");
  }
  // The last user leaves its scale behind; without this reset the wrong area would be cleared.
  // Beyond w and h old pixels may remain, so only that part may be copied.
  scratch?.setTransform(1, 0, 0, 1, 0, 0);
  scratch?.clearRect(0, 0, w, h);
  return scratch;
}

/** The light falls on its head, and its feet stand in the dark. */
function drawLit(ctx: Ctx, form: FormKey, pose: Pose, x: number, y: number, scale: number, colour: string): void {
  const { Sprites, HUD } = G;
  const def = Sprites.anim(form, pose.anim);
  // The layer is sized in physical pixels but drawn on in the same units as the target, through
  // the scale set below.
  const k = HUD.physScale();
  const w = (def?.w ?? 0) * scale;
  const h = (def?.h ?? 0) * scale;
  const layer = def && scratchOf(Math.ceil(w * k), Math.ceil(h * k));
  // Without a known animation or a layer the creature is still drawn, only unlit.
  if (!layer) {
    Sprites.draw(ctx, form, pose.anim, 0, pose.frame, x, y, scale);
    return;
  }
  layer.imageSmoothingEnabled = false;
  layer.scale(k, k);
  Sprites.draw(layer, form, pose.anim, 0, pose.frame, w / 2, h / 2, scale);
  const box = Sprites.contentBox(form);
  // The light spans the creature and not its frame. With h / 2 = 60, cy = 4, a box height of 30
  // and scale 2, it runs from 38 to 98. Without a box it spans the whole frame.
  const top = box ? h / 2 + (box.cy - box.h / 2) * scale : 0;
  const light = layer.createLinearGradient(0, top, 0, box ? top + box.h * scale : h);
  light.addColorStop(0, HUD.rgba(colour, 0.42));
  light.addColorStop(0.45, HUD.rgba(colour, 0.12));
  light.addColorStop(0.62, HUD.rgba(colour, 0));
  light.addColorStop(1, "rgba(8,4,16,.32)");
  // Colours only pixels that are already painted. This is why a layer of its own is needed: on the
  // target the light would fall on the background too.
  layer.globalCompositeOperation = "source-atop";
  layer.fillStyle = light;
  layer.fillRect(0, 0, w, h);
  // The layer is used again; left as it was, the next creature would be drawn onto empty pixels
  // and not appear.
  layer.globalCompositeOperation = "source-over";
  const smoothing = ctx.imageSmoothingEnabled;
  ctx.imageSmoothingEnabled = false;
  // Whole coordinates keep the pixels from shifting against the grid as a floating creature bobs.
  const [left, upper] = [Math.round(x - w / 2), Math.round(y - h / 2)];
  ctx.drawImage(layer.canvas, 0, 0, Math.ceil(w * k), Math.ceil(h * k), left, upper, w, h);
  ctx.imageSmoothingEnabled = smoothing;
}

/** x, y is the middle of the air over the altar. */
export function drawShowcase(
  ctx: Ctx,
  game: Game,
  char: CharacterDef,
  x: number,
  y: number,
  wantedScale: number,
  frame: number,
): void {
  const { Skins, Sprites, FX, UI } = G;
  const colour = UI.mix(elementColour(char.elem), WARM, 0.72);
  const foot = Math.round(y + TO_FOOT);
  drawBeam(ctx, x, foot, colour, frame);
  drawMotes(ctx, x, foot, frame);
  const line = drawAltar(ctx, x, foot, colour);

  const look = ownLook(game, char);
  const form = Skins.wear(look, Skins.active());
  const skin = Skins.skinOf(form);
  // Rounded to halves, so that pixels stay even: 2.2 becomes 2 and 2.3 becomes 2.5. A skin may
  // bring its own factor; without one it is 1.
  const scale = Math.round(2 * wantedScale * ((skin && Skins.SKINS[skin]?.menuK) || 1)) / 2;
  const pose = poseOf(form, frame);
  const box = Sprites.contentBox(form);
  const bottom = Sprites.bottomOf(form, pose.anim, 0, pose.frame);
  // Whether it floats is read from the first idle frame, so a leap in the attack does not turn a
  // standing creature into a floating one.
  const standing = Sprites.bottomOf(form, "Idle", 0, 0);
  const floats = standing !== null && standing < FLOAT_ROW;
  let middle = y;
  // At scale 2 its middle hangs 27 over the line and sways by 4 either way.
  if (floats) middle = line - (4.5 * scale + 18) + 4 * Math.sin(frame / 24);
  else if (bottom !== null) middle = line + SUNK - (bottom + 0.5) * scale;
  // A box 40 wide at scale 2 gives a half width of 24; the cap of 46 is there for broad creatures.
  drawShadow(ctx, x, line + 1, box ? Math.min(46, 0.3 * box.w * scale) : 30, floats);
  drawLit(ctx, form, pose, x, middle, scale, colour);
  // Compared before the skin is put on, so a skin alone brings no sparkle.
  if (look !== char.dex) FX.shinySparkle(ctx, x, middle - 30, 70, frame);
}
