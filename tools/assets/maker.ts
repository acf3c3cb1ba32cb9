/** For files that are composed of others, or come out together. */
export interface Desk {
  /** Another file of any generator, made on another core if it isn't kept yet. Throws where there is none. */
  ask(path: string): Promise<Uint8Array>;
  /** Puts a file aside that came out along the way, so that nobody makes it again. */
  keep(path: string, bytes: Uint8Array): void;
}

/**
 * What a generator offers: its files by path below `assets/`, made one at a time and always the same bytes.
 * The development server asks for single files when the page does, the build asks for all.
 */
export interface AssetMaker {
  name: string;
  /** Folders and files, from the repository's root, that decide what comes out; a change there empties the kept files. */
  sources: string[];
  /** Whether a path below `assets/` is this generator's. Cheap: it draws nothing. */
  makes(path: string): boolean;
  /** Every path, for the build. */
  paths(): string[];
  /** The file's bytes; null where there is no such file. */
  make(path: string, desk: Desk): Uint8Array | null | Promise<Uint8Array | null>;
}
