/*
 * Lists the customer's vehicles with a search, and passes a tapped one to vehicleListClicked.
 * getVehicleList serves as the list's retry.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import type { ChosenVehicle } from './shared/screens.ts';
import { getVehicleList, vehicleListClicked } from './vehicleList.ts';

/**
 * Supplies the field names of a vehicle to the Text and Amount elements in the row, in place of
 * values.
 */
const vehicle = fieldsOf<ChosenVehicle>();

/** The vehicles whose tags can be recharged. */
export function TagVehicleList({ beforeLogin }: { beforeLogin?: boolean }) {
  // The one ListRow is a pattern for the records under vehicleDetailsRes, which is why it names
  // fields and holds no data. MININUMRECHARGEAMOUNT has to keep this spelling, because it is the
  // name of the field in the record.
  return (
    <Screen title="Choose a vehicle" beforeLogin={beforeLogin}>
      <List
        id="vehicle_classList"
        node="vehicleDetailsRes"
        iface="FASTag_GetVehicleDetails"
        search="Search vehicles"
        empty={<EmptyState icon="vehicle" title="No vehicle has a FASTag yet" />}
        retry={getVehicleList}
      >
        <ListRow
          icon="vehicle"
          title={<Text field={vehicle.VEHICLENUMBER} />}
          detail={
            <>
              <Text field={vehicle.VEHICLECLASSID} />
              <br />
              Tag <Text field={vehicle.TAGID} />
              <br />
              Min. recharge <Amount field={vehicle.MININUMRECHARGEAMOUNT} />
            </>
          }
          value={<Amount field={vehicle.CURRENTBALANCE} />}
          valueDetail="Balance"
          run={vehicleListClicked}
        />
      </List>
    </Screen>
  );
}
