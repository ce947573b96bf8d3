/*
 * Answers requests about reward points from one fixed list that is the same for all phones, and
 * gives out the tokens and the address for the rewards page. A single service returns either the
 * totals or the entries of a period, and the request's `Option` chooses between them. Both are
 * worked out from the list at each request, so they agree with each other.
 */
import {
  fetchPoints,
  fetchRewardsPage,
  fetchRewardsToken,
  type PointsEntry,
  type PointsService,
  type PointsSummary,
} from '../../../src/bank/offers.ts';
import { parseDate, writeDate } from '../../../src/runtime/formats/dates.ts';
import { daysFromNow } from '../days.ts';
import { answers, type Searchable, type Services } from '../service.ts';

/** Points of the rewards programme, the newest first. */
const points = [
  { date: daysFromNow(-3), text: 'Groceries', points: 120 },
  { date: daysFromNow(-12), text: 'Voucher', points: -500 },
  { date: daysFromNow(-45), text: 'Train tickets', points: 940 },
];

const sum = (amounts: number[]) => String(amounts.reduce((total, amount) => total + amount, 0));

function summary(): PointsSummary {
  // Redeemed points are stored as negative amounts but reported without the sign. With the entries
  // above, 1060 are earned, 500 redeemed and 560 left.
  const all = points.map((entry) => entry.points);
  return {
    Earned: sum(all.filter((amount) => amount > 0)),
    Redeemed: sum(all.filter((amount) => amount < 0).map(Math.abs)),
    Balance: sum(all),
  };
}

function statement(from?: string, to?: string): PointsEntry[] {
  // Without a start date, the period begins in 1970 and so takes in the oldest entries.
  const first = (from && parseDate(from, 'dd-MMM-yyyy')) || new Date(0);
  const last = (to && parseDate(to, 'dd-MMM-yyyy')) || new Date();
  // A given end date names a whole day, so the limit moves on by one day; otherwise entries from
  // later on that day would be missing. Without an end date the limit is the present moment.
  if (to) last.setDate(last.getDate() + 1);
  return points
    .filter(({ date }) => date >= first && date <= last)
    .map((entry) => ({
      TransDate: writeDate(entry.date, 'dd-MMM-yyyy'),
      TransDesc: entry.text,
      Points: String(entry.points),
    }));
}

export const searchable: Searchable[] = [
  { name: 'Reward points', action: 'ZerinRewards', words: 'rewards, points, loyalty' },
  { name: 'Offers', action: 'Offers', words: 'discount, cashback, deals' },
  { name: 'Rewards', action: 'Rewards', words: 'points, loyalty, redeem' },
  { name: 'Refer a friend', action: 'ReferFriend', words: 'invite, share the app' },
];

export const services: Services = {
  ZerinRewards: answers(
    fetchPoints as PointsService<PointsSummary | PointsEntry>,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }) => {
      const { Option, FromDate, ToDate } = OMBRINEREQUEST;
      // The totals are wrapped in a list of one, so both cases answer with an array.
      return { OMBRINMOBRES: { Response: Option === 1 ? [summary()] : statement(FromDate, ToDate) } };
    },
  ),
  'LoyltyRewardzWrapper LoyltyRewardz_RequestToken': answers(fetchRewardsToken, () => ({
    Status: '0',
    Response: [{ Code: '200', Data: { access_token: 'first' } }],
  })),
  'LoyltyRewardzWrapper LoyltyRewardz_ValidateCustomer': answers(fetchRewardsPage, () => ({
    Status: '0',
    Response: [{ Code: '200', Data: { sso_token: 'second', sso_url: '/partners/rewards.html' } }],
  })),
};
