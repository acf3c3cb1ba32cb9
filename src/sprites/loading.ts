/** Asks for what forms need: their sheets and their portraits, each file once. */
import { versioned } from "../core/packs/asset-hosts";
import type { FormKey } from "../data/creature";
import { extend, G } from "../namespace";
import { letGo, sweepPixels } from "./decoding";
import { dropEdged } from "./edges";
import type { Picture } from "./queue";
import { ownerOf, type Sprites } from "./sprites";

export interface NeedOptions {
  /** Animation names; "Idle" without them. */
  anims?: string[];
  /** Portrait kinds; none without them. */
  portraits?: string[];
  /** Before everything that waits. */
  priority?: boolean;
}

export interface SpriteLoading {
  /** Starts loading everything that these forms have; `wait` makes `ready` wait for it. */
  preload(forms: FormKey[], wait?: boolean, noPortraits?: boolean): void;
  /** Resolves when what was asked for has finished. */
  need(forms: FormKey[], options?: NeedOptions): Promise<void>;
  /** Asks once for a form's Idle sheet. */
  needIdle(form: FormKey | null | undefined): Promise<void>;
  /** What `needIdle` was asked for. */
  _idleAsked: Map<FormKey, Promise<void>>;
  /** Whether everything that `preload` was to wait for has finished. */
  readonly ready: boolean;
  hasPortrait(form: FormKey): boolean;
  sheetImage(form: FormKey, file: string, priority?: boolean): Picture;
  portraitImage(form: FormKey, kind: string, priority?: boolean): Picture;
  /** Another floor begins: soon the pictures of those who stayed behind are let go. */
  nextFloor(): void;
  /** Whether a sheet has come, without asking for it; with `decoded`, whether it can be drawn in this very frame. */
  sheetThere(form: FormKey, file: string, decoded?: boolean): boolean;
}

declare module "./sprites" {
  interface Sprites extends SpriteLoading {}
}

/** A form's pictures by file, and the floor on which one of them was last asked for. */
interface Files {
  pictures: Map<string, Picture>;
  floor: number;
}

/** Looked up for every creature in every frame, so no key is put together. */
type Shelf = Map<FormKey, Files>;

let floor = 0;

function found(shelf: Shelf, form: FormKey, file: string): Picture | undefined {
  const files = shelf.get(form);
  if (!files) return undefined;
  files.floor = floor;
  return files.pictures.get(file);
}

function shelved(shelf: Shelf, form: FormKey, file: string, make: () => Picture): Picture {
  const known = found(shelf, form, file);
  if (known) return known;
  const picture = make();
  const files = shelf.get(form);
  if (files) files.pictures.set(file, picture);
  else shelf.set(form, { pictures: new Map([[file, picture]]), floor });
  return picture;
}

function request(form: FormKey, folder: string, file: string, priority: boolean): Picture {
  const entry = G.Sprites.manifest[form];
  if (!entry?.dir) {
    const path = `${folder}/${form}/${file}`;
    return G.Sprites.loadImage(G.asset(path), priority, path);
  }
  const inside = folder === "portrait" ? `portrait/${file}` : file;
  return G.Sprites.loadImage(versioned(`${entry.dir}/${inside}`, entry.ver), priority);
}

/** Animations that share a file show the same frames of it. */
function requestSheet(form: FormKey, file: string, priority: boolean): Picture {
  const picture = request(form, "sprite", file, priority);
  picture.def = Object.values(G.Sprites.manifest[form]?.anims ?? {}).find((def) => def.file === file);
  return picture;
}

/** This one stands in for all others, so it is kept ready for whoever may come on this floor. */
function standsIn(form: FormKey, file: string): boolean {
  const { Walk, Idle } = G.Sprites.manifest[form].anims;
  return file === (Walk ?? Idle)?.file;
}

export function setupSpriteLoading(): void {
  const sheets: Shelf = new Map();
  const portraits: Shelf = new Map();
  const awaited: Picture[] = [];

  async function needForm(form: FormKey, { anims = ["Idle"], portraits = [], priority }: NeedOptions): Promise<void> {
    const entry = G.Sprites.manifest[form];
    if (!entry) return;
    await G.Sprites.ensure(form);
    const defs = anims.map((name) => entry.anims[name] ?? (name === "Idle" ? entry.anims.Walk : undefined));
    const pictures = [
      ...defs.filter(Boolean).map((def) => G.Sprites.sheetImage(form, def.file, priority)),
      ...portraits
        .filter((kind) => entry.portraits.includes(kind))
        .map((kind) => G.Sprites.portraitImage(form, kind, priority)),
    ];
    await Promise.all(pictures.map(G.Sprites.waitImage));
  }

  function preloadForm(form: FormKey, wait: boolean, noPortraits: boolean): void {
    const entry = G.Sprites.manifest[form];
    if (!entry) return;
    if (!G.Sprites.loaded(form)) {
      G.Sprites.ensure(form).then(() => preloadForm(form, wait, noPortraits));
      return;
    }
    const pictures = Object.values(entry.anims).map((def) => G.Sprites.sheetImage(form, def.file));
    if (!noPortraits) pictures.push(...entry.portraits.map((kind) => G.Sprites.portraitImage(form, kind)));
    if (wait) awaited.push(...pictures);
  }

  extend<Sprites, Omit<SpriteLoading, "ready">>(G.Sprites, {
    _idleAsked: new Map(),

    preload(forms, wait = false, noPortraits = false) {
      for (const form of forms) preloadForm(form, wait, noPortraits);
    },

    async need(forms, options = {}) {
      await Promise.all(forms.map((form) => needForm(form, options)));
    },

    needIdle(form) {
      if (!form) return Promise.resolve();
      const { _idleAsked } = G.Sprites;
      let asked = _idleAsked.get(form);
      if (!asked) _idleAsked.set(form, (asked = G.Sprites.need([form])));
      return asked;
    },

    hasPortrait: (form) => Boolean(G.Sprites.manifest[form]?.portraits.length),

    sheetImage(form, file, priority = false) {
      const known = found(sheets, form, file);
      if (known && (known.done || !priority)) return known;
      const owner = ownerOf(form);
      if (owner !== form) return G.Sprites.sheetImage(owner, file, priority);
      const variant = G.Sprites.variantOf(form);
      if (variant) {
        const base = G.Sprites.sheetImage(variant.base, file, priority);
        return shelved(sheets, form, file, () => G.Sprites.variantImage(form, base));
      }
      if (known) G.Sprites.hurry(known);
      return known ?? shelved(sheets, form, file, () => requestSheet(form, file, priority));
    },

    portraitImage(form, kind, priority = false) {
      const owner = ownerOf(form);
      return shelved(portraits, owner, kind, () => {
        const variant = G.Sprites.variantOf(owner);
        if (variant) return G.Sprites.variantImage(owner, G.Sprites.portraitImage(variant.base, kind, priority));
        return request(owner, "portrait", `${kind}.png`, priority);
      });
    },

    sheetThere(form, file, decoded = false) {
      const picture = sheets.get(ownerOf(form))?.pictures.get(file);
      return Boolean(decoded ? picture?.pixels : picture?.image);
    },

    nextFloor() {
      floor++;
    },
  });

  sweepPixels((isUnseen) => {
    for (const { pictures } of portraits.values()) {
      for (const picture of pictures.values()) if (isUnseen(picture)) letGo(picture);
    }
    for (const [form, files] of sheets) {
      const { pictures } = files;
      for (const [file, picture] of pictures) {
        dropEdged(picture, (copy) => isUnseen(copy, 1)); // painted again in no time
        if (isUnseen(picture) && !(files.floor === floor && standsIn(form, file))) letGo(picture);
      }
    }
  });

  Object.defineProperty(G.Sprites, "ready", {
    get: () => (awaited.length ? awaited.every((picture) => picture.done) : G.Sprites.allReady),
  });
}
