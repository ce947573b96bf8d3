import { pathToFileURL } from 'node:url';
import { findChromium } from '../../tools/chromium.mjs';
import { expect, test } from '../desk.ts';
import { onScreen, open } from '../hands.ts';
import { openBareContainer } from './bareContainer.ts';

// What a container sets whose app has no address of its own.
test.use({
  launchOptions: { executablePath: findChromium(), args: ['--allow-file-access-from-files'] },
});

test('the app also runs from files', async ({ page }, { testId: id }) => {
  const { href } = pathToFileURL('dist/screens/fernlightfirstpage.html');
  await openBareContainer(page, href, { device: 'ANDROID', id });
  await onScreen(page, 'SignUp');
  await open(page, 'ContactUs');
  // This loads a service within the call.
  expect(await page.evaluate(() => fernlight.util.json2xml({ Card: 12 }))).toBe('<Card>12</Card>');
});
