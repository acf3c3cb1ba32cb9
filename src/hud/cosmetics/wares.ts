/** `G.SHOP`: what the two markets' fixed wares are called. Prices, offers and who owns what are the account's. */
import { G } from "../../namespace";
import { CREW_CREATURES, CREW_MOTTO, crewName } from "./crew";

/**
 * Name and description are Spanish texts. The looks and pictures below carry no icon, and the
 * choice ticket has an icon without a fill level.
 */
export interface Ware {
  name: string;
  desc: string;
  /** The picture of a pack, and how full it is, 1 to 3. */
  icon?: "fichas" | "mega" | "mixto" | "eleccion";
  n?: number;
}

declare module "../../namespace" {
  interface Namespace {
    /** By the id under which it is sold. */
    SHOP: Readonly<Record<string, Ware>>;
    /** The key of the look that a ware is; other ids stay as they are. */
    shopKey(id: string | null | undefined): string;
  }
}

/**
 * For a night ware whose name already says "Título"; the day titles bear the bare title as their
 * name, so their description has to say it.
 */
const UNDER_YOUR_NAME = "Bajo tu nombre en el Perfil y el Ranking.";
const TITLE = "Título bajo tu nombre en el Perfil y el Ranking.";

/**
 * The part after "title_" is the title's key in ShopLook.TITLES, as "title_maestro_cima" is
 * "maestro_cima" there. The name repeats the text found under that key, so a change to one needs
 * the same change in the other.
 */
const DAY: Record<string, Ware> = {
  pack_fichas_s: { name: "Bolsa de fichas", desc: "500 fichas para el Gacha.", icon: "fichas", n: 1 },
  pack_fichas_m: { name: "Saco de fichas", desc: "1.500 fichas para el Gacha.", icon: "fichas", n: 2 },
  pack_fichas_l: { name: "Cofre de fichas", desc: "4.000 fichas para el Gacha.", icon: "fichas", n: 3 },
  pack_mega_s: { name: "Tickets Mega ×3", desc: "3 Tickets Mega para el banner MEGA.", icon: "mega", n: 1 },
  pack_mega_m: {
    name: "Tickets Mega ×9",
    desc: "9 Tickets Mega: una tirada ×10 del banner MEGA.",
    icon: "mega",
    n: 3,
  },
  pack_mixto: { name: "Pack Entrenador", desc: "1.000 fichas y 5 Tickets Mega.", icon: "mixto", n: 2 },
  eleccion: {
    name: "Ticket de elección",
    desc: "Elige el Mirlkin que quieras de cualquier región (no Mega) sin depender del Gacha.",
    icon: "eleccion",
  },
  frame_oro: { name: "Marco Dorado", desc: "Marco de oro con remaches para tu avatar." },
  frame_fuego: { name: "Marco Ígneo", desc: "Tu avatar entre llamas que bailan." },
  frame_hielo: { name: "Marco Glacial", desc: "Cristales de hielo en las esquinas." },
  frame_sombra: { name: "Marco Sombrío", desc: "Humo morado que rodea tu avatar." },
  frame_cristal: { name: "Marco Cristal", desc: "Facetas brillantes con destellos." },
  frame_arcoiris: { name: "Marco Arcoíris", desc: "Un borde que cambia de color sin parar." },
  title_explorador: { name: "Explorador", desc: TITLE },
  title_coleccionista: { name: "Coleccionista", desc: TITLE },
  title_cazador: { name: "Cazador de Megas", desc: TITLE },
  title_imparable: { name: "Imparable", desc: TITLE },
  title_abismo: { name: "Señor del Abismo", desc: TITLE },
  title_maestro: { name: "Maestro Mirlkin", desc: "El título más codiciado, en dorado." },
  title_rojo: { name: "Vencedor de la Cumbre", desc: "Solo para quien vence a Cierzo en la cima." },
  title_maestro_cima: {
    name: "Maestro de la Cima",
    desc: "Solo para quien vence a Cierzo en la cima en Modo Maestro.",
  },
  trail_corazones: { name: "Estela de corazones", desc: "Tus disparos dejan corazoncitos rosas." },
  trail_oro: { name: "Estela dorada", desc: "Purpurina de oro detrás de cada disparo." },
  trail_sombra: { name: "Estela sombría", desc: "Humo morado tras tus disparos." },
  trail_fuegoazul: { name: "Fuego azul", desc: "Llamas azules que se apagan poco a poco." },
  trail_estrellas: { name: "Polvo de estrellas", desc: "Estrellitas que brillan al pasar." },
  trail_arcoiris: { name: "Estela arcoíris", desc: "Un arcoíris detrás de cada disparo." },
};

const CREW_PICTURE = "Foto de perfil de la Banda Brigand.";
/** Two of the crew's creatures have more to say. */
const JOKES: Readonly<Record<string, string>> = {
  "0202": "Si lo tumban, se levanta. Como la Banda.",
  "0053": "No sonríe en las fotos. En esta, tampoco.",
};

/**
 * Makes one ware for each crew creature, under ids such as "bd_0202". A joke is found only when
 * the number matches as text, leading zeros included; other creatures get the common description.
 * A creature without a name gets an empty one, so the ware still exists.
 */
const crewPictures = (): Record<string, Ware> =>
  Object.fromEntries(
    CREW_CREATURES.map(([number]) => [
      `bd_${number}`,
      { name: crewName(number) ?? "", desc: JOKES[number] ?? CREW_PICTURE },
    ]),
  );

/**
 * These ids start with "bd_", which shopKey does not strip, so "bd_t_agente" comes out of it
 * unchanged.
 */
const NIGHT: Record<string, Ware> = {
  bd_t_agente: { name: "Título «Agente Brigand»", desc: UNDER_YOUR_NAME },
  bd_t_problemas: { name: "Título «¡Doble golpe!»", desc: `${CREW_MOTTO} Bajo tu nombre.` },
  bd_t_mano: { name: "Título del círculo interno", desc: "«Mano derecha del Jefe», en rojo y dorado." },
  bd_f_r: { name: "Marco «B»", desc: "Marco rojo y negro con la B de la Banda Brigand en las esquinas." },
  bd_tr_humo: { name: "Estela «Humo Brigand»", desc: "Humo y chispas rojas detrás de tus disparos." },
};

export function setupWares(): void {
  // Builds the table anew on each call and replaces the former one. If an id stood in two groups,
  // the later group would win.
  G.SHOP = { ...DAY, ...crewPictures(), ...NIGHT };
  // Strips one prefix, and only at the start: "frame_oro" becomes "oro", "pack_mixto" stays, and
  // null or undefined gives an empty string. The kind is lost with the prefix: "frame_sombra" and
  // "trail_sombra" both become "sombra", so a caller that needs the kind must take it from the id.
  G.shopKey = (id) => (id ?? "").replace(/^(?:frame|title|trail|skin)_/, "");
}
