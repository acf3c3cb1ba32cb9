/**
 * Failures on players' devices, told to whoever runs the hosted backend. Known noise, repeats and what other scripts on
 * the page do stay out.
 */
import { page } from "../core/page";
import { G } from "../namespace";
import { errorText } from "./errors";

declare module "./account" {
  interface Account {
    /** Absent where nobody is there to be told. */
    reportError?(message: unknown, stack?: string): void;
  }
}

/**
 * Counted per reporter and never set back, so a fault that repeats with changing text cannot flood
 * the backend.
 */
const MOST_REPORTS = 12;
const LOCAL_HOST = /^(localhost|127\.|\[::1\])/;
const EXTENSION = /(chrome|moz|safari|safari-web)-extension:/i;
const OWN_CODE = /\/(assets|js|src)\/[\w./-]+\.[jt]s|supabase/i;
/**
 * Anchored at the start: `TypeError: a` has its stack checked for the game's own code, a message
 * with a prefix such as `warn:` does not.
 */
const PROGRAM_ERROR = /^[A-Za-z]*Error/;
/**
 * Tested against the shortened message, not the stack, and without regard to case. The strings are
 * joined with `|`, so a new one must be a complete alternative by itself.
 */
const NOISE = new RegExp(
  [
    "anonymous sign-ins|password is known|invalid login|unable to validate|email not confirmed|already registered",
    "refresh token|rate limit|^script error|ethereum|solana|phantom|__firefox__|\\bM_ID\\b|resizeobserver",
    "third-party iframes|audio device|no longer runnable|media was removed|play\\(\\) request|adoptedstylesheets",
    "multiple gotrueclient|\\[v11\\]|\\[teste\\]|auto-roll|instância não achada|duplicate key value",
    "a network error occurred|getsession: timeout|glw_am_admin: timeout|failed to fetch|load failed",
    "networkerror when attempting|sin conexión|no se pudo subir: (timeout|typeerror|networkerror)",
    "miniaturas \\w+ (failed|load)|metamask|objectmultiplex|xlgetappmetadata|platform browser has already been set",
    "runtime\\.sendmessage|standardselectors|internal json-rpc",
  ].join("|"),
  "i",
);

function platform(): string {
  const window = `${innerWidth}x${innerHeight} @${devicePixelRatio || 1}`;
  return [page.userAgent, window, G.game?.state ?? "?"].join(" | ");
}

/** Answers a function that sends what the filters let pass. */
export function reporter(send: (report: Record<string, string>) => void) {
  // Holds the messages as shortened, so two that differ only after 500 characters count as one.
  const sent = new Set<string>();
  return (given: unknown, stack = ""): void => {
    const message = String(given || "?").slice(0, 500);
    if (NOISE.test(message) || EXTENSION.test(stack) || sent.has(message) || sent.size >= MOST_REPORTS) return;
    // Without a stack nothing tells whose code failed, so such an error is let through.
    if (PROGRAM_ERROR.test(message) && stack && !OWN_CODE.test(stack)) return;
    // Noted before sending: if the sending itself fails or writes the same line to the console,
    // the message does not go out again.
    sent.add(message);
    send({
      p_message: message,
      p_stack: stack.slice(0, 2000),
      p_url: (location.origin + location.pathname).slice(0, 300), // the rest may hold a sign-in's key
      p_version: page.globals.GLW_BUILD ?? "dev",
      p_platform: platform().slice(0, 300),
    });
  };
}

const stackOf = (value: unknown): string | undefined => (value as { stack?: string } | null | undefined)?.stack;

/**
 * An object without a message is told as JSON, so null becomes `null`; one that refers to itself
 * makes `stringify` throw and falls back to `String`.
 */
function textOf(value: unknown): string {
  const message = errorText(value);
  if (message || typeof value !== "object") return message || String(value);
  try {
    return JSON.stringify(value);
  } catch {
    return String(value);
  }
}

type Report = (message: unknown, stack?: string) => void;

function listenToErrors(report: Report): void {
  page.listen("error", (event) => {
    const { message, filename = "", lineno, colno, error } = event as ErrorEvent;
    // An event without a file name passes; one from a script of another origin does not.
    if (!message || (filename && !filename.startsWith(location.origin))) return;
    const file = filename.replace(/\?.*$/, "").split("/").pop();
    report(`${message} @${file}:${lineno}:${colno}`, stackOf(error));
  });
  page.listen("unhandledrejection", (event) => {
    const { reason } = event as PromiseRejectionEvent;
    // A reason with `userMsg` is a refusal already worded for the player, not a fault of the
    // program.
    if (reason && !reason.userMsg) report(`promesa: ${textOf(reason)}`, stackOf(reason));
  });
}

function listenToConsole(report: Report): void {
  for (const level of ["warn", "error"] as const) {
    const write = console[level];
    console[level] = (...args: unknown[]) => {
      // Written first, so the line appears in the console whatever becomes of the report.
      write.apply(console, args);
      try {
        report(`${level}: ${args.map(textOf).join(" ")}`, args.map(stackOf).find(Boolean));
      } catch {} // a fault here must not reach whoever only wrote a line
    };
  }
}

/** Whoever develops the game sees the console themselves. */
export function setupErrorReports(): void {
  // Reads the switches and the account, so both must be in place before this runs.
  if (!page.live || !G.Supa.URL || G.query.mockauth) return;
  if (location.protocol === "file:" || LOCAL_HOST.test(location.hostname)) return;
  const report = reporter((args) => {
    // The client is asked for anew with each report. Failures are swallowed here, because an
    // unhandled rejection would come back through the listener below as another report.
    G.Supa.load()
      .then((client) => client?.rpc("glw_report_error", args))
      .catch(() => {});
  });
  G.Account.reportError = report;
  listenToErrors(report);
  listenToConsole(report);
}
