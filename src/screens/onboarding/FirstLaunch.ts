/*
 * Handles the two forms of the start screen. A login reads the fields, sends them and, if it is
 * granted, fetches the customer's picture before entering the app; otherwise the failure is
 * explained. A registration has the bank look up the customer, merges the details into `Qzr.regn`
 * and goes on to `RegisterOTP`, which takes the recipient and the delivery mode from there. The
 * remaining rows open pages of the bank.
 */
import { aboutBank } from '../../appconfig/bank/onboarding.ts';
import { bank } from '../../appconfig/bank.ts';
import { fetchPicture, findCustomer } from '../../bank/registration.ts';
import type { LoginReply } from '../../bank/session.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { fillField } from '../../kit/field/values.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { guarded } from '../../runtime/hooks.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { update } from '../../runtime/update.ts';
import { markField } from '../../runtime/validation/marks.ts';
import { endBusy, startBusy } from '../../shell/busy.ts';
import { requestLogin } from '../../shell/credentials/requestLogin.ts';
import { isMobileNumber } from '../../shell/formats/mobileNumber.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { enter, explainFailedLogin } from '../login/shared/login.ts';

/** The first screen of earlier versions: a login and a registration with the bank's text service. */

/** Returns the text of a field, or undefined after marking it. One message is for the whole form. */
function read(id: ElementId, isRight: (text: string) => boolean = Boolean): string | undefined {
  const text = typedIn(id);
  // Called for a right text as well, so the mark follows the latest attempt.
  markField(document.getElementById(id), !isRight(text));
  return isRight(text) ? text : undefined;
}

async function QzrLogin(): Promise<void> {
  const customerId = read('first_custid');
  // Both fields are read before either is judged, so two empty fields are both marked after one
  // press.
  const pin = read('first_pin');
  fillField('first_pin');
  if (!customerId || !pin) {
    await tell('PLQ-ERROR-001', 'Enter valid details to login');
    return;
  }
  startBusy();
  const proof = { pin };
  const outcome = await requestLogin(customerId, proof);
  // The picture is awaited before `enter`, while the busy state still holds. Only the other
  // outcomes reach `endBusy` here.
  if (outcome?.is === 'granted') return enter(outcome.reply, await findPicture(outcome.reply), proof);
  endBusy();
  return explainFailedLogin(outcome, customerId);
}

/**
 * The phone has no picture of a customer it doesn't know. The bank has one, and names its owner in an encrypted
 * field.
 */
async function findPicture({ loginResponse }: LoginReply): Promise<string> {
  const { userId: id = '', addinfo: stringToDecrypt = '' } = loginResponse;
  const key = fernlight.plugin.serverToken();
  const { ok, reply } = await askPhone('decryptData', { id, key, stringToDecrypt });
  // The picture is optional: if decryption fails or the bank has none, an empty string lets the
  // login go on.
  if (!ok) return '';
  const custId = guarded('record of the login', () => JSON.parse(reply.decryptedString).custId);
  const pictures = await callBank(fetchPicture, { custId }, { silent: true });
  return pictures?.[0]?.CUSTIMG ?? '';
}

async function userRegistrationCheck(): Promise<void> {
  const dialCode = typedIn('first_dialcode');
  // 'AB12' is refused for its length alone; five characters are the least.
  const isId = (id: string) => id.length >= 5 && QzrPattern.alphaNumericNoSpace.test(id);
  const UserID = read('first_regn_custid', isId);
  const MobileNo = read('first_mobile', (number) => isMobileNumber(number, dialCode));
  if (!UserID || !MobileNo) {
    await tell('PLQ-ERROR-001', 'Enter valid details to register');
    return;
  }
  // The country goes without its first character, so '+91' is sent as '91'.
  const CustValReq = { UserID, MobileNo, CountryCode: dialCode.slice(1), ServiceID: '1' } as const;
  const reply = await callBank(findCustomer, { CustValReq });
  if (!reply) return;
  // This must come before the next screen opens, because `load_RegisterOTP` reads `Qzr.regn` as
  // soon as it runs.
  update(Qzr.regn, reply.CustValRes.CUSTOMERDET);
  openScreen('RegisterOTP');
}

/** Exported under its own name, because the login screen has a login too. */
export const FirstLaunch = {
  QzrLogin,
  userRegistrationCheck,
  viewDemo: () => showBankPage(aboutBank.demo, 'Mavro'),
  viewProducts: () => showBankPage(aboutBank.products, 'Products'),
  viewAboutUs: () => showBankPage(aboutBank.profile, 'About us'),
  viewTermsandConditions: () => showBankPage(bank.termsPage, 'Terms & Conditions'),
};

export const backPressed = wayBack({ screen: 'SignUp' });
