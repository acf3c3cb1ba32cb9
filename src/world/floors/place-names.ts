/** What the base kinds' places are called. Floors, hints and dictionaries all take the names from here. */
import type { KindId } from "./floor";

export interface PlaceName {
  name: string;
  en: string;
  fr: string;
}

export const PLACES: Record<KindId, PlaceName> = {
  bosque: { name: "Bosque Murmullo", en: "Murmur Wood", fr: "Bois des Murmures" },
  cueva: { name: "Cueva Resonante", en: "Echoing Cave", fr: "Grotte aux Échos" },
  torre: { name: "Torre Campanaria", en: "Belfry Tower", fr: "Tour du Beffroi" },
  mansion: { name: "Mansión Velada", en: "Veiled Manor", fr: "Manoir Voilé" },
  celeste: { name: "Bóveda Celeste", en: "Celestial Vault", fr: "Voûte Céleste" },
};

/** The same places deeper down, where runs of the old structure go on. */
export const DEEP_PLACES: Record<KindId, PlaceName> = {
  bosque: { name: "Bosque Sombrío", en: "Gloomy Wood", fr: "Bois Sombre" },
  cueva: { name: "Gruta Lunar", en: "Moonlit Grotto", fr: "Grotte Lunaire" },
  torre: { name: "Torre Maldita", en: "Cursed Tower", fr: "Tour Maudite" },
  mansion: { name: "Mansión en Ruinas", en: "Ruined Manor", fr: "Manoir en Ruines" },
  celeste: { name: "Abismo Celeste", en: "Celestial Abyss", fr: "Abîme Céleste" },
};
