/** Where players' words about faults go: to the team behind a shared backend, or to the address that the page's operator names. */
import { hasCompany } from "../../backend/choice";
import { openAddress } from "../../core/browser/address";
import { page } from "../../core/page";
import { G } from "../../namespace";

function operatorsAddress(): string {
  const { GLW_REPORTS = "" } = page.globals;
  return GLW_REPORTS.includes("@") && !GLW_REPORTS.includes(":") ? `mailto:${GLW_REPORTS}` : GLW_REPORTS;
}

/** Without anybody who reads them, no button asks for them. */
export const areFaultsRead = (): boolean => Boolean(hasCompany() ? G.Report : operatorsAddress());

export function reportFault(screen: string): void {
  if (hasCompany()) G.Report?.bug(screen);
  else openAddress(operatorsAddress());
}
