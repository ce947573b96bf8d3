import { perPhone } from '../phone.ts';
import type { Services } from '../service.ts';
import { offersFor } from './promotions.ts';

/** How the bank arranges the tiles: part of the dashboard, tiles shown, further tiles. */
const arrangement: [header: string, shown: string, further: string][] = [
  [
    'Quick Actions',
    'Fund Transfer,Bill Payment (BBPS),Recharge,UPI,Debit Card,FasTag,Trains,more',
    'Pay Contacts,IMPS,NEFT,Bharat QR,SI Maintanence,TNEB,Pelzoa Wallet,Notifications,My Profile,Reset Menu',
  ],
  ['Cards and limits', 'Transfer Limit,Virtual Debit Card,Credit Card,Cheque Services', 'Cards'],
  [
    'Save and invest',
    'Open TD,Open RD,Mutual Fund,National Pension System',
    'Sovereign Gold Bond,Demat,E-Asba,Invest,Twin Harvest,Flexi RD Topup,RD Advance Payment,TD Closure,RD Closure,Manage Nominee,Interest Rates,Rates',
  ],
  ['Loans', 'Loan Payment,Online Gold Loan,Deposit Loan,Apply for Loans', 'Pre-Approved Loans'],
  [
    'Travel and shopping',
    'Flights,Hotels,Bus,QZR Bazaro',
    'Cabs,ONDC Food,ONDC Groceries,ONDC Fashion,Offers,Rewards',
  ],
  [
    'Insurance and tax',
    'Insurance,Government Scheme,Form 15G/H,Interest Certificate',
    'Form 16 A,TDS Inquiry,Insurance Partner,General Insurance Request',
  ],
  [
    'Help',
    'Services,Reach Us,Locker Facility,Holiday Calendar',
    'Manuals,Downloads,Remind Me,Calculator,Alerts,V-KYC,DIGITAL_REKYC',
  ],
  ['userPerferenceBottomDeck', 'Accounts,Deposits,Cards,Services', ''],
  ['userPerferenceBottomDeckPay', 'Scan QR,UPI,Pay Contacts,Fund Transfer,Bill Payment', ''],
];

/** What customers call the services, the most important first. */
const searchable: [name: string, action: string, keywords: string][] = [
  ['Send money', 'Fund Transfer', 'fund transfer pay account bank neft rtgs imps payee beneficiary'],
  ['Quick transfer', 'QuickTransfer', 'send money once without adding new'],
  ['Between your accounts', 'TransferOwnAcc', 'own self transfer savings current'],
  ['Transfer history', 'TransferHistory', 'past payments sent status'],
  ['Scan and pay', 'Scan QR', 'scan qr code upi shop merchant'],
  ['Latest Bharat QR payment', 'latestQrPayment', 'shop merchant card receipt reference status'],
  ['UPI', 'UPI', 'bhim vpa upi id collect request money'],
  ['Pay a contact', 'Pay Contacts', 'friend phone number mobile upi send'],
  ['Balance and statement', 'Accounts', 'balance passbook statement transactions account number ifsc'],
  ['Pay a bill', 'Bill Payment', 'electricity water gas bill broadband postpaid bbps'],
  ['Recharge', 'Recharge', 'mobile prepaid dth top up'],
  ['Prepaid wallet', 'Pelzoa Wallet', 'prepaid card top up load money family'],
  ['Block or unblock a debit card', 'Debit Card', 'atm card lost stolen hotlist pin limit international'],
  ['Virtual debit card', 'Virtual Debit Card', 'online card cvv'],
  ['Change the transfer limit', 'Transfer Limit', 'daily limit increase maximum'],
  ['Cheque book', 'Cheque Services', 'cheque leaf stop positive pay'],
  ['Open a fixed deposit', 'Open TD', 'fd term deposit interest save'],
  ['Open a recurring deposit', 'Open RD', 'rd monthly save'],
  ['Interest certificate', 'Interest Certificate', 'tax income interest paid'],
  ['Form 15G or 15H', 'Form 15G/H', 'tax tds exemption'],
  ['Pay a loan instalment', 'Loan Payment', 'emi loan repay'],
  ['Gold loan', 'Online Gold Loan', 'jewel loan'],
  ['FASTag', 'FasTag', 'toll car highway'],
  ['Train tickets', 'Trains', 'rail irctc pnr'],
  ['PNR status', 'checkPnrStatus', 'train ticket seat berth waiting list confirmed'],
  ['Standing instructions', 'SI Maintanence', 'auto debit repeat monthly'],
  ['Nominee', 'Manage Nominee', 'add change nominee'],
  ['Change the MPIN', 'ChangePIN', 'transaction pin secret'],
  ['Change the login PIN', 'ChangePassword', 'password secret'],
  ['Statement by e-mail', 'EmailStatement', 'passbook mail pdf'],
  ['Registered devices', 'manageDevices', 'phone activate activation code new mobile remove deregister'],
  ['Demat account', 'Demat', 'shares stocks holdings broker trading dp id'],
  ['Government insurance', 'Government Scheme', 'pmjjby pmsby life accident social security'],
  ['Holiday calendar', 'Holiday Calendar', 'closed days bank holidays state'],
  ['Branches open on Sundays', 'SundayWorkBranch', 'sunday weekend working hours branch'],
  ['Contact the bank', 'Reach Us', 'help call customer care complaint'],
];

const base64 = (text: string) => Buffer.from(text).toString('base64');

const ownArrangement = () =>
  arrangement.map(([header, dashboardDisplay, seeMoreDisplay]) => ({
    header,
    dashboardDisplay,
    seeMoreDisplay,
    dashboardDisplayBackUp: dashboardDisplay,
    seeMoreDisplayBackUp: seeMoreDisplay,
  }));

/** The customer's own arrangement. */
const arranged = perPhone(ownArrangement);

export const services: Services = {
  GetNewUserPreferences: ({ UserPreference: { Type, Header, DashboardDisplay, SeeMoreDisplay } }, phone) => {
    const tiles = arranged(phone);
    if (Type === 'UPDATE') {
      const row = tiles.find(({ header }) => header === Header);
      if (!row) return { Status: 'Failure', ErrorMessage: 'There is no such part of the dashboard.' };
      Object.assign(row, { dashboardDisplay: DashboardDisplay, seeMoreDisplay: SeeMoreDisplay });
      return { Status: 'Success', Response: row };
    }
    if (Type === 'RESET') tiles.splice(0, tiles.length, ...ownArrangement());
    return {
      Status: 'Success',
      loginPromotion: { displayPromoRes: offersFor('LOGINPROMO', 'imageUrl') },
      userPreferenceRes: tiles,
    };
  },
  SearchMasterService: () => ({
    status: 'success',
    searchMaster: searchable.map(([moduleName, action, keywords], priority) => ({
      moduleName,
      keywords,
      priority,
      moduleRedirect: base64(action),
    })),
  }),
  AppCommonBlockOut: () => ({ status: 'success', statusCode: '0' }),
  ModuleNewBadgeInit: () => ({ ModuleNewBadgeInitRes: { statusCode: '0', response: [] } }),
};
