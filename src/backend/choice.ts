/**
 * Which backend serves this page, decided here alone. Where no hosted one is configured, the one built into the game
 * serves, so that everybody can collect creatures.
 */
import { page } from "../core/page";
import { G } from "../namespace";
import type { BackendClient } from "./client";

export type BackendKind = "none" | "local" | "hosted";

export function backendKind(): BackendKind {
  const { offline, bot, mockauth } = G.query;
  if (offline === "1" || bot === "1") return "none";
  return mockauth === "1" || !G.Supa.URL ? "local" : "hosted";
}

/**
 * Whether the built-in backend is all that this page's players have. They meet nobody there, and must not be told
 * otherwise; whoever develops the game finds trainers in it who chat and ask for friendship.
 */
export const servesPlayers = (): boolean => backendKind() === "local" && G.query.mockauth !== "1";

/**
 * Whether friends, clans, chat and reports lead to somebody. A release offers them only then; the development page shows
 * everything.
 */
export const hasCompany = (): boolean => !page.globals.GLW_BUILD || !servesPlayers();

export async function openBackend(kind: BackendKind): Promise<BackendClient | null> {
  if (kind === "none") return null;
  const hosted = await G.Supa.load();
  return kind === "local" ? G.MockBackend(hosted) : hosted;
}
