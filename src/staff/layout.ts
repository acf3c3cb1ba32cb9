/** How the panel is laid out: the tabs at the left, one of them at the right, and a dialog over both. */
import { html, Markup } from "../account/overlay/html";
import { G } from "../namespace";
import { dataAge } from "./formats";
import { icon } from "./icons";
import { button, portrait, smallButton } from "./kit";
import type { AdminTab, TabHead } from "./tab";

export interface StaffDialog {
  title: string;
  /** Built anew whenever the panel is drawn. */
  body(): Markup;
  yes: string;
  danger?: boolean;
  /** Gets what was filled in. Answers what is wrong with it; then the dialog stays open. */
  confirm(fields: FormData): string | undefined;
}

export interface Layout {
  tabs: AdminTab[];
  current: AdminTab;
  /** Replaces the tab while there is nothing to show. */
  notice: Markup | null;
  dialog: StaffDialog | null;
  loadedAt: number;
}

const MOST = 99;

function badgeOf(tab: AdminTab): string {
  let badge: number | string = 0;
  try {
    badge = tab.badge?.() ?? 0;
  } catch {} // a sign beside a name is not worth the panel
  return typeof badge === "number" && badge > MOST ? `${MOST}+` : String(badge || "");
}

function tabButton(tab: AdminTab, isCurrent: boolean): Markup {
  const badge = badgeOf(tab);
  return html`<button type="button" class="ad-tab" data-act="tab" data-tab="${tab.id}" data-keep="tab.${tab.id}" title="${tab.label}"
    aria-current="${isCurrent ? "page" : "false"}">${icon(tab.icon ?? "gear", 16)}<span>${tab.label}</span>
    ${badge && html`<b class="ad-badge">${badge}</b>`}</button>`;
}

function sidebar({ tabs, current, loadedAt }: Layout): Markup {
  const { user, isMod } = G.Account;
  return html`
    <div class="ad-brand">${icon("crown", 27, "#ffd23c")}<b>${isMod() ? "MODERADOR" : "ADMIN"}</b></div>
    ${user && html`<div class="ad-me">${portrait(user.avatarDex, 36)}<p><b>${user.trainerName}</b><i>En línea</i></p></div>`}
    <nav class="ad-tabs ov-scroll" data-keep="tabs">${tabs.map((tab) => tabButton(tab, tab === current))}</nav>
    ${
      !isMod() &&
      html`<div class="ad-age"><p id="ad-age">${dataAge(loadedAt)}</p><p>Se actualiza solo cada minuto</p>
        ${smallButton("refresh", [icon("refresh", 12), "Actualizar"])}</div>`
    }`;
}

const header = ({ title, sub, tools }: TabHead): Markup => html`
  <header class="ad-head"><div class="ad-titles"><h1 class="ov-title">${title}</h1><p>${sub}</p></div>
    <div class="ad-tools">${new Markup(tools ?? "")}</div></header>`;

const dialogBox = ({ title, body, yes, danger }: StaffDialog): Markup => html`
  <div class="ov-dim" data-act="m-bg"><form class="ov-box ad-dialog" role="dialog" aria-modal="true" aria-labelledby="ad-asks">
    <div class="ov-head"><h2 id="ad-asks">${title}</h2></div>
    <div class="ad-asked">${body()}<p class="ad-wrong" role="alert"></p></div>
    <div class="ad-answers">${button("m-cancel", "Cancelar")}
      <button type="submit" class="ov-btn ${danger ? "is-red" : "is-gold"}" data-act="m-ok">${yes}</button></div>
  </form></div>`;

/** A tab that fails leaves the way open to the others, and to its own other views. */
function attempt<Value>(draw: () => Value, otherwise: Value): Value {
  try {
    return draw();
  } catch (error) {
    console.error("Panel de administración:", error);
    return otherwise;
  }
}

const FAILED = html`<p class="ad-notice">El panel de administración ha fallado al dibujarse.</p>`;

export function layout(all: Layout): Markup {
  const { current, notice, dialog } = all;
  const fixed = !notice && current.own;
  const content = notice ?? attempt(() => new Markup(current.body()), FAILED);
  return html`
    <div class="apx-app"${dialog && " inert"}>
      <div class="ad-side">${sidebar(all)}</div>
      <main class="ad-main">
        ${header(notice ? { title: "ADMIN" } : attempt(() => current.head(), { title: current.label }))}
        <div class="ad-content ${fixed ? "is-fixed" : "ov-scroll"}" data-keep="content.${current.id}">${content}</div>
        <footer class="ad-foot">${button("close", "Volver")}</footer>
      </main>
    </div>
    ${dialog && dialogBox(dialog)}
    <p class="ov-status ad-toast" role="status"></p>`;
}
