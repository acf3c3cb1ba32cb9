/** A page that is built has the French alone in a file: `tools/translations/built-in.ts`. */
export { FRENCH as TABLE } from "./dictionaries";
