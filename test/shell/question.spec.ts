import { expect, test } from '../desk.ts';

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
