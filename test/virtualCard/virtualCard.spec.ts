/*
 * Walks a customer through the virtual debit card screens in a browser page: issue, reveal, PIN,
 * conversion to plastic and dispatch details. Each test checks the text on the screen and, where
 * it matters, the requests that were sent and what the app still holds in memory. A deviating bank
 * answer is ordered under the test's own id just before the step that calls the service. It serves
 * one request, so the next try meets the normal answer. Orders for an authorised service must
 * therefore stand before authorise, which sends the request.
 */
import type { Page } from '@playwright/test';
import { answered, demoUser, expect, requestsTo, test } from '../desk.ts';
import {
  authorise,
  isReady,
  logIn,
  onScreen,
  open,
  openService,
  pressBack,
  read,
  tap,
  tick,
} from '../hands.ts';

/**
 * One label serves both directions, so a tap on it reveals a covered number and covers a revealed
 * one.
 */
const eye = 'Show or hide the card number';
/**
 * Limited to what is visible, because other cards and pages can hold elements of the same class.
 */
const number = (page: Page) => page.locator('.card-secret-number:visible');
const masked = '**** **** **** ****';

/**
 * Turns the carousel by one card and waits until the new front card shows the given digits. The
 * locator is resolved anew on each use, so front means the old card before the key press and the
 * new one after it.
 */
async function turnCard(page: Page, digits: string): Promise<void> {
  const front = page.locator('#virtualCardCarousel_main_div .swiper-slide-active');
  await expect(front).toBeVisible();
  await page.locator('#virtualCards_list_div').press('ArrowRight');
  await expect(front).toContainText(digits);
}

/** The customer's steps that are reported from now on. */
async function reported(page: Page): Promise<() => Promise<string[]>> {
  // The array lives in the page, and the handle keeps it reachable from the test. The replacement
  // records event names in place of the app's own function, and lasts until the page is reloaded.
  const events = await page.evaluateHandle(() => {
    const names: string[] = [];
    fernlight.app.common.setGACustEvntScr = (_screen: string, event: string) => void names.push(event);
    return names;
  });
  // Taking the names out empties the array, so each call returns just the events since the
  // previous call.
  return () => events.evaluate((names) => names.splice(0));
}

/** Everything that the app holds about the customer, as text. */
const memory = (page: Page) =>
  page.evaluate(() => {
    const { scrdata, scrresp } = fernlight.data;
    return JSON.stringify([scrdata, scrresp, Qzr, { ...localStorage }, { ...sessionStorage }]);
  });

test('a card is issued for a chosen account, and its number leaves no trace once it is hidden', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openService(openApp, 'Virtual Debit Card', 'VirtualDebitCard');
  const sent = requestsTo(page, 'VirtualDebitCardThreeFactorAuth');
  // A customer without a card to convert applies for one.
  const none = { Status: 'success', StatusCode: '0', FinalResponse: { CardDetails: [] } };
  // StatusCode 0 with an empty list is a valid answer, and has to lead to a message instead of an
  // empty carousel.
  desk.bank.orderFault(testId, 'VirtualDebitCardFetchAPI', { body: none });
  await tap(page, /^Convert/);
  await read(page, 'You have no virtual debit card yet.');
  // The bank may have no account that can get a card.
  const Response = { AccountNumbers: '', CardVariant: 'VISA CARD', CustomerName: 'ASHA RAO' };
  desk.bank.orderFault(testId, 'VirtualDebitCardInit', {
    body: { Status: 'Success', StatusCode: '0', Response },
  });
  await tap(page, /^Apply/);
  await expect(page.getByLabel('Account', { exact: true })).toContainText('No options');
  await tap(page, 'Back');
  // A single account is selected, and can have a card of any kind.
  Object.assign(Response, { AccountNumbers: '50100087654321', CardVariant: 'VISA CARD,RUPAY CARD' });
  // The first order was used up by the earlier visit, so the changed Response has to be ordered
  // again.
  desk.bank.orderFault(testId, 'VirtualDebitCardInit', {
    body: { Status: 'Success', StatusCode: '0', Response },
  });
  await tap(page, /^Apply/);
  await expect(page.getByLabel('Account', { exact: true })).toHaveValue('50100087654321');
  // The two kinds from the comma-separated CardVariant and one further option make three.
  await expect(page.getByLabel('Card', { exact: true }).locator('option')).toHaveCount(3);
  await tap(page, 'Back');
  await tap(page, /^Apply/);
  // The usual answer came this time and nothing is preselected, so all three fields are reported
  // at once.
  await tap(page, 'Proceed');
  // An array makes the check strict about the number of messages and their order.
  await expect(page.getByRole('alert')).toHaveText([
    'Select Account Number',
    'Select card variant',
    'Please check the checkbox to continue',
  ]);
  await page.getByLabel('Account', { exact: true }).selectOption('50100087654321');
  await expect(page.getByLabel('Card', { exact: true }).locator('option')).toHaveCount(3);
  await page.getByLabel('Card', { exact: true }).selectOption('RUPAY CARD');
  await tick(page.getByLabel('I accept'));
  // Taking the tick away brings the message back at once, without another Proceed.
  await page.getByLabel('I accept').uncheck();
  await expect(page.getByRole('alert')).toHaveText('Please check the checkbox to continue');
  await tick(page.getByLabel('I accept'));
  const taken = { Status: 'Success', StatusCode: '0', ErrorMessage: 'This account has a card.' };
  // Proceed asks the same service once more. An ErrorMessage stops the customer even though Status
  // and StatusCode both speak of success.
  desk.bank.orderFault(testId, 'VirtualDebitCardInit', { body: taken });
  await tap(page, 'Proceed');
  await read(page, 'This account has a card.');
  await tap(page, 'Proceed');
  await expect(page.locator('.pt-page-current #header_title')).toHaveText('New virtual card');
  // Labels and values run together here because the check reads the text of all rows as one
  // string.
  await expect(page.locator('#orderRows')).toHaveText(
    'Account50100087654321Name on the cardAsha RaoCardRUPAY CARD',
  );
  await tap(page, 'Confirm');
  await expect(page.getByRole('alert')).toHaveText('Please check the checkbox to continue');
  await tick(page.getByLabel('This is correct'));
  // Recording starts after the Confirm that lacked its tick, so that attempt is not among the
  // events compared below.
  const events = await reported(page);
  await tap(page, 'Confirm');

  // The service has run and refuses: the panel stays for another try, and its way back is the confirmation.
  const refusal = { Status: 'Success', StatusCode: '1', ErrorMessage: 'Not today.' };
  desk.bank.orderFault(testId, 'VirtualDebitCardThreeFactorAuth', answered(refusal));
  await authorise(page);
  await read(page, 'Not today.');
  await tap(page, 'Cancel');
  await expect(page.getByLabel('This is correct')).toBeChecked();
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Virtual card issued' })).toBeVisible();
  // The pattern fixes the order on the card face: kind, last four digits, name, expiry. The full
  // number must not be needed for it.
  await expect(page.locator('.card-face:visible')).toContainText(/RuPay.*3103.*ASHA RAO.*11\/31/);
  await expect(page.locator('#cardNotes')).toContainText('a maximum daily limit of Rs.50,000/-');
  // Looks at the latest request, the one that succeeded, and ignores further fields. The key
  // CardVarient has to be spelled as it is sent.
  expect(sent.at(-1).threeFactorAuthReq).toMatchObject({
    Request: { CustomerName: 'Asha Rao', AccountNo: '50100087654321', CardVarient: 'RUPAY CARD' },
    TXN_Module_Alias: 'VIRTUALDEBITCARD',
  });
  const asked = ['virtual_db_apply_confirm_click', 'virtual_db_apply_authentication_click'];
  // Two rounds of confirming and authorising give four events, and the success makes five. The
  // refusal with a reason adds no event of its own.
  expect(await events()).toEqual([...asked, ...asked, 'virtual_db_apply_success']);

  await tap(page, eye);
  await authorise(page);
  await expect(number(page)).toHaveText('4363 9012 3456 3103');
  await expect(page.locator('.card-secret-cvv:visible')).toHaveText('739');
  // The digits 739 alone could turn up inside some other number, so the pattern asks for a text
  // that ends in them.
  expect(await memory(page)).not.toMatch(/4363 9012|739"/);
  // Covering the number takes no authorisation, unlike revealing it.
  await tap(page, eye);
  await expect(number(page)).toHaveText(masked);
  // The markup of the whole page is searched, so a number that is merely hidden from view would
  // fail here.
  expect(await page.content()).not.toContain('4363 9012');

  const refused = { Status: 'failure', StatusCode: '1', ErrorMessage: 'Not now.' };
  desk.bank.orderFault(testId, 'VirtualDebitCardCVVTwoFactorAuth', answered(refused));
  await tap(page, eye);
  await authorise(page);
  await read(page, 'Not now.');

  // Without a reason there is no result to look at.
  const unexplained = answered({ Status: 'failure', StatusCode: '1' });
  desk.bank.orderFault(testId, 'VirtualDebitCardThreeFactorAuth', unexplained);
  await tap(page, /^Apply/);
  await page.getByLabel('Account', { exact: true }).selectOption('50100087654321');
  await page.getByLabel('Card', { exact: true }).selectOption('RUPAY CARD');
  await tick(page.getByLabel('I accept'));
  await tap(page, 'Proceed');
  await tick(page.getByLabel('This is correct'));
  await tap(page, 'Confirm');
  await authorise(page);
  await read(page, /^Sorry, we could not process your request/);
  // The list was emptied by the earlier check, so this is the last event of the second
  // application. Unlike the explained refusal above, this one is reported as a failure.
  expect((await events()).at(-1)).toBe('virtual_db_apply_failure');
  await expect(page.getByRole('button', { name: /^Apply/ })).toBeVisible();
});

test('a number that arrives after the customer has left is not kept', async ({ openApp }) => {
  const page = await openService(openApp, 'Virtual Debit Card', 'VirtualDebitCard');
  await tap(page, /^View/);
  await tap(page, eye);
  // Does nothing until the request for the number arrives; from then on, calling it lets that
  // request go.
  let answer = () => {};
  // Holds back just the request for the number. All others pass at once, otherwise the CardMenu
  // could not open in the meantime.
  await page.route('**/middleware', async (route) => {
    const isNumber = route.request().postData()?.includes('"VirtualDebitCardCVVTwoFactorAuth"');
    if (isNumber) await new Promise<void>((go) => (answer = go));
    await route.continue();
  });
  // The wait has to begin before authorise, or the request could be over before anyone listens. A
  // request without a body has null as its postData, hence the fallback.
  const asked = page.waitForRequest((request) => request.postData()?.includes('CVVTwoFactorAuth') ?? false);
  await authorise(page);
  // The response is left as a promise. Awaiting it here would block the test, as the request is
  // held until answer is called.
  const reply = (await asked).response();
  await open(page, 'CardMenu');
  answer();
  // Proves that the number did reach the page; without this, the check of the memory could pass
  // because nothing had arrived.
  expect(await (await reply)!.text()).toContain('4363 9012');
  await onScreen(page, 'CardMenu');
  expect(await memory(page)).not.toContain('4363 9012');
});

test('PIN and conversion concern the selected card, even if the bank did not answer the swipe', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openService(openApp, 'Virtual Debit Card', 'VirtualDebitCard');
  // Collects the requests to all three services in one list, in the order they are sent.
  const sent = requestsTo(
    page,
    'VirtualDebitCardCVVTwoFactorAuth',
    'VirtualDebitCardSetPinThreeFactorAuth',
    'ConvertPhysicalDebitCardTwoFactorAuth',
  );
  await tap(page, /^Set/);
  const reveal = async () => {
    await tap(page, eye);
    await authorise(page);
    await expect(number(page)).toHaveText('4363 9012 3456 3101');
  };
  await reveal();
  await tap(page, 'Set PIN');
  // Leaving for the PIN screen and coming back covers the number again, so it has to be revealed
  // anew.
  await pressBack(page);
  await expect(number(page)).toHaveText(masked);
  await reveal();
  // The carousel turns although the details of the new card cannot be fetched. The number of the
  // card before must not stay in view next to 3102.
  desk.bank.orderFault(testId, 'VirtualDebitCardSwipeDetails', 'unreachable');
  await turnCard(page, '3102');
  await read(page, /Unable to connect/);
  await expect(page.locator('#virtualCardRows')).toContainText('Account50100087654321');
  await expect(number(page)).toHaveText(masked);
  await tap(page, 'Set PIN');
  await expect(page.getByText('Card ending 3102')).toBeVisible();
  const savePin = async () => {
    // After a single click, the keyboard sends all eight digits, 7294 twice, to whatever has the
    // focus at that moment.
    await page.locator('#Pin1').click();
    await page.keyboard.type('72947294');
    await tap(page, 'Save');
  };
  await savePin();
  await tap(page, 'Cancel');
  // Cancelling the authorisation clears the typed PIN, which is why savePin runs again before the
  // next try.
  await expect(page.locator('#Newpin')).toHaveValue('');
  const events = await reported(page);
  // A success without its code is none.
  const tooEasy = { status: 'success', errorMessage: 'Too easy to guess.' };
  desk.bank.orderFault(testId, 'VirtualDebitCardSetPinThreeFactorAuth', answered(tooEasy));
  await savePin();
  await authorise(page);
  await read(page, 'Too easy to guess.');
  expect((await events()).at(-1)).toBe('virtual_db_setorreset_setpin_failure');
  await tap(page, /^Set/);
  await turnCard(page, '3102');
  const front = page.locator('#virtualCardCarousel_main_div .swiper-slide-active');
  await isReady(page);
  // A click on the front card must leave it in front. The carousel has to be ready first, or the
  // click could fall into the turn.
  await front.click();
  await expect(front).toContainText('3102');
  await tap(page, 'Set PIN');
  await savePin();
  await authorise(page);
  await read(page, /^PIN has been updated successfully/);
  await onScreen(page, 'VirtualDebitCard');

  await tap(page, /^Convert/);
  // This time the bank answers the swipe, but with an error code. The card turns all the same, and
  // the message has to be closed before Convert can be tapped.
  desk.bank.orderFault(testId, 'VirtualDebitCardSwipeDetails', { code: 'REX_0' });
  await turnCard(page, '3102');
  await page.locator('#popup_ok').click();
  await tap(page, 'Convert');
  await expect(page.locator('#orderRows')).toContainText('CardRuPay ending 3102Account50100087654321');
  await tick(page.getByLabel('This is correct'));
  await tap(page, 'Confirm');
  const refusal = { Status: 'failure', StatusCode: '1', ErrorMessage: 'No cards of plastic today.' };
  desk.bank.orderFault(testId, 'ConvertPhysicalDebitCardTwoFactorAuth', answered(refusal));
  await authorise(page);
  await expect(page.getByText('No cards of plastic today.')).toBeVisible();
  await expect(page.locator('#result_rows')).toContainText('50100087654321');
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  // The last two requests are the accepted PIN and the refused conversion. The reveals and the
  // refused PIN came earlier in the list.
  const [pin, conversion] = sent.slice(-2).map(({ threeFactorAuthReq }) => threeFactorAuthReq);
  // The PIN request names the card by its last four digits, with the rest masked.
  expect(pin['qzr:DebitCardPinSet'].CARDDET.CARDDETILAS.DebitCardNo).toBe('************3102');
  // An exact comparison, so no further field may travel along. PX2 and VR2 have to belong to card
  // 3102, not to the one that was in front at first.
  expect(conversion.Request).toEqual({ ProxyNumber: 'PX2', RefNum: 'VR2', AccountNo: '50100087654321' });

  // Nobody turns the carousel after this, yet 3102 is converted below: the selection outlives the
  // failed attempt.
  await tap(page, 'Try again');
  await tap(page, 'Convert');
  await tick(page.getByLabel('This is correct'));
  await tap(page, 'Confirm');
  await authorise(page);
  await expect(page.getByRole('heading', { name: 'Card on its way' })).toBeVisible();
  await expect(page.locator('.card-face:visible')).toContainText('3102');
});

test('the search opens a service of the virtual cards directly, and the way back leads home', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const closed = {
    status: 'success',
    StatusCode: '1',
    ErrorCode: 'VYL-SER-DOWN',
    ErrorMessage: 'Back at six.',
  };
  // The status says success, but StatusCode 1 makes this a refusal, and the customer stays on the
  // LandingPage.
  desk.bank.orderFault(testId, 'VirtualDebitCardInit', { body: closed });
  // With void, evaluate does not wait for the app's promise, so the test can go on to read the
  // message while the call is still running.
  await page.evaluate(() => void fernlight.app.dispatchDetails());
  await read(page, 'Back at six.');
  await onScreen(page, 'LandingPage');
  await page.evaluate(() => void fernlight.app.dispatchDetails());
  await expect(page.getByRole('heading', { name: 'Dispatch details' })).toBeVisible();
  await tap(page, 'Submit');
  await expect(page.getByRole('alert')).toHaveText('Select Account Number');
  await page.getByLabel('Linked account').selectOption('50100012345678');
  await tap(page, 'Submit');
  await expect(page.locator('#Dispatch_status')).toContainText('CourierSpeed Post');
  // A dispatch without a date shows a dash in its place.
  await expect(page.locator('#Dispatch_status')).toContainText('Date-');
  await page.getByLabel('Linked account').selectOption('50100087654321');
  // Choosing another account hides the earlier result, which would otherwise look like the status
  // of the new one.
  await expect(page.locator('#Dispatch_status')).toBeHidden();
  await tap(page, 'Submit');
  await expect(page.locator('#Dispatch_status')).toContainText('StatusDelivered');
  // The way back ends at the choice of card services, although the customer came straight from the
  // LandingPage.
  await tap(page, 'Back');
  await expect(page.getByRole('button', { name: /^Apply/ })).toBeVisible();
});
