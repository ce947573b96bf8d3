import { upi } from '../../../appconfig/bank/upi.ts';
import {
  checkUpiPhone,
  forgetPhone,
  type RegistrationCheck,
  registerUpiPhone,
} from '../../../bank/upiBinding.ts';
import { askPhone } from '../../../bridge/askPhone.ts';
import { orderAtOnce } from '../../../kit/order/orderAtOnce.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isBlocked, tellBlocked } from '../../../shell/availability/switches.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { allowScreenCapture } from '../../../shell/device/screenCapture.ts';
import { readSims } from '../../../shell/device/sims.ts';
import { openScreen, returnTo } from '../../../shell/navigation/screens.ts';
import { isInHand } from '../../../shell/payments/askedPayments.ts';
import { ask, tell } from '../../../shell/question.ts';
import { callBank, type Notice } from '../../../shell/requests/callBank.ts';
import { getUniqueUPITxnID } from '../../../shell/requests/identifiers.ts';
import { whileOrdering } from '../../../shell/requests/orders.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { forgetContactPayment } from '../../../shell/users/contactPayment.ts';
import { startUpi } from '../../dashboard/shared/upi.ts';
import { keepUpiAccounts, readOwnOrder } from './accounts.ts';
import { createBindingTable, dropBinding, readBinding } from './bindingRecord.ts';
import { deviceData, osVersion } from './device.ts';
import { forgetHistory } from './history.ts';
import { idOf, takeWaitingPayment, waitingPayment } from './launches.ts';
import type { Wanted } from './openUpi.ts';
import { giveUpPayment } from './requestedPayment.ts';
import { codeScanner, launchedPayment } from './screens.ts';
import { renewLibraryToken } from './tokens.ts';

/*
 * Three things decide whether the customer can use UPI on this phone: the phone's record of its binding, its SIM, and
 * the bank's registration. Everything that opens UPI checks them here first.
 */

type UpiState =
  /** Nobody has used UPI on this phone yet. */
  { kind: 'unused' } | { kind: 'noSim'; notice: Notice } | { kind: 'known'; check: RegistrationCheck };

declare global {
  /** "N" if payments to a mobile number are switched off. */
  var upip2cIsBlockout: string;
}

let wanted: Wanted | undefined;
belongsTo('customer', {
  globals: () => ({ upip2cIsBlockout: '' }),
  forget: () => {
    wanted = undefined;
  },
});

/**
 * How far UPI is set up on this phone. Returns undefined after telling the customer why the bank didn't say. An SMS that
 * the bank has refused doesn't count.
 */
export async function readUpiState({ isRefused = false } = {}): Promise<UpiState | undefined> {
  const { UPIDetails } = Qzr;
  UPIDetails.geoLocation = '';
  allowScreenCapture();
  const [binding] = await busyWhile(Promise.all([readBinding(), readOwnOrder()]));
  if (!binding) return { kind: 'unused' };
  UPIDetails.smsSentTime = (!isRefused && binding.smssenttime) || '';
  // A binding that was interrupted early, or left by an older version, has no action or another one.
  UPIDetails.commonLibAction = binding.commonlibaction === '2' ? '2' : '1';
  const notice = await findSims();
  if (notice) return { kind: 'noSim', notice };
  const check = await checkRegistration();
  return check && { kind: 'known', check };
}

/** Returns what the customer should read if the phone shows no SIM. */
const findSims = (): Promise<Notice | undefined> => busyWhile(readSims(Qzr.UPIDetails));

async function checkRegistration(): Promise<RegistrationCheck | undefined> {
  const { simDetails, smsSentTime, isUPILandNav } = Qzr.UPIDetails;
  const deviceRegnCheck = {
    MobileNo: Qzr.custDetails.mobNo,
    // The bank knows an iPhone's SIMs only by their slots.
    simDtls: isIOS() ? ['SIM1', 'SIM2'] : simDetails,
    osVersion: osVersion(),
    smsSentTime,
    accLinkFlag: isUPILandNav,
    upiVersion: upi.version,
  };
  const reply = await callBank(checkUpiPhone, { deviceRegnCheck });
  if (!reply) return undefined;
  const check = reply.deviceRegnCheck || { status: '' };
  Qzr.UPIDetails.takesAadhaar = reply.UPI_AADHAARFLOW_ALLOWED === 'Y';
  if (check.status === 'success') {
    Qzr.UPIDetails.settings = check;
    globalThis.upip2cIsBlockout = String(reply.upip2cisblockout ?? '');
  }
  return check;
}

function keepRegistration(check: RegistrationCheck): void {
  const { cryptoInfo = '', linkedAcc, tokenXml = '', tokenKey = '', HMAC = '', challengeToken = '' } = check;
  const { UPIDetails } = Qzr;
  UPIDetails.CryptoInfo = cryptoInfo;
  UPIDetails.UPIRegDetails = {
    RespListKeyXml: tokenXml,
    getTokenKey: tokenKey,
    hmac: HMAC,
    challengeToken,
  };
  keepUpiAccounts(linkedAcc);
}

/** Whether the customer is registered on this phone, even if the library's token has expired. */
export const isRegistered = ({ responseCode = '' }: RegistrationCheck): boolean =>
  ['1', '2'].includes(responseCode);

/** Gets the phone of a registered customer ready to pay. Returns false after telling them why it isn't. */
export async function makeReady(check: RegistrationCheck): Promise<boolean> {
  keepRegistration(check);
  const renewal = check.responseCode === '2' ? await renewLibraryToken() : 'done';
  // Trying again wouldn't help: only UPI itself can register the phone again.
  if (renewal === 'refused') {
    const text =
      'UPI on this phone has to be renewed before you can pay. Do you want to open UPI for that now?';
    await offerUpi({ text, yes: 'Open UPI' });
  }
  return renewal === 'done';
}

/** Opens UPI for a customer who is logged in. */
async function enter(first?: Wanted): Promise<void> {
  wanted = first;
  forgetHistory();
  if (isBlocked('UPI')) {
    if (waitingPayment()) giveUpPayment();
    tellBlocked('UPI');
    return;
  }
  await continueSetUp();
}

/** Checks how far UPI is set up, and continues from there. A failed binding begins here again. */
export async function continueSetUp(sms?: { isRefused: true }): Promise<void> {
  const asked = waitingPayment();
  const state = await readUpiState(sms);
  if (asked && (!state || state.kind === 'noSim')) giveUpPayment(asked);
  if (!state) return;
  if (state.kind === 'noSim') await tell(...state.notice);
  else if (waitingPayment()) await openLaunchedPayment(state);
  else if (state.kind === 'unused') await beginFirstUse();
  else await leadOn(state.check);
}

const notRegistered = 'You are not registered for UPI. Please register to proceed further';

/**
 * Gives up the payment, and asks the customer whether to set up what it still needs, by default UPI itself. If they
 * decline, they return to the dashboard.
 */
export async function offerUpi({
  text = notRegistered,
  yes = 'Register UPI',
  no = 'Cancel',
}: Partial<Record<'text' | 'yes' | 'no', string>> = {}): Promise<void> {
  takeWaitingPayment();
  const agreed = await ask(text, { yes, no }, 'PLQ-CONF-001');
  forgetContactPayment();
  if (agreed) await startUpi();
  else if (fernlight.data.scrid !== 'LandingPage') returnTo('LandingPage');
}

/** Opens another app's payment, or one scanned before the login, if the phone is ready for it. */
async function openLaunchedPayment(state: UpiState): Promise<void> {
  const asked = waitingPayment();
  const check = state.kind === 'known' ? state.check : undefined;
  if (check && check.status !== 'success') {
    // The customer may well be registered: the bank just can't tell.
    giveUpPayment();
    await tell('PLQ-ERROR-001', check.error);
  } else if (!check || !isRegistered(check)) {
    giveUpPayment();
    await tell('PLQ-ERROR-001', notRegistered);
  } else if (!(await makeReady(check))) giveUpPayment(asked);
  else if (check.linkedAccStatus === '1') {
    giveUpPayment(asked);
    await tell('PLQ-ERROR-001', 'VPA not available. Please add VPA to proceed further');
  } else {
    const launch = takeWaitingPayment()!;
    // The other app may have asked again while the page for the same payment was opening.
    if (!isInHand(idOf(launch))) launchedPayment.open({ launch });
  }
}

async function beginFirstUse(): Promise<void> {
  // A customer who wants to pay may not have the time to set everything up.
  if (wanted === 'scanner') {
    await tell('PLQ-ERROR-001', notRegistered);
    return;
  }
  const notice = await findSims();
  if (notice) await tell(...notice);
  else if (await busyWhile(createBindingTable())) await registerDevice();
  else await tell('PLQ-ERROR-001', 'Please try again later');
}

/** Why a customer who has used UPI before has to register again. */
const reasons: Record<string, string> = {
  '3': 'The SIM which you registered is not present in your handset click "OK" to re-register',
  '5': 'your registered mobile number has been changed click "OK" to re-register',
  '6': 'you are not an existing user registered with this handset click "OK" to re-register',
};

/** The library's version whose tokens are still good. */
const libraryVersion = '2.3-v1.8';

async function leadOn(check: RegistrationCheck): Promise<void> {
  const { status, error, responseCode: code = '', challengeToken, linkedAccStatus } = check;
  if (status !== 'success') {
    // The bank can't tell now, such as during maintenance. The registration may be as good as ever.
    await tell('PLQ-ERROR-001', error);
    return;
  }
  const isOutdated = Boolean(challengeToken) && challengeToken?.split('|')[0] !== libraryVersion;
  if (code === '2' || (code === '1' && isOutdated && !Qzr.UPIDetails.hasNewToken)) {
    keepRegistration({ ...check, tokenXml: '' });
    await openWithNewToken(linkedAccStatus);
  } else if (code === '1') {
    keepRegistration(check);
    openWantedScreen(linkedAccStatus);
  } else if (code === '0') await registerDevice();
  else if (code === '4') {
    Qzr.UPIDetails.clientID = check.clientId ?? '';
    Qzr.UPIDetails.UPIRegDetails.hmac = check.HMAC ?? '';
    openScreen('UPICR_SmsVerify');
  } else {
    if (!reasons[code]) await tell('QZR-LOGIN-TECH');
    else if (await ask(reasons[code], { yes: 'OK', no: 'Cancel' })) await registerDevice();
  }
}

/** Opens the screen that the customer came for. Without an account, they can only add one. */
function openWantedScreen(linkedAccStatus = ''): void {
  if (linkedAccStatus === '1') openScreen('UPIAR_AddAccount');
  else if (linkedAccStatus !== '0' || wanted === 'menu') openScreen('UPI_LandingPage');
  else if (wanted === 'scanner') codeScanner.open('LandingPage');
  else openScreen('UPI_Menu');
}

/** Gets the payment network's library ready, and opens UPI at its home, whatever the customer came for. */
export async function openWithNewToken(linkedAccStatus?: string): Promise<void> {
  const renewal = await renewLibraryToken();
  wanted = undefined;
  if (renewal === 'done') openWantedScreen(linkedAccStatus);
  else if (renewal === 'refused') await offerNewBinding();
}

/** Nothing else helps, but customers may not have the SIM at hand that sends the SMS. */
export async function offerNewBinding(): Promise<void> {
  const text =
    'UPI on this phone has to be set up again, with an SMS from your SIM. Do you want to do that now?';
  const agreed = await ask(text, { yes: 'Set up again', no: 'Not now' }, 'PLQ-CONF-001');
  if (agreed && (await deregister())) await continueSetUp();
}

/** Lets the bank forget this phone. Returns whether it did. */
export const deregister = (): Promise<boolean> => whileOrdering(orderDeregistration);

async function orderDeregistration(): Promise<boolean> {
  const { CryptoInfo } = Qzr.UPIDetails;
  const request = { CryptoInfo, MobileNo: Qzr.custDetails.mobNo, ...(await deviceData()) };
  let dropped: Promise<boolean> | undefined;
  const forgotten = await orderAtOnce(
    forgetPhone,
    { DeRegistration: request },
    {
      kind: 'change',
      seenIn: ['whether UPI is still set up on this phone', 'LandingPage'],
      answered(outcome) {
        // Earlier SMS no longer count.
        if (outcome?.verdict === 'success') dropped = busyWhile(dropBinding());
      },
    },
  );
  await dropped;
  return forgotten !== undefined;
}

/** Registers this phone with the bank, and opens the screen that sends the SMS to bind it. */
async function registerDevice(): Promise<void> {
  if (!(await introducePhone())) return;
  // Only now: an earlier SMS counts until the bank takes another.
  await busyWhile(dropBinding());
  openScreen('UPICR_SimSlot');
}

/** Registers this phone with the bank, which answers with the SMS that will bind it. Returns whether it did. */
export async function introducePhone(): Promise<boolean> {
  const { plugin } = fernlight;
  const { UPIDetails, custDetails } = Qzr;
  const network = await busyWhile(askPhone('getIP', {}));
  const deviceRegn = {
    MobileNo: custDetails.mobNo,
    custName: custDetails.custName,
    os: plugin.deviceType(),
    DeviceIP: network.ok ? network.reply.ip : '',
    transId: getUniqueUPITxnID(),
    clientId: UPIDetails.clientID,
    osVersion: osVersion(),
    screenresolution: isIOS() ? 'NA' : plugin.getScreenSize(),
    model: 'NA',
    make: 'NA',
    upiVersion: upi.version,
    AppVersion: plugin.getAppversion(),
  };
  UPIDetails.mobileMapDtl = undefined;
  const reply = await callBank(registerUpiPhone, { deviceRegn });
  if (!reply) return false;
  const { deviceRegn: answer } = reply;
  UPIDetails.takesAadhaar = answer.UPI_AADHAARFLOW_ALLOWED === 'Y';
  UPIDetails.encySms = answer.encyMsg ?? '';
  UPIDetails.clientID = answer.clientId ?? '';
  UPIDetails.mobileMapDtl = answer.mobileMappingDtl;
  UPIDetails.randoemVMN = answer.randomvmn ?? '';
  return true;
}

publish(fernlight.app.upicommon, { enter });
