/*
 * Lays out the map of nearby places, with a button for each kind above it and a way to the search
 * below. The buttons and the search run functions of `LocatorMenu.ts`, which finds the buttons,
 * the caption and the map by their ids.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { PlaceMap } from '../../kit/map/PlaceMap.tsx';
import { type Operation, useActions } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import type { IconName } from '../../theme/icons.ts';
import { openSearch, setAtmData, setBranchData, setCdmData } from './LocatorMenu.ts';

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
  </Screen>
);

interface Props {
  id: string;
  icon: IconName;
  label: string;
  run: Operation;
}

/**
 * Each button starts unpressed, and `mark` later sets `aria-pressed` on it by id. An id that is
 * changed here must also change in the `buttons` table there, or the button never looks selected.
 */
function Kind({ id, icon, label, run }: Props) {
  return (
    <button type="button" id={id} aria-pressed="false" {...useActions({ run })}>
      <Icon name={icon} />
      {label}
    </button>
  );
}
