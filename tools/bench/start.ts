import type { Browser } from '@playwright/test';
import { type Measurement, median, openSlowPage } from './browser';

const runs = 15;
const firstScreen = 'SignUp';

/** From the cold start to the shown first screen, against a page that only inserts that screen. */
export async function measureStart(browser: Browser, address: string): Promise<Measurement> {
  const app: number[] = [];
  const bare: number[] = [];
  for (let run = 0; run < runs; run += 1) {
    app.push(await timeToScreen(browser, `${address}/?phone=new`, firstScreen));
    bare.push(await timeToScreen(browser, `${address}/?phone=new`, firstScreen, true));
  }
  return { name: 'cold start to the first screen', ratio: median(app) / median(bare) };
}

/** From the cold start to the login screen of a phone with two users, in milliseconds. */
export async function timeToLogin(browser: Browser, address: string): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < runs; run += 1) {
    const users = '10234567:Asha,20456789:Ravi';
    times.push(await timeToScreen(browser, `${address}/?phone=two&users=${users}`, 'Login'));
  }
  return Math.round(median(times));
}

async function timeToScreen(
  browser: Browser,
  address: string,
  screen: string,
  withoutApp = false,
): Promise<number> {
  const page = await openSlowPage(browser);
  // Without its script the start page stays empty: what is left is the browser's work and the container's.
  if (withoutApp) {
    const session = await page.context().newCDPSession(page);
    await session.send('Network.enable');
    // The browser does this by itself. A route of the test tool would hold up every file of the page.
    await session.send('Network.setBlockedURLs', { urls: ['*/scripts/fernlight/start.js'] });
    await page.addInitScript(insertFirstScreen, screen);
  }
  await page.addInitScript(reportScreen, screen);
  // The page reports by itself: asking it would run scripts of the test tool in the middle of the start.
  const report = page.waitForEvent('console', (message) => message.text().startsWith('shown '));
  await page.goto(address);
  const time = Number((await report).text().slice('shown '.length));
  await page.context().close();
  return time;
}

function reportScreen(id: string): void {
  // Looking in every frame would itself take time from a slow start.
  const watch = new MutationObserver(() => {
    // The page is in the document, but hidden, before its script has run.
    const isShown = document.getElementById(`scr_${id}_main`)?.checkVisibility({ visibilityProperty: true });
    if (!isShown) return;
    watch.disconnect();
    // Behind the frame that shows it.
    requestAnimationFrame(() => setTimeout(() => console.log(`shown ${performance.now()}`)));
  });
  watch.observe(document, { subtree: true, childList: true, attributeFilter: ['class'] });
}

function insertFirstScreen(id: string): void {
  addEventListener('DOMContentLoaded', async () => {
    const page = await fetch(`${id}_Phone_en.html`);
    const area = document.getElementById('page_1')!;
    area.innerHTML = await page.text();
    const script = document.createElement('script');
    script.onload = () => area.classList.add('pt-page-current');
    script.src = `../scripts/app/${id}.js`;
    document.head.append(script);
  });
}
