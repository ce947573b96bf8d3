import type { RequestOf } from '../../../bank/service.ts';
import { listPassengers, type Passenger, type SavedPassenger, storePassenger } from '../../../bank/trains.ts';
import type { OrderRules } from '../../../kit/authorise/sendOnce.ts';
import { orderAtOnce } from '../../../kit/order/orderAtOnce.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { railway } from './state.ts';

interface Options {
  /** The customer can carry on without the list. */
  silent?: boolean;
  failed?: () => void;
}

/** Fetches the customer's saved passengers. Returns false if that fails. */
export async function fetchSavedPassengers({ silent, failed }: Options = {}): Promise<boolean> {
  const reply = await callBank(
    listPassengers,
    { PassengerMasterEnq: { Type: 'FETCH' } },
    { silent, afterFailure: failed },
  );
  const saved = reply?.PassengerDetails ?? [];
  railway().AdultPassDetails = saved.filter(({ TYPE }) => TYPE === 'Adult');
  railway().InfantPassDetails = saved.filter(({ TYPE }) => TYPE !== 'Adult');
  return reply !== undefined;
}

/** Saves a new passenger, or changes a saved one, whom the nickname identifies. */
export async function savePassenger(passenger: Passenger, changed?: SavedPassenger): Promise<boolean> {
  const PassengerMasterEnq: RequestOf<typeof storePassenger>['PassengerMasterEnq'] = {
    Type: changed ? 'UPDATE' : 'INSERT',
    PassType: 'Adult',
    PassName: passenger.passengerName,
    PassNickName: passenger.passengerNickName,
    PassGender: passenger.passengerGender,
    PassAge: passenger.passengerAge,
    PassNationality: passenger.passengerNationality,
    PassBerth: passenger.passengerBerthChoice,
    PassNationalityDesc: passenger.passengerNationalityDesc,
    PassCardType: passenger.passengerCardType,
    PassCardNumber: passenger.passengerCardNumber,
    PassDOB: passenger.passengerDOB,
    PassFoodChoice: passenger.passengerFoodChoice,
    // Left out of the request for a new passenger.
    PassuserID: changed && (changed.IRCTCUSERID ?? ''),
  };
  return (await orderAtOnce(storePassenger, { PassengerMasterEnq }, toSavedPassengers)) !== undefined;
}

/** If the outcome of a change is unknown, the list shows it. */
export const toSavedPassengers: OrderRules = {
  kind: 'change',
  seenIn: ['your saved passengers', () => openSavedPassengers()],
};

/** Opens the list of saved passengers, as the bank has them now. */
export async function openSavedPassengers({ failed }: Options = {}): Promise<void> {
  if (!(await fetchSavedPassengers({ failed }))) return;
  if (railway().AdultPassDetails?.length) {
    openScreen('IRCTC_EditPassengerMaster');
    return;
  }
  // A customer who has just deleted the last one knows that nobody is left.
  if (failed) failed();
  else await tell('PLQ-ERROR', 'No Passenger details found');
}
