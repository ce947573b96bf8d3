import { bank } from '../../appconfig/bank';
import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';
import { writeToBank } from '../../shell/supportMail';
import { mapScreen } from './shared/locator';

export function ContactUs_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export function callBankCare(): void {
  fernlight.plugin.call(bank.customerCareNumber.replaceAll(' ', ''));
}

export const writeToSupport = (): void => writeToBank(bank.supportEmail);

export const findBranch = (): void => fernlight.util.launchScreen(mapScreen, 9);

export const backPressed = wayBack({ keys: ['CLICKLOGINCONTACT'], screen: 'ContactUs_New', search: false });
