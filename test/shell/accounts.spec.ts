/*
 * Runs the account list, its refreshes, the choice of a paying account and the texts about limits
 * without a page, with the tests playing the bank. Records go in through `keepAccounts` or through
 * answers to requests, and the results are read back from the globals `Qzr` and `fernlight`. Those
 * globals outlive a single test, so a test that depends on a customer, accounts or a screen id
 * sets them first. The imports without names are there for what they do when loaded.
 */
import { expect, test } from '@playwright/test';
import { fernlight, loader } from '../../src/runtime/namespace.ts';
import '../../src/runtime/formats/numbers.ts';
import '../../src/runtime/messages.ts';
import { findAccounts, offeredAccount } from '../../src/shell/accounts/debit.ts';
import '../../src/shell/payments/limits.ts';
import {
  accounts,
  getCust360AccountList,
  keepAccounts,
  showNewBalances,
} from '../../src/shell/accounts/list.ts';
import '../../src/shell/users/demographics.ts';
import type { AccountRecord } from '../../src/bank/accounts.ts';
import type { ChangeService } from '../../src/bank/service.ts';
import { transferServices, transferWithTpin } from '../../src/bank/transfers.ts';
import { payByAddress } from '../../src/bank/upi.ts';
import { noteAnswer } from '../../src/kit/authorise/sendOnce.ts';
import { answerDirectly } from '../requests.ts';

// Set once for all the tests below, whose expected texts group digits the Indian way, as in
// 5,00,000.00.
Object.assign(fernlight.user, { decimalseperator: '.', thousandseperator: ',', numbermask: 'LAKH' });

/**
 * A savings account with no money that may be debited, unless a case says otherwise. The given
 * fields come last and so win, even one given as undefined.
 */
const account = (fields: Partial<AccountRecord>) =>
  ({ Flg: 'SB', BalAvailable: '0', DebitEnabled: 'Y', ...fields }) as AccountRecord;

/** The bank's next answer to any request. Returns how many there were. */
function bankAnswers(status: string, body?: unknown): () => number {
  let requests = 0;
  // Replaced for good, not only for one test: there is no page here on which a loader could be
  // drawn.
  loader.startLoader = () => {};
  loader.stopLoader = () => {};
  // Returning an answer completes the request at once. Tests that need to choose the moment return
  // undefined and call `answered` later.
  answerDirectly(() => {
    requests += 1;
    return { status, body };
  });
  return () => requests;
}

/**
 * Without `AccountDet` the record names the customer but brings no list, and such an answer must
 * leave the old accounts in place.
 */
const customerRecord = (CUSTOMERID: string, AccountDet?: unknown) => ({
  OMBRINMOBRES: { Response: { CUSTOMERDET: { CUSTOMERID }, AccountDet } },
});

test('accounts are sorted by kind and currency, with totals to the paisa', () => {
  keepAccounts([
    account({ Accountno: '1', BalAvailable: '89,003.81' }),
    account({ Accountno: '2', BalAvailable: '96,337.73', CurrencyCode: '' }),
    account({ Accountno: '3', BalAvailable: '0.1', CurrencyCode: 'USD' }),
    account({ Accountno: '4', BalAvailable: '-250.5', Flg: 'OD' }),
    account({ Accountno: '5', Flg: 'XX' as 'OT' }),
  ]);
  const { accounts } = Qzr;
  expect(accounts.sav_acc.map(({ Accountno }) => Accountno)).toEqual(['1', '3']);
  // 89,003.81 + 96,337.73 = 185341.54 in rupees, while the dollar account has a total of its own.
  // The comparison is exact, so a rounding error left over from adding fractions would fail.
  expect(accounts.tot_sav_acc_bal).toEqual({ INR: 185341.54, USD: 0.1 });
  expect(accounts.tot_overdr_acc_bal).toEqual({ INR: -250.5 });
  // The account of an unknown kind, XX, must still be in the full list.
  expect(Qzr.AccountList).toHaveLength(5);
});

test('only a full list of the same customer replaces the accounts on the screen', async () => {
  // The bank may name the customer by either id, as the last two cases do, so the two must differ
  // here.
  Object.assign(Qzr.custDetails, { custId: 'ANNA', userId: 'anna@home' });
  keepAccounts([account({ Accountno: 'old' })]);
  // The order of the rows matters, as nothing is reset between them: the first five must leave the
  // first list alone, and the last one replaces what the sixth brought.
  const cases: [status: string, body: unknown, seen: string][] = [
    ['servererror', undefined, 'old'],
    ['success', {}, 'old'],
    ['success', customerRecord('BELA', [account({ Accountno: 'hers' })]), 'old'],
    ['success', customerRecord('ANNA'), 'old'],
    ['success', customerRecord('ANNA', []), 'old'],
    ['success', customerRecord('ANNA', [account({ Accountno: 'new' })]), 'new'],
    ['success', customerRecord('anna@home', [account({ Accountno: 'newer' })]), 'newer'],
  ];
  for (const [status, body, seen] of cases) {
    bankAnswers(status, body);
    await getCust360AccountList();
    expect(Qzr.AccountList.map(({ Accountno }) => Accountno)).toEqual([seen]);
    expect(Qzr.accounts.sav_acc[0].Accountno).toBe(seen);
  }

  // Holds the answers back so that two refreshes can be answered in the wrong order.
  const answers: ((balance: string) => void)[] = [];
  answerDirectly(({ answered }) => {
    answers.push((BalAvailable) =>
      answered?.({
        status: 'success',
        errors: [],
        body: customerRecord('ANNA', [account({ BalAvailable })]),
      }),
    );
    return undefined;
  });
  // Both requests have to go out before the first await, or there would be no second answer to
  // give below.
  const refreshes = [getCust360AccountList(), getCust360AccountList()];
  answers[1]('70');
  // This answer belongs to the older refresh. It comes last, but its 90 must not replace the 70 of
  // the newer one.
  answers[0]('90');
  // The overtaken refresh must finish too, otherwise its caller would wait for ever.
  await Promise.all(refreshes);
  expect(Qzr.accounts.tot_sav_acc_bal).toEqual({ INR: 70 });
});

/** Orders by how the customer confirms them: with MPIN and OTP, with the TPIN, with the UPI PIN. */
const { IMPS: transfer } = transferServices;
const upi = (ResponseCode: string) => ({ out_msg: { Response: { ResponseCode } } });
const done = { status: 'success', impsStatus: 'success' };
const refused = { status: 'failure', error: 'transfer failed' };
/**
 * Unlike `refused`, this doesn't settle the matter: the cases below expect the accounts to be
 * fetched twice after it, just as after `pending`.
 */
const refusedByPayee = { status: 'success', impsStatus: 'failure' };
const pending = { status: 'success', impsStatus: 'pending' };

// At the end of each sequence the screen must show the balance that the bank has by then. In
// "answer list paid home list home" the first request brings 100, since the money hasn't left yet.
// Only a second one, sent when the customer comes home, can bring 90, and the last "home" must not
// send a third.
test('customers see what a payment has left them, and the bank is asked twice', async () => {
  // "paid": the money leaves the account. "answer": the answer to the order comes. "list": the accounts come. "lost": they
  // don't. "home": the customer comes to the dashboard.
  const cases: [service: unknown, reply: object | undefined, events: string, requests: number][] = [
    [transfer, done, 'paid answer list home', 2],
    [transferWithTpin, { twoFactorAuthRes: done }, 'paid answer list home list home', 2],
    [payByAddress, upi('0'), 'paid answer lost home list home', 2],
    [transfer, done, 'paid answer home list home', 2],
    // The customer has moved on.
    [transfer, done, 'home paid answer list home list home', 2],
    [transfer, done, 'partner home paid answer list home', 3],
    [transfer, refused, 'answer home', 0],
    [payByAddress, upi('1'), 'answer home', 0],
    // The bank may carry out an order after it was first asked for the accounts.
    [transfer, done, 'answer list paid home list home', 2],
    [transfer, refusedByPayee, 'answer list paid home list home', 2],
    [transfer, pending, 'answer list paid home list home', 2],
    [payByAddress, upi('2'), 'answer list paid home list home', 2],
    [transfer, undefined, 'answer list paid home list home', 2],
    [transfer, undefined, 'answer paid home list home', 2],
    [transfer, undefined, 'home answer list paid home list home', 2],
    [transfer, done, 'logout paid answer login home', 0],
    [transfer, done, 'logout login paid answer list home list', 2],
  ];
  for (const [service, reply, events, expected] of cases) {
    let balance = '100';
    let requests = 0;
    let waiting: ((status: string) => void)[] = [];
    answerDirectly(({ answered }) => {
      // The balance is taken when the request arrives, not when it is answered. In "answer paid
      // home list home" the first answer therefore still says 100, and a list that came too early
      // can't pass for a new one.
      const body = record();
      requests += 1;
      waiting.push((status) => answered?.({ status, errors: [], body }));
      return undefined;
    });
    const record = () => customerRecord('ANNA', [account({ BalAvailable: balance })]);
    // Answers the waiting requests in the order in which they came, then forgets them, so that a
    // later event reaches only newer requests.
    const answerAll = (status: string) => {
      for (const answer of waiting) answer(status);
      waiting = [];
    };
    const happens: Record<string, () => unknown> = {
      paid: () => {
        balance = '90';
      },
      // A reply of undefined stands for an order whose answer never came.
      answer: () => noteAnswer(service as ChangeService, { reply }, { kind: 'money' }),
      list: () => answerAll('success'),
      lost: () => answerAll('servererror'),
      home: () => showNewBalances(() => {}),
      partner: accounts.forget,
      logout: () => Object.assign(Qzr.custDetails, { custId: '' }),
      login() {
        Object.assign(Qzr.custDetails, { custId: 'ANNA', userId: 'ANNA' });
        // Puts the accounts in place without a request, so that the count covers only what the
        // events after login cause.
        accounts.keep({ CUSTOMERDET: {}, AccountDet: [account({ BalAvailable: balance })] });
      },
    };
    // Starting with a login gives each case its own customer and accounts, whatever the case
    // before left behind.
    for (const event of ['login', ...events.split(' ')]) {
      happens[event]();
      // Lets the promise callbacks set off by one event finish before the next event happens.
      // Without the pause, the written order of events would not be the real one.
      await new Promise(setImmediate);
    }
    const seen = Qzr.AccountList[0].BalAvailable;
    expect([seen, requests], `${JSON.stringify(reply)}: ${events}`).toEqual([balance, expected]);
  }
});

test('a payment can come from the accounts that allow it', () => {
  keepAccounts([
    account({ Accountno: 'savings', RelationType: 'SOW', NetWithdrawablebalance: '70', BalAvailable: '90' }),
    account({ Accountno: 'joint', RelationType: 'JAF', Flg: 'OD' }),
    account({ Accountno: 'locked', RelationType: 'SOW', DebitEnabled: 'N' }),
    account({ Accountno: 'deposit', RelationType: 'SOW', Flg: 'TD' }),
  ]);
  const offered = (relations?: string[] | '') =>
    fernlight.app.common
      .getAllowedCASATxnAccount(relations)
      .map((account: { AccountNo: string }) => account.AccountNo);
  // The screen decides whether accounts closed to debits are offered: "locked" is missing here but
  // appears for AccountDetailsSharing. The deposit appears on neither.
  fernlight.data.scrid = 'Transfer';
  expect(offered()).toEqual(['savings', 'joint']);
  expect(offered([])).toEqual(['savings', 'joint']);
  expect(offered(['SOW'])).toEqual(['savings']);
  fernlight.data.scrid = 'AccountDetailsSharing';
  expect(offered('')).toEqual(['savings', 'joint', 'locked']);
  const [savings, joint] = fernlight.app.common.getAllowedCASATxnAccount();
  // What can be withdrawn, 70, goes before the plain balance of 90.
  expect([savings.BalanceAvail, savings.Label, joint.Label]).toEqual(['70', 'Savings', 'CASA Loan']);

  // A service's own list has the balances of the moment when its page opened.
  const listed = account({ Accountno: 'savings', NetWithdrawablebalance: '70' });
  offeredAccount(listed);
  keepAccounts([account({ Accountno: 'savings', NetWithdrawablebalance: '50' })]);
  // The record passed in still says 70. The kept account with the same number is newer, so its 50
  // is shown.
  expect(offeredAccount(listed).BalanceAvail).toBe('50');

  const deposits = [
    account({ Accountno: undefined, Flg: 'TD' }),
    account({ Accountno: '501/7', Flg: 'TD' }),
    account({ Accountno: '502', Flg: 'LN' }),
  ];
  const pledged = findAccounts({ kinds: ['TD', 'FD'] }, deposits).map(offeredAccount);
  // The number after the slash in 501/7 is the deposit's own. The match also checks the length of
  // the list, so the record without a number and the loan must both be gone.
  expect(pledged).toMatchObject([{ Label: 'Fixed Deposit', AccountNo: '501/7', DepositNo: '7' }]);
});

test('the limits of a transfer are shown, the one for a payment never above the one for a day', async () => {
  const line = { textContent: '' };
  // Stands in for the page with the one element that receives the text. Any other id gives null,
  // as in a browser.
  globalThis.document = { getElementById: (id: string) => (id === 'ftLimit' ? line : null) } as Document;
  fernlight.plugin.getAppversion = () => '1.0.0';
  const limits = (each: unknown, daily: unknown) => ({ MAX_LIMIT_PER_TXN: each, PER_DAY_LIMIT: daily });
  const cases: [type: string, body: unknown, each: string, daily: string][] = [
    ['WITHIN', [limits('500000', '200000')], '5,00,000.00', '2,00,000.00'],
    ['IMPS', [limits('500000', '200000')], '2,00,000.00', '2,00,000.00'],
    ['IMPS', [limits('50000', '100000')], '50,000.00', '1,00,000.00'],
  ];
  for (const [type, body, each, daily] of cases) {
    bankAnswers('success', body);
    await fernlight.app.common.getFTlimit(type);
    // The pattern also matches no-break spaces, so the test doesn't depend on which kind of space
    // the text uses.
    expect(line.textContent?.replace(/\s/g, ' ')).toBe(`Max. ₹ ${each} per transaction & ₹ ${daily} per day`);
  }
});

test('a refused amount is explained', () => {
  // The same `amount` field is money for codes 001 and 004 but a plain count for 002, which must
  // stay "5" and not become "5.00". For a code it doesn't know, the app shows the bank's own
  // words.
  const cases: [reply: object, text: string][] = [
    [
      { errorcode: 'QZR-FTVAL-001', amount: '200000' },
      'You have exceeded your daily transaction limit of Rs.2,00,000.00',
    ],
    [
      { errorcode: 'QZR-FTVAL-002', amount: 5 },
      'You have exceeded the maximum number of transactions per day 5',
    ],
    [{ errorcode: 'QZR-FTVAL-004', amount: '50' }, 'Maximum per transaction amount Rs.50.00 exceeded'],
    [{ errorcode: 'OTHER', error: 'Payee is not active' }, 'Payee is not active'],
  ];
  for (const [reply, text] of cases) {
    let shown = '';
    // Catches the text instead of showing it. The code in the first argument isn't checked.
    fernlight.util.displayMessage = (_code: string, message?: unknown) => (shown = String(message));
    fernlight.app.common.displayTxnLimitInfo(reply);
    expect(shown).toBe(text);
  }
});

test('a central KYC number shows its end only', () => {
  // The last four digits stay readable, and the mask depends on the length: 14 digits give three
  // small x's before them, 11 digits give none.
  expect(fernlight.app.formatCkyc('12345678900050')).toBe('XXxxx0050');
  expect(fernlight.app.formatCkyc('12345670050')).toBe('XX0050');
});
