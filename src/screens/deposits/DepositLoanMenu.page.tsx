import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { onSelectMenu } from './DepositLoanMenu.ts';

export default (
  <Screen title="Deposit loan" menu>
    <ListRow
      icon="add"
      title="Open deposit loan"
      detail="Borrow against a deposit without closing it"
      run={onSelectMenu}
      with={['EDLCREATION']}
    />
    <ListRow icon="loan" title="Repayment deposit loan" run={onSelectMenu} with={['EDLREPAYMENT']} />
    <ListRow icon="closure" title="Pre-closure deposit loan" run={onSelectMenu} with={['EDLCLOSURE']} />
  </Screen>
);
