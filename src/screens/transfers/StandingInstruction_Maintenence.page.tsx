import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';

const open = 'StandingInstruction_Maintenence.onClickTxnHamburgerMenu';

export default (
  <Screen title="Standing instructions">
    <ListRow
      icon="standingInstruction"
      title="Standing Instruction Addition"
      detail="Have the bank repeat a transfer for you"
      run={open}
    />
    <ListRow
      icon="edit"
      title="Modify/Delete Standing Instruction"
      detail="See what you have set up"
      run={open}
    />
  </Screen>
);
