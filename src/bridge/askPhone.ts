import { watchScreen } from '../runtime/loader/watch.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { isFromEndedSession, sessionMark } from '../runtime/server/mark.ts';
import type { OperationName } from './operations.ts';
import { handToPhone, type ReplyOf, type RequestOf } from './phone.ts';
import type { Refusal } from './services.ts';

type PhoneAnswer<Reply> = { ok: true; reply: Reply } | { ok: false; reply: Refusal };

/** Functions that wait for an answer, by the name under which the phone calls them. */
const answers: Record<string, (reply: unknown) => void> = {};
let asked = 0;

/**
 * What has been begun in the phone's own stores is finished, whoever is logged in by then and wherever he is. So is a
 * recording: nobody else would take it off the phone.
 */
const finished = new Set<OperationName>([
  'audio',
  'executeSql',
  'storeCredentialSecurely',
  'storeSecurely',
  'retrieveSecurely',
  'stopAppSwitchListener',
]);

/** Milliseconds for what the phone knows without asking the customer's permission. */
const usualPatience: Partial<Record<OperationName, number>> = {
  getIP: 3_000,
  device: 5_000,
  getSimStatus: 5_000,
  getAirplaneMode: 5_000,
  checkSIMAvailability: 30_000,
};

/**
 * Asks a service of the phone and waits for its one answer. Services that report again and again, such as
 * listeners, need functions with names of their own. An answer that comes after the end of its session is not heard,
 * nor is one that comes after the end of the screen that has asked; `anywhere` is for facts that are kept for all.
 * A service that waits for something out in the world may never answer: after its `patience`, in milliseconds, it has
 * refused.
 */
export function askPhone<Name extends OperationName>(
  operation: Name,
  request: RequestOf<Name>,
  {
    anywhere = finished.has(operation),
    patience = usualPatience[operation],
  }: { anywhere?: boolean; patience?: number } = {},
): Promise<PhoneAnswer<ReplyOf<Name>>> {
  asked += 1;
  const [done, failed] = [`done${asked}`, `failed${asked}`];
  const session = finished.has(operation) ? 0 : sessionMark();
  const hasLeft = anywhere ? () => false : watchScreen();
  return new Promise((resolve) => {
    const settle = (answer: PhoneAnswer<ReplyOf<Name>>) => {
      delete answers[done];
      delete answers[failed];
      if (!isFromEndedSession(session) && !hasLeft()) resolve(answer);
    };
    answers[done] = (reply) => settle({ ok: true, reply: (reply ?? {}) as ReplyOf<Name> });
    answers[failed] = (reply) => settle({ ok: false, reply: (reply ?? {}) as Refusal });
    const callbacks = {
      successCallback: `fernlight.plugin.answers.${done}`,
      failureCallback: `fernlight.plugin.answers.${failed}`,
    };
    const refuse = () => settle({ ok: false, reply: {} });
    if (!handToPhone(operation, { ...request, ...callbacks })) refuse();
    else if (patience) setTimeout(refuse, patience);
  });
}

publish(fernlight.plugin, { answers });
declare module '../runtime/namespace.ts' {
  interface Plugin {
    answers: typeof answers;
  }
}
