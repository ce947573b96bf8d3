import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { build } from 'esbuild';
import { root } from '../../tools/build/sources.ts';
import { findChromium } from '../../tools/chromium.mjs';
import { expect, test } from '../desk.ts';
import { onScreen } from '../hands.ts';

test.use({
  launchOptions: { executablePath: findChromium(), args: ['--allow-file-access-from-files'] },
});

test('a container opens the app from its own files', async ({ desk, page }) => {
  const { outputFiles } = await build({
    entryPoints: [join(root, 'standin/phone/index.ts')],
    bundle: true,
    format: 'iife',
    logLevel: 'error',
    write: false,
  });
  await page.addInitScript({ content: outputFiles[0].text });
  // The database is the container's, not the app's.
  await page.route('file:///standin/*.wasm', (route) =>
    route.fulfill({ path: join(root, 'node_modules/sql.js/dist/sql-wasm-browser.wasm') }),
  );
  // So is its engine, which needs a right that no container gives the app.
  await page.route('file:///**/fernlightfirstpage.html*', async (route) => {
    const startPage = await readFile(join(root, 'dist/screens/fernlightfirstpage.html'), 'utf8');
    const body = startPage.replace("script-src 'self'", "$& 'wasm-unsafe-eval'");
    await route.fulfill({ contentType: 'text/html', body });
  });
  const settings = { FERNLIGHTSERVERURL: `${desk.address}/middleware` };
  await page.route('file:///**/Settingsdata.json', (route) =>
    route.fulfill({ json: { Settings: settings } }),
  );
  const shipped = pathToFileURL(join(root, 'dist')).href;
  const missing: string[] = [];
  page.on('requestfailed', (request) => {
    if (request.url().startsWith(shipped)) missing.push(request.url());
  });

  // On a phone without users, the first screen stays.
  await page.goto(`${shipped}/screens/fernlightfirstpage.html?phone=new`);
  await onScreen(page, 'SignUp');
  await expect
    .poll(() => page.evaluate(() => [...document.fonts].some(({ status }) => status === 'loaded')))
    .toBe(true);

  const picture = page.waitForEvent('requestfinished', (request) => request.url().endsWith('/img/error.png'));
  await page.evaluate(() => fernlight.util.displayMessage('PLQ-ERROR', 'No'));
  await picture;
  await page.locator('#popup_ok').click();

  await page.waitForFunction(() => guiutils.showCalendar);
  await page.evaluate(() => {
    document.getElementById('page-body')!.innerHTML = '<input id="from">';
    guiutils.showCalendar('from');
  });
  await expect(page.locator('calendar-date')).toBeVisible();

  const isCarried = page.evaluate(
    () =>
      new Promise((done) => {
        globalThis.Android.nativeCallServer = () => {
          done(true);
          return '';
        };
        fernlight.server.callServer('Customer360_Req', '', 'N', '{}', 'N', '', true, () => done(false));
      }),
  );
  expect(await isCarried, 'a request that finds the bank at another address than the app').toBe(true);
  expect(missing).toEqual([]);
});
