import { expect, test } from '@playwright/test';
import { codes, lookedUp, meant, readAnswer, reasonOf } from '../../src/bank/answers.ts';
import { type Outcome, readOutcome } from '../../src/kit/authorise/outcome.ts';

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
    [
      { Status: 'Success', StatusCode: '1', ErrorCode: 'VYL-ACTIONS-INFO', ErrorMessage: 'Later' },
      { ...failure('Later'), errorCode: 'VYL-ACTIONS-INFO' },
    ],
    [{ Finalresponse: [{ STATUSCODE: '0', STATUS: 'Success' }] }, { look: 'success' }],
    [{ Finalresponse: [{ STATUSCODE: '7', STATUS: 'Not your tag' }] }, failure('Not your tag')],
    [{ StatusCode: 200, Status: 'success' }, { look: 'success' }],
    [{ status: 'failure', error: 'tneb payment failed', errorMsg: 'Bill is paid' }, failure('Bill is paid')],
    [{ status: 'error', error: 'transfer failed' }, failure('transfer failed')],
    [{ status: 'success', response: { ErrorCode: '7', ErrorMessage: 'No' } }, failure('No')],
    [{ twoFactorAuthRes: { status: 'failure', error: 'pin failed' } }, failure('pin failed')],
    [{ status: 'failure', error: 'pin failed', errorMsg: 'Invalid MPIN' }, failure('pin failed')],
    [{ error: 'Operator is closed' }, failure('Operator is closed')],
    [{ status: 'unclear', error: 'Try later' }, undefined],
    [{ applnResponse: null }, undefined],
    [undefined, undefined],
  ];
  for (const [answer, outcome] of cases) {
    const read = readOutcome(answer);
    if (outcome) expect(read, JSON.stringify(answer)).toMatchObject(outcome);
    else expect(read).toBeUndefined();
  }
});

test('some services answer a success without having done it', () => {
  const content = ({ Response }: { Response?: object }) => Response;
  expect(readOutcome({ status: 'success' }, { content })).toMatchObject({ look: 'failure' });
  expect(readOutcome({ status: 'success', Response: {} }, { content })).toMatchObject({ look: 'success' });
});

test('an answer that its service is not known to give is never a success, and no invitation to pay again', () => {
  const says = ({ response }: { response: { code: string; errorMessage?: string } }) => ({
    look: meant(response.code, codes),
    ...reasonOf(response),
  });
  const answered = (code: string, errorMessage?: string) => ({ response: { code, errorMessage } });
  const cases: [answer: object, kind: 'money' | 'change', look?: Outcome['look']][] = [
    [answered('0'), 'money', 'success'],
    [answered('1', 'Closed'), 'money', 'failure'],
    [answered('7', 'Closed'), 'money', 'pending'],
    [answered('7', 'Closed'), 'change', 'failure'],
    [answered('7'), 'change'],
    [{ status: 'success' }, 'change'],
    [{ status: 'failure', errormessage: 'Closed' }, 'money', 'failure'],
    [{ status: 'failure', response: { errorMessage: 'Closed' } }, 'money', 'failure'],
  ];
  for (const [answer, kind, look] of cases) expect(readOutcome(answer, { says, kind })?.look).toBe(look);
});

test('what an older service has not found, and why it could not look, are two things', () => {
  const says = (reply: Parameters<typeof lookedUp<{ Loanstmt?: object[] }>>[0]) =>
    lookedUp(reply, ({ Loanstmt }) => Loanstmt);
  const cases: [answer: unknown, said: object][] = [
    [{ Loanstmt: [{ debit: '1' }] }, { look: 'success' }],
    [{ Loanstmt: [{}] }, { look: 'empty' }],
    [{}, { look: 'empty' }],
    ['', { look: 'empty' }],
    ['No Record Found', { look: 'empty' }],
    [['No Record Found'], { look: 'empty' }],
    [{ ErrorMessage: 'Closed at night' }, { look: 'failure', reason: 'Closed at night' }],
    ['Closed at night', { look: 'failure', reason: 'Closed at night' }],
  ];
  for (const [Response, said] of cases) {
    expect(readAnswer({ says }, { OMBRINMOBRES: { Response } } as never), JSON.stringify(Response)).toEqual(
      said,
    );
  }
  const refused = { status: 'failure', errorMessage: 'Closed at night' };
  expect(readAnswer({ says }, refused as never)).toEqual({ look: 'failure', reason: 'Closed at night' });
  expect(readAnswer({ says }, {} as never).look).toBeUndefined();
});
