/*
 * Opens a recurring deposit by handing openingFlow a set of callbacks that fill one
 * RecurringDeposit bit by bit. prepareForm gives the type, readForm adds the account, amount,
 * months and referral, and isAllowed adds the product, branch and offer after the bank's check.
 * requestOf turns the finished deposit into the order, and rowsOf into rows for the customer.
 * Limits, account lists and staff products come from the parameters kept for the screen, so these
 * must be there before OpenRD_Shown runs.
 */
import { depositTerms } from '../../appconfig/bank/deposits.ts';
import {
  checkRecurringDeposit,
  openRecurringDeposit,
  type RecurringParameters,
} from '../../bank/deposits.ts';
import type { RequestOf } from '../../bank/service.ts';
import { clearFields, isTicked, tick } from '../../kit/field/values.ts';
import { nomineeBlock } from '../../kit/nominee/request.ts';
import { type Row, withUnit } from '../../kit/rows/rows.ts';
import { isPositive } from '../../kit/rules/amountRules.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../shell/amounts/moneySums.ts';
import { reportStep } from '../../shell/analytics.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import {
  amountRules,
  chosenType,
  type FundingAccount,
  type NewDeposit,
  offerFunding,
  offerNumbers,
  offerTypes,
  referralField,
  typesOf,
} from './shared/opening.ts';
import { nominationFields, nominationRows, openingFlow } from './shared/openingFlow.ts';
import { reportsOf } from './shared/reports.ts';
import { recurringDeposit } from './shared/screens.ts';

interface RecurringDeposit extends NewDeposit {
  months: string;
  /** Product and branch of the deposit, once the bank has checked it. */
  product: string;
  branch: string;
}

const parameters = (): RecurringParameters => recurringDeposit.given();

/**
 * The intersection admits just those parameter names that end in _ACC, so a misspelt account list
 * in the table below fails to compile.
 */
type Kind = [category: string, accounts: keyof RecurringParameters & `${string}_ACC`];
/** The category of a type, and the accounts that pay for it, by the first word of the bank's name for the type. */
const kinds: Record<string, Kind | undefined> = {
  Normal: ['DOMESTIC_RD', 'DOMESTIC_RD_ACC'],
  Staff: ['STAFF_RD', 'STAFF_TD_ACC'],
  'Sr.Citizen': ['SR_CITIZEN_RD', 'SR_CITIZEN_TD_ACC'],
  NRO: ['NRO_RD', 'NRO_TD_ACC'],
  NRE: ['NRE_RD', 'NRE_TD_ACC'],
};
/**
 * Takes the text before the first space as the key: "Sr.Citizen RD" gives SR_CITIZEN_RD and
 * SR_CITIZEN_TD_ACC. An unknown word gives an empty pair, so callers must cope with an undefined
 * category and list.
 */
const kindOf = ({ name }: NewDeposit['type']): Partial<Kind> => kinds[name.split(' ')[0]] ?? [];

/**
 * Has to be set before the openingFlow call, which takes its value as soon as the module loads.
 * The callbacks can stand below because function declarations are hoisted.
 */
const reports = reportsOf('rd');

export const { proceed, leave, backPressed } = openingFlow({
  prepareForm,
  readForm,
  isAllowed,
  reports,
  parameters,
  nominee: {
    undecided: 'Please choose the nomination to be displayed in RD.',
    relation: 'Please select the Relationship.',
  },
  terms: 'Please check the checkbox to continue',
  service: openRecurringDeposit,
  request: requestOf,
  titles: {
    success: 'Recurring Deposit Opened Successfully',
    failure: 'Open Recurring Deposit Failed',
  },
  rows: rowsOf,
});

export function OpenRD_Shown(): void {
  offerTypes(typesOf(parameters().DepositCatList));
}

async function prepareForm(): Promise<Partial<RecurringDeposit> | false> {
  const type = chosenType();
  reportStep(type.code);
  const [, accounts] = kindOf(type);
  // For an unknown type the list handed on is undefined. Stopping when offerFunding fails keeps
  // the next line from reading an account that isn't there.
  if (!(await offerFunding(parameters(), accounts && parameters()[accounts], startOver))) return false;
  offerStaffTerms(chosenAccount<FundingAccount>('FromAccRow')!);
  // The bank writes some names without a space before "RD".
  setText('depositTitle', `Open ${type.name.replace(/(\w)RD$/, '$1 RD')}`);
  showIf(parameters().isSeniorCitizen === 'Y', 'senior');
  offerNumbers('months', 240);
  return { type };
}

/** Another account may have other limits. */
function startOver(account: FundingAccount): void {
  clearFields('amount', 'months', 'referral');
  offerStaffTerms(account);
}

/** Staff may start with a smaller amount if they pay from a staff account. */
function offerStaffTerms({ ProductCode }: FundingAccount): void {
  // Untick first: a tick left from an earlier account would stay in force while the box is hidden,
  // and readForm would go on using the staff minimum.
  tick('staff', false);
  showIf(parameters().StaffProdList?.includes(ProductCode) ?? false, 'staff');
}

function readForm(): Partial<RecurringDeposit> | undefined {
  const account = chosenAccount<FundingAccount>('FromAccRow');
  if (!account) return undefined;
  const { minDepoAmt, minDepoAmtforstaff, maxDepoAmt } = parameters().DepositParams;
  // The least amount follows the tick at this moment. With minDepoAmt 1000 and minDepoAmtforstaff
  // 500, an instalment of 700 is too small unless the box is ticked.
  const form = readFields({
    amount: [
      'amount',
      ...amountRules({
        least: isTicked('staff') ? minDepoAmtforstaff : minDepoAmt,
        most: maxDepoAmt,
        balance: account.BalanceAvail,
        uncovered: 'Insufficient funds in source account',
      }),
      [isPositive, 'Amount cannot be Zero'],
    ],
    months: ['months', [(count) => Number(count) > 0, 'Please select the tenure']],
    referral: referralField,
  });
  return form && { account, ...form };
}

async function isAllowed(deposit: RecurringDeposit): Promise<Partial<RecurringDeposit> | undefined> {
  reports.form('proceed');
  const RDServiceValReq = {
    DepositType: 'OPENRD' as const,
    CatType: kindOf(deposit.type)[0],
    SubCatType: deposit.type.code,
    CASANo: deposit.account.AccountNo,
    Amount: deposit.amount,
    Tenure: deposit.months,
    ReferralCode: deposit.referral,
  };
  const reply = await callBank(checkRecurringDeposit, { RDServiceValReq });
  if (!reply) return undefined;
  // Product and branch are picked out because requestOf sends them back with the order; whatever
  // else the bank answers is kept together as the offer.
  const { RDProductCode: product, BranchCode: branch, ...offer } = reply.RDServiceValRes.Response;
  return { product, branch, offer };
}

function requestOf(deposit: RecurringDeposit): RequestOf<typeof openRecurringDeposit> {
  const { type, account, amount, months, product, branch, referral, nomination } = deposit;
  // NoNomineeDec is taken out and set by name, and the other nomination fields go in as they come.
  // They are spread after most of the named fields, so a flag with one of those names would
  // replace it.
  const { NoNomineeDec, ...flags } = nominationFields(deposit);
  const InstalAmount = plainAmount(hundredths(amount));
  return {
    Request: {
      ReferralCode: referral,
      NoNomineeDec,
      CasaAccountNumber: account.AccountNo,
      InstalAmount,
      ProductCode: product,
      BranchCode: branch,
      TermMonth: months,
      CatType: kindOf(type)[0],
      SubCatType: type.code,
      ...flags,
      nominee: nomineeBlock(nomination, { flgNomineeNameDisplay: 'Y' }),
    },
  };
}

function rowsOf(deposit: RecurringDeposit): Row[] {
  const { type, account, amount, months, opened } = deposit;
  // Until the order has gone through, opened is undefined, the response falls back to an empty
  // object and the isOpen rows turn into false. The maturity date depends on its own value, so it
  // is also missing when the bank opens the deposit without naming one.
  const { accountNo, depositStartDate, interestRate, maturityDate, maturityAmount } = opened?.response ?? {};
  const isOpen = opened !== undefined;
  return [
    isOpen && ['Deposit number', accountNo],
    ['Deposit', type.name],
    ['Pay from', account.AccountNo],
    ['Tenure', `${months} month(s)`],
    isOpen && ['Begins on', writtenDay(depositStartDate)],
    isOpen && ['Rate of interest', withUnit(interestRate, '%')],
    Boolean(maturityDate) && ['Maturity date', writtenDay(maturityDate)],
    isOpen && ['Maturity amount', rupees(maturityAmount)],
    ...nominationRows(deposit),
    ['Instalment amount', rupees(amount), { total: true }],
  ];
}

export const openTerms = (): void => showBankPage(depositTerms.recurring, 'Terms & Conditions');
