/*
 * Types PIN codes and answers their lookups by hand, late, out of order or not at all. The page
 * keeps each question in `fernlight.app.asked` together with the function that answers it, and the
 * test refers to questions by their position in that list.
 */
import { PinCodeFields } from '../../src/kit/pinCode/PinCodeFields.tsx';
import { expect, test } from '../desk.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('a PIN code brings its state and city, and never those of another one', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Address', {
    body: (
      <main class="page-body">
        <PinCodeFields id="pin" state="state" city="city" run="findPlace" />
      </main>
    ),
    script: `
      const { definePinCode } = loader.modules['./src/kit/pinCode/pinCode.ts'];
      fernlight.app.asked = [];
      const pin = definePinCode('pin', (code) => new Promise((answer) => fernlight.app.asked.push([code, answer])));
      Object.assign(fernlight.app, { findPlace: pin.typed, placeOfPin: pin.place });`,
  });
  await launch(page, 'Address');
  const field = page.getByLabel('PIN code');
  const city = page.getByLabel('City');
  const asked = () => page.evaluate(() => fernlight.app.asked.map(([code]: [string]) => code));
  // Without a name the lookup resolves to undefined, which stands for a lost answer.
  const answer = (question: number, found?: string) =>
    page.evaluate(([at, name]) => fernlight.app.asked[at][1](name && { state: 'Karnataka', city: name }), [
      question,
      found,
    ] as const);

  // Five digits are not a whole code, so nothing is asked.
  await field.fill('56000');
  await expect.poll(() => asked()).toEqual([]);
  await field.fill('560001');
  await field.fill('570001');
  // The second question is answered first. The late answer to the first one, for 560001, must then
  // leave the city alone.
  await answer(1, 'Mysuru');
  await expect(city).toHaveValue('Mysuru');
  await answer(0, 'Bengaluru');
  await expect(city).toHaveValue('Mysuru');
  // Once a digit is gone, the city no longer belongs to what is typed and is hidden.
  await field.fill('57000');
  await expect(city).toBeHidden();

  // The first answer is lost, so the next step asks again.
  await field.fill('580001');
  await answer(2);
  // Not awaited yet, because `place` asks question 3 and waits for its answer, which comes only
  // two steps further down.
  const place = page.evaluate(() => fernlight.app.placeOfPin());
  await expect.poll(asked).toEqual(['560001', '570001', '580001', '580001']);
  await answer(3, 'Dharwad');
  expect(await place).toEqual({ state: 'Karnataka', city: 'Dharwad' });
  await expect(city).toHaveValue('Dharwad');
});
