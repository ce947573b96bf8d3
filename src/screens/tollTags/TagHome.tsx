/*
 * Lays out the FASTag home: the vehicles, their latest tolls and recharges in two tabs, and a menu
 * of services. The handlers come from home.ts, which also shows, hides and fills the parts by
 * their ids, so the ids here and there must agree. The vehicles and the history have separate
 * retries, since either can fail without the other.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { FloatingButton } from '../../kit/floatingButton/FloatingButton.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import {
  addTagVehicle,
  openTagRecharge,
  openTagStatements,
  openTagVehicles,
  reloadTagHistory,
  reloadTagHome,
} from './home.ts';
import { openNumberUpdate } from './shared/customer.ts';
import { TagChooser } from './shared/TagChooser.tsx';
import { TransactionList } from './shared/TransactionList.tsx';

export function TagHome({ beforeLogin }: { beforeLogin?: boolean }) {
  // Both lists have the same retry, because reloadTagHistory fetches tolls and recharges together;
  // their ids, tolls and recharges, are the keys under which home.ts fills them. The tolls panel
  // is visible at first and the other starts with dispnone. Recharge is offered twice: home.ts
  // hides the footer with its button while there are no vehicles to show, but leaves the menu of
  // services alone, so that adding a vehicle stays within reach.
  return (
    <Screen
      title="FASTag"
      beforeLogin={beforeLogin}
      footer={
        <Button id="rechargeTag" run={openTagRecharge}>
          Recharge
        </Button>
      }
    >
      <TagChooser id="tagVehicles" title="Your vehicles" />
      <EmptyState id="noTagVehicle" hidden icon="vehicle" title="No vehicle has a FASTag yet">
        <Button look="secondary" run={addTagVehicle}>
          Add new vehicle
        </Button>
      </EmptyState>
      <LoadFailure id="tagVehiclesFailed" hidden title="We couldn't load your vehicles" run={reloadTagHome} />
      <Section id="tagHistory" title="Latest transactions of all vehicles">
        <Tabs
          label="Last two months"
          tabs={[
            { id: 'tollsTab', label: 'Tolls', panel: 'tollsPanel' },
            { id: 'rechargesTab', label: 'Recharges', panel: 'rechargesPanel' },
          ]}
        />
        <div id="tollsPanel">
          <TransactionList
            id="tolls"
            icon="route"
            empty="No tolls in the last two months"
            retry={reloadTagHistory}
            ofAll
          />
        </div>
        <div id="rechargesPanel" class="dispnone">
          <TransactionList
            id="recharges"
            icon="recharge"
            empty="No recharges in the last two months"
            retry={reloadTagHistory}
            ofAll
          />
        </div>
      </Section>
      <FloatingButton id="tagServices" label="FASTag services">
        <ListRow icon="recharge" title="Recharge" run={openTagRecharge} />
        <ListRow icon="add" title="Add new vehicle" run={addTagVehicle} />
        <ListRow icon="vehicle" title="Vehicle information" run={openTagVehicles} />
        <ListRow icon="statement" title="Statements" run={openTagStatements} />
        <ListRow icon="edit" title="Edit vehicle number" run={openNumberUpdate} />
      </FloatingButton>
    </Screen>
  );
}
