import type { Page } from '@playwright/test';
import { keys } from '../../src/appconfig/keys.ts';
import { expect, test } from '../desk.ts';
import { addScreen, launch } from '../runtime/screens.ts';
import { answerRequests } from './bank.ts';

const canWait = { offlinesupport: 'Y', movesmoney: 'N' };

/** Waits for the app's start, which belongs to no customer, and gives a service its rules. */
async function prepare(page: Page, rules: object = canWait): Promise<void> {
  await page.locator('#signup_options:not(.dispnone)').waitFor();
  await page.evaluate((attributes) => {
    fernlight.data.interfacesmap.Feedback = { name: 'Feedback', nodes: [], nodesmap: {}, ...attributes };
    fernlight.util.store('USERID', 'ASHA');
  }, rules);
}

/** Sends a request and returns the status that its screen gets. */
const send = (page: Page, text: string) =>
  page.evaluate((value) => {
    const body = JSON.stringify({ text: value });
    return new Promise((resolve) => {
      fernlight.server.callServer('Feedback_Req', '', 'N', body, 'N', '', false, (...[, , status]) =>
        resolve(status),
      );
    });
  }, text);

const queued = (page: Page) =>
  page.evaluate(
    (id) =>
      new Promise<Record<string, unknown>[]>((resolve) => {
        fernlight.app.rows = ({ sqlResult }: { sqlResult?: string }) =>
          resolve(JSON.parse(sqlResult ?? '[]'));
        const executeQuery = 'SELECT * FROM offline_requests ORDER BY REFNO';
        const answer = { successCallback: 'fernlight.app.rows', failureCallback: 'fernlight.app.rows' };
        fernlight.plugin.executeSql({ id, databaseName: 'APPSDB', executeQuery, ...answer });
      }),
    keys.databaseAccess,
  );

test('a request that got no answer survives a reload and is sent once', async ({ openApp }) => {
  const page = await openApp();
  const sent: string[] = [];
  const answers: Record<string, 'failure' | object> = {};
  await answerRequests(page, {
    Feedback: ({ text }, { userId }) => {
      sent.push(`${userId}: ${text}`);
      return answers[text] ?? 'silence';
    },
  });
  await prepare(page);
  for (const text of ['one', 'it\'s "two"', 'three']) expect(await send(page, text)).toBe('servererror');
  await expect.poll(async () => (await queued(page)).length).toBe(3);

  await page.reload();
  await page.locator('.pt-page-current .rolepage').waitFor();
  await prepare(page);
  sent.length = 0;
  Object.assign(answers, { one: {}, 'it\'s "two"': 'failure', three: {} });
  const resend = (user: string) =>
    page.evaluate((id) => {
      fernlight.util.store('USERID', id);
      // A double tap.
      fernlight.offline.submitTransactions({ pinterface: '*' });
      fernlight.offline.submitTransactions({ pinterface: '*' });
    }, user);
  const screen = await page.evaluate(() => fernlight.data.scrid);
  await resend('RAVI');
  // The phone answers in order, so Ravi's query is done as well.
  await queued(page);
  await resend('ASHA');
  await expect.poll(async () => (await queued(page)).map((row) => Boolean(row.ENDTIME))).toEqual([true]);
  expect(sent).toEqual(['ASHA: one', 'ASHA: it\'s "two"', 'ASHA: three']);
  const [left] = await queued(page);
  expect(left).toMatchObject({
    REFNO: 2,
    STATUS: 'FAILURE',
    APPREQBODY: JSON.stringify({ text: 'it\'s "two"' }),
  });
  expect(left.ENDTIME).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/);
  await expect.poll(() => page.evaluate(() => fernlight.data.scrid)).toBe(screen);
});

test('only requests of services that may wait are kept, and none that moves money', async ({ openApp }) => {
  const page = await openApp();
  await answerRequests(page, { Feedback: () => 'silence' });
  for (const rules of [{}, { offlinesupport: 'Y' }, { offlinesupport: 'Y', movesmoney: 'Y' }]) {
    await prepare(page, rules);
    expect(await send(page, 'pay')).toBe('servererror');
  }
  await prepare(page);
  await send(page, 'ask');
  await expect
    .poll(async () => (await queued(page)).map((row) => row.APPREQBODY))
    .toEqual(['{"text":"ask"}']);
});

test('a kept request opens its screen as it was, and is done when it goes through there', async ({
  openApp,
}) => {
  const page = await openApp();
  await answerRequests(page, { Feedback: ({ text }) => (text === 'ask again' ? {} : 'silence') });
  const grid = `<table id="fgp_offlinequeue_table"><tr><th></th></tr>
    <tr><td><input type="checkbox" checked></td><td><input value="1"></td><td><input value="Ask"></td>
    <td><input value="Feedback_Req"></td><td><input value="FAILURE"></td></tr></table>`;
  await addScreen(page, 'Ask', { body: 'Your question' });
  await addScreen(page, 'Queue', { body: grid });
  await prepare(page);
  const open = async (screen: string) => {
    await launch(page, screen);
    await page.locator(`.pt-page-current #scr_${screen}_main`).waitFor();
  };
  await open('Ask');
  await page.evaluate(() =>
    Object.assign(fernlight.data.scrdata, { Question: { text: 'when "it" \\ rains' } }),
  );
  await send(page, 'ask');
  await expect.poll(async () => (await queued(page)).length).toBe(1);

  await open('Queue');
  await page.evaluate(() => fernlight.offline.showRequestData());
  await expect
    .poll(() => page.evaluate(() => fernlight.data.scrdata))
    .toEqual({
      Question: { text: 'when "it" \\ rains' },
    });
  await send(page, 'ask again');
  await expect
    .poll(async () => (await queued(page)).map(({ STATUS, APPREQBODY }) => [STATUS, APPREQBODY]))
    .toEqual([['SUCCESS', '{"text":"ask again"}']]);
});
