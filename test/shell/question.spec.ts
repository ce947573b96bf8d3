/*
 * Opens questions and messages through the shell's own module inside the page and reads the boxes
 * that appear. One test checks that the captions and the lang attribute of the buttons fit the
 * text of the question, the other that messages with equal text but different titles are not
 * merged.
 */
import { expect, test } from '../desk.ts';
import { open, read } from '../hands.ts';

test('on a phone in Hindi, buttons are in the language of their question, and texts say theirs', async ({
  openApp,
}) => {
  const page = await openApp({ language: 'hi' });
  const buttons = page.locator('#popup_panel > input');
  // An English text gets English buttons even on a phone in Hindi. With only a code the text is
  // the app's own, so the buttons are Hindi and say so.
  for (const [text, code, language, captions] of [
    ["Click 'YES' to continue.", 'PLQ-CONFIRMATION', '', ['Yes', 'No']],
    ['', 'QZR-IRCTC-BACK', 'hi', ['हाँ', 'नहीं']],
  ] as const) {
    await page.evaluate(
      ([question, message]) => {
        const path = './src/shell/question.ts';
        const { ask } = loader.modules[path] as typeof import('../../src/shell/question.ts');
        // The answer is not awaited, since nobody gives one here.
        void ask(question, undefined, message);
      },
      [text, code] as const,
    );
    expect(await buttons.evaluateAll((all) => all.map((one) => (one as HTMLInputElement).value))).toEqual(
      captions,
    );
    expect(await buttons.evaluateAll((all) => all.map((one) => (one as HTMLElement).lang))).toEqual([
      language,
      language,
    ]);
  }
  await open(page, 'FAQ');
  await expect(page.getByText('लॉग इन करने के लिए क्या चाहिए?')).toHaveAttribute('lang', 'hi');
});

test('messages about two orders have a box each, even with the same text', async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => {
    const path = './src/shell/question.ts';
    const { tell } = loader.modules[path] as typeof import('../../src/shell/question.ts');
    for (const title of ['₹ 1.00 to Meera', '₹ 2.00 to Ravi'])
      void tell('QZR-ORDER-UNKNOWN', 'Lost.', { title });
  });
  // The message told last is on top, so the titles are read in reverse order.
  for (const title of ['₹ 2.00 to Ravi', '₹ 1.00 to Meera']) {
    await expect(page.locator('#popup_title')).toHaveText(title);
    await read(page, /Lost\.$/);
  }
});
