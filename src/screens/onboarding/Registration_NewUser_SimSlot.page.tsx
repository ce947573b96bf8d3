import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PinBoxes } from '../../kit/pinBoxes/PinBoxes.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { SimBinding } from '../../kit/simBinding/SimBinding.tsx';
import {
  cancelRegistration,
  onSelectSim,
  validateAtmBrnAccessCode,
  validateMigMpin,
} from './Registration_NewUser_SimSlot.ts';

const cancel = (
  <Button run={cancelRegistration} look="quiet">
    Cancel registration
  </Button>
);

export default (
  <Screen title="Registration" home={false}>
    <SimBinding run={onSelectSim} />
    <Sheet id="accessCode" title="Enter Access Code" dismissable={false} footer={cancel}>
      <p>You got the code from your branch or from customer care.</p>
      <PinBoxes
        id="accessCodeValue"
        prefix="accessCode"
        count={6}
        label="6 digit Access Code"
        complete={validateAtmBrnAccessCode}
      />
    </Sheet>
    <Sheet id="migratedMpin" title="Enter MPIN" dismissable={false} footer={cancel}>
      <p>Please enter your current MPIN.</p>
      <PinBoxes
        id="migratedMpinValue"
        prefix="migratedMpin"
        count={4}
        label="4 digit MPIN"
        complete={validateMigMpin}
      />
    </Sheet>
  </Screen>
);
