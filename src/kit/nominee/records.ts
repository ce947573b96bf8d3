import { fetchNomineeRecord, type NomineeRecord } from '../../bank/nominees.ts';
import { callBank } from '../../shell/callBank.ts';
import { whenChanged } from '../../shell/records.ts';
import type { Address } from '../address/address.ts';
import { countryName, countryOf, fetchCountries, india } from '../address/places.ts';
import type { Nominee, Person } from './nominee.ts';

whenChanged('nominees', () => {
  Qzr.Nominee.nominee_detail = {};
});

/** The record of a registered nominee. The one fetched last is kept, also for the screens that change it. */
export async function fetchNominee(nomineeID: string): Promise<NomineeRecord | undefined> {
  const kept = Qzr.Nominee;
  if (kept.nominee_detail?.nomineeId !== nomineeID) {
    const reply = await callBank(fetchNomineeRecord, { nomineeID }, { paint: true });
    if (!reply) return undefined;
    const { Response: record } = reply;
    // The record has only their codes.
    if ([record.nomCountry, record.guardianCountry].some((country) => countryName(country) !== india.name)) {
      await fetchCountries();
    }
    kept.nominee_detail = { ...record };
  }
  return kept.nominee_detail;
}

export function nomineeOf(record: NomineeRecord): Nominee {
  return {
    ...personOf(record, 'nom', record.nomineeName, record.relationType),
    birth: record.dateOfBirth ?? '',
    guardian: personOf(record, 'guardian', record.guardianName, record.guardianRelationType),
    customerId: record.customerId,
  };
}

function personOf(record: NomineeRecord, whose: 'nom' | 'guardian', name = '', relation = ''): Person {
  return { name, relation: { name: '', code: relation }, address: addressOf(record, whose) };
}

function addressOf(record: NomineeRecord, whose: 'nom' | 'guardian'): Address {
  const part = (name: string) => record[whose + name] ?? '';
  const named = (name: string) => ({ name, code: '' });
  return {
    // The bank's own records hold characters that its other systems refuse.
    lines: ['Addr1', 'Addr2', 'Addr3'].map((name) => part(name).replace(QzrPattern.specialCharAddr, '')),
    country: countryOf(part('Country')),
    state: named(part('State')),
    city: named(part('City')),
    pin: part('Zip'),
  };
}
