import { bank } from '../../appconfig/bank';
import { fernlight } from '../../runtime/namespace';
import { menuScreen } from './shared/menuScreen';

const { load, shown, open, back, backPressed } = menuScreen('RatesMenu');

export { back, backPressed, load as load_RatesMenu, open as openItem, shown as RatesMenu_Shown };

/** The bank keeps the rates on a page of its own. */
export function GoldLoanRateMenu(): void {
  fernlight.plugin.launchWebview({
    URL: bank.goldLoanRatesPage,
    titleText: 'Gold Loan Rate',
    showAlert: 'NO',
    alertMsg: '',
    cancelButton: 'Y',
    successCallback: 'fernlight.app.fnSuccess',
    failureCallback: 'fernlight.app.fnFailure',
  });
}
