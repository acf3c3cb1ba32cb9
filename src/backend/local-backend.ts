/**
 * A backend built into the game, with the hosted one's operations, rules and error words; its whole state is one record on
 * the device, read before every call. Here calls arrive. What each procedure does stands in the table of its family.
 */
import { fieldsOf } from "../core/reading";
import { G } from "../namespace";
import { okResult, refused, unreached, unstored } from "./answers";
import { CLAN_INFO } from "./clans/info";
import { CLAN_MEMBERS } from "./clans/members";
import { CLAN_RULE } from "./clans/rule";
import type { Answer, BackendClient } from "./client";
import { forgetDb, type LocalDb, loadDb, saveDb, Unstored } from "./database";
import { NEWS } from "./desks/news";
import { NEWS_DESK } from "./desks/news-desk";
import { REPORT_DESK } from "./desks/report-desk";
import { REPORTS } from "./desks/reports";
import { CODES } from "./market/codes";
import { GACHA } from "./market/gacha";
import { MARKET } from "./market/market";
import { NIGHT_MARKET } from "./market/night";
import { meetTrainers } from "./players/players";
import { PROFILES, ROLES } from "./players/profiles";
import {
  hearOfAccount,
  type MockOptions,
  openSession,
  type PageSession,
  setSession,
  signOut,
  waitDelay,
} from "./players/session";
import { confirmAddress, signInOperations } from "./players/sign-in";
import { type Call, type Procedure, type Procedures, Refusal, signedIn } from "./procedures";
import { BOARDS } from "./runs/boards";
import { MISSIONS } from "./runs/missions";
import { RUNS } from "./runs/runs";
import { SERVER_STATUS } from "./server-status";
import { tableQuery } from "./tables";
import { BOT_SETTINGS } from "./together/bot-settings";
import { CHAT } from "./together/chat";
import { COMMUNITY_LINK } from "./together/community-link";
import { COOP_INVITES } from "./together/coop-invites";
import { FRIENDS } from "./together/friends";
import { takeTurn, watchLeaving } from "./turns";

/** Every family of procedures, one a line. */
const FAMILIES: readonly Procedures[] = [
  SERVER_STATUS,
  PROFILES,
  ROLES,
  COMMUNITY_LINK,
  RUNS,
  BOARDS,
  MISSIONS,
  GACHA,
  MARKET,
  NIGHT_MARKET,
  FRIENDS,
  COOP_INVITES,
  CHAT,
  CLAN_INFO,
  CLAN_MEMBERS,
  CLAN_RULE,
  REPORTS,
  REPORT_DESK,
  NEWS,
  NEWS_DESK,
  CODES,
  BOT_SETTINGS,
];

const PROCEDURES = new Map<string, Procedure>(FAMILIES.flatMap((family) => Object.entries(family)));

/** Whoever looks for friends finds the game's own trainers there. */
const AMONG_FRIENDS = /^glw_(friend|coop_invite|invite_dismiss|heartbeat)/;

/** For whoever develops the game. */
export interface LocalHelpers {
  opt: MockOptions;
  db(): LocalDb;
  /** Forgets everything and everybody. */
  reset(): void;
  setNet(on: boolean): void;
  setAnon(on: boolean): void;
  /** Opens the link in the mail to that address; false when none was sent. */
  confirm(email: string): boolean;
}

export interface LocalBackend extends BackendClient {
  isMock: true;
  helpers: LocalHelpers;
}

declare module "../namespace" {
  interface Namespace {
    /** `hosted`: asked for names and boards too. */
    MockBackend(hosted: BackendClient | null): LocalBackend;
  }
}

async function answer(name: string, call: Call): Promise<Answer> {
  try {
    if (AMONG_FRIENDS.test(name)) meetTrainers(call.db, signedIn(call));
    const procedure = PROCEDURES.get(name);
    if (!procedure) throw new Refusal(`unknown_function ${name}`);
    return okResult((await procedure(call)) ?? null);
  } catch (error) {
    if (error instanceof Refusal) return refused(error.message);
    if (error instanceof Unstored) return unstored();
    throw error;
  }
}

function helpersOf(session: PageSession): LocalHelpers {
  const { options } = session;
  return {
    opt: options,
    db: loadDb,
    reset() {
      forgetDb();
      setSession(session, null);
    },
    setNet(on) {
      options.net = on;
    },
    setAnon(on) {
      options.anon = on;
    },
    confirm: (email) => confirmAddress(session, email),
  };
}

function localBackend(hosted: BackendClient | null): LocalBackend {
  const session = openSession();
  return {
    isMock: true,
    auth: signInOperations(session),
    helpers: helpersOf(session),
    from: (table) => tableQuery(session, table),

    async rpc(name, args) {
      await waitDelay(session);
      if (!session.options.net) return unreached();
      await takeTurn();
      const db = loadDb();
      const user = db.users.find(({ id }) => id === session.current?.user.id);
      hearOfAccount(session, user);
      return answer(name, {
        db,
        hosted,
        caller: user?.id ?? null,
        args: fieldsOf(args),
        save: () => saveDb(db),
        signOut: () => signOut(session),
      });
    },
  };
}

export function setupLocalBackend(): void {
  G.MockBackend = localBackend;
  watchLeaving();
}
