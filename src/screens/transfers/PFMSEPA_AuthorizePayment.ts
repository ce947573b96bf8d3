/*
 * Leads the customer through authorising a batch of agency payments. The flow runs from the
 * account to its batches, then to the confirmation, the lock, the order and the result, and each
 * function among the steps does the work between two views. The tapped batch travels through
 * `chosen` into the flow, because a row's handler can't pass it to the next step directly. Viewing
 * the payments of a batch is a side path next to these steps.
 */
import {
  authoriseBatch,
  type FiledBatch,
  fetchBatches,
  fetchBatchPayments,
  lockBatch,
} from '../../bank/agencyPayments.ts';
import { offerNeededAccounts } from '../../kit/accounts/chooser.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { findAccounts, offeredAccount } from '../../shell/accounts/debit.ts';
import { rupees, withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { callArea } from '../../shell/callArea.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { agencyPayments } from './shared/screens.ts';

/**
 * Used for display and for the request alike. Status 1 from the bank becomes this text in batchOf,
 * and the order turns the same text back into '1'. Status 2 becomes 'Expired' and is sent as
 * undefined.
 */
const pending = 'Pending for Approval';
const statuses: Record<string, string> = { 1: pending, 2: 'Expired', 3: 'Locked' };

/** The bank knows each kind of request by a fixed ID. */
const requestIds = {
  batches: 'MMFRSKDQS2536384',
  lock: 'MHIHIMJWCY36356347',
  payments: 'SLLUODNNI0255580',
  authorisation: 'WZCVTKNSJE69749980',
};

let chosen: PaymentBatch;
/** The customer is viewing the payments of the batch that they have just authorised. */
let isAfterResult = false;

/**
 * The step after 'batches' is a function because `chosen` has no value yet when the flow is
 * defined. It copies the batch, so replacing a field in the copy leaves `chosen` as it was.
 * holdBatch stands before the order so that the batch is locked before any money is committed.
 */
const flow = orderFlow<PaymentBatch>({
  steps: [
    'form',
    showBatches,
    'batches',
    () => ({ ...chosen }),
    'confirm',
    holdBatch,
    order(authoriseBatch, {
      request: ({ PFMSBatchNo, BatchStatus }) => ({
        Request: {
          AuthDetails: [],
          RequestID: requestIds.authorisation,
          PFMSBatchNo,
          BatchStatus: BatchStatus === pending ? '1' : undefined,
          CustomerID: Qzr.custDetails.custId,
        },
      }),
      // After success the status becomes 'Authorised' in place of the text fetched earlier. Other
      // verdicts change nothing.
      keep: (_answer, { verdict }) => (verdict === 'success' ? { BatchStatus: 'Authorised' } : {}),
      titles: { success: 'Payment authorised', failure: 'Payment Authorization Failed' },
      result: ({ verdict }) => ({
        reason:
          verdict === 'failure'
            ? 'No records found. Kindly contact our Customer support or nearest branch for further assistance… for the below scenario.'
            : '',
      }),
      kind: 'money',
      seenIn: ['your government payments', () => callArea('callinitPRMSEPA')],
    }),
    'result',
  ],
  rows: (batch) => [
    ['File name', batch.PFMSFileName],
    ['Batch number', batch.PFMSBatchNo],
    ['Pay from', batch.DebitAccountNumber],
    ['Agency', batch.AgencyName],
    ['Payments', batch.TotalNoofCreditTransaction],
    ['Authorise until', momentText(batch.BatchExpiryDate)],
    ['Status', batch.BatchStatus],
    ['Amount', rupees(batch.TotalAmount), { total: true }],
  ],
  exit: { screen: 'Services' },
  again: null,
  views: { transactions: { title: 'Transactions', back: leaveTransactions } },
  panelBack: 'close',
});
export const { proceed, leave, backPressed } = flow;

export async function PFMSEPA_AuthorizePayment_Shown(): Promise<void> {
  const accounts = findAccounts({ kinds: ['SB', 'CA', 'OD'] }, agencyPayments.given() ?? []);
  await offerNeededAccounts('FromAccRow', accounts.map(offeredAccount), { refused: leave });
}

/**
 * Returns true only if there is at least one batch to choose from. No chosen account, no reply and
 * an empty list all give false, though an empty list has already replaced the former rows by then.
 */
async function showBatches(): Promise<boolean> {
  const DebitAccountNumber = chosenAccount('FromAccRow')?.AccountNo;
  if (!DebitAccountNumber) return false;
  const GetBatchDetailsReq = { DebitAccountNumber, RequestID: requestIds.batches };
  const reply = await callBank(fetchBatches, { GetBatchDetailsReq });
  if (!reply) return false;
  const batches = (reply.Response?.batchDetails ?? []).map(batchOf);
  fillList('batches', batches);
  return batches.length > 0;
}

export type PaymentBatch = ReturnType<typeof batchOf>;

/**
 * Translates the bank's field codes into readable names, and the rest of this code uses just
 * those. The amount loses its commas here, and a status that isn't in `statuses` becomes an empty
 * text.
 */
const batchOf = (filed: FiledBatch) => ({
  PFMSFileName: filed.PFMSFileName,
  PFMSBatchNo: filed.PFMSBatchNo,
  DebitAccountNumber: filed.C6021,
  AgencyName: filed.C6091,
  TotalAmount: withoutCommas(filed.C4063),
  TotalNoofCreditTransaction: filed.C1106,
  BatchExpiryDate: filed.C7002,
  BatchStatus: statuses[filed.BatchStatus] ?? '',
});

export function LaunchCofirmScreen(row: Element): Promise<void> {
  // Has to be set before `proceed`, since the flow's next step copies it.
  chosen = recordOf<PaymentBatch>(row);
  return proceed();
}

/** The batch that this customer has locked. */
let locked: string | undefined;

/** Locks the batch, so that nobody else authorises it, and nobody twice. */
async function holdBatch({ PFMSBatchNo }: PaymentBatch): Promise<boolean> {
  // Confirming the same batch again doesn't ask for a second lock. One number is remembered: after
  // locking batch A and then B, a return to A asks the bank again.
  if (PFMSBatchNo === locked) return true;
  const BatchLockReq = { PFMSBatchNo, RequestID: requestIds.lock };
  if (!(await callBank(lockBatch, { BatchLockReq }))) return false;
  // Set only after the bank has answered, so that a failed lock is requested again on the next
  // try.
  locked = PFMSBatchNo;
  return true;
}

export function showBatch(row: Element): Promise<void> {
  return showTransactions(recordOf<PaymentBatch>(row).PFMSBatchNo);
}

export async function showPaidBatch(): Promise<void> {
  isAfterResult = true;
  // The result view has no row to read from, so the batch number comes from the flow's draft.
  await showTransactions(flow.draft.PFMSBatchNo);
}

async function showTransactions(PFMSBatchNo: string): Promise<void> {
  const FetchTransactionReq = { PFMSBatchNo, RequestID: requestIds.payments };
  const reply = await callBank(fetchBatchPayments, { FetchTransactionReq });
  if (!reply) return;
  // The list is filled before its view opens. A reply without details gives an empty list, while a
  // missing reply has already ended the function and left the current view in place.
  fillList('transactions', reply.FetchTransactionRes.Response?.BatchDetails ?? []);
  flow.begin({}, 'transactions');
}

/** An authorised batch is no longer on the list, so the list is fetched again. */
function leaveTransactions(): void {
  if (isAfterResult) flow.restart();
  else flow.begin({}, 'batches');
}
