/*
 * Interrupts an order while the bank is still working on it, and checks that the interruption
 * takes effect only after the customer has seen the outcome. A table pairs each event with what
 * must follow it, and a loop runs one transfer of 100 per pair. The answer is held back before the
 * order goes out, the event is fired once the request has left, and only then is the answer let
 * through. The last two tests cover an order sent from the favourites and a double tap on a delete
 * button.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, holdAnswer, onPhone, requestsTo, test } from '../desk.ts';
import {
  answer,
  atHome,
  authorise,
  logIn,
  onScreen,
  open,
  pressBack,
  read,
  seeTitle,
  tap,
} from '../hands.ts';
import { openForm } from './form.ts';

const order = 'ThreeFactorAuth_ValidateTransaction';

/** Events while the bank works on an order, and what follows once the customer has read the outcome. */
const events: Record<
  string,
  [happen: (page: Page) => Promise<unknown>, follows: (page: Page) => Promise<unknown>]
> = {
  'a notification': [
    (page) =>
      onPhone(page, (phone) =>
        phone.push({ pushId: 1, redirectFunction: btoa('manageDevices') }, 'New phone'),
      ),
    (page) => onScreen(page, 'ManageRegisteredDevices'),
  ],
  "another app's payment": [
    (page) => onPhone(page, (phone) => phone.openIntent('upi://pay?pa=shop@mavro&pn=Shop&am=10')),
    (page) => onScreen(page, 'UPI_SendMoney'),
  ],
  "another app's payment that is no good": [
    async (page) => {
      // This message is read while the order is still held back, so it doesn't wait like the
      // payment screens do, and afterwards there is nothing left to open but home.
      await onPhone(page, (phone) => phone.openIntent('upi://pay?pa=shop@mavro&am=1e3'));
      await read(page, /check your intent/);
    },
    atHome,
  ],
  'a payment for the shopping portal': [
    (page) => onPhone(page, (phone) => phone.orderFromPortal('Flights', '100')),
    (page) => onScreen(page, 'TAPZO_Payment'),
  ],
  'the idle reminder': [(page) => onPhone(page, (phone) => phone.fireIdleTimer('reminder')), atHome],
};

for (const [event, [happen, follows]] of Object.entries(events)) {
  test(`${event} waits for the bank's answer to an order, which no key sends again`, async ({ openApp }) => {
    const page = await openApp({ users: demoUser });
    const sent = requestsTo(page, order);
    await logIn(page);
    await openForm(page);
    await page.locator('#amt_Within').fill('100');
    await tap(page, 'Proceed');
    await tap(page, 'Confirm');
    const letThrough = await holdAnswer(page, order);
    // The wait starts before the order is authorised, because it sees only requests made after it
    // was called. Awaiting it at once would hang, as nothing has been sent yet.
    const left = page.waitForRequest((request) => !!request.postData()?.includes(order));
    await authorise(page);
    await left;
    await happen(page);
    for (const name of ['Submit', 'Cancel']) {
      const button = page.locator('.pt-page-current').getByRole('button', { name, exact: true });
      // Enter reaches a focused button even if something lies over it, whereas a Playwright click
      // would wait for the cover to go.
      await button.focus();
      await page.keyboard.press('Enter');
    }
    await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
    letThrough();
    if (event === 'the idle reminder') await read(page, /about to expire/);
    await seeTitle(page, 'Payment Successful');
    await expect(page.locator('#result_rows')).toContainText('₹ 100.00');
    expect(sent).toHaveLength(1);
    await tap(page, 'Done');
    await follows(page);
  });
}

test('if an order leaves its page open, a notification opens once the outcome is read', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'Favourites');
  const letThrough = await holdAnswer(page, 'Favorite_Delete');
  await page.getByRole('button', { name: 'Details' }).first().click();
  await tap(page, 'Remove');
  const left = page.waitForRequest((request) => !!request.postData()?.includes('Favorite_Delete'));
  await answer(page, 'YES');
  await left;
  // The first half of the pair fires the event. The second isn't needed, since no "Done" has to be
  // tapped here.
  await events['a notification'][0](page);
  letThrough();
  await read(page, /removed successfully/);
  await onScreen(page, 'ManageRegisteredDevices');
});

test('the second tap of a double tap answers no question and chooses nothing', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  const removed = requestsTo(page, 'Beneficiary_Delete');
  await logIn(page);
  await open(page, 'TransferPayeeList');
  const doubleTap = async (x: number, y: number) => {
    await page.touchscreen.tap(x, y);
    await page.touchscreen.tap(x, y);
  };
  const bin = page
    .locator('.pt-page-current')
    .getByRole('button', { name: /delete/i })
    .first();
  await bin.waitFor();
  // As if "YES" appeared where the bin is.
  const { x, y } = (await bin.boundingBox())!;
  // The bounding box and a fixed position both count from the corner of the viewport, so ten
  // pixels further in, both taps hit first the bin and then "YES".
  await page.addStyleTag({ content: `#popup_ok { position: fixed; left: ${x}px; top: ${y}px }` });
  await doubleTap(x + 10, y + 10);
  await expect(page.locator('#popup_content')).toBeVisible();
  expect(removed).toHaveLength(0);
  await page.locator('#popup_cancel').click();
  await pressBack(page);
});
