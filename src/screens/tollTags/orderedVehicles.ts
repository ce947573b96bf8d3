import { fillField } from '../../kit/field/values.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { tell } from '../../shell/question.ts';
import { changeOnce } from './shared/authorised.ts';
import { askTags, sender } from './shared/channel.ts';
import type { OrderedVehicle, TagReply } from './shared/records.ts';

const way = { byRecord: true, keepsDialCode: true };

/** Shows the vehicles for which tags were ordered, and how far each has come. */
export async function getVehicleStatus(): Promise<void> {
  const reply = await askTags<{ VEHICLESTATUS: OrderedVehicle[] }>(
    'FASTag_GetVehicleStatus',
    {},
    { ...way, mayBeNone: true },
  );
  showIf(Boolean(reply?.VEHICLESTATUS?.length), 'activationHint');
  if (reply) fillList('orderedVehicles', reply.VEHICLESTATUS ?? []);
  else listFailed('orderedVehicles');
}

let order = '';

/** A tag works once the customer has typed the id that stands on it. */
export function askTagId(row: Element): void {
  order = recordOf(row)?.TRANSACTIONID ?? '';
  fillField('vehicleTagModal_input');
  openSheet('activation');
}

export async function submitVehicleStatus(): Promise<void> {
  const tag = typedIn('vehicleTagModal_input');
  const isRight = checkField('vehicleTagModal_input', tag, [
    [QzrPattern.alphaNumeric, 'Please enter valid Tag ID.'],
  ]);
  if (!isRight) return;
  closeSheet('activation');
  const fields = { ...sender(way), TRANSACTIONID: order, INPUT: tag };
  const request = fernlight.app.common.getFASTagReqWrapper('FastTagReq', fields)!;
  const reply = await changeOnce<TagReply>('FASTag_UpdateVehicleStatus', request, [
    'your ordered tags',
    () => void getVehicleStatus(),
  ]);
  if (!reply) return;
  const { ErrorMessage, FastTagRes } = reply;
  const [first, ...others] = FastTagRes?.Response ?? [];
  if (!FastTagRes) await tell('PLQ-ERROR', ErrorMessage);
  else if (!first?.STATUSCODE || others.length > 0) {
    await tell('PLQ-ERROR-001', FastTagRes.ErrorMessage || 'No data found');
  } else {
    const isActive = first.STATUSCODE === '0';
    await tell(isActive ? 'PLQ-INFORMATION' : 'PLQ-ERROR-001', first.STATUS);
    if (isActive) await getVehicleStatus();
  }
}
