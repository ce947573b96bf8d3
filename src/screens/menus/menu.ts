/*
 * Defines the menus by id and passes them through offerMenus, whose result the menu scripts and
 * some pages read. An item joins what its row shows to what a tap starts, either a screen or an
 * operation with its arguments. Services that the dashboard has too are taken from its menu by
 * label, so their launch data is kept in one place. Items stand in a plain list or, for the
 * services, under headings. Where a menu names its tap handler in open, its script has to export
 * the handler under that same name.
 */
import { type Menu, type MenuItem, offerMenus } from '../../kit/menu/menu.ts';
import { menu as dashboard } from '../dashboard/shared/menu.ts';

/** A service that the dashboard offers too, under the same name. */
function asOnDashboard(
  label: keyof typeof dashboard,
  verdict?: Partial<Pick<MenuItem, 'icon' | 'detail'>>,
): MenuItem {
  // Later spreads win. The label, the icon 'service' and the action are defaults, the dashboard's
  // entry may replace them, and verdict has the last word on icon and detail. For 'E-Asba' the
  // action starts as 'E-Asba' and the detail ends as 'Apply for new shares', whatever detail the
  // dashboard gives. The result is a new object, so the dashboard's own entry isn't changed.
  return { label, icon: 'service', action: label, ...dashboard[label], ...verdict };
}

/**
 * It names no open, which goes with CardMenu.ts exporting its tap handler as openItem.
 */
const cards: Menu = {
  title: 'Cards',
  items: [
    asOnDashboard('Debit Card'),
    {
      label: 'Virtual Debit Card',
      icon: 'virtualCard',
      detail: 'For online payments',
      action: 'Virtual Debit Card',
      run: 'callInitVirtualDebitCard',
    },
    asOnDashboard('Credit Card'),
  ],
};

const downloads: Menu = {
  title: 'Downloads',
  items: [asOnDashboard('Interest Certificate'), asOnDashboard('Form 16 A'), asOnDashboard('Manuals')],
  back: { always: true },
};

/**
 * E-Asba alone gets its own detail here; the other items show what the dashboard's entry gives.
 */
const investments: Menu = {
  title: 'Invest',
  items: [
    asOnDashboard('Mutual Fund'),
    asOnDashboard('Sovereign Gold Bond'),
    asOnDashboard('National Pension System'),
    asOnDashboard('E-Asba', { detail: 'Apply for new shares' }),
  ],
  back: { always: true },
};

const offers: Menu = {
  title: 'Offers',
  items: [asOnDashboard('Offers'), asOnDashboard('Rewards')],
  back: { always: true },
};

/**
 * Three ways to launch stand side by side: the dashboard's own entry, an operation named by run,
 * and a screen to open.
 */
const rates: Menu = {
  title: 'Rates',
  items: [
    asOnDashboard('Interest Rates'),
    { label: 'Gold Loan Rate', icon: 'goldLoan', action: 'GoldLoanRate', run: 'GoldLoanRateMenu' },
    { label: 'Demat', icon: 'stocks', action: 'Demat', screen: 'DematMenu' },
  ],
  back: { always: true },
};

/**
 * Apply Now leads to the screen ApplyOnline, not to the loan menu, although that one has the id
 * ApplyNowMenu.
 */
const requests: Menu = {
  title: 'Requests',
  items: [
    {
      label: 'Apply Now',
      icon: 'add',
      detail: 'Cards, loans, lockers and more',
      event: 'requests_apply_now',
      screen: 'ApplyOnline',
    },
    {
      label: 'Claim Request',
      icon: 'complaint',
      detail: 'Get money back after a failed transaction',
      event: 'requests_claim_request',
      screen: 'ClaimRequest',
    },
    {
      label: 'Loan Interest Certificate',
      icon: 'certificate',
      detail: 'For your income tax return',
      event: 'requests_loan_interest',
      screen: 'HousingLoanDetails',
    },
  ],
  open: 'onClickTxnMenu',
};

/**
 * Its items come unchanged from the dashboard, so a change to one of these loans belongs there.
 */
const loans: Menu = {
  title: 'Apply for loans',
  items: [
    asOnDashboard('Pre-Approved Loans'),
    asOnDashboard('Online Gold Loan'),
    asOnDashboard('Deposit Loan'),
  ],
};

/**
 * The first item carries two event names for a single tap. Government Scheme replaces the
 * dashboard's icon as well as its detail.
 */
const insurance: Menu = {
  title: 'Insurance',
  items: [
    {
      label: 'General Insurance Request',
      icon: 'request',
      event: ['raise_request_click', 'raise_request_click_1_2'],
      screen: 'InsuranceDetails',
    },
    asOnDashboard('Government Scheme', { icon: 'account', detail: 'Life and accident cover' }),
    asOnDashboard('Insurance Partner', { detail: 'Policies from our partners' }),
  ],
  open: 'onClickTxnMenuINSURANCE',
  back: { always: true },
};

const settings: Menu = {
  title: 'Settings',
  items: [
    { label: 'My profile', icon: 'customer', action: 'My Profile', screen: 'ChangeDisplayName' },
    { label: 'Change login PIN', icon: 'lock', screen: 'ChangePassword' },
    { label: 'Change MPIN', icon: 'pin', screen: 'ChangePIN' },
    { label: 'Change OTP mode', icon: 'message', screen: 'OTPMODE' },
  ],
  open: 'SETFirstrowClicked',
};

const transfers: Menu = {
  title: 'Transfer money',
  items: [
    { label: 'Fund transfer', icon: 'transfer', action: 'Fund Transfer', screen: 'TransferMenu' },
    {
      label: 'View payee list',
      icon: 'payee',
      screen: 'ViewBeneficiary',
    },
    { label: 'Domestic transfer enquiry', icon: 'search', screen: 'DomesticTE' },
    { label: 'Transfer history', icon: 'history', screen: 'TransferHistory' },
    { label: 'Manage favourites', icon: 'favourite', screen: 'Favourites' },
  ],
  open: 'onClickTxnHamburgerMenu',
};

/**
 * The convertor also stands in the information menu as an item of its own, so a change to one
 * doesn't reach the other.
 */
const utilities: Menu = {
  title: 'Utilities',
  items: [
    { label: 'Forex Rate Convertor', icon: 'international', screen: 'CalcRateConversion' },
    { label: 'Refer a Friend', icon: 'share', screen: 'ReferFriend' },
    { label: 'Feedback', icon: 'feedback', screen: 'Feedback' },
  ],
  open: 'listClick',
};

const information: Menu = {
  title: 'Information',
  items: [
    {
      label: 'Branches open on Sundays',
      icon: 'account',
      detail: 'With their hours and addresses',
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
};

/**
 * Here items is an object, whose headings keep the order in which they are written. Managing a
 * debit card and reporting a lost one run the same operation with the same action, so the
 * operation can't tell from these which row was tapped.
 */
const services: Menu = {
  title: 'Services',
  items: {
    'Cards, cheques and lockers': [
      { label: 'Manage debit cards', icon: 'card', action: 'Debit Card', run: 'invokeDCM' },
      { label: 'Report a lost card', icon: 'warning', action: 'Debit Card', run: 'invokeDCM' },
      { label: 'Debit card services', icon: 'info', screen: 'DebitCardServices' },
      { label: 'Cheque services', icon: 'cheque', action: 'Cheque Services', screen: 'ChequeBookServices' },
      { label: 'Locker', icon: 'locker', action: 'Locker Facility', screen: 'LockerDetails' },
    ],
    'Statements and alerts': [
      { label: 'Statement by e-mail', icon: 'email', screen: 'EmailStatement' },
      {
        label: 'Account statement request',
        icon: 'statement',
        detail: 'On paper or by e-mail',
        screen: 'AccountStatement',
      },
      { label: 'Regular e-statements', icon: 'schedule', screen: 'EmailRegistration' },
      { label: 'Alerts', icon: 'alert', screen: 'AlertRegistration' },
    ],
    'Investments and more': [
      {
        label: 'Demat',
        icon: 'stocks',
        action: 'Demat',
        screen: 'DematMenu',
      },
      {
        label: 'Insurance',
        icon: 'insurance',
        screen: 'InsuranceDetails',
      },
      { label: 'Reward points', icon: 'reward', screen: 'ZerinRewards' },
      {
        label: 'Authorise government payments',
        icon: 'mandate',
        action: 'PFMSEPA_AuthorizePayment',
        run: 'callinitPRMSEPA',
      },
    ],
    Help: [
      {
        label: 'Service requests',
        icon: 'serviceRequest',
        detail: 'Change your address, complain or track a request',
        action: 'ServiceRequests',
        run: 'common.InitModuleBadge',
        with: ['SERVICE_REQUEST', 'ServiceRequests'],
      },
      { label: 'Ask the bank to call you', icon: 'call', action: 'CallBackService', run: 'callBackService' },
    ],
  },
  open: 'onClickTxnMenu',
};

/**
 * The keys are the ids by which the menu scripts pick their menu, as in menus.CardMenu, so
 * renaming one means changing its script too. Some ids differ from what the customer reads:
 * SecuritySchema is titled Insurance, and ApplyNowMenu is titled Apply for loans.
 */
export const menus = offerMenus({
  ApplyNowMenu: loans,
  CardMenu: cards,
  DownloadMenu: downloads,
  Info_Corner: information,
  InvestMenu: investments,
  OffersMenu: offers,
  RatesMenu: rates,
  Requests: requests,
  SecuritySchema: insurance,
  Settings: settings,
  TransferHamburgerMenu: transfers,
  Utilities: utilities,
  Services: services,
});
