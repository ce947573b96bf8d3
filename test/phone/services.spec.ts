/*
 * Puts questions to the phone's services from inside the app and checks the answers, from files
 * and pictures to sounds, codes and SMS. Most tests use one helper that runs the app's own
 * askPhone in the page and brings its result back. Where a test must act while a question is open,
 * such as choosing a file or moving the clock, it starts the question first and awaits it later.
 * The last test opens the desk's own page, which holds the app in a frame.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import type * as bridge from '../../src/bridge/askPhone.ts';
import { seal } from '../../standin/sealed.ts';
import { expect, onPhone, test } from '../desk.ts';
import { onScreen } from '../hands.ts';

/**
 * The bridge is imported for its types alone. The function that runs is the page's own, taken from
 * its loader, so it shares the app's state.
 */
type Question = Parameters<typeof bridge.askPhone>;

/** Asks a service of the phone as the app's own modules do. */
function ask(page: Page, ...question: Question): ReturnType<typeof bridge.askPhone> {
  // The question crosses into the page as serialised data, so it can't carry functions or other
  // live objects.
  return page.evaluate((asked) => {
    const { askPhone } = loader.modules['./src/bridge/askPhone.ts'] as typeof bridge;
    return askPhone(...asked);
  }, question);
}

const picture = 'src/theme/img/info.png';

test('a question gets its answer or its refusal, and leaves nothing behind', async ({ openApp }) => {
  const page = await openApp();
  expect(await ask(page, 'device', {})).toEqual({
    ok: true,
    reply: { osVersion: '14', connectionType: 'MOBILE' },
  });
  // An empty action is refused with a popup, which is closed before the next question is asked.
  expect(await ask(page, 'camera', { action: '' })).toEqual({ ok: false, reply: {} });
  await page.locator('#popup_ok').click();
  expect(await ask(page, 'getfileSize', { filePath: 'nowhere' })).toEqual({
    ok: false,
    reply: { errorMessage: 'File not found' },
  });
  // The answers object holds the callbacks of open questions, so it must be empty again after
  // successes and refusals alike.
  await expect.poll(() => page.evaluate(() => Object.keys(fernlight.plugin.answers))).toEqual([]);
  // Nobody waits for a second answer. It is no fault of the app.
  await page.evaluate(() => fernlight.plugin.answers.done1({}));
  // What a screen would do with its answer must not happen on the next one.
  await page.evaluate(() => {
    const { askPhone } = loader.modules['./src/bridge/askPhone.ts'] as typeof bridge;
    // The question isn't awaited, so the screen changes while its answer is still due.
    void askPhone('device', {}).then(() => document.body.setAttribute('data-heard', ''));
    void fernlight.util.launchScreen('LocatorMenu', 9);
  });
  await onScreen(page, 'LocatorMenu');
  await expect.poll(() => page.evaluate(() => Object.keys(fernlight.plugin.answers))).toEqual([]);
  // This comes after the answers have emptied; earlier, a missing attribute could just mean that
  // the phone hadn't answered yet.
  await expect(page.locator('body')).not.toHaveAttribute('data-heard');
});

test('a picture has as much time on a slow line as any request', async ({ openApp }) => {
  const page = await openApp();
  // The clock is replaced before the upload starts, so that the timers set from then on follow it.
  await page.clock.install();
  await page.evaluate(() => {
    // The upload is answered after 175 seconds. The callback arrives as a dotted path, and its
    // last part is the key under which the answer is awaited.
    Android.uploadToServer = (request) => {
      const name = JSON.parse(String(request)).successCallback.split('.').at(-1);
      setTimeout(() => fernlight.plugin.answers[name]({}), 175_000);
      return '';
    };
  });
  // Awaiting this here would never end, because the answer comes only once the clock is moved on.
  const sent = ask(page, 'sendFileToServer', { filePath: 'photo.jpg' });
  await page.clock.runFor(175_000);
  expect(await sent).toMatchObject({ ok: true });
});

test('the phone gives a picture from the camera and the gallery', async ({ openApp }) => {
  const page = await openApp();
  // The chooser is read when this function is called, not when it is defined, so each call uses
  // the wait that was set up last.
  const choose = async (question: ReturnType<typeof ask>) => {
    await (await chooser).setFiles(picture);
    return (await question).reply as Record<string, string | number>;
  };
  // The wait must begin before the question, or the event could pass unnoticed.
  let chooser = page.waitForEvent('filechooser');
  const taken = await choose(
    ask(page, 'camera', { action: 'base64', fileName: 'profPic', sourceType: 'Camera' }),
  );
  expect(taken.path).toMatch(/^[^.]+\.jpg$/);
  // A JPEG begins with these three bytes, so the chosen PNG has been converted on its way through
  // the camera.
  expect(Buffer.from(String(taken.encodedImage), 'base64').subarray(0, 3)).toEqual(
    Buffer.from([0xff, 0xd8, 0xff]),
  );

  chooser = page.waitForEvent('filechooser');
  const browse = { fileCategory: 'PHOTO', filter: '.jpg,.png', location: '', openFile: 'N' };
  const { filePath, fileSize } = await choose(ask(page, 'filebrowser', browse));
  const content = await readFile(picture);
  // The size is in kilobytes and has to be right to within 0.05.
  expect(fileSize).toBeCloseTo(content.length / 1024, 1);
  // The path from the file browser must work as input here, and the bytes come back unconverted,
  // unlike a camera picture.
  const { reply } = await ask(page, 'fileToBase64', { filePath: String(filePath) });
  expect(reply).toEqual({ baseString: content.toString('base64') });
});

test('a paid bill is heard; the bank can seal a text for the phone alone', async ({ openApp }) => {
  const page = await openApp();
  // The wait is set up first because the sound is requested as soon as it is played.
  const sound = page.waitForResponse('**/BharatConnectAudio.wav');
  // No page may make a sound before it has been touched.
  await page.mouse.click(5, 5);
  await page.evaluate(() => fernlight.app.common.BharatConnectAudioPlay());
  expect((await sound).ok()).toBe(true);
  await expect.poll(() => onPhone(page, (phone) => phone.played)).toEqual(['BharatConnectAudio']);

  // The same key seals the text here and goes along in the request, so the phone can open it.
  const key = await page.evaluate(() => fernlight.plugin.serverToken());
  const request = { id: '10234567', key, stringToDecrypt: seal('{"custName":"Asha"}', key) };
  expect(await ask(page, 'decryptData', request)).toMatchObject({
    reply: { decryptedString: '{"custName":"Asha"}' },
  });
});

test('a code that the phone has drawn can be read from a picture', async ({ openApp }) => {
  const page = await openApp();
  const message = 'upi://pay?pa=asha@mavro&pn=Asha Rao';
  const { reply } = await ask(page, 'barcodeGen', { message });
  const file = {
    base64: String(Object(reply).encodedImage),
    extension: 'jpg',
    fileName: 'code',
    filePath: 'docs',
  };
  const saved = await ask(page, 'saveBase64ToPdf', file);
  // The reply to saving the file serves unchanged as the next question, so its fields have to be
  // the ones that reading a code expects.
  expect(await ask(page, 'barcodeFromGallery', saved.reply)).toEqual({
    ok: true,
    reply: { decodedData: message },
  });
});

test("an SMS shows on the phone, reaches a listening app and is in nobody's way", async ({ openApp }) => {
  const page = await openApp();
  await page.evaluate(() => {
    fernlight.app.heard = [];
    fernlight.app.smsReceive = (...sms: string[]) => fernlight.app.heard.push(sms);
    fernlight.plugin.startSMSListener();
  });
  await onPhone(page, (phone) => phone.receiveSms('MAVRO', '123456 is your OTP'));
  // Not every phone knows the sender.
  await onPhone(page, (phone) =>
    phone.callApp('fernlight.plugin.smsReceive', { number: null, message: 'Hi' }),
  );
  await expect
    .poll(() => page.evaluate(() => fernlight.app.heard))
    .toEqual([
      ['MAVRO', '123456 is your OTP'],
      ['', 'Hi'],
    ]);
  // The point lies near the top of the page. Null means that the element there isn't inside an
  // aside, so a tap would reach the app.
  const topmost = await page.evaluate(() => document.elementFromPoint(180, 30)?.closest('aside'));
  expect(topmost).toBeNull();
  await page.evaluate(() => fernlight.plugin.stopSMSListener());
  await onPhone(page, (phone) => phone.receiveSms('SHOP', 'Sale!'));
  // A full question and answer gives the last SMS time to arrive, so that a count still at two
  // means it wasn't heard.
  await ask(page, 'device', {});
  await expect.poll(() => page.evaluate(() => fernlight.app.heard)).toHaveLength(2);
});

test('a wide window shows the phone on a desk, with its messages beside it', async ({ desk, page }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await page.goto(`${desk.address}/?language=hi`);
  const phone = page.frameLocator('iframe');
  await expect(phone.locator('#scr_SignUp_main')).toBeVisible();
  // The first frame is the page itself and the second is the phone. It exists by now, since its
  // sign-up screen has been seen.
  const frame = page.frames()[1];
  // The language was given to the outer address, so the desk must have handed it on to the app.
  expect(await frame.evaluate(() => fernlight.user.language)).toBe('hi');
  await frame.evaluate("phone.receiveSms('MAVRO', '123456 is your OTP')");
  await expect(page.locator('aside')).toContainText('123456 is your OTP');
  await page.setViewportSize({ width: 412, height: 915 });
  await expect(page.locator('aside')).toBeHidden();
});
