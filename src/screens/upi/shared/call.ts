import type { UpiAnswer, UpiChange, UpiReply, UpiService } from '../../../bank/upi.ts';
import { type Answered, type OrderRules, sendOrder } from '../../../kit/authorise/sendOnce.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { orderAtOnce } from '../../../kit/order/orderAtOnce.ts';
import { type CallOptions, callBank } from '../../../shell/requests/callBank.ts';
import { fetchRecords } from '../../../shell/requests/fetchRecords.ts';

/** A service that changes nothing. A change is an order, as its answer must not end with the page. */
type Inquiry<Fields extends object, Response, More = unknown> = UpiService<Fields, Response, More> & {
  changes?: undefined;
};

function envelope<Fields extends object>({ node }: Pick<UpiService, 'node'>, fields: Fields) {
  const { CryptoInfo } = Qzr.UPIDetails;
  // Some services expect it at another position.
  const request = 'CryptoInfo' in fields ? fields : { ...fields, CryptoInfo };
  return { inputVariables: { in_msg: { [node]: request } } };
}

/** Asks the UPI server. Returns its whole reply, or undefined after telling the customer why there is none. */
export const askUpi = <Fields extends object, Response, More>(
  service: Inquiry<Fields, Response, More>,
  fields: Fields,
  options?: CallOptions,
): Promise<(UpiReply<Response> & More) | undefined> => callBank(service, envelope(service, fields), options);

/** Like `askUpi`, but returns only the answer inside the reply. */
export async function upiCall<Fields extends object, Response>(
  service: Inquiry<Fields, Response>,
  fields: Fields,
  options?: CallOptions,
): Promise<UpiAnswer<Response> | undefined> {
  const reply = await askUpi(service, fields, options);
  return reply?.out_msg?.Response;
}

/** Asks the UPI server for a list. Returns undefined after telling the customer why it didn't come. */
export async function upiList<Fields extends object, Item>(
  service: Inquiry<Fields, Item[]>,
  fields: Fields,
  options?: CallOptions,
): Promise<Item[] | undefined> {
  const reply = await fetchRecords(service, envelope(service, fields), options);
  return reply && (reply.out_msg?.Response?.Response ?? []);
}

interface ChangeRules extends Pick<OrderRules, 'callId' | 'answered' | 'afterFailure'> {
  /** Where the customer sees whether it was done if the bank's answer is lost. */
  seenIn: SeenIn;
  /** What the customer reads once it is done. */
  done?: string;
}

/** Changes something at the UPI server. Returns undefined after telling the customer why it isn't done. */
export const changeUpi = <Fields extends object, Response>(
  service: UpiChange<Fields, Response>,
  fields: Fields,
  rules: ChangeRules,
): Promise<Answered<UpiReply<Response>> | undefined> =>
  orderAtOnce(service, envelope(service, fields), { kind: 'change', ...rules });

/** Sends an order of a flow. Returns undefined if the customer already knows the outcome. */
export const orderUpi = <Fields extends object, Response>(
  service: UpiChange<Fields, Response>,
  fields: Fields,
  order: OrderRules,
): Promise<Answered<UpiReply<Response>> | undefined> => sendOrder(service, envelope(service, fields), order);
