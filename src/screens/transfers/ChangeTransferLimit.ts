/*
 * Shows the customer's daily limits per kind of transfer and carries a change from the list
 * through the form to the bank. loadScreen builds the list, openLimit stores the tapped record in
 * `limit`, and showNextScreen checks the new value and stores the outcome in `change`. A decrease
 * is sent straight from its confirmation, while an increase first needs a card, password or OTP
 * proof. A limit above the maximum takes a separate route, as a request that the bank has to
 * approve. After a successful order the list is fetched again.
 */
import { bank } from '../../appconfig/bank.ts';
import {
  askHigherLimit,
  fetchDailyLimits,
  type LimitRecord,
  type LimitType,
  limitsIn,
  listHigherLimits,
} from '../../bank/transferLimits.ts';
import { checkTerms, fillField, fillFromSlider } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { hasNoFraction, isAmount, isAtLeast, isAtMost } from '../../kit/rules/amountRules.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { defineViews } from '../../kit/views/views.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees, unsigned } from '../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { reportTap } from '../../shell/analytics.ts';
import { isBlocked, tellBlocked } from '../../shell/availability/switches.ts';
import { onAmtKeyUp } from '../../shell/fields/typedAmounts.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { lowerLimit, raiseLimit, seenInLimits } from './limitChange.ts';
import { type LimitKind, limitKinds } from './limitKinds.ts';
import { askPassword, checkTypedPassword, defineLimitOtp } from './limitProofs.ts';
import { withoutPaise } from './shared/fields.ts';
import { isNetworkOpen } from './shared/networks.ts';
import { type LimitChange, limitByCard } from './shared/screens.ts';

/**
 * Both confirmations lead back to 'set', so that view has to be filled before either of them is
 * shown.
 */
const views = defineViews({
  limits: { back: {} },
  set: { title: 'Change limit', back: 'limits' },
  decrease: { title: 'Reduce limit', back: 'set' },
  increase: { title: 'Increase limit', back: 'set' },
});
export const backPressed = views.back;

/**
 * Joins the app's own description of a kind with the bank's record for it, and adds what the list
 * row needs.
 */
export type TransferLimit = LimitKind & LimitRecord & { isPending: boolean; note: string };

let limits: TransferLimit[] = [];
/** The limit that the customer has opened, and the new value. */
let limit: TransferLimit;
/**
 * Set by showChange before a confirmation view appears. The confirm handlers read it instead of
 * the field, so the bank gets exactly the values that the customer saw.
 */
let change: LimitChange;

export async function load_ChangeTransferLimit(): Promise<void> {
  // Holds a change if the card screen handed one back. Without it, loading the list is all that
  // happens here.
  const inHand = limitByCard.result();
  await loadScreen();
  // The limits have just been fetched anew, so the handed-back kind may be absent. The customer
  // then stays on the list.
  const opened = limits.find(({ type }) => type === inHand?.type);
  if (!inHand || !opened) return;
  // The customer has decided not to confirm with their card.
  limit = opened;
  // Fills the form although the confirmation is shown next, because going back from there opens
  // the form, which should hold the chosen value.
  fillSetLimit(inHand.to);
  showChange(inHand);
}

/** Fetches the current limits, and the higher limits that the customer has asked for. */
export async function loadScreen(): Promise<void> {
  const Request = {
    InterfaceId: 'GetTransferLimit' as const,
    CustomerId: Qzr.custDetails.custId,
    Channel: 'MOBILE' as const,
  };
  // The two requests don't depend on each other, so they run side by side. If the second gets no
  // reply, the limits still appear, just without a pending mark.
  const [reply, pending] = await Promise.all([
    callBank(fetchDailyLimits, { ChangeTransferLimit: { Request } }),
    getMoreTransferLimit(),
  ]);
  const records = reply ? limitsIn(reply) : [];
  // The order comes from `limitKinds`, not from the bank. A kind without a record is dropped, and
  // a record of a kind that isn't in `limitKinds` doesn't appear. Where both have a field of the
  // same name, the bank's value wins.
  limits = limitKinds.flatMap((kind) => {
    const record = records.find(({ TxnType }) => TxnType === kind.type);
    if (!record) return [];
    const isPending = pending.includes(kind.type);
    const note = isPending ? 'Higher limit requested' : `Up to ${rupees(record.MaxLimit)}`;
    return [{ ...kind, ...record, isPending, note }];
  });
  fillList('transferLimits', limits);
}

function moreLimitRequest<Further extends object>(further: Further) {
  const { custId } = Qzr.custDetails;
  const ids = { custId, appId: fernlight.plugin.appId(), channel: 'MOBILE' as const };
  return { changeTransferMoreLimit: { ...ids, ...further } };
}

/** The types with a higher limit that the bank hasn't decided on yet. */
async function getMoreTransferLimit(): Promise<LimitType[]> {
  const reply = await callBank(listHigherLimits, moreLimitRequest({ ifaceId: 'MoreTransferLimit_Query' }));
  const asked = reply?.ResponseArray ?? [];
  return asked.filter(({ auth_status }) => auth_status === 'U').map(({ trans_type }) => trans_type);
}

/** Continues to the new limit if the bank has the kind of transfer open. */
export async function openLimit(control: Element): Promise<void> {
  // Everything after this step, including the checks of the new value, reads the record from
  // `limit`.
  limit = recordOf<TransferLimit>(control);
  const { type, blockedBy } = limit;
  // NEFT and RTGS go through isNetworkOpen, while other kinds depend on the switch in `blockedBy`.
  // For NEFT, `question` ends in "neftSetLimitCB".
  if (type === 'NEFT' || type === 'RTGS') {
    const question = `fernlight.app.ChangeTransferLimit.${type.toLowerCase()}SetLimitCB`;
    if (!(await isNetworkOpen(type, question))) return;
  } else if (blockedBy && isBlocked(blockedBy)) {
    tellBlocked(blockedBy);
    return;
  }
  fillSetLimit(limit.CurrentLimit);
  views.show('set');
}

/**
 * Needs `limit` to be set. The amount comes separately, because it is the current limit for a
 * newly opened kind but the chosen one after a return from the card screen.
 */
function fillSetLimit(amount: string): void {
  const { name, CurrentLimit, MinLimit, MaxLimit, isPending } = limit;
  paintRows('limitNow', [
    ['Transfers', name],
    ['Daily limit now', rupees(CurrentLimit)],
  ]);
  setText('limitRange', `From ${rupees(MinLimit)} to ${rupees(MaxLimit)}`);
  fillField('newLimit', unsigned(amount));
  // Has to follow fillField, since the slider's position is computed from the field's text.
  moveSlider();
  showIf(!isPending, 'moreLimit');
  showIf(isPending, 'moreLimitPending');
}

export function specifylimitslider(field: HTMLInputElement): void {
  onAmtKeyUp(field);
  moveSlider();
}

/** The slider follows the typed limit. */
function moveSlider(): void {
  // The slider works in percent of the maximum: 25,000 typed with a maximum of 100,000 gives 0.25,
  // so the slider goes to 25. A result that isn't a number, such as 0 / 0, becomes 0.
  const share = hundredths(typedIn('newLimit')) / hundredths(limit.MaxLimit);
  fillField('limitSlider', String(Math.round(share * 100) || 0));
}

/** The field follows the slider. Its left end is the lowest limit that the bank allows. */
export function limitSliderMoved(slider: HTMLInputElement): void {
  // With a maximum of 200,000, position 30 gives 60,000. Position 0 gives 0, which the next line
  // raises to the minimum.
  const amount = Math.round((Number(limit.MaxLimit) * Number(slider.value)) / 100);
  fillFromSlider(slider, 'newLimit', Math.max(amount, Number(limit.MinLimit)));
}

export function showNextScreen(): void {
  reportTap('transfer_limit_next');
  const { type, CurrentLimit, MinLimit, MaxLimit, isPending } = limit;
  // The upper bound is the larger of the maximum and the current limit. With a maximum of 100,000
  // and a current limit of 150,000, a change to 120,000 passes, but 160,000 doesn't.
  const typed = readFields({
    to: [
      'newLimit',
      [isAmount, 'Please enter a valid Limit.'],
      [hasNoFraction, 'Please enter whole rupees.'],
      [isAtLeast(MinLimit), `The limit can't be below ${rupees(MinLimit)}.`],
      // The bank may have approved a limit above the maximum, so a lower one can still be above it too.
      [
        (to) => isAtMost(MaxLimit)(to) || isAtMost(CurrentLimit)(to),
        `The limit can't be above ${rupees(MaxLimit)}.${isPending ? '' : ' You can ask for a higher one below.'}`,
      ],
      [(to) => hundredths(to) !== hundredths(CurrentLimit), 'This is already your limit.'],
    ],
  });
  // Runs before the result of the fields is tested, so the terms are checked even when the amount
  // is refused.
  const isAgreed = checkTerms('limitTerms', 'Please check the Terms and Conditions to continue');
  if (!typed || !isAgreed) return;
  showChange({ type, from: CurrentLimit, ...typed });
}

function showChange(chosen: LimitChange): void {
  change = chosen;
  const { from, to } = chosen;
  // Compares numbers, because as text "9000" would rank above "10000". The name also selects the
  // rows to paint, 'increaseRows' or 'decreaseRows', so views and row IDs have to keep this
  // pattern.
  const view = hundredths(to) > hundredths(from) ? 'increase' : 'decrease';
  paintRows(`${view}Rows`, [
    ['Transfers', limit.name],
    ['Daily limit now', rupees(from)],
    ['New daily limit', rupees(to), { total: true }],
  ]);
  views.show(view);
}

export function viewTermsAndConditions(): void {
  showBankPage(bank.transferLimitTermsPage, 'Terms & Conditions');
}

/** Shows the current limits after a change. */
export async function showCTLScreen(): Promise<void> {
  await loadScreen();
  views.show('limits');
}

/**
 * If lowerLimit doesn't succeed, the confirmation stays open and `change` is kept for another try.
 */
export async function decreaseLimit(): Promise<void> {
  if (await lowerLimit(change)) await showCTLScreen();
}

const aadhaarOtp = defineLimitOtp();

/**
 * The three proofs continue in different places. The card screen takes over `change` and raises
 * the limit itself, the password sheet goes on in callIBpasswordservice, and the OTP is awaited
 * right here.
 */
export async function increaseBtn(): Promise<void> {
  const proof = typedIn('limitProof');
  if (proof === 'debitCard') {
    limitByCard.open(change);
  } else if (proof === 'internetBanking') askPassword();
  else if (await aadhaarOtp.ask()) await increaseLimit('AC');
}

export async function callIBpasswordservice(): Promise<void> {
  if (await checkTypedPassword()) await increaseLimit('IB');
}

async function increaseLimit(proof: 'IB' | 'AC'): Promise<void> {
  if (await raiseLimit(change, proof)) await showCTLScreen();
}

export function openMoreLimit(): void {
  fillField('moreLimitAmount');
  setText(
    'moreLimitText',
    `You can set up to ${rupees(limit.MaxLimit)} yourself. Anything above that needs the bank's approval.`,
  );
  openSheet('moreLimitSheet');
}

export async function validateMoreLimit(): Promise<void> {
  // The amount must exceed the maximum, as anything up to it can be set directly. The `|| 0`
  // matters when the maximum isn't a number: a comparison with NaN is false, so no amount would
  // pass.
  const typed = readFields({
    amount: [
      'moreLimitAmount',
      [isAmount, 'Please enter a valid Limit.'],
      [
        (amount) => hundredths(amount) > (hundredths(limit.MaxLimit) || 0),
        'Please enter the limit more than max limit.',
      ],
    ],
  });
  if (!typed) return;
  closeSheet('moreLimitSheet');
  const wish = {
    ifaceId: 'MoreTransferLimit_New' as const,
    transactionType: limit.type,
    reqLimitAmount: withoutPaise(typed.amount),
  };
  const isAsked = await orderAtOnce(askHigherLimit, moreLimitRequest(wish), {
    kind: 'change',
    seenIn: seenInLimits,
    done: 'Request accepted successfully.',
  });
  // The reload also fetches the pending requests again, so that the row can show the new one.
  if (isAsked) await showCTLScreen();
}
