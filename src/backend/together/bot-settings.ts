/** Where the community's chat bot posts and which roles it looks after. The bot itself runs elsewhere. */
import { fieldsOf } from "../../core/reading";
import { isoTime } from "../calendar";
import { answering, Denial } from "../denials";
import { callerRole } from "../players/players";
import { signedIn } from "../procedures";

interface BotSettings {
  /** A channel's id for each kind of message, or one for each language. */
  channels: Record<string, unknown>;
  roles: Record<string, string>;
}

declare module "../database" {
  interface LocalDb {
    bot?: BotSettings;
  }
}

const firstSettings = (): BotSettings => ({
  channels: { estado: "100000000000000001" },
  roles: { linked: "1", champion: "2", floor50: "3", floor100: "4", iris: "5", helper: "6", mod: "7", admin: "8" },
});

/** As the bot would report if it ran. */
const report = (): object => ({
  heartbeat: { tag: "Gloomwell#9744", up: 5400, ping: 88, guilds: 1 },
  heartbeat_at: isoTime(),
  links: 3,
  state: { "state:staff": { at: isoTime() } },
});

export const BOT_SETTINGS = answering({
  glw_admin_bot(call): object {
    const { db, args, save } = call;
    signedIn(call);
    if (callerRole(call) !== "admin") throw new Denial("forbidden");
    const bot = (db.bot ??= firstSettings());
    if (args.p_action !== "set_channels") return { ...report(), ...bot };

    const changed = { ...bot.channels, ...fieldsOf(fieldsOf(args.p_args).channels) };
    bot.channels = Object.fromEntries(Object.entries(changed).filter(([, id]) => id !== null));
    save();
    return { channels: bot.channels };
  },
});
