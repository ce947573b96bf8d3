import {
  type AlertSettings,
  applyForProduct,
  claimMoney,
  fetchAlerts,
  fetchLockerBranches,
  fetchPoints,
  type PointsEntry,
  type PointsService,
  type PointsSummary,
  registerForMail,
  saveAlerts,
} from '../../../src/bank/paperStatements.ts';
import { parseDate, writeDate } from '../../../src/runtime/formats/dates.ts';
import { daysFromNow } from '../days.ts';
import { perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

const without: AlertSettings = { Debit: 'None', Credit: 'None', bal: 'None', frq: '', CRED: '', DEB: '' };

/** By account. */
const alerts = perPhone(
  ({ ledger }) =>
    new Map<string, AlertSettings>([
      [ledger[0].number, { ...without, bal: 'BOTH', frq: 'WEEKLY', Credit: 'SMS', CRED: '10000.00' }],
    ]),
);

/** Points of the rewards programme, the newest first. */
const points = [
  { date: daysFromNow(-3), text: 'Groceries', points: 120 },
  { date: daysFromNow(-12), text: 'Voucher', points: -500 },
  { date: daysFromNow(-45), text: 'Train tickets', points: 940 },
];

const sum = (amounts: number[]) => String(amounts.reduce((total, amount) => total + amount, 0));

function summary(): PointsSummary {
  const all = points.map((entry) => entry.points);
  return {
    Earned: sum(all.filter((amount) => amount > 0)),
    Redeemed: sum(all.filter((amount) => amount < 0).map(Math.abs)),
    Balance: sum(all),
  };
}

function statement(from?: string, to?: string): PointsEntry[] {
  const first = (from && parseDate(from, 'dd-MMM-yyyy')) || new Date(0);
  const last = (to && parseDate(to, 'dd-MMM-yyyy')) || new Date();
  if (to) last.setDate(last.getDate() + 1);
  return points
    .filter(({ date }) => date >= first && date <= last)
    .map((entry) => ({
      TransDate: writeDate(entry.date, 'dd-MMM-yyyy'),
      TransDesc: entry.text,
      Points: String(entry.points),
    }));
}

const branches = [
  { BRANCH_CODE: '0101', BRANCH_NAME: 'Bengaluru, M G Road' },
  { BRANCH_CODE: '0102', BRANCH_NAME: 'Bengaluru, Jayanagar' },
  { BRANCH_CODE: '0201', BRANCH_NAME: 'Chennai, T Nagar' },
];

const said = <Response>(Response: Response) => ({ OMBRINMOBRES: { Response } });

export const searchable: Searchable[] = [
  {
    name: 'Your alerts',
    action: 'AlertRegistration',
    words: 'register for alerts, sms alerts, notifications, balance alert',
  },
  {
    name: 'Change or stop alerts',
    action: 'Alerts',
    words: 'sms alerts, notifications, balance alert',
  },
  {
    name: 'Regular e-statements',
    action: 'EmailRegistration',
    words: 'e-statement, estatement, statement by mail, monthly statement',
  },
  { name: 'Claim request', action: 'ClaimRequest', words: 'refund, claim, atm did not pay, wrong debit' },
  {
    name: 'Apply online',
    action: 'ApplyOnline',
    words: 'apply now, new product, home loan, car loan, credit card',
  },
  { name: 'Reward points', action: 'ZerinRewards', words: 'rewards, points, loyalty' },
  { name: 'Offers', action: 'Offers', words: 'discount, cashback, deals' },
  { name: 'Rewards', action: 'Rewards', words: 'points, loyalty, redeem' },
];

export const services: Services = {
  ZerinRewards: answers(
    fetchPoints as PointsService<PointsSummary | PointsEntry>,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }) => {
      const { Option, FromDate, ToDate } = OMBRINEREQUEST;
      return said(Option === 1 ? [summary()] : statement(FromDate, ToDate));
    },
  ),
  LockerRequestGetBranch: answers(fetchLockerBranches, () => ({
    OMBRINERESP: { RESPONSEFROMESB: { BRANCH_INFO: { BRANCH: branches } } },
  })),
  LockerRequestApplyOnline: answers(applyForProduct, () =>
    said('Thank you for your application. We will call you soon.'),
  ),
  ClaimRequest: answers(claimMoney, () => said('We have your claim and will write to you.')),
  EmailRegistration: answers(registerForMail, () => said('Success')),
  'AlertRegistrationEnquiry alertregenq': answers(
    fetchAlerts,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }, phone) =>
      said(alerts(phone).get(OMBRINEREQUEST.selAcct) ?? without),
  ),
  'AlertRegistrationEnquiry alertreq': answers(
    saveAlerts,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }, phone) => {
      const { selAcct, Debit, Credit, bal, frq, CRED, DEB } = OMBRINEREQUEST;
      alerts(phone).set(selAcct, { Debit, Credit, bal, frq, CRED, DEB });
      return said('Success');
    },
  ),
};
