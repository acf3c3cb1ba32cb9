/** Creatures with a trade of their own, by their form. */
export const PEOPLE = {
  shopkeeper: "0052",
  nurse: "0113",
  /** Grants wishes behind golden rifts. */
  wishKeeper: "0385",
};
