/*
 * Changes a registered autopay biller. The registration comes either from another screen or from a
 * row of this screen's list, and is held in a variable that the step after the list reads to fill
 * the form. The customer's entries are then read, confirmed and sent as an order together with the
 * account id of the registration.
 */
import { noDetails } from '../../bank/billDesk.ts';
import { changeAutopay } from '../../bank/registrations.ts';
import { isTicked } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { tell } from '../../shell/question.ts';
import { registrationIds as ids } from './shared/ids.ts';
import {
  afterRefusal,
  automaticBillers,
  billerChangeRequest,
  type NewRegistration,
  newRegistrationRows,
  registrationForm,
} from './shared/registrationForm.ts';
import { registrationOf, showAutomatic } from './shared/registrationList.ts';
import { seenInBillers } from './shared/registrations.ts';
import { autopayChange } from './shared/screens.ts';

/** The biller that the customer has selected among all of theirs. Otherwise they select one here. */
const selected = autopayChange.given();
/**
 * Begins with the biller handed over, if any, and is replaced when the customer taps a row.
 */
let registration = selected;

const form = registrationForm({
  from: automaticBillers('No biller found for this Biller Category to Auto Pay.'),
});

const flow = orderFlow<NewRegistration>({
  steps: [
    'list',
    fillForm,
    'form',
    form.read,
    'confirm',
    order(changeAutopay, {
      request: billerChangeRequest,
      titles: { success: 'Biller Modified Successfully', failure: 'Biller Modification Failed' },
      refused: afterRefusal(() => flow.restart()),
      kind: 'change',
      seenIn: seenInBillers,
    }),
    'result',
  ],
  rows: newRegistrationRows,
  views: { ...(selected && { form: { back: {} } }) },
  panelBack: 'leave',
});
export const { proceed, leave, backPressed } = flow;
export { viewBills } from './billerTabs.ts';
export { deleteRegistered } from './deletion.ts';
export { showAutomatic as load_AutoPayment_Modify, showAutomatic as showRegistered };

/** A refused order may only have a wrong digit, so the form keeps what the customer entered. */
export const editAutoBiller = (): void => flow.begin({}, 'form');

/**
 * Runs between the list and the form. A refusal is false for a customer who can choose another
 * row, and 'leave' for one who came with a biller. Success returns the account id, which the form
 * doesn't ask for but the change needs.
 */
async function fillForm(): Promise<Partial<NewRegistration> | false | 'leave'> {
  // A customer who selected the biller elsewhere hasn't come for this screen's list.
  const refused = selected ? 'leave' : false;
  if (!registration?.billerObj) {
    await tell(...noDetails);
    return refused;
  }
  const { billeraccountid, billerObj } = registration;
  if (!(await form.fillFrom(registration, billerObj))) return refused;
  return { billeraccountid };
}

/**
 * The registration must be set before the flow proceeds, because fillForm reads it on the way to
 * the form.
 */
export function chooseRegistration(row: Element): Promise<void> {
  registration = registrationOf(row);
  return flow.proceed();
}

export async function AutoPayment_Modify_Shown(): Promise<void> {
  // Moves past the list at once when the biller is already known.
  if (selected) await flow.proceed();
}

export const verifyFPTStatus = (): Promise<void> => form.setAutopay(isTicked(ids.isAutomatic));
