import type { Biller, BillerRegistration, ParameterValue } from '../../../bank/billerRecords.ts';
import { listRegistrations } from '../../../bank/registrations.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { keptValue } from '../../../kit/billers/parameters.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { leaveTo } from '../../../kit/views/wayOut.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { rupees } from '../../../shell/amountTexts.ts';
import { billDeskHeader } from '../../../shell/billers/aggregator.ts';
import { chooseBiller, loadBillers } from '../../../shell/billers/master.ts';
import { fetchRecords } from '../../../shell/fetchRecords.ts';
import { screenWith } from '../../../shell/given.ts';
import { bankRecord } from '../../../shell/records.ts';
import { knownBiller } from './lookUps.ts';

export interface RegisteredBiller extends BillerRegistration {
  /** Missing once the biller has left the bank's list. */
  billerObj?: Biller;
}

export const isAutomatic = ({ autopay_status }: BillerRegistration): boolean => autopay_status === 'Y';

export const registrations = bankRecord('registeredBillers', async (options) => {
  if (!(await loadBillers())) return undefined;
  const request = { BillDeskReqHeader: billDeskHeader({ customerid: Qzr.custDetails.custId }) };
  const reply = await fetchRecords(listRegistrations, request, options);
  if (!reply) return undefined;
  return (reply.BillDeskRes?.Response ?? []).map(
    (registration): RegisteredBiller => ({
      ...registration,
      // A biller that has left the list is still known to the aggregator.
      billerObj: knownBiller(registration.billerid) ?? registration.billerObj?.[0],
    }),
  );
});

/** The form for another biller, filled with the one that the customer has just paid. */
export const addition = screenWith<{ biller: Biller; authenticators: ParameterValue[] }>('AddBillerBBPS');

/** Leaves a registration for the screens that change its autopay. `from` is the screen to return to. */
export function keepForNextScreen({ billeraccountid, billerObj }: RegisteredBiller, from: string): void {
  store('details', { lBillerAcctId: billeraccountid, scrid: from });
  chooseBiller(billerObj);
}

/** The registration that the customer selected before this screen opened, if any. */
export async function handedOver(): Promise<RegisteredBiller | undefined> {
  const { lBillerAcctId } = retrieve('details') || {};
  if (!lBillerAcctId) return undefined;
  return (await registrations.latest())?.find(({ billeraccountid }) => billeraccountid === lBillerAcctId);
}

/** The screens of this menu offer their own lists. */
export const autopayMenu = 'AutoBillPayment_DashBoard';

/** Where the customer selected the registration: in the menu's list, or in the details of all their billers. */
export const chosenOn = (): string => retrieve('details')?.scrid || autopayMenu;

/**
 * Returns to where the customer selected the registration. In the screen's own list, which `showList` opens, nothing is
 * selected then.
 */
export function backToChoice(showList: () => void): void {
  const screen = chosenOn();
  if (screen !== autopayMenu) {
    leaveTo({ screen });
    return;
  }
  store('details', '');
  showList();
}

/** All that the customer reads about a registration. `autopay` is its status, or what becomes of it. */
export function registrationRows(registration: RegisteredBiller, autopay = 'Enable'): Row[] {
  const { billerid, billeraccountid, short_name, authenticators, billerObj } = registration;
  const { autopay_amount, payment_account } = registration;
  const [first] = authenticators ?? [];
  const account = payment_account?.account_number;
  const hasTerms = isAutomatic(registration) && Boolean(account && autopay_amount);
  return [
    ['Biller ID', billerid],
    ['Category', billerObj?.biller_category],
    ['Biller', billerObj?.biller_legal_name || billerObj?.biller_name],
    ['Nickname', short_name],
    first !== undefined && [first.parameter_name, keptValue(first, billerObj)],
    ['Biller account ID', billeraccountid],
    hasTerms && ['Autopay', autopay],
    hasTerms && ['Autopay account', account],
    hasTerms && ['Autopay limit', rupees(autopay_amount)],
  ];
}

/** Where the customer can see whether a change whose answer was lost was made. */
export const seenInBillers: SeenIn = ['your billers', 'ManageBillerBBPS'];

/** The aggregator relies on the bank to know who has sent a request, and from where. */
export const emptySender = {
  agent: { agentid: '', sub_agentid: '' },
  device: { init_channel: '', ip: '', mac: '', imei: '', app: '', os: '' },
};

/** The aggregator's identification of a customer and their phone, for a registration. */
export function customerNodes(): object {
  const { custName, mobNo } = Qzr.custDetails;
  return {
    customer: {
      firstname: custName,
      lastname: '',
      mobile: mobNo,
      mobile_alt: '',
      email: '',
      email_alt: '',
      pan: '',
      aadhaar: '',
    },
    metadata: emptySender,
  };
}
