/**
 * `G.ItemEditor`: changed items that the staff try out in their own browser. The changes are kept on the device and laid
 * over the live records whenever a run begins. Nobody else meets them, and a run with them earns nothing.
 */
import { nothingYet } from "../../account/runs/records";
import { readStored } from "../../backend/database";
import { page } from "../../core/page";
import type { ItemDef } from "../../data/item-def";
import type { ItemPatch } from "../../data/items/patches";
import type { Game } from "../../game/game";
import { G, wrap } from "../../namespace";
import { type Bench, bench } from "./bench";

export interface ItemEditorModule {
  /** The changes that are being tried, by item id. */
  TEST(): Readonly<Record<string, ItemPatch>>;
  /** Brings every item to what it has to be in this run; answers how many are changed. */
  applyTest(): number;
  /** From now on, in place of an earlier change. */
  tryOut(item: ItemDef, patch: ItemPatch): void;
  putBack(item: ItemDef): void;
  /** The item as the game has it, whatever is being tried. */
  original(item: ItemDef): ItemDef;
  readonly state: Bench;
}

declare module "../../namespace" {
  interface Namespace {
    ItemEditor: ItemEditorModule;
  }
}

declare module "../../game/game" {
  interface Game {
    /** Items are changed in this run. */
    testsItems?: boolean;
  }
}

const KEY = "gloomwell.itemtest";

/** Copies of all items that were ever changed in this page. */
const originals = new Map<string, ItemDef>();
let tests: Record<string, ItemPatch> = {};

function store(): void {
  page.store(KEY, JSON.stringify(tests));
}

/** In place: everybody holds the same record. */
function restore(item: ItemDef): void {
  const original = originals.get(item.id);
  if (!original) return;
  for (const key of Object.keys(item)) if (!(key in original)) delete item[key as keyof ItemDef];
  Object.assign(item, structuredClone(original));
}

function change(item: ItemDef): void {
  if (!originals.has(item.id)) originals.set(item.id, structuredClone(item));
  restore(item);
  G.ItemEdits.applyPatch(item, tests[item.id]);
}

/** In a shared run the items are everybody's. */
const mayTest = (): boolean => Boolean(G.Account?.hasPanel?.()) && !G.Coop.active;

function applyTest(): number {
  for (const id of originals.keys()) restore(G.ItemEdits.byId(id) as ItemDef); // it was there to be copied
  if (!mayTest()) return 0;
  const tested = Object.keys(tests).flatMap((id) => G.ItemEdits.byId(id) ?? []);
  tested.forEach(change);
  return tested.length;
}

/** The method does nothing while items are tried out. */
function mute<Whole extends object, Key extends keyof Whole>(target: Whole, method: Key): void {
  wrap(target, method, (former) => {
    const run = former as (...args: unknown[]) => unknown; // each of the methods below is one
    return function (this: Whole, ...args: unknown[]) {
      return G.game?.testsItems ? undefined : run.apply(this, args);
    } as Whole[Key] & ThisType<Whole>;
  });
}

/** Neither keys, achievements and trophies, nor a record and what it pays, nor a saved run. */
function earnNothing(): void {
  mute(G.Game.prototype, "unlock");
  mute(G.Unlocks, "grant");
  mute(G.BossKit, "recordTrophy");
  mute(G.Account, "milestone");
  wrap(
    G.Game.prototype,
    "canSaveRun",
    (former) =>
      function (this: Game) {
        return !this.testsItems && former.call(this);
      },
  );
  wrap(
    G.Game.prototype,
    "endRun",
    (former) =>
      function (this: Game, won) {
        if (!this.testsItems) return former.call(this, won);
        this.runEnded = true;
        Object.assign(G.Account, nothingYet());
      },
  );
}

export function setupItemTests(): void {
  tests = readStored<typeof tests>(KEY) ?? {};

  G.ItemEditor = {
    TEST: () => tests,
    applyTest,

    tryOut(item, patch) {
      tests = { ...tests, [item.id]: patch };
      store();
      if (!mayTest()) return;
      change(item);
      if (G.game) G.game.testsItems = true; // a run that is under way meets the change too
    },

    putBack(item) {
      const { [item.id]: _, ...others } = tests;
      tests = others;
      store();
      restore(item);
    },

    original: (item) => originals.get(item.id) ?? item,
    state: bench,
  };

  earnNothing();
  wrap(
    G.Game.prototype,
    "startRun",
    (former) =>
      function (this: Game, char, options) {
        this.testsItems = false;
        const answer = former.call(this, char, options);
        if (answer === false) return answer;
        try {
          this.testsItems = G.ItemEditor.applyTest() > 0;
          if (this.testsItems && !options?.resume) this.clearSavedRun(); // its first floor was saved already
        } catch (error) {
          console.error("itemeditor:", error);
        }
        return answer;
      },
  );
}
