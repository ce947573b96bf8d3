import { checkRequest, type WorkflowStep } from '../../bank/serviceRequests.ts';
import type { RequestTicket } from '../../bank/tickets.ts';
import { readMoment } from '../../runtime/formats/days.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { isBlocked, whyBlocked } from '../availability/switches.ts';
import { isMinor } from '../formats/births.ts';
import { openScreen, returnTo } from '../navigation/screens.ts';
import { finishPage } from '../navigation/way.ts';
import { ask, type Labels, tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';

export const showRequests = (): void => openScreen('ViewTickets');

/** "Yes" and "No" answer only a question. */
const labelsFor = (text: string): Labels | undefined =>
  text.trim().endsWith('?') ? undefined : { yes: 'See requests', no: 'Close' };

/** Tells the customer about a request, and offers the list of all. Returns whether they have gone there. */
export async function offerTickets(text: string, labels = labelsFor(text)): Promise<boolean> {
  if (!(await ask(text, labels, 'PLQ-CONF-001'))) return false;
  if (isBlocked('ViewTickets')) {
    await tell('PLQ-INFORMATION', whyBlocked('ViewTickets'));
    return false;
  }
  showRequests();
  return true;
}

/** Newest first. */
export function timesorting<Row extends Pick<RequestTicket, 'Time'>>(tickets: Row[]): Row[] {
  return tickets.sort((one, other) => readMoment(other.Time) - readMoment(one.Time) || 0);
}

/** How the message about some requests ends. The others can be followed on the list. */
const endings: Record<string, string> = {
  'Physical Statement':
    ' is submitted successfully.Statement will be sent to your communication address within 5-7 business days. Subject to postal department availability.',
  'Mobile Number':
    ' is submitted successfully.  Mobile number update will be done after completion of required verification process. Please check the service request status screen to know the processing status.',
};
const usualEnding =
  ' is submitted successfully. Please check the service request status screen for more details. Do you want to view the service request status?';

const nomineeRequests = ['Nominee Addition', 'Nominee Updation', 'Nominee Removal'];

/** What customers read first about a request that was accepted. The number may come later than the answer. */
export const requestTaken = (name: string, reference?: string): string =>
  `Your request for ${name} update${reference ? ` with Ref no: ${reference}` : ''}`;

/** After an accepted request, customers look at the list of all, or go back to their nominees or their profile. */
export async function tellRequestTaken(name: string, reference?: string): Promise<undefined> {
  const text = requestTaken(name, reference) + (endings[name] ?? usualEnding);
  const labels = name === 'Physical Statement' ? { yes: 'OK', no: 'Cancel' } : undefined;
  if (await offerTickets(text, labels)) return undefined;
  if (nomineeRequests.includes(name)) returnTo('Nominee_View');
  else {
    // Otherwise, the way back would lead into the updates again.
    store('PROFILEBACK', 'LandingPage');
    returnTo('ChangeDisplayName');
  }
  return undefined;
}

/** Takes a step of the bank's workflow. */
export function askWorkflow<Request extends object, Reply>(
  step: WorkflowStep<Request, Reply>,
  body: NoInfer<Request>,
): Promise<Reply | undefined> {
  return callBank(step, { ...body, srxfnxds: step.step, appVersion: fernlight.plugin.getAppversion() });
}

/**
 * Whether the bank takes a request of this kind now. Returns its answer, or undefined once the customer knows why
 * not. Unless `offersTickets` is false, the customer can look at an earlier request that is in the way.
 */
export async function checkEligibility(
  ServiceName: string,
  { offersTickets = true } = {},
): Promise<{ ErrorMessage?: string } | undefined> {
  const reply = await askWorkflow(checkRequest, { appReq: { ServiceName } });
  if (!reply) return undefined;
  const { appRes: answer } = reply;
  const { Status, ErrorMessage: reason } = answer;
  if (Status === '0') return answer;
  if (!reason) await tell('QZR-LOGIN-TECH');
  else if (Status !== '7' && offersTickets) {
    // On the way back from there, the customer would only read it again.
    finishPage();
    await offerTickets(reason);
  } else await tell('PLQ-ERROR', reason);
  return undefined;
}

/** What keeps customers from having their data changed, and how the profile says so. */
const bars = {
  KYC: 'Profile updation is allowed only for KYC verified customers. Kindly contact Home branch for KYC updation.',
  AGE: 'Minor customers are not allowed for profile updation.',
};

/** Only adults whom the bank knows well may have their data changed. Returns undefined if this customer may. */
export function whyBarred(): { bar: keyof typeof bars; text: string } | undefined {
  const { kycCompliant, DateofBirth } = Qzr.custDetails;
  const bar = kycCompliant !== 'Y' ? 'KYC' : isMinor(DateofBirth) ? 'AGE' : undefined;
  return bar && { bar, text: bars[bar] };
}

publish(fernlight.app.common, {
  ViewTickets: showRequests,
  displaySRMsg: tellRequestTaken,
  validatecustomer: whyBarred,
});
