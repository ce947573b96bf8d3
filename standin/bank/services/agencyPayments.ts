import {
  authoriseBatch,
  type FiledBatch,
  fetchBatches,
  fetchBatchPayments,
  listAgencyAccounts,
  lockBatch,
} from '../../../src/bank/agencyPayments.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { authorised } from '../authorised.ts';
import { inDays } from '../days.ts';
import { debit, findAccount } from '../ledger.ts';
import { perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { accountRecords } from './accounts.ts';

const agency = 'District Education Office';

/** What agencies have filed against the customer's current account: number, agency, amount, day and status. */
const filed: [number: string, agency: string, amount: string, days: number, status: string][] = [
  ['GP2412011', agency, '120.00', 5, '1'],
  ['GP2412012', agency, '60.00', 5, '1'],
  ['GP2412007', 'Rural Health Mission', '1,25,000.00', 3, '3'],
  ['GP2411029', agency, '75.50', -2, '2'],
];

const batches = perPhone(({ ledger }): FiledBatch[] => {
  const account = ledger.find(({ kind }) => kind === 'CA')!;
  return filed.map(([number, agencyName, amount, days, BatchStatus]) => ({
    PFMSFileName: `${number}.xml`,
    PFMSBatchNo: number,
    C6021: account.number,
    C6091: agencyName,
    C4063: amount,
    C1106: '2',
    C7002: inDays(days),
    BatchStatus,
  }));
});

/** Batches that this customer has locked, and may authorise. */
const held = perPhone(() => new Set<string>());

const ok = { statusCode: '0', status: 'success' };

export const searchable: Searchable[] = [
  {
    name: 'Authorise government payments',
    action: 'PFMSEPA_AuthorizePayment',
    words: 'pfms, agency, approve payment',
  },
];

export const services: Services = {
  PFMSEPAGetBatchDetails: answers(fetchBatches, ({ GetBatchDetailsReq: { DebitAccountNumber } }, phone) => ({
    ...ok,
    Response: { batchDetails: batches(phone).filter(({ C6021 }) => C6021 === DebitAccountNumber) },
  })),
  PFMSBatchLockRequest: answers(lockBatch, ({ BatchLockReq: { PFMSBatchNo } }, phone) => {
    const batch = batches(phone).find((filed) => filed.PFMSBatchNo === PFMSBatchNo);
    if (batch?.BatchStatus !== '1' && !held(phone).has(PFMSBatchNo)) {
      const errorMessage = 'This payment has expired, or somebody else is working on it.';
      return { statusCode: '1', errorCode: 'VYL-ACTIONS-INFO', errorMessage };
    }
    batch!.BatchStatus = '3';
    held(phone).add(PFMSBatchNo);
    return ok;
  }),
  PFMSAuthorizeThreeFactorAuth: authorised(authoriseBatch, ({ Request: { PFMSBatchNo } }, phone) => {
    const list = batches(phone);
    const batch = list.find((filed) => filed.PFMSBatchNo === PFMSBatchNo && held(phone).has(PFMSBatchNo));
    const amount = hundredths(batch?.C4063);
    // A batch that the balance doesn't cover stays on the list.
    if (!batch || findAccount(phone.ledger, batch.C6021).balance < amount) {
      return { FinalResponse: { statusCode: '1' } };
    }
    debit(phone.ledger, batch.C6021, amount, batch.C6091);
    list.splice(list.indexOf(batch), 1);
    return { FinalResponse: { ...ok, Response: { PFMSBatchNo } } };
  }),
  PFMSEPAFetchTransactions: answers(fetchBatchPayments, ({ FetchTransactionReq: { PFMSBatchNo } }) => {
    const [, , amount] = filed.find(([number]) => number === PFMSBatchNo)!;
    const first = plainAmount(Math.round(hundredths(amount) * 0.6));
    const second = plainAmount(hundredths(amount) - hundredths(first));
    const BatchDetails = [
      { BeneficiaryName: 'Lakshmi Stationers', CreditAccountNumber: '30200044556677', Amount: first },
      { BeneficiaryName: 'Ravi Menon', CreditAccountNumber: '10100099887766', Amount: second },
    ];
    return { FetchTransactionRes: { ...ok, Response: { BatchDetails } } };
  }),
  PFMSEPAInitValidator: answers(listAgencyAccounts, (_request, phone) => ({
    PFMSAuthorizationResp: {
      statusCode: '0',
      response: { CASAAccountArray: accountRecords(phone).filter(({ Flg }) => Flg === 'CA') },
    },
  })),
};
