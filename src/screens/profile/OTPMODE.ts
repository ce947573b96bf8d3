/*
 * Changes the way OTPs arrive, as an order that runs from the form through its check and the
 * bank's answer to the result. The mode in `Qzr.custDetails` ties it together: loading refreshes
 * it, the check refuses to choose it again, and a successful order replaces it.
 */
import { changeOtpMode, type OtpMode } from '../../bank/profile.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { accounts } from '../../shell/accounts/list.ts';

const ways: Record<string, string> = { 'OTP-SMS': 'By SMS', 'OTP-EMAIL': 'By e-mail' };

export const { proceed, leave, backPressed } = orderFlow<OtpMode>({
  steps: [
    'form',
    readForm,
    order(changeOtpMode, {
      request: ({ otpMode }) => ({ otpMode }),
      titles: { success: 'OTP mode changed', failure: 'OTP mode not changed' },
      kind: 'change',
      seenIn: ['your OTP mode', 'OTPMODE'],
    }),
    ({ otpMode }, { verdict }) => {
      // Any other verdict leaves the old mode in place, so the customer can still choose the new
      // one.
      if (verdict === 'success') Qzr.custDetails.otpMode = otpMode;
      return true;
    },
    'result',
  ],
  rows: ({ otpMode }) => [['OTPs', ways[otpMode]]],
  exit: { screen: 'Settings' },
});

/** Asks the bank, because an earlier change may have gone through although its reply was lost. */
export async function load_OTPMODE(): Promise<void> {
  const record = await accounts.renew({ silent: true });
  // Without a record, or with an empty mode in it, the session's mode stays.
  const otpMode = record?.CUSTOMERDET.DELIVERYMODE || Qzr.custDetails.otpMode;
  Qzr.custDetails.otpMode = otpMode;
  const chosen = document.querySelector<HTMLInputElement>(`[name="otpMode"][value="${CSS.escape(otpMode)}"]`);
  // A mode that has no radio button leaves the form without a tick from here.
  if (chosen) chosen.checked = true;
}

function readForm(): OtpMode | undefined {
  return readFields({
    otpMode: [
      'otpMode',
      [Boolean, 'Please choose one.'],
      [(mode) => mode !== Qzr.custDetails.otpMode, 'You already get your OTPs this way.'],
      // No OTP would ever arrive.
      [
        (mode) => mode !== 'OTP-EMAIL' || Boolean(Qzr.custDetails.eMail),
        "We don't have an e-mail address of yours.",
      ],
    ],
  });
}
