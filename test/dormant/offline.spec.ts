/*
 * Follows requests that the bank leaves unanswered: which are kept in the phone's database, how
 * they are sent again and how one is reopened in its screen. `prepare` waits for the start and
 * sets the customer, `send` goes through the app's own sending code, and `queued` reads the table
 * of kept requests. Rows are mostly polled, since they can change after a screen has had its
 * status.
 */
import type { Page } from '@playwright/test';
import { keys } from '../../src/appconfig/keys.ts';
import { expect, test } from '../desk.ts';
import { addScreen, launch } from '../runtime/screens.ts';
import { answerRequests } from './bank.ts';

/** Services with their rules, as the app's definitions name them. */
const interfaces = [
  { name: 'Feedback', offlinesupport: 'Y', movesmoney: 'N' },
  { name: 'Question' },
  { name: 'Order', offlinesupport: 'Y' },
  { name: 'Payment', offlinesupport: 'Y', movesmoney: 'Y' },
].map((rules) => ({ ...rules, nodes: [] }));

// The route has to stand before a test opens the app, so that the app reads these interfaces when
// it starts.
test.beforeEach(({ page }) =>
  page.route('**/appconfig/Interfaces.json', (route) => route.fulfill({ json: { interfaces } })),
);

/** Waits for the app's start, which belongs to no customer. */
async function prepare(page: Page): Promise<void> {
  await page.locator('#signup_options:not(.dispnone)').waitFor();
  // The customer is set after the start, so that requests sent by the test are kept under this id.
  await page.evaluate(() => fernlight.util.store('USERID', 'ASHA'));
}

/** Sends a request and returns the status that its screen gets. */
const send = (page: Page, text: string, service = 'Feedback') =>
  page.evaluate(
    ([value, name]) => {
      // The module is taken from the page's own loader, so the request passes through the instance
      // that the running app uses.
      const { sendRequest } = loader.modules[
        './src/runtime/server/send.ts'
      ] as typeof import('../../src/runtime/server/send.ts');
      return new Promise((resolve) => {
        const body = { text: value };
        sendRequest({ name: `${name}_Req`, body, answered: ({ status }) => resolve(status) });
      });
    },
    [text, service],
  );

const queued = (page: Page) =>
  page.evaluate(
    (id) =>
      new Promise<Record<string, unknown>[]>((resolve) => {
        // The query takes its callbacks as names in text, so the function must be reachable under
        // `fernlight.app`. A second query would replace it, so wait for one before starting the
        // next. An answer without `sqlResult` counts as an empty table.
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
  // The handler looks here at each request. While the object is empty, every text meets silence;
  // filling it later changes the bank's behaviour without a new route.
  const answers: Record<string, 'failure' | object> = {};
  await answerRequests(page, {
    Feedback: ({ text }, { userId }) => {
      sent.push(`${userId}: ${text}`);
      return answers[text] ?? 'silence';
    },
  });
  await prepare(page);
  // The second text has both kinds of quotes, which must survive being stored in the database and
  // read back.
  for (const text of ['one', 'it\'s "two"', 'three']) expect(await send(page, text)).toBe('servererror');
  await expect.poll(async () => (await queued(page)).length).toBe(3);

  await page.reload();
  await page.locator('.pt-page-current .rolepage').waitFor();
  await prepare(page);
  // Forgets the first attempts, so that what is counted below was sent after the reload.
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
  // Another customer must not send what ASHA left behind. An entry from this attempt would show up
  // in `sent` below.
  await resend('RAVI');
  // The phone answers in order, so Ravi's query is done as well.
  await queued(page);
  await resend('ASHA');
  // The two answered requests leave the table, and the refused one stays with the time of its end.
  await expect.poll(async () => (await queued(page)).map((row) => Boolean(row.ENDTIME))).toEqual([true]);
  // Each text appears once although `submitTransactions` ran twice, and in the order in which the
  // requests were made.
  expect(sent).toEqual(['ASHA: one', 'ASHA: it\'s "two"', 'ASHA: three']);
  const [left] = await queued(page);
  expect(left).toMatchObject({
    REFNO: 2,
    STATUS: 'FAILURE',
    APPREQBODY: JSON.stringify({ text: 'it\'s "two"' }),
  });
  expect(left.ENDTIME).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/);
  // Sending kept requests must not move the customer to another screen.
  await expect.poll(() => page.evaluate(() => fernlight.data.scrid)).toBe(screen);
});

test('only requests of services that may wait are kept, and none that moves money', async ({ openApp }) => {
  const page = await openApp();
  const silence = () => 'silence' as const;
  await answerRequests(page, Object.fromEntries(interfaces.map(({ name }) => [name, silence])));
  await prepare(page);
  // Question does not support waiting, Payment moves money, and Order does not say whether it
  // does. Just Feedback, with an explicit 'N', may be kept.
  for (const service of ['Question', 'Order', 'Payment']) {
    expect(await send(page, 'pay', service)).toBe('servererror');
  }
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
  // The ticked row names the kept request: its 1 matches the number of the first row in the table,
  // followed by the screen and the request.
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
  // The screen's data must be there before the request is sent, as it is to be restored later. Its
  // quotes and backslash would break a text put together without escaping.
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
  // There is still one row, now marked SUCCESS and holding the new text: sending from the reopened
  // screen completes the kept request and adds no second one.
  await expect
    .poll(async () => (await queued(page)).map(({ STATUS, APPREQBODY }) => [STATUS, APPREQBODY]))
    .toEqual([['SUCCESS', '{"text":"ask again"}']]);
});
