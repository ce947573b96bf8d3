import { bank } from '../../appconfig/bank.ts';
import { menuScreen } from '../../kit/menu/menuScreen.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { menus } from './menu.ts';

const { load, open, backPressed } = menuScreen(menus.RatesMenu);

export { backPressed, load as load_RatesMenu, open as openItem };

/** The bank keeps the rates on a page of its own. */
export function GoldLoanRateMenu(): void {
  showBankPage(bank.goldLoanRatesPage, 'Gold Loan Rate');
}
