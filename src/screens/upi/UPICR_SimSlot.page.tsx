import { Field } from '../../kit/field/Field.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { SimBinding } from '../../kit/simBinding/SimBinding.tsx';

export default (
  <Screen title="Set up UPI" home={false}>
    <SimBinding run="upisimslot.onSelectSim" />
    <Sheet id="bindingOtp" title="One more moment" dismissable={false}>
      <p>The bank sends an OTP to this phone. It is read by itself, you don't have to type it.</p>
      <Field kind="number" id="enter_otp" label="OTP" readonly />
    </Sheet>
  </Screen>
);
