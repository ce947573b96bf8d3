/*
 * These browser tests cover the promotion pictures that customers see before the login or above
 * it. The bank can name them in two answers, FetchPromotionList or the later
 * PreLoginConsolidateService, and the tests vary which one brings them and when. Pictures are
 * served or refused by routes, and `fetched` shows how they were asked for. Answers, routes and
 * holds have to be set up before openApp(), since the app asks as it starts.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, holdBack, onPhone, test } from '../desk.ts';
import { isReady, onScreen } from '../hands.ts';
import { launch } from '../runtime/screens.ts';

const offers = ['gold', 'cards'].map((name) => ({ image: `https://offers.mavro.example/${name}.jpg` }));

/** Serves the bank's pictures, and notes who asks for them. */
async function servePictures(page: Page): Promise<string[]> {
  // The caller gets this same array, which goes on growing with each request. To start afresh it
  // has to be emptied in place.
  const fetched: string[] = [];
  await page.route('https://offers.mavro.example/*', (route) => {
    // The type tells a picture that a script fetches ("fetch") from one that an img element loads
    // ("image").
    fetched.push(route.request().resourceType());
    // The pictures come from another origin, so without the header the browser wouldn't let the
    // app's script read their bytes.
    return route.fulfill({
      contentType: 'image/jpeg',
      path: 'src/theme/img/promo_signup.jpg',
      headers: { 'access-control-allow-origin': '*' },
    });
  });
  return fetched;
}

/** The bank's answer about the app comes once the login screen is there, which doesn't wait long for pictures. */
async function answerLate(page: Page): Promise<void> {
  // The date stands still while timers run on. However long the test takes, no time passes for
  // code that compares dates.
  await page.clock.setFixedTime(new Date());
  const login = page.locator('.pt-page-current #scr_Login_main');
  await holdBack(page, 'PreLoginConsolidateService', () => login.waitFor());
}

const slides = (page: Page) => page.locator('.pt-page-current #promotion_slides');

test('promotions come before the users of the phone, and from the phone the next time', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  const fetched = await servePictures(page);
  const showOffers = () => {
    desk.bank.orderFault(testId, 'FetchPromotionList', { body: { promo1Arry: offers } });
    return openApp({ users: demoUser });
  };
  await showOffers();
  await expect(slides(page)).toBeVisible();
  // One fetch for each of the two offers. Requests by img elements are left out of the count.
  await expect.poll(() => fetched.filter((type) => type === 'fetch')).toHaveLength(2);
  await expect.poll(() => onPhone(page, (phone) => phone.splash)).toBe(false);
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(slides(page).locator('.swiper-slide-active img')).toHaveAttribute('src', /cards\.jpg$/);
  // The second picture is the last, so "Next" leads on to the login.
  await page.getByRole('button', { name: 'Next' }).click();
  await onScreen(page, 'Login');

  fetched.length = 0;
  await showOffers();
  const picture = slides(page).locator('.swiper-slide-active img');
  // The picture now comes as a data address from the phone's own store, and the empty list at the
  // end confirms that nothing was requested.
  await expect(picture).toHaveAttribute('src', /^data:image\/jpg;base64,/);
  // A picture that can't be decoded has a natural width of 0, so this proves more than the address
  // does.
  expect(await picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  await page.getByRole('button', { name: 'Skip' }).click();
  await onScreen(page, 'Login');
  expect(fetched).toEqual([]);
});

test('a late answer shows them above the login; a picture that is lost is replaced and not kept', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  // Each offer is lost, so the app has to show its own picture in their place.
  await page.route('https://offers.mavro.example/*', (route) => route.fulfill({ status: 404 }));
  await answerLate(page);
  const AppDetailsRes = { status: 'success', PromotionImage: { promo1Arry: offers } };
  desk.bank.orderFault(testId, 'PreLoginConsolidateService', { body: { AppDetailsRes } });
  await openApp({ users: demoUser });
  await onScreen(page, 'Login');
  await expect(slides(page)).toBeVisible();
  const picture = slides(page).locator('.swiper-slide-active img');
  await expect(picture).toHaveAttribute('src', /promo_signup\.jpg$/);
  expect(await picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  await isReady(page);
  // Nobody types into the form behind them.
  await expect(slides(page)).toBeFocused();
  // An inert element makes everything inside it unreachable, so looking for one among the field's
  // ancestors is enough.
  const isCovered = () => page.locator('#loginPin').evaluate((field) => field.closest('[inert]') !== null);
  await expect.poll(() => isCovered()).toBe(true);
  await page.getByRole('button', { name: 'Skip' }).click();
  await expect(slides(page)).toBeHidden();
  await expect(page.locator('#loginPin_1')).toBeVisible();
  await expect.poll(() => isCovered()).toBe(false);
  // Counts what the app has stored. Neither the failed answer nor the replacement may be kept, or
  // the phone would show it the next time instead of asking again.
  const kept = await page.evaluate(
    () =>
      new Promise((resolve) => {
        const opening = indexedDB.open('imageCacheDB');
        opening.onsuccess = () => {
          const counting = opening.result.transaction('images').objectStore('images').count();
          counting.onsuccess = () => resolve(counting.result);
        };
      }),
  );
  expect(kept).toBe(0);
});

test('an answer on the way from the first screen to the login shows them for as long as they are read', async ({
  desk,
  openApp,
  page,
}, { testId }) => {
  await servePictures(page);
  const asked = page.waitForResponse((reply) => !!reply.request().postData()?.includes('FetchPromotionList'));
  // The second answer is let go once the first has arrived, which places it between the first
  // screen and the login.
  await holdBack(page, 'PreLoginConsolidateService', () => asked);
  const AppDetailsRes = { status: 'success', PromotionImage: { promo1Arry: offers } };
  desk.bank.orderFault(testId, 'PreLoginConsolidateService', { body: { AppDetailsRes } });
  await openApp({ users: demoUser });
  await expect(slides(page)).toBeVisible();
  // A real second passes without a tap. The pictures have to stay until the customer skips them.
  await page.waitForTimeout(1000);
  await page.getByRole('button', { name: 'Skip' }).click();
  await onScreen(page, 'Login');
  // Both answers named promotions, but those already skipped must not come up again above the
  // login.
  await expect(slides(page)).toBeHidden();
});

test('promotions count as seen once the customer is led away from them', async ({ desk, openApp, page }, {
  testId,
}) => {
  await servePictures(page);
  await answerLate(page);
  const AppDetailsRes = { status: 'success', PromotionImage: { promo1Arry: offers, promo2Arry: offers } };
  desk.bank.orderFault(testId, 'PreLoginConsolidateService', { body: { AppDetailsRes } });
  await openApp({ users: demoUser, device: 'IOS' });
  await expect(slides(page)).toBeVisible();
  // The customer leaves without tapping "Skip" or "Next", and that has to count as having seen
  // them.
  await launch(page, 'RegisterNew');
  await onScreen(page, 'RegisterNew');
  await launch(page, 'Login');
  const offer = page.locator('.pt-page-current .promotion').first();
  // Back on the login, the smaller offer in the page is shown, but the slides don't return.
  await expect(offer).toBeVisible();
  await expect(slides(page)).toBeHidden();
  // An iPhone's keyboard leaves no room for them.
  await page.locator('#loginPin_1').focus();
  await expect(offer).toBeHidden();
});
