/** What the account's page tells of its player. */
import { page } from "../../core/page";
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

const pictures = new Map<string, string>();

/** The currency's picture, drawn once. */
export function currencyIconUrl(kind: "ficha" | "ticket"): string {
  const known = pictures.get(kind);
  if (known) return known;
  const surface = page.surface(32, 32);
  const ctx = surface.getContext("2d");
  if (!ctx || !G.GachaIcons) return NOTHING;
  ctx.imageSmoothingEnabled = false;
  ctx.scale(2, 2);
  if (kind === "ficha") G.GachaIcons.ficha(ctx, 8, 8, 7);
  else G.GachaIcons.ticket(ctx, 8, 8, 5.2);
  pictures.set(kind, surface.toDataURL());
  return pictures.get(kind) ?? NOTHING;
}
