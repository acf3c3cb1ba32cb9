/** Banners, messages, sparks and bolts that any part of play calls for. Co-op records these calls for the guests. */
import type { Player } from "../combat/player/player";
import { extend, G } from "../namespace";
import type { Game } from "./game";

export interface GameNotices {
  bannerShow(title: string, sub: string): void;
  toast(text: string): void;
  /** A message for one player, on that player's own page. */
  notify(player: Player, text: string): void;
  particles(x: number, y: number, n: number, color: string, size?: number): void;
  lightning(x1: number, y1: number, x2: number, y2: number): void;
  /** What everybody sees and hears when a creature evolves. */
  evolveFx(player: Player): void;
}

declare module "./game" {
  interface Game extends GameNotices {}
}

const BANNER = 180;

export function setupNotices(): void {
  extend<Game, GameNotices>(G.Game.prototype, {
    // There is one banner at a time: a new one replaces the old and restarts the count.
    bannerShow(title, sub) {
      this.banner = { title, sub };
      this.bannerT = BANNER;
    },

    toast(text) {
      this.bannerShow(text, "");
    },

    notify(player, text) {
      // A host sends another player's message to that player and shows nothing here. Any other
      // message appears on this page, inside `quiet`.
      if (G.Coop.isHost && player !== this.player) G.Coop.evTo(player, "toast", [text]);
      else G.Coop.quiet(() => this.toast(text));
    },

    particles(x, y, n, color, size = 3) {
      const effects = this.room?.effects;
      // Without a room there is no list of effects, and the loop ends before it starts.
      for (let i = 0; effects && i < n; i++) {
        // Sparks fly in all directions at a speed from 1 to 5 and last 18 to 36. Math.random keeps
        // them from using up numbers of `game.rng`, which decides the loot.
        const angle = Math.random() * 2 * Math.PI;
        const speed = 1 + 4 * Math.random();
        const life = 18 + 18 * Math.random();
        effects.push(new G.Particle(x, y, speed * Math.cos(angle), speed * Math.sin(angle), color, life, size));
      }
    },

    lightning(x1, y1, x2, y2) {
      this.room?.effects.push(new G.Lightning(x1, y1, x2, y2));
    },

    evolveFx(player) {
      const form = player.dex ?? player.char.dex;
      G.Audio.evolve();
      G.Audio.cry(form, { delay: 0.55 });
      // Keeps a stronger shake that is already running: 10 stays 10, while 2 rises to 6.
      this.shake = Math.max(this.shake, 6);
      this.particles(player.x, player.y, 40, "#ffffff", 5);
      const news = "vida, daño y tamaño aumentan";
      const sub = this.players.length > 1 ? `${player.name} · ${news}` : "Vida, daño y tamaño aumentan";
      this.bannerShow(`¡${player.char.name} ha evolucionado a ${G.Sprites.name(form)}!`, sub);
      // Only the page of the player who evolved flashes; the sound, shake and banner come for
      // anybody.
      if (player === this.player) this.evolveFlash = 40;
    },
  });
}
