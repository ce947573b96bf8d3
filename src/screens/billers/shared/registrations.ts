import type { Biller, BillerRegistration } from '../../../bank/billerRecords.ts';
import { listRegistrations } from '../../../bank/registrations.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { keptValue } from '../../../kit/billers/parameters.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import { billDeskHeader } from '../../../shell/billers/aggregator.ts';
import { loadBillers } from '../../../shell/billers/master.ts';
import { fetchRecords } from '../../../shell/requests/fetchRecords.ts';
import { bankRecord } from '../../../shell/requests/records.ts';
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

/**
 * All that the customer reads about a registration. An order says what becomes of its `autopay`, even if the aggregator
 * has left out the account or the limit.
 */
export function registrationRows(registration: RegisteredBiller, autopay?: string): Row[] {
  const { billerid, billeraccountid, short_name, authenticators, billerObj } = registration;
  const { autopay_amount, payment_account } = registration;
  const [first] = authenticators ?? [];
  const account = payment_account?.account_number;
  const isShown = isAutomatic(registration) && Boolean(autopay || (account && autopay_amount));
  return [
    ['Biller ID', billerid],
    ['Category', billerObj?.biller_category],
    ['Biller', billerObj?.biller_legal_name || billerObj?.biller_name],
    ['Nickname', short_name],
    first !== undefined && [first.parameter_name, keptValue(first, billerObj)],
    ['Biller account ID', billeraccountid],
    isShown && ['Auto pay', autopay ?? 'Enable'],
    isShown && ['Auto pay account', account],
    isShown && ['Auto pay limit', rupees(autopay_amount)],
  ];
}

/** Where the customer can see whether a change whose answer was lost was made. */
export const seenInBillers: SeenIn = ['your billers', 'ViewBillerBBPS'];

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
