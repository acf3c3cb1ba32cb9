/**
 * What a pack is: which files travel together, and how they lie in one. The page reads packs, the tools write them.
 *
 * A pack begins with the length of its index (32 bits, little-endian); then come the index as JSON and the files' bytes.
 */

export interface PackIndex {
  /** By path below `assets/`: where the file begins after the index, and its length. */
  f: Record<string, [start: number, length: number]>;
  /** The media type of files that are no PNG. */
  t?: string;
}

export interface Pack extends PackIndex {
  /** The browser keeps them outside the page, whose memory hundreds of packs would fill. */
  bytes: Blob;
  /** Where the first file begins. */
  start: number;
}

const HEAD = 4;
const EAGER = /^sprite\/[^/]+\/(Idle|Walk)-Anim\.png$/;
const FORM = /^(sprite|portrait)\/([^/]+)\/[^/]+$/;
const ITEM = /^(items|items-px\/(?!cp[cm]\/)[^/]+)\/[^/]+\.png$/;
const SOUND = /^(sfx\/[^/]+\.ogg|sfx-shot\/[^/]+\.wav)$/;

/** The pack that holds a file. A creature's first sheets come apart from those that only a fight needs. */
export function packHolding(path: string): string | null {
  const [, folder, form] = FORM.exec(path) ?? [];
  if (folder === "portrait") return `portrait/${form}/_p.pack`;
  if (folder) return `sprite/${form}/${EAGER.test(path) ? "_a" : "_b"}.pack`;
  if (ITEM.test(path)) return "items/_core.pack";
  return SOUND.test(path) ? "sfx/_all.pack" : null;
}

export function writePack(
  files: readonly (readonly [path: string, bytes: Uint8Array])[],
  type?: string,
): Uint8Array<ArrayBuffer> {
  const index: PackIndex = { f: {}, t: type };
  let length = 0;
  for (const [path, bytes] of files) {
    index.f[path] = [length, bytes.length];
    length += bytes.length;
  }
  const text = new TextEncoder().encode(JSON.stringify(index));
  const pack = new Uint8Array(HEAD + text.length + length);
  new DataView(pack.buffer).setUint32(0, text.length, true);
  pack.set(text, HEAD);
  for (const [path, bytes] of files) pack.set(bytes, HEAD + text.length + index.f[path][0]);
  return pack;
}

const isIndex = (value: Partial<PackIndex> | null): value is PackIndex =>
  typeof value?.f === "object" && value.f !== null && ["string", "undefined"].includes(typeof value.t);

/** Throws at whatever is no whole pack, such as a host's page of regrets. */
export function readPack(bytes: ArrayBuffer): Pack {
  const length = new DataView(bytes).getUint32(0, true);
  const index: Partial<PackIndex> | null = JSON.parse(new TextDecoder().decode(new Uint8Array(bytes, HEAD, length)));
  const start = HEAD + length;
  const room = bytes.byteLength - start;
  const fits = ([at, size]: [number, number]): boolean => at >= 0 && size >= 0 && at + size <= room;
  if (!isIndex(index) || !Object.values(index.f).every(fits)) throw new Error("damaged pack");
  return { ...index, bytes: new Blob([bytes]), start };
}

/** Null where the pack has no such file. */
export function fileIn({ f, t, bytes, start }: Pack, path: string): Blob | null {
  if (!Object.hasOwn(f, path)) return null;
  const [at, length] = f[path];
  const type = path.endsWith(".png") ? "image/png" : t;
  return bytes.slice(start + at, start + at + length, type ?? "image/png");
}
