import { Button } from '../../kit/button/Button.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { PlaceMap } from '../../kit/map/PlaceMap.tsx';
import { type Operation, useActions } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import type { IconName } from '../../theme/icons.ts';
import {
  openSearch,
  type ShownPlace,
  setAtmData,
  setBranchData,
  setCdmData,
  showWay,
} from './LocatorMenu.ts';

const place = fieldsOf<ShownPlace>();

export default (
  <Screen
    title="Near you"
    home={false}
    footer={
      <Button look="secondary" icon="search" run={openSearch}>
        Search elsewhere
      </Button>
    }
  >
    {/* biome-ignore lint/a11y/useSemanticElements: the oldest web views can't lay out a fieldset. */}
    <div class="place-kinds" role="group" aria-label="Show">
      <Kind id="atmBTN" icon="atm" run={setAtmData} label="ATMs" />
      <Kind id="branchBTN" icon="account" run={setBranchData} label="Branches" />
      <Kind id="cdmBTN" icon="deposit" run={setCdmData} label="Cash deposit" />
    </div>
    <p id="ButtonText" class="place-caption" role="status" />
    <PlaceMap id="mapCol_sec_col_div" label="Map" />
    <List id="nearby" node="nearby" iface="nearby">
      <ListRow
        title={<Text field={place.BRANCH_NAME} />}
        detail={<Text field={place.ADDRESS} />}
        value={<Text field={place.distance} />}
        valueDetail="Directions"
        run={showWay}
      />
    </List>
  </Screen>
);

interface Props {
  id: string;
  icon: IconName;
  label: string;
  run: Operation;
}

function Kind({ id, icon, label, run }: Props) {
  return (
    <button type="button" id={id} aria-pressed="false" {...useActions({ run })}>
      <Icon name={icon} />
      {label}
    </button>
  );
}
