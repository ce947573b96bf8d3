import type { Outcome } from '../../kit/authorise/outcome.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import type { Biller, Parameter } from '../../shell/billers/record.ts';
import { asList, callBank, type Notice } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';

/*
 * The bank's own billers, which it had before it joined the national network.
 */

interface OlderParameter {
  LableName: string;
  RegExValidation: string;
  ValidationMessage: string;
}

export interface OlderBiller {
  BillerId: string;
  BillerFullName: string;
  BillerCategory: string;
  /** "Y": his bills are fetched, and he is registered elsewhere. */
  BillfetchFlag: string;
  /** One part for each parameter, with "#" between them. */
  NoOfAuthenticators: string;
  Authenticators: Record<string, OlderParameter[]>;
}

export interface OlderAnswer {
  BillerResp?: { valid?: string; billerAccountId?: string; errorMessage?: string };
}

export function readOlderAnswer({ BillerResp }: OlderAnswer): Outcome | undefined {
  const { valid, billerAccountId: reference, errorMessage: reason } = BillerResp ?? {};
  if (valid === 'Y') return { look: 'success', reference };
  return { look: 'failure', reason: (valid === 'N' && reason) || 'Service unavailable' };
}

const recharges = ['DTH Recharge', 'Mobile Recharge'];
export const unavailable: Notice = ['PLQ-ERROR-001', 'Service unavailable'];

/** The billers that can be registered here. Answers none once the customer knows why. */
export async function fetchOlderBillers(): Promise<Biller[]> {
  return (await fetchOwnBillers())
    .filter(
      ({ BillerCategory, BillfetchFlag }) => !recharges.includes(BillerCategory) && BillfetchFlag !== 'Y',
    )
    .map(asBiller);
}

/** All of the bank's own billers, by name. They are fetched once. Answers none once the customer knows why. */
export async function fetchOwnBillers(): Promise<OlderBiller[]> {
  const kept = fernlight.plugin.retrieve('BILLERLIST');
  const list = kept ? JSON.parse(kept) : await askForList();
  return asList<OlderBiller>(list?.BillerDetail);
}

async function askForList(): Promise<{ BillerDetail: OlderBiller[] } | undefined> {
  const { custId } = Qzr.custDetails;
  const Biller = { userId: custId, customerId: custId, billerId: 'ALL' };
  const failure = { any: 'own text', withoutText: unavailable } as const;
  const reply = await callBank('FetchBillerList', { Biller }, { failure });
  if (!reply) return undefined;
  if (reply.Valid !== 'Y') {
    await tell('PLQ-ERROR-001', (reply.Valid === 'N' && reply.ErrorMessage) || 'Service unavailable');
    return undefined;
  }
  reply.BillerDetail = asList<OlderBiller>(reply.BillerDetail).sort(fernlight.app.SortByBillerName);
  store('BILLERLIST', JSON.stringify(reply));
  return reply;
}

/** As the network's billers are described, so that one form serves both. */
function asBiller(biller: OlderBiller): Biller {
  const { BillerId, BillerFullName, BillerCategory, NoOfAuthenticators, Authenticators } = biller;
  return {
    billerid: BillerId,
    biller_name: BillerFullName,
    biller_category: BillerCategory,
    authenticators: NoOfAuthenticators.split('#')
      .map((_part, index) => asParameter(Authenticators[`Authenticator${index + 1}`][0]))
      // Its fourth one is always the same.
      .filter((_parameter, index) => BillerId !== lifeInsurance || index !== 3),
  };
}

/** Wants a fourth parameter that nobody has to type. */
export const lifeInsurance = 'LICIND';

function asParameter({ LableName, RegExValidation, ValidationMessage }: OlderParameter): Parameter {
  return {
    parameter_name: LableName,
    data_type: /\[0-9\]/.test(RegExValidation) && !/a/i.test(RegExValidation) ? 'Numeric' : 'AlphaNumeric',
    optional: 'N',
    // An address may hold anything.
    regex: LableName.includes('Address') ? '' : RegExValidation,
    error_message: ValidationMessage,
  };
}
