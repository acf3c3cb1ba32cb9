/*
 * Puts markup into the texts that players and staff write, opens a case full of it and expects it
 * to come out escaped. Both tests share one detail whose two reports carry equal logs, so the
 * second can check how entries are merged and which proposal counts.
 */
import { expect, test } from "vitest";
import type { ReportCaseRow } from "../../backend/desks/report-desk";
import { G } from "../../namespace";
import { startGame } from "../../start-game";
import { caseCard } from "./case-card";
import { type CaseDetail, cases, logOf, proposalOf } from "./cases";

const EVIL = `"><img src=x onerror='alert(1)'>`;
const proposed = (second: number, proposal: string) => ({
  at: `2027-01-01T00:00:0${second}Z`,
  by: EVIL,
  role: "mod" as const,
  kind: "propuesta" as const,
  proposal,
  text: EVIL,
});
/**
 * The ban_code is a name that every plain object inherits, so it only stays plain text if the
 * lookup of sanctions is limited to own keys.
 */
const report = {
  reporter: EVIL,
  reason: EVIL,
  weight: 1,
  rep_total: 0,
  rep_upheld: 0,
  at: EVIL,
  detail: EVIL,
  context: { [EVIL]: EVIL, warns: [{ code: EVIL }], ban_code: "constructor" },
  log: [proposed(1, "aviso"), proposed(2, "ban_24h")],
};
/**
 * The second log holds other objects with equal contents, so entries must be merged by at, by and
 * kind: four go in, two remain.
 */
const detail: CaseDetail = {
  reports: [report, { ...report, log: structuredClone(report.log) }],
  target: null,
  history: [{ reason: EVIL, resolution: EVIL, at: EVIL }],
};

test("whatever players wrote is text", () => {
  startGame();
  Object.assign(G.Account, { isAdmin: () => true });
  const row = { case_key: "a", kind: "jugador", status: "propuesta", reasons: {}, target_name: EVIL, priority: 1 };
  Object.assign(cases, { sel: "a", rows: [row as Partial<ReportCaseRow>], det: detail, note: EVIL, resNote: EVIL });
  const { text } = caseCard();
  expect(text).toContain("&lt;img src=x");
  expect(text).not.toContain("<img");
  expect(text).toContain("Banear 24 h");
});

test("what concerns the whole case is told once, and the last proposal counts", () => {
  expect(logOf(detail)).toHaveLength(2);
  expect(proposalOf(detail)?.proposal).toBe("ban_24h");
});
