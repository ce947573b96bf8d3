import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import type { IconName } from '../../theme/icons.ts';

const items: [label: string, detail: string, icon: IconName, screen: string][] = [
  ['Add autopay', 'Have the bills of another biller paid', 'add', 'AutoPayment_Add'],
  ['Modify autopay', 'Another limit or account', 'edit', 'AutoPayment_Modify'],
  ['View autopay', 'Whose bills pay themselves', 'show', 'AutoPayment_View'],
  ['Stop autopay', 'Keep the biller, pay the bills yourself', 'blocked', 'AutoPayment_Stop'],
  ['Delete autopay', 'Take the biller off your list', 'delete', 'AutoPayment_Delete'],
];

export default (
  <Screen title="Auto bill payment">
    {items.map(([label, detail, icon, screen]) => (
      <ListRow
        key={screen}
        icon={icon}
        title={label}
        detail={detail}
        run="listClick_AutoBillPay"
        with={[screen]}
      />
    ))}
  </Screen>
);
