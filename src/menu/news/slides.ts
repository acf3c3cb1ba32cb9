/** The slides of the carousel: the backend's news, or what the game brings along where there are none. */
import type { NewsKind, NewsRow } from "../../backend/desks/news";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { patchNotes } from "../patches/patch-notes";

export interface SlideArt {
  /** "dex", "item", "patch", "discord", "kofi" or "flag"; anything else draws nothing. */
  k?: string;
  /** The creature's form or the item's picture; older rows name it by what it is. */
  v?: string;
  dex?: string;
  sprite?: string;
}

export interface NewsSlide {
  id: number | string;
  kind: NewsKind;
  tag: string;
  col: string;
  title: string;
  text: string;
  art: SlideArt;
  /** What the menu does when it is pressed; "url" opens `url`. */
  act: string;
  url: string;
  /** A poll's answers, and how often each was given. */
  options: string[];
  counts: number[];
  /** The player's own answer. */
  mine: number | null;
  closed: boolean;
  ends_at: string | null;
}

const GOLD = "#ffd23c";
const BLANK = {
  tag: "",
  col: GOLD,
  title: "",
  text: "",
  art: {},
  act: "",
  url: "",
  options: [],
  counts: [],
  mine: null,
  closed: false,
  ends_at: null,
};

function patchSlide(id: number | string = "parche", col = GOLD): NewsSlide | null {
  const [newest] = patchNotes();
  if (!newest) return null;
  const version = `v${newest.ver ?? ""}`;
  return {
    ...BLANK,
    id,
    col,
    kind: "patch",
    art: { k: "patch" },
    act: "patches",
    tag: `NOVEDADES ${version}`,
    title: newest.title,
    text: "Pulsa para leer todas las novedades de esta versión.",
  };
}

/** Guests look on until they have an account. */
export function canVote(): boolean {
  const { status, user } = G.Account;
  return status === "signedIn" && user !== null && !user.isGuest;
}

export function newsFromRow(row: NewsRow): NewsSlide | null {
  const { id, kind, art, act, url, options, counts, mine, closed, ends_at } = row;
  const col = row.col || GOLD;
  if (kind === "patch") return patchSlide(id, col);
  const { lang } = G.I18n;
  const said = (lang !== "es" && row.i18n?.[lang]) || {};
  /** What nobody translated stays as it was written. */
  const either = (translated: string | undefined, own: string) => (translated?.trim() ? translated : own);
  return {
    id,
    kind,
    col,
    ends_at: ends_at ?? null,
    mine: mine ?? null,
    closed: Boolean(closed),
    art: art ?? {},
    act: act ?? "",
    url: url ?? "",
    counts: counts ?? [],
    tag: either(said.tag, row.tag),
    title: either(said.title, row.title),
    text: either(said.body, row.body),
    options: (options ?? []).map((option, i) => either(said.options?.[i], option)),
  };
}

/** A release may have no community to invite to. */
const leadsSomewhere = ({ act }: NewsSlide): boolean =>
  act !== "discord" || Boolean(G.UI.DISCORD_URL) || !page.globals.GLW_BUILD;

export function newsSlides(): NewsSlide[] {
  const rows = G.Account.news;
  const own = (): NewsSlide[] => G.NEWS.map((slide) => ({ ...BLANK, ...slide, kind: "news" }));
  const slides = rows?.length ? rows.map(newsFromRow) : [patchSlide(), ...own()];
  return slides.flatMap((slide) => (slide && leadsSomewhere(slide) ? slide : []));
}
