import { expect, it } from "vitest";
import { TEXTS } from "./dictionaries";

it("gives each text one translation, with the same places for values", () => {
  const known = new Map<string, string>();
  const faults: string[] = [];
  for (const [spanish, english, french] of TEXTS) {
    const both = `${english} / ${french}`;
    if ((known.get(spanish) ?? both) !== both) faults.push(`${spanish}: ${known.get(spanish)} or ${both}`);
    known.set(spanish, both);
    const places = new Set(spanish.match(/\{\d\}/g));
    const strangers = both.match(/\{\d\}/g)?.filter((place) => !places.has(place)) ?? [];
    if (strangers.length) faults.push(`${spanish}: ${strangers} stands for nothing`);
    if (/[¡¿\u00a0]/.test(english)) faults.push(`${spanish}: English has no such mark`);
  }
  expect(faults).toEqual([]);
});
