import { listPlaces, type PlaceKind, type PlaceRecord } from '../../bank/branches.ts';
import { addressOf } from '../../kit/placeSearch/placeSearch.ts';
import type { Position } from '../../shell/device/position.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import type { IconName } from '../../theme/icons.ts';

interface Kind {
  /** Analytics event when the customer asks for this kind. */
  event: string;
  caption: string;
  icon: IconName;
  /** Places within this many kilometres are nearby. */
  radius: number;
  /** With fewer records, the bank has none of this kind. */
  needed: number;
  none: string;
}

export const kinds: Record<PlaceKind, Kind> = {
  ATM: {
    event: 'pre_login_locator_atm_click',
    caption: 'CHOOSE YOUR ATM',
    icon: 'atm',
    radius: 3,
    needed: 1,
    none: 'No nearby ATM found.',
  },
  BRM: {
    event: 'pre_login_locator_branch_click',
    caption: 'CHOOSE YOUR BRANCH',
    icon: 'account',
    radius: 5,
    needed: 1,
    none: 'No nearby branch found.',
  },
  CDM: {
    event: 'pre_login_locator_cdm_click',
    caption: 'CHOOSE YOUR CDM',
    icon: 'deposit',
    radius: 5,
    needed: 2,
    none: 'No nearby CDM found.',
  },
};

export interface NearbyPlace extends PlaceRecord {
  ADDRESS: string;
}

/**
 * Returns the bank's places of a kind around the phone, in the bank's order, or undefined after telling the customer
 * why there are none. If the bank can't be reached, the customer returns to their first page.
 */
export async function findNearby(
  kind: PlaceKind,
  here: Partial<Position>,
  { radius, needed }: Pick<Kind, 'radius' | 'needed'> = kinds[kind],
): Promise<NearbyPlace[] | undefined> {
  const { none } = kinds[kind];
  const records = await callBank(
    listPlaces[kind],
    {},
    {
      noRecords: () => tell('PLQ-ERROR', none),
      afterFailure: (cause) => {
        if (cause === 'unreachable') returnToStart();
      },
    },
  );
  if (!records) return undefined;
  const latitude = Number(here.latitude);
  const longitude = Number(here.longitude);
  const isNear = ({ LATITUDE, LONGITUDE }: PlaceRecord) =>
    CalculateBranchdistance(latitude, longitude, Number(LATITUDE), Number(LONGITUDE), 'K') < radius;
  const near = records.filter(isNear).map((record) => ({ ...record, ADDRESS: addressOf(record) }));
  if (records.length >= needed && near.length > 0) return near;
  await tell('PLQ-ERROR', none);
  return undefined;
}

const radians = (degrees: number): number => (degrees * Math.PI) / 180;

/**
 * The distance between two points by air, plus a little for the streets: "K" for kilometres, "N" for nautical miles,
 * otherwise miles.
 */
export function CalculateBranchdistance(
  latitude1: number,
  longitude1: number,
  latitude2: number,
  longitude2: number,
  unit: string,
): number {
  const one = radians(latitude1);
  const other = radians(latitude2);
  const cosine =
    Math.sin(one) * Math.sin(other) +
    Math.cos(one) * Math.cos(other) * Math.cos(radians(longitude1 - longitude2));
  // Rounding can push the cosine of two equal points past 1.
  const degrees = (Math.acos(Math.min(1, cosine)) * 180) / Math.PI;
  const miles = degrees * 60 * 1.1515;
  const distance = miles * ({ K: 1.609344, N: 0.8684 }[unit] ?? 1);
  return Math.round((distance + 0.22) * 100) / 100;
}
