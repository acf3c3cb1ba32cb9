/** The procedures that some tabs have for themselves. What they refuse becomes a failure, like all that goes wrong. */
import { G } from "../namespace";
import { accepted, type StaffRefusal } from "./calls";

type DeskName = "adminReports" | "adminNews" | "adminCodes" | "adminBot" | "adminItems";

export async function askDesk<Reply extends object>(desk: DeskName, action: string, args: object = {}): Promise<Reply> {
  return accepted((await G.Account[desk](action, args)) as Reply | StaffRefusal); // the action fixes its answer
}
