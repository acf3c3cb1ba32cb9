/** A page that is built has this table alone in a file: `tools/translations/built-in.ts`. */
import { french } from "../dictionaries";

export const TABLE = french(true);
