import { fernlight, publish, publishGlobals } from '../../../runtime/namespace';
import type { IconName } from '../../../theme/icons';

/** The icon of every label that the bank may put on a tile. */
const tiles: Record<string, IconName> = {
  Accounts: 'account',
  Deposits: 'deposit',
  'Online Gold Loan': 'goldLoan',
  'Loan Payment': 'loan',
  FasTag: 'toll',
  Insurance: 'insurance',
  Demat: 'stocks',
  'Credit Card': 'card',
  'Bill Payment (BBPS)': 'bill',
  Recharge: 'recharge',
  TNEB: 'electricity',
  'ONDC Food': 'food',
  'ONDC Groceries': 'groceries',
  'ONDC Fashion': 'fashion',
  'QZR Bazaro': 'shopping',
  Cabs: 'vehicle',
  Trains: 'train',
  Flights: 'flight',
  Hotels: 'hotel',
  Rates: 'investment',
  'Holiday Calendar': 'calendar',
  Calculator: 'calculator',
  Manuals: 'help',
  'Debit Card': 'card',
  'Fund Transfer': 'transfer',
  'Pay Contacts': 'contacts',
  UPI: 'upi',
  Cards: 'card',
  'Mutual Fund': 'mutualFund',
  Offers: 'offer',
  more: 'allServices',
  Invest: 'investment',
  Services: 'service',
  Rewards: 'reward',
  'Reach Us': 'call',
  'Scan QR': 'scan',
  'Bill Payment': 'bill',
  'Sovereign Gold Bond': 'gold',
  'National Pension System': 'pension',
  'E-Asba': 'stocks',
  'SI Maintanence': 'standingInstruction',
  'Cheque Services': 'cheque',
  'Transfer Limit': 'limit',
  'Remind Me': 'reminder',
  'V-KYC': 'video',
  Downloads: 'download',
  'Bharat QR': 'qr',
  'Locker Facility': 'locker',
  'Apply for Loans': 'loan',
  Bus: 'bus',
  DIGITAL_REKYC: 'kyc',
  'Reset Menu': 'refresh',
  'Open TD': 'deposit',
  'Open RD': 'recurringDeposit',
  'Twin Harvest': 'pension',
  'Flexi RD Topup': 'add',
  'RD Advance Payment': 'schedule',
  'TD Closure': 'success',
  'RD Closure': 'success',
  'Deposit Loan': 'loan',
  'Interest Certificate': 'certificate',
  'Manage Nominee': 'nominee',
  'Interest Rates': 'offer',
  'Form 15G/H': 'tax',
  'TDS Inquiry': 'tax',
  'Form 16 A': 'tax',
  'Virtual Debit Card': 'virtualCard',
  'Government Scheme': 'insurance',
  'Insurance Partner': 'insurance',
  'General Insurance Request': 'insurance',
  Alerts: 'message',
  'My Profile': 'customer',
  Notifications: 'alert',
  'Pelzoa Wallet': 'wallet',
  IMPS: 'quickTransfer',
  NEFT: 'send',
  'Pre-Approved Loans': 'loan',
  'Instant Account Opening': 'add',
};

/** Tiles that say something else than their label. */
const texts: Record<string, string> = { DIGITAL_REKYC: 'Digital Re-KYC' };

/** Pictures whose names the bank's arrangements and other screens know. The others are called as their icon. */
const pictures: Record<string, string> = {
  Accounts: 'new-nd-account-wallet',
  Deposits: 'deposit-new',
  Cards: 'new-nd-creditcard-green',
  'Debit Card': 'new-nd-creditcard-green',
  DIGITAL_REKYC: 'RE_KYC',
  'Reset Menu': 'Reset_Menu',
  more: 'newlogin-more',
};

/** What a label shows: the picture's file, "~" and the text. Empty for a label that the app doesn't know. */
function getUserMenuIcon(label: string): string {
  if (!Object.hasOwn(tiles, label)) return '';
  const isInFooter = label === 'Deposits' && headerVal === 'userPerferenceBottomDeck';
  const picture = isInFooter ? 'deposit-new-footer' : (pictures[label] ?? tiles[label]);
  return `${picture}.svg~${texts[label] ?? label}`;
}

/** Draws the icon of a service, by the text of its tile. */
export function drawIcon(around: Element, text: string): void {
  const label = Object.keys(texts).find((name) => texts[name] === text) ?? text;
  const icon: IconName = Object.hasOwn(tiles, label) ? tiles[label] : 'service';
  around.querySelector('.icon > use')?.setAttribute('href', `#icon-${icon}`);
}

const app = { getUserMenuIcon };
publish(fernlight.app, app);
publishGlobals({ headerVal: '' });
type Published = typeof app;
declare module '../../../runtime/namespace' {
  interface App extends Published {}
}
declare global {
  /** Header of the arrangement whose tiles are being made. */
  var headerVal: string;
}
