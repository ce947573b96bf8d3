import { fetchLimits, fundsNotice, type LimitReply } from '../../bank/funds.ts';
import type { RequestOf } from '../../bank/service.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { readHolder, searchHolder } from '../accounts/holder.ts';
import { rupees } from '../amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../amounts/moneySums.ts';
import { ofPage } from '../navigation/leaving.ts';
import { pageReactions } from '../navigation/reactions.ts';
import { tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';

/** What a customer may send, in whole hundredths. NaN if the bank sets no limit. */
interface Limits {
  perTransaction: number;
  perDay: number;
}

export function readLimits([row = {}]: LimitReply): Limits {
  return {
    perTransaction: hundredths(row.MAX_LIMIT_PER_TXN),
    perDay: hundredths(row.PER_DAY_LIMIT),
  };
}

type LimitRequest = RequestOf<typeof fetchLimits>;

/** Types whose request also looks up the name of a payee that the customer has just typed. */
const withPayeeName = ['QUICK_IFSC', 'QUICK_NEFT', 'QUICK_RTGS'];
const withoutPayeeName = ['IMPS_IFSC', 'NEFT', 'RTGS'];

/** The request whose answer the open form waits for. */
const latest = ofPage<LimitRequest>();

/** The form is for another kind of payment now. */
export function forgetLimits(): void {
  latest.value = undefined;
  setText('ftLimit', '');
}

/** Shows the limits of a transaction type in the form. */
export async function showLimitsOf(type: string): Promise<void> {
  const request: LimitRequest = {
    TRANSACTIONTYPE: type,
    CHANNEL: 'MOBILE',
    appVersion: fernlight.plugin.getAppversion(),
  };
  forgetLimits();
  if (!preparePayeeName(request, type)) return;
  latest.value = request;
  const reply = await callBank(fetchLimits, request, { callId: type, background: true });
  if (latest.value !== request) return;
  const [row] = reply ?? [];
  if (row?.errorMessage) {
    // It would alarm a customer who is confirming or authorising the payment by then.
    if (document.getElementById('ftLimit')?.offsetParent) await tell('PLQ-ERROR', row.errorMessage);
  } else if (reply && row) {
    showLimits(readLimits(reply), type);
    showPayeeName(reply, request);
  }
}

/** Writes the limits below the amount of a form. */
export function showLimits({ perTransaction, perDay }: Limits, type: string): void {
  // The network's own limit for one payment can be above what the customer may send in a day.
  const isNetwork = type === 'IMPS' || type === 'IMPS_IFSC';
  const most = isNetwork && perTransaction > perDay ? perDay : perTransaction;
  const limits = [
    { amount: most, span: 'transaction' },
    { amount: perDay, span: 'day' },
  ]
    .filter(({ amount }) => !Number.isNaN(amount))
    .map(({ amount, span }) => `${rupees(plainAmount(amount))} per ${span}`);
  setText('ftLimit', limits.length > 0 ? `Max. ${limits.join(' & ')}` : '');
}

/** Prepares the form for the payee's name. Returns false as long as the form isn't right. */
function preparePayeeName(request: LimitRequest, type: string): boolean {
  hide('benefNameRow_sec_row_div');
  setLocked('BenefNameHyperLink', false);
  if (withPayeeName.includes(type)) {
    if (!pageReactions().isPayeeRight?.()) return false;
    request.FETCHTYPE = 'FT_LIMIT_BEN_NAME';
    request.BenefNameSearch = searchHolder(typedIn('AccNo_o'), typedIn('ifscCode'), 'QuickTxnFromAccListRow');
  } else if (withoutPayeeName.includes(type) && fernlight.data.scrid === 'TransferOtherAcc') {
    request.FETCHTYPE = 'FT_LIMIT';
  }
  return true;
}

/**
 * Shows the payee's name. A form in which the customer types the payee takes the name itself, with the kind of
 * account.
 */
export function showPayeeName(
  reply: LimitReply,
  { BenefNameSearch: asked }: Pick<LimitRequest, 'BenefNameSearch'> = {},
): void {
  const holder = readHolder(reply[1]?.BenfNameSearchRes);
  if (!holder) return;
  setText('BenefName', holder.name);
  show('benefNameRow_sec_row_div');
  setLocked('BenefNameHyperLink', true);
  if (asked) pageReactions().takeHolder?.(holder, asked);
}

function setLocked(id: ElementId, locked: boolean): void {
  const control = document.getElementById(id);
  if (control) control.inert = locked;
}

function explainLimit(...refusal: Parameters<typeof fundsNotice>): void {
  void tell(...fundsNotice(...refusal));
}

publish(fernlight.app.common, { getFTlimit: showLimitsOf, displayTxnLimitInfo: explainLimit });
