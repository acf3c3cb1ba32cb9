/** The players of a shared run, as each page builds them from the roster. */
import type { InputAdapter } from "../../../combat/player/input-adapter";
import type { Player } from "../../../combat/player/player";
import { G } from "../../../namespace";
import type { Coop } from "../coop";
import type { RosterEntry } from "../messages";

/** On a guest's page the others do nothing of themselves: the host's snapshots move them. */
const shown = (): InputAdapter => ({
  remote: true,
  move: () => ({ x: 0, y: 0 }),
  shoot: () => null,
  hit: () => false,
});

export function makeCoopPlayer(coop: Coop, { s, id, n, c, b, sh, v, sk, tm }: RosterEntry): Player {
  const player = new G.Player(G.charById(c) ?? G.CHARACTERS[0]);
  player.skins = sk.filter((skin) => G.Skins && Object.hasOwn(G.Skins.SKINS, skin));
  if (sh) player.setShiny(true);
  if (v) player.setVariant(v);
  player.wearSkin();
  G.Team.setup(player, tm);
  player.slot = s;
  player.name = n;
  player.peerId = id;
  if (id !== coop.peerId) player.input = coop.isHost ? new coop.NetInput(b === 1) : shown();
  return player;
}
