/*
 * Fetches the nominee of a request and paints the details, with a guardian's where needed. Both
 * functions share Qzr.Nominee: fetchNominee fills its relation list, which paintNominee reads
 * without a check, so the fetch must have succeeded first.
 */
import { paintRows } from '../../kit/rows/rows';
import { fernlight } from '../../runtime/namespace';
import { showIf } from '../../runtime/page/visibility';
import { callBank } from '../../shell/callBank';
import { tell } from '../../shell/question';

/** Who gets a deposit after the customer, and who stands in for a minor. */
type Nominee = Record<string, string>;

interface Relation {
  COD_REL: string;
  TXT_RELATION: string;
}

/** The nominee that a request names. The one fetched last is kept, also for the screens that change it. */
export async function fetchNominee(nomineeID: string): Promise<Nominee | undefined> {
  const kept = Qzr.Nominee;
  // Asking again for the same ID sends no request. A different ID replaces the kept nominee only
  // once the new answer has passed both checks.
  if (kept.nominee_detail?.nomineeId !== nomineeID) {
    const reply = await callBank('SR_GetNomineeDetails', { nomineeID }, { paint: true });
    if (!reply) return undefined;
    const { Status, Response: nominee } = reply;
    if (Status !== '0' || !nominee) {
      await tell('QZR-LOGIN-TECH');
      return undefined;
    }
    if (nominee.errorCode === '03') {
      await tell('PLQ-ERROR', nominee.errorMessage);
      return undefined;
    }
    const dateOfBirth = fernlight.app.common.formatDateString(nominee.dateOfBirth);
    kept.nominee_detail = { ...nominee, dateOfBirth };
  }
  // If this list can't be fetched, the nominee stays kept, so another try asks for the relations
  // alone.
  if (!kept.relationList?.length) {
    const relations = await callBank('SR_RelationType', {}, { failure: { any: ['PLQ-NETWORKERROR'] } });
    if (!relations?.length) return undefined;
    kept.relationList = relations;
  }
  return kept.nominee_detail;
}

export function paintNominee(nominee: Nominee): void {
  const relations: Relation[] = Qzr.Nominee.relationList;
  // A code that isn't in the list gives undefined rather than an error.
  const nameOf = (code: string) => relations.find(({ COD_REL }) => COD_REL === code)?.TXT_RELATION;
  paintRows('nomineeRows', [
    ['Name', nominee.nomineeName],
    ['Date of birth', nominee.dateOfBirth],
    ['Relation', nameOf(nominee.relationType)],
    ['Address', addressOf(nominee, 'nom')],
  ]);
  const isMinor = Number.parseInt(nominee.nomAge, 10) <= 18;
  showIf(isMinor, 'guardian_details');
  if (!isMinor) return;
  paintRows('guardianRows', [
    ['Name', nominee.guardianName],
    ['Relation', nameOf(nominee.guardianRelationType)],
    ['Address', addressOf(nominee, 'guardian')],
  ]);
}

function addressOf(nominee: Nominee, whose: 'nom' | 'guardian'): string {
  const parts = ['Addr1', 'Addr2', 'Addr3', 'City', 'State', 'Zip', 'Country'];
  // Empty parts drop out before joining: "12 Hill Road", "Pune" and "IN" give "12 Hill Road, Pune,
  // India".
  const texts = parts.map((part) => nominee[whose + part]).filter(Boolean);
  return texts.map((text) => (text === 'IN' ? 'India' : text)).join(', ');
}
