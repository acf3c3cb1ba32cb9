/**
 * Every name through which an item reaches its effect: flags, ids of active items, kinds of familiar. They are saved,
 * sent and hashed, so a name stays as it is for ever. Each group belongs to whoever answers to it; a table row or an
 * effect that uses another word does not compile.
 */
import type { ElementKey } from "./creature";

/** The flags of weapons are older than what these do. Code calls them by these names. */
export const WEAPON = {
  // One of these leads; where nothing else decides, an earlier one
  /** A quake around the player, stronger the longer one holds it back. */
  QUAKE: "w_epic",
  /** Bites whoever stands ahead. */
  BITE: "w_knife",
  /** Swings a blade, harder with every swing that hits. */
  SWORD: "w_sword",
  /** Throws snowballs that grow as they roll. */
  SNOW: "w_ludo",
  /** Freezes the ground ahead, once charged. */
  BLIZZARD: "w_ring",
  /** Lightning that leaps from one enemy to the next. */
  BOLT: "w_laser",
  /** Plain shots that roll and burst. */
  BOMBS: "w_fetus",
  /** Rocks fall in a line, once charged. */
  ROCKS: "w_lung",

  // These work beside any weapon
  /** Hits fill a meter, and when it is full a beam comes. */
  BEAM: "w_beam",
  /** Light joins those who were hit. */
  LINKS: "w_laser2",
  /** A volley of shadow, once charged; with another weapon a small one now and then. */
  SHADOW: "w_charge",
} as const;

export const FLAGS = {
  /** Read by the general item effects. */
  items: [
    "alma_salas", "alivio", "anula", "arcilla", "atadura", "aura_lenta", "boomerang", "brazalete", "calor", "casco",
    "cebo", "chaleco", "clavo", "cometa", "concha", "contra", "corazon_escama", "corona", "critico_apuro", "cupon",
    "cura_apuro", "defensa_x", "desgarro", "diamante", "disco", "eco", "eject", "ejecutar", "electrizador", "elixir",
    "energia", "enigma", "escama", "espray", "estatua", "estelar", "estrella", "eterna", "exceso_alma", "experto",
    "ferrea", "furia_apuro", "gafas_prot", "garfio", "gema", "globo", "gorra", "hierba_mental", "hierro", "lento",
    "limonada", "luminosa", "lustre", "magma", "marea", "mejora", "mini_seta", "moneda_ant", "musgo", "opciones",
    "paraguas", "pase_orbe", "perla", "petalo", "piromano", "plata", "plumbea", "pluma", "pluma_plata", "pomez",
    "prisa_apuro", "protector", "psiquico", "puro", "quemarropa", "raiz", "raro", "refresco", "regadera", "repartir",
    "revest", "revivir", "roca_inc", "seguro_deb", "seguro_fallo", "seta_grande", "suerte_inc", "superrep",
    "tarjeta", "terrible", "tres_elementos", "tuberculo", "unica", "vadoro_vureze", "vasija", "vel_x",
  ],
  /** Read by the effects of evolution stones and mega stones. */
  stones: [
    "st_trueno", "st_fuego", "st_agua", "st_hoja", "st_hielo", "st_lunar", "st_solar", "st_alba",
    "mg_acelera", "mg_alas", "mg_arena", "mg_aullido", "mg_aura", "mg_brotes", "mg_bruta", "mg_calculo",
    "mg_canones", "mg_carga", "mg_charco", "mg_coraza", "mg_critcura", "mg_cura", "mg_danza", "mg_diamantes",
    "mg_doble", "mg_drenadoras", "mg_escarcha", "mg_espiral", "mg_estela", "mg_excavadora", "mg_excavar", "mg_faro",
    "mg_fauces", "mg_filial", "mg_filo", "mg_granizo", "mg_impulso", "mg_intimida", "mg_ladron", "mg_pararrayos",
    "mg_pesado", "mg_pira", "mg_presagio", "mg_presion", "mg_prevision", "mg_punos", "mg_remolino", "mg_rencor",
    "mg_salto", "mg_tecnico", "mg_turbo", "mg_variado", "mg_vendaval", "mg_venganza", "mg_vuelta",
  ],
  /** Read by the weapons and by what changes shots and sparkorbs. */
  weapons: [
    ...Object.values(WEAPON),
    "b_brillo", "b_buscan", "b_cruz", "b_dispersa", "b_fuego", "b_lagrimas", "b_mega", "b_rayos", "cohete",
    "agua_bendita", "antigrav", "atractor", "aureola", "bote", "cabeza_moneda", "choque_toxico", "confusion",
    "coraza", "corazon_sagrado", "corona_luz", "corona_osc", "cuernos", "diente", "encanto", "enredadera", "epifora",
    "espiral", "eutanasia", "fosil", "fractura", "giro", "grillo", "hemo", "infamia", "ipecac", "jupiter",
    "laser_suelto", "lista", "llamarada", "lust_hit", "luz_sagrada", "mago", "manto", "marca", "mente_fuego",
    "midas", "miedo", "miel", "moco", "neptuno", "nueve_vidas", "ojo_loco", "ojo_muerto", "pajaro", "parasitoide",
    "placenta", "planeta", "polifemo", "proptosis", "rinonera", "saturno", "sed", "soja", "terra", "vampiro13", "venus",
  ],
  /** Read where it happens: players, kills, pickups, deal rooms, the map. */
  play: [
    "amulet", "bateria", "botas", "cabra", "espinas", "eucaristia", "focus", "hechizo", "huevo", "magnet", "mapa",
    "nueve_v", "pila", "rear", "vampiro", "vovodorad", "zahori",
  ],
  /** Read by nobody: the item's other fields or its id do the work. */
  unread: ["cenizas", "chapa", "eter", "famcap", "triple"],
} as const;

/** Flags that come once an element: a shield against it, more damage with it, a stronger passive. */
export const ELEMENT_FLAGS = ["res", "boost", "alt"] as const;

export type ItemFlag =
  | (typeof FLAGS)[keyof typeof FLAGS][number]
  | `${(typeof ELEMENT_FLAGS)[number]}_${ElementKey}`
  | `mega_${string}`;

/** Flags that effects set and clear themselves, without an item. */
export type StateFlag = "espejo" | "escudo_on" | "corona_on" | "coraza_on" | "fosil_on" | "manto_on" | "smoke" | "poisonedT";

/** Who answers when an active item is used. */
export const ACTIVE_IDS = {
  items: [
    "muneco", "pieza_deseo", "flauta_azul", "flauta_roja", "flauta_negra", "flauta_blanca", "flauta_amarilla",
    "dirazeze", "caramelo_furia", "rezoraroz_azuz", "detector", "mt_explosion", "monedero", "mirl_radar", "escaner",
    "bicicleta", "captura_total", "kit_explorador", "llave_sotano", "mirl_flauta", "flauta_solar", "espejo_veraz",
    "espada_oxidada", "zudiz_iza", "campana_clara",
  ],
  weapons: [
    "a_capsula", "a_parche", "a_rayo_enorme", "a_saca_botin", "a_colonia", "a_raiz_energia", "a_botas_gruesas",
    "a_cristal_azar", "a_cristal_marino", "a_abono_sorpresa", "a_nectar_amarillo", "a_bumeran", "a_agujero",
    "a_boleto_azar", "a_fosil_craneo", "a_llave_galaxia", "a_llave_magnetica", "a_duplicador", "a_barrita_plus",
    "a_guia_aventura", "a_abono_lento", "a_abono_fijador", "a_kit_acampada", "a_huevo_duro", "a_caja_mirlkin",
    "a_bolsillo_captura", "a_meteorito", "a_fosil_garra", "a_mas_pp", "a_charco_acido", "a_abono_insolito",
    "a_hierba_revivir", "a_pluma_mente", "a_repelente_max", "a_disparo_gigante",
  ],
  game: ["mirlorb", "zaraduvurud", "cuerda", "ataquex_act", "repelente", "humo", "bolsa_suero"],
} as const;

export type ActiveId = (typeof ACTIVE_IDS)[keyof typeof ACTIVE_IDS][number];

/** Familiars that an item brings for good, and those that only visit. */
export const FAMILIAR_KEYS = {
  items: [
    "f_spark", "f_song", "f_moon", "f_ember", "f_seer", "f_bolt", "f_coin", "f_heart", "f_key", "f_mimic", "f_bomb",
    "f_leech", "f_ram", "f_hive", "f_beggar", "f_fan", "f_shade", "f_glitch", "f_thief", "f_bell", "f_star", "f_wisp",
    "f_spook",
  ],
  visitors: ["f_bee", "f_bird", "f_spider", "f_magnet"],
} as const;

export type FamiliarKey = (typeof FAMILIAR_KEYS)[keyof typeof FAMILIAR_KEYS][number];
