/** Which creatures have a recorded voice. The generator makes exactly these files. */

/** Creatures with a higher number are silent. */
export const LAST_CRY = 721;

/** Mega forms with a cry of their own; all others cry as they always did. */
export const MEGA_CRIES: ReadonlySet<string> = new Set(
  (
    "3 6-x 6-y 9 15 18 65 80 94 115 127 130 142 150-x 150-y " +
    "181 208 212 214 229 248 254 257 260 282 302 303 306 308 310"
  ).split(" "),
);
