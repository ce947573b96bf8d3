/*
 * Lets the customer choose a vehicle, a period and a kind of transactions, and opens the statement
 * with them. The period is limited and filled in first, then the vehicles are fetched. After that,
 * each change of a day goes through one check, which keeps the last valid pair in a variable of
 * the module and puts it back when the new pair won't do. The final step reads the fields again
 * and hands the query to the statement screen.
 */
import type { Vehicle } from '../../bank/tollTags.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { limitPeriod, readPeriod, setLastDays } from '../../kit/period/period.ts';
import { isInOrder, type Period } from '../../kit/rules/periods.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import { tell } from '../../shell/question.ts';
import { backToTagHome } from './shared/channel.ts';
import { fetchVehicles } from './shared/customer.ts';
import { statement } from './shared/screens.ts';

/**
 * The order matters: the first field is read and restored as the start of the period, the second
 * as its end.
 */
const days: [from: ElementId, to: ElementId] = ['viewState_FromDatePicker', 'viewState_ToDate'];

const fields = () => days.map((id) => document.getElementById(id) as HTMLInputElement);
const shownDays = () => fields().map(({ value }) => value);

/** The last valid period, as the fields show it. */
let accepted: string[] = [];

export async function showStatementRequest(): Promise<void> {
  const aYearAgo = bankNow();
  aYearAgo.setFullYear(aYearAgo.getFullYear() - 1);
  limitPeriod(aYearAgo, days);
  setLastDays(0, days);
  // Must follow the filling of the fields, or the first restore would write back values from
  // before it.
  accepted = shownDays();
  // These customers can't choose kind 4, which the statement screen titles as a balance transfer.
  if (Qzr.custDetails.custType === 'C') {
    document.querySelector<HTMLInputElement>('[name=FASTagViewTransRadio][value="4"]')!.disabled = true;
  }
  await getVehicleDetails();
}

/**
 * Shows one of three outcomes: a failed fetch gives undefined, a customer without vehicles an
 * empty list, and otherwise the card appears.
 */
export async function getVehicleDetails(): Promise<void> {
  const vehicles = await fetchVehicles({ byRecord: true });
  showIf(!vehicles, 'vehiclesFailed');
  showIf(vehicles?.length === 0, 'noVehicle');
  showIf(Boolean(vehicles?.length), 'viewStatementVehicleCard');
  if (vehicles) offerRecords('viewStatementVehicleCard', vehicles);
}

/** Restores the last valid period if the days are out of order. */
async function checkDays(): Promise<void> {
  const period = readPeriod(days);
  const isWhole = period.from && period.to;
  if (isWhole && isInOrder(period as Period)) {
    accepted = shownDays();
    return;
  }
  // A missing day is put back without a word. Only two whole days in the wrong order also bring
  // the message.
  for (const [index, field] of fields().entries()) field.value = accepted[index];
  if (isWhole) await tell('PLQ-ERROR', 'To date cannot be less than from date.');
}
export const viewStatementFromDateChanged = checkDays;
export const viewStatementToDateChanged = checkDays;

export async function getTransactionData(): Promise<void> {
  const vehicle = chosenRecord<Vehicle>('viewStatementVehicleCard');
  if (!vehicle?.VEHICLENUMBER) {
    // The issuer finds transactions by the vehicle's number.
    const unnumbered = 'This vehicle has no number yet. You can add it under Edit vehicle number.';
    await tell('PLQ-INFORMATION', vehicle ? unnumbered : 'Please select vehicle');
    return;
  }
  // The cast relies on checkDays, which doesn't leave a missing day in the fields once it has run.
  const { from, to } = readPeriod(days) as Period;
  const write = (day: Date) => writeDate(day, 'dd-MMM-yyyy');
  statement().open({
    VEHICLENUMBER: vehicle.VEHICLENUMBER,
    FLAG: typedIn('FASTagViewTransRadio'),
    FROM_DT: write(from),
    TO_DT: write(to),
  });
}

export const backPressed = wayBack(backToTagHome);
