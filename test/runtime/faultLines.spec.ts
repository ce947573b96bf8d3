import { execFileSync } from 'node:child_process';
import { expect, test } from '../desk.ts';

test('a reported fault leads back to the lines of the code', async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => {
    // The customer would be asked first, so nothing is sent.
    fernlight.util.store('FERNLIGHTSENDLOG', 'C');
    setTimeout(() => fernlight.util.sortRecords(5 as never, 'Amount'));
  });
  await expect.poll(() => page.evaluate(() => fernlight.data.logmessages)).toContain('TypeError');
  const report = (await page.evaluate(() => fernlight.data.logmessages))!;
  // Functions that the build adds have no line of their own, and must not hide the others.
  const places = `start.js:1:1 ${report}`;
  const lines = execFileSync(process.execPath, ['tools/faultLines.mjs', 'build/maps', places]).toString();
  // A shared module, called by a service that runs as an inline script.
  expect(lines).toMatch(
    /src\/runtime\/data\/search\.ts:\d+ .*hasRows.*\n.*src\/dormant\/formats\/sorting\.ts:\d+ .*hasRows/,
  );
});
