import { expect, test } from '@playwright/test';
import type { Parameter } from '../../src/bank/billerRecords.ts';
import { collectParameters, fitsParameter, keptValue, suitField } from '../../src/kit/billers/parameters.ts';
import { chooseBiller as choose, openItem } from '../billers/hands.ts';
import { demoUser, test as onDesk } from '../desk.ts';
import { fill, logIn, read, tap } from '../hands.ts';

const parameter = (parameter_name: string, more: Partial<Parameter> = {}): Parameter => ({
  parameter_name,
  ...more,
});

test('billers get dates in their own form, wherever they are, and no empty values', () => {
  const filled = [
    { parameter: parameter('Policy'), value: '77' },
    { parameter: parameter('Date of Birth'), value: '14-Aug-1988' },
    { parameter: parameter('Town'), value: '' },
    { parameter: parameter('Expiry Date'), value: '' },
  ];
  expect(collectParameters(filled)).toEqual([
    { parameter_name: 'Policy', value: '77' },
    { parameter_name: 'Date of Birth', value: '14-08-1988' },
    { parameter_name: 'Expiry Date', value: '' },
  ]);
});

test('a pattern matches anywhere in a value unless it is anchored; a broken one accepts everything', () => {
  const cases: [regex: string | undefined, value: string, isAccepted: boolean, name?: string][] = [
    ['^[0-9]{12}$', '123456789012', true],
    ['^[0-9]{12}$', '12345678901', false],
    ['[0-9]{3}', 'AB123C', true],
    [undefined, '', true],
    ['([0-9', 'anything', true],
    // The form shows dates in another form than the biller's.
    ['^\\d{2}-\\d{2}-\\d{4}$', '14-Aug-1988', true, 'Date of Birth'],
  ];
  for (const [regex, value, expected, name = 'Number'] of cases) {
    expect(fitsParameter(parameter(name, { regex }), value), `${regex} ${value}`).toBe(expected);
  }
});

test('the customer reads choices by their names, and never the whole number of a card', () => {
  const card = '4006661234560000';
  const authenticators = [
    parameter('Town', { list_of_values: [{ name: 'Hassan', value: 'HSN' }] }),
    parameter('Member', {
      error_message: 'Please enter a valid 16 digit VID Azor Number (eg. 400666XXXXXX0000)',
    }),
  ];
  const cases: [parameter_name: string, value: string, shown: string][] = [
    ['Town', 'HSN', 'Hassan'],
    ['Member', card, '4006xxxxxxxx0000'],
    ['Credit Card Number', card, '4006xxxxxxxx0000'],
    ['Consumer Number', card, card],
    ['Library card', '40066', '40066'],
  ];
  for (const [parameter_name, value, shown] of cases) {
    const biller = { billerid: 'X', biller_name: 'X', biller_category: 'X', authenticators };
    expect(keptValue({ parameter_name, value }, biller), parameter_name).toBe(shown);
  }
  // The billers may not have been fetched yet.
  expect(keptValue({ parameter_name: 'Member', value: card })).toBe('4006xxxxxxxx0000');
});

test('only a mobile number loses all but its digits while it is typed', () => {
  const types = {
    'Mobile Number': 'tel',
    'Registered Mobile No.': 'tel',
    'Mobile Number / User Id': 'text',
    'Mobile No. or e-mail': 'text',
  };
  for (const [name, type] of Object.entries(types)) {
    const field = {} as HTMLInputElement;
    suitField(field, parameter(name));
    expect(field.type, name).toBe(type);
  }
});

onDesk('the form asks what the biller needs to know, in its order', async ({ openApp, desk }, { testId }) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openItem(page, 'Instant bill payment', 'InstantBillPayment');
  await tap(page, 'Get bill');
  await expect(page.getByRole('alert')).toHaveText(['Please Select Biller']);
  await page.getByRole('textbox', { name: 'Choose Biller' }).click();
  await read(page, 'Please Select Biller category');

  await choose(page, 'Electricity', 'Malenad Electricity Board');
  await expect(page.locator('#billerParameters .field:not(.dispnone) label')).toHaveText([
    'Subdivision',
    'RR Number',
  ]);
  await choose(page, 'Life Insurance', 'Ashray Life');
  await expect(page.getByLabel('Subdivision')).toBeHidden();
  await page.getByLabel('Date of Birth').click();
  await expect(page.getByRole('dialog', { name: 'Date of Birth' })).toBeVisible();
  await page.keyboard.press('Escape');

  // Of parameters that may all be left out, one is needed.
  const authenticators = [
    parameter('<i>One</i>', { regex: '^1$', error_message: 'One, please.' }),
    parameter('Two'),
  ];
  const CategoryData = [
    {
      billerid: 'X',
      biller_name: '<b>X</b>',
      biller_category: 'Water',
      online_validation: 'Y',
      authenticators,
    },
  ];
  const body = { BBPSInitResp: { status: 'success', statusCode: '0', response: { CategoryData } } };
  desk.bank.orderFault(testId, 'BillerFetchAPI', {
    body: {
      BBPSInitResp: {
        status: 'success',
        statusCode: '0',
        response: { CategoryData: [{ BILLERID: 'X', BILLERNAME: '<b>X</b>' }] },
      },
    },
  });
  desk.bank.orderFault(testId, 'BillerFetchAPI', { body });
  await choose(page, 'Water', '<b>X</b>');
  await tap(page, 'Get bill');
  await read(page, 'Please Enter any of the values to proceed');
  await fill(page, { '<i>One</i> (optional)': '2' });
  await tap(page, 'Get bill');
  await expect(page.getByRole('alert')).toHaveText(['One, please.']);
});

onDesk(
  'a biller that asks for too much can not be chosen; a large category has pages',
  async ({ openApp }) => {
    const page = await openApp({ users: demoUser });
    await logIn(page);
    await openItem(page, 'Instant bill payment', 'InstantBillPayment');
    const list = page.getByRole('dialog', { name: 'Select Biller' });
    const pick = (name: string) => list.getByRole('button', { name, exact: true }).click();
    const openList = async (category: string) => {
      await page.getByRole('textbox', { name: 'Category' }).click();
      await page.getByRole('dialog').getByRole('button', { name: category, exact: true }).click();
      await page.getByRole('textbox', { name: 'Choose Biller' }).click();
    };
    await openList('Clubs and Associations');
    await pick('Granthalaya Book Club');
    await read(page, /needs details that can't be entered here/);
    await page.keyboard.press('Escape');
    await openList('Subscription');
    await pick('Patrika Daily');
    await read(page, /not allowed for Instant Bill Payment/);
    await page.keyboard.press('Escape');

    await openList('Education');
    const rows = list.locator('.list-row');
    await expect(rows.first()).toHaveText('Aluva Public School');
    await pick('5');
    await expect(rows.last()).toHaveText('Ooty Evening College');
    await list.getByRole('searchbox').fill('oo');
    await expect(list.getByRole('status')).toHaveText('Please enter the biller name atleast 3 characters');
    await list.getByRole('searchbox').fill('girls');
    await expect(rows).toHaveCount(10);
    await expect(list.getByRole('navigation')).toBeEmpty();
    await pick('Hampi Girls School');
    await expect(page.getByLabel('Roll Number')).toBeVisible();
  },
);
