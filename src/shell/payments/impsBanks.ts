import { fetchImpsBanks, type ImpsBank, type ImpsBanks } from '../../bank/payees.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { busyWhile } from '../busy.ts';
import { callBank } from '../requests/callBank.ts';
import { belongsTo } from '../session/owners.ts';

let banks: ImpsBank[] | undefined;
belongsTo('session', {
  forget: () => {
    banks = undefined;
  },
});

/** The banks that take payments by mobile number; undefined until the bank has named them. */
export const impsBanks = (): ImpsBank[] | undefined => banks;

/** The name of the bank with this number. */
export const bankOf = (number: string): string | undefined =>
  banks?.find(({ NBIN }) => NBIN === number)?.BANK_NAM;

/** Asks whether payees can be added by mobile number now. The answer also names the banks. */
export async function askAboutPayeesByMobile(): Promise<Omit<ImpsBanks, 'IMPSBankName'>> {
  const request = { AppVersion: fernlight.plugin.getAppversion() };
  const reply = await callBank(fetchImpsBanks, request, { background: true });
  banks = reply?.IMPSBankName ?? banks;
  return reply ?? {};
}

const hasBanks = (): boolean => (banks ?? []).length > 0;

/** Fetches the banks that take payments by mobile number, if they aren't known. Screens go on without them. */
export async function loadImpsBanks(): Promise<void> {
  if (!hasBanks()) await askAboutPayeesByMobile();
}

/**
 * Whether payees can be paid at their bank, as its name goes with the payment. Missing bank names are fetched again.
 */
export async function areBanksKnown(): Promise<boolean> {
  if (!hasBanks()) await busyWhile(loadImpsBanks());
  return hasBanks();
}

publish(fernlight.app, { FetchImpsBankNameViewPayee: loadImpsBanks });
