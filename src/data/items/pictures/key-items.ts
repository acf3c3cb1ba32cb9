/** Pictures of the things a traveller keeps: keys, papers, tools, instruments, and sets from every region and element. */
import { ELEMENT_WORDS } from "../element-words";
import type { PictureRow } from "./picture-row";

/**
 * Builds the picture rows of lasting possessions, partly from tables written by hand and partly by
 * crossing short lists of regions and elements with kinds of object. Everything is worked out
 * once, when the module loads, and joined into KEY_ITEMS; letters and powers stay in lists of
 * their own. The handwritten rows in this first table have no names, while the generated ones
 * always get a Spanish and a French name. A double dash in an id sets a look apart from its base,
 * as in bicycle--acrobatic, but it does not by itself mean a row belongs to VARIANTS.
 */
const WORN: PictureRow[] = [
  ["backpack", "bag.1 red cream"], ["battery-potato", "food kind=potato"], ["beacon-emblem", "beacon sky lemon"], ["bicycle", "bike.0 red white"],
  ["bicycle--acrobatic", "bike.1 blue gold"], ["black-mane", "mane ink red"], ["blue-card", "card.2 blue white"], ["brazier-sparkorb", "element-bomb red lemon fire"],
  ["bright-orb", "sun-orb white gold"], ["bunch-of-keys", "key-bunch gold copper"], ["camping-kit", "tent orange red"], ["cannonball", "cannonball wine steel"],
  ["catching-charm", "necklace.4 blue red"], ["cellar-key", "key.0 iron red"], ["clear-bell", "clear-bell frost white"], ["coin-purse", "bag.4 green gold"],
  ["colossal-sparkorb", "colossus wine gold"], ["comet-key", "key.5 violet gold"], ["crossfire-sparkorb", "crossfire ink lemon"], ["crown-pass", "card.1 violet lemon sign=crown"],
  ["dark-orb", "night-orb ink violet"], ["discount-coupon", "ticket.0 lime cream"], ["double-plug", "double-plug gold blue"], ["downpour-sparkorb", "element-bomb blue white water"],
  ["dragon-skull", "skull.1 bone red"], ["ebony-cat", "statue.0 ink gold"], ["echo-camera", "camera ink red"], ["explorer-kit", "pick steel red"],
  ["fishing-rod", "rod red orange"], ["folding-map", "map green red"], ["glass-marble", "marble sky orange"], ["gold-dentures", "teeth gold pink"],
  ["green-sphere", "quaking-sphere green brown"], ["ground-cover", "creeper brown lime"], ["hand-dynamo", "battery.1 orange white"], ["hand-dynamo--twin", "battery.2 violet gold"],
  ["hazel-rod", "dowser copper brown"], ["honest-mirror", "mirror violet sky"], ["item-finder", "device.1 teal gold"], ["journal", "book.0 green gold"],
  ["lift-key", "key.3 gold blue"], ["magnetic-key", "magnetic-key steel red"], ["mapmaker-lens", "lens.0 lime brown"], ["mirl-decoy", "decoy orange cream"],
  ["mirl-doll", "doll.0 sand cream"], ["mirl-flute", "flute.1 brown gold"], ["mirl-radar", "radar red green"], ["mirror-box", "mirror-box gold sky"],
  ["pocket-sinkhole", "sinkhole ink orchid"], ["puzzling-note", "note.3 violet ink"], ["raffle-ticket", "ticket.1 gold red"], ["red-prism", "prism red white"],
  ["restless-pointer", "laser-pointer red white"], ["river-boomerang", "boomerang teal cream"], ["roving-crystal", "roving-crystal orchid white"], ["scanner", "device.3 steel blue"],
  ["snowfield-staff", "staff.1 frost blue"], ["sparkorb-hatchling", "hatchling violet orange"], ["sun-pipes", "flute.2 gold orange"], ["sun-sceptre", "staff.0 orange gold"],
  ["swap-visor", "swap-visor blue lemon"], ["tame-meteorite", "meteorite orange gold"], ["target", "target red white"], ["treasure-pass", "card.3 gold blue"],
  ["wandering-wheel", "wheel blue gold"], ["watering-can", "wateringcan sky gold"],
];

/** Second looks of things above and below; no item is made of them. */
const VARIANTS: PictureRow[] = [
  ["backpack--leather", "bag.1 brown cream"], ["camping-kit--green", "tent green lime"], ["cellar-key--rusty", "key.0 rust red"], ["coin-purse--silk", "bag.4 violet gold"],
  ["echo-camera--silver", "camera steel blue"], ["fishing-rod--sturdy", "rod blue steel"], ["folding-map--torn", "map sand red"], ["glass-marble--green", "marble lime white"],
  ["honest-mirror--gilded", "mirror gold white"], ["item-finder--old", "device.1 rust steel"], ["journal--open", "book.3 green gold"], ["mirl-doll--blue", "doll.0 sky white"],
  ["mirl-radar--amber", "radar gold ink"], ["puzzling-note--sealed", "note.0 violet red"], ["raffle-ticket--mega", "ticket.0 pink violet"], ["scanner--gold", "device.3 gold wine"],
  ["target--blue", "target blue white"], ["watering-can--copper", "wateringcan copper green"],
];

/**
 * Unlike the table of things first listed above, every row here carries its Spanish and French
 * names. English is added where the id says something else or lacks an apostrophe: cook-hat is
 * Chef's Hat, fisher-net is Fishing Net and skating-boots is Ice Skates. Ice-axe gives Piolet
 * twice, since the word is the same in both languages and each has its own position. Many rows
 * share a shape, for example archive-key and safe-key with key.1, which the regional keys below
 * use as well; those always have white as second colour, so white is best avoided here for that
 * shape.
 */
const FOUND: PictureRow[] = [
  ["ruby-ring", "ring.1 red gold", "Anillo de Rubí", "Bague de Rubis"], ["alarm-clock", "clock.0 red steel", "Despertador", "Réveil"],
  ["archive-key", "key.1 gold green", "Llave del Archivo", "Clé des Archives"], ["attic-key", "key.4 copper sky", "Llave del Desván", "Clé du Grenier"],
  ["baker-apron", "apron cream red", "Delantal de Panadero", "Tablier de Boulanger", "Baker's Apron"], ["beach-spade", "shovel red lemon", "Pala de Playa", "Pelle de Plage"],
  ["brass-compass", "compass gold red", "Brújula de Latón", "Boussole de Laiton"], ["bridge-token", "coin.3 iron gold", "Ficha del Puente", "Jeton du Pont"],
  ["captain-log", "book.1 navy gold", "Cuaderno de Bitácora", "Journal de Bord", "Captain's Log"], ["carved-mask", "mask.1 brown lime", "Máscara Tallada", "Masque Sculpté"],
  ["cave-lamp", "lantern gold iron", "Lámpara de Cueva", "Lampe de Grotte"], ["chess-piece", "statue.0 cream gold", "Pieza de Ajedrez", "Pièce d'Échecs"],
  ["choir-book", "book.2 wine gold", "Libro de Coro", "Livre de Chœur"], ["cinema-ticket", "ticket.0 red cream", "Entrada de Cine", "Billet de Cinéma"],
  ["club-card", "card.2 orchid white", "Carnet del Club", "Carte du Club"], ["conductor-whistle", "whistle gold red", "Silbato del Revisor", "Sifflet du Contrôleur", "Conductor's Whistle"],
  ["cook-hat", "chef-hat white cream", "Gorro de Cocinero", "Toque de Cuisinier", "Chef's Hat"], ["dance-shoes", "boots.0 pink white", "Zapatos de Baile", "Chaussures de Danse"],
  ["diver-goggles", "glasses.2 teal navy", "Gafas de Buzo", "Lunettes de Plongée", "Diver's Goggles"], ["diving-helmet", "diving-helmet copper gold", "Escafandra", "Scaphandre"],
  ["doctor-note", "note.1 sky red", "Receta del Médico", "Ordonnance", "Doctor's Note"], ["duel-glove", "glove white gold", "Guante de Duelo", "Gant de Duel", "Duelling Glove"],
  ["engine-part", "engine.0 steel orange", "Pieza de Motor", "Pièce de Moteur"], ["ferry-pass", "card.3 sky white", "Pase del Ferri", "Carte de Ferry"],
  ["red-vase", "vase.2 red steel", "Jarrón Rojo", "Vase Rouge"], ["fisher-net", "net blue cream", "Red de Pescador", "Filet de Pêcheur", "Fishing Net"],
  ["flower-press", "book.0 pink lime", "Prensa de Flores", "Presse à Fleurs"], ["fog-horn", "horncall navy gold", "Cuerno de Niebla", "Corne de Brume", "Foghorn"],
  ["garden-key", "key.2 lime brown", "Llave del Jardín", "Clé du Jardin"], ["gate-lever", "lever iron red", "Palanca de la Verja", "Levier de la Grille"],
  ["globe", "globe blue gold", "Globo Terráqueo", "Globe Terrestre"], ["gold-trophy", "trophy gold red", "Trofeo de Oro", "Trophée d'Or"],
  ["harbour-bell", "bell.0 gold navy", "Campana del Puerto", "Cloche du Port"], ["hourglass", "clock.1 gold sand", "Reloj de Arena", "Sablier"],
  ["ice-axe", "axe.0 sky brown", "Piolet", "Piolet"], ["inn-key", "key.3 brown cream", "Llave de la Posada", "Clé de l'Auberge"],
  ["iron-chest", "chest.1 iron red", "Cofre de Hierro", "Coffre de Fer"], ["model-ship", "sail orchid lemon", "Maqueta de Barco", "Maquette de Bateau"],
  ["lab-badge", "card.1 teal white", "Acreditación del Laboratorio", "Badge du Laboratoire"], ["library-card", "card.0 green cream", "Carnet de Biblioteca", "Carte de Bibliothèque"],
  ["lighthouse-bulb", "bulb lemon steel", "Bombilla del Faro", "Ampoule du Phare"], ["lost-letter", "letter.2 cream red", "Carta Perdida", "Lettre Perdue"],
  ["lumber-axe", "axe.1 steel brown", "Hacha de Leñador", "Hache de Bûcheron", "Lumberjack's Axe"], ["magic-deck", "card.1 red gold sign=star", "Baraja Mágica", "Jeu Magique"],
  ["marching-drum", "drum blue red", "Tambor de Desfile", "Tambour de Parade"], ["master-key", "key.5 gold red", "Llave Maestra", "Passe-partout"],
  ["mill-gear", "gear brown steel", "Rueda del Molino", "Roue du Moulin"], ["mine-cart", "cart iron brown", "Vagoneta", "Wagonnet"],
  ["museum-pass", "card.3 wine cream", "Pase del Museo", "Carte du Musée"], ["night-goggles", "device.4 green ink", "Visor Nocturno", "Lunettes de Nuit"],
  ["old-photo", "photo sand brown", "Foto Antigua", "Vieille Photo"], ["opera-glasses", "glasses.1 gold wine", "Gemelos de Ópera", "Jumelles d'Opéra"],
  ["paint-box", "badgecase brown red", "Caja de Pinturas", "Boîte de Peinture"], ["parcel", "box.0 sand red", "Paquete Postal", "Colis Postal"],
  ["mantel-clock", "clock.2 brown gold", "Reloj de Repisa", "Pendule"], ["postal-bag", "bag.2 leather gold", "Cartera del Cartero", "Sacoche du Facteur"],
  ["puppet", "puppet red lemon", "Marioneta", "Marionnette"], ["radio", "radio red cream", "Radio Portátil", "Radio Portable"],
  ["railway-ticket", "ticket.1 sky cream", "Billete de Tren", "Billet de Train"], ["recipe-book", "book.2 orange cream", "Recetario", "Livre de Recettes"],
  ["safe-key", "key.1 steel violet", "Llave de la Caja Fuerte", "Clé du Coffre-fort"], ["sea-chart", "map sky red", "Carta Náutica", "Carte Marine"],
  ["secret-scroll", "scroll.0 violet gold", "Rollo Secreto", "Rouleau Secret"], ["shop-ledger", "book.1 rust cream", "Libro de Cuentas", "Livre de Comptes"],
  ["signal-flag", "scroll.2 red white", "Bandera de Señales", "Drapeau de Signaux"], ["skating-boots", "skate sky white", "Botas de Patinar", "Patins à Glace", "Ice Skates"],
  ["spyglass", "scope gold brown", "Catalejo", "Longue-vue"], ["kitchen-clock", "clock.3 iron red", "Reloj de Cocina", "Horloge de Cuisine"],
  ["surveyor-scope", "scope steel red", "Teodolito", "Théodolite", "Surveyor's Scope"], ["toolbox", "toolbox orange steel", "Caja de Herramientas", "Boîte à Outils"],
  ["tower-key", "key.4 iron orchid", "Llave de la Torre", "Clé de la Tour"], ["weather-vane", "weathervane copper red", "Veleta", "Girouette"],
  ["wishing-stone", "rock.1 sky white", "Piedra de los Deseos", "Pierre à Souhaits"], ["workshop-wrench", "wrench steel red", "Llave Inglesa", "Clé à Molette"],
];

/**
 * Each pair holds a region's id in small letters and the colour of its keepsakes. The two inner
 * arrays are spread into one flat list, so the split between them has no effect. The colour must
 * be a word that recipes accept, since it is pasted into them unchanged. One more pair here adds
 * one row for each keepsake, six at present.
 */
const REGIONS = [
  ...[["ardel", "green"], ["brenn", "orange"], ["calder", "red"], ["dravik", "violet"], ["esmer", "teal"]],
  ...[["faro", "gold"], ["gyre", "sky"], ["harrow", "brown"], ["ivel", "frost"]],
];

/** What every region prints, strikes or forges. */
const KEEPSAKES = [
  ["chronicle", "book.1", "Crónica de", "Chronique de"], ["key", "key.1", "Llave de", "Clé de"], ["map", "map", "Mapa de", "Carte de"],
  ["medal", "medal.0", "Medalla de", "Médaille de"], ["pass", "card.3", "Pase de", "Laissez-passer de"], ["stamp", "stamps", "Sello de", "Timbre de"],
];

/**
 * The outer flatMap walks the regions and the inner map walks the keepsakes, so nine regions and
 * six things give 54 rows, grouped by region: ardel-chronicle, ardel-key and so on before
 * brenn-chronicle. A plain map outside would leave nine nested arrays, which could not be spread
 * into KEY_ITEMS as rows.
 */
const fromEverywhere = REGIONS.flatMap(([region, colour]) =>
  KEEPSAKES.map(([thing, recipe, es, fr]): PictureRow => {
    // The id keeps the small letters and only the displayed name is capitalised: ardel becomes
    // Ardel. This has to happen first, because the French rule below looks for a capital vowel.
    const place = region[0].toUpperCase() + region.slice(1);
    // French shortens de before a vowel. "Chronique de Ardel" matches at "de " followed by A and
    // becomes "Chronique d'Ardel"; the lookahead only checks the vowel, so the A is kept, and the
    // space goes with the match. "Clé de Brenn" and "Clé de Harrow" stay as they are, since B and
    // H are not in the set. Laissez-passer is untouched because its letters contain no "de " of
    // their own. An accented capital would not match either.
    const french = `${fr} ${place}`.replace(/de (?=[AEIOU])/, "d'");
    // For calder and the map this gives calder-map, "map red white", "Mapa de Calder" and "Carte
    // de Calder". The Spanish name skips the vowel rule, so Ardel stays "Mapa de Ardel".
    return [`${region}-${thing}`, `${recipe} ${colour} white`, `${es} ${place}`, french];
  }),
);

/**
 * Each element yields two rows, a lantern and a token, so a new entry in ELEMENT_WORDS brings both
 * without a change here. The key serves as id prefix and also as the single colour word: fire
 * gives fire-lantern with the recipe "lantern fire". The words in es and fr are placed after the
 * noun as they stand, without agreement, so they must read well after Farolillo and Ficha alike.
 * The effect phrases take their Spanish element words from the same table, so editing a word
 * changes both texts.
 */
const ofEveryElement = Object.entries(ELEMENT_WORDS).flatMap(([element, { es, fr }]): PictureRow[] => [
  [`${element}-lantern`, `lantern ${element}`, `Farolillo ${es}`, `Lampion ${fr}`],
  [`${element}-token`, `badge.1 ${element}`, `Ficha ${es}`, `Jeton ${fr}`],
]);

/**
 * Spreading keeps the order of the parts and removes no duplicates, so an id must not be repeated
 * across them. Handwritten ids must also stay clear of the generated patterns: a row called
 * brenn-map or one ending in -token after an element key would clash with a computed one.
 */
export const KEY_ITEMS: PictureRow[] = [...WORN, ...VARIANTS, ...FOUND, ...fromEverywhere, ...ofEveryElement];

/**
 * The names are written out because no single pattern fits them: Carta del Puente, Carta de la
 * Isla, Carta a Cuadros and Carta con Lazo each join the words differently, and French elisions
 * such as Lettre d'Automne are already in the text. Ids are bare motifs without the word letter,
 * so they mean little outside this list, and fern is an id among the fossils too. Checkered alone
 * has an English name, which spells the word as Chequered while the id keeps the other spelling.
 */
export const LETTERS: PictureRow[] = [
  ["autumn", "", "Carta de Otoño", "Lettre d'Automne"], ["birthday", "", "Carta de Cumpleaños", "Lettre d'Anniversaire"], ["bridge", "", "Carta del Puente", "Lettre du Pont"],
  ["brook", "", "Carta del Arroyo", "Lettre du Ruisseau"], ["castle", "", "Carta del Castillo", "Lettre du Château"], ["checkered", "", "Carta a Cuadros", "Lettre à Carreaux", "Chequered Letter"],
  ["cliff", "", "Carta del Acantilado", "Lettre de la Falaise"], ["comet", "", "Carta del Cometa", "Lettre de la Comète"], ["dawn", "", "Carta del Alba", "Lettre de l'Aube"],
  ["desert", "", "Carta del Desierto", "Lettre du Désert"], ["farewell", "", "Carta de Despedida", "Lettre d'Adieu"], ["feast", "", "Carta de Fiesta", "Lettre de Fête"],
  ["fern", "", "Carta del Helecho", "Lettre de la Fougère"], ["fog", "", "Carta de Niebla", "Lettre de Brume"], ["frost", "", "Carta de Escarcha", "Lettre de Givre"],
  ["garden", "", "Carta del Jardín", "Lettre du Jardin"], ["glade", "", "Carta del Claro", "Lettre de la Clairière"], ["harbour", "", "Carta del Puerto", "Lettre du Port"],
  ["harvest", "", "Carta de Cosecha", "Lettre des Moissons"], ["ink", "", "Carta de Tinta", "Lettre d'Encre"], ["island", "", "Carta de la Isla", "Lettre de l'Île"],
  ["lagoon", "", "Carta de la Laguna", "Lettre du Lagon"], ["lantern", "", "Carta del Farol", "Lettre de la Lanterne"], ["lullaby", "", "Carta de Nana", "Lettre de Berceuse"],
  ["market", "", "Carta del Mercado", "Lettre du Marché"], ["midnight", "", "Carta de Medianoche", "Lettre de Minuit"], ["orchard", "", "Carta del Huerto", "Lettre du Verger"],
  ["peak", "", "Carta de la Cumbre", "Lettre du Sommet"], ["rain", "", "Carta de Lluvia", "Lettre de Pluie"], ["ribbon", "", "Carta con Lazo", "Lettre à Ruban"],
  ["sail", "", "Carta de Vela", "Lettre de Voile"], ["spring", "", "Carta de Primavera", "Lettre de Printemps"], ["striped", "", "Carta a Rayas", "Lettre à Rayures"],
  ["summer", "", "Carta de Verano", "Lettre d'Été"], ["thunder", "", "Carta de Truenos", "Lettre de Tonnerre"], ["winter", "", "Carta de Invierno", "Lettre d'Hiver"],
];

/** What a small machine can grant for a while. */
export const POWERS: PictureRow[] = [
  ["bargain", "", "Poder Ganga", "Pouvoir Rabais"], ["boost", "", "Poder Empuje", "Pouvoir Élan"], ["catch", "", "Poder Captura", "Pouvoir Capture"],
  ["encounter", "", "Poder Encuentro", "Pouvoir Rencontre"], ["exp-points", "", "Poder Experiencia", "Pouvoir Expérience", "Learning Power"], ["friendship", "", "Poder Amistad", "Pouvoir Amitié"],
  ["hatch", "", "Poder Eclosión", "Pouvoir Éclosion"], ["hp-restore", "", "Poder Salud", "Pouvoir Santé", "Health Power"], ["pp-restore", "", "Poder Energía", "Pouvoir Énergie", "Energy Power"],
  ["prize-money", "", "Poder Premio", "Pouvoir Prime", "Prize Power"], ["stealth", "", "Poder Sigilo", "Pouvoir Discrétion"],
];
