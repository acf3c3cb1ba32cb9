/** A screen of the news while it is being written: from the backend's row to the form, and back to what is sent. */
import type { NewsKind, NewsRow, NewsTexts } from "../../backend/desks/news";
import { page } from "../../core/page";
import { fmtClock, fmtDayMonth, timeOf } from "../formats";
import { isSame, merged } from "../merged";
import type { Sign } from "../words";

/** The desk tells how many voted. */
export interface DeskRow extends NewsRow {
  voters?: number;
}

export type Language = "en" | "fr";
export const LANGUAGES: readonly Language[] = ["en", "fr"];

export interface Draft {
  /** Null for a new one. */
  id: number | null;
  /** What the backend had when the draft was last compared with it; null for a new one. */
  row: DeskRow | null;
  kind: NewsKind;
  active: boolean;
  tag: string;
  col: string;
  title: string;
  body: string;
  art: { k: string; v: string };
  act: string;
  url: string;
  options: string[];
  i18n: Record<Language, Required<NewsTexts>>;
  /** Times of the wire, or empty. */
  starts_at: string;
  ends_at: string;
  counts: number[];
  voters: number;
}

export const FIRST_CREATURE = "0025";
export const OPTIONS = { least: 2, most: 4 };

const translated = ({ tag = "", title = "", body = "", options = [] }: NewsTexts = {}): Required<NewsTexts> => ({
  tag,
  title,
  body,
  options: [...options],
});

const FIRST_COLOUR = "#ffd23c";

/** It ends up in styles, where other texts could say more than a colour. */
export const colourOf = ({ col }: Pick<NewsRow, "col">): string => (/^#[\da-f]{6}$/i.test(col) ? col : FIRST_COLOUR);

const BLANK = {
  id: null,
  row: null,
  active: true,
  title: "",
  body: "",
  act: "",
  url: "",
  starts_at: "",
  ends_at: "",
  counts: [],
  voters: 0,
};

export function newDraft(kind: NewsKind): Draft {
  const isPoll = kind === "poll";
  return {
    ...BLANK,
    kind,
    tag: isPoll ? "ENCUESTA" : "NOVEDAD",
    col: isPoll ? "#5fe08a" : FIRST_COLOUR,
    art: isPoll ? { k: "none", v: "" } : { k: "dex", v: FIRST_CREATURE },
    options: isPoll ? ["", ""] : [],
    i18n: { en: translated(), fr: translated() },
  };
}

export function draftOf(row: DeskRow): Draft {
  const { id, kind, active, tag, title, body, art, act, url, options, i18n, counts, voters = 0 } = row;
  return {
    id,
    row,
    kind,
    active: active !== false,
    tag: tag ?? "",
    col: colourOf(row),
    title: title ?? "",
    body: body ?? "",
    act: act ?? "",
    url: url ?? "",
    options: [...(options ?? [])],
    art: { k: art?.k || "none", v: art?.v ?? "" },
    i18n: { en: translated(i18n?.en), fr: translated(i18n?.fr) },
    starts_at: row.starts_at ?? "",
    ends_at: row.ends_at ?? "",
    counts: counts ?? [],
    voters,
  };
}

/** Only what somebody translated; nothing where that is nothing at all. */
function saidIn({ options, i18n, kind }: Draft, language: Language): NewsTexts | null {
  const texts = i18n[language];
  const said: NewsTexts = {};
  for (const name of ["tag", "title", "body"] as const) if (texts[name].trim()) said[name] = texts[name].trim();
  const answers = options.map((_, place) => texts.options[place]?.trim() ?? "");
  if (kind === "poll" && answers.some(Boolean)) said.options = answers;
  return Object.keys(said).length ? said : null;
}

/** What is sent, and what the preview shows. */
export function payloadOf(draft: Draft) {
  const { id, kind, active, tag, col, title, body, art, act, url, options, starts_at, ends_at } = draft;
  const said = LANGUAGES.flatMap((language) => {
    const texts = saidIn(draft, language);
    return texts ? [[language, texts] as const] : [];
  });
  return {
    id,
    kind,
    active,
    tag: tag.trim(),
    col,
    title: title.trim(),
    body: body.trim(),
    act,
    starts_at,
    ends_at,
    art: art.k === "none" ? { k: "none" } : { k: art.k, v: art.v.trim() },
    url: act === "url" ? url.trim() : "",
    options: kind === "poll" ? options.map((option) => option.trim()) : [],
    i18n: Object.fromEntries(said),
  };
}

const unchanged = ({ row, kind }: Draft): Draft => (row ? draftOf(row) : newDraft(kind));

export const isWritten = (draft: Draft): boolean => !isSame(payloadOf(draft), payloadOf(unchanged(draft)));

/** What was written since `before` stays; everything else becomes what the backend has now. */
export function catchUp(draft: Draft, row: DeskRow, before = unchanged(draft)): void {
  Object.assign(draft, merged(draft, before, draftOf(row)), { row });
}

export const isOver = ({ ends_at }: { ends_at: string | null }): boolean => timeOf(ends_at) <= page.time();

export function statusOf(row: Pick<NewsRow, "active" | "starts_at" | "ends_at" | "kind">): Sign {
  const { active, starts_at, kind } = row;
  if (active === false) return ["OCULTA", "neutral"];
  if (timeOf(starts_at) > page.time()) {
    return [`PROGRAMADA · ${fmtDayMonth(starts_at)}, ${fmtClock(starts_at)}`, "blue"];
  }
  if (isOver(row)) return kind === "poll" ? ["CERRADA", "gold"] : ["CADUCADA", "red"];
  return ["EN EL MENÚ", "green"];
}

export function changeKind(draft: Draft, kind: NewsKind): void {
  draft.kind = kind;
  if (kind !== "poll") return;
  draft.act = "";
  while (draft.options.length < OPTIONS.least) draft.options.push("");
}

/** With its translations, which are known by their place alone. */
export function dropOption({ options, i18n }: Draft, place: number): void {
  if (options.length <= OPTIONS.least) return;
  for (const list of [options, i18n.en.options, i18n.fr.options]) list.splice(place, 1);
}
