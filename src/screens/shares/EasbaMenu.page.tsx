/*
 * Shows a menu of four rows, and each row's handler reports the tap and then opens a screen. The
 * numbers in the handlers' names don't follow the order of the rows: bidding comes first and runs
 * `EasbaMenuThree`.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { EasbaMenuFour, EasbaMenuOne, EasbaMenuThree, EasbaMenuTwo } from './EasbaMenu.ts';

export default (
  <Screen title="Bid for new shares" menu>
    <ListRow
      icon="stocks"
      title="Bid online"
      detail="The money stays in your account until shares are allotted"
      run={EasbaMenuThree}
    />
    <ListRow
      icon="history"
      title="Application status"
      detail="See, change or withdraw your bids"
      run={EasbaMenuFour}
    />
    <ListRow
      icon="add"
      title="Register a demat account"
      detail="To bid for shares with it"
      run={EasbaMenuOne}
    />
    <ListRow
      icon="customers"
      title="Manage registrations"
      detail="The demat accounts you bid with"
      run={EasbaMenuTwo}
    />
  </Screen>
);
