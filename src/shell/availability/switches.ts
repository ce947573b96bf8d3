import { type BlockParameter, fetchSwitches } from '../../bank/accounts.ts';
import { whileHere } from '../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { type CallOptions, callBank } from '../requests/callBank.ts';

/** A limit that is switched off doesn't count. */
const numberIn = (value: string): string => (Number(value) > 0 ? value : '');

/** Parameters that travel in the same list and set a value. */
const values: Record<string, (value: string) => void> = {
  STMT_DAYS: (days) => {
    Qzr.statementLimits.days = numberIn(days);
  },
  STMT_YEAR: (year) => {
    Qzr.statementLimits.year = numberIn(year);
  },
  SERVBLOCKMESG: (message) => {
    Qzr.blockmsg = message;
  },
};

/** The bank's latest switches. A phone keeps the app open for days, and each session begins with them. */
let latest: BlockParameter[] = [];

export function keepSwitches(parameters: BlockParameter[]): void {
  latest = parameters;
  restoreBlockList();
}

export function restoreBlockList(): void {
  Qzr.blocklistpage = [];
  Qzr.blocklistmsg = [];
  Qzr.blockmsg = '';
  values.STMT_DAYS('');
  values.STMT_YEAR('');
  for (const { PARAM_NAME: name, PARAM_VALUE: value, MESSAGE: message } of latest) {
    values[name]?.(value);
    if (value !== 'N') continue;
    Qzr.blocklistpage.push(name);
    Qzr.blocklistmsg.push(message ?? '');
  }
  Qzr.blockmsg ||= 'Currently the service is unavailable. Please try after sometime.';
}

export function isBlocked(name: string): boolean {
  return Qzr.blocklistpage.includes(name);
}

export const whyBlocked = (name: string): string =>
  Qzr.blocklistmsg[Qzr.blocklistpage.indexOf(name)] || Qzr.blockmsg;

export function tellBlocked(name: string): void {
  fernlight.util.displayMessage('PLQ-INFORMATION', whyBlocked(name));
}

/** Whether a service can be used. If the bank has switched it off, the customer is told why. */
export function isServiceOpen(name?: string): boolean {
  if (!name || !isBlocked(name)) return true;
  tellBlocked(name);
  return false;
}

/** Fetches the switches again, for all screens. If that fails, what was blocked stays blocked. */
export async function renewSwitches(options?: CallOptions): Promise<void> {
  const parameters = await callBank(fetchSwitches, {}, { silent: true, anywhere: true, ...options });
  if (parameters) keepSwitches(parameters);
}

/** Like `renewSwitches`, for a screen that depends on them. It only continues if the customer is still there. */
export const renewSwitchesHere = (): Promise<void> =>
  new Promise((resolve) => {
    void renewSwitches().then(whileHere(resolve));
  });

publish(fernlight.app, { getparam: renewSwitchesHere });
publish(fernlight.app.common, { displayblockmsg: tellBlocked });
