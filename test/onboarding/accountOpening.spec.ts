import { expect, onPhone, requestsTo, test } from '../desk.ts';

test("the page of a new account reports until its end; the customer can read the bank's reply to the result", async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const journey = { uniqueRefNo: 'A7', url: 'https://accounts.mavro.example/start' };
  desk.bank.orderFault(testId, 'AosServices', { body: journey });
  desk.bank.orderFault(testId, 'AosServices', { code: 'REX_0' });
  const sent = requestsTo(page, 'AosServices');
  await openApp();
  await page.evaluate(() => void fernlight.app.signup.callGetAOSTokenconfirmation('SignUp'));
  await page.locator('#popup_ok').click();
  const heading = page.getByRole('heading', { name: 'Mavro Account Opening' });
  await expect(heading).toBeVisible();
  const report = (reached: object) =>
    onPhone(page, (phone, one) => phone.callApp('fernlight.app.signup.openAosWebViewSCB', one), reached);
  await report({ URL: 'https://accounts.mavro.example/details' });
  await expect(heading).toBeVisible();
  await report({ URL: 'https://accounts.mavro.example/finished', response: 'param1=sealed' });
  await expect(page.locator('#popup_ok')).toBeVisible();
  await expect(heading).toBeHidden();
  expect(sent).toEqual([
    { tbMbAosReg: { actioncode: '0' } },
    { tbMbAosReg: { actioncode: '1', uniqueRefNo: 'A7', encryptedString: 'param1=sealed' } },
  ]);
});
