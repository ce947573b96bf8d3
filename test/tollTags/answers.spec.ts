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

const from = (STATUSCODE: string, STATUS = '') => ({ FastTagRes: { Response: [{ STATUSCODE, STATUS }] } });

test('only the issuer confirms an order, and its reasons are shown', () => {
  const cases: [Service<object, never>, answer: object, kind: string, outcome?: Partial<Outcome>][] = [
    [topUpTag, from('0', 'SUCCESS'), 'money', { look: 'success', reason: '' }],
    [topUpTag, from('1', 'Blocked tag.'), 'money', { look: 'failure', reason: 'Blocked tag.' }],
    // The money may have left all the same.
    [topUpTag, from('7', 'Hot-listed.'), 'money', { look: 'pending', reason: 'Hot-listed.' }],
    [topUpTag, { status: 'success' }, 'money', undefined],
    [topUpTag, { status: 'failure', errorMessage: 'Later.' }, 'money', { look: 'failure', reason: 'Later.' }],
    [topUpTag, { error: 'Closed.' }, 'money', { look: 'failure', reason: 'Closed.' }],
    [
      topUpTag,
      { status: 'pending', error: 'In process.' },
      'money',
      { look: 'pending', reason: 'In process.' },
    ],
    [topUpTag, { status: 'servererror', error: 'Too late.' }, 'money', { look: 'pending' }],
    [topUpTag, { status: 'success', errorMessage: 'Recharged.' }, 'money', { look: 'pending' }],
    [
      topUpTag,
      { status: 'success', FastTagRes: { Status: '1', ErrorMessage: 'Blocked tag.' } },
      'money',
      { look: 'failure', reason: 'Blocked tag.' },
    ],
    [registerBySession, from('7', 'Other proof.'), 'change', { look: 'failure', reason: 'Other proof.' }],
    [confirmRegistration, { ...from('0'), ErrorMessage: 'Closed.' }, 'change', { look: 'failure' }],
    [
      changeNumber,
      { Finalresponse: [{ STATUSCODE: '0', STATUS: 'x failed' }] },
      'change',
      { look: 'success' },
    ],
    [changeNumber, { Finalresponse: [{ STATUSCODE: '', STATUS: 'SUCCESS' }] }, 'change', undefined],
    [changeNumberBeforeLogin, { response: [{ ErrorMessage: 'Closed.' }] }, 'change', { reason: 'Closed.' }],
    [listVehicles, from('1', 'No data found'), 'inquiry', { look: 'success' }],
    [listVehicles, from('1', 'Try later.'), 'inquiry', { look: 'failure' }],
    [findRegisteredTags, { response: [{ STATUSCODE: '5', STATUS: 'No' }] }, 'inquiry', { look: 'failure' }],
  ];
  for (const [{ says }, answer, kind, outcome] of cases) {
    const read = readOutcome(answer, { says, kind });
    if (outcome) expect(read, JSON.stringify(answer)).toMatchObject(outcome);
    else expect(read, JSON.stringify(answer)).toBeUndefined();
  }
});
