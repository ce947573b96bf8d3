import { fernlight, publish } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { knownDemographics } from '../../shell/users/demographics.ts';

/** Writes the customer's address into a `PostalAddress`. Nobody waits for it, or hears that it didn't arrive. */
export async function showPostalAddress(): Promise<void> {
  const known = await knownDemographics({ background: true });
  setText('postalAddress', known?.CUST_TEMPORARYADDRESS ?? '');
}

export const changeAddress = (): void => fernlight.util.launchScreen('UpdatePersonalDetails_Dashboard', 9);

const app = { changeAddress };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
