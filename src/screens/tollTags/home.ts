import { fetchTagCustomer } from '../../bank/tollTags.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { listFailed } from '../../kit/list/list.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { busyWhile } from '../../shell/busy.ts';
import { showAgain } from '../../shell/records.ts';
import { openScreen } from '../../shell/screens.ts';
import { askTags, screenOf } from './shared/channel.ts';
import { keepTagCustomer, openNewVehicle } from './shared/customer.ts';
import { fetchTagHistory } from './shared/history.ts';
import { vehicleClasses } from './shared/vehicleClasses.ts';

/** The script of both homes. */

export async function showTagHome(): Promise<void> {
  showAgain('tollTags', () => Promise.all([reloadVehicles(), reloadHistory()]));
  await busyWhile(Promise.all([reloadVehicles(), reloadHistory(), vehicleClasses.renew({ silent: true })]));
}

/** A customer who asks for the vehicles again is told why they don't arrive. */
export const reloadTagHome = (): Promise<void> => reloadVehicles({});
export const reloadTagHistory = (): Promise<void> => busyWhile(reloadHistory());

/** Asks the issuer every time, because every toll changes a balance. */
async function reloadVehicles(asked: { background?: boolean } = { background: true }): Promise<void> {
  const reply = await askTags(fetchTagCustomer, {}, asked);
  if (reply) keepTagCustomer(reply.Response);
  const vehicles = reply?.VEHICLEDETAILS ?? [];
  const hasVehicles = vehicles.length > 0;
  const isNew = reply !== undefined && !hasVehicles;
  showIf(hasVehicles, 'tagVehicles');
  showIf(hasVehicles, 'footer');
  showIf(!isNew, 'tagHistory');
  showIf(isNew, 'noTagVehicle');
  showIf(!reply, 'tagVehiclesFailed');
  offerRecords('tagVehicles', vehicles);
}

async function reloadHistory(): Promise<void> {
  const to = bankNow();
  const from = bankNow();
  from.setMonth(to.getMonth() - 2);
  const lists = { tolls: 'toll', recharges: 'recharge' } as const;
  await Promise.all(
    Object.entries(lists).map(async ([list, kind]) => {
      const transactions = await fetchTagHistory({ kind, from, to, count: 10, background: true });
      if (transactions) {
        fernlight.data.scrdata[list] = transactions;
        fernlight.data.loadData(list === 'tolls' ? 'FASTagTolls' : 'FASTagRecharges');
      } else listFailed(list);
    }),
  );
}

const open = (screen: string) => (): void => openScreen(screenOf(screen));

export const openTagRecharge = open('FASTagRechargeVehicleList');
export const openTagVehicles = open('FASTagVehicleInfo');
export const openTagStatements = open('FASTagViewStatement');
export const addTagVehicle = (): void => openNewVehicle(fernlight.data.scrid);
