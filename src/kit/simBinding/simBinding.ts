import { watchScreen } from '../../runtime/loader/watch.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { busyWhile } from '../../shell/busy.ts';
import {
  type BindingSms,
  type SmsOutcome,
  type SmsRules,
  sendBindingSms,
  stopBindingSms,
} from '../../shell/device/bindingSms.ts';
import { isIOS } from '../../shell/device/device.ts';
import {
  findObstacle,
  type MobileDataSetting,
  noSim,
  type SimRecord,
  unknownSim,
} from '../../shell/device/sims.ts';
import { tell } from '../../shell/question.ts';
import type { Notice } from '../../shell/requests/callBank.ts';
import { markStep } from '../steps/steps.ts';
import { defineViews } from '../views/views.ts';
import { sending, simSteps, verification } from './steps.ts';

/** What differs between the screens that bind a SIM. */
export interface SimFlow {
  record(): SimRecord;
  /** Name of the bank's setting that forbids Wi-Fi on iOS. */
  mobileDataOnly: MobileDataSetting;
  rules: SmsRules;
  /** Tells the bank which SIM was chosen. Returns the SMS that the bank needs, or undefined if it refuses. */
  report(): Promise<BindingSms | undefined>;
  /** Asks the bank whether the SMS has arrived. */
  verify(): Promise<boolean>;
  /** Leads on with the bound SIM. */
  proceed(): void;
  /** Why no SMS was sent, if the customer has kept the phone from it. */
  interruption?(): Notice | undefined;
  /** Leads out if no SMS was sent. */
  leave(): void;
  back(): void;
}

export const tooLong: Notice = ['PLQ-INFORMATION', 'Sim Binding Process taken long time, Please try again'];

const failures: Record<Exclude<SmsOutcome, 'sent'>, Notice> = {
  failed: ['PLQ-ERROR-001', 'Unable to Send SMS , Please try again.'],
  unconfirmed: ['PLQ-INFORMATION', 'SMS sent verification failed.'],
  late: tooLong,
};

/** Lets the customer choose a SIM and binds it. A screen makes one at every opening. */
export function defineSimBinding(flow: SimFlow) {
  // Not in `open`: a quick customer taps before the page has come to rest.
  stopBindingSms();
  const views = defineViews({ choice: { back: flow.back }, progress: { back: flow.back } });

  function open(): void {
    const { simPermission, simDetails = [] } = flow.record();
    const names = simPermission === 'Y' ? simDetails.slice(0, 2).map(({ displayName }) => displayName) : [];
    names.forEach((name, index) => {
      const number = names.length > 1 ? `SIM ${index + 1}` : 'SIM';
      // Not every SIM has a name.
      optionOf(index).querySelector('.choice-text')!.textContent = [number, name].filter(Boolean).join(' - ');
    });
    optionOf(1).classList.toggle('dispnone', names.length < 2);
    if (isIOS()) {
      hide('sim');
      show('sim_ios');
    }
  }

  async function choose(): Promise<void> {
    const record = flow.record();
    const chosen = document.querySelector<HTMLInputElement>('#sim input:checked');
    record.selectedSimInfo =
      record.simPermission === 'Y' ? record.simDetails?.[Number(chosen?.value)] : unknownSim();
    if (!record.selectedSimInfo) {
      await tell(...noSim);
      return;
    }
    const obstacle = await busyWhile(findObstacle(record, flow.mobileDataOnly));
    // The customer can choose the other SIM, or solve the problem with this one.
    if (obstacle) await tell(...obstacle);
    else await bind();
  }

  async function bind(): Promise<void> {
    views.show('progress');
    // An earlier try may have left its marks.
    for (const { id, label } of simSteps) markStep(id, 'waiting', label);
    markStep(sending, 'now');
    const sms = await flow.report();
    if (!sms) {
      views.show('choice');
      return;
    }
    const hasLeft = watchScreen();
    const sent = sendBindingSms(sms, flow.rules, () => {
      markStep(sending, 'done', 'SMS Sent');
      markStep(verification, 'now');
    });
    const outcome = await busyWhile(sent);
    if (hasLeft()) return;
    if (outcome === 'sent') {
      await verify();
      return;
    }
    markStep(sending, 'failed', 'SMS Sending Failed');
    markStep(verification, 'failed', 'SMS Verification Failed');
    await tell(...(flow.interruption?.() ?? failures[outcome]));
    flow.leave();
  }

  async function verify(): Promise<void> {
    if (await flow.verify()) {
      markStep(verification, 'done', 'SMS Verified');
      flow.proceed();
    } else {
      views.show('choice');
    }
  }

  return { open, choose, back: views.back };
}

function optionOf(index: number): HTMLElement {
  return document.getElementById(`sim${index}`)!.closest('label')!;
}
