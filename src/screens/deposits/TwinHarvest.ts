/*
 * Opens a Twin Harvest deposit, in which the customer picks the maturity amount and the bank works
 * out what to pay in now. prepareForm fetches the tenures, values and limits of the type,
 * calculateFetchData gets the price, and readForm checks that price against the limits and the
 * balance. isAllowed then asks the bank, and requestOf and rowsOf turn the finished deposit into
 * the order and the rows. The price is shared through the module variable calculation, which has
 * to be set before readForm can succeed.
 */
import { depositTerms } from '../../appconfig/bank/deposits.ts';
import {
  type Calculation,
  type CombinedParameters,
  calculatePrincipal,
  checkCombinedDeposit,
  fetchCombinedParameters,
  openCombinedDeposit,
} from '../../bank/deposits.ts';
import type { RequestOf } from '../../bank/service.ts';
import { fillField, fillSelect } from '../../kit/field/values.ts';
import { nomineeBlock } from '../../kit/nominee/request.ts';
import type { StepResult } from '../../kit/order/order.ts';
import { paintRows, type Row, withUnit } from '../../kit/rows/rows.ts';
import { hasNoFraction, isAtLeast, isAtMost, isPositive } from '../../kit/rules/amountRules.ts';
import { checkAll, readFields } from '../../kit/rules/rules.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees, unsigned } from '../../shell/amounts/amountTexts.ts';
import { hundredths, inPaise, plainAmount } from '../../shell/amounts/moneySums.ts';
import { reportStep } from '../../shell/analytics.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { showFetched } from './shared/fetchFirst.ts';
import {
  chosenType,
  type FundingAccount,
  type NewDeposit,
  offerFunding,
  offerTypes,
  referralField,
  typesOf,
} from './shared/opening.ts';
import { nominationFields, nominationRows, openingFlow } from './shared/openingFlow.ts';
import { reportsOf } from './shared/reports.ts';
import { combinedDeposit } from './shared/screens.ts';

interface CombinedDeposit extends NewDeposit {
  months: string;
  maturityValue: string;
  /**
   * The price as it stood when the form was read; rowsOf takes the rate and maturity date from
   * here and not from the module variable.
   */
  calculation: Calculation;
}

/**
 * Must be read afresh, since prepareForm replaces the kept parameters for the chosen type.
 */
const parameters = (): CombinedParameters => combinedDeposit.given();

type Kind = [category: string, accounts: 'NORMAL_TVH' | 'STAFF_TVH_ACC' | 'SR_CITIZEN_TVH_ACC'];
/**
 * Keyed by the bank's full name for the type, so "Staff TVH" is found and "Staff" is not. An
 * unknown name has no category or account list.
 */
const kinds: Record<string, Kind | undefined> = {
  'Normal TVH': ['NORMAL_TVH', 'NORMAL_TVH'],
  'Staff TVH': ['STAFF_TVH', 'STAFF_TVH_ACC'],
  'Sr.Citizen TVH': ['SR_CITIZEN_TVH', 'SR_CITIZEN_TVH_ACC'],
};

const reports = reportsOf('tvh');
/**
 * Written in showCalculation alone, so the variable and the block on the screen change together.
 */
let calculation: Calculation | undefined;

export const { proceed, leave, backPressed } = openingFlow({
  prepareForm,
  readForm,
  isAllowed,
  reports,
  parameters,
  nominee: {
    undecided: 'Please choose the nomination to be displayed in TVH.',
    relation: 'Please select the Relationship.',
    line: 'Please enter valid Address.',
    city: 'Please Select City.',
    state: 'Please Select State.',
  },
  terms: 'Please check the Terms and Contidions to continue',
  service: openCombinedDeposit,
  request: requestOf,
  titles: {
    success: 'Twin Harvest Deposit Opened Successfully',
    failure: 'Twin Harvest Deposit Open Failed',
  },
  // The back key leaves the screen from the panel.
  views: { authorise: { back: {} } },
  // The bank may have refused because the price has changed by now.
  renew: calculateFetchData,
  rows: rowsOf,
});

export function TwinHarvest_Shown(): void {
  offerTypes(typesOf(parameters().DepositCatList));
}

/**
 * Zero and false don't count as nothing, so such a value still replaces the kept one.
 */
const isNothing = (value: unknown) => value === '' || (Array.isArray(value) && value.length === 0);

/** Tenures, maturity values and limits come with the type. */
async function prepareForm(): Promise<StepResult<CombinedDeposit>> {
  const type = chosenType();
  reportStep(type.code);
  const [CatType, accounts] = kinds[type.name] ?? [];
  // Without a known category nothing is fetched, and the form works with the parameters already
  // kept.
  if (CatType) {
    const reply = await callBank(fetchCombinedParameters, { TVHServiceReq: { CatType } });
    if (!reply) return false;
    // Values that the bank doesn't repeat still apply, unless they belong to another type.
    const unknown = { TVHTenure: undefined, TVHMaturityVal: undefined, TVHLimitRes: undefined };
    const said = Object.entries(reply.TVHServiceRes.response).filter(([, value]) => !isNothing(value));
    // A customer who goes back finds the other types too, which this answer may leave out.
    const { DepositCatList } = parameters();
    // The order of the spreads matters: kept values first, then the three that depend on the type
    // are emptied, then what the bank has just said. If it sends no limits, TVHLimitRes stays
    // undefined and the test further down stops the form, instead of the limits of the previous
    // type being used.
    combinedDeposit.keep({ ...parameters(), ...unknown, ...Object.fromEntries(said), DepositCatList });
  }
  const { TVHTenure, TVHMaturityVal, TVHLimitRes, NoteDetails } = parameters();
  // Comes after the new parameters are kept, because the account list of the type is looked up in
  // them.
  if (!(await offerFunding(parameters(), accounts && parameters()[accounts]))) return 'leave';
  if (!TVHTenure || !TVHMaturityVal || !TVHLimitRes) {
    await tell('QZR-LOGIN-TECH');
    return false;
  }
  setText('depositTitle', type.name);
  fillSelect('months', TVHTenure);
  const { minTerm = '' } = TVHLimitRes;
  if (TVHTenure.includes(minTerm)) fillField('months', minTerm);
  // The customer reads the rupee text, while the plain amount is what calculateFetchData sends.
  fillSelect(
    'maturityValue',
    TVHMaturityVal.map((amount) => ({ val: plainAmount(hundredths(amount)), desc: rupees(amount) })),
  );
  const notes = [NoteDetails?.Note0, NoteDetails?.Note1];
  for (const [place, note] of notes.entries()) {
    // The first note reads "1. " and its text. Setting an empty text for a missing note wipes out
    // one left by another type.
    setText(`note${place}`, note ? `${place + 1}. ${note}` : '');
  }
  showIf(notes.some(Boolean), 'notes');
  return { type };
}

/** Another tenure or value has another price. */
export function resetCalculation(): void {
  showCalculation(undefined);
}

function showCalculation(latest: Calculation | undefined): void {
  calculation = latest;
  showFetched(latest !== undefined);
  if (!latest) return;
  paintRows('calculation', [
    ['Rate of interest', withUnit(latest.interestRate, '%')],
    ['Maturity date', writtenDay(latest.maturityDate)],
    ['Amount to deposit now', rupees(latest.prinValue), { total: true }],
  ]);
}

/** Returns false after telling the customer why there is no price. */
export async function calculateFetchData(): Promise<boolean> {
  reports.form('calculate');
  const account = chosenAccount<FundingAccount>('FromAccRow');
  const chosen = readFields({
    maturityValue: [
      'maturityValue',
      [Boolean, 'Amount cannot be empty'],
      [isPositive, 'Amount cannot be Zero'],
      [hasNoFraction, 'Amount cannot be in decimals'],
    ],
    noOfMonths: ['months'],
  });
  // An invalid choice ends here, so it is reported as calculate but neither as a success nor as a
  // failure.
  if (!account || !chosen) return false;
  const { name, code: SubCatType } = chosenType();
  const TwinHarvestDepositRequest = {
    customerID: '' as const,
    productCode: '' as const,
    sourceAccount: account.AccountNo,
    maturityValue: chosen.maturityValue,
    SubCatType,
    CatType: kinds[name]?.[0],
    noOfMonths: chosen.noOfMonths,
  };
  const reply = await callBank(calculatePrincipal, { TwinHarvestDepositRequest });
  // prinValue goes through inPaise once, here, so the summary, the limits in readForm and the
  // order all start from the same amount.
  const latest = reply && { ...reply.response, prinValue: inPaise(reply.response.prinValue) };
  reports.form(`calculate_${latest ? 'success' : 'failure'}`);
  // The choice can't have changed by now: the screen was busy.
  if (latest) showCalculation(latest);
  return latest !== undefined;
}

async function readForm(): Promise<Partial<CombinedDeposit> | undefined> {
  const account = chosenAccount<FundingAccount>('FromAccRow');
  // The maturity value needs no rules here: a price exists just when calculateFetchData has passed
  // the value, and changing the value removes the price.
  const typed = readFields({
    months: ['months'],
    maturityValue: ['maturityValue'],
    referral: referralField,
  });
  const { minAmt = '', maxAmt = '', minTerm = '', maxTerm = '' } = parameters().TVHLimitRes ?? {};
  if (!account || !calculation || !typed) return undefined;
  const amount = calculation.prinValue;
  // Say the principal is 25000, the limits are 10000 and 500000 and the balance is 20000: the
  // balance rule fails, and the tenure isn't looked at.
  const isRight =
    (await checkAll(amount, [
      [isAtLeast(minAmt), `Minimum Principal value to be Rs.${unsigned(minAmt)}`],
      [isAtMost(account.BalanceAvail), 'Insufficient funds in the source account'],
      [isAtMost(maxAmt), `Maximum Principal value to be Rs.${unsigned(maxAmt)}`],
    ])) &&
    (await checkAll(typed.months, [
      [isAtLeast(minTerm), `Minimum Deposit Tenor ${minTerm}month(s)`],
      [isAtMost(maxTerm), `Maximum Deposit Tenor ${maxTerm}month(s)`],
    ]));
  return isRight ? { account, amount, ...typed, calculation } : undefined;
}

/** An amount without separators, and without decimals if they are zeros. */
const plain = (amount: string) => String(Number(amount));

async function isAllowed(deposit: CombinedDeposit): Promise<Partial<CombinedDeposit> | undefined> {
  reports.form('proceed');
  // plain turns "25000.00" into "25000" and "25000.50" into "25000.5". The amount must come
  // without commas, since Number gives NaN for "25,000".
  const TVHInquiryReq = {
    AccntNum: deposit.account.AccountNo,
    amount: plain(deposit.amount),
    months: deposit.months,
    SubCatType: deposit.type.code,
    CatType: kinds[deposit.type.name]?.[0],
    ReferralCode: deposit.referral,
  };
  const reply = await callBank(checkCombinedDeposit, {
    TVHInquiryReq,
    appVersion: fernlight.plugin.getAppversion(),
  });
  return reply && { offer: reply.TVHInquiryRes.Response };
}

function requestOf(deposit: CombinedDeposit): RequestOf<typeof openCombinedDeposit> {
  const { type, account, amount, months, maturityValue, referral, nomination } = deposit;
  // The two flags are sent twice, beside the Request and inside it, so both places must keep the
  // same values.
  const { NoNomineeDec, nomineeFlag, tdsWaiverFlag } = nominationFields(deposit);
  // The payout account is the one that pays for the deposit, and its branch is the transaction
  // branch; the form asks for neither.
  return {
    nomineeAvailed: nomineeFlag,
    tdsAvailed: tdsWaiverFlag,
    Request: {
      ReferralCode: referral,
      NoNomineeDec,
      customerAccountNo: account.AccountNo,
      CatType: kinds[type.name]?.[0],
      externalReferenceNo: '',
      maturityAmount: plain(maturityValue),
      customerIDString: Qzr.custDetails.userId,
      termMonths: months,
      depositAmount: plain(amount),
      nomineeFlag,
      tdsWaiverFlag,
      payoutAccountNo: account.AccountNo,
      transactionBranch: account.BRN_CODE,
      payinNarration: '',
      payoutType: '',
      intPayoutFrequency: '',
      intCompoundingFrequency: '',
      nominee: nomineeBlock(nomination),
    },
  };
}

function rowsOf(deposit: CombinedDeposit): Row[] {
  const { type, account, amount, months, maturityValue, calculation: terms, opened } = deposit;
  // Before the order there is no response, so the maturity amount is the one the customer chose.
  // Afterwards the bank's figure replaces it if it sends one.
  const { accountNo, maturityAmount = maturityValue } = opened?.response ?? {};
  return [
    opened !== undefined && ['Deposit account', accountNo],
    ['Deposit', type.name],
    ['Pay from', account.AccountNo],
    ['Tenure', `${months} Month(s)`],
    ['Rate of interest', withUnit(terms.interestRate, '%')],
    ['Maturity date', writtenDay(terms.maturityDate)],
    ['Maturity amount', rupees(maturityAmount)],
    ...nominationRows(deposit),
    ['Amount', rupees(amount), { total: true }],
  ];
}

export const openTerms = (): void => showBankPage(depositTerms.combined, 'Terms & Conditions');
