/**
 * The bodies that creatures are made of. A kit is one kind of animal, plant or thing; a creature's row names its kit,
 * then adds traits, one a slot. The art generator draws from these lines.
 */

export type Limb = "tail" | "wings" | "hands";

/** How a body strikes: the lunge, the timing and the recoil differ. */
export type AttackStyle = "bite" | "slam" | "spin" | "swoop";

interface BodyPlan {
  attack: AttackStyle;
  /** The slots of `TRAITS` that not every body can fill. Heavy bodies and turtles have no other hands than claws. */
  limbs: Limb[];
  /** Never touches the ground, whatever the creature's element. */
  hovers?: true;
}

export const BODY_PLANS = {
  quad: { attack: "bite", limbs: ["tail", "wings"] }, // slim on four legs
  heavy: { attack: "slam", limbs: ["tail", "wings", "hands"] }, // massive on four short legs
  biped: { attack: "bite", limbs: ["tail", "wings", "hands"] }, // small animal standing upright, short arms
  ape: { attack: "slam", limbs: ["tail", "hands"] }, // long arms, short legs, knuckles near the ground
  humanoid: { attack: "spin", limbs: ["tail", "wings", "hands"] }, // slim upright figure in a costume that is its body
  hopper: { attack: "slam", limbs: ["tail", "hands"] }, // sits on long folded hind legs
  seal: { attack: "slam", limbs: [] }, // lies on its belly on flippers
  bird: { attack: "swoop", limbs: ["tail", "wings"] }, // round bird, wings folded at rest
  raptor: { attack: "bite", limbs: ["tail", "wings"] }, // level back on two strong legs, small arms or wings
  dragon: { attack: "swoop", limbs: ["tail", "wings", "hands"] }, // upright dragon, wings behind the back
  batty: { attack: "swoop", limbs: ["tail", "wings"], hovers: true }, // head and little body hung between wings
  serpent: { attack: "bite", limbs: ["tail", "wings"] }, // coil on the floor, raised neck
  fish: { attack: "bite", limbs: ["wings"], hovers: true }, // swims through the air, the body is the head
  manta: { attack: "swoop", limbs: ["tail"], hovers: true }, // flat diamond gliding on its edges
  jelly: { attack: "spin", limbs: [], hovers: true }, // pulsing bell with trailing threads
  octo: { attack: "spin", limbs: [] }, // big head on eight arms
  star: { attack: "spin", limbs: [] }, // five thick arms round a face
  crab: { attack: "slam", limbs: ["tail"] }, // wide low shell, side legs, two claws
  spider: { attack: "bite", limbs: [] }, // round abdomen, arched legs
  beetle: { attack: "slam", limbs: ["wings"] }, // domed wing cases on six legs
  worm: { attack: "bite", limbs: ["wings"] }, // row of round segments on stubby feet
  cocoon: { attack: "slam", limbs: [] }, // upright shell that rocks on its base
  moth: { attack: "swoop", limbs: ["tail"], hovers: true }, // fluffy body under four broad wings
  turtle: { attack: "slam", limbs: ["tail", "hands"] }, // domed shell, four stout legs, short neck
  snail: { attack: "slam", limbs: [] }, // gliding foot with a house on it
  urchin: { attack: "spin", limbs: ["tail"] }, // ball of spines on little feet
  blob: { attack: "slam", limbs: ["hands"] }, // soft drop that wobbles
  plant: { attack: "spin", limbs: ["hands"] }, // bulb or root body on two feet, leaves above
  shroom: { attack: "slam", limbs: ["hands"] }, // stalk with a face under a wide cap
  cactus: { attack: "slam", limbs: ["hands"] }, // ribbed column with two arms
  orb: { attack: "spin", limbs: ["tail", "wings", "hands"], hovers: true }, // floating ball with a face
  golem: { attack: "slam", limbs: ["hands"] }, // blocks stacked into shoulders, fists and a head
  ghost: { attack: "swoop", limbs: ["hands"], hovers: true }, // hem of cloth above the floor, no legs
  spirit: { attack: "spin", limbs: ["hands"] }, // living flame, water or wind with a face and two hands
  relic: { attack: "spin", limbs: ["hands"] }, // an old thing that woke up, on two little feet
} satisfies Record<string, BodyPlan>;

export type BodyPlanKey = keyof typeof BODY_PLANS;

/**
 * What a row may add to its kit. Where it says "of its element", leaves, flames, crystals and so on follow the second
 * element, else the first. Where the head is the whole body, marks of the face take the coat's place.
 */
export const TRAITS = {
  ears: {
    point: "upright triangles", flop: "hanging", round: "round", tall: "as long as the head", leaf: "two leaves", fin: "webbed fins",
    feather: "swept-back feathers", tuft: "short with a brush on top", bat: "very large and thin", feelers: "antennae with knobs", wool: "lost in curls",
  },
  horns: {
    nubs: "two little bumps", pair: "two, curved up", single: "one on the forehead", ram: "rolled beside the head", swept: "two, laid back",
    antlers: "branched", crown: "a ring of short points", nose: "one on the nose",
  },
  crest: {
    flame: "a flame", drop: "a drop that sways", sprout: "two young leaves", flower: "one open flower", berries: "a bunch of berries", bolt: "a jagged tuft",
    crystals: "three crystals", gem: "a gem on the forehead", mohawk: "a stiff comb of hair", plume: "one long curved feather", mane: "hair down to the back",
    band: "a headband with loose ends", bow: "a bow", wisps: "two lights that circle", quiff: "a rolled forelock", halo: "a ring above the head",
    hat: "a pointed hat, soft at the tip", cap: "a rounded cap", star: "a small star", crown: "a little crown", comb: "a red comb", bun: "a round knot of hair",
  },
  back: {
    spikes: "a row of spikes", plates: "a row of plates", flames: "a row of flames", leaves: "four long leaves", crystals: "a cluster of crystals",
    sail: "a sail on ribs", fin: "one tall fin", rocks: "three boulders", wool: "curly wool", cloud: "a small cloud", moss: "a mossy blanket with a flower",
    quills: "long loose quills", reeds: "reeds with brown heads", honey: "dripping comb", snow: "a heap of snow", pack: "a bag with a buckle", coral: "branching coral",
  },
  tail: {
    brush: "as big as the body, soft", thin: "long and thin", thick: "thick to the tip", stub: "a stub", curl: "rolled up", fan: "spread feathers", fin: "a fish's",
    club: "a heavy ball at the end", fork: "split in two", ringed: "long with rings", flame: "a flame at the end", gem: "a stone at the end", leaf: "a leaf at the end",
    tuft: "a tuft at the end", twin: "two of them", lamp: "a light at the end", ribbon: "a long waving band",
  },
  wings: { feather: "feathered", bat: "skin on fingers", bug: "clear with veins", leaf: "two leaves", fin: "swimming fins", cloth: "two flaps of cloth" },
  neck: {
    ruff: "a collar of its element", mane: "thick hair all round", scarf: "a scarf with loose ends", bell: "a bell on a band", beads: "a string of beads",
    bib: "pale fluff on the chest", frill: "a wide stiff frill", cape: "a short cape",
  },
  face: {
    mask: "pale lower half", bandit: "dark band over the eyes", blaze: "pale stripe down the middle", cap: "dark top", patch: "one dark eye patch",
    half: "two colours, split down the middle", pale: "a pale heart round the eyes", cheeks: "two round cheek marks", tears: "a dark line below each eye", skull: "a bone mask",
  },
  coat: {
    plain: "one colour", belly: "pale belly", stripes: "stripes", spots: "spots", saddle: "a dark back", bands: "broad rings", swirl: "one big spiral",
    socks: "legs in another colour", patches: "large irregular patches", stars: "sprinkled lights", cracks: "glowing cracks",
  },
  eyes: { soft: "large and dark", fierce: "slanting", glow: "lit from within", sleepy: "half closed", one: "a single large eye", slit: "two narrow lights", bright: "with a coloured ring" },
  build: { tiny: "smaller than its stage", slim: "narrow", plump: "round", tall: "long legs or neck", long: "stretched body", huge: "fills its frame" },
  hands: { claws: "long claws", fists: "large fists", blades: "scythes for arms", pincers: "heavy pincers", gloves: "pale gloves", drums: "two round drums", fans: "two fans" },
} as const;

export type TraitSlot = keyof typeof TRAITS;
export type Traits = { [Slot in TraitSlot]?: keyof (typeof TRAITS)[Slot] };

export interface Kit {
  plan: BodyPlanKey;
  /** Floats although its plan could stand, or rolls although its plan floats. */
  hovers?: boolean;
}

const kit = (plan: BodyPlanKey): Kit => ({ plan });
const floating = (plan: BodyPlanKey): Kit => ({ plan, hovers: true });
const rolling = (plan: BodyPlanKey): Kit => ({ plan, hovers: false });

/** Beside each stands what every creature of its kind shows, at any age. Some have no creature yet. */
export const KITS = {
  // One family's alone
  zapkin: kit("biped"), // the hero: soft and upright, two long ears that end in glass beads with a spark leaping between them, a third bead on the thin tail
  foxglove: kit("biped"), // dormouse whose tail is a spike of bell flowers, taller than itself
  sovereign: floating("humanoid"), // porcelain face under a wide crescent of horns, robe of night that ends in nothing, two long pale hands, six shards circling behind
  notary: floating("humanoid"), // tall coat of night buttoned to the chin, quill for a horn, an endless contract for a tail, red wax seal on its breast
  mirl: floating("bird"), // little dusk-coloured bird with a night sky on its breast; rings of song widen round it
  wallsnake: kit("serpent"), // a dry-stone wall that learned to crawl, moss in its joints, two lit gaps for eyes
  chainsnake: kit("serpent"), // huge chain links, padlock for a head
  cauldron: kit("relic"), // iron pot whose brew climbs out, with arms of broth
  paperboat: kit("relic"), // folded paper boat, a face under the brim
  skyship: kit("fish"), // whale that is a ship: ribs of planks, sails for fins, figurehead of a face
  gargoyle: kit("dragon"), // crouching stone guard of a roof, spout for a mouth, stone wings
  lighthouse: kit("snail"), // snail whose house is a lighthouse
  abyss: floating("orb"), // hole in the air inside a ring of broken mirrors, one eye far down
  glyph: floating("orb"), // one thick rounded stroke of a letter, with a single eye
  nestcroc: kit("heavy"), // crocodile mother with a hatchling riding on her brow

  // On four slim legs
  fox: kit("quad"), // narrow muzzle, big upright ears, brush tail
  hound: kit("quad"), // square muzzle, hanging ears, straight back
  wolf: kit("quad"), // long muzzle, high shoulders, head carried low
  cat: kit("quad"), // short face, wide cheeks, tail held up
  lynx: kit("quad"), // tufted ears, side whiskers, bobbed tail, large paws
  panther: kit("quad"), // long low body, small round ears, heavy shoulders
  stoat: kit("quad"), // tube of a body on tiny legs, head like a button
  hyena: kit("quad"), // sloping back, thick neck, ragged crest, wide grin
  fawn: kit("quad"), // thin long legs, slender neck, short tail
  gazelle: kit("quad"), // stands on tiptoe, ringed horns, dark side stripe
  lamb: kit("quad"), // ball of wool on dark legs, narrow face
  goat: kit("quad"), // chin beard, slit eyes, short upright tail
  pony: kit("quad"), // arched neck, forelock over one eye, flowing tail
  llama: kit("quad"), // very long woolly neck, sleepy upper lip
  camel: kit("quad"), // humped back that stores something, knobbly knees
  tapir: kit("quad"), // round back, short bendy snout, two-coloured coat
  okapi: kit("quad"), // giraffe's head on a striped rump, long blue tongue
  newt: kit("quad"), // wide smiling head, thick tail, low to the floor
  axolotl: kit("quad"), // branching gills beside the head, tiny feet
  gecko: kit("quad"), // flat head, round toe pads, tail thick at the root
  basilisk: kit("quad"), // lizard on stilts, sail from head to tail
  longneck: kit("quad"), // small head on a swaying neck, round body
  griffin: kit("quad"), // eagle's head and wings on a young cat's body, tail with a brush
  sketch: kit("quad"), // pencil drawing of an animal, unfinished at the edges
  kirin: kit("quad"), // deer's body with scales, whiskers and a cloud at each hoof

  // Heavy on four legs
  bear: kit("heavy"), // round ears, broad back, heavy paws
  badger: kit("heavy"), // flat wide body, striped face, digging claws
  boar: kit("heavy"), // wedge of a head with two tusks, bristles
  tusker: kit("heavy"), // trunk and tusks, domed head, pillar legs
  rhino: kit("heavy"), // armoured folds, horn on the nose
  hippo: kit("heavy"), // barrel with a huge square mouth, tiny ears
  bison: kit("heavy"), // mountain of shoulders, beard, low horns
  yak: kit("heavy"), // curtain of hair to the floor, wide horns
  capybara: kit("heavy"), // calm brick of an animal, blunt muzzle, something always sits on its head
  anteater: kit("heavy"), // long tube of a snout, flag of a tail
  tardigrade: kit("heavy"), // plump water bear, eight stubby legs, a tube for a mouth
  frillhorn: kit("heavy"), // beak, bone frill and horns
  ankylo: kit("heavy"), // flat armoured back, ball at the end of the tail
  crag: kit("heavy"), // beast grown over with stone, moss in its joints
  komodo: kit("heavy"), // huge flat lizard, loose neck skin, forked tongue

  // Upright animals
  mouse: kit("biped"), // round ears larger than the face, thin tail
  squirrel: kit("biped"), // tail curled over its own head, cheeks full
  otter: kit("biped"), // smooth long body, paws folded on the belly
  beaver: kit("biped"), // two front teeth, flat tail, apron belly
  mole: kit("biped"), // shovel hands, pink nose, no visible eyes or very small ones
  meerkat: kit("biped"), // stands guard, dark rings round the eyes
  raccoon: kit("biped"), // masked face, ringed tail, busy fingers
  koala: kit("biped"), // fluffy ears, big oval nose, hugs something
  panda: kit("biped"), // sits on its bottom, dark limbs, pale face
  platypus: kit("biped"), // flat bill, paddle tail, webbed feet
  pangolin: kit("biped"), // coat of overlapping scales, hands held together
  plush: kit("biped"), // patched plush toy, button eyes, stuffing shows at one seam
  imp: kit("biped"), // big head, small horns, thin tail, mischievous grin
  saurian: kit("biped"), // young lizard upright, large head, thick tail
  snapjaw: kit("biped"), // long jaws full of teeth on a small body
  kobold: kit("biped"), // long-nosed little miner, ears like spoons
  troll: kit("biped"), // wide mouth, bulbous nose, moss for hair
  faun: kit("biped"), // goat's legs, curly head, pipes on a cord

  // Long arms
  monkey: kit("ape"), // heart-shaped face, curled tail
  gorilla: kit("ape"), // huge arms and shoulders, small head
  lemur: kit("ape"), // ringed tail, staring round eyes
  sloth: kit("ape"), // slow smile, three hooked claws, hair in a bowl cut
  baboon: kit("ape"), // long striped muzzle, cheek mane
  yeti: kit("ape"), // shaggy from head to foot, only a face shows

  // Hind legs
  rabbit: kit("hopper"), // long ears, round bottom
  jerboa: kit("hopper"), // tiny body on stilts, ears like sails, tail with a brush
  roo: kit("hopper"), // strong tail, small arms, pouch
  frog: kit("hopper"), // eyes on top, mouth from side to side
  toad: kit("hopper"), // flat and warty, heavy eyelids, puffed throat
  cricket: kit("hopper"), // insect with huge hind legs and long feelers, plays on its wings

  // Flippers
  seal: kit("seal"), // smooth, whiskers, tail flippers
  walrus: kit("seal"), // two long tusks, moustache, folds of fat
  manatee: kit("seal"), // soft barrel, kind wrinkled face, paddle tail

  // Birds
  chick: kit("bird"), // ball of down with a beak
  sparrow: kit("bird"), // small, quick, cocked tail
  owl: kit("bird"), // flat round face, huge eyes
  hawk: kit("bird"), // hooked beak, frowning brow
  crow: kit("bird"), // strong straight beak, ragged feathers
  dove: kit("bird"), // small head, full breast
  parrot: kit("bird"), // rolled beak, many colours, long tail
  toucan: kit("bird"), // beak as large as the rest
  pelican: kit("bird"), // pouch under the beak with something in it
  duck: kit("bird"), // broad bill, waddles
  swan: kit("bird"), // long curved neck, wings like a boat
  penguin: kit("bird"), // upright, flippers, white front
  puffin: kit("bird"), // painted beak, sad eyes, orange feet
  rooster: kit("bird"), // comb, wattles, sickle tail
  peafowl: kit("bird"), // tail opened into a wheel with eyes
  hummer: kit("bird"), // tiny, beak like a needle, wings a blur
  woodpeck: kit("bird"), // chisel beak, long skull, stiff tail
  vulture: kit("bird"), // bare neck out of a collar of feathers
  phoenix: kit("bird"), // feathers that end in its element, long tail streamers

  // Two strong legs
  ostrich: kit("raptor"), // small head on a long neck, running legs
  crane: kit("raptor"), // thin legs, long beak, black wing tips
  dodo: kit("raptor"), // heavy hooked beak, useless little wings
  runner: kit("raptor"), // slender hunting lizard, stiff tail
  tyrant: kit("raptor"), // huge head, tiny arms
  duckbill: kit("raptor"), // flat bill, hollow crest that hoots
  wyvern: kit("raptor"), // two legs, two leathery wings, barbed tail

  // Dragons
  inflated: kit("dragon"), // blown-up bathing toy: seams, shiny spots, a valve on its back
  origami: kit("dragon"), // folded paper, sharp creases, nothing round anywhere
  drake: kit("dragon"), // stocky dragon, short muzzle, strong tail
  wyrm: kit("dragon"), // tall dragon, long neck, great wings
  plumed: kit("dragon"), // dragon in feathers, crest and tail like a bird's

  // Between wings
  bat: kit("batty"), // huge ears, fangs, finger wings
  fruitbat: kit("batty"), // fox's face, wrapped in its wings like a coat
  glider: kit("batty"), // skin stretched from hand to foot, large night eyes
  ptero: kit("batty"), // long toothless beak, bone crest, wide thin wings

  // Snakes and water dragons
  snake: kit("serpent"), // smooth coil, flicking tongue
  cobra: kit("serpent"), // spread hood with a sign on it
  rattler: kit("serpent"), // wide head, tail that rattles
  eel: kit("serpent"), // slippery, small eyes, fin all along the back
  seadrake: kit("serpent"), // horse-like head, whiskers, fins along the neck
  seahorse: kit("serpent"), // tube mouth, crown of points, curled tail
  lindworm: kit("serpent"), // furred snake with two small arms

  // Fish and what swims through the air
  minnow: kit("fish"), // small, large eyes, thin fins
  carp: kit("fish"), // big scales, whiskers, rounded fins
  veilfish: kit("fish"), // fins like a dancer's skirts
  puffer: kit("fish"), // round, blows itself up, little beak
  angler: kit("fish"), // lamp on a rod, needle teeth
  shark: kit("fish"), // pointed snout, tall back fin, grin
  sawfish: kit("fish"), // long toothed blade in front
  catfish: kit("fish"), // flat head, four long whiskers
  dolphin: kit("fish"), // smiling beak, smooth arching back
  whale: kit("fish"), // huge mouth, grooved throat, small eyes
  ancient: kit("fish"), // armoured head, stumpy fins like legs
  ray: kit("manta"), // two horns in front, whip tail
  plane: kit("fish"), // tin toy aeroplane, propeller for a nose
  carpet: kit("manta"), // woven carpet with tassels, the pattern is its face
  kite: kit("manta"), // paper diamond with a tail of bows, flown by no one
  jellyfish: kit("jelly"), // clear bell with a light inside
  siphon: kit("jelly"), // sail-shaped float above long curls
  octopus: kit("octo"), // domed head, arms that curl at the ends
  squid: kit("octo"), // pointed mantle with two fins, arms bundled below
  starfish: kit("star"), // five arms, knobbly skin
  flake: kit("star"), // six-pointed ice crystal that turns slowly
  waterwheel: kit("star"), // mossy mill wheel with a face on its hub, always dripping
  sunwheel: kit("star"), // round face with rays of unequal length

  // Claws and many legs
  crab: kit("crab"), // eyes on stalks, one claw larger
  hermit: kit("crab"), // lives in something found: a shell, a helmet, a cup
  lobster: kit("crab"), // long feelers, fan tail, blue-black armour
  scorpion: kit("crab"), // sting carried over the head
  spider: kit("spider"), // furry, four friendly eyes
  weaver: kit("spider"), // small body, very long legs, carries a ball of thread
  tick: kit("spider"), // tiny head on a swollen round body
  ladybird: kit("beetle"), // half a ball, spotted
  stagbeetle: kit("beetle"), // jaws like antlers
  hornbeetle: kit("beetle"), // one forked horn
  scarab: kit("beetle"), // shining shell, rolls a ball of something dear to it
  firefly: kit("beetle"), // lit lower body, soft wing cases
  weevil: kit("beetle"), // long curved snout with feelers on it
  pillbug: kit("beetle"), // seven plates, rolls up into a ball
  ant: kit("beetle"), // three beads for a body, elbowed feelers, carries things
  mantis: kit("humanoid"), // triangular head, folded arms, long wing cases like a coat
  grub: kit("worm"), // plump caterpillar with a round head
  inchworm: kit("worm"), // walks by making an arch of itself
  centipede: kit("worm"), // long, armoured, too many feet
  burrower: kit("worm"), // ringed worm with a round drill mouth
  cocoon: kit("cocoon"), // wrapped in its own thread, only the eyes show
  pod: kit("cocoon"), // closed seed case, a crack with two eyes in it
  egg: kit("cocoon"), // broken eggshell worn like trousers
  moth: kit("moth"), // fur collar, feather feelers, eyes on the wings
  butterfly: kit("moth"), // thin body, painted wings with tails
  bee: kit("moth"), // fat and furry, short wings, sting
  wasp: kit("moth"), // thin waist, long sting, narrow wings
  dragonfly: kit("moth"), // huge eyes, rod of a body, four long wings

  // Shells and spines
  turtle: kit("turtle"), // round shell, beaked mouth
  terrapin: kit("turtle"), // flat shell, long neck, webbed feet
  isleback: kit("turtle"), // carries a landscape: trees, a hut, a hill
  armadillo: kit("turtle"), // banded shell, long ears and snout
  bumper: kit("beetle"), // round fairground car with a rubber rim, a spark at the top of its pole
  snail: kit("snail"), // spiral house, eyes on stalks
  slug: kit("snail"), // no house, frilled edges, bright colours
  nautilus: kit("snail"), // curled chambered shell, bundle of short arms
  hedgehog: kit("urchin"), // pointed face, coat of spines
  porcupine: kit("urchin"), // long striped quills that it can fan out
  burr: kit("urchin"), // prickly seed case, two eyes and a shy smile

  // Soft things, plants, mushrooms
  slime: kit("blob"), // clear drop with something floating inside
  mud: kit("blob"), // heap that drips and has hands
  dough: kit("blob"), // soft white loaf, a dent where someone poked it
  inkblot: kit("blob"), // spilled ink that leaves letters behind
  sprout: kit("plant"), // seedling with a round head
  onion: kit("plant"), // layered bulb, green shoots
  root: kit("plant"), // forked root with a grumpy face, leaves for hair
  blossom: kit("plant"), // face in the middle of petals, leaf skirt
  pitcher: kit("plant"), // hollow jug leaf with a lid, sweet smell
  thistle: kit("plant"), // spiky green collar, purple brush of hair
  gourd: kit("plant"), // fat striped fruit with a twisted stalk
  cotton: kit("plant"), // white tuft in an open pod
  bush: kit("plant"), // walking hedge with eyes in the dark
  toadstool: kit("shroom"), // spotted cap, skirt ring
  morel: kit("shroom"), // tall wrinkled cap like a chef's hat
  puffball: kit("shroom"), // white ball that sneezes spores
  cactus: kit("cactus"), // ribbed, spines, flower on top
  stump: kit("cactus"), // cut tree with rings on its head, two branches for arms
  bamboo: kit("cactus"), // jointed green pole, leaf hands

  // Floating balls
  bomb: rolling("orb"), // round shell, lighter belly, short fuse
  puff: kit("orb"), // down or smoke with a face
  eye: kit("orb"), // one great eye, lids of horn
  gemling: kit("orb"), // faceted stone with small pieces circling it
  planet: kit("orb"), // small world with a ring
  moonlet: kit("orb"), // crescent with a sleeping face
  bubble: kit("orb"), // soap bubble with a rainbow edge and a tiny thing inside
  gyro: kit("orb"), // metal ball in turning hoops
  snowball: rolling("orb"), // packed snow, twig arms, coal eyes
  samara: kit("orb"), // winged maple seed that spins as it comes down
  clockseed: kit("orb"), // dandelion head; a seed flies off now and then

  // Built of pieces
  boulder: kit("golem"), // rough stones held together by will
  windmill: kit("golem"), // windmill that takes itself for a giant, the sails are its arms
  cheese: kit("golem"), // wheel of cheese with blue veins and a champion's belt of rind
  brick: kit("golem"), // piece of wall with a window for a mouth
  clay: kit("golem"), // smooth terracotta figure, thumb prints, carved signs
  treant: kit("golem"), // tree trunk with fists of root, crown of leaves
  berg: kit("golem"), // blocks of ice with something frozen inside
  automaton: kit("golem"), // riveted tin toy, winding key in the back
  scrap: kit("golem"), // pots, pipes and springs that found each other
  bronze: kit("golem"), // old statue, green in the folds, hollow and booming

  // Figures
  monk: kit("humanoid"), // bare head, wide trousers, large hands
  boxer: kit("humanoid"), // bouncing on its toes, huge round fists
  dancer: kit("humanoid"), // long sleeves or petals that swing round it
  mage: kit("humanoid"), // face in the dark of a hood, robe to the floor
  knight: kit("humanoid"), // visor with two lights, plume
  jester: kit("humanoid"), // two-pointed cap with bells, one half of each colour
  puppet: kit("humanoid"), // wooden joints, loose strings that go up to nowhere
  scarecrow: kit("humanoid"), // straw hands, patched sack for a face, hat
  drummer: kit("humanoid"), // beats on its own round belly
  courier: kit("humanoid"), // winged cap, bag, long scarf, always leaning forward
  oracle: kit("humanoid"), // blindfold, many thin bracelets, floating sleeves

  // Ghosts and elements
  sheet: kit("ghost"), // thrown cloth, round eyes, stubby arms
  wraith: kit("ghost"), // torn hood, long fingers, cold eyes
  mask: kit("ghost"), // carved mask in front of a trailing veil
  smokeling: kit("ghost"), // curl of smoke with a hat
  siren: kit("ghost"), // long wet hair that hides all but one eye
  ember: kit("spirit"), // flame body, brighter heart, coal feet
  wave: kit("spirit"), // standing wave with foam for hair
  gust: kit("spirit"), // small whirlwind that keeps leaves and lost things
  spark: kit("spirit"), // ball of light with jagged arms
  djinn: kit("spirit"), // broad chest out of a trail of mist, folded arms, earrings

  // Things that woke up
  fountain: kit("relic"), // stone basin on a foot, the water in it makes the face and the hair
  match: kit("humanoid"), // thin wooden match, its head alight when it is excited
  tumbler: kit("relic"), // round-bottomed doll that always swings upright again
  glass: floating("humanoid"), // hollow figure of blown glass, light falls through it, one hairline crack
  letter: kit("relic"), // sealed envelope: the flap is its mouth, the wax seal its heart
  sock: kit("ghost"), // striped sock with button eyes, its toe folded into a mouth
  glove: kit("relic"), // glove that walks on two fingers, a face on its back
  nutcrack: kit("humanoid"), // painted toy soldier, a jaw as large as its chest
  diver: kit("golem"), // round brass diving helmet with a window, heavy boots, air hose
  heart: kit("relic"), // little tin heart with a flame on top and two ribbons for arms
  speaker: kit("relic"), // wooden loudspeaker, the cone is its mouth, the dials are its eyes
  horse: kit("relic"), // rocking horse, chipped paint, wool mane, rockers for feet
  clam: kit("relic"), // ridged shell that opens like a box, eyes in the dark, a pearl on its tongue
  die: kit("relic"), // old bone die; its face is on whichever side is up
  cards: kit("relic"), // fan of three cards, a face looks out of the middle one
  well: kit("relic"), // old well with a little roof, a pale hand and two eyes over the rim
  broom: kit("relic"), // besom that sweeps by itself, twigs for a skirt
  boot: kit("relic"), // rubber boot, always full of rain, eyes over the rim
  pot: kit("relic"), // clay jar with a lid, something looks out
  lantern: kit("relic"), // glass and iron, a light with a face
  candle: kit("relic"), // short, dripping, its flame is its hair
  totem: kit("relic"), // two or three stacked carved faces
  bell: kit("relic"), // bronze bell; the clapper is its foot
  book: kit("relic"), // open book, ribbon for a tongue, pages for wings
  umbrella: kit("relic"), // paper umbrella that hops on its handle
  hourglass: kit("relic"), // sand runs up and down with its mood
  chest: kit("relic"), // small iron-bound chest with a shy pair of eyes
  mirror: kit("relic"), // oval mirror with a face that is not yours
  top: kit("relic"), // painted spinning top, tilts when it thinks
  compass: kit("relic"), // brass case, its needle is its nose
  harp: kit("relic"), // curved frame, strings for a beard
} satisfies Record<string, Kit>;

export type KitKey = keyof typeof KITS;
