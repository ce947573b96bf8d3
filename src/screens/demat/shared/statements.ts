import { fetchDematStatement } from '../../../bank/demat.ts';
import { fetchFor } from '../../../kit/emptyState/loadFailure.ts';
import { wholeDay } from '../../../runtime/formats/days.ts';
import { writeStatement } from '../../../runtime/page/cleanMarkup.ts';
import { setText } from '../../../runtime/page/text.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { retrieve } from '../../../runtime/store.ts';
import { asText } from '../../../runtime/values.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';
import { callEnvelope } from '../../../shell/envelope.ts';

/** The pages about demat accounts. One service of the bank provides them all, by number. */
const pages = {
  holdings: { id: '0013', remark: '1', description: 'Demat Holding Details' },
  account: { id: '0011', remark: '3', description: 'Demat Account Details' },
  transactions: { id: '0015', remark: '2', description: 'Demat Statement of Transaction' },
  bills: { id: '0016', remark: '4', description: 'Demat Billing Statement List' },
  bill: { id: '0014', remark: '5', description: 'Demat Billing Statement' },
} as const;

interface Asked {
  /** The account of the page, by default the selected demat account. */
  subject?: string;
  DATETIMESTAMP?: '' | null;
  /** Number of a bill. */
  fldNarration?: string;
}

/** Without a selected account, the bank needs the customer ID. */
const chosenId = (): string => retrieve('DpId') || Qzr.custDetails.custId;

export const chosenName = (): string => (retrieve('DpId') ? `Demat account ${retrieve('DpId')}` : '');

export function requestFor(
  page: keyof typeof pages,
  { subject = chosenId(), DATETIMESTAMP = '', fldNarration }: Asked = {},
) {
  const { id, remark, description } = pages[page];
  return callEnvelope(id, {
    SERVICE_TYPE: 'DEMAT',
    SERVICE_DESCRIPTION: description,
    DATETIMESTAMP,
    KEYWORD: 'QZRDEMAT',
    REMARKSID: subject,
    CUSTOMREMARK: remark,
    Module: '1',
    ...(fldNarration !== undefined && { fldNarration }),
  });
}

/** Writes the dates in the bank's text like all others. */
export const withDays = (text: unknown): string =>
  asText(text).replace(/\b\d\d?-[A-Z][a-z]{2}-\d{4}\b/g, wholeDay);

/** Shows a page as the bank has formatted it, without anything that could run. */
export async function showDematStatement(
  page: keyof typeof pages,
  asked: Asked = {},
  options?: CallOptions,
): Promise<void> {
  setText('statementOf', asked.fldNarration ? `Bill ${asked.fldNarration}` : `Demat account ${chosenId()}`);
  const reply = await fetchFor('lostStatement', () =>
    callBank(fetchDematStatement, requestFor(page, asked), options),
  );
  const isThere = await writeStatement('statement', withDays(reply.OMBRINERESP.RESPONSEFROMESB));
  showIf(isThere, 'statement');
  showIf(!isThere, 'emptyStatement');
}
