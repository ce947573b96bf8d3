/*
 * Lists the customer's vehicles and opens the recharge for the one that is tapped. Each row
 * carries a record already shaped for the recharge screen, so a tap passes it on without another
 * fetch. The list serves customers before and after login.
 */
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { isBeforeLogin } from '../../runtime/server/mark.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { backToTagHome } from './shared/channel.ts';
import { fetchVehicles } from './shared/customer.ts';
import { type ChosenVehicle, tagRecharge } from './shared/screens.ts';
import { classOf, vehicleClasses } from './shared/vehicleClasses.ts';

export async function getVehicleList(): Promise<void> {
  showAgain('tollTags', getVehicleList);
  const vehicles = await fetchVehicles({ keepsDialCode: isBeforeLogin() });
  // Only a failure ends here. An empty list goes on to fillList.
  if (!vehicles) {
    listFailed('vehicle_classList');
    return;
  }
  // The classes must be asked for before the rows are built, as classOf supplies both fields
  // below.
  await vehicleClasses.latest({ silent: true });
  const rows = vehicles.map((vehicle): ChosenVehicle => {
    const { VEHICLENUMBER, CURRENTBALANCE, TAGID } = vehicle;
    // Despite its key, VEHICLECLASSID carries the name of the class, and the minimum recharge is
    // the least amount of that class.
    const { name: VEHICLECLASSID, least: MININUMRECHARGEAMOUNT } = classOf(vehicle);
    return { VEHICLENUMBER, VEHICLECLASSID, MININUMRECHARGEAMOUNT, CURRENTBALANCE, TAGID };
  });
  fillList('vehicle_classList', rows);
}

export async function vehicleListClicked(row: Element): Promise<void> {
  if (isBeforeLogin()) reportStep('pre_login_fastag_vehiclestatus_click');
  const vehicle = recordOf<ChosenVehicle>(row);
  if (vehicle.VEHICLENUMBER) tagRecharge().open(vehicle);
  else await tell('PLQ-INFORMATION', 'Please select vehicle');
}

export const backPressed = wayBack(backToTagHome);
