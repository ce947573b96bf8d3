import { randomBytes } from 'node:crypto';
import type { Page } from '@playwright/test';
import { PictureField } from '../../src/kit/pictureField/PictureField.tsx';
import { expect, test } from '../desk.ts';
import { addScreen, launch } from '../runtime/screens.ts';

async function choose(page: Page, source: string, buffer: Buffer): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: source }).click();
  await (await chooser).setFiles({ name: 'card.png', mimeType: 'image/png', buffer });
}

test('a picture comes from the camera or the gallery, is shown, and can be changed and removed', async ({
  openApp,
}) => {
  const page = await openApp();
  const limit = { kilobytes: 500, text: 'Document image size should be less than 500 Kb.' };
  await addScreen(page, 'Proof', {
    body: (
      <main class="page-body">
        <PictureField id="front" label="Front of the card" limit={limit} on={{ change: 'changed' }} />
      </main>
    ),
    script: `
      const { pickedPicture } = loader.modules['./src/kit/pictureField/pictureField.ts'];
      fernlight.app.seen = [];
      fernlight.app.changed = () => fernlight.app.seen.push(pickedPicture('front')?.extension);`,
  });
  await launch(page, 'Proof');
  const seen = () => page.evaluate(() => fernlight.app.seen);
  const preview = page.getByRole('img', { name: 'Front of the card' });
  const photo = await page.screenshot();

  await choose(page, 'Camera', photo);
  await expect(preview).toBeVisible();
  await choose(page, 'Gallery', Buffer.alloc(501 * 1024));
  await expect(page.locator('#popup_content')).toHaveText(limit.text);
  await page.locator('#popup_ok').click();
  expect(await seen()).toEqual(['jpg']);
  await choose(page, 'Gallery', photo);
  await expect.poll(seen).toEqual(['jpg', 'png']);
  await page.getByRole('button', { name: 'Remove' }).click();
  await expect(preview).toBeHidden();
  expect(await seen()).toEqual(['jpg', 'png', undefined]);
});

/** A picture that can't be compressed, such as one of gravel. */
function gravel(side: number): Buffer {
  const header = Buffer.alloc(54);
  header.write('BM');
  for (const [at, value] of [
    [10, 54],
    [14, 40],
    [18, side],
    [22, side],
    [26, 1 + (24 << 16)],
  ]) {
    header.writeUInt32LE(value, at);
  }
  return Buffer.concat([header, randomBytes(side * side * 3)]);
}

test('a photo may be larger than a picture of the gallery where the field sets no limit', async ({
  openApp,
}) => {
  const page = await openApp();
  const body = (
    <main class="page-body">
      <PictureField id="front" label="Front of the card" width={1500} height={1500} />
    </main>
  );
  await addScreen(page, 'Proof', { body });
  await launch(page, 'Proof');
  await choose(page, 'Camera', gravel(1500));
  const preview = page.getByRole('img', { name: 'Front of the card' });
  await expect(preview).toBeVisible();
  const [, content] = (await preview.getAttribute('src'))!.split(',');
  expect(Buffer.from(content, 'base64').length).toBeGreaterThan(1024 * 1024);
});
