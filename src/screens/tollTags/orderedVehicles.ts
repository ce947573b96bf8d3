/*
 * Lists the vehicles with an ordered tag and activates a tag by the ID printed on it. `askTagId`
 * has to run first: it keeps the row's transaction in `order`, and `submitVehicleStatus` sends
 * that with the typed ID.
 */
import { activateTag, listOrderedVehicles, type OrderedVehicle } from '../../bank/tollTags.ts';
import { fillField } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { tell } from '../../shell/question.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { changeOnce } from './shared/authorised.ts';
import { askTags, tagCustomer, tagRequest } from './shared/channel.ts';

/**
 * Shared by the list and the activation, so that both name the customer in the same form.
 */
const way = { byRecord: true, keepsDialCode: true };

/** Shows the vehicles for which tags were ordered, and the status of each. */
export async function getVehicleStatus({ background = false } = {}): Promise<void> {
  showAgain('tollTags', () => getVehicleStatus({ background: true }));
  // A missing reply is passed on to the list as it is, while a reply without vehicles becomes an
  // empty list.
  const reply = await askTags(listOrderedVehicles, {}, { ...way, background });
  showIf(Boolean(reply?.VEHICLESTATUS?.length), 'activationHint');
  fillList('orderedVehicles', reply && (reply.VEHICLESTATUS ?? []));
}

let order = '';

/** A tag works once the customer has entered the ID printed on it. */
export function askTagId(row: Element): void {
  order = recordOf<OrderedVehicle>(row).TRANSACTIONID;
  fillField('vehicleTagModal_input');
  openSheet('activation');
}

export async function submitVehicleStatus(): Promise<void> {
  const typed = readFields({
    tag: ['vehicleTagModal_input', [QzrPattern.alphaNumeric, 'Please enter valid Tag ID.']],
  });
  if (!typed) return;
  // Closed only once the ID has passed its rule, so a mistyped one can be corrected in place.
  closeSheet('activation');
  const request = tagRequest({ ...tagCustomer(way), TRANSACTIONID: order, INPUT: typed.tag });
  const answered = await changeOnce(activateTag, request, {
    kind: 'change',
    // The list is fetched again automatically.
    seenIn: ['your ordered tags', async () => true],
  });
  if (!answered) return;
  const { verdict, reason } = answered;
  if (verdict === 'success') await tell('PLQ-INFORMATION', reason || 'Your FASTag is active now.');
  else await tell('PLQ-ERROR-001', reason || 'No data found');
}
