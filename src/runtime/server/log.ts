import { fernlight, publish } from '../namespace.ts';
import { type OutsideText, retrieve } from '../store.ts';
import { sendOwn } from './send.ts';

/** From the gravest down: a level logs its own severity and all before it. */
const severities = ['FATAL', 'ERROR', 'WARN', 'INFO', 'DEBUG'];
const logged = new Set<string>();

function initLog(level: string): void {
  if (level === 'OFF') logged.clear();
  const last = level === 'ALL' ? severities.length - 1 : severities.indexOf(level);
  for (const severity of severities.slice(0, last + 1)) logged.add(severity);
}

/**
 * For containers; the app's own code has `reportFault`. Adds a message to the log, by its severity or the first letter
 * of that. A fatal one goes to the bank at once, or once the customer agrees.
 */
function debug(type: string, message: string): void {
  const mode = retrieve('FERNLIGHTSENDLOG');
  if (mode === 'N') return;
  const severity = severities.find((name) => type === name || type === name[0]);
  const isWanted = severity ? logged.has(severity) : (type === 'A' || type === 'ALL') && logged.size > 0;
  if (!isWanted || (severity === 'FATAL' && mode !== 'C' && mode !== 'Y')) return;
  const { data, util } = fernlight;
  data.logmessages = `${data.logmessages ?? ''}${message}~`;
  if (severity !== 'FATAL') return;
  if (mode === 'C') util.displayMessage('VYL-CNT-198', (agreed) => util.displayFatalLogMsgCB(agreed));
  else util.callSendLog();
}

/** Sends the newest messages, as many as the settings allow. */
function callSendLog(): void {
  const { data, server, user } = fernlight;
  const lines = (data.logmessages ?? '').split('~');
  // The last entry is an empty text.
  server.sendLog(lines.slice(-(Number(user.getLogLines) + 1)).join('~'));
}

function displayFatalLogMsgCB(agreed: boolean | string): void {
  if (agreed === true) fernlight.util.callSendLog();
}

function sendLog(error: string): void {
  const isEmpty = (key: OutsideText) => [undefined, '', 'null'].includes(retrieve(key));
  const isUnknown = isEmpty('SERVER.SESSIONID') && isEmpty('SERVER.REQUESTKEY');
  sendOwn({
    service: 'fernlightErrorLogging',
    screenId: 'serverScr',
    name: 'fernlightErrorLogging',
    reply: 'fernlightErrorLogging_Res',
    callId: 'SERVERCALL',
    header: isUnknown ? { userId: 'SYSTEM_LOG' } : {},
    body: { fernlightErrorLoggingRequest: { error } },
    // Nobody waits for it, and a log that could not be sent is not worth a message.
    answered: () => {},
  });
}

const util = { initLog, debug, callSendLog, displayFatalLogMsgCB };
const server = { sendLog };
publish(fernlight.util, util);
publish(fernlight.server, server);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
  interface Server extends Published<typeof server> {}
  interface Data {
    /** The debug log: each message ends with "~". */
    logmessages?: string;
  }
}
