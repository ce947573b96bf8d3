import { bank } from '../../appconfig/bank.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('RatesMenu');

export { back, backPressed, load as load_RatesMenu, open as openItem, shown as RatesMenu_Shown };

/** The bank keeps the rates on a page of its own. */
export function GoldLoanRateMenu(): void {
  showBankPage(bank.goldLoanRatesPage, 'Gold Loan Rate');
}
