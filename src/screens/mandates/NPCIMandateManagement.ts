/*
 * Lets the customer see the current mandates, open one, cancel it, and look up those already
 * cancelled. The current list comes from the shared mandates record, and a row keeps its whole
 * mandate, so a tap paints the details without another request. Details starts the flow with that
 * mandate, from which the order builds its request and its result rows. Cancelled mandates are
 * fetched on demand and open in views outside the steps of the order.
 */
import { vouchedReasonOf } from '../../bank/answers.ts';
import { cancelMandate, fetchCancelledMandates, type Mandate } from '../../bank/mandates.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { endOfRefusal } from '../../kit/order/refusal.ts';
import { orDash, paintRows, type Row } from '../../kit/rows/rows.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { type CallOptions, callBank } from '../../shell/requests/callBank.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { mandates } from './shared/mandates.ts';

const cancelled = { title: 'NACH Cancelled Mandate' };

const flow = orderFlow<{ mandate: Mandate }>({
  steps: [
    'mandates',
    'details',
    order(cancelMandate, {
      name: 'Cancel mandate',
      request: ({ mandate }) => ({
        Request: {
          UMRN: mandate.UMRN,
          TRNM_ID: mandate.TRNM_ID,
          CORPORATE_ACCT_NUMBER: mandate.CORPORATE_ACCT_NUMBER,
          PROCESS_TYPE: mandate.PROCESS_TYPE,
          MANDATE_TYPE: mandate.MANDATE_TYPE,
        },
      }),
      titles: {
        success: 'Mandate cancellation request has been accepted successfully',
        failure: 'Mandate cancellation request has been failed',
      },
      refused: endOfRefusal,
      // After a failure the rows show the mandate as it was. With any other verdict a copy says
      // CANCEL as its type, so the mandate in hand stays unchanged.
      result: ({ verdict }, { mandate }) => ({
        rows: rowsOf(verdict === 'failure' ? mandate : { ...mandate, MANDATE_TYPE: 'CANCEL' }),
      }),
      kind: 'change',
      seenIn: ['your mandates', () => fernlight.app.SerReq.getNPCIMandateManagement()],
    }),
    'result',
  ],
  rows: ({ mandate }) => rowsOf(mandate),
  views: {
    cancelled,
    cancelledDetails: cancelled,
    result: { back: null },
  },
  exit: { screen: 'ServiceRequests' },
  stays: true,
});
export const { proceed, leave, backPressed } = flow;

/**
 * Details, result and cancelled views share these rows, so a new row appears in all three. The
 * flow above may name this constant before its definition because its callbacks run later.
 */
const rowsOf = (mandate: Mandate): Row[] => [
  ['Process type', mandate.PROCESS_TYPE],
  ['Account', mandate.CORPORATE_ACCT_NUMBER],
  ['Mandate type', mandate.MANDATE_TYPE],
  ['Amount', rupees(mandate.AMOUNT)],
  ['Frequency', mandate.FREQUENCY],
  ['UMRN', mandate.UMRN],
  ['Mandate ID', mandate.TRNM_ID],
];

export function load_NPCIMandateManagement(): Promise<void> {
  showAgain('mandates', () => showCurrentMandates({ background: true }));
  return showCurrentMandates();
}

async function showCurrentMandates(options?: CallOptions): Promise<void> {
  const known = await mandates.latest(options);
  // Without a record the list is marked as failed. A record without CUSTOMERS is different: it
  // gives an empty list.
  if (!known) {
    listFailed('mandates');
    return;
  }
  const { CUSTOMERS = [], errorMessage } = known;
  setText('noMandate', errorMessage || 'No NACH Mandate Available');
  fillList('mandates', CUSTOMERS.map(shownMandate));
}

export type ShownMandate = ReturnType<typeof shownMandate>;

/**
 * The whole mandate travels beside the shown texts, which is how mandateOf gets it back from a
 * tapped row.
 */
const shownMandate = (mandate: Mandate) => ({
  mandate,
  AccountNo: mandate.CORPORATE_ACCT_NUMBER,
  UMRN: mandate.UMRN,
  Processtype: mandate.PROCESS_TYPE,
  /** The mandate ID. */
  frequency: mandate.TRNM_ID,
  referenceNumber: orDash(mandate.ExternalRefNo),
  amount: mandate.AMOUNT,
  howOften: mandate.FREQUENCY,
});

const mandateOf = (row: Element): Mandate => recordOf<ShownMandate>(row).mandate;

export function Details(row: Element): void {
  const mandate = mandateOf(row);
  paintRows('mandateRows', rowsOf(mandate));
  flow.begin({ mandate }, 'details');
}

export function DetailsofCancelled(row: Element): void {
  const mandate = mandateOf(row);
  paintRows('cancelledRows', [...rowsOf(mandate), ['Reference number', mandate.ExternalRefNo]]);
  // No mandate is handed to the flow, since this view doesn't lead to the order.
  flow.begin({}, 'cancelledDetails');
}

export async function getCanceledMandate(): Promise<void> {
  const reply = await callBank(fetchCancelledMandates, {
    NPCIgetCanceledMandate: { CustomerID: Qzr.custDetails.userId },
  });
  // Without a reply the text, the list and the current view stay as they were.
  if (!reply) return;
  const { NPCICancelMandateRes: answer } = reply;
  setText('noneCancelled', vouchedReasonOf(answer).reason || 'No Cancel Mandate Available');
  fillList('cancelled', (answer.CUSTOMERS ?? []).map(shownMandate));
  flow.begin({}, 'cancelled');
}
