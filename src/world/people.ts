/** Creatures with a trade of their own, by their form. */
export const PEOPLE = {
  shopkeeper: "0052",
  /** Keeps the market, and a stall at the league's last floors. */
  merchant: "0352",
  nurse: "0113",
  /** Grants wishes behind golden rifts. */
  wishKeeper: "0385",
};
