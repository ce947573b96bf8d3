/*
 * Runs the audit trail and the log without a browser page: `answerDirectly` hands each request to
 * a function that puts it into `sent` and replies with an empty object. The tests switch the
 * behaviour through stored values and then count and read what was sent.
 */
import { expect, test } from '@playwright/test';
import '../../src/bridge/facts.ts';
import { fernlight } from '../../src/runtime/namespace.ts';
import '../../src/runtime/server/audit.ts';
import '../../src/runtime/server/log.ts';
import type { BankRequest } from '../../src/runtime/server/request.ts';
import { store } from '../../src/runtime/store.ts';
import { answerDirectly } from '../requests.ts';

const { user, util } = fernlight;

let sent: BankRequest[] = [];

test.beforeEach(() => {
  sent = [];
  answerDirectly((request) => {
    sent.push(request);
    return {};
  });
});

test('timed events are recorded when the bank wants them, and leave the phone once they are sent', () => {
  const open = () => {
    store('MAINSCREEN', '2026-01-31 09:07:04.005');
    util.callScreenAudit('PAGE', 'Cards');
    util.callScreenAudit('PAGE', 'Loans');
  };
  open();
  util.persistAuditLog();
  expect(sent).toEqual([]);

  store('AUDITLOGREQUIRED', 'Y');
  open();
  open();
  // Two rounds with four audits give one request of two records, the first for Cards. The second
  // call must send nothing, or `sent` would hold two.
  util.persistAuditLog();
  util.persistAuditLog();
  expect(sent).toHaveLength(1);
  const [record, ...more] = sent[0].body.fernlightAuditLogRequest;
  expect(more).toHaveLength(1);
  expect(record).toMatchObject({ action: 'MAINSCREEN', field1: 'Cards', field2: '', userId: '' });
  expect(record.startTimeStamp).toBe('2026-01-31 09:07:04.005');
});

test('the log keeps what its level asks for and sends the newest messages', () => {
  user.getLogLines = '2';
  store('FERNLIGHTSENDLOG', 'Y');
  util.initLog('WARN');
  for (const [type, message] of [
    ['E', 'one'],
    ['INFO', 'never'],
    ['WARN', 'two'],
    ['A', 'three'],
    ['F', 'four'],
  ]) {
    util.debug(type, message);
  }
  // INFO lies below WARN and is dropped, which leaves one, two, three and four. Of these the two
  // newest go out, in a single request.
  expect(sent.map(({ body }) => body)).toEqual([{ fernlightErrorLoggingRequest: { error: 'three~four~' } }]);
  expect(sent[0].header.userId).toBe('SYSTEM_LOG');

  let ask: ((agreed: boolean) => void) | undefined;
  util.displayMessage = (_code: string, answered?: unknown) => {
    ask = answered as typeof ask;
  };
  store('FERNLIGHTSENDLOG', 'C');
  util.debug('FATAL', 'five');
  // With C the log waits for the answer to the message, so the count stays at 1 until `ask` is
  // called with true.
  expect(sent).toHaveLength(1);
  ask?.(true);
  expect(sent).toHaveLength(2);
  store('FERNLIGHTSENDLOG', 'N');
  util.debug('FATAL', 'six');
  expect(sent).toHaveLength(2);
});
