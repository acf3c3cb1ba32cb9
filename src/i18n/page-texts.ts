/** Translates the page's own elements in place, and keeps doing so as overlays add to them. */
import { HAS_CJK } from "../hud/text/line-break";
import { G } from "../namespace";
import { INFO, type Lang, SCRIPT_FONT } from "./languages";
import type { Lookup } from "./lookup";
import { pointDecimals, withoutOpeningMarks } from "./number-marks";
import { hasLetter } from "./tables";

export interface PageTexts {
  translate(root: Node): void;
  refresh(lang: Lang): void;
  applyFont(lang: Lang): void;
}

const ATTRIBUTES = ["title", "placeholder", "aria-label", "alt"];
const UNTOUCHED = new Set(["SCRIPT", "STYLE", "TEXTAREA", "CODE", "PRE"]);
const INLINE = new Set(["B", "STRONG", "EM", "I", "BR", "SMALL", "SPAN", "U"]);

const PIXEL_FONT = '"Press Start 2P"';
/** The pixel font's letters for these scripts come from one file a language. */
const CJK_RANGES =
  "U+2E80-2FDF,U+3000-30FF,U+3100-312F,U+3130-318F,U+31F0-31FF,U+3200-33FF,U+3400-4DBF,U+4E00-9FFF," +
  "U+AC00-D7AF,U+F900-FAFF,U+FE30-FE4F,U+FF00-FFEF";

const skips = (element: Element): boolean =>
  element.id === "admin-ui" ||
  element.hasAttribute("data-noi18n") ||
  UNTOUCHED.has(element.tagName) ||
  (element as HTMLElement).isContentEditable;

function isSkipped(element: Element | null): boolean {
  for (let at = element; at && at !== document.body; at = at.parentElement) if (skips(at)) return true;
  return false;
}

/** Text with a little markup in it is one sentence, and looked up as such. */
function isInlineUnit(element: Element): boolean {
  let marks = false;
  let words = false;
  for (const child of element.childNodes) {
    if (child instanceof Text) {
      words ||= hasLetter(child.data);
    } else if (child instanceof Element && INLINE.has(child.tagName) && !child.id) {
      const plain = [...child.childNodes].every((inner) => inner instanceof Text || inner.nodeName === "BR");
      if (!plain) return false;
      marks = true;
    } else {
      return false;
    }
  }
  return marks && words;
}

export function pageTexts(lookup: Lookup): PageTexts {
  /**
   * What this walker wrote. The watcher reports it like any other change, and a translation that is itself a key
   * would be translated again, back and forth without end.
   */
  const written = new WeakMap<Node, Record<string, string>>();
  let title0: string | undefined;
  let watching = false;

  const wrote = (node: Node, place: string, text: string): boolean => written.get(node)?.[place] === text;

  function remember(node: Node, place: string, text: string): void {
    const places = written.get(node) ?? {};
    places[place] = text;
    written.set(node, places);
  }

  function rememberTexts(root: Node): void {
    for (const child of root.childNodes) {
      if (child instanceof Text) remember(child, "text", child.data);
      else rememberTexts(child);
    }
  }

  /** Letters of many strokes need ten dots, and figures, commas and blanks as light as they are. */
  function readable(element: Element): void {
    if (!G.I18n.cjk()) return;
    const { style } = element as HTMLElement;
    const { fontSize, fontFamily } = getComputedStyle(element);
    if (Number.parseFloat(fontSize) < 10) style.fontSize = "10px";
    if (fontFamily.startsWith(PIXEL_FONT) && HAS_CJK.test(element.textContent))
      style.fontFamily = `"${SCRIPT_FONT}", ${fontFamily}`;
  }

  function walkText(node: Text): void {
    const text = node.data;
    const parent = node.parentElement;
    if (!parent || !(hasLetter(text) || HAS_CJK.test(text)) || wrote(node, "text", text) || isSkipped(parent)) return;
    const out = lookup.t(text);
    if (out !== text) {
      remember(node, "text", out);
      node.data = out;
    }
    if (out !== text || HAS_CJK.test(out)) readable(parent); // some texts come in the player's language
  }

  function walkAttribute(element: Element, name: string): void {
    const text = element.getAttribute(name);
    if (!text || wrote(element, name, text)) return;
    const out = lookup.t(text);
    if (out === text) return;
    remember(element, name, out);
    element.setAttribute(name, out);
    if (name === "placeholder") readable(element);
  }

  function walkInline(element: Element): boolean {
    const markup = element.innerHTML;
    if (wrote(element, "markup", markup)) return true;
    const core = markup.trim();
    let found = lookup.findEntry(core) ?? lookup.matchPattern(core, 0, true);
    if (found === undefined) return false;
    if (INFO[G.I18n.lang].dec === ".") found = pointDecimals(found);
    const out = markup.replace(core, () => withoutOpeningMarks(found));
    if (out === markup) return true;
    element.innerHTML = out;
    remember(element, "markup", element.innerHTML);
    rememberTexts(element);
    readable(element);
    return true;
  }

  function walk(node: Node): void {
    if (node instanceof Text) walkText(node);
    if (!(node instanceof Element)) return;
    if (node.tagName === "TEXTAREA") {
      if (!isSkipped(node.parentElement)) walkAttribute(node, "placeholder");
      return;
    }
    if (isSkipped(node)) {
      if (HAS_CJK.test(node.textContent)) readable(node); // nobody translates names, but they are read
      return;
    }
    for (const name of ATTRIBUTES) walkAttribute(node, name);
    if (node instanceof HTMLInputElement && (node.type === "button" || node.type === "submit") && node.value) {
      const out = wrote(node, "value", node.value) ? node.value : lookup.t(node.value);
      remember(node, "value", out);
      if (out !== node.value) node.value = out;
    }
    if (isInlineUnit(node) && walkInline(node)) return;
    for (const child of [...node.childNodes]) walk(child);
  }

  const translate = (root: Node): void => {
    if (G.I18n.on()) walk(root);
  };

  function watch(): void {
    if (watching || !document.body || typeof MutationObserver === "undefined") return;
    watching = true;
    translate(document.body);
    new MutationObserver((changes) => {
      for (const change of changes) {
        if (change.type === "childList") change.addedNodes.forEach(translate);
        else translate(change.target);
      }
    }).observe(document.body, {
      subtree: true,
      childList: true,
      characterData: true,
      attributes: true,
      attributeFilter: ATTRIBUTES,
    });
  }

  function applyFont(lang: Lang): void {
    document.getElementById("i18n-font")?.remove();
    if (!INFO[lang].cjk) return;
    const style = document.createElement("style");
    style.id = "i18n-font";
    const face = `src:url("fonts/pixel-${lang}.woff2") format("woff2");font-display:swap`;
    style.textContent =
      `@font-face{font-family:${PIXEL_FONT};${face};unicode-range:${CJK_RANGES}}` +
      `@font-face{font-family:"${SCRIPT_FONT}";${face};ascent-override:137.5%;descent-override:37.5%}`; // on one line with the other
    document.head.append(style);
    for (const family of [PIXEL_FONT, `"${SCRIPT_FONT}"`])
      document.fonts?.load(`12px ${family}`, "日本語中文한국어").catch(() => {});
  }

  return {
    translate,
    applyFont,
    refresh(lang) {
      document.documentElement.lang = INFO[lang].html;
      applyFont(lang);
      title0 ??= document.title;
      document.title = lookup.t(title0);
      if (lang === "es") return;
      if (!document.body) {
        document.addEventListener("DOMContentLoaded", watch);
        return;
      }
      watch();
      translate(document.body);
    },
  };
}
