/*
 * Runs the renewal of a KYC by Aadhaar as one order flow. The customer proves the Aadhaar number
 * by OTP, which also brings the Aadhaar addresses. `readAddresses` then turns the choices into a
 * `Renewal`, which feeds the confirmation rows and the final request. Two different OTPs share one
 * sheet: one reveals the whole number, the other proves it, and `isRevealing` tells them apart for
 * the analytics. The reference number ties the OTP, the note about the addresses and the request
 * together.
 */
import type { AadhaarAddress } from '../../bank/aadhaar.ts';
import {
  type CommunicationSource,
  noteAddresses,
  type PermanentSource,
  renewByAadhaar,
} from '../../bank/kyc.ts';
import type { RequestOf } from '../../bank/service.ts';
import { defineAadhaarOtp } from '../../kit/aadhaarOtp/aadhaarOtp.ts';
import { type Address, fillAddress, readAddress } from '../../kit/address/address.ts';
import { addressParameters } from '../../kit/address/parameters.ts';
import { checkTerms, fillOption, tick } from '../../kit/field/values.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { verifyOtp } from '../../kit/otpSheet/otp.ts';
import { offerLogout } from '../../kit/page/page.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { defineRequestOtp } from '../../kit/serviceRequest/requestOtp.ts';
import { paintHiddenNumber } from '../../kit/summary/hiddenNumber.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { fetchReKyc } from '../../shell/documents/digitalReKyc.ts';
import { maskIdentity } from '../../shell/formats/masks.ts';
import { isHeldByKyc } from '../../shell/navigation/page.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { explainOverdueKyc } from '../../shell/session/afterLogin.ts';
import { logOutForGood } from '../../shell/session/logout.ts';
import { aadhaarNumber, addressTexts } from './ids.ts';
import { leaveRenewal, renewKyc } from './shared/renewal.ts';

/**
 * What `readAddresses` hands to the later steps. The sources tell the bank where an address comes
 * from, while `perAdd` and `comAdd` carry the text itself.
 */
interface Renewal {
  permanent: PermanentSource;
  communication: CommunicationSource;
  perAdd: string;
  comAdd: string;
  /** An address typed by the customer. */
  declared?: Address;
}

const updates = 'UpdatePersonalDetails_Dashboard';
/**
 * The number and the bank's addresses are read once, when this module is evaluated. Without
 * details the number is an empty string and there are no records. The reference below is read
 * again at each call, so it follows a later change of the details.
 */
const { adharNo = '', response: records } = Cust_ReKYCDetails ?? {};
/** Each attempt has its own reference. */
const reference = () => Cust_ReKYCDetails?.RefNum;

export const { proceed, leave, backPressed } = orderFlow<Renewal>({
  steps: [
    'form',
    proveAadhaar,
    'address',
    readAddresses,
    'confirm',
    () => {
      reportTap('digital_rekyc_confirm');
      return checkTerms('reKycTerms');
    },
    ...renewKyc({
      service: renewByAadhaar,
      // `Parameters` is left out unless the customer typed an address, because spreading an
      // undefined `declared` adds nothing.
      request: ({ permanent, communication, perAdd, comAdd, declared }: Renewal) => ({
        Request: {
          custId: Qzr.custDetails.userId,
          RefNumber: reference(),
          PerAddrType: permanent,
          ComAddrType: communication,
          perAdd,
          comAdd,
          ...(declared && { Parameters: addressParameters(declared) }),
        },
      }),
      titles: { success: 'Digital Re-KYC is Successful', failure: 'Digital Re-KYC is Failed' },
      events: {
        submitted: 'digital_rekyc_auth',
        done: 'digital_rekyc_success',
        refused: 'digital_rekyc_failure',
      },
    }),
  ],
  // The rows show the same two strings that the request sends, so the customer confirms exactly
  // the text that goes to the bank.
  rows: ({ comAdd, perAdd }) => [
    ['Communication address', comAdd, { letter: true }],
    ['Permanent address', perAdd, { letter: true }],
  ],
  views: {
    // Customers who can't renew their KYC by Aadhaar have other ways.
    form: { back: () => (isHeldByKyc() ? returnTo(updates) : leaveTo()) },
    result: { back: null },
  },
  renew: fetchReKyc,
  exit: leaveRenewal,
});

/**
 * Fills what is known before the OTP: the customer ID, the masked number and the bank's two
 * addresses. The Aadhaar addresses follow in `paintAadhaarAddress`, once the OTP is accepted.
 */
export function load_Digital_ReKYC(): void {
  offerLogout();
  setText('reKycCustomer', Qzr.custDetails.custId);
  closetoggle();
  const { permanent, communication } = addressTexts;
  // Addresses missing at the bank or in Aadhaar can't be selected.
  fillOption(permanent.As_per_Bank_existing_records, records?.CUST_PERMANENTADDRESS);
  fillOption(communication.As_per_Bank_existing_records, records?.CUST_TEMPORARYADDRESS);
}

export async function Digital_ReKYC_Shown(): Promise<void> {
  if (isHeldByKyc()) await explainOverdueKyc();
}

/**
 * Both toggles end here, so the whole and the masked form come from the same `adharNo`.
 */
function paintNumber(isWhole: boolean): void {
  paintHiddenNumber(aadhaarNumber, { whole: adharNo, masked: maskIdentity(adharNo) }, isWhole);
}
const closetoggle = (): void => paintNumber(false);

/** The bank's OTP shows the customer the whole number. The OTP of the Aadhaar system starts the renewal. */
let isRevealing = false;

const askToReveal = defineRequestOtp('reKycNumber', (isAccepted) =>
  reportStep(`rekyc_aadhar_2fa_${isAccepted ? 'success' : 'failure'}`),
);

/**
 * The flag is set before the OTP is requested, so that `submitOtp` already finds it when the
 * customer submits. If the OTP isn't accepted, the number stays masked.
 */
async function opentoggle(): Promise<void> {
  isRevealing = true;
  reportStep('rekyc_aadhar_display_click');
  if (await askToReveal('AADHARDISPLAY')) paintNumber(true);
}

/**
 * The sheet has one submit handler for both OTPs, so just the reporting depends on the flag. The
 * check itself is the same call.
 */
function submitOtp(): void {
  if (isRevealing) reportStep('rekyc_aadhar_display_submit');
  verifyOtp();
}

const otp = defineAadhaarOtp({
  identity: () => ({ userId: Qzr.custDetails.custId, adharNo, REKYC: 'Y', RefNumber: reference() }),
  beside: () => ({ appVersion: fernlight.plugin.getAppversion() }),
  unknown: 'Invalid aadhaar number.',
  accepted: ({ AadhaarDetails = {} }) => paintAadhaarAddress(AadhaarDetails),
  // The result decides what happens to the sheet: 'ended' after the offer of other ways, 'again'
  // after a message. Without a message there is nothing to show, and the result is undefined.
  refused({ actionPrompt, errortype, errormessage }) {
    if (actionPrompt && errortype === 'MOBILE_NUMBER_MISMATCH') return offerOtherWays(actionPrompt);
    return errormessage ? sayWrong(errormessage) : undefined;
  },
});

async function proveAadhaar(): Promise<boolean> {
  reportTap('digital_rekyc_aadhaar_proceed');
  // A number revealed earlier is masked again before the Aadhaar OTP is requested, and the flag is
  // cleared so that this OTP isn't reported as a reveal.
  closetoggle();
  isRevealing = false;
  return otp.ask();
}

/** The bank and the Aadhaar system have different mobile numbers, so the customer needs documents instead. */
async function offerOtherWays(question: string): Promise<'ended'> {
  if (await ask(question, undefined, undefined, { endsSession: true })) returnTo(updates);
  else logOutForGood();
  // Both answers leave this screen, so the OTP has ended in either case.
  return 'ended';
}

/** From the smallest to the largest. */
const addressParts = [
  'houseNumber',
  'street',
  'locality',
  'postOffice',
  'landmark',
  'vtc',
  'subDistrict',
  'district',
  'state',
  'pinCode',
] as const;

function paintAadhaarAddress(address: AadhaarAddress): void {
  // Empty parts drop out before joining: house number '12', no street and locality 'Hill Road'
  // give '12, Hill Road'. This text stands in when the reply has no ready address for a choice.
  const whole = addressParts
    .map((part) => address[part])
    .filter(Boolean)
    .join(', ');
  fillOption(addressTexts.permanent.As_per_Aadhaar, address.AADHAAR_PERM_ADDR || whole);
  fillOption(addressTexts.communication.As_per_Aadhaar, address.AADHAAR_COM_ADDR || whole);
}

async function sayWrong(text: string): Promise<'again'> {
  await tell('PLQ-ERROR-001', text);
  return 'again';
}

/**
 * The form appears for 'Self_Declaration' and hides for the other choices. Each time it appears,
 * the declaration is unticked, so consent given for an earlier address doesn't carry over to a new
 * one.
 */
function com_RadioClick({ value }: HTMLInputElement): void {
  const isOwn = value === 'Self_Declaration';
  showIf(isOwn, 'ownAddressForm');
  if (!isOwn) return;
  fillAddress('ownAddress');
  tick('ownAddressDeclared', false);
  document.getElementById('ownAddressForm')?.scrollIntoView({ behavior: 'smooth', block: 'start' });
}

/**
 * A missing element gives an empty string, not an error.
 */
const textOf = (id: ElementId) => document.getElementById(id)?.textContent ?? '';

/**
 * Ends the address step. Undefined means that something is still missing. Otherwise the result is
 * the `Renewal` for the confirmation, and `tellBank` has sent off its note.
 */
function readAddresses(): Renewal | undefined {
  reportTap('digital_rekyc_address_next');
  const chosen = readFields({
    permanent: ['permanentFrom', [Boolean, 'Please choose an address.']],
    communication: ['communicationFrom', [Boolean, 'Please choose an address.']],
  });
  if (!chosen) return undefined;
  const permanent = chosen.permanent as PermanentSource;
  const communication = chosen.communication as CommunicationSource;
  // The address is taken from the page, so it is the very text the customer saw beside the choice.
  const perAdd = textOf(addressTexts.permanent[permanent]);
  if (communication !== 'Self_Declaration') {
    const comAdd = textOf(addressTexts.communication[communication]);
    return tellBank({ permanent, communication, perAdd, comAdd });
  }
  const declared = readAddress('ownAddress');
  // Both the address and the declaration are checked before either result is tested, so a faulty
  // address doesn't skip the check of the declaration.
  const isDeclared = checkTerms('ownAddressDeclared', 'Kindly accept the declaration to continue');
  if (!declared || !isDeclared) return undefined;
  const { lines, state, city, pin } = declared;
  // Spaces join the parts here, and empty lines drop out: '12 Hill Road', an empty line, 'Kerala',
  // 'Kochi' and '682001' give '12 Hill Road Kerala Kochi 682001'.
  const comAdd = [...lines, state.name, city.name, pin].filter(Boolean).join(' ');
  return tellBank({ permanent, communication, perAdd, comAdd, declared });
}

/** Reports the selected addresses to the bank in the background. */
function tellBank(renewal: Renewal): Renewal {
  const { permanent: PerAddrType, communication: ComAddrType } = renewal;
  const isChanged = (source: string) => source !== 'As_per_Bank_existing_records';
  // Names the addresses that differ from the bank's records. With both changed, `mode` is
  // 'PERMANENT_COMMUNICATION'. With just the second changed, it is 'COMMUNICATION'. With neither,
  // it is empty and is left out of the request.
  const changed = [isChanged(PerAddrType) && 'PERMANENT', isChanged(ComAddrType) && 'COMMUNICATION'];
  const mode = changed.filter(Boolean).join('_');
  const choice: RequestOf<typeof noteAddresses> = {
    FROMCONSENT: renewal.declared ? 'Y' : 'N',
    ...(mode && { mode }),
    RefNumber: reference(),
    PerAddrType,
    ComAddrType,
  };
  // Nothing waits for this call or reads its reply, so the customer moves on to the confirmation
  // at once.
  void callBank(noteAddresses, choice, { background: true });
  return renewal;
}

export const Digital_ReKYC = { opentoggle, closetoggle, submitOtp, com_RadioClick };
