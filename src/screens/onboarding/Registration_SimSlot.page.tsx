import { Screen } from '../../kit/page/Screen.tsx';
import { SimBinding } from '../../kit/simBinding/SimBinding.tsx';
import { onSelectSim } from './Registration_SimSlot.ts';

export default (
  <Screen title="Registration" home={false}>
    <SimBinding run={onSelectSim} />
  </Screen>
);
