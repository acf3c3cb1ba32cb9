/*
 * Plays the host against a connection that does nothing of itself, with a clock moved by hand, so
 * that timeouts and pauses pass without waiting. What Direct would send to the other page lands in
 * `signals`, and what it hears goes to `heard`. The tests give back answers, ways and channel
 * events themselves. Before each test `Direct.init` closes the links of the last one and `signals`
 * starts empty, while `heard` and the counters of Direct carry on.
 */
import { afterAll, beforeEach, expect, test, vi } from "vitest";
import { page } from "../../../core/page";
import { startGame } from "../../../start-game";
import type { RtcSignal } from "../messages";
import { Clock } from "../pages.fixture";

const clock = new Clock();
Object.assign(page, clock.page());
const { Direct } = startGame().G;

class FakeChannel {
  readyState = "open";
  bufferedAmount = 0;
  sent: string[] = [];
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: (event: { data: unknown }) => void;
  send(text: string): void {
    this.sent.push(text);
  }
  close(): void {}
}

/** Describes itself, and writes down the ways that it was offered. */
class FakeConnection {
  /**
   * Null until an answer is taken; by this Direct decides whether a way is kept or tried at once.
   */
  remoteDescription: object | null = null;
  ways: unknown[] = [];
  createDataChannel = () => new FakeChannel();
  createOffer = async () => ({ type: "offer" });
  createAnswer = async () => ({ type: "answer" });
  async setLocalDescription(): Promise<void> {}
  async setRemoteDescription(description: object): Promise<void> {
    this.remoteDescription = description;
  }
  async addIceCandidate(way: unknown): Promise<void> {
    this.ways.push(way);
  }
  close(): void {}
}

vi.stubGlobal("RTCPeerConnection", FakeConnection);
afterAll(() => vi.unstubAllGlobals());

let signals: RtcSignal[] = [];
const heard: unknown[] = [];
const settle = () => new Promise((done) => setTimeout(done, 0));

/**
 * Goes second by second, so that an attempt begun by a timer gets through its promises and sends
 * its offer before the clock moves on.
 */
async function pass(seconds: number): Promise<void> {
  for (let i = 0; i < seconds; i++) {
    clock.advance(1000);
    await settle();
  }
}

beforeEach(() => {
  signals = [];
  const signal = (_id: string, record: RtcSignal) => void signals.push(record);
  Direct.init({ host: true, signal, onMsg: (...message) => void heard.push(message) });
});

const channelOf = (id: string) => Direct.peers.get(id)!.dc as unknown as FakeChannel;

test("a host tries three times, each time anew, and then leaves it", async () => {
  Direct.connect("guest");
  // Nobody answers, so each attempt ends after 9 seconds and the next follows 4 later: offers at
  // 0, 13 and 26 seconds, and the end at 35.
  await pass(60);
  expect(signals.map(({ k }) => k)).toEqual(["offer", "offer", "offer"]);
  expect(new Set(signals.map(({ sid }) => sid)).size).toBe(3);
  // The failed link is still listed with its three tries, so this call begins nothing.
  Direct.connect("guest");
  await pass(1);
  expect([signals.length, Direct.state("guest")]).toEqual([3, "failed"]);
});

test("ways that come early wait for the answer, and those of another attempt are dropped", async () => {
  Direct.connect("guest");
  await settle();
  const { sid } = signals[0];
  const connection = Direct.peers.get("guest")!.pc as unknown as FakeConnection;
  Direct.signal("guest", { k: "ice", sid, d: { candidate: "1" } });
  Direct.signal("guest", { k: "ice", sid, d: { candidate: "2" } });
  Direct.signal("guest", { k: "answer", sid: "older", d: { type: "answer" } });
  for (const rubbish of [null, {}, { k: "offer", sid, d: {} }, { k: "ice", sid, d: 5 }])
    Direct.signal("guest", rubbish);
  await settle();
  expect([connection.remoteDescription, connection.ways]).toEqual([null, []]);
  Direct.signal("guest", { k: "answer", sid, d: { type: "answer" } });
  await settle();
  expect(connection.ways).toEqual([{ candidate: "1" }, { candidate: "2" }]);
});

test("an open line carries what is small enough, and a lost one is sought again", async () => {
  expect(Direct.broadcast("snap", {})).toBe(0);
  Direct.connect("guest");
  await settle();
  const line = channelOf("guest");
  line.onopen!();
  // The empty frame takes 19 characters, which leaves 59,981: with one more the text has 60,001
  // and is refused.
  const room = 60_000 - JSON.stringify({ k: "snap", p: "" }).length;
  expect([room, room + 1].map((length) => Direct.broadcast("snap", "x".repeat(length)))).toEqual([1, 0]);
  line.bufferedAmount = 262_145;
  expect(Direct.send("guest", "snap", 1)).toBe(false);

  // In turn: broken JSON, a kind that is no string, no object at all, a text over the limit, and
  // the one message that gets through.
  for (const data of ["{", '{"k":5}', "null", `{"k":"inp","p":"${"x".repeat(60_000)}"}`, '{"k":"inp","p":7}'])
    line.onmessage!({ data });
  expect(heard).toEqual([["guest", "inp", 7]]);

  // The retry comes after 4 seconds, so 5 are enough for a second offer.
  line.onclose!();
  await pass(5);
  expect([signals.length, Direct.stats.open]).toEqual([2, 0]);
});
