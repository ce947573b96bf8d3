import type { Page } from '@playwright/test';
import { PictureField } from '../../src/kit/pictureField/PictureField.tsx';
import { expect, test } from '../desk.ts';
import { choosePicture, gravel, read } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

const source = (page: Page, name: string) => page.getByRole('button', { name });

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

  await choosePicture(page, source(page, 'Camera'), { buffer: photo });
  await expect(preview).toBeVisible();
  await choosePicture(page, source(page, 'Gallery'), { buffer: Buffer.alloc(501 * 1024) });
  await read(page, limit.text);
  await expect.poll(() => seen()).toEqual(['jpg']);
  await choosePicture(page, source(page, 'Gallery'), { buffer: photo });
  await expect.poll(seen).toEqual(['jpg', 'png']);
  await page.getByRole('button', { name: 'Remove' }).click();
  await expect(preview).toBeHidden();
  await expect.poll(() => seen()).toEqual(['jpg', 'png', undefined]);
});

test('a photo may be larger than a picture of the gallery if the field sets no limit', async ({
  openApp,
}) => {
  const page = await openApp();
  const body = (
    <main class="page-body">
      <PictureField id="front" label="Front of the card" />
    </main>
  );
  await addScreen(page, 'Proof', { body });
  await launch(page, 'Proof');
  await choosePicture(page, source(page, 'Camera'), { buffer: gravel(1500) });
  const preview = page.getByRole('img', { name: 'Front of the card' });
  await expect(preview).toBeVisible();
  const [, content] = (await preview.getAttribute('src'))!.split(',');
  expect(Buffer.from(content, 'base64').length).toBeGreaterThan(1024 * 1024);
});
