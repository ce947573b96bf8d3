import { meant, statuses } from '../../bank/answers.ts';
import {
  type Assessee,
  type FiledDeposit,
  type FiledForm,
  fileTaxForm,
  inquireTax,
  type TaxedDeposit,
  type TaxInquiry,
} from '../../bank/tax.ts';
import { fillSelect } from '../../kit/field/values.ts';
import { fillList } from '../../kit/list/list.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { orDash, paintRows, type Row } from '../../kit/rows/rows.ts';
import { checkField, readFields } from '../../kit/rules/rules.ts';
import { isDeclared } from '../../kit/serviceRequest/proof.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { hasReached } from '../../shell/formats/births.ts';
import { ask, tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { beginOfYear } from './shared/financialYear.ts';
import { taxForm } from './shared/screens.ts';

interface TaxForm {
  inquiry: TaxInquiry;
  isAssessed: boolean;
  filed?: FiledForm;
}

const assessee = taxForm.given() ?? ({} as Assessee);
/** The form applies to the financial year. By the tax rules, a person born on 1 April turns 60 on its last day. */
const endOfYear = new Date(beginOfYear() + 1, 3, 1);
const exemptionType = hasReached(60, assessee.dateofBirth ?? '', endOfYear) ? '15H' : '15G';

export const { proceed, leave, backPressed } = orderFlow<TaxForm>({
  steps: [
    'form',
    askAboutYear,
    'details',
    () =>
      ask(
        'All the details displayed are as per bank records. Do you want to proceed with the displayed details?',
        { yes: 'Yes', no: 'No' },
      ),
    'deposits',
    readAssessment,
    'confirm',
    isDeclared,
    order(fileTaxForm, {
      request: (_form, step) => ({
        Request: {
          txnBranch: assessee.BranchCode,
          // The form covers every deposit that the bank has listed.
          accountId: '',
          depositNumber: '',
          assesseyear: assessee.currentFinYear,
          exemptionType,
        },
        ...(step === 'otp' ? { srxopxgnx: 'FORM_15_GH' } : { fx1x5xgxh: 'FXM_1X5_3XF_AXN' }),
      }),
      titles: { success: `Form ${exemptionType} submitted` },
      // It shows the interest that is free of tax.
      kind: 'change',
      seenIn: ['the TDS inquiry', 'DepositMenu'],
      refused: 'back',
      keep({ applnResponse }) {
        const filed = applnResponse.response?.UIDisplay;
        fillList('outcomes', (filed?.depositAccountArray ?? []).map(outcomeOf));
        return { filed };
      },
      result: (_outcome, { filed }) =>
        filed?.depositAccountArray?.length && !filed.depositAccountArray.some(isFiled)
          ? { verdict: 'failure', title: `Form ${exemptionType} not accepted` }
          : {},
    }),
    'result',
  ],
  rows: ({ inquiry, isAssessed, filed }) =>
    filed
      ? [
          ['Name', assessee.nameOfAssessee],
          ['PAN', assessee.panOfAssessee],
          ['TDS waived from', momentText(filed.WaivedFrom)],
          ['TDS waived until', momentText(filed.WaivedTo)],
          ['Deposit account', filed.DepositAccountNumber],
          ['UIN', filed.UIN],
          ['Exemption', filed.WaiverCriteriaCode],
        ]
      : [
          ['Assessed to tax', isAssessed ? 'Yes' : 'No'],
          ['Estimated total income', rupees(inquiry.TotalIncome)],
          ['Exemption limit', rupees(inquiry.ExemptLimit)],
          ['TDS waived from', momentText(inquiry.WaivedFrom)],
          ['TDS waived until', momentText(inquiry.WaivedTo)],
          ...detailRows(),
          ['Declaration', document.getElementById(`form${exemptionType}`)?.textContent, { letter: true }],
        ],
});

const detailRows = (): Row[] => [
  ['Name', assessee.nameOfAssessee],
  ['PAN', assessee.panOfAssessee],
  ['Date of birth', momentText(assessee.dateofBirth)],
  ['Status', assessee.status],
  ['Financial year', assessee.currentFinYear],
  ['Residence', assessee.residentialStatus],
  ['E-mail', assessee.emailId],
  ['Address', assessee.commAddress, { letter: true }],
];

export function Form15GH_Shown(): void {
  const { currentFinYear: year } = assessee;
  if (year) fillSelect('drop_financial_modal', [year]);
  showIf(exemptionType === '15G', 'form15G');
  showIf(exemptionType === '15H', 'form15H');
}

function Declaration(answer: 'Yes' | 'No'): void {
  if (answer === 'Yes') void proceed();
  else leave();
}
export const Form15GH = { Declaration };

/** Asks which deposits the form would cover. */
async function askAboutYear(): Promise<Partial<TaxForm> | undefined> {
  if (!checkField('drop_financial_modal', [Boolean, 'Please select Financial Year.'])) return undefined;
  const reply = await callBank(inquireTax, {
    form15GHServiceReq: {
      Type: 'INQUIRY',
      txnBranch: assessee.BranchCode,
      exemptionType,
      financialYear: assessee.currentFinYear,
    },
    srxfnxds: 'FXM_1X5_IXQ_AXN',
    appVersion: fernlight.plugin.getAppversion(),
  });
  if (!reply) return undefined;
  const { response: inquiry, errorMessage } = reply.form15GHServiceRes;
  const deposits = inquiry.FormInquiryResponse.TdsInquiryArray?.TdsInquiry ?? [];
  if (deposits.length === 0) {
    await tell('PLQ-ERROR', errorMessage || 'You have no deposit to which this form applies.');
    return undefined;
  }
  paintRows('assesseeRows', detailRows());
  fillList('deposits', deposits.map(shownDeposit));
  return { inquiry };
}

export type CoveredDeposit = ReturnType<typeof shownDeposit>;

const shownDeposit = (deposit: TaxedDeposit, index: number) => ({
  No_of_Accounts: `Account ${index + 1}`,
  number: numberOf(deposit.TDaccountNumber, deposit.DepositNumber),
  Start_date: orDash(deposit.DepositStartDate),
  End_date: orDash(deposit.MaturityDate),
  principal: orDash(rupees(deposit.PrincipalAmount)),
});

const numberOf = (account: string, deposit: string): string =>
  orDash([account, deposit].filter(Boolean).join('/'));

const isFiled = ({ Status }: FiledDeposit): boolean => meant(Status, statuses) === 'success';

/** Whether the form was accepted for a deposit. */
export type FormOutcome = ReturnType<typeof outcomeOf>;

const outcomeOf = (deposit: FiledDeposit) => ({
  number: numberOf(deposit.DepositAccountNumber, deposit.DepositNumber),
  DepoType: orDash(deposit.DepositType),
  UIN: orDash(deposit.UIN),
  done: isFiled(deposit) ? 'Success' : '',
  failed: isFiled(deposit) ? '' : 'Failure',
});

function readAssessment(): Partial<TaxForm> | undefined {
  const typed = readFields({
    answer: ['assessedToTax', [Boolean, 'Please select whether you are assessed to tax.']],
  });
  return typed && { isAssessed: typed.answer === 'Y' };
}
