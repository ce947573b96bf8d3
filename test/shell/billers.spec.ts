/*
 * Feeds the biller functions with answers in the bank's different shapes and checks what they
 * keep, request and show. One fake replies with whatever the variable answer holds when a request
 * arrives and records the request's name and body; the fakes for messages and screens write to one
 * list, seen. These variables and the global biller lists live on from test to test, so a test
 * sets or empties what it relies on.
 */
import { expect, test } from '@playwright/test';
import { aggregatorRefusal } from '../../src/bank/billDesk.ts';
import type { Notice } from '../../src/bank/service.ts';
import { fernlight, loader } from '../../src/runtime/namespace.ts';
import '../../src/shell/session/state.ts';
import '../../src/screens/billers/shared/lookUps.ts';
import { fetchStates } from '../../src/kit/address/places.ts';
import { fetchOlderBillers, fetchOwnBillers } from '../../src/screens/billers/olderBillers.ts';
import { findBill } from '../../src/screens/billers/shared/payment.ts';
import { fetchBiller, loadBillers } from '../../src/shell/billers/master.ts';
import { answerDirectly } from '../requests.ts';

/** Every request to the bank gets this body; messages are read at once. */
let answer: object;
const asked: string[] = [];
let body: { BillDeskReqBody?: { authenticators: object[] } };
const seen: string[] = [];
answerDirectly((request) => {
  asked.push(request.name);
  body = request.body;
  return { body: answer };
});
Object.assign(loader, { startLoader: () => {}, stopLoader: () => {} });
fernlight.util.displayMessage = (code: string, text?: unknown, read?: unknown) => {
  seen.push(`${code}: ${text}`);
  (read as (() => void) | undefined)?.();
};
fernlight.util.launchScreen = (screen: string) => {
  seen.push(screen);
};

const autopay = (autopay_allowed: string) => [{ payment_method: 'BankAccount', autopay_allowed }];
const authenticators = [{ parameter_name: 'Number', optional: 'N' }, { parameter_name: 'Town' }];

test('the billers are fetched once, in order, and sorted into the categories that they can be paid in', async () => {
  const BillDeskRes = { StatusCode: '500', Status: 'failure', ErrorMessage: 'Closed.' };
  answer = { BillDeskRes };
  expect(await loadBillers()).toBe(false);
  const Response = [
    { billerid: 3, biller_name: 'water', biller_category: 'Water', online_validation: 'Y' },
    {
      billerid: 2,
      biller_name: 'Édition',
      biller_category: 'Press',
      online_validation: 'N',
      biller_type: 'BILLER',
    },
    { billerid: 1, biller_name: 'Dish', biller_category: 'DTH', allowed_payment_methods: autopay('Y') },
    {
      billerid: 4,
      biller_name: 'Electric',
      biller_category: 'Electricity',
      online_validation: 'N',
      biller_type: 'PAYEE',
      allowed_payment_methods: [...autopay('Y'), ...autopay('N')],
      authenticators,
    },
    { billerid: 5, biller_name: 'Zoo', biller_category: '' },
  ];
  answer = { BillDeskRes: { StatusCode: '200', Status: 'success', Response } };
  // Of three loads two reach the bank: a failed one is tried again, while a good list serves the
  // call after it.
  expect([await loadBillers(), await loadBillers()]).toEqual([true, true]);
  expect(asked).toEqual(['DIZRetrieveBillerList', 'DIZRetrieveBillerList']);
  expect(seen).toEqual(['PLQ-ERROR-001: Closed.']);
  // Case and accents don't count in the order: Édition stands between Dish and Electric, and water
  // before Zoo. Plain comparison of character codes would put both last.
  expect(gBillerList.map(({ biller_name }) => biller_name)).toEqual([
    'Dish',
    'Édition',
    'Electric',
    'water',
    'Zoo',
  ]);
  // The categories follow the order of the sorted billers, not the alphabet. DTH is missing
  // although Dish is in the list, and Zoo's empty category adds none.
  expect(gAllBillerCategory).toEqual(['Press', 'Electricity', 'Water']);
  // One payment method that allows autopay is enough for Electric, whose second one doesn't. Dish
  // allows it too, but its category isn't among those above.
  expect(gAutoPayBillerCategory).toEqual(['Electricity']);
});

test('one incomplete record keeps nobody from the rest of a list', async () => {
  answer = { BillDeskRes: { StatusCode: '200', Status: 'success', Response: [{ billerid: 1 }, {}] } };
  // The test before left a full list, and with that loadBillers returned true without a request.
  globalThis.gBillerList = [];
  expect(await loadBillers()).toBe(true);
  answer = { Valid: 'Y', BillerDetail: [{ BillerId: 'ZOO' }, {}] };
  expect(await fetchOwnBillers()).toHaveLength(2);
  expect(await fetchOlderBillers()).toEqual([]);
  answer = [{ NAM_STATE: 'Punjab' }, {}, { NAM_STATE: 'Assam' }];
  // toMatchObject also compares the length of arrays, so the nameless record must be gone, not
  // just follow the others.
  expect(await fetchStates()).toMatchObject([{ name: 'Assam' }, { name: 'Punjab' }]);
});

test('an empty list is an answer of the aggregator; a refusal is told in its own words, if it has any', () => {
  const ErrorResponse = { error_code: 'BDE1', message: 'Closed.' };
  // What separates the first two rows is error_code: with StatusCode 2, a message without it means
  // that there are no bills, and with it a refusal. Inside BillDeskRes both fields have to be
  // good, as 200 with failure is still refused.
  const cases: [reply: Parameters<typeof aggregatorRefusal>[0], said: string | undefined][] = [
    [{ StatusCode: '2', BillDeskRes: { ErrorResponse: { message: 'No bills.' } } }, undefined],
    [{ StatusCode: '2', BillDeskRes: { ErrorResponse } }, 'Closed.'],
    [{ StatusCode: '5', BillDeskRes: {} }, 'No response from external system.Please try again.'],
    [{ StatusCode: '0', BillDeskRes: {} }, 'Unable to fetch the details, Please try again after sometime.'],
    [{ BillDeskRes: { StatusCode: '200', Status: 'success', Response: [] } }, undefined],
    [{ BillDeskRes: { StatusCode: '200', Status: 'failure', ErrorResponse } }, 'Closed.'],
    [{ errormessage: 'The bank rests.' }, 'The bank rests.'],
    [{}, 'Unable to fetch the details, Please try again after sometime.'],
  ];
  for (const [reply, said] of cases) {
    expect(aggregatorRefusal(reply)?.[1], JSON.stringify(reply)).toBe(said);
  }
  // Here the two fields contradict each other the other way round, and the notice that the caller
  // passed for this comes back as the same object, which toBe checks.
  const odd: Notice = ['PLQ-ERROR-001', 'Service unavailable'];
  expect(aggregatorRefusal({ BillDeskRes: { StatusCode: '500', Status: 'success' } }, { odd })).toBe(odd);
});

test('a screen opens with the billers of its category', async () => {
  // CategoryData is a single record here instead of a list, and the screen has to open all the
  // same.
  const good = { status: 'success', statusCode: '0', response: { CategoryData: { BILLERID: 'A' } } };
  const refusal = {
    status: 'success',
    statusCode: '1',
    errorCode: 'VYL-ACTIONS-INFO',
    errorMessage: 'Later.',
  };
  // The fakes hold on to this array, so it is emptied in place.
  seen.length = 0;
  for (const reply of [refusal, good]) {
    answer = { BBPSInitResp: reply };
    await fernlight.app.fetchDIZBiller('Mobile Prepaid', 'Pre_mobileRecharge');
  }
  expect(seen).toEqual(['PLQ-INFORMATION: Later.', 'Pre_mobileRecharge']);
});

test('the customer is told when the bank no longer knows a biller, however it writes that', async () => {
  for (const response of ['', {}]) {
    seen.length = 0;
    answer = { BBPSInitResp: { status: 'success', statusCode: '0', response } };
    expect(await fetchBiller('GONE', 'DTH', { callId: 'next' })).toBeUndefined();
    expect(seen, JSON.stringify(response)).toEqual(['QZR-LOGIN-TECH: undefined']);
  }
});

test('a gas distributor is typed with its town, which the search for a bill leaves out; a chosen one is complete', async () => {
  answer = {};
  const payer = { custId: '', userId: '', name: '', mobile: '', email: '' };
  for (const [biller_category, data_type, value] of [
    ['Gas', 'AlphaNumeric', '1234'],
    ['LPG Cylinder', 'AlphaNumeric', '1234'],
    ['Gas', 'List', '1234 Hassan'],
  ]) {
    const biller = { billerid: 'G', biller_name: 'Gas', biller_category, online_validation: 'Y' };
    const parameter = { parameter_name: 'Distributor ID', data_type };
    const parameters = [{ parameter, value: '1234 Hassan' }];
    await findBill({ biller, parameters, account: '', amount: '' }, payer);
    // The result of findBill doesn't matter here, just the request it sent. A typed value loses
    // the town, 1234 Hassan becoming 1234, while one picked from a list goes out whole.
    expect(body.BillDeskReqBody?.authenticators).toEqual([{ parameter_name: 'Distributor ID', value }]);
  }
});
