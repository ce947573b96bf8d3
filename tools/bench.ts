/*
 * Runs the measurements one after another against one desk and mostly one browser, and prints a
 * line for each result. Each step is awaited before the next begins, so two timings don't compete
 * for the processor. The start script is read from `dist/`, so the app must have been built first.
 * Browser and desk are closed last, since the earlier steps need them.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { openDesk } from '../standin/bank/server.ts';
import { launchBrowser } from './bench/browser.ts';
import { measureGrowth, measureOpening } from './bench/opening.ts';
import { measurePainting } from './bench/painting.tsx';
import { measurePlenty } from './bench/plenty.ts';
import { measureStart, timeToLogin, workToDashboard } from './bench/start.ts';
import { measureWaits } from './bench/waits.ts';
import { root } from './build/sources.ts';

const desk = await openDesk(0);
const browser = await launchBrowser();

for (const measure of [measureStart, measureOpening, measurePainting]) {
  // `measureOpening` gives a list and the other two a single measurement; `flat()` turns both into
  // one list.
  for (const { name, ratio } of [await measure(browser, desk.address)].flat()) {
    console.log(`${name}: ${ratio.toFixed(2)} times the bare browser`);
  }
}
const login = await timeToLogin(browser, desk.address);
console.log(`cold start to the login screen of two users: ${login} ms`);
const work = await workToDashboard(browser, desk.address);
console.log(`work from the PIN to the first dashboard: ${work} ms`);
for (const line of await measureWaits(browser, desk.address)) console.log(line);
for (const line of await measurePlenty(browser, desk)) console.log(line);
for (const line of await measureGrowth(desk.address)) console.log(line);
const script = await readFile(join(root, 'dist/scripts/fernlight/start.js'));
console.log(`start script: ${Math.round(gzipSync(script).length / 1024)} KB compressed`);

await browser.close();
desk.server.close();
