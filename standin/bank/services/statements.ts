import { writeDate } from '../../../src/runtime/formats/dates';
import type { MiniStatement, StatementEntry } from '../../../src/screens/accounts/shared/miniStatements';
import type { AccountKind } from '../../../src/shell/accounts/record';
import { plainAmount } from '../../../src/shell/money';
import type { Entry, Ledger } from '../ledger';
import type { Services } from '../service';

const latest = 10;

function statementEntry({ date, text, amount, balance }: Entry): StatementEntry {
  return {
    transDate: writeDate(date, 'dd-MMM-yyyy'),
    transDesc: text,
    transType: amount < 0 ? 'Dr' : 'Cr',
    transAmount: plainAmount(Math.abs(amount)),
    transRefNo: `S${date.getTime().toString(36).toUpperCase()}`,
    transBalance: plainAmount(balance),
  };
}

function miniStatements(ledger: Ledger, kinds: AccountKind[]): MiniStatement[] {
  return ledger
    .filter(({ kind }) => kinds.includes(kind))
    .map(({ number, entries }) => ({
      AcctDet: number,
      MiniStmt: entries.slice(0, latest).map(statementEntry),
    }));
}

const kindsByOption: Record<string, AccountKind[]> = {
  Ministmt_acctdet: ['SB', 'CA', 'OD', 'CC', 'OT'],
  Ministmt_rddet: ['RD'],
  Ministmt_depdet: ['TD'],
};

export const statementServices: Services = {
  MiniStatement: ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: request } }, { ledger }) => ({
    OMBRINMOBRES: { Response: miniStatements(ledger, kindsByOption[request.Option] ?? []) },
  }),
  CasaLoanStatementView: (_request, { ledger }) => ({ response: miniStatements(ledger, ['LN']) }),
  DownloadTDEreceipt: (_request, { ledger }) => ({
    statusCode: '0',
    response: ledger
      .filter(({ kind }) => kind === 'TD')
      .map(({ number, kind }) => ({ Account: number, isTDEreceiptAvail: 'Y', ProductCode: kind })),
  }),
};
