import type { Judged } from '../../bank/authorisation.ts';
import type { ChangeService, Verdict } from '../../bank/service.ts';
import { askTextService } from '../../bank/textOtp.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { ofPage } from '../../shell/leaving.ts';
import { convertStringToBase64 } from '../../shell/texts.ts';
import { finishPage } from '../../shell/way.ts';
import { type Outcome, wrongMpin } from '../authorise/outcome.ts';
import { sendOrder } from '../authorise/sendOnce.ts';
import { stopCountDown } from '../countdown/countdown.ts';
import { startTries } from '../otpSheet/tries.ts';
import { paintResult } from '../result/result.ts';
import { offerAgain } from '../result/tryAgain.ts';
import type { Row } from '../rows/rows.ts';
import { checkSecrets } from '../rules/secrets.ts';
import { defineTextOtp } from '../textOtp/textOtp.ts';
import { otpForm, tokenForm } from './ids.ts';

interface TpinOrder {
  /** The screen's views: "confirm", from which the customer comes, the `TpinView` as "authorise", and "result". */
  views: { show(name: string): void };
  service: ChangeService;
  /** What the service gets besides the customer and the proof. */
  request(): object;
  /** What the result view shows. */
  titles: Record<Verdict, string>;
  rows(): Row[];
  /** Runs before that view opens. */
  answered?(outcome: Outcome): void;
}

/** The bank's names for the proof, in this order. What the customer wasn't asked for is sent as an empty text. */
const proofFields = { RsaPin: 'tpinVal', RsaPasscode: 'rsaCodeVal', Otp: 'otpval', PinNo: 'pinVal' };

/** Customers with a hardware token get no OTP. */
const hasToken = (): boolean => Qzr.custDetails.otpMode.startsWith('RSA-');

const current = ofPage<{ submit(): void }>();

/**
 * Lets the customer confirm a payment of the older kind: with an OTP and the TPIN, which is the MPIN, or with a
 * hardware token. The order is sent once.
 */
export function confirmWithTpin(order: TpinOrder): { start(): void; leave(): void } {
  const { views, service } = order;

  const otp = defineTextOtp({
    service: askTextService,
    recipient() {
      const { custId, mobNo, eMail, otpMode } = Qzr.custDetails;
      return { custId, mobileNo: mobNo, eMail, mode: otpMode };
    },
    sent: open,
    failed(code) {
      if (code !== 'PLQ-NETWORKERROR') leave();
    },
  });

  function start(): void {
    startTries();
    if (hasToken()) open();
    else void otp.request();
  }

  function open(): void {
    current.value = { submit };
    showIf(hasToken(), tokenForm);
    showIf(!hasToken(), otpForm);
    emptyProof();
    views.show('authorise');
  }

  function leave(): void {
    stopCountDown();
    emptyProof();
    views.show('confirm');
  }

  async function submit(): Promise<void> {
    if (!isProofComplete()) return;
    const body = { twoFactorAuthReq: { ...readProof(), ...customer(), ...order.request() } };
    emptyProof();
    const rules = { kind: 'money', titles: order.titles, callId: 'TransferAuth' } as const;
    const answered = await sendOrder(service, body, rules);
    if (!answered) return;
    const { reply, ...outcome } = answered;
    const { verdict, reason, reference, time } = outcome;
    if (reason === wrongMpin) {
      const { twoFactorAuthRes, loginResponse } = reply as Judged;
      fernlight.app.common.mpinFailureHandle(twoFactorAuthRes?.loginResponse || loginResponse, '');
    } else {
      stopCountDown();
      if (verdict !== 'failure' || outcome.isPaid) {
        finishPage();
        offerAgain();
      }
      order.answered?.(outcome);
      paintResult({
        verdict,
        title: order.titles[verdict],
        reference,
        time,
        reason: verdict === 'failure' ? reason : '',
        rows: order.rows(),
      });
      views.show('result');
    }
  }

  return { start, leave };
}

function isProofComplete(): boolean {
  const { mpin, otp, raspasscode } = QzrPattern;
  return checkSecrets(
    hasToken()
      ? [
          ['tpinVal', 'RSA PIN', mpin],
          ['rsaCodeVal', 'RSA passcode', raspasscode],
        ]
      : [
          ['otpval', 'OTP', otp],
          ['pinVal', 'TPIN', mpin],
        ],
  );
}

function readProof(): Record<string, string> {
  const proof = Object.entries(proofFields).map(([name, id]) => [name, typedIn(id)]);
  const { PinNo, ...others } = Object.fromEntries(proof);
  return { ...others, PinNo: convertStringToBase64(PinNo) };
}

function emptyProof(): void {
  for (const id of Object.values(proofFields)) {
    (document.getElementById(id) as HTMLInputElement).value = '';
  }
}

function customer(): object {
  const { custId, userId, mobNo, eMail, otpMode } = Qzr.custDetails;
  return { CustId: custId, UserId: userId, MobileNo: mobNo, Email: eMail, OtpMode: otpMode };
}

publish(fernlight.app, { submitTwoFactorAuth: (): void => current.value?.submit() });
