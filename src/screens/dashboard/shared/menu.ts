/*
 * Maps the labels that the bank uses to launchers, and opens, captions or offers services by these
 * labels. The groups are merged into one table, which entryOf searches for the other functions
 * here as well as for the search and the icons of tiles. While the module loads, it also offers an
 * action for each label, together with some names that are not in the menu. Many entries only name
 * an operation that another module publishes, so a name changed there must be changed here too.
 */
import { type Launcher, runLauncher } from '../../../kit/menu/launcher.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { offerActions } from '../../../shell/links/actions.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import type { IconName } from '../../../theme/icons.ts';
import { payeesToPay } from '../../payees/shared/screens.ts';

/*
 * What the labels of the dashboard's tiles open. The labels are the bank's: it arranges the tiles for each customer,
 * and uses the same names in its search list, links, notifications and promotions. So they are spelled here as the
 * bank spells them.
 */

interface MenuEntry extends Launcher {
  /** Labels without an icon come from elsewhere, never from a tile. */
  icon?: IconName;
  /** What the tile says instead of its label. */
  caption?: string;
}

/**
 * Shared by IMPS and NEFT, which differ only in icon and event. It is spread last in both, so a
 * field in it would win over one written before it.
 */
const otherBankPayees = payeesToPay.with('O');

/**
 * Several labels may lead to the same operation, as both bill payment labels do. 'BHIM UPI' has no
 * icon and so never becomes a tile. It also takes a shorter way than 'UPI': launchUPIMenu starts
 * UPI directly, while openUpiFromMenu first looks for a network obstacle on devices other than
 * Android.
 */
const payments = {
  'Fund Transfer': { icon: 'transfer', run: 'launchTransfer' },
  'Scan QR': { icon: 'scan', run: 'scanClick' },
  'Bharat QR': { icon: 'qr', run: 'launchBQRScanner' },
  UPI: { icon: 'upi', run: 'openUpiFromMenu' },
  'BHIM UPI': { run: 'launchUPIMenu' },
  'Pay Contacts': { icon: 'contacts', event: 'pay_contacts', run: 'payContacts' },
  'Bill Payment': { icon: 'bill', run: 'launchPayBills' },
  'Bill Payment (BBPS)': { icon: 'bill', run: 'launchPayBills' },
  IMPS: { icon: 'quickTransfer', event: 'imps', ...otherBankPayees },
  NEFT: { icon: 'send', event: 'neft', ...otherBankPayees },
  'SI Maintanence': {
    icon: 'standingInstruction',
    event: 'si_maintenance',
    screen: 'StandingInstruction_Maintenence',
  },
  TNEB: { icon: 'electricity', run: 'common.BlockoutCheck', with: ['TNEB'] },
  'Transfer Limit': { icon: 'limit', run: 'common.BlockoutCheck', with: ['CTL'] },
  FasTag: { icon: 'toll', block: 'FASTAG', run: 'Fastag' },
  'Pelzoa Wallet': { icon: 'wallet', block: 'PELZOAWALLET', run: 'common.validatePZWallet' },
} satisfies Record<string, MenuEntry>;

/**
 * Where an entry runs a row of launchers.ts, the event stands in that row. 'Cheque Services'
 * therefore has no event here: launchCheckSer brings 'cheque_services' along.
 */
const accountsAndCards = {
  Accounts: { icon: 'account', run: 'accountsMenu' },
  Cards: { icon: 'card', event: 'cards', screen: 'CardMenu' },
  'Debit Card': { icon: 'card', run: 'common.BlockoutCheck', with: ['CARDCONTROL'] },
  'Virtual Debit Card': { icon: 'virtualCard', run: 'onClickOfVirtualDebitCard' },
  'Credit Card': { icon: 'card', run: 'CCMValidateCustIDAPI' },
  'Cheque Services': { icon: 'cheque', run: 'launchCheckSer' },
  'Locker Facility': {
    icon: 'locker',
    event: 'locker_facility',
    screen: 'LockerDetails',
  },
} satisfies Record<string, MenuEntry>;

/**
 * 'Insurance Details' and 'Insurance Partner' run the same operation, but only the second has an
 * icon. captionOf therefore gives a text for 'Insurance Partner' and undefined for 'Insurance
 * Details'.
 */
const loansAndInvestments = {
  'Online Gold Loan': { icon: 'goldLoan', run: 'OnlineGoldLoan' },
  'Loan Payment': { icon: 'loan', run: 'common.callInitLoanPayment', with: [''] },
  'Pre-Approved Loans': { icon: 'loan', run: 'common.callInitPreApproveLoan' },
  'Apply for Loans': { icon: 'loan', event: 'apply_for_loans', screen: 'ApplyNowMenu' },
  Invest: { icon: 'investment', event: 'invest', screen: 'InvestMenu' },
  'Mutual Fund': { icon: 'mutualFund', run: 'common.callInitMutualFund' },
  'Sovereign Gold Bond': { icon: 'gold', run: 'common.callInitSGB' },
  'National Pension System': { icon: 'pension', run: 'common.callInitNPS' },
  Demat: { icon: 'stocks', run: 'launchDemat' },
  'E-Asba': { icon: 'stocks', run: 'common.BlockoutCheck', with: ['EasbaMenu'] },
  Insurance: {
    icon: 'insurance',
    event: ['insurance_click', 'insurance_click'],
    screen: 'SecuritySchema',
  },
  'Insurance Details': { run: 'preLoginInsurance' },
  'Insurance Partner': { icon: 'insurance', run: 'preLoginInsurance' },
  'General Insurance Request': {
    icon: 'insurance',
    screen: 'InsuranceDetails',
  },
  'Government Scheme': {
    icon: 'insurance',
    event: ['government_schemes_click', 'government_schemes_click_1_1'],
    run: 'Governmentschemeblockout',
  },
} satisfies Record<string, MenuEntry>;

/**
 * 'Flexi RD Topup' and 'RD Advance Payment' run the same operation and are told apart by the
 * argument in `with` alone, so neither can do without it.
 */
const deposits = {
  Deposits: { icon: 'deposit', run: 'openDeposits' },
  'Open TD': { icon: 'deposit', run: 'PreLaunchDepositValidator', with: ['FD'] },
  'Open RD': { icon: 'recurringDeposit', run: 'DepositMenu.PreLaunchRDVal' },
  'TD Closure': { icon: 'closure', run: 'common.callTDRedemptionValidator' },
  'RD Closure': { icon: 'closure', run: 'common.callRDRedemptionVal' },
  'Flexi RD Topup': {
    icon: 'add',
    run: 'DepositMenu.PreLaunchFlexiTopup',
    with: ['FLEXI_TOPUP'],
  },
  'RD Advance Payment': {
    icon: 'schedule',
    run: 'DepositMenu.PreLaunchFlexiTopup',
    with: ['ADVANCE_TOPUP'],
  },
  'Manage Nominee': {
    icon: 'nominee',
    run: 'DepositMenu.getCustDemograpicDtlss',
  },
  'Form 15G/H': { icon: 'tax', run: 'DepositMenu.callForm15GH' },
  'Twin Harvest': { icon: 'pension', run: 'DepositMenu.callTwinHarvest' },
  'TDS Inquiry': { icon: 'tax', run: 'DepositMenu.callTDSInquiry' },
  'Deposit Loan': { icon: 'loan', run: 'DepositMenu.DepositLoanInitCall' },
  'Interest Certificate': {
    icon: 'certificate',
    run: 'DepositMenu.ICFinancialYearcall',
  },
  'Interest Rates': {
    icon: 'offer',
    event: 'interest_rates',
    screen: 'DepositInterestRate',
  },
  'Form 16 A': { icon: 'tax', event: 'form_16_a', screen: 'Form16A' },
} satisfies Record<string, MenuEntry>;

/** The partner's kit opens the category with the label's name. */
const partnerCategories: Record<string, IconName> = {
  'QZR Bazaro': 'shopping',
  Recharge: 'recharge',
  Bus: 'bus',
  Cabs: 'vehicle',
  Flights: 'flight',
  Hotels: 'hotel',
  'ONDC Food': 'food',
  'ONDC Groceries': 'groceries',
  'ONDC Fashion': 'fashion',
};

/**
 * Each partner category becomes an entry that passes on its own label: Recharge turns into the
 * icon 'recharge', the operation 'openNucleiCategory' and the argument 'Recharge'. Changing such a
 * label thus changes what the partner's kit is asked for. The entries written out below the spread
 * would replace a category with the same label.
 */
const shopping = {
  ...Object.fromEntries(
    Object.entries(partnerCategories).map(([label, icon]) => [
      label,
      { icon, run: 'openNucleiCategory', with: [label] },
    ]),
  ),
  Trains: { icon: 'train', run: 'common.callIrctc' },
  Offers: { icon: 'offer', event: 'offers_for_you', screen: 'Landing_Offers' },
  Rewards: { icon: 'reward', run: 'callLoyltyWrapper' },
  Rewads: { run: 'callLoyltyWrapper' },
} satisfies Record<string, MenuEntry>;

/**
 * DIGITAL_REKYC does the same as 'Digital Re-KYC' and needs a caption so that its tile doesn't
 * show the raw label. 'more' and 'Reset Menu' are offered once more at the end of this module,
 * with an action that depends on the page.
 */
const information = {
  Services: { icon: 'service', run: 'launchServices' },
  Rates: { icon: 'investment', event: 'rates', screen: 'RatesMenu' },
  Calculator: { icon: 'calculator', event: 'calculator', screen: 'Calculator' },
  Downloads: { icon: 'download', event: 'downloads', screen: 'DownloadMenu' },
  'Holiday Calendar': { icon: 'calendar', event: 'holiday_calendar', screen: 'HolidayCalendar' },
  'Remind Me': { icon: 'reminder', run: 'common.callDatesInitValidator', with: ['LAUNCH'] },
  Manuals: { icon: 'help', run: 'userManualpdfDownload' },
  'Reach Us': { icon: 'call', run: 'Contactus_click' },
  Alerts: { icon: 'message', run: 'launchAlerts' },
  Notifications: { icon: 'alert', run: 'launchNotification' },
  'My Profile': { icon: 'customer', run: 'launchMyProfile' },
  'V-KYC': { icon: 'video', run: 'VKYC_BookingValidateAPI' },
  'Digital Re-KYC': { icon: 'kyc', run: 'onClickofRekyc' },
  DIGITAL_REKYC: { icon: 'kyc', caption: 'Digital Re-KYC', run: 'onClickofRekyc' },
  more: { icon: 'allServices', run: 'onclickofQuickActionsMore', with: ['more'] },
  'Reset Menu': { icon: 'refresh', run: 'ResetAlertPopUpShow' },
} satisfies Record<string, MenuEntry>;

/**
 * A label must be unique across the groups. If two groups had the same one, the later spread would
 * silently replace the earlier entry.
 */
export const menu = {
  ...payments,
  ...accountsAndCards,
  ...loansAndInvestments,
  ...deposits,
  ...shopping,
  ...information,
};

/**
 * The labels come from outside, so only the table's own keys count. A plain lookup of
 * 'constructor' would find what every object inherits and return a function instead of an entry.
 */
export const entryOf = (label: string): MenuEntry | undefined =>
  Object.hasOwn(menu, label) ? menu[label as keyof typeof menu] : undefined;

/** What the tile of a label says. Undefined if this version has none. */
export function captionOf(label: string): string | undefined {
  const entry = entryOf(label);
  // The icon decides whether there is a tile at all. 'Fund Transfer' gives its own label,
  // DIGITAL_REKYC gives 'Digital Re-KYC', and 'BHIM UPI', which has no icon, gives undefined, just
  // as an unknown label does.
  return entry?.icon && (entry.caption ?? label);
}

/** Opens the service of a label. An unknown label does nothing. */
export function openByLabel(label: string): void {
  // Labels without an icon open as well, since they can arrive through a link or a notification.
  const entry = entryOf(label);
  if (entry) runLauncher(entry);
}

/** Payments that have no label of their own. */
const furtherPayments: Record<string, Launcher> = {
  TransferOwnAcc: { run: 'common.BlockoutCheck', with: ['TransferOwnAcc'] },
  QuickTransfer: { screen: 'QuickTransfer' },
  FavoriteRecharges: { run: 'launchRecharge' },
};

/** What the search finds besides the menu: the steps of a virtual debit card. */
const virtualCard: Record<string, Launcher> = {
  applyVirtualCard: { run: 'applyVirtualCard' },
  viewVirtualCard: { run: 'fetchVirtualCard', with: ['VIEWVCARD_ICON'] },
  setVirtualCardPin: { run: 'fetchVirtualCard', with: ['PINVCARD_ICON'] },
  convertVirtualCard: { run: 'fetchVirtualCard', with: ['CONVERTVCARD_ICON'] },
  trackVirtualCard: { run: 'dispatchDetails' },
};

// If a name were in more than one of these tables, the last would win. An entry may pass through
// several tables: 'FavoriteRecharges' runs 'launchRecharge', whose row in launchers.ts opens the
// screen 'FavoriteRecharges'.
for (const [name, launcher] of Object.entries({ ...menu, ...furtherPayments, ...virtualCard })) {
  // The launcher is wrapped in a function, so offering an action doesn't run it.
  offerActions({ [name]: () => runLauncher(launcher) });
}
// A notification can come on any page, but these two are parts of the dashboard.
for (const name of ['more', 'Reset Menu']) {
  // The loop above has offered these two names already, so this one must stay behind it. The page
  // is read when the action runs, not when it is offered. On the landing page the entry runs at
  // once; from elsewhere the customer is only taken to the landing page, and the entry itself is
  // not run.
  offerActions({
    [name]: () => (fernlight.data.scrid === 'LandingPage' ? openByLabel(name) : openScreen('LandingPage')),
  });
}

// Unlike the actions offered above, launchMenu doesn't look at the current page: 'more' and 'Reset
// Menu' run directly.
publish(fernlight.app, { launchMenu: openByLabel });
