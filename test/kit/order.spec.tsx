/*
 * Drives orders through a screen made for the purpose, from an amount form to a result or back to
 * the menu. A test hands `openOrder` its step list as source text, which the browser evaluates
 * where `read`, `check`, `clerks`, `says` and `titles` are already in scope. The flow built from
 * it is hung on `fernlight.app`, where the buttons' `run` names lead. Answers of the bank are set
 * through `desk.bank.orderFault` under the test's id, and that has to happen before the tap or
 * authorisation that sends the request.
 */
import type { Page } from '@playwright/test';
import { Button } from '../../src/kit/button/Button.tsx';
import { Field } from '../../src/kit/field/Field.tsx';
import { ConfirmView, OrderResult } from '../../src/kit/order/OrderScreen.tsx';
import { Screen } from '../../src/kit/page/Screen.tsx';
import { View } from '../../src/kit/views/View.tsx';
import { expect, isForgotten, requestsTo, test } from '../desk.ts';
import { authorise, message, onScreen, pressBack, read, tap } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/**
 * The step lists refer to these views by name, as 'form' and 'nominee'. Both footers run the same
 * `proceed`, so it is the flow and not the button that decides what comes next.
 */
const body = (
  <Screen title="New deposit">
    <View name="form" front footer={<Button run="proceed">Proceed</Button>}>
      <Field id="amount" label="Amount" />
    </View>
    <View name="nominee" footer={<Button run="proceed">Next</Button>}>
      Who inherits?
    </View>
    <ConfirmView />
    <OrderResult />
  </Screen>
);

/** Opens a screen whose flow has these steps. `read` is its form, `check` the bank's own check. */
async function openOrder(page: Page, steps: string): Promise<void> {
  // Set before either screen is launched, so that both find these values from their start.
  await page.evaluate(() => {
    Object.assign(Qzr.custDetails, { custId: '10234567', userId: '10234567' });
    fernlight.util.store('AUTOREADFUNCTION', 'N');
  });
  // A bare screen to lie beneath the order. Tests recognise by it that the order has been left.
  await addScreen(page, 'DepositMenu', { body: '<h1 id="header_title">Deposits</h1>' });
  // The outer braces keep these constants out of the page's global scope, while `backPressed`,
  // assigned without a declaration, does become global. `read` gives false for an empty amount and
  // sets `isLarge` only above 99: '500' gives `{ amount: '500', isLarge: true }`, '50' just `{
  // amount: '50' }`. `rows` yields false for a row that does not apply. `says` lowers the case of
  // the status first, and a status it doesn't list leaves the verdict undefined.
  const script = `{
    const { orderFlow } = loader.modules['./src/kit/order/order.ts'];
    const { callBank } = loader.modules['./src/shell/requests/callBank.ts'];
    const titles = { success: 'Deposit opened', failure: 'Deposit not opened' };
    const says = ({ status, error }) => ({
      verdict: { success: 'success', pending: 'pending', failure: 'failure' }[status.toLowerCase()],
      reason: error,
    });
    const clerks = {
      name: 'ServiceReqTwofactorAuth',
      says: ({ twoFactorAuthRes: { statusCode, error, errorMsg, response } }) => ({
        verdict: statusCode === '0' ? 'success' : 'failure',
        reason: error || errorMsg,
        reference: response?.TicketNumber,
      }),
    };
    const read = () => {
      const { value } = document.getElementById('amount');
      return value !== '' && { amount: value, ...(Number(value) > 99 && { isLarge: true }) };
    };
    const check = async ({ amount }) => (await callBank({ name: 'GetFTCharges', proof: 'none' }, { amount })) !== undefined;
    const flow = orderFlow({
      steps: [${steps}],
      rows: ({ amount, isLarge, number }) => [
        ['Amount', amount],
        Boolean(isLarge) && ['Size', 'Large'],
        Boolean(number) && ['Deposit', number],
      ],
    });
    Object.assign(fernlight.app, { proceed: flow.proceed, leave: flow.leave, restart: flow.restart });
    backPressed = flow.backPressed;
  }`;
  await addScreen(page, 'Order', { body, script });
  // The menu has to be open before the order is launched, or leaving the order would not lead back
  // to it.
  for (const id of ['DepositMenu', 'Order']) {
    await launch(page, id);
    await onScreen(page, id);
  }
  await expect(page.getByLabel('Amount')).toBeVisible();
}

/**
 * The rows may carry either spelling of the id, such as `#orderRows` or `#order_rows`.
 */
const rows = (page: Page, view: 'order' | 'result') => page.locator(`#${view}Rows, #${view}_rows`);
test('the customer goes on, stays or comes back by the views of the order; a double tap asks the bank once', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  // Both lists are set up before the order opens, so they count its requests from the first one
  // on.
  const checks = requestsTo(page, 'GetFTCharges');
  const sent = requestsTo(page, 'ThreeFactorAuth_ValidateTransaction');
  // The steps run in this order: the form with its reader, the check, a view for large amounts
  // only, the confirmation, the request and the result. `keep` takes the number out of the answer
  // into the order, where `rows` finds it for the 'Deposit' row.
  await openOrder(
    page,
    `'form', read, check, { view: 'nominee', only: ({ isLarge }) => isLarge, read: () => ({ nominee: 'Kavya' }) },
    'confirm',
    {
      service: {
        alias: 'TRANSFER_OWN_TRANSFER',
        name: 'ThreeFactorAuth_ValidateTransaction',
        says: ({ statusCode, errorMessage }) => ({
          verdict: 'success', isPartly: statusCode === '2', reason: errorMessage, time: '05-Mar-2026 09:41',
        }),
      },
      request: ({ amount, nominee }) => ({ amount, nominee }),
      keep: ({ number }) => ({ number }),
      titles,
      kind: 'money',
    },
    'result'`,
  );
  // Nothing is typed yet, so `read` gives false and the customer stays on the form. The count of
  // checks further down shows that this tap asked the bank nothing.
  await tap(page, 'Proceed');
  await page.getByLabel('Amount').fill('500');
  // Both clicks happen within one call in the page, so the second comes before the bank can have
  // answered the first. Two separate taps from here would leave time in between.
  await page.getByRole('button', { name: 'Proceed' }).evaluate((button) => {
    (button as HTMLElement).click();
    (button as HTMLElement).click();
  });
  await tap(page, 'Next');
  await expect(rows(page, 'order')).toHaveText('Amount500SizeLarge');
  // One check for 500: neither the tap on the empty form nor the second click has added another.
  expect(checks).toHaveLength(1);
  await pressBack(page);
  await expect(page.getByText('Who inherits?')).toBeVisible();
  await pressBack(page);
  await page.getByLabel('Amount').fill('50');
  // 50 is not above 99, so `isLarge` is missing this time and the nominee view is passed over. The
  // absent 'Size' row shows that nothing lingers from the 500 typed before.
  await tap(page, 'Proceed');
  await expect(rows(page, 'order')).toHaveText('Amount50');
  // Back follows the path really taken. The nominee view was skipped, so this leads straight to
  // the form, whereas with 500 it took two steps.
  await pressBack(page);
  await expect(page.getByLabel('Amount')).toBeVisible();
  await tap(page, 'Proceed');

  // Code '2' makes `isPartly` true while the verdict stays 'success'. The customer therefore first
  // reads the bank's reason as a message and then still sees the title for success.
  const transferresponse = {
    status: 'success',
    statusCode: '2',
    errorMessage: 'No nominee yet.',
    number: 'D7',
  };
  const answer = { threeFactorAuthRes: { transferresponse } };
  desk.bank.orderFault(testId, 'ThreeFactorAuth_ValidateTransaction', { body: answer });
  await tap(page, 'Confirm');
  await authorise(page);
  await read(page, 'No nominee yet.');
  await expect(page.getByRole('heading', { name: 'Deposit opened' })).toBeVisible();
  // The first row is made from the `time` that `says` returns, '05-Mar-2026 09:41', and the last
  // from the number that `keep` saved.
  await expect(rows(page, 'result')).toHaveText('Date and time9:41am on 5 Mar 2026Amount50DepositD7');
  expect(sent).toHaveLength(1);
  // 'Kavya' was gathered on the round with 500. Since the view was skipped for 50, the nominee
  // must not travel with the smaller order.
  expect(sent[0]).not.toHaveProperty('threeFactorAuthReq.nominee');
  // After the result, back leaves the order altogether instead of returning to a view from which
  // it could be sent again.
  await pressBack(page);
  await onScreen(page, 'DepositMenu');
});

test('the MPIN alone confirms; a wrong one is typed again, and a refusal is shown with its reason', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  // There is no 'confirm' step here, so the form leads directly to the MPIN. The spread adds the
  // proof to `clerks` for this order alone.
  await openOrder(
    page,
    `'form', read, { service: { ...clerks, proof: 'mpin' }, request: () => ({ ServiceName: 'Physical_Statement' }), titles }, 'result'`,
  );
  await page.getByLabel('Amount').fill('50');
  await tap(page, 'Proceed');
  // No button is tapped after the digits, since the last of the four sends them.
  await page.locator('#mpinVAL1').pressSequentially('9753');
  await expect(message(page)).toHaveText(/Invalid MPIN/);
  await isForgotten(page, '9753');
  await read(page, /Invalid MPIN/);
  await page.locator('#mpinVAL1').pressSequentially('2468');
  await expect(page.getByRole('heading', { name: 'Deposit opened' })).toBeVisible();
  // The bank makes up the ticket number, so only its form is tested. The anchors also prove that
  // there is no date row, because `clerks` returns no time.
  await expect(rows(page, 'result')).toHaveText(/^Reference numberSR\d+Amount50$/);

  await page.evaluate(() => (fernlight.app as unknown as { restart(): void }).restart());
  await page.getByLabel('Amount').fill('50');
  await tap(page, 'Proceed');
  // `clerks` goes by the code alone, so '1' is a refusal in spite of the status 'success'. With no
  // `error` in the answer, the reason falls back to `errorMsg`.
  const twoFactorAuthRes = { status: 'success', statusCode: '1', errorMsg: 'Not on a Sunday.' };
  desk.bank.orderFault(testId, 'ServiceReqTwofactorAuth', { body: { twoFactorAuthRes } });
  await page.locator('#mpinVAL1').pressSequentially('2468');
  await expect(page.getByRole('heading', { name: 'Deposit not opened' })).toBeVisible();
  await expect(page.getByText('Not on a Sunday.')).toBeVisible();
});

test('an order may authorise first and choose afterwards; its screen says where a refusal leads', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  // The authorised request stands before the nominee view, and a second request without proof
  // follows it. `refused` picks the way on from the reason: 'Again' gives 'open', any other reason
  // 'leave'. The first service reads its answer with `says`, which takes the reason from `error`,
  // so the answers below use that field.
  await openOrder(
    page,
    `'form', read,
    { service: { alias: 'TRANSFER_OWN_TRANSFER', name: 'ThreeFactorAuth_ValidateTransaction', says }, request: () => ({}), refused: ({ reason }) => (reason === 'Again' ? 'open' : 'leave') },
    'nominee',
    { service: { name: 'GetFTCharges', proof: 'none' }, request: (order) => order, titles },
    'result'`,
  );
  await page.getByLabel('Amount').fill('50');
  await tap(page, 'Proceed');
  const answer = (transferresponse: object) =>
    desk.bank.orderFault(testId, 'ThreeFactorAuth_ValidateTransaction', {
      body: { threeFactorAuthRes: { transferresponse } },
    });
  // 'Again' keeps the authorisation open, so the next `authorise` works without another tap on
  // Proceed.
  answer({ status: 'failure', error: 'Again' });
  await authorise(page);
  await read(page, 'Again');
  answer({ status: 'success' });
  await authorise(page);
  await expect(page.getByText('Who inherits?')).toBeVisible();
  // Back from the nominee view lands on the form. Going on from there asks for authorisation anew,
  // so the earlier one is not used twice.
  await pressBack(page);
  await tap(page, 'Proceed');
  answer({ status: 'success' });
  await authorise(page);
  await tap(page, 'Next');
  await expect(page.getByRole('heading', { name: 'Deposit opened' })).toBeVisible();

  await page.evaluate(() => (fernlight.app as unknown as { restart(): void }).restart());
  await page.getByLabel('Amount').fill('50');
  await tap(page, 'Proceed');
  // 'Closed' is not 'Again', so `refused` answers 'leave' and the customer ends up on the menu
  // once the message is read.
  answer({ status: 'failure', error: 'Closed' });
  await authorise(page);
  await read(page, 'Closed');
  await onScreen(page, 'DepositMenu');
});

test('what the bank has not confirmed yet is not called done', async ({ openApp, desk }, { testId }) => {
  const page = await openApp();
  // `titles` has no entry for a pending order, so the heading expected below is the kit's own. The
  // kind 'money' brings the warning about the account balance.
  const pay = `{
    service: { name: 'GetFTCharges', proof: 'none', says }, request: (order) => order, titles, kind: 'money',
    result: () => ({ reason: '' }),
  }`;
  await openOrder(page, `'form', read, ${pay}, 'result'`);
  await page.getByLabel('Amount').fill('50');
  // `says` turns this into 'pending' after lowering its case.
  desk.bank.orderFault(testId, 'GetFTCharges', { body: { status: 'PENDING' } });
  await tap(page, 'Proceed');
  await expect(page.getByRole('heading', { name: 'Not confirmed yet' })).toBeVisible();
  await expect(
    page.getByText('The money may have left your account. Please check your balance before you pay again.'),
  ).toBeVisible();
});

test("an order on a partner's page is pending until its outcome is known, wherever the customer is then", async ({
  openApp,
}) => {
  const page = await openApp();
  const settle = (outcome: object) =>
    page.evaluate((said) => {
      // Its promise waits until the customer has read the message.
      void (globalThis as unknown as { settle(outcome: object): void }).settle(said);
    }, outcome);
  // Here the service is a function instead of a description of a bank call. It hands its `settled`
  // callback to the page and returns 'pending' at once, which lets the test decide when the
  // outcome arrives. The extra title replaces the usual heading for a pending order.
  const pay = `'form', read, {
    service: async (request, { settled }) => {
      globalThis.settle = settled;
      return { verdict: 'pending', reply: request };
    },
    request: ({ amount }) => ({ amount }),
    titles: { ...titles, pending: 'Not known yet' },
  }, 'result'`;
  await openOrder(page, pay);
  await page.getByLabel('Amount').fill('50');
  await tap(page, 'Proceed');
  await expect(page.getByRole('heading', { name: 'Not known yet' })).toBeVisible();
  // The result is still on show, so the outcome changes it in place.
  await settle({ verdict: 'failure', reason: 'Declined.' });
  await expect(page.getByRole('heading', { name: 'Deposit not opened' })).toBeVisible();
  await expect(page.getByText('Declined.')).toBeVisible();

  // The next order has its own form, which the outcome of the last one must not touch.
  await page.evaluate(() => (fernlight.app as unknown as { restart(): void }).restart());
  await expect(page.getByLabel('Amount')).toBeVisible();
  // The new order has not reached its service yet, so `globalThis.settle` still belongs to the
  // last one. Its outcome now comes as a message with title, reason and reference, and the form
  // stays.
  await settle({ verdict: 'failure', reason: 'Declined.', reference: 'D7' });
  await read(page, 'Deposit not opened. Declined. Reference number: D7');
  await expect(page.getByLabel('Amount')).toBeVisible();
});

test('a lost answer leads to where the customer sees the outcome, even if that place opens late', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  // The first part of `seenIn` completes the message, 'Please check your deposits', and the second
  // opens that place. The function returns before CheckDeposits has answered, so the menu opens
  // some time after its promise has resolved. Without a reply, `launchScreen` isn't called at all.
  const pay = `'form', read, {
    service: { name: 'GetFTCharges', proof: 'none' }, request: (order) => order, kind: 'change',
    seenIn: ['your deposits', async () => {
      void callBank({ name: 'CheckDeposits' }, {}).then((reply) => reply && fernlight.util.launchScreen('DepositMenu'));
    }],
  }`;
  // Both faults are set before Proceed: GetFTCharges gets no answer, and `fault` decides how the
  // later CheckDeposits ends.
  const loseAnswer = async (fault: Parameters<typeof desk.bank.orderFault>[2]) => {
    await openOrder(page, pay);
    await page.getByLabel('Amount').fill('50');
    desk.bank.orderFault(testId, 'GetFTCharges', 'silence');
    desk.bank.orderFault(testId, 'CheckDeposits', fault);
    await tap(page, 'Proceed');
    await read(page, /Please check your deposits before you try again/);
  };
  await loseAnswer({ body: {} });
  await onScreen(page, 'DepositMenu');

  // If the place can't be opened, the order must not stay to be sent again.
  await loseAnswer({ code: 'REX_0' });
  await read(page, /./);
  await onScreen(page, 'SignUp');
});
