/** The account's screens over the game: which one is shown, what lies under it, and what all of them can do. */
import accountSheet from "../../../styles/overlays/account.css?inline";
import { page } from "../../core/page";
import { G, set } from "../../namespace";
import type { AccountOverlay } from "../account";
import { type Mood, overlayFrame } from "../overlay/frame";
import type { Markup } from "../overlay/html";
import { DEFAULT_AVATAR } from "../profile";
import { playArena, SIGN_IN_ARENA } from "./arena";
import { choose } from "./avatars";
import { fieldOf, revealPassword, typed } from "./fields";
import { layOut } from "./layouts";
import { ACCOUNT_PAGE } from "./screens/account-page";
import { DELETION_SCREENS } from "./screens/deletion";
import { MAIL_SCREENS } from "./screens/mail";
import { MANAGEMENT_SCREENS } from "./screens/management";
import type { AccountScreen, Remedy, ScreenName, ScreenOptions } from "./screens/screens";
import { SIGN_IN_SCREENS } from "./screens/sign-in";

interface Shown {
  name: ScreenName;
  opts: ScreenOptions;
}

export interface AccountUi extends AccountOverlay {
  readonly name: ScreenName | null;
  readonly opts: ScreenOptions;
  /** The screens under this one, to which the player comes back. */
  readonly stack: Shown[];
  readonly busy: boolean;
  /** Over the present one, or in its place. */
  show(screen: string, opts?: ScreenOptions, inPlace?: boolean): void;
  back(): void;
  hide(): void;
  /** Draws the screen anew and keeps what the player typed in it. */
  render(): void;
  /** Fits a page to the stage. */
  place(): void;
  /** As the close button does, or else the Escape key. */
  escape(byButton?: boolean): void;

  /** Tells on the message line; where there is none, over the menu. */
  msg(text: string, kind?: MessageKind): void;
  run(task: () => Promise<unknown>, onFailure?: (error: unknown) => void): Promise<void>;
  /** Shows what is wrong, and where. */
  bad(form: HTMLFormElement, field: string, text: string): void;
  fix(form: HTMLFormElement, remedies: Remedy[]): void;
}

type MessageKind = "err" | "ok" | "info";
const MOODS: Record<MessageKind, Mood> = { err: "error", ok: "done", info: "busy" };

const ACCOUNT_SCREENS: Record<ScreenName, AccountScreen> = {
  ...SIGN_IN_SCREENS,
  ...MAIL_SCREENS,
  ...MANAGEMENT_SCREENS,
  ...DELETION_SCREENS,
  account: ACCOUNT_PAGE,
};

const isScreen = (name: string): name is ScreenName => Object.hasOwn(ACCOUNT_SCREENS, name);

export function setupAccountUi(): void {
  if (!page.live) return;
  let current: Shown | null = null;
  const stack: Shown[] = [];
  /** The creature beside the forms: the same for as long as the page lives. */
  const greeter = G.Account.STARTERS[Math.floor(Math.random() * G.Account.STARTERS.length)];

  const screen = () => (current ? ACCOUNT_SCREENS[current.name] : null);
  const form = () => frame.element.querySelector("form") as HTMLFormElement; // every layout has one

  const frame = overlayFrame({
    id: "account-ui",
    sheet: accountSheet,
    covers: () => ui.isPage,
    escape: () => ui.escape(),
    get actions() {
      const own = Object.entries(screen()?.actions ?? {});
      return { ...common, ...Object.fromEntries(own.map(([name, act]) => [name, (at: HTMLElement) => act(ui, at)])) };
    },
  });

  const common = {
    reveal: revealPassword,
    avatar: choose,
    back: () => ui.back(),
    dismiss: () => ui.escape(true),
    /** On top of this screen. */
    go: ({ dataset }: HTMLElement) => ui.show(dataset.to ?? "", { email: typed(form(), "email") }),
    /** In its place, as one sign-in screen leads to the other. */
    tab({ dataset: { to = "" } }: HTMLElement) {
      if (to === current?.name || (to === "login" && current?.name === "welcome")) return;
      ui.show(to, { email: typed(form(), "email"), first: ui.opts.first }, true);
    },
  };

  function bind(): void {
    const shown = screen();
    const target = form();
    target.addEventListener("submit", (event) => {
      event.preventDefault();
      if (!ui.busy) shown?.submit?.(target, ui);
    });
    // A press beside the panel neither closes it nor takes the focus from its field.
    const dim = target.closest(".ov-dim");
    dim?.addEventListener("mousedown", (event) => event.target === dim && event.preventDefault());
    const arena = target.querySelector<HTMLCanvasElement>(".au-side canvas");
    if (arena) playArena(arena, SIGN_IN_ARENA);
    shown?.bind?.(target, ui);
  }

  function markup(): Markup {
    const { name, opts } = current ?? { name: "welcome", opts: {} };
    const creature = name === "signup" ? (opts.avatar ?? DEFAULT_AVATAR) : greeter;
    return layOut(ACCOUNT_SCREENS[name], opts, creature, stack.length > 0);
  }

  function draw(): void {
    frame.fill(markup());
    bind();
    if (ui.isPage) return;
    const drawn = form();
    page.after(0, () => drawn.isConnected && frame.focusFirst());
  }

  const ui: AccountUi = {
    get visible() {
      return frame.isOpen;
    },
    get name() {
      return current?.name ?? null;
    },
    get opts() {
      return current?.opts ?? {};
    },
    stack,
    get busy() {
      return frame.busy;
    },
    get isPage() {
      return frame.isOpen && screen()?.layout === "page";
    },
    refresh() {}, // screens draw themselves anew after what they did

    show(name, opts = {}, inPlace = false) {
      if (!isScreen(name)) return;
      if (current && !inPlace && current.name !== name) stack.push(current);
      current = { name, opts };
      frame.open();
      draw();
    },

    back() {
      current = stack.pop() ?? null;
      if (current) draw();
      else ui.hide();
    },

    hide() {
      stack.length = 0;
      current = null;
      frame.close();
    },

    render() {
      if (!current) return;
      frame.refill(markup());
      bind();
    },

    place: frame.place,

    escape(byButton = false) {
      if (ui.busy) return;
      const { onEscape, onDismiss } = screen() ?? {};
      if (byButton) {
        onDismiss?.(ui);
        ui.hide();
      } else if (onEscape) onEscape(ui);
      else ui.back();
    },

    msg(text, kind) {
      if (frame.element.querySelector(".ov-status")) frame.say(text, kind && MOODS[kind]);
      else if (text) G.Account.toast(text);
    },

    run: frame.run,

    bad(target, name, text) {
      ui.msg(text, "err");
      const field = fieldOf(target, name);
      if (!field) return;
      field.classList.add("is-bad");
      field.addEventListener("input", () => field.classList.remove("is-bad"), { once: true });
      field.focus({ preventScroll: true });
      field.scrollIntoView({ block: "center", behavior: "smooth" });
    },

    fix(target, remedies) {
      const row = target.querySelector(".au-fixes");
      const buttons = remedies.map(({ label, fn }) => {
        const button = document.createElement("button");
        set(button, { type: "button", className: "ov-btn is-small", textContent: label, onclick: fn });
        return button;
      });
      row?.replaceChildren(...buttons);
    },
  };
  G.Account.ui = ui;
}
