/*
 * Loads the vehicles, the latest transactions and the vehicle classes for the FASTag home, and
 * provides the handlers that lead from there to other screens. showTagHome starts all loads
 * together under one busy state and registers a reload under 'tollTags', which waits for the first
 * round to end. The vehicles and the history are fetched and shown independently of each other.
 */
import { tagTransactionKinds } from '../../bank/tollTags.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { fillList } from '../../kit/list/list.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { busyWhile } from '../../shell/busy.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { screenOf, type TagScreen } from './shared/channel.ts';
import { tagVehicles } from './shared/customer.ts';
import { fetchLatest } from './shared/history.ts';
import { newVehicle } from './shared/screens.ts';
import { vehicleClasses } from './shared/vehicleClasses.ts';

/** The script of both homes. */

export async function showTagHome(): Promise<void> {
  const shown = busyWhile(Promise.all([reload(), vehicleClasses.renew({ noRecords: () => {} })]));
  // The answers that are still on their way may be older than the order's.
  showAgain('tollTags', () => shown.then(reload));
  await shown;
}

const reload = () => Promise.all([reloadVehicles({ background: true }), reloadHistory()]);

/** A customer who asks for the vehicles again is told why they don't arrive. */
export const reloadTagHome = (): Promise<void> => reloadVehicles();
export const reloadTagHistory = (): Promise<void> => busyWhile(reloadHistory());

/** Asks the issuer every time, because every toll changes a balance. */
async function reloadVehicles(options?: { background: boolean }): Promise<void> {
  const vehicles = await tagVehicles.renew({ verifies: true, ...options });
  // There are three outcomes. With two vehicles, the chooser, footer and history show. With an
  // empty list, isNew is true and the invitation to add a vehicle replaces them. With undefined,
  // both flags are false: the failure shows, and the history stays because it has a load of its
  // own.
  const hasVehicles = Boolean(vehicles?.length);
  const isNew = vehicles?.length === 0;
  showIf(hasVehicles, 'tagVehicles', 'footer');
  showIf(!isNew, 'tagHistory');
  showIf(isNew, 'noTagVehicle');
  showIf(!vehicles, 'tagVehiclesFailed');
  offerRecords('tagVehicles', vehicles ?? []);
}

async function reloadHistory(): Promise<void> {
  const lists: Record<ElementId, string> = {
    tolls: tagTransactionKinds.toll,
    recharges: tagTransactionKinds.recharge,
  };
  // The lists load side by side and each is filled when its own answer arrives, so a slow one
  // doesn't hold back the other.
  await Promise.all(
    Object.entries(lists).map(async ([list, kind]) => {
      fillList(list, await fetchLatest(kind, { background: true }));
    }),
  );
}

/**
 * Returns a handler, so that screenOf picks the screen at the tap and not while the module loads.
 */
const open = (screen: TagScreen) => (): void => openScreen(screenOf(screen));

export const openTagRecharge = open('FASTagRechargeVehicleList');
export const openTagVehicles = open('FASTagVehicleInfo');
export const openTagStatements = open('FASTagViewStatement');
export const addTagVehicle = (): void => newVehicle().open('form');
