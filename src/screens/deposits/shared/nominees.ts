import { type DepositNominee, listDepositNominees } from '../../bank/nominees.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { knownDemographics } from '../../shell/users/demographics.ts';

export const numberOf = ({ customerAccountNo, depositNo }: DepositNominee): string =>
  [customerAccountNo, depositNo].filter(Boolean).join('/');

/** The deposits that were fetched last; none once they are forgotten. */
export const knownDeposits = (): DepositNominee[] =>
  Array.isArray(Qzr.Nominee.nominee_accounts) ? Qzr.Nominee.nominee_accounts : [];

/** What is known of the nominees is out of date once the customer has asked for another one, or comes anew. */
export function forgetNominees(): void {
  Object.assign(Qzr.Nominee, { nominee_accounts: {}, nominee_detail: {} });
}

/** Fetches the customer's deposits with their nominees. Answers false once he knows why there are none. */
export async function fetchDepositNominees(): Promise<boolean> {
  const reply = await callBank(
    listDepositNominees,
    { appReq: {}, srxfnxds: 'SXE_RXT_GXN_MXD', appVersion: fernlight.plugin.getAppversion() },
    { paint: true },
  );
  if (!reply) return false;
  const { Response: deposits, updatePeriod } = reply.appRes;
  forgetNominees();
  Object.assign(Qzr.Nominee, { nominee_accounts: deposits, updatePeriod });
  return true;
}

async function openNominees(): Promise<void> {
  if (await fetchDepositNominees()) fernlight.util.launchScreen('Nominee_View', 9);
}

/** The entry of the deposits menu, which the dashboard has too. */
async function getCustDemograpicDtlss(): Promise<void> {
  reportTap('manage_nominee');
  if (await knownDemographics()) await openNominees();
}

publish(fernlight.app, {
  DepositMenu: { getCustDemograpicDtlss },
  SerReq: { SR_GetNomineeMasterDetails: openNominees },
});
