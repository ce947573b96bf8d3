import { isTicked } from '../../kit/field/values';
import { orderRoad } from '../../kit/order/order';
import { leaveTo } from '../../kit/views/wayOut';
import { fernlight } from '../../runtime/namespace';
import { store } from '../../runtime/store';
import { noDetails } from '../../shell/billers/aggregator';
import { tell } from '../../shell/question';
import { panelLeftBy } from './shared/change';
import { registrationIds as ids } from './shared/ids';
import { paintRegistrations, registrationOf } from './shared/registeredList';
import {
  afterRefusal,
  automaticBillers,
  changeRequest,
  type NewRegistration,
  newRegistrationRows,
  registrationForm,
} from './shared/registration';
import { fetchRegistrations, handedOver, handOver, readChange, seenInBillers } from './shared/registrations';

const menu = 'AutoBillPayment_DashBoard';
const title = 'Modify Billers';

const form = registrationForm({
  from: automaticBillers('No biller found for this Biller Category to Auto Pay.'),
});

const road = orderRoad<NewRegistration>({
  steps: [
    'list',
    fillForm,
    'form',
    form.read,
    'confirm',
    {
      flow: 'changeAutopay',
      request: changeRequest,
      read: readChange,
      titles: { success: 'Biller Modified Successfully', failure: 'Biller Modification Failed' },
      refused: afterRefusal(
        () => road.restart(),
        'You have added this biller,Please delete the biller and add in register pay again.',
      ),
      seenIn: seenInBillers,
    },
    'result',
  ],
  rows: newRegistrationRows,
  exit: showChanged,
  search: false,
  views: {
    list: { back: { screen: menu } },
    form: { back: () => (opener() === menu ? road.begin({}) : leaveTo({ screen: opener() })) },
    confirm: { title },
    authorise: panelLeftBy(() => road.leave()),
  },
});
export const { proceed, leave, backPressed } = road;
export { viewBills } from './billerTabs';
export { deleteRegistered } from './deletion';

/** What was refused may only be a wrong digit: the form is as the customer has left it. */
export const editAutoBiller = (): void => road.begin({}, 'form');

/** Where the customer has chosen the biller: in the menu's list, or in the details of all his billers. */
const opener = (): string => handedOver()?.from ?? menu;

/** The menu fetches its billers anew by itself; the list of all of them shows what it is given. */
async function showChanged(): Promise<void> {
  const screen = opener();
  if (screen === menu) leaveTo({ screen });
  else leaveTo({ screen: (await fetchRegistrations()) ? screen : 'ManageBillerBBPS' });
}

async function fillForm(): Promise<Partial<NewRegistration> | false> {
  const { registration } = handedOver() ?? {};
  if (!registration?.billerObj) {
    await tell(...noDetails);
    return false;
  }
  const { billeraccountid, billerObj } = registration;
  return (await form.fillFrom(registration, billerObj)) && { billeraccountid };
}

export function chooseRegistration(row: Element): Promise<void> {
  handOver(registrationOf(row), menu);
  return road.proceed();
}

export async function AutoPayment_Modify_Shown(): Promise<void> {
  fernlight.app.appUtilitiesInit();
  paintRegistrations();
  if (handedOver()) await road.proceed();
  store('QZR-AUTH-SCR-BACK', 'AutoPayment_Modify');
}

export const verifyFPTStatus = (): Promise<void> => form.setAutopay(isTicked(ids.isAutomatic));
