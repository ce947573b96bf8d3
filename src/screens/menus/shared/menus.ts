/*
 * Holds the definitions from which MenuPage draws a menu and menuScreen builds its handlers, both
 * finding it by id. An item is a launcher with a label, an icon and perhaps a detail; a tap is
 * traced back to its item by the label and handed to runLauncher. Many items carry keys that tell
 * the opened screen where to return, and a menu's own back rule says where its back key leads.
 * When the module loads, a last pass over the finished menus also offers their screens as actions,
 * so that a screen can be reached without its menu being open.
 */
import { isOffered, offerActions } from '../../../shell/navigation.ts';
import type { IconName } from '../../../theme/icons.ts';
import { here, type Launcher, runLauncher } from '../../dashboard/shared/launcher.ts';
import { menu as dashboard } from '../../dashboard/shared/menu.ts';

/**
 * The label does more than show a name. On a tap menuScreen trims the row's title, compares it in
 * capitals with the labels and takes the first match, so 'Apply Now' is found as 'APPLY NOW'. Two
 * items of one menu therefore can't share a label, not even under different headings or in
 * different case: the second would never be reached. MenuPage also uses the label as the key of
 * the row.
 */
export interface MenuItem extends Launcher {
  /** What the customer taps. The app's search and help call the service so too. */
  label: string;
  /**
   * The type limits it to the theme's icon names, so a misspelt one fails when types are checked.
   */
  icon: IconName;
  detail?: string;
}

/**
 * Just the title and the items are required. Without open, MenuPage calls 'openItem', so the
 * script of the menu has to export its tap handler under that name, or under the one given here.
 * Without a back rule menuScreen works with an empty one. Headings are shown in the order in which
 * they are written, and the items under an empty heading appear as bare rows without a section.
 */
export interface Menu {
  title: string;
  /** The items by their heading; an empty one where the menu is short. */
  items: Record<string, MenuItem[]>;
  /** Name of the operation that opens a tapped item. */
  open?: string;
  /** Member of the shared state that tells the screens behind the menu to come back here. */
  mark?: 'investMenu' | 'RatesMenu';
  /** The bank says which items are new. */
  hasNews?: boolean;
  /**
   * The back key follows these members in a fixed order. Unless always is set, isAllowBackPressed
   * is asked first and may stop it. Then the value under key is read and the key is cleared, so
   * that a way back serves once. A value found there wins over screen: if CHEQUEBACK holds
   * 'Requests', the cheque menu leads there once, and to 'Services' after that until the key is
   * set again. The handler called back ignores the rule altogether.
   */
  back?: {
    /** Leaves even while something stands in front of the page. */
    always?: boolean;
    /** Key under which whoever opened the menu has left the way back. */
    key?: string;
    /** Where the menu leads back to without that; the dashboard unless given. */
    screen?: string;
    /**
     * Handed on to leaveTo as it is, and only when the back key is used.
     */
    animation?: 9 | 10;
  };
}

/** A service that the dashboard offers too, under the same name. */
function asOnDashboard(label: string, look?: Partial<Pick<MenuItem, 'icon' | 'detail'>>): MenuItem {
  // Later spreads win: the dashboard's entry may replace the icon 'service', and look overrides
  // both. Government Scheme thus ends with the icon 'account', whatever the dashboard shows. A
  // label that the dashboard lacks would spread undefined, which adds nothing, and leave a row
  // with nothing to launch. The copy keeps changes of look away from the dashboard's own entry.
  return { label, icon: 'service', ...dashboard[label], ...look };
}

/**
 * Its back rule holds an animation but neither a key nor a screen, so leaveTo gets no screen name.
 * As always isn't set either, isAllowBackPressed still decides whether the back key may leave.
 */
const cards: Menu = {
  title: 'Cards',
  items: {
    '': [
      asOnDashboard('Debit Card'),
      {
        label: 'Virtual Debit Card',
        icon: 'virtualCard',
        keys: { VDC_CLICK: '' },
        run: 'callInitVirtualDebitCard',
      },
      asOnDashboard('Credit Card'),
    ],
  },
  back: { animation: 9 },
};

/**
 * With always set, the back key leaves without asking isAllowBackPressed. What the rows show and
 * start is the dashboard's alone, so changes to them belong there.
 */
const downloads: Menu = {
  title: 'Downloads',
  items: {
    '': [asOnDashboard('Interest Certificate'), asOnDashboard('Form 16 A'), asOnDashboard('Manuals')],
  },
  back: { always: true },
};

/**
 * The mark is set to true on Qzr as soon as menuScreen is called with this menu's id, before one
 * of its hooks has run. It isn't reset there, so whoever reads it has to allow for a mark from an
 * earlier visit.
 */
const investments: Menu = {
  title: 'Invest',
  items: {
    '': [
      asOnDashboard('Mutual Fund'),
      asOnDashboard('Sovereign Gold Bond'),
      asOnDashboard('National Pension System'),
      asOnDashboard('E-Asba', { detail: 'Apply for new shares' }),
    ],
  },
  mark: 'investMenu',
  back: { always: true },
};

/**
 * Both rows take their look and their launcher unchanged from the dashboard.
 */
const offers: Menu = {
  title: 'Offers',
  items: { '': [asOnDashboard('Offers'), asOnDashboard('Rewards')] },
  back: { always: true },
};

/**
 * Gold Loan Rate names an operation although it reads like a screen, while DematMenu is a screen
 * and the id of a menu below. The services menu opens the same demat screen with another value for
 * DEMATFROMSERVICE, so the two items can't be merged into one.
 */
const rates: Menu = {
  title: 'Rates',
  items: {
    '': [
      asOnDashboard('Interest Rates'),
      { label: 'Gold Loan Rate', icon: 'goldLoan', run: 'GoldLoanRateMenu' },
      { label: 'Demat', icon: 'stocks', keys: { DEMATBACK: '', DEMATFROMSERVICE: '' }, screen: 'DematMenu' },
    ],
  },
  mark: 'RatesMenu',
  back: { always: true },
};

/**
 * Of the three items the claim alone carries a way back, under claimReq. The handler named in open
 * is also the name used by the cheque and services menus, each with a script of its own, so the
 * name by itself doesn't tell which menu was tapped.
 */
const requests: Menu = {
  title: 'Requests',
  items: {
    '': [
      {
        label: 'Apply Now',
        icon: 'add',
        event: 'requests_apply_now',
        screen: 'ApplyOnline',
      },
      {
        label: 'Claim Request',
        icon: 'complaint',
        event: 'requests_claim_request',
        keys: { claimReq: here },
        screen: 'ClaimRequest',
      },
      {
        label: 'Loan Interest Certificate',
        icon: 'certificate',
        event: 'requests_loan_interest',
        screen: 'HousingLoanDetails',
      },
    ],
  },
  open: 'onClickTxnMenu',
};

/**
 * With neither open nor a back rule, this menu rests on the defaults: taps go to 'openItem', and
 * the back key asks isAllowBackPressed and then leaves without naming a screen.
 */
const loans: Menu = {
  title: 'Apply for loans',
  items: {
    '': [
      asOnDashboard('Pre-Approved Loans'),
      asOnDashboard('Online Gold Loan'),
      asOnDashboard('Deposit Loan'),
    ],
  },
};

/**
 * InsuranceDetails is reached from here and from the services menu, with different values under
 * INSURANCERAISEREQBACK. Both items have to set that key, or a value left by one way in would
 * still be there for the other. The two event names belong to one tap of the first row.
 */
const insurance: Menu = {
  title: 'Insurance',
  items: {
    '': [
      {
        label: 'General Insurance Request',
        icon: 'request',
        event: ['raise_request_click', 'raise_request_click_1_2'],
        keys: { INSURANCERAISEREQBACK: 'InsuranceDetails' },
        screen: 'InsuranceDetails',
      },
      asOnDashboard('Government Scheme', { icon: 'account', detail: 'Life and accident cover' }),
      asOnDashboard('Insurance Partner', { detail: 'Policies of our partners' }),
    ],
  },
  open: 'onClickTxnMenuINSURANCE',
  back: { always: true },
};

/** The profile, to which changed PINs lead too, comes back here. */
const fromSettings: Launcher['keys'] = { PROFILEBACK: here };

/**
 * Three items share one keys object, so a change to fromSettings reaches all of them. The OTP mode
 * goes without it and thus leaves PROFILEBACK as it was.
 */
const settings: Menu = {
  title: 'Settings',
  items: {
    '': [
      { label: 'My profile', icon: 'customer', keys: fromSettings, screen: 'ChangeDisplayName' },
      { label: 'Change login PIN', icon: 'lock', keys: fromSettings, screen: 'ChangePassword' },
      { label: 'Change MPIN', icon: 'pin', keys: fromSettings, screen: 'ChangePIN' },
      { label: 'Change OTP mode', icon: 'message', screen: 'OTPMODE' },
    ],
  },
  open: 'SETFirstrowClicked',
};

/**
 * The ways back stand under different names: TRANSFERBACK2, viewbenefback, TRANSFERBACK and
 * favbackscr. They can't be made one without changing whatever reads them, and the domestic
 * enquiry sets none. The menu's own way back is read from TRANSFERHAMBACK; as no screen is given
 * beside it, an empty key means that leaveTo gets no screen name.
 */
const transfers: Menu = {
  title: 'Transfer money',
  items: {
    '': [
      { label: 'Fund transfer', icon: 'transfer', keys: { TRANSFERBACK2: here }, screen: 'TransferMenu' },
      {
        label: 'View payee list',
        icon: 'payee',
        keys: { viewbenefback: here, PAYEEFERFRONT: '0' },
        screen: 'ViewBeneficiary',
      },
      { label: 'Domestic transfer enquiry', icon: 'search', screen: 'DomesticTE' },
      { label: 'Transfer history', icon: 'history', keys: { TRANSFERBACK: here }, screen: 'TransferHistory' },
      { label: 'Manage favourites', icon: 'favourite', keys: { favbackscr: here }, screen: 'Favourites' },
    ],
  },
  open: 'onClickTxnHamburgerMenu',
  back: { key: 'TRANSFERHAMBACK' },
};

/**
 * None of these items sets a key, so their screens learn nothing from here about where to return.
 * The convertor is listed in the information menu too, as a separate item with a detail.
 */
const utilities: Menu = {
  title: 'Utilities',
  items: {
    '': [
      { label: 'Forex Rate Convertor', icon: 'international', screen: 'CalcRateConversion' },
      { label: 'Refer a Friend', icon: 'share', screen: 'ReferFriend' },
      { label: 'Feedback', icon: 'feedback', screen: 'Feedback' },
    ],
  },
  open: 'listClick',
};

/**
 * The first item passes 'BRM' under ATMORCDM along with its screen, so opening LocatorMenu by name
 * alone would lose that choice. The holiday calendar keeps the dashboard's launcher and changes
 * just the detail.
 */
const information: Menu = {
  title: 'Information',
  items: {
    '': [
      {
        label: 'Branches and ATMs near you',
        icon: 'location',
        detail: 'On the map, with the way there',
        keys: { ATMORCDM: 'BRM' },
        screen: 'LocatorMenu',
      },
      {
        label: 'Branches open on Sundays',
        icon: 'account',
        detail: 'And when',
        screen: 'SundayWorkBranch',
      },
      asOnDashboard('Holiday Calendar', { detail: 'Days on which branches are closed' }),
      {
        label: 'Forex Rate Convertor',
        icon: 'international',
        detail: 'What your rupees are worth abroad',
        screen: 'CalcRateConversion',
      },
    ],
  },
};

/** Their screens come back here unless they find a key or mark of the dashboard's. */
const services: Menu = {
  title: 'Services',
  items: {
    'Cards, cheques and lockers': [
      { label: 'Manage debit cards', icon: 'card', run: 'invokeDCM' },
      { label: 'Report a lost card', icon: 'warning', run: 'invokeDCM' },
      { label: 'Debit card details', icon: 'info', screen: 'DebitCardServices' },
      { label: 'Cheque services', icon: 'cheque', keys: { CHEQUEBACK: '' }, screen: 'ChequeBookServices' },
      { label: 'Locker', icon: 'locker', state: { LandingLockerDetails: '' }, screen: 'LockerDetails' },
    ],
    'Statements and alerts': [
      { label: 'Statement by e-mail', icon: 'email', screen: 'EmailStatement' },
      { label: 'Statement by post', icon: 'statement', screen: 'AccountStatement' },
      { label: 'Regular e-statements', icon: 'schedule', screen: 'EmailRegistration' },
      { label: 'Register for alerts', icon: 'alert', keys: { ALERTBACK: '' }, screen: 'AlertRegistration' },
      { label: 'Stop alerts', icon: 'blocked', keys: { ALERTBACK: '' }, screen: 'AlertDeRegistration' },
    ],
    'Investments and more': [
      {
        label: 'Demat',
        icon: 'stocks',
        keys: { DEMATBACK: '', DEMATFROMSERVICE: 'Y' },
        screen: 'DematMenu',
      },
      {
        label: 'Insurance',
        icon: 'insurance',
        keys: { INSURANCERAISEREQBACK: '' },
        state: { InsuranceDetails: '' },
        screen: 'InsuranceDetails',
      },
      { label: 'Reward points', icon: 'reward', keys: { ZERINBACK: '' }, screen: 'ZerinRewards' },
      { label: 'Authorise government payments', icon: 'mandate', run: 'callinitPRMSEPA' },
    ],
    Help: [
      {
        label: 'Service requests',
        icon: 'serviceRequest',
        detail: 'Ask for a change, or see how it stands',
        run: 'common.InitModuleBadge',
        with: ['SERVICE_REQUEST', 'ServiceRequests'],
      },
      { label: 'Ask the bank to call you', icon: 'call', run: 'callBackService' },
    ],
  },
  open: 'onClickTxnMenu',
};

/** Their screens ask first which of his demat accounts the customer means. */
const demat: Menu = {
  title: 'Demat',
  items: {
    'Your demat account': [
      {
        label: 'Holding Details',
        icon: 'stocks',
        detail: 'What you own',
        event: 'holding_details',
        run: 'getDPID',
        with: ['HoldingDetails'],
      },
      {
        label: 'Account Details',
        icon: 'identity',
        event: 'account_details',
        run: 'getDPID',
        with: ['AccountDetails'],
      },
      {
        label: 'Statement of Transaction',
        icon: 'statement',
        event: 'statement_of_transaction',
        run: 'getDPID',
        with: ['StatementOfTransaction'],
      },
      {
        label: 'Billing Statement',
        icon: 'bill',
        event: 'billing_statement',
        run: 'getDPID',
        with: ['BillingStatement'],
      },
    ],
    'Begin to invest': [
      {
        label: 'Open Demat Account',
        icon: 'add',
        detail: 'A place for shares, bonds and funds',
        event: 'open_demat_account',
        run: 'openDematAccount',
      },
      {
        label: 'Open Trading Account',
        icon: 'investment',
        detail: 'Buy and sell with one of our partners',
        event: 'open_trading_account',
        screen: 'OpenTradingAccount',
      },
      asOnDashboard('Sovereign Gold Bond'),
    ],
  },
  open: 'listClick',
};

/** Their screens come back here. */
const fromDeposits: Launcher['keys'] = { DEPOSITBACK: here };

/**
 * The tap handler named in open has to match the export in DepositMenu.ts. Some rows share an
 * operation and differ only in its argument: topup and advance payment both run
 * PreLaunchFlexiTopup, one with FLEXI_TOPUP and the other with ADVANCE_TOPUP. Most items carry
 * fromDeposits as their way back, but the rates use a key of their own, and the loan, the nominee,
 * the TDS inquiry and both certificates under tax set none. Because of hasNews, load also calls
 * setNewBadge.
 */
const deposits: Menu = {
  title: 'Deposits',
  items: {
    Open: [
      {
        label: 'Open term deposit',
        icon: 'deposit',
        detail: 'One sum for a fixed time',
        keys: fromDeposits,
        run: 'PreLaunchDepositValidator',
        with: ['FD'],
      },
      {
        label: 'Open recurring deposit',
        icon: 'recurringDeposit',
        detail: 'The same sum every month',
        keys: fromDeposits,
        run: 'DepositMenu.PreLaunchRDVal',
      },
      {
        label: 'Twin Harvest deposit',
        icon: 'pension',
        detail: 'You choose what it is worth in the end',
        keys: fromDeposits,
        run: 'DepositMenu.callTwinHarvest',
      },
      {
        label: 'Deposit interest rates',
        icon: 'offer',
        event: 'interest_rates',
        keys: { DEPOSITINTSCRBACK: 'true' },
        screen: 'DepositInterestRate',
      },
    ],
    'Pay in': [
      {
        label: 'Flexi recurring deposit topup',
        icon: 'add',
        keys: fromDeposits,
        run: 'DepositMenu.PreLaunchFlexiTopup',
        with: ['FLEXI_TOPUP'],
      },
      {
        label: 'Recurring deposit advance payment',
        icon: 'schedule',
        keys: fromDeposits,
        run: 'DepositMenu.PreLaunchFlexiTopup',
        with: ['ADVANCE_TOPUP'],
      },
    ],
    'Borrow or close': [
      {
        label: 'Deposit loan',
        icon: 'loan',
        detail: 'Money now, and the deposit stays',
        run: 'DepositMenu.DepositLoanInitCall',
      },
      {
        label: 'Term deposit closure',
        icon: 'success',
        keys: fromDeposits,
        run: 'common.callTDRedemptionValidator',
      },
      {
        label: 'Recurring deposit closure',
        icon: 'success',
        keys: fromDeposits,
        run: 'common.callRDRedemptionVal',
      },
    ],
    'Nominee and tax': [
      { label: 'Nominee maintenance', icon: 'nominee', run: 'DepositMenu.getCustDemograpicDtlss' },
      { label: 'Form 15G/H', icon: 'tax', keys: fromDeposits, run: 'DepositMenu.callForm15GH' },
      { label: 'TDS inquiry', icon: 'tax', run: 'DepositMenu.callTDSInquiry' },
      { label: 'Interest certificate', icon: 'certificate', run: 'DepositMenu.ICFinancialYearcall' },
      { label: 'Form 16 A', icon: 'tax', event: 'form_16_a', screen: 'Form16A' },
    ],
  },
  open: 'onClickTxnHamburgerMenu',
  hasNews: true,
};

/** What the bank's clerks carry out. */
const serviceRequests: Menu = {
  title: 'Service requests',
  items: {
    '': [
      {
        label: 'Your requests',
        icon: 'history',
        detail: 'How they stand',
        keys: { VIEWLINK: '' },
        screen: 'ViewTickets',
      },
    ],
    'Accounts and statements': [
      {
        label: 'Branch porting',
        icon: 'account',
        detail: 'Move an account to another branch',
        event: 'branch_porting',
        keys: { PORTINGBACK: '' },
        screen: 'BranchPorting_Request',
      },
      {
        label: 'Account statement request',
        icon: 'statement',
        detail: 'On paper or by e-mail',
        event: 'account_statement_request',
        screen: 'AccountStatement',
      },
      {
        label: 'Physical statement deregistration',
        icon: 'email',
        detail: 'E-mail in place of paper',
        event: 'physical_statement_deregistration',
        run: 'SerReq.DeregisterPhysicalStatement',
      },
      {
        label: 'View/update nominee',
        icon: 'nominee',
        keys: { NOMVIEWSCRBACK: '' },
        run: 'SerReq.SR_GetNomineeMasterDetails',
      },
    ],
    'Regular payments': [
      {
        label: 'Standing instruction maintenance',
        icon: 'standingInstruction',
        event: 'standing_instruction_maintenance',
        keys: { SIBACK: here },
        screen: 'StandingInstruction_Maintenence',
      },
      {
        label: 'NACH mandate management',
        icon: 'mandate',
        detail: 'Who may collect from your account',
        event: 'nach_mandate_management',
        run: 'SerReq.getNPCIMandateManagement',
      },
    ],
    'You and your taxes': [
      { label: 'Update personal details', icon: 'customer', screen: 'UpdatePersonalDetails_Dashboard' },
      {
        label: 'Form 15G/H',
        icon: 'tax',
        detail: 'No tax taken off your interest',
        keys: { Form15GH_No: here, screenNameforForm15GH: here },
        run: 'SerReq.SRcheckAuthForm15GH',
      },
    ],
    'When something went wrong': [
      {
        label: 'Raise grievance ticket',
        icon: 'complaint',
        event: 'raise_grievance_ticket',
        run: 'common.GrievanceTicket',
        with: ['INIT', 'RaiseNewGrievance'],
      },
      {
        label: 'View grievance status',
        icon: 'search',
        event: 'view_grievance_status',
        run: 'common.GrievanceTicket',
        with: ['FETCH', 'CheckGrievanceStatus'],
      },
      {
        label: 'Digital channel claim request',
        icon: 'device',
        detail: 'A payment by card, app or internet failed',
        event: 'digital_channel_claim_request',
        run: 'SerReq.clickofODR',
      },
    ],
  },
  open: 'SerReq.onServiceReqMenu',
  hasNews: true,
  back: { screen: 'Services' },
};

/**
 * Both positive pay items run the same operation, and the value under screenNameforCPPS is what
 * sets them apart: 'ChequePositivePaysystem' for the details and 'CPPSViewStatus' for the status.
 * Dropping the key from one would leave it with the other's last choice. The back key returns to
 * whatever CHEQUEBACK names and otherwise to Services.
 */
const cheques: Menu = {
  title: 'Cheque services',
  items: {
    '': [
      {
        label: 'Request Cheque Book',
        icon: 'add',
        detail: 'It comes by post',
        event: 'request_cheque_book',
        screen: 'ChequeBookRequest',
      },
      {
        label: 'Stop Payment of Cheque',
        icon: 'blocked',
        detail: 'For a cheque that is lost or wrong',
        event: 'stop_payment_of_cheque',
        keys: { STOPCHEQUENAV: here },
        screen: 'StopChequePayment',
      },
      {
        label: 'Cheque Status Enquiry',
        icon: 'search',
        detail: 'Has it been paid?',
        event: 'cheque_status_enquiry',
        screen: 'ChequeStatusEnquiry',
      },
      {
        label: 'View Inward Cheque',
        icon: 'receive',
        detail: 'Presented by others, with its picture',
        event: 'view_inward_cheque',
        screen: 'InwardCheque',
      },
    ],
    'Positive pay': [
      {
        label: 'Cheque Positive Pay Details',
        icon: 'safeMode',
        detail: 'Announce a cheque, so that nobody can alter it',
        event: 'cheque_positive_pay_details',
        keys: { screenNameforCPPS: 'ChequePositivePaysystem' },
        run: 'common.callInitCCPS',
      },
      {
        label: 'Cheque Positive Pay Status',
        icon: 'history',
        detail: 'Cheques that you have announced',
        event: 'cheque_positive_pay_status',
        keys: { screenNameforCPPS: 'CPPSViewStatus' },
        run: 'common.callInitCCPS',
      },
    ],
  },
  open: 'onClickTxnMenu',
  back: { key: 'CHEQUEBACK', screen: 'Services' },
};

/**
 * MenuPage puts a possible line break after each slash, which splits the first label into
 * 'Generate/', 'cancel/' and 'view my MMID'. The break adds no text, so the tapped title still
 * reads as the whole label and the item is found. The back key leads to TransferMenu, as no key is
 * given that could name another screen.
 */
const mmids: Menu = {
  title: 'MMID',
  items: {
    '': [
      {
        label: 'Generate/cancel/view my MMID',
        icon: 'identity',
        detail: 'People pay you by mobile number and MMID',
        event: ['managemmid_screen', 'view_mmid_click'],
        keys: { TRANSFERIMPSBACK: '' },
        screen: 'MMIDGenerate',
      },
      {
        label: 'Set default MMID account',
        icon: 'account',
        detail: 'For payments to your mobile number alone',
        event: ['managemmid_screen', 'set_mmid_click'],
        screen: 'SetMMIDAccount',
      },
    ],
  },
  open: 'onClickManageMMIDMenu',
  back: { screen: 'TransferMenu' },
};

/** Their screens come back here. */
const fromImps: Launcher['keys'] = { TRANSFERIMPSBACK: here };

/**
 * All four items share one way back. MMIDGenerate can be opened from the menu above as well, but
 * with another value under TRANSFERIMPSBACK, so the key has to be set on both sides for the return
 * to fit the way in.
 */
const imps: Menu = {
  title: 'IMPS and MMID',
  items: {
    '': [
      {
        label: 'Send money by IMPS',
        icon: 'send',
        detail: 'At once, also at night and on holidays',
        keys: fromImps,
        screen: 'TransferIMPS',
      },
      { label: 'Generate MMID', icon: 'add', keys: fromImps, screen: 'MMIDGenerate' },
      { label: 'View MMID', icon: 'identity', keys: fromImps, screen: 'MMIDView' },
      { label: 'Cancel MMID', icon: 'blocked', keys: fromImps, screen: 'MMIDCancel' },
    ],
  },
  open: 'TMrowClicked',
};

/**
 * With satisfies the entries are checked against Menu while the exact ids are kept; an annotation
 * as Record<string, Menu> would turn MenuId into plain string. Two ids are easy to confuse:
 * MMIDMenu is the menu for IMPS and MMID, and ManageMMID the one for generating an MMID and
 * setting the default account. The order counts too, because the loop below visits the menus in
 * it.
 */
export const menus = {
  ApplyNowMenu: loans,
  CardMenu: cards,
  ChequeBookServices: cheques,
  DematMenu: demat,
  DepositMenu: deposits,
  DownloadMenu: downloads,
  Info_Corner: information,
  InvestMenu: investments,
  MMIDMenu: imps,
  ManageMMID: mmids,
  OffersMenu: offers,
  RatesMenu: rates,
  Requests: requests,
  SecuritySchema: insurance,
  Settings: settings,
  TransferHamburgerMenu: transfers,
  Utilities: utilities,
  Services: services,
  ServiceRequests: serviceRequests,
} satisfies Record<string, Menu>;

/**
 * Follows the object above by itself: a new menu adds its id here, and menuScreen or MenuPage with
 * a misspelt id fails when types are checked.
 */
export type MenuId = keyof typeof menus;

/** Links, notifications and the search name a screen that stands in a menu by its id. */
for (const { items } of Object.values<Menu>(menus)) {
  // The headings don't matter here, so the groups are joined into one list. For the services,
  // groups of 5, 5, 4 and 2 become 16 items; a menu with a single empty heading gives just its own
  // rows.
  for (const item of Object.values(items).flat()) {
    // Items that only run an operation have no screen and are passed over, as there is no screen
    // name to offer them under.
    const { screen } = item;
    // A screen that is already offered keeps its action, so this pass doesn't replace one that was
    // set before. The action goes through runLauncher with the whole item instead of opening the
    // screen directly, which brings its keys along: StopChequePayment is launched with
    // STOPCHEQUENAV, just as from its row. Each round has its own item, so an action keeps the one
    // it was made for.
    if (screen && !isOffered(screen)) offerActions({ [screen]: () => runLauncher(item) });
  }
}
