/*
 * Checks openService, which asks the bank before it opens a screen. The test defines a service
 * whose answer passes through says for the verdict, refuse for a reason to stop, notice for a
 * message on the way, and given for what the next screen receives. It orders the bank's answer,
 * starts the service and looks at the popup, the current screen and the data handed over. The last
 * part holds the answer back until the customer is elsewhere.
 */
import { expect, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('a service opens with what the bank answered, or the customer is told why not', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  for (const id of ['OpenRD', 'Elsewhere']) await addScreen(page, id);
  await addScreen(page, 'DepositMenu', {
    script: `
      const { openService } = loader.modules['./src/kit/serviceEntry/serviceEntry.ts'];
      const { screenWith } = loader.modules['./src/shell/navigation/given.ts'];
      fernlight.app.openDeposit = () => openService({
        service: {
          name: 'RDInitServiceValidator',
          says: ({ depositValRes: { Status } }) => ({ verdict: Status === '0' ? 'success' : 'failure' }),
        },
        refuse: ({ depositValRes: { DepositAccList } }) => DepositAccList.length === 0 ? 'You are not allowed for this transaction.' : undefined,
        notice: ({ depositValRes: { note } }) => note,
        screen: screenWith('OpenRD'),
        given: ({ depositValRes: { DepositAccList } }) => DepositAccList,
      });`,
  });
  await launch(page, 'DepositMenu');
  await onScreen(page, 'DepositMenu');
  const open = async (answer: object) => {
    const body = { depositValRes: { Status: '0', ...answer } };
    desk.bank.orderFault(testId, 'RDInitServiceValidator', { body });
    // Discarding the promise with void lets evaluate return at once, so that the test can go on to
    // answer the popup.
    await page.evaluate(() => void fernlight.app.openDeposit());
  };
  const popup = page.locator('#popup_content');

  await open({ DepositAccList: [] });
  await expect(popup).toHaveText('You are not allowed for this transaction.');
  await page.locator('#popup_ok').click();
  await onScreen(page, 'DepositMenu');

  await open({ DepositAccList: ['1'], note: 'Please add your e-mail.' });
  await expect(popup).toHaveText('Please add your e-mail.');
  await page.locator('#popup_ok').click();
  await onScreen(page, 'OpenRD');
  const given = () =>
    page.evaluate(() => {
      const way = loader.modules[
        './src/shell/navigation/way.ts'
      ] as typeof import('../../src/shell/navigation/way.ts');
      // The result is undefined when way has no page for OpenRD, which the last check relies on.
      return way.pageOf('OpenRD')?.given;
    });
  expect(await given()).toEqual(['1']);

  // A link leads the customer away before the bank has answered.
  let answer = () => {};
  // A promise runs its function immediately, so answer is already the real resolver before a
  // request can reach the route below.
  const isAnswered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/middleware', async (route) => {
    await isAnswered;
    await route.continue();
  });
  await launch(page, 'DepositMenu');
  await onScreen(page, 'DepositMenu');
  desk.bank.orderFault(testId, 'RDInitServiceValidator', {
    body: { depositValRes: { Status: '0', DepositAccList: ['2'] } },
  });
  await page.evaluate(() => void fernlight.app.openDeposit());
  await launch(page, 'Elsewhere');
  await onScreen(page, 'Elsewhere');
  // The wait is set up before the answer is released, otherwise a quick response could slip past
  // it. Then finished() waits for the whole body, so the checks don't run before the late answer
  // is there.
  const late = page.waitForResponse('**/middleware');
  answer();
  await (await late).finished();
  expect(await page.evaluate(() => fernlight.data.scrid)).toBe('Elsewhere');
  expect(await given()).toBeUndefined();
});
