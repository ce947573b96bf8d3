import { demoUser, expect, test } from '../desk.ts';
import { logIn } from '../hands.ts';

test('a web view without the newest functions logs in, shows messages and opens sheets', async ({
  openApp,
  page,
}) => {
  await page.addInitScript(() => {
    const missing: [object, string[]][] = [
      [AbortSignal, ['timeout', 'any']],
      [Object, ['hasOwn']],
      [Array.prototype, ['at', 'findLast']],
      [String.prototype, ['at', 'replaceAll']],
      [Element.prototype, ['replaceChildren']],
      [HTMLElement.prototype, ['inert', 'togglePopover', 'showPopover']],
      [HTMLDialogElement.prototype, ['showModal', 'show', 'close', 'open']],
    ];
    for (const [owner, names] of missing) {
      for (const name of names) delete (owner as Record<string, unknown>)[name];
    }
    // They take no selector with a list inside.
    for (const owner of [Document.prototype, Element.prototype]) {
      for (const name of ['querySelector', 'querySelectorAll', 'matches', 'closest']) {
        const members = owner as unknown as Record<string, (selector: string) => unknown>;
        const find = members[name];
        if (!find) continue;
        members[name] = function (this: unknown, selector) {
          if (/:(is|where|has)\(|:not\([^)]*,/.test(selector)) throw new SyntaxError(selector);
          return find.call(this, selector);
        };
      }
    }
  });
  await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => backPressed());
  const message = page.getByRole('dialog');
  await expect(message).toContainText('log out');
  // The page behind it takes no taps.
  const covering = () => page.evaluate(() => document.elementFromPoint(20, 20)?.closest('dialog')?.id);
  await expect.poll(covering).toBe('popup_container');
  await message.getByRole('button', { name: 'NO' }).click();
  await expect(message).toHaveCount(0);
});
