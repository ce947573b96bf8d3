import type { ChangeService, OrderService } from '../../bank/service.ts';
import { tellDone } from '../../shell/question.ts';
import { renewShown } from '../../shell/requests/records.ts';
import { type Answered, type OrderRules, sendOrder, tellRefusal } from '../authorise/sendOnce.ts';
import { tellOutcome } from '../authorise/unseen.ts';
import { orderWithMpin } from '../mpinSheet/mpinSheet.ts';

type AtOnce<Request extends object, Reply> = ChangeService<Request, Reply> &
  Partial<Pick<OrderService, 'proof'>>;

type AtOnceRules = OrderRules & {
  /** What the customer reads once it is done, unless the bank has words of its own. */
  done?: string;
};

/**
 * Orders something with a single tap, without a form or a result: "Delete", for instance. Asks for the MPIN if the
 * row of the service wants it; `request` may be a function that puts it into the body. Returns the bank's answer once
 * the order is done. Otherwise the customer knows why it isn't.
 */
export async function orderAtOnce<Request extends object, Reply>(
  service: AtOnce<Request, Reply>,
  request: NoInfer<Request | ((mpin: string) => Request)>,
  { done, ...order }: AtOnceRules,
): Promise<Answered<Reply> | undefined> {
  // The refused row may be gone: the customer has removed it on another phone, or at the branch.
  const afterFailure: OrderRules['afterFailure'] = (cause) => {
    renewShown(service.changes);
    order.afterFailure?.(cause);
  };
  const rules = { titles: done ? { success: done } : undefined, ...order, afterFailure };
  const answered = (await (service.proof === 'mpin'
    ? orderWithMpin(request, { ...rules, service: service as OrderService, showsRefusal: true })
    : sendOrder(service, request as Request, rules))) as Answered<Reply> | undefined;
  if (answered?.verdict === 'failure') {
    await tellRefusal(answered);
    renewShown(service.changes);
    return undefined;
  }
  if (answered?.verdict === 'success' && done) await tellDone(answered.reason, done);
  else if (answered?.verdict === 'pending') await tellOutcome(answered, order);
  return answered;
}
