/** Where players' words about faults go: to the team behind a shared backend, or to the address that the page's operator names. */
import { hasCompany } from "../../backend/choice";
import { openAddress } from "../../core/browser/address";
import { page } from "../../core/page";
import { G } from "../../namespace";

/** A letter tells by itself which version it is about, and the last error. */
function operatorsAddress(): string {
  const { GLW_REPORTS = "", GLW_VERSION = "" } = page.globals;
  if (!GLW_REPORTS.includes("@") || GLW_REPORTS.includes(":")) return GLW_REPORTS;
  const [subject, body] = [`Gloomwell ${GLW_VERSION}`, `\n\n${G.Report?.lastError() ?? ""}`].map(encodeURIComponent);
  return `mailto:${GLW_REPORTS}?subject=${subject}&body=${body}`;
}

/** Without anybody who reads them, no button asks for them. */
export const areFaultsRead = (): boolean => Boolean(hasCompany() ? G.Report : operatorsAddress());

export function reportFault(screen: string): void {
  if (hasCompany()) G.Report?.bug(screen);
  else openAddress(operatorsAddress());
}
