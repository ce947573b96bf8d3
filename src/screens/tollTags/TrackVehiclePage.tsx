/*
 * Lets the customer choose a vehicle and shows the toll plazas of its last 60 days on a map. The
 * empty state and the failure start hidden and keep two outcomes apart: no plazas in that time, or
 * no data, where getVehicleTracking can be run again.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { PlaceMap } from '../../kit/map/PlaceMap.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { TagChooser } from './shared/TagChooser.tsx';
import { getVehicleTracking } from './trackVehicle.ts';

/** Where a vehicle has paid toll lately. */
export function TrackVehiclePage({ beforeLogin }: { beforeLogin?: boolean }) {
  return (
    <Screen title="Toll plazas, last 60 days" beforeLogin={beforeLogin}>
      <TagChooser id="trackVehicleCard" title="Vehicle" />
      <EmptyState id="noTrackDataRow" hidden icon="route" title="No toll plazas in the last 60 days" />
      <LoadFailure
        id="trackingFailed"
        hidden
        title="We couldn't load the toll plazas"
        run={getVehicleTracking}
      />
      <PlaceMap id="mapCol_col_div" label="Toll plazas" />
    </Screen>
  );
}
