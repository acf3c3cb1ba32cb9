/** The words that neither chat nor clans show. Each is hidden as a whole word, in whatever case. */

const HIDDEN = /\b(?:idiota|puta|mierda|fuck|shit|merde|putain)\b/gi;

export const filterWords = (text: string): string => text.replace(HIDDEN, (word) => "*".repeat(word.length));

export const isClean = (text: string): boolean => filterWords(text) === text;
