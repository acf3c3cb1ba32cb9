/** The controls as the player really has them: keys, a gamepad's buttons, or the controls on the screen. */
import type { ActionId } from "../../core/input";
import type { TouchControlId } from "../../core/touch/layout";
import { capLabel } from "../../hud/icons/glyphs";
import { G } from "../../namespace";

/**
 * `Sign` is whatever the reader of the list can turn into a picture or a label: `keyboardList` and
 * `padList` fill it with strings, `touchList` with ids of touch controls. All three return the
 * same shape, so a row is read alike for each device.
 */
export interface ControlList<Sign> {
  /** What is pressed, and what it does. */
  rows: [signs: Sign[], label: string][];
  footer: string;
}

/**
 * Gives one entry per action, in the order asked, taking only its first binding. An action without
 * one leaves an empty entry, which `keyboardList` drops later.
 */
const first = (...actions: ActionId[]): string[] => actions.map((action) => G.Input.bindsOf(action)[0]);

/** Names of keys; a free place shows as a dash. */
export function keyboardList(): ControlList<string> {
  const { bindsOf } = G.Input;
  const rows: [keys: string[], label: string][] = [
    [first("up", "left", "down", "right"), "Moverse"],
    [first("sUp", "sDown", "sLeft", "sRight"), G.Settings.mouseShoot ? "Disparar (o ratón)" : "Disparar"],
    [first("bomb"), "Soltar un Sparkorb"],
    [bindsOf("active"), "Usar el objeto activo"],
    [first("team1", "team2", "team3"), "Cambiar de Mirlkin"],
    [first("inventory"), "Inventario y soltar"],
    [first("stats"), "Estadísticas"],
    [bindsOf("pause"), "Pausa"],
    [first("mute"), "Silenciar"],
  ];
  return {
    rows: rows.map(([keys, label]) => {
      // Empty places go first, so a movement row with one of four keys unbound shows the other
      // three. If nothing is left, a single "" still passes through `capLabel`, and the row keeps
      // one sign.
      const bound = keys.filter(Boolean);
      return [(bound.length ? bound : [""]).map(capLabel), label];
    }),
    footer: "Las teclas se cambian en Opciones, pestaña Controles",
  };
}

/** Names of glyphs. */
export function padList(): ControlList<string> {
  // The limit of two counts over all actions together: if `teamPrev` had two buttons, none of
  // `teamNext` would show. A button without a glyph shows as "A".
  const buttons = (...actions: string[]) =>
    actions
      .flatMap((action) => G.Input.padOf(action))
      .slice(0, 2)
      .map((button) => G.HUD.PAD_GLYPH[button] ?? "A");
  // Only an explicit `false` hides the face buttons; an unset setting counts as on.
  const faces = G.Settings.padFaceShoot === false ? [] : ["Y", "X", "A"];
  return {
    rows: [
      [["LS", "DPAD"], "Moverse"],
      [["RS", ...faces], "Disparar"],
      [buttons("bomb"), "Soltar un Sparkorb"],
      [buttons("active"), "Usar el objeto activo"],
      [buttons("teamPrev", "teamNext"), "Cambiar de Mirlkin"],
      [buttons("inventory"), "Inventario y soltar"],
      [buttons("pause"), "Pausa"],
    ],
    footer: "Menús: stick derecho = cursor, A = clic, B = volver",
  };
}

/**
 * Keyed by the value of `Settings.touchAim`; `touchList` falls back to `stick` for a value that
 * has no entry here.
 */
const AIMING: Record<string, string> = {
  stick: "Joystick derecho: disparar",
  dir4: "Flechas: disparar",
  auto: "Mantén AUTO: disparar",
};

export function touchList(): ControlList<TouchControlId> {
  return {
    rows: [
      [["move"], "Joystick izquierdo: moverse"],
      [["aim"], AIMING[G.Settings.touchAim] ?? AIMING.stick],
      [["active"], "Objeto activo y coger"],
      [["bomb"], "Soltar un Sparkorb"],
      [["team"], "Toca: el siguiente · mantén: elegir"],
      [["inv"], "Inventario y soltar"],
      [["stats"], "Mantén: estadísticas"],
      [["pause"], "Pausa"],
    ],
    footer: "Los botones se colocan en Opciones, pestaña Táctil",
  };
}
