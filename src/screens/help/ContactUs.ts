import { bank } from '../../appconfig/bank.ts';
import { callBankCare, writeToBank } from '../../shell/device/support.ts';
import { locator } from '../branches/shared/screens.ts';

export { callBankCare };

export const writeToSupport = (): void => writeToBank(bank.supportEmail);

export const findBranch = (): void => locator.open({ kind: 'BRM' });
