/*
 * Takes a customer through the choice of a nominee for a deposit: none, one the bank already has,
 * or a new one with a guardian if still a minor. Every attempt to go on adds an entry to a list in
 * the page, and the tests mostly look at its last entry. Replies of the bank are ordered before
 * the tap that asks for them. The second test fills one form gradually, so its later steps rest on
 * the values entered earlier.
 */
import type { Page } from '@playwright/test';
import { NomineeStep } from '../../src/kit/nominee/NomineeStep.tsx';
import { Screen } from '../../src/kit/page/Screen.tsx';
import { expect, test } from '../desk.ts';
import { enterDay, pick, read, tap, tick } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/** A screen with only this step. The choice is left in `answers`. */
async function openStep(page: Page): Promise<void> {
  // An attempt that gives no answer is noted as null. Otherwise the entry holds the answer and, as
  // `sent`, the block that nomineeBlock makes of it for the request. The step's view loses its
  // hiding class before startNomination is called.
  await addScreen(page, 'Nomination', {
    body: (
      <Screen title="Nominee">
        <NomineeStep deposit="RD" facility="N" />
      </Screen>
    ),
    script: `{
      const { readNomination, startNomination } = loader.modules['./src/kit/nominee/step.ts'];
      const { nomineeBlock } = loader.modules['./src/kit/nominee/request.ts'];
      const texts = { without: 'Go on without?', undecided: 'Who?' };
      fernlight.app.answers = [];
      fernlight.app.proceed = async () => {
        const answer = await readNomination(texts);
        fernlight.app.answers.push(answer ? { ...answer, sent: nomineeBlock(answer) } : null);
      };
      fernlight.app.Nomination_Shown = () => {
        document.querySelector('[data-view=nominee]').classList.remove('dispnone');
        startNomination();
      };
    }`,
  });
  await launch(page, 'Nomination');
  await expect(page.getByText('Would you like')).toBeVisible();
}

const answers = (page: Page) => page.evaluate(() => fernlight.app.answers);
/**
 * Alerts that are in the page but hidden are left out, so the lists below hold just what the
 * customer sees.
 */
const errors = (page: Page) => page.getByRole('alert').filter({ visible: true });

test('without a nominee the customer confirms it; a registered one leads on by a tap', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp();
  await openStep(page);
  await tap(page, 'Next');
  await expect(page.locator('#popup_content')).toHaveText('Go on without?');
  await page.locator('#popup_cancel').click();
  await tap(page, 'Next');
  await read(page, 'Go on without?');
  // Cancelling gave null, confirming an answer without a nominee. toEqual passes over undefined
  // properties, so {} also means that `sent` has no value.
  await expect.poll(() => answers(page)).toEqual([null, {}]);

  await tick(page.getByLabel('Yes'));
  await tap(page, 'Next');
  await read(page, 'Who?');
  // A record whose name is null counts as no nominee. The choice is then taken back, so that the
  // customer can tick it again and ask anew.
  const none = { body: { appRes: { Status: '0', Response: [{ nomineeId: 'N9', nomineeName: null }] } } };
  desk.bank.orderFault(testId, 'SR_GetNomineeMasterDetails', none);
  await tick(page.getByLabel('Existing'));
  await read(page, 'No Existing Nominee found.');
  await expect(page.getByLabel('Existing')).not.toBeChecked();
  await tick(page.getByLabel('Existing'));
  // There is no Next beside the list of registered nominees, because tapping one of them is
  // already the way on.
  await expect(page.getByRole('button', { name: 'Next' })).toBeHidden();
  await tap(page, /Rohan Rao/);
  await expect
    .poll(async () => (await answers(page)).at(-1))
    .toMatchObject({
      isNew: false,
      nominee: {
        name: 'Rohan Rao',
        birth: '1985-11-21 00:00:00.0',
        customerId: '10234599',
        address: { lines: ['9 Lake View', '', ''], city: { name: 'Mysuru' }, pin: '570001' },
      },
      sent: { flgBankCustomer: 'Y', nomCustomerID: '10234599' },
    });

  // The bank's records call other countries by their codes, and "0" isn't a customer.
  const address = { nomAddr1: '#7', nomAddr3: 'Al Wasl', nomCountry: 'AE' };
  // The second address line is left out of this record and must come back as an empty text, so
  // that 'Al Wasl' stays third. With '0' as customer id the flag becomes 'N', where 10234599 gave
  // 'Y'.
  const abroad = { nomineeId: 'N1', customerId: '0', ...address };
  desk.bank.orderFault(testId, 'SR_GetNomineeDetails', { body: { Status: '0', Response: abroad } });
  await tap(page, /Kavya Rao/);
  await expect
    .poll(async () => (await answers(page)).at(-1))
    .toMatchObject({
      nominee: {
        address: { lines: ['#7', '', 'Al Wasl'], country: { name: 'United Arab Emirates', code: 'AE' } },
      },
      sent: { flgBankCustomer: 'N' },
    });
});

test('a minor needs a guardian; state and city are chosen in India and typed elsewhere', async ({
  openApp,
}) => {
  const page = await openApp();
  await openStep(page);
  await tick(page.getByLabel('Yes'));
  await tick(page.getByLabel('New'));
  await read(page, /^Nomination can be made/);
  // The birth date goes in first because it makes the nominee a minor, and so brings in the
  // guardian's fields.
  await enterDay(page, 'nomineeBirth', '09-Mar-2020');
  await tap(page, 'Next');
  // The order counts here: six messages for the nominee, then the same six parts for the guardian.
  // The guardian's birth date isn't among them.
  await expect(errors(page)).toHaveText([
    'Please enter valid Nominee Name.',
    'Please select the Nominee Relationship.',
    'Please enter valid Nominee Address 1.',
    'Please enter valid State.',
    'Please enter valid City.',
    'Please enter valid pin code.',
    'Please enter the valid Guardian Name.',
    'Please select the Guardian Relationship.',
    'Please enter valid Guardian Address 1.',
    'Please enter valid State.',
    'Please enter valid City.',
    'Please enter valid pin code.',
  ]);

  await page.locator('#nomineeName').fill("Kavya D'Souza");
  await pick(page, 'nomineeRelation', 'Daughter');
  // Of these characters only the @ and the semicolon are refused. The message expected later names
  // both, but not the slash.
  await page.locator('#nomineeLine1').fill('c/o 12@MG Road; 4th Main');
  // Cities depend on the state, so opening the list without one leads to a message at the state.
  await page.locator('#nomineeCity').click();
  await expect(errors(page).filter({ hasText: 'Please enter a valid State.' })).toBeVisible();
  await pick(page, 'nomineeState', 'Kerala');
  await pick(page, 'nomineeCity', 'Kochi');
  // Another state has other cities.
  await pick(page, 'nomineeState', 'Karnataka');
  await expect(page.locator('#nomineeCity')).toHaveValue('');
  await page.locator('#nomineeCity').click();
  // The search also takes the first digits of a pin code: 570 finds Mysuru and leaves Bengaluru
  // out.
  await page.getByLabel('Search cities').fill('570');
  await expect(page.getByRole('button', { name: 'Bengaluru' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Mysuru' }).click();
  await page.locator('#nomineePin').fill('5701');
  // A guardian who is a minor too is refused at once and the date is emptied. It stays empty until
  // the end, and the form is accepted without it.
  await enterDay(page, 'guardianBirth', '09-Mar-2019');
  await read(page, 'Guardian should be Major.');
  await expect(page.locator('#guardianBirth')).toHaveValue('');
  await page.locator('#guardianName').fill('Rohan Rao');
  await pick(page, 'guardianRelation', 'Father');
  await page.locator('#guardianLine1').fill('4 Orchard Road');
  await pick(page, 'guardianState', 'Goa');
  await pick(page, 'guardianCity', 'Panaji');
  // Leaving India empties state, city and pin code, which were chosen by Indian rules. From then
  // on they are typed freely, and a pin code may hold letters and a space.
  await pick(page, 'guardianCountry', 'United Kingdom');
  for (const part of ['State', 'City', 'Pin']) await expect(page.locator(`#guardian${part}`)).toHaveValue('');
  await page.locator('#guardianState').fill('Greater London');
  await page.locator('#guardianCity').fill('London');
  await page.locator('#guardianPin').fill('SW1A 1AA');
  await tap(page, 'Next');
  await expect(errors(page)).toHaveText([
    "Please enter valid Nominee Address 1. “@ ;” can't be used here.",
    'Please enter valid pin code.',
  ]);
  await page.locator('#nomineeLine1').fill('#12, 4th Main');
  await page.locator('#nomineePin').fill('570001');
  // The city chosen stands for 570, so the field keeps only the remaining digits, 001.
  await expect(page.locator('#nomineePin')).toHaveValue('001');
  // A large city has codes with other first digits too.
  await page.locator('#nomineePin').fill('571130');
  await expect(page.locator('#nomineePin')).toHaveValue('571130');
  await tap(page, 'Next');
  // The state chosen from the list carries a code, the one typed for London an empty one. The pin
  // code arrives whole, although the field had dropped its first digits for the earlier entry.
  await expect
    .poll(async () => (await answers(page)).at(-1))
    .toMatchObject({
      isNew: true,
      nominee: {
        relation: { name: 'Daughter', code: '4' },
        address: {
          lines: ['#12, 4th Main', ''],
          country: { code: 'IN' },
          state: { name: 'Karnataka', code: '01' },
          pin: '571130',
        },
        guardian: {
          relation: { code: '1' },
          address: { country: { code: 'GB' }, state: { name: 'Greater London', code: '' }, pin: 'SW1A 1AA' },
        },
      },
    });

  // Born in 2000, the nominee is of age. The guardian's fields are hidden with their values still
  // filled in, and the answer must leave them out.
  await enterDay(page, 'nomineeBirth', '09-Mar-2000');
  await expect(page.locator('#guardianName')).toBeHidden();
  await tap(page, 'Next');
  // The entry before this one has a guardian, so the poll can't pass until the new answer has been
  // added.
  await expect.poll(async () => (await answers(page)).at(-1).nominee.guardian).toBeUndefined();
});
