/** The pages that say "NUEVO": what the content tables mark as new, and chosen pages of the other categories. */
import { G } from "../../namespace";
import { type CategoryCode, NEW_COLOUR, type WikiEntry } from "./entry";

const CHOSEN: Partial<Record<CategoryCode, string[]>> = {
  r: ["devil", "angel"],
  w: ["crate", "barrel", "bush", "vase", "rift", "grieta_dorada", "deseyra", "regatto", "rubrikor"],
  m: [
    ...["capitulos", "maldiciones", "ruta_alternativa", "amuleto_iris", "tabla_tipos", "equipo", "niveles_mirlkin"],
    ...["shinys_ventaja", "niveles_objetos", "dificultad", "terminar_partida", "modo_infinito", "zonas_infinito"],
    ...["sala_celestial", "pactos", "furia_rubrikor", "shinys_especiales", "efectos_suelo", "botin_rompibles"],
    ...["avisos_jefes", "arenas_jefes", "afijos", "armadura_acorazado", "trofeos_hitos", "mega_jefes"],
    ...["jefes_adaptativos", "rendimientos", "armas", "companeros"],
  ],
};

function isNew(code: CategoryCode, { id, def }: WikiEntry): boolean {
  if (def) return Boolean(def.plus);
  if (code === "e") return Boolean(G.ENEMIES[id].nuevo);
  const boss = code === "b" && G.BOSSES[id]; // all mega bosses share a page, and have no row of that name
  if (boss) return Boolean(boss.nuevo || boss.devil || boss.chapterFinal);
  return Boolean(CHOSEN[code]?.includes(id));
}

/** Whatever is new says so before anything else. */
export function markNews(code: CategoryCode, pages: WikiEntry[]): WikiEntry[] {
  for (const entry of pages) {
    if (!isNew(code, entry)) continue;
    entry.isNew = true;
    entry.tags.unshift(["NUEVO", NEW_COLOUR]);
  }
  return pages;
}
