/*
 * Fetches the record of a registered nominee and converts it to the `Nominee` that the form and
 * the orders use. The conversion waits for nothing, so `fetchNominee` has to come first: it loads
 * the countries that a record may need.
 */
import { fetchNomineeRecord, type NomineeRecord } from '../../bank/nominees.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import type { Address } from '../address/address.ts';
import { countryName, countryOf, fetchCountries, india } from '../address/places.ts';
import type { Nominee, Person } from './nominee.ts';

/** The record of a registered nominee. Returns undefined after telling the customer why it didn't arrive. */
export async function fetchNominee(nomineeID: string): Promise<NomineeRecord | undefined> {
  const record = (await callBank(fetchNomineeRecord, { nomineeID }))?.Response;
  // The record has only their codes.
  const isAbroad = (country?: string) => countryName(country) !== india.name;
  // The list is requested only if one of the two countries isn't India, and awaited so that
  // callers can look up names at once.
  if (record && (isAbroad(record.nomCountry) || isAbroad(record.guardianCountry))) await fetchCountries();
  return record;
}

/**
 * The guardian is always an object here, with empty texts where the record has none, so its
 * presence doesn't show that the nominee is a minor.
 */
export function nomineeOf(record: NomineeRecord): Nominee {
  return {
    ...personOf(record, 'nom', record.nomineeName, record.relationType),
    birth: record.dateOfBirth ?? '',
    guardian: personOf(record, 'guardian', record.guardianName, record.guardianRelationType),
    customerId: record.customerId,
  };
}

function personOf(record: NomineeRecord, whose: 'nom' | 'guardian', name = '', relation = ''): Person {
  // The record gives only the relation's code, so the name stays empty.
  return { name, relation: { name: '', code: relation }, address: addressOf(record, whose) };
}

function addressOf(record: NomineeRecord, whose: 'nom' | 'guardian'): Address {
  // Joins prefix and name, so 'guardian' and 'City' read `guardianCity`. A missing part becomes an
  // empty text.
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
