/*
 * Shows the details of a chosen vehicle and leads on to the map, to a new order, to ordered
 * vehicles and to the check of a recharge. The handlers come from vehicleInfo.ts.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { TagChooser } from './shared/TagChooser.tsx';
import {
  getRequeryForRecharge,
  getVehicleDetails,
  loadFASTagHome,
  showAddNewVehicleScreen,
  showTrackVehicleScreen,
  showVehicleStatusScreen,
} from './vehicleInfo.ts';

export function VehicleInfoPage({ beforeLogin }: { beforeLogin?: boolean }) {
  // After login, way is false or undefined, so the header gets no button for leaving.
  const way = beforeLogin && <HeaderButton icon="logout" label="Leave FASTag" run={loadFASTagHome} />;
  // The block with the vehicle, the empty state and the failure all start hidden, so nothing is
  // claimed about the vehicles before they are loaded. The last three rows stand outside that
  // block and remain usable for a customer who has no vehicle yet.
  return (
    <Screen title="Vehicle information" beforeLogin={beforeLogin} tools={way}>
      <div id="vehicleInfo" class="dispnone">
        <TagChooser id="vehicleInfoCard" title="Your vehicles" />
        <Summary id="vehicleRows" />
        <ListRow icon="route" title="Toll plazas on the map" run={showTrackVehicleScreen} />
      </div>
      <EmptyState id="noVehicle" hidden icon="vehicle" title="No vehicle has a FASTag yet" />
      <LoadFailure
        id="vehicleInfoFailed"
        hidden
        title="We couldn't load your vehicles"
        run={getVehicleDetails}
      />
      <ListRow icon="add" title="Order a FASTag for another vehicle" run={showAddNewVehicleScreen} />
      <ListRow icon="history" title="Ordered vehicles" run={showVehicleStatusScreen} />
      <ListRow icon="recharge" title="Check a recharge" run={getRequeryForRecharge} />
    </Screen>
  );
}
