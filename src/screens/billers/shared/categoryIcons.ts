/*
 * Picks the icon for a biller category by looking its name up in a fixed table. The match is
 * exact, including case and plural, so "Recurring Deposit" and "Recurring Deposits" each need an
 * entry.
 */
import type { IconName } from '../../../theme/icons.ts';

const icons: Record<string, IconName> = {
  BroadBand: 'broadband',
  'Broadband Postpaid': 'broadband',
  'Cable TV': 'television',
  'Clubs and Associations': 'club',
  'Credit Card': 'card',
  DTH: 'television',
  Donation: 'donation',
  Education: 'education',
  'Education Fees': 'education',
  Electricity: 'electricity',
  FASTag: 'toll',
  Gas: 'gas',
  Hospital: 'hospital',
  'Housing Society': 'housing',
  Insurance: 'insurance',
  'LPG Cylinder': 'cylinder',
  'Landline Postpaid': 'landline',
  'Life Insurance': 'insurance',
  Loan: 'loan',
  'Loan Repayment': 'loan',
  'Mobile Postpaid': 'device',
  'Mobile Prepaid': 'recharge',
  'Municipal Services': 'municipal',
  'Municipal Taxes': 'municipal',
  'Mutual Fund': 'mutualFund',
  'Property Tax': 'housing',
  'Recurring Deposit': 'recurringDeposit',
  'Recurring Deposits': 'recurringDeposit',
  'Rental Payment': 'rent',
  'Rental Payments': 'rent',
  Subscription: 'subscription',
  Tax: 'tax',
  Water: 'water',
};

/** The network adds categories as it likes. */
export function categoryIcon(category: string): IconName {
  // A plain index would also find inherited members: a category called "constructor" would yield a
  // function instead of an icon name. Unlisted categories get 'bill'.
  return Object.hasOwn(icons, category) ? icons[category] : 'bill';
}
