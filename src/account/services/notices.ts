/** Reports, gift codes, news and the backend's own state. */
import type { NewsRow } from "../../backend/desks/news";
import type { MyReportRow, ReportKind } from "../../backend/desks/reports";
import type { CodeReward } from "../../backend/market/codes";
import { page } from "../../core/page";
import { extend, G } from "../../namespace";
import type { Account } from "../account";
import { callBackend, withBackend } from "../calls";
import type { Answer, ServerStatus } from "../records";

export interface ReportSubmission {
  kind: ReportKind;
  /** One of the kind's own. */
  reason: string;
  detail?: string;
  /** The reported player's name. */
  target?: string | null;
  /** Where the report was made. */
  context?: Record<string, unknown>;
}

export interface AccountNotices {
  /** Null until they first arrived. */
  news: NewsRow[] | null;
  /** When they last did, or what makes the next try wait after a failure. */
  newsAt: number;

  reportSubmit(report: ReportSubmission): Promise<Answer<{ id: number }>>;
  /** The player's own reports; marked as read if wished. */
  reportMine(markRead: boolean): Promise<Answer<{ rows: MyReportRow[]; news: MyReportRow[] }>>;
  redeemCode(code: string): Promise<Answer<CodeReward>>;
  fetchNews(): Promise<NewsRow[] | null>;
  /** Fetches the news when they are old. */
  newsTick(): void;
  pollVote(id: number, option: number): Promise<Answer<{ row?: NewsRow }>>;
  /** Null without a backend. */
  serverStatus(): Promise<ServerStatus | null>;
}

declare module "../account" {
  interface Account extends AccountNotices {}
}

const NEWS_AGE = 300_000;
/** Doubles with each failure in a row. */
const NEWS_RETRY = 30_000;
const MOST_DOUBLINGS = 5;

export function setupNotices(): void {
  let fetching = false;
  let failures = 0;

  extend<Account, AccountNotices>(G.Account, {
    news: null,
    newsAt: 0,

    reportSubmit: ({ kind, reason, detail = "", target = null, context = {} }) => {
      const args = { p_kind: kind, p_reason: reason, p_detail: detail, p_target_name: target, p_context: context };
      return callBackend("glw_report_submit", args, 15);
    },

    reportMine: (markRead) => callBackend("glw_report_mine", { p_mark: markRead }),

    async redeemCode(code) {
      const answer = await withBackend(() => callBackend<Answer<CodeReward>>("glw_code_redeem", { p_code: code }));
      if (answer.ok) void this.refreshProfile(true);
      return answer;
    },

    async fetchNews() {
      if (fetching || !this.client) return this.news;
      fetching = true;
      try {
        const rows = await callBackend<NewsRow[]>("glw_news_list", {}, 10);
        if (Array.isArray(rows)) this.news = rows;
        this.newsAt = page.time();
        failures = 0;
      } catch {
        failures = Math.min(failures + 1, MOST_DOUBLINGS);
        this.newsAt = page.time() - NEWS_AGE + NEWS_RETRY * 2 ** failures;
      } finally {
        fetching = false;
      }
      return this.news;
    },

    newsTick() {
      if (page.time() - this.newsAt > NEWS_AGE) void this.fetchNews();
    },

    async pollVote(id, option) {
      const answer = await callBackend<Answer<{ row?: NewsRow }>>("glw_poll_vote", { p_id: id, p_opt: option }, 10);
      const row = answer.ok ? answer.row : undefined;
      if (row) this.news = this.news?.map((each) => (each.id === id ? row : each)) ?? null;
      return answer;
    },

    async serverStatus() {
      return this.client ? callBackend("glw_status", {}, 8) : null;
    },
  });
}
