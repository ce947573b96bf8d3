/*
 * Fetches the customer's lockers and lists them with the rent written in rupees. Having no locker
 * and a failed call end differently: the first gives a message and leaves, the second marks the
 * list so that the customer can try again.
 */
import { fetchLockers, type Locker } from '../../bank/enquiries.ts';
import { fillList, listFailed } from '../../kit/list/list.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';

/**
 * Derived from the function below, so the page's fields follow whatever it returns.
 */
export type ShownLocker = ReturnType<typeof shownLocker>;

const shownLocker = (locker: Locker) => ({ ...locker, rent: rupees(locker.RENT) });

export async function load_LockerDetails(): Promise<void> {
  const request = callEnvelope('0045', {
    SERVICE_TYPE: 'DEMAT',
    SERVICE_DESCRIPTION: 'Locker Account Details',
    DATETIMESTAMP: '',
    Option: 'lockerdet' as const,
    Custid: Qzr.custDetails.custId,
  });
  const reply = await callBank(fetchLockers, request, {
    // Leaving waits for the message to be answered.
    noRecords: () => void tell('PLQ-INFORMATION', 'You have no locker with us.').then(() => leaveTo()),
    afterFailure: () => listFailed('lockers'),
  });
  const lockers = openEnvelope(reply)?.LockerDet;
  // Without lockers in the answer the list is left alone, so a failure mark isn't painted over.
  if (lockers) fillList('lockers', lockers.map(shownLocker));
}
