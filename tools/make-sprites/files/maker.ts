/**
 * Makes every file of creature art. Sheets and portraits are drawn; everything else is composed from them, so that an
 * atlas measures what a player sees.
 */
import type { FormKey } from "../../../src/data/creature";
import { dominantHue } from "../../../src/sprites/colours";
import type { AnimRow, AtlasIndex, ManifestRow } from "../../../src/sprites/rows";
import { CHUNKS, PORTRAIT_KINDS } from "../../../src/sprites/rows";
import type { AssetMaker, Desk } from "../../assets/maker";
import type { AnimName, DrawForm, FormArt, PortraitKind } from "../contract";
import { type Crop, packAtlas, portraitCrop, thumbCrop } from "./atlas";
import { readIndexed, toRgba, withPalette, writeIndexed, writeRgba } from "./png";
import { animScript, manifestScript, trimmed } from "./scripts";
import { anchorsOf, sheetOf } from "./sheets";

export type AnimRows = Record<string, AnimRow>;

export interface SpriteTable {
  manifest: Record<FormKey, ManifestRow>;
  anims: Record<FormKey, AnimRows>;
  /** Forms with a folder of their own below `assets/skins/`. */
  own: Record<FormKey, AnimRows>;
  folders: Record<FormKey, string>;
  /** Forms that screens show before their own group has loaded. */
  covers: FormKey[];
  /** Forms whose art the game recolours: it needs to know their main hue. */
  recoloured: FormKey[];
}

/** A form and all its files lie in one folder, or in one below `skins/`. */
const SHEET = /^(?:sprite|skins)\/(\w+)\/(\w+)-Anim\.png$/;
const PORTRAIT = /^(?:portrait\/(\w+)|skins\/(\w+)\/portrait)\/(\w+)\.png$/;
/** For the generator alone: the anchors of a form's animations. */
const FACES = /^faces\/(\w+)\.json$/;
const ATLAS = /^thumbs\/(p-)?(\w+)\.(json|png)$/;
const SCRIPT = /^anim\/(\w+?)(-faces)?\.js$/;

const SOURCES = [
  "tools/make-sprites",
  "src/data/creatures",
  ...["anchors", "colours", "manifest-data", "own-forms", "pixels", "rows", "skin-data"].map(
    (name) => `src/sprites/${name}.ts`,
  ),
];
const REMEMBERED = 4;
const text = (content: string): Uint8Array => Buffer.from(content);

export function createSpriteMaker(drawForm: DrawForm, table: SpriteTable): AssetMaker {
  const { manifest, anims, own, folders } = table;
  const formIn = new Map(Object.entries(folders).map(([form, folder]) => [folder, form]));
  const drawn = new Map<FormKey, FormArt>();
  const rowsOf = (form: FormKey): AnimRows | undefined => own[form] ?? anims[form];
  const plainOf = (form: FormKey): FormKey | null => (/^\d{4}s$/.test(form) ? form.slice(0, 4) : null);
  const sheetPath = (form: FormKey, anim: string) =>
    form in own ? `skins/${folders[form]}/${anim}-Anim.png` : `sprite/${form}/${anim}-Anim.png`;
  const portraitPath = (form: FormKey, kind: string) =>
    form in own ? `skins/${folders[form]}/portrait/${kind}.png` : `portrait/${form}/${kind}.png`;

  /** A page asks for one form's files together, so its model is kept for a while. */
  function art(form: FormKey): FormArt {
    let found = drawn.get(form);
    if (!found) {
      found = drawForm(form);
      if (drawn.size >= REMEMBERED) drawn.delete([...drawn.keys()][0]);
      drawn.set(form, found);
    }
    return found;
  }

  async function sheet(path: string, form: FormKey, anim: string, desk: Desk): Promise<Uint8Array | null> {
    const row = rowsOf(form)?.[anim];
    const plain = plainOf(form);
    if (!row || row[5]) return null;
    if (plain) return withPalette(await desk.ask(path.replace(form, plain)), art(form).palette);
    return writeIndexed(sheetOf(art(form).anim(anim as AnimName), row), art(form).palette); // the rows name no others
  }

  async function portrait(path: string, form: FormKey, kind: string, desk: Desk): Promise<Uint8Array | null> {
    const plain = plainOf(form);
    if (!rowsOf(form) || !PORTRAIT_KINDS.includes(kind)) return null;
    if (plain) return withPalette(await desk.ask(path.replace(form, plain)), art(form).palette);
    return writeIndexed(art(form).portrait(kind as PortraitKind), art(form).palette); // it was found among them
  }

  /** Faces are found by drawing, so the sheets are done as well. */
  function faces(form: FormKey, rows: AnimRows, desk: Desk): Uint8Array {
    const anchors: Record<string, string | null> = {};
    for (const [name, row] of Object.entries(rows)) {
      if (row[5]) continue;
      const facings = art(form).anim(name as AnimName); // the rows name no others
      anchors[name] = anchorsOf(facings, row);
      desk.keep(sheetPath(form, name), writeIndexed(sheetOf(facings, row), art(form).palette));
    }
    return text(JSON.stringify(anchors));
  }

  /** A creature that can't be drawn today keeps nobody from playing; the build will miss its sheets. */
  async function anchorsFor(form: FormKey, desk: Desk): Promise<Record<string, string | null>> {
    try {
      return JSON.parse(new TextDecoder().decode(await desk.ask(`faces/${form}.json`)));
    } catch (error) {
      console.error(form, error);
      return {};
    }
  }

  /** The places of faces weigh fifty times as much as all the rest, so they are left to a script of their own. */
  async function animations(chunk: string, withFaces: boolean, desk: Desk): Promise<Uint8Array> {
    const number = CHUNKS.indexOf(chunk);
    const forms = Object.keys(manifest).filter((form) => manifest[form][4] === number);
    const described = forms.map(async (form): Promise<[FormKey, AnimRows]> => {
      const rows = Object.entries(anims[form]);
      const anchors = withFaces && !plainOf(form) ? await anchorsFor(form, desk) : {};
      const full = rows.map(([name, [w, h, durations, hit, ret, stem]]): [string, AnimRow] => [
        name,
        trimmed([w, h, durations, hit, ret, stem, anchors[stem ?? name]]),
      ]);
      return [form, Object.fromEntries(full)];
    });
    const name = withFaces ? `${chunk}-faces` : chunk;
    return text(animScript(name, Object.fromEntries(await Promise.all(described))));
  }

  function formsOf(group: string): FormKey[] {
    if (group === "covers") return table.covers;
    const number = CHUNKS.indexOf(group);
    return Object.keys(manifest).filter((form) => {
      const mega = form.endsWith("m");
      return group === "mega" ? mega : !mega && manifest[form][4] === number;
    });
  }

  async function crop(form: FormKey, portraits: boolean, desk: Desk): Promise<Crop | null> {
    if (portraits) return portraitCrop(form, readIndexed(await desk.ask(portraitPath(form, "Normal"))));
    const idle = rowsOf(form)?.Idle;
    return idle ? thumbCrop(form, readIndexed(await desk.ask(sheetPath(form, "Idle"))), idle) : null;
  }

  async function hueOf(form: FormKey, desk: Desk): Promise<number> {
    const portrait = toRgba(readIndexed(await desk.ask(portraitPath(form, "Normal"))));
    return Math.round(100 * dominantHue(portrait)) / 100;
  }

  async function atlas(group: string, portraits: boolean, asIndex: boolean, desk: Desk): Promise<Uint8Array> {
    const forms = formsOf(group);
    const crops = await Promise.all(forms.map((form) => crop(form, portraits, desk)));
    const packed = packAtlas(crops.filter((one) => one !== null));
    if (!asIndex) return writeRgba(packed.w, packed.h, packed.bytes);
    const index: AtlasIndex = { k: packed.entries };
    const recoloured = portraits ? [] : forms.filter((form) => table.recoloured.includes(form));
    const hues = recoloured.map(async (form): Promise<[FormKey, number]> => [form, await hueOf(form, desk)]);
    if (hues.length) index.hue = Object.fromEntries(await Promise.all(hues));
    return text(JSON.stringify(index));
  }

  return {
    name: "sprites",
    sources: SOURCES,

    makes: (path) => path === "manifest.js" || [SHEET, PORTRAIT, FACES, ATLAS, SCRIPT].some((kind) => kind.test(path)),

    paths() {
      const forms = [...Object.keys(manifest), ...Object.keys(own)];
      const groups = [...CHUNKS, "mega"].flatMap((group) => [group, `p-${group}`]);
      return [
        "manifest.js",
        // First, since the sheets come out with them.
        ...CHUNKS.flatMap((chunk) => [`anim/${chunk}-faces.js`, `anim/${chunk}.js`]),
        ...forms.flatMap((form) => [
          ...Object.entries(rowsOf(form) ?? {})
            .filter(([, row]) => !row[5])
            .map(([anim]) => sheetPath(form, anim)),
          ...PORTRAIT_KINDS.map((kind) => portraitPath(form, kind)),
        ]),
        ...[...groups, "covers"].flatMap((group) => [`thumbs/${group}.json`, `thumbs/${group}.png`]),
      ];
    },

    async make(path, desk) {
      if (path === "manifest.js") return text(manifestScript(manifest));
      const [, sheetForm, anim] = SHEET.exec(path) ?? [];
      if (sheetForm) return sheet(path, formIn.get(sheetForm) ?? sheetForm, anim, desk);
      const [, plain, skin, kind] = PORTRAIT.exec(path) ?? [];
      if (kind) return portrait(path, plain ?? formIn.get(skin) ?? skin, kind, desk);
      const [, face] = FACES.exec(path) ?? [];
      const rows = rowsOf(face);
      if (face) return rows ? faces(face, rows, desk) : null;
      const [, chunk, withFaces] = SCRIPT.exec(path) ?? [];
      if (chunk) return CHUNKS.includes(chunk) ? animations(chunk, Boolean(withFaces), desk) : null;
      const [, portraits, group, ending] = ATLAS.exec(path) ?? [];
      if (!group || !formsOf(group).length) return null;
      return atlas(group, Boolean(portraits), ending === "json", desk);
    },
  };
}
