import { callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';

interface Answer<Content> {
  status?: string;
  /** One service writes it without a capital. */
  statusCode?: string;
  statuscode?: string;
  ErrorMessage?: string;
  Response?: Content;
}

type Shown = 'technical' | 'information' | 'error';

/** How a refusal is told, by its code. Where nothing is said it is an error. */
const refusals: Record<string, { codes?: Record<string, Shown>; others?: Shown }> = {
  OGL_Collateral: { codes: { '5': 'information' } },
  OGL_FetchCollatInfo: { codes: { '1': 'technical', '5': 'information' } },
  OGL_BalanceEnquiry: { codes: { '1': 'technical' }, others: 'information' },
};

/**
 * Asks the gold loan desk, and answers what `read` makes of its good answer. Nothing once the customer has read why
 * there is none, or none that can be understood.
 */
export async function askGoldLoans<Content, Read>(
  service: string,
  appReq: object,
  read: (content: Content) => Read,
): Promise<Read | undefined> {
  const reply = await callBank(service, { appReq });
  if (!reply) return undefined;
  const answer: Answer<Content> = reply.appRes ?? reply;
  const code = answer.statusCode ?? answer.statuscode;
  if (answer.status === 'success' && (code ?? '0') === '0') {
    try {
      return read(answer.Response as Content);
    } catch {
      await tell('PLQ-ERROR', 'Something went wrong while fetching the details');
    }
  } else await tellWhyNot(service, answer, code);
  return undefined;
}

function tellWhyNot(service: string, { ErrorMessage }: Answer<unknown>, code = ''): Promise<void> {
  if (service === 'OGL_Collateral' && ErrorMessage === 'No Data Available') return tellNoGold();
  const { codes = {}, others = 'error' } = refusals[service] ?? {};
  const shown = codes[code] ?? others;
  if (shown === 'technical' || !ErrorMessage) return tell('QZR-LOGIN-TECH');
  return tell(shown === 'information' ? 'PLQ-INFO-001' : 'PLQ-ERROR', ErrorMessage);
}

export const tellNoGold = (): Promise<void> => tell('PLQ-INFO-001', 'No collaterals are available');
