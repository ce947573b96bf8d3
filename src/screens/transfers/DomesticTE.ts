import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/envelope.ts';
import { tell } from '../../shell/question.ts';
import './shared/domestic.ts';

export function DomesticTE_Shown(): void {
  fillList('accounts', fernlight.app.common.getAllowedCASATxnAccount());
}

export async function showTransfers(row: Element): Promise<void> {
  const request = callEnvelope('0026', { Option: 'domtrf', selAcct: recordOf(row)?.AccountNo });
  const reply = await callBank('DomesticTransferEnquiry_Req', request);
  if (!reply) return;
  globalThis.DTEarray = asList(openEnvelope(reply)?.Transfers);
  if (DTEarray.length > 0) fernlight.util.launchScreen('DTEStatement', 9);
  else await tell('PLQ-INFORMATION', 'There are no transfers to other banks from this account.');
}

export const backPressed = wayBack({ screen: 'TransferHamburgerMenu' });
