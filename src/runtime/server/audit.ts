import { fernlight, publish } from '../namespace.ts';
import { retrieve, store } from '../store.ts';
import { isNull } from '../values.ts';
import type { BankRequest } from './request.ts';
import { sendOwn } from './send.ts';

/** A timed event: a page shown, a request answered. */
interface AuditEvent {
  action: string;
  startTime: string;
  endTime: string;
  field1?: string;
  field2?: string;
  field3?: string;
  field4?: string;
  field5?: string;
}

const fields = ['field1', 'field2', 'field3', 'field4', 'field5'] as const;

/** What a record holds, in its order. */
const recordMembers = [
  'appId',
  'sessionId',
  'deviceId',
  'action',
  'userId',
  ...fields,
  'startTimeStamp',
  'endTimeStamp',
];

/** Closes the timed event that began when a page or a sub-screen was asked for. */
function callScreenAudit(type: string, screenId: string): void {
  const { plugin, server } = fernlight;
  const action = type === 'DIV' ? 'SCREEN' : 'MAINSCREEN';
  const start = retrieve(action);
  if (isNull(start)) return;
  server.auditLog(action, start, plugin.sysDateTime(), screenId);
  store(action, '');
}

/** Records an event, if the bank wants an audit trail. */
function auditLog(event: AuditEvent): void {
  const { data, plugin, util } = fernlight;
  if (plugin.auditReqd() !== 'Y') return;
  const record = [
    plugin.appId(),
    retrieve('SERVER.SESSIONID'),
    plugin.deviceId(),
    event.action,
    retrieve('USERID'),
    ...fields.map((field) => event[field]),
    event.startTime,
    event.endTime,
  ];
  const text = record.map((value) => value ?? '').join(util.tokenelement);
  const trail = retrieve(data.auditLogKey);
  store(data.auditLogKey, isNull(trail) ? text : trail + data.logSeperator + text);
}

/** Sends the trail to the bank and drops what has arrived there. */
function persistAuditLog(): void {
  const { data, plugin, util } = fernlight;
  const trail = retrieve(data.auditLogKey);
  if (plugin.auditReqd() !== 'Y' || isNull(trail)) return;
  const records = trail.split(data.logSeperator).map((record) => {
    const values = record.split(util.tokenelement);
    return Object.fromEntries(recordMembers.map((member, index) => [member, values[index]]));
  });
  sendTrail({ fernlightAuditLogRequest: records }, ({ status }) => {
    // A logout may have emptied the trail by now.
    const now = retrieve(data.auditLogKey) ?? '';
    if (status === 'success') store(data.auditLogKey, now.slice(trail.length + data.logSeperator.length));
  });
}

export function sendTrail(body: object, answered: BankRequest['answered']): void {
  sendOwn({
    service: 'fernlightAuditLog',
    screenId: 'auditlog',
    name: 'fernlightAuditLog',
    reply: 'fernlightAuditLog_Res',
    callId: 'SERVERCALL',
    body,
    answered,
  });
}

const util = { callScreenAudit, auditLog, persistAuditLog, tokenelement: '\u001f' };
const server = {
  auditLog: (action: string, startTime: string, endTime: string, ...values: string[]): void => {
    const named = Object.fromEntries(fields.map((field, index) => [field, values[index]]));
    fernlight.util.auditLog({ action, startTime, endTime, ...named });
  },
  /** Events that a session has begun end with it. */
  clearAuditDetails: (): void => {
    for (const action of ['MAINSCREEN', 'SCREEN', 'SERVER'] as const) store(action, '');
  },
};
const data = { auditLogKey: 'AUDITLOG' as const, logSeperator: '\u001e' };
publish(fernlight.util, util);
publish(fernlight.server, server);
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
  interface Server extends Published<typeof server> {}
  interface Data extends Published<typeof data> {}
}
