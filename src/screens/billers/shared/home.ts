/*
 * Describes the bill home's entries as plain data: what each one shows, which screen it names and
 * which event belongs to it. Nothing here opens a screen or checks the block list; that is left to
 * the code that reads the array.
 */
import type { IconName } from '../../../theme/icons.ts';

interface HomeItem {
  label: string;
  detail: string;
  icon: IconName;
  screen: ScreenId;
  /** Its name on the bank's block list, unless that is the screen's. */
  block?: string;
  /**
   * Written out for each item because it doesn't follow from the screen's name: 'ManageBillerBBPS'
   * goes with 'manage_biller'.
   */
  event: [screen: string, event: string];
}

/**
 * An item needs `block` only where the two names differ, as with 'AutoBillPayment_DashBoard',
 * which is listed as 'AutoBillPayment'.
 */
export const homeItems: HomeItem[] = [
  {
    label: 'Instant bill payment',
    detail: 'Pay any bill right away',
    icon: 'bill',
    screen: 'InstantBillPayment',
    event: ['bbps_instant_bill_payment', 'bbps_instant_bill_click'],
  },
  {
    label: 'View & pay bills',
    detail: 'Bills from your saved billers',
    icon: 'receipt',
    screen: 'ViewPayBills',
    event: ['view_pay_bills', 'view_pay_bills_click'],
  },
  {
    label: 'Auto bill payment',
    detail: 'Have your bills paid automatically',
    icon: 'schedule',
    screen: 'AutoBillPayment_DashBoard',
    block: 'AutoBillPayment',
    event: ['bbps_auto_bill_payment', 'bbps_auto_bill_payment_click'],
  },
  {
    label: 'Manage billers',
    detail: 'Add, view or delete a biller',
    icon: 'payee',
    screen: 'ManageBillerBBPS',
    block: 'ManageBillers',
    event: ['manage_biller', 'bbps_manage_biller_click'],
  },
  {
    label: 'Bill payment history',
    detail: 'Bills you have paid in the last six months',
    icon: 'history',
    screen: 'PaymentHistory',
    event: ['bbps_bill_payment_history', 'bbps_bill_payment_history_click'],
  },
  {
    label: 'Complaints',
    detail: 'If a payment has gone wrong',
    icon: 'complaint',
    screen: 'Complaints',
    event: ['bbps_complaints', 'bbps_complaints_click'],
  },
];
