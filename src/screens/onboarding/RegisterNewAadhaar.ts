import { checkAadhaarOtpBeforeLogin } from '../../bank/aadhaar.ts';
import { defineAadhaarOtp } from '../../kit/aadhaarOtp/aadhaarOtp.ts';
import { fillField } from '../../kit/field/values.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { retrieve } from '../../runtime/store.ts';
import { askToLeave } from '../../shell/device/leaveRegistration.ts';
import { openScreen } from '../../shell/screens.ts';
import { newPinsStep } from './shared/stepCodes.ts';

/** The two numbers that the customer can enter, with the link to the other one. */
const entries = {
  number: { label: 'Aadhaar number', digits: 12, other: 'or you can Enter VID' },
  virtualId: { label: 'Virtual ID (VID)', digits: 16, other: 'or you can Enter Aadhaar Number' },
};
let entry = entries.number;

/** Whether the customer resets a forgotten MPIN. If not, they are registering. */
const isReset = () => retrieve('ISFORGETPWD') === true;

const otp = defineAadhaarOtp({
  identity: () => ({ userId: Qzr.regn.custId, adharNo: typedIn('aadharNo') }),
  isVirtualId: () => entry === entries.virtualId,
  checkedBy: checkAadhaarOtpBeforeLogin,
  beside: () => ({ ...newPinsStep(isReset()), appVersion: fernlight.plugin.getAppversion() }),
});

async function askOtp(): Promise<void> {
  const { label, digits } = entry;
  const isRight = checkField('aadharNo', typedIn('aadharNo'), [
    [
      (typed) => QzrPattern.number.test(typed) && typed.length === digits,
      `Please enter the ${digits} digits of your ${label}.`,
    ],
  ]);
  if (!isRight || !(await otp.ask())) return;
  fillField('aadharNo');
  openScreen(isReset() ? 'SetPIN' : 'SetPassword');
}

function switchEntry(): void {
  entry = entry === entries.number ? entries.virtualId : entries.number;
  setText('aadharNo_lbl', entry.label);
  setText('aadhaarEntry', entry.other);
  fillField('aadharNo');
}

export const RegisterNewAadhaar = { askOtp, switchEntry };

export const backPressed = wayBack(askToLeave);
