import { orderRoad } from '../../kit/order/order';
import { fernlight } from '../../runtime/namespace';
import { showIf } from '../../runtime/page/visibility';
import { store } from '../../runtime/store';
import { askToRegister, deleteRegistration } from './deletion';
import { panelLeftBy } from './shared/change';
import { viewBillsBillDesk } from './shared/registeredBills';
import { paintRegistrations, registrationOf } from './shared/registeredList';
import {
  additionRequest,
  afterRefusal,
  automaticBillers,
  type NewRegistration,
  newRegistrationRows,
  registrationForm,
} from './shared/registration';
import {
  type ChangeAnswer,
  fetchRegistrations,
  type RegisteredBiller,
  readChange,
  seenInBillers,
} from './shared/registrations';

const title = 'Add Auto Pay Billers';

const form = registrationForm({
  from: automaticBillers('No biller found for this Biller Category to Auto Pay'),
});

const road = orderRoad<NewRegistration>({
  steps: [
    'form',
    form.read,
    'confirm',
    {
      flow: 'addAutopay',
      request: additionRequest,
      read: readChange,
      titles: { success: 'Biller Addition Successful', failure: 'Biller Addition Failure' },
      keep: ({ applnResponse }: ChangeAnswer) => ({
        billeraccountid: applnResponse?.BillDeskRes?.Response?.billeraccountid,
      }),
      refused: afterRefusal(
        () => road.restart(),
        'You have added this biller. Please delete the biller and add in Register Pay again',
      ),
      seenIn: seenInBillers,
    },
    'result',
  ],
  rows: newRegistrationRows,
  exit: { screen: 'AutoBillPayment_DashBoard' },
  search: false,
  views: { confirm: { title }, authorise: panelLeftBy(() => road.leave()) },
});
export const { proceed, restart, leave, backPressed } = road;

/** What was refused may only be a wrong digit: the form is as the customer has left it. */
export const backConf = (): void => road.begin({});

export async function AutoPayment_Add_Shown(): Promise<void> {
  fernlight.app.appUtilitiesInit();
  store('QZR-AUTH-SCR-BACK', 'AutoPayment_Add');
  // Without an account to pay from there is nothing to do here.
  if (!(await form.offerAccounts())) leave();
}

let registrations: RegisteredBiller[] = [];

export async function tabTurned(tab: Element): Promise<void> {
  const isList = tab.id === 'registeredTab';
  showIf(!isList, 'proceedButton');
  showIf(isList, 'billsButton');
  if (!isList) return;
  registrations = (await fetchRegistrations()) ?? [];
  paintRegistrations(registrations);
  if (registrations.length === 0) await askToRegister();
}

export async function deleteRegistered(control: Element): Promise<void> {
  const registration = registrationOf(control);
  if (!(await deleteRegistration(registration))) return;
  registrations = registrations.filter(
    ({ billeraccountid }) => billeraccountid !== registration.billeraccountid,
  );
  paintRegistrations(registrations);
}

export const viewBills = (): Promise<void> => viewBillsBillDesk();
