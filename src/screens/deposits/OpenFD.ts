/*
 * Opens a fixed deposit, regular or special, through the shared opening flow. prepareForm loads
 * what the chosen type allows and fills the selects, and the change handlers keep the tenure, the
 * payout and the maturity instructions in step. readForm turns the fields into a draft, isAllowed
 * has the bank check it, and requestOf orders it. Check and order both take their terms from
 * termsOf. The loaded special deposits are shared through `specials`, whose positions serve as the
 * values of the select.
 */
import { depositTerms } from '../../appconfig/bank/deposits.ts';
import {
  checkTermDeposit,
  fetchSpecials,
  type MaturityInstruction,
  openTermDeposit,
  type Special,
  type TermConditions,
  type TermParameters,
} from '../../bank/deposits.ts';
import type { RequestOf } from '../../bank/service.ts';
import { chosenText, fillField, fillSelect } from '../../kit/field/values.ts';
import { nomineeBlock } from '../../kit/nominee/request.ts';
import { type Row, withUnit } from '../../kit/rows/rows.ts';
import { readFields, showFault } from '../../kit/rules/rules.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { reportStep } from '../../shell/analytics.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { downloadDepositReceipt } from '../accounts/shared/statementDownload.ts';
import {
  amountRules,
  chosenType,
  type FundingAccount,
  type NewDeposit,
  offerFunding,
  offerNumbers,
  offerTypes,
  referralField,
} from './shared/opening.ts';
import { nominationFields, nominationRows, openingFlow } from './shared/openingFlow.ts';
import { termReports } from './shared/reports.ts';
import { termDeposit } from './shared/screens.ts';

interface TermDeposit extends NewDeposit {
  months: string;
  days: string;
  /**
   * When set, its type and tenure take the place of months and days in the request and in the
   * rows.
   */
  special?: Special;
  payout: string;
  instruction: string;
  remarks: string;
}

/**
 * Read at each use rather than held from the time the module loads.
 */
const parameters = (): TermParameters => termDeposit.given();

const titles: Record<string, string> = {
  REGULAR_TD: 'Open Domestic Deposit',
  SR_CITIZEN_TD: 'Open Senior Citizen Deposit',
  NRE_TD: 'Open NRE Deposit',
  NRO_TD: 'Open NRO Deposit',
  STAFF_TD: 'Open Staff Deposit',
  STAFF_SR_CITIZEN_TD: 'Open Staff Sr.Citizen Deposit',
};

/**
 * The select's values are indexes into this array, so the two must be replaced together, as
 * prepareForm does. Otherwise a choice would point to another deposit.
 */
let specials: Special[] = [];

const flow = openingFlow({
  prepareForm,
  readForm,
  isAllowed,
  reports: termReports,
  parameters,
  nominee: { undecided: 'Please choose the nomination to be displayed in FD.' },
  terms: 'Please accept the Terms and Conditions.',
  service: openTermDeposit,
  // The request is built per step, and the report is sent only for 'transaction', so building it
  // for another step doesn't count as a tap.
  request(deposit: TermDeposit, step) {
    // The bank also counts this tap under an older name.
    if (step === 'transaction') termReports.panel('submit');
    return requestOf(deposit);
  },
  titles: { success: 'Deposit opened', failure: 'Deposit not opened' },
  refused: 'again',
  rows: rowsOf,
});
export const { proceed, leave, backPressed } = flow;

export function OpenFD_Shown(): void {
  offerTypes(parameters().DepositCatList.map(({ type: name, value: code }) => ({ name, code })));
}

/** Some types have special deposits. If the bank doesn't answer, the regular ones are offered. */
async function prepareForm(): Promise<Partial<TermDeposit> | false> {
  const type = chosenType();
  const { code } = type;
  reportStep(code);
  const request = { SpecialDepoCheckReq: { TDType: code } };
  const reply = await callBank(fetchSpecials, request, { callId: code, silent: true });
  // Without a reply both values fall back, leaving an empty list and hence no choice of kind.
  const { isSpecialDepoAvail, SpecialDepositDetails = [] } = reply?.Response ?? {};
  // Only an explicit 'N' discards the details; a missing flag lets them through.
  specials = isSpecialDepoAvail === 'N' ? [] : SpecialDepositDetails;
  // The accounts stand under a key made from the type, so NRE_TD reads NRE_TD_ACC.
  const records = parameters()[`${code}_ACC`] ?? [];
  // The entry may be one record or a list of them; wrapping and flattening makes a list of either.
  // Without funding to offer, the form isn't opened.
  if (!(await offerFunding(parameters(), [records].flat()))) return false;
  setText('depositTitle', titles[code] ?? 'Open Deposit');
  // The longest tenure is divided by 30 and rounded down: 3650 gives 121 months, as 3650 / 30 is
  // 121.67.
  const months = Math.floor(Number(parameters().DepositParams.maxDepoTenor) / 30);
  offerNumbers('months', months);
  offerNumbers('days', 30);
  fillSelect(
    'special',
    specials.map(({ DEP_TYPE, DEP_TENURE }, index) => ({
      val: String(index),
      desc: `${DEP_TYPE}, ${DEP_TENURE} days`,
    })),
  );
  showIf(specials.length > 0, 'kind');
  // Must follow the assignment of `specials` and the filling of their select, because the
  // instructions depend on the special deposit chosen there.
  offerInstructions();
  return { type };
}

function chosenSpecial(): Special | undefined {
  // The index is still text here, so "0", the first special deposit, counts as a choice and only
  // the empty text doesn't. The kind is checked too, so a value left in the special select has no
  // effect on a regular deposit.
  const index = typedIn('special');
  return typedIn('kind') === 'S' && index ? specials[Number(index)] : undefined;
}

export function DepositTypeCheck(): void {
  const isSpecial = typedIn('kind') === 'S';
  showIf(!isSpecial, 'regularTenure');
  showIf(isSpecial, 'special');
  // Drops the special deposit chosen before, ahead of offerInstructions, which would otherwise
  // still take its list.
  fillField('special');
  clearTenureFault();
  offerInstructions();
}

/** Months and days are one tenure, with one message for any mistake in it. */
function clearTenureFault(): void {
  // Called without a message, which takes away the one that is shown.
  showFault('months');
}

export { clearTenureFault as tenuremsgVal };

/** A special deposit pays its interest at the end unless the customer chooses otherwise. */
export function SPDepositTypeChange(): void {
  // The payout must be set first, since offerInstructions reads it to decide what fits.
  fillField('payout', '0');
  offerInstructions();
}

/**
 * The maturity instructions depend on the deposit, and on whether the interest stays in it, so the customer must choose
 * again.
 */
function offerInstructions(): void {
  const { MaturitInst, MaturitInst1, MaturitInst2 } = parameters();
  // The keys are the values that a special deposit's MATURITY_INSTRUCTION can have to get a list
  // of its own.
  const lists: Record<string, MaturityInstruction[] | undefined> = { '1': MaturitInst1, '1|2': MaturitInst2 };
  const own = lists[chosenSpecial()?.MATURITY_INSTRUCTION ?? ''];
  // A regular deposit, an unlisted key and a missing or empty list all fall back to the general
  // instructions.
  const all = own?.length ? own : MaturitInst;
  // Instruction '2' is offered only with payout '0'. From '1', '2' and '3', a payout of '4' leaves
  // '1' and '3'.
  const fitting = typedIn('payout') === '0' ? all : all.filter(({ instValue }) => instValue !== '2');
  fillSelect(
    'instruction',
    fitting.map(({ instType, instValue }) => ({ val: instValue, desc: instType })),
  );
}

export { offerInstructions as MaturityInstChange };

function readForm(): Partial<TermDeposit> | undefined {
  // The account comes first because its balance limits the amount.
  const account = chosenAccount<FundingAccount>('FromAccRow');
  if (!account) return undefined;
  const wrongTenure = 'Please select the tenure';
  // Months are checked together with days: 0 months and 10 days pass, while nothing chosen in
  // either gives 0 and fails. An untouched select counts as 0.
  const form = readFields({
    amount: [
      'amount',
      ...amountRules({
        least: 0,
        most: 99999999999,
        balance: account.BalanceAvail,
        uncovered: 'Insufficient funds in the source account',
      }),
    ],
    referral: referralField,
    months: ['months', [(months) => Number(months) + Number(typedIn('days')) > 0, wrongTenure]],
    days: ['days'],
    special: ['special', [Boolean, wrongTenure]],
    payout: ['payout'],
    instruction: ['instruction', [Boolean, 'Please select the maturity instruction']],
    remarks: ['remarks'],
  });
  if (!form) return undefined;
  const { months, days } = form;
  // Selects left at their placeholder give empty text, which becomes '0' for the bank. `special`
  // comes after the spread on purpose: the form holds only an index, and the draft needs the
  // record.
  return { ...form, account, months: months || '0', days: days || '0', special: chosenSpecial() };
}

/** The bank opens the deposit on the same terms that it has checked. */
function termsOf({ special, months, days, payout, instruction, amount }: TermDeposit): TermConditions {
  // A special deposit of 444 days goes out as '0' months and '444' days, whatever the other
  // selects hold. Despite its name, payoutType carries the maturity instruction; the payout goes
  // into intPayoutFrequency. The compounding follows from it: '6' for payout '0', and '0' for the
  // others.
  return {
    ...(special ? { DepTypeTD: 'SPECIAL', SpecialDepTypeTD: special.DEP_TYPE } : { DepTypeTD: 'REGULAR' }),
    termMonths: special ? '0' : months,
    termDays: special ? special.DEP_TENURE : days,
    payoutType: instruction,
    intPayoutFrequency: payout,
    intCompoundingFrequency: payout === '0' ? '6' : '0',
    depositAmount: String(Number(amount)),
  };
}

async function isAllowed(deposit: TermDeposit): Promise<Partial<TermDeposit> | undefined> {
  termReports.form('proceed');
  const kind = `open_domestic_deposit_${deposit.special ? 'special' : 'regular'}`;
  reportStep(kind, `${kind}_proceed`);
  // What remains in `term` is the deposit's type, its months and days and, for a special one, its
  // name.
  const { payoutType, depositAmount, intPayoutFrequency, intCompoundingFrequency, ...term } =
    termsOf(deposit);
  const depositValReq = {
    type: 'FD' as const,
    depoCatType: deposit.type.code,
    fromAccNo: deposit.account.AccountNo,
    productCode: deposit.account.ProductCode,
    payoutType,
    ReferralCode: deposit.referral,
    depositAmount,
    ...term,
    termYears: '0' as const,
    intPayoutFrequency,
    intCompoundingFrequency,
  };
  const reply = await callBank(checkTermDeposit, { depositValReq });
  // Only a missing reply ends in undefined. A reply without details still lets the deposit go on,
  // with an empty offer.
  return reply && { offer: reply.depositValRes.Response ?? {} };
}

function requestOf(deposit: TermDeposit): RequestOf<typeof openTermDeposit> {
  const { account, referral, remarks, nomination } = deposit;
  // The customer's details come from the session's global record, not from the draft. Only the PAN
  // has a fallback, the empty text.
  const { custName, kycCompliant, panNumber = '', eMail, DateofBirth, userId } = Qzr.custDetails;
  const { NoNomineeDec, nomineeFlag, tdsWaiverFlag } = nominationFields(deposit);
  const terms = termsOf(deposit);
  // Several values are sent twice, outside and inside `Request`, and must agree: the account, the
  // product category's nominee flag and the tax waiver flag each come from one source here. The
  // same account pays for the deposit and receives its payout. A birth date of 05-06-1980 is sent
  // as 05/06/1980.
  return {
    casaNum: account.AccountNo,
    custName,
    casaStatus: account.RelationType,
    kycCompliant,
    panNumber,
    emailId: eMail,
    dob: DateofBirth.replaceAll('-', '/'),
    seniorCitizenFlag: 'N',
    staffDepositFlag: 'N',
    isNormalDeposit: 'N',
    nomineeAvailed: nomineeFlag,
    tdsAvailed: tdsWaiverFlag,
    depoCatType: deposit.type.code,
    Request: {
      ReferralCode: referral,
      NoNomineeDec,
      customerAccountNo: account.AccountNo,
      transactionBranch: account.BRN_CODE,
      externalReferenceNo: '',
      customerIDString: userId,
      productCodeString: account.ProductCode,
      ...terms,
      payinNarration: remarks,
      nomineeFlag,
      tdsWaiverFlag,
      payoutAccountNo: account.AccountNo,
      nominee: nomineeBlock(nomination),
    },
  };
}

/**
 * Serves both before and after the opening: until `opened` is set, the entries that only the bank
 * can supply are false.
 */
function rowsOf(deposit: TermDeposit): Row[] {
  const { type, account, amount, special, months, days, remarks, opened } = deposit;
  const { depositNo, accountNo, netInterestRate, maturityDate, maturityAmount } = opened?.response ?? {};
  const isOpen = opened !== undefined;
  // The payout and the instruction are read from the page's selects, not from the draft, so those
  // must still hold the customer's choice when the rows are built.
  return [
    isOpen && ['Deposit number', depositNo],
    isOpen && ['Deposit account', accountNo],
    ['Deposit', type.name],
    ['Pay from', account.AccountNo],
    special !== undefined && ['Special deposit', special.DEP_TYPE],
    ['Tenure', special ? `${special.DEP_TENURE} day(s)` : `${months} month(s) ${days} day(s)`],
    // The bank gives the rate when the deposit is opened.
    isOpen && ['Rate of interest', withUnit(netInterestRate, '%')],
    ['Interest payout', chosenText('payout')],
    ['Maturity instructions', chosenText('instruction')],
    isOpen && ['Maturity date', writtenDay(maturityDate)],
    isOpen && ['Maturity amount', rupees(maturityAmount)],
    ...nominationRows(deposit),
    ['Remarks', remarks || '-'],
    ['Amount', rupees(amount), { total: true }],
  ];
}

export const openTerms = (): void => showBankPage(depositTerms.term, 'Terms & Conditions');

/** The account's number contains the product's code. */
export function downloadopenTDreceipt(): void {
  const account = flow.draft.opened?.response?.accountNo ?? '';
  // The code is the fifth to seventh characters: "0123456789" gives "456". Without an account
  // number both arguments are empty texts.
  void downloadDepositReceipt(account, account.slice(4, 7));
}
