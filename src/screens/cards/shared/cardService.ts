import { readOutcome } from '../../../kit/authorise/outcome.ts';
import { sendOnce } from '../../../kit/authorise/sendOnce.ts';
import { type Effect, tellOutcome } from '../../../kit/authorise/unseen.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import {
  asList,
  type CallOptions,
  callBank,
  type FailureRules,
  type Notice,
} from '../../../shell/callBank.ts';
import { uniqueNumber } from '../../../shell/identifiers.ts';
import { tell } from '../../../shell/question.ts';
import { type CardControl, cardState, currentCard } from './cards.ts';

export const noData: Notice = [
  'PLQ-ERROR',
  'Something went wrong while fetching data.Please try again later',
];
export const noChange: Notice = ['PLQ-ERROR', 'Something went wrong.Kindly please try again later'];

/** The card service says in its own words why it refuses. */
const failure: FailureRules = { otherCode: 'own text', withoutText: noData, otherStatus: noData };

/** What every request says of the card in front; nothing before the service has registered the customer. */
export function cardRequest(): { enid?: string; cid: string; key: string } | undefined {
  const { cid, DBC_publickey: key } = cardState();
  return cid && key ? { enid: currentCard()?.enid, cid, key } : undefined;
}

/** One for all requests between two registrations. */
export function transactionId(): string {
  const state = cardState();
  state.uniqueTxnId ||= uniqueNumber('2222', Qzr.custDetails.custId.slice(-5, -1));
  return state.uniqueTxnId;
}

interface Entry {
  rc?: string;
  desc?: string;
}

interface Question extends CallOptions {
  /** Members of the request beside the card's. */
  request?: object;
  /** Members of the envelope. */
  envelope?: object;
}

/** Asks the service about the card in front. Answers nothing once the customer knows why. */
export async function askAboutCard<Answer>(
  service: string,
  { request, envelope, ...options }: Question = {},
): Promise<Answer | undefined> {
  const card = cardRequest();
  if (!card) {
    await tell(...noData);
    return undefined;
  }
  const DCMRequest = { Request: { ...card, ...request }, TransactionId: transactionId(), ...envelope };
  const reply = await callBank(
    service,
    { DCMRequest },
    { callId: service.replace(/_Req$/, ''), ...options, failure: { ...failure, ...options.failure } },
  );
  if (!reply) return undefined;
  const [answer] = asList<Answer & Entry>(reply.DCMResponse?.Response);
  if (answer && (answer.rc ?? '00') === '00') return answer;
  await tell('PLQ-ERROR', answer?.desc);
  return undefined;
}

/** Fetches what the card in front may be used for. */
export async function fetchCardControl(): Promise<CardControl | undefined> {
  const state = cardState();
  const card = currentCard();
  // Until the answer is there, nobody knows what the card may be used for.
  Object.assign(state, { cardControlObject: undefined, controlledCard: undefined });
  const control = await askAboutCard<CardControl>('DBC_ListCardControl_Req');
  if (control && card === currentCard()) {
    Object.assign(state, { cardControlObject: control, controlledCard: card });
  }
  return control;
}

/** The changes that the service knows, each with its second name. */
const changes = {
  DBC_EditCardControl: 'DCM_EditCrdCntrl',
  DBC_EditTransType: 'DCM_EditTransType',
  DBC_EditDaybasedTrans: 'DCM_EditDaybasedTrans',
  DBC_EditMCC: 'DCM_EditMCC',
  DBC_EditSafeMode: 'DCM_EditSM',
  DBC_EditAlert: 'DCM_EditAlert',
};
export type Change = keyof typeof changes;

/** The body of a change to the card in front. */
export function changeRequest(change: Change, settings: object): object | undefined {
  const card = cardRequest();
  if (!card) return undefined;
  return {
    Request: { ...settings, ...card },
    custId: Qzr.custDetails.custId,
    TransactionId: transactionId(),
    InterfaceId: change,
    ServiceName: changes[change],
  };
}

/** A customer sees on his cards what came of a change, when the answer doesn't tell. */
export const cardChange: Effect = { kind: 'change', seenIn: ['your debit cards', ''] };

/**
 * Sends what the customer has confirmed with his MPIN. Answers the service's answer, or an empty record when none
 * has come: then the customer has read that he has to look what the bank holds. Nothing once he knows why it
 * wasn't done, or when a link has led him elsewhere.
 */
export async function sendConfirmed(
  service: string,
  body: object,
  rules?: FailureRules,
  // biome-ignore lint/suspicious/noExplicitAny: every service has an answer of its own shape.
): Promise<{ answer?: any } | undefined> {
  const hasLeft = watchScreen();
  const sent = await sendOnce(`${service}_Req`, body, {
    callId: service,
    failure: rules,
  });
  if (!sent) return undefined;
  const result = sent.reply?.twoFactorAuthRes;
  // A reply that says nothing is as good as none: the bank may have done it.
  if (!result || hasLeft()) {
    await tellOutcome(readOutcome(sent.reply), cardChange);
    return hasLeft() ? undefined : {};
  }
  const { loginResponse, error, ...answer } = result;
  if (loginResponse?.status === 'true') return { answer: { error, ...answer } };
  if (error === 'pin failed') await fernlight.app.common.mpinFailureHandle(loginResponse, '');
  else await tell('PLQ-ERROR', error);
  return undefined;
}

/** What came of a change. Nobody knows it when no answer came. */
export interface Outcome {
  look: 'done' | 'refused' | 'unclear';
  /** What the customer reads of a change that is done: the service doesn't always say something. */
  text?: string;
}

/** Has the service change the card in front. A customer whose change isn't done knows why. */
export async function changeCard(
  change: Change,
  settings: object,
  PinNo: string,
  otherCode: Notice = ['PLQ-NETWORKERROR'],
): Promise<Outcome> {
  const request = changeRequest(change, settings);
  if (!request) {
    await tell(...noChange);
    return { look: 'refused' };
  }
  const body = { DCMRequest: { ...request, PinNo } };
  const sent = await sendConfirmed('DBC_TwoFactorAuth', body, { ...failure, withoutText: noChange });
  if (!sent) return { look: 'refused' };
  if (!sent.answer) return { look: 'unclear' };
  const { rc, desc }: Entry = sent.answer.DCMResponse?.Response ?? {};
  if (rc === '00') return { look: 'done', text: desc || 'Updated the changes successfully.' };
  await tell(...(rc === '01' ? (['PLQ-ERROR', desc] as Notice) : otherCode));
  return { look: 'refused' };
}
