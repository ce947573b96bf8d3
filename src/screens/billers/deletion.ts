/*
 * Builds the handler that deletes a registered biller, and applies it to `forgetBiller`. The
 * handler finds the registration from the control, waits for `confirmed`, and only then builds the
 * request and hands it to `orderAtOnce`. The functions in `Deletion` hold what is particular to
 * one service, so the order of steps stays the same for another.
 */
import { forgetBiller } from '../../bank/registrations.ts';
import type { ChangeService } from '../../bank/service.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { billDeskHeader } from '../../shell/billers/aggregator.ts';
import { ask } from '../../shell/question.ts';
import { registrationOf } from './shared/registrationList.ts';
import { isAutomatic, type RegisteredBiller, seenInBillers } from './shared/registrations.ts';

interface Deletion<Request> {
  request(registration: RegisteredBiller): Request;
  confirmed(registration: RegisteredBiller): Promise<boolean>;
}

/** Deletes the biller around a control, once the customer has agreed. No PIN is needed. */
export function deletion<Request extends object, Reply>(
  service: ChangeService<Request, Reply>,
  { request, confirmed }: Deletion<NoInfer<Request>>,
) {
  return async (control: Element): Promise<void> => {
    const registration = registrationOf(control);
    if (!(await confirmed(registration))) return;
    const done = `Biller Account ID ${registration.billeraccountid} is deleted successfully.`;
    await orderAtOnce(service, request(registration), { kind: 'change', seenIn: seenInBillers, done });
  };
}

export const deleteRegistered = deletion(forgetBiller, {
  confirmed(registration) {
    // The warning begins with a space because it directly follows the question mark; without
    // autopay the question stands alone.
    const loss = isAutomatic(registration) ? ' Its bills will no longer be paid automatically.' : '';
    return ask(`Do you want to delete ${registration.short_name}?${loss}`, undefined, 'PLQ-CONF-001');
  },
  request: ({ billeraccountid }) => ({
    BillDeskReqHeader: billDeskHeader({ customerid: '', billeraccountid }),
  }),
});
