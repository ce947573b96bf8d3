/*
 * Opens payment links on the phone and checks which of them start a payment and with what values.
 * In the first test a recorder replaces the function that starts a payment, so refused and
 * accepted links can be compared in one list at the end. The second test lets the payment screen
 * open and reads the amount shown there.
 */
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { onScreen } from '../hands.ts';

const payee = 'pa=asha@mavro';

test('a payment link starts a payment only when all of it can be trusted', async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => {
    fernlight.app.started = [];
    Object.assign(fernlight.app.upicommon, {
      urlIntentCallBack: (intent: object) => fernlight.app.started.push(intent),
    });
  });
  // The first entry has no payee and the second has one without an "@". The others have a good
  // payee, so the refusal must come from their amount, name or reference.
  const refused = [
    'am=10',
    'pa=asha',
    `${payee}&am=1e3`,
    `${payee}&am=1-5`,
    `${payee}&am=-1`,
    `${payee}&am=1.2.3`,
    `${payee}&mam=0x10`,
    `${payee}&pn=<b>Asha</b>`,
    `${payee}&tr=a;b&pn=<b>`,
  ];
  for (const parameters of refused) {
    await onPhone(page, (phone, link) => phone.openIntent(link), `upi://pay?${parameters}`);
    await expect(page.locator('#popup_content'), parameters).toHaveText('Please check your intent Url');
    // The popup has to be gone before the next link opens, or its old text would satisfy the next
    // check.
    await page.locator('#popup_ok').click();
    await expect(page.locator('#popup_container')).toHaveCount(0);
  }
  // The amounts NULL and 0 both become 0.00. The note contains an encoded line break and "&" and
  // ends up empty, and the address is taken from "url", not from "Url".
  const good = `${payee}&pn=आशा Rao&am=NULL&mam=0&tn=tea%0A%26cake;&tr=ORD_17:4&Url=javascript:alert(1)&url=https://b.in`;
  await onPhone(page, (phone, link) => phone.openIntent(link), `upi://pay?${good}`);
  // Containers write null for what a link doesn't have, and figures as numbers.
  const bare = { pa: 'asha@mavro', pn: 'Asha’s “Café” – now open!', am: 12.5, tn: null, tr: null, url: null };
  await onPhone(page, (phone, intent) => phone.callApp('fernlight.plugin.onUpiRequest', intent), bare);
  // The list must hold exactly these two payments, which also proves that no refused link started
  // one.
  await expect
    .poll(() => page.evaluate(() => fernlight.app.started))
    .toEqual([
      expect.objectContaining({
        payeeAddr: 'asha@mavro',
        payeeName: 'आशा Rao',
        paymentAmt: '0.00',
        minPaymentAmt: '0.00',
        remarks: '',
        refUrl: 'https://b.in',
        RefID: 'ORD_17:4',
        launchType: 'INTENT',
        status: 'success',
      }),
      expect.objectContaining({
        payeeName: bare.pn,
        paymentAmt: '12.50',
        remarks: '',
        RefID: '',
        refUrl: '',
      }),
    ]);
});

test('a phone with other separators shows the amount that the link asks for', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  // The link keeps its decimal point whatever the user's separators are, so 1234.5 has to show as
  // 1.234,50.
  await page.evaluate(() => Object.assign(fernlight.user, { decimalseperator: ',', thousandseperator: '.' }));
  await onPhone(page, (phone, link) => phone.openIntent(link), `upi://pay?${payee}&pn=Asha&am=1234.5`);
  await onScreen(page, 'UPI_PaymentDetails');
  await expect(page.getByLabel('Amount')).toHaveValue('1.234,50');
});
