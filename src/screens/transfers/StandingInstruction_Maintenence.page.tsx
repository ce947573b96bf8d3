import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

const open = 'StandingInstruction_Maintenence.onClickTxnHamburgerMenu';

export default (
  <Screen title="Standing instructions">
    <ListRow
      icon="standingInstruction"
      title="Standing instruction addition"
      detail="Have the bank repeat a transfer for you"
      run={open}
    />
    <ListRow
      icon="edit"
      title="Modify/delete standing instruction"
      detail="See what you have set up"
      run={open}
    />
  </Screen>
);
