import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PinBoxes } from '../../kit/pinBoxes/PinBoxes.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { SupportNote } from '../../kit/supportNote/SupportNote.tsx';
import { clickNO, clickyes, validateAtmBrnAccessCode } from './AccessCodeValidation.ts';

export default (
  <Screen title="Registration" home={false}>
    <p>Kindly authenticate using either of the below options.</p>
    <ListRow icon="pin" title="Yes, I am having Access Code" run={clickyes} />
    <p>OR</p>
    <ListRow icon="device" title="No, I don't have Access Code" run={clickNO} />
    <p>
      <small>
        Note :
        <br />- If you face any issues during registration, kindly contact your home branch to get your access
        code.
        <br />
        <SupportNote purpose="to get your access code." />
      </small>
    </p>
    <Sheet id="accessCode" title="Enter Access Code">
      <PinBoxes
        id="accessCodeValue"
        prefix="accessCode"
        count={6}
        label="Please enter your 6 digit Access Code"
        complete={validateAtmBrnAccessCode}
        autofocus
      />
    </Sheet>
  </Screen>
);
