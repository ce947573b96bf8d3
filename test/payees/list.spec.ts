/*
 * Checks how the lists of payees are filled from FetchAllPayee, searched, and used to pay or
 * delete somebody. A test orders a special answer with orderFault before the step that asks for
 * it; the order serves one request, after which the bank's usual payees come back. holdAnswer
 * keeps an answer waiting and returns the function that releases it, so a test can act in between.
 * The locator rows is evaluated afresh at each use and so follows changes of tab and screen.
 * TransferPayeeList leads from a row to a payment, ViewBeneficiary to the payee's details, and
 * both can delete.
 */
import { demoUser, expect, holdAnswer, requestsTo, test } from '../desk.ts';
import { atHome, isAnswered, isReady, logIn, onScreen, open, pressBack, read, tap } from '../hands.ts';

test('payees are listed by kind, can be searched, and are paid once they are active', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const payee = { status: 'Active', payeename: null, payeephno: '9845012345' };
  // Two of the eight must not appear under the three tabs: type T belongs to none of them, and
  // 'With neither' has no MMID to be paid by. Null and an empty object both occur where a value is
  // missing.
  const tbMbAllpayee = [
    { ...payee, bentype: 'W', nickname: 'Rent', benaccno: '111', status: 'Inactive', payeemmid: {} },
    { ...payee, bentype: 'W', nickname: 'Rent', benaccno: '333' },
    { ...payee, bentype: 'W', nickname: 'Aunt', benaccno: '444', status: 'On hold' },
    { ...payee, bentype: 'O', nickname: 'Shop', benaccno: '222', bankname: '<i>Sagar</i>' },
    { ...payee, bentype: 'T', nickname: 'Electricity' },
    { ...payee, bentype: 'M', nickname: 'With an MMID', payeemmid: '9123456' },
    { ...payee, bentype: 'M', nickname: 'With a bank', payeemmid: '9456000' },
    { ...payee, bentype: 'M', nickname: 'With neither', payeemmid: null },
  ];
  desk.bank.orderFault(testId, 'FetchAllPayee', { body: { statusCode: '0', tbMbAllpayee } });
  await page.evaluate(() => fernlight.util.launchScreen('TransferPayeeList', 9, 'M'));
  const rows = page.locator('.pt-page-current .list-row:visible');
  await expect(rows).toHaveText([/With an MMID.*9123456/, /With a bank.*Nila Gramin Bank/]);
  // The search covers what the row shows, not just what the payee's record has: gramin occurs in
  // the name of the bank, which was derived from 9456000.
  await page.getByRole('searchbox').fill('gramin');
  await expect(rows).toHaveText([/With a bank/]);
  await page.getByRole('searchbox').fill('nobody');
  await expect(page.locator('#payeeListMMID_found')).toHaveText('Nothing found.');
  await expect(page.getByRole('heading', { name: 'No payees by mobile number yet' })).toBeHidden();
  // The search finds a number even with the spaces that people write.
  await page.getByRole('searchbox').fill('98450 12345');
  await expect(page.locator('#payeeListMMID_found')).toHaveText('2 found');
  await page.getByRole('tab', { name: 'Other banks' }).click();
  // The name of the bank has to appear with its tags as plain text. If they were taken as markup,
  // the row would read ShopSagar · 222.
  await expect(rows).toHaveText([/Shop<i>Sagar<\/i> · 222/]);
  await page.getByRole('tab', { name: 'IMPS-MMID' }).click();
  await expect(page.getByRole('searchbox')).toHaveValue('');
  await page.getByRole('tab', { name: 'This bank' }).click();
  // The rows keep the bank's order, even with two payees called Rent. An active payee has no
  // status on the row, which is why the second pattern ends after 333.
  await expect(rows).toHaveText([/Rent111Inactive/, /Rent333$/, /Aunt444On hold/]);
  // Beside the bin, an arrow says that a tap on the row pays.
  await expect(rows.locator('.list-row-main > .icon')).toHaveCount(3);
  await rows.first().click();
  await read(page, 'Payee Inactive');
  await expect(rows).toHaveCount(3);
  await expect(page.locator('#payeeList_new')).toBeVisible();
  // The customer came from the search, not from the menu of transfers.
  await pressBack(page);
  await atHome(page);
});

test('a payee added by bank is listed, and can be paid, even without the list of banks', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const payee = { bentype: 'M', status: 'Active', payeephno: '9845012345', payeemmid: '9456000' };
  // The first payee brings the name of the bank along. The second has just 9456000, which needs
  // the list of banks to become a name, so with that list lost the row stands without a bank.
  const tbMbAllpayee = [
    { ...payee, nickname: 'Mother', bankname: 'Sagar Bank', payeemmid: '9123000' },
    { ...payee, nickname: 'Om' },
  ];
  const list = () =>
    desk.bank.orderFault(testId, 'FetchAllPayee', { body: { statusCode: '0', tbMbAllpayee } });
  list();
  // An order lasts for one request, and both the opening of the list and a tap on the last row ask
  // for the banks. The second tap has no order against it and succeeds.
  const isLost = () => desk.bank.orderFault(testId, 'FetchIMPSBankName', { code: 'REX_0' });
  isLost();
  await page.evaluate(() => fernlight.util.launchScreen('TransferPayeeList', 9, 'M'));
  const rows = page.locator('.pt-page-current .list-row:visible');
  await expect(rows).toHaveText([/Mother.*Sagar Bank/, /Om/]);
  isLost();
  await rows.last().click();
  await read(page, 'Service not available.');
  await rows.last().click();
  await onScreen(page, 'TransferImpsMmid');
  await expect(page.locator('.pt-page-current')).toContainText('Nila Gramin Bank');
  list();
  await pressBack(page);
  await onScreen(page, 'TransferPayeeList');
  await rows.first().click();
  await onScreen(page, 'TransferImpsMmid');
  await expect(page.locator('.pt-page-current')).toContainText('Sagar Bank');
});

test('a refused list keeps the known payees; without accounts nobody can be paid', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  // Hides the imported open within this test, and opens the list without saying which kind.
  const open = () => page.evaluate(() => fernlight.util.launchScreen('TransferPayeeList', 9));
  const fetched = requestsTo(page, 'FetchAllPayee');
  desk.bank.orderFault(testId, 'FetchAllPayee', { code: 'REX_0' });
  await open();
  await read(page, 'Service not available.');
  await expect(page.getByRole('heading', { name: "We couldn't load this list" })).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Ravi Menon')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();
  expect(fetched.at(-1)).toEqual({ tbMbAllpayee: { custid: '76543201' } });
  // A transfer leads back to the list, however that was opened.
  await page.getByText('Ravi Menon').click();
  await onScreen(page, 'TransferWithin');
  await pressBack(page);
  await onScreen(page, 'TransferPayeeList');
  // Payees are known by now, so this refusal leaves them on the screen, while the first one had
  // nothing to offer but Try again. The code in the next order works differently: it counts as an
  // empty list, not as a failure, and clears the payees.
  desk.bank.orderFault(testId, 'FetchAllPayee', { code: 'REX_0' });
  await open();
  await read(page, 'Service not available.');
  await expect(page.getByText('Ravi Menon')).toBeVisible();
  desk.bank.orderFault(testId, 'FetchAllPayee', { code: 'VYL-FM-EX-038' });
  await open();
  await expect(page.getByRole('heading', { name: 'No payees at this bank yet' })).toBeVisible();

  await page.evaluate(() => fernlight.util.launchScreen('LandingPage', 10));
  await atHome(page);
  await page.evaluate(() => {
    Qzr.AccountList = [];
  });
  await open();
  await read(page, 'You are not allowed for this transaction.');
  await onScreen(page, 'TransferMenu');
});

test('on a slow line, customers find what the app knows already', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const ravi = page.getByText('Ravi Menon');
  const account = page.locator('#fromAccount .swiper-slide-active');
  await open(page, 'TransferPayeeList');
  await ravi.click();
  await expect(account).toBeVisible();
  await isAnswered(page);
  // Both holds have to be in place before the step back, which asks for the payees anew.
  // isAnswered comes first so that no request of the earlier visit is still open.
  const answerOnPayees = await holdAnswer(page, 'FetchAllPayee');
  const answerOnPayers = await holdAnswer(page, 'RelationTypeVal_Query');
  await pressBack(page);
  await expect(ravi).toBeVisible();
  answerOnPayees();
  await tap(page, /Ravi Menon/);
  await onScreen(page, 'TransferWithin');
  await expect(account).toBeVisible();
  answerOnPayers();

  // Meanwhile, the payee has gone. A tap on the same place must not reach the next one.
  await isAnswered(page);
  const next = { bentype: 'W', status: 'Active', nickname: 'Rent', benaccno: '333' };
  const tbMbAllpayee = [next, { ...next, nickname: 'Aunt' }];
  desk.bank.orderFault(testId, 'FetchAllPayee', { body: { statusCode: '0', tbMbAllpayee } });
  const bringRest = await holdAnswer(page, 'FetchAllPayee');
  await pressBack(page);
  const row = page.locator('#payeeList_list_div').getByText('Ravi Menon');
  await expect(row).toBeVisible();
  // A handle keeps found alive in the page, where the observer goes on filling it; evaluate would
  // return a copy that is still empty. The position is measured now, while the old row is there.
  const reached = await row.evaluateHandle((name) => {
    const { x, y } = name.getBoundingClientRect();
    const found: { button?: string }[] = [];
    const look = () => {
      // Changes elsewhere don't count. The row has gone if its element was removed or if it was
      // reused for another name.
      if (name.isConnected && name.textContent === 'Ravi Menon') return;
      found.push({ button: document.elementFromPoint(x + 1, y + 1)?.closest('button')?.textContent });
    };
    const changes = { childList: true, characterData: true, subtree: true };
    new MutationObserver(look).observe(document.body, changes);
    return found;
  });
  bringRest();
  // Until something is found, first is undefined and the poll goes on. The first entry must have
  // no button: right after the change, nothing at that point may take a tap.
  await expect.poll(() => reached.evaluate(([first]) => first)).toEqual({ button: undefined });
  await tap(page, /Rent/);
  await onScreen(page, 'TransferWithin');
});

test('a payee is deleted after a question; the customer returns to the same kind', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  const deleted = requestsTo(page, 'Beneficiary_Delete');
  const fetched = requestsTo(page, 'FetchAllPayee');
  await logIn(page);
  await page.evaluate(() => fernlight.util.launchScreen('ViewBeneficiary', 9));
  const rows = page.locator('.pt-page-current .list-row:visible');
  await page.getByRole('tab', { name: 'Other banks' }).click();
  const remove = rows.filter({ hasText: 'Meera Nair' }).getByRole('button', { name: 'Delete' });
  await remove.click();
  await expect(page.locator('#popup_title')).toHaveText('Rent');
  await page.locator('#popup_cancel').click();
  await remove.click();
  // Ordered after Cancel, which sends nothing: deleted has two entries in the end, one for this
  // refusal and one for the success.
  desk.bank.orderFault(testId, 'Beneficiary_Delete', { body: { statusCode: '7' } });
  await read(page, /Do you want to delete the selected Payee\?/);
  await read(page, 'Service not available.');
  await isAnswered(page);
  await remove.click();
  // The old list would still have the payee.
  desk.bank.orderFault(testId, 'FetchAllPayee', { code: 'REX_0' });
  await read(page, /Do you want to delete the selected Payee\?/);
  await read(page, 'Selected beneficiary deleted successfully');
  await tap(page, 'Try again');
  await expect(rows).toHaveText([/Om Packaging/]);
  const payee = { custid: '76543201', nickname: 'Rent', beneType: 'O', accntormmid: '002101557832' };
  expect(deleted).toEqual([{ tbMbAllpayee: payee }, { tbMbAllpayee: payee }]);
  // From here on the array must stay empty, since the return from a payee's details shows the list
  // without asking the bank again.
  fetched.length = 0;

  await rows.getByRole('button', { name: /Om Packaging/ }).click();
  await expect(page.locator('#BEN_NAME')).toHaveText('Om Packaging');
  await isReady(page);
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(rows).toHaveText([/Om Packaging/]);
  expect(fetched).toEqual([]);

  // If the answer is lost, the same list shows whether the payee is gone.
  desk.bank.orderFault(testId, 'Beneficiary_Delete', 'silence');
  await page.getByRole('tab', { name: 'IMPS-MMID' }).click();
  await rows.last().getByRole('button', { name: 'Delete' }).click();
  await read(page, /Do you want to delete the selected Payee\?/);
  await read(page, /your payees/);
  await expect(rows).toHaveText([/Arjun/]);
  await isReady(page);
  await expect(page.getByRole('tab', { name: 'IMPS-MMID', selected: true })).toBeVisible();
});

test('a payee removed on another phone leaves the list once the customer has read so', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'ViewBeneficiary');
  const rows = page.locator('.pt-page-current .list-row:visible');
  await expect(rows).toHaveText([/Ravi/, /Dance class/]);
  const search = page.getByRole('searchbox').filter({ visible: true });
  await search.fill('ravi');
  await expect(rows).toHaveCount(1);
  const waiting = { bentype: 'W', status: 'Inactive', nickname: 'Dance class', benaccno: '50100077889900' };
  desk.bank.orderFault(testId, 'Beneficiary_Delete', { body: { statusCode: '1' } });
  // A single payee comes as a bare object here instead of an array, and the list has to cope.
  desk.bank.orderFault(testId, 'FetchAllPayee', { body: { statusCode: '0', tbMbAllpayee: waiting } });
  await rows.first().getByRole('button', { name: 'Delete' }).click();
  await read(page, /Do you want to delete the selected Payee\?/);
  await read(page, 'Service not available.');
  // The new list is fetched in spite of the refusal. It no longer has the payee, and the search
  // for that name is still in force, so nothing is left until the box is emptied.
  await expect(rows).toHaveCount(0);
  await search.fill('');
  await expect(rows).toHaveText([/Dance class/]);
});

test('a customer who is led away from a deletion reads the outcome, and stays where they are', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await open(page, 'TransferPayeeList', 'O');
  const letThrough = await holdAnswer(page, 'Beneficiary_Delete');
  // Makes sure that the deletion has left the page before the customer does; otherwise the move to
  // another screen might come first. The wait starts before the click so as not to miss the
  // request.
  const left = page.waitForRequest((request) => !!request.postData()?.includes('Beneficiary_Delete'));
  await page.getByRole('button', { name: 'Delete' }).last().click();
  await read(page, /^Do you want to delete Om Packaging\? Favourites for this payee will be removed/);
  await left;
  await open(page, 'CreateBeneficiary');
  await page.locator('#Name_w').fill('Kavya Reddy');
  letThrough();
  await read(page, 'Selected beneficiary deleted successfully');
  await isReady(page);
  await expect(page.locator('#Name_w')).toHaveValue('Kavya Reddy');
});
