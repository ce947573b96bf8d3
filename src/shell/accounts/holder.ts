import type { HolderAnswer, HolderSearch } from '../../bank/payees.ts';
import { openEnvelope } from '../requests/envelope.ts';
import { chosenAccount } from './chosenAccount.ts';

/** Whose account it is, and of what kind, according to its bank. */
export interface Holder {
  name: string;
  accountType: string;
}

/** `chooser` shows the account that is about to pay. */
export const searchHolder = (number: string, ifsc: string, chooser: ElementId): HolderSearch => ({
  Type: 'Other',
  BenAccountNo: number,
  BenifscCode: ifsc.toUpperCase(),
  SelectedAcctNo: chosenAccount(chooser)?.AccountNo,
});

export function readHolder(answer: HolderAnswer | undefined): Holder | undefined {
  const found = openEnvelope(answer?.benefNameSearchAPIRes);
  const isFound = answer?.statusCode === '0' || /^success$/i.test(found?.ResponseDesc ?? '');
  const name = answer?.BeneficiaryName || found?.BeneficiaryName;
  return isFound && name ? { name, accountType: answer?.AccTypeDesc ?? '' } : undefined;
}
