import type { Browser, Page } from '@playwright/test';
import { launchBrowser, type Measurement, median, openDashboard } from './browser.ts';

const runs = 40;
/** A list of services, as many are; the dashboard with its requests; a payment with accounts to choose from. */
const screens: ScreenId[] = ['TransferMenu', 'LandingPage', 'TransferOwnAcc'];

/**
 * From the launch of a screen until it is laid out, against the browser's own part in it: to fetch and run the same
 * files, to send as many requests, and to lay out the same page, with all that the app has painted into it.
 */
export async function measureOpening(browser: Browser, address: string): Promise<Measurement[]> {
  const page = await openDashboard(browser, address, 'opening');
  const measurements: Measurement[] = [];
  for (const screen of screens) {
    const app: number[] = [];
    const bare: number[] = [];
    for (let run = 0; run < runs; run += 1) {
      await rest(page);
      const opening = await page.evaluate(openWithApp, screen);
      app.push(opening.time);
      await rest(page);
      bare.push(await page.evaluate(openBare, opening));
    }
    measurements.push({ name: `opening of ${screen}`, ratio: median(app) / median(bare) });
  }
  await page.context().close();
  return measurements;
}

/** What stays behind after many visits to each screen, with the way back. */
export async function measureGrowth(address: string): Promise<string[]> {
  // The engine keeps what it compiles of busy functions, up to a point. That is no growth of the app.
  const browser = await launchBrowser('--no-sparkplug --no-maglev --no-opt');
  const results: string[] = [];
  for (const screen of screens) {
    const page = await openDashboard(browser, address, `growth-${screen}`);
    const openAndReturn = async (times: number) => {
      for (let time = 0; time < times; time += 1) {
        for (const id of [screen, 'LandingPage'] as const) await page.evaluate(openWithApp, id);
      }
    };
    await openAndReturn(10);
    const before = await footprint(page);
    await openAndReturn(150);
    const after = await footprint(page);
    await page.context().close();
    const kilobytes = Math.round((after.bytes - before.bytes) / 1024);
    const [nodes, listeners] = [after.nodes - before.nodes, after.listeners - before.listeners];
    results.push(
      `150 visits to ${screen} from the dashboard leave ${nodes} nodes, ${listeners} listeners and ${kilobytes} KB behind`,
    );
  }
  await browser.close();
  return results;
}

async function footprint(page: Page): Promise<{ nodes: number; listeners: number; bytes: number }> {
  await rest(page);
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  // Also counts the pages that something still holds after they have left the document.
  const { nodes, jsEventListeners: listeners } = await session.send('Memory.getDOMCounters');
  return { nodes, listeners, bytes: usedSize };
}

/** Lets an opening come to its end: its requests, and the carousels that follow them. */
async function rest(page: Page): Promise<void> {
  await page.waitForFunction(() => fernlight.server.serverCallCounter === 0);
  await page.waitForTimeout(500);
}

interface Opening {
  id: ScreenId;
  time: number;
  /** The page as it was shown, and the requests that were under way by then. */
  markup: string;
  requests: number;
}

function openWithApp(id: ScreenId): Promise<Opening> {
  return new Promise((resolve) => {
    const began = performance.now();
    const area = document.getElementById(loader.loaddiv)!;
    const poll = () => {
      if (loader.loaddiv === area.id) {
        requestAnimationFrame(poll);
        return;
      }
      area.getBoundingClientRect();
      const time = performance.now() - began;
      resolve({ id, time, markup: area.innerHTML, requests: fernlight.server.serverCallCounter });
    };
    fernlight.util.launchScreen(id, 0);
    poll();
  });
}

function openBare({ id, markup, requests }: Opening): Promise<number> {
  return new Promise((resolve) => {
    const began = performance.now();
    const area = document.createElement('div');
    const request = new XMLHttpRequest();
    request.open('GET', `${id}_Phone_en.html`);
    request.onload = () => {
      area.innerHTML = markup;
      document.body.append(area);
      const script = document.createElement('script');
      script.onload = () => {
        for (let sent = 0; sent < requests; sent += 1) void fetch('/middleware', { method: 'HEAD' });
        requestAnimationFrame(() => {
          area.getBoundingClientRect();
          resolve(performance.now() - began);
          area.remove();
          script.remove();
        });
      };
      script.src = `../scripts/app/${id}.js`;
      document.head.append(script);
    };
    request.send();
  });
}
