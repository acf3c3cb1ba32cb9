/** What the measurements mean: a state, a figure and some facts for each service, each region and the game itself. */
import { page } from "../../core/page";
import { G } from "../../namespace";
import { fmtBytes, fmtClock, num } from "../formats";
import type { Tone } from "../kit";
import type { SystemStatus } from "../records";
import type { HealthProbe, RelayHealth, SystemProbes } from "./probes";

/**
 * Turns the raw probes into tiles and cards with a state, and sums them up. serviceTiles and
 * regionCards judge each service and region by fixed limits; verdict then takes their results and
 * gives one state, a title and the names to look at. liveTiles stands apart: it shows the game's
 * figures from the same status record. The functions fetch nothing and keep nothing, so the same
 * probes give the same result, apart from the build that the page itself carries.
 */
export type Health = "ok" | "warn" | "bad" | "na";

/**
 * Typed by Health, so a new state doesn't compile until it has a label and a tone here.
 */
export const HEALTH: Record<Health, { label: string; tone: Tone }> = {
  ok: { label: "Bien", tone: "green" },
  warn: { label: "Atención", tone: "orange" },
  bad: { label: "Con problemas", tone: "red" },
  na: { label: "Sin datos", tone: "neutral" },
};

export interface Tile {
  title: string;
  /**
   * Missing on tiles that just show figures; verdict reads a missing state as "ok".
   */
  state?: Health;
  big: string;
  /** Small, behind it. */
  unit?: string;
  rows?: [name: string, value: string][];
  /** Under the first row, in per cent. */
  share?: number;
  note?: string;
  /**
   * Set when the loaded page isn't the published build.
   */
  isHot?: boolean;
  errors?: SystemStatus["errores"]["top"];
}

export interface RegionCard {
  id: string;
  name: string;
  state: Health;
  label?: string;
  reason?: string;
  /**
   * Null when the region didn't answer; label and reason then tell why.
   */
  health: RelayHealth | null;
}

const SILENT = "Sin respuesta";
/**
 * In one hour, over all players; above it the errors tile asks for attention.
 */
const MOST_ERRORS = 3000;

/** Above the first number it wants attention, above the second it is bad. */
function rated(value: number, warn: number, bad = Number.POSITIVE_INFINITY): Health {
  // The limits themselves still pass: with 1200 and 3000, 1200 ms is "ok", 1201 "warn" and 3001
  // "bad". Without a third number nothing can be "bad".
  if (value > bad) return "bad";
  return value > warn ? "warn" : "ok";
}

/**
 * Looks for "bad" before "warn". Missing data counts for nothing, so a list of just "na", or an
 * empty one, is "ok".
 */
const worst = (states: Health[]): Health => (["bad", "warn"] as const).find((each) => states.includes(each)) ?? "ok";

function apiTile({ v, ms, err }: HealthProbe<SystemStatus>): Tile {
  const title = "SUPABASE · API";
  // No answer is "bad" whatever time it took, and the cause goes into the note.
  if (!v) return { title, state: "bad", big: SILENT, note: err };
  return {
    title,
    state: rated(ms, 1200, 3000),
    big: String(ms),
    unit: "ms",
    rows: [
      ["PostgreSQL", v.db.ver || "—"],
      ["Tiempo de respuesta", `${ms} ms`],
    ],
    note: "Medido desde tu navegador con la propia consulta del panel.",
  };
}

function databaseTile({ conn, max_conn, size, cache, active, longest, deadlocks }: SystemStatus["db"]): Tile {
  // Connections in per cent of the limit: 50 of 60 are 83.3, above 80 and so "warn". An unknown
  // limit of 0 gives 0 instead of a division by zero.
  const share = max_conn ? (100 * conn) / max_conn : 0;
  // A hit rate of null is not measured, which mustn't pass for a low one.
  const isCold = cache !== null && cache < 95;
  return {
    title: "BASE DE DATOS",
    state: worst([rated(share, 80, 95), rated(longest, 20, 60), isCold ? "warn" : "ok"]),
    big: fmtBytes(size),
    share,
    rows: [
      ["Conexiones", `${conn} / ${max_conn}`],
      ["Consultas activas", num(active)],
      ["Consulta más larga", `${num(longest)} s`],
      ["Aciertos de caché", cache === null ? "—" : `${num(cache)} %`],
      ["Bloqueos mutuos", num(deadlocks)],
    ],
  };
}

function webTile({ v, ms }: HealthProbe<string>): Tile {
  const own = page.globals.GLW_BUILD;
  // Needs both versions; with one missing there is nothing to compare, and nobody is told to
  // reload.
  const isOld = Boolean(v && own && v !== own);
  const told = own ? "Versión publicada (version.txt)." : "En local no hay version.txt.";
  return {
    title: "WEB DEL JUEGO",
    state: v ? rated(ms, 3000) : own ? "bad" : "na",
    big: v ? v.replace(/^v/, "") : own ? SILENT : "Local",
    rows: [
      ["Respuesta", v ? `${ms} ms` : "—"],
      ["Tu navegador tiene", own ?? "versión local"],
    ],
    note: isOld ? "Hay una versión publicada distinta de la que tienes cargada: recarga." : told,
    isHot: isOld,
  };
}

const assetTile = ({ v, ms }: HealthProbe<true>): Tile => ({
  title: "CDN · RECURSOS",
  ...(v ? { state: rated(ms, 2500), big: String(ms), unit: "ms" } : { state: "bad", big: SILENT }),
  note: "Sprites, música y efectos (Supabase Storage). Medido desde tu navegador, sin caché.",
});

function maintenanceTile({ maintenance, ends_at }: SystemStatus["estado"]): Tile {
  const title = "MANTENIMIENTO";
  // Maintenance is at most "warn": it is a switched state, not a failure.
  if (!maintenance) return { title, state: "ok", big: "Apagado", note: "El juego está abierto para todos." };
  const back = ends_at ? fmtClock(ends_at) : "sin hora";
  return { title, state: "warn", big: "ACTIVO", rows: [["Vuelta prevista", back]] };
}

export function serviceTiles({ api, web, cdn }: SystemProbes): Tile[] {
  // The database and maintenance tiles are read from the answer of the API. When that is missing
  // they are left out, and the API tile alone reports the trouble.
  const status = api.v;
  return [
    apiTile(api),
    ...(status ? [databaseTile(status.db)] : []),
    webTile(web),
    assetTile(cdn),
    ...(status ? [maintenanceTile(status.estado)] : []),
  ];
}

function regionState({ status, alive, workers, lagMs, _ping }: RelayHealth): Health {
  if (status === "down") return "bad";
  // Any one sign is enough for "warn": 3 workers alive of 4 do it even if the region calls itself
  // "ok".
  return status !== "ok" || alive < workers || lagMs > 500 || _ping > 500 ? "warn" : "ok";
}

/** `areOff`: whoever looks knows that the servers were switched off. */
export const regionCards = ({ coops }: SystemProbes, areOff: boolean): RegionCard[] =>
  coops.map(({ id, r: { v, err } }) => {
    const card = { id, name: G.Relay.regionName(id), health: v };
    // An answer outranks the mark: a region that replies is judged by its figures even when the
    // servers are said to be off.
    if (v) return { ...card, state: regionState(v) };
    if (areOff) {
      const reason = "Marcado como apagado a propósito en este navegador.";
      // "na" instead of "bad" keeps a deliberate shutdown out of the verdict.
      return { ...card, state: "na", label: "Apagado", reason };
    }
    const reason = `${err}. Los jugadores usan el servidor de respaldo (Supabase).`;
    return { ...card, state: "bad", label: SILENT, reason };
  });

export function liveTiles({ juego, errores }: SystemStatus): Tile[] {
  // Drops the figures that the status lacks, before num sees them; a 0 is a figure and stays.
  const rows = (names: [string, number | undefined][]): [string, string][] =>
    names.filter(([, value]) => value !== undefined).map(([name, value]) => [name, num(value)]);
  return [
    {
      title: "JUGADORES",
      big: num(juego.online5),
      unit: "en línea ahora",
      rows: rows([
        ["Última hora", juego.online60],
        ["Últimas 24 h", juego.activas24],
        ["Cuentas totales", juego.cuentas],
        ["Nuevas en 24 h", juego.nuevas24],
        ["Jugando (aprox.)", juego.enCurso],
        ["Partidas guardadas", juego.guardadas],
      ]),
    },
    {
      title: "PARTIDAS",
      big: num(juego.runs1h),
      unit: "en la última hora",
      rows: rows([
        ["Últimas 24 h", juego.runs24],
        ["Victorias 24 h", juego.victorias24],
        ["Fichas repartidas 24 h", juego.fichas24],
        ["T. Mega repartidos 24 h", juego.tickets24],
      ]),
    },
    {
      title: "COOPERATIVO",
      big: num(juego.salasCoop),
      unit: juego.salasCoop === 1 ? "sala activa" : "salas activas",
      rows: rows([["Jugadores en sala", juego.jugCoop]]),
      note: "Según el latido de las cuentas (últimos 2 min).",
    },
    {
      title: "ERRORES DE JUGADORES",
      big: num(errores.h1),
      unit: "en la última hora",
      errors: errores.top,
      state: errores.h1 > MOST_ERRORS ? "warn" : undefined,
      rows: rows([
        ["Últimas 24 h", errores.h24],
        ["Cuentas afectadas 24 h", errores.cuentas24],
        ["Ignorados (no son del juego)", errores.ruido24],
      ]),
    },
  ];
}

/**
 * The state is never "na", since worst gives just the other three; counts can still hold some "na"
 * from the services.
 */
export interface Verdict {
  state: Health;
  title: string;
  text: string;
  /** How many are in each state. */
  counts: Record<Health, number>;
}

/** "SUPABASE · API" in a sentence. */
const inWords = (title: string): string =>
  title.toLowerCase().replace(/(^|\s)\p{L}/gu, (letter) => letter.toUpperCase());

export function verdict(services: Tile[], regions: RegionCard[]): Verdict {
  const checks = [
    ...services.map(({ title, state = "ok" }) => ({ name: title, state })),
    ...regions.filter(({ state }) => state !== "na").map(({ name, state }) => ({ name: `Coop ${name}`, state })),
  ];
  const of = (wanted: Health) => checks.filter(({ state }) => state === wanted);
  const [ok, warn, bad, na] = [of("ok"), of("warn"), of("bad"), of("na")];
  const counts = { ok: ok.length, warn: warn.length, bad: bad.length, na: na.length };
  const state = worst(checks.map((check) => check.state));
  if (state === "ok") {
    const text = `${checks.length} comprobaciones, todas correctas.`;
    return { state, counts, title: "Todo funciona con normalidad", text };
  }
  // With 1 bad and 2 to watch the title is "1 servicio con problemas · 2 que requieren atención".
  // A count of 0 stays 0 and is filtered out below.
  const troubles = [
    bad.length && `${bad.length} ${bad.length === 1 ? "servicio" : "servicios"} con problemas`,
    warn.length && `${warn.length} que ${warn.length === 1 ? "requiere" : "requieren"} atención`,
  ];
  // The bad ones are named first, each group in the order of the tiles and then the regions.
  const names = [...bad, ...warn].map(({ name }) => inWords(name));
  return { state, counts, title: troubles.filter(Boolean).join(" · "), text: `Revisa: ${names.join(", ")}` };
}
