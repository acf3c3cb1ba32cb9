/** The patch notes and their screen. */
export const PATCH_TEXTS: [spanish: string, english: string, french: string][] = [
  ["Notas del parche", "Patch notes", "Notes de version"],
  ["Aún no hay notas", "No notes yet", "Pas encore de notes"],
  ["Novedades", "New", "Nouveautés"],
  ["Cambios", "Changes", "Changements"],
  ["Arreglos", "Fixes", "Corrections"],

  ["Mejor en compañía", "Better together", "Mieux ensemble"],
  [
    "Cooperativo en línea para cuatro: crea una sala y comparte su código.",
    "Online co-op for four: create a room and share its code.",
    "Coopération en ligne à quatre : crée un salon et partage son code.",
  ],
  [
    "Amigos: mira quién está jugando, invítalo a tu sala o pide entrar en la suya.",
    "Friends: see who is playing, invite them to your room or ask to join theirs.",
    "Amis : vois qui joue, invite-le dans ton salon ou demande à entrer dans le sien.",
  ],
  [
    "Clanes de hasta 20 miembros, con rangos, chat propio y vuestra etiqueta junto al nombre.",
    "Clans of up to 20 members, with ranks, their own chat and a tag beside your names.",
    "Des clans de 20 membres au plus, avec des rangs, leur chat et votre étiquette près du nom.",
  ],
  [
    "Chat con todos, con tus amigos y con tu clan.",
    "Chat with everyone, with your friends or with your clan.",
    "Un chat avec tout le monde, avec tes amis et avec ton clan.",
  ],
  [
    "La Liga Orvena: ocho gimnasios, el Cuadrilo y el Campeón, con su propio Ranking.",
    "The Orvena League: eight gyms, the Cuadrilo and the Champion, with its own rankings.",
    "La Ligue Orvena : huit arènes, le Cuadrilo et le Champion, avec son propre classement.",
  ],
  [
    "Once idiomas: elige el tuyo en Opciones > Juego.",
    "Eleven languages: choose yours in Options > Game.",
    "Onze langues : choisis la tienne dans Options > Jeu.",
  ],
  [
    "Si alguien molesta en el chat, puedes silenciarlo o reportarlo.",
    "If someone is a nuisance in the chat, you can mute or report them.",
    "Si quelqu'un dérange dans le chat, tu peux le masquer ou le signaler.",
  ],

  ["Hay vida entre partidas", "Life between runs", "Il y a une vie entre les parties"],
  [
    "Misiones: tres cada día y tres cada semana, con fichas de premio.",
    "Missions: three every day and three every week, paid in tokens.",
    "Missions : trois par jour et trois par semaine, payées en jetons.",
  ],
  [
    "El Gacha: gasta tus fichas y descubre a más de mil Mirlkin, con su versión shiny.",
    "The Gacha: spend your tokens and discover over a thousand Mirlkin, shiny ones too.",
    "Le Gacha : dépense tes jetons et découvre plus de mille Mirlkin, même en shiny.",
  ],
  [
    "El Mercado: marcos, títulos y estelas. De noche abre la Banda Brigand.",
    "The Market: frames, titles and trails. The Banda Brigand opens at night.",
    "Le Marché : cadres, titres et traînées. La nuit, la Banda Brigand ouvre.",
  ],
  [
    "Un regalo cada día; el séptimo seguido trae más.",
    "A gift every day; the seventh in a row brings more.",
    "Un cadeau par jour ; le septième d'affilée en apporte plus.",
  ],
  [
    "Tu Perfil guarda tu mejor partida y la última, con todos sus objetos.",
    "Your Profile keeps your best and latest runs, with all their items.",
    "Ton Profil garde ta meilleure partie et la dernière, avec tous leurs objets.",
  ],
  [
    "Ranking: mira quién va primero y con qué build lo hizo.",
    "Rankings: see who is on top, and with which build.",
    "Classement : vois qui est premier, et avec quel build.",
  ],
  [
    "Dos modos nuevos: la Liga Orvena y la subida al Pico Albar.",
    "Two new modes: the Orvena League and the climb up Pico Albar.",
    "Deux nouveaux modes : la Ligue Orvena et l'ascension du Pico Albar.",
  ],
  [
    "Juegas como invitado desde el primer momento; crea una cuenta cuando quieras conservarlo todo.",
    "Play as a guest right away; create an account when you want to keep it all.",
    "Tu joues en invité dès le début ; crée un compte quand tu veux tout garder.",
  ],
  [
    "Las noticias y las notas de cada versión están en el MENU.",
    "News and the notes of every version are in the MENU.",
    "Les actualités et les notes de chaque version sont dans le MENU.",
  ],

  ["Juega donde quieras", "Play wherever you like", "Joue où tu veux"],
  [
    "Controles táctiles que puedes mover y cambiar de tamaño.",
    "Touch controls that you can move and resize.",
    "Des contrôles tactiles que tu peux déplacer et redimensionner.",
  ],
  [
    "Mandos: en las partidas y en todos los menús.",
    "Gamepads: in runs and in every menu.",
    "Manettes : en partie et dans tous les menus.",
  ],
  [
    "La partida se guarda sola: sigue donde la dejaste.",
    "Runs save themselves: pick up where you left off.",
    "La partie se sauvegarde seule : reprends où tu t'es arrêté.",
  ],
  [
    "Al caer, sabrás quién te venció y cómo responderle la próxima vez.",
    "When you fall, you learn who beat you and how to answer next time.",
    "Quand tu tombes, tu sais qui t'a battu et comment répondre la prochaine fois.",
  ],
  [
    "El juego pregunta antes de hacer algo que no tiene vuelta atrás.",
    "The game asks before anything that can't be undone.",
    "Le jeu demande avant de faire ce qui est irréversible.",
  ],
  [
    "Las salas llenas van más fluidas, también en el móvil.",
    "Crowded rooms run more smoothly, on phones too.",
    "Les salles bondées sont plus fluides, sur mobile aussi.",
  ],

  ["Un equipo de tres", "A team of three", "Une équipe de trois"],
  [
    "Baja con tres Mirlkin y cámbialos con 1, 2 y 3.",
    "Take three Mirlkin with you and swap them with 1, 2 and 3.",
    "Emmène trois Mirlkin et échange-les avec 1, 2 et 3.",
  ],
  [
    "La Mirlbook reúne a todas las criaturas, con buscador y favoritos.",
    "The Mirlbook gathers every creature, with search and favourites.",
    "Le Mirlbook réunit toutes les créatures, avec recherche et favoris.",
  ],
  [
    "Tabla de tipos: quién es fuerte contra quién.",
    "Type chart: who is strong against whom.",
    "Table des types : qui est fort contre qui.",
  ],
  [
    "El tendero cambia la mercancía por dinero y a veces vende vitaminas.",
    "The shopkeeper restocks for a fee, and sometimes sells vitamins.",
    "Le marchand renouvelle son stock contre de l'argent et vend parfois des vitamines.",
  ],
  [
    "Los ataques de los jefes avisan con más claridad.",
    "Boss attacks now warn more clearly.",
    "Les attaques des boss préviennent plus clairement.",
  ],
  ["Las criaturas te miran a los ojos.", "Creatures look you in the eye.", "Les créatures te regardent dans les yeux."],

  ["Grietas, pactos y salas secretas", "Rifts, deals and secret rooms", "Failles, pactes et salles secrètes"],
  [
    "Tras algunos jefes se abre una grieta: dentro se hacen pactos.",
    "After some bosses a rift opens: inside, deals are made.",
    "Après certains boss, une faille s'ouvre : on y fait des pactes.",
  ],
  [
    "Salas secretas con máquinas que prueban tu suerte.",
    "Secret rooms with machines that try your luck.",
    "Des salles secrètes avec des machines qui tentent ta chance.",
  ],
  ["Plantas con reglas propias.", "Floors with rules of their own.", "Des étages avec leurs propres règles."],
  [
    "Piedras con poderes para tu Mirlkin.",
    "Stones with powers for your Mirlkin.",
    "Des pierres aux pouvoirs pour ton Mirlkin.",
  ],
  [
    "Gorros, gafas y bufandas que se ven en cada criatura.",
    "Hats, glasses and scarves that show on every creature.",
    "Des chapeaux, lunettes et écharpes visibles sur chaque créature.",
  ],
  [
    "Opciones de imagen, sonido, controles y accesibilidad.",
    "Options for picture, sound, controls and accessibility.",
    "Des options d'image, de son, de contrôles et d'accessibilité.",
  ],

  ["La mazmorra abre sus puertas", "The dungeon opens its doors", "Le donjon ouvre ses portes"],
  [
    "Plantas distintas en cada partida, con su luz y su tiempo.",
    "Different floors in every run, with their own light and weather.",
    "Des étages différents à chaque partie, avec leur lumière et leur météo.",
  ],
  [
    "Cientos de objetos que se combinan entre sí.",
    "Hundreds of items that combine with each other.",
    "Des centaines d'objets qui se combinent entre eux.",
  ],
  [
    "Jefes que luchan por fases y avisan antes de golpear.",
    "Bosses that fight in phases and warn before they strike.",
    "Des boss qui combattent par phases et préviennent avant de frapper.",
  ],
  [
    "Armas diferentes para cada criatura.",
    "Different weapons for each creature.",
    "Des armes différentes pour chaque créature.",
  ],
  [
    "Música y sonidos compuestos para cada lugar.",
    "Music and sounds composed for each place.",
    "Musique et sons composés pour chaque lieu.",
  ],
];
