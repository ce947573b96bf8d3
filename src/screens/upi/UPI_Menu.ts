import { listFailed, recordOf } from '../../kit/list/list';
import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { formatBalance } from '../../shell/amounts';
import { endBusy } from '../../shell/busy';
import { allowScreenCapture, blockScreenCapture } from '../../shell/device/screenCapture';
import { watchScreen } from '../../shell/page';
import { ask } from '../../shell/question';
import { bankLogo, hasPin, linkedAccounts } from './shared/accounts';
import { askBalance } from './shared/balance';
import type { LinkedAccount } from './shared/details';
import { deregister } from './shared/registration';

/** An account as the list shows it. */
interface Row extends LinkedAccount {
  logo: string;
  balance: string;
  missing: string;
}

/** What the other screens of UPI hand to each other; whoever comes home has done with it. */
function forgetDrafts(): void {
  const texts = ['PayerAmount', 'PayerName', 'Payeraddr', 'Payeeaddr', 'Payeename', 'Remarks'];
  const more = ['ExpiryTime', 'ExpiryDate', 'ExpiryDateTime', 'Expiry', 'GenerateQRReqFrom', 'ReqFrom'];
  const empty = Object.fromEntries([...texts, ...more].map((name) => [name, '']));
  const Filter = { TxnTypes: [], Status: [], FromDate: '', ToDate: '', UICustDate: '' };
  Object.assign(Qzr.UPIDetails, {
    UPIQuery: { ListRes: [] },
    UPIProfileDtl: {},
    UPICollectReq: { CMVPAList: {}, ...empty, TransactionType: 'COLLECT' },
    setOrResetVPA: {},
    UPITHist: { Filter, dispTxnType: '', txnList: [], RaiseQueryTxn: {} },
    SMVPAList: {},
    addBankAccList: [],
  });
}

export function load_UPI_Menu(): void {
  forgetDrafts();
  blockScreenCapture();
}

export async function UPI_Menu_Shown(): Promise<void> {
  fernlight.app.appUtilitiesInit();
  endBusy();
  await showAccounts();
}

async function showAccounts(): Promise<void> {
  const hasLeft = watchScreen();
  const accounts = await linkedAccounts();
  if (hasLeft()) return;
  if (!accounts) {
    listFailed('upiAccounts');
    return;
  }
  fernlight.data.scrdata.UPIAccountLinkRes = accounts.map(
    (account): Row => ({
      ...account,
      logo: bankLogo(account),
      balance: '',
      missing: hasPin(account) ? '' : 'No UPI PIN',
    }),
  );
  fernlight.data.loadData('UPIAccountLink');
}

/** The account of a tapped row, if it can be used; without a UPI PIN the customer is led to where he gets one. */
function usableAccount(control: Element): LinkedAccount | undefined {
  const { UPIDetails } = Qzr;
  const address = recordOf(control)?.PAYERADDR;
  const account = UPIDetails.vpaList.find(({ PAYERADDR }) => PAYERADDR === address);
  if (!account || hasPin(account)) return account;
  UPIDetails.setOrResetVPA = { ...account, actionScreen: 'UPI_Menu' };
  fernlight.util.launchScreen('UPI_ManageAccount', 9);
  return undefined;
}

function launchUPISendMoneyScr(control: Element): void {
  fernlight.app.common.setGACustEvntScr('upi_send', 'upi_send');
  const account = usableAccount(control);
  if (!account) return;
  Qzr.UPIDetails.SMVPAList = { ...account };
  fernlight.util.launchScreen('UPI_QuickSend', 9);
}

async function getAccountBal(control: Element): Promise<void> {
  const account = usableAccount(control);
  if (!account) return;
  const hasLeft = watchScreen();
  const balance = await askBalance(account);
  if (!balance || hasLeft()) return;
  const rows: Row[] = fernlight.data.scrdata.UPIAccountLinkRes;
  const row = rows.find(({ PAYERADDR }) => PAYERADDR === account.PAYERADDR);
  if (!row) return;
  row.balance = `₹\u00a0${formatBalance(balance)}`;
  fernlight.data.loadData('UPIAccountLink');
}

async function leaveUpi(): Promise<void> {
  const question = 'Do you want to stop using UPI on this phone? You can set it up again whenever you like.';
  if (!(await ask(question)) || !(await deregister())) return;
  leave();
}

function leave(): void {
  allowScreenCapture();
  fernlight.util.launchScreen('LandingPage', 10);
}

export const upiMenu = { showAccounts, launchUPISendMoneyScr, getAccountBal, leaveUpi };
export const backPressed = wayBack(leave);
