/** Every setting that a player can change, in tabs and rows. The tab of the controls has its own list. */
import { hasCompany } from "../../backend/choice";
import type { SettingKey } from "../../core/settings";
import { G } from "../../namespace";
import { areFaultsRead } from "../../net/report/faults";

/** What a row's button or status chip stands for. */
export type OptionAction = "save" | "cloud" | "redeem" | "report" | "touchEdit" | "touchReset" | "reset";

/**
 * What the kinds of rows have in common; `kind` tells them apart.
 */
interface RowText {
  /** Spanish, as all texts here. */
  label: string;
  desc?: string;
}

/**
 * A number between `min` and `max`. The pointer moves it in units of `step`, the keys by `kstep`,
 * and both ways end in the same clamp.
 */
export interface SliderRow extends RowText {
  kind: "sl";
  key: SettingKey;
  min: number;
  max: number;
  step: number;
  /** How far a key moves it. */
  kstep: number;
  /** Width of the control. */
  w: number;
  /**
   * Makes the text for a value. It changes nothing in what is stored, so a scale of 0 to 1 may be
   * shown as something else.
   */
  fmt: (value: number) => string;
}

/**
 * One setting that takes one of several fixed values. Keys turn it around in a circle, and a click
 * on a named chip picks that value directly.
 */
export interface SwitchRow extends RowText {
  kind: "sw";
  key: SettingKey;
  /** In cycling order, with the names of their chips; without names it is on or off. */
  values: readonly unknown[];
  /**
   * Runs parallel to `values`: the index of the chip that was hit is used as the index of the
   * value.
   */
  names?: readonly string[];
}

/**
 * A row that stores nothing itself. Enter, space or a click hands it to `runAction`; the left and
 * right keys do nothing here.
 */
export interface ButtonRow extends RowText {
  kind: "btn";
  id: OptionAction;
  btn: string;
  gold?: boolean;
}

/**
 * Rows with a `key` belong to a setting, rows with an `id` to an action or a status, and the full
 * screen row has neither. Code that looks through rows must therefore test with `in` before it
 * reads either one. The `info` row answers to no key or click.
 */
export type OptionRow =
  | (SliderRow | SwitchRow | ButtonRow)
  | (RowText & { kind: "fs" })
  | (RowText & { kind: "lang"; key: "lang" })
  | (RowText & { kind: "info"; id: "cloud" });

/**
 * The tabs are living objects: their `rows` are replaced or extended while the program runs, so
 * nobody should keep a copy of the list.
 */
export interface OptionTab {
  name: string;
  desc: string;
  /** An item's picture. */
  icon: string;
  rows: OptionRow[];
  /**
   * Left out for a plain tab of settings. "controls" and "touch" mark the one place where two tabs
   * take turns, and "data" is the tab without a reset of its own.
   */
  kind?: "controls" | "touch" | "data";
  /** What its reset restores, if that is not what its rows change. */
  keys?: SettingKey[];
}

/**
 * Takes a share of one: 0.35 becomes "35 %".
 */
const percent = (value: number): string => `${Math.round(100 * value)} %`;

/**
 * Fills in what most sliders share: 0 to 1 in tenths, shown in percent. `kstep` falls back on the
 * `step` given in the same call, so it must stand after it in the pattern.
 */
export const slider = (
  key: SettingKey,
  label: string,
  desc?: string,
  { min = 0, max = 1, step = 0.1, kstep = step, w = 130, fmt = percent }: Partial<SliderRow> = {},
): SliderRow => ({ kind: "sl", key, label, desc, min, max, step, kstep, w, fmt });

/**
 * Has no names, so no chips are looked for and any click turns it over. As `true` stands first, an
 * unknown stored value counts as on, and the first turn makes it `false`.
 */
const toggle = (key: SettingKey, label: string, desc: string): SwitchRow => ({
  kind: "sw",
  key,
  label,
  desc,
  values: [true, false],
});

/**
 * Value and name are given in pairs, which keeps both lists equally long and in the same order. At
 * least one pair is needed, since the cycling divides by the number of values. Values are compared
 * strictly: the number 30 and the text "30" would be two different ones.
 */
export const choice = (
  key: SettingKey,
  label: string,
  desc: string | undefined,
  ...options: [value: unknown, name: string][]
): SwitchRow => ({
  kind: "sw",
  key,
  label,
  desc,
  values: options.map(([value]) => value),
  names: options.map(([, name]) => name),
});

/**
 * Twentieths instead of tenths, for sliders where a tenth is too coarse. From 0.15 up to 1 that
 * makes 17 steps.
 */
const FINE = { step: 0.05, kstep: 0.05 };

/**
 * Without `keys`, the reset of a tab gathers the keys of its rows. A setting added here as a row
 * is thus restored with the others, without further work.
 */
const SOUND: OptionTab = {
  name: "Sonido",
  desc: "Volúmenes y silencio",
  icon: "flute/blue",
  rows: [
    slider("master", "Volumen general", "Todo el sonido del juego."),
    slider("sfx", "Efectos", "Disparos, golpes, objetos y menús."),
    toggle(
      "cries",
      "Gritos de Mirlkin",
      "El grito de cada Mirlkin al elegirlo, evolucionar, cambiar de equipo y en las presentaciones de jefe.",
    ),
    slider("music", "Música", "La banda sonora de cada planta y pantalla."),
    slider("ambient", "Ambiente", "Viento, goteos, fuego... el sonido de fondo de cada planta."),
    toggle("muteBg", "Silenciar en segundo plano", "Sin sonido cuando cambias de ventana o de pestaña."),
  ],
};

/**
 * The full screen row carries no key, so the reset of this tab passes over it.
 */
const GRAPHICS: OptionTab = {
  name: "Gráficos",
  desc: "Imagen y efectos",
  icon: "key-item/spyglass",
  rows: [
    {
      kind: "fs",
      label: "Pantalla completa",
      desc: "El juego ocupa toda la pantalla (Esc para salir).",
    },
    choice("renderScale", "Resolución", "Normal va más fluido en equipos lentos.", [2, "ALTA ×2"], [1, "NORMAL ×1"]),
    slider("brightness", "Brillo", "Aclara u oscurece toda la imagen.", {
      // The setting runs from 0 to 1 but is shown as 75 % to 125 %: the middle, 0.5, gives 0.75 +
      // 0.25 and reads "100 %".
      fmt: (value) => percent(0.75 + 0.5 * value),
    }),
    toggle("lights", "Luces dinámicas", "Iluminación y sombras de las salas."),
    toggle("particles", "Partículas", "Chispas, humo y efectos de los disparos."),
    toggle("flashes", "Destellos", "Fogonazos blancos al evolucionar o al coger un objeto."),
    toggle("shake", "Temblor de pantalla", "La pantalla tiembla con los golpes y las explosiones."),
    toggle("showFps", "Contador de FPS", "Fotogramas por segundo: en partida, debajo del tiempo."),
    slider(
      "fxOpacity",
      "Opacidad de los efectos",
      "Explosiones, chispas, rayos y auras de tus ataques: bájala para ver mejor la sala.",
      { min: 0.15, ...FINE },
    ),
    choice(
      "atkFx",
      "Efectos de tus ataques",
      "AUTO los aligera cuando hay muchos disparos y efectos a la vez; MÍNIMOS, siempre discretos.",
      ["auto", "AUTO"],
      ["full", "COMPLETOS"],
      ["low", "MÍNIMOS"],
    ),
    toggle("groundFx", "Efectos en el suelo", "Marcas de cada tipo al impactar y huellas al andar."),
    toggle("lowHpWarn", "Aviso de vida baja", "Bordes rojos que laten con poca vida."),
    toggle("trails", "Estelas de los disparos", "Rastro de partículas detrás de cada disparo."),
    choice(
      "perfMode",
      "Rendimiento",
      "AUTO baja los efectos solo si los FPS caen y los recupera después.",
      ["auto", "AUTO"],
      ["full", "COMPLETO"],
      ["low", "AHORRO"],
    ),
    choice("fpsCap", "Límite de FPS", "Ahorra batería en portátiles.", [0, "SIN LÍMITE"], [30, "30 FPS"]),
  ],
};

/**
 * These rows vary with the program's surroundings: the accessories and the network mode can drop
 * out, and a choice of servers can join them. Look rows up by their key, never by a fixed
 * position.
 */
const PLAY: OptionTab = {
  name: "Juego",
  desc: "Ayudas e interfaz",
  icon: "key-item/journal",
  rows: [
    {
      kind: "lang",
      key: "lang",
      label: "Idioma / Language / Langue",
      desc: "Idioma de todo el juego. Cámbialo con las flechas.",
    },
    toggle("minimap", "Minimapa", "Mapa de la planta, arriba a la derecha."),
    toggle(
      "hudStats",
      "Estadísticas en pantalla",
      "A la izquierda: daño, cadencia, velocidad, alcance, suerte... y cuánto cambian al coger un objeto.",
    ),
    toggle("hpBars", "Vida de los enemigos", "Barra de vida sobre los enemigos heridos."),
    toggle("dmgNumbers", "Números de daño", "El daño de cada golpe, sobre el enemigo."),
    toggle("autoPause", "Pausa al cambiar de ventana", "Pausa la partida en solitario si cambias de ventana."),
    choice(
      "cosmetics",
      "Accesorios",
      "Gafas, gorras, coronas y demás objetos puestos sobre el Mirlkin.",
      [true, "VISIBLES"],
      [false, "OCULTOS"],
    ),
    toggle("runTimer", "Cronómetro de la partida", "Tiempo de juego arriba a la derecha, junto al minimapa."),
    toggle("nameTags", "Nombres de los compañeros", "En cooperativo, el nombre de cada entrenador sobre su Mirlkin."),
    toggle(
      "typeHints",
      "Pistas de tipo",
      "Sobre cada enemigo, su tipo y una flecha si tus disparos son súper o poco eficaces.",
    ),
    toggle("typePops", "Frases de eficacia", "«¡Súper eficaz!», «Poco eficaz» y «¡Te afecta mucho!» al golpear."),
    choice(
      "netPing",
      "Ping (cooperativo)",
      "Tu latencia con el anfitrión, bajo el tiempo y los FPS.",
      ["auto", "SI HAY LAG"],
      ["on", "SIEMPRE"],
      ["off", "NUNCA"],
    ),
    choice(
      "netMode",
      "Red (cooperativo)",
      "Estable: más margen si tu conexión es mala.",
      ["low", "MENOS RETARDO"],
      ["auto", "AUTO"],
      ["stable", "ESTABLE"],
    ),
    choice(
      "floorCard",
      "Cartel de la planta",
      "Los tipos de la planta y lo bien que va cada Mirlkin de tu equipo: al bajar, o siempre junto a sus retratos.",
      ["always", "SIEMPRE"],
      [true, "AL BAJAR"],
      [false, "NO"],
    ),
  ],
};

/**
 * The rows are empty because the bindings have a list of their own. The reset would find nothing
 * to restore in them, so each setting of the controls must be named in `keys`; a new one has to be
 * added there by hand.
 */
const CONTROLS: OptionTab = {
  name: "Controles",
  desc: "Teclado, ratón y mando",
  icon: "key-item/bicycle",
  kind: "controls",
  rows: [],
  keys: [
    ...(["keyBinds", "mouseShoot", "mouseRight", "mouseWheel"] as const),
    ...(["padBinds", "padFaceShoot", "padAim", "padDead", "rumble"] as const),
  ],
};

/**
 * On phones one more row, for the touch controls, is put at the end of this list.
 */
const ACCESS: OptionTab = {
  name: "Accesibilidad",
  desc: "Movimiento y contraste",
  icon: "dark-glasses",
  rows: [
    toggle("reduceMotion", "Reducir movimiento", "Sin temblor ni destellos; la cámara no se desliza ni hace zoom."),
    toggle("enemyShotsHi", "Disparos enemigos más visibles", "Un aro blanco rodea cada disparo enemigo."),
    toggle("playerRing", "Aro bajo tu Mirlkin", "Te encuentras al momento entre muchos enemigos o compañeros."),
    choice(
      "doorMode",
      "Pasar por las puertas",
      "MANTENER: sigue andando hacia la puerta un momento. CON BOTÓN: ponte en ella y pulsa E. Así no cambias de sala sin querer.",
      ["push", "MANTENER"],
      ["key", "CON BOTÓN"],
      ["auto", "AL TOCAR"],
    ),
    toggle(
      "bigText",
      "Letra más grande",
      "Agranda la letra pequeña de los menús y de la partida (algún texto largo puede recortarse).",
    ),
    choice(
      "gameCursor",
      "Cursor del ratón",
      "El del juego en pixel art o el de tu ordenador.",
      [true, "PIXEL ART"],
      [false, "DEL SISTEMA"],
    ),
  ],
};

/**
 * Mostly actions instead of settings. Its kind keeps `updateOptions` from offering the reset of a
 * single tab; restoring everything is a button among the rows.
 */
const DATA: OptionTab = {
  name: "Datos",
  desc: "Guardado y nube",
  icon: "key-item/blue-card",
  kind: "data",
  rows: [
    { kind: "btn", id: "save", label: "Partida guardada", btn: "Borrar" },
    { kind: "info", id: "cloud", label: "Ajustes en la nube" },
    {
      kind: "btn",
      id: "redeem",
      label: "Canjear un código",
      btn: "Canjear",
      desc: "Códigos de regalo del Discord y de los anuncios: fichas y tickets gratis.",
    },
    {
      kind: "btn",
      id: "report",
      label: "Reportar un fallo",
      btn: "Reportar",
      desc: "Cuéntanos qué ha fallado; puedes adjuntar la versión y el último error.",
    },
    toggle(
      "directConn",
      "Conexión directa (cooperativo)",
      "Menos ping: te conectas directo con los jugadores de tu sala. Ellos podrán ver tu IP.",
    ),
    {
      kind: "btn",
      id: "reset",
      label: "Restablecer todos los ajustes",
      btn: "Restablecer",
      desc: "Sonido, gráficos, juego, controles y accesibilidad vuelven a los de serie.",
    },
  ],
};

/**
 * Needs `keys` of its own, since "touchLayout" is restored with the tab though no row here stores
 * it. The row for `touchUi`, added on phones, is not among them, so this tab's reset leaves that
 * choice alone.
 */
const TOUCH: OptionTab = {
  name: "Táctil",
  desc: "Botones en pantalla",
  icon: "key-item/item-finder",
  kind: "touch",
  keys: ["touchAim", "touchFloat", "touchAssist", "touchSize", "touchAlpha", "touchHaptics", "touchLayout"],
  rows: [
    {
      kind: "btn",
      id: "touchEdit",
      label: "Colocar los botones",
      btn: "Editar",
      gold: true,
      desc: "Mueve, agranda, aclara o esconde cada joystick y cada botón.",
    },
    choice(
      "touchAim",
      "Disparar con",
      "AUTO: mantenlo y apunta solo al enemigo más cercano.",
      ["stick", "STICK"],
      ["dir4", "4 FLECHAS"],
      ["auto", "AUTO"],
    ),
    choice(
      "touchFloat",
      "Joysticks",
      "Flotantes: salen donde pones el dedo. Fijos: siempre en su sitio.",
      [true, "FLOTANTES"],
      [false, "FIJOS"],
    ),
    toggle(
      "touchAssist",
      "Ayuda al apuntar",
      "Con el stick, el disparo se corrige un poco hacia el enemigo que tengas delante.",
    ),
    slider("touchSize", "Tamaño de los botones", "Todos los joysticks y botones a la vez.", {
      min: 0.7,
      max: 1.4,
      ...FINE,
    }),
    slider("touchAlpha", "Opacidad", "Más transparentes para ver mejor la sala.", { min: 0.2, ...FINE }),
    toggle("touchHaptics", "Vibración", "Una vibración corta al pulsar un botón (si tu móvil la tiene)."),
    {
      kind: "btn",
      id: "touchReset",
      label: "Colocación de serie",
      btn: "Restablecer",
      desc: "Cada botón vuelve a su sitio, su tamaño y su opacidad.",
    },
  ],
};

/** On phones alone, in two tabs, so that whoever hid the buttons finds them again. */
const TOUCH_UI = choice(
  "touchUi",
  "Controles táctiles",
  "AUTO los oculta si tu dispositivo tiene mando o cruceta (consolas Android).",
  ["auto", "AUTO"],
  ["on", "SIEMPRE"],
  ["off", "NUNCA"],
);

/**
 * Short names for the chips, by region code. A code that is not listed is shown in capitals
 * instead.
 */
const REGION_NAMES: Record<string, string> = { eu: "EUROPA", use: "AMÉRICA E", usw: "AMÉRICA O", ap: "ASIA" };

/**
 * The order on the screen, and `optTab` is an index into it. The array is changed in place, one
 * entry for another, so its length and the indices of the other tabs hold.
 */
export const OPTION_TABS: OptionTab[] = [SOUND, GRAPHICS, PLAY, CONTROLS, ACCESS, DATA];

/** Phones show their own tab in the place of the controls, as long as they are played by touch. */
export function placeTouchTab(): void {
  // Elsewhere the controls keep their place.
  if (!G.Mobile.is) return;
  const place = OPTION_TABS.findIndex(({ kind }) => kind === "controls" || kind === "touch");
  // The search accepts either of the two tabs, so the exchange works in both directions and may be
  // repeated at will.
  OPTION_TABS[place] = G.Mobile.touchUi() ? TOUCH : CONTROLS;
}

/** Servers can be chosen where there are several. They are known once the page runs. */
export function offerRegions(): void {
  const { Relay } = G;
  // The options call this at each opening; the look for an existing row keeps the servers from
  // being listed twice.
  if (!Relay.multi() || PLAY.rows.some((row) => "key" in row && row.key === "coopRegion")) return;
  // The servers go right below the network mode. If that row is gone, the search gives -1 and they
  // land at the top of the tab. That is why `openOptions` calls this before `leaveOutMissing`.
  const after = PLAY.rows.findIndex((row) => "key" in row && row.key === "netMode");
  const regions = Relay.regions.map((region): [string, string] => [
    region,
    REGION_NAMES[region] ?? region.toUpperCase(),
  ]);
  const desc = "Dónde se crean tus salas. AUTO elige el de menor ping.";
  PLAY.rows.splice(after + 1, 0, choice("coopRegion", "Servidor cooperativo", desc, ["auto", "AUTO"], ...regions));
}

/** What a row is about may not be there. That is known once the page runs. */
const NEEDS: Partial<Record<string, () => boolean>> = {
  redeem: hasCompany,
  report: areFaultsRead,
  // Wrapped in a function so that `G.Coop` is looked up when the options open and not while this
  // module loads.
  directConn: () => G.Coop.allowed(),
  netMode: () => G.Coop.allowed(),
};

/**
 * A row is known by its `id` or else by its `key`. One with neither gets the empty name, finds no
 * condition and stays, as does each row that `NEEDS` doesn't mention.
 */
function isOffered(row: OptionRow): boolean {
  const name = "id" in row ? row.id : "key" in row ? row.key : "";
  return NEEDS[name]?.() ?? true;
}

/**
 * The shortened list replaces the old one, so a row once taken out does not return at a later
 * opening. The reset of the game tab, which reads the rows, then no longer covers its setting
 * either.
 */
export function leaveOutMissing(): void {
  for (const tab of [PLAY, DATA]) tab.rows = tab.rows.filter(isOffered);
}

/**
 * Meant to run once, when `G.Cosmetics` and `G.Mobile` are there: a second call on a phone would
 * add the touch row to both tabs again.
 */
export function setupOptionTabs(): void {
  if (!G.Cosmetics.enabled()) {
    PLAY.rows = PLAY.rows.filter((row) => !("key" in row && row.key === "cosmetics"));
  }
  if (G.Mobile.is) {
    // Second place, right below the button that opens the editor. Both tabs share the same row
    // object, so a change to it shows in both.
    TOUCH.rows.splice(1, 0, TOUCH_UI);
    ACCESS.rows.push(TOUCH_UI);
  }
  placeTouchTab();
}
