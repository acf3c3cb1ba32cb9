/** The pieces of music, and which of them belongs to which room and floor. The credits show them in this order. */

export interface Track {
  /** Below `assets/music/`. */
  file: string;
  /** Evens out how loud the pieces are mastered. */
  vol: number;
  /** False for the two stingers, which play once. */
  loop?: false;
  title: string;
  /** The credits name whoever wrote the rest where these are absent. */
  by?: string;
  lic?: string;
  url?: string;
}

/**
 * Seconds that the file of a looping piece goes on after its last bar, in which only what was struck before rings out. Its
 * next turn begins meanwhile.
 */
export const RINGS_ON = 0.05;

const own = { by: "Gloomwell", lic: "MIT", url: "./" };

const PIECES = {
  menu: { file: "menu_street.ogg", vol: 0.17, title: "Farolillos en la plaza", ...own },
  dex: { file: "menu_dex.ogg", vol: 0.22, title: "Cuaderno de campo", ...own },
  gacha: { file: "menu_gacha.ogg", vol: 0.13, title: "La cápsula que gira", ...own },
  market: { file: "menu_market.ogg", vol: 0.18, title: "Regateo al anochecer", ...own },
  brigand: { file: "menu_brigand.ogg", vol: 0.25, title: "De puntillas", ...own },
  profile: { file: "menu_profile.ogg", vol: 0.17, title: "Tu nombre en la pared", ...own },
  calm: { file: "menu_calm.ogg", vol: 0.24, title: "Té y lluvia", ...own },
  credits: { file: "menu_credits.ogg", vol: 0.24, title: "Quienes encendieron la luz", ...own },
  team: { file: "menu_team.ogg", vol: 0.2, title: "Tres en fila", ...own },
  social: { file: "menu_social.mp3", vol: 0.33, title: "Sitio junto al fuego", ...own },
  menu_old: { file: "menu.mp3", vol: 0.5, title: "Farolillos de bolsillo" },
  floor1: { file: "floor1.mp3", vol: 0.45, title: "Primeras hojas" },
  floor2: { file: "floor2.mp3", vol: 0.5, title: "Goteras" },
  floor3: { file: "floor3.mp3", vol: 0.5, title: "Viento en la escalera" },
  floor4: { file: "floor4.mp3", vol: 0.45, title: "Tango sin invitados" },
  floor5: { file: "floor5.mp3", vol: 0.5, title: "Donde acaba el techo" },
  boss: { file: "boss.mp3", vol: 0.5, title: "Algo se ha despertado" },
  final: { file: "final.mp3", vol: 0.5, title: "Lo que guardaba el fondo" },
  shop: { file: "shop.mp3", vol: 0.45, title: "Precio de amigo" },
  win: { file: "win.mp3", vol: 0.5, loop: false, title: "¡Arriba!" },
  dead: { file: "dead.mp3", vol: 0.45, loop: false, title: "Otra vez abajo" },
  secret: { file: "secret.mp3", vol: 0.45, title: "Tras la pared" },
  treasure: { file: "treasure.mp3", vol: 0.45, title: "Polvo de oro" },
  heal: { file: "heal.mp3", vol: 0.45, title: "Vendas y miel" },
  boss2: { file: "boss2.mp3", vol: 0.5, title: "Galope a ciegas" },
  abyss: { file: "abyss.mp3", vol: 0.5, title: "Más hondo" },
} satisfies Record<string, Track>;

export type TrackName = keyof typeof PIECES;

export const TRACKS: Record<string, Track> = PIECES;

/** Rooms with music of their own; all others play their floor's. Where there are several, floors take turns. */
export const ROOM_MUSIC: Record<string, TrackName | TrackName[]> = {
  boss: ["boss", "boss2"],
  final: "final",
  shop: "shop",
  treasure: "treasure",
  secret: "secret",
  heal: "heal",
  devil: "abyss",
  angel: "treasure",
};

export const FLOOR_MUSIC: Record<string, TrackName> = {
  bosque: "floor1",
  cueva: "floor2",
  torre: "floor3",
  mansion: "floor4",
  celeste: "floor5",
};

/** Not written yet: until then abyss floors play what follows in the order of choice. */
export const ABYSS_MUSIC: Record<string, string> = {
  bosque: "abyss1",
  cueva: "abyss2",
  torre: "abyss3",
  mansion: "abyss4",
  celeste: "abyss5",
};
