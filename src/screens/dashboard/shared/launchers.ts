import { here, type Launcher, runLauncher } from '../../../kit/menu/launcher.ts';
import { fernlight, publish, publishGlobals } from '../../../runtime/namespace.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { callArea } from '../../../shell/callArea.ts';

/** What the dashboard's controls, its menu and other areas start by name. */
const launchers = {
  launchTransfer: { event: 'transfer_fund', keys: { TRANSFERBACK2: here }, screen: 'TransferMenu' },
  launchIMPS: { screen: 'MMIDMenu' },
  launchRecharge: { screen: 'FavoriteRecharges' },
  launchBQRScanner: { event: 'bharat_qr', screen: 'BQR_Scanner' },
  scanClick: { event: 'scan_qr', run: 'common.ScanPayUPI' },
  launchFavorites: { keys: { favbackscr: here }, screen: 'Favourites' },
  launchBeneficiary: { keys: { viewbenefback: here }, screen: 'ViewBeneficiary' },
  launchChangeTransferLimit: { event: 'transfer_limit', screen: 'ChangeTransferLimit' },

  launchcardControl: { keys: { CCBACK: here }, run: 'common.dbc_RegistrationWrapper' },
  onClickOfVirtualDebitCard: { keys: { VDC_CLICK: 'LandingPage' }, run: 'callInitVirtualDebitCard' },
  launchCheckSer: { event: 'cheque_services', keys: { CHEQUEBACK: here }, screen: 'ChequeBookServices' },
  OnlineGoldLoan: { event: 'online_gold_loan', run: 'Collaterals' },
  launchDemat: { event: ['demat_home', 'demat_click'], keys: { DEMATBACK: here }, screen: 'DematMenu' },
  clickasba: { screen: 'EasbaMenu' },

  launchServices: { event: 'services', screen: 'Services' },
  launchRequests: { screen: 'Requests' },
  launchRewards: { event: 'rewards', keys: { ZERINBACK: here }, run: 'callLoyltyWrapper' },
  launchAlerts: { event: 'alerts', keys: { ALERTBACK: here }, screen: 'AlertDeRegistration' },
  launchNotification: { event: 'notifications', keys: { NOTIFIBACK: here }, screen: 'Notification' },
  notiClick: {
    event: ['notification_bell_click', 'notification_bell_click'],
    keys: { NotifBack: here, NOTIFIBACK: '' },
    screen: 'Notification',
  },

  launchSettings: { screen: 'Settings' },
  launchPersonalize: { keys: { PERSONALIZEBACK: here }, screen: 'NewPersonalize' },
  launchMyProfile: { event: 'my_profile', keys: { PROFILEBACK: here }, screen: 'ChangeDisplayName' },
  navtoProfile: { keys: { PROFILEBACK: 'LandingPage' }, screen: 'ChangeDisplayName' },
  clickofModifyemail: {
    event: ['email_modify_email_id', 'email_verify_modify_emailid_click'],
    keys: { REKYCUPDATE: 'LandingPage' },
    screen: 'UpdatePersonalDetails_Dashboard',
  },
} satisfies Record<string, Launcher>;

/** The debit cards, from the dashboard's card of accounts. Their menu then goes back to the dashboard. */
function CardDebitLanding(): void {
  globalThis.debit = 'Landing';
  void callArea('common.dbc_RegistrationWrapper');
}

function openDeposits(): void {
  for (const entry of document.querySelectorAll('.current')) entry.classList.remove('current');
  document.getElementById('LIT_DEPOSITS_li')?.classList.add('current');
  fernlight.app.common.InitModuleBadge('DEPOSIT', 'DepositMenu');
}

function launchPayBills(): void {
  reportTap('bill_payment_dashboard');
  void callArea('common.fetchDIZBillerCategoryCommon', 'UtilityBillPayment');
}

const ready = Object.fromEntries(
  Object.entries(launchers).map(([name, launcher]) => [name, () => runLauncher(launcher)]),
) as Record<keyof typeof launchers, () => void>;

const app = { ...ready, CardDebitLanding, openDeposits, launchPayBills };
publish(fernlight.app, app);
publishGlobals({ debit: undefined });
type Published = typeof app;
declare module '../../../runtime/namespace.ts' {
  interface App extends Published {}
}
declare global {
  /** "Landing" once the customer has opened his debit cards from the dashboard. */
  var debit: string | undefined;
}
