import { upi } from '../../../appconfig/bank/upi.ts';
import { checkPhone, forgetPhone, type RegistrationCheck, registerPhone } from '../../../bank/upiBinding.ts';
import { askPhone } from '../../../bridge/askPhone.ts';
import { orderAtOnce } from '../../../kit/order/orderAtOnce.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { isBlocked } from '../../../shell/blockList.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { callBank, type Notice } from '../../../shell/callBank.ts';
import { allowScreenCapture } from '../../../shell/device/screenCapture.ts';
import { noSim, readSims } from '../../../shell/device/sims.ts';
import { isIOS } from '../../../shell/device.ts';
import { ask, tell } from '../../../shell/question.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { keepUpiAccounts } from './accounts.ts';
import { createBindingTable, dropBinding, readBinding } from './bindingRecord.ts';
import { drafts } from './details.ts';
import { deviceData, osVersion } from './device.ts';
import { newTransactionId } from './pinPad.ts';
import { renewLibraryToken } from './tokens.ts';

/*
 * Whether the customer can use UPI on this phone is known to three: the phone has a record of its binding, the SIM
 * may have gone, and the bank knows both. Whoever opens UPI asks here first.
 */

type UpiState =
  /** Nobody has used UPI on this phone yet. */
  { kind: 'unused' } | { kind: 'noSim' } | { kind: 'known'; check: RegistrationCheck };

declare global {
  /** "N" where nobody can be paid by his mobile number. */
  var upip2cIsBlockout: string;
}

/** From where the customer has come, and whether his phone has been registered anew on this way. */
interface Entry {
  from?: 'scan' | 'menu';
  isSecondTry?: boolean;
  /** Leads on to what he has come for, once he can pay. */
  goal?: () => void;
}

let entry: Entry = {};
/** The goal of the customer who is about to enter. */
let nextGoal: Entry['goal'];
belongsTo('customer', {
  globals: () => ({ upip2cIsBlockout: '' }),
  forget: () => {
    entry = {};
    nextGoal = undefined;
  },
});

/** How far the customer and this phone have come. Nothing when the bank didn't say and the customer knows why. */
export async function readUpiState(): Promise<UpiState | undefined> {
  const { UPIDetails } = Qzr;
  UPIDetails.geoLocation = '';
  allowScreenCapture();
  const binding = await busyWhile(readBinding());
  if (!binding) return { kind: 'unused' };
  UPIDetails.smsSentTime = binding.smssenttime ?? '';
  // A binding that was interrupted early, or left by an older version, has no action or another one.
  UPIDetails.commonLibAction = binding.commonlibaction === '2' ? '2' : '1';
  if (!(await findSims())) return { kind: 'noSim' };
  const check = await checkRegistration();
  return check && { kind: 'known', check };
}

async function findSims(): Promise<boolean> {
  const { UPIDetails } = Qzr;
  const hasSim = await busyWhile(readSims(UPIDetails));
  // The bank knows an iPhone's SIMs by their places alone.
  if (isIOS() && hasSim) Object.assign(UPIDetails, { simDetails: ['SIM1', 'SIM2'] });
  return hasSim;
}

/** Settings of the bank that screens read from the store. */
const settings = ['UPIAppToggling', 'UPISetTimeout', 'UpiFIRBlockout', 'UpiFIRBlockoutMsg'];

async function checkRegistration(): Promise<RegistrationCheck | undefined> {
  const { simDetails, smsSentTime, isUPILandNav } = Qzr.UPIDetails;
  const deviceRegnCheck = {
    MobileNo: Qzr.custDetails.mobNo,
    simDtls: simDetails,
    osVersion: osVersion(),
    smsSentTime,
    accLinkFlag: isUPILandNav,
    upiVersion: upi.version,
  };
  const reply = await callBank(checkPhone, { deviceRegnCheck });
  if (!reply) return undefined;
  const check = reply.deviceRegnCheck || { status: '' };
  store('UPILocationallow', check.UPILocationallow || 'Y');
  store('UPIAadhaarFlowAllow', reply.UPI_AADHAARFLOW_ALLOWED || 'N');
  if (check.status === 'success') {
    for (const name of settings) store(name, check[name] ?? '');
    globalThis.upip2cIsBlockout = String(reply.upip2cisblockout ?? '');
  }
  return check;
}

/** Keeps what the bank hands back to a phone that is ready. */
function keepRegistration(check: RegistrationCheck): void {
  const { cryptoInfo = '', linkedAcc, tokenXml = '', tokenKey = '', HMAC = '', challengeToken = '' } = check;
  const UPIRegDetails = { RespListKeyXml: tokenXml, getTokenKey: tokenKey, hmac: HMAC, challengeToken };
  Object.assign(Qzr.UPIDetails, { CryptoInfo: cryptoInfo, UPIRegDetails });
  keepUpiAccounts(linkedAcc);
}

/** Whether the customer is registered on this phone, also where the library's token has run out meanwhile. */
export const isRegistered = ({ responseCode = '' }: RegistrationCheck): boolean =>
  ['1', '2'].includes(responseCode);

/**
 * Gets the phone of a registered customer ready to pay. Answers whether it is; otherwise he has read why not. `goal` is
 * for whoever goes to UPI first.
 */
export async function makeReady(check: RegistrationCheck, goal?: () => void): Promise<boolean> {
  keepRegistration(check);
  const renewal = check.responseCode === '2' ? await renewLibraryToken() : 'done';
  // It would fail each time again: only UPI itself registers the phone anew.
  if (renewal === 'refused' || renewal === 'unexplained') {
    const text =
      'UPI on this phone has to be renewed before you can pay. Do you want to open UPI for that now?';
    await offerUpi(text, 'Open UPI', undefined, goal);
  }
  return renewal === 'done';
}

/** Opens UPI for a customer who is logged in. */
async function enter(): Promise<void> {
  const { app } = fernlight;
  const from = retrieve('FROMSCANPAYMENU') === true ? 'scan' : retrieve('FROMUPIMENU') === true && 'menu';
  entry = { from: from || undefined, goal: nextGoal };
  nextGoal = undefined;
  for (const mark of ['FROMSCANPAYMENU', 'FROMUPIMENU']) store(mark, '');
  const { UPIDetails } = Qzr;
  // Whoever was led elsewhere begins anew.
  Object.assign(UPIDetails, drafts());
  if (!UPIDetails.isIntentLaunch) UPIDetails.parsedQR = {};
  if (isBlocked('UPI')) {
    giveUpLaunch();
    app.common.displayblockmsg('UPI');
    return;
  }
  await proceed();
}

/** Finds out how far everything is, and leads on from there. A binding that has failed begins here again. */
export async function proceed(): Promise<void> {
  const state = await readUpiState();
  if (!state) giveUpLaunch();
  else if (state.kind === 'noSim') {
    giveUpLaunch();
    await tell(...noSim);
  } else if (Qzr.UPIDetails.isIntentLaunch) await openLaunchedPayment(state);
  else if (state.kind === 'unused') await beginFirstUse();
  else await leadOn(state.check);
}

/** A payment of another app that can't go on. It may have waited for the login, whose screen is no place to stay. */
function giveUpLaunch(): void {
  if (Qzr.UPIDetails.isIntentLaunch) fernlight.app.upicommon.intentCallLanding();
}

/**
 * Asks somebody who lacks something for his payment whether he sets it up now; unless told otherwise, that is UPI
 * itself. Otherwise he is back on the dashboard.
 */
export async function offerUpi(
  text = 'You are not registered for UPI. Please register to proceed further',
  yes = 'Register UPI',
  no = 'Cancel',
  goal?: () => void,
): Promise<void> {
  const agreed = await ask(text, { yes, no }, 'PLQ-CONF-001');
  const { app, data } = fernlight;
  app.PayToContacts.clearPrePayToContactsGlobals();
  Object.assign(Qzr.UPIDetails, { parsedQR: {}, isIntentLaunch: false });
  nextGoal = agreed ? goal : undefined;
  if (agreed) await app.launchUPIMenu();
  else if (data.scrid !== 'LandingPage') app.upicommon.intentCallLanding();
}

/** Another app's payment, or one that was scanned before the login, needs a phone that is ready. */
async function openLaunchedPayment(state: UpiState): Promise<void> {
  const check = state.kind === 'known' ? state.check : undefined;
  if (check && check.status !== 'success') {
    // He may well be registered: the bank just can't tell.
    fernlight.app.upicommon.intentCallLanding();
    await tell('PLQ-ERROR-001', check.error);
  } else if (!check || !isRegistered(check)) await offerUpi();
  else if (!(await makeReady(check))) giveUpLaunch();
  else if (check.linkedAccStatus === '1') {
    await offerUpi('VPA not available. Please add VPA to proceed further', 'Add_VPA');
  } else {
    openScreen('UPI_SendMoney');
    Qzr.UPIDetails.isIntentLaunch = false;
  }
}

async function beginFirstUse(): Promise<void> {
  // Who wants to pay is asked first whether he has the time to set everything up.
  if (entry.from === 'scan') {
    await offerUpi();
    return;
  }
  const obstacle = await findFirstObstacle();
  if (!obstacle) {
    await registerDevice();
    return;
  }
  await tell(...obstacle);
}

async function findFirstObstacle(): Promise<Notice | undefined> {
  if (!(await findSims())) return noSim;
  return (await busyWhile(createBindingTable())) ? undefined : ['PLQ-ERROR-001', 'Please try again later'];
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
    if (error) await tell('PLQ-ERROR-001', error);
    else await tell('QZR-LOGIN-TECH');
    if (error) await startOver();
    return;
  }
  const isOutdated = Boolean(challengeToken) && challengeToken?.split('|')[0] !== libraryVersion;
  if (code === '2' || (code === '1' && isOutdated && retrieve('ISUPICLI18TOKENGEN') !== true)) {
    keepRegistration({ ...check, tokenXml: '' });
    await openWithNewToken(linkedAccStatus);
  } else if (code === '1') {
    keepRegistration(check);
    openUpi(linkedAccStatus);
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

/** The screen for which the customer has come; without an account he can only add one. */
function openUpi(linkedAccStatus = ''): void {
  if (entry.goal && linkedAccStatus === '0') {
    entry.goal();
    return;
  }
  const home = { scan: 'UPI_QRScanner', menu: 'UPI_LandingPage' };
  const screens: Record<string, string> = {
    '0': entry.from ? home[entry.from] : 'UPI_Menu',
    '1': 'UPIAR_AddAccount',
  };
  openScreen(screens[linkedAccStatus] ?? 'UPI_LandingPage');
}

/** Makes the payment network's library ready and opens UPI. `before` runs when it is. */
export async function openWithNewToken(
  linkedAccStatus?: string,
  before?: () => Promise<unknown>,
): Promise<void> {
  const renewal = await renewLibraryToken();
  if (renewal === 'stopped') return;
  if (renewal !== 'done') {
    // Without a second start nothing else would tell him why UPI doesn't open.
    if (renewal === 'unexplained' && entry.isSecondTry) await tell('QZR-LOGIN-TECH');
    await startOver();
    return;
  }
  if (before) await busyWhile(before());
  openUpi(linkedAccStatus);
}

/** Begins anew with a phone that the bank has forgotten. One that still fails then is left alone. */
async function startOver(): Promise<void> {
  if (entry.isSecondTry) return;
  entry.isSecondTry = true;
  if (await deregister()) await proceed();
}

/** Lets the bank forget this phone. Answers whether it has. */
export async function deregister(): Promise<boolean> {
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
        // No SMS from before counts any more.
        if (outcome?.verdict === 'success') dropped = busyWhile(dropBinding());
      },
    },
  );
  await dropped;
  return forgotten !== undefined;
}

/** Makes this phone known to the bank, and leads on to the SMS that is to bind it. */
async function registerDevice(): Promise<void> {
  if (await introducePhone()) openScreen('UPICR_SimSlot');
}

/** Makes this phone known to the bank, which answers with the SMS that is to bind it. Answers whether it has. */
export async function introducePhone(): Promise<boolean> {
  const { plugin } = fernlight;
  const { UPIDetails, custDetails } = Qzr;
  const network = await busyWhile(askPhone('getIP', {}));
  const deviceRegn = {
    MobileNo: custDetails.mobNo,
    custName: custDetails.custName,
    os: plugin.deviceType(),
    DeviceIP: network.ok ? network.reply.ip : '',
    transId: newTransactionId(),
    clientId: UPIDetails.clientID ?? '',
    osVersion: osVersion(),
    screenresolution: isIOS() ? 'NA' : plugin.getScreenSize(),
    model: 'NA',
    make: 'NA',
    upiVersion: upi.version,
    AppVersion: plugin.getAppversion(),
  };
  UPIDetails.mobileMapDtl = undefined;
  const reply = await callBank(registerPhone, { deviceRegn });
  if (!reply) return false;
  const { encyMsg, clientId, mobileMappingDtl, randomvmn, UPI_AADHAARFLOW_ALLOWED } = reply.deviceRegn;
  store('UPIAadhaarFlowAllow', UPI_AADHAARFLOW_ALLOWED || 'N');
  Object.assign(UPIDetails, {
    encySms: encyMsg,
    clientID: clientId,
    mobileMapDtl: mobileMappingDtl,
    randoemVMN: randomvmn,
  });
  return true;
}

const upicommon = { enter };
publish(fernlight.app.upicommon, upicommon);
type Published = typeof upicommon;
declare module '../../../runtime/namespace.ts' {
  interface UpiCommon extends Published {}
}
