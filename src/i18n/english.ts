/** A page that is built has the English alone in a file: `tools/translations/built-in.ts`. */
export { ENGLISH as TABLE } from "./dictionaries";
