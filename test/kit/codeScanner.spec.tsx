/*
 * Opens a screen with a code scanner on a simulated phone and checks which texts reach the app
 * from the camera and from pictures. The screen's script collects what the scanner reads in
 * fernlight.app.heard, and the tests poll that list from outside the page. Pictures go in through
 * the file chooser, codes for the camera through the phone object. The tests about a refused
 * camera take the access away before the screen is launched.
 */
import type { Page } from '@playwright/test';
import { CodeScanner } from '../../src/kit/codeScanner/CodeScanner.tsx';
import { Screen } from '../../src/kit/page/Screen.tsx';
import { expect, onPhone, test } from '../desk.ts';
import { choosePicture, read, tap } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/**
 * The value of `more` is pasted as source text into the options of defineCodeScanner, so it has to
 * be valid inside an object literal. It runs in the page and can't reach variables of the test.
 */
const scannerScreen = (more = '') => ({
  body: (
    <Screen title="Scan">
      <CodeScanner pick="pickCode">Hold the phone over the code.</CodeScanner>
    </Screen>
  ),
  script: `
    const { defineCodeScanner } = loader.modules['./src/kit/codeScanner/codeScanner.ts'];
    fernlight.app.heard = [];
    const scanner = defineCodeScanner({
      read: (text) => fernlight.app.heard.push(text),
      ${more}
    });
    fernlight.app.pickCode = scanner.pick;
    fernlight.app.Scanner_Shown = scanner.start;`,
});

const heard = (page: Page) => page.evaluate(() => fernlight.app.heard);
const isScanning = (page: Page) => expect.poll(() => onPhone(page, (phone) => phone.isScanning)).toBe(true);
const pickPicture = (page: Page, buffer: Buffer) =>
  choosePicture(page, page.getByRole('button', { name: 'Choose a picture' }), { buffer });

/**
 * The phone's own barcodeGen draws the code, so the text given there is the one the scanner must
 * later report.
 */
async function pictureOfCode(page: Page): Promise<Buffer> {
  const drawn = await page.evaluate(async () => {
    const { askPhone } = loader.modules[
      './src/bridge/askPhone.ts'
    ] as typeof import('../../src/bridge/askPhone.ts');
    const { reply } = await askPhone('barcodeGen', { message: 'from a picture' });
    return 'encodedImage' in reply ? reply.encodedImage : '';
  });
  // As large as a photo of today's phones.
  return Buffer.concat([Buffer.from(drawn, 'base64'), Buffer.alloc(2 ** 21)]);
}

test('a code is read once from the camera or a picture; without one the camera goes on looking', async ({
  openApp,
}) => {
  const page = await openApp();
  await addScreen(page, 'Scanner', scannerScreen());
  await launch(page, 'Scanner');
  // The wait has to begin before the click, or the chooser could open before anyone listens for
  // it.
  const gallery = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose a picture' }).click();
  await (await gallery).element().dispatchEvent('cancel');
  await isScanning(page);
  // A screenshot of the scanner screen is a readable picture without a code in it, which leads to
  // the message and back to scanning.
  await pickPicture(page, await page.screenshot());
  await read(page, 'Please check your QR Code.');
  await isScanning(page);
  await onPhone(page, (phone) => phone.showCode('first'));
  // The scan ended with 'first', so this code must not be heard. The exact list at the end of the
  // test would show it.
  await onPhone(page, (phone) => phone.showCode('second'));

  await pickPicture(page, await pictureOfCode(page));
  await expect.poll(() => heard(page)).toEqual(['first', 'from a picture']);
});

test('without the camera, a picture of the code is enough', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Scanner', scannerScreen());
  await onPhone(page, (phone) => {
    phone.cameraAccess = false;
  });
  await launch(page, 'Scanner');
  await expect(page.getByRole('status')).toContainText('Please allow Mavro to use the camera');
  await pickPicture(page, await pictureOfCode(page));
  await expect.poll(() => heard(page)).toEqual(['from a picture']);
  await onPhone(page, (phone) => {
    phone.cameraAccess = true;
  });
  await tap(page, 'Try again');
  await isScanning(page);
});

for (const [device, text] of [
  ['ANDROID', 'Kindly enable CAMERA permissions in settings and try again.'],
  ['IOS', 'Please Enable Camera Permisson and check.'],
] as const) {
  test(`the customer reads why the camera may not be used (${device})`, async ({ openApp }) => {
    const page = await openApp({ device });
    // This handler writes into the same list as `read`, so exactly ['failed'] also proves that no
    // code was read.
    await addScreen(page, 'Scanner', scannerScreen("failed: () => fernlight.app.heard.push('failed')"));
    await onPhone(page, (phone) => {
      phone.cameraAccess = false;
    });
    await launch(page, 'Scanner');
    await expect(page.locator('#popup_content')).toContainText(text);
    await page.locator('#popup_ok').click();
    await expect.poll(() => heard(page)).toEqual(['failed']);
  });
}
