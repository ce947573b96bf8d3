import { fernlight, publish } from '../runtime/namespace';

export interface PhoneAnswer {
  /** Which of the two functions the container called. */
  ok: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: every service answers with fields of its own.
  reply: any;
}

type Operation = 'nativeServiceExt';

/** Functions that wait for an answer, by the name under which the container calls them. */
const phoneAnswers: Record<string, (reply: unknown) => void> = {};
let asked = 0;

/**
 * Asks the container for a service that answers once, and waits for the answer. Services that report again
 * and again need functions with names of their own.
 */
export function askPhone(operation: Operation, request: object): Promise<PhoneAnswer> {
  asked += 1;
  const names = { successCallback: `done${asked}`, failureCallback: `failed${asked}` };
  return new Promise((resolve) => {
    const answerWith = (ok: boolean) => (reply: unknown) => {
      for (const name of Object.values(names)) delete phoneAnswers[name];
      resolve({ ok, reply: reply ?? {} });
    };
    phoneAnswers[names.successCallback] = answerWith(true);
    phoneAnswers[names.failureCallback] = answerWith(false);
    fernlight.plugin[operation]({
      ...request,
      successCallback: `fernlight.app.phoneAnswers.${names.successCallback}`,
      failureCallback: `fernlight.app.phoneAnswers.${names.failureCallback}`,
    });
  });
}

const app = { phoneAnswers };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../runtime/namespace' {
  interface App extends Published {}
}
