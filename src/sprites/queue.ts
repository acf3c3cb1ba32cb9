/** Loads pictures: a few at a time, the most wanted first, again after a failure, from another host when one fails. */
import { page } from "../core/page";
import type { Picture as Painted } from "../core/painting";
import { extend, G } from "../namespace";
import { decoded, isDecoded, type Pixels } from "./decoding";
import type { RowMeasures } from "./measures";
import type { Layout } from "./packing";
import type { AnimDef } from "./rows";
import type { Sprites } from "./sprites";

/** Something to draw, and the sweep after which somebody last wanted to. */
export interface Look<What> {
  pixels: What;
  seen: number;
}

/** A picture on its way, or one recoloured from another. Its pixels are there once it is decoded. */
export interface Picture extends Look<Pixels | null> {
  /** What has come. Null until then, and for good when the file was given up. */
  image: Pixels | null;
  /** What a sheet shows, and where its frames lie in `pixels`. */
  def?: AnimDef;
  layout?: Layout;
  /** Gives the pixels another look. */
  dye?: (pixels: Pixels) => Painted;
  /** Copies with edges, by their colour. */
  edged?: Map<string, Look<Painted>>;
  decoding?: Promise<void>;
  /** Loaded or given up. */
  done: boolean;
  /** An attempt has failed. */
  failed: boolean;
  /** Told of failed attempts, and of the end. */
  followers: (() => void)[];
  /** What was found out about each row of a sheet; null where its pixels can't be read. */
  measures?: (RowMeasures | null)[];
}

interface QueuedPicture extends Picture {
  element: HTMLImageElement;
  /** Of the present attempt, or of the next. */
  address: string;
  priority: boolean;
  inFlight: boolean;
  fromPack: boolean;
  attempt: number;
  failures: number;
  /** The attempt whose late error counts no more. */
  abandoned: number;
  watchdog: number;
}

export interface SpriteQueue {
  /** Share of the pictures asked for that have finished. */
  readonly progress: number;
  readonly allReady: boolean;
  /** `packPath` names the file for packs; without it, none is asked. */
  loadImage(address: string, priority?: boolean, packPath?: string | null): Picture;
  /** Moves a waiting picture to the front. */
  hurry(picture: Picture): void;
  /** Resolves when the picture has finished, also without pixels. */
  waitImage(picture: Picture): Promise<void>;
}

declare module "./sprites" {
  interface Sprites extends SpriteQueue {}
}

const SLOTS = { remote: 6, local: 16 };
const PATIENCE = 30_000;
/** The seventh failure gives up. */
const RETRIES = [400, 1600, 3600, 6400, 30_000, 90_000];

export const newPicture = (): Picture => ({
  image: null,
  pixels: null,
  seen: 0,
  done: false,
  failed: false,
  followers: [],
});

export function finish(picture: Picture, image: Picture["image"]): void {
  picture.image = image;
  picture.pixels = image && isDecoded(image) ? image : null;
  picture.done = true;
  for (const follower of picture.followers.splice(0)) follower();
}

/** Calls back at every failed attempt and at the end; at once where that has already happened. */
export function follow(picture: Picture, run: () => void): void {
  if (!picture.done) picture.followers.push(run);
  if (picture.done || picture.failed) run();
}

/** Without a page no picture ever comes, and nobody should wait for one. */
const NEVER: Picture = { ...newPicture(), done: true };

export function setupSpriteQueue(): void {
  const waiting: QueuedPicture[] = [];
  const slots = G.assetsRemote ? SLOTS.remote : SLOTS.local;
  let inFlight = 0;
  let created = 0;
  let finished = 0;

  function enter(picture: QueuedPicture, atFront: boolean): void {
    if (atFront) waiting.unshift(picture);
    else waiting.push(picture);
    pump();
  }

  function pump(): void {
    while (inFlight < slots) {
      const picture = waiting.shift();
      if (!picture) return;
      if (!picture.done) start(picture);
    }
  }

  function start(picture: QueuedPicture): void {
    const host = G.CDN?.hostOf(picture.address);
    if (host && G.CDN?.isDown(host)) picture.address = G.CDN.next(picture.address) ?? picture.address;
    inFlight++;
    picture.inFlight = true;
    const attempt = ++picture.attempt;
    picture.element.src = picture.address;
    page.stop(picture.watchdog);
    picture.watchdog = page.after(PATIENCE, () => {
      if (picture.done || !picture.inFlight || picture.attempt !== attempt) return;
      picture.abandoned = attempt;
      fail(picture);
    });
  }

  function release(picture: QueuedPicture): void {
    if (picture.inFlight) inFlight--;
    picture.inFlight = false;
  }

  function end(picture: QueuedPicture, image: HTMLImageElement | null): void {
    if (picture.done) return;
    page.stop(picture.watchdog);
    finished++;
    release(picture);
    pump();
    finish(picture, image);
  }

  function arrived(picture: QueuedPicture): void {
    if (!picture.fromPack) G.CDN?.ok(picture.address);
    end(picture, picture.element);
  }

  /** Takes the next host, unless a healthy one may have had a hiccup; answers how long to wait before the next try. */
  function prepareRetry(picture: QueuedPicture): number {
    const host = G.CDN?.hostOf(picture.address);
    const elsewhere = G.altUrl(picture.address);
    if (!elsewhere) return RETRIES[picture.failures];
    const hiccup = picture.failures === 0 && host && !G.CDN?.isDown(host);
    if (hiccup) return 1200 + 1000 * Math.random();
    picture.address = elsewhere;
    return 50;
  }

  function fail(picture: QueuedPicture): void {
    if (picture.done) return;
    page.stop(picture.watchdog);
    if (picture.fromPack) {
      picture.fromPack = false;
      enter(picture, false);
      return;
    }
    const delay = prepareRetry(picture);
    picture.failures++;
    if (picture.failures > RETRIES.length) {
      console.warn("No se pudo cargar", picture.address);
      end(picture, null);
      return;
    }
    release(picture);
    pump();
    page.after(delay, () => enter(picture, false));
    picture.failed = true;
    for (const follower of [...picture.followers]) follower();
  }

  /** Taken from a pack, a picture needs no slot and no watchdog. */
  function loadFromPack(picture: QueuedPicture, packPath: string): void {
    picture.fromPack = true;
    const loose = () => {
      picture.fromPack = false;
      enter(picture, picture.priority);
    };
    G.Packs.url(packPath, picture.priority).then((address) => {
      if (address) picture.element.src = address;
      else loose();
    }, loose);
  }

  extend<Sprites, Omit<SpriteQueue, "progress" | "allReady">>(G.Sprites, {
    loadImage(address, priority = false, packPath = null) {
      if (!page.live) return NEVER;
      created++;
      const element = page.image();
      const picture: QueuedPicture = {
        ...newPicture(),
        element,
        address,
        priority,
        inFlight: false,
        fromPack: false,
        attempt: 0,
        failures: 0,
        abandoned: 0,
        watchdog: 0,
      };
      element.crossOrigin = "anonymous"; // else its pixels can't be read back
      element.addEventListener("load", () => arrived(picture));
      element.addEventListener("error", () => {
        if (picture.abandoned === picture.attempt && picture.attempt > 0) picture.abandoned = 0;
        else fail(picture);
      });
      if (packPath && G.Packs.packOf(packPath)) loadFromPack(picture, packPath);
      else enter(picture, priority);
      return picture;
    },

    hurry(picture) {
      const place = waiting.indexOf(picture as QueuedPicture); // any other is not in there
      if (place > 0) waiting.unshift(...waiting.splice(place, 1));
    },

    waitImage: (picture) =>
      new Promise((resolve) =>
        follow(picture, () => {
          if (picture.done) decoded(picture).then(resolve);
        }),
      ),
  });

  Object.defineProperties(G.Sprites, {
    progress: { get: () => (created ? finished / created : 1) },
    allReady: { get: () => finished >= created },
  });
}
