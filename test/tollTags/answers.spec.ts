/*
 * Runs sample answers of the toll-tag services through readOutcome and checks the verdict, reason
 * and notice that come out. Each case pairs an answer with a service, whose "says" interprets it,
 * and with the kind of effect the order has, which decides how doubt is treated.
 */
import { expect, test } from '@playwright/test';
import type { Service } from '../../src/bank/service.ts';
import {
  changeNumber,
  changeNumberBeforeLogin,
  confirmRegistration,
  findRegisteredTags,
  listVehicles,
  registerBySession,
  topUpTag,
} from '../../src/bank/tollTags.ts';
import { type Outcome, readOutcome } from '../../src/kit/authorise/outcome.ts';
import type { Effect } from '../../src/kit/authorise/unseen.ts';

/**
 * Wraps a status code and text as the issuer's reply inside FastTagRes, the usual form in these
 * cases.
 */
const from = (STATUSCODE: string, STATUS = '') => ({ FastTagRes: { Response: [{ STATUSCODE, STATUS }] } });

test('only the issuer confirms an order, and its reasons are shown', () => {
  // With money at stake, doubt means pending: code 7 leaves a top-up pending but makes a
  // registration fail. A plain "success" without the issuer's code confirms nothing and gives no
  // outcome. The code outranks the text, so "0" with "x failed" succeeds, while an empty code with
  // "SUCCESS" stays unread. For a list of vehicles, "No data found" is a valid, empty result.
  const cases: [Service<object, never>, answer: object, kind: Effect['kind'], outcome?: Partial<Outcome>][] =
    [
      [topUpTag, from('0', 'SUCCESS'), 'money', { verdict: 'success', reason: '' }],
      [topUpTag, from('1', 'Blocked tag.'), 'money', { verdict: 'failure', reason: 'Blocked tag.' }],
      // The money may have left all the same.
      [topUpTag, from('7', 'Hot-listed.'), 'money', { verdict: 'pending', reason: 'Hot-listed.' }],
      [topUpTag, { status: 'success' }, 'money', undefined],
      [
        topUpTag,
        { status: 'failure', errorMessage: 'Later.' },
        'money',
        { verdict: 'failure', reason: 'Later.' },
      ],
      [topUpTag, { error: 'Closed.' }, 'money', { verdict: 'failure', reason: 'Closed.' }],
      [
        topUpTag,
        { status: 'pending', error: 'In process.' },
        'money',
        { verdict: 'pending', reason: 'In process.' },
      ],
      [topUpTag, { status: 'servererror', error: 'Too late.' }, 'money', { verdict: 'pending' }],
      [topUpTag, { status: 'success', errorMessage: 'Recharged.' }, 'money', { verdict: 'pending' }],
      [
        topUpTag,
        { status: 'success', FastTagRes: { Status: '1', ErrorMessage: 'Blocked tag.' } },
        'money',
        { verdict: 'failure', reason: 'Blocked tag.' },
      ],
      [
        registerBySession,
        from('7', 'Other proof.'),
        'change',
        { verdict: 'failure', reason: 'Other proof.' },
      ],
      [confirmRegistration, { ...from('0'), ErrorMessage: 'Closed.' }, 'change', { verdict: 'failure' }],
      [
        confirmRegistration,
        { FastTagRes: { Response: [{ STATUSCODE: '1' }], Status: '1', ErrorMessage: 'Closed.' } },
        'change',
        { verdict: 'failure', reason: 'Closed.' },
      ],
      [
        changeNumber,
        { Finalresponse: [{ STATUSCODE: '0', STATUS: 'x failed' }] },
        'change',
        { verdict: 'success' },
      ],
      [changeNumber, { Finalresponse: [{ STATUSCODE: '', STATUS: 'SUCCESS' }] }, 'change', undefined],
      [
        changeNumberBeforeLogin,
        { response: [{ ErrorMessage: 'Closed.' }] },
        'change',
        { reason: 'Closed.', notice: ['PLQ-INFORMATION', 'Closed.'] },
      ],
      [listVehicles, from('1', 'No data found'), 'inquiry', { verdict: 'success' }],
      [listVehicles, from('1', 'Try later.'), 'inquiry', { verdict: 'failure' }],
      [
        findRegisteredTags,
        { response: [{ STATUSCODE: '5', STATUS: 'No' }] },
        'inquiry',
        { verdict: 'failure' },
      ],
    ];
  for (const [{ says }, answer, kind, outcome] of cases) {
    const read = readOutcome(answer, { says, kind });
    // Only the fields named in a case are compared. A case without an outcome expects undefined,
    // and the answer itself labels a failure.
    if (outcome) expect(read, JSON.stringify(answer)).toMatchObject(outcome);
    else expect(read, JSON.stringify(answer)).toBeUndefined();
  }
});
