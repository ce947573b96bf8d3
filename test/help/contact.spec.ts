/*
 * Walks through the contact and help pages, first from the login and then as a logged-in customer.
 * What the app hands over to the phone is read from the simulated phone, which can also lose its
 * connection. Both tests check where the back key leads, since that depends on where the customer
 * came from.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, onPhone, test } from '../desk.ts';
import { logIn, onScreen, pressBack } from '../hands.ts';

/**
 * Limited to the current page, because a page that is leaving can still be in the document.
 */
const row = (page: Page, name: string) => page.locator('.pt-page-current').getByRole('button', { name });
const title = (page: Page) => page.locator('.pt-page-current #header_title');

test('contacts and questions are behind "More"; the questions return to the login', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await row(page, 'More').tap();
  await row(page, 'Contact Us').tap();
  // A double tap opens the phone's page once.
  await row(page, 'Call us').dblclick();
  await row(page, 'Write to us').dblclick();
  await expect
    .poll(() => onPhone(page, (phone) => phone.opened))
    .toEqual(['+918004250426', 'support@mavro.example: QZR Customer Care Support']);
  // Opened from "More", the contacts lead back there, whereas the questions lead back to the
  // login.
  await pressBack(page);
  await expect(title(page)).toHaveText('More');

  await row(page, 'Frequently asked questions').tap();
  const question = row(page, 'What do I need to log in?');
  const answer = page.getByText('The login PIN that you chose');
  await expect(answer).toBeHidden();
  await question.tap();
  await expect(answer).toBeVisible();
  await question.tap();
  await expect(answer).toBeHidden();
  await pressBack(page);
  await onScreen(page, 'Login');
});

test('a logged-in customer returns from the contacts to the previous screen', async ({ openApp }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate(() => fernlight.app.launchMenu('Reach Us'));
  await expect(title(page)).toHaveText('Contact us');
  await pressBack(page);
  await onScreen(page, 'LandingPage');
  // The connection goes only once the dashboard is there. Opening the locator then brings a
  // message, and the customer stays where they were.
  await onPhone(page, (phone) => {
    phone.connection = 'No-Connection';
  });
  await page.evaluate(() => fernlight.util.launchScreen('LocatorMenu', 9));
  await page.locator('#popup_ok').tap();
  await onScreen(page, 'LandingPage');
});
