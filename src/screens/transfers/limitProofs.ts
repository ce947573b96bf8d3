import { checkBankingPassword } from '../../bank/transferLimits.ts';
import { defineAadhaarOtp } from '../../kit/aadhaarOtp/aadhaarOtp.ts';
import type { Otp } from '../../kit/otpSheet/otp.ts';
import { showFault } from '../../kit/rules/rules.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { toBase64 } from '../../runtime/base64.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';

/* A higher limit needs more than the MPIN. Each proof calls `proven` once the bank has accepted it. */

/** Reads a secret and removes it from the page. The customer may have to type it again. */
function takeSecret(id: ElementId): string {
  const secret = typedIn(id);
  const field = document.getElementById(id) as HTMLInputElement;
  field.value = '';
  field.focus();
  return secret;
}

export function askPassword(): void {
  takeSecret('ibPassword');
  showFault('ibPassword');
  openSheet('passwordSheet');
}

/** Has the bank check the password for internet banking. */
export async function checkTypedPassword(): Promise<boolean> {
  const password = takeSecret('ibPassword');
  const isPassword = QzrPattern.IBPassWord.test(password);
  showFault('ibPassword', !isPassword && 'Please enter Internet Banking Password.');
  if (!isPassword) return false;
  closeSheet('passwordSheet');
  const IBPin = toBase64(new TextEncoder().encode(password));
  const request = { IBRequest: { UserId: Qzr.custDetails.custId, IBPin } };
  return (await callBank(checkBankingPassword, request)) !== undefined;
}

/** The customer's own number, to which the Aadhaar system sends an OTP. */
export const defineLimitOtp = (): Otp =>
  defineAadhaarOtp({
    identity: () => ({ userId: Qzr.custDetails.custId, aadhaarnumber: Qzr.custDetails.aadhaarNumber }),
    proof: () => ({}),
    unknown: 'Invalid aadhaar number',
    resends: 2,
    refused: (reply) =>
      Object.keys(reply).length === 0
        ? tell('PLQ-ERROR', 'Resident authentication failed').then(() => 'again')
        : undefined,
  });
