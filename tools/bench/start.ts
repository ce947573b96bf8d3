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
  // Without its script and its container the start page stays empty: what is left is the browser's own work.
  if (withoutApp) {
    for (const script of ['standin/phone.js', 'scripts/fernlight/start.js']) {
      await page.route(`**/${script}`, (route) => route.fulfill({ body: '' }));
    }
    await page.addInitScript(insertFirstScreen, screen);
  }
  await page.addInitScript(noteScreen, screen);
  await page.goto(address);
  const time = await page.waitForFunction(() => (window as { shownAt?: number }).shownAt);
  const value = (await time.jsonValue()) as number;
  await page.context().close();
  return value;
}

function noteScreen(id: string): void {
  const look = () => {
    const screen = document.getElementById(`scr_${id}_main`);
    if (screen?.checkVisibility()) (window as { shownAt?: number }).shownAt = performance.now();
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
}

function insertFirstScreen(id: string): void {
  addEventListener('DOMContentLoaded', async () => {
    const page = await fetch(`${id}_Phone_en.html`);
    document.getElementById('page_2')!.innerHTML = await page.text();
    const script = document.createElement('script');
    script.src = `../scripts/app/${id}.js`;
    document.head.append(script);
  });
}
