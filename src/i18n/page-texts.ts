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

const textsIn = (root: Node): Text[] =>
  [...root.childNodes].flatMap((child) => (child instanceof Text ? child : textsIn(child)));

interface Writing {
  text: string;
  /** What it was made of; null for a piece of a sentence, which is translated as a whole. */
  spanish: string | null;
}

export function pageTexts(lookup: Lookup): PageTexts {
  /**
   * What this walker wrote, by place. The watcher reports it like any other change: a translation that is itself a key
   * would be translated again, back and forth without end.
   */
  const written = new WeakMap<Node, Record<string, Writing>>();
  let title0: string | undefined;
  let watching = false;

  function writing(node: Node, place: string, text: string): Writing | undefined {
    const last = written.get(node)?.[place];
    return last?.text === text ? last : undefined;
  }

  function remember(node: Node, place: string, text: string, spanish: string | null): void {
    const places = written.get(node) ?? {};
    places[place] = { text, spanish };
    written.set(node, places);
  }

  /** Translates what stands there, or the Spanish text that stood there before this walker came by. */
  function renew(node: Node, place: string, text: string): string {
    const spanish = writing(node, place, text)?.spanish ?? text;
    const out = lookup.t(spanish);
    if (out !== text) remember(node, place, out, spanish);
    return out;
  }

  /** With its pieces in Spanish, if they were translated one by one. */
  function spanishMarkup(element: Element): string {
    const markup = element.innerHTML;
    const whole = writing(element, "markup", markup)?.spanish;
    if (whole) return whole;
    const copy = element.cloneNode(true) as Element;
    const pieces = textsIn(element).map((piece) => writing(piece, "text", piece.data)?.spanish);
    for (const [i, text] of textsIn(copy).entries()) text.data = pieces[i] ?? text.data;
    return copy.innerHTML;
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
    const last = writing(node, "text", text);
    if (!parent || last?.spanish === null || isSkipped(parent)) return;
    if (!last && !hasLetter(text) && !HAS_CJK.test(text)) return;
    const out = renew(node, "text", text);
    if (out !== text) node.data = out;
    if (out !== text || (!last && HAS_CJK.test(out))) readable(parent); // some texts come in the player's language
  }

  function walkAttribute(element: Element, name: string): void {
    const text = element.getAttribute(name);
    if (!text) return;
    const out = renew(element, name, text);
    if (out === text) return;
    element.setAttribute(name, out);
    if (name === "placeholder") readable(element);
  }

  function walkInline(element: Element): boolean {
    const markup = element.innerHTML;
    const spanish = spanishMarkup(element);
    const core = spanish.trim();
    let found = lookup.findEntry(core) ?? lookup.matchPattern(core, 0, true);
    if (found === undefined) {
      if (writing(element, "markup", markup)) element.innerHTML = spanish; // its pieces are translated one by one
      return false;
    }
    if (INFO[G.I18n.lang].dec === ".") found = pointDecimals(found);
    const out = spanish.replace(core, () => withoutOpeningMarks(found));
    if (out === markup) return true;
    element.innerHTML = out;
    remember(element, "markup", element.innerHTML, spanish);
    for (const piece of textsIn(element)) remember(piece, "text", piece.data, null);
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
      const out = renew(node, "value", node.value);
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
