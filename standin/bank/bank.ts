import { randomUUID } from 'node:crypto';
import { fetchCustomerRecord } from '../../src/bank/accounts.ts';
import { checkLists } from './checkLists.ts';
import { checkRequest } from './checkRequest.ts';
import { otherCustomers } from './customers.ts';
import { findService } from './findService.ts';
import { inOlderForms } from './olderForms.ts';
import { newPhone, type Phone } from './phone.ts';
import { Refusal, refuse, type Services } from './service.ts';

/** What the next request of an interface meets instead of its good reply. */
export type Fault =
  /** The bank refuses, with this code. */
  | { code: string; message?: string }
  /** The service answers with this body. */
  | { body: unknown }
  /** This text comes instead of a whole reply. */
  | { text: string }
  /** The bank does what was asked, but its reply is lost. */
  | 'silence'
  /** The request is lost. */
  | 'unreachable';

interface Answer {
  /** Left out if no answer arrives. */
  text?: string;
  /** Text messages that reach the phone at the same time. */
  sms: string[];
}

export interface Bank {
  answer(request: string): Answer;
  /** The faults of a phone's interface are met one after another, each once. */
  orderFault(phoneId: string, interfaceId: string, fault: Fault): void;
  /** What the bank knows of a phone and of the customer who uses it. */
  phone(id: string): Phone;
  /** What only a mistake in the app can cause at a phone. It fails the running test. */
  complaints(phoneId: string): string[];
}

/** With "older" forms, all replies are written as the older ones of the bank's systems write them. */
export function openBank(forms = process.env.MAVRO_DEMO_FORMS): Bank {
  /** Each phone as its users know it, the present one first. */
  const phones = new Map<string, Phone[]>();
  const faults = new Map<string, Fault[]>();
  const complaints: Record<string, string[]> = {};

  const phone = (id: string, userId = ''): Phone => {
    const users = phones.get(id) ?? [newPhone(id)];
    const known = users.find(({ customer }) => customer.id === userId);
    const user = known ?? (userId in otherCustomers ? newPhone(id, userId) : users[0]);
    phones.set(id, [user, ...users.filter((other) => other !== user)]);
    return user;
  };

  return {
    phone,
    complaints(phoneId) {
      const { isLoggedIn, movedMoney } = phone(phoneId);
      const oldBalances = `${movedMoney} changes the balances, but customers still see the old ones: give its order the kind 'money', or its row "changes: ['accounts']"`;
      return [...(complaints[phoneId] ?? []), ...(isLoggedIn && movedMoney ? [oldBalances] : [])];
    },
    orderFault(phoneId, interfaceId, fault) {
      const key = `${phoneId} ${interfaceId}`;
      faults.set(key, [...(faults.get(key) ?? []), fault]);
    },
    answer(text) {
      const request: RequestEnvelope = JSON.parse(text);
      const { deviceId, interfaceId } = request.fernlightHeader;
      const sender = phone(String(deviceId), request.fernlightBody.loginRequest?.userId);
      const fault = faults.get(`${deviceId} ${interfaceId}`)?.shift();
      // Asking is enough: a test may let the answer fail.
      if (interfaceId === fetchCustomerRecord.callId) sender.movedMoney = '';
      if (fault === 'unreachable') return { sms: [] };
      complaints[sender.id] ??= [];
      const answer = answerRequest(request, sender, complaints[sender.id], fault);
      const reply = JSON.stringify(answer, forms === 'older' ? inOlderForms : undefined);
      const sms = sender.sms.splice(0);
      if (fault === 'silence') return { sms };
      return { text: isText(fault) ? fault.text : reply, sms };
    },
  };
}

interface RequestEnvelope {
  fernlightHeader: Record<string, unknown>;
  // biome-ignore lint/suspicious/noExplicitAny: every service has a body of its own shape.
  fernlightBody: any;
}

const isText = (fault?: Fault): fault is { text: string } => typeof fault === 'object' && 'text' in fault;

function answerRequest(
  { fernlightHeader, fernlightBody }: RequestEnvelope,
  phone: Phone,
  complaints: string[],
  fault?: Fault,
): object {
  const { interfaceId, requestID, async } = fernlightHeader;
  // After an idle time-out, the phone ends the session without telling the bank.
  if (!fernlightHeader.sessionId) phone.isLoggedIn = false;
  phone.sessionId ||= randomUUID();
  if (async !== 'true') phone.requestKey = randomUUID();
  const { sessionId, requestKey } = phone;
  const header = { interfaceId, requestID, sessionId, requestKey };
  try {
    const service = findService(String(interfaceId), fernlightBody);
    if (!service) console.error(`Nobody answers ${interfaceId}, asked by ${fernlightHeader.screenId}`);
    checkRequest(fernlightBody);
    const balances = balancesOf(phone);
    const body = serve(service, fernlightBody, phone, fault);
    if (phone.isLoggedIn && balancesOf(phone) !== balances) phone.movedMoney = String(interfaceId);
    checkLists(body, String(interfaceId));
    return { fernlightHeader: { ...header, status: 'success' }, fernlightBody: body };
  } catch (error) {
    if (!(error instanceof Refusal)) {
      console.error(`The service ${interfaceId} failed`, error);
      complaints.push(`${interfaceId}: ${(error as Error).message}`);
    }
    const errorCode = error instanceof Refusal ? error.code : 'REX_0';
    return {
      fernlightHeader: { ...header, status: 'failure' },
      fernlightBody: {},
      fernlightErrors: [{ errorCode, errorMessage: (error as Error).message }],
    };
  }
}

const balancesOf = ({ ledger }: Phone): string => ledger.map(({ balance }) => balance).join();

function serve(service: Services[string] | undefined, body: unknown, phone: Phone, fault?: Fault): unknown {
  if (typeof fault === 'object' && 'code' in fault) return refuse(fault.code, fault.message);
  if (typeof fault === 'object' && 'body' in fault) return fault.body;
  return service ? service(body, phone) : refuse('VYL-FM-EX-017', 'No such service');
}
