/** "Mantenimiento": closes the game to players while something is repaired, and opens it again. */
import { MAINTENANCE_MESSAGE, MAINTENANCE_TITLE } from "../account/maintenance/page";
import { SLEEPER } from "../account/maintenance/scene";
import { html, type Markup } from "../account/overlay/html";
import { isoTime } from "../backend/calendar";
import { MINUTE } from "../core/clock";
import { page } from "../core/page";
import { G } from "../namespace";
import { adminCall, wording } from "./calls";
import { kept } from "./fields";
import { fmtClock, timeOf } from "./formats";
import { icon } from "./icons";
import { button, choices, nothing, panelBox, pedestal } from "./kit";
import { isCurrent, perform, redraw } from "./panel";
import type { MaintAnswer } from "./records";
import type { StaffTab } from "./tab";

const USUAL = 30;
const LATER = 15;
const LONGEST = { title: 60, message: 400 };
/** Stands for no end time among the lengths. */
const OPEN_END = "none";

const LENGTHS = [
  { key: 15, label: "15 min" },
  { key: 30, label: "30 min" },
  { key: 60, label: "1 h" },
  { key: 120, label: "2 h" },
  { key: OPEN_END, label: "Sin hora" },
];

const NOTES = [
  "Los jugadores lo notan en unos minutos como mucho.",
  "Al activarlo, las partidas se pausan y se guardan.",
  "Los administradores siguen jugando con un aviso arriba.",
  "Si la hora prevista se pasa más de 30 min, se quita solo.",
];

/** What is not in it stays as it is. */
interface Setting {
  on?: boolean;
  /** From now on; null for no end time. */
  minutes?: number | null;
  extend?: number;
  title?: string;
  message?: string;
}

interface Plan {
  answer: MaintAnswer | null;
  failure: string;
  /** Typed or chosen, and not yet sent. */
  draft: Pick<Setting, "title" | "message" | "minutes">;
}

const plan: Plan = { answer: null, failure: "", draft: {} };

/** While the tab is open, its own answer is fresher than what the game last heard. */
export function isClosed(): boolean {
  const status = isCurrent("mant") ? plan.answer?.status : null;
  return (status ?? G.Maint?.state)?.maintenance === true;
}

let calls = 0;

/** Of several calls the last one's answer holds, whichever comes last. */
async function ask(action: "maint_get" | "maint_set", setting?: Setting): Promise<MaintAnswer> {
  const call = ++calls;
  const answer = await adminCall(action, setting);
  if (call === calls) plan.answer = answer;
  return answer;
}

async function load(): Promise<void> {
  plan.failure = "";
  try {
    await ask("maint_get");
  } catch (error) {
    plan.failure = wording(error);
  }
  redraw();
}

/** Whatever was typed or chosen meanwhile is still to be sent. */
function forget(sent: Setting): void {
  const { draft } = plan;
  for (const name of ["title", "message", "minutes"] as const) if (draft[name] === sent[name]) delete draft[name];
}

async function setMaint(setting: () => Setting | Promise<Setting>, done: string): Promise<void> {
  const all = async () => {
    const sent = await setting();
    await ask("maint_set", sent);
    forget(sent);
  };
  if (!(await perform(all, done))) return;
  await G.Maint?.check(true); // the game itself needs to know at once
  redraw();
}

/** Where somebody else has begun it already, their end time stands unless another was chosen here. */
async function beginning(): Promise<Setting> {
  const { status } = await ask("maint_get");
  return status.maintenance ? written() : { minutes: USUAL, ...written(), on: true };
}

/** The texts are always sent, those that somebody else wrote meanwhile too. */
async function changed(): Promise<Setting> {
  await ask("maint_get");
  return written();
}

const texts = () => {
  const { title, message } = plan.answer?.m ?? {};
  return { title: plan.draft.title ?? title ?? "", message: plan.draft.message ?? message ?? "" };
};

const written = (): Setting => ({ ...plan.draft, ...texts() });

/** When players are told to come back, once this is sent. */
function endAfter({ maintenance, ends_at }: MaintAnswer["status"]): number | null {
  const { minutes = maintenance ? undefined : USUAL } = plan.draft;
  if (minutes === undefined) return ends_at ? timeOf(ends_at) : null;
  return minutes === null ? null : page.time() + minutes * MINUTE;
}

const minutesUntil = (end: number): number => Math.max(0, Math.round((end - page.time()) / MINUTE));

const backAt = (end: string | null): string =>
  end ? `Vuelta prevista a las ${fmtClock(end)} (dentro de ${minutesUntil(timeOf(end))} min).` : "Sin hora de vuelta.";

const stateBox = (on: boolean, end: string | null): Markup => html`
  <section class="ov-panel ad-panel ad-state" data-tone="${on ? "orange" : "green"}">
    <div class="ad-sleeper">${pedestal(SLEEPER, { w: 300, h: 190, maxH: 110 })}${icon("zed", 15, "#7ab8ff")}${icon("zed", 10, "#7ab8ff")}</div>
    <p>ESTADO</p><strong>${on ? "ACTIVO" : "APAGADO"}</strong>
    <p>${on ? backAt(end) : "El juego funciona con normalidad."}</p>
    <ul>${NOTES.map((note) => html`<li>${note}</li>`)}</ul>
    <div class="ad-acts">${button("mt-preview", "Ver como jugador")}
      ${on && button("mt-more", `+${LATER} min`)}${on && button("mt-off", "Desactivar", { look: "is-red" })}</div>
  </section>`;

function countdown(end: number | null): string {
  if (end === null) return "VOLVEMOS PRONTO";
  const minutes = minutesUntil(end);
  if (!minutes) return "YA CASI";
  const hours = Math.floor(minutes / 60);
  return `VOLVEMOS EN ${hours ? `${hours}:${String(minutes % 60).padStart(2, "0")}` : minutes}:00`;
}

function formBox(status: MaintAnswer["status"]): Markup {
  const { maintenance: on } = status;
  const { title, message } = texts();
  const end = endAfter(status);
  const { minutes = on ? "" : USUAL } = plan.draft;
  const form = html`
    <p class="ad-label">DURACIÓN<i>Vuelta prevista ${end === null ? "sin hora" : `a las ${fmtClock(end)}`}</i></p>
    ${choices("mt-min", "Duración", LENGTHS, minutes ?? OPEN_END)}
    <label class="ad-label" for="mt-title">TÍTULO</label>
    <input class="ov-input" id="mt-title" maxlength="${LONGEST.title}" placeholder="${MAINTENANCE_TITLE}" value="${title}">
    <label class="ad-label" for="mt-message">MENSAJE<i id="mt-count">${message.length}/${LONGEST.message}</i></label>
    <textarea class="ov-input" id="mt-message" rows="5" maxlength="${LONGEST.message}"
      placeholder="${MAINTENANCE_MESSAGE}">${message}</textarea>
    <p class="ad-label">LO QUE VERÁN LOS JUGADORES</p>
    <div class="ad-preview">${pedestal(SLEEPER, { w: 90, h: 92, scale: 1.8, maxH: 50 })}
      <div><b id="mt-sees-title">${title || MAINTENANCE_TITLE}</b><em>${countdown(end)}</em>
        <p id="mt-sees-message">${message || MAINTENANCE_MESSAGE}</p></div></div>
    <div class="ad-acts"><i>${on ? "Los cambios se ven en menos de un minuto." : "Llega a todos en unos minutos como mucho."}</i>
      ${on ? button("mt-save", "Guardar cambios", { look: "is-gold" }) : button("mt-on", "Activar mantenimiento", { look: "is-gold" })}</div>`;
  return panelBox(on ? "CAMBIAR EL AVISO" : "ACTIVAR EL MANTENIMIENTO", form);
}

/** In place, so that the field being typed in is left alone. */
function write(id: string, text: string): void {
  const element = document.getElementById(id);
  if (element) element.textContent = text;
}

function preview(): void {
  const end = plan.answer && endAfter(plan.answer.status);
  G.Maint?.showPreview({ ...texts(), ends_at: end === null ? null : isoTime(end) });
}

export const maintenanceTab: StaffTab = {
  id: "mant",
  label: "Mantenimiento",
  icon: "gear",
  badge: () => (isClosed() ? "ON" : ""),

  enter() {
    plan.answer = null;
    void load();
  },

  onReload() {
    if (isCurrent("mant") && plan.answer) void load();
  },

  head: () => ({ title: "MANTENIMIENTO", sub: "Cierra el juego a los jugadores mientras arreglas algo" }),

  body() {
    if (!plan.answer) return nothing(plan.failure || "Cargando…");
    const { status } = plan.answer;
    return html`<div class="ad-maint">${stateBox(status.maintenance, status.ends_at)}${formBox(status)}</div>`;
  },

  actions: {
    "mt-min"({ dataset }) {
      plan.draft.minutes = dataset.v === OPEN_END ? null : Number(dataset.v);
    },
    "mt-on": () => void setMaint(beginning, "Mantenimiento activado"),
    "mt-save": () => void setMaint(changed, "Aviso actualizado"),
    "mt-more": () => void setMaint(() => ({ extend: LATER }), `+${LATER} minutos`),
    "mt-off": () => void setMaint(() => ({ on: false }), "Mantenimiento desactivado"),
    "mt-preview": preview,
  },

  fields: kept({
    "mt-title"({ value }) {
      plan.draft.title = value;
      write("mt-sees-title", value || MAINTENANCE_TITLE);
    },
    "mt-message"({ value }) {
      plan.draft.message = value;
      write("mt-sees-message", value || MAINTENANCE_MESSAGE);
      write("mt-count", `${value.length}/${LONGEST.message}`);
    },
  }),
};
