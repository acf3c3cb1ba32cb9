/** What each creature of a team keeps for itself while another one is out. Everything else belongs to the body they share. */
import type { CharacterDef, ElementKey, FormKey } from "../../data/creature";
import type { Player, Stats } from "../player/player";

export interface TeamMember {
  char: CharacterDef;
  dex: FormKey;
  elem: ElementKey;
  elem2: ElementKey | null;
  stage: number;
  shiny: boolean;
  variant: number;
  r: number;
  lv: number;
  xp: number;
  base: Stats;
  /** Steps of rest before it may come out. */
  cd: number;
}

export function memberFrom(body: Player): TeamMember {
  const { char, dex, elem, elem2, stage, shiny, variant, r, lv, xp, base } = body;
  return { char, dex: dex ?? char.dex, elem, elem2, stage, shiny, variant, r, lv, xp, base: { ...base }, cd: 0 };
}

export function takeBody(body: Player, member: TeamMember): void {
  const { cd: _rested, base, ...own } = member;
  Object.assign(body, own, { base: { ...base } });
  body.wearSkin();
}
