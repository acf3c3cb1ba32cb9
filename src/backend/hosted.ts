/** Boards and names are asked of the hosted backend too, when the page has one. It may fail: then this device's rows stand. */
import type { BackendClient } from "./client";

/** Nothing without an answer. */
export async function askHosted(hosted: BackendClient | null, name: `glw_${string}`, args: object): Promise<unknown> {
  try {
    const answer = await hosted?.rpc(name, args);
    return answer && !answer.error ? answer.data : undefined;
  } catch {
    return undefined;
  }
}

/** The rows of its board, after this device's. */
export async function withHosted<Row>(
  rows: Row[],
  hosted: BackendClient | null,
  name: `glw_${string}`,
  args: object,
): Promise<Row[]> {
  const more = await askHosted(hosted, name, args);
  return Array.isArray(more) ? [...rows, ...(more as Row[])] : rows; // both backends keep one form
}
