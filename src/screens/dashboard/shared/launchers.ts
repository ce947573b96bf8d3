/*
 * Turns a table of named launchers into functions without arguments and publishes them on the
 * app's namespace, so that menus and controls can run them by name. A function hands its row to
 * runLauncher only when it is called, so nothing opens while the module loads. Opening the
 * deposits is written by hand, because it also moves the highlight in the page.
 */
import { type Launcher, runLauncher } from '../../../kit/menu/launcher.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { openMenuWithNews } from '../../../shell/availability/modules.ts';

/**
 * The keys are the names that get published, and menu.ts refers to them as strings: its 'Fund
 * Transfer' runs 'launchTransfer'. Rename both together. With `satisfies`, the rows are checked as
 * launchers while the literal keys survive for the type of `launchers` below.
 */
const services = {
  launchTransfer: { event: 'transfer_fund', screen: 'TransferMenu' },
  launchIMPS: { screen: 'MMIDMenu' },
  launchRecharge: { screen: 'FavoriteRecharges' },
  launchBQRScanner: { event: 'bharat_qr', screen: 'BQR_Scanner' },
  scanClick: { event: 'scan_qr', run: 'common.ScanPayUPI' },
  launchPayBills: {
    event: 'bill_payment_dashboard',
    run: 'common.fetchDIZBillerCategoryCommon',
    with: ['UtilityBillPayment'],
  },
  launchFavorites: { screen: 'Favourites' },
  launchBeneficiary: { screen: 'ViewBeneficiary' },
  launchChangeTransferLimit: { event: 'transfer_limit', screen: 'ChangeTransferLimit' },

  launchcardControl: { run: 'common.dbc_RegistrationWrapper' },
  CardDebitLanding: { run: 'common.dbc_RegistrationWrapper' },
  onClickOfVirtualDebitCard: { run: 'callInitVirtualDebitCard' },
  launchCheckSer: { event: 'cheque_services', screen: 'ChequeBookServices' },
  OnlineGoldLoan: { event: 'online_gold_loan', run: 'Collaterals' },
  launchDemat: { event: ['demat_home', 'demat_click'], screen: 'DematMenu' },
  clickasba: { screen: 'EasbaMenu' },

  launchServices: { event: 'services', screen: 'Services' },
  launchRequests: { screen: 'Requests' },
  launchRewards: { event: 'rewards', run: 'callLoyltyWrapper' },
  launchAlerts: { event: 'alerts', screen: 'AlertDeRegistration' },
  launchNotification: { event: 'notifications', screen: 'Notification' },
  notiClick: {
    event: ['notification_bell_click', 'notification_bell_click'],
    screen: 'Notification',
  },

  launchSettings: { screen: 'Settings' },
  launchPersonalize: { screen: 'NewPersonalize' },
  launchMyProfile: { event: 'my_profile', screen: 'ChangeDisplayName' },
  navtoProfile: { screen: 'ChangeDisplayName' },
  clickofModifyemail: {
    event: ['email_modify_email_id', 'email_verify_modify_emailid_click'],
    screen: 'UpdatePersonalDetails_Dashboard',
  },
} satisfies Record<string, Launcher>;

function openDeposits(): void {
  // Clears the old highlight wherever it is, so that two entries are never marked at once.
  for (const entry of document.querySelectorAll('.current')) entry.classList.remove('current');
  // On a page without this entry nothing is marked, but the menu still opens.
  document.getElementById('LIT_DEPOSITS_li')?.classList.add('current');
  void openMenuWithNews('DEPOSIT', 'DepositMenu');
}

/** Operations that the dashboard's controls, its menu and other areas run. */
export const launchers = Object.fromEntries(
  Object.entries(services).map(([name, launcher]) => [name, () => runLauncher(launcher)]),
) as { [Name in keyof typeof services]: () => void };

// The menu's 'Deposits' entry runs openDeposits by this name.
publish(fernlight.app, { ...launchers, openDeposits });
