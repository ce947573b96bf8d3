import type { JSX } from 'preact';
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { RecordChooser } from '../../kit/carousel/RecordChooser.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { Tile, Tiles } from '../../kit/tiles/Tiles.tsx';
import { TagCard } from './shared/TagCard.tsx';

/** The home of the toll tags, with and without a login. */
export function TagHome({ beforeLogin }: { beforeLogin?: boolean }): JSX.Element {
  return (
    <Screen
      title="FASTag"
      beforeLogin={beforeLogin}
      footer={
        <Button id="rechargeTag" run="openTagRecharge">
          Recharge
        </Button>
      }
    >
      <RecordChooser
        id="tagVehicles"
        title="Your vehicles"
        names={['VEHICLENUMBER']}
        node="tagVehicles"
        iface="FASTagHomeVehicles"
      >
        <TagCard />
      </RecordChooser>
      <EmptyState id="noTagVehicle" hidden icon="vehicle" title="No vehicle has a FASTag yet">
        <Button look="secondary" run="addTagVehicle">
          Order a tag
        </Button>
      </EmptyState>
      <LoadFailure id="tagVehiclesFailed" hidden title="We couldn't load your vehicles" run="reloadTagHome" />
      <Tiles>
        <Tile icon="add" run="addTagVehicle">
          Order a tag
        </Tile>
        <Tile icon="vehicle" run="openTagVehicles">
          Vehicle information
        </Tile>
        <Tile icon="statement" run="openTagStatements">
          Statements
        </Tile>
        <Tile icon="edit" run="common.GetChassisnumberdetails">
          Change a number
        </Tile>
      </Tiles>
      <Section id="tagHistory" title="All vehicles, last two months">
        <Tabs
          label="Last two months"
          tabs={[
            { id: 'tollsTab', label: 'Tolls', panel: 'tollsPanel' },
            { id: 'rechargesTab', label: 'Recharges', panel: 'rechargesPanel' },
          ]}
        />
        <div id="tollsPanel">
          <List
            id="tolls"
            node="tolls"
            iface="FASTagTolls"
            empty={<EmptyState icon="route" title="No tolls in the last two months" />}
            retry="reloadTagHistory"
          >
            <ListRow
              title={<Text field="DESCRIPTION" />}
              detail={<Transaction />}
              value={<Amount field="DEBITAMT" flow="out" />}
            />
          </List>
        </div>
        <div id="rechargesPanel" class="dispnone">
          <List
            id="recharges"
            node="recharges"
            iface="FASTagRecharges"
            empty={<EmptyState icon="recharge" title="No recharges in the last two months" />}
            retry="reloadTagHistory"
          >
            <ListRow
              title={<Text field="DESCRIPTION" />}
              detail={<Transaction />}
              value={<Amount field="CREDITAMT" flow="in" />}
            />
          </List>
        </div>
      </Section>
    </Screen>
  );
}

function Transaction(): JSX.Element {
  return (
    <>
      <Text kind="moment" field="TRANSACTIONDATE" /> · <Text field="VEHICLENUMBER" />
      <br />
      <Text field="TRANSACTIONID" />
    </>
  );
}
