import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { callBank, type Notice } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { knownDemographics } from '../../shell/users/demographics.ts';

/** A deposit, and who is its nominee. */
export interface DepositNominee {
  /** Empty without a nominee. */
  nomineeId: string | null;
  nomineeName: string | null;
  /** "No" when he was changed a short time ago, and may not be again. */
  isAllow: string;
  depositNo: string | null;
  customerAccountNo: string;
}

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
export async function fetchDepositNominees(otherwise: Notice): Promise<boolean> {
  const answer = await callBank(
    'PostLoginWorkflowWrapper',
    { appReq: {}, srxfnxds: 'SXE_RXT_GXN_MXD', appVersion: fernlight.plugin.getAppversion() },
    {
      paint: true,
      result: {
        node: 'appRes',
        status: 'Status',
        done: ['0', '02'],
        otherCode: 'information',
        otherStatus: otherwise,
      },
    },
  );
  if (!answer) return false;
  if (answer.Status === '02') {
    await tell('PLQ-INFO-001', 'No Active accounts available for nominee updation.');
    return false;
  }
  forgetNominees();
  Object.assign(Qzr.Nominee, { nominee_accounts: answer.Response, updatePeriod: answer.updatePeriod });
  return true;
}

async function openNominees(otherwise: Notice): Promise<void> {
  if (await fetchDepositNominees(otherwise)) fernlight.util.launchScreen('Nominee_View', 9);
}

/** The entry of the deposits menu, which the dashboard has too. */
async function getCustDemograpicDtlss(): Promise<void> {
  reportTap('manage_nominee');
  if (await knownDemographics()) await openNominees(['PLQ-NETWORKERROR']);
}

publish(fernlight.app, {
  DepositMenu: { getCustDemograpicDtlss },
  SerReq: { SR_GetNomineeMasterDetails: () => openNominees(['QZR-LOGIN-TECH']) },
});
