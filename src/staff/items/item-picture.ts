/** Pictures of items on the page, and the picker that offers all of them. */
import { html, type Markup } from "../../account/overlay/html";
import { G } from "../../namespace";
import { line, menu } from "../fields";
import { nothing } from "../kit";
import { bench, EVERYWHERE } from "./bench";

/**
 * The picker has no further pages; whoever wants a picture beyond these narrows the search or the
 * folder.
 */
const MOST = 96;

/**
 * Names for folders whose key would not read well. The empty key is the folder of pictures that
 * have no folder in their path.
 */
const FOLDERS: Record<string, string> = { "": "Básicos", tsc: "Numerados A", tsm: "Numerados B" };

export function picture(sprite: string | undefined, size: number): Markup {
  // The empty box has the picture's size, so rows and headings keep their layout without one.
  if (!sprite) return html`<span class="it-picture" style="width:${size}px;height:${size}px"></span>`;
  // A path with a folder, such as "tsc/x", is looked up under `items-px`; a bare name under
  // `items`.
  const address = G.asset(`${sprite.includes("/") ? "items-px" : "items"}/${sprite}.png`);
  return html`<img class="it-picture" src="${address}" alt="" loading="lazy" width="${size}" height="${size}">`;
}

/** Without capitals and accents. */
const plain = (text: string): string => text.trim().toLowerCase().normalize("NFD").replace(/\p{M}/gu, "");

const pictureName = (path: string): string => G.ITEM_SPRITE_NAMES[path] ?? "";

function found(): string[] {
  // Names are compared without capitals and accents, so "baya" finds "Báya"; paths are compared as
  // they are. An empty search matches all of them, up to `MOST`.
  const wanted = plain(bench.spQ);
  const paths = Object.entries(G.ITEM_SPRITE_LIST)
    .filter(([folder]) => bench.spGroup === EVERYWHERE || folder === bench.spGroup)
    .flatMap(([folder, names]) => names.map((name) => (folder ? `${folder}/${name}` : name)));
  return paths.filter((path) => path.includes(wanted) || plain(pictureName(path)).includes(wanted)).slice(0, MOST);
}

function folderName(key: string): string {
  const words = key.replaceAll("-", " ");
  // "red-orbs" becomes "Red orbs". The empty key must stay in `FOLDERS`, as it has no first letter
  // to capitalise.
  return FOLDERS[key] ?? words[0].toUpperCase() + words.slice(1);
}

/**
 * `current` has to be written like the paths from `found`, folder included, or no picture is
 * marked as the chosen one.
 */
export function picturePicker(current: string): Markup {
  const folders = Object.keys(G.ITEM_SPRITE_LIST).map((key) => [key, folderName(key)] as const);
  const paths = found();
  const hint = "Buscar icono (berry, scarf, orb, baya, caramelo…)";
  return html`<div class="it-picker">
    ${line("it-pq", bench.spQ, { most: 40, placeholder: hint, title: hint })}
    ${menu("it-folder", "Grupo", [[EVERYWHERE, "Todos los grupos"], ...folders], bench.spGroup)}
    <div class="it-pictures apx-scroll" data-keep="pictures">${
      paths.length
        ? paths.map(
            (path) => html`<button type="button" data-act="it-sp" data-v="${path}" data-keep="it-sp.${path}"
              title="${[path, pictureName(path)].filter(Boolean).join(" · ")}"
              aria-pressed="${String(path === current)}">${picture(path, 32)}</button>`,
          )
        : nothing("Sin resultados.")
    }</div></div>`;
}
