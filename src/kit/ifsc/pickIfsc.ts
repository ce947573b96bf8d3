import { asList, type CallOptions, callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { pick } from '../picker/picker.ts';

export interface Branch {
  IFSC: string;
  BANK: string;
  BRANCH: string;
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
  const ifsc = asList<Branch>(found)[0]?.IFSC;
  if (found && !ifsc) await tell('PLQ-INFORMATION', 'No IFSC was found for this branch.');
  return ifsc;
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
