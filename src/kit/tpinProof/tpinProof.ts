import type { Judged } from '../../bank/authorisation.ts';
import type { ChangeService } from '../../bank/service.ts';
import { askTextService } from '../../bank/textOtp.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { explainRefusedPin } from '../../shell/credentials/failures.ts';
import { convertStringToBase64 } from '../../shell/formats/texts.ts';
import { ofPage } from '../../shell/navigation/leaving.ts';
import { wrongMpin } from '../authorise/outcome.ts';
import { type Answered, sendOrder } from '../authorise/sendOnce.ts';
import { stopCountDown } from '../countdown/countdown.ts';
import { emptyField } from '../field/values.ts';
import type { Carrier } from '../order/order.ts';
import { startTries } from '../otpSheet/tries.ts';
import { readFields } from '../rules/rules.ts';
import { secretField } from '../rules/secrets.ts';
import { defineTextOtp } from '../textOtp/textOtp.ts';
import type { ViewOptions } from '../views/views.ts';
import { otpForm, tokenForm } from './ids.ts';

/** Customers with a hardware token get no OTP. */
const hasToken = (): boolean => Qzr.custDetails.otpMode.startsWith('RSA-');

const current = ofPage<{ submit(): void; leave(): void }>();

/** The panel's row in a screen's table of views. Without its header, an iPhone has no way back. */
export const tpinPanel: ViewOptions<never> = {
  title: 'Authorise',
  header: true,
  back: () => current.value?.leave(),
};

/**
 * For an order of the older kind, which the customer confirms with an OTP and the TPIN, which is the MPIN, or with a
 * hardware token: `service: withTpin(transferWithTpin)` in a flow whose page has a `TpinView`.
 */
export const withTpin =
  (service: ChangeService): Carrier =>
  (request, order) =>
    new Promise((resolve) => {
      const { views } = order;
      const from = views.front();
      const isOpen = () => views.front() === 'authorise';

      function open(): void {
        current.value = { submit, leave };
        showIf(hasToken(), tokenForm);
        showIf(!hasToken(), otpForm);
        emptyProof();
        views.show('authorise');
      }

      function leave(): void {
        if (isOpen()) views.show(from);
        end();
      }

      function end(answered?: Answered): void {
        stopCountDown();
        emptyProof();
        resolve(answered);
      }

      async function submit(): Promise<void> {
        const proof = readProof();
        if (!proof) return;
        const body = { twoFactorAuthReq: { ...proof, ...customer(), ...request } };
        emptyProof();
        const answered = await sendOrder(service, body, { ...order, callId: 'TransferAuth' });
        if (answered?.reason === wrongMpin) {
          const { twoFactorAuthRes, loginResponse } = answered.reply as Judged;
          void explainRefusedPin('mpin', twoFactorAuthRes?.loginResponse || loginResponse);
        } else if (answered) end(answered);
      }

      startTries();
      if (hasToken()) {
        open();
        return;
      }
      const otp = defineTextOtp({
        service: askTextService,
        recipient() {
          const { custId, mobNo, eMail, otpMode } = Qzr.custDetails;
          return { custId, mobileNo: mobNo, eMail, mode: otpMode };
        },
        sent: open,
        failed(cause) {
          // Another OTP can still be asked for in the panel.
          if (cause !== 'unreachable' || !isOpen()) leave();
        },
      });
      void otp.request();
    });

/** The proof in the bank's order. What the customer isn't asked for is sent as an empty text. */
function readProof(): Record<string, string> | undefined {
  const { mpin, otp, raspasscode } = QzrPattern;
  const proof = readFields({
    RsaPin: secretField('tpinVal', 'RSA PIN', mpin),
    RsaPasscode: secretField('rsaCodeVal', 'RSA passcode', raspasscode),
    Otp: secretField('otpval', 'OTP', otp),
    PinNo: secretField('pinVal', 'TPIN', mpin),
  });
  return proof && { ...proof, PinNo: convertStringToBase64(proof.PinNo) };
}

function emptyProof(): void {
  for (const id of ['tpinVal', 'rsaCodeVal', 'otpval', 'pinVal'] as const) emptyField(id);
}

function customer(): object {
  const { custId, userId, mobNo, eMail, otpMode } = Qzr.custDetails;
  return { CustId: custId, UserId: userId, MobileNo: mobNo, Email: eMail, OtpMode: otpMode };
}

export const submitTwoFactorAuth = (): void => current.value?.submit();

publish(fernlight.app, { submitTwoFactorAuth });
