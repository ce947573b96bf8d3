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

/** The bank's demo customer, as a phone knows her, and her PINs. */
export const demoUser = '10234567:Asha';
export const demoPin = '135790';
export const demoMpin = '2468';

interface Fixtures {
  /** Opens the app on a fresh phone and waits for its first screen. */
  openApp(options?: PhoneOptions): Promise<Page>;
}

export type OpenApp = Fixtures['openApp'];

/** What a project of the runner sets for all of its tests. */
export interface DeskOptions {
  /** The phone for tests that don't choose one. */
  device: 'ANDROID' | 'IOS';
  /** "older" for a bank whose replies are all as its older systems write them. */
  forms: string;
}

export const test = base.extend<Fixtures & Pick<DeskOptions, 'device'>, { desk: Desk; forms: string }>({
  device: ['ANDROID', { option: true }],
  forms: [process.env.MAVRO_DEMO_FORMS ?? '', { option: true, scope: 'worker' }],
  desk: [
    async ({ forms }, use) => {
      const desk = await openDesk(0, forms);
      await use(desk);
      desk.server.close();
    },
    { scope: 'worker' },
  ],
  page: async ({ page }, use) => {
    const find = page.getByLabel.bind(page);
    // Views and what scrolls in them are named by their titles, which may hold the label of a field.
    const named = page.locator(':not(.view, .view-body, .page-body)');
    page.getByLabel = (text, options) => find(text, options).and(named);
    const faults: string[] = [];
    page.on('console', (message) => {
      // Handlers in markup from outside are reported while it is cleaned. The app has none.
      if (/^(Not confirmed|(?!.*event handler).*violates.*Content Security Policy)/i.test(message.text()))
        faults.push(message.text());
    });
    await use(page);
    expect(faults, 'What the content security policy refuses, or customers order unread').toEqual([]);
  },
  openApp: async ({ desk, device, page }, use, testInfo) => {
    await use(async (options = {}) => {
      const address = new URLSearchParams({ phone: testInfo.testId, device, ...options });
      await page.goto(`${desk.address}/?${address}`);
      await page.locator('.pt-page-current .rolepage').waitFor();
      // Tests call operations by name without the screen that brings them.
      await page.evaluate(() => {
        const scripts = loader.modules['./src/runtime/loader/scripts.ts'];
        return (scripts as typeof import('../src/runtime/loader/scripts.ts')).loadShared();
      });
      return page;
    });
    const message = 'What the bank finds wrong with the app';
    await expect.poll(() => desk.bank.complaints(testInfo.testId), message).toEqual([]);
  },
});

/** Does something to the phone that holds the app: `onPhone(page, (phone) => phone.receiveSms('BANK', otp))`. */
export async function onPhone<Result, Value = undefined>(
  page: Page,
  act: (phone: Phone, value: Value) => Result,
  value?: Value,
): Promise<Result> {
  const phone = await page.evaluateHandle<Phone>('phone');
  return phone.evaluate(act as never, value) as Promise<Result>;
}

/** The OTP in the last SMS; the first one may still be on its way. */
export async function receivedOtp(page: Page): Promise<string> {
  await expect.poll(() => onPhone(page, (phone) => phone.receivedSms.length)).toBeGreaterThan(0);
  const text = await onPhone(page, (phone) => phone.receivedSms.at(-1)!.text);
  return /\d{8}/.exec(text)![0];
}

/** Waits until the page's scripts have a secret nowhere in memory any more, not even in a request. */
export const isForgotten = (page: Page, secret: string): Promise<void> =>
  expect.poll(() => isInMemory(page, secret), { timeout: 45_000 }).toBe(false);

/** What the page's scripts have in memory, in the browser's own form. */
export async function readMemory(page: Page) {
  const browser = await page.context().newCDPSession(page);
  const chunks: string[] = [];
  browser.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => chunks.push(chunk));
  await browser.send('HeapProfiler.collectGarbage');
  await browser.send('HeapProfiler.takeHeapSnapshot');
  await browser.detach();
  return JSON.parse(chunks.join(''));
}

async function isInMemory(page: Page, text: string): Promise<boolean> {
  const { snapshot, nodes, edges, strings } = await readMemory(page);
  const { node_fields: fields, edge_fields, node_types: types } = snapshot.meta;
  const typeOf = (node: number): string => types[0][nodes[node]];
  // A text with letters is also found within a longer one. Digits could be part of any number.
  const has = (found: string) =>
    /\D/.test(text)
      ? found.includes(text)
      : found === text || found.replaceAll('\\', '').includes(`"${text}"`);
  const hits = new Set<number>(strings.flatMap((found: string, index: number) => (has(found) ? index : [])));
  const texts = new Set<number>();
  // The memory has numbers of its own, each with a text: a function may begin at just that character of the script.
  const ofNumbers = new Set<number>();
  let edge = 0;
  for (let node = 0; node < nodes.length; node += fields.length) {
    if (hits.has(nodes[node + 1]) && typeOf(node).endsWith('string')) texts.add(node);
    const next = edge + nodes[node + fields.indexOf('edge_count')] * edge_fields.length;
    for (; edge < next; edge += edge_fields.length)
      if (typeOf(node) === 'number') ofNumbers.add(edges[edge + 2]);
  }
  return [...texts].some((node) => !ofNumbers.has(node));
}

/** Bodies of the requests to these services, in the order in which they leave. */
export function requestsTo(page: Page, ...services: string[]) {
  // biome-ignore lint/suspicious/noExplicitAny: every service has a body of its own.
  const bodies: any[] = [];
  page.on('request', (request) => {
    const { fernlightHeader, fernlightBody } = request.postDataJSON() ?? {};
    if (services.includes(fernlightHeader?.interfaceId)) bodies.push(fernlightBody);
  });
  return bodies;
}

/** The requests to older services, without their envelopes. */
export const unwrap = (sent: Record<string, unknown>[]) =>
  sent.map((body) => (body.getOMBRINMOBAPPDetails as { OMBRINEREQUEST: object }).OMBRINEREQUEST);

/** Holds the bank's answers to a service back until something has happened. */
export async function holdBack(page: Page, service: string, until: () => Promise<unknown>): Promise<void> {
  await page.route('**/middleware', async (route) => {
    if (route.request().postDataJSON()?.fernlightHeader.interfaceId === service) await until();
    await route.fallback();
  });
}

/** The same until the test lets them through, by what this answers. */
export async function holdAnswer(page: Page, service: string): Promise<() => void> {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await holdBack(page, service, () => released);
  return release;
}

/** Makes the phone take a second to name its biometrics. The app waits for them before it reads its users. */
export async function delayBiometrics(page: Page): Promise<void> {
  await page.route('**/standin/phone.js', async (route) => {
    const response = await route.fetch();
    const slow = `{
      const { biometricAvailability } = window.Android;
      window.Android.biometricAvailability = (...request) => {
        setTimeout(() => biometricAvailability(...request), 1000);
        return '';
      };
    }`;
    await route.fulfill({ response, body: `${await response.text()};${slow}` });
  });
}

/** The bank's answer to an order whose MPIN and OTP were right. */
export const answered = (transferresponse: object) => ({
  body: { threeFactorAuthRes: { loginResponse: { status: 'true' }, transferresponse } },
});
