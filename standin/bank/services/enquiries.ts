/*
 * Answers look-ups of the remittance limit, the lockers and the uncleared cheques with sample data
 * that is the same for each customer. No request changes anything here. The account in the request
 * matters in two places: it is looked up before the limit is given, and cheques are listed for the
 * first account alone.
 */
import {
  fetchLockers,
  fetchRemittanceLimit,
  fetchUncleared,
  type Locker,
  type RemittanceLimit,
  type UnclearedCheque,
} from '../../../src/bank/enquiries.ts';
import { inDays } from '../days.ts';
import { findAccount } from '../ledger.ts';
import { answers, type Searchable, type Services } from '../service.ts';

const answer = <Response>(Response: Response) => ({ OMBRINMOBRES: { Response } });

/**
 * A function, not a constant, so that the due date is worked out for each request and stays 90
 * days ahead however long the process runs.
 */
const locker = (): Locker => ({
  LOCKER_NO: 'B-114',
  LOCKER_TYPE: 'Medium',
  BRANCH_DET: 'Bengaluru, MG Road',
  RENT: '3500',
  RENT_DUE_DATE: inDays(90, 'dd-MMM-yyyy'),
});

/** Cheques that the customer has paid in. The other accounts have none. */
const uncleared = (): UnclearedCheque[] => [
  {
    amount: '1,000.00',
    NAME: 'Ravi Menon',
    ref_instr_no: '000412',
    DAT_REF_DOC: inDays(-2, 'yyyy-MM-dd 00:00:00.0'),
    draweeacct: '771900456210',
    BRANCHDET: 'Nila Gramin Bank, Mysuru',
  },
  {
    amount: '250.50',
    NAME: 'Meera Nair',
    ref_instr_no: '118230',
    DAT_REF_DOC: inDays(-1, 'yyyy-MM-dd 00:00:00.0'),
    draweeacct: '002101557832',
    BRANCHDET: 'Sagar Bank, Kochi',
  },
];

/**
 * Change these figures together, as nothing computes them: 200000 less 25000 leaves 175000.
 */
const limit: RemittanceLimit = { DailyLimit: '200000', UsedLimit: '25000', AvailableLimit: '175000' };

export const searchable: Searchable[] = [
  { name: 'Locker', action: 'Locker Facility', words: 'safe deposit, locker rent' },
];

/** What customers can look up about their accounts, but not change. */
export const services: Services = {
  CashRemittanceLimit: answers(
    fetchRemittanceLimit,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: request } }, { ledger }) => {
      // The result isn't used. The call is there for what findAccount does with an account that it
      // can't find.
      findAccount(ledger, request.selAcct);
      return answer(limit);
    },
  ),
  LockerDetails: answers(fetchLockers, () => answer({ LockerDet: [locker()] })),
  UnclearFundsBreakup: answers(
    fetchUncleared,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: request } }, { ledger: [first] }) =>
      answer(request.selAcct === first.number ? { Unclrlist: uncleared() } : {}),
  ),
};
