import { type Branch, findIfsc, listBanks, listBranches } from '../../bank/otherBanks.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { pick } from '../picker/picker.ts';

/** Lets the customer find an IFSC by bank and branch. Returns undefined if they give up. */
export async function pickIfsc(): Promise<string | undefined> {
  const banks = await fetchBanks();
  const BANK = banks && (await pickName('Select Bank', 'Search banks', banks, 'BANK'));
  if (!BANK) return undefined;
  const branches = await callBank(listBranches, { BANK });
  if (!branches) return undefined;
  const BRANCH = await pickName('Select Branch', 'Search branches', branches, 'BRANCH');
  // After picking the wrong bank, the customer can choose again.
  if (!BRANCH) return pickIfsc();
  const found = await callBank(findIfsc, { BANK, BRANCH });
  const ifsc = found?.[0]?.IFSC;
  if (found && !ifsc) await tell('PLQ-INFORMATION', 'No IFSC was found for this branch.');
  return ifsc;
}

/** The banks hardly change: they are fetched once in a session. */
let known: Partial<Branch>[] | undefined;
belongsTo('session', {
  forget: () => {
    known = undefined;
  },
});

async function fetchBanks(): Promise<Partial<Branch>[] | undefined> {
  if (!known?.length) known = await callBank(listBanks, {});
  return known;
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
