import { keptValue } from '../../../kit/billers/parameters.ts';
import { fillList, recordOf } from '../../../kit/list/list.ts';
import { registeredList } from './ids.ts';
import { isAutomatic, keptRegistrations, type RegisteredBiller } from './registrations.ts';

/** Shows the registrations that were fetched last in the page's `RegisteredBillers`. */
export function paintRegistrations(registrations = keptRegistrations()): void {
  fillList(registeredList, registrations.map(shown));
}

function shown(registration: RegisteredBiller): object {
  const { billerid, short_name, authenticators, billerObj } = registration;
  const [first] = authenticators ?? [];
  return {
    registration,
    short_name,
    name: billerObj?.biller_name ?? billerid,
    BillerAuth: first?.parameter_name ? `${first.parameter_name} : ` : '',
    Billerval: first?.value ? keptValue(first, billerObj) : '',
    marks: [billerObj?.isbillerbbps === 'Y' && 'BBPS assured', isAutomatic(registration) && 'AUTOPAY BILLER']
      .filter(Boolean)
      .join(' · '),
  };
}

/** The registration in whose row a control stands. */
export const registrationOf = (control: Element): RegisteredBiller =>
  recordOf<{ registration: RegisteredBiller }>(control).registration;
