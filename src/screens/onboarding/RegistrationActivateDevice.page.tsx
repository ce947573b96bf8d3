import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { ActivateAnotherDeviceClick, ActivateBranchClick } from './RegistrationActivateDevice.ts';

export default (
  <Screen title="Registration" home={false}>
    <p>How do you want to activate the app on this phone?</p>
    <ListRow
      icon="device"
      title="With my other phone"
      detail="It shows a code in “Registered devices”"
      run={ActivateAnotherDeviceClick}
    />
    <ListRow
      icon="account"
      title="Through my branch or customer care"
      detail="They give you an access code"
      run={ActivateBranchClick}
    />
  </Screen>
);
