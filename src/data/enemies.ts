/**
 * The ordinary enemies: who they are, how they behave and how tough they are. Every key is a creature's slug, which also
 * says what it looks like. Floors choose from here by key, and seeds go through the rows in this order: a new row changes
 * the floors of every seed.
 */
import { G } from "../namespace";
import type { AiKind, EnemyDef } from "./enemy-def";
import { formOf } from "./enemy-forms";
import { LEAGUE_ENEMIES } from "./league-creatures";
import { MOUNTAIN_ENEMIES } from "./mountain-creatures";

/**
 * Merges with the other declarations of `Namespace`, such as the one for prices, so that
 * `G.ENEMIES` has a type wherever `G` is imported. It is a type and nothing more: no table comes
 * from it at run time. `setupEnemies` assigns the table, so code that reads enemies while modules
 * are still loading, before that call, cannot count on finding these rows.
 */
declare module "../namespace" {
  interface Namespace {
    /**
     * Keyed by the full key, marks included, while `dex` holds the form that the key leads to; two
     * keys may therefore share a form. The type accepts any string as a key, so a key from outside
     * needs a check such as `key in G.ENEMIES` before its row is used. The order of the entries
     * carries meaning as well: it is the order in which `setupEnemies` first adds each key, so
     * sorting or rebuilding the table would change what depends on it.
     */
    ENEMIES: Record<string, EnemyDef>;
  }
}

/**
 * A row leaves out the two fields that its place already tells: `dex` follows from the key and
 * `ai` from the group around it, so neither can contradict the table. Everything optional stays
 * optional for every behaviour. The compiler accepts a shooter without `cooldown` or a charger
 * without `chargeSpeed`, and it does not ask a flyer with `shoots` for a `shotSpeed`. Whoever adds
 * a row must compare it with its neighbours, and a new extreme in hp, speed or another listed
 * field also changes the ranges that the tests expect.
 */
type Row = Omit<EnemyDef, "dex" | "ai">;

/** By behaviour. Turrets ignore `spread`: the floor says how many shots their ring has. */
const ROWS: Record<AiKind, Record<string, Row>> = {
  /** Walk round you, come close and pounce. */
  chase: {
    ormi: { elem: "bug", hp: 8, speed: 1.5, dmg: 1, r: 14, nuevo: true },
    skolin: { elem: "poison", hp: 10, speed: 1.9, dmg: 1, r: 14 },
    dudi: { elem: "psychic", hp: 10, speed: 1.6, dmg: 1, r: 15, nuevo: true },
    gotin: { elem: "water", hp: 12, speed: 1.2, dmg: 1, r: 14, onDeath: "puddle" },
    regatto: { elem: "normal", hp: 16, speed: 2, dmg: 1, r: 15 },
    sporo: { elem: "poison", hp: 14, speed: 1, dmg: 1, r: 15, onDeath: "gas" },
    petarin: { elem: "electric", hp: 10, speed: 2.2, dmg: 1, r: 14, onDeath: "explode" },
    petardon: { elem: "electric", hp: 18, speed: 2.8, dmg: 1, r: 16, onDeath: "explode" },
    chispin: { elem: "fire", hp: 14, speed: 1.9, dmg: 1, r: 14, nuevo: true },
    ermivel: { elem: "ice", hp: 12, speed: 2, dmg: 1, r: 14 },
    dunet: { elem: "ground", hp: 18, speed: 2.6, dmg: 1, r: 14 },
    kobi: { elem: "rock", hp: 14, speed: 1.4, dmg: 1, r: 15, nuevo: true },
    garrapi: { elem: "bug", hp: 22, speed: 1.3, dmg: 1, r: 15, nuevo: true },
    mambi: { elem: "poison", hp: 24, speed: 2.1, dmg: 2, r: 15, nuevo: true },
    trenkadiz: { elem: "rock", hp: 18, speed: 1.5, dmg: 1, r: 16 },
    kapoi: { elem: "fighting", hp: 28, speed: 2.3, dmg: 2, r: 16, nuevo: true },
    lobrin: { elem: "dark", hp: 30, speed: 2.2, dmg: 2, r: 17, nuevo: true },
    balanzi: { elem: "ghost", hp: 32, speed: 1.7, dmg: 2, r: 17, nuevo: true },
    verdi: { elem: "poison", hp: 24, speed: 0.9, dmg: 1, r: 18, onDeath: "puddle", nuevo: true },
    zepin: { elem: "steel", hp: 24, speed: 1.5, dmg: 1, r: 16, nuevo: true },
    pangong: { elem: "fighting", hp: 42, speed: 1.6, dmg: 2, r: 19, nuevo: true },
    kamaleonte: { elem: "dragon", hp: 55, speed: 1.4, dmg: 2, r: 21, nuevo: true },
  },

  /** Come through the air, over rocks and pits. */
  flyer: {
    ansil: { elem: "flying", hp: 9, speed: 1.8, dmg: 1, r: 14, erratic: 0.9 },
    zanki: { elem: "poison", hp: 10, speed: 1.9, dmg: 1, r: 14, erratic: 1.4 },
    sedalia: { elem: "bug", hp: 10, speed: 1.5, dmg: 1, r: 14, erratic: 1 },
    tokit: { elem: "flying", hp: 14, speed: 2.4, dmg: 1, r: 15, erratic: 0.6 },
    vitralia: { elem: "bug", hp: 14, speed: 1.7, dmg: 1, r: 14, erratic: 1.3 },
    libelan: { elem: "bug", hp: 16, speed: 2.4, dmg: 1, r: 14, erratic: 1.6 },
    almatrin: { elem: "ghost", hp: 16, speed: 2, dmg: 1, r: 15, shoots: true, cooldown: 120, shotSpeed: 4, nuevo: true },
    karabelin: { elem: "poison", hp: 18, speed: 1.5, dmg: 1, r: 16, onDeath: "gas", nuevo: true },
    kometi: { elem: "flying", hp: 18, speed: 2.3, dmg: 1, r: 15, erratic: 1.5 },
    chispavol: { elem: "fire", hp: 20, speed: 2.7, dmg: 1, r: 15, erratic: 1.1, nuevo: true },
    muerdi: { elem: "flying", hp: 20, speed: 2, dmg: 1, r: 16, shoots: true, cooldown: 140, shotSpeed: 3.8, nuevo: true },
    kalidosko: { elem: "psychic", hp: 22, speed: 1.9, dmg: 1, r: 15, shoots: true, cooldown: 110, shotSpeed: 4.5, spread: 3, nuevo: true },
    mantomur: { elem: "flying", hp: 22, speed: 2.5, dmg: 1, r: 17, shoots: true, cooldown: 115, shotSpeed: 4.2 },
    zankarra: { elem: "poison", hp: 15, speed: 2, dmg: 1, r: 16, erratic: 1.2 },
    memokor: { elem: "ghost", hp: 24, speed: 2.4, dmg: 1, r: 16, erratic: 0.7, nuevo: true },
    medusomna: { elem: "poison", hp: 26, speed: 1.6, dmg: 1, r: 17, shoots: true, cooldown: 130, shotSpeed: 3.5, spread: 2, nuevo: true },
    avionin: { elem: "flying", hp: 28, speed: 3.4, dmg: 1, r: 17, shoots: true, cooldown: 95, shotSpeed: 5.5, nuevo: true },
    barrondina: { elem: "ground", hp: 30, speed: 3, dmg: 1, r: 16, erratic: 0.9, nuevo: true },
    buhielo: { elem: "ice", hp: 32, speed: 2.1, dmg: 1, r: 17, shoots: true, cooldown: 105, shotSpeed: 4.5 },
    vivernak: { elem: "dragon", hp: 36, speed: 2.5, dmg: 1, r: 18, shoots: true, cooldown: 85, shotSpeed: 5, spread: 3, nuevo: true },
    cizalba: { elem: "steel", hp: 40, speed: 2.8, dmg: 1, r: 19, shoots: true, cooldown: 90, shotSpeed: 5.2 },
  },

  /** Line up with you, scrape the ground and run. */
  charger: {
    yelmit: { elem: "water", hp: 14, speed: 1.3, dmg: 1, r: 14, chargeSpeed: 6, diag: true },
    alakrin: { elem: "poison", hp: 18, speed: 1.7, dmg: 1, r: 15, chargeSpeed: 6.4, nuevo: true },
    trufin: { elem: "ground", hp: 24, speed: 1.5, dmg: 1, r: 15, chargeSpeed: 6.4 },
    likenar: { elem: "grass", hp: 22, speed: 1.6, dmg: 1, r: 17, chargeSpeed: 6.8, nuevo: true },
    pterin: { elem: "flying", hp: 26, speed: 2.2, dmg: 1, r: 16, chargeSpeed: 9, diag: true, nuevo: true },
    geodi: { elem: "rock", hp: 20, speed: 1.2, dmg: 1, r: 15, chargeSpeed: 6.4, nuevo: true },
    linzarpa: { elem: "dark", hp: 30, speed: 2.2, dmg: 1, r: 16, chargeSpeed: 9, diag: true },
    risela: { elem: "normal", hp: 30, speed: 2, dmg: 1, r: 17, chargeSpeed: 8, diag: true, nuevo: true },
    grilfu: { elem: "fighting", hp: 32, speed: 2.3, dmg: 1, r: 16, chargeSpeed: 8.5, diag: true },
    korribandi: { elem: "ground", hp: 32, speed: 2.6, dmg: 1, r: 17, chargeSpeed: 9.5, diag: true, nuevo: true },
    frikalor: { elem: "fire", hp: 34, speed: 2.4, dmg: 2, r: 16, chargeSpeed: 9, diag: true, nuevo: true },
    siroki: { elem: "dragon", hp: 34, speed: 1.8, dmg: 2, r: 16, chargeSpeed: 8 },
    molarok: { elem: "rock", hp: 24, speed: 1.1, dmg: 1, r: 18, chargeSpeed: 6.5 },
    ramascua: { elem: "fire", hp: 38, speed: 1.5, dmg: 2, r: 18, chargeSpeed: 8.5 },
    komodrulo: { elem: "poison", hp: 40, speed: 1.3, dmg: 2, r: 19, chargeSpeed: 7 },
    rinol: { elem: "ice", hp: 42, speed: 1.3, dmg: 2, r: 19, chargeSpeed: 8 },
    avestruk: { elem: "fighting", hp: 44, speed: 1.9, dmg: 2, r: 18, chargeSpeed: 8.5 },
    bazamel: { elem: "ground", hp: 46, speed: 1.2, dmg: 2, r: 20, chargeSpeed: 7, nuevo: true },
    yunkelor: { elem: "fire", hp: 50, speed: 0.9, dmg: 2, r: 20, chargeSpeed: 6.5 },
    aratoro: { elem: "steel", hp: 55, speed: 1.2, dmg: 2, r: 21, chargeSpeed: 8, nuevo: true },
    turbalon: { elem: "ground", hp: 60, speed: 1, dmg: 2, r: 22, chargeSpeed: 7.5, nuevo: true },
  },

  /** Keep their distance, step aside and aim. */
  shooter: {
    petipod: { elem: "grass", hp: 10, speed: 1, dmg: 1, r: 14, cooldown: 130, shotSpeed: 2.6, homing: true },
    semilo: { elem: "grass", hp: 12, speed: 0.9, dmg: 1, r: 15, cooldown: 110, shotSpeed: 3.2 },
    cerbatin: { elem: "poison", hp: 14, speed: 1.3, dmg: 1, r: 14, cooldown: 115, shotSpeed: 4.4 },
    telin: { elem: "bug", hp: 16, speed: 1.4, dmg: 1, r: 15, cooldown: 110, shotSpeed: 3.8, spread: 2, nuevo: true },
    mazorkin: { elem: "normal", hp: 18, speed: 1.7, dmg: 1, r: 15, cooldown: 70, shotSpeed: 6.5, nuevo: true },
    copelin: { elem: "ice", hp: 15, speed: 1.3, dmg: 1, r: 15, cooldown: 120, shotSpeed: 3.6, spread: 3 },
    tintolo: { elem: "dark", hp: 20, speed: 1.1, dmg: 1, r: 15, cooldown: 105, shotSpeed: 3.2, homing: true },
    sapin: { elem: "fire", hp: 16, speed: 1, dmg: 1, r: 16, cooldown: 125, shotSpeed: 3.4, spread: 2 },
    orakin: { elem: "psychic", hp: 22, speed: 1.1, dmg: 1, r: 15, cooldown: 105, shotSpeed: 3.6, homing: true },
    arkanin: { elem: "psychic", hp: 24, speed: 1.4, dmg: 1, r: 15, cooldown: 90, shotSpeed: 5, spread: 3, nuevo: true },
    fosforin: { elem: "fire", hp: 24, speed: 1.6, dmg: 1, r: 15, cooldown: 90, shotSpeed: 4.8 },
    pulpin: { elem: "water", hp: 24, speed: 1.2, dmg: 1, r: 16, cooldown: 95, shotSpeed: 4.2, spread: 3, nuevo: true },
    kalkin: { elem: "electric", hp: 26, speed: 1.3, dmg: 1, r: 16, cooldown: 85, shotSpeed: 5.5, bounce: true, nuevo: true },
    kokin: { elem: "ground", hp: 28, speed: 1, dmg: 2, r: 16, cooldown: 100, shotSpeed: 4.5, bounce: true, nuevo: true },
    botiko: { elem: "water", hp: 30, speed: 1, dmg: 1, r: 17, cooldown: 85, shotSpeed: 4.4, nuevo: true },
    nabolumbra: { elem: "ghost", hp: 30, speed: 1.2, dmg: 2, r: 17, cooldown: 100, shotSpeed: 4, homing: true, nuevo: true },
    potingo: { elem: "poison", hp: 32, speed: 0.9, dmg: 2, r: 18, cooldown: 115, shotSpeed: 3.4, homing: true, onDeath: "puddle" },
    quilvolt: { elem: "electric", hp: 40, speed: 1.2, dmg: 2, r: 18, cooldown: 115, shotSpeed: 4.6, spread: 3 },
    iguanselva: { elem: "dragon", hp: 46, speed: 1.3, dmg: 2, r: 19, cooldown: 110, shotSpeed: 4.8, spread: 2, nuevo: true },
  },

  /** Stand still, fire, vanish and stand elsewhere. */
  teleporter: {
    glyphling: { elem: "psychic", hp: 16, speed: 0, dmg: 1, r: 14, cooldown: 75, shotSpeed: 5 },
    sombrolla: { elem: "ghost", hp: 20, speed: 0, dmg: 1, r: 15, cooldown: 85, shotSpeed: 4.5 },
    lemurmur: { elem: "psychic", hp: 22, speed: 0, dmg: 1, r: 15, cooldown: 80, shotSpeed: 5 },
    diestro: { elem: "psychic", hp: 24, speed: 0, dmg: 1, r: 14, cooldown: 60, shotSpeed: 5.5, nuevo: true },
    spekula: { elem: "fairy", hp: 26, speed: 0, dmg: 1, r: 16, cooldown: 70, shotSpeed: 5.2, spread: 3 },
    charkumulo: { elem: "electric", hp: 30, speed: 0, dmg: 1, r: 18, cooldown: 65, shotSpeed: 6, nuevo: true },
    penduloro: { elem: "steel", hp: 44, speed: 0, dmg: 1, r: 19, cooldown: 90, shotSpeed: 4.8, spread: 2, nuevo: true },
  },

  /** Stroll about and lose their temper when you come near. */
  wander: {
    papilin: { elem: "bug", hp: 8, speed: 0.4, dmg: 1, r: 14 },
    avelin: { elem: "normal", hp: 10, speed: 1.3, dmg: 1, r: 14 },
    nudi: { elem: "water", hp: 16, speed: 0.5, dmg: 1, r: 15 },
    kesin: { elem: "poison", hp: 18, speed: 0.8, dmg: 1, r: 15, nuevo: true },
    wombi: { elem: "normal", hp: 22, speed: 0.7, dmg: 1, r: 16 },
    kanterok: { elem: "dragon", hp: 60, speed: 0.6, dmg: 2, r: 19, nuevo: true },
  },

  /** Never move; a ring of shots, again and again. */
  turret: {
    kastanela: { elem: "fire", hp: 12, speed: 0, dmg: 1, r: 14, cooldown: 90, shotSpeed: 5, nuevo: true },
    droserel: { elem: "grass", hp: 14, speed: 0, dmg: 1, r: 15, cooldown: 130, shotSpeed: 3.5, nuevo: true },
    zarzamor: { elem: "grass", hp: 16, speed: 0, dmg: 1, r: 16, cooldown: 125, shotSpeed: 3.6, spread: 2 },
    bafli: { elem: "electric", hp: 22, speed: 0, dmg: 1, r: 15, cooldown: 80, shotSpeed: 6, spread: 3, nuevo: true },
    runek: { elem: "rock", hp: 16, speed: 0, dmg: 1, r: 16, cooldown: 130, shotSpeed: 3.6, spread: 2, nuevo: true },
    kairni: { elem: "rock", hp: 30, speed: 0, dmg: 1, r: 18, cooldown: 130, shotSpeed: 3.6, nuevo: true },
  },

  /** Fade in and out; only what can be seen can be hit. */
  ghost: {
    miasmi: { elem: "ghost", hp: 14, speed: 1.8, dmg: 1, r: 15 },
    retalin: { elem: "ghost", hp: 18, speed: 1.9, dmg: 1, r: 16, nuevo: true },
    kalavin: { elem: "ghost", hp: 20, speed: 2.1, dmg: 1, r: 15, shoots: true, cooldown: 100, shotSpeed: 4.5, nuevo: true },
    serenin: { elem: "ghost", hp: 22, speed: 2, dmg: 1, r: 16, shoots: true, cooldown: 110, shotSpeed: 4, nuevo: true },
    naufrasko: { elem: "ghost", hp: 24, speed: 1.9, dmg: 1, r: 17, shoots: true, cooldown: 105, shotSpeed: 4.2, nuevo: true },
    fatalin: { elem: "ghost", hp: 28, speed: 2.3, dmg: 1, r: 18, shoots: true, cooldown: 90, shotSpeed: 5, nuevo: true },
  },

  /** Dig, come up beside you, fire and dig again. */
  burrow: {
    lombi: { elem: "ground", hp: 12, speed: 0, dmg: 1, r: 14, cooldown: 85, shotSpeed: 4.5, nuevo: true },
    topik: { elem: "dark", hp: 14, speed: 0, dmg: 1, r: 15, cooldown: 85, shotSpeed: 4.5 },
    embudin: { elem: "ground", hp: 14, speed: 0, dmg: 1, r: 15, cooldown: 85, shotSpeed: 4.5, nuevo: true },
    barrin: { elem: "ground", hp: 18, speed: 0, dmg: 1, r: 16, cooldown: 85, shotSpeed: 4.5, nuevo: true },
    tragarena: { elem: "ground", hp: 34, speed: 0, dmg: 1, r: 18, cooldown: 70, shotSpeed: 5.5, nuevo: true },
  },

  /** Wears your own looks and shoots your own shots. */
  copy: {
    ekolira: { elem: "normal", hp: 20, speed: 1.4, dmg: 1, r: 15, cooldown: 60 },
  },
};

/**
 * Every row enters the table through here, whether ordinary, league or mountain, so each key is
 * checked against the creatures. `formOf` takes a mark off first: "ormi" is looked up as it is,
 * and "lg_ormi" would lead to the same form. A name without a creature throws, which stops the
 * setup at that row with the later ones still missing. A key that comes twice raises no error: the
 * later row replaces the earlier one but keeps its place in the order.
 */
function add(key: string, row: Omit<EnemyDef, "dex">): void {
  // The spread makes a new object, so changing `G.ENEMIES.ormi.hp` during a run leaves the source
  // row at 8, and another setup brings that 8 back. `dex` stands before the spread, which means
  // that a row carrying its own `dex` would win over the derived one; the parameter's type leaves
  // that field out to prevent this.
  G.ENEMIES[key] = { dex: formOf(key), ...row };
}

/**
 * Has to run before anything looks up an enemy, and may run again, since it starts from an empty
 * table each time. The sequence is fixed: the groups of `ROWS`, then the league, then the
 * mountain. One more row moves everything behind it. The chase group has 22 rows, so ansil, the
 * first flyer, sits at index 22; a 23rd chaser would push it to 23, along with all the rows that
 * follow.
 */
export function setupEnemies(): void {
  // On an ordinary object, looking up "constructor" would find the inherited function, and `in`
  // would say yes. Without a prototype both see only the rows added below. The price is that the
  // table has no methods of its own: `G.ENEMIES.hasOwnProperty(key)` would throw, so use `in` or
  // `Object.keys`. A second call makes a new object, and whoever kept the old one goes on reading
  // the old rows.
  G.ENEMIES = Object.create(null); // keys come from saves and peers too: "constructor" must name no enemy
  // Groups come in the order in which `ROWS` writes them, since a union of types has no order at
  // run time. Moving a whole group therefore matters as much as moving a row. Keys keep their
  // written order only because they are words; one that looked like a whole number would jump to
  // the front of its group.
  for (const ai of Object.keys(ROWS) as AiKind[]) { // the table has exactly these keys
    // The group's name becomes the row's `ai`: ormi, written under `chase`, ends up with its form,
    // `ai: "chase"`, `elem: "bug"`, hp 8 and the rest as written.
    for (const [key, row] of Object.entries(ROWS[ai])) add(key, { ai, ...row });
  }
  // League rows bring their own `ai`, as no group supplies one. `liga` comes after the spread, so
  // it is true whatever the row says. The balance tests rely on this mark to leave these rows out
  // of the ranges and of the rule that each form appears once.
  for (const [key, row] of Object.entries(LEAGUE_ENEMIES)) add(key, { ...row, liga: true });
  // Last in the order, so a row appended to the mountain's table shifts nobody, whereas a new
  // league row shifts every mountain row by one.
  for (const [key, row] of Object.entries(MOUNTAIN_ENEMIES)) add(key, { ...row, plateado: true });
}
