/*
 * Answers the cheque services: ordering books, status, stopping, Positive Pay and cheques
 * presented by others. Two per-phone maps hold what the customer changes, stopped cheques and
 * announced ones, while the presented cheques are a fixed pair whose dates move with the current
 * day. A presented cheque counts as paid, which takes precedence over a stop and prevents both a
 * new stop and the entry of an announcement.
 */
import { draweeBank } from '../../../src/appconfig/bank/cheques.ts';
import type { AccountRecord } from '../../../src/bank/accounts.ts';
import {
  type AnnouncedCheque,
  announceCheque,
  type ChequeStatus,
  checkCheque,
  fetchAnnouncedCheques,
  fetchChequeStatus,
  fetchInwardCheques,
  type InwardCheque,
  mailChequeImage,
  openPositivePay,
  orderChequeBook,
  stopCheque,
} from '../../../src/bank/cheques.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised, confirmed } from '../authorised.ts';
import { inDays } from '../days.ts';
import { perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { accountRecords } from './accounts.ts';

/**
 * Computed at each call, so a stand that runs past midnight moves on to the new date.
 */
const today = (pattern = 'dd-MMM-yyyy') => writeDate(new Date(), pattern);

/** The code of an account's branch on its cheques. */
const micrOf = ({ BRN_CODE }: AccountRecord) => (BRN_CODE === '123' ? '560999002' : '570999002');

/** Cheques that the customer has told the bank about, by account. */
const announced = perPhone(
  ({ ledger: [first] }) =>
    new Map<string, AnnouncedCheque[]>([
      [
        first.number,
        [
          {
            BRNSLNO: 'PP20641',
            STATUS: 'Registered',
            AMOUNT: '7500',
            PAYEE_NAME: 'Om Packaging',
            CHEQUE_NO: '000032',
            ISSUE_DATE: inDays(-5),
            MAKER_DTSTAMP: today('dd-MMM-yyyy HH:mm'),
            DRAWEE_BANK_NAME: draweeBank,
            DRAWEE_ROUT_NO: '560999002',
          },
        ],
      ],
    ]),
);

/** Stopped cheques with their day, by account and number. */
const stopped = perPhone(() => new Map<string, string>());

/** The customer's cheques that others have presented. */
const inward = (): InwardCheque[] => [
  { cheque_no: '000031', cheque_date: inDays(-12, 'dd-MMM-yyyy'), amount: '4,500.00' },
  { cheque_no: '000030', cheque_date: inDays(-40, 'dd-MMM-yyyy'), amount: '12,000.00' },
];

const ok = { statusCode: '0', status: 'success' };
/**
 * Failures are reported inside a normal reply through statusCode '1', not by throwing.
 */
const refused = (errorMessage: string) => ({
  statusCode: '1',
  status: 'failure',
  errorCode: 'VYL-ACTIONS-INFO',
  errorMessage,
});
/**
 * Goes by the cheque number alone, whichever account the request names.
 */
const isPaid = (number: string) => inward().some(({ cheque_no }) => cheque_no === number);

export const searchable: Searchable[] = [
  {
    name: 'Cheque book',
    action: 'Cheque Services',
    words: 'cheque services',
  },
  { name: 'Order a cheque book', action: 'ChequeBookRequest', words: 'new cheque book, cheque leaf' },
  { name: 'Stop a cheque', action: 'StopChequePayment', words: 'lost cheque, stop payment' },
  { name: 'Cheque status', action: 'ChequeStatusEnquiry', words: 'has a cheque been paid' },
  { name: 'Cheques presented by others', action: 'InwardCheque', words: 'inward cheque, cheque picture' },
  { name: 'Positive Pay', action: 'ChequePositivePaysystem', words: 'announce a cheque, cheque details' },
  { name: 'Cheques you have confirmed', action: 'CPPSViewStatus', words: 'positive pay status' },
];

export const services: Services = {
  ChequeBookServiceImpl: answers(orderChequeBook, () => ok),
  ChequeStatusServiceImpl: answers(fetchChequeStatus, ({ accountNumber, chequeNumber }, phone) => {
    const paid = inward().find(({ cheque_no }) => cheque_no === chequeNumber);
    // The key must be built just as StopChequeServiceImpl builds it: account number, one space,
    // cheque number.
    const day = stopped(phone).get(`${accountNumber} ${chequeNumber}`);
    // Paid is tested before stopped, so a cheque that was presented is shown as paid with its
    // amount. Without either, the reply has no statusDate.
    const response: ChequeStatus = paid
      ? { chequeNumber, chequeStatus: 'Paid', statusDate: paid.cheque_date, amount: paid.amount }
      : day
        ? { chequeNumber, chequeStatus: 'Stopped', statusDate: day }
        : { chequeNumber, chequeStatus: 'Not presented yet' };
    return { ...ok, response };
  }),
  StopChequeServiceImpl: confirmed(stopCheque, ({ accountNumber, chequeNumber }, phone) => {
    // Checked before anything is written, so a paid cheque never enters the stopped map through
    // this handler.
    if (isPaid(chequeNumber)) return refused('This cheque has been paid already.');
    // Stopping the same cheque again replaces the earlier day with the current one.
    stopped(phone).set(`${accountNumber} ${chequeNumber}`, today());
    // The remainder keeps the last eight digits of the millisecond clock. Leading zeros are not
    // padded, so the reference can be shorter.
    return { ...ok, response: { ExternalReferenceNo: `SC${Date.now() % 10 ** 8}` } };
  }),
  CPPSInitServiceValidator: answers(openPositivePay, (_request, phone) => {
    // Adds to each account what a cheque form needs: the last six digits as SAN, the MICR of its
    // branch, and a TC of 10 for SB accounts or 11 for others.
    const response = {
      CASAAccList: accountRecords(phone).map((account) => ({
        ...account,
        SAN: account.Accountno.slice(-6),
        MICR: micrOf(account),
        TC: account.Flg === 'SB' ? '10' : '11',
      })),
    };
    return { CPPSServiceRes: { ...ok, response } };
  }),
  CheckStatusByAccntNumber: answers(fetchAnnouncedCheques, ({ CPPSServiceReq: { accNo } }, phone) => {
    const ChequeDetails = announced(phone).get(accNo);
    // An account without announcements has no entry in the map, and is answered as a failure
    // instead of with an empty list.
    return { CPPSServiceRes: ChequeDetails ? { ...ok, response: { ChequeDetails } } : refused('None') };
  }),
  CheckStatusByChequeNumber: answers(checkCheque, ({ CPPSServiceReq: { accNo, chequeNo, type } }, phone) => {
    const cheque = announced(phone)
      .get(accNo)
      ?.find(({ CHEQUE_NO }) => CHEQUE_NO === chequeNo);
    // Paid wins over already confirmed; with neither, fault is undefined.
    const fault = isPaid(chequeNo)
      ? 'This cheque has been paid already.'
      : cheque && 'You have already confirmed this cheque.';
    // A fault stops only a request of type 'Entry'. Other types go on to the status, so asking
    // about the announced cheque 000032 returns 'Registered' rather than an error.
    if (type === 'Entry' && fault) {
      return { CPPSServiceRes: { statusCode: '1', response: { statusDescription: fault } } };
    }
    return { CPPSServiceRes: { ...ok, response: { chqStatus: cheque?.STATUS ?? 'Not registered' } } };
  }),
  CPPSThreefactorAuth: authorised(announceCheque, ({ Request: cheque }, phone) => {
    // The expected routing number comes from the branch of the account named in the cheque: branch
    // 123 gives 560999002, any other 570999002.
    agree(cheque, { draweeRoutNo: micrOf(accountOf(phone, cheque.accNo)) });
    // Counts the announcements of all accounts, not just this one, so that numbers do not repeat
    // within a phone. With the single starting entry PP20641, the first new one is 20642 + 1,
    // PP20643. It has to be computed before the entry is stored.
    const brnslNo = `PP${20642 + [...announced(phone).values()].flat().length}`;
    const others = announced(phone).get(cheque.accNo) ?? [];
    const entry: AnnouncedCheque = {
      BRNSLNO: brnslNo,
      STATUS: 'Registered',
      AMOUNT: cheque.amount,
      PAYEE_NAME: cheque.payeeName,
      CHEQUE_NO: cheque.chequeNo,
      ISSUE_DATE: cheque.issueDate,
      MAKER_DTSTAMP: today('dd-MMM-yyyy HH:mm'),
      DRAWEE_BANK_NAME: cheque.draweeBankName,
      DRAWEE_ROUT_NO: cheque.draweeRoutNo ?? '',
    };
    // The newest announcement goes first, and an account without any gets its first list here.
    announced(phone).set(cheque.accNo, [entry, ...others]);
    return { applnResponse: { ...ok, response: { brnslNo } } };
  }),
  ViewInwardCheque: answers(fetchInwardCheques, ({ getOMBRINMOBAPPDetails }, { ledger: [first] }) => {
    const { selAcct } = getOMBRINMOBAPPDetails.OMBRINEREQUEST;
    // The presented cheques belong to the first account of the ledger; another account gets no
    // Response at all.
    return { OMBRINMOBRES: { Response: selAcct === first.number ? { ChqDet: inward() } : undefined } };
  }),
  InwardChequeImage: answers(mailChequeImage, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }, phone) => {
    // The number must be one that ViewInwardCheque lists, since the next line destructures the
    // result and would throw on undefined.
    const cheque = inward().find(({ cheque_no }) => cheque_no === OMBRINEREQUEST.CHQNO)!;
    const { cheque_date: TRANDATE, amount: AMOUNT } = cheque;
    // Date and amount are expected just as the list gave them, and NARRATION carries the number of
    // the first account.
    agree(OMBRINEREQUEST, { TRANDATE, AMOUNT, NARRATION: phone.ledger[0].number });
    return { OMBRINERESP: { RESPONSEFROMESB: 'Mail Sent' } };
  }),
};
