import { orderStatement } from '../../bank/serviceRequests.ts';
import { checkPost } from '../../bank/statements.ts';
import { accountCards, offerAccounts } from '../../kit/accounts/chooser.ts';
import { checkTerms, chosenOption, fillField } from '../../kit/field/values.ts';
import { askMpin, orderWithMpin, takeMpin } from '../../kit/mpinSheet/mpinSheet.ts';
import { limitPeriod, readPeriod, setLastDays } from '../../kit/period/period.ts';
import { paintRows, withUnit } from '../../kit/rows/rows.ts';
import { isInOrder, isWithin } from '../../kit/rules/periods.ts';
import { checkAll, checkField } from '../../kit/rules/rules.ts';
import { defineAdmission, isSilent } from '../../kit/serviceRequest/admission.ts';
import { forClerks } from '../../kit/serviceRequest/request.ts';
import { defineViews } from '../../kit/views/views.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosen.ts';
import { isBlocked, whyBlocked } from '../../shell/blockList.ts';
import { callBank } from '../../shell/callBank.ts';
import { offerTickets, requestTaken } from '../../shell/documents/serviceRequests.ts';
import { callEnvelope } from '../../shell/envelope.ts';
import { ask, tell } from '../../shell/question.ts';
import { knownDemographics } from '../../shell/users/demographics.ts';
import { finishPage } from '../../shell/way.ts';
import { bankDay } from './statements.ts';

const views = defineViews({
  form: {},
  confirm: { title: 'Confirmation', back: 'form' },
});
export const backPressed = views.back;

/** The statement that the customer orders. */
const acc_stmt = {
  ServiceName: '',
  accno: '',
  FromDate: '',
  ToDate: '',
  Add: '',
  AddType: 'C',
  Emailid: '',
  charges: '',
};

const byEmail = 'Physical_Statement_Email';
const byPost = 'Physical_Statement';

const isAdmitted = defineAdmission({ service: byPost, offersTickets: false }, () => views.back());

export async function AccountStatement_Shown(): Promise<void> {
  const { app } = fernlight;
  // The bank may have switched the service off since the login.
  await app.getparam();
  if (isBlocked(fernlight.data.scrid)) {
    await tell('PLQ-INFORMATION', whyBlocked(fernlight.data.scrid));
    views.back();
    return;
  }
  if (!(await isAdmitted())) return;
  const relations = ['SOW', 'JAF', 'JOF'];
  offerAccounts('accountData', accountCards({ kinds: ['SB'], relations, currency: 'INR' }));
  const { mintimeperiod: year } = Qzr.SR.accStmt;
  limitPeriod(year ? new Date(Number(year), 0, 1) : undefined);
  await knownDemographics();
}

export function RadioClick({ value }: HTMLInputElement): void {
  const { stmtdays } = Qzr.SR.accStmt;
  showIf(value === 'Custom', 'calendar_div_sec_row_div');
  const days: Record<string, number> = { One: 30, Two: 60, Custom: Number(stmtdays) || 30 };
  setLastDays(days[value]);
  checkField('Duration_radio', value, [], 'ERROR_BOX_Duration');
}

async function sendStatement_dropdown(list: HTMLSelectElement): Promise<void> {
  // Before their records arrive, customers would read that they have no address.
  if (list.value && !(await knownDemographics())) fillField(list.id);
  const { value } = list;
  const isEmail = value === 'Email Statement';
  const isCourier = value === 'Courier Statement';
  showIf(isEmail, 'Email_DIV1_sec_row_div');
  showIf(isCourier, 'Courier_DIV_sec_row_div');
  checkField('statement_Type', value, [], 'ERROR_BOX_STMTTYPE');
  acc_stmt.ServiceName = isEmail ? byEmail : isCourier ? byPost : '';
  if (isEmail) {
    const missing =
      'You don’t have valid email id registered for your account. Please update Email id under My Profile and proceed with Email Statement Registration.';
    acc_stmt.Emailid = Qzr.custDemographics.CUST_EMAIL ?? '';
    fillField('email_Id', acc_stmt.Emailid);
    checkField('email_Id', acc_stmt.Emailid, [[Boolean, missing]], 'ERROR_BOX_Email');
  } else if (isCourier) takeAddress(chosenOption('courier_Radio'));
}

const addresses: Record<string, { type: string; field: string; missing: string }> = {
  One: {
    type: 'C',
    field: 'CUST_TEMPORARYADDRESS',
    missing: 'your communicaion address is not updated in bank records',
  },
  Two: {
    type: 'P',
    field: 'CUST_PERMANENTADDRESS',
    missing: 'your permanent address is not updated in bank records',
  },
};

/** Statements only go to an address that the bank knows. */
function takeAddress(choice: string): void {
  const { type, field, missing } = addresses[choice];
  const address = Qzr.custDemographics[field] ?? '';
  fillField('address', address);
  if (checkField('address', address, [[Boolean, missing]], 'ERROR_BOX_ADD')) {
    Object.assign(acc_stmt, { Add: address, AddType: type });
  }
}

async function Proceed(): Promise<void> {
  const { ServiceName } = acc_stmt;
  const duration = chosenOption('Duration_radio');
  const address = 'Please choose an address registered with the bank.';
  const areFilled = [
    checkField(
      'statement_Type',
      ServiceName,
      [[Boolean, 'Please select account statement type.']],
      'ERROR_BOX_STMTTYPE',
    ),
    checkField(
      'Duration_radio',
      duration,
      [[Boolean, 'Please choose the time duration.']],
      'ERROR_BOX_Duration',
    ),
    ServiceName !== byEmail ||
      checkField(
        'email_Id',
        acc_stmt.Emailid,
        [[Boolean, 'Please update your Email address.']],
        'ERROR_BOX_Email',
      ),
    ServiceName !== byPost ||
      checkField('address', typedIn('address'), [[Boolean, address]], 'ERROR_BOX_ADD'),
  ];
  const account = chosenAccount('accountData');
  if (!areFilled.every(Boolean) || !(await takePeriod())) return;
  if (!account) {
    await tell('PLQ-INFORMATION', 'Statements are not available for your savings accounts.');
    return;
  }
  acc_stmt.accno = account.AccountNo;
  if (await SRcheckAuthPhysical()) openConfirmDiv();
}

async function takePeriod(): Promise<boolean> {
  const { from, to } = readPeriod();
  const { stmtdays } = Qzr.SR.accStmt;
  if (!from || !to) {
    await tell('PLQ-ERROR', 'Please select a valid date');
    return false;
  }
  Object.assign(acc_stmt, { FromDate: bankDay(from), ToDate: bankDay(to) });
  return checkAll({ from, to }, [
    [isInOrder, 'To date cannot be less than from date. '],
    [
      (period) => !stmtdays || isWithin(Number(stmtdays))(period),
      `Date range cannot be greater than ${stmtdays} days.`,
    ],
  ]);
}

/** Returns whether the bank accepts the request. It may name a charge, or ask the customer to agree to something. */
async function SRcheckAuthPhysical(): Promise<boolean> {
  const { FromDate, ToDate, accno } = acc_stmt;
  const reply = await callBank(
    checkPost,
    {
      appReq: { ServiceName: byPost, FromDate, ToDate, accNo: accno },
      srxfnxds: 'MLN_UNB_KOX_TAS_IHZ',
      appVersion: fernlight.plugin.getAppversion(),
    },
    { paint: true },
  );
  if (!reply) return false;
  const { PostalCharge = '', ErrorMessage = '' } = reply.appRes;
  acc_stmt.charges = PostalCharge;
  return isSilent(ErrorMessage) || ask(ErrorMessage, undefined, 'PLQ-CONF-001');
}

function openConfirmDiv(): void {
  const { ServiceName, accno, FromDate, ToDate, Add, Emailid, charges } = acc_stmt;
  const isEmail = ServiceName === byEmail;
  paintRows('statementRequest', [
    ['Account number', accno],
    ['Statement Type', isEmail ? 'Email' : 'Post'],
    ['From Date', momentText(FromDate)],
    ['To Date', momentText(ToDate)],
    ['Charges', isEmail ? 'Nil' : withUnit(charges, '+ GST')],
    isEmail ? ['Email ID', Emailid] : ['Dispatch Address', Add],
  ]);
  views.show('confirm');
}

function submit(): void {
  if (checkTerms('accnt_checkbox_2', 'please declare to continue', 'ERROR_BOX_CONF_ACCT')) {
    askMpin(ServiceRequestObj);
  }
}

/** Sends the order with the MPIN. */
async function ServiceRequestObj(): Promise<void> {
  const { ServiceName, accno, FromDate, ToDate, AddType } = acc_stmt;
  const details =
    ServiceName === byEmail
      ? callEnvelope('0003', {
          Option: 'EmailAcctstmt',
          selAcct: accno,
          fromDate: FromDate,
          ToDate,
          Module: '1',
        })
      : { FromDate, ToDate, StatementAccountNo: accno, AddressFlag: AddType, ProductCode: '055' };
  const request = {
    srxfnxds: 'JQK_FIQ_MCI_KAE_BRZ',
    ServiceName,
    BranchCode: fernlight.app.common.getBranchCodeFromIFSC(),
    ...details,
  };
  const noted = await orderWithMpin(takeMpin(), request, {
    service: orderStatement,
    callId: ServiceName,
    ...forClerks,
  });
  if (!noted) return;
  // The back key must not return to this form, or the customer could send it again.
  finishPage();
  if (ServiceName === byEmail) {
    const text =
      'Your request is processed successfully. Email Statement will be sent to your registered email id.';
    await tell('PLQ-INFORMATION', text, { ok: 'OK' });
    leaveTo();
  } else {
    const text = `${requestTaken('physical Statement', noted.reference)} is submitted successfully.Statement will be sent to your communication address within 5-7 business days. Subject to postal department availability.Do you want to check the status of request?`;
    if (!(await offerTickets(text))) leaveTo();
  }
}

export const AccStmt = { sendStatement_dropdown, Courier, Proceed, submit, ServiceRequestObj };

function Courier({ value }: HTMLInputElement): void {
  takeAddress(value);
}
