/*
 * Takes an order for an account statement, by e-mail or by post, from the form to the bank.
 * `load_AccountStatement` first settles whether the customer can order at all, then limits the
 * period. The handlers of the form show the fields for the chosen way and fill in the address on
 * record. On `proceed`, `readForm` turns the form into a `PostedStatement`, `askToPost` adds the
 * charges, and after the confirmation `isEmail` decides which of the two orders applies.
 */
import { orderStatement } from '../../bank/serviceRequests.ts';
import { checkPost } from '../../bank/statements.ts';
import { accountCards, offerNeededAccounts } from '../../kit/accounts/chooser.ts';
import { checkTerms, fillField } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { limitPeriod, readPeriod, setLastDays } from '../../kit/period/period.ts';
import { withUnit } from '../../kit/rows/rows.ts';
import { isInOrder, isWithin, type Period } from '../../kit/rules/periods.ts';
import { checkAll, readFields, showFault } from '../../kit/rules/rules.ts';
import { defineAdmission, isSilent } from '../../kit/serviceRequest/admission.ts';
import { forClerks } from '../../kit/serviceRequest/request.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { isBlocked, renewSwitchesHere, whyBlocked } from '../../shell/availability/switches.ts';
import { offerTickets, requestTaken } from '../../shell/documents/serviceRequests.ts';
import { ask, tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { customer, homeBranchCode } from '../../shell/users/demographics.ts';
import type { StatementOrder } from './shared/screens.ts';
import { bankDay, mailRequest } from './statements.ts';

interface PostedStatement extends StatementOrder {
  isEmail: boolean;
  /** The customer's e-mail or postal address. */
  address: string;
  /**
   * "C" or "P", from `addresses`. An e-mail statement has one too, taken from the preset courier
   * choice.
   */
  addressType: string;
  charges?: string;
}

/**
 * Has to stand above `orderFlow`, whose steps use it while the module loads. The functions among
 * the steps are hoisted and may stand below.
 */
const byPost = 'Physical_Statement';

/**
 * `askToPost` comes before "confirm" because the customer has to see the charges in `rows` before
 * agreeing.
 */
export const { proceed, leave, backPressed } = orderFlow<PostedStatement>({
  steps: [
    'form',
    readForm,
    askToPost,
    'confirm',
    () => checkTerms('accnt_checkbox_2', 'please declare to continue'),
    send('Physical_Statement_Email', true, mailRequest),
    send(byPost, false, ({ accNo, fromDate, toDate, addressType }) => ({
      FromDate: fromDate,
      ToDate: toDate,
      StatementAccountNo: accNo,
      AddressFlag: addressType,
      ProductCode: '055',
    })),
    async ({ isEmail, addressType }, { reference }) => {
      if (isEmail) {
        const text =
          'Your request is processed successfully. Email Statement will be sent to your registered email id.';
        await tell('PLQ-INFORMATION', text, { ok: 'OK' });
        return 'leave';
      }
      const place = addressType === 'P' ? 'permanent' : 'communication';
      const text = `${requestTaken('physical Statement', reference)} is submitted successfully.Statement will be sent to your ${place} address within 5-7 business days. Subject to postal department availability.Do you want to check the status of request?`;
      // Gives "leave" when `offerTickets` comes back without a yes, and `false` otherwise, so that
      // this step doesn't leave on top of it.
      return !(await offerTickets(text)) && 'leave';
    },
  ],
  // `charges` counts for post alone: by e-mail the row says "Nil", whatever the bank has named.
  rows: ({ accNo, fromDate, toDate, isEmail, address, charges }) => [
    ['Account number', accNo],
    ['Statement Type', isEmail ? 'Email' : 'Post'],
    ['From Date', momentText(fromDate)],
    ['To Date', momentText(toDate)],
    ['Charges', isEmail ? 'Nil' : withUnit(charges, '+ GST')],
    [isEmail ? 'Email ID' : 'Dispatch Address', address],
  ],
});

/** The bank has a name of its own for each way to send a statement. */
function send(ServiceName: string, isEmail: boolean, detailsOf: (statement: PostedStatement) => object) {
  return order(orderStatement, {
    ...forClerks,
    // The two orders have opposite values here, so exactly one of them fits a statement.
    only: (statement: PostedStatement) => statement.isEmail === isEmail,
    callId: ServiceName,
    // The details are spread last: a field in them would replace a common one of the same name.
    request: (statement) => ({
      srxfnxds: 'JQK_FIQ_MCI_KAE_BRZ',
      ServiceName,
      BranchCode: homeBranchCode(),
      ...detailsOf(statement),
    }),
  });
}

/**
 * Needs `leave` while the module loads, so it has to stay below `orderFlow`.
 */
const checkAdmission = defineAdmission({ service: byPost, offersTickets: false, hasRemarks: true }, leave);

/**
 * Each check that can end the visit returns at once, so a customer who is refused gets no further
 * questions.
 */
export async function load_AccountStatement(): Promise<void> {
  // The bank may have switched the service off since the login.
  await renewSwitchesHere();
  if (isBlocked(fernlight.data.scrid)) {
    await tell('PLQ-INFORMATION', whyBlocked(fernlight.data.scrid));
    leave();
    return;
  }
  const accounts = accountCards({ kinds: ['SB'], relations: ['SOW', 'JAF', 'JOF'], currency: 'INR' });
  const refusal =
    "We can't send these statements for any of your accounts. You can see and download statements under Accounts.";
  if (!(await offerNeededAccounts('accountData', accounts, { refusal, refused: leave }))) return;
  if (!(await checkAdmission())) return;
  const { year } = Qzr.statementLimits;
  // Months count from 0: a `year` of "2019" gives 1 January 2019. Without a year, no first day is
  // passed on.
  limitPeriod(year ? new Date(Number(year), 0, 1) : undefined);
  // The result isn't needed yet: `sendStatement_dropdown` asks again before it relies on the
  // records.
  await customer.latest();
}

export function RadioClick({ value }: HTMLInputElement): void {
  showIf(value === 'Custom', 'calendar_div_sec_row_div');
  // A limit of "90" makes "Custom" start with 90 days; a limit that is absent, 0 or no number
  // makes it 30. The days are set for "One" and "Two" as well, although their date fields are
  // hidden, because `readDays` takes the period from `readPeriod` for every choice.
  const days: Record<string, number> = { One: 30, Two: 60, Custom: Number(Qzr.statementLimits.days) || 30 };
  setLastDays(days[value]);
}

async function sendStatement_dropdown(list: HTMLSelectElement): Promise<void> {
  // Before their records arrive, customers would read that they have no address.
  if (list.value && !(await customer.latest())) fillField(list.id);
  // Read after the wait, as the choice may have been reset or changed meanwhile. With an empty
  // one, both blocks are hidden.
  const { value } = list;
  showIf(value === 'Email Statement', 'Email_DIV1_sec_row_div');
  showIf(value === 'Courier Statement', 'Courier_DIV_sec_row_div');
  if (value === 'Email Statement') {
    const missing =
      'You don’t have valid email id registered for your account. Please update Email id under My Profile and proceed with Email Statement Registration.';
    const email = Qzr.custDemographics.CUST_EMAIL ?? '';
    fillField('email_Id', email);
    showFault('email_Id', !email && missing);
  } else if (value) showAddress(typedIn('courier_Radio'));
}

/**
 * The keys are the values of `courier_Radio`. `type` goes to the bank as `AddressFlag` and picks
 * the word for the address in the closing message.
 */
const addresses: Record<
  string,
  { type: string; field: `CUST_${'TEMPORARY' | 'PERMANENT'}ADDRESS`; missing: string }
> = {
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
function showAddress(choice: string): void {
  const { field, missing } = addresses[choice];
  const address = Qzr.custDemographics[field] ?? '';
  fillField('address', address);
  // Passes `false` when there is an address, and the message when there is none.
  showFault('address', !address && missing);
}

export const AccStmt = {
  sendStatement_dropdown,
  Courier: ({ value }: HTMLInputElement): void => showAddress(value),
};

/**
 * Both `email` and `postal` have a rule, though a statement needs one of them. This counts on
 * `readFields` giving an empty text for the field in the hidden block: `isEmail` and `address` are
 * both derived from whether `form.email` is empty.
 */
async function readForm(): Promise<PostedStatement | undefined> {
  const form = readFields({
    type: ['statement_Type', [Boolean, 'Please select account statement type.']],
    duration: ['Duration_radio', [Boolean, 'Please choose the time duration.']],
    email: ['email_Id', [Boolean, 'Please update your Email address.']],
    postal: ['address', [Boolean, addresses[typedIn('courier_Radio')].missing]],
  });
  const account = chosenAccount('accountData');
  // A form with faults skips the dates, so the customer isn't told about both at once.
  const days = form && (await readDays());
  if (!days || !account) return undefined;
  return {
    accNo: account.AccountNo,
    fromDate: bankDay(days.from),
    toDate: bankDay(days.to),
    isEmail: form.email !== '',
    address: form.email || form.postal,
    addressType: addresses[typedIn('courier_Radio')].type,
  };
}

/** The period of the statement, or undefined after telling the customer what is wrong with it. */
async function readDays(): Promise<Period | undefined> {
  const { from, to } = readPeriod();
  if (!from || !to) {
    await tell('PLQ-ERROR', 'Please select a valid date');
    return undefined;
  }
  // Without a limit from the bank the period may have any length, whereas `RadioClick` falls back
  // to 30 days for its proposal. A limit of "180" sets both the rule and the number in its
  // message.
  const most = Number(Qzr.statementLimits.days) || Number.POSITIVE_INFINITY;
  const isRight = await checkAll({ from, to }, [
    [isInOrder, 'To date cannot be less than from date. '],
    [isWithin(most), `Date range cannot be greater than ${most} days.`],
  ]);
  return isRight ? { from, to } : undefined;
}

/** The bank may name a charge, or ask the customer to agree to something. */
async function askToPost({
  accNo,
  fromDate,
  toDate,
}: PostedStatement): Promise<Partial<PostedStatement> | false> {
  const request = {
    appReq: { ServiceName: byPost, FromDate: fromDate, ToDate: toDate, accNo },
    srxfnxds: 'MLN_UNB_KOX_TAS_IHZ',
    appVersion: fernlight.plugin.getAppversion(),
  } as const;
  const reply = await callBank(checkPost, request);
  // Without a reply the charges are unknown, so the order stops before the confirmation.
  if (!reply) return false;
  const { PostalCharge: charges, ErrorMessage = '' } = reply.appRes;
  // `ask` runs only for a message that isn't silent, and a no gives `false`. The record counts as
  // a yes even when `charges` is undefined, so a reply without a charge doesn't stop the order.
  return (isSilent(ErrorMessage) || (await ask(ErrorMessage, undefined, 'PLQ-CONF-001'))) && { charges };
}
