/*
 * Covers files on their way in and out: the order of tickets, a picture picked for the bank, and a
 * receipt shared or saved. The picture and receipt tests run in the app; the receipt test also
 * changes what Android does in the page, to play phones that stay silent or fail. The pick helper
 * fills the global picked, from which its test reads what the screen got.
 */
import type { Page } from '@playwright/test';
import type * as pictures from '../../src/shell/documents/pictures.ts';
import { timesorting } from '../../src/shell/documents/serviceRequests.ts';
import type * as upload from '../../src/shell/documents/upload.ts';
import { expect, onPhone, test } from '../desk.ts';
import { isReady, read } from '../hands.ts';

test('tickets are sorted newest first', () => {
  const times = ['25/03/2024 10:00:00', '02/01/2025 09:00:00', '25/03/2024 18:30:00'];
  const tickets = times.map((Time) => ({ Time }));
  // The array is sorted in place and returned. As the day comes first, comparing the plain text
  // would put 25/03/2024 ahead of 02/01/2025.
  expect(timesorting(tickets)).toBe(tickets);
  expect(tickets.map(({ Time }) => Time)).toEqual([times[1], times[2], times[0]]);
});

/** Lets a screen ask for a picture, and picks one of this size. What the screen gets is in `picked`. */
async function pick(page: Page, kilobytes: number, isDamaged = false): Promise<void> {
  const start = isDamaged ? Buffer.alloc(0) : await page.screenshot();
  // Listening starts before the picture is asked for. The page code doesn't wait for pickPicture,
  // which can't finish until the file is set below.
  const chooser = page.waitForEvent('filechooser');
  await page.evaluate(() => {
    globalThis.picked = [];
    const { pickPicture } = loader.modules['./src/shell/documents/pictures.ts'] as typeof pictures;
    void pickPicture().then((picture) => picture && picked.push(picture.content, picture.filePath));
  });
  // Zeros fill the file up to the exact size: 1024 gives 1,048,576 bytes, which is still accepted,
  // and 1025 gives 1,024 more. Without a screenshot at the start, nothing but zeros is left, a
  // damaged picture. The screenshot must fit into the size, as a negative length would throw.
  const buffer = Buffer.concat([start, Buffer.alloc(kilobytes * 1024 - start.length)]);
  await (await chooser).setFiles({ name: 'my.card.png', mimeType: 'image/png', buffer });
}

declare global {
  var picked: string[];
}

test('a picked picture reaches the screen and the bank, unless it is too large or damaged', async ({
  openApp,
  page,
}) => {
  // An iPhone passes pictures on as quoted text.
  await openApp({ device: 'IOS' });
  await isReady(page);
  await pick(page, 1024);
  await expect.poll(() => page.evaluate(() => picked)).toHaveLength(2);
  const [content, path] = await page.evaluate(() => picked);
  expect(Buffer.from(content, 'base64').length).toBe(1024 * 1024);

  const filed = await page.evaluate((filePath) => {
    const { uploadPicture } = loader.modules['./src/shell/documents/upload.ts'] as typeof upload;
    Qzr.custDetails.custId = '76543201';
    return uploadPicture({ filePath, docType: 'PAN', serviceName: 'PAN_UPDATE', side: 'Front' });
  }, path);
  expect(filed!.name).toMatch(/^76543201PAN_UPDATEFront\d{12,15}\.jpg$/);
  expect(filed!.id).toBe(`DOC-${filed!.name}`);

  await pick(page, 1, true);
  await read(page, 'This picture is damaged. Please choose another one.');
  await pick(page, 1025);
  await read(page, 'Image size should be less than 1 MB.');
  await expect.poll(() => page.evaluate(() => picked)).toEqual([]);
});

test('a receipt is shared as text or kept as a picture', async ({ openApp, page }) => {
  await openApp();
  const receive = (Type: 'S' | 'D') =>
    page.evaluate((kind) => {
      // The dots and slashes must not reach the saved name, which comes out as receipt-7.jpg.
      const DownloadResponse = { filename: '../receipt/7', base64FileStr: btoa('picture') };
      fernlight.app.CommonFundTransfer.shareMessageFunc({
        Type: kind,
        ShareText: 'Paid 500',
        DownloadResponse,
      });
    }, Type);
  const downloads: string[] = [];
  page.on('download', (download) => downloads.push(download.suggestedFilename()));
  await receive('S');
  await expect.poll(() => onPhone(page, (phone) => phone.shared)).toEqual(['Paid 500']);
  expect(downloads).toEqual([]);
  await receive('D');
  await expect(page.locator('#popup_content')).toHaveText('Receipt Downloaded in Gallery.');
  await expect.poll(() => downloads).toEqual(['receipt-7.jpg']);
  // Still one entry, so saving a receipt shares nothing.
  await expect.poll(() => onPhone(page, (phone) => phone.shared)).toHaveLength(1);

  await page.locator('#popup_ok').click();
  // Some phones never say that a file is open.
  await page.evaluate(() => {
    globalThis.Android.fileOpen = () => '';
  });
  await receive('D');
  await read(page, 'Receipt Downloaded in Gallery.');
  await onPhone(page, (phone) => {
    // Reports the failure through the callback named in the request, as a full phone would.
    globalThis.Android.saveBase64ToPdf = (request) => {
      phone.callApp(JSON.parse(String(request)).failureCallback, { errorMessage: 'No space left' });
      return '';
    };
  });
  await receive('D');
  await expect(page.locator('#popup_content')).toContainText('check that your phone has space left');
  await page.locator('#popup_ok').click();

  // Whatever leads away from the page waits until the file is saved.
  await page.evaluate(() => {
    // With neither callback called, the save never ends, and the body keeps its at-work class.
    globalThis.Android.saveBase64ToPdf = () => '';
  });
  await receive('D');
  await expect(page.locator('body')).toHaveClass(/at-work/);
});
