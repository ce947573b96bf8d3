/*
 * Carries the app's requests to the middleware and returns each answer through one callback,
 * together with the record that the app sent along. A login with biometrics first has to pass the
 * state's settings; if it doesn't, the refusal is made up here and nothing is posted. Text
 * messages that come with an answer reach the phone through receiveSms.
 */
import { answers, callApp, later } from './answer.ts';
import { checkConfirmed } from './confirmed.ts';
import { receiveSms } from './sms.ts';
import { state } from './state.ts';

const middleware = '/middleware';

/** Carries a request to the bank. The record comes back with the answer, or with the news that there is none. */
async function carry(envelope: string, record: string): Promise<void> {
  const serverInfo = JSON.parse(record);
  checkConfirmed(envelope);
  const text = await post(envelope);
  if (text === undefined) {
    callApp('fernlight.plugin.nativeServerCallback', { response: null, serverInfo });
    return;
  }
  let response: unknown;
  try {
    response = JSON.parse(text);
  } catch {
    // Here the record's fields lie beside the error code, not under serverInfo as in the other
    // replies.
    callApp('fernlight.plugin.nativeServerCallback', { errorCode: 'VYL-CNT-234', ...serverInfo });
    return;
  }
  callApp('fernlight.plugin.nativeServerCallback', { response, serverInfo });
}

async function post(body: string): Promise<string | undefined> {
  if (state.flightMode) return undefined;
  try {
    const answer = await fetch(middleware, { method: 'POST', body });
    // The header holds a URI-encoded JSON list, and a missing header counts as an empty one. The
    // messages are delivered before the status is looked at, so they arrive even with an answer
    // that counts as none.
    const messages: string[] = JSON.parse(decodeURIComponent(answer.headers.get('x-sms') ?? '[]'));
    for (const message of messages) receiveSms('MAVROB', message);
    return answer.status === 200 ? await answer.text() : undefined;
  } catch {
    return undefined;
  }
}

/** A login without a PIN leaves the phone only when it recognises the customer. */
function logIn(envelope: string, record: string): void {
  const { isBiometric } = JSON.parse(envelope).fernlightBody.loginRequest;
  if (isBiometric !== 'Y' || (state.recognised && !state.leavesPrompt)) {
    void carry(envelope, record);
    return;
  }
  // A closed prompt wins over recognition: with leavesPrompt set, the result is CANCELLED even if
  // recognised is true.
  const result = state.leavesPrompt ? 'CANCELLED' : 'FAILED';
  const response = { fernlightHeader: { status: 'false' }, fernlightBody: { biometric: { result } } };
  later(() => callApp('fernlight.plugin.nativeServerCallback', { response, serverInfo: JSON.parse(record) }));
}

export const serverMembers = {
  nativeCallServer: carry,
  login: logIn,
  changePassword: carry,
  refreshServerNonce: answers<'refreshServerNonce'>(() => {
    if (state.flightMode) throw new Error('No connection');
    return { uniqueId: '', serverNonce: crypto.getRandomValues(new Uint32Array(4)).join('-') };
  }),
};
