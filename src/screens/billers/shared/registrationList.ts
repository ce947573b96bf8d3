/*
 * Fills the page's list of registered billers, all of them or just those on autopay. Both ways go
 * through `fill`, which gets the registrations, filters them and flattens each into the texts of
 * one row. The row also carries its registration, so a tapped control leads straight back to it.
 */
import { keptValue } from '../../../kit/billers/parameters.ts';
import { fillList, recordOf } from '../../../kit/list/list.ts';
import type { CallOptions } from '../../../shell/requests/callBank.ts';
import { showAgain } from '../../../shell/requests/records.ts';
import { registeredList } from './ids.ts';
import { isAutomatic, type RegisteredBiller, registrations } from './registrations.ts';

async function fill(isShown: (biller: RegisteredBiller) => boolean, options?: CallOptions): Promise<void> {
  // The repeat keeps the same filter, so a list of autopay billers stays one.
  showAgain('registeredBillers', () => fill(isShown, { background: true }));
  const found = await registrations.latest(options);
  // A failed fetch passes undefined on, while a customer without matching billers gives an empty
  // array.
  fillList(registeredList, found?.filter(isShown).map(shownBiller));
}

/** Shows the billers in the page's `RegisteredBillers`, which runs this again if they couldn't be fetched. */
export const showRegistered = (): Promise<void> => fill(() => true);

/** The same for billers on autopay. */
export const showAutomatic = (): Promise<void> => fill(isAutomatic);

export type ShownBiller = ReturnType<typeof shownBiller>;

/**
 * Only the first authenticator gets a place in the row. A BBPS biller on autopay is marked "BBPS
 * assured · AUTOPAY BILLER"; one that is neither has an empty text.
 */
function shownBiller(registration: RegisteredBiller) {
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
  recordOf<ShownBiller>(control).registration;
