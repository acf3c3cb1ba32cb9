/** The encyclopedia's articles on how runs go, and on the player's own creatures. */
export const WIKI_ARTICLE_TEXTS: [spanish: string, english: string, french: string][] = [
  ["LA PARTIDA", "THE RUN", "LA PARTIE"],
  ["Capítulo {0}", "Chapter {0}", "Chapitre {0}"],

  ["Capítulos", "Chapters", "Chapitres"],
  [
    "El modo Clásico se baja por capítulos. Cada uno tiene sus lugares, su gente y alguien al fondo que no piensa dejarte pasar. Qué lugar te toca cambia en cada partida.",
    "Classic mode goes down chapter by chapter. Each has its places, its people, and someone at the bottom who has no intention of letting you pass. Which place you get changes with every run.",
    "Le mode Classique se descend par chapitres. Chacun a ses lieux, ses habitants et, tout au fond, quelqu'un qui n'a pas l'intention de te laisser passer. Le lieu change à chaque partie.",
  ],
  ["3 plantas para calentar", "3 floors to warm up", "3 étages pour s'échauffer"],
  ["3 plantas. Al fondo, un mega jefe", "3 floors. At the bottom, a mega boss", "3 étages. Au fond, un méga boss"],
  ["3 plantas. Al fondo, {0}", "3 floors. At the bottom, {0}", "3 étages. Au fond, {0}"],
  [
    "3 plantas sin tiendas ni tesoros. Al fondo, {0}: ganarle es la victoria",
    "3 floors without shops or treasure rooms. At the bottom, {0}: beat it and you win",
    "3 étages sans boutiques ni trésors. Au fond, {0} : le battre, c'est la victoire",
  ],
  ["2 plantas. Se abre con {0} victorias", "2 floors. Opens with {0} wins", "2 étages. S'ouvre avec {0} victoires"],
  [
    "1 planta. Se abre al vencer a un jefe final del capítulo 5",
    "1 floor. Opens when you beat a final boss of chapter 5",
    "1 étage. S'ouvre en battant un boss final du chapitre 5",
  ],
  ["El Vacío", "The Void", "Le Néant"],
  [
    "1 planta enorme. Se abre al vencer a los dos jefes finales del capítulo 6",
    "1 huge floor. Opens when you have beaten both final bosses of chapter 6",
    "1 étage immense. S'ouvre en battant les deux boss finaux du chapitre 6",
  ],

  ["Maldiciones", "Curses", "Malédictions"],
  [
    "Más o menos una de cada cinco plantas está maldita, y te lo dice al llegar. La primera planta y todo lo que hay más allá del capítulo 4 se libran: allí ya tienes bastante.",
    "About one floor in five is cursed, and tells you so when you arrive. The first floor and everything beyond chapter 4 are spared: down there you have enough to deal with.",
    "Environ un étage sur cinq est maudit, et il te le dit à l'arrivée. Le premier étage et tout ce qui suit le chapitre 4 y échappent : là-bas, tu as déjà de quoi faire.",
  ],

  ["Ruta alternativa", "The alternative route", "La route alternative"],
  [
    "En las dos primeras plantas de los capítulos 1 a 3, al caer el jefe, fíjate bien en el suelo: hay una trampilla agrietada. Un Sparkorb la abre. Lleva a la cara oculta del capítulo, más dura y con reglas propias; si bajas a solas, su jefe da un objeto más.",
    "On the first two floors of chapters 1 to 3, once the boss has fallen, look closely at the ground: there is a cracked trapdoor. A Sparkorb opens it. It leads to the chapter's hidden side, which is harder and has rules of its own; if you go alone, its boss gives one more item.",
    "Aux deux premiers étages des chapitres 1 à 3, une fois le boss tombé, regarde bien le sol : il y a une trappe fissurée. Un Sparkorb l'ouvre. Elle mène à la face cachée du chapitre, plus dure et avec ses propres règles ; si tu es seul, son boss donne un objet de plus.",
  ],

  ["Dificultad", "Difficulty", "Difficulté"],
  [
    "Con cada planta los enemigos aguantan más. Cada cierto trecho llegan en grupos mayores y corren más. Y a partir de cierto punto también pegan más fuerte: conviene no discutirlo a cuerpo descubierto.",
    "Enemies get tougher with every floor. Now and then they come faster and in larger packs, and from a certain point on they hit harder too: best not to argue at close range.",
    "À chaque étage, les ennemis encaissent mieux. De loin en loin, ils arrivent plus nombreux et plus rapides. Et à partir d'un certain point, ils frappent aussi plus fort : mieux vaut ne pas en débattre de près.",
  ],
  ["Desde la planta {0}", "From floor {0}", "Dès l'étage {0}"],
  ["Medio corazón más en cada golpe", "Half a heart more with every hit", "Un demi-cœur de plus à chaque coup"],
  ["Un corazón más en cada golpe", "A heart more with every hit", "Un cœur de plus à chaque coup"],
  ["Capítulos 4 y siguientes", "Chapter 4 and beyond", "Chapitre 4 et suivants"],
  ["Ningún golpe quita menos de un corazón", "No hit takes less than a heart", "Aucun coup n'enlève moins d'un cœur"],
  ["En cooperativo", "In co-op", "En coop"],
  [
    "Enemigos y jefes aguantan más por cada jugador",
    "Enemies and bosses get tougher with every extra player",
    "Ennemis et boss encaissent plus à chaque joueur de plus",
  ],

  ["Terminar la partida", "Ending a run", "Terminer la partie"],
  [
    "Guardar y salir deja la partida esperando, también en tus otros dispositivos. Terminar partida, en la pausa, la cierra y cobra lo ganado. Las misiones y las recompensas se suman entonces, no antes.",
    "Save and quit keeps the run waiting, on your other devices too. End run, in the pause menu, closes it and pays out what you earned. Missions and rewards are counted then, and not before.",
    "Sauvegarder et quitter laisse la partie en attente, sur tes autres appareils aussi. Terminer la partie, dans la pause, la clôt et te paie tes gains. Missions et récompenses sont comptées à ce moment-là, pas avant.",
  ],
  [
    "Sigues otro día donde estabas",
    "Pick up another day where you left off",
    "Tu reprends un autre jour où tu en étais",
  ],
  [
    "Cobras fichas, Tickets y misiones",
    "Tokens, Tickets and missions pay out",
    "Tu touches tes jetons, tes Tickets et tes missions",
  ],
  ["Si caes", "If you fall", "Si tu tombes"],
  ["Se cobra igual: nada se pierde", "You still get paid: nothing is lost", "Tu es payé quand même : rien n'est perdu"],

  ["Modo infinito", "Endless mode", "Mode infini"],
  [
    "Quien vence a {0} puede quedarse con la victoria o seguir bajando por el {1}. No tiene fondo: se acaba cuando te acabas tú, y la victoria ya no te la quita nadie.",
    "Once you beat {0}, you can take the win or go on down into the {1}. It has no bottom: it ends when you do, and nobody can take the win away from you.",
    "Une fois {0} battu, tu peux garder ta victoire ou continuer à descendre dans le {1}. Il n'a pas de fond : il finit quand tu finis, et la victoire, plus personne ne peut te la prendre.",
  ],
  ["Cada 10 plantas", "Every 10 floors", "Tous les 10 étages"],
  [
    "Un guardián, y un nivel más de dificultad",
    "A guardian, and one more level of difficulty",
    "Un gardien, et un niveau de difficulté de plus",
  ],
  ["Cada nivel", "Each level", "Chaque niveau"],
  ["Cada dos niveles", "Every two levels", "Tous les deux niveaux"],
  ["Medio corazón más de daño", "Half a heart more damage", "Un demi-cœur de dégâts en plus"],
  [
    "Cada mega jefe da más Tickets Mega que el anterior",
    "Each mega boss gives more Mega Tickets than the last",
    "Chaque méga boss donne plus de Tickets Méga que le précédent",
  ],

  ["Zonas del infinito", "Endless mode zones", "Zones du mode infini"],
  [
    "El modo infinito se reparte en ocho zonas de 10 plantas, cada una con su gente y su regla. Su guardián deja tres piezas de la zona: te llevas una. Después vuelven a empezar, más duras.",
    "Endless mode is made up of eight zones of 10 floors, each with its own people and its own rule. Its guardian leaves three pieces of the zone: you take one. After the last zone they start over, harder.",
    "Le mode infini se partage en huit zones de 10 étages, chacune avec ses habitants et sa règle. Son gardien laisse trois pièces de la zone : tu en prends une. Ensuite tout recommence, en plus dur.",
  ],

  ["Cómo llegar a la sala {0}", "The way to the {0} room", "Le chemin de la salle {0}"],
  [
    "La grieta que se abre tras un jefe puede ser violeta o dorada. La dorada es para las manos limpias: basta un pacto de cualquiera del grupo para que no vuelva a abrirse en toda la partida.",
    "The rift that opens after a boss can be violet or golden. The golden one is for clean hands: a single deal by anyone in the party, and it stays shut for the rest of the run.",
    "La faille qui s'ouvre après un boss peut être violette ou dorée. La dorée est pour les mains propres : un seul pacte de n'importe qui dans le groupe, et elle reste close toute la partie.",
  ],
  ["Sin haber visto una sala de pactos", "If you've never seen a deal room", "Sans avoir vu de salle des pactes"],
  ["Una de cada cuatro grietas es dorada", "One rift in four is golden", "Une faille sur quatre est dorée"],
  [
    "Tras verla y marcharte sin firmar",
    "After seeing one and leaving without signing",
    "Après l'avoir vue et quittée sans signer",
  ],
  ["Una de cada dos", "One in two", "Une sur deux"],
  ["Tras un pacto", "After a deal", "Après un pacte"],
  ["Ninguna", "None", "Aucune"],

  ["Pactos", "Deals", "Pactes"],
  [
    "En la sala {0} se paga con vida, así que lo mejor es llegar con vida de sobra. La grieta se fija en cómo peleas: cuanto menos te toquen, más probable es que se abra.",
    "In the {0} room you pay with your health, so it's best to arrive with plenty. The rift watches how you fight: the fewer hits you take, the more likely it is to open.",
    "Dans la salle {0}, on paie de sa vie : mieux vaut arriver avec de la marge. La faille observe ta façon de te battre : moins on te touche, plus elle a de chances de s'ouvrir.",
  ],
  ["Siempre", "Always", "Toujours"],
  ["Sin golpes del jefe", "Untouched by the boss", "Sans coup du boss"],
  ["Sin golpes en toda la planta", "Untouched on the whole floor", "Sans coup de tout l'étage"],
  ["Con un objeto oscuro encima", "Carrying a dark item", "Avec un objet obscur sur toi"],
  ["Justo después de otra grieta", "Right after another rift", "Juste après une autre faille"],
  ["Cuatro veces menos probable", "Four times less likely", "Quatre fois moins probable"],
  [
    "Primera planta, y del capítulo 5 en adelante",
    "First floor, and from chapter 5 on",
    "Premier étage, et à partir du chapitre 5",
  ],
  ["Nunca", "Never", "Jamais"],

  ["La furia de {0}", "The fury of {0}", "La fureur de {0}"],
  [
    "Una de cada diez visitas a la sala {0} no es una visita: es una trampa. {1} cierra el libro de cuentas y ataca. Pasa como mucho una vez por partida.",
    "One visit in ten to the {0} room is no visit: it's a trap. {1} shuts the ledger and attacks. It happens once per run at most.",
    "Une visite sur dix à la salle {0} n'en est pas une : c'est un piège. {1} referme son livre de comptes et attaque. Cela n'arrive qu'une fois par partie, au plus.",
  ],
  ["Si lo vences", "If you beat it", "Si tu le bats"],
  ["Huye y deja caer {0}", "It flees and drops {0}", "Il fuit et laisse tomber {0}"],
  ["Si ya lo llevas", "If you already have it", "Si tu l'as déjà"],
  ["Deja un objeto de jefe", "It leaves a boss item", "Il laisse un objet de boss"],

  ["Lo que hay en el suelo", "What's on the floor", "Ce qu'il y a au sol"],
  [
    "Los disparos de cada tipo dejan su marca donde caen: llamas, escarcha, telarañas... Esas son de adorno. Otras hieren o frenan: las ponen los jefes, algunas plantas y algún enemigo al morir.",
    "Shots leave their type's mark where they land: flames, frost, webs... Those are just for show. Others hurt or slow you: they come from bosses, some floors, and some enemies when they die.",
    "Les tirs de chaque type laissent leur marque là où ils tombent : flammes, givre, toiles... Celles-là sont pour la beauté. D'autres blessent ou ralentissent : celles des boss, de certains étages et d'ennemis qui meurent.",
  ],
  ["Gas, ácido, fuego y lava", "Gas, acid, fire and lava", "Gaz, acide, feu et lave"],
  ["Hieren mientras los pisas", "They hurt while you stand in them", "Ils blessent tant que tu marches dessus"],
  ["Telarañas, matas y arena", "Webs, bushes and sand", "Toiles, buissons et sable"],
  ["Te frenan", "They slow you down", "Ils te ralentissent"],
  ["Es lo que más frena", "The strongest slow of all", "Rien ne ralentit davantage"],
  ["Marcas de adorno", "Harmless marks", "Marques décoratives"],
  ["Se quitan en Opciones", "Switch them off in Options", "À désactiver dans Options"],

  ["Qué sueltan los rompibles", "What breakables drop", "Ce que lâchent les décors à casser"],
  [
    "Romper cosas es gratis y a veces sale a cuenta. Cada sala da como mucho dos Mirlcoins así. Con un Sparkorb hay una oportunidad más cuando no sale nada.",
    "Breaking things is free, and sometimes it pays: up to two Mirlcoins per room. If nothing comes out, a Sparkorb gives you a second chance.",
    "Casser des choses est gratuit, et parfois rentable. Chaque salle donne deux Mirlcoins ainsi, au plus. Avec un Sparkorb, tu as une chance de plus quand rien ne sort.",
  ],

  ["Recompensas", "Rewards", "Récompenses"],
  [
    "Cada partida que acaba, bien o mal, paga a tu cuenta. Cuanto más hondo llegues, más.",
    "Every run that ends, well or badly, pays into your account. The deeper you get, the more.",
    "Chaque partie qui finit, bien ou mal, rapporte à ton compte. Plus tu descends, plus elle rapporte.",
  ],
  [
    "30 por jugar, 15 por planta y 3 por cada 10 bajas",
    "30 for playing, 15 per floor and 3 for every 10 kills",
    "30 pour jouer, 15 par étage et 3 tous les 10 K.O.",
  ],
  ["Victoria", "Victory", "Victoire"],
  ["300 fichas más", "300 more tokens", "300 jetons de plus"],
  [
    "2 Tickets Mega los primeros; después, más",
    "2 Mega Tickets for the first ones; then more",
    "2 Tickets Méga pour les premiers ; ensuite, plus",
  ],
  ["5 Tickets Mega y el banner MEGA", "5 Mega Tickets and the MEGA banner", "5 Tickets Méga et la bannière MÉGA"],

  [
    "Hasta cuatro jugadores en la misma mazmorra. Los Mirlcoins, los Sparkorbs y las llaves llegan a todos, y los objetos de los jefes se eligen por turnos.",
    "Up to four players in the same dungeon. Everyone gets the Mirlcoins, Sparkorbs and keys, and the bosses' items are chosen in turns.",
    "Jusqu'à quatre joueurs dans le même donjon. Mirlcoins, Sparkorbs et clés profitent à tous, et les objets des boss se choisissent à tour de rôle.",
  ],
  [
    "Vuelves en la planta siguiente con un corazón",
    "You come back on the next floor with one heart",
    "Tu reviens à l'étage suivant avec un cœur",
  ],
  [
    "Un objeto para cada uno, 15 segundos por turno",
    "One item each, 15 seconds per turn",
    "Un objet chacun, 15 secondes par tour",
  ],
  ["Botín de los jefes", "The bosses' loot", "Butin des boss"],
  ["Para invitar", "To invite", "Pour inviter"],
  [
    "Con el código de la sala o desde Amigos",
    "With the room's code, or from Friends",
    "Avec le code du salon, ou depuis Amis",
  ],

  ["Liga Orvena", "Orvena League", "Ligue Orvena"],
  [
    "Ocho gimnasios, cada uno de un tipo, con {0} oleadas y un líder. Después, el {1} y el campeón, {2}. Aquí no hay mapa que explorar: solo la siguiente pelea.",
    "Eight gyms, each of one type, with {0} waves and a leader. After them, the {1} and the champion, {2}. There is no map to explore here: only the next fight.",
    "Huit arènes, chacune d'un type, avec {0} vagues et un champion d'arène. Ensuite, le {1} et le Champion, {2}. Ici, pas de carte à explorer : juste le prochain combat.",
  ],
  ["Pico Albar", "Pico Albar", "Pico Albar"],
  [
    "Tres tramos de nieve, viento y hielo que resbala. En la cima espera {0} con seis Mirlkin: retira al que tu tipo gana y cura a uno, una sola vez. Es lo más alto que se puede llegar.",
    "Three stretches of snow, wind and slippery ice. {0} waits at the top with six Mirlkin, calls back whichever your type beats, and heals one of them, once. It's as high as anyone can get.",
    "Trois étapes de neige, de vent et de glace qui glisse. Au sommet attend {0} avec six Mirlkin : celui que ton type domine est rappelé, et l'un d'eux est soigné, une seule fois. On ne peut pas monter plus haut.",
  ],

  // The player's creatures
  ["Tabla de tipos", "Type chart", "Table des types"],
  [
    "Contra quién es súper eficaz cada tipo. Un golpe súper eficaz hace ×1,5 de daño; uno poco eficaz, ×0,67. Vale para tus disparos y también para los golpes que recibes. Nadie es inmune a nada.",
    "Which types each type hits hard. A strong hit deals ×1.5 damage; a weak hit, ×0.67. It works the same for your shots and for the hits you take. Nobody is immune to anything.",
    "Les types que chaque type frappe fort. Un coup fort fait ×1,5 de dégâts ; un coup faible, ×0,67. Cela vaut pour tes tirs comme pour les coups que tu reçois. Personne n'est immunisé contre rien.",
  ],
  ["Tu equipo", "Your team", "Ton équipe"],
  [
    "Bajas con hasta {0} Mirlkin y peleas con uno. Comparten la vida, los objetos y las mejoras, pero cada cual dispara a su manera. Cambiar a tiempo es media victoria.",
    "You take up to {0} Mirlkin with you and fight with one at a time. They share health, items and upgrades, but each shoots in its own way. A well-timed swap is half the battle.",
    "Tu descends avec {0} Mirlkin au plus et tu te bats avec un seul. Ils partagent la vie, les objets et les améliorations, mais chacun tire à sa façon. Changer à temps, c'est la moitié de la victoire.",
  ],
  ["Fuera del combate", "Out of combat", "Hors combat"],
  ["Cambias cuando quieras", "Swap whenever you like", "Tu changes quand tu veux"],
  ["En combate", "In combat", "En combat"],
  [
    "El que se retira descansa {0} segundos",
    "A Mirlkin you swap out rests for {0} seconds",
    "Celui qui se retire se repose {0} secondes",
  ],
  ["El que entra", "The one stepping in", "Celui qui entre"],
  ["Un instante sin que nada te hiera", "Can't be hurt for a moment", "Un instant où rien ne te blesse"],

  ["Niveles de tus Mirlkin", "Your Mirlkin's levels", "Niveaux de tes Mirlkin"],
  [
    "Tus Mirlkin suben de nivel con cada baja y evolucionan por el camino. Los del banquillo también aprenden mirando. Los niveles duran lo que dura la partida.",
    "Your Mirlkin level up with their kills, and evolve on the way. Those on the bench learn too, by watching. Levels last as long as the run does.",
    "Tes Mirlkin montent de niveau avec leurs victoires et évoluent en chemin. Ceux du banc apprennent aussi, en regardant. Les niveaux durent le temps de la partie.",
  ],
  ["Nivel máximo", "Highest level", "Niveau maximum"],
  [
    "+{0} de daño, algo más de cadencia y de velocidad, y cura medio corazón",
    "+{0} damage, a little more fire rate and speed, and half a heart healed",
    "+{0} de dégâts, un peu plus de cadence et de vitesse, et un demi-cœur soigné",
  ],
  ["Primera evolución", "First evolution", "Première évolution"],
  [
    "Nivel {0}, o {1} si solo evoluciona una vez",
    "Level {0}, or {1} if it evolves only once",
    "Niveau {0}, ou {1} s'il n'évolue qu'une fois",
  ],
  ["Segunda evolución", "Second evolution", "Deuxième évolution"],
  ["En el banquillo", "On the bench", "Sur le banc"],
  ["{0} de la experiencia", "{0} of the experience", "{0} de l'expérience"],

  ["Ventajas de los shinys", "What shinies are good for", "Les atouts des shiny"],
  [
    "Un Mirlkin shiny no solo brilla: es un poco mejor en todo, y el doble de mejor en lo que mejor se le da.",
    "A shiny Mirlkin doesn't only shine: it's a little better at everything, and twice that at what it does best.",
    "Un Mirlkin shiny ne fait pas que briller : il est un peu meilleur en tout, et le double là où il excelle.",
  ],
  ["Shinys especiales", "Special shinies", "Shiny spéciaux"],
  [
    "Los Mega del Gacha pueden salir con un color que no existe en la naturaleza. Cada color trae su regalo: un segundo tipo para los disparos, un objeto de salida, o las dos cosas.",
    "The Gacha's Megas may come in a colour that doesn't exist in nature. Each colour brings a gift: a second type for their shots, an item to start with, or both.",
    "Les Méga du Gacha peuvent sortir dans une couleur qui n'existe pas dans la nature. Chaque couleur a son cadeau : un second type pour les tirs, un objet de départ, ou les deux.",
  ],
  ["Amuleto Iris", "Iris Amulet", "Amulette Iris"],
  [
    "Se gana al completar la Mirlbook entera, sin contar shinys ni Mega. Dobla para siempre la probabilidad de que salga algo que brille.",
    "Earned by completing the whole Mirlbook, not counting shinies and Megas. It doubles your chance of drawing a shiny, forever.",
    "Se gagne en complétant tout le Mirlbook, sans compter shiny ni Méga. Elle double pour toujours la chance de tirer quelque chose qui brille.",
  ],
  [
    "Salen de algunas Ball y luchan a tu lado sin pedir nada. Unos disparan, otros giran a tu alrededor, otros traen monedas. No se pueden herir.",
    "They come out of some Mirl Balls and fight at your side, asking for nothing in return. Some shoot, some circle you, some bring coins. They can't be hurt.",
    "Ils sortent de certaines Mirl Balls et se battent à tes côtés sans rien demander. Les uns tirent, d'autres tournent autour de toi, d'autres rapportent des pièces. Rien ne peut les blesser.",
  ],
  ["Si no caben", "If there is no room", "S'il n'y a plus de place"],
  [
    "Esperan en la mochila a que quede sitio",
    "They wait in your inventory until there is",
    "Ils attendent leur tour dans l'inventaire",
  ],
  [
    "Al evolucionar, tu Mirlkin gana vida, daño y tamaño. Llega solo al subir de nivel, pero un caramelo o una piedra lo adelantan. Si ya no puede evolucionar más, el caramelo le sienta bien igualmente.",
    "When it evolves, your Mirlkin gains health, damage and size. It happens by itself as it levels up, but a candy or a stone speeds things along. If it can't evolve any further, the candy still does it good.",
    "En évoluant, ton Mirlkin gagne en vie, en dégâts et en taille. Cela vient tout seul avec les niveaux, mais un bonbon ou une pierre l'avance. S'il ne peut plus évoluer, le bonbon lui fait du bien quand même.",
  ],
];
