/** What items say when they do something. */
export const ITEM_EFFECT_TEXTS: [spanish: string, english: string, french: string][] = [
  ["¡{0} se une a ti en esta sala!", "{0} joins you in this room!", "{0} te rejoint dans cette salle !"],
  ["Un enemigo", "An enemy", "Un ennemi"],
  ["¡Revivir te ha salvado!", "Revival has saved you!", "Réanimation t'a sauvé la vie !"],
  ["¡La {0} te cura!", "Your {0} heals you!", "{0} te soigne !"],
  ["¡{0} revive!", "{0} is back on their feet!", "{0} se relève !"],
  ["¡Te queda una vida!", "One life left!", "Il te reste une vie !"],
  ["¡Te quedan {0} vidas!", "{0} lives left!", "Il te reste {0} vies !"],
  ["La {0} suelta {1} monedas", "Your {0} gives {1} coins", "{0} rend {1} pièces"],
  ["La {0} te devuelve el dinero", "Your {0} refunds the purchase", "{0} rembourse l'achat"],

  // What a room lends to the shots in it
  ["disparos que queman", "burning shots", "tirs brûlants"],
  ["disparos que congelan", "freezing shots", "tirs qui gèlent les ennemis"],
  ["disparos con rayos", "shots with lightning", "tirs à éclairs"],
  ["disparos que atraviesan", "piercing shots", "tirs perforants"],
  ["disparos que rebotan", "bouncing shots", "tirs rebondissants"],
  ["disparos teledirigidos", "homing shots", "tirs guidés"],
  ["{0}: disparos teledirigidos", "{0}: homing shots", "{0} : tirs guidés"],
  ["disparos que ralentizan", "slowing shots", "tirs qui ralentissent les ennemis"],
  ["disparos que empujan", "shots that push enemies back", "tirs qui repoussent les ennemis"],
  ["disparos venenosos", "poison shots", "tirs empoisonnés"],
  ["disparos que salpican", "splashing shots", "tirs qui éclaboussent"],
  ["disparos que crecen", "growing shots", "tirs qui grossissent"],

  // Surprises
  ["Daño +1.5", "Damage +1.5", "Dégâts +1,5"],
  ["Cadencia ++", "Fire rate way up", "Cadence en forte hausse"],
  ["Velocidad ++", "Speed way up", "Vitesse en forte hausse"],
  ["Alcance ++", "Range way up", "Portée en forte hausse"],
  ["Suerte +3", "Luck +3", "Chance +3"],
  ["Disparos más rápidos", "Faster shots", "Tirs plus rapides"],

  // Active items
  ["¡Colosal! Daño ×1,5", "Colossal! Damage ×1.5", "Colossal ! Dégâts ×1,5"],
  ["¡Furia! Cadencia ×2", "Fury! Fire rate ×2", "Furie ! Cadence ×2"],
  ["Mapa de la planta al completo", "The whole floor is on the map", "Tout l'étage est sur la carte"],
  ["¡Los enemigos se han dormido!", "The enemies have fallen asleep!", "Les ennemis se sont endormis !"],
  ["No hay ningún enemigo cerca", "No enemies nearby", "Aucun ennemi à proximité"],
  ["te acompañará disparando", "it'll follow you and shoot", "il t'accompagnera en tirant"],

  // Active items that work through weapons and companions
  [
    "¡No puedes salir del gimnasio en pleno combate!",
    "You can't leave the gym in the middle of a fight!",
    "Tu ne peux pas quitter l'arène en plein combat !",
  ],
  ["¡Tus objetos han cambiado!", "Your items have changed!", "Tes objets ont changé !"],
  ["Te falta un Mirlcoin", "You need one more Mirlcoin", "Il te manque un Mirlcoin"],
  ["¡Nada!", "Nothing!", "Rien !"],
  ["No te queda vida para eso", "You don't have enough health for that", "Tu n'as plus assez de vie pour ça"],
];
