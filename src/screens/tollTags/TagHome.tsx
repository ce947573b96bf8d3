import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { Tile, Tiles } from '../../kit/tiles/Tiles.tsx';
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
      <Tiles>
        <Tile icon="add" run={addTagVehicle}>
          Add new vehicle
        </Tile>
        <Tile icon="vehicle" run={openTagVehicles}>
          Vehicle information
        </Tile>
        <Tile icon="statement" run={openTagStatements}>
          Statements
        </Tile>
        <Tile icon="edit" run={openNumberUpdate}>
          Edit vehicle number
        </Tile>
      </Tiles>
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
    </Screen>
  );
}
