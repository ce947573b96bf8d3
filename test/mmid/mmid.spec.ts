import { reasonOf } from '../../src/screens/mmid/SetMMIDAccount.ts';
import { atHome, logIn } from '../dashboard/home.ts';
import { demoUser, expect, test } from '../desk.ts';

test('an MMID belongs to its account until it is cancelled, also when the answer was lost', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const settled = async (screen: string) => {
    await page.locator(`.pt-page-current #scr_${screen}_main`).waitFor();
    await expect(page.locator('.rolepage')).toHaveCount(1);
  };
  const read = async (text: string) => {
    await expect(page.locator('#popup_content')).toHaveText(text);
    await page.locator('#popup_ok').click();
  };
  await page.getByRole('button', { name: 'IMPS and MMID' }).click();
  await settled('MMIDMenu');
  await page.getByRole('button', { name: /^Generate MMID/ }).click();
  await settled('MMIDGenerate');
  await tap('Generate MMID');
  await read('Your MMID :9211678');
  await page.locator('#FromAccRow .listcontainer').press('ArrowRight');
  await expect(page.getByText('No MMID for this account')).toBeVisible();
  await page.locator('#FromAccRow .listcontainer').press('ArrowLeft');
  await expect(page.locator('#mmid')).toHaveText('9211678');

  const deviceId = await page.evaluate(() => fernlight.plugin.deviceId());
  desk.bank.orderFault(deviceId, 'GenerateMMID', 'silence');
  await tap('Cancel MMID');
  await page.locator('#popup_ok').click();
  await expect(page.locator('#footer')).toBeHidden();
  await tap('Try again');
  await expect(page.getByText('No MMID for this account')).toBeVisible();
  await tap('Back');
  await settled('MMIDMenu');
  await tap('Back');
  await atHome(page);
});

test('the default account is set once, shown, and removed, and asked for when an answer is lost', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const deviceId = await page.evaluate(() => fernlight.plugin.deviceId());
  const open = () => page.evaluate(() => fernlight.util.launchScreen('SetMMIDAccount', 9));
  desk.bank.orderFault(deviceId, 'IMPSMMIDMaintenance', 'unreachable');
  await open();
  await page.locator('#popup_ok').click();
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('button', { name: 'Set as default' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await page.locator('#popup_ok').click();
  await page.locator('.pt-page-current #scr_ManageMMID_main').waitFor();
  await expect(page.locator('.rolepage')).toHaveCount(1);
  await open();
  await expect(page.locator('#defaultAccount')).toHaveText('50100012345678');
  await page.getByRole('button', { name: 'Remove' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await page.locator('#popup_ok').click();
  await expect(page.getByRole('button', { name: 'Set as default' })).toBeVisible();

  desk.bank.orderFault(deviceId, 'IMPSMMIDMaintenance', 'silence');
  await page.getByRole('button', { name: 'Set as default' }).click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await page.locator('#popup_ok').click();
  await expect(page.locator('#defaultAccount')).toHaveText('50100012345678');
});

test('the bank says in several ways why a default account stays as it is', () => {
  const processed = (ErrorCode: string, ErrorMessage: string, ReplyText = '') => ({
    status: '0',
    response: { ErrorCode, ErrorMessage, ReplyText },
  });
  const cases: [answer: object, reason: RegExp][] = [
    [processed('0', 'SUCCESS'), /^$/],
    [processed('00', 'Success'), /^Success$/],
    [processed('91', 'FAILURE', 'Account is frozen'), /^Account is frozen$/],
    [processed('91', 'TECHNICAL ERROR'), /^We are facing some technical/],
    [processed('91', ''), /^Failed to process/],
    [{ status: '1' }, /^Failed to process/],
  ];
  for (const [answer, reason] of cases) expect(reasonOf(answer), JSON.stringify(answer)).toMatch(reason);
});
