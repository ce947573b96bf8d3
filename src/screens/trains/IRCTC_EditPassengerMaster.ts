/*
 * Lets the customer change or delete the passengers saved for train bookings. Each list row
 * carries its complete bank record, which savedIn reads back when the row is tapped. Editing goes
 * through the form and the shared variable changed, deleting through a question; both end in
 * showChange, which reports the success and opens the list anew.
 */
import { removePassenger, type SavedPassenger } from '../../bank/trains.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { defineViews } from '../../kit/views/views.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { reportTap } from '../../shell/analytics.ts';
import { finishPage } from '../../shell/navigation/way.ts';
import { ask, tell } from '../../shell/question.ts';
import { fillPassenger, offerChoices, passengerForm, readPassenger } from './shared/passengerForm.ts';
import { genderName } from './shared/records.ts';
import { openSavedPassengers, savePassenger, toSavedPassengers } from './shared/savedPassengers.ts';
import { railway } from './shared/state.ts';

const menu: WayOut = { screen: 'IRCTC_PassengerMaster' };
const views = defineViews({
  list: { back: menu },
  form: { title: 'Passenger Details', back: 'list' },
});
export const backPressed = views.back;

/**
 * Derived from shownPassenger, so the function alone decides which fields a row has.
 */
export type ShownSavedPassenger = ReturnType<typeof shownPassenger>;

/**
 * The bank's record travels along in saved because the texts beside it are only for display: an
 * AGE of 30 becomes "30 Yrs" and GENDER becomes a name.
 */
const shownPassenger = (saved: SavedPassenger) => ({
  saved,
  eNickName: saved.NICKNAME,
  eName: saved.NAME,
  eCreatedTs: saved.CREATE_TS,
  eGender: genderName(saved.GENDER),
  eAge: `${saved.AGE} Yrs`,
});

export function IRCTC_EditPassengerMaster_Shown(): void {
  // Without AdultPassDetails the list is filled with no rows.
  fillList('Existing_list', (railway().AdultPassDetails ?? []).map(shownPassenger));
}

const savedIn = (row: Element) => recordOf<ShownSavedPassenger>(row).saved;

/** Shows the list as it is now, or the menu if nobody is left in it. */
async function showChange(text: string): Promise<void> {
  // If a link leads away from the message, the way back doesn't lead to the old list.
  finishPage();
  await tell('PLQ-INFORMATION', text);
  await openSavedPassengers({ failed: () => leaveTo(menu) });
}

/**
 * The record being edited, as it was before the change. EditUserDetails sets it before it shows
 * the form, and UpdatePassengerMaster relies on that.
 */
let changed: SavedPassenger;

function EditUserDetails(row: Element): void {
  changed = savedIn(row);
  offerChoices();
  fillPassenger(changed);
  // The nickname tells the bank which passenger to change.
  const nickname = document.getElementById('Enter_nickName') as HTMLInputElement;
  nickname.readOnly = true;
  views.show('form');
}

/**
 * Does nothing further if the form yields no passenger or savePassenger reports no success; the
 * form then stays open with its entries.
 */
async function UpdatePassengerMaster(): Promise<void> {
  const passenger = await readPassenger({ needsNickname: true });
  if (!passenger || !(await savePassenger(passenger, changed))) return;
  await showChange('Passenger Details Updated Successfully');
}

/**
 * The nickname alone tells the bank whom to delete, and the name only titles the question. If the
 * customer declines or the order doesn't succeed, the list stays as it is.
 */
async function RemoveUserDetails(row: Element): Promise<void> {
  reportTap('irctc_passenger_master_edit_del');
  const { NICKNAME: PassNickName, NAME: title } = savedIn(row);
  if (!(await ask('Are you sure you want to Delete the Passenger?', { title }))) return;
  const PassengerMasterEnq = { Type: 'DELETE', PassNickName } as const;
  if (!(await orderAtOnce(removePassenger, { PassengerMasterEnq }, toSavedPassengers))) return;
  await showChange('Passenger Details Deleted Successfully');
}

export const IRCTC_EditPassengerMaster = {
  ...passengerForm,
  EditUserDetails,
  UpdatePassengerMaster,
  RemoveUserDetails,
};
