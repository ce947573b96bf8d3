import { fetchImpsTransfers } from '../../bank/transferLog.ts';
import { fillList } from '../../kit/list/list.ts';
import { dayText } from '../../runtime/formats/days.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { callBank } from '../../shell/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/envelope.ts';

/* Tries out the status service of the core banking system. It asks about a made-up remitter, and no menu leads here. */

const remitter = { AccountNo: '00000000000000', RemitterMobileNumber: '0000000000' };

type Kind = 'MMID' | 'IFSC';

/** The parts of a transfer in the order in which the system writes them. */
const fields: Record<Kind, string[]> = {
  MMID: ['TranDate', 'TranAmount', 'payee', 'address', 'Status'],
  IFSC: ['TranDate', 'TranAmount', 'payee', 'BenAccType', 'address', 'Status'],
};

/** The visible transfers belong to the other kind. */
export function option(): void {
  for (const id of ['impsResults', 'impsMessage']) hide(id);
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

/** Transfers are separated by "|", their parts by "#". */
function readTransfers(kind: Kind, text: string): Record<string, string>[] {
  return text
    .split('|')
    .filter(Boolean)
    .map((row) => {
      const parts = row.split('#');
      const transfer = Object.fromEntries(fields[kind].map((field, place) => [field, parts[place] ?? '']));
      return { ...transfer, day: dayText(transfer.TranDate) };
    });
}
