/** The servers for shared runs that this page knows of, for whoever looks after them. */
import { page } from "../core/page";
import { G } from "../namespace";

export interface CoopServer {
  id: string;
  /** Without a slash at its end. */
  url: string;
}

export function coopServers(): CoopServer[] {
  const { GLW_COOP_REGIONS, GLW_COOP_URL } = page.globals;
  const { coopsrv } = G.query;
  const urls = GLW_COOP_REGIONS ?? (GLW_COOP_URL ? { eu: GLW_COOP_URL } : coopsrv ? { local: coopsrv } : {});
  return Object.entries(urls).map(([id, url]) => ({ id, url: url.replace(/\/$/, "") }));
}
