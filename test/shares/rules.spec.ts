/*
 * Checks the rules for share bids by calling plain functions, with no page opened: how much money
 * is blocked, when bidding is open, and what verdict an answer from the bank gets. The tests share
 * no state. The first and last run through tables of cases, and the middle one moves the clock
 * around the ends of one issue.
 */
import { expect, test } from '@playwright/test';
import { readAnswer } from '../../src/bank/answers.ts';
import { type BidLimits, changeBid, placeBid } from '../../src/bank/shares.ts';
import { whyClosed } from '../../src/screens/shares/biddingWindow.ts';
import { blockedAmount, discountPerShare } from '../../src/screens/shares/shared/discounts.ts';

test('an investor with a discount has less blocked', () => {
  // With 10% off, 1000 would come to 900. The bid says 899.99 instead, so a blocked amount
  // computed here rather than taken from the bid fails the test.
  const bid = { bidPrice: '100', bidQuantity: '10', bidAmount: '1000', discountBidAmt: '899.99' };
  // In the last row the discount is a fixed sum off each share: 1000 - 10 × 5 = 950.00.
  const cases: [terms: object, blocked: string, perShare: string][] = [
    [{}, '1000', '0'],
    // The bank works out the percentage of a placed bid itself.
    [{ discountFlag: '1', disType: '1', disTypeAmt: '10' }, '899.99', '10.00'],
    [{ discountFlag: '1', disType: '2', disTypeAmt: '5' }, '950.00', '5.00'],
  ];
  for (const [terms, blocked, perShare] of cases) {
    expect([blockedAmount(bid, terms as BidLimits), discountPerShare(bid, terms as BidLimits)]).toEqual([
      blocked,
      perShare,
    ]);
  }
});

test('bids are taken from the first to the last second', () => {
  // Issue dates are read day first, so 05/01/2027 is 5 January.
  const at = (time: string, issueEndDate = '07/01/2027 17:00:00') =>
    whyClosed({ issueStartDate: '05/01/2027 10:00:00', issueEndDate }, new Date(`2027-01-${time}`));
  // The closing second counts in full: 17:00:00.900 is still in time, 17:00:01 is late.
  expect([at('05T10:00:00'), at('07T17:00:00.900')]).toEqual([undefined, undefined]);
  expect(at('05T09:59:59')).toBe('IPO is not yet opened for BID. Kindly BID after 10:00am on 5 Jan 2027');
  expect(at('07T17:00:01')).toMatch(/reached the closed date 5:00pm on 7 Jan 2027$/);
  // End dates may lack leading zeros or seconds. Compared as text, 9:00:00 would seem later than
  // 09:30:00 and leave the issue open.
  expect([at('07T16:59:59', '7/1/2027 17:00'), at('07T09:30:00', '07/01/2027 9:00:00')]).toEqual([
    undefined,
    expect.stringMatching(/closed date 9:00am on 7 Jan 2027$/),
  ]);
  expect(at('06T12:00:00', 'soon')).toMatch(/closed date soon$/);
});

test('a bid is placed only when the exchange says so', () => {
  const inAnswer = (response: object) => ({ asbaWebService: { response } });
  // A row without a verdict stands for an outcome that nobody knows yet, which must not be
  // reported as a failure.
  const cases: [answer: object, verdict?: string, reason?: string][] = [
    [{ error: {}, ...inAnswer({ txnStatusFlg: '1' }) }, 'success'],
    [{ error: {}, ...inAnswer({ appRefNum: 'ASBA1', errMsg: {} }) }, 'success'],
    [inAnswer({ txnStatusFlg: '0', errMsg: 'Closed', appRefNum: 'ASBA1' }), 'failure', 'Closed'],
    [{ error: 'pin failed' }, 'failure', 'pin failed'],
    // The exchange may have it all the same.
    [inAnswer({ txnStatusFlg: 'MW9999', errMsg: 'ORA-1' })],
    [{ loginResponse: {} }],
  ];
  const read = (row: typeof placeBid, answer: object | '') => {
    const { verdict, reason } = readAnswer(row, { twoFactorAuthRes: answer } as never);
    return [verdict, reason || undefined];
  };
  for (const [answer, verdict, reason] of cases) expect(read(placeBid, answer)).toEqual([verdict, reason]);
  // For a change, the bank may say only that the MPIN was right.
  expect(read(changeBid, { loginResponse: {} })).toEqual(['success', undefined]);
  expect(read(changeBid, '')).toEqual([undefined, undefined]);
  expect(read(changeBid, inAnswer({ errMsg: 'Closed' }))).toEqual(['failure', 'Closed']);
  expect(read(changeBid, inAnswer({ txnStatusFlg: 'MW9998' }))).toEqual([undefined, undefined]);
});
