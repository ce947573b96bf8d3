/*
 * Runs the timer of a generated code on a clock that the test moves. The added screen starts the
 * timer with the `ActiveTime` that the app has got, and its callback puts the class `expired` on
 * the body.
 */
import { renderToString } from 'preact-render-to-string';
import { Validity } from '../../src/kit/validity/Validity';
import { expect, test } from '../desk';
import { addScreen } from '../runtime/screens';

test('a registered phone shows a code for as long as it is valid', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'ViewRegisteredPIN', {
    body: renderToString(<Validity id="auth_otp_timer" />),
    script: `
      const { showValidity } = loader.modules['./src/kit/validity/validity.ts'];
      showValidity('auth_otp_timer', Number(Qzr.QRorPINData.ActiveTime), () => document.body.classList.add('expired'));`,
  });
  await page.clock.install();
  await page.evaluate(() => {
    fernlight.util.store('QRORPINGENSCR', 'ViewRegisteredPIN');
    Qzr.QRorPINData.QRCode = 'kept';
    void fernlight.app.common.RegngeneratepinorQRcode('AlphaNumericGeneration');
  });
  const time = page.getByRole('timer');
  await time.waitFor();
  expect(await page.evaluate(() => Qzr.QRorPINData)).toMatchObject({ QRCode: 'kept', ActiveTime: '120' });
  // The text is one second behind the clock: after 1 second it still shows all 120, after 56 it
  // shows 120 - 55 = 65, and 121 seconds bring it to zero.
  await page.clock.runFor(1_000);
  await expect(time).toHaveText('2:00');
  await page.clock.runFor(55_000);
  await expect(time).toHaveText('1:05');
  await page.clock.runFor(65_000);
  await expect(time).toHaveText('0:00');
  await expect(page.locator('body')).toHaveClass(/expired/);
});
