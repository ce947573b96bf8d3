import { readMoment } from '../../runtime/formats/days.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isMinor } from '../births.ts';
import { asList, type CallOptions, callBank } from '../callBank.ts';
import { ask, type Labels, tell } from '../question.ts';
import { leaveUpdate } from '../users/profile.ts';

/** A request that the bank has noted. */
export interface Ticket {
  RequestType: string;
  TicketNumber: string;
  Time: string;
  Status: string;
}

const ViewTickets = (): void => fernlight.util.launchScreen('ViewTickets', 9);

/** Tells the customer of a request and offers him the list of all. Answers whether he has gone there. */
export async function offerTickets(text: string, labels?: Labels): Promise<boolean> {
  const looks = await ask(text, labels, 'PLQ-CONF-001');
  if (looks) ViewTickets();
  return looks;
}

/** Newest first. */
export function timesorting<Row extends Pick<Ticket, 'Time'>>(tickets: Row[]): Row[] {
  return tickets.sort((one, other) => readMoment(other.Time) - readMoment(one.Time) || 0);
}

/** The customer's requests: "1" open in the last year, "2" closed in it, "3" older. Nothing when they don't arrive. */
export async function fetchTickets(option: string, options?: CallOptions): Promise<Ticket[] | undefined> {
  const answer = await callBank(
    'CustViewTicketAPI',
    { appReq: { option } },
    {
      reply: 'SR_ListTicketsAPI',
      paint: true,
      // "1" says that there are none. Only then may the customer read so.
      result: { node: 'appRes', status: 'Status', done: ['0', '1'] },
      failure: { any: ['PLQ-NETWORKERROR'] },
      ...options,
    },
  );
  return answer && timesorting(answer.Status === '0' ? asList<Ticket>(answer.Response?.Tickets) : []);
}

/** How the news of some requests ends; the others can be followed on the list. */
const endings: Record<string, string> = {
  'Physical Statement':
    ' is submitted successfully.Statement will be sent to your communication address within 5-7 business days. Subject to postal department availability.',
  'Mobile Number':
    ' is submitted successfully.  Mobile number update will be done after completion of required verification process. Please check the service request status screen to know the processing status.',
};
const usualEnding =
  ' is submitted successfully. Please check the service request status screen for more details. Do you want to view the service request status?';

const nomineeRequests = ['Nominee Addition', 'Nominee Updation', 'Nominee Removal'];

/** What a customer reads first of a request that was taken. The number may come later than the answer. */
export const requestTaken = (name: string, reference?: string): string =>
  `Your request for ${name} update${reference ? ` with Ref no: ${reference}` : ''}`;

/** A request has been taken: the customer looks at his requests, or goes where he came from. */
export async function displaySRMsg(name: string, reference?: string): Promise<undefined> {
  const text = requestTaken(name, reference) + (endings[name] ?? usualEnding);
  const labels = name === 'Physical Statement' ? { yes: 'OK', no: 'Cancel' } : undefined;
  if (await offerTickets(text, labels)) return undefined;
  if (nomineeRequests.includes(name)) fernlight.util.launchScreen('Nominee_View', 10);
  else leaveUpdate();
  return undefined;
}

/** Takes a step of the bank's workflow for its customers. `step` is its name there and is sent as it stands. */
export function askWorkflow(step: string, body: object, options?: CallOptions) {
  const request = { ...body, srxfnxds: step, appVersion: fernlight.plugin.getAppversion() };
  return callBank('PostLoginWorkflowWrapper', request, options);
}

/**
 * Whether the bank takes a request of this kind now. Answers what it says to that, or nothing once the customer
 * knows why not; unless `offersTickets` is false he can go and look at an earlier request that stands in the way.
 */
export async function checkEligibility(
  ServiceName: string,
  { offersTickets = true } = {},
): Promise<{ ErrorMessage?: string } | undefined> {
  const reply = await askWorkflow('SXE_RXT_AXN_SXS', { appReq: { ServiceName } }, { paint: true });
  if (!reply) return undefined;
  const { appRes: answer, status, errormessage } = reply;
  if (answer?.Status === '0') return answer;
  if (answer?.ErrorMessage && answer.Status !== '7' && offersTickets) await offerTickets(answer.ErrorMessage);
  else if (answer) await tell('PLQ-ERROR', answer.ErrorMessage || errormessage);
  else if (status === 'failure' && errormessage) await tell('PLQ-ERROR', errormessage);
  else await tell('PLQ-NETWORKERROR');
  return undefined;
}

/** What keeps a customer from having his data changed, and how his profile says it. */
const bars = {
  KYC: 'Profile updation is allowed only for KYC verified customers. Kindly contact Home branch for KYC updation.',
  AGE: 'Minor customers are not allowed for profile updation.',
};

/** Only customers of age whom the bank knows well may ask for it. Answers nothing when this one may. */
export function validatecustomer(): { bar: keyof typeof bars; text: string } | undefined {
  const { kycCompliant, DateofBirth } = Qzr.custDetails;
  const bar = kycCompliant !== 'Y' ? 'KYC' : isMinor(DateofBirth) ? 'AGE' : undefined;
  return bar && { bar, text: bars[bar] };
}

const common = { ViewTickets, displaySRMsg, timesorting, validatecustomer };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
