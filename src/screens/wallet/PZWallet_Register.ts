import { PZWalletTermsAndCondition } from '../../appconfig/bank/wallet';
import { sendOrder, tellRefusal } from '../../kit/authorise/sendOnce';
import { checkTerms } from '../../kit/field/values';
import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { asList } from '../../shell/callBank';
import { showBankPage } from '../../shell/partners/webPages';
import { type WalletCard, wallet } from './shared/records';

export function load_PZWallet_Register(): void {
  fernlight.app.appUtilitiesInit();
}

export async function callRegister(): Promise<void> {
  if (!checkTerms('terms', 'Please accept terms & conditions.')) return;
  const registered = await sendOrder(
    'OnUsWalletAPI_Register',
    { action: 'register' },
    // The entry knows whether there is a wallet now.
    { seenIn: ['your wallet', fernlight.app.common.validatePZWallet] },
  );
  if (registered?.look === 'failure') await tellRefusal(registered);
  else if (registered) {
    wallet().cardList = asList<WalletCard>(registered.reply.response);
    fernlight.util.launchScreen('PZWallet_Dashboard', 9);
  }
}

export const viewTermsandConditions = (): void =>
  showBankPage(PZWalletTermsAndCondition, 'Terms & Conditions');

export const backPressed = wayBack({});
