export const amountField = 'insta_pay_paymentAmount';

/** Fields of a registration, besides the biller and its parameters. */
export const registrationIds = {
  billerId: 'billerId',
  nickname: 'shortName',
  schedule: 'schedule',
  start: 'Biller_Start_date',
  end: 'Biller_End_date',
  frequency: 'Biller_Frequency',
  autopay: 'autopay',
  isAutomatic: 'fingurePrintToggle',
  terms: 'autopayTerms',
  limit: 'Biller_Limit_Amt',
  account: 'FromAccRow',
} as const;

export const registeredList = 'view_biller_list';

/** The bills of registered billers, and the one that is open. */
export const billIds = {
  list: 'bill_list',
  rows: 'billRows',
  total: 'billTotal',
  amount: 'Summary__billAmount',
  day: 'schedule_date',
} as const;

export const dayFields: [from: ElementId, to: ElementId] = ['fromDt', 'toDate'];
export const monthsShown = 'monthsShown';

/** A consumer of the electricity board, and the board's status of a payment. */
export const consumerIds = { region: 'BillFetch_RegionCode', number: 'BillFetch__consNo' } as const;
export const statusIds = { sheet: 'boardStatus', rows: 'boardStatusRows' } as const;
