import { expect, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen } from '../runtime/screens.ts';

test('only adults whom the bank knows may have their data changed', async ({ openApp }) => {
  const page = await openApp();
  const barOf = (kycCompliant: string, DateofBirth: string) =>
    page.evaluate(
      ([kyc, born]) => {
        Object.assign(Qzr.custDetails, { kycCompliant: kyc, DateofBirth: born });
        return fernlight.app.common.validatecustomer()?.bar;
      },
      [kycCompliant, DateofBirth],
    );
  expect(await barOf('Y', '05-05-1980')).toBeUndefined();
  // A date of birth that cannot be read bars the customer just as a wrong age does.
  expect(await barOf('Y', 'unknown')).toBe('AGE');
  expect(await barOf('N', '05-05-1980')).toBe('KYC');
});

test('the bank says whether it takes a request, and where an earlier one can be seen', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  await addScreen(page, 'ViewTickets');
  const check = (body: object) => {
    desk.bank.orderFault(testId, 'PostLoginWorkflowWrapper', { body });
    // With a message the answer waits until the customer has read it.
    return page.evaluate(async () => {
      const { checkEligibility } = loader.modules[
        './src/shell/documents/serviceRequests.ts'
      ] as typeof import('../../src/shell/documents/serviceRequests.ts');
      // Not awaited here: with a message open it would wait for a click that the test makes only
      // after check has returned.
      const answer = checkEligibility('PAN_UPDATE');
      const isAsking = () => document.getElementById('popup_container')?.checkVisibility();
      // Looks every 20 ms whether the message is visible, and stops looking once it is.
      const asked = new Promise((resolve) => {
        const verdict = setInterval(() => {
          if (!isAsking()) return;
          clearInterval(verdict);
          resolve(undefined);
        }, 20);
      });
      // Whichever comes first ends the check: true or false from an answer without a message,
      // undefined once a message shows.
      return Promise.race([answer.then(Boolean), asked]);
    });
  };
  const box = page.locator('#popup_container');
  expect(await check({ appRes: { Status: '0' } })).toBe(true);
  await check({ appRes: { Status: '7', ErrorMessage: 'Not for you.' } });
  await expect(box).toContainText('Not for you.');
  await expect(box.getByRole('button')).toHaveText(['OK']);
  await box.getByRole('button').click();
  // A refusal can also come without appRes, with its text in errormessage.
  await check({ status: 'failure', errormessage: 'Closed today.' });
  await expect(box).toContainText('Closed today.');
  await box.getByRole('button').click();
  // Status 5 turns the message into a question, and Yes leads to the earlier request.
  await check({ appRes: { Status: '5', ErrorMessage: 'There is one already. Do you want to see it?' } });
  await box.getByRole('button', { name: 'Yes' }).click();
  await onScreen(page, 'ViewTickets');
});
