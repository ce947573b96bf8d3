/*
 * Shows past payments and open requests, and keeps blocked addresses and queries about payments.
 * Transactions and requests are only read here, having been recorded by the payment handlers, and
 * are turned into the records that the app expects. Queries are joined to their payments by
 * transaction ID, so a query raised here shows up in the next history.
 */
import {
  blockAddress,
  countRequests,
  listBlocked,
  listRequests,
  listUpiPayments,
  listUpiQueries,
  type PastPayment,
  type PendingRequest,
  raiseQuery,
} from '../../../src/bank/upiHistory.ts';
import { parseDate, writeDate } from '../../../src/runtime/formats/dates.ts';
import type { Phone } from '../phone.ts';
import type { Services } from '../service.ts';
import { linkedAccount, newReference, type UpiTransaction, upiOf } from '../upi.ts';
import { done, opened, refused } from '../upiEnvelope.ts';

function pastPayment(phone: Phone, transaction: UpiTransaction): PastPayment {
  const { id, reference, date, kind, payer, payee, name, amount, remarks, status } = transaction;
  const own = phone.customer.name;
  const { accounts, removed } = upiOf(phone);
  // Removed accounts count too; otherwise a payment from one of them would be shown as if the
  // customer had received it. This also decides whose name goes where: if ravi@sagar is asked for
  // money, he is the payer under the stored name, and the customer is the payee.
  const isPayer = accounts.concat(removed).some(({ PAYERADDR }) => PAYERADDR === payer);
  // Queries are stored newest first, so find gives the latest one about this payment. A payment
  // without a query gets "0".
  const ticket = upiOf(phone).tickets.find(({ TRANSACTIONID }) => TRANSACTIONID === id);
  return {
    TRANSACTIONID: id,
    TRANSACTIONDATE: writeDate(date, 'dd.MM.yyyy'),
    TRANSACTIONTIME: writeDate(date, 'HH:mm:ss'),
    REFERENCENO: reference,
    PAYERADDR: payer,
    PAYERNAME: isPayer ? own : name,
    PAYEEADDR: payee,
    PAYEENAME: isPayer ? name : own,
    PAYERAMOUNT: amount,
    REMARKS: remarks,
    TRANSACTIONTYPE: kind,
    // The bank has several words for it.
    STATUSDESC: status === 'Failed' ? 'FAILURE' : status.toUpperCase(),
    TICKETREFID: ticket?.TICKETREFID ?? '0',
  };
}

/**
 * Milliseconds in 24 hours.
 */
const day = 86_400_000;

/**
 * The customer is the payer of a request, and the stored name belongs to whoever is asking. A
 * request ends three days after its date: one of 1 March, 10:00 runs until 4 March, 10:00.
 */
const pendingRequest = (phone: Phone, request: UpiTransaction): PendingRequest => ({
  TRANSACTIONID: request.id,
  TRANSACTIONTYPE: request.kind,
  PAYERADDR: request.payer,
  PAYERNAME: phone.customer.name,
  PAYEEADDR: request.payee,
  PAYEENAME: request.name,
  MINAMOUNT: request.amount,
  EXIPRYDATETIME: writeDate(new Date(request.date.getTime() + 3 * day), 'dd-MM-yyyy HH:mm:ss'),
});

/** What was paid and asked for, and what the customer says about it. */
export const services: Services = {
  UPITransactionHistory: opened(listUpiPayments, ({ FromDate, ToDate }, phone) => {
    // A date that can't be parsed becomes 0, the start of 1970, so without a readable FromDate the
    // period has no real beginning.
    const [from, to] = [FromDate, ToDate].map((text) => parseDate(text, 'dd/MM/yyyy')?.getTime() ?? 0);
    // ToDate is midnight at the start of the last day. Adding a day and excluding the end takes in
    // that whole day, so equal dates cover one full day.
    const inPeriod = ({ date }: UpiTransaction) => date.getTime() >= from && date.getTime() < to + day;
    const Response = upiOf(phone)
      .transactions.filter(inPeriod)
      .map((transaction) => pastPayment(phone, transaction));
    // An empty period is still a success, with a message beside the empty list. UPICollectDetails
    // refuses instead when there is nothing to show.
    return done({ Response, ResponseMessage: Response.length > 0 ? '' : 'No Records Found' });
  }),
  UPICollectDetails: opened(listRequests, (_request, phone) => {
    const { requests } = upiOf(phone);
    if (requests.length === 0) return refused('No Records Found');
    return done({ Response: requests.map((request) => pendingRequest(phone, request)) });
  }),
  UPICollectCount: opened(countRequests, (_request, phone) =>
    done({ Response: String(upiOf(phone).requests.length) }),
  ),

  UPIBlockVPA: opened(blockAddress, ({ PayerAddr, PayeeAddr }, phone) => {
    // The result isn't used; the call is here to look up the payer's address among the linked
    // accounts before anything is blocked.
    linkedAccount(phone, PayerAddr);
    const { blocked } = upiOf(phone);
    // A block holds for a pair of addresses, so the same payee can be blocked again for another of
    // the customer's UPI IDs.
    const isBlocked = blocked.some(
      ({ PAYERADDR, PAYEEADDR }) => PAYERADDR === PayerAddr && PAYEEADDR === PayeeAddr,
    );
    if (isBlocked) return refused('This UPI ID is already blocked.');
    blocked.push({ PAYERADDR: PayerAddr, PAYEEADDR: PayeeAddr });
    return done();
  }),
  UPIBlockedVPAList: opened(listBlocked, (_request, phone) => done({ Response: upiOf(phone).blocked })),

  UPIRaiseTicket: opened(raiseQuery, ({ TransactionId, Remarks }, phone) => {
    // The app offers queries only for payments from the history, so an unknown ID is a mistake and
    // throws.
    if (!upiOf(phone).transactions.some(({ id }) => id === TransactionId))
      throw new Error(`There is no payment ${TransactionId}`);
    const TICKETREFID = newReference().slice(-8);
    // Put in front, because pastPayment takes the first query that it finds for a payment.
    upiOf(phone).tickets.unshift({
      TICKETREFID,
      TICKETREQUESTEDON: new Date().toISOString(),
      TICKETSTATUS: 'Open',
      TRANSACTIONID: TransactionId,
      REMARKS: Remarks,
    });
    return done({ Response: { TICKETREFID } });
  }),
  UPIGetTicket: opened(listUpiQueries, (_request, phone) => done({ Response: upiOf(phone).tickets })),
};
