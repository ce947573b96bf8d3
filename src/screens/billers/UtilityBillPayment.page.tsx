/*
 * Splits bill payment into two tabs, with the electricity panel hidden at first. The rows of the
 * other panel come from homeItems, and a tap passes the row's label to listClick, which looks up
 * the same label there.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { ElectricityTab } from './ElectricityTab.tsx';
import { homeItems } from './shared/home.ts';
import { listClick, tabTurned } from './UtilityBillPayment.ts';

export default (
  <Screen title="Bill Pay" menu>
    <Tabs
      label="Bills"
      tabs={[
        { id: 'billsTab', label: 'Bills', panel: 'billsPanel' },
        { id: 'electricityTab', label: 'Tamil Nadu electricity', panel: 'electricityPanel' },
      ]}
      run={tabTurned}
    />
    <div id="billsPanel">
      {homeItems.map(({ label, detail, icon }) => (
        <ListRow key={label} icon={icon} title={label} detail={detail} run={listClick} with={[label]} />
      ))}
    </div>
    <div id="electricityPanel" class="dispnone">
      <ElectricityTab />
    </div>
  </Screen>
);
