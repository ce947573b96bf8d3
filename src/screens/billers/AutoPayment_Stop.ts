/*
 * Turns off autopay for a registered biller and keeps the registration. The biller comes from
 * another screen or from a row of the list here, and both ways lead into the shared flow of
 * changes. Where the customer came from also decides where they go on leaving.
 */
import { stopAutopay } from '../../bank/registrations.ts';
import type { RequestOf } from '../../bank/service.ts';
import { billDeskHeader } from '../../shell/billers/aggregator.ts';
import { changeFlow } from './shared/change.ts';
import { afterRefusal } from './shared/registrationForm.ts';
import { showAutomatic } from './shared/registrationList.ts';
import { customerNodes, type RegisteredBiller } from './shared/registrations.ts';
import { autopayStop } from './shared/screens.ts';

/** The biller that the customer has selected among all of theirs. Otherwise they select one here. */
const selected = autopayStop.given();

const flow = changeFlow(stopAutopay, {
  request: stopRequest,
  titles: {
    success: 'Biller Auto Payment Stopped Successfully',
    failure: 'Biller Auto Payment Stop Failure',
  },
  autopay: 'Stop',
  refused: afterRefusal(() => flow.restart()),
  exit: { screen: selected ? 'ManageBillerBBPS' : 'AutoBillPayment_DashBoard' },
  views: { ...(selected && { confirm: { back: {} } }) },
  panelBack: 'leave',
});
export const { proceed, leave, backPressed, chooseRegistration } = flow;

/**
 * Sends the registration back with autopay set to 'N' and an empty amount and account. The
 * authenticators are cut to as many as the biller defines: with three stored and two defined, the
 * first two are sent. If the biller's definition is missing, the length is undefined and slice
 * keeps them all.
 */
function stopRequest({
  billeraccountid,
  authenticators,
  billerObj,
}: RegisteredBiller): RequestOf<typeof stopAutopay> {
  return {
    Request: {
      BillDeskReqHeader: billDeskHeader(undefined, { billeraccountid }),
      BillDeskReqBody: {
        autopay_status: 'N',
        autopay_amount: '',
        currency: '356',
        authenticators: (authenticators ?? [])
          .slice(0, billerObj?.authenticators?.length)
          .map(({ parameter_name, value }) => ({ parameter_name, value })),
        payment_account: { payment_method: 'BankAccount', account_number: '', ifsc: '' },
        ...customerNodes(),
      },
      ActionType: 'MODIFIYBILLER',
    },
  };
}

export async function AutoPayment_Stop_Shown(): Promise<void> {
  // Takes the place of the tap on a row when the biller is already known.
  if (selected) await flow.choose(selected);
}
export { showAutomatic as load_AutoPayment_Stop, showAutomatic as showRegistered };
