import type { Browser } from '@playwright/test';
import { median, openDashboard } from './browser.ts';

const runs = 9;
/** Each asks the bank whenever it opens. */
const screens: ScreenId[] = ['TransferPayeeList', 'AlertRegistration', 'MMIDGenerate'];

/** Milliseconds for the way to the bank and back. */
const line = 400;

/** How long customers wait for a screen on a slow line, with pages that move. */
export async function measureWaits(browser: Browser, address: string): Promise<string[]> {
  const page = await openDashboard(browser, address, 'waits');
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await page.evaluate(delayAnswers, line);
  const results: string[] = [];
  for (const screen of screens) {
    const waits: Wait[] = [];
    for (let run = 0; run < runs; run += 1) {
      await page.evaluate(openAndWait, 'LandingPage' as const);
      await page.waitForFunction(() => fernlight.server.serverCallCounter === 0);
      waits.push(await page.evaluate(openAndWait, screen));
    }
    const [asked, free] = (['asked', 'free'] as const).map((when) =>
      Math.round(median(waits.map((wait) => wait[when]))),
    );
    results.push(`${screen} asks the bank after ${asked} ms and takes taps after ${free} ms`);
  }
  await page.context().close();
  return results;
}

function delayAnswers(time: number): void {
  const { plugin } = fernlight;
  const take = plugin.nativeServerCallback;
  plugin.nativeServerCallback = (answer) => void setTimeout(take, time, answer);
}

interface Wait {
  /** When the first request leaves, in milliseconds after the launch. */
  asked: number;
  /** When the screen takes taps. */
  free: number;
}

function openAndWait(id: ScreenId): Promise<Wait> {
  return new Promise((resolve) => {
    const { animation, plugin, util } = fernlight;
    const carry = plugin.carryRequest;
    const began = performance.now();
    let asked = Number.NaN;
    plugin.carryRequest = (request) => {
      asked ||= performance.now() - began;
      carry(request);
    };
    const poll = () => {
      const isThere = document.querySelector(`.pt-page-current #scr_${id}_main`) && !animation.isanimating;
      if (!isThere || !document.querySelector('#vylloader.dispnone')) {
        requestAnimationFrame(poll);
        return;
      }
      plugin.carryRequest = carry;
      resolve({ asked, free: performance.now() - began });
    };
    util.launchScreen(id, 9);
    poll();
  });
}
