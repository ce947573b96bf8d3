import { fillList, listFailed } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/envelope.ts';
import { tell } from '../../shell/question.ts';

export interface Locker {
  LOCKER_NO: string;
  LOCKER_TYPE: string;
  BRANCH_DET: string;
  RENT: string;
  RENT_DUE_DATE: string;
}

export function load_LockerDetails(): void {
  void fetchLockers();
}

async function fetchLockers(): Promise<void> {
  const request = callEnvelope('0045', {
    SERVICE_TYPE: 'DEMAT',
    SERVICE_DESCRIPTION: 'Locker Account Details',
    DATETIMESTAMP: '',
    Option: 'lockerdet',
    Custid: Qzr.custDetails.custId,
    Module: '1',
  });
  const reply = await callBank('LockerDetails', request);
  if (!reply) {
    listFailed('lockers');
    return;
  }
  const lockers = asList<Locker>(openEnvelope(reply)?.LockerDet);
  if (lockers.length > 0) {
    fillList(
      'lockers',
      lockers.map((locker) => ({ ...locker, rent: rupees(locker.RENT) })),
    );
    return;
  }
  await tell('PLQ-INFORMATION', 'You have no locker with us.');
  leaveTo();
}

export const backPressed = wayBack();
