/** The creature that lends bombs its looks. */
import type { FormKey } from "../../data/creature";

export const BOMB_FORM: FormKey = "0100";
