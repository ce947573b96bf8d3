import { changeMmid, fetchMmid } from '../../bank/mmid.ts';
import { offerDebitAccounts } from '../../kit/accounts/chooser.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { hide, show, showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope } from '../../shell/requests/envelope.ts';
import { ownMobile } from '../../shell/requests/identifiers.ts';

/** Only one of these is shown at a time for the selected account. */
const panels: ElementId[] = ['mmidPanel', 'noMmidPanel', 'mmidFailed'];

export async function load_MMIDGenerate(): Promise<void> {
  const isOffered = await offerDebitAccounts('FromAccRow', { changed: mmidView, refused: backPressed });
  if (isOffered) await mmidView();
}

export const backPressed = wayBack();

/** Returns undefined after telling the customer that the account isn't known. */
async function requestFor<Option extends string>(Option: Option) {
  const selAcct = chosenAccount('FromAccRow')?.AccountNo;
  if (selAcct) return callEnvelope('0064', { Option, selAcct, mobno: ownMobile(), Module: '1' as const });
  await tell('PLQ-ERROR', 'Account number is not available.');
  return undefined;
}

/** Shows the selected account's MMID, if it has one. */
export async function mmidView(): Promise<void> {
  const account = chosenAccount('FromAccRow');
  const request = await requestFor('MMIDRev');
  if (!request) return;
  showPanel();
  const reply = await callBank(fetchMmid, request);
  // The customer may have selected another account by then.
  if (account !== chosenAccount('FromAccRow')) return;
  if (!reply) {
    showPanel('mmidFailed');
    return;
  }
  const { ResponseCode, ResponseDesc = '' } = reply.result;
  showMmid(ResponseCode === '00' ? ResponseDesc : '');
}

async function change(Option: 'MMIDGen' | 'MMIDCan', done?: string): Promise<void> {
  const request = await requestFor(Option);
  const seenIn: SeenIn = ['your MMID', () => mmidView().then(() => true)];
  const changed = request && (await orderAtOnce(changeMmid, request, { kind: 'change', seenIn, done }));
  if (!changed) return;
  const mmid = done ? '' : (changed.reason ?? '');
  if (mmid) await tell('PLQ-INFORMATION', `Your MMID :${mmid}`);
  showMmid(mmid);
}

export const mmidGenerate = (): Promise<void> => change('MMIDGen');
export const mmidCancel = (): Promise<void> => change('MMIDCan', 'Your MMID has been cancelled.');

function showMmid(mmid: string): void {
  setText('mmid', mmid);
  showPanel(mmid ? 'mmidPanel' : 'noMmidPanel');
}

/** No panel is shown during a request. */
function showPanel(panel?: ElementId): void {
  hide(...panels);
  if (panel) show(panel);
  showIf(panel === 'noMmidPanel', 'generateMmid');
  showIf(panel === 'mmidPanel', 'cancelMmid');
}
