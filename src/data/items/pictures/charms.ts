/** Pictures of what is held, worn, found and given away. */
import type { PictureRow } from "./picture-row";

/**
 * Pairs the ids of small objects with short drawing recipes, split into lists that can be used
 * separately. A recipe starts with a shape, often with a look number after a dot, then usually
 * gives colours and sometimes an option, as in can.0 red gold sign=fang. A colour word standing
 * alone, as in disc fire, names an element, while gold gold fills both colour places with one
 * tone. Names follow by position: Spanish, French, then English. A French name therefore needs a
 * Spanish one before it, even when both are the same word, as for sparkorb.
 */
export const BASICS: PictureRow[] = [
  ["appraiser-glasses", "appraiser-glasses teal brown"], ["attack-x", "can.0 red gold sign=fang"], ["calcium", "jar.0 gold white sign=cross"],
  ["changing-candy", "candy.0 sky pink"], ["charcoal", "rock.2 ink orange"], ["charmed-drop", "charmed-drop sky white"],
  ["chosen-band", "chosen-ribbon red gold"], ["claw-glove", "claw steel leather"], ["clover-egg", "egg.0 cream lime"],
  ["coiled-rope", "rope sand red"], ["coin-charm", "amulet.0 gold gold sign=crown"], ["daring-band", "daring-mask wine gold"],
  ["dark-glasses", "glasses.0 ink gold"], ["ember-sphere", "orbglass red lemon sign=flame"], ["firefly-dust", "firefly-glass lemon white"],
  ["fuel", "jerrycan sky white"], ["fury-candy", "flame-lolly red lemon"], ["greedy-seed", "seed.0 lime gold"],
  ["greedy-sphere", "clutched-sphere wine lemon"], ["heavy-sand", "powder.1 sand cream"], ["huge-nugget", "nugget.1 gold gold"],
  ["iron", "nut-jar iron wine sign=cube"], ["jagged-fang", "fang.1 bone violet"], ["ladle", "ladle steel orange"],
  ["life-up", "jar.2 pink white sign=heart"], ["long-monocle", "long-monocle brown gold"], ["lookout-band", "band.1 orange gold"],
  ["magnet", "magnet red white"], ["master-belt", "master-belt ink gold"], ["metronome", "metronome brown red"],
  ["nail-beak", "beak gold orange"], ["nugget", "nugget.0 gold gold", "Pepita", "Pépite"], ["paper-seal", "amulet.2 red ink"],
  ["pink-kerchief", "kerchief pink white"], ["pink-tonic", "flask.0 pink white"], ["power-dawn", "powerstone.4 teal white sign=dawn"],
  ["power-fire", "powerstone.1 fire"], ["power-ice", "powerstone.4 ice"], ["power-leaf", "powerstone.3 grass"],
  ["power-moon", "powerstone.1 navy lemon sign=moon"], ["power-sun", "powerstone.2 gold cream sign=sun"],
  ["power-thunder", "powerstone.0 electric"], ["power-water", "powerstone.2 water"], ["protein", "tub orange cream sign=fang"],
  ["repellent", "spray.1 green white sign=x"], ["rock-crown", "crown.1 orange teal"], ["round-bell", "bell.2 gold red"],
  ["smoke-ball", "smoke plum white"], ["solid-bone", "bone.1 bone red"], ["solid-pebble", "rock.0 stone stone"],
  ["sovereign-orb", "sovereign-orb violet gold"], ["stubborn-band", "band.0 red white sign=sun"], ["stubborn-ice", "ice sky white"],
  ["swift-paw", "fang.2 bone orange"], ["tainted-arrow", "arrow.1 steel violet"], ["vovodorad", "food kind=core"],
  ["watch-lens", "lens.0 sky red"], ["wind-scarf", "wind-scarf sky white"], ["zinc", "jar.1 lime steel"],
  ["tm-electric", "disc electric"], ["tm-fire", "disc fire"], ["tm-flying", "dashing-disc flying"], ["tm-ghost", "disc ghost"],
  ["tm-grass", "disc grass"], ["tm-ground", "disc ground"], ["tm-ice", "disc ice"], ["tm-normal", "double-disc cream red"],
  ["tm-poison", "disc poison"], ["tm-psychic", "disc psychic"], ["tm-water", "disc water"],
  ["coin", "coin.0 gold gold sign=star", "Mirlcoin", "Mirlcoin", "Mirlcoin"], ["heart", "scale.2 red pink", "Corazón", "Cœur"],
  ["key", "key.0 steel gold", "Llave", "Clé"], ["soul-heart", "scale.2 sky white", "Corazón de alma", "Cœur d'âme"],
  ["sparkorb", "bomb orange cream", "Sparkorb", "Sparkorb"],
];

/**
 * Rows with just an id and a recipe come first; from blue-orb on, each row also brings its names.
 * A fifth string appears where the id cannot spell the English name: drummer-glove has no
 * apostrophe for Drummer's Glove, and night-cap is written as one word, Nightcap. Shapes are
 * shared with other lists, so colour carries the difference: gardener-claw is claw steel green,
 * while claw-glove in BASICS is claw steel leather. Compare rows with the same shape before
 * changing a colour. The named rows are not strictly alphabetical, since bone-fork follows
 * hunter-bow, so a search cannot count on sorted ids.
 */
export const HELD: PictureRow[] = [
  ["battery", "battery red gold"], ["burnished-orb", "polished-orb steel white"], ["calming-herb", "herb.2 orchid green"],
  ["champion-rosette", "medal.1 blue white"], ["clay-ball", "claystone rust brown"], ["clinging-thorn", "bramble green lime"],
  ["coin-lining", "coin-lining gold gold"], ["dark-ooze", "slime plum lime"], ["dock-hook", "spring-hook steel red"],
  ["dusk-quartz", "crystal.2 violet plum"], ["early-herb", "herb.1 lime gold"], ["electro-seed", "bolt-seed gold white"],
  ["fair-balloon", "balloon red white"], ["fair-share", "fair-share red sky"], ["finisher-glasses", "finisher-shades red gold"],
  ["fluffy-clay", "soft-clay peach brown"], ["fury-policy", "burning-policy red ink"], ["getaway-button", "button red steel"],
  ["grass-seed", "vine-seed lime green"], ["grimy-hanky", "hanky lime olive"], ["grudging-moss", "moss lime lemon"],
  ["guardian-diamond", "guardian-diamond frost white"], ["keen-fang", "fang.0 bone red"], ["lazy-tail", "tail.1 pink cream"],
  ["leaden-tail", "leaden-tail iron steel"], ["leek", "vegetable.0 lime white"], ["light-hoop", "halo lemon white"],
  ["living-bulb", "living-bulb lemon orange"], ["lookout-eye", "lens.1 ink red"], ["mist-mantle", "mist-cloak white sky"],
  ["oven-stone", "rock.2 wine lemon"], ["padded-vest", "vest olive steel"], ["peace-talisman", "amulet.1 white sky sign=drop"],
  ["psyche-seed", "spiral-seed orchid lemon"], ["quarry-lump", "strata rust sand"], ["quicksilver-dust", "quicksilver steel white"],
  ["rain-rocks", "falling-rocks stone white"], ["rolling-stone", "rock.3 stone ink"], ["rusty-shield", "rusty-shield rust copper"],
  ["rusty-sword", "sword.3 rust brown"], ["sea-crystal", "crystal.0 teal sky"], ["sealed-goggles", "sealed-mask lemon rust"],
  ["send-off-card", "send-off red navy"], ["serene-bell", "wind-chime mint pink"], ["serene-herb", "herb.4 white lime"],
  ["shackle-ball", "ballchain iron steel"], ["shooting-policy", "shooting-policy blue ink"], ["smooth-stone", "cairn plum steel"],
  ["snowball", "snowball white white"], ["soul-crystal", "soul-crystal sky white"], ["spark-necklace", "necklace.1 lemon gold"],
  ["spectre-pact", "ghost-pact violet white"], ["spiked-helm", "helmet.0 rust steel"], ["stout-lens", "lens.1 red gold"],
  ["stretched-spring", "spring steel red"], ["surf-bell", "surf-bell sky white"], ["thick-boots", "boots.1 brown cream"],
  ["thirsty-conch", "shell.2 sand gold"], ["thirsty-root", "root peach lime"], ["travel-umbrella", "umbrella red white"],
  ["tropical-shell", "shell.1 orange cream"], ["twine", "twine sand rust"], ["two-way-bow", "band.2 red gold"],
  ["winged-boots", "boots.0 sky white"], ["workshop-goggles", "workshop-goggles orange brown"], ["zigzag-snail", "shell.2 violet white"],
  ["blue-orb", "orb.2 blue white cradle=2", "Orbe Azul", "Orbe Bleu"], ["brass-gear", "gear gold copper", "Engranaje de Latón", "Engrenage de Laiton"],
  ["candle-stub", "candle cream gold", "Cabo de Vela", "Bout de Bougie"], ["cloak-pin", "badge.0 gold red sign=leaf", "Broche de Capa", "Broche de Cape"],
  ["copper-bangle", "bracelet copper teal", "Pulsera de Cobre", "Bracelet de Cuivre"], ["cork-float", "cork-float red white", "Flotador de Corcho", "Flotteur de Liège"],
  ["drummer-glove", "glove red gold", "Guante de Tamborilero", "Gant de Tambour", "Drummer's Glove"], ["feather-duster", "feather.2 orchid cream", "Plumero", "Plumeau"],
  ["festival-mask", "mask.0 red gold", "Máscara de Verbena", "Masque de Fête"], ["fish-scale", "scale.1 teal sky", "Escama de Pez", "Écaille de Poisson"],
  ["forge-hammer", "hammer iron brown", "Martillo de Fragua", "Marteau de Forge"], ["gardener-claw", "claw steel green", "Garra de Jardinero", "Griffe de Jardinier", "Gardener's Claw"],
  ["glass-eye", "glass-eye sky ink", "Ojo de Cristal", "Œil de Verre"], ["goat-horn", "horn sand brown", "Cuerno de Cabra", "Corne de Chèvre"],
  ["hand-mirror", "mirror pink gold", "Espejo de Mano", "Miroir à Main"], ["hunter-bow", "bow brown red", "Arco de Caza", "Arc de Chasse", "Hunter's Bow"],
  ["bone-fork", "spoon.1 bone gold", "Tenedor de Hueso", "Fourchette d'Os"], ["jade-ring", "ring.0 green gold", "Anillo de Jade", "Bague de Jade"],
  ["knight-plume", "helmet.1 steel red", "Penacho de Caballero", "Panache de Chevalier", "Knight's Plume"], ["lucky-dice", "dice white red", "Dados de la Suerte", "Dés de la Chance"],
  ["marsh-lantern", "lantern lime iron", "Farol de Marisma", "Lanterne des Marais"], ["metal-powder", "powder.1 steel iron", "Polvo Metálico", "Poudre de Métal"],
  ["moon-pendant", "necklace.2 frost white", "Colgante de Luna", "Pendentif de Lune"], ["hat-pin", "needle steel pink", "Alfiler de Sombrero", "Épingle à Chapeau"],
  ["night-cap", "hat.3 navy white", "Gorro de Dormir", "Bonnet de Nuit", "Nightcap"], ["oak-shield", "shield.1 brown gold", "Escudo de Roble", "Bouclier de Chêne"],
  ["scallop", "shell.0 cream red", "Vieira", "Pétoncle"], ["pirate-hook", "hook iron gold", "Garfio Pirata", "Crochet de Pirate"],
  ["quartz-chip", "shard.1 pink white", "Lasca de Cuarzo", "Éclat de Quartz"], ["raven-plume", "feather.0 ink violet", "Pluma de Cuervo", "Plume de Corbeau"],
  ["sailor-knot", "rope sand blue", "Nudo Marinero", "Nœud Marin", "Sailor's Knot"], ["ship-anchor", "anchor iron gold", "Ancla de Barco", "Ancre de Bateau"],
  ["silk-thread", "thread pink white", "Hilo de Seda", "Fil de Soie"], ["stage-wings", "wings white gold", "Alas de Teatro", "Ailes de Théâtre"],
  ["tin-cat", "tin-cat steel red", "Gato de Hojalata", "Chat de Fer-blanc"], ["velvet-glove", "glove violet gold", "Guante de Terciopelo", "Gant de Velours"],
  ["walking-stick", "stick brown gold", "Bastón de Paseo", "Canne de Marche"], ["wool-hat", "hat.3 red cream", "Gorro de Lana", "Bonnet de Laine"],
];

/**
 * Families here share one shape and differ in little else. The five sweets all use candy.2, so
 * their colour pair is what tells them apart: red pink for berry-sweet, green lime for
 * clover-sweet. The stones with a powerstone recipe take one element word instead of a pair, and
 * that word is often not in the id: cloud-stone uses flying, honeycomb-stone uses bug and
 * swamp-stone uses poison. The look number alone does not identify a stone either, because
 * spirit-stone and swamp-stone both use powerstone.0 and only the element separates them. The
 * unnamed rows end at wyrm-scale.
 */
export const EVOLUTION: PictureRow[] = [
  ["blast-plate", "blast-plate stone red"], ["choice-apple", "food kind=apple"], ["daft-disc", "odddisc orchid teal"],
  ["gloomy-cape", "tattered-cape plum violet"], ["magma-engine", "magma-engine red steel"], ["magma-stone", "magma-stone ink orange"],
  ["perennial-stone", "rune-stone steel lemon"], ["scented-pouch", "scented-pouch pink cream"], ["sea-tooth", "fang.3 frost blue"],
  ["spark-engine", "spark-engine gold steel"], ["spirit-stone", "powerstone.0 ghost"], ["undecided-locket", "open-locket copper sky"],
  ["upgrade-chip", "chip.0 sky white sign=up"], ["wyrm-scale", "scale.0 blue gold"],
  ["amber-drop", "drop orange gold", "Gota de Ámbar", "Goutte d'Ambre"], ["basalt-stone", "powerstone.1 rock", "Piedra de Basalto", "Pierre de Basalte"],
  ["berry-sweet", "candy.2 red pink", "Dulce de Baya", "Confiserie Baie"], ["clockwork-heart", "gear copper red", "Corazón de Cuerda", "Cœur Mécanique"],
  ["cloud-stone", "powerstone.2 flying", "Piedra de Nube", "Pierre de Nuage"], ["clover-sweet", "candy.2 green lime", "Dulce de Trébol", "Confiserie Trèfle"],
  ["horned-helmet", "helmet.2 iron gold", "Casco de Cuernos", "Casque à Cornes"], ["cracked-teacup", "teacup white blue", "Taza Rota", "Tasse Fêlée"],
  ["crystal-cocoon", "cocoon frost sky", "Capullo de Cristal", "Cocon de Cristal"], ["desert-mirror", "mirror sand gold", "Espejo del Desierto", "Miroir du Désert"],
  ["fairy-stone", "powerstone.3 fairy", "Piedra de Duende", "Pierre de Lutin"], ["flower-sweet", "candy.2 orchid white", "Dulce de Flor", "Confiserie Fleur"],
  ["forge-crown", "crown.2 copper red", "Corona de Fragua", "Couronne de Forge"], ["ghost-candle", "candle violet white", "Vela Fantasma", "Bougie Fantôme"],
  ["hero-scroll", "scroll.1 cream red", "Pergamino del Héroe", "Parchemin du Héros", "Hero's Scroll"], ["honeycomb-stone", "powerstone.4 bug", "Piedra de Panal", "Pierre de Ruche"],
  ["ink-perfume", "perfume violet ink", "Perfume de Tinta", "Parfum d'Encre"], ["jungle-mask", "mask.1 green gold", "Máscara de Selva", "Masque de Jungle"],
  ["lake-pearl", "pearl.0 sky white", "Perla de Lago", "Perle du Lac"], ["mammoth-tusk", "horn bone brown", "Colmillo de Mamut", "Défense de Mammouth"],
  ["old-statuette", "statue.2 stone gold", "Estatuilla Vieja", "Vieille Statuette"], ["ribbon-sweet", "candy.2 sky white", "Dulce de Lazo", "Confiserie Ruban"],
  ["shaman-staff", "staff.2 gold red", "Vara de Chamán", "Bâton de Chaman", "Shaman's Staff"], ["star-sweet", "candy.2 lemon white", "Dulce de Estrella", "Confiserie Étoile"],
  ["steam-valve", "wheel red steel", "Válvula de Vapor", "Vanne à Vapeur"], ["swamp-stone", "powerstone.0 poison", "Piedra de Ciénaga", "Pierre de Marécage"],
];

/**
 * The power- prefix does not mark a row as training gear, because power-fire, power-moon and other
 * stones in BASICS begin the same way; it is the list a row stands in that keeps the two groups
 * apart. The gear borrows general shapes: power-anklet is drawn as boots.1, which thick-boots also
 * uses, and power-belt is band.3. In Spanish the adjective must agree with its noun, hence Banda
 * Recia but Cinturón Recio, so a new name cannot be made by swapping the noun alone. The French
 * names all end in de Force.
 */
export const TRAINING: PictureRow[] = [
  ["stout-weight", "weight iron red"],
  ["power-anklet", "boots.1 blue gold", "Tobillera Recia", "Chevillère de Force"], ["power-band", "band.1 red gold", "Banda Recia", "Bandeau de Force"],
  ["power-belt", "band.3 olive gold", "Cinturón Recio", "Ceinture de Force"], ["power-glove", "glove orange steel", "Guante Recio", "Gant de Force"],
  ["power-lens", "lens.1 green steel", "Lente Recia de Entreno", "Lentille de Force"], ["power-vest", "vest steel red", "Chaleco Recio", "Gilet de Force"],
];

/**
 * A matching word in the id does not mean a matching shape: copper-real reuses coin.0, the shape
 * of the coin in BASICS, but silver-real has a shape of its own. The copper coin stays distinct
 * through copper ink and the lack of the star sign. The starpiece looks are spread over two lists,
 * with 0 and 2 here for star-shard and comet-tail and 1 in OTHERS for wish-piece, so a change to
 * that shape touches both. Likewise shell.0 serves shoal-shell here and scallop in HELD, in
 * different colours. Only the last two rows carry names.
 */
export const VALUABLES: PictureRow[] = [
  ["castaway-crown", "crown.0 red sky"], ["collector-bracelet", "charm-bracelet red sky"], ["comet-tail", "starpiece.2 sky blue"],
  ["copper-real", "coin.0 copper ink"], ["dear-scale", "dear-scale pink white"], ["elder-mushroom", "mushroom.0 red cream"],
  ["faithful-coin", "faithful-coin gold sky"], ["gold-leaf", "leaf gold red"], ["lockpick-pearl", "lockpick-pearl white pink"],
  ["pearl", "pearl.1 white sky"], ["pearl-string", "pearl.2 white pink"], ["return-bone", "bent-bone frost rust"],
  ["savings-urn", "savings-urn rust cream"], ["shoal-shell", "shell.0 pink cream"], ["silver-real", "silver-real steel sky"],
  ["star-pouch", "star-pouch navy lemon"], ["star-shard", "starpiece.0 red lemon"], ["still-idol", "statue.1 stone moss"],
  ["thin-bones", "bone-bundle bone bone"], ["vain-feather", "feather.3 orchid gold"], ["wee-mushroom", "mushroom.2 violet white"],
  ["painted-vase", "vase.1 blue cream", "Jarrón Pintado", "Vase Peint"], ["silver-cup", "trophy steel gold", "Copa de Plata", "Coupe d'Argent"],
];

/**
 * The quills do not form one numbered family. Three of them use the feather shape with look 5, 4
 * or 2, while the others have shapes of their own such as inkpot-quill, barred-feather or
 * bound-feathers. Look 2 is shared: vigour-quill takes it in green lime and feather-duster in HELD
 * takes it in orchid cream. The caps are split in the same way, one plain cap beside tower-cap and
 * surprise-cap. Names begin at spool, and bird-nest alone adds an English one, for the apostrophe
 * in Bird's Nest. Toys and ornaments follow it without a marker between the groups.
 */
export const OTHERS: PictureRow[] = [
  ["candy-jar", "sweet-jar pink red"], ["gleaming-cap", "cap gold wine"], ["growth-cap", "tower-cap orange white"],
  ["impetus-quill", "feather.5 red orange"], ["intellect-quill", "inkpot-quill blue lemon"], ["juicy-lure", "lure orange red"],
  ["mind-quill", "curl-feather pink violet"], ["moon-quill", "moon-feather navy lemon"], ["muscle-quill", "barred-feather orange brown"],
  ["seven-colour-quill", "feather.4 pink sky"], ["silver-quill", "silver-quill steel white"], ["spotless-petal", "petal lemon white"],
  ["stamina-quill", "bound-feathers gold red"], ["surprise-cap", "surprise-cap steel violet"], ["sweet-heart", "candy.3 pink white"],
  ["three-room-flower", "three-blooms sky white"], ["vigour-quill", "feather.2 green lime"], ["wish-piece", "starpiece.1 gold white"],
  ["spool", "thread orange cream", "Carrete", "Bobine"], ["bird-nest", "nest brown sky", "Nido", "Nid", "Bird's Nest"],
  ["building-block", "toyblock red lemon", "Bloque de Juguete", "Bloc de Jeu"], ["butterfly-net", "net green white", "Cazamariposas", "Filet à Papillons"],
  ["paper-boat", "sail white red", "Barco de Papel", "Bateau en Papier"], ["picture-frame", "photo brown sky", "Marco de Fotos", "Cadre Photo"],
  ["rag-bear", "doll.2 orange blue", "Osito de Trapo", "Ourson de Chiffon"], ["snow-globe", "snow-globe sky white", "Bola de Nieve de Cristal", "Boule à Neige"],
  ["spinning-drum", "drum red gold", "Tambor de Feria", "Tambour de Foire"], ["toy-cart", "cart red gold", "Carrito de Juguete", "Chariot de Jeu"],
  ["tin-whistle", "whistle steel red", "Flautín", "Pipeau"], ["travel-clock", "clock.0 teal gold", "Reloj de Viaje", "Réveil de Voyage"],
];

/**
 * Every row except cologne brings a Spanish and a French name. Plush-toy repeats Peluche because
 * each language has its own position, so dropping one copy would leave the French place empty. A
 * shape is picked by what it looks like and not by the id: locket is necklace.0, although
 * undecided-locket in EVOLUTION has an open-locket shape, and tea-set is a single teacup. Gift-box
 * uses look 1 of the box, while look 0 belongs to the parcel among the key items.
 */
export const PRESENTS: PictureRow[] = [
  ["cologne", "perfume orchid pink"],
  ["bouquet", "bouquet pink lemon", "Ramo de Flores", "Bouquet"], ["chocolates", "chocolate brown red", "Bombones", "Chocolats"],
  ["friendship-bracelet", "bracelet orchid lime", "Pulsera de la Amistad", "Bracelet d'Amitié"], ["gift-box", "box.1 sky red", "Caja de Regalo", "Boîte Cadeau"],
  ["holiday-photo", "photo sky lemon", "Foto de Vacaciones", "Photo de Vacances"], ["knitted-scarf", "scarf lime white", "Bufanda de Punto", "Écharpe Tricotée"],
  ["locket", "necklace.0 pink gold", "Guardapelo", "Médaillon"], ["music-box", "music-box wine gold", "Caja de Música", "Boîte à Musique"],
  ["party-hat", "hat.2 orchid lemon", "Gorro de Fiesta", "Chapeau de Fête"], ["plush-toy", "doll.0 pink white", "Peluche", "Peluche"],
  ["tea-set", "teacup cream pink", "Juego de Té", "Service à Thé"],
];

/**
 * The ids leave out the word incense, though the names of the last three rows spell it in full:
 * cedar is Incienso de Cedro and Encens de Cèdre. An id such as dusk therefore makes sense only
 * together with this list. Aqua, clover, gravel and whim have their own shapes, and the other five
 * share incense with looks 0 to 2. Where a look is used twice the colours differ: siesta is
 * incense.1 in blue brown, and cedar is the same look in green brown.
 */
export const INCENSES: PictureRow[] = [
  ["aqua", "water-censer sky white"], ["clover", "clover-censer gold green"], ["floral", "incense.0 pink lime"],
  ["gravel", "stone-censer stone moss"], ["siesta", "incense.1 blue brown"], ["whim", "wish-cone orchid gold"],
  ["cedar", "incense.1 green brown", "Incienso de Cedro", "Encens de Cèdre"], ["dusk", "incense.2 plum gold", "Incienso de Ocaso", "Encens du Crépuscule"],
  ["pepper", "incense.0 wine orange", "Incienso de Pimienta", "Encens de Poivre"],
];

/**
 * All rows use the one fossil shape, and `kind` chooses what lies in the stone. No kind is used
 * twice here, so it identifies the picture even where colours repeat. The kind is often another
 * word than the id: jaw draws tooth, helix draws spiral, shell draws egg and armor draws rib, so
 * it cannot be worked out from the id. Ids are bare words, and fern is also an id in LETTERS;
 * merging the two lists would give two rows with that id. Armor needs its English name because
 * Plated Fossil shares no word with the id.
 */
export const FOSSILS: PictureRow[] = [
  ["claw", "fossil sand bone kind=claw"], ["dome", "fossil stone teal kind=shellfan"], ["fin", "fossil steel bone kind=fin"],
  ["helix", "fossil sand rust kind=spiral"], ["jaw", "fossil iron bone kind=tooth"], ["plume", "fossil sand brown kind=feather"],
  ["root", "fossil peach brown kind=root"], ["shell", "fossil iron frost kind=egg"], ["skull", "fossil stone bone kind=skull"],
  ["armor", "fossil moss bone kind=rib", "Fósil Acorazado", "Fossile Cuirassé", "Plated Fossil"], ["beetle", "fossil sand ink kind=bug", "Fósil Escarabajo", "Fossile Scarabée"],
  ["fern", "fossil stone lime kind=leaf", "Fósil Helecho", "Fossile Fougère"], ["fish", "fossil steel cream kind=fish", "Fósil Pez", "Fossile Poisson"],
  ["footprint", "fossil peach cream kind=foot", "Fósil Huella", "Fossile Empreinte"], ["tail", "fossil iron cream kind=tail", "Fósil Cola", "Fossile de Queue"],
];

/**
 * No row here has names, look numbers or options, just a shape and two colours. Five shapes repeat
 * the id, but three do not: first-aid-kit is drawn as kit, lens-case as badgecase and mirlkin-box
 * as creature-box. Renaming an id therefore need not touch its shape, and the reverse. The
 * badgecase shape is also used by paint-box among the key items, so a change to it shows in both
 * places. The kit writes red twice because the pair is filled even for a single tone.
 */
export const STORAGE: PictureRow[] = [
  ["battle-pocket", "battle-pocket brown rust"], ["catching-pocket", "catching-pocket red gold"], ["first-aid-kit", "kit red red"],
  ["lens-case", "badgecase sky white"], ["loot-sack", "loot-sack rust gold"], ["mirlkin-box", "creature-box sky gold"],
  ["nut-basket", "nut-basket brown red"], ["upgrade-pocket", "upgrade-pocket violet plum"],
];
