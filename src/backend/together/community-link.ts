/** The link to a player's account in the community's chat: a short code that its bot would confirm. */
import { page } from "../../core/page";
import { G, set } from "../../namespace";
import { isoTime } from "../calendar";
import { type Call, type Procedures, signedIn } from "../procedures";

interface DiscordLink {
  linked: boolean;
  /** Whether the player's feats may be told there. */
  announce: boolean;
  code?: string | null;
  /** Milliseconds since the epoch. */
  expires?: number;
}

declare module "../database" {
  interface LocalDb {
    discord?: Record<string, DiscordLink>;
  }
}

/** Without signs that look alike. */
const SIGNS = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
const CODE_LENGTH = 8;
const CODE_LASTS = 600_000;

const newCode = (): string =>
  Array.from({ length: CODE_LENGTH }, () => SIGNS[Math.floor(Math.random() * SIGNS.length)]).join("");

/** The caller's, to be changed in place. */
function linkOf(call: Call): DiscordLink {
  const caller = signedIn(call);
  const links = (call.db.discord ??= {});
  return (links[caller] ??= { linked: false, announce: true });
}

export const COMMUNITY_LINK: Procedures = {
  glw_discord_status(call) {
    const { linked, announce } = linkOf(call);
    return { linked: linked || G.query.discord === "1", announce };
  },

  glw_discord_code(call) {
    const link = linkOf(call);
    if (link.linked) return { linked: true };
    link.code = newCode();
    link.expires = page.time() + CODE_LASTS;
    call.save();
    return { linked: false, code: link.code, expires_at: isoTime(link.expires) };
  },

  glw_discord_unlink(call) {
    set(linkOf(call), { linked: false, code: null });
    call.save();
    return { ok: true };
  },

  glw_discord_announce(call) {
    const link = linkOf(call);
    link.announce = call.args.p_on !== false;
    call.save();
    return { ok: true, announce: link.announce };
  },
};
