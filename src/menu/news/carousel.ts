/** The news over the home menu: one slide at a time, turned by hand. Polls are answered right there. */
import type { Vector } from "../../core/math";
import { clickedOn, type Game, type Rect } from "../../game/game";
import { extend, G, set } from "../../namespace";
import { confirmed, hit, type Way } from "../controls";
import { accountRect, layoutOf, optionRect } from "./slide-draw";
import { canVote, type NewsSlide, newsSlides } from "./slides";

export interface NewsCarousel {
  /** One step of it, with the direction pressed. */
  updateNews(way: Way | null): void;
}

declare module "../../game/game" {
  interface Game extends NewsCarousel {
    newsOpen?: boolean;
  }
}

/** Kept for the page's life: who comes back finds the slide they left. */
export const carousel = {
  index: 0,
  before: 0,
  /** 1 when the next page comes from the right. */
  way: 1,
  /** 1 when a page begins to turn, 0 when it lies. */
  turning: 0,
  /** What pointer or keys are on: an answer, the way to an account after the last, or a page that leads somewhere; or -1. */
  chosen: -1,
  /** Enter takes only what the arrows chose, and closes the news otherwise: a pointer may have come to rest there. */
  byKeys: false,
};

const TURN_STEPS = 18;
/** Slides are painted in their own units, and shown this much larger. */
export const SCALE = 1.5;

/** The card's own units, with its upper left corner as their origin. */
export const cardRect = (): Rect => ({ x: 0, y: 0, ...G.newsSize });
export const closeRect = (): Rect => ({ x: G.newsSize.w - 30, y: -34, w: 30, h: 28 });

export const dotRect = (place: number, count: number): Rect => ({
  x: G.newsSize.w / 2 - 6 * (count - 1) + 12 * place - 6,
  y: G.newsSize.h - 18,
  w: 12,
  h: 14,
});

export const arrowRect = (way: 1 | -1, slide: NewsSlide): Rect => ({
  x: way < 0 ? 4 : G.newsSize.w - 26,
  y: layoutOf(G.newsSize, slide).arrows,
  w: 22,
  h: 30,
});

/** Where the card's corner lies on the stage: in the middle of what the window shows, with its heading. */
export function corner(): Vector {
  const { W, H } = G.C;
  const { x0 = 0, x1 = W, y0 = 0, y1 = H } = G.view ?? {};
  return { x: (x0 + x1 - SCALE * G.newsSize.w) / 2, y: (y0 + y1 - SCALE * (G.newsSize.h - 34)) / 2 };
}

export function onStage({ x, y, w, h }: Rect): Rect {
  const from = corner();
  return { x: from.x + SCALE * x, y: from.y + SCALE * y, w: SCALE * w, h: SCALE * h };
}

/** To another page, with the way in which it turns. */
function turnTo(index: number, way: number): void {
  G.Audio.select();
  if (index === carousel.index) return;
  set(carousel, { before: carousel.index, index, way, turning: 1, chosen: -1 });
}

const turn = (way: number, count: number): void => turnTo((carousel.index + way + count) % count, way);

const REFUSALS: Partial<Record<string, string>> = {
  cerrada: "Esta encuesta ya está cerrada",
  account_locked: "Tu cuenta no puede votar ahora",
};

/** Counts at once, and is taken back when the backend refuses. */
async function vote({ id }: NewsSlide, option: number): Promise<void> {
  const { Account, Audio } = G;
  const row = Account.news?.find((each) => each.id === id);
  if (!canVote() || !row) {
    Audio.error();
    Account.toast("Inicia sesión para votar");
    return;
  }
  const before = { counts: row.counts, mine: row.mine };
  const counts = row.options.map((_, place) => row.counts?.[place] ?? 0);
  if (row.mine !== null) counts[row.mine] = Math.max(0, counts[row.mine] - 1);
  counts[option]++;
  set(row, { counts, mine: option });
  Audio.confirm();
  const answer = await Account.pollVote(row.id, option).catch(() => null);
  if (answer?.ok) return;
  set(row, before);
  Account.toast(REFUSALS[answer?.error ?? ""] ?? "No se pudo votar");
  void Account.fetchNews();
}

function openAccount(game: Game): void {
  game.newsOpen = false;
  G.Audio.confirm();
  void G.Account.cardAction();
}

/** Moves the focus, and answers whether what has it was pressed. */
function pressed(game: Game, way: Way | null, places: Rect[]): boolean {
  const steps = Number(way === "down") - Number(way === "up");
  if (game.mouseMoved || G.Input.mouse.clicked) set(carousel, { chosen: game.hoverIdx(places), byKeys: false });
  if (steps) carousel.byKeys = true;
  carousel.chosen = G.M.clamp(carousel.chosen + steps, -1, places.length - 1);
  const place = places[carousel.chosen];
  return place !== undefined && ((carousel.byKeys && confirmed()) || clickedOn(game, place));
}

/** Answers whether the player pressed an answer, or the way to an account. */
function stepPoll(game: Game, way: Way | null, slide: NewsSlide): boolean {
  if (slide.kind !== "poll" || slide.closed || slide.mine !== null || carousel.turning) return false;
  const answers = slide.options.map((_, place) => optionRect(cardRect(), slide, place));
  const places = (canVote() ? answers : [...answers, accountRect(cardRect(), slide)]).map(onStage);
  if (!pressed(game, way, places)) return false;
  if (carousel.chosen < answers.length) void vote(slide, carousel.chosen);
  else openAccount(game);
  return true;
}

/** Answers whether a page was asked for. */
function stepPages(game: Game, way: Way | null, slides: NewsSlide[]): boolean {
  const count = slides.length;
  const slide = slides[carousel.index];
  const several = count > 1;
  const dot = slides.findIndex((_, place) => clickedOn(game, onStage(dotRect(place, count))));
  if (dot >= 0) turnTo(dot, dot > carousel.index ? 1 : -1);
  else if (way === "left" || (several && clickedOn(game, onStage(arrowRect(-1, slide))))) turn(-1, count);
  else if (way === "right" || (several && clickedOn(game, onStage(arrowRect(1, slide))))) turn(1, count);
  else return false;
  return true;
}

/** Answers whether the page led somewhere. */
function stepCard(game: Game, way: Way | null, slide: NewsSlide): boolean {
  if (slide.kind === "poll" || !slide.act || !pressed(game, way, [onStage(cardRect())])) return false;
  game.newsOpen = false;
  carousel.chosen = -1;
  game.menuAct(slide.act, slide);
  return true;
}

function close(game: Game): void {
  game.newsOpen = false;
  carousel.chosen = -1;
  G.Audio.select();
}

function updateNews(this: Game, way: Way | null): void {
  const slides = newsSlides();
  if (!slides[carousel.index]) carousel.index = 0;
  const slide = slides[carousel.index];
  if (slide && stepPoll(this, way, slide)) return;
  carousel.turning = Math.max(0, carousel.turning - 1 / TURN_STEPS);
  if (slide && (stepPages(this, way, slides) || stepCard(this, way, slide))) return;
  const onCard = this.mouseIn(onStage(cardRect()));
  const outside = G.Input.mouse.clicked && !onCard;
  if (clickedOn(this, onStage(closeRect())) || outside || hit("Escape") || confirmed()) {
    G.Input.mouse.clicked = false;
    close(this);
  }
}

export function setupNewsCarousel(): void {
  extend<Game, NewsCarousel>(G.Game.prototype, { updateNews });
}
