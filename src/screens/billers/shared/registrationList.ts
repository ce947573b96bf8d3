import { keptValue } from '../../../kit/billers/parameters.ts';
import { fillList, listFailed, recordOf } from '../../../kit/list/list.ts';
import { ofPage } from '../../../shell/leaving.ts';
import { registeredList } from './ids.ts';
import { isAutomatic, type RegisteredBiller, registrations } from './registrations.ts';

const listed = ofPage<RegisteredBiller[]>();

async function fill(isShown: (biller: RegisteredBiller) => boolean): Promise<void> {
  const found = await registrations.latest();
  if (found) paint(found.filter(isShown));
  else listFailed(registeredList);
}

/** Shows the billers in the page's `RegisteredBillers`, which runs this again if they couldn't be fetched. */
export const showRegistered = (): Promise<void> => fill(() => true);

/** The same for billers on autopay. */
export const showAutomatic = (): Promise<void> => fill(isAutomatic);

function paint(billers: RegisteredBiller[]): void {
  listed.value = billers;
  fillList(registeredList, billers.map(shown));
}

/** Removes a deleted biller. The other rows stay, whichever the page shows. */
export const removeFromList = (deleted: RegisteredBiller): void =>
  paint(listed.value!.filter((one) => one !== deleted));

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

export const registrationOf = (control: Element): RegisteredBiller =>
  recordOf<{ registration: RegisteredBiller }>(control).registration;
