/**
 * A line that players write over the canvas: one of the page's own fields, so that every keyboard, clipboard and input
 * method works in it. What is typed there never reaches the game.
 */
import { page } from "../core/page";
import type { Rect } from "../game/game";
import { G, set } from "../namespace";

export interface FieldPlan {
  id: string;
  /** Shown while it is empty, and what a screen reader says. */
  hint: string;
  label: string;
  maxLength: number;
  /** The letters' size and the corners' radius, in stage units. */
  font?: number;
  corner?: number;
  /** After every change that the player makes. */
  edited(text: string): void;
}

export interface TextField {
  /** Shows it there; once a drawn frame, since the stage may move under it. */
  place(rect: Rect): void;
  hide(): void;
  /** Tells nobody. */
  clear(): void;
}

/** In stage units. */
const LOOK = { text: 24, icon: 10, iconX: 8 };

const GLASS = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10" shape-rendering="crispEdges" fill="#ffd23c">
  <path d="M2 0h3v1H2zM1 1h1v1H1zM5 1h1v1H5zM0 2h1v3H0zM6 2h1v3H6zM1 5h1v1H1zM5 5h1v1H5zM2 6h3v1H2zM6 6h2v2H6zM7 7h3v3H8V9H7z"/>
</svg>`;

const STYLE: Partial<CSSStyleDeclaration> = {
  position: "fixed",
  boxSizing: "border-box",
  margin: "0",
  border: "1px solid #3a3450",
  outline: "none",
  color: "#fff",
  caretColor: "#ffd23c",
  fontFamily: "inherit",
  background: `#15101f url("data:image/svg+xml,${encodeURIComponent(GLASS)}") no-repeat`,
};

function makeField({ id, hint, label, maxLength, edited }: FieldPlan): HTMLInputElement {
  const field = document.createElement("input");
  set(field, { id, maxLength, placeholder: hint, type: "text", autocomplete: "off", spellcheck: false });
  field.setAttribute("aria-label", label);
  Object.assign(field.style, STYLE);
  field.addEventListener("input", () => edited(field.value));
  field.addEventListener("keydown", (event) => {
    event.stopPropagation();
    if (event.isComposing) return;
    if (event.key === "Escape" && field.value) {
      field.value = "";
      edited("");
    } else if (["Escape", "Enter", "ArrowDown"].includes(event.key)) {
      field.blur();
    }
  });
  field.addEventListener("focus", () => (field.style.borderColor = G.UI.GOLD));
  field.addEventListener("blur", () => (field.style.borderColor = G.UI.LINE));
  G.I18n.onChange(() => {
    field.placeholder = hint; // the page translates what it is given, and cannot know what a translation was
    field.setAttribute("aria-label", label);
  });
  const { canvas } = G.game;
  canvas.addEventListener("pointerdown", () => field.blur());
  (canvas.parentElement ?? document.body).append(field); // beside the canvas, so that it is there in full screen too
  return field;
}

function lay(
  { style }: HTMLInputElement,
  { font = 6, corner = 5 }: FieldPlan,
  { x, y, w, h }: Rect,
  scale: number,
  left: number,
  top: number,
): void {
  const px = (units: number): string => `${units * scale}px`;
  const whole = (length: number): string => `${Math.round(length)}px`;
  set(style, {
    left: whole(left + x * scale),
    top: whole(top + y * scale),
    width: whole(w * scale),
    height: whole(h * scale),
    fontSize: `${Math.max(font + 1, Math.round(font * scale))}px`,
    padding: `0 ${px(LOOK.iconX)} 0 ${px(LOOK.text)}`,
    borderRadius: px(corner),
    backgroundSize: px(LOOK.icon),
    backgroundPosition: `${px(LOOK.iconX)} center`,
  });
}

/** Nothing is made before the first frame that shows it. */
export function textField(plan: FieldPlan): TextField {
  let field: HTMLInputElement | null = null;
  let placed = "";

  return {
    place(rect) {
      if (!page.live) return;
      field ??= makeField(plan);
      const { s = 1, ox = 0, oy = 0 } = G.view ?? {};
      const place = `${Object.values(rect)}|${s}|${ox}|${oy}`;
      if (place !== placed) lay(field, plan, rect, s, ox, oy);
      placed = place;
      if (field.hidden) field.hidden = false;
    },

    hide() {
      if (!field || field.hidden) return;
      field.blur();
      field.hidden = true;
    },

    clear() {
      if (field) field.value = "";
    },
  };
}
