import { fillList, recordOf } from '../../../kit/list/list';
import { fernlight, publish } from '../../../runtime/namespace';
import { store } from '../../../runtime/store';
import { registeredList } from './ids';
import { shownValue } from './parameterRows';
import { isAutomatic, keptRegistrations, type RegisteredBiller } from './registrations';

/** Shows the registrations that were fetched last in the page's `RegisteredBillers`. */
export function paintRegistrations(registrations = keptRegistrations()): void {
  fillList(registeredList, registrations.map(shown));
}

function shown(registration: RegisteredBiller): object {
  const { billeraccountid, billerid, short_name, authenticators, billerObj } = registration;
  const [first] = authenticators ?? [];
  return {
    billeraccountid,
    short_name,
    name: billerObj?.biller_name ?? billerid,
    BillerAuth: first?.parameter_name ? `${first.parameter_name} : ` : '',
    Billerval: first?.value ? shownValue(first, first.value) : '',
    marks: [billerObj?.isbillerbbps === 'Y' && 'BBPS assured', isAutomatic(registration) && 'AUTOPAY BILLER']
      .filter(Boolean)
      .join(' · '),
  };
}

/** The registration in whose row a control stands. */
export function registrationOf(control: Element): RegisteredBiller {
  const tapped = recordOf(control)?.billeraccountid;
  return keptRegistrations().find(({ billeraccountid }) => billeraccountid === tapped)!;
}

const app = {
  /** Opens the form for another biller, without one of an earlier payment in it. */
  openAddition(): void {
    for (const key of ['SCRNAME', 'AddBillerDetails']) store(key, '');
    fernlight.util.launchScreen('AddBillerBBPS', 9);
  },
};
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace' {
  interface App extends Published {}
}
