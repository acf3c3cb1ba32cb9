/** The main routine: after the world the rest is set up, the one `Game` is made, and the frame loop starts. */
import "./begin";
import { listenToPage } from "./core/browser/events";
import { wait } from "./core/clock";
import { startLoop } from "./core/loop";
import { G, type Namespace } from "./namespace";
import { setupScreens } from "./setup";

const REQUIRED_MODULES: (keyof Namespace)[] = [
  ...(["Sprites", "FX", "Hit", "Entity", "BossKit", "Room", "Prop", "Devil", "ItemFX", "HUD", "Pix"] as const),
  ...(["Cosmetics", "UI", "Game", "Account", "Wiki", "Coop", "Relay", "Update"] as const),
];

const LANGUAGE_PATIENCE = 3000;

/** Without one of them the page says that a part of the game did not load. */
function checkModules(): void {
  const missing = REQUIRED_MODULES.filter((name) => !(name in G)).join(", ");
  if (!missing) return;
  console.error(`Módulos sin cargar: ${missing}`);
  window.glwBroken(missing);
}

/** Browsers let sound begin at an input, and may silence it again later: so every input asks, an overlay's keys too. */
function unlockSound(): void {
  const unlock = () => {
    G.Audio.unlock();
    G.Music.unlock();
  };
  for (const event of ["keydown", "mousedown", "touchstart", "touchend"]) window.addEventListener(event, unlock, true);
}

/** The page's own title stands until somebody is there to read another. */
function arrangeTitle(): void {
  let done = false;
  const arrange = () => {
    if (done) return;
    done = true;
    document.title = G.T("Gloomwell - Roguelike solo o coop online");
  };
  setTimeout(arrange, 6000);
  for (const event of ["pointerdown", "keydown", "touchstart"]) {
    window.addEventListener(event, arrange, { once: true, capture: true });
  }
}

function main(): void {
  setupScreens();
  // Players never load the staff's panel; on the development page, where anybody can be of the staff, it is there at once.
  if (G.query.mockauth === "1") void import("./staff/tabs").catch(console.warn).then(openGame);
  else openGame();
}

function openGame(): void {
  const canvas = document.getElementById("game") as HTMLCanvasElement;
  checkModules();
  G.Input.init(canvas);
  G.game = new G.Game(canvas);
  unlockSound();
  listenToPage(canvas);
  arrangeTitle();
  // Whoever reads another language meets no Spanish menu first, unless its words are long in coming.
  const ready = G.I18n.on() ? Promise.race([G.I18n.readable, wait(LANGUAGE_PATIENCE)]) : Promise.resolve();
  startLoop(canvas, ready);
}

// Browsers note from which line a download was asked for. Called from here, they would read the whole script again for it.
queueMicrotask(main);
