/*
 * Steps that the train specs share, from the hub of the trains to a fare that can be paid.
 * openPayment runs the others in order: openHub logs in, findTrains chooses both stations and
 * searches, askPlaces asks for a class, and verifyUser gives the user ID. The helpers keep no
 * state of their own, so each relies on the screen that the step before it has left open.
 */
import type { Page } from '@playwright/test';
import { demoUser, expect, type OpenApp } from '../desk.ts';
import { isReady, logIn, onScreen, tap } from '../hands.ts';

export async function openHub(openApp: OpenApp): Promise<Page> {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await tap(page, 'Trains');
  await onScreen(page, 'IRCTC_Booking');
  return page;
}

export async function chooseStation(page: Page, end: 'From' | 'To', text: string): Promise<void> {
  await page.getByLabel(end, { exact: true }).click();
  await page.getByLabel('Station or its code').fill(text);
  // The text must match the name of a single button, as Playwright refuses to click when several
  // match.
  await page.locator('#picker').getByRole('button', { name: text }).click();
  // findTrains opens the picker twice in a row, so the first one must be gone before the next
  // field is tapped.
  await expect(page.locator('#picker')).toHaveCount(0);
}

/** The trains from Bengaluru to Chennai. */
export async function findTrains(page: Page): Promise<void> {
  await chooseStation(page, 'From', 'BENGALURU CITY');
  await chooseStation(page, 'To', 'CHENNAI CENTRAL');
  await tap(page, 'Search trains');
  await onScreen(page, 'IRCTC_Search');
}

export const train = (page: Page, name: string) =>
  page.locator('#fgp_Search_list_ul > li', { hasText: name });
/**
 * Hidden days don't count, so nth(1) in openPayment is the second day that can be seen.
 */
export const days = (page: Page) => page.locator('.train-day:visible');

export async function askPlaces(page: Page, name: string, trainClass: string): Promise<void> {
  // The class is only the start of the button's name, so 'SL' also matches when more text follows
  // it.
  await train(page, name)
    .getByRole('button', { name: new RegExp(`^${trainClass}`) })
    .click();
  await isReady(page);
}

export async function verifyUser(page: Page, id: string): Promise<void> {
  const sheet = page.locator('#UserIDDetailsToggle_main_div');
  await sheet.getByLabel('IRCTC user ID').fill(id);
  await sheet.getByRole('button', { name: 'Proceed' }).click();
}

/** A booking for Lakshmi Rao with a confirmed fare, ready to be paid. */
export async function openPayment(openApp: OpenApp): Promise<Page> {
  const page = await openHub(openApp);
  await findTrains(page);
  await askPlaces(page, 'Coromandel Mail', 'SL');
  // Today's train may have left.
  await days(page).nth(1).click();
  await verifyUser(page, 'asha7');
  await tap(page, 'Proceed');
  await tap(page, 'Add a passenger');
  await tap(page, 'Choose a saved passenger');
  await page
    .locator('#picker')
    .getByRole('button', { name: /Lakshmi/ })
    .click();
  await tap(page, 'Save passenger');
  await tap(page, 'Proceed');
  await onScreen(page, 'IRCTC_AccountDetails');
  return page;
}
