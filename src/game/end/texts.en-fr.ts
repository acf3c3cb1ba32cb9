/** English and French of what the end of a run teaches. */
export const LAST_BLOW_TEXTS: [spanish: string, english: string, french: string][] = [
  ["TE VENCIÓ", "FELLED BY", "VAINCU PAR"],
  ["LE QUEDABA UN {0} %", "IT HAD {0}% LEFT", "IL LUI RESTAIT {0} %"],
  [
    "Su cuerpo hiere: no dejes que te arrincone y dispara de lejos.",
    "Touching it hurts: don't get cornered, and shoot from afar.",
    "Son corps blesse : ne te laisse pas coincer et tire de loin.",
  ],
  [
    "Embiste en línea recta: apártate a un lado en cuanto se prepare.",
    "It charges in a straight line: step aside when it gets ready.",
    "Il charge tout droit : fais un pas de côté dès qu'il se prépare.",
  ],
  [
    "Sus disparos vuelan rectos: esquívalos de lado, no hacia atrás.",
    "Its shots fly straight: dodge sideways, not backwards.",
    "Ses tirs vont tout droit : esquive de côté, pas en arrière.",
  ],
  [
    "Sus disparos te siguen: muévete en círculo hasta que se agoten.",
    "Its shots follow you: run in circles until they fade.",
    "Ses tirs te suivent : tourne en rond jusqu'à ce qu'ils s'épuisent.",
  ],
  [
    "El suelo avisa antes de cada golpe: sal de lo marcado a tiempo.",
    "The floor warns of each blow: leave the marked area in time.",
    "Le sol prévient avant chaque coup : quitte la zone marquée à temps.",
  ],
  [
    "Ese suelo hiere mientras lo pisas: sal de él por lo más corto.",
    "That ground hurts while you stand on it: take the shortest way off.",
    "Ce sol blesse tant que tu y restes : sors-en par le plus court.",
  ],
  [
    "El gas hiere: aléjate y espera a que se disipe.",
    "Gas hurts: back off and wait until it clears.",
    "Le gaz blesse : éloigne-toi et attends qu'il se dissipe.",
  ],
  [
    "Lo que parpadea va a estallar: aléjate cuanto antes.",
    "What blinks will blow up: get away from it.",
    "Ce qui clignote va exploser : éloigne-toi vite.",
  ],
  [
    "Las agujas se paran y estallan: no te quedes cerca de ellas.",
    "The needles stop and burst: don't stay near them.",
    "Les aiguilles s'arrêtent et éclatent : ne reste pas près d'elles.",
  ],
  [
    "Camina con la espiral: entre sus brazos hay sitio.",
    "Walk with the spiral: there is room between its arms.",
    "Marche avec la spirale : il y a de la place entre ses bras.",
  ],
  [
    "Aléjate: cuanto más lejos, más hueco entre disparo y disparo.",
    "Back off: the farther away, the wider the gaps between shots.",
    "Recule : plus tu es loin, plus l'espace entre les tirs grandit.",
  ],
  [
    "Una línea anuncia cada embestida: crúzala hacia un lado.",
    "A line announces each charge: step across it, to the side.",
    "Une ligne annonce chaque charge : franchis-la sur le côté.",
  ],
  [
    "Su sombra enseña dónde caerá: no dejes de correr.",
    "Its shadow shows where it'll land: keep running.",
    "Son ombre montre où il tombera : ne t'arrête pas de courir.",
  ],
  [
    "El muro tiene un hueco: búscalo antes de que llegue.",
    "The wall has a gap: find it before it reaches you.",
    "Le mur a une brèche : trouve-la avant qu'il n'arrive.",
  ],
];
