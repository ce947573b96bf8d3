import { fetchBalance } from '../../bank/accounts.ts';
import { literal } from '../../runtime/messages.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { convertoAmt, money } from '../amounts/amountTexts.ts';
import { callBank } from '../requests/callBank.ts';

/** The forms that show a balance on demand. A page has the elements of one of them. */
const forms = ['Within', 'Other', 'Common'];

/** Asks the payment switch for the balance of one account, in the account's currency, and shows it beside the account. */
export async function showSwitchBalance(
  account: string,
  currency?: string,
  isSelected = (): boolean => true,
): Promise<void> {
  const request = { Message_Req: { 2: account, 102: account, type: '0200', header: '0200' } };
  const reply = await callBank(fetchBalance, request, { silent: true });
  // The customer has selected another account by then.
  if (!isSelected()) return;
  const balance = readBalance(reply?.Message_Res);
  if (balance === undefined) {
    getAccBalFail();
    return;
  }
  showBalance(` Avl Bal : ${money(balance, currency)}`);
}

/** Element 54 of the switch's answer holds the balance among others. A "D" marks money that the customer owes. */
function readBalance(message?: { 54?: string }): number | undefined {
  const [, sign, digits] = /^.{7}(.)(\d{12})/.exec(message?.[54] ?? '') ?? [];
  if (!digits) return undefined;
  return sign === 'D' ? -convertoAmt(digits) : convertoAmt(digits);
}

export function getAccBalFail(places = forms): void {
  showBalance(literal('PLQ-GETBAL-ERROR'), places);
  // The next try may bring it, and the customer may have no other account to select.
  for (const form of places) show(`getBal_Btn_${form}`);
}

/** Shows a balance instead of the button that asked for it. */
export function showBalance(text: string, places = forms): void {
  for (const form of places) {
    const button = document.getElementById(`getBal_Btn_${form}`);
    const wasAskedHere = button !== null && button === document.activeElement;
    setText(`bal_Txt_${form}`, text);
    hide(`getBal_Btn_${form}`);
    show(`bal_Txt_${form}`, `bal_Div_${form}_sec_row_div`);
    // The text replaces the button, and gets its focus.
    if (wasAskedHere) document.getElementById(`bal_Txt_${form}`)?.focus();
  }
}

publish(fernlight.app, { getAccountBalance: showSwitchBalance });
