import type { Page } from '@playwright/test';
import { otherCustomers } from '../standin/bank/customers.ts';
import { areas, isBeforeLogin, type Openers, openersOf } from './areas.ts';
import { demoUser, expect, onPhone, readMemory, test } from './desk.ts';
import { findCovered } from './edges.ts';
import { isReady, logIn, onScreen, typeLoginPin } from './hands.ts';

/** Only their buttons lead on. */
const withoutBack = ['RemoteShareAlert', 'DigitalPaymentSecurity', 'InApp_Upgrade'];

/** Where the customer is: the screen, its view in front, and what stands over it. */
const place = (page: Page) =>
  page.evaluate(() => {
    const views = [...document.querySelectorAll('.pt-page-current .view:not(.dispnone)')];
    const sheets = [...document.querySelectorAll('dialog[open]')];
    return [fernlight.data.scrid, ...views.map((view) => view.getAttribute('data-view')), ...sheets].join(
      ' ',
    );
  });

/** Reads what the screen says until it says no more. */
async function readMessages(page: Page): Promise<void> {
  const box = page.locator('#popup_container');
  await expect(async () => {
    await isReady(page);
    if (await box.isHidden()) return;
    // If the KYC is overdue, the last button ends the session.
    const goOn = box.getByRole('button', { name: 'Proceed' });
    await ((await goOn.isVisible()) ? goOn : box.getByRole('button').last()).click();
    await expect(box).toBeHidden({ timeout: 200 });
  }).toPass();
}

/** What no customer should read if nothing fails, on the page and in what stands over it. */
const wrongTexts = (page: Page) =>
  page.evaluate(() => {
    // biome-ignore lint/performance/useDomNodeTextContent: hidden parts may still be empty.
    const textOf = (element: HTMLElement) => element.innerText.trim();
    const shown = [...document.querySelectorAll<HTMLElement>('.pt-page-current, dialog[open]')];
    const headings = [...document.querySelectorAll<HTMLElement>('h1, h2, h3')];
    return [
      ...(shown
        .map(textOf)
        .join('\n')
        .match(/.*(technical problem|\bundefined\b|\bNaN\b|\[object |\b\d\d-[A-Z][a-z]{2}-\d{4}\b).*/g) ??
        []),
      ...headings.filter((one) => one.offsetHeight && !textOf(one)).map(() => 'an empty heading'),
    ];
  });

/**
 * Account numbers, references and the like. Days, mobile numbers and the codes of branches and billers don't match:
 * the app may keep those for every customer.
 */
const longNumbers = /"([A-Z]+[1-9]\d{5,}|\d{11}[\d/]*)"/g;

/** Collects what scripts and texts get wrong, and the long numbers in replies, by the screen that `visit` opens. */
async function watch(page: Page) {
  // The pictures of a map come from outside.
  const nothing = '<svg xmlns="http://www.w3.org/2000/svg"/>';
  await page.route(/\/\/tile\./, (route) => route.fulfill({ contentType: 'image/svg+xml', body: nothing }));
  let current = 'Login';
  const faults: string[] = [];
  const note = (what: string) => faults.push(`${current}: ${what.split('\n')[0]}`);
  page.on('console', (message) => message.type() === 'error' && note(message.text()));
  page.on('pageerror', ({ message }) => note(message));
  const received = new Set<string>();
  page.on('response', async (response) => {
    const service = response.request().postDataJSON()?.fernlightHeader?.interfaceId;
    if (!service) return;
    const origin = `from ${service} on ${current}`;
    // The last replies may come when the test is over.
    const reply = await response.text().catch(() => '');
    for (const [, number] of reply.matchAll(longNumbers)) received.add(`${number} ${origin}`);
  });

  /** Opens a screen and reads all of it. */
  const visit = async (id: ScreenId, openers: Openers): Promise<void> => {
    current = id;
    const given = openers[id] && (await page.evaluate(openers[id]));
    const opening = [id, given] as const;
    await page.evaluate(([screen, what]) => fernlight.util.launchScreen(screen, 9, what), opening);
    await isReady(page);
    for (const text of await wrongTexts(page)) note(text);
    await readMessages(page);
  };
  return { faults, note, received, visit };
}

for (const [area, ids] of areas) {
  test(`the screens of ${area} open without an error, are free, can be left and keep no data`, async ({
    openApp,
  }) => {
    test.setTimeout(60_000 + ids.length * 10_000);
    const openers = await openersOf(area);
    const page = await openApp({ users: demoUser });
    const { faults, note, received, visit } = await watch(page);
    if (!isBeforeLogin(area)) await logIn(page);
    // A screen may show what the bank has said about this version.
    await expect.poll(() => page.evaluate(() => isAppVersionCheckDone)).toBe(true);
    for (const id of ids) {
      try {
        await visit(id, openers);
        for (const part of await findCovered(page)) note(part);
        const before = await place(page);
        if (!before.startsWith(id) || withoutBack.includes(id)) continue;
        await expect(async () => {
          await onPhone(page, (phone) => phone.pressBack());
          await expect.poll(() => place(page), { timeout: 500 }).not.toBe(before);
        }, 'The back key does something').toPass({ timeout: 10_000 });
      } catch (error) {
        note((error as Error).message);
      }
    }
    expect(faults).toEqual([]);

    await page.evaluate(() => fernlight.app.timeoutlaunchscreen());
    await onScreen(page, 'Login');
    const kept = async () => {
      const texts = new Set((await readMemory(page)).strings);
      return [...received].filter((line) => texts.has(line.split(' ')[0]));
    };
    const advice =
      'Still in memory for the next customer: declare the owner of what keeps it, with `belongsTo` or `ofPage`';
    // A timer keeps the last page for a moment.
    await expect.poll(kept, { message: advice, timeout: 45_000 }).toEqual([]);
  });
}

for (const [id, { trait, customer }] of Object.entries(otherCustomers)) {
  test(`every screen opens for a customer with ${trait}`, async ({ openApp }) => {
    test.setTimeout(600_000);
    const page = await openApp({ users: `${id}:${customer.name}` });
    await onScreen(page, 'Login');
    await typeLoginPin(page);
    await page.waitForFunction(() => fernlight.data.scrid !== 'Login');
    const { faults, visit } = await watch(page);
    await readMessages(page);
    for (const [area, ids] of areas) {
      if (isBeforeLogin(area)) continue;
      const openers = await openersOf(area);
      for (const id of ids) await visit(id, openers);
    }
    expect(faults).toEqual([]);
  });
}
