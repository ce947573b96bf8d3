/*
 * Reads the manual the way a customer does: chapters, then sections, then a document in a viewer
 * above them, with back undoing one level at a time. The bank's answers are then spoilt to see
 * that the list survives them. The second test watches the phone's protection against screenshots
 * come and go with the screens.
 */
import { demoUser, expect, onPhone, requestsTo, test } from '../desk.ts';
import { atHome, logIn, onScreen, open, pressBack, read, tap } from '../hands.ts';

test('a chapter of the manual opens in the app and is read page by page', async ({ desk, openApp }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  const sent = requestsTo(page, 'userManualpdfDownload');
  // "void" keeps the evaluation from waiting for whatever the call returns; the next line waits
  // for the screen instead.
  await page.evaluate(() => void fernlight.app.userManualpdfDownload());
  await onScreen(page, 'UserManual');
  await expect(page.locator('#fgp_chapters_main .list-row-title:visible')).toHaveText([
    'First steps',
    'Payments',
    'Cards',
  ]);
  await tap(page, 'Payments');
  await expect(page.locator('#header_title')).toHaveText('Payments');
  await expect(page.locator('#fgp_sections_main .list-row-title:visible')).toHaveText([
    'To your own accounts',
    'To payees',
    'Bills',
  ]);
  await tap(page, 'To payees');
  const viewer = page.locator('#pdfDialog');
  await expect(viewer).toContainText('Page: 1 of 2');
  // The request names the place of the chosen chapter, and the file after the title of the
  // section.
  expect(sent.at(-1)).toEqual({ LOCATION: '/manual/2', PDF_NAME: 'To payees.pdf' });
  // Screen readers get the text. Everybody else must see something drawn on the page.
  await expect(viewer).toContainText('Tap what you need');
  // Each pixel has four bytes, for red, green, blue and opacity. Opaque white is 255 in all of
  // them, so a single other value means that the page isn't plain white.
  const isBlank = () =>
    viewer.locator('canvas').evaluate((canvas: HTMLCanvasElement) => {
      const { data } = canvas.getContext('2d')!.getImageData(0, 0, canvas.width, canvas.height);
      return data.every((value) => value === 255);
    });
  expect(await isBlank()).toBe(false);
  const paper = viewer.locator('.pdf-paper');
  // The page is wider than the phone, or its text would be too small to read.
  expect(await paper.evaluate((box) => box.scrollWidth / box.clientWidth)).toBeGreaterThan(1.8);
  await tap(page, 'Next');
  await expect(viewer).toContainText('Page: 2 of 2');
  await expect(viewer.getByRole('button', { name: 'Next' })).toBeDisabled();

  // Calls the app's handler for the back key directly. It closes only the viewer: the sections are
  // still there, and the next Back leads from them to the chapters.
  await page.evaluate(() => globalThis.backPressed?.());
  await expect(viewer).toBeHidden();
  await tap(page, 'Back');
  await expect(page.locator('#header_title')).toHaveText('User Manual');
  desk.bank.orderFault(testId, 'userManualpdfDownload', {
    body: { statusCode: '1', error: 'Being revised.' },
  });
  await tap(page, 'First steps');
  await read(page, 'Being revised.');
  // The code reports success, but the content is no document that can be shown. The app has to
  // answer with a message, and Back must still work after it.
  desk.bank.orderFault(testId, 'userManualpdfDownload', { body: { statusCode: '0', PDFBase64: 'AAAA' } });
  await tap(page, 'First steps');
  await page.locator('#popup_ok').click();
  await tap(page, 'Back');
  await atHome(page);
});

test('an iPhone takes no screenshots of the manual or of UPI, but of any screen after them', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser, device: 'IOS' });
  // Polled, since the phone hears of the change of screen with a delay.
  const isShielded = (wanted: boolean) =>
    expect.poll(() => onPhone(page, (phone) => phone.isShielded)).toBe(wanted);
  await logIn(page);
  await open(page, 'DownloadMenu');
  await tap(page, 'Manuals');
  await onScreen(page, 'UserManual');
  await isShielded(true);
  await pressBack(page);
  await onScreen(page, 'DownloadMenu');
  await isShielded(false);

  await page.evaluate(() => fernlight.app.launchMenu('UPI'));
  await onScreen(page, 'UPI_Menu');
  await isShielded(true);
  // Leaves by opening another screen instead of going back; the protection has to end either way.
  await open(page, 'LandingPage');
  await isShielded(false);
});
