import type { Branch } from '../../../kit/ifsc/pickIfsc.ts';
import { asList, callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';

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
