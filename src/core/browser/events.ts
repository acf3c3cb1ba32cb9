/** What happens to game and sound when the page is hidden, left or resized, and when a setting changes. */
import { G } from "../../namespace";
import { page } from "../page";
import { fitStage } from "./view";

function applyBrightness(canvas: HTMLCanvasElement): void {
  const factor = 0.75 + 0.5 * (G.Settings.brightness ?? 0.5);
  canvas.style.filter = Math.abs(factor - 1) < 0.01 ? "" : `brightness(${factor.toFixed(2)})`;
}

function onVisibility(): void {
  const { Audio, Settings, game } = G;
  Audio.bgMuted = page.hidden() && Settings.muteBg;
  Audio.applySettings();
  G.Music.setVolume(Audio.bgMuted ? 0 : 1, true);
  G.Ambient.applySettings();
  if (page.hidden() && Settings.autoPause) game.autoPause();
}

/** Browsers keep the Escape that ends full screen to themselves, unless they are asked for it: whoever presses it wants a pause. */
function onFullscreen(): void {
  if (!G.isFullscreen()) {
    if (G.Settings.autoPause) G.game.autoPause();
    return;
  }
  const { keyboard } = navigator as { keyboard?: { lock?(keys: string[]): Promise<void> } }; // not in every browser
  keyboard?.lock?.(["Escape"]).catch(() => {});
}

export function listenToPage(canvas: HTMLCanvasElement): void {
  const refit = () => fitStage(canvas, G.game.ctx);
  G.onSettingsChanged = () => {
    G.Audio.applySettings();
    applyBrightness(canvas);
    refit();
  };
  applyBrightness(canvas);
  document.addEventListener("visibilitychange", onVisibility);
  window.addEventListener("blur", () => G.Settings.autoPause && G.game.autoPause());
  window.addEventListener("resize", refit);
  window.addEventListener("orientationchange", () => setTimeout(refit, 150));
  for (const event of ["fullscreenchange", "webkitfullscreenchange"]) {
    document.addEventListener(event, () => {
      refit();
      onFullscreen();
    });
  }
  refit();
}
