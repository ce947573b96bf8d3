/*
 * Lays out the choice of a SIM and a sheet that waits for the OTP. The field is read-only because
 * the SMS reader fills it, and its id is the one nextOtp looks up.
 */
import { Field } from '../../kit/field/Field.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { SimBinding } from '../../kit/simBinding/SimBinding.tsx';
import { upisimslot } from './UPICR_SimSlot.ts';

export default (
  <Screen title="Set up UPI" home={false}>
    <SimBinding run={upisimslot.onSelectSim} />
    <Sheet id="bindingOtp" title="One moment, please" dismissable={false}>
      <p>The bank sends an OTP to this phone. The app reads it automatically.</p>
      <Field kind="number" id="enter_otp" label="OTP" readonly />
    </Sheet>
  </Screen>
);
