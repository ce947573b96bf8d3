import { pick } from '../../../kit/picker/picker';
import { asList, type CallOptions, callBank } from '../../../shell/callBank';
import { tell } from '../../../shell/question';

/*
 * What the bank knows of accounts and branches, for payees who are not registered yet.
 */

/** Whether a number is that of an account of this bank that can be paid. Otherwise the customer is told. */
export async function isAccountHere(account: string): Promise<boolean> {
  const text = 'Invalid/Ineligible account';
  const reply = await callBank(
    'BenefAccVal_Req',
    { ACCT_NO: account },
    { failure: { texts: { 'No Data Found.': ['PLQ-ERROR-001', text] } } },
  );
  if (!reply) return false;
  const [found] = asList<{ ACCT_NO: string }>(reply);
  const isFound = found?.ACCT_NO === account;
  if (!isFound) await tell('PLQ-ERROR-001', text);
  return isFound;
}

export interface Branch {
  IFSC: string;
  BANK: string;
  BRANCH: string;
}

/** The branch behind an IFSC. Answers nothing once the customer knows that there is none. */
export async function findBranch(ifsc: string): Promise<Branch | undefined> {
  const text = 'Invalid IFSC details';
  const reply = await callBank(
    'IFSCValidator_Req',
    { IFSC: ifsc },
    { failure: { texts: { 'No Data Found.': ['PLQ-ERROR-001', text] } } },
  );
  if (!reply) return undefined;
  const [branch] = asList<Branch>(reply);
  if (branch?.IFSC === ifsc) return branch;
  await tell('PLQ-ERROR-001', text);
  return undefined;
}

const search: CallOptions = { paint: true, failure: { any: ['PLQ-NETWORKERROR'] } };

/** Lets the customer find an IFSC by its bank and branch. Answers nothing when he gives up. */
export async function pickIfsc(): Promise<string | undefined> {
  const banks = await fetchBanks();
  const bank = banks && (await pickName('Select Bank', 'Search banks', banks, 'BANK'));
  if (!bank) return undefined;
  const request = { BANK: bank };
  const branches = await callBank('GetBranch_Req', request, { ...search, callId: 'GetBranch' });
  if (!branches) return undefined;
  const branch = await pickName('Select Branch', 'Search branches', asList(branches), 'BRANCH');
  // Whoever has taken the wrong bank chooses again.
  if (!branch) return pickIfsc();
  const found = await callBank(
    'GetIFSC_Req',
    { ...request, BRANCH: branch },
    { ...search, callId: 'GetIFSC' },
  );
  return asList<Branch>(found)[0]?.IFSC;
}

/** The banks hardly change: they are fetched once in a session. */
async function fetchBanks(): Promise<Partial<Branch>[] | undefined> {
  const { SelectPayee } = Qzr;
  if (!SelectPayee.bankList?.length) {
    const banks = await callBank<Partial<Branch>[]>('GetBank_Req', {}, search);
    // An empty list comes as an empty record.
    SelectPayee.bankList = banks && asList(banks).filter(({ BANK }) => BANK);
  }
  return SelectPayee.bankList;
}

async function pickName(
  title: string,
  label: string,
  from: Partial<Branch>[],
  member: 'BANK' | 'BRANCH',
): Promise<string | undefined> {
  const show = (one: Partial<Branch>) => ({ title: one[member] ?? '' });
  const chosen = await pick({ title, from, show, search: label, searchFrom: 3 });
  return chosen?.[member];
}
