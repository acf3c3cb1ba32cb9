/** Who stands for a region where a screen has room for one or two creatures. */

/** By region. */
export const EMBLEMS = ["0150", "0249", "0384", "0483", "0561", "0643", "0791", "0890", "1007"];
export const MEGA_EMBLEM = "0006m";

/** By region: the two that its banner promises. */
export const HEADLINERS = [
  ["0144", "0146"], // Pluvara and Nebara
  ["0249", "0250"], // Noktaria and Albaria
  ["0382", "0383"], // Kalderon and Lagomar
  ["0484", "0487"], // Fiordrak and Nebladrak
  ["0561", "0594"], // Arpiaga and Manatierno
  ["0716", "0717"], // Solstizar and Eklipsar
  ["0791", "0792"], // Todoral and Nunkaral
  ["0888", "0889"], // Sembradal and Segadal
  ["1007", "1009"], // Profundrak and Nukledrak
];
