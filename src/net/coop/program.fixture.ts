/** What a test needs of a whole program, to be bundled by itself. */
export { page } from "../../core/page";
export { runStep } from "../../core/step";
export { startGame } from "../../start-game";
