/*
 * Compares the pictures shown on a page with those that were uploaded, while photos are taken,
 * refused, lost and removed. The script gives each upload a numbered name, and `filed` returns the
 * names now valid after matching their content with the images on show. A second test covers the
 * fault message at a field and a photo without a size limit.
 */
import { PictureField } from '../../src/kit/pictureField/PictureField.tsx';
import { expect, onPhone, test } from '../desk.ts';
import { camera, choosePicture, gallery, gravel, isReady, read } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('the bank has just the pictures that the page shows', async ({ openApp }) => {
  const page = await openApp({ device: 'IOS' });
  const limit = { kilobytes: 500, text: 'Document image size should be less than 500 Kb.' };
  // The count rises with each attempt to send, even one that fails, so a name like 'front4' tells
  // which attempt it came from. When `sendToServer` fails, `send` returns undefined instead of a
  // name.
  await addScreen(page, 'Proof', {
    body: (
      <main class="page-body">
        {['front', 'back'].map((id) => (
          <PictureField id={id} label={id} limit={limit} />
        ))}
      </main>
    ),
    script: `{
      const { definePictureUpload } = loader.modules['./src/kit/pictureField/pictureField.ts'];
      const { sendToServer } = loader.modules['./src/shell/documents/upload.ts'];
      let count = 0;
      const sent = definePictureUpload({
        async send(id, { filePath }) {
          const name = id + (count += 1);
          return (await sendToServer(filePath, name)) ? name : undefined;
        },
      });
      fernlight.app.seen = (id) => [sent(id), phone.uploaded[sent(id)]];
    }`,
  });
  await launch(page, 'Proof');
  /** The bank's names for the pictures on the page. Their content must be the same. */
  const filed = async () => {
    await isReady(page);
    const names = [];
    for (const id of ['front', 'back']) {
      const [name, content] = await page.evaluate((field) => fernlight.app.seen(field), id);
      const shown = await page.locator(`#${id} img`).getAttribute('src');
      // The part of the `src` after the comma is the content, which must equal what was uploaded
      // under that name. For a removed picture both sides are undefined.
      expect(shown?.split(',')[1]).toBe(content);
      names.push(name);
    }
    return names;
  };

  // The phone keeps every photo in the same file.
  for (const id of ['back', 'front']) {
    await choosePicture(page, camera(page, id), { buffer: gravel(40) });
    await expect(page.getByRole('img', { name: id })).toBeVisible();
  }
  // 'back' was photographed first and so has number 1. Its content must still be its own after the
  // photo for 'front' has gone through the same file.
  expect(await filed()).toEqual(['front2', 'back1']);
  // Above the limit of 500, so the photo is refused before it is sent. The earlier picture stays,
  // and no number is used up.
  await choosePicture(page, camera(page, 'front'), { buffer: gravel(1500) });
  await read(page, limit.text);
  expect(await filed()).toEqual(['front2', 'back1']);
  // In flight mode the upload is tried and fails. This uses up number 3, but the field keeps the
  // picture that the bank already has.
  await onPhone(page, (phone) => Object.assign(phone, { flightMode: true }));
  await choosePicture(page, gallery(page, 'front'), { buffer: gravel(40) });
  expect(await filed()).toEqual(['front2', 'back1']);
  await onPhone(page, (phone) => Object.assign(phone, { flightMode: false }));
  await choosePicture(page, gallery(page, 'front'), { buffer: gravel(40) });
  // Number 4, because the failed attempt took 3 and the oversized photo took none.
  await expect.poll(filed).toEqual(['front4', 'back1']);
  await page.locator('#back').getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByRole('img', { name: 'back' })).toBeHidden();
  expect(await filed()).toEqual(['front4', undefined]);
});

test('a missing photo is named at its buttons; without a limit, a photo may be large', async ({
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
  // The field has to be on the page before a fault can be shown at it.
  await camera(page, 'Front of the card').waitFor();
  await page.evaluate(() => {
    const rules = loader.modules['./src/kit/rules/rules.ts'] as typeof import('../../src/kit/rules/rules.ts');
    rules.showFault('front' as never, 'Please add a photo');
  });
  await expect(camera(page, 'Front of the card')).toHaveAccessibleDescription('Please add a photo');
  await choosePicture(page, camera(page, 'Front of the card'), { buffer: gravel(1500) });
  const preview = page.getByRole('img', { name: 'Front of the card' });
  await expect(preview).toBeVisible();
  const [, content] = (await preview.getAttribute('src'))!.split(',');
  // The decoded photo is still larger than 1,048,576 bytes, so it was not shrunk on its way to the
  // preview.
  expect(Buffer.from(content, 'base64').length).toBeGreaterThan(1024 * 1024);
});
