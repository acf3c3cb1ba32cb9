/** Calls whose failures are told to the player in a sentence. */
import { callBackend } from "./calls";
import { noteLoss } from "./connection";
import { errorText, isNetworkError, translate, userError } from "./errors";

export interface Wording {
  /** When the backend was not reached. */
  offline?: string;
  /** By error word, where the common table says it too broadly. */
  words?: Record<string, string>;
}

export async function askBackend<Data>(
  name: `glw_${string}`,
  args?: object,
  seconds?: number,
  { offline, words = {} }: Wording = {},
): Promise<Data> {
  try {
    return await callBackend<Data>(name, args, seconds);
  } catch (error) {
    noteLoss(error);
    if (offline && isNetworkError(error)) throw userError(offline);
    const word = Object.keys(words).find((each) => errorText(error).includes(each));
    throw userError(word ? words[word] : translate(error), word);
  }
}
