/*
 * Checks how answers of the bank are turned into verdicts, without opening a page. Most tests are
 * tables of an answer and the verdict expected from it, where a verdict left out stands for
 * undefined: the answer settles nothing. The test of orders collects its services from the source
 * directory instead, so it also covers a service added there later.
 */
import { readdirSync } from 'node:fs';
import { expect, test } from '@playwright/test';
import { sendAadhaarOtp } from '../../src/bank/aadhaar.ts';
import { fetchPayingRelations } from '../../src/bank/accounts.ts';
import { codes, listed, lookedUp, meant, readAnswer, reasonOf } from '../../src/bank/answers.ts';
import { listComplaints } from '../../src/bank/complaints.ts';
import { fetchTermClosures } from '../../src/bank/depositServices.ts';
import { listInstructions } from '../../src/bank/instructions.ts';
import { renewAsKnown } from '../../src/bank/kyc.ts';
import type { Service } from '../../src/bank/service.ts';
import { requestOtp } from '../../src/bank/serviceRequests.ts';
import { inquireTax } from '../../src/bank/tax.ts';
import { changeDailyLimit } from '../../src/bank/transferLimits.ts';
import { type Outcome, readOutcome } from '../../src/kit/authorise/outcome.ts';
import { readBody } from '../../src/runtime/server/usualForms.ts';

test('an unknown answer is never a success, and no invitation to pay again', () => {
  // This reader needs a `response`. The answer `{ status: 'success' }` has none, and the table
  // expects no verdict for it rather than an error.
  const says = ({ response }: { response: { code: string; errorMessage?: string } }) => ({
    verdict: meant(response.code, codes),
    ...reasonOf(response),
  });
  const answered = (code: string, errorMessage?: string) => ({ response: { code, errorMessage } });
  // Code '7' is the unknown one. For 'money' it counts as pending, so that nobody pays twice; for
  // 'change' it is a failure if the bank gave a reason, and has no verdict without one. The last
  // two rows fail by their status, wherever the reason stands and however its name is spelt.
  const cases: [answer: object, kind: 'money' | 'change', verdict?: Outcome['verdict']][] = [
    [answered('0'), 'money', 'success'],
    [answered('1', 'Closed'), 'money', 'failure'],
    [answered('7', 'Closed'), 'money', 'pending'],
    [answered('7', 'Closed'), 'change', 'failure'],
    [answered('7'), 'change'],
    [{ status: 'success' }, 'change'],
    [{ status: 'failure', errormessage: 'Closed' }, 'money', 'failure'],
    [{ status: 'failure', response: { errorMessage: 'Closed' } }, 'money', 'failure'],
  ];
  // The `?.` lets a missing outcome and an outcome without a verdict both count as undefined.
  for (const [answer, kind, verdict] of cases)
    expect(readOutcome(answer, { says, kind })?.verdict).toBe(verdict);
});

test('an order is never done if a word of its answer says no', async () => {
  const bank = new URL('../../src/bank/', import.meta.url);
  const files = readdirSync(bank).filter((name) => name.endsWith('.ts'));
  const rows = await Promise.all(files.map((name) => import(new URL(name, bank).href)));
  // The modules export functions and other values too. `Object(row)` makes it possible to read
  // `changes` from whatever is exported, even null, and only services that change something and
  // have their own `says` remain.
  const orders = rows.flatMap((services) =>
    Object.entries<Service>(services).filter(([, row]) => Object(row).changes && row.says),
  );
  // Builds one answer with the same status and code at the top, in `applnResponse` and in
  // `twoFactorAuthRes`, so that services of different shapes find them. `loginResponse` says
  // 'true' throughout: the right MPIN alone must not make an order done. The result is the names
  // of the orders that report success.
  const doneWith = (status: string, statusCode: string) => {
    const said = { status, statusCode, errorMessage: 'Not today.' };
    const answer = { ...said, applnResponse: said };
    const confirmed = { loginResponse: { status: 'true' }, ...answer };
    const whole = { ...answer, twoFactorAuthRes: confirmed };
    return orders.flatMap(([name, row]) => (readAnswer(row, whole).verdict === 'success' ? [name] : []));
  };
  // The answers to these have no status, or no code, and the right MPIN is enough for a changed bid.
  const bids = ['changeBid', 'withdrawBid'];
  // A refusing status with the good code '0'. The sets must match exactly, so the test fails if
  // another order begins to report success, and also if a listed one stops doing so.
  expect(new Set(doneWith('failure', '0'))).toEqual(new Set([...bids, 'removeBoardBiller', 'removePayee']));
  // These orders report success on a good status even though the code is '1'. Add a service here
  // only if its real answer carries no code.
  const withoutCode = [
    'addOlderBiller deleteOlderBiller saveBoardBiller payBoardBill payCardBill payShop payShopBeforeLogin',
    'rechargeWithTpin transferWithTpin closeRecurringDeposit closeTermDeposit payDepositAhead topUpDeposit',
    'registerWallet topUpCard askHigherLimit changeOtpMode proveToPartner unlockForBill unlockForShop',
  ].flatMap((names) => names.split(' '));
  // The reverse of the case above: a good status with a refusing code.
  expect(new Set(doneWith('success', '1'))).toEqual(new Set([...bids, ...withoutCode]));
});

test('an empty record in a good answer is no failure, and one in a refusal no success', () => {
  const ran = { status: 'success', statusCode: '0' };
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
  const cases: [service: Service<object, any>, body: object, verdict?: string][] = [
    // An OTP is on its way, and a KYC renewed without a number.
    [requestOtp.send, { Status: '0', Response: {} }, 'success'],
    [renewAsKnown, { ...ran, response: {} }, 'success'],
    [changeDailyLimit, { CTLResponse: { Status: 'success', Response: {} } }],
    // The customer has none.
    [fetchTermClosures, { TDRedemptionValRes: { status: '0', response: {} } }, 'success'],
    [listInstructions, { standingInsRes: { ...ran, response: {} } }, 'success'],
    [inquireTax, { form15GHServiceRes: { ...ran, response: { FormInquiryResponse: {} } } }, 'success'],
    [listComplaints, { BillDeskRaiseComplaintsRes: { ...ran, response: {} } }, 'empty'],
    [fetchPayingRelations, { status: 'failure', tbMbRelationtype: {} }],
    [sendAadhaarOtp, { result: 'success', errmsgs: 'QZR-AAD-001' }, 'failure'],
  ];
  // The body passes through `readBody` under the service's name before it is read. The name also
  // labels the assertion, so a failure tells which row broke.
  for (const [service, body, verdict] of cases) {
    expect(readAnswer(service, readBody(body, service.name)).verdict, service.name).toBe(verdict);
  }
});

test('an older service that finds nothing is told apart from one that could not look', () => {
  // The callback picks the list of records out of the reply, and `lookedUp` judges by what it
  // finds there.
  const says = (reply: Parameters<typeof lookedUp<{ Loanstmt?: object[] }>>[0]) =>
    lookedUp(reply, ({ Loanstmt }) => Loanstmt);
  // A list holding one blank record, `[{}]`, is as empty as `[]`. An ErrorMessage of 'Success' is
  // no reason and is dropped. Sentences such as 'No Record Found' mean that there is nothing, even
  // when wrapped in an array, while 'Closed at night' is a failure. In both cases the sentence is
  // kept as the reason.
  const cases: [answer: unknown, said: object][] = [
    [{ Loanstmt: [{ debit: '1' }] }, { verdict: 'success' }],
    [{ Loanstmt: [{ debit: '1' }], ErrorMessage: 'Success' }, { verdict: 'success' }],
    [{ Loanstmt: [{}] }, { verdict: 'empty' }],
    [{ Loanstmt: [], ErrorMessage: 'Success' }, { verdict: 'empty' }],
    [{}, { verdict: 'empty' }],
    ['', { verdict: 'empty' }],
    ['No Record Found', { verdict: 'empty', reason: 'No Record Found' }],
    [['No Record Found'], { verdict: 'empty', reason: 'No Record Found' }],
    ['No tickets raised', { verdict: 'empty', reason: 'No tickets raised' }],
    [
      { ErrorMessage: 'No open requests available.' },
      { verdict: 'empty', reason: 'No open requests available.' },
    ],
    [{ ErrorMessage: 'Closed at night' }, { verdict: 'failure', reason: 'Closed at night' }],
    ['Closed at night', { verdict: 'failure', reason: 'Closed at night' }],
  ];
  for (const [Response, said] of cases) {
    expect(readAnswer({ says }, { OMBRINMOBRES: { Response } } as never), JSON.stringify(Response)).toEqual(
      said,
    );
  }
  // Without a callback there is no list to look for, and a reply with a record of its own, here
  // the city, counts as found.
  const branch = { OMBRINMOBRES: { Response: { City: 'Mysuru', ErrorMessage: 'Success' } } };
  expect(readAnswer({ says: (reply: typeof branch) => lookedUp(reply) }, branch).verdict).toBe('success');
  // This refusal stands outside the usual wrapper and must still be read as one.
  const refused = { status: 'failure', errorMessage: 'Closed at night' };
  expect(readAnswer({ says }, refused as never)).toEqual({ verdict: 'failure', reason: 'Closed at night' });
  // An answer without the wrapper gets no verdict, unlike an empty `Response` inside it, which
  // means that nothing was found.
  expect(readAnswer({ says }, {} as never).verdict).toBeUndefined();

  // For this service an empty list is a success, since having paid nothing is a proper answer.
  // With a refusing status the same list gives a failure, and the reason appears although this
  // `says` returns none.
  const history = { says: (answer: { paid?: object[] }) => ({ verdict: listed(answer, answer.paid) }) };
  expect(readAnswer(history, { paid: [] }).verdict).toBe('success');
  expect(readAnswer(history, { ...refused, paid: [] })).toEqual({
    verdict: 'failure',
    reason: 'Closed at night',
  });
});
