/**
 * Draws every form and tells what is wrong with its files: `node tools/run.mjs tools/make-sprites/files/check.ts`, with
 * form numbers after it for a few alone.
 */
import { BY_NUMBER, hovers, MEGA_FORMS, megaHovers } from "../../../src/data/creatures";
import { dominantHue } from "../../../src/sprites/colours";
import { SYNTH_SHINY } from "../../../src/sprites/rows";
import { openWorkshop } from "../../assets/workshop";
import { readIndexed, toRgba } from "./png";
import { faultsOf, type SheetFile } from "./rules";
import { spriteTable } from "./table";

/** A recoloured shiny must not look like its plain form. */
const LEAST_HUE_STEP = 50;

const wanted = process.argv.slice(2);
const { anims, own, folders } = spriteTable();
const workshop = await openWorkshop();

/**
 * A path without a maker throws instead of counting as a fault, which ends the whole run through
 * the Promise.all calls above it.
 */
async function read(path: string): Promise<Uint8Array> {
  const bytes = await workshop.get(path);
  if (!bytes) throw new Error(`Nobody makes ${path}`);
  return bytes;
}

/**
 * Steps between two hues the short way round the circle, 0 to 180. For 10 and 350: 200 % 360 - 180
 * = 20. The 540 is 360 + 180; it keeps the left side of % positive, as % would keep a minus sign.
 */
const apart = (a: number, b: number): number => Math.abs(((a - b + 540) % 360) - 180);

async function shinyFaults(form: string): Promise<string[]> {
  // Compared with undefined because 0 is a hue as well.
  const shiny = SYNTH_SHINY[form];
  if (shiny === undefined) return [];
  const hue = Math.round(dominantHue(toRgba(readIndexed(await read(`portrait/${form}/Normal.png`)))));
  return apart(hue, shiny) < LEAST_HUE_STEP ? [`is of hue ${hue}, and its shiny of ${shiny}`] : [];
}

async function check(form: string): Promise<string[]> {
  const number = form.slice(0, 4);
  const creature = BY_NUMBER.get(number);
  const mega = form.endsWith("m") && MEGA_FORMS.get(number);
  const folder = form in own ? `skins/${folders[form]}` : `sprite/${form}`;
  const anchors = JSON.parse(new TextDecoder().decode(await read(`faces/${form}.json`)));
  const sheets = Object.entries(own[form] ?? anims[form]).map(async ([anim, row]): Promise<SheetFile> => {
    const drawing = readIndexed(await read(`${folder}/${anim}-Anim.png`));
    return { anim, row, anchors: anchors[anim], drawing };
  });
  // A mega form hovers by its own rule, not by that of the creature it comes from. Large means
  // four digits and then "a" or "m": "0460m" is, "0460" is not.
  const files = {
    hovers: mega ? megaHovers(mega) : !!creature?.look && hovers(number, creature.look.kit),
    large: /^\d{4}[am]$/.test(form),
    sheets: await Promise.all(sheets),
  };
  const faults = [...faultsOf(files), ...(await shinyFaults(form))];
  return faults.map((fault) => `${form} ${creature?.name}: ${fault}`);
}

const forms = [...Object.keys(anims), ...Object.keys(own)].filter((form) => !form.endsWith("s"));
/**
 * Whole names must match, so "0460" does not choose "0460m" as well.
 */
const chosen = wanted.length ? forms.filter((form) => wanted.includes(form)) : forms;
const started = Date.now();
const found = await Promise.all(chosen.map(check));
const faults = found.flat();
// Only after every check has finished, since they all read through the workshop.
workshop.close();
console.log(faults.join("\n"));
/**
 * Counts forms, not faults: three faults in one form add 1.
 */
const faulty = found.filter((one) => one.length).length;
console.log(`${chosen.length} forms in ${((Date.now() - started) / 1000).toFixed(0)} s, ${faulty} with faults`);
process.exit(faults.length ? 1 : 0);
