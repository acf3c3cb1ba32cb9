/**
 * The page's script begins here, with the world. A built page runs this as soon as it has come, while `main.ts` and the
 * screens are still on their way.
 */
import { browserPage } from "./core/browser/page";
import { page } from "./core/page";
import { G, type Namespace } from "./namespace";
import { setupWorld } from "./setup-world";

declare global {
  interface Window {
    __GLWE: Namespace;
  }
}

Object.assign(page, browserPage());
window.__GLWE = G;
setupWorld();
