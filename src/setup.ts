/**
 * The map of the program: every module's set-up, one line each, in the order in which they run. A module uses at
 * set-up only what stands above it; everything later is looked up when it is called. A later wrap lies outside an
 * earlier one. A line that only names modules keeps the place of what is not built yet.
 */
import { setupOfflineAccount } from "./account/offline-account";
import { setupSupa } from "./backend/supa";
import { setupArena } from "./combat/arena";
import { setupBalance } from "./combat/balance";
import { setupBomb } from "./combat/bomb";
import { setupBombDraw } from "./combat/bomb-draw";
import { setupBoss } from "./combat/boss";
import { setupBossAdaptation } from "./combat/boss-adaptation";
import { setupBossAffixes } from "./combat/boss-affixes";
import { setupBossArenas } from "./combat/boss-arenas";
import { setupBossArenasDraw } from "./combat/boss-arenas-draw";
import { setupBossArmour } from "./combat/boss-armour";
import { setupBossAuraDraw } from "./combat/boss-aura-draw";
import { setupBossBar } from "./combat/boss-bar";
import { setupBossBursts } from "./combat/boss-bursts";
import { setupBossCage } from "./combat/boss-cage";
import { setupBossCageDraw } from "./combat/boss-cage-draw";
import { setupBossChoice } from "./combat/boss-choice";
import { setupBossClock } from "./combat/boss-clock";
import { setupBossDraw } from "./combat/boss-draw";
import { setupBossFinale } from "./combat/boss-finale";
import { setupBossFinaleDraw } from "./combat/boss-finale-draw";
import { setupBossFogDraw } from "./combat/boss-fog-draw";
import { setupBossHits } from "./combat/boss-hits";
import { setupBossIntro } from "./combat/boss-intro";
import { setupBossKit } from "./combat/boss-kit";
import { setupBossMoveNames } from "./combat/boss-move-names";
import { setupBossMoves } from "./combat/boss-moves";
import { setupBossPhases } from "./combat/boss-phases";
import { setupBossPose } from "./combat/boss-pose";
import { setupBossPulls } from "./combat/boss-pulls";
import { setupBossStep } from "./combat/boss-step";
import { setupBossTells } from "./combat/boss-tells";
import { setupBossTellsDraw } from "./combat/boss-tells-draw";
import { setupBossTrophies } from "./combat/boss-trophies";
import { setupBossTuning } from "./combat/boss-tuning";
import { setupBossZones } from "./combat/boss-zones";
import { setupBossZonesDraw } from "./combat/boss-zones-draw";
import { setupElementChart } from "./combat/element-chart";
import { setupElementLabels } from "./combat/element-labels";
import { setupEnemy } from "./combat/enemy";
import { setupEnemyAttack } from "./combat/enemy-attack";
import { setupEnemyDamage } from "./combat/enemy-damage";
import { setupEnemyDeath } from "./combat/enemy-death";
import { setupEnemyDraw } from "./combat/enemy-draw";
import { setupEnemyStatus } from "./combat/enemy-status";
import { setupEnemyStep } from "./combat/enemy-step";
import { setupEntity } from "./combat/entity";
import { setupEntityDraw } from "./combat/entity-draw";
import { setupFamiliar } from "./combat/familiar";
import { setupHazard } from "./combat/hazard";
import { setupHazardDraw } from "./combat/hazard-draw";
import { setupHit } from "./combat/hit";
import { setupHitDraw } from "./combat/hit-draw";
import { setupLocalInput } from "./combat/input-adapter";
import { setupLevel } from "./combat/level";
import { setupLevelChip } from "./combat/level-chip";
import { setupNpc } from "./combat/npc";
import { setupParticle } from "./combat/particle";
import { setupPedestal } from "./combat/pedestal";
import { setupPedestalDraw } from "./combat/pedestal-draw";
import { setupPickup } from "./combat/pickup";
import { setupPickupDraw } from "./combat/pickup-draw";
import { setupPlayer } from "./combat/player";
import { setupPlayerDraw } from "./combat/player-draw";
import { setupPlayerEvolution } from "./combat/player-evolution";
import { setupPlayerHands } from "./combat/player-hands";
import { setupPlayerHealth } from "./combat/player-health";
import { setupPlayerItems } from "./combat/player-items";
import { setupPlayerShoot } from "./combat/player-shoot";
import { setupPlayerStep } from "./combat/player-step";
import { setupRunEval } from "./combat/run-eval";
import { setupShot } from "./combat/shot";
import { setupShotDraw } from "./combat/shot-draw";
import { setupShotFlight } from "./combat/shot-flight";
import { setupTeam } from "./combat/team";
import { setupTeamChoice } from "./combat/team-choice";
import { setupTeamFloorCard } from "./combat/team-floor-card";
import { setupTeamPortraits } from "./combat/team-portraits";
import { setupTeamRecords } from "./combat/team-records";
import { setupTrapdoor } from "./combat/trapdoor";
import { setupTypeScale } from "./combat/type-scale";
import { setupTypeScaleHits } from "./combat/type-scale-hits";
import { setupTypeScaleLines } from "./combat/type-scale-lines";
import { setupAssetHosts } from "./core/asset-hosts";
import { setupBot } from "./core/bot";
import { setupCursor } from "./core/cursor/cursor";
import { setupDevice } from "./core/device";
import { setupPadButtons } from "./core/gamepad/buttons";
import { setupGamepad } from "./core/gamepad/gamepad";
import { setupPadPointer } from "./core/gamepad/pointer";
import { setupInput } from "./core/input";
import { setupMath } from "./core/math";
import { setupPerf } from "./core/perf";
import { setupRandom } from "./core/random";
import { setupSettings } from "./core/settings";
import { setupAmbience } from "./core/sound/ambience";
import { setupAudio } from "./core/sound/audio";
import { setupCries } from "./core/sound/cries";
import { setupCues } from "./core/sound/cues";
import { setupMusic } from "./core/sound/music";
import { setupSwitches } from "./core/switches";
import { setupTouchDraw } from "./core/touch/draw";
import { setupTouchEditor } from "./core/touch/editor";
import { setupTouchEditorDraw } from "./core/touch/editor-draw";
import { setupTouchPlaces } from "./core/touch/places";
import { setupTouch } from "./core/touch/touch";
import { setupView } from "./core/view";
import { setupBossBalance } from "./data/boss-balance";
import { setupBosses } from "./data/bosses";
import { setupDex } from "./data/dex";
import { setupPrices } from "./data/economy";
import { setupEnemies } from "./data/enemies";
import { setupItemPictures } from "./data/item-pictures";
import { setupItems } from "./data/items";
import { setupMegaCharacters } from "./data/mega-characters";
import { setupRoster } from "./data/roster";
import { setupAmbient } from "./fx/ambient";
import { setupFloorLife } from "./fx/ambient-life";
import { setupBossDeath } from "./fx/boss-death";
import { setupFxBursts } from "./fx/bursts";
import { setupFxColours } from "./fx/colours";
import { setupDamageNumbers } from "./fx/damage-number";
import { setupFxDeaths } from "./fx/deaths";
import { setupDecor } from "./fx/decor";
import { setupTypeDecor } from "./fx/decor-rooms";
import { setupDoors } from "./fx/doors";
import { setupDoorCracks } from "./fx/doors-cracks";
import { setupFloorTextures } from "./fx/floors";
import { setupCarpet } from "./fx/floors-carpet";
import { setupFootprints } from "./fx/footprints";
import { setupFx } from "./fx/fx";
import { setupFxShapes } from "./fx/glows";
import { setupGlyphs } from "./fx/glyphs";
import { setupFxGround } from "./fx/ground";
import { setupFxHits } from "./fx/hits";
import { setupFxLayer } from "./fx/layer";
import { setupLights } from "./fx/lights";
import { setupFixtures } from "./fx/lights-fixtures";
import { setupFlames } from "./fx/lights-flames";
import { setupFxMuzzles } from "./fx/muzzles";
import { setupFxObjects } from "./fx/objects";
import { setupFxClasses } from "./fx/particles";
import { setupFxReplay } from "./fx/replay";
import { setupRocks } from "./fx/rocks";
import { setupRoomBackground } from "./fx/room-background";
import { setupRoomFrame } from "./fx/room-frame";
import { setupRuneCircle } from "./fx/rune-circle";
import { setupShotPix } from "./fx/shot-pix";
import { setupFxTrails } from "./fx/shot-trails";
import { setupFxShots } from "./fx/shots";
import { setupFxStatus } from "./fx/status";
import { setupFxTrapdoor } from "./fx/trapdoor";
import { setupFxTrapdoorAir } from "./fx/trapdoor-air";
import { setupWalls } from "./fx/walls";
import { setupUnlocks } from "./game/achievements";
import { setupActives } from "./game/actives";
import { setupBossRewards } from "./game/boss-rewards";
import { setupCredits } from "./game/credits";
import { setupCreditsDrawing } from "./game/credits-draw";
import { setupEndScreen } from "./game/end-screen";
import { setupFloors } from "./game/floors";
import { setupGame } from "./game/game";
import { setupGoingOn } from "./game/going-on";
import { setupHelp } from "./game/help";
import { setupHelpDrawing } from "./game/help-draw";
import { setupInventory } from "./game/inventory";
import { setupItemDraws } from "./game/item-draws";
import { setupItemDrops } from "./game/item-drops";
import { setupNotices } from "./game/notices";
import { setupOptions } from "./game/options";
import { setupBindingsDrawing } from "./game/options-bindings-draw";
import { setupOptionData } from "./game/options-data";
import { setupOptionsDrawing } from "./game/options-draw";
import { setupFullscreen } from "./game/options-fullscreen";
import { setupOptionTabs } from "./game/options-tabs";
import { setupPause } from "./game/pause";
import { setupPauseDrawing } from "./game/pause-draw";
import { setupPedestals } from "./game/pedestals";
import { setupPickups } from "./game/pickups";
import { setupPlayTick } from "./game/play-tick";
import { setupProgress } from "./game/progress";
import { setupProgression } from "./game/progression";
import { setupRoomChanges } from "./game/room-changes";
import { setupRun } from "./game/run";
import { setupScene } from "./game/scene";
import { setupScenePictures } from "./game/scene-pictures";
import { setupTitle } from "./game/title";
import { setupAccessories } from "./hud/accessories/accessories";
import { setupUiAltar } from "./hud/altar";
import { setupBanner } from "./hud/banner";
import { setupCornerTags } from "./hud/corner-tags";
import { setupDoorHint } from "./hud/door-hint";
import { setupDraftBanner } from "./hud/draft-banner";
import { setupHudElements } from "./hud/element-badges";
import { setupFloorTitle } from "./hud/floor-title";
import { setupHudGlyphs } from "./hud/glyphs";
import { setupHeldItems } from "./hud/held-items";
import { setupHud } from "./hud/hud";
import { setupHudIcons } from "./hud/icons";
import { setupInventoryPlan } from "./hud/inventory";
import { setupInventoryScreen } from "./hud/inventory-draw";
import { setupInventoryParts } from "./hud/inventory-parts";
import { setupHudLayers } from "./hud/layers";
import { setupUiLinks } from "./hud/links";
import { setupMegaSummary } from "./hud/mega-summary";
import { setupMinimap } from "./hud/minimap";
import { setupMapCells } from "./hud/minimap-cells";
import { setupHudPanels } from "./hud/panels";
import { setupParty } from "./hud/party";
import { setupPedestalPanel } from "./hud/pedestal-panel";
import { setupPickupArt } from "./hud/pickup-art";
import { setupUiPictures } from "./hud/pictures";
import { setupPix } from "./hud/pix";
import { setupPlayDisplay } from "./hud/play";
import { setupUiStage } from "./hud/stage";
import { setupUiStanding } from "./hud/standing";
import { setupStatsColumn } from "./hud/stats-column";
import { setupStatsPanel } from "./hud/stats-panel";
import { setupHudTags } from "./hud/tags";
import { setupHudText } from "./hud/text";
import { setupUi } from "./hud/ui";
import { setupUnlockCard } from "./hud/unlock-card";
import { setupWareIcons } from "./hud/ware-icons";
import { setupDictionaries } from "./i18n/dictionaries";
import { setupI18n } from "./i18n/i18n";
import { setupActiveWeapons } from "./items/active-weapons";
import { setupFamiliarKinds } from "./items/familiar-kinds";
import { setupFamiliarTable } from "./items/familiar-table";
import { setupItemEffects } from "./items/item-fx";
import { setupStones } from "./items/stones";
import { setupWeaponEffects } from "./items/weapons/effects";
import { setupWeapons } from "./items/weapons/weapons";
import { setupCoopEntry } from "./menu/coop-entry";
import { setupCurrencyIcons } from "./menu/currency-icons";
import { setupFirstSteps } from "./menu/first-steps";
import { setupFullscreenSign } from "./menu/fullscreen-sign";
import { setupHomeActions } from "./menu/home-actions";
import { setupHomeDrawing } from "./menu/home-draw";
import { setupHomeInput } from "./menu/home-input";
import { setupSelectedChar } from "./menu/selected-char";
import { setupModeScreen } from "./modes/mode-screen";
import { G } from "./namespace";
import { setupSpriteAtlases } from "./sprites/atlases";
import { setupSpriteDrawing } from "./sprites/drawing";
import { setupSpriteLoading } from "./sprites/loading";
import { setupSpriteLooks } from "./sprites/looks";
import { setupSpriteMeasures } from "./sprites/measures";
import { setupOwnForms } from "./sprites/own-forms";
import { setupPortraits } from "./sprites/portraits";
import { setupSpriteQueue } from "./sprites/queue";
import { setupRegionData } from "./sprites/region-data";
import { setupSprites } from "./sprites/sprites";
import { setupSpriteTiming } from "./sprites/timing";
import { setupAmbush } from "./world/ambush";
import { setupChapterFloors } from "./world/chapter-floors";
import { setupChapterRoad } from "./world/chapter-road";
import { setupDeal } from "./world/deal";
import { setupDealLooks } from "./world/deal-looks";
import { setupDifficulty } from "./world/difficulty";
import { setupFloorDefs } from "./world/floor-defs";
import { setupFloorGraph } from "./world/floor-graph";
import { setupLayout } from "./world/layout";
import { setupBloodMachine } from "./world/machine-blood";
import { setupBloodMachineDraw } from "./world/machine-blood-draw";
import { setupSlotMachine } from "./world/machine-slot";
import { setupSlotMachineDraw } from "./world/machine-slot-draw";
import { setupPropDraw } from "./world/prop-draw";
import { setupProps } from "./world/props";
import { setupRift } from "./world/rift";
import { setupRiftDraw } from "./world/rift-draw";
import { setupRoom } from "./world/room";
import { setupRoomBlasts } from "./world/room-blasts";
import { setupRoomDecor } from "./world/room-decor";
import { setupRoomDoors } from "./world/room-doors";
import { setupRoomFill } from "./world/room-fill";
import { setupRoomGeometry } from "./world/room-geometry";
import { setupRoomHits } from "./world/room-hits";
import { setupRoomProps } from "./world/room-props";
import { setupRoomSpots } from "./world/room-spots";
import { setupRoomSteering } from "./world/room-steering";
import { setupRoomStep } from "./world/room-step";
import { setupFaintedCoinpaw } from "./world/secret-coin-cat";
import { setupSecretRooms } from "./world/secret-rooms";
import { setupSpawnMark } from "./world/spawn-mark";
import { setupZones } from "./world/zone-floors";
import { setupZoneAirPictures } from "./world/zone-overlay";
import { setupZoneFloorPictures } from "./world/zone-overlay-floor";
import { setupZoneRules } from "./world/zone-rules";

/** Without these the page says that a part of the game did not load. */
export const REQUIRED_MODULES = [
  "Sprites",
  "FX",
  "Hit",
  "Entity",
  "BossKit",
  "Room",
  "Prop",
  "HUD",
  "Pix",
  "Cosmetics",
  "UI",
  "Game",
] as const;

export function setup(): void {
  // The core
  setupSwitches();
  setupRandom();
  setupMath();
  setupSettings();
  setupAssetHosts();

  // Packs

  // Localisation
  setupI18n();
  setupDictionaries();
  setupDevice();
  setupSupa();

  // Creature art; costumes and crew
  setupSprites();
  setupRegionData();
  setupOwnForms();
  setupSpriteQueue();
  setupSpriteLoading();
  setupSpriteLooks();
  setupSpriteAtlases();
  setupSpriteTiming();
  setupSpriteDrawing();
  setupSpriteMeasures();
  setupPortraits();

  // Sound and input
  setupAudio();
  setupCues();
  setupCries();
  setupMusic();
  setupAmbience();
  setupInput();
  setupPadButtons();
  setupPadPointer();
  setupGamepad();

  // Content tables; SHOP, ShopLook and CosGen
  setupDex();
  setupRoster();
  setupEnemies();
  setupBosses();
  setupMegaCharacters();
  setupPrices();
  setupItems();
  setupItemPictures();

  // Floors
  setupLayout();
  setupDifficulty();
  setupZones();
  setupChapterRoad();
  setupChapterFloors();
  setupFloorDefs();
  setupFloorGraph();

  // Effects
  setupPerf();
  setupFx();
  setupFxColours();
  setupFxShapes();
  setupFxClasses();
  setupFxBursts();
  setupDamageNumbers();
  setupFxHits();
  setupFxDeaths();
  setupBossDeath();
  setupFxMuzzles();
  setupFxStatus();
  setupFxGround();
  setupFootprints();
  setupFxTrails();
  setupShotPix();
  setupFxShots();
  setupFxObjects();
  setupFxTrapdoorAir();
  setupFxTrapdoor();
  setupFxLayer();
  setupFxReplay();

  // Combat: elements and hits
  setupElementChart();
  setupElementLabels();
  setupHit();
  setupHitDraw();
  setupBalance();

  // Combat: everything that moves
  setupLocalInput();
  setupEntity();
  setupEntityDraw();
  setupShot();
  setupShotFlight();
  setupShotDraw();
  setupPlayer();
  setupPlayerStep();
  setupPlayerShoot();
  setupPlayerHealth();
  setupPlayerHands();
  setupPlayerItems();
  setupPlayerEvolution();
  setupPlayerDraw();
  setupEnemy();
  setupEnemyStep();
  setupEnemyAttack();
  setupEnemyDamage();
  setupEnemyStatus();
  setupEnemyDeath();
  setupEnemyDraw();
  setupPickup();
  setupPickupDraw();
  setupPedestal();
  setupPedestalDraw();
  setupBomb();
  setupBombDraw();
  setupHazard();
  setupHazardDraw();
  setupFamiliar();
  setupTrapdoor();
  setupNpc();
  setupParticle();
  setupRunEval();

  // Combat: bosses
  setupBossKit();
  setupBoss();
  setupBossStep();
  setupBossPose();
  setupBossTells();
  setupBossTellsDraw();
  setupBossMoves();
  setupBossAdaptation();
  setupBossAffixes();
  setupBossArenas();
  setupBossArenasDraw();
  setupBossArmour();
  setupBossAuraDraw();
  setupBossBar();
  setupBossBursts();
  setupBossCage();
  setupBossCageDraw();
  setupBossChoice();
  setupBossClock();
  setupBossDraw();
  setupBossFinale();
  setupBossFinaleDraw();
  setupBossFogDraw();
  setupBossHits();
  setupBossIntro();
  setupBossMoveNames();
  setupBossPhases();
  setupBossPulls();
  setupBossTrophies();
  setupBossTuning();
  setupBossZones();
  setupBossZonesDraw();
  setupBossBalance();

  // League and mountain data; secret rooms; obstacle art

  // Rooms
  setupProps();
  setupRoom();
  setupRoomGeometry();
  setupRoomSteering();
  setupRoomHits();
  setupRoomSpots();
  setupRoomFill();
  setupAmbush();
  setupRoomStep();
  setupRoomBlasts();
  setupRoomDoors();
  setupRoomDecor();
  setupRoomProps();
  setupPropDraw();
  setupSpawnMark();

  // What a room looks like
  setupRoomFrame();
  setupRoomBackground();
  setupFloorTextures();
  setupCarpet();
  setupWalls();
  setupRocks();
  setupDecor();
  setupTypeDecor();
  setupDoors();
  setupDoorCracks();
  setupLights();
  setupFixtures();
  setupFlames();
  setupAmbient();
  setupFloorLife();
  setupGlyphs();
  setupRuneCircle();

  // Deal rooms, zone rules; item effects, stones, weapons
  setupDealLooks();
  setupDeal();
  setupRift();
  setupRiftDraw();
  setupSlotMachine();
  setupSlotMachineDraw();
  setupBloodMachine();
  setupBloodMachineDraw();
  setupFaintedCoinpaw();
  setupSecretRooms();
  setupZoneRules();
  setupZoneFloorPictures();
  setupZoneAirPictures();
  setupItemEffects();
  setupStones();
  setupWeaponEffects();
  setupWeapons();
  setupFamiliarTable();
  setupFamiliarKinds();
  setupActiveWeapons();

  // The drawing kit and the display over play
  setupHud();
  setupHudText();
  setupHudPanels();
  setupHudLayers();
  setupHudElements();
  setupHudIcons();
  setupHudTags();
  setupHudGlyphs();
  setupBanner();
  setupCornerTags();
  setupDoorHint();
  setupDraftBanner();
  setupFloorTitle();
  setupHeldItems();
  setupInventoryPlan();
  setupInventoryScreen();
  setupInventoryParts();
  setupMegaSummary();
  setupMinimap();
  setupMapCells();
  setupParty();
  setupPedestalPanel();
  setupPlayDisplay();
  setupStatsColumn();
  setupStatsPanel();
  setupUnlockCard();
  setupWareIcons();
  setupPix();
  setupPickupArt();
  setupAccessories();
  setupUi();
  setupUiStage();
  setupUiAltar();
  setupUiStanding();
  setupUiPictures();
  setupUiLinks();

  // The run
  setupGame();
  setupProgress();
  setupRun();
  setupFloors();
  setupRoomChanges();
  setupNotices();
  setupPlayTick();
  setupScene();
  setupScenePictures();
  setupItemDraws();
  setupPedestals();
  setupItemDrops();
  setupPickups();
  setupActives();
  setupProgression();
  setupBossRewards();
  setupGoingOn();
  setupPause();
  setupPauseDrawing();
  setupInventory();
  setupEndScreen();
  setupTitle();

  // Options and saves; Team and Level
  setupOptionTabs();
  setupOptions();
  setupOptionData();
  setupOptionsDrawing();
  setupBindingsDrawing();
  setupFullscreen();
  setupHelp();
  setupHelpDrawing();
  setupCredits();
  setupCreditsDrawing();
  setupTeam();
  setupTeamChoice();
  setupTeamRecords();
  setupTeamPortraits();
  setupTeamFloorCard();
  setupLevel();
  setupLevelChip();
  setupTypeScale();
  setupTypeScaleHits();
  setupTypeScaleLines();
  setupUnlocks();

  // Accounts: the local backend, Account, its overlays
  setupOfflineAccount();

  // Menus: gacha, missions, wiki, patch notes, team screen
  setupCoopEntry();
  setupCurrencyIcons();
  setupFirstSteps();
  setupFullscreenSign();
  setupHomeActions();
  setupHomeDrawing();
  setupHomeInput();
  setupSelectedChar();

  // Modes; Coop with Relay, social panels, staff tools, Shop
  setupModeScreen();

  // Auto-player, touch and its editor, Update, Sanctions, Cursor
  setupBot();
  setupArena();
  setupTouch();
  setupTouchPlaces();
  setupTouchDraw();
  setupTouchEditor();
  setupTouchEditorDraw();
  setupCursor();
  setupView();

  Object.create(G); // makes V8 keep the members at fixed places
}
