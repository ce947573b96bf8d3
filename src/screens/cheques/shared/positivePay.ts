import { leaveTo } from '../../../kit/views/wayOut.ts';
import { type DebitAccount, findAccounts, offeredAccount } from '../../../shell/accounts/debit.ts';
import type { AccountRecord } from '../../../shell/accounts/record.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';

/** What is printed on the cheques of an account. */
interface ChequeCodes {
  /** The short number of the account. */
  SAN?: string;
  /** The code of the branch. */
  MICR?: string;
  /** The code of the kind of cheque. */
  TC?: string;
}

type ChequeAccountRecord = AccountRecord & ChequeCodes;

/** What the bank offers when one of the two screens opens. */
export interface PositivePay {
  CASAAccList: ChequeAccountRecord[];
}

export type ChequeAccount = DebitAccount & ChequeCodes;

/** A cheque that the customer has announced. */
export interface AnnouncedCheque {
  /** The bank's number for the announcement. */
  BRNSLNO: string;
  STATUS: string;
  AMOUNT: string;
  PAYEE_NAME: string;
  CHEQUE_NO: string;
  ISSUE_DATE: string;
  /** When it was announced. */
  MAKER_DTSTAMP: string;
  DRAWEE_BANK_NAME: string;
  DRAWEE_ROUT_NO: string;
}

/** The accounts whose cheques can be announced. */
export function chequeAccounts(): ChequeAccount[] {
  const { CASAAccList: accounts }: PositivePay = Qzr.CPPS;
  return findAccounts({ kinds: ['SB', 'CA'] }, accounts).map((account) => {
    const { SAN, MICR, TC } = account as ChequeAccountRecord;
    return { ...offeredAccount(account), SAN, MICR, TC };
  });
}

/** Every visit of positive pay begins with what the bank offers then. */
export function leavePositivePay(): void {
  Qzr.CPPS = {};
  leaveTo({ screen: 'ChequeBookServices' });
}

/** Both business codes come through: what they mean is each request's own. */
export const chequeOptions: CallOptions = {
  callId: '',
  paint: true,
  result: { node: 'CPPSServiceRes', done: ['0', '1'] },
  failure: { any: ['QZR-LOGIN-TECH'] },
};

interface ChequeAnswer {
  chqStatus?: string;
  statusDescription?: string;
}

/** How a cheque stands. Answers nothing once the customer has read why there is nothing to say of it. */
export async function askAboutCheque(
  accNo: string,
  chequeNo: string,
  type?: 'Entry',
): Promise<ChequeAnswer | undefined> {
  const CPPSServiceReq = { accNo, chequeNo, ...(type && { type }) };
  const answer = await callBank('CheckStatusByChequeNumber', { CPPSServiceReq }, chequeOptions);
  if (!answer) return undefined;
  const { statusCode, response, errorMessage } = answer;
  if (statusCode === '0') return response ?? {};
  const text = response?.statusDescription || (type && errorMessage);
  await (text ? tell('PLQ-INFORMATION', text) : tell('QZR-LOGIN-TECH'));
  return undefined;
}
