import { writeDate } from '../../../runtime/formats/dates.ts';
import { fernlight } from '../../../runtime/namespace.ts';

/** Lets a date of birth be chosen only for somebody who is at least so many years old. */
export function limitBirth(fieldId: string, years: number): void {
  const youngest = new Date();
  youngest.setFullYear(youngest.getFullYear() - years);
  fernlight.data.scrmetadata.elmsmap[fieldId].maxdate = writeDate(youngest, 'dd-MMM-yyyy');
}
