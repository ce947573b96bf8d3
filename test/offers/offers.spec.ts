/*
 * Follows offers to where they lead, from the dashboard and from the Landing_Offers screen, and
 * compares at the end what was reported for each tap. In between, two ordered answers tell a
 * failed request, which can be tried again, from a bank that has no offers.
 */
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { logIn, onScreen } from '../hands.ts';
import { launch } from '../runtime/screens.ts';

test('offers lead on from the dashboard and from their own screen, which tells none from a failure', async ({
  desk,
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  // Listening starts before the login, so that no tap is missed.
  const tapped = requestsTo(page, 'PromoRedirectFetch');
  await logIn(page);
  await expect(page.locator('#promo_row_main_div .swiper-pagination-bullet')).toHaveCount(2);
  // The offers move on by themselves, so the tap isn't aimed at a place.
  await page.locator('#promo_row_main_div .promotion').first().dispatchEvent('click');
  await onScreen(page, 'OpenRD');

  const deviceId = await page.evaluate(() => fernlight.plugin.deviceId());
  desk.bank.orderFault(deviceId, 'PromoDisplayFetch', { code: 'REX_0' });
  await launch(page, 'Landing_Offers');
  await page.locator('#popup_ok').click();
  desk.bank.orderFault(deviceId, 'PromoDisplayFetch', { body: { statusCode: '1' } });
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('heading', { name: 'No offers at the moment' })).toBeVisible();

  await launch(page, 'Landing_Offers');
  await page.locator('.pt-page-current .offer').nth(1).click();
  await expect(page.locator('#popup_content')).toContainText('You will be logged out');
  // Two taps make two requests, in this order. The promoId tells the dashboard's offer from the
  // one on the offers' own screen.
  expect(tapped.map(({ promoImageRequest }) => promoImageRequest)).toMatchObject([
    { imageUrl: '/offers/deposit.svg', promoId: 'LOGINPROMO' },
    { imageUrl: '/offers/fastag.svg', promoId: 'OFFERFORYOU' },
  ]);
});
