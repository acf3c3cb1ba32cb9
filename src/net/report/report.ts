/** `G.Report`: players report others, or faults of the game, and read what became of it. */
import sheet from "../../../styles/overlays/report.css?inline";
import { isMember } from "../../account/account";
import { overlayFrame } from "../../account/overlay/frame";
import type { MyReportRow, ReportKind } from "../../backend/desks/reports";
import { topLayer } from "../../core/browser/layers";
import { wait } from "../../core/clock";
import { page } from "../../core/page";
import { G } from "../../namespace";
import { REFUSALS, TOO_SHORT } from "./kinds";
import { lastError, rememberErrors } from "./last-error";
import { LONGEST, needsDetail, type ReportState, reportPage } from "./pages";

/**
 * All of it is optional. Without a target the report is about the game itself, whatever `kind`
 * says.
 */
export interface ReportOptions {
  kind?: ReportKind;
  /** The reported player's name. */
  target?: string;
  /** What their run was. */
  run?: string;
  screen?: string;
  reason?: string;
}

export interface ReportModule {
  open(options?: ReportOptions): void;
  bug(screen: string): void;
  close(): void;
  isOpen(): boolean;
  /** Also for a moment after it closes. */
  blocks(): boolean;
  lastError(): string;
  /** Tells, once a page, what became of the player's reports. */
  checkNews(): void;
}

declare module "../../namespace" {
  interface Namespace {
    /** Needs a document; absent without one. */
    Report?: ReportModule;
  }
}

/**
 * Counted after trimming, so spaces do not help to reach it.
 */
const SHORTEST = 10;
/**
 * The most characters of browser and window data that go along.
 */
const PLATFORM = 280;
/** Milliseconds between looks whether the home menu is there. */
const LOOK_EVERY = 500;
const FAILED = "No se pudo enviar el reporte. Inténtalo de nuevo.";

/**
 * The first kind is the default choice of `open`. A target with a run gives three kinds, one
 * without a run loses "partida", and no target leaves "bug" alone.
 */
function kindsFor({ kind, target, run }: ReportOptions): ReportKind[] {
  if (!target || kind === "bug") return ["bug"];
  return run ? ["jugador", "perfil", "partida"] : ["jugador", "perfil"];
}

/**
 * The floor is counted from 1 here while `floorIndex` starts at 0, so index 4 is sent as "5". In
 * the menu, or without an index, it stays empty.
 */
function technicalData(): Record<string, string> {
  const { game } = G;
  const window = `${innerWidth}x${innerHeight} @${devicePixelRatio || 1}`;
  const inRun = game && game.state !== "menu" && game.floorIndex != null;
  return {
    platform: `${navigator.userAgent} | ${window}`.slice(0, PLATFORM),
    err: lastError(),
    mode: String(game?.runMode ?? ""),
    floor: inRun ? String(game.floorIndex + 1) : "",
  };
}

/**
 * Room, run and technical data are left out entirely when they do not apply. The technical part
 * needs both the kind "bug" and the ticked box, so a tick left from before adds nothing to a
 * report about a player.
 */
function contextOf({ screen, run, kind, attach }: ReportState): Record<string, string> {
  const { GLW_VERSION, GLW_BUILD } = page.globals;
  const { Coop } = G;
  return {
    screen: screen || G.game?.state || "",
    ver: GLW_VERSION ?? GLW_BUILD ?? "dev",
    lang: G.I18n.lang,
    ...(Coop.active && Coop.code ? { room: Coop.code } : {}),
    ...(run ? { run } : {}),
    ...(kind === "bug" && attach ? technicalData() : {}),
  };
}

/**
 * Gives one sentence for all the news: appeals go before other reports, and an accepted appeal
 * before a refused one. The caller makes sure that there is at least one row.
 */
function newsText(news: MyReportRow[]): string {
  const appeals = news.filter(({ kind }) => kind === "apelacion");
  if (appeals.some(({ outcome }) => outcome === "accion"))
    return "Tu apelación se ha aceptado: se han quitado tus avisos.";
  if (appeals.length) return "Tu apelación se ha revisado: la sanción se mantiene.";
  if (news.length === 1) return "Tu reporte ya se ha revisado. ¡Gracias por ayudar!";
  return `${news.length} de tus reportes ya se han revisado. ¡Gracias por ayudar!`;
}

/**
 * Without a live page nothing is set up and `G.Report` stays absent, which is why others call it
 * with `?.`. The state lives in this closure and is null whenever the dialog is closed.
 */
export function setupReport(): void {
  if (!page.live) return;
  rememberErrors();
  let state: ReportState | null = null;
  let newsChecked = false;

  const frame = overlayFrame({
    id: "report-ui",
    sheet,
    escapesBeside: () => Report.close(),
    // In the list of own reports Escape leads back to the form, where what was typed is still
    // there; from the other views it closes the dialog.
    escape: () => (state?.view === "mine" ? change({ view: "form", err: "" }) : Report.close()),
    actions: {
      close: () => Report.close(),
      form: () => change({ view: "form", err: "" }),
      mine: () => void listMine(),
      // The reason is cleared because each kind has reasons of its own.
      kind: ({ dataset }) => change({ kind: dataset.kind as ReportKind, reason: "", err: "" }), // its tabs name kinds
      reason({ dataset: { reason = "" } }) {
        change({ reason, err: "" });
        // Has to follow `change`, which draws anew, so that the focus lands in the field that is
        // now on the page.
        if (state && needsDetail(state)) field()?.focus();
      },
      send: () => void send(),
    },
  });
  // Looked up at each use, since drawing anew may put another element in its place.
  const field = () => frame.element.querySelector<HTMLTextAreaElement>("textarea");

  function render(): void {
    if (!state) return;
    frame.refill(reportPage(state));
    if (state.err) frame.element.querySelector(".rp-err")?.scrollIntoView({ block: "nearest" });
    // Typing goes straight into the state and the counter without a new drawing, which would
    // disturb the field under the player's hands. `render` attaches the listeners after each
    // refill.
    field()?.addEventListener("input", () => {
      const typed = field();
      if (!state || !typed) return;
      state.detail = typed.value.slice(0, LONGEST);
      const count = frame.element.querySelector("#rp-count");
      if (count) count.textContent = `${state.detail.length}/${LONGEST}`;
    });
    frame.element.querySelector<HTMLInputElement>("#rp-attach")?.addEventListener("change", ({ target }) => {
      if (state) state.attach = (target as HTMLInputElement).checked;
    });
  }

  // With the dialog closed this does nothing, so late calls are harmless.
  function change(values: Partial<ReportState>): void {
    if (state) Object.assign(state, values);
    render();
  }

  async function send(): Promise<void> {
    // Holds on to this very report: the dialog may be closed or opened anew during the wait, and
    // the answer must not end up in another report's state.
    const report = state;
    if (!report || report.busy || !report.reason) return;
    const { kind, reason, target } = report;
    const detail = report.detail.trim();
    if (needsDetail(report) && detail.length < SHORTEST) return change({ err: TOO_SHORT });
    change({ busy: true, err: "" });
    try {
      // A fault names no player, even if the dialog was opened with one.
      const about = kind === "bug" ? null : target || null;
      const answer = await G.Account.reportSubmit({ kind, reason, detail, target: about, context: contextOf(report) });
      if (answer.ok) {
        report.view = "done";
        G.Audio.confirm();
      } else report.err = REFUSALS[answer.error] ?? FAILED;
    } catch (error) {
      report.err = G.Account.translate(error) || FAILED;
      G.Audio.error();
    }
    // Reached after success, refusal and failure alike, so the form can be sent again. `render`
    // then draws the current state, which may be another one or none.
    report.busy = false;
    render();
  }

  async function listMine(): Promise<void> {
    const shown = state;
    if (!shown) return;
    // Null rows show the loading line until the answer is there.
    change({ view: "mine", mine: null, err: "" });
    try {
      const answer = await G.Account.reportMine(true);
      shown.mine = answer.ok ? answer.rows : [];
    } catch {
      shown.mine = [];
      // If the player has gone back to the form meanwhile, the message is dropped, as it would
      // appear there as if sending had failed.
      if (shown.view === "mine") shown.err = "No se pudieron cargar tus reportes.";
    }
    render();
  }

  /** What the backend tells counts as read, so it is asked only once the home menu can show it. */
  async function tellNews(): Promise<void> {
    // Remembered because the wait can be long: if somebody else has signed in by then, their news
    // must not be fetched and marked as read here.
    const reader = G.Account.user?.id;
    // Looks every half second until the home menu is there, the page is visible and no layer lies
    // on top.
    while (G.game?.state !== "menu" || page.hidden() || topLayer()) await wait(LOOK_EVERY);
    if (G.Account.user?.id !== reader) return;
    const answer = await G.Account.reportMine(true);
    if (answer.ok && answer.news.length) G.Account.toast(newsText(answer.news));
  }

  const Report: ReportModule = {
    isOpen: () => frame.isOpen,
    blocks: () => frame.blocks,
    lastError,
    bug: (screen) => Report.open({ kind: "bug", screen }),

    open(options = {}) {
      // Has to come before the new state is set, since closing clears it. A dialog that was open
      // loses what was typed.
      Report.close();
      const { target = "", run = "", screen = "", reason = "" } = options;
      const kinds = kindsFor(options);
      // A wanted kind that is not on offer gives way to the first: "partida" for a target without
      // a run opens as "jugador".
      const kind = kinds.find((each) => each === options.kind) ?? kinds[0];
      state = {
        view: "form",
        kinds,
        kind,
        target,
        run,
        screen,
        reason,
        detail: "",
        attach: true,
        busy: false,
        err: "",
        mine: null,
      };
      frame.open();
      render();
      // The form has reasons, and the first gets the focus; the notices for those who are not
      // members have none, so their gold button gets it.
      frame.element.querySelector<HTMLElement>(".rp-reason, .ov-btn.is-gold")?.focus({ preventScroll: true });
    },

    close() {
      state = null;
      frame.close();
    },

    checkNews() {
      // Calls before the player is a member do not use up the one chance. The mark is set before
      // the wait starts, so a second call cannot begin a second loop; a failure is not tried
      // again.
      if (newsChecked || !isMember()) return;
      newsChecked = true;
      tellNews().catch(() => {});
    },
  };
  G.Report = Report;
}
