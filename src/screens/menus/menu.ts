import { here, type Launcher } from '../../kit/menu/launcher.ts';
import { type Menu, type MenuItem, offerMenus } from '../../kit/menu/menu.ts';
import { menu as dashboard } from '../dashboard/shared/menu.ts';

/** A service that the dashboard offers too, under the same name. */
function asOnDashboard(label: string, look?: Partial<Pick<MenuItem, 'icon' | 'detail'>>): MenuItem {
  return { label, icon: 'service', ...dashboard[label], ...look };
}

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

const downloads: Menu = {
  title: 'Downloads',
  items: {
    '': [asOnDashboard('Interest Certificate'), asOnDashboard('Form 16 A'), asOnDashboard('Manuals')],
  },
  back: { always: true },
};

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

const offers: Menu = {
  title: 'Offers',
  items: { '': [asOnDashboard('Offers'), asOnDashboard('Rewards')] },
  back: { always: true },
};

const rates: Menu = {
  title: 'Rates',
  items: {
    '': [
      asOnDashboard('Interest Rates'),
      { label: 'Gold Loan Rate', icon: 'goldLoan', run: 'GoldLoanRateMenu' },
      { label: 'Demat', icon: 'stocks', keys: { DEMATBACK: '' }, screen: 'DematMenu' },
    ],
  },
  mark: 'RatesMenu',
  back: { always: true },
};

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
        keys: { DEMATBACK: '' },
        state: { RatesMenu: '' },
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
        detail: 'Change your address, or follow a request',
        run: 'common.InitModuleBadge',
        with: ['SERVICE_REQUEST', 'ServiceRequests'],
      },
      { label: 'Ask the bank to call you', icon: 'call', run: 'callBackService' },
    ],
  },
  open: 'onClickTxnMenu',
};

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
