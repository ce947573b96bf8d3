import type { Browser, Page } from '@playwright/test';
import { type Measurement, median, openLogin, openSlowPage } from './browser.ts';

const runs = 15;

/** What the app asks of the phone: an object of the container, its member, and the arguments. */
type PhoneCall = ['Android' | 'NSService', string, unknown[]];

/**
 * From the cold start to the shown first screen, against a page that only inserts that screen. In both, the phone does
 * the same work: on a desk its databases and its way to the bank run in the page and take the browser's time.
 */
export async function measureStart(browser: Browser, address: string): Promise<Measurement> {
  const start = `${address}/?phone=new`;
  const phoneCalls: PhoneCall[] = [];
  const watched = await openSlowPage(browser);
  await watched.addInitScript(reportPhoneCalls);
  watched.on('console', (message) => {
    if (message.text().startsWith('asked '))
      phoneCalls.push(JSON.parse(message.text().slice('asked '.length)));
  });
  await timeToScreen(watched, start, 'SignUp');

  const app: number[] = [];
  const bare: number[] = [];
  for (let run = 0; run < runs; run += 1) {
    app.push(await timeToScreen(await openSlowPage(browser), start, 'SignUp'));
    bare.push(await timeToScreen(await openBarePage(browser, phoneCalls), start, 'SignUp'));
  }
  return { name: 'cold start to the first screen', ratio: median(app) / median(bare) };
}

/** From the cold start to the login screen of a phone with two users, in milliseconds. */
export async function timeToLogin(browser: Browser, address: string): Promise<number> {
  const start = `${address}/?phone=two&users=10234567:Asha,20456789:Ravi`;
  const times: number[] = [];
  for (let run = 0; run < runs; run += 1) {
    times.push(await timeToScreen(await openSlowPage(browser), start, 'Login'));
  }
  return Math.round(median(times));
}

/**
 * How long the page works from the last digit of the PIN to the first dashboard, in milliseconds. Only the processor time
 * of its main thread counts, so a busy machine hardly changes it.
 */
export async function workToDashboard(browser: Browser, address: string): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < runs; run += 1) {
    const page = await openLogin(browser, address, 'pin');
    // What loads while the customer types the PIN has come.
    await page.waitForLoadState('networkidle');
    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await session.send('Performance.enable', { timeDomain: 'threadTicks' });
    const worked = async () => {
      const { metrics } = await session.send('Performance.getMetrics');
      return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
    };
    await page.evaluate(reportScreen, 'LandingPage');
    const before = await worked();
    const report = reportFrom(page);
    await page.keyboard.type('0');
    await report;
    times.push((await worked()) - before);
    await page.context().close();
  }
  return Math.round(median(times));
}

async function timeToScreen(page: Page, address: string, screen: string): Promise<number> {
  await page.addInitScript(reportScreen, screen);
  const report = reportFrom(page);
  await page.goto(address);
  const time = await report;
  await page.context().close();
  return time;
}

/** The page itself reports: asking it would run scripts of the test tool in the middle of what is measured. */
async function reportFrom(page: Page): Promise<number> {
  const report = await page.waitForEvent('console', (message) => message.text().startsWith('shown '));
  return Number(report.text().slice('shown '.length));
}

/** Without its script the start page stays empty: what is left is the browser's work and the container's. */
async function openBarePage(browser: Browser, phoneCalls: PhoneCall[]): Promise<Page> {
  const page = await openSlowPage(browser);
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  // The browser itself blocks the script. A route of the test tool would hold up every file of the page.
  await session.send('Network.setBlockedURLs', { urls: ['*/scripts/fernlight/start.js'] });
  await page.addInitScript(insertFirstScreen, phoneCalls);
  return page;
}

function reportScreen(id: string): void {
  // Looking in every frame would itself take time from a slow start.
  const watch = new MutationObserver(() => {
    // The page is in the document, but hidden, before its script has run.
    const isShown = document.getElementById(`scr_${id}_main`)?.checkVisibility({ visibilityProperty: true });
    if (!isShown) return;
    watch.disconnect();
    // After the frame that shows it.
    requestAnimationFrame(() => setTimeout(() => console.log(`shown ${performance.now()}`)));
  });
  watch.observe(document, { subtree: true, childList: true, attributeFilter: ['class'] });
}

function reportPhoneCalls(): void {
  for (const name of ['Android', 'NSService'] as const) {
    let container = {} as Record<string, (...given: unknown[]) => unknown>;
    Object.defineProperty(globalThis, name, {
      get: () => container,
      set(given: typeof container) {
        const report =
          (member: string) =>
          (...texts: unknown[]) => {
            console.log(`asked ${JSON.stringify([name, member, texts])}`);
            return given[member](...texts);
          };
        container = new Proxy(given, { get: (_, member: string) => report(member) });
      },
    });
  }
}

function insertFirstScreen(phoneCalls: PhoneCall[]): void {
  const container = globalThis as unknown as Record<string, Record<string, (...given: unknown[]) => void>>;
  const askPhone = (calls: PhoneCall[]) => {
    for (const [name, member, texts] of calls) container[name][member](...texts);
  };
  // The app has asked for its first screen, and then asks what that screen wants to know.
  const first = phoneCalls.findIndex(([, member]) => member === 'loadFirstPage') + 1;
  addEventListener('DOMContentLoaded', async () => {
    askPhone(phoneCalls.slice(0, first));
    const page = await fetch('SignUp_Phone_en.html');
    const area = document.getElementById('page_1')!;
    area.innerHTML = await page.text();
    const script = document.createElement('script');
    script.onload = () => {
      area.classList.add('pt-page-current');
      askPhone(phoneCalls.slice(first));
    };
    script.src = '../scripts/app/SignUp.js';
    document.head.append(script);
  });
}
