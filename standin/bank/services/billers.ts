/*
 * Lists billers, fetches their bills and pays them, whether a biller is registered or not.
 * Fetching a bill keeps a check under a validation ID, and the payment is held against what was
 * kept. A payment that passes leaves the ledger and joins the phone's payments. The registered
 * bills are looked up again for each request, and paid ones are left out.
 */
import type { BillerRow } from '../../../src/bank/billerRecords.ts';
import {
  type BillPaymentRequest,
  fetchBill,
  findBiller,
  listAllBillers,
  listBillers,
  listCategories,
  listRegisteredBills,
  payBill,
  payBillBeforeLogin,
  type RegisteredBill,
} from '../../../src/bank/billers.ts';
import { listRegistrations } from '../../../src/bank/registrations.ts';
import type { ReplyOf, RequestOf } from '../../../src/bank/service.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths } from '../../../src/shell/amounts/moneySums.ts';
import { agree } from '../agree.ts';
import { authorised, paidBeforeLogin } from '../authorised.ts';
import { billerOf, billers, checkBiller } from '../billers.ts';
import {
  agreeWithCheck,
  billIdOf,
  billOf,
  keepCheck,
  newPayment,
  payments,
  registrations,
} from '../bills.ts';
import { debit, findAccount } from '../ledger.ts';
import { customerOf, type Phone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

const pageSize = 10;

/**
 * Categories, pages of billers and a single biller all travel as CategoryData. What goes in `more`
 * stands beside it, such as the number of pages.
 */
const found = <Item>(CategoryData: Item[], more: object = {}) => ({
  BBPSInitResp: { status: 'success', statusCode: '0', response: { CategoryData, ...more } },
});

/**
 * Narrows the billers to one category, then by a part of their name. Only the names are turned
 * into capitals here, so the search text has to come in capitals. Without a text, every name
 * matches.
 */
function listCategory({ BBPSInitReq: request }: RequestOf<typeof listBillers>) {
  const { BillerCat, pageNo, searchStr = '' } = request;
  const rows = billers
    .filter(({ biller_category }) => biller_category === BillerCat)
    .filter(({ biller_name }) => biller_name.toUpperCase().includes(searchStr))
    .map(
      ({ billerid, biller_name }): BillerRow => ({
        BILLERID: billerid,
        BILLERNAME: biller_name,
        BILLERIMG: '',
      }),
    );
  // A request without a page number gets all rows at once, and no count of pages.
  if (!pageNo) return found(rows);
  // Pages count from 1: page 2 starts at (2 - 1) * 10 = 10 and ends before 20.
  const start = (Number(pageNo) - 1) * pageSize;
  // 23 rows make 3 pages. No rows still make 1, so the app is never told of 0 pages.
  const totalPageSize = String(Math.max(1, Math.ceil(rows.length / pageSize)));
  return found(rows.slice(start, start + pageSize), { pageCountObj: { totalPageSize } });
}

export const answered = <Response>(Response: Response) => ({
  BillDeskRes: { StatusCode: '200', Status: 'success', Response },
});

/**
 * A refusal in the same envelope as a good answer, so it is returned and not thrown. The status
 * tells them apart.
 */
export const refused = (message: string) => ({
  BillDeskRes: { StatusCode: '422', Status: 'failure', ErrorResponse: { error_code: 'BDE001', message } },
});

function findBill(
  { BillDeskReqBody: asked }: RequestOf<typeof fetchBill>,
  phone: Phone,
): ReplyOf<typeof fetchBill> {
  const { billerid, authenticators } = asked;
  const { biller_name } = checkBiller(asked);
  // The bill goes out without its ID and status, which are taken off here.
  const { billid: _, billstatus, ...bill } = billOf(phone, billerid, authenticators);
  if (billstatus === 'PAID') return refused('There is no bill to pay for this number.');
  // The ID comes from the bill's number, so fetching the same bill again gives the same ID.
  const validationid = `HVA${bill.billnumber}`;
  keepCheck(phone, validationid, asked);
  return answered({ validationid, billerid, biller_name, billlist: [bill] });
}

/**
 * Settles the amounts and the balance before the debit, so a payment that fails on either takes no
 * money and isn't recorded. Both the payment after login and the one before it come through here.
 */
function pay({ additionalData, BillDeskReqBody }: BillPaymentRequest, phone: Phone) {
  const { billerid, authenticators } = additionalData;
  const { validationid = '', payment_amount, debit_amount, payment_account } = BillDeskReqBody;
  // The request may lack the bill's ID. Biller and authenticators then give it, in the same way as
  // for the registrations compared below.
  const billid = BillDeskReqBody.billid ?? billIdOf(billerid, authenticators);
  const exectime = new Date().toLocaleString('en-IN');
  const { id: UserId, mobile: MobileNo, email: Email } = phone.customer;
  agree(additionalData, { CustId: customerOf(phone), UserId, MobileNo, Email });
  const biller = checkBiller(additionalData);
  agreeWithCheck(phone, biller, BillDeskReqBody);
  const amount = hundredths(payment_amount);
  // Compared in hundredths, not as texts. A mismatch is an error of the request and throws, while
  // a balance that is too low is an ordinary failure that the customer gets to read.
  if (hundredths(debit_amount) !== amount)
    throw new Error(`${debit_amount} would leave the account, but the biller gets ${payment_amount}`);
  // A payment of exactly the balance goes through and empties the account.
  if (amount > findAccount(phone.ledger, payment_account.account_number).balance) {
    return { status: 'failure', error: 'The balance of the account does not cover this payment.', exectime };
  }
  debit(phone.ledger, payment_account.account_number, amount, `${biller.biller_name}, bill`);
  // Finds nothing for a biller that isn't registered. The payment is then recorded without a
  // biller account.
  const registration = registrations(phone).find(
    (known) => billIdOf(known.billerid, known.authenticators) === billid,
  );
  if (registration) agree(additionalData, { billerid: registration.billerid });
  const payment = newPayment(biller, {
    billid,
    amount: payment_amount.replaceAll(',', ''),
    account: registration?.billeraccountid,
    authenticators,
    customer_name: phone.customer.name,
    payment_account,
  });
  // The newest payment comes first.
  payments(phone).unshift(payment);
  const response = {
    ...payment,
    validationid,
    bou_conv_fee: '0.00',
    source_ref_no: payment.paymentid,
    additional_info: [{ parameter_name: 'Approval number', value: payment.paymentid.slice(-6) }],
  };
  // Payment and reference share their digits: HBP123 would become URN123.
  return { status: 'success', billDeskUrnNo: payment.paymentid.replace('HBP', 'URN'), exectime, response };
}

/** The bills of the customer's registered billers. */
function listBills(_request: unknown, phone: Phone): ReplyOf<typeof listRegisteredBills> {
  const lastDay = new Date();
  // Goes over the end of a month by itself: 25 January becomes 4 February.
  lastDay.setDate(lastDay.getDate() + 10);
  // Each registration gives one entry or, by an empty array, none.
  const bills = registrations(phone).flatMap((billeraccount): RegisteredBill[] => {
    const bill = billOf(phone, billeraccount.billerid, billeraccount.authenticators);
    // Every registration must name a biller that `billerOf` knows, as an open bill takes its name
    // from it.
    const billerObj = billerOf(billeraccount.billerid)!;
    if (bill.billstatus === 'PAID') return [];
    return [
      {
        billeraccount,
        // For billers on autopay, only the full list has the record.
        ...(billeraccount.autopay_status !== 'Y' && { billerObj: [billerObj] }),
        billlist: [bill],
        biller_name: billerObj.biller_name,
        isPaylaterAllowed: 'Yes',
        isPaylaterDate: writeDate(lastDay, 'd-M-yyyy'),
      },
    ];
  });
  // With nothing left to pay, the code is 2 instead of 0, and the list is empty.
  return { StatusCode: bills.length > 0 ? '0' : '2', BillDeskRes: { Response: bills } };
}

export const searchable: Searchable[] = [
  {
    name: 'Pay a bill',
    action: 'Bill Payment',
    words:
      'pay bill, electricity bill, water bill, gas bill, card bill, credit, broadband, postpaid, bbps, autopay, billers, past bills, bill history',
  },
];

export const services: Services = {
  'BillerFetchAPI FETCHCATEGORY': answers(listCategories, () => {
    // The set names each category once, in the order in which the billers first have it.
    const names = new Set(billers.map(({ biller_category }) => biller_category));
    return found([...names].map((CATEGORY) => ({ CATEGORY })));
  }),
  'BillerFetchAPI FETCHBILLER': answers(listBillers, listCategory),
  'BillerFetchAPI FETCHBILLEROBJ': answers(findBiller, ({ BBPSInitReq: { BillerID = '' } }) =>
    found([billerOf(BillerID)].filter((biller) => biller !== undefined)),
  ),
  DIZRetrieveBillerList: answers(listAllBillers, () => answered(billers)),
  DIZValidateInstaPayment: answers(fetchBill, findBill),
  DIZInstantBillPaythreefactorAuth: authorised(payBill, pay),
  DIZPreLoginInstantBillPayAuth: paidBeforeLogin(payBillBeforeLogin, (request, phone) => {
    const paid = pay(request, phone);
    // Repeats the reference under a second name. A failed payment has none, so the field is
    // undefined then.
    return { ...paid, bankRefno: paid.billDeskUrnNo };
  }),
  DIZViewBillerAccount: answers(listRegistrations, (_request, phone) => answered(registrations(phone))),
  DIZOneViewAPI: answers(listRegisteredBills, listBills),
};
