import { fetchDematStatement } from '../../../bank/demat.ts';
import { fetchFor } from '../../../kit/emptyState/loadFailure.ts';
import { wholeDay } from '../../../runtime/formats/days.ts';
import { writeStatement } from '../../../runtime/page/cleanMarkup.ts';
import { setText } from '../../../runtime/page/text.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { asText } from '../../../runtime/values.ts';
import { screenWith } from '../../../shell/navigation/given.ts';
import { type CallOptions, callBank } from '../../../shell/requests/callBank.ts';
import { callEnvelope } from '../../../shell/requests/envelope.ts';

/** The pages about a demat account, by their screens. One service of the bank provides them all, by number. */
const pages = {
  HoldingDetails: { id: '0013', remark: '1', description: 'Demat Holding Details' },
  AccountDetails: { id: '0011', remark: '3', description: 'Demat Account Details' },
  StatementOfTransaction: { id: '0015', remark: '2', description: 'Demat Statement of Transaction' },
  BillingStatement: { id: '0016', remark: '4', description: 'Demat Billing Statement List' },
  DEMATBillDetails: { id: '0014', remark: '5', description: 'Demat Billing Statement' },
} as const;

export type DematPage = keyof typeof pages;

/** Opened with the ID of the account, and a bill with its number. */
export const dematPage = (page: DematPage) => screenWith<string | undefined>(page);

export function requestFor(page: DematPage) {
  const { id, remark, description } = pages[page];
  const subject = dematPage(page).given() ?? '';
  const isBill = page === 'DEMATBillDetails';
  return callEnvelope(id, {
    SERVICE_TYPE: 'DEMAT',
    SERVICE_DESCRIPTION: description,
    DATETIMESTAMP: isBill ? null : '',
    KEYWORD: 'QZRDEMAT',
    // Without a selected account, the bank needs the customer ID.
    REMARKSID: (!isBill && subject) || Qzr.custDetails.custId,
    CUSTOMREMARK: remark,
    Module: '1',
    ...(isBill && { fldNarration: subject }),
  });
}

export function nameSubject(page: DematPage): void {
  const subject = dematPage(page).given();
  const kind = page === 'DEMATBillDetails' ? 'Bill' : 'Demat account';
  setText('statementOf', subject ? `${kind} ${subject}` : '');
}

/** Writes the dates in the bank's text like all others. */
export const withDays = (text: unknown): string =>
  asText(text).replace(/\b\d\d?-[A-Z][a-z]{2}-\d{4}\b/g, wholeDay);

/** Shows a page as the bank has formatted it, without anything that could run. */
export async function showDematStatement(page: DematPage, options?: CallOptions): Promise<void> {
  nameSubject(page);
  const reply = await fetchFor('lostStatement', () =>
    callBank(fetchDematStatement, requestFor(page), options),
  );
  const isThere = await writeStatement('statement', withDays(reply.OMBRINERESP.RESPONSEFROMESB));
  showIf(isThere, 'statement');
  showIf(!isThere, 'emptyStatement');
}
