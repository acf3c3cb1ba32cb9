/** What each version brought, the newest first. */
import { G } from "../../namespace";

/**
 * The order in the list and the ids have to agree. Place 0 is taken as the newest when deciding
 * what is unread, while the chips for new notes compare ids.
 */
export interface PatchNote {
  /** Grows with every note, as text. */
  id: string;
  /**
   * Left out, the card shows the date alone and the detail line drops the version as well.
   */
  ver?: string;
  /**
   * Shown as it is written. It is not parsed or compared, so it has no say in the order.
   */
  date: string;
  /**
   * Set in up to two lines on a card, but in a single one above the note, so a long title is
   * tightest there.
   */
  title: string;
  /**
   * The name does two jobs: it picks the group's colour and, translated and in capitals, becomes
   * its heading. Renaming a group here without the colour table turns it gold. Each line may wrap
   * into several rows, and a group without lines still takes up its heading and gap.
   */
  groups: [name: string, lines: string[]][];
}

declare module "../../namespace" {
  interface Namespace {
    /**
     * Optional because setupPatches fills it in; before that, readers have to manage without.
     */
    PATCH_NOTES?: PatchNote[];
  }
}

/**
 * Reads G at each call, so a list put there later is seen at once. Before any is set it gives an
 * empty array, on which the screen shows its message and patchUnseen says false.
 */
export const patchNotes = (): PatchNote[] => G.PATCH_NOTES ?? [];

/**
 * A new note goes on top with the next id, "0007" after "0006", in the same four digits because
 * ids are compared as text. The top one is the one marked as read on opening, painted gold and
 * announced on the news slide. An id must not be used twice: the settings remember the last one
 * read, and the wrapped rows are stored under it.
 */
export const PATCH_NOTES: PatchNote[] = [
  {
    id: "0006",
    ver: "0.6",
    date: "01/01/2027",
    title: "Mejor en compañía",
    groups: [
      [
        "Novedades",
        [
          "Cooperativo en línea para cuatro: crea una sala y comparte su código.",
          "Amigos: mira quién está jugando, invítalo a tu sala o pide entrar en la suya.",
          "Clanes de hasta 20 miembros, con rangos, chat propio y vuestra etiqueta junto al nombre.",
          "Chat con todos, con tus amigos y con tu clan.",
          "La Liga Orvena: ocho gimnasios, el Cuadrilo y el Campeón, con su propio Ranking.",
          "Once idiomas: elige el tuyo en Opciones > Juego.",
        ],
      ],
      ["Cambios", ["Si alguien molesta en el chat, puedes silenciarlo o reportarlo."]],
    ],
  },
  {
    id: "0005",
    ver: "0.5",
    date: "01/01/2027",
    title: "Hay vida entre partidas",
    groups: [
      [
        "Novedades",
        [
          "Misiones: tres cada día y tres cada semana, con fichas de premio.",
          "El Gacha: gasta tus fichas y descubre a más de mil Mirlkin, con su versión shiny.",
          "El Mercado: marcos, títulos y estelas. De noche abre la Banda Brigand.",
          "Un regalo cada día; el séptimo seguido trae más.",
          "Tu Perfil guarda tu mejor partida y la última, con todos sus objetos.",
          "Ranking: mira quién va primero y con qué build lo hizo.",
          "Dos modos nuevos: la Liga Orvena y la subida al Pico Albar.",
        ],
      ],
      [
        "Cambios",
        [
          "Juegas como invitado desde el primer momento; crea una cuenta cuando quieras conservarlo todo.",
          "Las noticias y las notas de cada versión están en el MENU.",
        ],
      ],
    ],
  },
  {
    id: "0004",
    ver: "0.4",
    date: "01/01/2027",
    title: "Juega donde quieras",
    groups: [
      [
        "Novedades",
        [
          "Controles táctiles que puedes mover y cambiar de tamaño.",
          "Mandos: en las partidas y en todos los menús.",
          "La partida se guarda sola: sigue donde la dejaste.",
          "Al caer, sabrás quién te venció y cómo responderle la próxima vez.",
        ],
      ],
      ["Cambios", ["El juego pregunta antes de hacer algo que no tiene vuelta atrás."]],
      ["Arreglos", ["Las salas llenas van más fluidas, también en el móvil."]],
    ],
  },
  {
    id: "0003",
    ver: "0.3",
    date: "01/01/2027",
    title: "Un equipo de tres",
    groups: [
      [
        "Novedades",
        [
          "Baja con tres Mirlkin y cámbialos con 1, 2 y 3.",
          "La Mirlbook reúne a todas las criaturas, con buscador y favoritos.",
          "Tabla de tipos: quién es fuerte contra quién.",
          "El tendero cambia la mercancía por dinero y a veces vende vitaminas.",
        ],
      ],
      ["Cambios", ["Los ataques de los jefes avisan con más claridad.", "Las criaturas te miran a los ojos."]],
    ],
  },
  {
    id: "0002",
    ver: "0.2",
    date: "01/01/2027",
    title: "Grietas, pactos y salas secretas",
    groups: [
      [
        "Novedades",
        [
          "Tras algunos jefes se abre una grieta: dentro se hacen pactos.",
          "Salas secretas con máquinas que prueban tu suerte.",
          "Plantas con reglas propias.",
          "Piedras con poderes para tu Mirlkin.",
          "Gorros, gafas y bufandas que se ven en cada criatura.",
        ],
      ],
      ["Cambios", ["Opciones de imagen, sonido, controles y accesibilidad."]],
    ],
  },
  {
    id: "0001",
    ver: "0.1",
    date: "01/01/2027",
    title: "La mazmorra abre sus puertas",
    groups: [
      [
        "Novedades",
        [
          "Plantas distintas en cada partida, con su luz y su tiempo.",
          "Cientos de objetos que se combinan entre sí.",
          "Jefes que luchan por fases y avisan antes de golpear.",
          "Armas diferentes para cada criatura.",
          "Música y sonidos compuestos para cada lugar.",
        ],
      ],
    ],
  },
];
