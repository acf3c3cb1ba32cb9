/** The creatures that can stand for a clan: its present one, its members', and those that somebody searches for. */
import type { ClanView } from "../../backend/clans/info";
import type { FormKey } from "../../data/creature";
import { foldText, isCalled } from "../../menu/menu-kit";
import { G } from "../../namespace";

const MOST = 14;

/** Without the shiny mark; null for what names no known form. */
function plainForm(form: string): FormKey | null {
  const plain = form
    .replace(/s$/, "")
    .slice(0, 5)
    .replace(/[^\dm]/g, "");
  return /^\d{4}m?$/.test(plain) && G.Sprites.manifest[plain] ? plain : null;
}

function found(search: string): FormKey[] {
  const wanted = foldText(search);
  if (!wanted) return [];
  const fits = (name: string, dex: FormKey) => isCalled(name, wanted) || String(Number.parseInt(dex, 10)) === wanted;
  return G.CHARACTERS.filter(({ name, dex }) => fits(name, dex)).map(({ dex }) => dex);
}

export function emblemChoices(
  present: FormKey,
  members: Pick<ClanView["members"][number], "avatar">[],
  search: string,
) {
  const forms = [present, ...members.map(({ avatar }) => avatar), ...found(search)].map(plainForm);
  return [...new Set(forms.filter((form) => form !== null))].slice(0, MOST);
}
