import { fetchImpsBanks, type ImpsBank, type ImpsBanks } from '../../bank/payees.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { busyWhile } from '../busy.ts';
import { callBank } from '../callBank.ts';
import { belongsTo } from '../session/owners.ts';

let banks: ImpsBank[] | undefined;
let latest: ImpsBanks = {};
belongsTo('session', {
  forget: () => {
    banks = undefined;
    latest = {};
  },
});

/** The banks that take payments by mobile number; undefined until the bank has named them. */
export const impsBanks = (): ImpsBank[] | undefined => banks;

/** The name of the bank with this number. */
export const bankOf = (number: string): string | undefined =>
  banks?.find(({ NBIN }) => NBIN === number)?.BANK_NAM;

/** Whether payees can be added by mobile number now. */
export const payeesByMobile = (): Omit<ImpsBanks, 'IMPSBankName'> => latest;

/**
 * Fetches the banks that take payments by mobile number, and whether payees can be added by it now. Screens go
 * on without them.
 */
export async function loadImpsBanks(): Promise<void> {
  const request = { AppVersion: fernlight.plugin.getAppversion() };
  const reply = await callBank(fetchImpsBanks, request, { background: true });
  if (reply) latest = reply;
  if (!reply?.IMPSBankName) return;
  banks = reply.IMPSBankName;
}

/**
 * Whether payees can be paid at their bank, as its name goes with the payment. Missing bank names are fetched again.
 */
export async function areBanksKnown(): Promise<boolean> {
  const isKnown = () => (banks ?? []).length > 0;
  if (isKnown()) return true;
  await busyWhile(loadImpsBanks());
  return isKnown();
}

/** Code of the customer's home branch: the end of its IFSC. */
export function homeBranchCode(): string {
  const ifsc = Qzr.custDemographics.IFSC_CODE ?? '';
  return ifsc.length > 4 ? ifsc.slice(-4) : '';
}

publish(fernlight.app, { FetchImpsBankNameViewPayee: loadImpsBanks });
