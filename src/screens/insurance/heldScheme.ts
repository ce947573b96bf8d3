/*
 * Turns the bank's reply about a held scheme into labelled rows. Parts of the reply may be
 * missing, so they are read optionally, and absent texts fall back to 'Nil'.
 */
import type { HeldScheme } from '../../bank/insurance.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { orNil } from './enrolment.ts';
import { socialSchemes } from './socialSchemes.ts';

/**
 * The reason is left out only when the error code is exactly '0'; a missing code keeps the row.
 */
export function rowsOfHeld({ response, SS_ViewDetails, custDemoResponse }: HeldScheme): Row[] {
  const details = SS_ViewDetails?.SSAPIDetails;
  // A code other than 'PMJJBY', or none at all, gives the name of PMSBY, so the lookup finds an
  // entry in either case.
  const { name } = socialSchemes[response?.Scheme === 'PMJJBY' ? 'PMJJBY' : 'PMSBY'];
  return [
    ['Scheme', name],
    ['Name', orNil(custDemoResponse?.CUST_SHRT)],
    ['Policy number', orNil(response?.SchemeAppNo)],
    ['Status', orNil(response?.PolicyStatus)],
    response?.ErrorCode !== '0' && ['Reason', orNil(response?.ErrorMessage), { letter: true }],
    ['Application ID', orNil(response?.ApplicationId)],
    ['Requested on', momentText(orNil(shownDay(details?.RequestDate)))],
    ['Nominee', orNil(details?.NomineeName)],
    ['Date of birth', momentText(orNil(details?.NomineeDob))],
    ['Relation', orNil(details?.NomineeRelation)],
    ['Guardian', orNil(details?.GuardianName)],
    ['Insurance type', orNil(details?.insurence_type)],
    ["Nominee's address", orNil(details?.NomineeAddrs), { letter: true }],
  ];
}

/** "2024-03-05 10:15:00" as "05-03-2024". */
const shownDay = (time = ''): string => time.split(' ')[0].split('-').reverse().join('-');
