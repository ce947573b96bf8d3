import { inOldTerms } from '../../tools/build/oldestWebViews.ts';
import { findUnreadable } from '../../tools/check/unreadable.ts';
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
  // Libraries replace by patterns and functions.
  const replaced = await page.evaluate(() => [
    'a.b.'.replaceAll('.', '-'),
    'ab'.replaceAll(/./gu, (c) => c + c),
  ]);
  expect(replaced).toEqual(['a-b-', 'aabb']);
  await page.evaluate(() => backPressed());
  const message = page.getByRole('dialog');
  await expect(message).toContainText('log out');
  // The page behind it takes no taps.
  const covering = () => page.evaluate(() => document.elementFromPoint(20, 20)?.closest('dialog')?.id);
  await expect.poll(covering).toBe('popup_container');
  await message.getByRole('button', { name: 'NO' }).click();
  await expect(message).toHaveCount(0);
});

test('the build writes styles in older terms, and refuses what has none', () => {
  const written = {
    '.a{padding-inline:var(--x)}': '.a{padding-left:var(--x);padding-right:var(--x)}',
    '.a{inset:auto calc(-1 * var(--x)) 0}':
      '.a{top:auto;right:calc(-1 * var(--x));bottom:0;left:calc(-1 * var(--x))}',
    ':is(.a,.b) :is(i,u){color:red}': '.a i,.a u,.b i,.b u{color:red}',
    '.a{display:flex;gap:1px 2px}': '.a>*+*{margin-left:2px}',
    '.a:has(b),.c{color:red}': '.c{color:red}.a:has(b){color:red}',
  };
  for (const [style, old] of Object.entries(written)) expect(inOldTerms(style)).toContain(old);

  const refused = {
    'a.css': ['.a{height:calc(100dvh - 1px)}', '.a{aspect-ratio:1}', '.a{translate:0 1px}', '.a:is(.b){}'],
    'a.ts': ["closest('a:not(.b, .c)')", "matches(':not(dialog *)')", 'querySelector(`a:has(b)`)'],
  };
  for (const [path, texts] of Object.entries(refused)) {
    for (const text of texts) expect(findUnreadable({ path, text }), text).toHaveLength(1);
  }
  expect(findUnreadable({ path: 'a.ts', text: "matches('a:not(.b):not(.c) d')" })).toEqual([]);
});
