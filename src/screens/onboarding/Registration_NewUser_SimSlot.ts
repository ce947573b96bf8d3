import { checkOlderProof, proofRefusal } from '../../bank/registration.ts';
import { emptyPin } from '../../kit/pinBoxes/pinBoxes.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { defineSimBinding } from '../../kit/simBinding/simBinding.ts';
import { explainRefusedPin } from '../../shell/credentials/failures.ts';
import { isFromBranch } from '../../shell/credentials/userRegistration.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { askToLeave } from '../../shell/users/leaveRegistration.ts';
import { registrationFlow, reportSim, verifySim } from './shared/phoneBinding.ts';
import { newCustomer } from './shared/stepCodes.ts';

const binding = defineSimBinding({
  ...registrationFlow,
  rules: { undelivered: 35_000, judgesIos: false },
  report: () => reportSim(newCustomer().report),
  verify: () => verifySim(newCustomer().verify),
  proceed: proveCustomer,
});

/** The proof depends on how the customer registered for mobile banking. */
function proveCustomer(): void {
  if (isFromBranch()) openSheet('accessCode');
  else if (Qzr.regn.custType === 'MIG') openSheet('migratedMpin');
  else openScreen('RegisterNewType');
}

interface Proof {
  functionId: string;
  channel?: string;
}

async function sendProof(
  sheet: ElementId,
  { id, value: pin }: HTMLInputElement,
  proof: Proof,
  reginfnxds: string,
): Promise<void> {
  emptyPin(id);
  closeSheet(sheet);
  const body = await callBank(
    checkOlderProof,
    { userRegnReq: { ...proof, userID: Qzr.regn.custId, pin }, reginfnxds },
    { afterFailure: () => openSheet(sheet) },
  );
  if (!body) return;
  const { status, loginResponse } = body.userRegnRes ?? {};
  // The service may succeed and still refuse the proof.
  if (['success', 'true'].includes(String(loginResponse?.status ?? status))) {
    openScreen('SetPassword');
    return;
  }
  if (loginResponse) await explainRefusedPin('mpin', loginResponse);
  else await tell('PLQ-ERROR-001', proofRefusal(body));
  openSheet(sheet);
}

export function validateAtmBrnAccessCode(field: HTMLInputElement): Promise<void> {
  return sendProof('accessCode', field, { functionId: 'VALIDATEACCESSCODE' }, 'RXGAB_WXT_SXM_VXY_UXR_VXA');
}

export function validateMigMpin(field: HTMLInputElement): Promise<void> {
  return sendProof(
    'migratedMpin',
    field,
    { functionId: 'VALIDATEPRETPIN', channel: 'MIG' },
    'RXGMIG_WXT_SXM_VXU_OXP_GXN',
  );
}

export const Registration_NewUser_SimSlot_Shown = binding.open;

export const cancelRegistration = askToLeave;
export const onSelectSim = binding.choose;
export const backPressed = binding.back;
