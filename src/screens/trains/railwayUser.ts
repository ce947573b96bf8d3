/*
 * Leads from a tapped day in the list of trains to the booking details, and makes sure on the way
 * that the railway knows the customer. The tapped day is checked and written to the shared train
 * selection first. Then the booking opens directly, or a sheet asks for the user ID, which is
 * verified before the booking opens. The verified ID is kept here and read by the fare check.
 */
import { checkRailwayUser } from '../../bank/trains.ts';
import { fillField } from '../../kit/field/values.ts';
import { recordOf } from '../../kit/list/list.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { readDay } from '../../runtime/formats/days.ts';
import { literal } from '../../runtime/messages.ts';
import { ask, tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { openDetails } from './bookingDetails.ts';
import { views } from './searchViews.ts';
import { markVerified } from './shared/nickname.ts';
import { railway } from './shared/state.ts';
import { className, placesOf } from './shared/trains.ts';
import type { ShownDay } from './trainList.ts';

/** The customer's user ID with the railway. Empty until it is verified. */
let userId = '';

export const verifiedUser = (): string => userId;

/**
 * Sets the ID, its field and its verified mark together, so that they agree. Without an argument
 * it clears all three.
 */
export function takeUser(id = ''): void {
  userId = id;
  fillField('Enter_UserId', userId);
  markVerified('Enter_UserId', userId !== '');
}

const confirms = (text: string) => ask(text, { yes: literal('LIT_CONFIRM'), no: literal('LIT_CANCEL') });

/** Takes the tapped day as the day of the journey. */
export async function launchUserDetails(cell: Element): Promise<void> {
  const { day } = recordOf<ShownDay>(cell);
  // Only messages whose `popup` is the text 'true' are shown. They are joined in reverse order, so
  // A and B become B, then A, each on its own line.
  const notes = (railway().TrainAvailStatus?.informationMessage ?? [])
    .filter(({ popup }) => popup === 'true')
    .map(({ message }) => `${message}\n`);
  if (notes.length > 0 && !(await confirms(notes.reverse().join('')))) return;
  // A status such as 'TRAIN DEPARTED' contains 'TRAIN' and puts "Train Departed" in front of the
  // message. Nothing has been written to the selection yet, so stopping here leaves it unchanged.
  if (placesOf(day.availablityStatus).verdict === 'none') {
    const isGone = day.availablityStatus.includes('TRAIN');
    await tell('PLQ-INFORMATION', `${isGone ? 'Train Departed ' : ''}Currently not available for Booking`);
    return;
  }
  if (!(await isWantedTrain())) return;
  const { journeyDate, availablityStatus: lStatus } = day;
  const date = readDay(journeyDate);
  // If the date can't be read, the text from the reply is used as it came.
  const lDate = date ? writeDate(date, 'dd-MMM-yyyy') : journeyDate;
  globalThis.trainFareCick = { lStatus, lDate, lClass: className(SelectTrainDetails.Class) };
  SelectTrainDetails.JourneyData = lDate;
  SelectTrainDetails.BoardingDate = lDate;
  // `||=` takes the ID from the search only if none is held yet, so one verified since then is
  // kept.
  const { RegisteredUser, IrctcUserID } = railway().TrainBetStations ?? {};
  // If the railway refused this user ID, the customer may have verified another.
  if (RegisteredUser === 'Y') userId ||= IrctcUserID ?? '';
  // A registered customer goes on even if no ID came with the search. Others without an ID have to
  // enter one first.
  if (userId || RegisteredUser === 'Y') openBooking();
  else askUserId();
}

/** A search also finds trains of other stations nearby. */
async function isWantedTrain(): Promise<boolean> {
  // Both station codes must match the search exactly. If either differs, the customer decides
  // whether to go on.
  const { selectedFromStationCode: from, selectedToStationCode: to } = StationDetails;
  const { FormStationCode, ToStationCode } = SelectTrainDetails;
  if (FormStationCode === from && ToStationCode === to) return true;
  return confirms(
    `You have Searched trains for ${from} to ${to} But you are booking Train Between  ${FormStationCode} to ` +
      `${ToStationCode}<br> <br> Do you wanted to proceed with the same train?`,
  );
}

function openBooking(): void {
  openDetails();
  takeUser(userId);
}

export function askUserId(): void {
  fillField('Enter_UserId_1');
  openSheet('UserIDDetailsToggle_main_div');
}

/** Has the railway verify the typed user ID. */
export async function proceedButtonAction(): Promise<void> {
  const typed = readFields({
    UserID: [
      'Enter_UserId_1',
      [Boolean, 'Please enter IRCTC user ID'],
      [QzrPattern.alphaNumericCPPS, 'User ID consists of alphanumeric only'],
    ],
  });
  if (!typed) return;
  closeSheet('UserIDDetailsToggle_main_div');
  // The old ID is dropped before the request, so a refusal leaves no verified ID instead of the
  // former one.
  takeUser();
  const reply = await callBank(checkRailwayUser, { UserStatusEnquiryReq: typed });
  if (!reply) return;
  userId = typed.UserID;
  railway().UserIDDetails = { userID: userId };
  // If the details are already in front, only their user ID is updated. Otherwise the booking
  // opens now, with the ID that was just stored.
  if (views.front() === 'details') takeUser(userId);
  else openBooking();
}
