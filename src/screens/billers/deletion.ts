import { forgetBiller } from '../../bank/registrations.ts';
import type { Service } from '../../bank/service.ts';
import { sendOrder } from '../../kit/authorise/sendOnce.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { billDeskHeader } from '../../shell/billers/aggregator.ts';
import { ask, tell } from '../../shell/question.ts';
import { paintRegistrations, registrationOf } from './shared/registrationList.ts';
import {
  keepRegistrations,
  keptRegistrations,
  type RegisteredBiller,
  seenInBillers,
} from './shared/registrations.ts';

interface Deletion<Request> {
  request(registration: RegisteredBiller): Request;
  confirmed(registration: RegisteredBiller): Promise<boolean>;
}

/** Takes the biller around a control off the list, once the customer has said yes. No PIN is asked for. */
export function deletion<Request extends object, Reply>(
  service: Service<Request, Reply>,
  { request, confirmed }: Deletion<Request>,
) {
  return async (control: Element): Promise<void> => {
    const registration = registrationOf(control);
    if (!(await confirmed(registration))) return;
    const answered = await sendOrder(service, request(registration), {
      kind: 'change',
      seenIn: seenInBillers,
    });
    if (!answered) return;
    const { look, reason } = answered;
    if (look === 'failure') {
      await tell('PLQ-ERROR-001', reason);
      return;
    }
    // Not after the message: a link may lead the customer away from it.
    keepRegistrations(
      keptRegistrations().filter(({ billeraccountid }) => billeraccountid !== registration.billeraccountid),
    );
    paintRegistrations();
    await tell('PLQ-INFO-001', `Biller Account ID ${registration.billeraccountid} is deleted successfully.`);
  };
}

export const deleteRegistered = deletion(forgetBiller, {
  confirmed: ({ short_name }) => ask(`Do you want to delete ${short_name}?`, undefined, 'PLQ-CONF-001'),
  request: ({ billeraccountid }) => ({
    BillDeskReqHeader: billDeskHeader({ customerid: '', billeraccountid }),
  }),
});

/** For a customer who has no billers yet. */
export async function askToRegister(): Promise<void> {
  const text = 'No Billers added. Kindly register the biller to view.';
  const wantsTo = await ask(text, { yes: 'Register', no: 'Cancel' }, 'PLQ-CONF-001');
  if (wantsTo) fernlight.app.openAddition();
}
