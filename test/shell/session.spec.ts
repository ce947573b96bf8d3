/*
 * Tests what ends with a session and what stays, directly on the shared state and without opening
 * a page. Importing the shell's modules fills Qzr and fernlight; the tests put data there, call
 * forgetCustomer and look at what is left. They share this state, so what one test changes is
 * still there for the next in the same process.
 */
import { expect, test } from '@playwright/test';
import { fernlight, loader } from '../../src/runtime/namespace.ts';
import '../../src/runtime/loader/launch.ts';
import '../../src/shell/navigation/launch.ts';
import '../../src/shell/payments/payer.ts';
import { keepSwitches } from '../../src/shell/availability/switches.ts';
import { forgetCustomer, resetForLogin } from '../../src/shell/session/end.ts';
import { belongsTo } from '../../src/shell/session/owners.ts';
import '../../src/shell/session/longSession.ts';

// Finding no element is enough for the code called here. The imports have already run by this
// line.
globalThis.document = { getElementById: () => null } as unknown as Document;

test('nothing of a customer is left for the next one; the phone keeps what is its own', () => {
  const anna = { name: 'Anna' };
  // Marks the object members without naming them, so an area that is added later is checked too.
  for (const member of Object.values(Qzr)) {
    if (typeof member === 'object' && !Array.isArray(member)) Object.assign(member, { anna });
  }
  // The list of users, the custId and the interval belong to the phone. The mPin in the same
  // object does not and has to go.
  Object.assign(Qzr, {
    addUser: { UserList: ['Bela'] },
    prelogin: { custId: 'Bela', mPin: 'Anna' },
    otpinterval: 5,
  });
  // This takes the marks off these three again, so the search below says nothing about them.
  Object.assign(Qzr, { unlock: {}, promotions: {}, app: {} });
  Object.assign(Qzr, {
    AccountList: [anna],
    VirtualCardDetails: anna,
    aadharNumber: 'Anna',
    laterMember: anna,
    searchModule: [anna],
  });
  Object.assign(globalThis, { InLandingCrossed: true, submitbtnclicked: true, isTimeoutexceeddone: true });

  forgetCustomer();

  // Searching the whole state as text also finds a name deep inside a member.
  expect(JSON.stringify(Qzr)).not.toContain('Anna');
  expect(Qzr.custDetails.userId).toBe('');
  expect(Qzr).toMatchObject({
    addUser: { UserList: ['Bela'] },
    prelogin: { custId: 'Bela' },
    otpinterval: 5,
  });
  expect([InLandingCrossed, submitbtnclicked, isTimeoutexceeddone]).toEqual([false, false, false]);
});

test('an area that arrives while a session runs finds what is there, and is emptied with the rest', () => {
  Object.assign(Qzr, { tickets: ['Anna'] });
  // tickets is already there and keeps its value; seats is missing and gets its default. The
  // defaults come from functions, so a reset can make new arrays instead of reusing one that has
  // been filled.
  const booked = belongsTo('customer', {
    members: () => ({ tickets: [], seats: [] as string[] }),
    globals: () => ({ gTrain: '' }),
  });
  expect(Qzr).toMatchObject({ tickets: ['Anna'], seats: [] });

  booked.seats.push('Anna');
  Object.assign(globalThis, { gTrain: 'Anna' });
  forgetCustomer();

  expect(Qzr).toMatchObject({ tickets: [], seats: [] });
  expect(globalThis).toHaveProperty('gTrain', '');
});

test('a screen that the bank has switched off says so, also after the next login', () => {
  // Loaded screens and messages go into one list, so their order is checked as well.
  const seen: unknown[] = [];
  loader.loadScreen = (...load) => seen.push(load);
  loader.stopLoader = () => {};
  fernlight.util.getLayout = () => 'Phone';
  fernlight.util.callScreenAudit = () => {};
  fernlight.util.displayMessage = (code: string, text?: unknown) => seen.push([code, text]);
  Object.assign(fernlight.data, { devicetype: 'ANDROID', scrid: 'Menu' });
  keepSwitches([{ PARAM_NAME: 'DepositMenu', PARAM_VALUE: 'N', MESSAGE: 'Over by now' }]);
  // The later list wins: DepositMenu goes from N to Y, and its message is shown no more.
  keepSwitches([
    { PARAM_NAME: 'CardMenu', PARAM_VALUE: 'N', MESSAGE: 'Cards are back on Monday' },
    { PARAM_NAME: 'LoanPayment', PARAM_VALUE: 'N', MESSAGE: '' },
    { PARAM_NAME: 'DepositMenu', PARAM_VALUE: 'Y', MESSAGE: 'Never' },
    { PARAM_NAME: 'STMT_DAYS', PARAM_VALUE: '90' },
  ]);
  // The switches are not sent again for the second round, so they have to outlive both resets.
  for (const _session of [1, 2]) {
    forgetCustomer();
    resetForLogin();
    for (const screen of ['CardMenu', 'LoanPayment', 'DepositMenu'] as const)
      fernlight.util.launchScreen(screen, 10);
  }
  // CardMenu shows the bank's text, LoanPayment has an empty one and gets the general text, and
  // DepositMenu is loaded.
  const session = [
    ['PLQ-INFORMATION', 'Cards are back on Monday'],
    ['PLQ-INFORMATION', 'Currently the service is unavailable. Please try after sometime.'],
    ['DepositMenu', 'Phone', 10],
  ];
  expect(seen).toEqual([...session, ...session]);
  // A row that switches no screen is kept as a setting, still as text.
  expect(Qzr.statementLimits.days).toBe('90');
  expect(fernlight.data.prevscrid).toBe('Menu');
});
