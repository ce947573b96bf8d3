import { bank } from '../../appconfig/bank.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { writeToBank } from '../../shell/supportMail.ts';
import { mapScreen } from './shared/locator.ts';

export function callBankCare(): void {
  fernlight.plugin.call(bank.customerCareNumber.replaceAll(' ', ''));
}

export const writeToSupport = (): void => writeToBank(bank.supportEmail);

export function findBranch(): void {
  store('ATMORCDM', 'BRM');
  fernlight.util.launchScreen(mapScreen, 9);
}

export const backPressed = wayBack();
