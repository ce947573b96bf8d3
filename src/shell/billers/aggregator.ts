import type { BillDeskHeader } from '../../bank/billDesk.ts';
import type { Biller } from '../../bank/billerRecords.ts';
import { fernlight } from '../../runtime/namespace.ts';
import type { Payer } from '../payer.ts';

/**
 * Header of a request to the bill aggregator, which reads the members in their order. A service that wants to know
 * about the customer finds him at the end, with whatever else it asks for.
 */
export function billDeskHeader(
  named?: Record<string, string>,
  more: Record<string, string> = {},
): BillDeskHeader {
  return {
    sourceid: '',
    ...(!named && { customerid: '' }),
    'bd-traceid': '',
    'bd-timestamp': '',
    authorization: '',
    ...named,
    ...more,
  };
}

/** How the aggregator names a customer, in the order in which it reads him. */
export function billDeskPerson({ name = '', mobile = '', email = '', pan = '' }: Partial<Payer>) {
  return {
    email_alt: '',
    firstname: name,
    mobile_alt: '',
    mobile,
    aadhaar: '',
    pan,
    email,
    lastname: '',
  };
}

/** What the bank notes about a payment to a biller, beside who pays. */
export function billDeskPayment(
  { biller_name, billerid, biller_category }: Biller,
  paymentType: 'PAYMENT' | 'BILLPAYMENT' | 'RECHARGE',
  subPaymentType = '',
) {
  const uniqueMsgId = fernlight.app.common.getUniqueMsgId();
  return { paymentType, subPaymentType, uniqueMsgId, biller_name, billerid, biller_category };
}
