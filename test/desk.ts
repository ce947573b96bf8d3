import { test as base, expect, type Page } from '@playwright/test';
import { type Desk, openDesk } from '../standin/bank/server.ts';
import type { Phone } from '../standin/phone/index.ts';
import type { Biometrics, Connection } from '../standin/phone/state.ts';

export { expect } from '@playwright/test';

/** How a test wants its phone. Every test has one of its own. */
interface PhoneOptions {
  device?: 'ANDROID' | 'IOS';
  language?: 'en' | 'hi';
  sims?: '0' | '1' | '2';
  biometrics?: Biometrics;
  connection?: Connection;
  /** Customers who are registered on the phone: "10234567:Asha,20456789:Ravi". */
  users?: string;
  /** A phone of registered customers that isn't bound to UPI yet. */
  upi?: 'new';
}

/** The bank's demo customer, as a phone knows her, and her login PIN. */
export const demoUser = '10234567:Asha';
const demoPin = '135790';

interface Fixtures {
  /** Opens the app on a fresh phone and waits for its first screen. */
  openApp(options?: PhoneOptions): Promise<Page>;
}

export const test = base.extend<Fixtures, { desk: Desk }>({
  desk: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the pattern.
    async ({}, use) => {
      const desk = await openDesk(0);
      await use(desk);
      desk.server.close();
    },
    { scope: 'worker' },
  ],
  openApp: async ({ desk, page }, use, testInfo) => {
    await use(async (options = {}) => {
      const address = new URLSearchParams({ phone: testInfo.testId, ...options });
      await page.goto(`${desk.address}/?${address}`);
      await page.locator('.pt-page-current .rolepage').waitFor();
      // Tests call operations by name without the screen that brings them.
      await page.evaluate(() => {
        const scripts = loader.modules['./src/runtime/loader/scripts.ts'];
        return (scripts as typeof import('../src/runtime/loader/scripts.ts')).loadKit();
      });
      return page;
    });
  },
});

/** Types a login PIN, the demo customer's unless given. */
export async function typeLoginPin(page: Page, pin = demoPin): Promise<void> {
  await page.locator('#loginPin_1').click();
  await page.keyboard.type(pin);
}

/** Does something to the phone that holds the app: `onPhone(page, (phone) => phone.receiveSms('BANK', otp))`. */
export async function onPhone<Result, Value = undefined>(
  page: Page,
  act: (phone: Phone, value: Value) => Result,
  value?: Value,
): Promise<Result> {
  const phone = await page.evaluateHandle<Phone>('phone');
  return phone.evaluate(act as never, value) as Promise<Result>;
}

/** Presses the back key once the app listens to it: it doesn't while it is busy, or while a page moves in. */
export async function pressBack(page: Page): Promise<void> {
  const press = () =>
    onPhone(page, (phone) => {
      const isFree = document.querySelector('#vylloader.dispnone') && !fernlight.animation.isanimating;
      if (!isFree || document.querySelectorAll('.rolepage').length !== 1) return false;
      phone.pressBack();
      return true;
    });
  await expect.poll(press, { intervals: [30] }).toBe(true);
}

/** The OTP in the last SMS; the first one may still be on its way. */
export async function receivedOtp(page: Page): Promise<string> {
  await expect.poll(() => onPhone(page, (phone) => phone.receivedSms.length)).toBeGreaterThan(0);
  const text = await onPhone(page, (phone) => phone.receivedSms.at(-1)!.text);
  return /\d{8}/.exec(text)![0];
}

/** Bodies of the requests to an interface, in order, from now on. */
export function requestsTo(page: Page, interfaceId: string): Record<string, unknown>[] {
  const bodies: Record<string, unknown>[] = [];
  page.on('request', (request) => {
    const sent = request.method() === 'POST' && request.postDataJSON();
    if (sent.fernlightHeader?.interfaceId === interfaceId) bodies.push(sent.fernlightBody);
  });
  return bodies;
}
