/*
 * Drives form fields, buttons, pickers, messages and the busy state in the running app. The tests
 * open the app and, where they need a form, put a small screen into it with addScreen and launch
 * it; its body is plain markup or components, and its script hangs handlers on fernlight.app. A
 * control names its handler in run or data-run, so a key press goes from the control through the
 * app to that handler. The results are read back from the page as values, focus, roles and
 * accessible descriptions.
 */
import { renderToString } from 'preact-render-to-string';
import { Button } from '../../src/kit/button/Button.tsx';
import { Choice } from '../../src/kit/field/Choice.tsx';
import { DialCode } from '../../src/kit/field/DialCode.tsx';
import { Field } from '../../src/kit/field/Field.tsx';
import type * as text from '../../src/runtime/page/text.ts';
import { expect, test } from '../desk.ts';
import { isRead, letIn, tick, typeKeys } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

test('a field clears its error, cuts nothing and closes the keyboard, however often a page is set up', async ({
  openApp,
}) => {
  const page = await openApp();
  // One function stands under both names, so the set-up can run more than once for the same page
  // and must bear it.
  await addScreen(page, 'Form', {
    body: renderToString(
      <>
        <Field id="pin" label="Pin code" maxlength={6} />
        <Field id="mail" kind="email" wraps label="E-mail" />
        <Field id="address" kind="lines" label="Address" />
      </>,
    ),
    script: `fernlight.app.load_Form = fernlight.app.Form_Shown = () => fernlight.app.appUtilitiesInit();`,
  });
  await launch(page, 'Form');
  const field = page.getByLabel('Pin code');
  await field.waitFor();
  await page.evaluate(() => fernlight.app.showErrorBox('pin_error', 'SHOW', 'Please enter the pin code.'));
  await expect(page.getByRole('alert')).toHaveText('Please enter the pin code.');
  await field.focus();
  await expect(page.getByRole('alert')).toBeHidden();

  // Seven characters arrive in one input event, without key presses, against a maxlength of 6. The
  // message has to come while the field still has the focus.
  await page.keyboard.insertText('1234567');
  await expect(page.getByRole('alert')).toHaveText('At most 6 characters.');
  // The content below stays in place for the tap that leaves the field.
  await field.blur();
  await expect(page.getByRole('alert')).toHaveText('At most 6 characters.');
  // Six characters are exactly the limit, which is still allowed, so the message goes.
  await field.fill('123456');
  await field.blur();
  await expect(page.getByRole('alert')).toBeHidden();
  // press focuses the element before it sends the key, so a field without focus afterwards has
  // given it up because of Enter.
  await field.press('Enter');
  await expect(field).not.toBeFocused();
  const [mail, address] = [page.getByLabel('E-mail'), page.getByLabel('Address')];
  await mail.press('Enter');
  await expect(mail).not.toBeFocused();
  // In the field of kind "lines" Enter belongs to the text: the focus stays and one line break is
  // added. The e-mail field wraps too, yet takes no line break.
  await address.press('Enter');
  await expect(address).toBeFocused();
  expect([await mail.inputValue(), await address.inputValue()]).toEqual(['', '\n']);

  await page.evaluate(() => fernlight.util.displayMessage('QZR-LOGIN-TECH'));
  await isRead(page.locator('#popup_ok'));
  // The key is aimed at no element, so the message itself has to see that Enter reaches it.
  await page.keyboard.press('Enter');
  await expect(page.locator('#popup_container')).toHaveCount(0);
});

test('a key that is pressed twice or held down answers nothing that has just appeared', async ({
  openApp,
}) => {
  const page = await openApp();
  // With the clock paused, time passes only through runFor. The 400 ms below are then exact,
  // however slow the machine is.
  await page.clock.install();
  // The clock can only be moved forward, hence a time one hour ahead.
  await page.clock.pauseAt(Date.now() + 3_600_000);
  await page.evaluate(() => {
    const ask = (next?: () => void) => fernlight.util.displayMessage('PLQ-CONFIRMATION', 'Delete?', next);
    // The answer to the first question opens the second, which has no follow-up, so two accepted
    // answers empty the page.
    ask(() => ask());
  });
  const question = page.locator('#popup_container');
  // Both keys come before any time has passed since the question appeared, and must not count as
  // answers.
  await page.keyboard.press('Enter');
  await page.keyboard.press('Space');
  await page.clock.runFor(400);
  await expect(question).toHaveCount(1);
  await page.keyboard.down('Enter');
  await page.clock.runFor(400);
  // A second down without an up between them is sent as a repeat, as from a key that is held.
  await page.keyboard.down('Enter');
  await expect(question).toHaveCount(1);
  await page.keyboard.up('Enter');
  // A count of 1 cannot tell the two questions apart, but this press can: it clears the page only
  // if exactly one question was left, so the held key answered one and not both.
  await page.keyboard.press('Enter');
  await expect(question).toHaveCount(0);
});

test('a screen reader hears what is wrong with a field until it is changed', async ({ openApp }) => {
  const page = await openApp();
  // Boolean is the rule for both fields, so an empty value is wrong, and the message ends in the
  // id: "Missing pin", "Missing kind".
  await addScreen(page, 'Form', {
    body: (
      <>
        <Field id="pin" label="Pin code" />
        <Choice id="kind" label="Kind" options={[{ val: 'A', desc: 'First' }]} />
        <Button run="check">Proceed</Button>
      </>
    ),
    script: `const { checkField } = loader.modules['./src/kit/rules/rules.ts'];
      fernlight.app.check = () => ['pin', 'kind'].forEach((id) => checkField(id, [Boolean, 'Missing ' + id]));`,
  });
  await launch(page, 'Form');
  const field = page.getByLabel('Pin code');
  // Without this wait Enter could come before the handler exists, and nothing would be checked.
  await page.waitForFunction(() => fernlight.app.check);
  await page.getByRole('button', { name: 'Proceed' }).press('Enter');
  const isWrong = page.locator('[aria-invalid=true]');
  await expect(isWrong).toHaveCount(2);
  await expect(field).toHaveAccessibleDescription('Missing pin');
  // The keys go on in the first wrong field.
  await expect(page.locator(':focus')).toHaveAccessibleDescription('Missing pin');
  // These keys name no field. They reach the pin code only because the failed check has moved the
  // focus there.
  for (const key of ['6', '0']) await page.keyboard.press(key);
  await expect(field).toHaveValue('60');
  await tick(page.getByLabel('First'));
  // Proceed is not pressed again: typing has cleared the first mark and ticking the second.
  await expect(isWrong).toHaveCount(0);
  await expect(field).toHaveAccessibleDescription('');
});

test('the list of a field is opened and chosen from by keyboard', async ({ openApp }) => {
  const page = await openApp();
  // The field is readonly, so its value can come only from the handler, which waits until pick
  // gives back the chosen entry.
  await addScreen(page, 'Form', {
    body: <Field id="bank" label="Bank" readonly run="chooseBank" />,
    script: `const { pick } = loader.modules['./src/kit/picker/picker.ts'];
      fernlight.app.chooseBank = async (field) => {
        field.value = await pick({ title: 'Choose a bank', from: ['Nila'], show: (title) => ({ title }) });
      };`,
  });
  await launch(page, 'Form');
  // Without exact, getByLabel takes any label that contains the word, in capitals or not.
  const field = page.getByLabel('Bank', { exact: true });
  // The page is there before its script.
  await page.waitForFunction(() => fernlight.app.chooseBank);
  const bank = page.getByRole('dialog').getByRole('button', { name: 'Nila' });
  // Three keys must open the list alike. From the second round on the field is already filled,
  // which must not keep the list closed.
  for (const key of ['Enter', 'Space', 'ArrowDown']) {
    await isRead(field);
    await field.press(key);
    await isRead(bank);
    await bank.press('Enter');
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Closing the list gives the focus back, so a keyboard user goes on where the list was opened.
    await expect(field).toBeFocused();
  }
  await expect(field).toHaveValue('Nila');
});

test('a gap in a number does not move the cursor, and any other sign stays and is named', async ({
  openApp,
}) => {
  const page = await openApp();
  await addScreen(page, 'Form', { body: <Field id="account" label="Account number" kind="number" /> });
  await launch(page, 'Form');
  const field = page.getByLabel('Account number');
  // Three Devanagari digits and a Latin one become 6001. Two steps left put the cursor between the
  // zeros, the hyphen is dropped there, and the 9 makes 60901. Had the dropped sign sent the
  // cursor to the end, it would be 60019.
  await field.fill('६००1');
  for (const key of ['ArrowLeft', 'ArrowLeft', '-', '9']) await field.press(key);
  await expect(field).toHaveValue('60901');
  // Without its point it would be another number.
  await field.fill('1.5');
  await expect(field).toHaveValue('1.5');
  await expect(page.getByText('Only digits can be used here.')).toBeVisible();
});

test('the number of a card is shown in groups, and is corrected as if there were none', async ({
  openApp,
}) => {
  const page = await openApp();
  // The limit of 16 counts digits; with its three gaps the full number is 19 characters long.
  await addScreen(page, 'Form', {
    body: <Field id="card" label="Card" kind="number" inFours maxlength={16} />,
  });
  await launch(page, 'Form');
  const field = page.getByLabel('Card');
  await field.click();
  // Eight digits, four deletions and a 9 leave 41119. A gap must not use up a deletion.
  await typeKeys(page, '41112222⌫⌫⌫⌫9');
  await expect(field).toHaveValue('4111 9');
  // The new digits land behind the first one: 4, 35, 1119.
  await typeKeys(page, '⇤35');
  await expect(field).toHaveValue('4351 119');
  // The 5 goes and ten digits take its place: 43, ten times 2, 1119. That makes 16 digits, which
  // reaches the limit without passing it.
  await typeKeys(page, '⌫2222222222');
  await expect(field).toHaveValue('4322 2222 2222 1119');
  await expect(page.getByText('At most 16 digits.')).toBeHidden();
  // typedIn gives the digits without the gaps, unlike the value of the element.
  expect(
    await page.evaluate(() => (loader.modules['./src/runtime/page/text.ts'] as typeof text).typedIn('card')),
  ).toBe('4322222222221119');
});

test('the dial code of a mobile number is shown once, beside it', async ({ openApp }) => {
  const page = await openApp();
  await addScreen(page, 'Form', {
    body: (
      <>
        <DialCode id="country" label="Country" />
        <Field id="mobile" label="Mobile number" kind="mobile" dialCode="country" />
      </>
    ),
  });
  await launch(page, 'Form');
  const field = page.getByLabel('Mobile number');
  // A typed code that equals the chosen one is dropped. Another code stays with its plus sign,
  // since without it the number would be a different one; only the gaps go.
  for (const [country, typed, number] of [
    ['+65', '+65 8123 4567', '81234567'],
    ['+91', '+65 8123 4567', '+6581234567'],
    ['+91', '+919845012345', '9845012345'],
  ]) {
    await page.getByLabel('Country').selectOption(country);
    await field.clear();
    // The keys come one by one, so the code has to be recognised while the number is still
    // growing.
    await field.pressSequentially(typed);
    await expect(field).toHaveValue(number);
  }
  await field.fill('+65 8123 4567');
  // With +91 chosen the foreign code was kept. Choosing +65 makes it the number's own code, so the
  // field is gone through again without any typing.
  await page.getByLabel('Country').selectOption('+65');
  await expect(field).toHaveValue('81234567');

  // New digits can come before the wrong ones go; then the number looks as if it had its dial code in front.
  await page.getByLabel('Country').selectOption('+91');
  await field.fill('9198459923');
  // Four steps left, then 0 and 1, give 919845019923 for a moment: twelve digits that look like 91
  // and a mobile number. Cutting there would lose real digits; after the two deletions 9198450123
  // is left.
  for (const key of ['ArrowLeft', 'ArrowLeft', 'ArrowLeft', 'ArrowLeft', '0', '1', 'Delete', 'Delete'])
    await field.press(key);
  await expect(field).toHaveValue('9198450123');
  // Now 91 really is put in front, and once Enter has ended the typing it is gone again.
  for (const key of ['Home', '9', '1', 'Enter']) await field.press(key);
  await expect(field).toHaveValue('9198450123');
});

test('home leads to the dashboard, unless a KYC is due', async ({ openApp }) => {
  const page = await openApp();
  for (const id of ['Menu', 'LandingPage', 'UpdatePersonalDetails_Dashboard']) await addScreen(page, id);
  await letIn(page);
  // The class marks the screen that is showing, so a screen that is merely in the page does not
  // count.
  const screen = (id: string) => page.locator(`.pt-page-current #scr_${id}_main`);
  await launch(page, 'Menu');
  await expect(screen('Menu')).toBeVisible();
  await page.evaluate(() => fernlight.app.goHome());
  await expect(screen('LandingPage')).toBeVisible();

  // Going back to Menu first makes sure that the second check does not see the result of the
  // first.
  await launch(page, 'Menu');
  await expect(screen('Menu')).toBeVisible();
  await page.evaluate(() => {
    // This stored flag alone makes the same call of goHome lead elsewhere.
    fernlight.util.store('ENFREKYC', 'Y');
    fernlight.app.goHome();
  });
  await expect(screen('UpdatePersonalDetails_Dashboard')).toBeVisible();
});

test('while the app is busy the keys press no button and open no list', async ({ openApp }) => {
  const page = await openApp();
  // Each run adds one x, so the value of the field counts the runs.
  await addScreen(page, 'Payment', {
    body: '<button id="pay" data-run="choose">Pay</button><input id="biller" readonly data-run="choose">',
    script: `fernlight.app.choose = () => { document.getElementById('biller').value += 'x'; };`,
  });
  await launch(page, 'Payment');
  const pay = page.locator('#pay');
  const biller = page.locator('#biller');
  await pay.focus();
  await page.evaluate(() => fernlight.app.common.startLoader());
  await expect(page.getByRole('status').getByText('Please wait')).toBeVisible();
  // A screen reader would say a button's name again whenever it gets the focus back.
  await expect(pay).toBeFocused();
  // press puts the focus on the control itself, so the six presses do arrive and must be ignored
  // there.
  for (const control of [pay, biller]) {
    for (const key of [' ', 'Enter', 'ArrowDown']) await control.press(key);
  }
  await expect(biller).toHaveValue('');
  await page.evaluate(() => fernlight.app.common.stopLoader());
  await isRead(biller);
  await biller.press(' ');
  // A single x also shows that the presses made while the app was busy were not kept for later.
  await expect(biller).toHaveValue('x');
});

test('the back key waits while the app is busy or asks something', async ({ openApp }) => {
  const page = await openApp();
  // No back key is pressed here; the test reads the answer that the app gives when asked whether
  // going back is allowed.
  const allowed = () => page.evaluate(() => fernlight.app.isAllowBackPressed());
  // The first screen is busy when it opens.
  await expect.poll(allowed).toBe(true);
  await page.evaluate(() => fernlight.app.common.startLoader());
  expect(await allowed()).toBe(false);
  // The loader has to stop first, so that the next refusal is due to the message alone.
  await page.evaluate(() => fernlight.app.common.stopLoader());
  await page.evaluate(() => fernlight.util.displayMessage('QZR-LOGIN-TECH'));
  expect(await allowed()).toBe(false);
});
