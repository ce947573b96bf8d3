import { callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import type { Address } from '../address/address.ts';
import { countryName, countryOf, fetchCountries, india } from '../address/places.ts';
import type { Nominee, Person } from './nominee.ts';

/** A nominee as the bank has registered him. */
export type NomineeRecord = Record<string, string | undefined>;

/** The record of a registered nominee. The one fetched last is kept, also for the screens that change it. */
export async function fetchNominee(nomineeID: string): Promise<NomineeRecord | undefined> {
  const kept = Qzr.Nominee;
  if (kept.nominee_detail?.nomineeId !== nomineeID) {
    const options = { paint: true, result: { status: 'Status', otherCode: 'error' } } as const;
    const reply = await callBank('SR_GetNomineeDetails', { nomineeID }, options);
    if (!reply) return undefined;
    const { Response: record } = reply;
    if (!record || record.errorCode === '03') {
      await (record?.errorMessage ? tell('PLQ-ERROR', record.errorMessage) : tell('QZR-LOGIN-TECH'));
      return undefined;
    }
    const texts = textsOf(record);
    // They are called by their codes there.
    if ([texts.nomCountry, texts.guardianCountry].some((country) => countryName(country) !== india.name)) {
      await fetchCountries();
    }
    kept.nominee_detail = texts;
  }
  return kept.nominee_detail;
}

/** What the bank doesn't know of somebody, such as the guardian of a grown-up, it leaves out, calls null or writes as {}. */
const textsOf = (record: object): NomineeRecord =>
  Object.fromEntries(
    Object.entries(record).map(([name, value]) => [
      name,
      typeof value === 'object' ? '' : String(value ?? ''),
    ]),
  );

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
