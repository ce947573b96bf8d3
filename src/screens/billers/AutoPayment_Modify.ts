import { noDetails } from '../../bank/billDesk.ts';
import { changeAutopay } from '../../bank/registrations.ts';
import { isTicked } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { tell } from '../../shell/question.ts';
import { panelLeftBy } from './shared/change.ts';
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
import {
  autopayMenu,
  backToChoice,
  chosenOn,
  handedOver,
  keepForNextScreen,
  seenInBillers,
} from './shared/registrations.ts';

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
      refused: afterRefusal(
        () => flow.restart(),
        'back',
        'You have added this biller,Please delete the biller and add in register pay again.',
      ),
      kind: 'change',
      seenIn: seenInBillers,
    }),
    'result',
  ],
  rows: newRegistrationRows,
  exit: () => leaveTo({ screen: chosenOn() }),
  views: {
    list: { back: { screen: autopayMenu } },
    form: { back: () => backToChoice(() => flow.begin({})) },
    authorise: panelLeftBy(() => flow.leave()),
  },
});
export const { proceed, leave, backPressed } = flow;
export { viewBills } from './billerTabs.ts';
export { deleteRegistered } from './deletion.ts';
export { showAutomatic as showRegistered };

/** A refused order may only have a wrong digit, so the form keeps what the customer entered. */
export const editAutoBiller = (): void => flow.begin({}, 'form');

async function fillForm(): Promise<Partial<NewRegistration> | false | 'leave'> {
  const registration = await handedOver();
  // A customer who selected the biller elsewhere hasn't come for this screen's list.
  const refused = chosenOn() === autopayMenu ? false : 'leave';
  if (!registration?.billerObj) {
    await tell(...noDetails);
    return refused;
  }
  const { billeraccountid, billerObj } = registration;
  if (!(await form.fillFrom(registration, billerObj))) return refused;
  askDates();
  return { billeraccountid };
}

/** A payee sends no bills, so autopay goes by dates. */
const askDates = (): void =>
  form.askSchedule(isTicked(ids.isAutomatic) && lBillerIdDetails?.biller_type === 'PAYEE');

export function chooseRegistration(row: Element): Promise<void> {
  keepForNextScreen(registrationOf(row), autopayMenu);
  return flow.proceed();
}

export async function AutoPayment_Modify_Shown(): Promise<void> {
  await showAutomatic();
  if (await handedOver()) await flow.proceed();
}

export async function verifyFPTStatus(): Promise<void> {
  await form.setAutopay(isTicked(ids.isAutomatic));
  askDates();
}
