import { lookedUp } from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { Service } from './service.ts';

/** How much cash may be sent from an account. */
export interface RemittanceLimit {
  DailyLimit: string;
  UsedLimit: string;
  AvailableLimit: string;
}

export const fetchRemittanceLimit: Service<
  Envelope<{ Option: 'Cashrmt'; selAcct: string }>,
  Enveloped<RemittanceLimit>
> = {
  name: 'CashRemittanceLimit_Req',
  callId: 'CashRemittanceLimit',
  says: (reply) => lookedUp(reply),
};

export interface Locker {
  LOCKER_NO: string;
  LOCKER_TYPE: string;
  BRANCH_DET: string;
  RENT: string;
  RENT_DUE_DATE: string;
}

export const fetchLockers: Service<
  Envelope<{ Option: 'lockerdet'; Custid: CustomerId }>,
  Enveloped<{ LockerDet?: Locker[] }>
> = { name: 'LockerDetails', says: (reply) => lookedUp(reply, ({ LockerDet: lockers }) => lockers) };

/** A cheque that another bank hasn't paid yet. */
export interface UnclearedCheque {
  amount: string;
  NAME: string;
  ref_instr_no: string;
  DAT_REF_DOC: string;
  draweeacct: string;
  BRANCHDET: string;
}

export const fetchUncleared: Service<
  Envelope<{ Option: 'UnclrFunds'; selAcct: string }>,
  Enveloped<{ Unclrlist?: UnclearedCheque[] }>
> = {
  name: 'UnclearFundsBreakup_Req',
  callId: 'UnclearFundsBreakup',
  says: (reply) => lookedUp(reply, ({ Unclrlist: cheques }) => cheques),
};
