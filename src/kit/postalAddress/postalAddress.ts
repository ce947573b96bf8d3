import { fernlight, publish } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { customer } from '../../shell/users/demographics.ts';

/**
 * Writes the customer's address into a `PostalAddress`. The customer doesn't wait for it, and isn't told if it fails.
 */
export async function showPostalAddress(): Promise<void> {
  const known = await customer.latest({ background: true });
  setText('postalAddress', known?.CUST_TEMPORARYADDRESS ?? '');
}

export const changeAddress = (): void => openScreen('UpdatePersonalDetails_Dashboard');

publish(fernlight.app, { changeAddress });
