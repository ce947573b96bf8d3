import { offerSideMenu } from '../../../kit/sideMenu/entries.ts';
import { openMenuWithNews } from '../../../shell/availability/modules.ts';
import { callArea } from '../../../shell/callArea.ts';
import { openProfile } from '../../../shell/credentials/voice.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { askToLogOut } from '../../../shell/session/logout.ts';

const screen = (id: ScreenId) => (): void => openScreen(id);

offerSideMenu({
  LIT_HOME_li: screen('LandingPage'),
  LIT_MY_ACCOUNTS_li: () => callArea('launchAccounts'),
  LIT_TRANSFERTITLE_li: screen('TransferHamburgerMenu'),
  LIT_UPI_li: () => callArea('upicommon.openFromSideMenu'),
  LIT_DEPOSITS_li: () => openMenuWithNews('DEPOSIT', 'DepositMenu'),
  ZQ_PL_RECHARGE_li: screen('FavoriteRecharges'),
  LIT_TNEB_li: screen('TNEBMenu'),
  ZQ_SERVICES_li: screen('Services'),
  LIT_REQUESTS_li: screen('Requests'),
  LIT_QZR_BAZARO_li: () => callArea('openNucleiCategory', 'QZR Bazaro'),
  LIT_UTILITIES_li: screen('Utilities'),
  LIT_INFO_CORNER_li: screen('Info_Corner'),
  LIT_USERMANUAL_li: () => callArea('userManualpdfDownload'),
  LIT_PROFILE_li: () => openProfile('PROFILE'),
  LIT_RATE_US_li() {
    globalThis.isRateUs = true;
    openScreen('LandingPage');
  },
  LIT_LOGOUT_li: () => askToLogOut(),
});
