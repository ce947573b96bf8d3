import type { Page } from '@playwright/test';
import { menu } from '../../src/screens/dashboard/shared/menu';
import { demoUser, expect, test } from '../desk';
import { logIn } from './home';

/** Notes what the app would do from here on: screens, messages, questions to the bank. */
async function watch(page: Page): Promise<void> {
  await page.evaluate(() => {
    const { data, server, util } = fernlight;
    const steps: string[] = [];
    Object.assign(globalThis, { steps });
    util.launchScreen = (id) => {
      steps.push(`opens ${id}`);
      data.scrid = id;
    };
    util.displayMessage = (code: string, text?: unknown) => {
      steps.push(`says ${code}${typeof text === 'string' ? ` ${text}` : ''}`);
    };
    server.callServer = (request) => {
      steps.push(`asks ${request}`);
    };
  });
}

/** What a label leads to, starting from the dashboard. */
function tap(page: Page, label: string): Promise<string[]> {
  return page.evaluate(async (name) => {
    const { steps } = globalThis as unknown as { steps: string[] };
    steps.length = 0;
    fernlight.data.scrid = 'LandingPage';
    fernlight.app.launchMenu(name);
    // The phone may be asked on the way.
    for (let wait = 0; steps.length === 0 && wait < 50; wait += 1)
      await new Promise((go) => setTimeout(go, 20));
    return [...steps];
  }, label);
}

test('every label leads somewhere or says that it is still to come', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await watch(page);
  const dead: string[] = [];
  for (const label of Object.keys(menu)) if ((await tap(page, label)).length === 0) dead.push(label);
  expect(dead).toEqual([]);

  const stored = (keys: string[]) =>
    page.evaluate((names) => names.map((name) => fernlight.plugin.retrieve(name)), keys);
  expect(await tap(page, 'IMPS')).toEqual(['opens TransferPayeeList']);
  expect(await stored(['TRANSFERFRONT', 'TRANSFERBACK'])).toEqual(['OTHER', 'TransferPayeeList']);
  expect(await tap(page, 'SI Maintanence')).toEqual(['opens StandingInstruction_Maintenence']);
  expect(await stored(['SIBACK'])).toEqual(['LandingPage']);
  expect(await tap(page, 'Debit Card')).toEqual(['asks AppCommonBlockOut']);

  await page.evaluate(() =>
    Object.assign(Qzr, { blocklistpage: ['FASTAG'], blocklistmsg: ['Back at 6 pm.'] }),
  );
  expect(await tap(page, 'FasTag')).toEqual(['says PLQ-INFORMATION Back at 6 pm.']);
});
