/*
 * Serves the dashboard's tiles and the list behind its search. One table of rows feeds both: each
 * phone gets its own copy to rearrange, while the search derives its labels from the table itself
 * and so doesn't change with a customer's arrangement. Fetching and resetting answer with the
 * whole arrangement, updating with the one row that changed. The search list joins the entries of
 * other services with tiles that have no entry of their own.
 */
import {
  changeArrangement,
  checkFeature,
  fetchArrangement,
  listBadges,
  listServices,
  resetArrangement,
} from '../../../src/bank/dashboard.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Services, searchList } from '../service.ts';
import { offersFor } from './promotions.ts';

/** How the bank arranges the tiles: part of the dashboard, tiles shown, further tiles. */
const arrangement: [header: string, shown: string, further: string][] = [
  [
    'Quick Actions',
    'Fund Transfer,Bill Payment (BBPS),Pay Contacts,UPI,Debit Card,FasTag,Trains,more',
    'IMPS,NEFT,Bharat QR,SI Maintanence,TNEB,Pelzoa Wallet,Notifications,My Profile,Reset Menu',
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

/** The labels of the tiles, as the search opens them. "more" is no service, and bills have two tiles. */
const tiles = arrangement
  .flatMap(([, shown, further]) => `${shown},${further}`.split(','))
  .map((label) => (label === 'DIGITAL_REKYC' ? 'Digital Re-KYC' : label))
  .filter(
    (label, place, all) =>
      !['', 'more', 'Bill Payment (BBPS)'].includes(label) && all.indexOf(label) === place,
  );

/** What most customers look for. The search shows it before all else. */
const popular = [
  'Balance and statement',
  'Send money',
  'Recharge',
  'Scan & Pay',
  'Open a fixed deposit',
  'Open a recurring deposit',
  'Change the transfer limit',
  'Change the MPIN',
  'Change the login PIN',
  'Block or unblock a debit card',
  'Pay a bill',
  'Credit card',
  'Pay a loan instalment',
];

/** Every tile is found by its own text. The areas say what else customers call a service. */
function searchMaster() {
  // Tiles that no search entry opens get an entry of their own, named after their label. An entry
  // that does open a tile gets the label added to its words instead, so the tile's text finds it
  // without a second result.
  const others = tiles.filter((label) => !searchList.some(({ action }) => action === label));
  return [
    ...searchList.map((entry) =>
      tiles.includes(entry.action) ? { ...entry, words: `${entry.words}, ${entry.action}` } : entry,
    ),
    ...others.map((label) => ({ name: label, action: label, words: '', priority: searchList.length })),
  ];
}

/**
 * The search list carries its actions in this form: UPI becomes VVBJ.
 */
const base64 = (text: string) => Buffer.from(text).toString('base64');

/**
 * Builds new row objects on each call, so a change to one phone's rows reaches neither another
 * phone nor the table above. The BackUp fields start out equal to the displayed ones.
 */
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

/**
 * Fetching and resetting share this answer, so both return the promotions along with the current
 * rows.
 */
const ownTiles = (phone: Phone) => ({
  Status: 'Success',
  loginPromotion: { displayPromoRes: offersFor('LOGINPROMO', 'imageUrl') },
  userPreferenceRes: arranged(phone),
});

/**
 * In the search list, a popular name takes its place in that list as its priority, and the others
 * are moved behind by its length of 13. Balance and statement gets 0, Scan & Pay gets 3, and
 * another entry with priority 4 gets 17.
 */
export const services: Services = {
  'GetNewUserPreferences FETCH': answers(fetchArrangement, (_request, phone) => ownTiles(phone)),
  'GetNewUserPreferences RESET': answers(resetArrangement, (_request, phone) => {
    // These are the phone's rows, and the name hides the list of labels above.
    const tiles = arranged(phone);
    // The rows are replaced inside the same array, because that array is what the phone's state
    // holds. Assigning a new array to the variable would leave the old arrangement in place.
    tiles.splice(0, tiles.length, ...ownArrangement());
    return ownTiles(phone);
  }),
  'GetNewUserPreferences UPDATE': answers(changeArrangement, ({ UserPreference: change }, phone) => {
    // The header is the key of a row, so it has to match exactly. An unknown one gets a failure
    // and changes nothing.
    const row = arranged(phone).find(({ header }) => header === change.Header);
    if (!row) return { Status: 'Failure', ErrorMessage: 'There is no such part of the dashboard.' };
    // Writes into the stored row, so the next fetch shows the change. The BackUp fields keep the
    // arrangement that the row started with.
    Object.assign(row, { dashboardDisplay: change.DashboardDisplay, seeMoreDisplay: change.SeeMoreDisplay });
    return { Status: 'Success', Response: row };
  }),
  SearchMasterService: answers(listServices, () => ({
    status: 'success',
    // In no order: the priority gives it.
    searchMaster: searchMaster()
      .map(({ name, action, words, priority }) => ({
        moduleName: name,
        keywords: words,
        priority: String(popular.includes(name) ? popular.indexOf(name) : popular.length + priority),
        moduleRedirect: base64(action),
      }))
      .reverse(),
  })),
  AppCommonBlockOut: answers(checkFeature, () => ({ statusCode: '0' })),
  ModuleNewBadgeInit: answers(listBadges, () => ({
    ModuleNewBadgeInitRes: { statusCode: '0', response: [] },
  })),
};
