/** Many thumbnails or portraits in one picture, with an index that also knows each creature's measures. */
import { wait } from "../core/clock";
import { page } from "../core/page";
import type { FormKey } from "../data/creature";
import { extend, G } from "../namespace";
import type { ContentBox } from "./pixels";
import type { Picture } from "./queue";
import type { AtlasEntry, AtlasIndex } from "./rows";
import type { Sprites } from "./sprites";

/** One creature's place in an atlas. */
export interface AtlasPlace {
  group: AtlasGroup;
  /** The form, with "@" and a facing where the crop shows another than the first. */
  key: string;
  entry: AtlasEntry;
  box: ContentBox;
}

export interface AtlasGroup {
  /** None until the index is there. */
  places: Map<string, AtlasPlace> | null;
  picture: Picture | null;
  /** The picture has come. */
  ok: boolean;
  /** Time of the failure, 0 without one. */
  failed: number;
  arrival: Promise<boolean>;
}

export interface SpriteAtlases {
  /** Loads thumbnail groups: a region's name, "mega" or "covers". Whether all of them came. */
  thumbs(groups: string | string[]): Promise<boolean>;
  portraitAtlas(groups: string | string[]): Promise<boolean>;
  /** The group that holds a form; null where it has a folder of its own. */
  thumbGroup(form: FormKey): string | null;
  /** Whether a thumbnail can be drawn now. */
  thumbReady(form: FormKey): boolean;
  /** Whether its group is still on the way. */
  thumbWait(form: FormKey): boolean;
  /** Whether the creature hovers. */
  floats(form: FormKey): boolean;
  thumbBottom(form: FormKey): number | null;
  thumbBox(form: FormKey): Readonly<ContentBox> | null;
  atlasLoad(group: string): Promise<boolean>;
  /** A group as far as it was asked for. */
  atlasGroup(group: string): AtlasGroup | undefined;
  /** The form's measures, as soon as an index has come. */
  atlasEntry(form: FormKey): AtlasEntry | null;
  /** Where an atlas holds the form; with `drawable`, only where the picture has come too. */
  atlasFind(form: FormKey, drawable: boolean, dir?: number): AtlasPlace | null;
}

declare module "./sprites" {
  interface Sprites extends SpriteAtlases {}
}

const TRIES = 4;
const PATIENCE = 12_000;
const REST = 30_000;
/** Feet nearer to the frame's centre than this are in the air. */
const GROUND = 3;

async function fetchIndex(group: string): Promise<AtlasIndex> {
  let address = G.asset(`thumbs/${group}.json`);
  let problem: unknown = new Error("fetch");
  for (let attempt = 1; attempt <= TRIES; attempt++) {
    if (attempt > 1) address = G.altUrl(address) ?? address;
    try {
      const response = await G.fetchTo(address, PATIENCE);
      if (response.ok) {
        G.CDN?.ok(address);
        return await response.json();
      }
      problem = new Error(`HTTP ${response.status}`);
      const passing = response.status === 429 || response.status >= 500;
      if (!passing && !G.CDN?.next(address)) break;
    } catch (error) {
      problem = error;
    }
    await wait(500 * attempt ** 2);
  }
  throw problem;
}

function placesOf(group: AtlasGroup, index: AtlasIndex): Map<string, AtlasPlace> {
  return new Map(
    Object.entries(index.k).map(([key, entry]) => {
      const [cx, cy, w, h] = entry.slice(9) as number[]; // only the bottom may be null
      return [key, { group, key, entry, box: { cx, cy, w, h } }];
    }),
  );
}

export function setupSpriteAtlases(): void {
  const groups = new Map<string, AtlasGroup>();

  async function fill(group: AtlasGroup, name: string): Promise<boolean> {
    try {
      const index = await fetchIndex(name);
      group.places = placesOf(group, index);
      for (const [form, hue] of Object.entries(index.hue ?? {})) {
        if (!G.Sprites.hues.has(form)) G.Sprites.hues.set(form, hue);
      }
      group.picture = G.Sprites.loadImage(G.asset(`thumbs/${name}.png`), true);
      await G.Sprites.waitImage(group.picture);
      if (!group.picture.image) throw new Error("atlas");
      group.ok = true;
    } catch (error) {
      console.warn("miniaturas", name, error instanceof Error ? error.message : error);
      group.failed = page.time();
    }
    return group.ok;
  }

  async function loadAll(names: string[]): Promise<boolean> {
    const arrived = await Promise.all(names.map((name) => G.Sprites.atlasLoad(name)));
    return arrived.every(Boolean);
  }

  function placeIn(name: string | null, key: string, drawable: boolean): AtlasPlace | null {
    const group = name ? groups.get(name) : undefined;
    if (!group || (drawable && !group.ok)) return null;
    return group.places?.get(key) ?? null;
  }

  extend<Sprites, SpriteAtlases>(G.Sprites, {
    thumbs: (names) => loadAll([names].flat()),

    portraitAtlas(names) {
      const wanted = [names].flat().filter(Boolean);
      return loadAll(wanted.map((name) => `p-${name}`));
    },

    atlasLoad(name) {
      if (!name || !page.live) return Promise.resolve(false);
      const known = groups.get(name);
      if (known && (!known.failed || page.time() - known.failed <= REST)) return known.arrival;
      const group: AtlasGroup = { places: null, picture: null, ok: false, failed: 0, arrival: Promise.resolve(false) };
      groups.set(name, group);
      group.arrival = fill(group, name);
      return group.arrival;
    },

    atlasGroup: (name) => groups.get(name),

    atlasFind(form, drawable, dir = 0) {
      if (!groups.size) return null;
      const base = G.Sprites.baseKey(form);
      const own = G.Sprites.thumbGroup(form);
      const find = (key: string) => placeIn(own, key, drawable) ?? placeIn("covers", key, drawable);
      return (dir ? find(`${base}@${dir}`) : null) ?? find(base);
    },

    atlasEntry: (form) => G.Sprites.atlasFind(form, false)?.entry ?? null,

    thumbGroup(form) {
      const entry = G.Sprites.manifest[form];
      if (!entry || entry.dir) return null;
      const base = G.Sprites.baseKey(form);
      return /^\d{4}m$/.test(base) ? "mega" : (G.Sprites.manifest[base]?.chunk ?? null);
    },

    thumbReady: (form) => G.Sprites.atlasFind(form, true) !== null,

    thumbWait(form) {
      const group = groups.get(G.Sprites.thumbGroup(form) ?? "");
      return group !== undefined && !group.ok && !group.failed;
    },

    floats(form) {
      const bottom = G.Sprites.bottomOf(form, "Idle", 0, 0);
      return bottom !== null && bottom < GROUND;
    },

    thumbBottom: (form) => G.Sprites.atlasEntry(form)?.[8] ?? null,

    thumbBox: (form) => G.Sprites.atlasFind(form, false)?.box ?? null,
  });
}
