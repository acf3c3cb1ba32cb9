/** Pictures of what is eaten, drunk, taken or scattered. */
import type { PictureRow } from "./picture-row";

/**
 * Only the middle size is written by hand. The flatMap turns each of the six seeds into three
 * rows, so `health` with "Caramelo Salud" also gives `health-l` with "Caramelo Salud +" and
 * `health-xl` with "Caramelo Salud ++", eighteen rows in all, each candy's sizes side by side. The
 * seeds are plain string arrays to the compiler, so a seed without its French word would pass and
 * show as "undefined +". A fifth, English place would be dropped, since only four are unpacked.
 */
export const CANDIES: PictureRow[] = [
  ["health", "", "Caramelo Salud", "Bonbon Santé"], ["mighty", "", "Caramelo Forzudo", "Bonbon Costaud"], ["nimble", "", "Caramelo Ágil", "Bonbon Agile"],
  ["plucky", "", "Caramelo Osado", "Bonbon Hardi"], ["smart", "", "Caramelo Listo", "Bonbon Malin"], ["sturdy", "", "Caramelo Recio", "Bonbon Solide"],
].flatMap(([name, drawing, es, fr]): PictureRow[] => [
  [name, drawing, es, fr], [`${name}-l`, drawing, `${es} +`, `${fr} +`], [`${name}-xl`, drawing, `${es} ++`, `${fr} ++`],
]);

/**
 * The places in a row count by position: the first five rows stop after the drawing and leave
 * their names to an item, while the last four go on with Spanish and French. None needs English,
 * as "calm-x" already reads as Calm X.
 */
export const BOOSTERS: PictureRow[] = [
  ["aim-x", "scope-can violet gold sign=eye"], ["attack-x-plus", "can.1 red lemon sign=flame"], ["guard-x", "shield-can blue steel sign=gem"],
  ["shelter-x", "keg teal cream sign=plus"], ["speed-x", "winged-can sky white sign=arrow"],
  ["calm-x", "can.0 mint white sign=wave", "Calma X", "Calme X"], ["faith-x", "can.0 cream gold sign=sun", "Fe X", "Foi X"],
  ["force-x", "can.0 orange ink sign=fang", "Fuerza X", "Force X"], ["sight-x", "can.0 pink white sign=eye", "Vista X", "Vue X"],
];

/**
 * Each word serves twice, as the file's name and as the berry's name, so only names that need no
 * accent, space or suffix fit here. Line breaks and indents are just separators, so names can be
 * moved or added anywhere between the backticks. A berry with a drawing of its own, or a file name
 * that differs from its shown name, needs a row written out in BERRIES instead.
 */
const BERRY_NAMES = `
  abuma aldina amuri arpela bagoa belasa birena boluca brunal cadila camora cebrina cirola dalima derola dulquena embira
  falena fresira galupa garmia guinola hojalda iscara jabela jurima kalona lamira lisona lurena macora melusa mirlana
  morbela nabuca naranel nisola ocarla olvera pabila perinda picuma pomera quintela ralba rebola risuma rosmina sabena
  sarmela silbera solina tabora tamira telupa tirsola trebina
  ulmera umbrosa valuma verdola vinora xalina yarema zarcela zumaya`;

/**
 * Three kinds of row meet here: berries with their own drawing, two older pictures, and the plain
 * names from BERRY_NAMES. `galupa` and `galupa-old` share the names "Baya Galupa" and "Baie
 * Galupa", and `perinda` does the same, so the file's name tells rows apart and the shown name
 * does not. The old ones spell out their English because the suffix would otherwise end up in it.
 */
export const BERRIES: PictureRow[] = [
  ["estrelba", "berry violet lemon body=star skin=plain"], ["gruna", "berry wine orange body=pepper top=calyx"],
  ["orela", "berry gold white body=drupe top=leaves"], ["quizas", "berry plum lime body=gourd skin=spots top=curl"],
  ["rengo", "berry red gold body=burr"], ["tuluma", "berry pink lime body=heart top=calyx"], ["ventoya", "berry sky white body=crescent top=leaf"],
  ["galupa-old", "", "Baya Galupa", "Baie Galupa", "Galupa Berry"], ["perinda-old", "", "Baya Perinda", "Baie Perinda", "Perinda Berry"],
  ...BERRY_NAMES.trim().split(/\s+/).map((name): PictureRow => {
    // Needs at least one letter: for an empty name, `name[0]` is undefined and the call throws
    // while the module loads. The `trim()` before the split prevents that, because the list starts
    // with a line break and would otherwise yield an empty first name.
    const word = name[0].toUpperCase() + name.slice(1);
    // "abuma" becomes `abuma`, no drawing, "Baya Abuma" and "Baie Abuma". The empty drawing has to
    // stay as a placeholder, or the Spanish name would slide into its place.
    return [name, "", `Baya ${word}`, `Baie ${word}`];
  }),
];

/**
 * Every row here has a drawing, so none leans on a rule for the folder. The shape named in it need
 * not match the list: `glazed-ring` is drawn as a candy and `tropical-fruit` as a berry. The rows
 * from `blood-sausage` on bring their own Spanish and French, and their file names already read as
 * the English.
 */
export const INGREDIENTS: PictureRow[] = [
  ["aged-cheese", "food kind=cheese"], ["aroma-mushroom", "mushroom.1 orchid white"], ["boiled-egg", "food sky white kind=eggcup"], ["burgers", "food kind=burger"],
  ["coconut-milk", "food kind=coconut"], ["cream-swirl", "food pink kind=cream"], ["enormous-stew", "food gold kind=pot"], ["fresh-cream", "cream-jug sky white"],
  ["glazed-ring", "candy.4 pink white"], ["honey", "honey gold gold"], ["lava-cookie", "food kind=biscuit"], ["mushrooms", "button-caps brown cream"],
  ["pot-noodles", "food red kind=noodles"], ["sliced-bread", "food kind=bread"], ["sour-custard", "jelly lime gold"], ["spice-mix", "food red kind=spice"],
  ["thick-leek", "vegetable.2 green cream"], ["tin-of-beans", "food green lime kind=tin"], ["tropical-fruit", "berry orange lime body=scales top=sprout"],
  ["vegetables", "food kind=salad"],
  ["blood-sausage", "food kind=sausage", "Morcilla de Feria", "Boudin de Foire"], ["carrot", "vegetable.1 orange green", "Zanahoria", "Carotte"],
  ["market-skewer", "food kind=skewer", "Brocheta del Mercado", "Brochette du Marché"], ["packaged-curry", "food kind=curry", "Curri Envasado", "Curry en Sachet"],
  ["rice-cake", "food kind=ricecake", "Pastel de Arroz", "Gâteau de Riz"],
];

/**
 * A bare size says nothing to a player, so the rows that name themselves fill all five places: `m`
 * is "XP Candy M" in English. `s` and `xl` have a drawing and no names instead. The rows do not
 * run from small to large, so find a size by its name and not by its position.
 */
export const EXPERIENCE: PictureRow[] = [
  ["s", "expcandy.1 teal white"], ["xl", "expcandy.4 violet gold"],
  ["l", "", "Caramelo Exp. L", "Bonbon Exp. L", "XP Candy L"], ["m", "", "Caramelo Exp. M", "Bonbon Exp. M", "XP Candy M"],
  ["xs", "", "Caramelo Exp. XS", "Bonbon Exp. XS", "XP Candy XS"],
];

/**
 * The English place is filled only where the file's name would read wrongly: `goat-milk` is
 * "Goat's Milk", `licorice-stick` is "Liquorice Stick" and `sleep-tablets` is "Sleeping Tablets".
 * Some pictures differ in nothing but colour: the red, violet and yellow nectars all use
 * `flask.4`, and `soda` and `spring-water` both use `juice.2`. Changing the colours of one of
 * these can make it look like its neighbour.
 */
export const MEDICINES: PictureRow[] = [
  ["berry-juice", "juice.0 wine pink sign=drop"], ["brimming-elixir", "flask.3 violet gold"], ["corrosive-flask", "boiling-flask lime white"], ["energy-root", "strong-root orange lime"],
  ["energy-sachet", "sachet gold red sign=bolt"], ["ether", "flask.1 blue white"], ["full-tonic", "flask.2 lime gold sign=plus"], ["intense-herb", "herb.0 green lime"],
  ["lemonade", "juice.1 lemon red"], ["long-range-vitamin", "jar.3 violet gold sign=up"], ["meadow-milk", "milk pink white"], ["mint-spray", "spray.1 mint white sign=drop"],
  ["more-pp", "twin-vials teal white"], ["pink-nectar", "heart-flask pink white"], ["plus-bar", "chocolate red gold"], ["red-nectar", "flask.4 red white"],
  ["revival-flask", "flask.5 lemon gold"], ["revival-herb", "herb.3 lemon green"], ["revival-jar", "jar.2 gold red sign=heart"], ["skill-capsule", "pills.0 sky white"],
  ["skill-patch", "patch peach white"], ["soda", "juice.2 red cream"], ["special-attack-x", "star-can orchid lemon"], ["spring-water", "juice.2 sky blue"],
  ["strong-repellent", "spray.0 blue white sign=x"], ["utmost-repellent", "spray-tank gold red"], ["violet-nectar", "flask.4 violet white"], ["warm-ash", "ash stone orange"],
  ["yellow-nectar", "flask.4 gold gold"],
  ["barley-water", "juice.1 sand brown", "Agua de Cebada", "Eau d'Orge"], ["bitter-drops", "flask.0 olive gold", "Gotas Amargas", "Gouttes Amères"],
  ["burn-balm", "jar.1 sky white", "Bálsamo para Quemaduras", "Baume pour Brûlures"], ["camomile-tea", "teacup lemon white", "Manzanilla", "Camomille"],
  ["chalk-pills", "pills.1 white sky", "Pastillas de Tiza", "Pastilles de Craie"], ["cough-syrup", "flask.2 wine white", "Jarabe para la Tos", "Sirop pour la Toux"],
  ["eucalyptus-leaf", "herb.0 teal white", "Hoja de Eucalipto", "Feuille d'Eucalyptus"], ["eye-drops", "spray.1 sky white", "Colirio", "Collyre"],
  ["fever-powder", "powder.0 red white", "Polvos para la Fiebre", "Poudre pour la Fièvre"], ["frost-gel", "jar.0 frost blue", "Gel de Escarcha", "Gel de Givre"],
  ["ginger-root", "root sand brown", "Raíz de Jengibre", "Racine de Gingembre"], ["goat-milk", "milk cream brown", "Leche de Cabra", "Lait de Chèvre", "Goat's Milk"],
  ["honey-lozenge", "pills.1 gold cream", "Pastilla de Miel", "Pastille au Miel"], ["knee-patch", "patch sand red", "Parche para la Rodilla", "Patch pour Genou"],
  ["licorice-stick", "licorice ink red", "Palo de Regaliz", "Bâton de Réglisse", "Liquorice Stick"], ["mud-mask", "jar.1 rust cream", "Mascarilla de Barro", "Masque de Boue"],
  ["nettle-soup", "food green kind=pot", "Sopa de Ortigas", "Soupe d'Orties"], ["potion", "spray.0 violet white sign=heart", "Poción Ligera", "Potion Légère"],
  ["rose-water", "flask.3 pink white", "Agua de Rosas", "Eau de Rose"], ["salt-sachet", "sachet white blue sign=wave", "Sobre de Sales", "Sachet de Sels"],
  ["sleep-tablets", "pills.2 navy lemon", "Tabletas para Dormir", "Cachets pour Dormir", "Sleeping Tablets"], ["thyme-oil", "flask.2 moss gold", "Aceite de Tomillo", "Huile de Thym"],
  ["travel-broth", "can.1 orange cream sign=drop", "Caldo de Viaje", "Bouillon de Voyage"], ["willow-bark", "bark sand lime", "Corteza de Sauce", "Écorce de Saule"],
];

/** Each picture stands for a temper; the mint has a name of its own. */
export const MINTS: PictureRow[] = [
  ["attack", "", "Menta Fiera", "Menthe Féroce", "Fierce Mint"], ["defense", "", "Menta Audaz", "Menthe Audacieuse", "Bold Mint"],
  ["neutral", "", "Menta Formal", "Menthe Sérieuse", "Serious Mint"], ["special-attack", "", "Menta Discreta", "Menthe Discrète", "Modest Mint"],
  ["special-defense", "", "Menta Apacible", "Menthe Paisible", "Calm Mint"], ["speed", "", "Menta Ligera", "Menthe Légère", "Swift Mint"],
];

/**
 * The number after `mulch.` is not unique: `surprise` and `damp` both use 1 and are told apart by
 * colour and sign, a star on orchid against a drop on sky. Only `damp` and `rich` bring names
 * along.
 */
export const MULCHES: PictureRow[] = [
  ["hasty", "mulch.6 gold white sign=arrow"], ["setting", "mulch.4 brown white sign=cube"], ["slow", "mulch.2 blue white sign=wave"],
  ["sprouting", "mulch.7 lime white"], ["surprise", "mulch.1 orchid white sign=star"], ["uncanny", "mulch.3 red white sign=bolt"],
  ["damp", "mulch.1 sky white sign=drop", "Abono Húmedo", "Engrais Humide"], ["rich", "mulch.0 green white sign=up", "Abono Rico", "Engrais Riche"],
];
