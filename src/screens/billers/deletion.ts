import { sendOrder } from '../../kit/authorise/sendOnce';
import { fernlight } from '../../runtime/namespace';
import { billDeskHeader, noAnswer } from '../../shell/billers/aggregator';
import { ask, tell } from '../../shell/question';
import { type RegisteredBiller, seenInBillers } from './shared/registrations';

interface Answer {
  BillDeskRes?: { billeraccountid?: string; ErrorResponse?: { error_code?: string; message?: string } };
}

/** Takes a biller off the customer's list, once he has said yes. Answers whether it is done. */
export async function deleteRegistration({
  billeraccountid,
  short_name,
}: RegisteredBiller): Promise<boolean> {
  if (!(await ask(`Do you want to delete ${short_name}?`, undefined, 'PLQ-CONF-001'))) return false;
  const header = billDeskHeader(undefined, { billeraccountid });
  const answered = await sendOrder(
    'DIZDeleteBillerAccount',
    { BillDeskReqHeader: header },
    {
      read: ({ BillDeskRes }: Answer) =>
        BillDeskRes && {
          look: BillDeskRes.ErrorResponse ? 'failure' : 'success',
          reason: BillDeskRes.ErrorResponse?.message,
          reference: BillDeskRes.billeraccountid,
        },
      failure: { any: 'own text', withoutText: ['PLQ-ERROR-001', 'Service unavailable'] },
      seenIn: seenInBillers,
    },
  );
  if (!answered) return false;
  const { look, reason, reference } = answered;
  if (look === 'success') {
    await tell('PLQ-INFO-001', `Biller Account ID ${reference} is deleted successfully.`);
    return true;
  }
  await (reason ? tell('PLQ-ERROR-001', reason) : tell(...noAnswer));
  return false;
}

/** For a customer who has no billers yet. */
export async function askToRegister(): Promise<void> {
  const text = 'No Billers added. Kindly register the biller to view.';
  const wantsTo = await ask(text, { yes: 'Register', no: 'Cancel' }, 'PLQ-CONF-001');
  if (wantsTo) fernlight.app.openAddition();
}
