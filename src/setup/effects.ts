/** Set-ups: effects. After the first two, their order is free. */
import { setupPerf } from "../core/perf";
import { setupFxColours } from "../fx/brush/colours";
import { setupFxShapes } from "../fx/brush/glows";
import { setupFxObjects } from "../fx/decor/objects";
import { setupFxTrapdoor } from "../fx/doors/trapdoor";
import { setupFxTrapdoorAir } from "../fx/doors/trapdoor-air";
import { setupFx } from "../fx/fx";
import { setupFxLayer } from "../fx/layer";
import { setupFootprints } from "../fx/marks/footprints";
import { setupFxGround } from "../fx/marks/marks";
import { setupBossDeath } from "../fx/moments/boss-death";
import { setupFxBursts } from "../fx/moments/bursts";
import { setupDamageNumbers } from "../fx/moments/damage-number";
import { setupFxDeaths } from "../fx/moments/deaths";
import { setupFxHits } from "../fx/moments/hits";
import { setupFxMuzzles } from "../fx/moments/muzzles";
import { setupFxClasses } from "../fx/moments/particles";
import { setupFxStatus } from "../fx/moments/status";
import { setupFxReplay } from "../fx/replay";
import { setupShotPix } from "../fx/shots/pix";
import { setupFxShots } from "../fx/shots/shots";
import { setupFxTrails } from "../fx/shots/trails";

/**
 * Readies the effects after the content and floors, but before hits, creatures and rooms. An
 * effect that needs an element, a creature or a room must therefore look it up when it plays, not
 * while it is set up.
 */
export function effects(): void {
  // Lives in `core/` yet runs only here, as the seventh chapter begins, so the six chapters before
  // it cannot use it at set-up.
  setupPerf();
  setupFx();

  // A new effect needs more than its line here. `setup.test.ts` wants every non-abstract class
  // declared with `implements Effect` to be an own member of `FX` under its class name, except the
  // four that guests' pages make by themselves, such as `Particle`.
  setupFxColours();
  setupFxShapes();
  setupFxClasses();
  setupFxBursts();
  setupDamageNumbers();
  setupFxHits();
  setupFxDeaths();
  setupBossDeath();
  setupFxMuzzles();
  setupFxStatus();
  setupFxGround();
  setupFootprints();
  setupFxTrails();
  setupShotPix();
  setupFxShots();
  setupFxObjects();
  setupFxTrapdoorAir();
  setupFxTrapdoor();
  setupFxLayer();
  setupFxReplay();
}
