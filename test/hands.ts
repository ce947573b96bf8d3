// What a customer does with the app. Each waits until the app is ready for it.
import { randomBytes } from 'node:crypto';
import type { Locator, Page } from '@playwright/test';
import type { CalendarDate } from 'cally';
import type { AccountGroup } from '../src/screens/accounts/shared/screens.ts';
import { demoMpin, demoPin, demoUser, expect, type OpenApp, onPhone, receivedOtp } from './desk.ts';

const screen = (page: Page, id: string) => page.locator(`.pt-page-current #scr_${id}_main`);

/** Waits until a screen has come and can be used. */
export const onScreen = (page: Page, id: string): Promise<void> => waitInApp(page, id);

/** Waits until the app does nothing and no page moves, whichever screen that is. */
export const isReady = (page: Page): Promise<void> => waitInApp(page);

/** The page looks by itself: asking it again and again would cost more than the app does. */
async function waitInApp(page: Page, id?: string): Promise<void> {
  try {
    await page.waitForFunction(isFree, id, { polling: 20, timeout: 15_000 });
  } catch (error) {
    const shown = await page.evaluate(() => fernlight.data.scrid).catch(() => '?');
    throw new Error(`${id ?? 'The app'} isn't ready; the current screen is ${shown}`, { cause: error });
  }
}

/** Waits until the bank has answered everything, also what the app asks while the customer carries on. */
export const isAnswered = (page: Page): Promise<void> =>
  expect.poll(() => page.evaluate(() => fernlight.server.serverCallCounter)).toBe(0);

function isFree(id?: string): boolean {
  if (!document.querySelector('#vylloader.dispnone') || fernlight.animation.isanimating) return false;
  const [screen, ...leaving] = document.querySelectorAll('.rolepage');
  if (!screen || leaving.length > 0) return false;
  return !id || (screen.matches(`.pt-page-current #scr_${id}_main`) && screen.getClientRects().length > 0);
}

/**
 * Moves the clock of a page on until a screen, or something on it, is there. The app counts its seconds while the
 * bank takes its own, so time stands still for as long as the bank works.
 */
export async function passTimeUntil(page: Page, awaited: string | Locator): Promise<void> {
  const there = typeof awaited === 'string' ? screen(page, awaited) : awaited;
  await expect(async () => {
    await isAnswered(page);
    if (await there.isHidden()) await page.clock.runFor(1000);
    await expect(there).toBeVisible({ timeout: 200 });
  }).toPass({ intervals: [0] });
}

/** Opens a screen as the menus do, or with what another screen gives it. */
export async function open(page: Page, screen: ScreenId, given?: unknown): Promise<void> {
  await page.evaluate(
    ([id, what]) => {
      // A page that opens another without a tap is one that only leads on, and not on the way back.
      document.getElementById(fernlight.data.scrdiv)?.click();
      fernlight.util.launchScreen(id, 9, what);
    },
    [screen, given] as const,
  );
  await onScreen(page, screen);
}

/** Opens the customer's accounts of a kind, as their card on the dashboard does. */
export const openGroup = (page: Page, group: AccountGroup): Promise<void> =>
  page.evaluate((name) => {
    const path = './src/screens/accounts/shared/groups.ts';
    const groups = loader.modules[path] as typeof import('../src/screens/accounts/shared/groups.ts');
    return groups.openAccountGroup(name, 'INR');
  }, group);

/** Changes what the open screen has been given by the one before, and returns it. */
export const changeGiven = <Given extends object>(page: Page, change: Partial<Given>): Promise<Given> =>
  page.evaluate((what) => {
    const way = loader.modules[
      './src/shell/navigation/way.ts'
    ] as typeof import('../src/shell/navigation/way.ts');
    return Object.assign(way.pageOf(fernlight.data.scrid)?.given as Given, what);
  }, change as object) as Promise<Given>;

/** Logs the demo customer in and opens a service as the dashboard's menu does. */
export async function openService(openApp: OpenApp, label: string, screen: string): Promise<Page> {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await page.evaluate((name) => fernlight.app.launchMenu(name), label);
  await onScreen(page, screen);
  return page;
}

/** Opens a screen from the menu of services. */
export async function openFromServices(page: Page, label: string | RegExp, screen: string): Promise<void> {
  await open(page, 'Services');
  await tap(page, label);
  await onScreen(page, screen);
}

/** Waits for a heading, of a result for instance. */
export const seeTitle = (page: Page, name: string): Promise<void> =>
  expect(page.getByRole('heading', { name })).toBeVisible();

/**
 * Turns a chooser to its next card. The first one is selected anyway, so only another one shows whether a customer's
 * choice counts.
 */
export async function turnTo(page: Page, chooser: string, text: string): Promise<void> {
  const cards = page.locator(`.pt-page-current #${chooser} .swiper`);
  const front = cards.locator('.swiper-slide-active');
  await front.waitFor();
  await cards.press('ArrowRight');
  await expect(front).toContainText(text);
}

/** What the page says is missing or wrong. */
export const alerts = (page: Page) => page.locator('.pt-page-current [role=alert]:visible');

/** The page of a partner, which the container shows above the app. */
export const partnerPage = (page: Page) => page.frameLocator('iframe[name=webview]');

/** Taps a button of the page or of a sheet in it, once no other page is on its way. */
export async function tap(page: Page, name: string | RegExp): Promise<void> {
  await isReady(page);
  await press(page.locator('.pt-page-current').getByRole('button', { name, exact: true }));
}

async function press(button: Locator): Promise<void> {
  await isRead(button);
  await button.click();
}

/**
 * Waits for a control as somebody who reads what has appeared. By then it takes taps: at first it doesn't, because they
 * could be the second half of a double tap, and a test needn't wait that long.
 */
export async function isRead(control: Locator): Promise<void> {
  await control.waitFor();
  await control.evaluate(() => {
    for (const shown of document.querySelectorAll('.arriving')) shown.classList.remove('arriving');
  });
}

/** Presses the back key once the app listens to it: it doesn't while it is busy, or while a page moves in. */
export async function pressBack(page: Page): Promise<void> {
  await isReady(page);
  await onPhone(page, (phone) => phone.pressBack());
}

/** The text of the message that covers the app. */
export const message = (page: Page) => page.locator('#popup_content');

/** Answers the message by the caption of a button. */
export const answer = (page: Page, caption: string): Promise<void> =>
  press(page.locator('#popup_container').getByRole('button', { name: caption }));

/** Reads a message, whole unless a pattern is given, and answers it: with its first button unless another is named. */
export async function read(page: Page, text: string | RegExp, caption?: string): Promise<void> {
  await expect(message(page)).toHaveText(text);
  await (caption ? answer(page, caption) : press(page.locator('#popup_ok')));
}

/** Fills fields by their labels, once no answer is on its way that could write into them. */
export async function fill(page: Page, values: Record<string, string>): Promise<void> {
  await isReady(page);
  for (const [label, value] of Object.entries(values)) {
    const field = page.locator('.pt-page-current').locator(page.getByLabel(label, { exact: true }));
    await field.fill(value);
  }
}

/** The same where several fields have one label. */
export async function fillById(page: Page, values: Record<string, string>): Promise<void> {
  await isReady(page);
  for (const [id, value] of Object.entries(values)) await page.locator(`#${id}`).fill(value);
}

/**
 * Types where the cursor stands, as people do: "1358⌫790" takes a digit back, and "2000⇤⌫3" replaces the first one. Only an
 * iPhone's keys have names.
 */
export async function typeKeys(page: Page, keys: string): Promise<void> {
  const isIphone = page.url().includes('device=IOS');
  const browser = await page.context().newCDPSession(page);
  const send = (type: 'rawKeyDown' | 'keyUp', commands: string[] = []) =>
    browser.send('Input.dispatchKeyEvent', {
      type,
      commands,
      key: 'Unidentified',
      windowsVirtualKeyCode: 229,
    });
  for (const key of keys) {
    if (key === '⇤') {
      await page.evaluate(() => (document.activeElement as HTMLInputElement).setSelectionRange(1, 1));
    } else if (isIphone) {
      await (key === '⌫' ? page.keyboard.press('Backspace') : page.keyboard.type(key));
    } else {
      await send('rawKeyDown', key === '⌫' ? ['deleteBackward'] : []);
      if (key !== '⌫') await page.keyboard.insertText(key);
      await send('keyUp');
    }
  }
  await browser.detach();
}

/**
 * Ticks a box or a choice once it can be seen. Before a view appears, it may still hold its old state, and is then set
 * up again.
 */
export async function tick(control: Locator): Promise<void> {
  await isRead(control);
  await control.check();
}

/** Chooses from the list that a field opens. A message may follow at once. */
export async function pick(page: Page, field: string, choice: string | RegExp): Promise<void> {
  await page.locator(`#${field}`).click();
  const item = page.getByRole('button', { name: choice });
  const list = page.getByRole('dialog').filter({ has: item });
  await press(list.getByRole('button', { name: choice }));
  await expect(list).toHaveCount(0);
}

/** The first and the last day that the calendar of a field offers, as "2026-01-31". */
export async function daysOffered(page: Page, field: string): Promise<string[]> {
  await isReady(page);
  await page.locator(`#${field}`).click();
  const calendar = page.locator('calendar-date');
  const days = await calendar.evaluate(({ min, max }: InstanceType<typeof CalendarDate>) => [min, max]);
  await pressBack(page);
  await expect(calendar).toHaveCount(0);
  return days.map((day) => day ?? '');
}

/** Enters a day without opening the calendar. */
export const enterDay = (page: Page, field: string, day: string): Promise<void> =>
  page.locator(`#${field}`).evaluate((input: HTMLInputElement, text) => {
    input.value = text;
    input.dispatchEvent(new Event('change', { bubbles: true }));
  }, day);

const photo: Buffer = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/** A picture of gravel, which can hardly be compressed. */
export function gravel(width: number, height = width): Buffer {
  const header = Buffer.alloc(54);
  header.write('BM');
  for (const [at, value] of [
    [10, 54],
    [14, 40],
    [18, width],
    [22, height],
    [26, 1 + (24 << 16)],
  ]) {
    header.writeUInt32LE(value, at);
  }
  return Buffer.concat([header, randomBytes(width * height * 3)]);
}

/** Taps what opens the camera or the gallery, and chooses a picture there, a good one unless given. */
export async function choosePicture(
  page: Page,
  button: Locator,
  { name = 'my.photo.PNG', buffer = photo } = {},
): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await button.click();
  await (await chooser).setFiles({ name, mimeType: 'image/png', buffer });
}

/** The buttons of a field that take a picture. */
const source = (name: string) => (page: Page, field: string) =>
  page.getByRole('group', { name: field, exact: true }).getByRole('button', { name });
export const camera = source('Camera');
export const gallery = source('Gallery');

/** Gives a field a picture and waits until it has arrived. */
export async function addPicture(page: Page, field: string): Promise<void> {
  await choosePicture(page, gallery(page, field));
  await expect(page.getByRole('img', { name: field, exact: true })).toBeVisible();
  await isReady(page);
}

/** Types a login PIN, the demo customer's unless given, with a slip as it happens to everybody. */
export async function typeLoginPin(page: Page, pin = demoPin): Promise<void> {
  await page.locator('#loginPin_1').click();
  await typeKeys(page, `${pin.slice(0, 3)}8⌫${pin.slice(3)}`);
}

/** Logs the demo customer in and waits until the dashboard can be used. */
export async function logIn(page: Page): Promise<void> {
  await onScreen(page, 'Login');
  await typeLoginPin(page);
  await atHome(page);
}

/** Lets the app take somebody for logged in, where a test needs no more of a session than that. */
export const letIn = (page: Page): Promise<void> =>
  page.evaluate(() => {
    const path = './src/runtime/server/mark.ts';
    (loader.modules[path] as typeof import('../src/runtime/server/mark.ts')).markLogin(true);
  });

export async function atHome(page: Page): Promise<void> {
  await onScreen(page, 'LandingPage');
  await expect(page.locator('#landing_savings_row_main_div .swiper-slide-active')).toBeVisible();
}

/** Enters an OTP where the app asks for one alone: the one in the last SMS, which comes with the question. */
export async function enterOtp(page: Page, otp?: string, button = 'Verify'): Promise<void> {
  const field = page.getByLabel('OTP', { exact: true });
  await field.waitFor();
  await field.fill(otp ?? (await receivedOtp(page)));
  await tap(page, button);
}

/** Types where the app puts the cursor, once it stands in an empty field. */
export async function typeAtCursor(page: Page, text: string): Promise<void> {
  await expect(page.locator('.pt-page-current input:focus')).toHaveValue('');
  await page.keyboard.type(text);
}

/** Types an MPIN into the sheet that asks for nothing else. */
export const typeMpin = (page: Page, digits = demoMpin): Promise<void> => typeAtCursor(page, digits);

/** Enters MPIN and OTP, once the panel is open. */
export async function authorise(page: Page): Promise<void> {
  await expect(page.getByRole('heading', { name: 'Authorise' })).toBeVisible();
  await isReady(page);
  const boxes = page.locator('#auth_mpin_val_row_sec_row_div');
  await isRead(boxes);
  await boxes.click();
  await page.keyboard.type(demoMpin);
  await page.locator('#auth_otp_main_div_sec_row_div').click();
  await page.keyboard.type('12345678');
  await tap(page, 'Submit');
}
