import { expect, test } from "vitest";
import { page } from "../../core/page";
import { catchUp, changeKind, type DeskRow, draftOf, dropOption, newDraft, payloadOf, statusOf } from "./draft";

test("a poll sends its answers, and their translations by place", () => {
  const draft = newDraft("news");
  Object.assign(draft, { title: " ¿Cuál? ", act: "shop", url: "https://a.example" });
  changeKind(draft, "poll");
  draft.options = ["Uno ", "Dos", "Tres"];
  draft.i18n.en.options = ["One", "Two", "Three"];
  draft.i18n.fr.tag = "  ";
  dropOption(draft, 1);
  const sent = {
    title: "¿Cuál?",
    act: "",
    url: "",
    options: ["Uno", "Tres"],
    i18n: { en: { options: ["One", "Three"] } },
  };
  expect(payloadOf(draft)).toMatchObject(sent);
  expect(payloadOf(draft).i18n).not.toHaveProperty("fr");

  dropOption(draft, 0);
  expect(draft.options).toHaveLength(2);
  changeKind(draft, "news");
  expect([payloadOf(draft).options, draft.options]).toEqual([[], ["Uno ", "Tres"]]);
});

test.each([
  [{ active: false }, "OCULTA"],
  [{ starts_at: "2027-03-05T12:00:00" }, "PROGRAMADA · 05/03, 12:00"],
  [{ ends_at: "2027-03-01T00:00:00" }, "CADUCADA"],
  [{ ends_at: "2027-03-01T00:00:00", kind: "poll" as const }, "CERRADA"],
  [{ starts_at: "2027-02-01T00:00:00", ends_at: "2027-04-01T00:00:00" }, "EN EL MENÚ"],
])("%o: %s", (row, status) => {
  page.time = () => Date.parse("2027-03-02T00:00:00");
  expect(statusOf({ active: true, starts_at: null, ends_at: null, kind: "news", ...row })[0]).toBe(status);
});

test("a row that lacks fields can be edited", () => {
  const row = { id: 3, kind: "news", title: "Sin más" } as Parameters<typeof draftOf>[0];
  expect(payloadOf(draftOf(row))).toMatchObject({ id: 3, active: true, col: "#ffd23c", art: { k: "none" }, i18n: {} });
});

test("what others changed meanwhile comes into the draft, and what was written in it stays", () => {
  const row = (title: string, en: string, changes: Partial<DeskRow>): DeskRow =>
    ({ id: 3, kind: "poll", title, i18n: { en: { title: en } }, ...changes }) as DeskRow; // a draft needs no more
  const draft = draftOf(row("Uno", "One", { tag: "A", options: ["Sí", "No"] }));
  draft.title = "Dos";
  draft.i18n.en.tag = "B";
  catchUp(draft, row("Tres", "Three", { tag: "C", options: ["Sí", "Nunca"], voters: 2 }));
  const whole = { title: "Dos", tag: "C", options: ["Sí", "Nunca"], i18n: { en: { title: "Three", tag: "B" } } };
  expect([payloadOf(draft), draft.voters]).toEqual([expect.objectContaining(whole), 2]);
});
