import type { Service } from '../../bank/service.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { type CallOptions, callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';

/** A service that a menu offers: what the bank is asked before its screen opens. */
// biome-ignore lint/suspicious/noExplicitAny: every service has a request and a reply of its own shape.
interface ServiceEntry<Request extends object = any, Answer = any> {
  /** Reported when the customer taps it. */
  event?: [screen: string, event: string];
  service: string | Service<Request, Answer>;
  body?: () => Request;
  options?: CallOptions;
  /** Why the customer can't use the service, going by the bank's answer. The screen then stays closed. */
  refuse?: (answer: Answer) => string | undefined;
  /** Something that he should know before the screen opens. */
  notice?: (answer: Answer) => string | undefined;
  /** Keeps the answer for the screen. */
  keep?: (answer: Answer) => void;
  screen: string;
  animation?: number;
}

/** Asks the bank, and opens the service's screen or says why not. */
export function openService<Request extends object, Answer>(
  entry: ServiceEntry<Request, Answer> & { service: Service<Request, Answer> },
): Promise<void>;
export function openService(entry: ServiceEntry): Promise<void>;
export async function openService(entry: ServiceEntry): Promise<void> {
  const { event, service, body = () => ({}), options, screen, animation = 9 } = entry;
  if (event) reportStep(...event);
  const answer = await callBank(service as Exclude<typeof service, string>, body(), options);
  if (!answer) return;
  const refusal = entry.refuse?.(answer);
  if (refusal) {
    await tell('PLQ-INFORMATION', refusal);
    return;
  }
  entry.keep?.(answer);
  const notice = entry.notice?.(answer);
  if (notice) await tell('PLQ-INFORMATION', notice);
  fernlight.util.launchScreen(screen, animation);
}
