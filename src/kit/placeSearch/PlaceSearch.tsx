/*
 * Lays out a search with two tabs, each with a panel of its own, above one result list that both
 * share. The fields and the search button refer to their operations by name, so the screen has to
 * export what `placeSearch` returns under exactly these names. The ids matter just as much,
 * because that behaviour fills, reads, shows and clears the controls through them. A tap on a
 * result runs the `choose` that the screen passes in.
 */
import { Button } from '../button/Button.tsx';
import { Field } from '../field/Field.tsx';
import { fieldsOf, Text } from '../form/Text.tsx';
import { List } from '../list/List.tsx';
import { ListRow } from '../listRow/ListRow.tsx';
import type { Operation } from '../page/actions.tsx';
import { Tabs } from '../tabs/Tabs.tsx';
import type { FoundPlace } from './placeSearch.ts';
import { forgetPlaces } from './placeSearch.ts';

const place = fieldsOf<FoundPlace>();

interface Props {
  /** Operation that a tap on a found place runs; `recordOf(control)` is the place. */
  choose: Operation;
}

/** Finds places of the bank by city and name, or by pincode. `placeSearch` is its behaviour. */
export function PlaceSearch({ choose }: Props) {
  // The branch field starts hidden, since branches are looked up by city; `FetchCITY` shows it
  // once a city is picked.
  return (
    <>
      <Tabs
        label="Search by"
        tabs={[
          { id: 'searchByCity', label: 'City', panel: 'citybox' },
          { id: 'searchByPin', label: 'PIN code', panel: 'pinbox' },
        ]}
      />
      <div id="citybox">
        <Field id="CityDrop" label="City" placeholder="Choose a city" readonly run="FetchCITY" />
        <Field
          id="BranchDrop"
          hidden
          label="Branch"
          placeholder="Choose a branch"
          readonly
          run="FetchBRANCH"
        />
      </div>
      <div id="pinbox" class="dispnone">
        <Field
          id="PinBox"
          kind="number"
          maxlength={6}
          label="PIN code"
          error="ERRORBOX"
          on={{ input: forgetPlaces }}
          end={
            <Button look="quiet" run="FetchADDRESSbyPIN">
              Search
            </Button>
          }
        />
      </div>
      <List id="detailsGrid" node="MAPDATA" iface="LocatorCustom">
        <ListRow
          icon="location"
          title={<Text field={place.NAME} />}
          detail={<Text field={place.ADDRESS} />}
          run={choose}
        />
      </List>
    </>
  );
}
