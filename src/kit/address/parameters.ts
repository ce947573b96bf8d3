import type { PostalAddress } from '../../bank/serviceRequests.ts';
import type { Address } from './address.ts';

/** An address in the form of the bank's requests. Places abroad have no codes, so the bank gets their names. */
export function addressParameters({ lines, country, state, city, pin }: Address): PostalAddress {
  const place = country.code === 'IN' ? 'code' : 'name';
  const [first, second = '', third = ''] = lines.map((line) => (line === 'NA' ? '' : line));
  return {
    Address1: first,
    Address2: second,
    Address3: third,
    City: city[place],
    State: state[place],
    Country: country[place],
    CityName: city.name,
    StateName: state.name,
    CountryName: country.name,
    ZipCode: pin,
  };
}
