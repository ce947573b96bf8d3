import { aggregatorUnavailable } from '../../../bank/billDesk.ts';
import { fetchBoardBill, trackBoardPayment } from '../../../bank/electricityBoard.ts';
import { fillField } from '../../../kit/field/values.ts';
import { paintRows, type Row } from '../../../kit/rows/rows.ts';
import { type Rule, readFields } from '../../../kit/rules/rules.ts';
import { openSheet } from '../../../kit/sheet/sheet.ts';
import { parseDate, writeDate } from '../../../runtime/formats/dates.ts';
import { readDay } from '../../../runtime/formats/days.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { consumerIds, statusIds } from './ids.ts';
import { regionCode, regions } from './regions.ts';
import { boardPayment } from './screens.ts';

/** A bill, as the payment reads it. */
export interface BoardBill {
  region: string;
  /** Begins with the region's code. */
  consumer: string;
  mobileCode: string;
  name: string;
  amount: string;
  /** As "20260905". */
  date: string;
  trackId: string;
  /** The board expects it back unchanged. */
  checksum: string;
}

/** The board writes days in several ways, some with the month first, which the bank never does. */
function plainDay(text: string): string {
  const [date] = text.replace(/\s+/g, ' ').split(/ (?=\d\d?:)/);
  const own = ['M/d/yyyy', 'MMM d yyyy', 'd-MMM-yy'].map((pattern) => parseDate(date, pattern));
  const day = own.find(Boolean) ?? readDay(text);
  return day ? writeDate(day, 'yyyyMMdd') : text;
}

export interface Consumer {
  region: string;
  /** The consumer's number, beginning with the region's code. */
  consumer: string;
}

/** The values of the page's `ConsumerFields`; undefined after telling the customer what is wrong with the number. */
export function readConsumer(
  rulesOf: (consumer: string) => Rule[] = () => [],
  missing = 'Please enter the consumer number.',
): Consumer | undefined {
  const consumer = regionCode(typedIn(consumerIds.region)) + typedIn(consumerIds.number);
  const typed = readFields({
    region: [consumerIds.region],
    number: [consumerIds.number, [QzrPattern.number, missing], ...rulesOf(consumer)],
  });
  return typed && { region: typed.region, consumer };
}

/** Resets the fields, or fills them again for a customer who returns from the payment. */
export function fillConsumer(): void {
  const bill = boardPayment.result();
  fillField(consumerIds.region, bill?.region ?? regions[0]);
  fillField(consumerIds.number, bill?.consumer.slice(2));
}

/** Why there is no bill to pay, by the letter at the end of the board's answer. */
const refusals: Record<string, string> = {
  I: 'Invalid details.Please provide valid details.',
  A: 'Bill already paid for this customer number',
  N: 'No pending bills available for this customer number.',
};

/** Asks the board about a consumer. Returns its record, or undefined after telling the customer why there is none. */
async function askBoard(consNo: string, accepted: string): Promise<string | undefined> {
  const BillFetch = { consNo, mblCode: Qzr.custDetails.mobNo, bnkCode: 'BKHVEV' };
  const reply = await callBank(fetchBoardBill, { BillFetch });
  if (!reply) return undefined;
  // The record may contain markup, such as the name "RAO &amp; SONS".
  const { body } = new DOMParser().parseFromString(reply.response ?? '', 'text/html');
  const record = (body.textContent ?? '').replace('\n', '').trim();
  const letter = record.split('|')[9] ?? '';
  if ([...accepted].includes(letter)) return record;
  await tell('PLQ-ERROR-001', refusals[letter] ?? aggregatorUnavailable[1]);
  return undefined;
}

/** The name of a consumer that the board knows, with or without a bill to pay. */
export async function findConsumer(consumer: string): Promise<string | undefined> {
  return (await askBoard(consumer, 'KAN'))?.split('|')[2];
}

/** Fetches a consumer's bill. Returns undefined after telling the customer why there is none. */
export async function findBoardBill(number: string, region: string): Promise<BoardBill | undefined> {
  const record = await askBoard(number, 'K');
  if (!record) return undefined;
  const [consumer, mobileCode, name, amount, date, trackId, checksum] = record.split('|');
  return { region, consumer, mobileCode, name, amount, date: plainDay(date), trackId, checksum };
}

export async function openBoardPayment(consumer: string, region: string): Promise<void> {
  const bill = await findBoardBill(consumer, region);
  if (bill) boardPayment.open(bill);
}

/** Asks the board for the outcome of a payment, and shows it in the page's `PaymentStatus`. */
export async function showPaymentStatus(trackid: string, consNo: string): Promise<void> {
  const reply = await callBank(trackBoardPayment, { BillFetch: { trackid, consNo } });
  const status = reply?.data?.status;
  if (!status) return;
  const [consumer, , word, amount, trackId, receipt] = status.split('|');
  if (word !== 'Success') {
    const text =
      word === 'Failed' ? 'Due to some technical reason TNEB bill fetch failed' : aggregatorUnavailable[1];
    await tell('PLQ-ERROR-001', text);
    return;
  }
  const rows: Row[] = [
    ['Consumer number', consumer],
    ['Tracking ID', trackId],
    ['Status', word, { verdict: 'good' }],
    ['Receipt number', receipt],
    ['Amount', rupees(amount), { total: true }],
  ];
  paintRows(statusIds.rows, rows);
  openSheet(statusIds.sheet);
}
