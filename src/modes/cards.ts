/** The ways to play that the mode screen offers: how their cards look, and what they tell of the player's record. */
import { minutesText } from "../core/clock-texts";
import type { FormKey } from "../data/creature";
import type { Game } from "../game/game";
import { armoredBossName, finalBossName, LEAGUE, MOUNTAIN } from "../game/role-names";
import { G } from "../namespace";

/**
 * Keys both CARDS and INFO, so a new mode needs an entry in each.
 */
export type ModeKey = "liga" | "classic" | "plateado" | "coop";
export type MountainKind = "normal" | "semana" | "maestro";

export interface ModeCard {
  title: string;
  /** Marks, the first number, bars and borders. */
  col: string;
  /** The light around it. */
  glow: string;
  /**
   * Fills the card, and shades the lower part of its scene so that the text can be read.
   */
  dark: string;
  /** The light behind the creature. */
  stage: string;
  /**
   * Left out where the scene is painted in another way: the mountain has its own picture, and the
   * cooperative card shows a party.
   */
  form?: FormKey;
  tag: string;
  tagBg: string;
  tagInk: string;
  action: string;
}

/**
 * The order here has no meaning; offeredModes decides what stands where.
 */
export const CARDS: Record<ModeKey, ModeCard> = {
  classic: {
    title: "CLÁSICO",
    col: "#ffd23c",
    glow: "#5a8aff",
    dark: "#0e1430",
    stage: "#3a5cff",
    form: "0150a",
    tag: "7 CAPÍTULOS",
    tagBg: "#2a2440",
    tagInk: "#ffd23c",
    action: "JUGAR",
  },
  plateado: {
    title: MOUNTAIN.name.toUpperCase(),
    col: "#9fd4ff",
    glow: "#9fd4ff",
    dark: "#0c1124",
    stage: "#5aa0ff",
    tag: "FINAL DEL JUEGO",
    tagBg: "#9fd4ff",
    tagInk: "#0e1830",
    action: "SUBIR",
  },
  coop: {
    title: "COOPERATIVO",
    col: "#6ee08e",
    glow: "#2fb86a",
    dark: "#0b1a12",
    stage: "#2fb86a",
    tag: "HASTA 4",
    tagBg: "#2fb86a",
    tagInk: "#0b1a12",
    action: "ENTRAR",
  },
  liga: {
    title: LEAGUE.name.toUpperCase(),
    col: "#ff5a64",
    glow: "#e8323e",
    dark: "#1a0c14",
    stage: "#e8323e",
    form: "0149",
    tag: "¡NUEVO!",
    tagBg: "#e8323e",
    tagInk: "#ffffff",
    action: "COMPETIR",
  },
};

/**
 * The place in this list is also the place of the button, as drawKinds passes it to `PARTS.kind`.
 */
export const KINDS: { kind: MountainKind; label: string }[] = [
  { kind: "normal", label: "NORMAL" },
  { kind: "semana", label: "SEMANAL" },
  { kind: "maestro", label: "MAESTRO" },
];

/** From left to right. */
export function offeredModes(): ModeKey[] {
  // The classic mode is there without a condition, so the list is never empty. Places shift with
  // what is allowed: if only Coop is, it stands at 1, but with all four at 3. A stored index
  // therefore means something only together with this list.
  const { Liga, Plateado, Coop } = G;
  return [
    ...(Liga.allowed() ? (["liga"] as const) : []),
    "classic",
    ...(Plateado.allowed() ? (["plateado"] as const) : []),
    ...(Coop.allowed() ? (["coop"] as const) : []),
  ];
}

/** Opens with the first summit won. */
export const masterOpen = (): boolean => (G.Account.profile?.stats.plateado?.wins ?? 0) >= 1;

/**
 * A stored "maestro" is read as "normal" until the first summit is won. The stored wish itself is
 * left alone, and a missing one also means "normal".
 */
export function chosenKind({ mpKind = "normal" }: Game): MountainKind {
  return mpKind === "maestro" && !masterOpen() ? "normal" : mpKind;
}

export const capOffered = (game: Game): boolean => Boolean(game.save.unlocks["plateado:rojo"]);

export interface ModeInfo {
  sub: string;
  /** 0 to 1; none where nothing is counted. */
  progress?: number;
  /**
   * Most important first, since drawBullets leaves out the last ones when room is short.
   */
  bullets: string[];
  /**
   * Where they are given, the chosen card shows them as boxes above its button, and the bullets
   * have to end higher.
   */
  counts?: [label: string, value: string][];
}

/**
 * No time and a time of 0 both mean that there is no record yet.
 */
const timeText = (seconds?: number): string => (seconds ? minutesText(seconds) : "—");

/**
 * Asked anew at each call, so the texts follow the profile and the save. Each function has
 * defaults for a player without a profile.
 */
const INFO: Record<ModeKey, (game: Game) => ModeInfo> = {
  plateado(game) {
    const { best_rojo = 0, best_time, best_master_time } = G.Account.profile?.stats.plateado ?? {};
    // Capped, so that neither the text nor the bar goes past 6 of 6.
    const beaten = Math.min(6, best_rojo);
    const time = timeText(game.mpKind === "maestro" ? best_master_time : best_time);
    return {
      sub: `${MOUNTAIN.trainer} ${beaten} de 6`,
      progress: beaten / 6,
      bullets: [
        `Tres tramos nevados y ${MOUNTAIN.trainer} en la cima`,
        `Tu récord: ${MOUNTAIN.trainer} ${beaten} de 6 · ${time}`,
      ],
    };
  },

  coop() {
    // Without a list of friends this is 0, and the card then names the number of players instead.
    const online = G.Account.friends?.friends.filter((friend) => friend.online).length ?? 0;
    return {
      sub: online ? `${online} ${online === 1 ? "amigo" : "amigos"} en línea` : "Hasta 4 jugadores",
      bullets: [
        "Hasta 4 entrenadores en línea",
        "Crea una sala o únete con un código",
        "Invita a tus amigos y a tu clan",
      ],
    };
  },

  liga() {
    const { best_gyms = 0, champs = 0, best_time } = G.Account.profile?.stats.liga ?? {};
    const medals = Math.min(8, best_gyms);
    return {
      sub: `Medallas ${medals} de 8`,
      progress: medals / 8,
      bullets: [
        "8 gimnasios con oleadas de su tipo",
        `El ${LEAGUE.elite} y el Campeón`,
        "Gana Medallas en cada combate",
      ],
      counts: [
        ["MEDALLAS", `${medals}/8`],
        ["CAMPEÓN", String(champs)],
        ["TIEMPO", timeText(best_time)],
      ],
    };
  },

  classic(game) {
    const { best_floor = 0, wins = 0 } = G.Account.profile?.stats ?? {};
    // The account and the local save may differ, so the better one counts; without a profile the
    // save alone decides.
    const best = Math.max(best_floor, game.save.bestFloor);
    return {
      sub: `Mejor planta ${best}`,
      progress: Math.min(1, best / 16),
      bullets: [
        "Capítulos de 3 plantas con su jefe",
        `Mega jefes, ${finalBossName()} y ${armoredBossName()}`,
        "Después, el modo infinito",
      ],
      counts: [
        ["MEJOR", `${G.I18n.floorLetter()}${best}`],
        ["VICTORIAS", String(Math.max(wins, game.save.wins))],
        ["T. MEGA", String(G.Account.megaTickets() ?? 0)],
      ],
    };
  },
};

/**
 * Works for modes that are not offered too; it does not ask whether one may be played.
 */
export const infoOf = (game: Game, mode: ModeKey): ModeInfo => INFO[mode](game);
