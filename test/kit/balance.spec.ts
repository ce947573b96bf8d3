import { expect, test } from '@playwright/test';
import { fernlight, loader } from '../../src/runtime/namespace.ts';
import '../../src/shell/session/state.ts';
import '../../src/shell/payments/limits.ts';
import { isCovered } from '../../src/kit/order/balance.ts';
import { answerDirectly } from '../requests.ts';

test('the bank says whether an account covers a payment, or the customer hears why that is not known', async () => {
  const shown: string[] = [];
  Object.assign(loader, { startLoader: () => {}, stopLoader: () => {} });
  fernlight.util.displayMessage = (code: string, text?: unknown, read?: unknown) => {
    shown.push(`${code}: ${text}`);
    (read as (() => void) | undefined)?.();
  };
  Object.assign(Qzr.custDetails, { userId: '10234567' });
  let sent: object = {};
  const check = (body: object, status = 'success') => {
    answerDirectly((request) => {
      sent = request.body;
      return { status, body };
    });
    return isCovered('50100012345678', '1,000.50', { isCheckCrediCard: 'Y' });
  };
  expect(await check({ response: 'success' })).toBe(true);
  expect(sent).toEqual({
    AvlBal: { custId: '10234567', AcctNum: '50100012345678', tranAmount: '1000.50' },
    isCheckCrediCard: 'Y',
  });
  expect(await check({ response: 'success', isBillerFlucating: 'Y', message: 'May change.' })).toBe(true);
  expect(await check({ response: 'failure', errorcode: 'QZR-FTVAL-005' })).toBe(false);
  expect(await check({ response: 'failure', error: 'Not today.' }, 'failure')).toBe(false);
  expect(await check({})).toBe(false);
  expect(await check({}, 'servererror')).toBe(false);
  const unclear = 'PLQ-ERROR: Unable to process your request. Kindly try again later.';
  expect(shown).toEqual([
    'PLQ-INFORMATION: May change.',
    'PLQ-INFORMATION: Insufficient Balance in your account',
    'PLQ-INFORMATION: Not today.',
    unclear,
    unclear,
  ]);
});
