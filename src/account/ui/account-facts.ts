/** What the account's page tells of its player. */
import { addressOf, type Picture, painted } from "../../core/painting";
import { G } from "../../namespace";
import { NOTHING } from "./avatars";

export const ownedCount = (): number => {
  const { game } = G;
  return game ? G.CHARACTERS.filter((char) => game.unlocked(char)).length : 0;
};

/** Enough to know it again, too little to read it over a shoulder. */
export function maskEmail(email: string): string {
  const at = email.indexOf("@");
  return at > 0 ? `${email.slice(0, Math.min(3, at))}••••••${email.slice(at)}` : email;
}

export const days = (count: number): string => `${count} día${count === 1 ? "" : "s"}`;

const pictures = new Map<string, Picture>();

/** The currency's picture, drawn once. */
export function currencyIconUrl(kind: "ficha" | "ticket"): string {
  let picture = pictures.get(kind);
  if (!picture) {
    const { GachaIcons } = G;
    if (!GachaIcons) return NOTHING;
    picture = painted(32, 32, (ctx) => {
      ctx.imageSmoothingEnabled = false;
      ctx.scale(2, 2);
      if (kind === "ficha") GachaIcons.ficha(ctx, 8, 8, 7);
      else GachaIcons.ticket(ctx, 8, 8, 5.2);
    });
    pictures.set(kind, picture);
  }
  return addressOf(picture) || NOTHING;
}
