/** What players read while the servers are being worked on, and how long it still takes. */
import { timeOfDay, twoDigits } from "../../core/clock-texts";
import { G } from "../../namespace";
import { html, type Markup } from "../overlay/html";
import type { ServerStatus } from "../records";

/**
 * This title and the message below stand in when the status has none, an empty text included.
 */
export const MAINTENANCE_TITLE = "Mantenimiento del servidor";
export const MAINTENANCE_MESSAGE =
  "Estamos haciendo tareas de mantenimiento para que todo vaya más rápido y estable. Tu progreso está guardado. Gracias por la paciencia.";

const COMFORTS = [
  "Tu partida y tu progreso están a salvo.",
  "El juego vuelve solo en cuanto terminemos: no hace falta recargar.",
  "Puedes cerrar el juego tranquilamente: no pierdes nada.",
];

const GEAR = html`
  <svg viewBox="0 0 8 8" shape-rendering="crispEdges" aria-hidden="true"><path fill="#1a1420" d="M2 0h1v1H2zM5 0h1v1H5zM1 1h1v1H1zM3 1h2v1H3zM6 1h1v1H6zM0 2h1v4H0zM7 2h1v4H7zM1 6h1v1H1zM3 6h2v1H3zM6 6h1v1H6zM2 7h1v1H2zM5 7h1v1H5z"/>
    <path fill="#ffd23c" d="M2 1h1v1H2zM5 1h1v1H5zM1 2h6v1H1zM1 3h1v2H1zM6 3h1v2H6zM1 5h6v1H1zM2 6h1v1H2zM5 6h1v1H5z"/></svg>`;

/**
 * The act must be a key of the actions in maintenance.ts. With rests the button is drawn disabled.
 */
const button = (act: string, label: string, look = "", rests = false): Markup =>
  html`<button type="button" class="ov-btn ${look}" data-act="${act}"${rests && " disabled"}>${label}</button>`;

/**
 * The clock is left empty here: maintenance.ts finds mt-big, mt-sub and mt-bar by their classes
 * and fills them. The canvas measures 800 by 500 because scene.ts draws 400 by 250 units at two
 * pixels each.
 */
export function maintenancePage(status: Partial<ServerStatus>, isPreview: boolean, isChecking: boolean): Markup {
  return html`
    <div class="mt-page"><div class="mt-scene"><canvas width="800" height="500"></canvas>
        <span>${GEAR}EN MANTENIMIENTO</span></div>
      <div class="mt-facts">
        <p class="mt-watch">Comprobamos cada 30 segundos</p>
        <h1>${status.title || MAINTENANCE_TITLE}</h1>
        <p class="mt-message">${status.message || MAINTENANCE_MESSAGE}</p>
        <div class="mt-clock"><p>VOLVEMOS EN</p><b class="mt-big"></b><span class="mt-sub"></span>
          <div class="mt-bar"><i></i></div></div>
        <ul>${COMFORTS.map((comfort) => html`<li>${comfort}</li>`)}</ul>
        <div class="mt-acts">
          ${button("check", isChecking ? "Comprobando…" : "Comprobar ahora", "is-gold", isChecking)}
          ${G.UI.DISCORD_URL && button("community", "Avisos en Discord")}
          ${isPreview && button("close", "Cerrar la vista previa", "mt-preview")}
        </div>
      </div>
    </div>`;
}

interface Countdown {
  big: string;
  sub: string;
  /** How much of it is over, 0 to 1; null when nobody can tell. */
  share: number | null;
}

/** Something shows from the first second on. */
const LEAST_SHARE = 0.02;

/** `now` is the server's time; an overdue end is near. */
export function countdown({ ends_at, since }: Pick<ServerStatus, "ends_at" | "since">, now: number): Countdown {
  // A missing date and an unreadable one both become NaN and so share the answer without a time.
  const end = Date.parse(ends_at ?? "");
  if (Number.isNaN(end)) return { big: "EN BREVE", sub: "Lo antes posible", share: null };
  // Rounded to whole seconds first, so 59.4 s reads 0:59 and anything under half a second already
  // counts as overdue.
  const left = Math.round((end - now) / 1000);
  if (left <= 0) return { big: "YA CASI", sub: "Un momento más...", share: 1 };

  const begun = Date.parse(since ?? "");
  // Between 10:00 and 11:00 it is 0.25 at 10:15. A missing beginning is NaN, which fails the
  // comparison just as one after the end does, and both give null. A beginning still ahead yields
  // a negative value, raised to LEAST_SHARE.
  const share = begun < end ? Math.min(1, Math.max(LEAST_SHARE, (now - begun) / (end - begun))) : null;
  const hours = Math.floor(left / 3600);
  const minutes = Math.floor(left / 60) % 60;
  // 3725 s are 1 hour, 62 % 60 = 2 minutes and 5 seconds: 1:02:05. Without hours the minutes are
  // not padded, so 125 s read 2:05.
  const big = hours ? `${hours}:${twoDigits(minutes)}:${twoDigits(left % 60)}` : `${minutes}:${twoDigits(left % 60)}`;
  // Shows the end in the time zone of the player's device.
  const local = new Date(end);
  return { big, sub: `Hacia las ${timeOfDay(local)}`, share };
}
