/*
 * Turns the statement form into an order, which is either opened on the statement screen or
 * mailed. Both ways check the period and then go through orderFor, which reads the account and
 * keeps it in statementForm; loadAccountLists uses what is kept there to select the same account
 * again. The bank's limits on days and years come from Qzr.statementLimits and are renewed on
 * loading if one is lacking.
 */
import type { Direction } from '../../bank/statements.ts';
import { accountCards, offerAccounts } from '../../kit/accounts/chooser.ts';
import { keepFormFor } from '../../kit/field/keptForm.ts';
import { limitPeriod, offeredDays, readPeriod, setLastDays } from '../../kit/period/period.ts';
import { isInOrder, isWithin, type Period } from '../../kit/rules/periods.ts';
import { checkAll } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { reportStep } from '../../shell/analytics.ts';
import { renewSwitchesHere } from '../../shell/availability/switches.ts';
import { ask, tell } from '../../shell/question.ts';
import { everyday, kindsOf } from './shared/groups.ts';
import { type StatementOrder, statement, statementForm } from './shared/screens.ts';
import { bankDay, emailStatement, loadStatement } from './statements.ts';

export async function load_Epassbook(): Promise<void> {
  const { statementLimits: limits } = Qzr;
  if (!limits.days || !limits.year) await renewSwitchesHere();
  // Read after the wait, so that a year renewed in the same limits object is used.
  const { year } = limits;
  // Months count from 0, so this is 1 January of the earliest year.
  limitPeriod(year ? new Date(Number(year), 0, 1) : undefined);
}

export function Epassbook_Shown(): void {
  loadAccountLists();
  setLastDays(offeredDays.One);
  keepFormFor('EpassbookView');
}

/** Offers the accounts that the customer was looking at, with the same one selected. */
export function loadAccountLists(): void {
  // Without a form handed over, the everyday group is offered.
  const { group, currency, chosen } = statementForm.given() ?? everyday;
  offerAccounts('acc_savingss_row', accountCards({ kinds: kindsOf[group], currency }), { chosen });
}

export function RadioClick({ value }: HTMLInputElement): void {
  showIf(value === 'Custom', 'calendar_div_row_sec_row_div');
  // The dates are set again on every change, so they follow the selected period.
  setLastDays(offeredDays[value]);
}

const direction = () => typedIn('element_radio_2') as Direction;

export async function launchEpassView(): Promise<void> {
  const event = 'casa_view_download_statement_submit';
  reportStep(event);
  const period = await checkedPeriod();
  // Only a custom period is held against the bank's limits here; the && skips the check for the
  // offered ones.
  if (!period || (typedIn('Duration_radio') === 'Custom' && !(await isAvailable(period)))) return;
  const order = orderFor(period, event);
  if (order) statement.open({ ...order, direction: direction() });
}

export async function launchEmailView(): Promise<void> {
  const event = 'casa_email_statement_click';
  reportStep(event);
  const both = 'Please select transaction type as "Both" to generate E-Mail statement.';
  // The direction is checked first, so a wrong one stops the mail before any dates are read or
  // entries loaded.
  if (!(await checkAll(direction(), [[(chosen) => chosen === 'Both', both]]))) return;
  const period = await checkedPeriod();
  const order = period && orderFor(period, event);
  if (!order) return;
  // The entries are loaded only to learn whether there are any. No result ends the mailing, while
  // an empty list leaves the decision to the customer.
  const entries = await loadStatement(order, 'Both');
  if (!entries) return;
  if (entries.length === 0) {
    const question = 'No transaction available for the selected period. Do you want to proceed?';
    if (!(await ask(question))) return;
  }
  await emailStatement(order);
}

async function checkedPeriod(): Promise<Period | undefined> {
  // The three checks form one chain, so at most one of them complains, and the order is tested
  // only when both dates are there.
  const { from, to } = readPeriod();
  if (!from) await tell('PLQ-ERROR', 'Please select a valid from date');
  else if (!to) await tell('PLQ-ERROR', 'Please select a valid to date');
  else if (await checkAll({ from, to }, [[isInOrder, 'To date cannot be less than from date.']])) {
    return { from, to };
  }
  return undefined;
}

/** Returns whether the bank has a statement of these days. If its limits are unknown, the bank decides. */
async function isAvailable(period: Period): Promise<boolean> {
  const { days, year } = Qzr.statementLimits;
  // Without a usable number of days the limit is infinite. With a limit of 90, isWithin(90)
  // decides and the message names 90 days.
  const most = Number(days) || Number.POSITIVE_INFINITY;
  const isShort = await checkAll(period, [
    [isWithin(most), `Date range cannot be greater than ${most} days.`],
  ]);
  const isRecent = await checkAll(period, [
    [({ from }) => !(from.getFullYear() < Number(year)), `Statement cannot be generated beyond ${year}.`],
  ]);
  return isShort && isRecent;
}

/** Reports the event of the tap again: the bank also counts the statements that customers can have. */
function orderFor({ from, to }: Period, event: string): StatementOrder | undefined {
  const account = chosenAccount('acc_savingss_row');
  if (!account) return undefined;
  reportStep(event);
  // Only chosen is replaced below, so the group and currency that the customer came with still
  // decide which accounts are offered.
  const { AccountNo: chosen } = account;
  // Customers who come back find it selected.
  statementForm.keep({ ...(statementForm.given() ?? everyday), chosen });
  return { accNo: chosen, fromDate: bankDay(from), toDate: bankDay(to) };
}

export const backPressed = wayBack({ screen: 'MyAccounts' });
