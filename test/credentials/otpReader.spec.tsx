/*
 * Lets the test's phone receive SMS messages and checks which digits reach the OTP field and the
 * stored `AUTOREADOTPVALUE`. The listener is started anew for each message of the table, which
 * also clears both places, and `AUTOREADFUNCTION` switches the reading on with Y and off with N.
 */
import { renderToString } from 'preact-render-to-string';
import { Field } from '../../src/kit/field/Field.tsx';
import { expect, onPhone, test } from '../desk.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('an OTP is read from an SMS into its field', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'RegisterNew', {
    body: renderToString(<Field id="otpval" kind="number" label="OTP" maxlength={8} />),
  });
  await launch(page, 'RegisterNew');
  await page.getByLabel('OTP').waitFor();
  // The digits must follow the exact words, small and capital letters included. Extra spaces are
  // skipped, and of nine digits the first eight are kept.
  const messages: [text: string, otp: string][] = [
    ['Dear customer, The OTP is 12345678 for your registration.', '12345678'],
    ['The OTP is    4821. Tell it to nobody.', '4821'],
    ['The OTP is 123456 is valid for 2 minutes', '123456'],
    ['The OTP is 123456789', '12345678'],
    ['the otp is 12345678', ''],
    ['Your account was credited with Rs 12345678', ''],
  ];
  const shown = () =>
    page.evaluate(() => {
      const field = document.getElementById('otpval') as HTMLInputElement;
      return [field.value, fernlight.plugin.retrieve('AUTOREADOTPVALUE')];
    });
  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'Y'));
  for (const [text, otp] of messages) {
    await page.evaluate(() => fernlight.app.startsmslistener());
    expect(await shown(), 'nothing is left of the OTP before').toEqual(['', '']);
    await onPhone(page, (phone, message) => phone.receiveSms('MAVROB', message), text);
    // The phone tells the app only after this turn.
    await expect.poll(shown, text).toEqual([otp, otp]);
  }

  await page.evaluate(() => fernlight.util.store('AUTOREADFUNCTION', 'N'));
  await onPhone(page, (phone) => phone.receiveSms('MAVROB', 'The OTP is 12345678'));
  // The last message of the table left the field empty, so the check could pass too early unless
  // the phone gets a turn to deliver this one.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
  await expect.poll(() => shown()).toEqual(['', '']);
});
