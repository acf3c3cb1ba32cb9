/** "Bot": how the community's chat bot is doing, where it posts, and the gift codes. The bot itself runs elsewhere. */
import { html, type Markup, type Piece } from "../../account/overlay/html";
import { page } from "../../core/page";
import { set } from "../../namespace";
import { askDesk, wording } from "../calls";
import { count, fmtDuration, num, timeOf } from "../formats";
import { button, chip, heading, nothing, smallButton, type Tone } from "../kit";
import { merged } from "../merged";
import { perform, redraw } from "../panel";
import type { StaffTab } from "../tab";
import { type ChannelForm, type ChatBotChannels, changeFrom, channelFields, channelRows, formOf } from "./channels";
import { CODE_ACTIONS, CODE_FIELDS, codesPart, loadCodes } from "./codes";

interface ChatBotStatus {
  /** Null when it has never reported. `up` in seconds, `ping` in milliseconds. */
  heartbeat: { tag: string; up: number; ping: number; guilds: number } | null;
  heartbeat_at: string | null;
  channels: ChatBotChannels;
  /** By the bot's own key, the role's id. */
  roles: Record<string, string> | null;
  /** Linked accounts. */
  links: number | null;
  state: Record<string, unknown> | null;
}

const REFUSALS: Record<string, string> = {
  forbidden: "No tienes permiso.",
  id_invalido: "Alguno de los IDs no es válido (son solo números, de 17 a 20 cifras).",
  canal_desconocido: "Canal desconocido.",
  cambio_invalido: "Cambio no válido.",
};

/** Seconds since it last spoke. */
const LATE = 150;
const LOST = 600;

/**
 * The loads, the save and the fields write here and `body` draws from it, so a change made outside
 * an action needs a `redraw`.
 */
export const botState = {
  data: null as ChatBotStatus | null,
  err: "",
  /** What was typed stays until it is saved, or loaded anew on purpose. */
  draft: null as ChannelForm | null,
  msg: "",
  loading: false,
  busy: false,
};

/**
 * Failures end up in `err` instead of being thrown, so callers need not wait for it or catch
 * anything.
 */
export async function loadBot(): Promise<void> {
  set(botState, { err: "", loading: true });
  try {
    botState.data = await askDesk<ChatBotStatus>("adminBot", "get");
    // Only an empty draft is filled. Coming back to the tab loads the status anew but keeps
    // unsaved typing.
    botState.draft ??= formOf(botState.data.channels ?? {});
  } catch (error) {
    botState.err = wording(error, { ...REFUSALS, "": "No se pudo cargar." });
  }
  botState.loading = false;
  redraw();
}

/** The form, for a change: what was saved before says nothing about it. */
function changedForm(): ChannelForm | null {
  botState.msg = "";
  // Null until the first load; the fields then store nothing.
  return botState.draft;
}

/**
 * Reads what is stored now, merges the form into it, sends the result and merges the answer back
 * into the form. Does nothing before the first load.
 */
async function saveChannels(): Promise<void> {
  const { data, draft: form } = botState;
  if (!data || !form) return;
  const all = async () => {
    const now = await askDesk<ChatBotStatus>("adminBot", "get"); // every channel is sent, also those of others
    // What is typed, what the form started from and what is stored now. The middle one tells an
    // edit made here from one made elsewhere in the meantime.
    const sent = merged(form, formOf(data.channels ?? {}), formOf(now.channels ?? {}));
    // The fields go on writing into `form` during the request, so this copy records what it held
    // when it was sent.
    const typed = structuredClone(form);
    const { channels } = await askDesk<Pick<ChatBotStatus, "channels">>("adminBot", "set_channels", {
      channels: changeFrom(sent, now.channels ?? {}),
    });
    // The answer has only the channels; the rest comes from the status read just before.
    botState.data = { ...now, channels };
    // Here `typed` is the starting point, so that what was typed during the request counts as a
    // new edit.
    botState.draft = merged(form, typed, formOf(channels));
    botState.msg = "Guardado: el bot lo aplica en menos de un minuto.";
  };
  await perform(all, "Canales del bot guardados", { ...REFUSALS, "": "No se pudo guardar." });
}

const figure = (title: string, value: Piece, text: string): Markup =>
  html`<section class="ov-panel bt-figure"><h3>${title}</h3><p>${value}</p><small>${text}</small></section>`;

/**
 * 149 seconds is still online, 150 is without a pulse and 600 is down. An age of infinity, for a
 * bot that never reported, is down too.
 */
function pulse(age: number): [string, Tone] {
  if (age < LATE) return ["EN LÍNEA", "green"];
  return age < LOST ? ["SIN LATIDO", "orange"] : ["CAÍDO", "red"];
}

/** "45 s", "12 min", "3 h": the age of what is heard of every few seconds. */
function pulseAge(seconds: number): string {
  // Less than nothing becomes 0, for when the page's time is behind the time of the report. 89
  // gives "89 s" and 90 gives "2 min", as 1.5 is rounded up.
  if (seconds < 90) return `${Math.max(0, Math.floor(seconds))} s`;
  return seconds < 5400 ? `${Math.round(seconds / 60)} min` : `${Math.round(seconds / 3600)} h`;
}

function figures({ heartbeat, heartbeat_at, links }: ChatBotStatus): Markup {
  // NaN when the time of the last report cannot be read. The next line turns that, or a missing
  // heartbeat, into infinity, which reads as never heard of.
  const since = (page.time() - timeOf(heartbeat_at)) / 1000;
  const age = heartbeat && !Number.isNaN(since) ? since : Number.POSITIVE_INFINITY;
  const heard = Number.isFinite(age) ? `Último latido hace ${pulseAge(age)}` : "Nunca ha dado señales";
  // Less than a minute of running is shown as a full one.
  const running = heartbeat
    ? `Encendido ${fmtDuration(Math.max(60, heartbeat.up))} · ${count(heartbeat.guilds, "servidor", "servidores")}`
    : "Sin datos";
  return html`<div class="bt-figures">${figure("Estado", chip(...pulse(age)), heard)}
    ${figure("Cuenta del bot", heartbeat?.tag || "—", running)}
    ${figure("Ping con Discord", heartbeat ? `${num(heartbeat.ping)} ms` : "—", "")}
    ${figure("Cuentas vinculadas", num(links ?? 0), "")}</div>`;
}

const CHANNEL_HELP =
  "Pega aquí el ID de cada canal (Modo desarrollador de Discord > clic derecho en el canal > Copiar ID). Vacío = no se publica nada de eso. El bot necesita ver el canal y poder escribir, insertar enlaces y (en el de estado) gestionar mensajes para fijar.";
const ROLE_HELP =
  "Se crean al arrancar y se asignan solos según los logros de cada cuenta vinculada. Puedes renombrarlos o cambiarles el color en Discord; el bot los reconoce por su ID. Su rol tiene que estar por encima de ellos en la lista de roles del servidor.";
const MEMORY_HELP =
  "punteros guardados (parches, noticias, mantenimiento, reportes...). Para que el bot vuelva a publicar algo, usa /publicar en Discord.";

function roles({ roles: known }: ChatBotStatus): Markup {
  const keys = Object.keys(known ?? {});
  return html`<p>${keys.length ? keys.map((key) => html`${chip(key)} `) : "Aún no ha creado ninguno."}</p>
    <p class="ad-note">${ROLE_HELP}</p>`;
}

export const botTab: StaffTab = {
  id: "bot",
  label: "Bot",
  icon: "log",

  // Neither load waits for the other, and each redraws when it is done, so the codes may arrive
  // before or after the channels.
  enter() {
    void loadBot();
    void loadCodes();
  },

  head: () => ({
    title: "BOT DE DISCORD",
    sub: botState.data ? "Estado, roles y canales donde publica" : "Cargando…",
    tools: smallButton("bt-reload", "Actualizar"),
  }),

  body() {
    const { data, draft, err, msg } = botState;
    // An error takes the place of the whole tab, even when older data is there. The draft survives
    // it, and entering the tab again tries once more.
    if (err) return html`<p class="ad-note is-bad">${err}</p>`;
    if (!data || !draft) return nothing("Cargando…");
    return html`${figures(data)}
      ${heading("CANALES")}<p class="ad-note">${CHANNEL_HELP}</p>${channelRows(draft)}
      <div class="ad-acts">${button("bt-save", "Guardar canales", { look: "is-gold" })}
        ${msg && html`<span class="ad-note is-good">${msg}</span>`}</div>
      ${heading("CÓDIGOS DE REGALO")}${codesPart()}
      ${heading("ROLES QUE GESTIONA")}${roles(data)}
      ${heading("MEMORIA DEL BOT")}<p class="ad-note">${num(Object.keys(data.state ?? {}).length)} ${MEMORY_HELP}</p>`;
  },

  actions: {
    "bt-reload"() {
      // Must come before the load, which leaves an existing draft alone. This is how unsaved
      // typing is thrown away on purpose.
      botState.draft = null;
      void loadBot();
    },
    "bt-save": () => void saveChannels(),
    ...CODE_ACTIONS,
  },

  fields: { ...channelFields(changedForm), ...CODE_FIELDS },
};
