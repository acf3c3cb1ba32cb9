/** What a clan may be called. */

import type { ClanRow } from "./clans";
import type { LocalDb } from "./database";
import { Denial } from "./denials";

/**
 * Both ends are allowed, and spaces count, since nothing is trimmed here.
 */
export function checkName(name: string): void {
  if (name.length < 3 || name.length > 20) throw new Denial("nombre_invalido");
}

/**
 * Lower case fails, so the caller must put the tag in capitals first.
 */
export function checkTag(tag: string): void {
  if (!/^[A-Z0-9]{2,4}$/.test(tag)) throw new Denial("etiqueta_invalida");
}

/**
 * Names clash whatever their case, tags only when identical. `except` is matched by identity, so
 * it must be the very row held in `db.clans`.
 */
export function checkFree(db: LocalDb, { name, tag }: Pick<ClanRow, "name" | "tag">, except?: ClanRow): void {
  const others = (db.clans ?? []).filter((clan) => clan !== except);
  const wanted = name.toLowerCase();
  if (others.some((clan) => clan.name.toLowerCase() === wanted)) throw new Denial("nombre_ocupado");
  if (others.some((clan) => clan.tag === tag)) throw new Denial("etiqueta_ocupada");
}
