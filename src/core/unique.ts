/** Names that nobody else has, whatever the page's other chance gives: a seeded page must not name two runs alike. */

/** `randomUUID` is missing from pages that came over plain HTTP. */
export function newId(): string {
  if (crypto.randomUUID) return crypto.randomUUID();
  const digit = (mask: string) => {
    const random = crypto.getRandomValues(new Uint8Array(1))[0] & 15;
    return (mask === "y" ? (random & 3) | 8 : random).toString(16);
  };
  return "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx".replace(/[xy]/g, digit);
}
