import { listRegistrations } from '../../../bank/registrations.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { keptValue } from '../../../kit/billers/parameters.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { leaveTo } from '../../../kit/views/wayOut.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { store } from '../../../runtime/store.ts';
import { rupees } from '../../../shell/amountTexts.ts';
import { billDeskHeader } from '../../../shell/billers/aggregator.ts';
import { chooseBiller, loadBillers } from '../../../shell/billers/master.ts';
import type { Biller, Registration } from '../../../shell/billers/record.ts';
import { callBank } from '../../../shell/callBank.ts';
import { findBiller } from './lookUps.ts';

/** A registration with all that is known of its biller. */
export interface RegisteredBiller extends Registration {
  /** Missing once the biller has left the bank's list. */
  billerObj?: Biller;
}

export const isAutomatic = ({ autopay_status }: Registration): boolean => autopay_status === 'Y';

export const allowsAutopay = (biller: Biller | undefined): boolean =>
  biller?.allowed_payment_methods?.[0]?.autopay_allowed === 'Y';

/** What the details of a registration offer: "Y" stopping and changing its autopay, "N" changing it. */
function autopayOffer(registration: RegisteredBiller): string {
  if (isAutomatic(registration)) return 'Y';
  return allowsAutopay(registration.billerObj) ? 'N' : '';
}

/**
 * Fetches the billers that the customer has registered, and keeps them for the screens that show them. Answers nothing
 * once he knows why there are none.
 */
export async function fetchRegistrations(): Promise<RegisteredBiller[] | undefined> {
  if (!(await loadBillers())) return undefined;
  const request = { BillDeskReqHeader: billDeskHeader({ customerid: Qzr.custDetails.custId }) };
  let hasNone = false;
  const noRecords = () => {
    hasNone = true;
  };
  const reply = await callBank(listRegistrations, request, { noRecords });
  if (!reply && !hasNone) return undefined;
  const found = (reply?.BillDeskRes?.Response ?? []).map(
    (registration): RegisteredBiller => ({
      ...registration,
      // Who has left the list is still known to the aggregator.
      billerObj: findBiller(registration.billerid) ?? registration.billerObj?.[0],
    }),
  );
  keepRegistrations(found);
  return found;
}

/** Leaves these for the next screen. Both keys together, as both are read by the place of a row. */
export function keepRegistrations(registrations: RegisteredBiller[]): void {
  store('VIEW_BILLER_BILLER_LIST', JSON.stringify(registrations));
  store(
    'VIEWPAYSTATUS',
    registrations.map((registration) => ({ autopay_status: autopayOffer(registration) })),
  );
}

/** The registrations as they were fetched last. */
export const keptRegistrations = (): RegisteredBiller[] =>
  JSON.parse(fernlight.plugin.retrieve('VIEW_BILLER_BILLER_LIST') || '[]');

/** The registration whose autopay is to change, for the screens that do it. */
export interface HandedOver {
  deleterowCount: string;
  lBillerId: string;
  lBillerAcctId: string;
  lBilerName: string;
  lBilerlegalName: string;
  /** Where the customer has chosen it, and comes back to. */
  scrid: string;
}

export function handOver(registration: RegisteredBiller, from: string): void {
  const { billerid, billeraccountid, short_name, billerObj } = registration;
  const place = keptRegistrations().findIndex((one) => one.billeraccountid === billeraccountid);
  const details: HandedOver = {
    deleterowCount: String(place),
    lBillerId: billerid,
    lBillerAcctId: billeraccountid,
    lBilerName: short_name,
    lBilerlegalName: billerObj?.biller_legal_name ?? '',
    scrid: from,
  };
  store('details', details);
  chooseBiller(billerObj);
}

/** What the customer has chosen before this screen opened; nothing when he is to choose here. */
export function handedOver(): { registration: RegisteredBiller; from: string } | undefined {
  const { lBillerAcctId, scrid = '' }: Partial<HandedOver> = fernlight.plugin.retrieve('details') || {};
  const registration = keptRegistrations().find(({ billeraccountid }) => billeraccountid === lBillerAcctId);
  return registration && { registration, from: scrid };
}

/** Its screens offer lists of their own. */
export const autopayMenu = 'AutoBillPayment_DashBoard';

/** Where the customer has chosen the registration: in the menu's list, or in the details of all his billers. */
export const chosenOn = (): string => handedOver()?.from ?? autopayMenu;

/** Back to there. In the screen's own list, which `showList` brings, he has then chosen nothing yet. */
export function backToChoice(showList: () => void): void {
  const screen = chosenOn();
  if (screen !== autopayMenu) {
    leaveTo({ screen });
    return;
  }
  store('details', '');
  showList();
}

/** All that the customer reads of a registration. `autopay` says how that stands, or what becomes of it. */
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

/** Where the customer sees whether a change was made whose answer is lost. */
export const seenInBillers: SeenIn = ['your billers', 'ManageBillerBBPS'];

/** The aggregator leaves it to the bank to know who has sent a request, and from where. */
export const sender = {
  agent: { agentid: '', sub_agentid: '' },
  device: { init_channel: '', ip: '', mac: '', imei: '', app: '', os: '' },
};

/** How the aggregator knows a customer and his phone, for a registration. */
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
    metadata: sender,
  };
}
