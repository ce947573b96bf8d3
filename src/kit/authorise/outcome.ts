import type { Look } from '../result/result';

/** What came of an authorised transaction, whatever form its service has for it. */
export interface Outcome {
  look: Look;
  /** The bank's number for the transaction, and when it was done. */
  reference?: string;
  time?: string;
  /** Why the service refused. */
  reason?: string;
}

type Part = Record<string, unknown>;

/** Members that hold the rest of an answer. */
const inner = [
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
const codes = ['statusCode', 'StatusCode', 'STATUSCODE', 'rc', 'code', 'error_code'];
const references = [
  'transUrnNo',
  'billDeskUrnNo',
  'rechargeUrnNo',
  'tnebUrnNo',
  'TransferReferenceNum',
  'externalReferenceNo',
  'ExternalReferenceNo',
  'Trans_Ref_No',
];
const reasons = ['error', 'errorMessage', 'ErrorMessage', 'errorMsg', 'desc', 'msg', 'message', 'STATUS'];

/** Reads a service's answer. Nothing when it doesn't say what came of the transaction. */
export function readOutcome(answer: unknown): Outcome | undefined {
  const parts = partsOf(answer);
  const look = lookOf(allOf(parts, statuses), allOf(parts, codes));
  if (!look) return undefined;
  const [reference] = allOf(parts, references);
  const [time] = allOf(parts, ['exectime']);
  const [reason] = allOf(parts, reasons);
  return { look, reference, time, reason };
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

/** One refusal among several signs counts: a service may have run well and still say no. */
function lookOf(statuses: string[], codes: string[]): Look | undefined {
  const signs = statuses.map((status) => status.toLowerCase());
  const isDone = (code: string) => /^0+$/.test(code);
  if (signs.some((sign) => sign.startsWith('fail')) || codes.some((code) => !isDone(code))) return 'failure';
  if (signs.includes('pending')) return 'pending';
  return signs.includes('success') || codes.length > 0 ? 'success' : undefined;
}
