import type { Browser, Page } from '@playwright/test';
import { type Measurement, median, openDashboard } from './browser';

const runs = 40;
/** A list of services, as many are; the dashboard with its requests; a payment with accounts to choose from. */
const screens = ['TransferMenu', 'LandingPage', 'TransferOwnAcc'];

/** From the launch of a screen to its shown hook, against fetching, inserting and running the same files. */
export async function measureOpening(browser: Browser, address: string): Promise<Measurement[]> {
  const page = await openDashboard(browser, address, 'opening');
  const measurements: Measurement[] = [];
  for (const screen of screens) {
    const app: number[] = [];
    const bare: number[] = [];
    for (let run = 0; run < runs; run += 1) {
      app.push(await page.evaluate(openWithApp, screen));
      bare.push(await page.evaluate(openBare, screen));
    }
    measurements.push({ name: `opening of ${screen}`, ratio: median(app) / median(bare) });
  }
  await page.context().close();
  return measurements;
}

/** What stays behind after many openings of each screen. */
export async function measureGrowth(browser: Browser, address: string): Promise<string[]> {
  const results: string[] = [];
  for (const screen of screens) {
    const page = await openDashboard(browser, address, `growth-${screen}`);
    for (let run = 0; run < 20; run += 1) await page.evaluate(openWithApp, screen);
    const before = await footprint(page);
    for (let run = 0; run < 300; run += 1) await page.evaluate(openWithApp, screen);
    const after = await footprint(page);
    await page.context().close();
    const kilobytes = Math.round((after.bytes - before.bytes) / 1024);
    const [nodes, listeners] = [after.nodes - before.nodes, after.listeners - before.listeners];
    results.push(
      `300 openings of ${screen} leave ${nodes} nodes, ${listeners} listeners and ${kilobytes} KB behind`,
    );
  }
  return results;
}

async function footprint(page: Page): Promise<{ nodes: number; listeners: number; bytes: number }> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  // Also counts the pages that something still holds after they have left the document.
  const { nodes, jsEventListeners: listeners } = await session.send('Memory.getDOMCounters');
  return { nodes, listeners, bytes: usedSize };
}

function openWithApp(id: string): Promise<number> {
  return new Promise((resolve) => {
    const began = performance.now();
    const poll = () => {
      if (loader.loaddiv === receiver) requestAnimationFrame(poll);
      else resolve(performance.now() - began);
    };
    const receiver = loader.loaddiv;
    fernlight.util.launchScreen(id, 0);
    poll();
  });
}

function openBare(id: string): Promise<number> {
  return new Promise((resolve) => {
    const began = performance.now();
    const area = document.createElement('div');
    const request = new XMLHttpRequest();
    request.open('GET', `${id}_Phone_en.html`);
    request.onload = () => {
      area.innerHTML = request.responseText;
      document.body.append(area);
      const script = document.createElement('script');
      script.onload = () =>
        requestAnimationFrame(() => {
          // The app has laid its page out by now, to give it the focus.
          area.getBoundingClientRect();
          resolve(performance.now() - began);
          area.remove();
          script.remove();
        });
      script.src = `../scripts/app/${id}.js`;
      document.head.append(script);
    };
    request.send();
  });
}
