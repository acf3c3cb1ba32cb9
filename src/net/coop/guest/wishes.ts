/**
 * What a guest's player wants, on its way to the host: movement and aim whenever they change, and every key press again and
 * again for a moment, so that a lost message costs nothing.
 */
import { PLAYER_KEYS } from "../../../combat/player/input-adapter";
import type { Player } from "../../../combat/player/player";
import type { Vector } from "../../../core/math";
import { page } from "../../../core/page";
import type { Game } from "../../../game/game";
import { extend, G, set } from "../../../namespace";
import type { Coop } from "../coop";
import { type CoopInput, SECTORS } from "../host/remote-input";

export interface CoopWishes {
  /** Something that the player did once, to be done by the host. */
  press(action: string): void;
  /** After each step: tells the host what the player wants. */
  sendInput(game: Game): void;
}

declare module "../coop" {
  interface Coop extends CoopWishes {}
}

/** Milliseconds: how long a press is repeated, the least between two small changes, and the longest silence. */
const TIMES = { repeat: 600, change: 30, silence: 1000 };

export function sectorOf(aim: Vector | null): number {
  if (!aim) return -1;
  const sector = Math.round((Math.atan2(aim.y, aim.x) / (2 * Math.PI)) * SECTORS);
  return (sector + SECTORS) % SECTORS;
}

/** Answers whether there is anything new. */
function collect({ guest }: Coop, { state }: Game, player: Player): boolean {
  const { wishes } = guest;
  const now = page.now();
  const keys = state === "play" && !player.dead ? PLAYER_KEYS.filter((key) => player.input.hit(key)) : [];
  const actions = [...keys, ...wishes.pressed];
  wishes.pressed = [];
  if (wishes.pending.length) wishes.pending = wishes.pending.filter(({ at }) => now - at <= TIMES.repeat);
  for (const action of actions) wishes.pending.push({ n: ++wishes.actions, action, at: now });
  return actions.length > 0;
}

const tenth = (value: number): number => Math.round(10 * value) / 10;

export function setupCoopWishes(): void {
  extend<Coop, CoopWishes>(G.Coop, {
    press(action) {
      if (this.isClient && this.inRun) this.guest.wishes.pressed.push(action);
    },

    sendInput(game) {
      const { guest, net } = this;
      const { player, room } = game;
      if (!this.started || !room || !player || !this.inputs.has(this.peerId)) return;
      const { wishes, tp, rtt } = guest;
      const isNew = collect(this, game, player);
      const { x, y } = player.input.move();
      const m: CoopInput["m"] = x || y ? [Math.round(100 * x), Math.round(100 * y)] : undefined;
      const sector = sectorOf(player.dead ? null : player.input.shoot(player));
      const key = JSON.stringify([m ?? 0, sector, tp]);

      const now = page.now();
      const since = now - wishes.sentAt;
      const isUrgent = isNew || (key !== wishes.key && (sector !== wishes.sector || since >= TIMES.change));
      const isBusy = Boolean(m) || sector >= 0 || player.moving || wishes.pending.length > 0;
      if (!isUrgent && !(isBusy && since >= 1000 / this.inHz) && since <= TIMES.silence) return;

      const message: CoopInput = {
        s: ++wishes.messages,
        ts: page.time(),
        pt: Math.max(1, Math.round(now)),
        rt: Math.round(rtt ?? 0),
        tp,
        x: tenth(player.x),
        y: tenth(player.y),
        d: sector,
        m,
        h: wishes.pending.length ? wishes.pending.map(({ n, action }) => [n, action]) : undefined,
      };
      this.sendToHost(message);
      set(wishes, { sentAt: now, key, sector });
      net.inputsOut++;
    },
  });
}
