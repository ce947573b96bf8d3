/*
 * Turns the entries of the phone's ledger into mini statements, statements for a period, files to
 * download and deposit receipts. Nothing here changes the ledger. The requests for a period go
 * through entriesOf, which checks the dates and picks the entries, while mini statements take the
 * first few entries of each account. Amounts are signed whole hundredths in the ledger and become
 * text, or plain numbers for files, on the way out.
 */
import type { AccountKind } from '../../../src/bank/accounts.ts';
import type { BankFile } from '../../../src/bank/answers.ts';
import {
  checkPost,
  type DepositReceipt,
  downloadReceipt,
  downloadStatement,
  fetchLoanMovements,
  fetchMovements,
  fetchReceipts,
  fetchStatement,
  type MiniStatement,
  mailStatement,
  type StatementEntry,
} from '../../../src/bank/statements.ts';
import { parseDate, writeDate } from '../../../src/runtime/formats/dates.ts';
import { plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { type Account, type Entry, findAccount, type Ledger } from '../ledger.ts';
import type { Phone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { bankFile } from '../statementFiles.ts';

/**
 * How many entries of an account a mini statement shows at most.
 */
const latest = 10;

/**
 * The sign of an amount becomes its type, and the amount itself is sent without it: -12550 turns
 * into Dr and 125.50. The reference is the entry's time in base 36, so it stays the same each time
 * the entry is listed.
 */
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

/**
 * Entries are kept with the newest first, so the slice from the start takes the latest ones. An
 * account without entries still appears, with an empty list.
 */
function miniStatements(ledger: Ledger, kinds: AccountKind[]): MiniStatement[] {
  return ledger
    .filter(({ kind }) => kinds.includes(kind))
    .map(({ number, entries }) => ({
      AcctDet: number,
      MiniStmt: entries.slice(0, latest).map(statementEntry),
    }));
}

/**
 * An option that is not listed here yields no accounts instead of an error.
 */
const kindsByOption: Record<string, AccountKind[]> = {
  Ministmt_acctdet: ['SB', 'CA', 'OD', 'CC', 'OT'],
  Ministmt_rddet: ['RD'],
  Ministmt_depdet: ['TD'],
};

interface Selection {
  accountNumber: string;
  fromDate: string;
  toDate: string;
  /**
   * Both, Debit, or another value, which selects the credits.
   */
  TxnType: string;
}

/** The movements of a period, its last day included. */
function entriesOf({ accountNumber, fromDate, toDate, TxnType }: Selection, ledger: Ledger): Entry[] {
  const [from, to] = [fromDate, toDate].map((day) => parseDate(day, 'dd-MMM-yyyy'));
  // A date that cannot be read, or a period that ends before it begins, throws. A single day
  // passes, because from and to are then equal.
  if (!from || !to || from > to) throw new Error(`No statement is from ${fromDate} to ${toDate}`);
  // Moves the end to the next midnight, to go with the strict comparison below: up to 31-Jan means
  // before 1-Feb, so an entry of the last evening counts. This has to come after the check of the
  // period, which is about the dates as given.
  to.setDate(to.getDate() + 1);
  return findAccount(ledger, accountNumber).entries.filter(
    ({ date, amount }) =>
      date >= from && date < to && (TxnType === 'Both' || amount < 0 === (TxnType === 'Debit')),
  );
}

function statementFile(selection: Selection, ExtensionType: 'PDF' | 'XLSX', { ledger }: Phone): BankFile {
  const { accountNumber, fromDate, toDate } = selection;
  // The file gets amounts as numbers with their sign, not as text, so a debit of 125.50 stands
  // there as -125.5.
  const movements = entriesOf(selection, ledger).map(({ date, text, amount, balance }) => [
    writeDate(date, 'dd-MMM-yyyy'),
    text,
    amount / 100,
    balance / 100,
  ]);
  const sheet = {
    title: `Account ${accountNumber}, ${fromDate} to ${toDate}, in INR`,
    rows: [['Date', 'Description', 'Amount', 'Balance'], ...movements],
  };
  return bankFile(`Statement_${accountNumber}_${toDate}`, sheet, ExtensionType);
}

function receiptsOf(ledger: Ledger): DepositReceipt[] {
  return ledger
    .filter(({ kind }) => kind === 'TD')
    .map(({ number, kind }) => ({ Account: number, isTDEreceiptAvail: 'Y', ProductCode: kind }));
}

function depositReceipt({ number, product, balance, entries }: Account): BankFile {
  // The oldest entry is the last one, and its date counts as the opening. A deposit without
  // entries gets a blank instead.
  const opened = entries.at(-1);
  return bankFile(`Receipt_${number}`, {
    title: `Receipt for deposit ${number}`,
    rows: [
      ['Opened', opened ? writeDate(opened.date, 'dd-MMM-yyyy') : ''],
      ['Product', product],
      ['Amount, INR', plainAmount(balance)],
    ],
  });
}

export const searchable: Searchable[] = [
  { name: 'Statement by e-mail', action: 'EmailStatement', words: 'account statement, passbook, mail, pdf' },
  {
    name: 'Account statement request',
    action: 'AccountStatement',
    words: 'paper statement, statement by post',
  },
];

/**
 * The account statement replaces the type from statementEntry: credits become CR, and debits
 * alternate between D on even rows and DR on odd ones, so the app meets both spellings. For a
 * receipt, a deposit number without a slash gets /1 added, as the ledger is searched by the full
 * number.
 */
export const services: Services = {
  MiniStatement: answers(
    fetchMovements,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: request } }, { ledger }) => ({
      OMBRINMOBRES: { Response: miniStatements(ledger, kindsByOption[request.Option] ?? []) },
    }),
  ),
  CasaLoanStatementView: answers(fetchLoanMovements, (_request, { ledger }) => ({
    response: miniStatements(ledger, ['LN']),
  })),
  CasaAccountStatementView: answers(fetchStatement, (selection, { ledger }) => ({
    response: {
      AccountStatement: entriesOf(selection, ledger).map((entry, row) => ({
        ...statementEntry(entry),
        transType: entry.amount > 0 ? 'CR' : row % 2 > 0 ? 'DR' : 'D',
      })),
    },
  })),
  CASALOANStatementDownload: answers(downloadStatement, ({ ExtensionType, ...selection }, phone) => ({
    statusCode: '0',
    ExtensionType,
    DownloadResponse: statementFile(selection as Selection, ExtensionType, phone),
  })),
  EmailStatement: answers(
    mailStatement,
    ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: request } }, { ledger }) => {
      const { selAcct: accountNumber, fromDate, ToDate: toDate } = request;
      // Called only for its checks, which throw for an impossible period. The entries it returns
      // are not needed.
      entriesOf({ accountNumber, fromDate, toDate, TxnType: 'Both' }, ledger);
      // Looks at the whole account and not at the period, so the empty reply goes to an account
      // that has no entries at all.
      const hasEntries = findAccount(ledger, accountNumber).entries.length > 0;
      return { OMBRINMOBRES: { Response: hasEntries ? 'SUCCESS' : '' } };
    },
  ),
  'DownloadTDEreceipt INIT': answers(fetchReceipts, (_request, { ledger }) => ({
    statusCode: '0',
    response: receiptsOf(ledger),
  })),
  DownloadTDEreceipt: answers(downloadReceipt, ({ TDEreceipt: { TDAccntNum } }, { ledger }) => ({
    statusCode: '0',
    FinalResponse: depositReceipt(
      findAccount(ledger, TDAccntNum.includes('/') ? TDAccntNum : `${TDAccntNum}/1`),
    ),
  })),
  'PostLoginWorkflowWrapper MLN_UNB_KOX_TAS_IHZ': answers(checkPost, ({ appReq }, { ledger }) => {
    const { accNo: accountNumber, FromDate: fromDate, ToDate: toDate } = appReq;
    // As for the mail, this only checks the period before the postal charge is quoted.
    entriesOf({ accountNumber, fromDate, toDate, TxnType: 'Both' }, ledger);
    return { appRes: { Status: '0', ErrorMessage: 'Allowed', PostalCharge: '100' } };
  }),
};
