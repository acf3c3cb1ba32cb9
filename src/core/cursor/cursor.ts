/** Pixel-art pointers in place of the system's, over the canvas and over the page's overlays alike. */
import { G } from "../../namespace";
import { canRead } from "../canvas";
import { page } from "../page";
import { type CursorKind, type CursorShape, PAL, SHAPES } from "./shapes";

export interface PixelCursor {
  readonly SHAPES: Readonly<Record<CursorKind, CursorShape>>;
  readonly PAL: Readonly<Record<string, string>>;
  /** The pointer in use; the empty text is the system's own. */
  readonly kind: CursorKind | "";
  /** The shape as an image's address. */
  png(kind: CursorKind, pixelsPerCell?: number): string;
  /** What an element calls for. */
  kindOf(element: Element | null): CursorKind;
  /**
   * Works the pointer out again from the settings, the last pointer event and the element under
   * it; cheap when nothing has changed.
   */
  update(): void;
}

declare module "../../namespace" {
  interface Namespace {
    Cursor: PixelCursor;
  }
}

/**
 * Sits on the root element beside a class `k-` plus the kind. Every rule below starts from it, so
 * taking it away brings the system's pointers back, in text fields too.
 */
const IN_USE = "glw-cur";
const CLICKABLE = [
  ...["a[href]", "button", "select", "summary", "label", '[role="button"]', "[data-act]", "[onclick]"],
  ...[".is-click", ".is-btn", ".cp-char", ".cr-char", ".cp-code", ".cr-code-big"],
  ...['[style*="cursor:pointer"]', '[style*="cursor: pointer"]'],
].join(",");
/**
 * Inputs of these types keep the picture; any other input, one without a type included, gets the
 * text caret.
 */
const NOT_TYPED = ["button", "submit", "reset", "checkbox", "radio", "range", "color", "file"];
const FIELDS = [
  `input${NOT_TYPED.map((type) => `:not([type="${type}"])`).join("")}`,
  ...["textarea", '[contenteditable=""]', '[contenteditable="true"]'],
];

/** For browsers that let no surface be read. */
function drawing(px: CursorShape["px"], pixelsPerCell: number): string {
  // Empty cells stay empty strings and vanish in the join. A cell that is no palette letter is
  // taken as a colour itself.
  const cells = px.flatMap((row, y) =>
    row.map((cell, x) => cell && `<path fill="${PAL[cell] ?? cell}" d="M${x} ${y}h1v1h-1z"/>`),
  );
  const [w, h] = [px[0].length, px.length];
  const size = `viewBox="0 0 ${w} ${h}" width="${w * pixelsPerCell}" height="${h * pixelsPerCell}"`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${size} shape-rendering="crispEdges">${cells.join("")}</svg>`;
  // Encoding is required: a bare "#" from a colour would end the address, and a double quote would
  // close the url("…") around it in the rule.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}

/**
 * The arrow, 12 by 16 cells, becomes 24 by 32 pixels at the default size. Without a drawing
 * context the answer is an empty text.
 */
function png(kind: CursorKind, pixelsPerCell = 2): string {
  const { px } = SHAPES[kind];
  if (!canRead()) return drawing(px, pixelsPerCell);
  const surface = page.surface(px[0].length * pixelsPerCell, px.length * pixelsPerCell);
  const ctx = surface.getContext("2d");
  if (!ctx) return "";
  px.forEach((row, y) => {
    row.forEach((cell, x) => {
      if (!cell) return;
      ctx.fillStyle = PAL[cell] ?? cell;
      ctx.fillRect(x * pixelsPerCell, y * pixelsPerCell, pixelsPerCell, pixelsPerCell);
    });
  });
  return surface.toDataURL("image/png");
}

/** The last declaration that the browser understands counts. */
function pointerRule(kind: CursorKind): string {
  // Hot spots are given in cells, and the plain picture has two pixels to a cell: the crosshair's
  // 7, 7 becomes 14, 14. The picture with four pixels to a cell is declared as 2x and so shown at
  // half size, which lets the same hot spot serve both.
  const { hx, hy } = SHAPES[kind];
  const hotSpot = `${2 * hx} ${2 * hy}, auto !important`;
  const small = `url("${png(kind, 2)}")`;
  const sharp = `${small} 1x, url("${png(kind, 4)}") 2x`;
  return `.${IN_USE}.k-${kind}, .${IN_USE}.k-${kind} * {
  cursor: ${small} ${hotSpot};
  cursor: -webkit-image-set(${sharp}) ${hotSpot};
  cursor: image-set(${sharp}) ${hotSpot};
}`;
}

/** No element has the id "glw-none": it lifts the rule above those of the pictures. */
const fieldRule = (): string =>
  `${FIELDS.map((field) => `.${IN_USE} ${field}:not(#glw-none)`).join(", ")} { cursor: text !important; }`;

/**
 * Draws all pictures once, two sizes for each kind; afterwards a change of pointer is only a
 * change of classes on the root.
 */
function addStyle(): void {
  const style = document.createElement("style");
  style.id = "glw-cursor-style";
  style.textContent = [...(Object.keys(SHAPES) as CursorKind[]).map(pointerRule), fieldRule()].join("\n");
  (document.head ?? document.documentElement).append(style);
}

function kindOnCanvas(): CursorKind {
  const { canvas, state, room } = G.game;
  // The canvas's inline cursor is only a signal here: the !important rule wins over it on screen,
  // but its value can still be read.
  if (canvas.style.cursor === "pointer") return "hand";
  return state === "play" && room ? "aim" : "arrow";
}

function kindOf(element: Element | null): CursorKind {
  if (!element) return "arrow";
  // The element is not null at this point, so a match also proves that the game exists, which
  // `kindOnCanvas` relies on.
  if (element === G.game?.canvas) return kindOnCanvas();
  // The search starts at the element and climbs, so an icon inside a button counts as the button.
  const control = element.closest(CLICKABLE);
  if (!control) return element.closest("[disabled], .is-disabled") ? "no" : "arrow";
  // Looks further up as well: a button in a disabled fieldset is refused though it has no such
  // attribute itself.
  return control.classList.contains("is-disabled") || control.closest("[disabled]") ? "no" : "hand";
}

/** A device may have several pointers; without an answer it has a mouse. */
function finePointer(): { matches: boolean } {
  try {
    return matchMedia("(any-pointer: fine)");
  } catch {
    return { matches: true };
  }
}

/**
 * The listeners only note where the pointer is and what moved it; the frame callback turns that
 * into classes through `update`.
 */
export function setupCursor(): void {
  // Kept as the live query, not as its answer, so a mouse plugged in later is noticed at the next
  // update.
  const fine = finePointer();
  let kind: CursorKind | "" = "";
  let byMouse = true;
  let target: Element | null = null;

  function apply(wanted: CursorKind | ""): void {
    // This runs in every display frame, and needless class changes on the root could make the
    // browser restyle the page.
    if (wanted === kind) return;
    const { classList } = document.documentElement;
    if (kind) classList.remove(`k-${kind}`);
    if (wanted) classList.add(`k-${wanted}`);
    classList.toggle(IN_USE, wanted !== "");
    kind = wanted;
  }

  G.Cursor = {
    SHAPES,
    PAL,
    png,
    kindOf,
    get kind() {
      return kind;
    },
    update() {
      // A setting that was never stored counts as on. Before the first pointer event the target is
      // null, which gives the arrow.
      const inUse = G.Settings.gameCursor !== false && byMouse && fine.matches;
      apply(inUse ? G.Cursor.kindOf(target) : "");
    },
  };

  // Elsewhere `G.Cursor` can still be asked for pictures and kinds, but nothing touches the
  // document.
  if (!page.live) return;
  addStyle();
  const follow = (event: Event) => {
    const { pointerType, target: over } = event as PointerEvent; // both events that lead here are pointer events
    // An empty type passes for a mouse. Touch or pen switches the pictures off until the mouse
    // moves again.
    byMouse = !pointerType || pointerType === "mouse";
    if (byMouse) target = over instanceof Element ? over : null;
  };
  for (const event of ["pointermove", "pointerover"]) {
    // Capturing hears the event before any handler further down can stop it.
    document.addEventListener(event, follow, { capture: true, passive: true });
  }
  // Asked anew each frame because the right kind can change under a resting pointer, as when play
  // starts or a button becomes disabled.
  const onDisplayFrame = () => {
    requestAnimationFrame(onDisplayFrame); // first, so that nothing below can end it
    G.Cursor.update();
  };
  requestAnimationFrame(onDisplayFrame);
}
