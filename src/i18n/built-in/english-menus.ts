/** A page that is built has this table alone in a file: `tools/translations/built-in.ts`. */
import { english } from "../dictionaries";

export const TABLE = english(true);
