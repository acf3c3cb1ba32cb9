/*
 * Tries the checks on small made-up texts, then turns the same fault check on the translations
 * that are kept. The cases cover faults, capitals and doubts, and how new translations are fitted
 * into a topic's table. Kept translations fail here for faults alone; doubts are left to a
 * person's judgement.
 */
import { describe, expect, it } from "vitest";
import { doubtsAbout, faultOf, inCapitalsOf } from "./checks";
import { CODES, readLanguage, takeIn } from "./files";
import { everyText, type Text } from "./texts";

const text = (spanish: string, english: string): Text => ({ topic: "game", spanish, english });
/**
 * Here {0} takes the Spanish plural ending and is absent from the English, so a translation may
 * drop it, while {1} has to stay.
 */
const keys = text("Queda{0} <b>{1}</b> llaves", "<b>{1}</b> keys left");

describe("a translation", () => {
  it("keeps values and markup, and may leave out a Spanish plural's ending", () => {
    expect(faultOf(keys, "Noch <b>{1}</b> Schlüssel")).toBeNull();
    expect(faultOf(keys, "Noch <b>{2}</b> Schlüssel")).toContain("{2}");
    expect(faultOf(keys, "Noch <b>viele</b> Schlüssel")).toContain("{1}");
    expect(faultOf(keys, "Noch {1} Schlüssel")).toContain("markup");
  });

  it("is as loud as its text", () => {
    expect(inCapitalsOf(text("PLANTA {0}", "FLOOR {0}"), "Ebene {0}")).toBe("EBENE {0}");
    expect(inCapitalsOf(text("Planta {0}", "Floor {0}"), "Ebene {0}")).toBe("Ebene {0}");
  });

  it("is doubted when it looks wrong from afar", () => {
    // The last value counts the remarks: 3 hearts in place of 2 give one for numbers, an untouched
    // "Vuelve luego" one for being Spanish still, and "Back" in Japanese one for its script. GACHA
    // passes, as Spanish and English agree on it.
    const cases: [code: string, spanish: string, english: string, translation: string, doubts: number][] = [
      ["de", "Volver", "Back", "Zurück", 0],
      ["de", "Volver", "Back", "Zurück zum Hauptmenü", 1],
      [
        "de",
        "Cura 2 corazones cada 30 segundos",
        "Heals 2 hearts every 30 seconds",
        "Heilt alle 30 Sekunden 3 Herzen",
        1,
      ],
      ["de", "Vuelve luego", "Come back later", "Vuelve luego", 1],
      ["ja", "Volver", "Back", "Back", 1],
      ["ja", "GACHA", "GACHA", "GACHA", 0],
    ];
    for (const [code, spanish, english, translation, doubts] of cases)
      expect(doubtsAbout(text(spanish, english), translation, code), translation).toHaveLength(doubts);
  });
});

it("taken in, it changes no line but its own", () => {
  const topics = new Map([["game", { Volver: "Zurück", Jugar: "Spielen", Salir: "Raus" }]]);
  const texts = ["Jugar", "Ajustes", "Salir", "Volver"].map((spanish) => text(spanish, ""));
  takeIn(topics, texts, { Ajustes: "Optionen", Salir: "Beenden" });
  // Joining the entries makes their order part of the test. Ajustes lands behind Jugar, the text
  // before it in the game's list; Salir gets new words in its old place, and Volver stays first
  // although the list has it last.
  expect(Object.entries(topics.get("game")!).join(" ")).toBe(
    "Volver,Zurück Jugar,Spielen Ajustes,Optionen Salir,Beenden",
  );
});

it("holds for all that is kept", () => {
  const faults = CODES.flatMap((code) => {
    const texts = everyText(code);
    return Object.entries(readLanguage(code)).flatMap(([spanish, translation]) => {
      const known = texts.get(spanish);
      // A translation whose text the game no longer has gives undefined here and is passed over.
      const fault = known && faultOf(known, translation);
      return fault ? [`${code}: ${spanish} → ${translation}: ${fault}`] : [];
    });
  });
  expect(faults).toEqual([]);
});
