/** The forms that a player's creature went through and may still take, for the row of portraits in the bag. */
import type { Player } from "../../combat/player/player";
import type { FormKey } from "../../data/creature";

export interface EvolutionChain {
  /** Null where nobody knows yet which form it will be. */
  forms: (FormKey | null)[];
  /** The place of the present form. */
  now: number;
}

type Tree = Record<FormKey, FormKey[]>;

const parentOf = (tree: Tree, form: FormKey): FormKey | undefined =>
  Object.keys(tree).find((parent) => tree[parent].includes(form));

/** Behind the first fork every form is open. */
function treeChain(tree: Tree, present: FormKey): EvolutionChain {
  const past: FormKey[] = [];
  for (let form = parentOf(tree, present); form && !past.includes(form); form = parentOf(tree, form))
    past.unshift(form);
  const forms: (FormKey | null)[] = [...past, present];
  let open = false;
  for (let next = tree[present]; next?.length && forms.length < 8; next = tree[next[0]]) {
    open ||= next.length > 1;
    forms.push(open ? null : next[0]);
  }
  return { forms, now: past.length };
}

export function evolutionChain({ char, dex, stage }: Player, plain: FormKey): EvolutionChain {
  const present = dex ?? char.dex;
  if (char.evoByStone) return { forms: stage ? [char.dex, present] : [char.dex], now: stage ? 1 : 0 };
  if (char.evoTree) {
    const { forms, now } = treeChain(char.evoTree, plain);
    forms[now] = present;
    return { forms, now };
  }
  const forms = [char.dex, ...char.evo];
  const now = Math.min(stage, forms.length - 1);
  forms[now] = present;
  return { forms, now };
}
