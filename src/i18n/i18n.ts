/**
 * Every text of the game is a Spanish literal and its own key. This is the one object that knows the present language;
 * looking up stands in `lookup.ts`, languages and their files in `languages.ts`, the page's overlays in `page-texts.ts`.
 */
import { wait } from "../core/clock";
import { page } from "../core/page";
import { G } from "../namespace";
import { INFO, isLang, type Lang, type LanguageInfo, ORDER } from "./languages";
import { createLookup, type Lookup, type SourceTable } from "./lookup";
import { pageTexts } from "./page-texts";

export interface Localisation extends Lookup {
  lang: Lang;
  /** Goes up when texts are no longer what they were: another language, its tables or their letters have come. */
  edition: number;
  readonly INFO: Record<Lang, LanguageInfo>;
  readonly LANGS: readonly Lang[];
  /** The order of the language picker. */
  readonly ORDER: readonly Lang[];
  /** Their tables come from files; English stands in for what they lack. English and French are part of the program. */
  readonly EXT: readonly Lang[];
  is(code: string): boolean;
  /** Whether anything is translated at all. */
  on(): boolean;
  cjk(): boolean;
  /** The letter before a floor's number. */
  floorLetter(): string;
  detect(): Lang;
  load(code: string): Promise<boolean>;
  /** Until menus speak the language that the page began with, or can't. */
  readonly readable: Promise<void>;
  /** Changes the language while the page goes on. */
  switch(code: string): Promise<boolean>;
  /** Changes the language and starts the page anew. */
  set(code: string): void;
  onChange(listener: (code: Lang) => void): void;
  applyFont(): void;
  /** Translates a part of the page in place. */
  dom(root: Node | null): void;
  /** Begins in the language that the player wishes for. */
  init(): void;
}

declare module "../namespace" {
  interface Namespace {
    I18n: Localisation;
    T(text: string): string;
  }
}

const BUILT_IN: Partial<Record<Lang, readonly (() => Promise<{ TABLE: SourceTable }>)[]>> = {
  en: [() => import("./built-in/english-menus"), () => import("./built-in/english-rest")],
  fr: [() => import("./built-in/french-menus"), () => import("./built-in/french-rest")],
};
/** Milliseconds that a page which is still opening has the line for its scripts. */
const SCRIPTS = 1000;
const FROM_FILE: readonly Lang[] = ["pt", "de", "it", "ja", "zh", "zt", "ko", "ru"];

const FLOOR_LETTER: Partial<Record<Lang, string>> = {
  en: "F",
  fr: "É",
  de: "E",
  pt: "A",
  ja: "F",
  zh: "F",
  zt: "F",
  ko: "F",
  ru: "Э",
};

function detect(): Lang {
  const { query, Settings } = G;
  if (isLang(query.lang)) return query.lang;
  if (isLang(Settings.lang)) return Settings.lang;
  const wish = (page.language() || "es").toLowerCase();
  if (wish.startsWith("zh")) return /tw|hk|mo|hant/.test(wish) ? "zt" : "zh";
  const code = wish.slice(0, 2);
  return isLang(code) ? code : "en";
}

export function setupI18n(): void {
  const lookup = createLookup();
  const texts = pageTexts(lookup);
  const fetched = new Map<Lang, Promise<boolean>>();
  const listeners: ((code: Lang) => void)[] = [];
  let becomeReadable = () => {};

  function choose(code: Lang): void {
    I18n.lang = code;
    lookup.use(code, FROM_FILE.includes(code));
  }

  async function fetchFile(code: Lang, part = ""): Promise<void> {
    const build = page.globals.GLW_BUILD;
    const response = await fetch(`lang/${code}${part}.json${build ? `?v=${encodeURIComponent(build)}` : ""}`);
    if (!response.ok) throw new Error(`HTTP ${response.status}`);
    const file = (await response.json()) as { dict?: SourceTable; names?: SourceTable };
    lookup.store(code, file.dict ?? {}, file.names ?? {});
  }

  const isOpening = (): boolean => page.live && !G.game;

  /** In the order in which they are wanted: a menu is read long before a description. */
  function partsOf(code: Lang): (() => Promise<void>)[] {
    const whole = () => fetchFile(code);
    const menus = () => fetchFile(code, "-menus").catch(() => {}); // the whole file says it again
    const builtIn = BUILT_IN[code]?.map((part) => async () => lookup.store(code, (await part()).TABLE));
    return builtIn ?? (isOpening() ? [menus, whole] : [whole]);
  }

  async function fetchTables(code: Lang): Promise<boolean> {
    try {
      for (const fetchPart of partsOf(code)) {
        await fetchPart();
        renew(code);
        if (isOpening()) await wait(SCRIPTS);
      }
      return true;
    } catch (error) {
      fetched.delete(code); // so that a later wish tries again
      console.warn(`Idioma ${code}: ${error instanceof Error ? error.message : error}`);
      return false;
    }
  }

  function refresh(): void {
    I18n.edition++;
    if (page.live) texts.refresh(I18n.lang);
    for (const listener of listeners) {
      try {
        listener(I18n.lang);
      } catch {} // one listener's fault is not the next one's
    }
  }

  /** Tables that arrive after another choice are kept, and change nothing now. */
  function renew(code: Lang): void {
    if (I18n.lang !== code) return;
    lookup.rebuild();
    refresh();
    becomeReadable();
  }

  async function useTables(of: Lang, code: Lang): Promise<boolean> {
    const arrived = await I18n.load(of);
    renew(code);
    return arrived;
  }

  async function follow(code: Lang): Promise<boolean> {
    if (code === "es") return true;
    const arrival = useTables(code, code);
    if (FROM_FILE.includes(code)) {
      await Promise.race([arrival, wait(isOpening() ? SCRIPTS : 0)]);
      await useTables("en", code); // it stands in until then, and for what is missing
    }
    return arrival;
  }

  const I18n: Localisation = Object.assign(lookup, {
    lang: "es" as Lang,
    edition: 0,
    INFO,
    LANGS: Object.keys(INFO) as Lang[],
    ORDER,
    EXT: FROM_FILE,
    is: (code: string) => I18n.lang === code,
    on: () => I18n.lang !== "es",
    cjk: () => INFO[I18n.lang].cjk,
    floorLetter: () => FLOOR_LETTER[I18n.lang] ?? "P",
    detect,
    readable: new Promise<void>((resolve) => {
      becomeReadable = resolve;
    }),

    load(code: string) {
      if (!isLang(code) || code === "es") return Promise.resolve(true);
      let pending = fetched.get(code);
      if (!pending) {
        pending = fetchTables(code);
        fetched.set(code, pending);
      }
      return pending;
    },

    async switch(code: string) {
      if (!isLang(code)) return false;
      G.Settings.lang = code;
      G.Settings.save();
      choose(code);
      refresh();
      return follow(code);
    },

    set(code: string) {
      if (!isLang(code)) return;
      G.Settings.lang = code;
      G.Settings.save();
      try {
        location.reload();
      } catch {} // no page to reload
    },

    onChange: (listener: (code: Lang) => void) => void listeners.push(listener),
    applyFont: () => texts.applyFont(I18n.lang),
    dom: (root: Node | null) => void (root && I18n.on() && texts.translate(root)),

    init() {
      choose(detect());
      if (!G.Settings.lang && !G.query.lang) G.Settings.lang = I18n.lang;
      if (page.live) {
        void follow(I18n.lang);
        document.fonts?.addEventListener("loadingdone", () => I18n.edition++);
        document.fonts?.load('12px "Press Start 2P"', "Aá").catch(() => {}); // a letter of each file; the monospace font stands in
      }
      refresh();
    },
  });

  G.I18n = I18n;
  G.T = I18n.t;
  I18n.init();
}
