import { type DepositNominee, listDepositNominees } from '../../../bank/nominees.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import { fetchRecords } from '../../../shell/requests/fetchRecords.ts';
import { bankRecord } from '../../../shell/requests/records.ts';
import { customer } from '../../../shell/users/demographics.ts';

export const nomineeDepositNumber = ({ customerAccountNo, depositNo }: DepositNominee): string =>
  [customerAccountNo, depositNo].filter(Boolean).join('/');

/** The customer's deposits with their nominees. */
export const nominees = bankRecord('nominees', async (options) => {
  const request = {
    appReq: {},
    srxfnxds: 'SXE_RXT_GXN_MXD',
    appVersion: fernlight.plugin.getAppversion(),
  } as const;
  const reply = await fetchRecords(listDepositNominees, request, options);
  return reply && (reply.appRes ?? { Status: '02', Response: [] });
});

async function openNominees(): Promise<void> {
  const known = await nominees.renew();
  if (known?.Response.length === 0) {
    await tell('PLQ-INFORMATION', 'No Active accounts available for nominee updation.');
  } else if (known) openScreen('Nominee_View');
}

/** The entry in the deposits menu and on the dashboard. */
async function getCustDemograpicDtlss(): Promise<void> {
  reportTap('manage_nominee');
  if (await customer.latest()) await openNominees();
}

publish(fernlight.app, {
  DepositMenu: { getCustDemograpicDtlss },
  SerReq: { SR_GetNomineeMasterDetails: openNominees },
});
