import { execFileSync } from 'node:child_process';
import { expect, test } from '../desk.ts';

test('a fault in the console leads back to the lines of the code', async ({ openApp }) => {
  const page = await openApp();
  const failed = page.waitForEvent('pageerror');
  await page.evaluate(() => {
    setTimeout(() => fernlight.util.sortRecords(5 as never, 'Amount'));
  });
  // Functions that the build adds have no line of their own, and must not hide the others.
  const places = `start.js:1:1 ${(await failed).stack}`;
  const lines = execFileSync(process.execPath, ['tools/faultLines.mjs', 'build/maps', places]).toString();
  // A shared module, called by a service that runs as an inline script.
  expect(lines).toMatch(
    /src\/runtime\/data\/search\.ts:\d+ .*hasRows.*\n.*src\/dormant\/formats\/sorting\.ts:\d+ .*hasRows/,
  );
});
