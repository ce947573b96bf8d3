/*
 * Shows the autopay menu, one row for each task. A tap hands the row's screen to a shared handler,
 * which decides whether that screen may open.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import type { IconName } from '../../theme/icons.ts';
import { listClick_AutoBillPay } from './AutoBillPayment_DashBoard.ts';

/**
 * The rows appear in this order. The screen also serves as the React key, so no two rows may lead
 * to the same one.
 */
const items: [label: string, detail: string, icon: IconName, screen: ScreenId][] = [
  ['Add auto pay', "Pay another biller's bills automatically", 'add', 'AutoPayment_Add'],
  ['Modify auto pay', 'Change the limit or the account', 'edit', 'AutoPayment_Modify'],
  ['View auto pay', 'Billers that are paid automatically', 'show', 'AutoPayment_View'],
  ['Stop auto pay', 'Keep the biller and pay the bills yourself', 'blocked', 'AutoPayment_Stop'],
  ['Delete auto pay', 'Remove the biller from your list', 'delete', 'AutoPayment_Delete'],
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
