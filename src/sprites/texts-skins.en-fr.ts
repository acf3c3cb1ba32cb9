/** The costumes' names, and what the market says of them. */
export const SKIN_TEXTS: [spanish: string, english: string, french: string][] = [
  ["Cuervo", "Raven", "Corbeau"],
  ["Zappet Fantasma", "Ghost Zappet", "Zappet Fantôme"],
  ["Zappet Calabaza", "Pumpkin Zappet", "Zappet Citrouille"],
  ["Zappet Momia", "Mummy Zappet", "Zappet Momie"],
  ["Zappet Brujo", "Wizard Zappet", "Zappet Sorcier"],
  ["Miasmago Fantasma", "Ghost Miasmago", "Miasmago Fantôme"],
  ["Miasmago Calabaza", "Pumpkin Miasmago", "Miasmago Citrouille"],
  ["Miasmago Momia", "Mummy Miasmago", "Miasmago Momie"],
  ["Miasmago Brujo", "Wizard Miasmago", "Miasmago Sorcier"],
  [
    "Sábana de fantasma con sombrero de bruja.",
    "A ghost's sheet with a witch's hat.",
    "Un drap de fantôme et un chapeau de sorcière.",
  ],
  [
    "Vestido de calabaza, con su rabito.",
    "Dressed as a pumpkin, stalk and all.",
    "Habillé en citrouille, avec sa tige.",
  ],
  ["Vendas de momia de arriba abajo.", "A mummy's bandages from head to toe.", "Des bandelettes de la tête aux pieds."],
  [
    "Colores de Halloween y sombrero de bruja.",
    "Halloween colours and a witch's hat.",
    "Les couleurs d'Halloween et un chapeau de sorcière.",
  ],
];
