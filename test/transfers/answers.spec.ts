/*
 * Checks how answers of the bank are read, by handing written-out objects straight to the readers,
 * without opening a page. A table pairs a service and an answer with the outcome that readOutcome
 * must find, using the says of that service. The second test sends refusals and empty answers
 * through readAnswer, where a refused list must stay distinct from one without entries.
 */
import { expect, test } from '@playwright/test';
import { readAnswer } from '../../src/bank/answers.ts';
import { listFavourites } from '../../src/bank/favourites.ts';
import { repeatTransfer } from '../../src/bank/instructions.ts';
import { addPayee, listPayees } from '../../src/bank/payees.ts';
import type { Service } from '../../src/bank/service.ts';
import { changeDailyLimit } from '../../src/bank/transferLimits.ts';
import { transferByImpsWithTpin, transferServices } from '../../src/bank/transfers.ts';
import { type Outcome, readOutcome } from '../../src/kit/authorise/outcome.ts';

// The same words mean different things per service: statusCode 7 is a failure for repeatTransfer
// but a success for addPayee. For IMPS, a success without impsStatus is merely pending, one with a
// failed impsStatus is debited, and a failed status is a failure even if impsStatus says pending.
// An expected undefined means that the answer allows no verdict.
test('money that may have left is never called refused, and what was refused is never called done', () => {
  const { withinBank, IMPS } = transferServices;
  const instructed = (answer: object) => ({ applnResponse: answer });
  // Response is a text that holds JSON, and its Result joins state and reason with a tilde:
  // "Failure~Not today." yields the reason "Not today.". A text that isn't JSON, such as "out of
  // order", yields no outcome.
  const limit = (Response: string) => ({ CTLResponse: { Status: 'Success', Response } });
  // biome-ignore lint/suspicious/noExplicitAny: each service has an answer of its own shape.
  const cases: [service: Service<object, any>, answer: object, outcome: Partial<Outcome> | undefined][] = [
    [withinBank, { status: 'SUCCESS', error: {}, transUrnNo: 'M1' }, { verdict: 'success', reference: 'M1' }],
    [withinBank, { status: 'failure', errorMessage: 'Frozen' }, { verdict: 'failure', reason: 'Frozen' }],
    [withinBank, { status: 'timed out', error: 'Try later' }, { verdict: 'pending', reason: 'Try later' }],
    [withinBank, { status: 'timed out' }, undefined],
    // The bank numbers what it refuses, too.
    [
      withinBank,
      { status: 'failure', error: 'Frozen', transUrnNo: 'M1' },
      { verdict: 'failure', reference: 'M1' },
    ],
    [IMPS, { status: 'success' }, { verdict: 'pending' }],
    // The money has left: nobody is invited to send it again.
    [
      IMPS,
      { status: 'success', impsStatus: 'failure', transUrnNo: 'M1' },
      { verdict: 'debited', reference: 'M1' },
    ],
    [IMPS, { status: 'failure', impsStatus: 'pending', transUrnNo: 'M1' }, { verdict: 'failure' }],
    [transferByImpsWithTpin, { twoFactorAuthRes: { error: 'pin failed' } }, { verdict: 'failure' }],
    [repeatTransfer, instructed({ status: 'success' }), undefined],
    [repeatTransfer, instructed({ status: 'success', statusCode: '7' }), { verdict: 'failure' }],
    [addPayee, instructed({ status: 'success', statusCode: '7' }), { verdict: 'success' }],
    [addPayee, instructed({ status: 'success', statusCode: '1' }), { verdict: 'failure' }],
    [addPayee, instructed({ status: 'refused', errorMessage: 'No' }), { verdict: 'failure', reason: 'No' }],
    [
      changeDailyLimit,
      limit('{"Result":"Failure~Not today."}'),
      { verdict: 'failure', reason: 'Not today.' },
    ],
    [
      changeDailyLimit,
      { CTLResponse: '', loginResponse: { RESULT: 'Locked' } },
      { verdict: 'failure', reason: 'Locked' },
    ],
    [changeDailyLimit, limit('out of order'), undefined],
  ];
  for (const [{ name, says }, answer, outcome] of cases) {
    const read = readOutcome(answer, { says, kind: 'money' });
    // Becomes the message of a failed expectation, so that the row of the table can be told from
    // the report.
    const seen = `${name} ${JSON.stringify(answer)}`;
    // toMatchObject compares just the fields that a row lists and can't take undefined as its
    // expectation, hence the two branches.
    if (outcome) expect(read, seen).toMatchObject(outcome);
    else expect(read, seen).toBeUndefined();
  }
});

test('a list that the bank refuses is not an empty one', () => {
  const refusal = { status: 'failure', errormessage: 'Closed for the night' };
  for (const service of [listPayees, listFavourites] as Service<object, object>[]) {
    expect(readAnswer(service, refusal)).toEqual({ verdict: 'failure', reason: 'Closed for the night' });
    // An empty object names no refusal and so counts as a success. The verdict "empty" needs the
    // statusCode 1 that is tried below.
    expect(readAnswer(service, {}).verdict).toBe('success');
  }
  // For a customer without payees, this is no failure.
  expect(readAnswer(listPayees, { statusCode: '1' }).verdict).toBe('empty');
});
