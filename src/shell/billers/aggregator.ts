import type { BillDeskHeader } from '../../bank/billDesk.ts';
import type { Biller } from '../../bank/billerRecords.ts';
import type { Payer } from '../payments/payer.ts';
import { getUniqueMsgId } from '../requests/identifiers.ts';

/**
 * Header of a request to the bill aggregator, which reads the members in their order. If a service needs the
 * customer, they come last, with whatever else it asks for.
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

/** The customer as the aggregator names them, in the order in which it reads the members. */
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

/** What the bank notes about a payment to a biller, besides who pays. */
export function billDeskPayment(
  { biller_name, billerid, biller_category }: Biller,
  paymentType: 'PAYMENT' | 'BILLPAYMENT' | 'RECHARGE',
  subPaymentType = '',
) {
  const uniqueMsgId = getUniqueMsgId();
  return { paymentType, subPaymentType, uniqueMsgId, biller_name, billerid, biller_category };
}
