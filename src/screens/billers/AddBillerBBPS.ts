import { allowsAutopay, type Biller } from '../../bank/billerRecords.ts';
import { addBiller } from '../../bank/registrations.ts';
import { isTicked } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { chooseBiller } from '../../shell/billers/master.ts';
import { tell } from '../../shell/question.ts';
import { returnTo } from '../../shell/screens.ts';
import { registrationIds as ids } from './shared/ids.ts';
import {
  additionRequest,
  afterRefusal,
  idOf,
  type NewRegistration,
  newRegistrationRows,
  registrationForm,
} from './shared/registrationForm.ts';
import { seenInBillers } from './shared/registrations.ts';

const form = registrationForm();

const flow = orderFlow<NewRegistration>({
  steps: [
    'form',
    form.read,
    () => {
      reportStep('add_biller_proceed_screen', 'bbps_add_biller_proceed_click');
      return true;
    },
    'confirm',
    order(addBiller, {
      request: additionRequest,
      titles: { success: 'Biller Addition Successfully', failure: 'Biller Addition Failed' },
      events: {
        opened: ['add_billers_confirm_screen', 'bbps_add_biller_confirm_click'],
        submitted: ['add_billers_authentication', 'bbps_add_biller_auth_click'],
      },
      keep(answer, { verdict }) {
        const event = verdict === 'failure' ? 'bbps_add_biller_failed' : 'bbps_add_biller_successful';
        reportStep(event, event);
        return { billeraccountid: idOf(answer) };
      },
      refused: afterRefusal(addAnotherBiller, () => tell('QZR-LOGIN-TECH').then(() => leaveTo({}))),
      kind: 'change',
      seenIn: seenInBillers,
    }),
    'result',
  ],
  rows: newRegistrationRows,
  exit: goBack,
  views: { confirm: { title: 'Add Billers' } },
});
export const { proceed, backPressed } = flow;

/** A refused biller may only have a wrong digit, so the form keeps what the customer entered. */
export const backConf = (): void => flow.begin({});

function goBack(): void {
  const isFromPayment = retrieve('SCRNAME') === 'InstantBillPayment';
  const screen = isFromPayment ? 'UtilityBillPayment' : 'ManageBillerBBPS';
  forgetPayment();
  leaveTo({ screen });
}

/** The button names the place, so it leads there even if the customer came from elsewhere. */
export function backmanage(): void {
  forgetPayment();
  returnTo('ManageBillerBBPS');
}

function forgetPayment(): void {
  chooseBiller(undefined);
  for (const key of ['SCRNAME', 'AddBillerDetails']) store(key, '');
}

export function addAnotherBiller(): void {
  forgetPayment();
  returnTo('AddBillerBBPS');
}

/** Begins with the biller that the customer has just paid, if any, and with what they typed there. */
export async function AddBillerBBPS_Shown(): Promise<void> {
  const biller: Biller | '' | undefined = retrieve('AddBillerDetails');
  if (!biller) return;
  const { billerid, authenticators } = retrieve('BBPSFetchData') || {};
  if (!(await form.fill(biller, billerid === biller.billerid ? authenticators : []))) return;
  form.askSchedule(allowsAutopay(biller) && biller.biller_type === 'PAYEE');
  if (allowsAutopay(biller)) await form.setAutopay(true);
}

export const verifyFPTStatus = (): Promise<void> => form.setAutopay(isTicked(ids.isAutomatic));
