/*
 * Sends faked bank replies through callBank and checks the message shown, the busy indicator, the
 * answer and the callbacks. The helper send replaces the loader, the message display and the
 * bank's answer, makes one call and returns what it recorded. The builders failure and business
 * make the two kinds of bad reply, one at the level of the request and one inside a successful
 * answer. The fakes sit on shared objects and stay until replaced, so the calls have to run one
 * after another.
 */
import { expect, test } from '@playwright/test';
import { fernlight, loader } from '../../src/runtime/namespace.ts';
import '../../src/runtime/messages.ts';
import { codes, meant, type Reason, reasonOf, remarkOf, vouchedReasonOf } from '../../src/bank/answers.ts';
import type { Notice, Said, Service } from '../../src/bank/service.ts';
import type { ServerError } from '../../src/runtime/server/request.ts';
import { tell } from '../../src/shell/question.ts';
import { type CallOptions, type Cause, callBank } from '../../src/shell/requests/callBank.ts';
import { answerDirectly } from '../requests.ts';

type Reply = [status: string, errors?: ServerError[], body?: unknown];
/**
 * These two describe the service and go into the first argument of callBank, the rest into the
 * options of the single call.
 */
type RowRules = 'failure' | 'says';

/** Sends a request that the bank answers like this, and returns what the customer saw. */
async function send(
  reply: Reply,
  { failure, says, ...options }: Omit<CallOptions, RowRules> & Pick<Service<object, never>, RowRules>,
) {
  const [status, errors = [], body] = reply;
  // Each call of afterFailure appends to after, so a second one would give leftleft and fail the
  // comparison.
  const seen = { shown: [] as string[], busy: [] as boolean[], after: '' };
  loader.startLoader = () => seen.busy.push(true);
  // This records false only if ploader is set by the time of the stop; otherwise the list ends in
  // true and the case fails.
  loader.stopLoader = () => seen.busy.push(!globalThis.ploader);
  fernlight.util.displayMessage = (code: string, text?: unknown, read?: unknown) => {
    seen.shown.push(typeof text === 'string' ? `${code}: ${text}` : code);
    // No message may appear while the indicator runs. An empty list counts as idle, since a
    // background call doesn't start it.
    expect(seen.busy.at(-1) ?? false).toBe(false);
    (read as () => void)();
  };
  answerDirectly(() => ({ status, errors, body }));
  const answer = await callBank(
    { name: 'Some_Req', failure, says },
    {},
    { afterFailure: () => (seen.after += 'left'), ...options },
  );
  return { ...seen, answer };
}

/**
 * The second error is there to be passed over: X leads to the general message although
 * VYL-FM-EX-017 has one of its own. It also keeps the rule single from applying, which needs an
 * error that is alone.
 */
const failure = (errorCode: string, errorMessage = 'Own words'): Reply => [
  'failure',
  [{ errorCode, errorMessage }, { errorCode: 'VYL-FM-EX-017' }],
];
/**
 * The request itself succeeds here and the refusal lies in the body, so it takes the says rule of
 * the service to find it.
 */
const business = (errorCode: string, errorMessage?: string): Reply => [
  'success',
  [],
  { res: { statusCode: '1', errorCode, errorMessage } },
];
interface Answer {
  res: Reason & { statusCode: string };
}
/** A service whose refusals are read like this. */
const refusing = (reason: typeof reasonOf) => ({
  says: ({ res }: Answer) => ({ verdict: meant(res.statusCode, codes), ...reason(res) }),
});
/**
 * Without options a case shows the default messages. The rule any replaces those for a reply of
 * failure, with or without an error code, but not for servererror. A reason found in the body wins
 * over any: Closed today is shown, not Off. For a refusal in a good reply, the code X keeps the
 * bank's text under reasonOf and remarkOf, while vouchedReasonOf drops Stack trace for the general
 * message.
 */
const cases: [reply: Reply, shown: string, options?: Parameters<typeof send>[1]][] = [
  [['servererror'], 'PLQ-NETWORKERROR'],
  [['failure'], 'PLQ-NETWORKERROR'],
  [['maintenance'], 'PLQ-NETWORKERROR'],
  [['maintenance'], 'PLQ-ERROR: Closed', { failure: { otherStatus: ['PLQ-ERROR', 'Closed'] } }],
  [failure('REX_0'), 'QZR-REX-0'],
  [failure('VYL-FM-EX-017'), 'VYL-FM-EX-017'],
  [failure('VYL-FM-EX-038'), 'QZR-LOGIN-TECH'],
  [failure('X'), 'QZR-LOGIN-TECH'],
  [failure('X'), 'PLQ-ERROR: Own words', { failure: { otherCode: 'own text' } }],
  [failure('X', ''), 'PLQ-NETWORKERROR', { failure: { any: 'own text', withoutText: ['PLQ-NETWORKERROR'] } }],
  [failure('REX_0'), 'PLQ-ERROR: Off', { failure: { any: ['PLQ-ERROR', 'Off'] } }],
  [['failure'], 'PLQ-ERROR: Off', { failure: { any: ['PLQ-ERROR', 'Off'] } }],
  [['servererror'], 'PLQ-NETWORKERROR', { failure: { any: ['PLQ-ERROR', 'Off'] } }],
  [failure('REX_0'), 'QZR-REX-0', { failure: { single: 'own text' } }],
  [
    ['failure', [{ errorCode: 'REX_0', errorMessage: 'Sole' }]],
    'PLQ-ERROR: Sole',
    { failure: { single: 'own text' } },
  ],
  [failure('TIMED-OUT'), 'PLQ-ERROR: Own words', { failure: { codes: { 'TIMED-OUT': 'own text' } } }],
  [
    ['failure', [{ errorCode: 'REX_0' }], { why: 'Closed today' }],
    'PLQ-ERROR: Closed today',
    { failure: { reason: 'why' } },
  ],
  [
    ['failure', [], { why: 'Closed today' }],
    'PLQ-ERROR: Closed today',
    { failure: { reason: 'why', any: ['PLQ-ERROR', 'Off'] } },
  ],
  [
    ['failure', [{ errorCode: 'REX_0' }], { code: 'A2' }],
    'PLQ-ERROR: No such number',
    { failure: { reason: ({ code }) => (code === 'A2' ? ['PLQ-ERROR', 'No such number'] : undefined) } },
  ],
  [business('VYL-ACTIONS-INFO', 'Already done'), 'PLQ-INFORMATION: Already done', refusing(reasonOf)],
  [business('VYL-ACTIONS-ERR', 'Not you'), 'PLQ-ERROR: Not you', refusing(reasonOf)],
  [business('X', 'Try later'), 'PLQ-ERROR: Try later', refusing(reasonOf)],
  [business('X', 'Try later'), 'PLQ-INFORMATION: Try later', refusing(remarkOf)],
  [business('X', 'Stack trace'), 'QZR-LOGIN-TECH', refusing(vouchedReasonOf)],
  [business('VYL-ACTIONS-ERR'), 'QZR-LOGIN-TECH', refusing(reasonOf)],
  // An answer that the service isn't known to give is no success.
  [['success', [], { res: { statusCode: '7' } }], 'QZR-LOGIN-TECH', refusing(reasonOf)],
  [
    ['success', [], { res: { statusCode: '7', errorMessage: 'Pledged' } }],
    'PLQ-ERROR: Pledged',
    refusing(reasonOf),
  ],
  [['success'], 'QZR-LOGIN-TECH', refusing(reasonOf)],
  [
    ['success', [], { status: 'failure', ErrorMessage: 'Not on Sundays' }],
    'PLQ-ERROR: Not on Sundays',
    refusing(reasonOf),
  ],
];

test('whatever goes wrong, the customer is free again, knows why and moves on', async () => {
  for (const [reply, shown, options] of cases) {
    const name = JSON.stringify([reply, options]);
    const seen = await send(reply, options ?? {});
    expect(seen, name).toMatchObject({ shown: [shown], busy: [true, false], after: 'left' });
    expect(seen.answer, name).toBeUndefined();
  }
});

test('a caller learns why there is no good reply, whatever the customer reads', async () => {
  const own: Notice = ['PLQ-ERROR', 'Own words'];
  const empty = { says: (): Said => ({ verdict: 'empty', notice: own }) };
  // The cause depends on the rules as well as on the reply: REX_0 is unavailable by default but
  // technical once any rewrites its message. A refusal without words is technical too, and with
  // words it is refused.
  const cases: [cause: Cause, reply: Reply, options?: Parameters<typeof send>[1]][] = [
    ['unreachable', ['servererror'], { failure: { network: own } }],
    ['unreachable', ['failure'], { failure: { any: own } }],
    ['unavailable', failure('REX_0')],
    ['stopped', failure('X'), { failure: { otherCode: 'own text' } }],
    ['stopped', ['failure', [{ errorCode: 'REX_0' }], { why: 'Closed' }], { failure: { reason: 'why' } }],
    ['technical', failure('REX_0'), { failure: { any: own } }],
    ['technical', business('X'), refusing(reasonOf)],
    ['refused', business('X', 'Try later'), refusing(reasonOf)],
    ['empty', ['success'], empty],
  ];
  for (const [cause, reply, options] of cases) {
    const causes: Cause[] = [];
    await send(reply, { ...options, afterFailure: (met) => causes.push(met) });
    expect(causes, JSON.stringify([reply, options])).toEqual([cause]);
  }
});

test('failures that are not worth a message end the busy state without one', async () => {
  const quiet = { shown: [], answer: undefined };
  expect(await send(failure('X'), { silent: true })).toMatchObject({ ...quiet, busy: [true, false] });
  expect(await send(['servererror'], { background: true })).toMatchObject({ ...quiet, busy: [] });
  let empty = 0;
  // An empty result isn't a failure here, so afterFailure stays uncalled. VYL-FM-EX-038 counts as
  // one by itself, the other code through the rule in failure that looks at the text.
  for (const none of [failure('VYL-FM-EX-038'), failure('0', 'Nothing here')]) {
    const seen = await send(none, {
      noRecords: () => empty++,
      failure: { noRecords: (text) => text === 'Nothing here' },
    });
    expect(seen).toMatchObject({ ...quiet, busy: [true, false], after: '' });
  }
  expect(empty).toBe(2);

  let unknown = 0;
  // None of these replies carries an error code, and for them lost is called in place of a
  // message. A reply with a code, as at the end of this test, is told to the customer as usual.
  for (const reply of [['servererror'], ['failure'], ['maintenance']] as Reply[]) {
    expect(await send(reply, { lost: () => unknown++ })).toMatchObject({ ...quiet, busy: [true, false] });
  }
  expect(unknown).toBe(3);
  expect(await send(failure('X'), { lost: () => unknown++ })).toMatchObject({ shown: ['QZR-LOGIN-TECH'] });
});

test('the indicator stays only for a call that follows', async () => {
  const body = { res: { statusCode: '0', id: 7 } };
  expect(await send(['success', [], body], refusing(reasonOf))).toMatchObject({
    answer: body,
    busy: [true, false],
    shown: [],
  });
  // With more, a good reply leaves the indicator on for the next call to end; after a failure no
  // call follows, so it stops.
  expect(await send(['success', [], body], { more: true })).toMatchObject({ answer: body, busy: [true] });
  expect(await send(['failure'], { more: true })).toMatchObject({ busy: [true, false] });
});

test("the bank's records have an ID for every request", async () => {
  // A missing callId falls back to the name of the request, but an empty one doesn't: it becomes
  // SERVERCALL. The ID in the header and the one beside it must agree.
  const cases: [callId: string | undefined, id: string][] = [
    [undefined, 'Some_Req'],
    ['Launch', 'Launch'],
    ['', 'SERVERCALL'],
  ];
  for (const [callId, id] of cases) {
    const ids: unknown[] = [];
    answerDirectly(({ header, callId: known }) => {
      ids.push(header.requestID, known);
      return { body: {} };
    });
    await callBank({ name: 'Some_Req', callId }, {}, { background: true });
    expect(ids).toEqual([id, id]);
  }
});

test('an answer kept for all screens does not end the busy state of a page that has opened by then', async () => {
  const busy: boolean[] = [];
  loader.startLoader = () => busy.push(true);
  loader.stopLoader = () => busy.push(false);
  fernlight.data.opening = 1;
  answerDirectly(() => {
    // The number changes while the request is under way, as if another page had opened. The
    // indicator then belongs to that page, so no stop may follow the start.
    fernlight.data.opening = 2;
    return { body: {} };
  });
  await callBank({ name: 'Some_Req' }, {}, { anywhere: true });
  expect(busy).toEqual([true]);
});

test("a refusal without the bank's words is told in the app's", async () => {
  const shown: string[] = [];
  fernlight.util.displayMessage = (code: string) => shown.push(code);
  // The message for this code has no words of its own, just the mark for the bank's text. Without
  // that text it would say nothing, so the general code is shown.
  fernlight.data.messages = { 'PLQ-ERROR': { Message: '<#>', type: 'E' } };
  void tell('PLQ-ERROR', 'Not today');
  void tell('PLQ-ERROR', undefined);
  expect(shown).toEqual(['PLQ-ERROR', 'QZR-LOGIN-TECH']);
});
