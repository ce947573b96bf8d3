import { readAnswer } from '../../bank/answers.ts';
import type { Look, Said, Service } from '../../bank/service.ts';

/** What came of an order. */
export type Outcome = Omit<Said, 'look' | 'notice'> & { look: Look };

/** What some services mean by their answers, where it isn't what the others mean. */
export interface AnswerRules {
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
  says?: Service<object, any>['says'];
  /** What the order does. */
  kind?: string;
  /** What a success brings along. Without it the order wasn't done. */
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
  content?(answer: any): unknown;
  /** For an answer that doesn't say in any usual way what came of the order. */
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
  read?(answer: any): Outcome | undefined;
}

/** The reason of a refusal that only the MPIN has caused: another one may be right. */
export const wrongMpin = 'pin failed';

type Part = Record<string, unknown>;

/** Members that hold the rest of an answer. */
const inner = [
  'twoFactorAuthRes',
  'applnResponse',
  'rdResponse',
  'DCMResponse',
  'FinalResponse',
  'Finalresponse',
  'response',
  'Response',
  'DepositEnqRes',
  'BillDeskRes',
  'ErrorResponse',
];

/** Members by what they say, the ones that count more first. */
const statuses = ['impsStatus', 'biller_status', 'status', 'Status', 'STATUS'];
const codes = ['statusCode', 'StatusCode', 'STATUSCODE', 'rc', 'code', 'error_code', 'ErrorCode'];
const references = [
  'transUrnNo',
  'billDeskUrnNo',
  'rechargeUrnNo',
  'tnebUrnNo',
  'TransferReferenceNum',
  'externalReferenceNo',
  'ExternalReferenceNo',
  'CBSReferenceNo',
  'BankRefNumber',
  'Trans_Ref_No',
  'transUTRNO',
  'Req_Ref_No',
  'TicketNumber',
  'ticketNumber',
  'brnslNo',
];
const errors = ['errorMsg', 'errorMessage', 'errormessage', 'ErrorMessage', 'error'];
const reasons = [...errors, 'desc', 'msg', 'message', 'STATUS'];

/** Reads a service's answer. Nothing when it doesn't say what came of the transaction. */
export function readOutcome(answer: unknown, rules: AnswerRules = {}): Outcome | undefined {
  if (rules.says) return answer ? outcomeOf(rules, answer) : undefined;
  if (rules.read) return answer ? (rules.read(answer) ?? refusalBefore(answer as Part)) : undefined;
  const parts = partsOf(answer);
  const given = allOf(parts, reasons);
  // Whatever else the bank says of it.
  const reason = given.includes(wrongMpin) ? wrongMpin : given[0];
  const look = lookOf(allOf(parts, statuses), allOf(parts, codes), reason, allOf(parts, errors).length > 0);
  if (!look) return undefined;
  const isEmpty = look !== 'failure' && rules.content && !rules.content(answer);
  const [reference] = allOf(parts, references);
  const [time] = allOf(parts, ['exectime']);
  const [errorCode] = allOf(parts, ['errorCode', 'ErrorCode']);
  return {
    look: isEmpty ? 'failure' : look,
    reference,
    time,
    reason,
    errorCode,
  };
}

/** What the row of the order's service makes of its answer. */
function outcomeOf({ says, kind }: AnswerRules, answer: unknown): Outcome | undefined {
  const { look, notice: _notice, ...said } = readAnswer({ says }, answer);
  if (look) return { ...said, look: look === 'empty' ? 'failure' : look };
  // Nobody knows this answer. Money may have moved all the same, so nobody is invited to send the order again.
  return said.reason ? { ...said, look: kind === 'money' ? 'pending' : 'failure' } : undefined;
}

/** A service that others run in steps may fail before the one that answers has had its turn. */
function refusalBefore({ status, errormessage, ErrorMessage }: Part): Outcome | undefined {
  const reason = errormessage || ErrorMessage;
  return status === 'failure' && reason ? { look: 'failure', reason: String(reason) } : undefined;
}

/** The answer and what lies inside it, from the outside in. */
function partsOf(answer: unknown): Part[] {
  const part = (Array.isArray(answer) ? answer[0] : answer) as Part | null | undefined;
  if (typeof part !== 'object' || part === null) return [];
  return [part, ...inner.flatMap((name) => partsOf(part[name]))];
}

function allOf(parts: Part[], names: string[]): string[] {
  const values = names.flatMap((name) => parts.map((part) => part[name]));
  return values.filter((value) => ['string', 'number'].includes(typeof value) && value !== '').map(String);
}

/** "00" in many lengths, and what the biller network says when all is well. */
const isDone = (code: string) => /^(0+|200)$/.test(code);

/** One refusal among several signs counts: a service may have run well and still say no. */
function lookOf(statuses: string[], codes: string[], reason = '', hasError = false): Look | undefined {
  const signs = statuses.map((status) => status.toLowerCase());
  if (signs.some((sign) => sign.startsWith('fail')) || codes.some((code) => !isDone(code))) return 'failure';
  if (signs.includes('pending')) return 'pending';
  if (signs.includes('success')) return 'success';
  // Such as "transfer failed", beside a status that says nothing.
  if (/\bfailed$/.test(reason)) return 'failure';
  if (codes.length > 0) return 'success';
  // An error alone says enough.
  return statuses.length === 0 && hasError ? 'failure' : undefined;
}
