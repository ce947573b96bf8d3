/*
 * Feeds two kinds of bank answer, to a change request and to a KYC renewal, through readAnswer and
 * compares the verdict and the reason it finds.
 */
import { expect, test } from '@playwright/test';
import { readAnswer } from '../../src/bank/answers.ts';
import { renewAsKnown } from '../../src/bank/kyc.ts';
import type { Service } from '../../src/bank/service.ts';
import { requestChange } from '../../src/bank/serviceRequests.ts';

test('a request or a renewal only counts with its code, and a refusal says why', () => {
  const text = 'Not today.';
  const request = (twoFactorAuthRes: object) => [requestChange, { twoFactorAuthRes }];
  const renewal = (answer: object) => [renewAsKnown, answer];
  const response = { ExternalReferenceNo: 'KYC1' };
  // A status of success isn't enough: without a status code a request has no verdict, and with
  // code 1 it has failed. A renewal also needs its response, even with code 0. The reason is found
  // under three spellings of its field.
  const cases: [asked: unknown[], verdict?: string, reason?: string][] = [
    [request({ status: 'success', statusCode: '0', errorMsg: '' }), 'success', ''],
    [request({ status: 'success' }), undefined, ''],
    [request({ status: 'success', statusCode: '1', errorMsg: text }), 'failure', text],
    [request({ status: 'rejected', statusCode: '0', errormessage: text }), 'failure', text],
    [renewal({ status: 'success', statusCode: '0', response }), 'success', ''],
    [renewal({ status: 'success', statusCode: '7', response, errorMessage: text }), 'failure', text],
    [renewal({ status: 'success', statusCode: '0' }), 'failure', ''],
  ];
  for (const [[row, answer], ...expected] of cases) {
    const { verdict, reason } = readAnswer(row as Service, answer);
    expect([verdict, reason ?? ''], JSON.stringify(answer)).toEqual(expected);
  }
});
