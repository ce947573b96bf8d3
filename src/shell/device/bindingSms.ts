import type { SmsReport } from '../../bridge/services.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { asText } from '../../runtime/values.ts';
import { belongsTo } from '../session/owners.ts';
import { isIOS } from './device.ts';

/*
 * The SMS by which the bank learns that a SIM is in this phone. The container reports on it any number of
 * times: sent, then delivered, or never.
 */

export interface BindingSms {
  message: string;
  phoneNo: string;
  /** The SIM that sends it, if the phone tells its SIMs apart. */
  subscriptionId?: string | number;
}

/** How long a flow waits, in milliseconds, and how it reads an iPhone's reports. */
export interface SmsRules {
  /** From the first report to the failure of an SMS that is never delivered. */
  undelivered?: number;
  /** For the whole attempt, if that has its own limit. */
  patience?: number;
  /** False if only the bank says whether an iPhone's SMS has arrived. */
  judgesIos: boolean;
  /** How long the bank needs until it can find the SMS, if that isn't the usual time. */
  arrival?: typeof usualArrival;
}

/** "unconfirmed": an iPhone itself says that nothing was sent. "late": nobody knows, and the bank waits no longer. */
export type SmsOutcome = 'sent' | 'failed' | 'unconfirmed' | 'late';

/** The outcome that a report leads to, and after how long. Only a certain one is safe from later reports. */
interface Verdict {
  outcome: SmsOutcome;
  after: number;
  isCertain: boolean;
}

/** Until the bank can find an SMS that was sent, delivered, or sent by an iPhone. */
const usualArrival = { android10: 12_000, delivered: 13_000, ios: 20_000 };
const sentAfter = (after: number): Verdict => ({ outcome: 'sent', after, isCertain: true });
const failedNow: Verdict = { outcome: 'failed', after: 0, isCertain: true };

export function judgeReport(report: SmsReport, rules: SmsRules): Verdict | undefined {
  const { arrival = usualArrival } = rules;
  const isEmpty = Object.keys(report).length === 0;
  if (isEmpty && (!isIOS() || rules.judgesIos)) return undefined;
  if (!isIOS()) {
    if (report.isAndroid10Above) return sentAfter(arrival.android10);
    if (report.status_code === 'DELIVERED') return sentAfter(arrival.delivered);
    return rules.undelivered ? { outcome: 'failed', after: rules.undelivered, isCertain: false } : undefined;
  }
  // Since version 17 iPhones know whether the customer has sent the SMS.
  const knows = rules.judgesIos && Number.parseFloat(report.iOS_VERSION ?? '') >= 17;
  const status = asText(report.UPI_STATUS);
  if (!knows || status === '1') return sentAfter(arrival.ios);
  return status === '' ? undefined : { outcome: 'unconfirmed', after: 0, isCertain: true };
}

/** Phones have many words for a failure. */
export const judgeFailure = ({ judgesIos, arrival = usualArrival }: SmsRules): Verdict =>
  isIOS() && !judgesIos ? sentAfter(arrival.ios) : failedNow;

/** For an SMS on which the phone never reports. On iOS, customers send it themselves, which takes longer. */
const silence = () => (isIOS() ? 120_000 : 45_000);

interface Attempt {
  take(verdict: Verdict | undefined): void;
  rules: SmsRules;
  sent(): void;
  stop(): void;
}

let attempt: Attempt | undefined;

/**
 * Sends the SMS. Returns once the bank can be asked about it, or once it is clear that it can't. `sent` runs when the
 * phone says that the SMS is on its way. A new attempt ends the previous one, which then never returns.
 */
export function sendBindingSms(sms: BindingSms, rules: SmsRules, sent: () => void): Promise<SmsOutcome> {
  stopBindingSms();
  return new Promise((resolve) => {
    let timer: ReturnType<typeof setTimeout>;
    let isDecided = false;
    let isAwaited = false;
    const stop = () => clearTimeout(timer);
    const endAfter = (after: number, outcome: SmsOutcome) => {
      stop();
      timer = setTimeout(() => {
        attempt = undefined;
        resolve(outcome);
      }, after);
    };
    const take = (verdict: Verdict | undefined) => {
      // A phone may say again and again that nothing is delivered yet: the first time counts.
      if (!verdict || isDecided || (isAwaited && !verdict.isCertain)) return;
      isDecided = verdict.isCertain;
      isAwaited = true;
      endAfter(verdict.after, verdict.outcome);
    };
    attempt = { take, rules, sent, stop };
    const { patience } = rules;
    endAfter(patience ?? silence(), patience ? 'late' : 'failed');
    hand(sms);
  });
}

/** For a customer who has left, or begins again. */
export function stopBindingSms(): void {
  attempt?.stop();
  attempt = undefined;
}

belongsTo('customer', { forget: stopBindingSms });

function hand({ subscriptionId, ...sms }: BindingSms): void {
  const request = {
    ...sms,
    time: '7',
    successCallback: 'fernlight.app.common.sendSMSSuccess',
    failureCallback: 'fernlight.app.common.sendSMSFailure',
  };
  if (subscriptionId !== undefined) fernlight.plugin.sendSMSBySId({ ...request, subscriptionId });
  else fernlight.plugin.smsSend({ ...request, type: isIOS() ? 'UI' : 'BG' });
}

function sendSMSSuccess(report: SmsReport = {}): void {
  if (!attempt) return;
  const verdict = judgeReport(report, attempt.rules);
  if (!isIOS() || verdict?.outcome === 'sent') attempt.sent();
  attempt.take(verdict);
}

function sendSMSFailure(): void {
  if (!attempt) return;
  const verdict = judgeFailure(attempt.rules);
  if (verdict.outcome === 'sent') attempt.sent();
  attempt.take(verdict);
}

publish(fernlight.app.common, { sendSMSSuccess, sendSMSFailure });
