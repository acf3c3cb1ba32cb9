/** The words of the titles. Their order is their number, as with the other looks: it stays as it is. */
import type { Words } from "./look-words";

// biome-ignore format: a word in all its languages, several to a line
export const RANKS: readonly Words[] = [
  ["Entrenador", "Trainer", "Dresseur"], ["Domador", "Tamer", "Dompteur"], ["Explorador", "Explorer", "Explorateur"],
  ["Guardián", "Guardian", "Gardien"], ["Cazador", "Hunter", "Chasseur"], ["Rastreador", "Tracker", "Pisteur"],
  ["Viajero", "Traveler", "Voyageur"], ["Duelista", "Duelist", "Duelliste"], ["Vigía", "Lookout", "Vigie"],
  ["Errante", "Wanderer", "Vagabond"], ["Campeón", "Champion", "Champion"], ["Aprendiz", "Apprentice", "Apprenti"],
  ["Maestro", "Master", "Maître"], ["Estratega", "Strategist", "Stratège"], ["Centinela", "Sentinel", "Sentinelle"],
  ["Pionero", "Pioneer", "Pionnier"], ["Héroe", "Hero", "Héros"], ["Mago", "Mage", "Mage"],
  ["Alquimista", "Alchemist", "Alchimiste"], ["Bardo", "Bard", "Barde"], ["Caballero", "Knight", "Chevalier"],
  ["Ninja", "Ninja", "Ninja"], ["Pirata", "Pirate", "Pirate"], ["Capitán", "Captain", "Capitaine"],
  ["Rey", "King", "Roi"], ["Peregrino", "Pilgrim", "Pèlerin"], ["Criador", "Breeder", "Éleveur"],
  ["Navegante", "Navigator", "Navigateur"], ["Corredor", "Runner", "Coureur"], ["Sabio", "Sage", "Sage"],
  ["Montañero", "Mountaineer", "Alpiniste"], ["Buscador", "Seeker", "Chercheur"], ["Soñador", "Dreamer", "Rêveur"],
  ["Cronista", "Chronicler", "Chroniqueur"], ["Guerrero", "Warrior", "Guerrier"], ["Druida", "Druid", "Druide"],
  ["Paladín", "Paladin", "Paladin"], ["Forastero", "Outsider", "Étranger"],
];

// biome-ignore format: a word in all its languages, several to a line
export const VIRTUES: readonly Words[] = [
  ["Errante", "Wandering", "Errant"], ["Valiente", "Brave", "Vaillant"], ["Sombrío", "Shadowy", "Sombre"],
  ["Dorado", "Golden", "Doré"], ["Eterno", "Eternal", "Éternel"], ["Silencioso", "Silent", "Silencieux"],
  ["Imparable", "Unstoppable", "Inarrêtable"], ["Legendario", "Legendary", "Légendaire"],
  ["Veloz", "Swift", "Véloce"], ["Astuto", "Cunning", "Rusé"], ["Leal", "Loyal", "Loyal"],
  ["Feroz", "Fierce", "Féroce"], ["Brillante", "Brilliant", "Brillant"], ["Solitario", "Lonely", "Solitaire"],
  ["Incansable", "Tireless", "Infatigable"], ["Salvaje", "Wild", "Sauvage"], ["Místico", "Mystic", "Mystique"],
  ["Novato", "Rookie", "Novice"], ["Veterano", "Veteran", "Vétéran"], ["Audaz", "Bold", "Audacieux"],
  ["Sereno", "Serene", "Serein"], ["Temible", "Fearsome", "Redoutable"], ["Curioso", "Curious", "Curieux"],
  ["Celestial", "Celestial", "Céleste"], ["Nocturno", "Nocturnal", "Nocturne"],
  ["Implacable", "Relentless", "Implacable"], ["Afortunado", "Lucky", "Chanceux"], ["Rebelde", "Rebel", "Rebelle"],
  ["Paciente", "Patient", "Patient"], ["Glorioso", "Glorious", "Glorieux"],
];

/** Places that a rank can be from; the regions stand before them. */
// biome-ignore format: a word in all its languages, several to a line
export const PLACES: readonly Words[] = [
  ["del Abismo", "of the Abyss", "de l'Abîme"], ["de la Torre", "of the Tower", "de la Tour"],
  ["del Bosque", "of the Forest", "de la Forêt"], ["de la Cueva", "of the Cave", "de la Grotte"],
  ["del Trueno", "of Thunder", "du Tonnerre"], ["de la Niebla", "of the Mist", "de la Brume"],
  ["de la Luna", "of the Moon", "de la Lune"], ["del Volcán", "of the Volcano", "du Volcan"],
  ["del Glaciar", "of the Glacier", "du Glacier"], ["del Desierto", "of the Desert", "du Désert"],
  ["de la Mansión", "of the Mansion", "du Manoir"], ["del Mar", "of the Sea", "de la Mer"],
  ["del Cielo", "of the Sky", "du Ciel"], ["de las Ruinas", "of the Ruins", "des Ruines"],
  ["del Alba", "of Dawn", "de l'Aube"], ["de la Liga", "of the League", "de la Ligue"],
  ["del Laberinto", "of the Maze", "du Labyrinthe"],
];

// biome-ignore format: a word in all its languages, several to a line
export const ELEMENTS: readonly Words[] = [
  ["Fuego", "Fire", "Feu"], ["Agua", "Water", "Eau"], ["Planta", "Grass", "Plante"],
  ["Eléctrico", "Electric", "Électrique"], ["Hielo", "Ice", "Glace"], ["Lucha", "Fighting", "Combat"],
  ["Veneno", "Poison", "Poison"], ["Tierra", "Ground", "Sol"], ["Volador", "Flying", "Vol"],
  ["Psíquico", "Psychic", "Psy"], ["Bicho", "Bug", "Insecte"], ["Roca", "Rock", "Roche"],
  ["Fantasma", "Ghost", "Spectre"], ["Dragón", "Dragon", "Dragon"], ["Siniestro", "Dark", "Ténèbres"],
  ["Normal", "Normal", "Normal"],
];

// biome-ignore format: a word in all its languages, several to a line
export const CREW_RANKS: readonly Words[] = [
  ["Recluta", "Grunt", "Sbire"], ["Agente", "Agent", "Agent"], ["Ejecutivo", "Executive", "Cadre"],
  ["Científico", "Scientist", "Scientifique"], ["Espía", "Spy", "Espion"], ["Saboteador", "Saboteur", "Saboteur"],
  ["Infiltrado", "Infiltrator", "Infiltré"], ["Vigía", "Lookout", "Guetteur"],
  ["Teniente", "Lieutenant", "Lieutenant"], ["Comandante", "Commander", "Commandant"], ["Matón", "Thug", "Brute"],
  ["Mensajero", "Courier", "Messager"], ["Chantajista", "Blackmailer", "Maître chanteur"],
  ["Ladrón", "Thief", "Voleur"],
];

// biome-ignore format: a word in all its languages, several to a line
export const CREW_VIRTUES: readonly Words[] = [
  ["Sigiloso", "Stealthy", "Furtif"], ["Leal", "Loyal", "Loyal"], ["Despiadado", "Ruthless", "Impitoyable"],
  ["Novato", "Rookie", "Novice"], ["Veterano", "Veteran", "Vétéran"], ["Elegante", "Elegant", "Élégant"],
  ["Torpe", "Clumsy", "Maladroit"], ["Ambicioso", "Ambitious", "Ambitieux"], ["Nocturno", "Nocturnal", "Nocturne"],
  ["Implacable", "Relentless", "Implacable"], ["Escurridizo", "Slippery", "Insaisissable"],
  ["Temido", "Feared", "Redouté"], ["Fiel", "Faithful", "Fidèle"], ["Astuto", "Cunning", "Rusé"],
  ["de Élite", "Elite", "d'Élite"], ["Oscuro", "Dark", "Obscur"], ["Callado", "Quiet", "Discret"],
  ["Codicioso", "Greedy", "Cupide"], ["Tramposo", "Sneaky", "Fourbe"], ["Sin Rostro", "Faceless", "Sans Visage"],
];

/** Where the crew does its business: under the boss's eye, in its city, and at its laundry, which is called The Moth. */
// biome-ignore format: a word in all its languages, several to a line
export const CREW_PLACES: readonly Words[] = [
  ["del Jefe", "of the Boss", "du Boss"], ["de Tiznera", "of Tiznera", "de Tiznera"],
  ["del Casino", "of the Casino", "du Casino"], ["de La Polilla", "of The Moth", "de La Mite"],
  ["del Escondite", "of the Hideout", "de la Planque"], ["de la Guarida", "of the Lair", "du Repaire"],
  ["de la Noche", "of the Night", "de la Nuit"], ["de Isla Ganzúa", "of Picklock Isle", "de l'Île Crochet"],
  ["de Candilar", "of Candilar", "de Candilar"],
];

// biome-ignore format: a line in all its languages
export const CREW_MOTTOS: readonly Words[] = [
  ["¡Nos vemos en el próximo botín!", "Until the next haul!", "Au prochain butin !"],
  ["Al servicio del Jefe", "At the Boss's service", "Au service du Boss"],
  ["Robo con estilo", "Stealing with style", "Voler avec style"],
  ["Nunca me rendiré", "I'll never give up", "Je n'abandonnerai jamais"],
  ["La noche es nuestra", "The night is ours", "La nuit est à nous"],
  ["Mano derecha del Jefe", "The Boss's right hand", "Bras droit du Boss"],
  ["Sin piedad", "No mercy", "Sans pitié"],
  ["Doble golpe", "Double strike", "Double coup"],
  ["Mirlkin robados", "Stolen Mirlkin", "Mirlkin volés"],
  ["Sombra de Tiznera", "Shadow of Tiznera", "Ombre de Tiznera"],
  ["El que ríe el último", "Who laughs last", "Rira bien qui rira le dernier"],
  ["Uniforme negro", "Black uniform", "Uniforme noir"],
  ["Medallas de sobra", "Medals to spare", "Des médailles à revendre"],
  ["Vigilado por la Banda", "Watched by the Band", "Surveillé par la Bande"],
];

/** Those that have fans and friends; they are called the same everywhere. */
// biome-ignore format: a list of names
export const CREATURES = [
  "Zappet", "Zapperion", "Lirbel", "Braskit", "Brasgard", "Burbil", "Regatto", "Magnatto", "Armadur", "Kapibaron",
  "Papiluna", "Tamborin", "Umbralux", "Mirl", "Fosforito", "Bambushido", "Patopotan", "Lampiluna", "Korbotika", "Tentempo",
  "Noktaria", "Sabuelo", "Lebradin", "Axolunda", "Danzamor", "Konstelar", "Brumario", "Lobrego", "Borealys", "Zorroche",
  "Yaguarumbra", "Kalaverina", "Nutrinauta", "Pulpirata", "Trompelefon", "Peluchoso", "Eskobruxa", "Katiuska",
  "Profundrak", "Manatierno",
];
