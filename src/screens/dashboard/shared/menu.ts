import { fernlight, publish } from '../../../runtime/namespace';
import { offerActions } from '../../../shell/navigation';
import { here, type Launcher, runLauncher } from './launcher';

/*
 * What the labels of the dashboard's tiles open. The labels are the bank's: it arranges the tiles for each
 * customer, and names services by them in its search list, links, notifications and promotions. So they stand
 * here as it writes them.
 */

const otherBankPayees: Omit<Launcher, 'event'> = {
  keys: { TRANSFERFRONT: 'OTHER' },
  screen: 'TransferPayeeList',
  // The transfer screens go back to the payee list, not to the dashboard.
  keysAfter: { TRANSFERBACK: here },
};

const payments: Record<string, Launcher> = {
  'Fund Transfer': { run: 'launchTransfer' },
  'Scan QR': { run: 'scanClick' },
  'Bharat QR': { run: 'launchBQRScanner' },
  UPI: { run: 'openUpiFromMenu' },
  'BHIM UPI': { run: 'launchUPIMenu' },
  'Pay Contacts': { event: 'pay_contacts', run: 'payContacts' },
  'Bill Payment': { run: 'launchPayBills' },
  'Bill Payment (BBPS)': { run: 'launchPayBills' },
  IMPS: { event: 'imps', ...otherBankPayees },
  NEFT: { event: 'neft', ...otherBankPayees },
  'SI Maintanence': {
    event: 'si_maintenance',
    keys: { SIBACK: here },
    screen: 'StandingInstruction_Maintenence',
  },
  TNEB: { run: 'common.BlockoutCheck', with: ['TNEB'] },
  'Transfer Limit': { run: 'common.BlockoutCheck', with: ['CTL'] },
  FasTag: { block: 'FASTAG', run: 'Fastag' },
  'Pelzoa Wallet': { block: 'PELZOAWALLET', run: 'common.validatePZWallet' },
};

const accountsAndCards: Record<string, Launcher> = {
  Accounts: { run: 'accountsMenu' },
  Cards: { event: 'cards', screen: 'CardMenu' },
  'Debit Card': { run: 'common.BlockoutCheck', with: ['CARDCONTROL'] },
  'Virtual Debit Card': { run: 'onClickOfVirtualDebitCard' },
  'Credit Card': { run: 'CCMValidateCustIDAPI' },
  'Cheque Services': { run: 'launchCheckSer' },
  'Locker Facility': {
    event: 'locker_facility',
    state: { LandingLockerDetails: true },
    screen: 'LockerDetails',
  },
};

const loansAndInvestments: Record<string, Launcher> = {
  'Online Gold Loan': { run: 'OnlineGoldLoan' },
  'Loan Payment': { run: 'common.callInitLoanPayment', with: [''] },
  'Pre-Approved Loans': { run: 'common.callInitPreApproveLoan' },
  'Apply for Loans': { event: 'apply_for_loans', screen: 'ApplyNowMenu' },
  'Instant Account Opening': { run: 'common.callInitOnlineAccountOpening' },
  Invest: { event: 'invest', screen: 'InvestMenu' },
  'Mutual Fund': { run: 'common.callInitMutualFund' },
  'Sovereign Gold Bond': { keys: { SGBBACK: here }, run: 'common.callInitSGB' },
  'National Pension System': { run: 'common.callInitNPS' },
  Demat: { run: 'launchDemat' },
  'E-Asba': { run: 'common.BlockoutCheck', with: ['EasbaMenu'] },
  Insurance: {
    event: ['insurance_click', 'insurance_click'],
    state: { InsuranceDetails: 'true' },
    screen: 'SecuritySchema',
  },
  'Insurance Details': { run: 'preLoginInsurance' },
  'Insurance Partner': { run: 'preLoginInsurance' },
  'General Insurance Request': { screen: 'InsuranceDetails', animation: 10 },
  'Government Scheme': {
    event: ['government_schemes_click', 'government_schemes_click_1_1'],
    run: 'Governmentschemeblockout',
  },
};

/** Their screens go back to the dashboard, not to the deposits menu. */
const fromDashboard = { DEPOSITCLICK: 'LandingPage' };

const deposits: Record<string, Launcher> = {
  Deposits: { keys: { DEPOSITBACK: '' }, run: 'openDeposits' },
  'Open TD': { keys: fromDashboard, run: 'PreLaunchDepositValidator', with: ['FD'] },
  'Open RD': { keys: fromDashboard, run: 'DepositMenu.PreLaunchRDVal' },
  'TD Closure': { keys: fromDashboard, run: 'common.callTDRedemptionValidator' },
  'RD Closure': { keys: fromDashboard, run: 'common.callRDRedemptionVal' },
  'Flexi RD Topup': { keys: fromDashboard, run: 'DepositMenu.PreLaunchFlexiTopup', with: ['FLEXI_TOPUP'] },
  'RD Advance Payment': {
    keys: fromDashboard,
    run: 'DepositMenu.PreLaunchFlexiTopup',
    with: ['ADVANCE_TOPUP'],
  },
  'Manage Nominee': {
    keys: fromDashboard,
    state: { manageNominee: true },
    run: 'DepositMenu.getCustDemograpicDtlss',
  },
  'Form 15G/H': { keys: fromDashboard, run: 'DepositMenu.callForm15GH' },
  'Twin Harvest': { keys: fromDashboard, run: 'DepositMenu.callTwinHarvest' },
  'TDS Inquiry': { keys: fromDashboard, run: 'DepositMenu.callTDSInquiry' },
  'Deposit Loan': { keys: fromDashboard, run: 'DepositMenu.DepositLoanInitCall' },
  'Interest Certificate': { keys: fromDashboard, run: 'DepositMenu.ICFinancialYearcall' },
  'Interest Rates': { event: 'interest_rates', keys: fromDashboard, screen: 'DepositInterestRate' },
  'Form 16 A': { event: 'form_16_a', keys: fromDashboard, screen: 'Form16A' },
};

/** The partner's kit opens on the category that has the label's name. */
const partnerCategories = [
  'QZR Bazaro',
  'Recharge',
  'Bus',
  'Cabs',
  'Flights',
  'Hotels',
  'ONDC Food',
  'ONDC Groceries',
  'ONDC Fashion',
];

const shopping: Record<string, Launcher> = {
  ...Object.fromEntries(
    partnerCategories.map((label) => [label, { run: 'openNucleiCategory', with: [label] }]),
  ),
  Trains: { run: 'common.callIrctc' },
  Offers: { event: 'offers_for_you', screen: 'Landing_Offers' },
  Rewards: { run: 'callLoyltyWrapper' },
  Rewads: { run: 'callLoyltyWrapper' },
};

const information: Record<string, Launcher> = {
  Services: { run: 'launchServices' },
  Rates: { event: 'rates', screen: 'RatesMenu', animation: 10 },
  Calculator: { event: 'calculator', screen: 'Calculator' },
  Downloads: { event: 'downloads', screen: 'DownloadMenu' },
  'Holiday Calendar': { event: 'holiday_calendar', screen: 'HolidayCalendar' },
  'Remind Me': { run: 'common.callDatesInitValidator', with: ['LAUNCH'] },
  Manuals: { run: 'userManualpdfDownload' },
  'Reach Us': { run: 'Contactus_click' },
  Alerts: { run: 'launchAlerts' },
  Notifications: { run: 'launchNotification' },
  'My Profile': { run: 'launchMyProfile' },
  'V-KYC': { run: 'VKYC_BookingValidateAPI' },
  'Digital Re-KYC': { run: 'onClickofRekyc' },
  more: { run: 'onclickofQuickActionsMore', with: ['more'] },
  'Reset Menu': { run: 'ResetAlertPopUpShow' },
};

export const menu: Record<string, Launcher> = {
  ...payments,
  ...accountsAndCards,
  ...loansAndInvestments,
  ...deposits,
  ...shopping,
  ...information,
};

/** Opens what a label stands for. One that the app doesn't know does nothing. */
function launchMenu(label: string): void {
  if (Object.hasOwn(menu, label)) runLauncher(menu[label]);
}

/** What the search finds beside the menu: the steps of a virtual debit card. */
const virtualCard: Record<string, Launcher> = {
  applyVirtualCard: { run: 'applyVirtualCard' },
  viewVirtualCard: { run: 'fetchVirtualCard', with: ['VIEWVCARD_ICON'] },
  setVirtualCardPin: { run: 'fetchVirtualCard', with: ['PINVCARD_ICON'] },
  convertVirtualCard: { run: 'fetchVirtualCard', with: ['CONVERTVCARD_ICON'] },
  trackVirtualCard: { run: 'dispatchDetails' },
};

for (const [name, launcher] of Object.entries({ ...menu, ...virtualCard })) {
  offerActions({ [name]: () => runLauncher(launcher) });
}

const app = { launchMenu };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace' {
  interface App extends Published {}
}
