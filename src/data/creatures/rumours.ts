/** Creatures known from tales only: the catalogue counts them, nobody has drawn one yet. */
import type { CreatureRow } from "./creature-row";

export const RUMOURS: CreatureRow[] = [
  ["0488", "Ventanel", "ghost", "", 480, null, "", ""],
  ["0492", "Medianoche", "dark", "", 600, null, "", ""],
  ["0556", "Susurrana", "grass", "", 460, null, "", ""],
  ["0591", "Farolento", "electric", "", 464, null, "", ""],
  ["0615", "Primernieve", "ice", "", 515, null, "", ""],
  ["0621", "Eskamadre", "dragon", "", 485, null, "", ""],
  ["0676", "Salmuerin", "water", "", 472, null, "", ""],
  ["0771", "Kienvive", "normal", "", 410, null, "", ""],
  ["0863", "Huellasola", "ground", "", 510, null, "", ""],
];
