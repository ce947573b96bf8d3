import { askPhone } from '../../../bridge/askPhone.ts';
import type { SimFlow } from '../../../kit/simBinding/simBinding.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { busyWhile } from '../../../shell/busy.ts';
import type { BindingSms } from '../../../shell/device/bindingSms.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { noSim, readSims } from '../../../shell/device/sims.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import { getUniqueUPITxnID } from '../../../shell/requests/identifiers.ts';
import { askToLeave, leaveRegistration } from '../../../shell/users/leaveRegistration.ts';
import { takeRegistrationStep } from './registrationStep.ts';
import { existingCustomer, newCustomer } from './stepCodes.ts';

/**
 * Asks the bank to bind this phone. Returns whether it did; if not, the customer has read why. `withoutSim` runs if
 * the phone has no SIM.
 */
export async function registerPhone(code: string, withoutSim = (): void => {}): Promise<boolean> {
  const [network, notice] = await busyWhile(Promise.all([askPhone('getIP', {}), readSims(Qzr.regn)]));
  if (notice) {
    await tell(...notice);
    if (notice === noSim) withoutSim();
    return false;
  }
  const DeviceIP = network.ok ? network.reply.ip : '';
  const answer = await takeRegistrationStep('UserRegnSimBinding', phoneFacts(code, DeviceIP), code);
  if (!answer) return false;
  if (!answer.encyUserRegnMsg) {
    await tell('QZR-LOGIN-TECH');
    return false;
  }
  Qzr.regn.binding = answer;
  return true;
}

function phoneFacts(code: string, DeviceIP: string): object {
  const { plugin } = fernlight;
  const sims = { SimDetailsfromSimbinding: Qzr.regn.simDetails };
  const onAndroid = (fact: () => string) => (isIOS() ? 'NA' : fact());
  return {
    mobileNum: Qzr.regn.mobileNo,
    appVersion: plugin.getAppversion(),
    custName: '',
    os: plugin.deviceType(),
    DeviceIP,
    transId: getUniqueUPITxnID(),
    clientId: '',
    // The bank expects the SIMs here from an existing customer, and at the end from a new one.
    ...(code === existingCustomer.register && sims),
    osVersion: onAndroid(plugin.getAndroidversion),
    screenresolution: onAndroid(plugin.getScreenSize),
    model: 'NA',
    make: 'NA',
    userID: Qzr.regn.custId,
    ...sims,
  };
}

/** Shared by both registrations when they bind a SIM. */
export const registrationFlow = {
  record: () => Qzr.regn,
  mobileDataOnly: 'MAVROREG_SIMBIN_MOBILEDATA_ONLY',
  leave: leaveRegistration,
  back: askToLeave,
} satisfies Partial<SimFlow>;

/** Tells the bank the selected SIM, and returns the SMS it expects. */
export async function reportSim(code: string): Promise<BindingSms | undefined> {
  const { custId: userID, selectedSimInfo, simDetails, binding, simPermission } = Qzr.regn;
  const sim = selectedSimInfo!;
  const answer = await takeRegistrationStep(
    'RegnUpdateSimDetails',
    {
      userID,
      clientID: binding.clientId,
      DISPLAYNAME: sim.displayName,
      SIMNO: sim.icc_id,
      IMEI: sim.imei,
      SIMSLOT: sim.slot,
      SUBSCRIPTIONID: sim.subscriptionId,
      SIMDETAILSFROMUPDATE: simDetails,
    },
    code,
  );
  return (
    answer && {
      message: binding.encyUserRegnMsg ?? '',
      phoneNo: binding.recieverMobNum ?? '',
      subscriptionId: simPermission === 'Y' ? sim.subscriptionId : undefined,
    }
  );
}

/** Asks the bank whether the SMS has arrived. */
export async function verifySim(code: string, more: object = {}, beside: object = {}): Promise<boolean> {
  const { custId: userID, binding } = Qzr.regn;
  const fields = { userID, TransID: binding.transId, clientID: binding.clientId, ...more };
  return (await takeRegistrationStep('VerifySimDetails', fields, code, { beside })) !== undefined;
}

/** Continues a new customer's registration with this phone's SIM. */
export async function bindSim(): Promise<void> {
  if (await registerPhone(newCustomer().register)) {
    openScreen('Registration_NewUser_SimSlot');
  }
}

publish(fernlight.app.common, { callSimPlugin: bindSim });
