import { expect, test } from '../desk.ts';
import { read } from '../hands.ts';

test('a question that is only in English has English buttons on a phone in Hindi', async ({ openApp }) => {
  const page = await openApp({ language: 'hi' });
  const buttons = page.locator('#popup_panel > input');
  for (const [text, code, captions] of [
    ["Click 'YES' to continue.", 'PLQ-CONFIRMATION', ['Yes', 'No']],
    ['', 'QZR-IRCTC-BACK', ['हाँ', 'नहीं']],
  ] as const) {
    await page.evaluate(
      ([question, message]) => {
        const path = './src/shell/question.ts';
        const { ask } = loader.modules[path] as typeof import('../../src/shell/question.ts');
        void ask(question, undefined, message);
      },
      [text, code] as const,
    );
    expect(await buttons.evaluateAll((all) => all.map((one) => (one as HTMLInputElement).value))).toEqual(
      captions,
    );
  }
});

test('messages about two orders have a box each, even with the same text', async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => {
    const path = './src/shell/question.ts';
    const { tell } = loader.modules[path] as typeof import('../../src/shell/question.ts');
    for (const title of ['₹ 1.00 to Meera', '₹ 2.00 to Ravi'])
      void tell('QZR-ORDER-UNKNOWN', 'Lost.', { title });
  });
  for (const title of ['₹ 2.00 to Ravi', '₹ 1.00 to Meera']) {
    await expect(page.locator('#popup_title')).toHaveText(title);
    await read(page, /Lost\.$/);
  }
});
