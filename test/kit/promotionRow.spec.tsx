/*
 * Checks how promotions show their pictures and what a tap on one leads to, first in a
 * PromotionRow on a screen made for the test, then on the login screen. Both tests begin to record
 * PromoRedirectFetch before the app opens, so the list compared at the end covers the whole run. A
 * tap in the row sends the place and the address of the picture, while on the login screen a
 * failed device check comes first and keeps the request from going out.
 */
import { Screen } from '../../src/kit/page/Screen.tsx';
import { PromotionRow } from '../../src/kit/promotions/PromotionRow.tsx';
import { demoUser, expect, holdBack, requestsTo, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('promotions of a place show their kept pictures, and a tap names the place and the address', async ({
  openApp,
  page,
}) => {
  const tapped = requestsTo(page, 'PromoRedirectFetch');
  await openApp({ users: demoUser });
  await addScreen(page, 'Cards', {
    body: (
      <Screen title="Cards">
        <PromotionRow node="DebitPromo" field="imageUrl" />
      </Screen>
    ),
    script: `
      const { fetchPromotions, showPromotions } = loader.modules['./src/kit/promotions/row.ts'];
      fernlight.app.Cards_Shown = async () => {
        await showPromotions(await fetchPromotions('DEBITCARD'), 'DEBITCARD');
        fernlight.app.isKept = true;
      };`,
  });
  await launch(page, 'Cards');
  // The flag is set after showPromotions has resolved, so the first visit isn't left while its
  // pictures are still being worked on.
  await expect.poll(() => page.evaluate(() => fernlight.app.isKept)).toBe(true);
  await launch(page, 'Login');
  await launch(page, 'Cards');
  const promotion = page.locator('.pt-page-current .promotion');
  // On the second visit the source is a data address, not the path /offers/card.svg that the tap
  // still reports.
  await expect(promotion.locator('img')).toHaveAttribute('src', /^data:image/);
  await promotion.click();
  await expect(page.locator('#popup_content')).toContainText('Kindly login once to proceed further.');
  expect(tapped).toEqual([
    { promoImageRequest: { imageUrl: '/offers/card.svg', promoId: 'DEBITCARD', AppVersion: '1.0.0' } },
  ]);
});

test('the login screen replaces a lost picture, and follows an offer only if the phone is still registered', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const tapped = requestsTo(page, 'PromoRedirectFetch');
  await page.route('**/offers/deposit.svg', (route) => route.fulfill({ status: 404 }));
  const body = { status: 'failure', errorMessage: 'This phone was removed from your profile.' };
  desk.bank.orderFault(testId, 'PreLoginRegnDeregisteredDeviceCheck', { body });
  // It only becomes clear with the login screen whether anything comes before it.
  const login = page.locator('.pt-page-current #scr_Login_main');
  await holdBack(page, 'PreLoginConsolidateService', () => login.waitFor());
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  const promotion = page.locator('.pt-page-current .promotion').first();
  await expect(promotion.locator('img')).toHaveAttribute('src', /promo_login\.png$/);
  await promotion.click();
  await expect(page.locator('#popup_content')).toContainText(body.errorMessage);
  // The refusal came from the device check, so the redirect was not even asked for.
  expect(tapped).toEqual([]);
});
