import { fetchImpsTransfers } from '../../bank/transferLog.ts';
import { fillList } from '../../kit/list/list.ts';
import { dayText } from '../../runtime/formats/days.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';

/* Tries out the status service of the core banking system. It asks about a made-up remitter, and no menu leads here. */

const remitter = { AccountNo: '00000000000000', RemitterMobileNumber: '0000000000' };

type Kind = 'MMID' | 'IFSC';

/** The visible transfers belong to the other kind. */
export function option(): void {
  hide('impsResults', 'impsMessage');
}

export async function submit(): Promise<void> {
  option();
  const kind = typedIn('RequestID') as Kind;
  const request = { CustID: Qzr.custDetails.custId, Option: '5', RequestID: kind, Module: '1', ...remitter };
  const { getOMBRINMOBAPPDetails } = callEnvelope('0012', request);
  // This service has its own name for its request.
  const reply = await callBank(fetchImpsTransfers, { getOMBRINMOBAPP_IMPSDetails: getOMBRINMOBAPPDetails });
  if (!reply) return;
  const { ResponseCode = '', ResponseDesc = '' } = openEnvelope(reply) ?? {};
  const transfers = ResponseCode === '71' ? readTransfers(kind, ResponseDesc) : [];
  if (transfers.length === 0) {
    setText('referencetext', ResponseCode === '71' ? '' : ResponseDesc);
    show('impsMessage');
    return;
  }
  fillList('impsTransfers', transfers);
  show('impsResults');
}

export type ImpsTransfer = ReturnType<typeof readTransfers>[number];

/** Transfers are separated by "|", their parts by "#". An account's number follows its type. */
function readTransfers(kind: Kind, text: string) {
  return text
    .split('|')
    .filter(Boolean)
    .map((row) => {
      const [date = '', TranAmount = '', payee = '', ...others] = row.split('#');
      const [address = '', Status = ''] = kind === 'IFSC' ? others.slice(1) : others;
      return { day: dayText(date), TranAmount, payee, address, Status };
    });
}
