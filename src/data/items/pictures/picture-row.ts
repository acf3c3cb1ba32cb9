/** How a picture is written down. */

/**
 * The file's name; how it is drawn (empty where its whole folder follows one rule); and, unless an item gives it its
 * name, what players call it in Spanish, French and, where the file's name does not say it, English.
 */
export type PictureRow = [name: string, drawing?: string, es?: string, fr?: string, en?: string];

export interface PictureFolder {
  key: string;
  /** What stands behind the file's name in English: "black" in "burrnut" is a Black Burrnut. */
  noun?: string;
  pictures: PictureRow[];
}
