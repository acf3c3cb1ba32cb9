/*
 * Checks two layers that lie over the game: the dialog that asks a question, and the legal notice
 * in its own frame. The first test asks several questions in a row and collects their answers in
 * an array that lives in the page, so the order of the steps is the order of the answers. The
 * second tries to close the notice from outside, and then from within.
 */
import { expect, test } from "vitest";
import { openPage } from "./browser";

test("a question takes one answer, and no key of it reaches the game", async () => {
  const { page, complaints, until } = await openPage();
  await until(({ state }) => state === "menu");
  // The handle keeps this array in the page, where promises that settle between two calls can
  // still push to it. jsonValue copies what it holds at that moment.
  const answers = await page.evaluateHandle(() => [] as boolean[]);
  /** Answers how the button to agree looks at once. */
  const ask = (question: { title: string; body?: string[]; wait?: number }) =>
    page.evaluate(
      ([answers, question]) => {
        // A key is held down before each question, and the last check expects it to have been
        // released.
        window.__GLWE.Input.keys.d = true;
        // The promise is not returned, since evaluate would then wait for an answer that only
        // comes later.
        window.__GLWE.Confirm?.ask(question).then((agreed) => answers.push(agreed));
        const agree = document.querySelector<HTMLButtonElement>(".cf-yes");
        return [agree?.disabled, agree?.textContent];
      },
      [answers, question] as const,
    );
  const dialog = page.locator("#confirm-ui");

  await ask({ title: "¿Sí?" });
  // Asking again while a question is open settles the first one with false. The wait of 0.1 shows
  // as a full 1 on the disabled button.
  const held = await ask({ title: "<b>1</b>", body: ["<b>2</b>"], wait: 0.1 });
  expect(held).toEqual([true, "Aceptar (1)"]);
  expect(await answers.jsonValue()).toEqual([false]);
  // The title's tags must show as text while those of the body work, so only the 2 is found in a
  // bold element.
  expect(await dialog.locator("b").allTextContents()).toEqual(["2"]);
  await expect.poll(() => dialog.locator(".cf-yes").isEnabled()).toBe(true);
  await dialog.locator(".cf-body").click();
  expect(await answers.jsonValue()).toEqual([false]);
  await page.keyboard.press("ArrowLeft");
  await page.keyboard.press("ArrowLeft");
  await page.keyboard.press("Enter");
  await ask({ title: "¿Otra?" });
  await page.keyboard.press("Escape");
  // Three questions, three answers: replaced by the next one, agreed to with Enter, refused with
  // Escape.
  expect(await answers.jsonValue()).toEqual([false, true, false]);

  const early = await page.evaluate(() => {
    window.__GLWE.Confirm?.ask({ title: "¿Seguir?", sudden: true });
    document.querySelector<HTMLButtonElement>(".cf-no")?.click(); // a press that was meant for the game
    return window.__GLWE.Confirm?.open;
  });
  expect(early).toBe(true);
  // This has to outlast the time in which a sudden question ignores presses, or Escape would do
  // nothing.
  await page.waitForTimeout(1000);
  await page.keyboard.press("Escape");
  expect(await page.evaluate(() => window.__GLWE.Confirm?.open)).toBe(false);

  const game = await page.evaluate(() => ({ state: window.__GLWE.game.state, held: window.__GLWE.Input.keys.d }));
  expect(game).toEqual({ state: "menu", held: false });
  expect(complaints).toEqual([]);
});

test("the legal notice speaks the player's language, and closes at its own wish alone", async () => {
  const { page } = await openPage("lang=fr");
  const state = () =>
    page.evaluate(() => {
      const { Legal } = window.__GLWE;
      return [Legal?.isOpen?.(), Legal?.blocks()];
    });
  await page.evaluate(() => window.__GLWE.Legal?.open());
  const notice = page.frameLocator("#legal-ui iframe");
  await notice.getByRole("heading", { name: "Tes droits" }).waitFor();
  // The message has the right content but comes from the page itself and not from the frame, so
  // the notice must stay open.
  await page.evaluate(() => window.postMessage({ gloomwell: "legal-close" }, "*"));
  // Messages are delivered later, so an immediate check would pass before this one had arrived.
  await page.waitForTimeout(50);
  expect(await state()).toEqual([true, true]);

  // The click moves the focus into the frame, so Escape goes to the notice's own document.
  await notice.locator("p").first().click();
  await page.keyboard.press("Escape");
  await expect.poll(state).toEqual([false, false]); // the canvas waits a moment longer
});
