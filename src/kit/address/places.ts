import { listCities, listCountries, listStates } from '../../bank/nominees.ts';
import type { Service } from '../../bank/service.ts';
import { callBank } from '../../shell/requests/callBank.ts';

/** An entry of one of the bank's lists: what the customer reads, and the bank's code. */
export interface Named {
  name: string;
  code: string;
}

/** A city, with the first digits of its PIN codes. */
interface City extends Named {
  pinStart: string;
}

export const india: Named = { name: 'India', code: 'IN' };

/** Lists that are the same for everybody. An empty one is fetched again. */
const held = new Map<string, Named[]>();

/** Customers couldn't tell what a blank row selects. */
const isNamed = ({ name }: Named): boolean => !!name;

/** A record of the bank may have no code. */
export const isSameName = (one = '', other = ''): boolean => one.toUpperCase() === other.toUpperCase();

/**
 * Finds a country by its code or name in the bank's records, which may leave out India. Others are only known after
 * `fetchCountries`.
 */
export function countryOf(text = ''): Named {
  const isMeant = ({ name, code }: Named) => isSameName(name, text) || isSameName(code, text);
  if (text === '' || isMeant(india)) return { name: india.name, code: text && india.code };
  return held.get(listCountries.name)?.find(isMeant) ?? { name: text, code: text };
}

export const countryName = (text?: string): string => countryOf(text).name;

export function fetchCountries(): Promise<Named[] | undefined> {
  return hold(listCountries, ({ DESCRIPTION, COUNTRY_CODE }) => ({
    name: DESCRIPTION,
    code: COUNTRY_CODE,
  }));
}

/** The states of India by name. The one where most customers live comes first. */
export async function fetchStates(): Promise<Named[] | undefined> {
  const states = await hold(listStates, ({ NAM_STATE, COD_STATE }) => ({
    name: NAM_STATE,
    code: COD_STATE,
  }));
  const isFirst = ({ name }: Named) => isSameName(name, 'Tamil Nadu');
  return states?.sort(
    (one, other) => Number(isFirst(other)) - Number(isFirst(one)) || one.name.localeCompare(other.name),
  );
}

export async function fetchCities(state: string): Promise<City[] | undefined> {
  const cities = await callBank(listCities, { statecode: Number.parseInt(state, 10) });
  return cities
    ?.map(({ NAM_CITY, COD_CITY, COD_PIN }) => ({
      name: NAM_CITY,
      code: COD_CITY,
      pinStart: COD_PIN ?? '',
    }))
    .filter(isNamed);
}

async function hold<Place>(
  service: Service<object, Place[]>,
  read: (place: Place) => Named,
): Promise<Named[] | undefined> {
  const list = held.get(service.name) ?? (await callBank(service, {}))?.map(read).filter(isNamed);
  if (list?.length) held.set(service.name, list);
  return list;
}
