/*
 * Has a new customer prove their identity with an OTP for their Aadhaar number. `entry` records
 * which of the two numbers the field is for, and drives the length check, the texts on the page
 * and what the OTP request is told. When the OTP step succeeds, the field is emptied and the new
 * PINs follow.
 */
import { checkAadhaarOtpBeforeLogin } from '../../bank/aadhaar.ts';
import { defineAadhaarOtp } from '../../kit/aadhaarOtp/aadhaarOtp.ts';
import { fillField } from '../../kit/field/values.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { askToLeave } from '../../shell/users/leaveRegistration.ts';
import { newPinsStep, openNewPins } from './shared/newPins.ts';

/** The two numbers that the customer can enter, with the link to the other one. */
const entries = {
  number: { label: 'Aadhaar number', digits: 12, other: 'or you can Enter VID' },
  virtualId: { label: 'Virtual ID (VID)', digits: 16, other: 'or you can Enter Aadhaar Number' },
};
let entry = entries.number;

const otp = defineAadhaarOtp({
  identity: () => ({ userId: Qzr.regn.custId, adharNo: typedIn('aadharNo') }),
  // Compared by identity, so `entry` must be one of the objects in `entries`, not a copy.
  isVirtualId: () => entry === entries.virtualId,
  unsent: () => fillField('aadharNo'),
  checkedBy: checkAadhaarOtpBeforeLogin,
  beside: () => ({ ...newPinsStep(), appVersion: fernlight.plugin.getAppversion() }),
});

async function askOtp(): Promise<void> {
  // With the virtual ID chosen, 12 typed digits are refused and the message asks for 16.
  const { label, digits } = entry;
  const isRight = checkField('aadharNo', [
    (typed) => QzrPattern.number.test(typed) && typed.length === digits,
    `Please enter the ${digits} digits of your ${label}.`,
  ]);
  // `identity` reads the field at the time it is called, so the number stays there until the OTP
  // step is over.
  if (!isRight || !(await otp.ask())) return;
  fillField('aadharNo');
  openNewPins();
}

function switchEntry(): void {
  entry = entry === entries.number ? entries.virtualId : entries.number;
  setText('aadharNo_lbl', entry.label);
  setText('aadhaarEntry', entry.other);
  fillField('aadharNo');
}

export const RegisterNewAadhaar = { askOtp, switchEntry };

export const backPressed = wayBack(askToLeave);
