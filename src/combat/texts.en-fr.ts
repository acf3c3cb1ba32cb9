/** What fights, wares and companions say. */
export const COMBAT_TEXTS: [spanish: string, english: string, french: string][] = [
  ["¡SÚPER EFICAZ!", "STRONG HIT!", "COUP FORT !"],
  ["POCO EFICAZ", "WEAK HIT", "COUP FAIBLE"],
  ["¡TE AFECTA MUCHO!", "THAT HURTS A LOT!", "ÇA FAIT TRÈS MAL !"],
  ["RESISTES", "RESISTED", "TU RÉSISTES"],
  ["¡ESQUIVAS!", "DODGED!", "ESQUIVÉ !"],
  ["MUY BUENO", "VERY GOOD", "TRÈS BON"],
  ["FLOJO", "WEAK", "FAIBLE"],
  ["NORMAL", "NORMAL", "NORMAL"],

  ["Corazón", "Heart", "Cœur"],
  ["Cura un corazón.", "Heals one heart.", "Soigne un cœur."],
  ["Medio corazón", "Half a heart", "Demi-cœur"],
  ["Cura medio corazón.", "Heals half a heart.", "Soigne un demi-cœur."],
  ["Corazón de alma", "Soul Heart", "Cœur d'âme"],
  [
    "Vida extra (azul): se pierde primero y no se cura.",
    "Extra health (blue): used up first, and can't be healed.",
    "Vie en plus (bleue) : elle part en premier et ne se soigne pas.",
  ],
  ["Sparkorb (bomba)", "Sparkorb (bomb)", "Sparkorb (bombe)"],
  [
    "Una bomba más: se coloca con Q, rompe rocas y abre salas secretas.",
    "One more Sparkorb. Drop it with Q to break rocks and open secret rooms.",
    "Un Sparkorb de plus. Pose-le avec Q pour casser les rochers et ouvrir les salles secrètes.",
  ],
  ["Llave", "Key", "Clé"],
  [
    "Abre salas del tesoro, tiendas y cofres dorados.",
    "Opens treasure rooms, shops and golden chests.",
    "Ouvre les salles au trésor, les boutiques et les coffres dorés.",
  ],
  ["Una moneda.", "One coin.", "Une pièce."],
  ["Pepita", "Nugget", "Pépite"],
  ["Vale cinco Mirlcoins.", "Worth five Mirlcoins.", "Vaut cinq Mirlcoins."],
  ["Cofre", "Chest", "Coffre"],
  [
    "Al comprarlo se abre: monedas, bombas, llaves o, rara vez, un objeto.",
    "Opens when you buy it: coins, Sparkorbs, keys or, rarely, an item.",
    "S'ouvre à l'achat : pièces, Sparkorbs, clés ou, rarement, un objet.",
  ],
  ["Cofre dorado", "Golden chest", "Coffre doré"],
  [
    "Necesita una llave; casi siempre da un objeto.",
    "Needs a key; nearly always holds an item.",
    "Il faut une clé ; il contient presque toujours un objet.",
  ],
  [
    "Ya tienes todos los corazones de alma",
    "You can't hold any more soul hearts",
    "Tu ne peux pas porter plus de cœurs d'âme",
  ],
  ["Necesitas una llave", "You need a key", "Il te faut une clé"],

  ["¡Aguantas con tu último aliento!", "You're hanging on by a thread!", "Tu tiens à un fil !"],
  [
    "¡Equipo lleno ({0} compañeros)! El nuevo espera en la Mochila",
    "Team full ({0} companions)! The new one waits in your inventory",
    "Équipe complète ({0} compagnons) ! Le nouveau attend dans l'inventaire",
  ],
  [
    "Sale un compañero que esperaba en la Mochila",
    "A companion waiting in your inventory joins you",
    "Un compagnon en attente dans l'inventaire te rejoint",
  ],
  [
    "Salen {0} compañeros que esperaban en la Mochila",
    "{0} companions waiting in your inventory join you",
    "{0} compagnons en attente dans l'inventaire te rejoignent",
  ],
  [
    "Un objeto impide que evoluciones. Daño y vida suben",
    "An item stops you from evolving. Damage and health go up instead",
    "Un objet t'empêche d'évoluer. Dégâts et vie augmentent à la place",
  ],
  [
    "Un objeto impide que evoluciones. El daño sube",
    "An item stops you from evolving. Damage goes up instead",
    "Un objet t'empêche d'évoluer. Les dégâts augmentent à la place",
  ],
  [
    "¡Ya no puedes evolucionar! Daño y vida suben",
    "You can't evolve any further! Damage and health go up instead",
    "Tu ne peux plus évoluer ! Dégâts et vie augmentent",
  ],
  [
    "¡Ya no puedes evolucionar! El daño sube",
    "You can't evolve any further! Damage goes up instead",
    "Tu ne peux plus évoluer ! Les dégâts augmentent",
  ],

  // The team and its levels
  ["¡ADELANTE, {0}!", "GO, {0}!", "EN AVANT, {0} !"],
  ["ACTIVO", "ACTIVE", "ACTIF"],
  ["1·2·3 CAMBIAR · INTRO CERRAR", "1·2·3 SWAP · ENTER CLOSE", "1·2·3 CHANGER · ENTRÉE FERMER"],
  ["INTRO CERRAR", "ENTER CLOSE", "ENTRÉE FERMER"],
  ["NV. {0}", "LV. {0}", "NIV. {0}"],
  ["NV.{0}", "LV.{0}", "NIV.{0}"],
  ["NV.MAX", "LV.MAX", "NIV.MAX"],
  ["PASIVA {0}", "PASSIVE {0}", "PASSIF {0}"],
  ["¡Pasiva de tipo: rango {0}!", "Type passive: rank {0}!", "Passif de type : rang {0} !"],
];
