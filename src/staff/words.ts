/** Words of the wire in words of people. One that nobody knows stands for itself. */
import type { Tone } from "./kit";

export type Words = Readonly<Record<string, string>>;

export const wordFor = (words: Words, key: string): string => (Object.hasOwn(words, key) ? words[key] : key);

/** What it reads, and in which colour. */
export type Sign = [text: string, tone: Tone];

export const signFor = (signs: Readonly<Record<string, Sign>>, key: string): Sign =>
  Object.hasOwn(signs, key) ? signs[key] : [key, "neutral"];
