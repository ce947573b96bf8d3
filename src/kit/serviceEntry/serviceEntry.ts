import type { Service } from '../../bank/service.ts';
import { reportStep } from '../../shell/analytics.ts';
import type { ScreenWith } from '../../shell/navigation/given.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { type CallOptions, callBank, type Notice } from '../../shell/requests/callBank.ts';

/** A service that a menu offers: what the bank is asked before its screen opens. */
type ServiceEntry<Request extends object, Answer, Given> = Inquiry<Request, Answer> &
  // What the screen is opened with, if anything.
  ({ screen: ScreenId } | { screen: ScreenWith<Given>; given: (answer: Answer) => Given });

interface Inquiry<Request extends object, Answer> {
  /** Reported when the customer taps it. */
  event?: [screen: string, event: string];
  service: Service<Request, Answer>;
  body?: NoInfer<() => Request>;
  options?: CallOptions;
  /** Why the customer can't use the service, going by the bank's answer. The screen then stays closed. */
  refuse?: (answer: Answer) => Notice | string | undefined;
  /** Something that customers should know before the screen opens. */
  notice?: (answer: Answer) => string | undefined;
  keep?: (answer: Answer) => void;
}

/** Asks the bank, and opens the service's screen or says why not. */
export async function openService<const Request extends object, Answer, Given>(
  entry: ServiceEntry<Request, Answer, Given>,
): Promise<void> {
  const { event, service, body = () => ({}) as Request, options } = entry;
  if (event) reportStep(...event);
  const answer = await callBank(service, body(), options);
  if (!answer) return;
  const refusal = entry.refuse?.(answer);
  if (refusal) {
    await tell(...(typeof refusal === 'string' ? (['PLQ-INFORMATION', refusal] as const) : refusal));
    return;
  }
  entry.keep?.(answer);
  const notice = entry.notice?.(answer);
  if (notice) await tell('PLQ-INFORMATION', notice);
  if ('given' in entry) entry.screen.open(entry.given(answer));
  else openScreen(entry.screen);
}
