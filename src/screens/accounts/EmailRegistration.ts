/*
 * Registers an account for regular statements by e-mail. Showing the screen offers the accounts,
 * and a change of account empties the frequency, so it has to be selected anew. Submitting checks
 * both, sends the order as a change and tells the customer the bank's verdict.
 */
import { registerForMail } from '../../bank/paperStatements.ts';
import { offerEverydayAccounts } from '../../kit/accounts/chooser.ts';
import { sendOrder } from '../../kit/authorise/sendOnce.ts';
import { fillField } from '../../kit/field/values.ts';
import { readFields, showFault } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { callEnvelope } from '../../shell/requests/envelope.ts';

export const backPressed = wayBack({ screen: 'Services' });

export function EmailRegistration_Shown(): void {
  // The selected frequency was for the previous account.
  void offerEverydayAccounts(() => fillField('frequency'));
}

export function refreshFreqError(): void {
  showFault('frequency');
}

export async function callEmailReg(): Promise<void> {
  // Reported before the checks, so taps on an incomplete form count as well.
  reportStep('e_statement_registration', 'e_statement_reg_submit');
  const chosen = readFields({ frq: ['frequency', [Boolean, 'Please select the Frequency.']] });
  const account = chosenAccount('FromAccRow');
  if (!account || !chosen) return;
  // The spread of chosen adds frq, so selecting Weekly sends frq 'W'. The registration date comes
  // from the bank's clock, not straight from the device's.
  const request = callEnvelope('0022', {
    // The one older service that takes no time stamp.
    DATETIMESTAMP: undefined,
    Serviceid: '0001',
    Option: 'regestat',
    selAcct: account.AccountNo,
    Custid: Qzr.custDetails.custId,
    ...chosen,
    regdate: writeDate(bankNow(), 'dd-MMM-yyyy'),
  });
  const registered = await sendOrder(registerForMail, request, {
    kind: 'change',
    seenIn: ['the next e-mails from us', 'Services'],
  });
  // Without an answer there is no verdict to tell, so neither message below is shown.
  if (!registered) return;
  const { verdict, reason } = registered;
  // Any verdict other than 'success' counts as a refusal, with the bank's reason if it gives one.
  if (verdict === 'success') await tell('PLQ-INFORMATION', 'Your account is registered for e-statements.');
  else await tell('PLQ-ERROR', reason || 'Your account could not be registered for e-statements.');
}
