import type { OpenMessageCode } from '../../../appconfig/catalogue.ts';
import { type Branch, branchOf, findAccount, noSuchBranch } from '../../../bank/otherBanks.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { fetchRecords } from '../../../shell/requests/fetchRecords.ts';

/* The bank's data about accounts and branches, for payees who aren't registered yet. */

/**
 * Whether a number belongs to an account of this bank that can be paid. If not, the customer is told, and `unknown`
 * runs if there is no such account.
 */
export async function isAccountHere(
  account: string,
  code: OpenMessageCode = 'PLQ-ERROR-001',
  unknown?: () => void,
): Promise<boolean> {
  const found = await fetchRecords(findAccount, { ACCT_NO: account });
  if (!found) return false;
  if (found[0]?.ACCT_NO === account) return true;
  await tell(code, 'Invalid/Ineligible account');
  unknown?.();
  return false;
}

/** The branch behind an IFSC. Returns undefined after telling the customer that there is none. */
export async function findBranchByIfsc(ifsc: string): Promise<Branch | undefined> {
  const reply = await callBank(branchOf, { IFSC: ifsc });
  if (!reply) return undefined;
  const [branch] = reply;
  if (branch?.IFSC === ifsc) return branch;
  await tell(...noSuchBranch);
  return undefined;
}
