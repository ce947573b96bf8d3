import type { Outcome } from '../../kit/authorise/outcome.ts';
import { sendOrder } from '../../kit/authorise/sendOnce.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { billDeskHeader, noAnswer } from '../../shell/billers/aggregator.ts';
import type { Notice } from '../../shell/callBank.ts';
import { ask, tell } from '../../shell/question.ts';
import { paintRegistrations, registrationOf } from './shared/registrationList.ts';
import {
  keepRegistrations,
  keptRegistrations,
  type RegisteredBiller,
  seenInBillers,
} from './shared/registrations.ts';

interface Deletion {
  service: string;
  request(registration: RegisteredBiller): object;
  /** What came of it; its reference is the id of the registration that is gone. */
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
  read(answer: any): Outcome | undefined;
  /** Said when the service refuses without a reason. */
  unclear: Notice;
  confirmed(registration: RegisteredBiller): Promise<boolean>;
}

/** Takes the biller around a control off the list, once the customer has said yes. No PIN is asked for. */
export function deletion({ service, request, read, unclear, confirmed }: Deletion) {
  return async (control: Element): Promise<void> => {
    const registration = registrationOf(control);
    if (!(await confirmed(registration))) return;
    const answered = await sendOrder(service, request(registration), {
      read,
      failure: { any: 'own text', withoutText: ['PLQ-ERROR-001', 'Service unavailable'] },
      kind: 'change',
      seenIn: seenInBillers,
    });
    if (!answered) return;
    const { look, reason, reference = registration.billeraccountid } = answered;
    if (look === 'failure') {
      await (reason ? tell('PLQ-ERROR-001', reason) : tell(...unclear));
      return;
    }
    await tell('PLQ-INFO-001', `Biller Account ID ${reference} is deleted successfully.`);
    keepRegistrations(
      keptRegistrations().filter(({ billeraccountid }) => billeraccountid !== registration.billeraccountid),
    );
    paintRegistrations();
  };
}

interface DeletionAnswer {
  BillDeskRes?: { billeraccountid?: string; ErrorResponse?: { message?: string } };
}

/** The aggregator forgets a biller, and his autopay with him. */
export const deleteRegistered = deletion({
  service: 'DIZDeleteBillerAccount',
  confirmed: ({ short_name }) => ask(`Do you want to delete ${short_name}?`, undefined, 'PLQ-CONF-001'),
  request: ({ billeraccountid }) => ({
    BillDeskReqHeader: billDeskHeader({ customerid: '', billeraccountid }),
  }),
  read: ({ BillDeskRes }: DeletionAnswer) =>
    BillDeskRes && {
      look: Object.keys(BillDeskRes.ErrorResponse ?? {}).length > 0 ? 'failure' : 'success',
      reason: BillDeskRes.ErrorResponse?.message,
      reference: BillDeskRes.billeraccountid,
    },
  unclear: noAnswer,
});

/** For a customer who has no billers yet. */
export async function askToRegister(): Promise<void> {
  const text = 'No Billers added. Kindly register the biller to view.';
  const wantsTo = await ask(text, { yes: 'Register', no: 'Cancel' }, 'PLQ-CONF-001');
  if (wantsTo) fernlight.app.openAddition();
}
