import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import type { IconName } from '../../theme/icons.ts';
import { listClick_AutoBillPay } from './AutoBillPayment_DashBoard.ts';

const items: [label: string, detail: string, icon: IconName, screen: ScreenId][] = [
  ['Add autopay', "Pay another biller's bills automatically", 'add', 'AutoPayment_Add'],
  ['Modify autopay', 'Change the limit or the account', 'edit', 'AutoPayment_Modify'],
  ['View autopay', 'Billers on autopay', 'show', 'AutoPayment_View'],
  ['Stop autopay', 'Keep the biller and pay the bills yourself', 'blocked', 'AutoPayment_Stop'],
  ['Delete autopay', 'Remove the biller from your list', 'delete', 'AutoPayment_Delete'],
];

export default (
  <Screen title="Auto bill payment" menu>
    {items.map(([label, detail, icon, screen]) => (
      <ListRow
        key={screen}
        icon={icon}
        title={label}
        detail={detail}
        run={listClick_AutoBillPay}
        with={[screen]}
      />
    ))}
  </Screen>
);
