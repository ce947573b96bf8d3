import { defineSimBinding } from '../../kit/simBinding/simBinding.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isIOS } from '../../shell/device/device.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { registrationFlow, reportSim, verifySim } from './shared/phoneBinding.ts';
import { existingCustomer } from './shared/stepCodes.ts';

const binding = defineSimBinding({
  ...registrationFlow,
  rules: { undelivered: 45_000, judgesIos: true },
  report: () => reportSim(existingCustomer.report),
  verify() {
    const sim = isIOS() ? {} : { simDetails: Qzr.regn.selectedSimInfo };
    return verifySim(existingCustomer.verify, sim, { appVersion: fernlight.plugin.getAppversion() });
  },
  proceed: () => openScreen('RegisterExistType'),
});

export const Registration_SimSlot_Shown = binding.open;

export function onSelectSim(): Promise<void> {
  reportStep('reg_exuser_smsnext_click');
  return binding.choose();
}

export const backPressed = binding.back;
