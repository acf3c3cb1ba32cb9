/** A creature's model in one pose. */
import type { BodyPlanKey } from "../../src/data/creatures/kits";
import type { Look } from "./look";
import { TRAILS } from "./parts/trails";
import { PLANS } from "./plans/plans";
import type { Pose } from "./pose";
import { Model } from "./render/model";

/** How much wider a body may get when it is pressed flat. */
const WIDEST = 1.1;

export function modelOf(look: Look, plan: BodyPlanKey, pose: Pose): Model {
  const model = new Model();
  model.move(pose.side, pose.forward, pose.up).turn(pose.turn).pitch(pose.lean).roll(pose.roll);
  const wide = Math.min(WIDEST, 1 / Math.sqrt(pose.squash));
  model.scale(look.size * wide, look.size * wide, look.size * pose.squash);
  PLANS[plan]({ model, look, pose });
  if (pose.trail) {
    model.part([0, 0, 0], { line: "none" });
    TRAILS[pose.trail](model, 4.5 * look.girth, 11);
  }
  return model;
}
