import { claimMoney } from '../../bank/serviceRequests.ts';
import { accountCards, offerNeededAccounts } from '../../kit/accounts/chooser.ts';
import { isPositiveAmount } from '../../kit/rules/amountRules.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { requestOfBank } from './shared/requests.ts';

export function ClaimRequest_Shown(): void {
  const accounts = accountCards({ kinds: ['CA', 'SB'] });
  void offerNeededAccounts('account', accounts, { chosen: accounts[0]?.AccountNo, refused: leaveTo });
  guiutils.initCalendar('transactionDate', 'transactionDate', { maxDate: bankNow() });
}

export async function checkCallClaimRequest(): Promise<void> {
  reportTap('requests_claim_request_submit');
  const typed = readFields({
    account: ['account', [Boolean, 'Please select a Account Number.']],
    date: ['transactionDate', [Boolean, 'Please select date.']],
    number: ['sequenceNumber', [Boolean, 'Please enter the sequence number.']],
    amount: ['claimAmount', [isPositiveAmount, 'Please enter a valid claim amount.']],
    description: ['description', [QzrPattern.alphaNumeric, 'Please enter valid description.']],
  });
  if (!typed) return;
  const claim = {
    AcctNo: typed.account,
    Option: '9',
    Trandate: typed.date,
    SequenceNo: typed.number,
    Tranamt: typed.amount,
    Claimamt: typed.amount,
    Description: typed.description,
  };
  const said = { title: 'Claim request', nothing: 'No information found for this claim.' };
  if (await requestOfBank(claimMoney, claim, said)) leaveTo();
}
