import { expect, test } from "vitest";
import { type ChatBotChannels, changeFrom, formOf } from "./channels";

test.each<[string, ChatBotChannels, ChatBotChannels, ChatBotChannels]>([
  ["one channel for all", { estado: "1" }, {}, { estado: "1", hitos: null }],
  ["one language wins over the channel for all", { hitos: "1" }, { en: "2" }, { hitos: { en: "2" } }],
  ["a language that the server does not know", {}, { language: "en" }, { estadoLang: "en" }],
  ["back to Spanish", { estadoLang: "fr" }, { language: "es" }, { estadoLang: null }],
  ["Spanish from the start", {}, {}, { estadoLang: undefined }],
])("%s", (_, stored, typed, sent) => {
  const form = formOf(stored);
  if (typed.en) form.ids.hitos.en = ` ${typed.en} `;
  if (typed.language) form.statusLanguage = String(typed.language);
  expect(changeFrom(form, stored)).toMatchObject(sent);
});
