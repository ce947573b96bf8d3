/*
 * Publishes two help actions on the app's namespace. One fetches the records of the manual and
 * opens the manual's screen with them; the other asks for a call back and shows the answer in a
 * message. Neither goes on when the bank call yields no reply.
 */
import { askForCall, fetchManual } from '../../bank/help.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope } from '../../shell/requests/envelope.ts';
import { manual } from './shared/screens.ts';

async function userManualpdfDownload(): Promise<void> {
  reportTap('user_manual');
  const reply = await callBank(fetchManual, { type: 'init' });
  // A reply without records still opens the screen, with an empty array, and the screen then tells
  // the customer.
  if (reply) manual.open(reply.UserManualDetails ?? []);
}

/** Asks the bank to call the customer, and shows its answer. */
async function callBackService(): Promise<void> {
  const request = callEnvelope('0008', {
    CustID: Qzr.custDetails.custId,
    AcctNo: null,
    MobileNo: null,
    BranchCode: null,
    Trandate: null,
    SequenceNo: null,
    Tranamt: null,
    Claimamt: null,
    Option: '8',
    Module: '1',
    Description: 'test FROM DC',
  });
  const title = 'CallBack Service';
  const noRecords = () => void tell('PLQ-ERROR', 'No information found.', { title });
  const reply = await callBank(askForCall, request, { noRecords });
  if (reply) await tell('PLQ-INFORMATION', reply.OMBRINMOBRES.Response, { title });
}

publish(fernlight.app, { callBackService, userManualpdfDownload });
