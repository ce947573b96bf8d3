/*
 * Shows the customer's vehicles with the details of the selected one, and leads on to tracking, to
 * a new vehicle and to the requery of a recharge. Vehicles are renewed first, then the vehicle
 * classes, because the details name the class. Selecting a vehicle repaints the rows and stores
 * its position, which the tracking screen starts from. The requery stands apart: it fetches
 * recharges, lets the customer pick one and asks the issuer about it.
 */
import { requeryRecharge, tagTransactionKinds, type Vehicle } from '../../bank/tollTags.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { pick } from '../../kit/picker/picker.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { renewSwitchesHere } from '../../shell/availability/switches.ts';
import { convertFirstLetterToCapital } from '../../shell/formats/texts.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tellDone } from '../../shell/question.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { askTags, backToTagHome, screenOf } from './shared/channel.ts';
import { tagVehicles, viewed } from './shared/customer.ts';
import { fetchLatest } from './shared/history.ts';
import { newVehicle } from './shared/screens.ts';
import { classOf, vehicleClasses } from './shared/vehicleClasses.ts';

const way = { byRecord: true, keepsDialCode: true };

export async function getVehicleDetails(): Promise<void> {
  // Hands over this same function, so that the whole screen can be loaded again and not just a
  // part of it.
  showAgain('tollTags', getVehicleDetails);
  const vehicles = await tagVehicles.renew(way);
  // Has to come before the first vehicle is painted, since classOf is asked for the name of its
  // class. The empty handler means that a lack of classes brings no reaction here.
  if (vehicles) await vehicleClasses.latest({ noRecords: () => {} });
  showIf(!vehicles, 'vehicleInfoFailed');
  showIf(vehicles?.length === 0, 'noVehicle');
  const [first] = vehicles ?? [];
  showIf(first !== undefined, 'vehicleInfo');
  // Stops after a failure as well as for an empty list. The lines above have already shown the
  // fitting notice.
  if (!vehicles || !first) return;
  const show = (vehicle: Vehicle) => {
    viewed.vehicle = vehicles.indexOf(vehicle);
    showVehicle(vehicle);
  };
  // Paints the first vehicle at once and sets the shared position to 0, without waiting for a
  // selection on the card.
  show(first);
  offerRecords('vehicleInfoCard', vehicles, { changed: show });
  // The bank may have switched off some of what this screen opens.
  await renewSwitchesHere();
}

function showVehicle(vehicle: Vehicle): void {
  paintRows('vehicleRows', [
    ['Class', classOf(vehicle).name],
    ['RC number', vehicle.RCNUMBER],
    ['Commercial vehicle', convertFirstLetterToCapital(vehicle.COMMERCIALVEHICLE)],
    ['Registered in', convertFirstLetterToCapital(vehicle.LOCATION)],
  ]);
}

/** Asks the issuer about a recharge that the customer misses on a tag. */
export async function getRequeryForRecharge(): Promise<void> {
  // An undefined result ends the requery here, while an empty list goes on to the picker, which
  // has a text for it.
  const recharges = await fetchLatest(tagTransactionKinds.recharge);
  if (!recharges) return;
  const recharge = await pick({
    title: 'Which recharge?',
    from: recharges,
    // Empty parts are filtered out, so a recharge without a vehicle number shows its date alone,
    // with no dangling dot.
    show: ({ CREDITAMT, TRANSACTIONDATE, VEHICLENUMBER }) => ({
      title: rupees(CREDITAMT),
      detail: [TRANSACTIONDATE, VEHICLENUMBER].filter(Boolean).join(' · '),
    }),
    empty: 'No recharges in the last two months',
  });
  if (!recharge) return;
  // The ID from the history is what identifies the recharge to the issuer.
  const query = { CBSTRANSACTIONID: recharge.TRANSACTIONID, REQUERYTYPE: '1' } as const;
  const reply = await askTags(requeryRecharge, query, way);
  if (reply) await tellDone(reply.Response[0].STATUS, 'The issuer has no details of this recharge.');
}

export const showTrackVehicleScreen = (): void => openScreen(screenOf('FASTagTrackVehicle'));
/**
 * The new vehicle's form and its orders belong to the same screen, which is told where to begin.
 */
export const showAddNewVehicleScreen = (): void => newVehicle().open('form');
export const showVehicleStatusScreen = (): void => newVehicle().open('orders');

/** Leaves the toll tags for the screen before login. */
export const loadFASTagHome = returnToStart;

export const backPressed = wayBack(backToTagHome);
