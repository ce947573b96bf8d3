/*
 * Prepares the transfer history form, checks the chosen period and opens the log with the account,
 * dates and filter. A choice of period goes through setdate, which sets the days and decides
 * whether the customer may edit them. On launch the checks run from single days to their order to
 * the bank's limits, since each later check relies on the earlier ones.
 */
import { offerPayers } from '../../kit/accounts/chooser.ts';
import { keepFormFor } from '../../kit/field/keptForm.ts';
import { fillField } from '../../kit/field/values.ts';
import { periodIds } from '../../kit/period/ids.ts';
import { limitPeriod, offeredDays, readPeriod, setLastDays } from '../../kit/period/period.ts';
import { isInOrder, isWithin, type Period } from '../../kit/rules/periods.ts';
import { checkAll, checkField, showFault } from '../../kit/rules/rules.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { readDay } from '../../runtime/formats/days.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { markField } from '../../runtime/validation/marks.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { transferLog } from './shared/screens.ts';

export async function TransferHistory_Shown(): Promise<void> {
  const { year } = Qzr.statementLimits;
  // Months count from 0, so a year of "2015" gives 1 January 2015 as the earliest day.
  limitPeriod(year ? new Date(Number(year), 0, 1) : undefined);
  setdate('One');
  keepFormFor('TransferStatement');
  // Customers may see the transfers from the accounts that they may pay from.
  const refusal = 'No Accounts found for transfer history.';
  await offerPayers('acc_savingss_row', { refusal, refused: leaveTo });
}

export function RadioClick({ value }: HTMLInputElement): void {
  setdate(value);
}

function setdate(period: string): void {
  const isCustom = period === 'Custom';
  setLastDays(offeredDays[period]);
  for (const id of periodIds) {
    (document.getElementById(id) as HTMLInputElement).disabled = !isCustom;
    showFault(id);
  }
  // launchTarnsferStatement reads Filter even while it is hidden, so a type chosen for a custom
  // period must not outlive the switch to another one.
  fillField('Filter');
  showIf(isCustom, 'Filter');
}

const isPastDay = (text: string): boolean => {
  const day = readDay(text);
  // The test for null is needed: in a comparison null counts as 0, so an unreadable day would pass
  // as a past one. Today is judged by the bank's clock, not the device's.
  return day !== null && day <= bankNow();
};

const checkDay = (id: ElementId) => checkField(id, [isPastDay, 'Please choose a date up to today.']);

export const fromDateCheck = (): boolean => checkDay('FromDate');
export const toDateCheck = (): boolean => checkDay('ToDate');

/** Both fields have been checked: each contains a day. */
const chosenPeriod = () => readPeriod() as Period;

export async function dateCheck(): Promise<boolean> {
  const period = chosenPeriod();
  // The order concerns both days, so both fields are marked together, and both marks go once the
  // order is right.
  for (const id of periodIds) markField(document.getElementById(id), !isInOrder(period));
  return checkAll(period, [[isInOrder, 'To date cannot be less than from date.']]);
}

/** The bank keeps its records for some years, and lists a limited number of days at a time. */
export async function validatecustomdate(): Promise<boolean> {
  const { days, year } = Qzr.statementLimits;
  // A missing, unreadable or zero limit falls back to 180 days; "90" gives 90.
  const most = Number(days) || 180;
  const period = chosenPeriod();
  const isShort = await checkAll(period, [
    [isWithin(most), `Date range cannot be greater than ${most} days.`],
  ]);
  // Runs even if the period is too long, as the results are combined only at the end. With a year
  // of 2015, a start on 31 December 2014 fails and one on 1 January 2015 passes. Without a year
  // the bound is 0.
  const isOnRecord = await checkAll(period, [
    [({ from }) => from.getFullYear() >= Number(year || 0), `Statement cannot be generated beyond ${year}.`],
  ]);
  return isShort && isOnRecord;
}

async function validateAll(): Promise<boolean> {
  // The array calls both checks before `every` looks at the results, so a fault in the first field
  // doesn't leave the second unchecked. chosenPeriod may be used only after both have passed.
  const areDays = [fromDateCheck(), toDateCheck()].every(Boolean);
  // The limits on length and year are tested for a custom period only.
  return areDays && (await dateCheck()) && (typedIn('period') !== 'Custom' || (await validatecustomdate()));
}

export async function launchTarnsferStatement(): Promise<void> {
  const account = chosenAccount('acc_savingss_row');
  if (!account || !(await validateAll())) return;
  const { from, to } = chosenPeriod();
  transferLog.open({
    accNo: account.AccountNo,
    fromDate: writeDate(from, 'dd-MMM-yyyy'),
    toDate: writeDate(to, 'dd-MMM-yyyy'),
    custom: typedIn('Filter'),
  });
}
