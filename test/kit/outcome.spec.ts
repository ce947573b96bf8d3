import { expect, test } from '@playwright/test';
import { type Outcome, readOutcome } from '../../src/kit/authorise/outcome';

test('every form of a service tells what came of it', () => {
  const failure = (reason: string) => ({ look: 'failure' as const, reason });
  const cases: [answer: unknown, outcome: Partial<Outcome> | undefined][] = [
    [
      { status: 'success', transUrnNo: 'U1', exectime: '10:15' },
      { look: 'success', reference: 'U1', time: '10:15' },
    ],
    [
      { status: 'success', impsStatus: 'pending', transUrnNo: 'U1' },
      { look: 'pending', reference: 'U1' },
    ],
    [{ status: 'success', response: { biller_status: 'PENDING' } }, { look: 'pending' }],
    [{ status: 'success', response: { biller_status: 'FAILED' } }, { look: 'failure' }],
    [{ status: 'failure', error: 'transfer failed' }, failure('transfer failed')],
    [
      { applnResponse: { status: 'success', response: { DepositEnqRes: { externalReferenceNo: 7 } } } },
      { look: 'success', reference: '7' },
    ],
    [
      { applnResponse: { status: 'success', statusCode: '1', errorMessage: 'Not allowed' } },
      failure('Not allowed'),
    ],
    [{ applnResponse: { statusCode: '0', Response: { status: 'failure', error: 'No' } } }, failure('No')],
    [
      { statusCode: '0', response: { Trans_Ref_No: 'T1' } },
      { look: 'success', reference: 'T1' },
    ],
    [
      {
        applnResponse: {
          status: 'success',
          BillDeskRes: { ErrorResponse: { error_code: 'BD7', message: 'No bill' } },
        },
      },
      failure('No bill'),
    ],
    [{ DCMResponse: { Response: { rc: '01', desc: 'Above the limit' } } }, failure('Above the limit')],
    [{ Response: { status: 'success', code: '00' } }, { look: 'success' }],
    [{ Status: 'Success', StatusCode: '1', ErrorMessage: 'Later' }, failure('Later')],
    [{ Finalresponse: [{ STATUSCODE: '0', STATUS: 'Success' }] }, { look: 'success' }],
    [{ Finalresponse: [{ STATUSCODE: '7', STATUS: 'Not your tag' }] }, failure('Not your tag')],
    [{ applnResponse: null }, undefined],
    [undefined, undefined],
  ];
  for (const [answer, outcome] of cases) {
    const read = readOutcome(answer);
    if (outcome) expect(read, JSON.stringify(answer)).toMatchObject(outcome);
    else expect(read).toBeUndefined();
  }
});
