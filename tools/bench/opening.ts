import type { Browser, Page } from '@playwright/test';
import { type Measurement, median, openSlowPage } from './browser';

const runs = 40;
/** A list of services, as many screens are. */
const usualScreen = 'TransferMenu';
/** The one that customers come back to, with its cards and its requests to the bank. */
const richestScreen = 'LandingPage';

/** From the launch of a screen to its shown hook, against fetching, inserting and running the same files. */
export async function measureOpening(browser: Browser, address: string): Promise<Measurement> {
  const page = await openSlowPage(browser);
  await page.goto(address);
  await page.locator('.pt-page-current .rolepage').waitFor();
  const app: number[] = [];
  const bare: number[] = [];
  for (let run = 0; run < runs; run += 1) {
    app.push(await page.evaluate(openWithApp, usualScreen));
    bare.push(await page.evaluate(openBare, usualScreen));
  }
  await page.context().close();
  return { name: 'opening of a screen', ratio: median(app) / median(bare) };
}

/** How many nodes and bytes stay behind after many openings. */
export async function measureGrowth(browser: Browser, address: string): Promise<string> {
  const page = await openSlowPage(browser);
  await page.goto(address);
  await page.locator('.pt-page-current .rolepage').waitFor();
  for (let run = 0; run < 20; run += 1) await page.evaluate(openWithApp, richestScreen);
  const before = await footprint(page);
  for (let run = 0; run < 300; run += 1) await page.evaluate(openWithApp, richestScreen);
  const after = await footprint(page);
  await page.context().close();
  const kilobytes = Math.round((after.bytes - before.bytes) / 1024);
  return `300 openings leave ${after.nodes - before.nodes} nodes and ${kilobytes} KB behind`;
}

async function footprint(page: Page): Promise<{ nodes: number; bytes: number }> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  // Also counts the pages that something still holds after they have left the document.
  const { nodes } = await session.send('Memory.getDOMCounters');
  return { nodes, bytes: usedSize };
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
