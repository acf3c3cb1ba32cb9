/** The pages of the help: short tips, each with a small picture. Names of bosses and places come from their tables. */
import type { FormKey } from "../../data/creature";
import { poly, roundRect } from "../../hud/kit/paths";
import { nameOfItemWith } from "../../items/flags";
import { G } from "../../namespace";
import type { RoomType } from "../../world/floors/plan";
import { PEOPLE } from "../../world/people";
import type { Game } from "../game";
import { armoredBossName, DEAL_ROOM, finalBossName, HOLY_ROOM } from "../role-names";

type Ctx = CanvasRenderingContext2D;
/** Paints around a point, within 28 by 28. */
type Painter = (ctx: Ctx, x: number, y: number, game: Game) => void;

/**
 * Both halves of a tip are functions, so what they show is worked out when they are called, from
 * the tables, settings and key bindings as they stand then.
 */
export interface HelpTip {
  /**
   * Gets the game as its last argument for a picture that depends on the player's choice. Of the
   * painters here only team reads it; the others leave the parameter out.
   */
  icon: Painter;
  /** Spanish. */
  text(): string;
}

export interface HelpTab {
  /**
   * One short word in capitals for each page in HELP_TABS, with title as the fuller heading of the
   * same page.
   */
  label: string;
  title: string;
  tips: HelpTip[];
  /** The signs of the map stand below. */
  legend?: boolean;
}

/**
 * A fixed text is wrapped in a function, so that readers can call text() without asking which kind
 * they got. A text that contains a name from a table has to come in as a function: as a plain
 * template string it would look the name up while this module loads.
 */
const tip = (icon: Painter, text: string | (() => string)): HelpTip => ({
  icon,
  text: typeof text === "string" ? () => text : text,
});

/**
 * Builds a painter for one item picture. The item passed on is a stand-alone literal, not an entry
 * of the item table, and the sprite is a plain string, so the compiler does not notice a
 * misspelled one.
 */
const item =
  (sprite: string): Painter =>
  (ctx, x, y) =>
    G.HUD.itemIcon(ctx, { shape: "charm", color: "#ffffff", sprite }, x, y, 0.75);

/**
 * Unlike the sprite names of item, the type is checked by the compiler: a room type that is
 * renamed in the floor plan breaks the build here instead of leaving a wrong picture.
 */
const room =
  (type: RoomType): Painter =>
  (ctx, x, y) =>
    G.HUD.minimapTile(ctx, type, x, y, 18);

/**
 * The point is the centre of the face, so the corner lies half a size up and left of it. The
 * rounding follows the size: 24 gives a corner radius of 4.
 */
function drawFace(ctx: Ctx, form: FormKey | undefined, x: number, y: number, size: number): void {
  // A role that no boss holds, or a person without a form, leaves the picture empty instead of
  // failing.
  if (!form) return;
  ctx.save();
  roundRect(ctx, x - size / 2, y - size / 2, size, size, size / 6);
  // The clip cuts the square portrait to the rounded shape. It lasts until the restore below;
  // without that, whatever is painted later on this canvas would be cut to this little square too.
  ctx.clip();
  G.Sprites.drawPortrait(ctx, form, "Normal", x - size / 2, y - size / 2, size);
  ctx.restore();
}

/**
 * Takes the first boss in the table whose definition has the role set, and looks it up again at
 * each painting. If none has it, the form is undefined and drawFace paints nothing.
 */
const boss =
  (role: "armored" | "devil"): Painter =>
  (ctx, x, y) =>
    drawFace(ctx, Object.values(G.BOSSES).find((def) => def[role])?.dex, x, y, 24);

const emblem: Painter = (ctx, x, y) => G.HUD.mirlorb(ctx, x, y, 8);

const curse: Painter = (ctx, x, y) => {
  ctx.save();
  // The glyph is drawn without a position of its own, so the origin is moved to the point first
  // and put back afterwards.
  ctx.translate(x, y);
  G.Glyphling.draw(ctx, "?", 16, "#c8a8ff", "#ffffff");
  ctx.restore();
};

/** Step by step, as they stand on the menu. */
const team: Painter = (ctx, x, y, game) => {
  const mates = G.Settings.teamMates.map((id) => G.charById(id));
  // The selected character comes first, which the gold frame below relies on. Ids that lead to no
  // character are dropped before the cut to three, so the next mate moves up and no gap stays in
  // the row.
  const forms = [game.selectedChar(), ...mates].flatMap((char) => (char ? [char.dex] : [])).slice(0, 3);
  forms.forEach((form, i) => {
    // Spreads the row evenly around x: three faces stand at -9, 0 and 9, two at -4.5 and 4.5, and
    // a single one right on the point. Faces are 16 wide, so each later one covers part of the one
    // before.
    const faceX = x + 9 * (i - (forms.length - 1) / 2);
    const faceY = y + (i % 2 ? 2 : -2);
    drawFace(ctx, form, faceX, faceY, 16);
    // The frame is stroked after drawFace has lifted its clip. Inside the clip the outer half of
    // the line would be lost.
    roundRect(ctx, faceX - 8, faceY - 8, 16, 16, 3);
    ctx.lineWidth = 1;
    ctx.strokeStyle = i ? "#8a80a8" : G.HUD.GOLD;
    ctx.stroke();
  });
};

/**
 * Shows the keys that are bound at the moment of painting, so a changed binding appears here
 * without further work.
 */
const teamKeys: Painter = (ctx, x, y) => {
  const { HUD, Input } = G;
  (["team1", "team2", "team3"] as const).forEach((action, i) => {
    // An action can have several bindings and there is room for one, so the first stands for all.
    // An action without a binding shows a question mark.
    const key = Input.bindsOf(action)[0];
    // The three stand at -8, 0 and 8 from the point, with the first in gold like the first face in
    // the team picture.
    HUD.text(ctx, key ? Input.keyName(key) : "?", x + 8 * (i - 1), y + 1, 7, i ? "#fff" : HUD.GOLD, "center");
  });
};

/**
 * Two triangles in the colours that the tip about marks on enemies explains: green for a strong
 * matchup, red for a weak one.
 */
const matchup: Painter = (ctx, x, y) => {
  for (const [side, colour] of [
    [-1, "#5fe08a"],
    [1, "#ff6a6a"],
  ] as const) {
    const middle = x + 6 * side;
    // The side also flips the triangle. On a canvas y grows downwards, so side -1 puts the base at
    // y + 4 and the tip at y - 5, pointing up, while side 1 points down.
    poly(ctx, [middle - 5, y - 4 * side], [middle + 5, y - 4 * side], [middle, y + 5 * side]);
    ctx.fillStyle = colour;
    ctx.fill();
  }
};

/**
 * The orb of the emblem twice, 6 to the left and 6 to the right of the point; the right one is
 * painted second and lies on top where they meet.
 */
const friends: Painter = (ctx, x, y) => {
  G.HUD.mirlorb(ctx, x - 6, y, 6);
  G.HUD.mirlorb(ctx, x + 6, y, 6, 0.8);
};

/**
 * Numbers in these texts, such as the rest of 8 seconds or the ×1,5 of a strong hit, are plain
 * words that nothing here ties to the rules. Whoever changes such a rule has to change its
 * sentence too. Names of bosses, special rooms and the companion item are filled in by the
 * functions.
 */
export const HELP_TABS: HelpTab[] = [
  {
    label: "PARTIDA",
    title: "Cómo va una partida",
    tips: [
      tip(
        room("boss"),
        "Cada planta es un mapa de salas por descubrir: verás las que has pisado y sus vecinas. Si hay enemigos, las puertas se cierran hasta que no quede ninguno.",
      ),
      tip(emblem, "Vence al jefe de la planta y se abrirá la trampilla que baja a la siguiente."),
      tip(
        boss("armored"),
        () =>
          `Clásico: capítulos de tres plantas. El 2 acaba con un mega jefe, el 3 con ${finalBossName()} y el 4 con ${armoredBossName()}: ganarle es la victoria. Más victorias abren los capítulos 5 y 6, el Vacío y el infinito.`,
      ),
      tip(
        curse,
        "Algunas plantas están malditas: niebla, laberinto, sin mapa u objetos ocultos. En las plantas 1 y 2 de los capítulos 1 a 3, un Sparkorb abre la trampilla agrietada de otra ruta.",
      ),
      tip(
        (ctx, x, y) => G.HUD.heart(ctx, x, y, 9, "#ff4d6d"),
        "Los corazones rojos son tu vida; los azules, de alma, se gastan antes. Arriba a la izquierda tienes tus Mirlcoins, Sparkorbs y llaves.",
      ),
      tip(
        item("key-item/journal"),
        "En la pausa puedes guardar y salir, y seguir otro día, también en otro dispositivo. Cada planta endurece a los enemigos, y los jefes se adaptan a tu fuerza.",
      ),
    ],
  },
  {
    label: "EQUIPO",
    title: "Tu equipo y los tipos",
    tips: [
      tip(
        team,
        "Llevas hasta tres Mirlkin, que eliges en el menú, en Mi equipo. Comparten la vida, los objetos y las mejoras.",
      ),
      tip(
        teamKeys,
        "Cambia de Mirlkin con su tecla o tocando su retrato. Fuera del combate, cuando quieras; en combate, el que se retira descansa 8 segundos.",
      ),
      tip(
        matchup,
        "Los tipos cuentan en tus disparos y en los golpes que recibes: súper eficaz hace ×1,5 y poco eficaz ×0,67. Nadie es inmune a nada.",
      ),
      tip(
        item("master-belt"),
        "Marca verde sobre un enemigo: tu tipo le hace mucho. Roja: le hace poco. Al empezar cada planta, un cartel dice a quién de tu equipo le va mejor.",
      ),
      tip(
        item("changing-candy"),
        "Cada tipo da un efecto a tus disparos: quemar, congelar, rayos, atravesar... Los Mirlkin evolucionan con el caramelo de evolución y con las piedras.",
      ),
    ],
  },
  {
    label: "OBJETOS",
    title: "Objetos",
    tips: [
      tip(
        item("greedy-sphere"),
        "Los objetos pasivos se quedan y se suman: busca combinaciones. Las armas cambian tu forma de disparar (rayos, ventiscas, mordiscos, terremotos...) y casi todo se mezcla con ellas.",
      ),
      tip(
        item("key-item/scanner"),
        "Llevas un objeto activo. Úsalo con su tecla; se recarga al limpiar salas, y lo ves en las rayitas junto a su icono.",
      ),
      tip(
        item("key-item/backpack"),
        "En el Inventario lo ves todo y puedes soltar objetos: X suelta el pasivo elegido y C el activo.",
      ),
      tip(
        item("ball/chispa"),
        () =>
          `Algunas Ball traen un compañero que lucha a tu lado: hasta 3 a la vez, o más con el objeto ${nameOfItemWith("famcap")}. Si no cabe otro, espera en la mochila.`,
      ),
      tip(item("fury-candy"), "Los objetos más fuertes salen en las plantas más hondas, y la suerte los adelanta."),
      tip(
        item("key-item/captain-log"),
        "Algunos objetos se desbloquean con logros de tu cuenta. La Wiki cuenta lo que hace cada uno.",
      ),
    ],
  },
  {
    label: "SALAS",
    title: "Salas especiales",
    legend: true,
    tips: [
      tip(
        room("treasure"),
        "En la sala del tesoro hay un objeto gratis; en la tienda, objetos y suministros por Mirlcoins. Las dos piden una llave, menos la tienda de la planta 1.",
      ),
      tip(
        room("secret"),
        "Las salas secretas están tras una pared que abre un Sparkorb, y suelen tocar varias salas. Puedes empujar el Sparkorb con tus disparos.",
      ),
      tip(
        boss("devil"),
        () =>
          `Tras el jefe puede abrirse una grieta a la sala ${DEAL_ROOM}: objetos muy fuertes a cambio de vida. Quien nunca hizo tratos allí puede dar con la sala ${HOLY_ROOM}, que regala.`,
      ),
      tip(
        (ctx, x, y) => G.HUD.coinIcon(ctx, x, y, 8),
        "Cajas, barriles, arbustos y jarrones se rompen a disparos y pueden esconder Mirlcoins, corazones o llaves. Con un Sparkorb sueltan algo más a menudo.",
      ),
      tip(
        room("normal"),
        "Muy abajo, una de cada cinco salas esconde una emboscada: al limpiarla llega otra oleada a puerta cerrada, y paga el doble de Mirlcoins.",
      ),
    ],
  },
  {
    label: "FUERA",
    title: "Fuera de la partida",
    tips: [
      tip(
        item("ball/mirl"),
        "Cada partida da fichas según lo lejos que llegues. El Gacha las cambia por Mirlkin de todas las regiones, a veces shiny.",
      ),
      tip(
        (ctx, x, y) => drawFace(ctx, PEOPLE.shopkeeper, x, y, 24),
        "El Mercado vende marcos, títulos, estelas y más por Tickets Dorados, con un regalo al día. De noche abre el de la Banda Brigand, que cobra en medallas.",
      ),
      tip(
        item("key-item/library-card"),
        "Las misiones diarias y semanales pagan fichas y Tickets Dorados cuando las reclamas.",
      ),
      tip(
        friends,
        "Cooperativo en línea para hasta 4 jugadores: crea una sala y comparte su código, o entra en la de un amigo desde Amigos.",
      ),
      tip(
        item("key-item/choir-book"),
        "La Wiki reúne todos los objetos, enemigos, jefes, tipos, salas y mecánicas del juego.",
      ),
    ],
  },
];
