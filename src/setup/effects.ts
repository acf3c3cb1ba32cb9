/** Set-ups, in order: effects. */
import { setupPerf } from "../core/perf";
import { setupBossDeath } from "../fx/boss-death";
import { setupFxBursts } from "../fx/bursts";
import { setupFxColours } from "../fx/colours";
import { setupDamageNumbers } from "../fx/damage-number";
import { setupFxDeaths } from "../fx/deaths";
import { setupFootprints } from "../fx/footprints";
import { setupFx } from "../fx/fx";
import { setupFxShapes } from "../fx/glows";
import { setupFxGround } from "../fx/ground";
import { setupFxHits } from "../fx/hits";
import { setupFxLayer } from "../fx/layer";
import { setupFxMuzzles } from "../fx/muzzles";
import { setupFxObjects } from "../fx/objects";
import { setupFxClasses } from "../fx/particles";
import { setupFxReplay } from "../fx/replay";
import { setupShotPix } from "../fx/shot-pix";
import { setupFxTrails } from "../fx/shot-trails";
import { setupFxShots } from "../fx/shots";
import { setupFxStatus } from "../fx/status";
import { setupFxTrapdoor } from "../fx/trapdoor";
import { setupFxTrapdoorAir } from "../fx/trapdoor-air";

export function effects(): void {
  setupPerf();
  setupFx();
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
