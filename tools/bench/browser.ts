import { type Browser, chromium, type Page } from '@playwright/test';
import { findChromium } from '../chromium.mjs';

export interface Measurement {
  name: string;
  /** How many times longer the app takes than the bare browser for the same work. */
  ratio: number;
}

export function launchBrowser(engineFlags = ''): Promise<Browser> {
  // Only a watched browser looks for the line of each request's caller. It does so while it compiles, or it
  // reads the whole start script once more at the first request, which no phone does.
  const args = [`--js-flags=--no-enable-lazy-source-positions ${engineFlags}`];
  return chromium.launch({ executablePath: findChromium(), args });
}

/** A page on a phone's processor: four times slower than this machine's. */
export async function openSlowPage(browser: Browser): Promise<Page> {
  const context = await browser.newContext({
    viewport: { width: 360, height: 640 },
    reducedMotion: 'reduce',
  });
  // The tool that runs these files marks functions with a helper that a page doesn't have.
  await context.addInitScript('globalThis.__name = (target) => target');
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return page;
}

/** Opens the app and types the demo customer's PIN, except its last digit. */
export async function openLogin(browser: Browser, address: string, phone: string): Promise<Page> {
  const page = await openSlowPage(browser);
  page.setDefaultTimeout(120_000);
  await page.goto(`${address}/?phone=${phone}&users=10234567:Asha`);
  await page.locator('#vylloader.dispnone').waitFor({ state: 'attached' });
  await page.locator('#loginPin_1').click();
  await page.keyboard.type('13579');
  return page;
}

export async function openDashboard(browser: Browser, address: string, phone: string): Promise<Page> {
  const page = await openLogin(browser, address, phone);
  await page.keyboard.type('0');
  await page.locator('.pt-page-current #scr_LandingPage_main').waitFor();
  return page;
}

export function median(values: number[]): number {
  const sorted = [...values].sort((one, other) => one - other);
  return sorted[Math.floor(sorted.length / 2)];
}
