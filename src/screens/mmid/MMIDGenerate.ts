import { manageMmid } from '../../bank/mmid.ts';
import { offerDebitAccounts } from '../../kit/accounts/chooser.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { hide, show, showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosen.ts';
import { callBank } from '../../shell/callBank.ts';
import { callEnvelope } from '../../shell/envelope.ts';
import { ownMobile } from '../../shell/identifiers.ts';
import { tell, tellDone } from '../../shell/question.ts';

/** Only one of these is shown at a time for the selected account. */
const panels = ['mmidPanel', 'noMmidPanel', 'mmidFailed'];

export async function MMIDGenerate_Shown(): Promise<void> {
  const isOffered = await offerDebitAccounts('FromAccRow', '', { changed: mmidView, refused: backPressed });
  if (isOffered) await mmidView();
}

export const backPressed = wayBack();

interface Answer {
  isDone: boolean;
  /** The MMID, or the bank's message. */
  text: string;
}

/** Returns undefined after telling the customer why, or if they have selected another account by then. */
async function ask(Option: 'MMIDGen' | 'MMIDCan' | 'MMIDRev'): Promise<Answer | undefined> {
  const account = chosenAccount('FromAccRow');
  if (!account?.AccountNo) {
    await tell('PLQ-ERROR', 'Account number is not available.');
    return undefined;
  }
  showPanel();
  const request = callEnvelope('0064', {
    Option,
    selAcct: account.AccountNo,
    mobno: ownMobile(),
    Module: '1' as const,
  });
  const reply = await callBank(manageMmid, request, { paint: true });
  if (account !== chosenAccount('FromAccRow')) return undefined;
  if (!reply) {
    showPanel('mmidFailed');
    return undefined;
  }
  const { ResponseCode, ResponseDesc } = reply.result;
  return { isDone: ResponseCode === '00', text: ResponseDesc ?? '' };
}

/** Shows the selected account's MMID, if it has one. */
export async function mmidView(): Promise<void> {
  const answer = await ask('MMIDRev');
  if (answer) showMmid(answer.isDone ? answer.text : '');
}

export async function mmidGenerate(): Promise<void> {
  const answer = await ask('MMIDGen');
  if (!answer) return;
  if (!answer.isDone) return refused(answer);
  // The bank has created the MMID without sending it.
  if (!answer.text) return mmidView();
  showMmid(answer.text);
  await tell('PLQ-INFORMATION', `Your MMID :${answer.text}`);
}

export async function mmidCancel(): Promise<void> {
  const answer = await ask('MMIDCan');
  if (!answer) return;
  if (!answer.isDone) return refused(answer);
  showMmid('');
  await tellDone(answer.text, 'Your MMID has been cancelled.');
}

/** Shows the bank's message, then fetches the account's state again. */
async function refused({ text }: Answer): Promise<void> {
  await tell('PLQ-ERROR', text);
  await mmidView();
}

function showMmid(mmid: string): void {
  setText('mmid', mmid);
  showPanel(mmid ? 'mmidPanel' : 'noMmidPanel');
}

/** No panel is shown during a request. */
function showPanel(panel?: string): void {
  panels.forEach(hide);
  if (panel) show(panel);
  showIf(panel === 'noMmidPanel', 'generateMmid');
  showIf(panel === 'mmidPanel', 'cancelMmid');
}
