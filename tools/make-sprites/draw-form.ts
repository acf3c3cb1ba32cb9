/** Draws a form: its palette at once, its animations and portraits when they are asked for. */
import type { FormKey } from "../../src/data/creature";
import { CREATURES } from "../../src/data/creatures";
import { BODY_PLANS, type BodyPlanKey } from "../../src/data/creatures/kits";
import { type Gait, poseAt } from "./animation";
import { modelOf } from "./body";
import type { AnimName, DrawForm, FormArt, FrameArt } from "./contract";
import { type Design, designFor } from "./design";
import { stampFace } from "./face";
import { type Fit, fitTo, keptInside } from "./fit";
import { framesOf } from "./frames";
import { paletteOf } from "./palette";
import { portraitOf } from "./portrait";
import { type Pose, REST } from "./pose";
import { COSTUMES } from "./recipes/costumes";
import { View } from "./render/camera";
import { cast } from "./render/cast";
import { Ink } from "./render/model";
import { type Finish, shade } from "./render/shade";

/** Wet, polished and blown-up bodies show a highlight. */
const SMOOTH: BodyPlanKey[] = ["beetle", "blob", "fish", "jelly", "octo", "orb", "seal"];
const MATT: Finish = { glowing: new Set([Ink.element, Ink.core]), clean: new Set([Ink.pale]), glossy: new Set() };
const GLOSSY: Finish = { ...MATT, glossy: new Set([Ink.main, Ink.accent]) };
const finishOf = ({ plan }: Design): Finish => (SMOOTH.includes(plan) ? GLOSSY : MATT);

/** Facings after this one are mirror images of those before it. */
const BACK = 4;
/** Large enough for any creature at rest. */
const STUDIO = { w: 96, h: 128 };

interface Shot {
  w: number;
  h: number;
  facing: number;
  /** Rows from the frame's centre down to the floor. */
  floor: number;
}

/**
 * The facing goes into the pose last, so no change can override it, and the same turn reaches the
 * model, the camera and the face. The face comes after the shading because stampFace writes its
 * pixels straight into the finished picture.
 */
function drawFrame(design: Design, change: Partial<Pose>, { w, h, facing, floor }: Shot): FrameArt {
  const turn = facing * 45;
  const pose = { ...REST, ...change, facing: turn };
  const { look, plan } = design;
  const model = modelOf(look, plan, pose);
  const view = new View(model, { width: w, height: h, turn, floor });
  const picture = shade(model, cast(model, view), finishOf(design));
  const face = stampFace({ model, look, pose }, view, turn, picture);
  return { w, h, pixels: picture.pixels, face };
}

/**
 * Works row by row into a new array, since the original frame is still used for its own facing: in
 * a row of 4, column 0 takes column 3. Face points count from the frame's centre, so a mirror only
 * flips the sign of the x values; a missing face or eye stays null.
 */
function mirrored({ w, h, pixels, face }: FrameArt): FrameArt {
  const turned = new Uint8Array(pixels.length);
  for (let row = 0; row < pixels.length; row += w)
    for (let x = 0; x < w; x++) turned[row + x] = pixels[row + w - 1 - x];
  return {
    w,
    h,
    pixels: turned,
    face: face && { ...face, chinX: -face.chinX, eyeX: face.eyeX === null ? null : -face.eyeX },
  };
}

const resized = (design: Design, by: number): Design => ({
  ...design,
  look: { ...design.look, size: design.look.size * by },
});

const gaitOf = ({ plan, look }: Design): Gait => ({
  hovers: look.hovers,
  attack: look.recipe.attack ?? BODY_PLANS[plan].attack,
  waddles: plan === "bird" || plan === "biped",
  dozes: look.recipe.dozes ?? false,
});

/**
 * Shared by all calls of drawForm, under keys without the shiny's "s", so a form is fitted once
 * for each run.
 */
const fits = new Map<FormKey, Fit>();

/**
 * Fits the creatures that grow out of this one first, by calling itself, and hands the smallest of
 * their areas to fitTo. This relies on the chain of `from` coming to an end, as a fit is stored
 * only once it is complete. Without heirs, Math.min() gives Infinity.
 */
function fitOf(form: FormKey): Fit {
  const known = fits.get(form);
  if (known) return known;
  const number = form.slice(0, 4);
  // A hat changes nobody's size, and the game looks for the face where the creature has it.
  const wearer = designFor(COSTUMES[form] ? number : form);
  const heirs = wearer.mighty ? [] : CREATURES.filter(({ from, look }) => look && from === number);
  const frames = framesOf(form, "Idle");
  // The first Idle frame stands for the body at rest; it is what fitTo gets to see at each size
  // and facing it asks for.
  const rest = poseAt("Idle", 0, frames, gaitOf(wearer));
  const fit = fitTo(
    framesOf(form, "Walk"),
    wearer.look.hovers,
    wearer.mighty,
    (size, facing) => drawFrame(resized(wearer, size), rest, { ...STUDIO, facing, floor: 0 }),
    Math.min(...heirs.map((heir) => fitOf(heir.number).area)),
  );
  fits.set(form, fit);
  return fit;
}

export const drawForm: DrawForm = (form: FormKey): FormArt => {
  const designed = designFor(form);
  const { look } = designed;
  // A shiny has the same pixels as its plain form.
  const plain = form.replace(/s$/, "");
  const gait = gaitOf(designed);
  // Callers that ask for the same animation again get the very same arrays, so they must not
  // change them.
  const drawn = new Map<AnimName, FrameArt[][]>();

  function draw(name: AnimName): FrameArt[][] {
    const fit = fitOf(plain);
    const design = resized(designed, fit.size);
    // The floor counts downwards from the frame's centre, so a larger value sets the body lower,
    // here for attacks alone.
    const floor = fit.floor + (name === "Attack" ? (look.recipe.strikesLower ?? 0) : 0);
    const frames = framesOf(plain, name);
    const row = (facing: number): FrameArt[] =>
      Array.from({ length: frames.frames }, (_, frame) =>
        keptInside(drawFrame(design, poseAt(name, frame, frames, gait), { w: frames.w, h: frames.h, facing, floor })),
      );
    if (name === "Sleep") return [row(0)];
    // Facings 0 to 4 are drawn, from the front (0°) round to the back (180°). Then 5, 6 and 7
    // mirror 3, 2 and 1: 225° is 135° seen from the other side. Front and back have no partner,
    // and the order of the rows must stay as it is.
    const facings = Array.from({ length: BACK + 1 }, (_, facing) => row(facing));
    return [...facings, ...[3, 2, 1].map((facing) => facings[facing].map(mirrored))];
  }

  return {
    palette: paletteOf(designed.colours, look.element),
    anim(name) {
      const frames = drawn.get(name) ?? draw(name);
      drawn.set(name, frames);
      return frames;
    },
    // Portraits use the design at its own size, without the fit, and are made anew at each call.
    portrait: (kind) => portraitOf(designed, kind, finishOf(designed)),
  };
};
