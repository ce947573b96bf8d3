import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { StandingInstruction_Maintenence } from './StandingInstruction_Maintenence.ts';

/**
 * Both rows share one handler, and the string in `with` selects what it opens. That string must be
 * a key of `entries` in StandingInstruction_Maintenence.ts, where it also serves as the name
 * reported to analytics.
 */
const open = StandingInstruction_Maintenence.onClickTxnHamburgerMenu;

export default (
  <Screen title="Standing instructions" menu>
    <ListRow
      icon="standingInstruction"
      title="Standing instruction addition"
      detail="Repeat a transfer to an account with this bank"
      run={open}
      with={['standing_instruction_addition']}
    />
    <ListRow
      icon="edit"
      title="Modify/delete standing instruction"
      detail="View, change or delete your instructions"
      run={open}
      with={['modify_delete_standing_instruction']}
    />
  </Screen>
);
