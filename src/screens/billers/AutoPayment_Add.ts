import { addAutopay } from '../../bank/registrations.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import {
  additionRequest,
  afterRefusal,
  automaticBillers,
  idOf,
  type NewRegistration,
  newRegistrationRows,
  registrationForm,
} from './shared/registrationForm.ts';
import { seenInBillers } from './shared/registrations.ts';

const form = registrationForm({
  from: automaticBillers('No biller found for this Biller Category to Auto Pay'),
});

const flow = orderFlow<NewRegistration>({
  steps: [
    'form',
    form.read,
    'confirm',
    order(addAutopay, {
      request: additionRequest,
      titles: { success: 'Biller Addition Successful', failure: 'Biller Addition Failure' },
      keep: (answer) => ({ billeraccountid: idOf(answer) }),
      refused: afterRefusal(() => flow.restart()),
      kind: 'change',
      seenIn: seenInBillers,
    }),
    'result',
  ],
  rows: newRegistrationRows,
  exit: { screen: 'AutoBillPayment_DashBoard' },
  panelBack: 'leave',
});
export const { proceed, restart: addAnotherBiller, leave, backPressed } = flow;
export { showRegistered, tabTurned, viewBills } from './billerTabs.ts';
export { deleteRegistered } from './deletion.ts';

/** A refused order may only have a wrong digit, so the form keeps what the customer entered. */
export const backConf = (): void => flow.begin({});

export async function load_AutoPayment_Add(): Promise<void> {
  // Without an account to pay from there is nothing to do here.
  await form.offerAccounts(leave);
}
