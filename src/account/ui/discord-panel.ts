/** The community's link on the account's page: a code to give to its bot, and what the link does. */
import { page } from "../../core/page";
import { G } from "../../namespace";
import { isMember, isSignedIn } from "../account";
import { html, type Markup } from "../overlay/html";
import { changing, isArmed } from "./page-actions";
import type { AccountScreen } from "./screens/screens";
import type { AccountUi } from "./ui";

/**
 * A drawing of the page asks for the link's state again when the last question is older than this,
 * in milliseconds.
 */
const ASK_EVERY = 15_000;
const POLL_EVERY = 4000;

/**
 * Minus infinity makes the age of the last question infinite, so the next drawing asks at once. A
 * failed question puts it back to this value for the same reason.
 */
let askedAt = Number.NEGATIVE_INFINITY;
/**
 * The running timer, or null while nobody waits. `lookForLink` also reads it after its request, to
 * learn whether the wait was called off meanwhile.
 */
let poll: number | null = null;
/** The player's, when the code began to wait: the profile may bring the gift before the link is seen. */
let balance = 0;

/**
 * `act` must be a key of `DISCORD_ACTIONS`, since the click is told apart by `data-act`.
 */
const button = (act: string, label: string, look = ""): Markup =>
  html`<button type="button" class="ov-btn is-small ${look}" data-act="${act}">${label}</button>`;

/** The code that waits to be typed there. */
function liveCode(): string | null {
  // A code without an expiry gets 0 here and so counts as expired. A linked account has no live
  // code, even if one is still stored.
  const { linked, code, exp = 0 } = G.Account.discordInfo ?? {};
  return !linked && code && exp > page.time() ? code : null;
}

/**
 * The order of the checks matters: a guest is told to get an account before the sign-in is looked
 * at, and unknown info shows as still checking rather than as not linked.
 */
export function discordPanel(): Markup {
  const { user, discordInfo: info } = G.Account;
  if (user?.isGuest) return html`<p>Necesitas una cuenta (con correo) para vincular tu Discord.</p>`;
  if (!isSignedIn()) return html`<p>Conéctate para vincular tu Discord.</p>`;
  if (!info) return html`<p>Comprobando…</p>`;
  if (info.linked) {
    const announce = `Anunciar hitos: ${info.announce ? "SÍ" : "NO"}`;
    return html`
      <b class="au-linked">● VINCULADO</b>
      <p>Tienes tus roles por logros y tu nombre de entrenador en el servidor. Solo se guarda tu ID de Discord.</p>
      <div><button type="button" class="ov-btn is-small${info.announce && " is-gold"}" data-act="announce"
          title="Anunciar mis hitos en el Discord">${announce}</button>
        ${button("unlink", "Desvincular", "is-red")}</div>`;
  }
  const code = liveCode();
  if (!code) {
    return html`
      <p>Vincula tu cuenta con el Discord oficial y recibe 270 fichas de regalo (una vez): además, roles por logros, tu nombre de entrenador y anuncio de hitos.</p>
      ${button("link", "Vincular", "is-gold")}`;
  }
  return html`
    <button type="button" class="au-code" data-act="copy" title="Copiar" data-noi18n>${code}</button>
    <p>Escribe <b>/link</b> (o <b>/vincular</b>) en el Discord oficial y pega este código. Dura 10 minutos.</p>
    <div>${G.UI.DISCORD_URL && button("community", "Abrir Discord")}${button("link", "Otro código")}</div>`;
}

function stopPoll(): void {
  if (poll !== null) page.stop(poll);
  poll = null;
}

/**
 * The gift is worked out from two balances: with 500 when the wait began and 770 after the
 * refresh, the gain is 270. Without a gain the first message stands. The page is checked again
 * after the refresh, because the player may have left it by then.
 */
async function celebrate(ui: AccountUi): Promise<void> {
  ui.msg("¡Discord vinculado!", "ok");
  await G.Account.refreshProfile(true);
  const gain = (G.Account.fichas() ?? 0) - balance;
  if (gain <= 0 || !ui.isPage) return;
  ui.render();
  ui.msg(`¡Discord vinculado! +${gain} fichas de regalo`, "ok");
}

/** Until the player has given the code to the bot, or it is too old. */
async function lookForLink(ui: AccountUi): Promise<void> {
  if (!ui.isPage) return stopPoll();
  askedAt = page.now(); // the page drawn next need not ask again
  const info = await G.Account.discordStatus().catch(() => null);
  // A null `poll` means that the wait ended while the request was under way, so its answer is
  // dropped. A failed request gives null info and lets the wait go on as long as the code is live;
  // once it has expired, the page is drawn anew to offer another.
  if (poll === null || (!info?.linked && liveCode())) return;
  if (!ui.isPage) return stopPoll();
  ui.render();
  if (info?.linked) await celebrate(ui);
}

/** After every drawing of the page. */
export function followDiscord(ui: AccountUi): void {
  // `discordStatus` brings the info, the answer draws the page, and that drawing comes back here.
  // The time is noted before the call, so that this second pass, with info at hand, does not ask
  // again.
  if (!isMember()) return;
  const now = page.now();
  if (!G.Account.discordInfo || now - askedAt > ASK_EVERY) {
    askedAt = now;
    G.Account.discordStatus().then(
      () => ui.isPage && ui.render(),
      () => (askedAt = Number.NEGATIVE_INFINITY),
    );
  }
  // Read before `stopPoll` sets `poll` to null. A redraw in the middle of a wait thus keeps the
  // older balance; taking it anew could swallow the gift into the starting sum.
  if (poll === null) balance = G.Account.fichas() ?? 0;
  stopPoll();
  if (liveCode()) poll = page.every(POLL_EVERY, () => void lookForLink(ui));
}

export const DISCORD_ACTIONS: AccountScreen["actions"] = {
  link: (ui) => void changing(ui, () => G.Account.discordCode()),
  community: () => G.UI.openDiscord(),
  // Sends the opposite of what is known now; with no info yet it asks for announcements to be on.
  announce: (ui) => void changing(ui, () => G.Account.discordAnnounce(!G.Account.discordInfo?.announce)),
  copy(ui) {
    // The clipboard can be absent or refuse. Both end without a message, and the code stays on the
    // page to be read.
    const copied = navigator.clipboard?.writeText(liveCode() ?? "");
    copied?.then(
      () => ui.msg("Código copiado.", "ok"),
      () => {},
    );
  },
  unlink(ui, control) {
    // The first click changes the button and tells what will be lost; the second gets past this
    // line and unlinks.
    if (!isArmed(control, "Pulsa otra vez")) return ui.msg("Se quitarán tus roles de Discord.", "err");
    void changing(ui, () => G.Account.discordUnlink(), "Discord desvinculado.");
  },
};
