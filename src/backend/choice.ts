/**
 * Which backend serves this page, decided here alone. Where no hosted one is configured, the one built into the game
 * serves, so that everybody can collect creatures.
 */
import { G } from "../namespace";
import type { BackendClient } from "./client";

export type BackendKind = "none" | "local" | "hosted";

export function backendKind(): BackendKind {
  const { offline, bot, mockauth } = G.query;
  if (offline === "1" || bot === "1") return "none";
  return mockauth === "1" || !G.Supa.URL ? "local" : "hosted";
}

export async function openBackend(kind: BackendKind): Promise<BackendClient | null> {
  if (kind === "none") return null;
  const hosted = await G.Supa.load();
  return kind === "local" ? G.MockBackend(hosted) : hosted;
}
