/** What the help and the credits say. */
export const HELP_TEXTS: [spanish: string, english: string, french: string][] = [
  // The controls
  ["CONTROLES", "CONTROLS", "CONTRÔLES"],
  ["Moverse", "Move", "Se déplacer"],
  ["Disparar", "Shoot", "Tirer"],
  ["Disparar (o ratón)", "Shoot (or mouse)", "Tirer (ou souris)"],
  ["Soltar un Sparkorb", "Drop a Sparkorb", "Poser un Sparkorb"],
  ["Usar el objeto activo", "Use your active item", "Utiliser l'objet actif"],
  ["Cambiar de Mirlkin", "Swap Mirlkin", "Changer de Mirlkin"],
  ["Inventario y soltar", "Inventory / drop items", "Inventaire / lâcher"],
  [
    "Las teclas se cambian en Opciones, pestaña Controles",
    "Change the keys in Options, Controls tab",
    "Les touches se changent dans Options, onglet Contrôles",
  ],
  [
    "Menús: stick derecho = cursor, A = clic, B = volver",
    "Menus: right stick = cursor, A = click, B = back",
    "Menus : stick droit = curseur, A = clic, B = retour",
  ],
  ["Joystick izquierdo: moverse", "Left stick: move", "Joystick gauche : se déplacer"],
  ["Joystick derecho: disparar", "Right stick: shoot", "Joystick droit : tirer"],
  ["Flechas: disparar", "Arrows: shoot", "Flèches : tirer"],
  ["Mantén AUTO: disparar", "Hold AUTO: shoot", "Maintiens AUTO : tirer"],
  ["Objeto activo y coger", "Use item / pick up", "Objet actif / ramasser"],
  ["Toca: el siguiente · mantén: elegir", "Tap: next · hold: choose", "Touche : suivant · maintiens : choisir"],
  ["Mantén: estadísticas", "Hold: stats", "Maintiens : stats"],
  [
    "Los botones se colocan en Opciones, pestaña Táctil",
    "Move the buttons in Options, Touch tab",
    "Les boutons se placent dans Options, onglet Tactile",
  ],
  ["Q / E: página", "Q / E: page", "Q / E : page"],
  ["LB / RB: página", "LB / RB: page", "LB / RB : page"],

  // A run
  ["PARTIDA", "RUN", "PARTIE"],
  ["Cómo va una partida", "How a run works", "Le déroulement d'une partie"],
  [
    "Cada planta es un mapa de salas por descubrir: verás las que has pisado y sus vecinas. Si hay enemigos, las puertas se cierran hasta que no quede ninguno.",
    "Every floor is full of rooms to explore; the map shows the ones you've entered and their neighbours. If there are enemies, the doors stay shut until you beat them all.",
    "Chaque étage est une carte de salles à découvrir : tu vois celles où tu es entré et leurs voisines. S'il y a des ennemis, les portes restent fermées jusqu'au dernier.",
  ],
  [
    "Vence al jefe de la planta y se abrirá la trampilla que baja a la siguiente.",
    "Beat the floor's boss to open the trapdoor to the next floor.",
    "Bats le boss de l'étage, et la trappe qui descend au suivant s'ouvre.",
  ],
  [
    "Clásico: capítulos de tres plantas. El 2 acaba con un mega jefe, el 3 con {0} y el 4 con {1}: ganarle es la victoria. Más victorias abren los capítulos 5 y 6, el Vacío y el infinito.",
    "Classic: chapters of three floors. The 2nd ends with a mega boss, the 3rd with {0}, the 4th with {1}: beat that one and you win. More wins unlock chapters 5 and 6, the Void and endless mode.",
    "Classique : chapitres de trois étages. Le 2 finit par un méga boss, le 3 par {0}, le 4 par {1} : le battre, c'est gagner. D'autres victoires ouvrent les chapitres 5 et 6, le Néant et l'infini.",
  ],
  [
    "Algunas plantas están malditas: niebla, laberinto, sin mapa u objetos ocultos. En las plantas 1 y 2 de los capítulos 1 a 3, un Sparkorb abre la trampilla agrietada de otra ruta.",
    "Some floors are cursed: fog, a maze, no map, or hidden items. On floors 1 and 2 of chapters 1 to 3, a Sparkorb opens the cracked trapdoor to another route.",
    "Certains étages sont maudits : brouillard, labyrinthe, pas de carte ou objets cachés. Aux étages 1 et 2 des chapitres 1 à 3, un Sparkorb ouvre la trappe fissurée d'une autre route.",
  ],
  [
    "Los corazones rojos son tu vida; los azules, de alma, se gastan antes. Arriba a la izquierda tienes tus Mirlcoins, Sparkorbs y llaves.",
    "Red hearts are your health; blue soul hearts are used up first. Your Mirlcoins, Sparkorbs and keys are at the top left.",
    "Les cœurs rouges sont ta vie ; les cœurs d'âme, bleus, partent en premier. En haut à gauche, tes Mirlcoins, Sparkorbs et clés.",
  ],
  [
    "En la pausa puedes guardar y salir, y seguir otro día, también en otro dispositivo. Cada planta endurece a los enemigos, y los jefes se adaptan a tu fuerza.",
    "From the pause menu you can save and quit, and carry on another day, even on another device. Enemies get tougher with each floor, and bosses adapt to your strength.",
    "En pause, tu peux sauvegarder et quitter, puis reprendre un autre jour, même sur un autre appareil. Les ennemis se renforcent à chaque étage, et les boss s'adaptent à ta force.",
  ],

  // The team
  ["Tu equipo y los tipos", "Your team and the types", "Ton équipe et les types"],
  [
    "Llevas hasta tres Mirlkin, que eliges en el menú, en Mi equipo. Comparten la vida, los objetos y las mejoras.",
    "You take up to three Mirlkin, picked in the menu under My team. They share health, items and upgrades.",
    "Tu emmènes jusqu'à trois Mirlkin, choisis dans le menu, sous Mon équipe. Ils partagent la vie, les objets et les améliorations.",
  ],
  [
    "Cambia de Mirlkin con su tecla o tocando su retrato. Fuera del combate, cuando quieras; en combate, el que se retira descansa 8 segundos.",
    "Swap Mirlkin with their key, or tap their portrait. Out of combat, swap whenever you like; in combat, a Mirlkin you swap out rests for 8 seconds.",
    "Change de Mirlkin avec sa touche ou en touchant son portrait. Hors combat, quand tu veux ; en combat, celui qui sort se repose 8 secondes.",
  ],
  [
    "Los tipos cuentan en tus disparos y en los golpes que recibes: súper eficaz hace ×1,5 y poco eficaz ×0,67. Nadie es inmune a nada.",
    "Types matter for your shots and for the hits you take: a strong hit deals ×1.5 damage, a weak hit ×0.67. Nobody is immune to anything.",
    "Les types comptent pour tes tirs et pour les coups reçus : un coup fort fait ×1,5, un coup faible ×0,67. Personne n'est immunisé.",
  ],
  [
    "Marca verde sobre un enemigo: tu tipo le hace mucho. Roja: le hace poco. Al empezar cada planta, un cartel dice a quién de tu equipo le va mejor.",
    "A green mark over an enemy means strong hits; a red one, weak hits. When a floor begins, a card shows who on your team does best there.",
    "Marque verte sur un ennemi : ton type lui fait très mal. Rouge : peu. Au début de chaque étage, une fiche dit qui de ton équipe y sera le mieux.",
  ],
  [
    "Cada tipo da un efecto a tus disparos: quemar, congelar, rayos, atravesar... Los Mirlkin evolucionan con el caramelo de evolución y con las piedras.",
    "Each type gives your shots an effect: burning, freezing, lightning, piercing... Mirlkin evolve with the evolution candy and with stones.",
    "Chaque type donne un effet à tes tirs : brûler, geler, foudroyer, transpercer... Les Mirlkin évoluent avec le bonbon d'évolution et les pierres.",
  ],

  // Items
  [
    "Los objetos pasivos se quedan y se suman: busca combinaciones. Las armas cambian tu forma de disparar (rayos, ventiscas, mordiscos, terremotos...) y casi todo se mezcla con ellas.",
    "Passive items last the whole run and stack: look for combos. Weapons change how you shoot (lightning, blizzards, bites, earthquakes...), and nearly everything combines with them.",
    "Les objets passifs durent toute la partie et se cumulent : cherche des combos. Les armes changent ta façon de tirer (éclairs, blizzards, morsures, séismes...) et presque tout se combine avec elles.",
  ],
  [
    "Llevas un objeto activo. Úsalo con su tecla; se recarga al limpiar salas, y lo ves en las rayitas junto a su icono.",
    "You carry one active item. Press its key to use it; it recharges as you clear rooms, as the marks beside its icon show.",
    "Tu portes un objet actif. Utilise-le avec sa touche ; il se recharge en vidant des salles, comme le montrent les traits près de son icône.",
  ],
  [
    "En el Inventario lo ves todo y puedes soltar objetos: X suelta el pasivo elegido y C el activo.",
    "The Inventory shows everything you carry, and you can drop items there: X drops the selected passive, C the active one.",
    "L'Inventaire montre tout, et tu peux y lâcher des objets : X lâche le passif choisi, C l'actif.",
  ],
  [
    "Algunas Ball traen un compañero que lucha a tu lado: hasta 3 a la vez, o más con el objeto {0}. Si no cabe otro, espera en la mochila.",
    "Some Mirl Balls hold a companion who fights at your side: up to 3 at once, or more with the item {0}. If there's no room, the next one waits in your inventory.",
    "Certaines Mirl Balls cachent un compagnon qui combat à tes côtés : jusqu'à 3 à la fois, ou plus avec l'objet {0}. S'il n'y a plus de place, le suivant attend dans l'inventaire.",
  ],
  [
    "Los objetos más fuertes salen en las plantas más hondas, y la suerte los adelanta.",
    "The strongest items appear on deeper floors, and luck makes them turn up sooner.",
    "Les objets les plus forts apparaissent aux étages profonds, et la chance les fait venir plus tôt.",
  ],
  [
    "Algunos objetos se desbloquean con logros de tu cuenta. La Wiki cuenta lo que hace cada uno.",
    "Achievements unlock new items for your account. The Wiki tells you what each one does.",
    "Certains objets se débloquent avec les succès de ton compte. Le Wiki dit ce que fait chacun.",
  ],

  // Rooms
  ["Salas especiales", "Special rooms", "Salles spéciales"],
  ["Tesoro", "Treasure", "Trésor"],
  ["Tienda", "Shop", "Boutique"],
  ["Jefe", "Boss", "Boss"],
  ["Secreta", "Secret", "Secrète"],
  [
    "En la sala del tesoro hay un objeto gratis; en la tienda, objetos y suministros por Mirlcoins. Las dos piden una llave, menos la tienda de la planta 1.",
    "The treasure room holds a free item; the shop sells items and supplies for Mirlcoins. Both need a key, except the shop on floor 1.",
    "La salle au trésor contient un objet gratuit ; la boutique vend objets et provisions contre des Mirlcoins. Les deux demandent une clé, sauf la boutique de l'étage 1.",
  ],
  [
    "Las salas secretas están tras una pared que abre un Sparkorb, y suelen tocar varias salas. Puedes empujar el Sparkorb con tus disparos.",
    "Secret rooms lie behind a wall that a Sparkorb opens, and usually touch several rooms. You can push the Sparkorb with your shots.",
    "Les salles secrètes sont derrière un mur qu'ouvre un Sparkorb, et touchent souvent plusieurs salles. Tu peux pousser le Sparkorb avec tes tirs.",
  ],
  [
    "Tras el jefe puede abrirse una grieta a la sala {0}: objetos muy fuertes a cambio de vida. Quien nunca hizo tratos allí puede dar con la sala {1}, que regala.",
    "After the boss, a rift may open to the {0} room: very strong items in exchange for health. If you've never made a deal there, you may find the {1} room instead, where everything is free.",
    "Après le boss, une faille peut s'ouvrir vers la salle {0} : des objets très forts contre de la vie. Qui n'y a jamais marchandé peut tomber sur la salle {1}, qui offre.",
  ],
  [
    "Cajas, barriles, arbustos y jarrones se rompen a disparos y pueden esconder Mirlcoins, corazones o llaves. Con un Sparkorb sueltan algo más a menudo.",
    "Shoot crates, barrels, bushes and vases to break them: they may hide Mirlcoins, hearts or keys. Blow them up with a Sparkorb and they drop something more often.",
    "Caisses, tonneaux, buissons et vases cassent sous tes tirs et peuvent cacher des Mirlcoins, des cœurs ou des clés. Avec un Sparkorb, ils donnent plus souvent.",
  ],
  [
    "Muy abajo, una de cada cinco salas esconde una emboscada: al limpiarla llega otra oleada a puerta cerrada, y paga el doble de Mirlcoins.",
    "Deep down, one room in five hides an ambush: clear it and a second wave comes behind closed doors, worth twice the Mirlcoins.",
    "Très bas, une salle sur cinq cache une embuscade : une fois vidée, une autre vague arrive portes closes, et paie le double de Mirlcoins.",
  ],

  // Outside of runs
  ["FUERA·ayuda", "OUTSIDE", "AUTOUR"],
  ["Fuera de la partida", "Outside of runs", "En dehors des parties"],
  [
    "Cada partida da fichas según lo lejos que llegues. El Gacha las cambia por Mirlkin de todas las regiones, a veces shiny.",
    "Every run pays tokens for how far you got. The Gacha turns them into Mirlkin from every region, some of them shiny.",
    "Chaque partie donne des jetons selon ton avancée. Le Gacha les échange contre des Mirlkin de toutes les régions, parfois shiny.",
  ],
  [
    "El Mercado vende marcos, títulos, estelas y más por Tickets Dorados, con un regalo al día. De noche abre el de la Banda Brigand, que cobra en medallas.",
    "The Market sells frames, titles, trails and more for Golden Tickets, with a gift every day. At night the Banda Brigand opens its own, and takes medals.",
    "Le Marché vend cadres, titres, traînées et plus encore contre des Tickets Dorés, avec un cadeau par jour. La nuit ouvre celui de la Banda Brigand, payé en médailles.",
  ],
  [
    "Las misiones diarias y semanales pagan fichas y Tickets Dorados cuando las reclamas.",
    "Daily and weekly missions pay tokens and Golden Tickets when you claim them.",
    "Les missions du jour et de la semaine donnent des jetons et des Tickets Dorés quand tu les récupères.",
  ],
  [
    "Cooperativo en línea para hasta 4 jugadores: crea una sala y comparte su código, o entra en la de un amigo desde Amigos.",
    "Online co-op for up to 4 players: create a room and share its code, or join a friend's from Friends.",
    "Coopération en ligne jusqu'à 4 joueurs : crée un salon et partage son code, ou rejoins celui d'un ami depuis Amis.",
  ],
  [
    "La Wiki reúne todos los objetos, enemigos, jefes, tipos, salas y mecánicas del juego.",
    "The Wiki gathers all of the game's items, enemies, bosses, types, rooms and mechanics.",
    "Le Wiki réunit tous les objets, ennemis, boss, types, salles et mécaniques du jeu.",
  ],

  // Credits
  ["Flechas para avanzar", "Arrows to scroll", "Flèches pour défiler"],
  ["Creado por", "Created by", "Créé par"],
  ["El equipo de Gloomwell", "The Gloomwell team", "L'équipe de Gloomwell"],
  [
    "Pensado, escrito, dibujado y compuesto aquí",
    "Imagined, written, drawn and composed right here",
    "Imaginé, écrit, dessiné et composé ici",
  ],
  ["Sprites y retratos", "Sprites and portraits", "Sprites et portraits"],
  [
    "Los dibujan los programas del propio juego",
    "Drawn by the game's own programs",
    "Dessinés par les programmes du jeu",
  ],
  ["Iconos de objetos", "Item icons", "Icônes d'objets"],
  ["Sintetizados nota a nota", "Synthesised note by note", "Synthétisés note à note"],
  ["Licencia {0}", "{0} licence", "Licence {0}"],
  ["Ayudantes", "Helpers", "Assistants"],
  [
    "¡Gracias por probarlo todo antes que nadie!",
    "Thanks for trying everything before anyone else!",
    "Merci d'avoir tout essayé avant tout le monde !",
  ],
  ["Gritos, huellas e iconos de objetos", "Cries, footprints and item icons", "Cris, empreintes et icônes d'objets"],
  ["Salen de los programas del propio juego", "Made by the game's own programs", "Créés par les programmes du jeu"],
  ["Tipografías", "Fonts", "Polices"],
  [
    "Chino, japonés y coreano — licencia {0}",
    "Chinese, Japanese and Korean — {0} licence",
    "Chinois, japonais et coréen — licence {0}",
  ],
  ["Resto de idiomas — licencia {0}", "Other languages — {0} licence", "Autres langues — licence {0}"],
  ["Efectos de sonido", "Sound effects", "Effets sonores"],
  ["Artistas por Mirlkin", "Artists, Mirlkin by Mirlkin", "Artistes, Mirlkin par Mirlkin"],
  ["Licencia CC0 — dominio público", "CC0 licence — public domain", "Licence CC0 — domaine public"],
  [
    "Licencia CC BY 3.0 — con atribución",
    "CC BY 3.0 licence — with attribution",
    "Licence CC BY 3.0 — avec attribution",
  ],
  ["Aviso legal", "Legal notice", "Mentions légales"],
  ["Aviso legal y privacidad", "Legal notice and privacy", "Mentions légales et vie privée"],
  [
    "Todas las criaturas, lugares y personajes son inventados.",
    "All creatures, places and characters are invented.",
    "Les créatures, lieux et personnages sont inventés.",
  ],
  [
    "Ninguna criatura ha sufrido daños: al caer, vuelven a su pozo.",
    "No creature was harmed: when they fall, they go home to their well.",
    "Aucune créature n'a été blessée : vaincues, elles rentrent dans leur puits.",
  ],
  ["Gracias por jugar", "Thank you for playing", "Merci d'avoir joué"],
  [
    "Inicia sesión o juega como invitado para recibir el premio de los créditos",
    "Sign in or play as a guest to get the credits reward",
    "Connecte-toi ou joue en invité pour recevoir la récompense des crédits",
  ],
  ["¡Gracias por ver los créditos!", "Thank you for watching the credits!", "Merci d'avoir regardé les crédits !"],
  ["Recibiendo el premio...", "Getting your reward...", "Réception de la récompense..."],
  ["No se pudo dar el premio", "Couldn't give you the reward", "Impossible de donner la récompense"],
  ["¡PREMIO POR VER LOS CRÉDITOS!", "A REWARD FOR WATCHING!", "RÉCOMPENSE DES CRÉDITS !"],
  ["2 tiradas ×10 · banners normales", "2 ×10 draws · normal banners", "2 tirages ×10 · bannières normales"],
  ["1 tirada ×10 · banner MEGA", "1 ×10 draw · MEGA banner", "1 tirage ×10 · bannière MÉGA"],
  [
    "Los Tickets Mega te esperan hasta que abras el banner MEGA",
    "The Mega Tickets are yours to use once you unlock the MEGA banner",
    "Les Tickets Méga t'attendent jusqu'à ce que tu débloques la bannière MÉGA",
  ],
  ["¡Ve al Gacha a usarlos!", "Go to the Gacha and use them!", "Va au Gacha les utiliser !"],
];
