/** Room codes that can be read out loud, and names by which pages know each other. */

/** Without the signs that look like others: I, O, 0 and 1. */
const CODE_SIGNS = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
export const CODE_LENGTH = 5;
const NAME_SIGNS = "abcdefghjkmnpqrstuvwxyz23456789";

const randomText = (signs: string, length: number): string =>
  Array.from({ length }, () => signs[Math.floor(Math.random() * signs.length)]).join("");

/** `first`: the letter of the region whose server holds the room; empty where there is one server. */
export const newRoomCode = (first = ""): string => first + randomText(CODE_SIGNS, CODE_LENGTH - first.length);

export const newPeerId = (): string => randomText(NAME_SIGNS, 8);

/** As typed or passed on: what cannot be part of a code is left out. */
export const cleanRoomCode = (typed: string): string =>
  [...typed.toUpperCase()]
    .filter((sign) => CODE_SIGNS.includes(sign))
    .slice(0, CODE_LENGTH)
    .join("");
