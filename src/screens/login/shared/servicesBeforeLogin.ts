import { listInsurers } from '../../../bank/login.ts';
import { openService } from '../../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { store } from '../../../runtime/store.ts';
import { reportStep, reportTap } from '../../../shell/analytics.ts';
import { isServiceOpen } from '../../../shell/availability/switches.ts';
import { callArea } from '../../../shell/callArea.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { activeUser } from '../../../shell/users/activeUser.ts';
import { insurances } from '../../insurance/shared/screens.ts';
import { openTollTags } from '../../tollTags/shared/entryBeforeLogin.ts';
import { throughGate } from './gate.ts';
import { dropWaitingPayments } from './removal.ts';

/** A service for users of this phone who haven't logged in. */
interface Service {
  /** Reported at the tap, even if the customer may not go on. */
  event?: string;
  /** False for services that don't concern a particular customer. */
  isGated?: false;
  /** Name on the bank's block list, if it isn't the screen's. */
  block?: string;
  /** Requests to the bank are made for the selected user. */
  forUser?: true;
  /** The phone may read the OTP of the payment. */
  readsOtp?: true;
  /** Keeps a payment that waits for the login: the customer only looks something up, or may be refused. */
  keepsPayment?: true;
  screen: ScreenId;
  /** Gets the screen ready and opens it. */
  run?: () => void;
}

const services = {
  recharge: {
    event: 'pre_login_recharge_click',
    block: 'MobileRecharge',
    forUser: true,
    readsOtp: true,
    screen: 'Pre_mobileRecharge',
    run: () => callArea('fetchDIZBiller', 'Mobile Prepaid', 'Pre_mobileRecharge'),
  },
  bills: {
    event: 'pre_login_bbps_click',
    forUser: true,
    readsOtp: true,
    screen: 'Pre_InstantBillPayment',
    run: () => callArea('common.fetchDIZBillerCategoryCommon', 'Pre_InstantBillPayment'),
  },
  scan: {
    event: 'pre_login_scan_click',
    forUser: true,
    screen: 'UPI_QRScanner',
    run: () => callArea('common.ScanPayUPI'),
  },
  tollTags: {
    event: 'pre_login_fastag_click',
    keepsPayment: true,
    screen: 'PreFASTagOTP',
    run: () => openTollTags(),
  },
  contacts: { screen: 'PayToContacts', run: payToContact },
  locator: {
    event: 'pre_login_footer_locator_click',
    keepsPayment: true,
    screen: 'LocatorMenu',
  },
  more: { event: 'pre_login_more_click', forUser: true, keepsPayment: true, screen: 'ContactUs_New' },
  calculator: { isGated: false, screen: 'Calculator' },
} satisfies Record<string, Service>;

function open(service: Service): void {
  const { data } = fernlight;
  const { event, isGated = true, screen } = service;
  if (data.scrid === screen) return;
  if (event) reportStep(event);
  if (isGated) void throughGate(() => leaveFor(service));
  else leaveFor(service);
}

function leaveFor({ block, forUser, readsOtp, keepsPayment, screen, run }: Service): void {
  // A payment that waits isn't given up for a service that is closed.
  if (!isServiceOpen(block) || !isServiceOpen(screen)) return;
  if (!keepsPayment) dropWaitingPayments();
  if (forUser) {
    const { custId } = activeUser() ?? Qzr.addUser.UserList[0];
    store('USERID', custId);
    Qzr.prelogin.custId = custId;
  }
  if (readsOtp) store('AUTOREADFUNCTION', 'Y');
  if (run) run();
  else openScreen(screen);
}

/** The customer selects whom to pay, then logs in to pay. */
function payToContact(): void {
  reportStep('pre_login_paytocontact_click');
  void callArea('PayToContacts.getPaytoContactsBlockOutParam', 'preLogin');
}

/** Opens the insurances that the bank offers. Menus after login use it too. */
function getInsuranceURL(): Promise<void> {
  return openService({
    service: listInsurers,
    refuse: ({ Response }) =>
      Response?.length ? undefined : 'No Insurance are available at the moment. Please try again later.',
    screen: insurances,
    given: ({ Response = [] }) => Response,
  });
}

export function openInsurance(): void {
  reportTap('insurance_details');
  dropWaitingPayments();
  void getInsuranceURL();
}

export const Login = {
  preScanPay: () => open(services.scan),
  prePayToContact: () => open(services.contacts),
  Locator: () => open(services.locator),
  launchcontactus: () => open(services.more),
};
export const preRecharge = (): void => open(services.recharge);
export const preBillPay = (): void => open(services.bills);
export const preFastag = (): void => open(services.tollTags);

publish(fernlight.app, {
  Login,
  preRecharge,
  preBillPay,
  preFastag,
  preCalc: () => open(services.calculator),
  preLoginInsurance: openInsurance,
});
