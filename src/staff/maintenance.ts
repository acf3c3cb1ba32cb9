/** "Mantenimiento": closes the game to players while something is repaired, and opens it again. */
import { MAINTENANCE_MESSAGE, MAINTENANCE_TITLE } from "../account/maintenance/page";
import { SLEEPER } from "../account/maintenance/scene";
import { html, type Markup } from "../account/overlay/html";
import { isoTime } from "../backend/calendar";
import { MINUTE } from "../core/clock";
import { page } from "../core/page";
import { G } from "../namespace";
import { adminCall, wording } from "./calls";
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
  "El juego lo mira cada 30 s.",
  "Al activarlo, las partidas se pausan y se guardan.",
  "Los administradores siguen jugando con un aviso arriba.",
  "Si la hora prevista se pasa más de 30 min, se quita solo.",
];

interface Plan {
  answer: MaintAnswer | null;
  failure: string;
  /** Typed and not yet sent. */
  draft: { title?: string; message?: string };
  /** Null for no end time, undefined while nothing was chosen. */
  minutes?: number | null;
}

const plan: Plan = { answer: null, failure: "", draft: {} };

/** While the tab is open, its own answer is fresher than what the game last heard. */
export function isClosed(): boolean {
  const status = isCurrent("mant") ? plan.answer?.status : null;
  return (status ?? G.Maint?.state)?.maintenance === true;
}

const planned = (): number | null => (plan.minutes === undefined ? USUAL : plan.minutes);

async function load(): Promise<void> {
  plan.answer = null;
  plan.failure = "";
  try {
    plan.answer = await adminCall("maint_get");
  } catch (error) {
    plan.failure = wording(error);
  }
  redraw();
}

async function setMaint(args: object, done: string): Promise<void> {
  const isSet = await perform(async () => {
    plan.answer = await adminCall("maint_set", args);
  }, done);
  if (!isSet) return;
  if ("title" in args) plan.draft = {};
  await G.Maint?.check(true); // the game itself needs to know at once
  redraw();
}

const texts = () => {
  const { title, message } = plan.answer?.m ?? {};
  return { title: plan.draft.title ?? title ?? "", message: plan.draft.message ?? message ?? "" };
};

function backAt(end: string | null): string {
  if (!end) return "Sin hora de vuelta.";
  const left = Math.max(0, Math.round((timeOf(end) - page.time()) / MINUTE));
  return `Vuelta prevista a las ${fmtClock(end)} (dentro de ${left} min).`;
}

const stateBox = (on: boolean, end: string | null): Markup => html`
  <section class="ov-panel ad-panel ad-state" data-tone="${on ? "orange" : "green"}">
    <div class="ad-sleeper">${pedestal(SLEEPER, { w: 300, h: 190, maxH: 110 })}${icon("zed", 15, "#7ab8ff")}${icon("zed", 10, "#7ab8ff")}</div>
    <p>ESTADO</p><strong>${on ? "ACTIVO" : "APAGADO"}</strong>
    <p>${on ? backAt(end) : "El juego funciona con normalidad."}</p>
    <ul>${NOTES.map((note) => html`<li>${note}</li>`)}</ul>
    <div class="ad-acts">${button("mt-preview", "Ver como jugador")}
      ${on && button("mt-more", `+${LATER} min`)}${on && button("mt-off", "Desactivar", { look: "is-red" })}</div>
  </section>`;

function countdown(minutes: number | null): string {
  if (minutes === null) return "VOLVEMOS PRONTO";
  const hours = Math.floor(minutes / 60);
  return `VOLVEMOS EN ${hours ? `${hours}:${String(minutes % 60).padStart(2, "0")}` : minutes}:00`;
}

function formBox(on: boolean): Markup {
  const { title, message } = texts();
  const minutes = planned();
  const end = minutes === null ? "sin hora" : `a las ${fmtClock(page.time() + minutes * MINUTE)}`;
  const form = html`
    <p class="ad-label">DURACIÓN<i>Vuelta prevista ${end}</i></p>
    ${choices("mt-min", "Duración", LENGTHS, minutes ?? OPEN_END)}
    <label class="ad-label" for="mt-title">TÍTULO</label>
    <input class="ov-input" id="mt-title" maxlength="${LONGEST.title}" placeholder="${MAINTENANCE_TITLE}" value="${title}">
    <label class="ad-label" for="mt-message">MENSAJE<i id="mt-count">${message.length}/${LONGEST.message}</i></label>
    <textarea class="ov-input" id="mt-message" rows="5" maxlength="${LONGEST.message}"
      placeholder="${MAINTENANCE_MESSAGE}">${message}</textarea>
    <p class="ad-label">LO QUE VERÁN LOS JUGADORES</p>
    <div class="ad-preview">${pedestal(SLEEPER, { w: 90, h: 92, scale: 1.8, maxH: 50 })}
      <div><b id="mt-sees-title">${title || MAINTENANCE_TITLE}</b><em>${countdown(minutes)}</em>
        <p id="mt-sees-message">${message || MAINTENANCE_MESSAGE}</p></div></div>
    <div class="ad-acts"><i>${on ? "Los cambios se ven al momento." : "Se activa al momento para todos."}</i>
      ${on ? button("mt-save", "Guardar cambios", { look: "is-gold" }) : button("mt-on", "Activar mantenimiento", { look: "is-gold" })}</div>`;
  return panelBox(on ? "CAMBIAR EL AVISO" : "ACTIVAR EL MANTENIMIENTO", form);
}

/** In place, so that the field being typed in is left alone. */
function write(id: string, text: string): void {
  const element = document.getElementById(id);
  if (element) element.textContent = text;
}

function preview(): void {
  const { title, message } = texts();
  const status = plan.answer?.status;
  const end = plan.minutes === null ? page.time() : page.time() + (planned() ?? 0) * MINUTE;
  G.Maint?.showPreview({
    title: title || status?.title,
    message: message || status?.message,
    ends_at: status?.ends_at ?? isoTime(end),
  });
}

export const maintenanceTab: StaffTab = {
  id: "mant",
  label: "Mantenimiento",
  icon: "gear",
  badge: () => (isClosed() ? "ON" : ""),
  enter: () => void load(),
  head: () => ({ title: "MANTENIMIENTO", sub: "Cierra el juego a los jugadores mientras arreglas algo" }),

  body() {
    if (!plan.answer) return nothing(plan.failure || "Cargando…");
    const { maintenance, ends_at } = plan.answer.status;
    return html`<div class="ad-maint">${stateBox(maintenance, ends_at)}${formBox(maintenance)}</div>`;
  },

  actions: {
    "mt-min"({ dataset }) {
      plan.minutes = dataset.v === OPEN_END ? null : Number(dataset.v);
    },
    "mt-on": () => void setMaint({ ...texts(), minutes: planned(), on: true }, "Mantenimiento activado"),
    "mt-save"() {
      const end = plan.minutes === undefined ? {} : { minutes: plan.minutes };
      void setMaint({ ...texts(), ...end }, "Aviso actualizado");
    },
    "mt-more": () => void setMaint({ extend: LATER }, `+${LATER} minutos`),
    "mt-off": () => void setMaint({ on: false }, "Mantenimiento desactivado"),
    "mt-preview": preview,
  },

  fields: {
    "mt-title"({ value }) {
      plan.draft.title = value;
      write("mt-sees-title", value || MAINTENANCE_TITLE);
    },
    "mt-message"({ value }) {
      plan.draft.message = value;
      write("mt-sees-message", value || MAINTENANCE_MESSAGE);
      write("mt-count", `${value.length}/${LONGEST.message}`);
    },
  },
};
