/*
 * Answers for the customer's shares: depository ids, statements, bills, and the opening of demat
 * and trading accounts. Statements are built as HTML tables from fixed holdings and bills, then
 * wrapped in the envelope that their callers unpack. The list of depository ids is the only state
 * kept here. Ordering an account appends an id, which then shows in the list, in the status check
 * and in the answer to the next wish to open one.
 */
import {
  checkDematAccount,
  type DematBill,
  fetchBrokerPage,
  fetchDematStatement,
  listDematBills,
  listDepositoryIds,
  openBroker,
  openDepository,
  orderDematAccount,
  proveToBroker,
} from '../../../src/bank/demat.ts';
import { authorised } from '../authorised.ts';
import { inDays } from '../days.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { accountRecords } from './accounts.ts';

/**
 * Spread into answers at the outer level, and in some of them also used as the inner result.
 */
const ok = { status: 'success', statusCode: '0' };
/**
 * Takes the last eight digits of the clock in milliseconds. The letters in front keep two numbers
 * apart that are made for the same answer, such as DR and DT.
 */
const numberOf = (kind: string) => `${kind}${String(Date.now()).slice(-8)}`;

/** Local pages: a report of each is the action that the bank answers with. */
const pageOf = (partner: string) => `/partners/investments.html?partner=${partner}`;

/** The customer's ids at the depository. Those opened in the app come after the first. */
const depositoryIds = perPhone(() => ['IN302814 10293847', 'IN300126 40087719']);

/**
 * Only accounts of the kinds SB and CA are offered for payment, so deposits don't appear in the
 * choice.
 */
const payers = (phone: Phone) => accountRecords(phone).filter(({ Flg }) => ['SB', 'CA'].includes(Flg));

/** Shares by name, with their number and price. */
const holdings: [share: string, count: number, price: number][] = [
  ['Sagar Cements', 40, 812],
  ['Nila Power', 150, 96],
  ['Gold Bond 2031', 8, 6213],
];
/**
 * Groups digits the Indian way and keeps two decimals: 100000 becomes 1,00,000.00.
 */
const money = (amount: number) =>
  amount.toLocaleString('en-IN', { minimumFractionDigits: 2, maximumFractionDigits: 2 });

/** Columns of figures line up at their end. */
function tableOf(head: string[], rows: (string | number)[][]): string {
  // A figure may be bold and may have a plus or a true minus sign followed by a space, which can
  // be a non-breaking one. A hyphen as the sign doesn't match, so such a cell would turn its whole
  // column into text.
  const isFigure = (cell: string | number) => /^(<b>)?([+−]\s)?[\d,.]+(<\/b>)?$/.test(String(cell));
  // A column counts as figures only if each of its rows does. In the detail table the names and
  // the status keep the second column aligned as text.
  const areFigures = head.map((_title, column) => rows.every((row) => isFigure(row[column])));
  // Heads and cells share the alignment found above, so a title stands over its figures.
  const rowOf = (tag: string) => (cells: (string | number)[]) =>
    `<tr>${cells
      .map((cell, column) => `<${tag}${areFigures[column] ? ' align="right"' : ''}>${cell}</${tag}>`)
      .join('')}</tr>`;
  // Cells go into the markup as they are, which lets the bill pass its total in bold.
  return `<table>${rowOf('th')(head)}${rows.map(rowOf('td')).join('')}</table>`;
}

/**
 * Counts back from today. For the bill before the current one, ago is 1, so its period runs from
 * 182 to 91 days back and ends on the day where the current one begins.
 */
const dayOf = (ago: number) => inDays(-ago);

/** The charges of each quarter, the current one first. */
const bills: DematBill[] = [0, 1, 2].map((ago) => ({
  BillNo: `DB${2041 - ago}`,
  Period: `${dayOf(ago * 91 + 91)} to ${dayOf(ago * 91)}`,
  Amount: ago === 1 ? '88.50' : '59.00',
}));

/**
 * The envelope is the same for an HTML text and for the list of bills.
 */
const written = <Content>(RESPONSEFROMESB: Content) => ({ OMBRINERESP: { RESPONSEFROMESB } });

export const searchable: Searchable[] = [
  { name: 'Demat account', action: 'Demat', words: 'shares stocks holdings broker trading dp id' },
  { name: 'What you own in shares', action: 'HoldingDetails', words: 'holdings, portfolio, stocks, demat' },
  { name: 'Your demat account', action: 'AccountDetails', words: 'dp id, demat details' },
  {
    name: 'Statement of shares',
    action: 'StatementOfTransaction',
    words: 'demat statement, stocks bought and sold',
  },
  { name: 'Demat bills', action: 'BillingStatement', words: 'demat charges, billing statement' },
  { name: 'Open a demat account', action: 'DematAccount', words: 'new demat account, invest, shares' },
  { name: 'Open a trading account', action: 'OpenTradingAccount', words: 'broker, buy shares, sell shares' },
];

export const services: Services = {
  DematDPIdAPI: answers(listDepositoryIds, (_request, phone) => ({
    ...ok,
    response: { DpIdList: depositoryIds(phone) },
  })),
  OpenDematAccountInit: answers(openDepository, (_request, phone) => {
    // The list starts with two ids, so a third means that an account has already been opened in
    // the app, and the code changes from 0 to 1.
    const respCode = depositoryIds(phone).length > 2 ? '1' : '0';
    return { DematAccntOpenRes: { ...ok, respCode, response: { CASAAccList: payers(phone) } } };
  }),
  NSDLDEMATOrderRequest: answers(orderDematAccount, (_request, phone) => {
    // Appending matters, because the status check reads the last id as the newest account.
    depositoryIds(phone).push(`IN300126 ${String(Date.now()).slice(-8)}`);
    const address = pageOf('Depository');
    return {
      ...ok,
      response: {
        reqRefNo: numberOf('DR'),
        transactionNo: numberOf('DT'),
        posturl: address,
        enckey: 'for-the-partner',
        url: address,
      },
    };
  }),
  CheckDematAccountStatusAPI: answers(checkDematAccount, (_request, phone) => ({
    status: { dpId: depositoryIds(phone).at(-1) },
  })),

  'Demat 0011': answers(fetchDematStatement, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }, { customer }) =>
    written(
      tableOf(
        ['Detail', 'Depository record'],
        [
          ['DP ID', OMBRINEREQUEST.REMARKSID],
          ['Holder', customer.name],
          ['PAN', `${customer.pan.slice(0, 2)}xxxxxx${customer.pan.slice(-2)}`],
          ['Nominee', 'Ravi Rao'],
          ['Status', 'Active'],
        ],
      ),
    ),
  ),
  'Demat 0013': answers(fetchDematStatement, () => {
    // Sums the plain numbers and formats afterwards: 32480 + 14400 + 49704 gives 96584, shown as
    // 96,584.00.
    const total = holdings.reduce((sum, [, count, price]) => sum + count * price, 0);
    const rows = holdings.map(([share, count, price]) => [share, count, money(price), money(count * price)]);
    return written(
      `${tableOf(['Name', 'Units', 'Price (₹)', 'Value (₹)'], rows)}<p><b>Total value: ₹ ${money(total)}</b></p>`,
    );
  }),
  'Demat 0015': answers(fetchDematStatement, () =>
    written(
      tableOf(
        ['Date', 'Name', 'Units'],
        [
          [dayOf(12), 'Sagar Cements', '+\u00a015'],
          [dayOf(40), 'Nila Power', '−\u00a050'],
          [dayOf(75), 'Sagar Cements', '+\u00a025'],
        ],
      ),
    ),
  ),
  'Demat 0016': answers(listDematBills, () => written({ BillList: bills })),
  'Demat 0014': answers(fetchDematStatement, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }) => {
    // The number of the wanted bill comes in the narration field. An unknown number gets an empty
    // text rather than an error.
    const bill = bills.find(({ BillNo }) => BillNo === OMBRINEREQUEST.fldNarration);
    if (!bill) return written('');
    // The bill's amount includes the tax, so the charge is found by dividing by 1.18: 59.00 splits
    // into 50.00 and 9.00, and 88.50 into 75.00 and 13.50.
    const total = Number(bill.Amount);
    const rows = [
      ['Account maintenance', money(total / 1.18)],
      ['GST, 18%', money(total - total / 1.18)],
      ['<b>Total</b>', `<b>${money(total)}</b>`],
    ];
    return written(`<p>${bill.Period}</p>${tableOf(['For', 'Amount (₹)'], rows)}`);
  }),

  /** One broker wants a proof, and has the rest on its own page. The other one starts with an account. */
  OnlineTradingAccountInitValidator: answers(openBroker, ({ Type }, phone) => ({
    ...ok,
    response:
      Type === 'GEOJIT'
        ? { URL: pageOf('Broker'), geogit: '2' }
        : { statusCode: '1', CASAAccList: payers(phone) },
  })),
  OnlineTradingAccountThreeFactor: authorised(proveToBroker(''), () => ({ applnResponse: ok })),
  OnlineTradingAccountInquiry: answers(fetchBrokerPage, () => ({
    ...ok,
    response: { URL: pageOf('Broker') },
  })),
};
