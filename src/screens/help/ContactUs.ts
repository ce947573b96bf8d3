/*
 * Supplies the contact screen's two actions, calling and writing to the bank.
 */
import { bank } from '../../appconfig/bank.ts';
import { callBankCare, writeToBank } from '../../shell/device/support.ts';

export { callBankCare };

export const writeToSupport = (): void => writeToBank(bank.supportEmail);
