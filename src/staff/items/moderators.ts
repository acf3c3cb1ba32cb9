/** The list of moderators, which administrators keep. */
import { html, type Markup } from "../../account/overlay/html";
import { causeOf } from "../calls";
import { kept, line } from "../fields";
import { fmtDate } from "../formats";
import { nothing, panelBox, smallButton } from "../kit";
import { perform, redraw, tell } from "../panel";
import type { StaffTab } from "../tab";
import { bench } from "./bench";
import type { ModeratorEntry } from "./proposal-store";
import { askItems, REFUSALS } from "./workbench";

const LONGEST_NAME = 30;
const HELP =
  "Un moderador solo ve las pestañas Reportes y Objetos: atiende los casos y propone cómo acaban, prueba cambios en su partida y envía propuestas, que quedan en revisión hasta que tú las apruebes. Escribe el nombre de entrenador exacto de su cuenta.";

/**
 * Never rejects: a failure ends up in `bench.err` and the redraw comes either way. Callers can
 * therefore leave the promise alone, as the tab does, or wait for it without a catch.
 */
export async function loadModerators(): Promise<void> {
  bench.err = "";
  try {
    // An answer without rows becomes an empty list, which tells "nobody yet" apart from "not
    // loaded". If the request fails, the earlier list stays.
    bench.mods = (await askItems<{ rows?: ModeratorEntry[] }>("mods_list")).rows ?? [];
  } catch (error) {
    bench.err = `No se pudo cargar la lista (${causeOf(error)})`;
  }
  redraw();
}

/**
 * The common way of adding and removing. The name is emptied only after the request went through,
 * so a refused one stays in the field to be corrected. A reload that fails afterwards doesn't
 * count as a failed change, because `loadModerators` keeps its error to itself.
 */
async function change(action: string, args: object, done: string): Promise<void> {
  const all = async () => {
    await askItems(action, args);
    bench.modName = "";
    await loadModerators();
  };
  await perform(all, done, REFUSALS);
}

/**
 * An entry with an empty name shows its id instead. The button carries the id too, since removal
 * goes by `user_id`.
 */
const moderator = ({ user_id, trainer_name, created_at }: ModeratorEntry): Markup => html`
  <li><b>${trainer_name || user_id}</b><small>desde ${fmtDate(created_at)}</small>
    ${smallButton("it-modrm", "Quitar", { data: { user: user_id } })}</li>`;

export function moderatorList(): Markup {
  const { mods: rows, err, modName } = bench;
  const field = line("it-modname", modName, { most: LONGEST_NAME, placeholder: "Nombre de entrenador" });
  // Three cases: rows give the list, an empty array the sentence that there is nobody, and
  // undefined the waiting text. The heading below follows the same rule and shows "…" in place of
  // a number.
  const list = rows?.length
    ? html`<ul class="it-moderators">${rows.map(moderator)}</ul>`
    : nothing(rows ? "Todavía no hay moderadores." : "Cargando…");
  return html`<div class="it-page apx-scroll" data-keep="moderators">
    ${err && html`<p class="ad-note is-bad">${err}</p>`}
    ${panelBox(
      "Nuevo moderador",
      html`<p class="ad-note">${HELP}</p><div class="it-review">${field}${smallButton("it-modadd", "Añadir moderador")}</div>`,
    )}
    ${panelBox(`Moderadores (${rows?.length ?? "…"})`, list)}</div>`;
}

export const MODERATOR_ACTIONS: StaffTab["actions"] = {
  "it-modadd"() {
    // A name of blanks alone trims to nothing and is answered here, without a request.
    const name = bench.modName.trim();
    if (name) void change("mod_add", { name }, "Moderador añadido");
    else tell("Escribe un nombre de entrenador", "error");
  },
  "it-modrm": ({ dataset }) => void change("mod_remove", { user_id: dataset.user }, "Moderador quitado"),
};

/**
 * Each input goes to the bench, from where `moderatorList` fills the field again when the page is
 * redrawn.
 */
export const MODERATOR_FIELDS = kept({
  "it-modname"({ value }) {
    bench.modName = value;
  },
});
