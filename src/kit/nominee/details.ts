/*
 * Shows a registered nominee as rows to read, with the guardian in a section of its own. The
 * record and the list of relations must both arrive before anything is painted, because
 * `relationName` only searches the list that `fetchRelations` has kept.
 */
import type { NomineeRecord } from '../../bank/nominees.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { countryName } from '../address/places.ts';
import { paintRows } from '../rows/rows.ts';
import { fetchNominee } from './records.ts';
import { fetchRelations, relationName } from './relations.ts';

/** Fills the `NomineeDetails` of a page. Returns false after telling the customer why that isn't possible. */
export async function showNominee(nomineeId: string): Promise<boolean> {
  const nominee = await fetchNominee(nomineeId);
  // The first failure ends it here, before any row or section of the page is touched.
  if (!nominee || !(await fetchRelations())) return false;
  paintRows('nomineeRows', [
    ['Name', nominee.nomineeName],
    ['Date of birth', writtenDay(nominee.dateOfBirth)],
    ['Relation', relationName(nominee.relationType)],
    ['Address', addressOf(nominee, 'nom'), { letter: true }],
  ]);
  const isMinor = Number.parseInt(nominee.nomAge ?? '', 10) <= 18;
  showIf(isMinor, 'guardian_details');
  paintRows('guardianRows', [
    ['Name', nominee.guardianName],
    ['Relation', relationName(nominee.guardianRelationType)],
    ['Address', addressOf(nominee, 'guardian'), { letter: true }],
  ]);
  return true;
}

function addressOf(nominee: NomineeRecord, whose: 'nom' | 'guardian'): string {
  // The prefix picks the person: 'nom' reads `nomAddr1` to `nomZip`, 'guardian' reads
  // `guardianAddr1` to `guardianZip`.
  const parts = ['Addr1', 'Addr2', 'Addr3', 'City', 'State', 'Zip'].map((part) => nominee[whose + part]);
  // Missing parts are dropped before joining, so "Addr1" and "City" alone give two texts with one
  // comma between them.
  return [...parts, countryName(nominee[`${whose}Country`])].filter(Boolean).join(', ');
}
