/*
 * Translation is checked on invented words in a probe element, and then on a language file that is
 * held back. The first part adds words in two steps, the second looks at the text before and after
 * the file arrives.
 */
import { expect, test } from "vitest";
import { openPage } from "./browser";

test("the page's own texts are translated anew when more words come, and English stands in for a file on its way", async () => {
  const { page, until } = await openPage("lang=en");
  await until(({ state }) => state === "menu");
  const markup = () => page.locator("#probe").innerHTML();
  await page.evaluate(() => {
    window.__GLWE.I18n.add({ Zorbla: "Zorb" });
    const texts = '<p title="Zorbla, grelfa">Zorbla, grelfa</p><p>Zorbla <b>grelfa</b></p>';
    document.body.insertAdjacentHTML("beforeend", `<div id="probe">${texts}</div>`);
  });
  await expect.poll(markup).toBe('<p title="Zorb, grelfa">Zorb, grelfa</p><p>Zorb <b>grelfa</b></p>');
  await page.evaluate(() => {
    const { I18n } = window.__GLWE;
    // Whole phrases now exist, and must win over the single word that was put in before.
    I18n.add({ "Zorbla, grelfa": "Grelf zorb", "Zorbla <b>grelfa</b>": "<b>Grelf</b> zorb" });
    I18n.dom(document.body);
  });
  expect(await markup()).toBe('<p title="Grelf zorb">Grelf zorb</p><p><b>Grelf</b> zorb</p>');

  let arrive = () => {};
  const onItsWay = new Promise<void>((resolve) => (arrive = resolve));
  await page.route(/lang\/de\.json/, (route) => onItsWay.then(() => route.continue()));
  const said = () => page.evaluate(() => window.__GLWE.T("Jugar sin conexión"));
  // void keeps evaluate from waiting for the switch, whose file comes only after arrive() below.
  await page.evaluate(() => void window.__GLWE.I18n.switch("de"));
  await expect.poll(said).toBe("Play offline");
  arrive();
  await expect.poll(said).toBe("Offline spielen");
});
