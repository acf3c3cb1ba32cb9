/*
 * Turns stored channels into the form, edits it as the fields would, and checks what would be sent
 * back. In the expected values null clears what is stored, while undefined means that the key is
 * not sent at all.
 */
import { expect, test } from "vitest";
import { type ChatBotChannels, changeFrom, formOf } from "./channels";

test.each<[string, ChatBotChannels, { en?: string; language?: string }, unknown[]]>([
  ["one channel for all", { estado: "1" }, {}, ["1", null, undefined]],
  ["one language wins over the channel for all", { hitos: "1" }, { en: " 2 " }, [null, { en: "2" }, undefined]],
  ["another language", {}, { language: "en" }, [null, null, "en"]],
  ["back to Spanish", { estadoLang: "fr" }, { language: "es" }, [null, null, null]],
])("%s", (_, stored, { en, language }, sent) => {
  const form = formOf(stored);
  if (en) form.hitos.en = en;
  if (language) form.estadoLang = language;
  const { estado, hitos, estadoLang } = changeFrom(form, stored);
  expect([estado, hitos, estadoLang]).toEqual(sent);
});
