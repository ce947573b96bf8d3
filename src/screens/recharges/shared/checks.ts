/*
 * Builds the rules for the typed number and amount, each as a field's id followed by pairs of a
 * test and its message. Nothing is remembered here: the form describes its present state in an
 * `InForm` at each reading, because the rules change with the tab, the operator and the kind of
 * recharge screen.
 */
import type { Biller } from '../../../bank/billerRecords.ts';
import { limitsOf } from '../../../kit/billers/limits.ts';
import { fitsParameter } from '../../../kit/billers/parameters.ts';
import { isPositiveAmount } from '../../../kit/rules/amountRules.ts';
import type { FormField, Rule } from '../../../kit/rules/rules.ts';
import { rechargeFields } from './ids.ts';
import type { RechargeKind } from './record.ts';

/** What the rules for the typed values depend on. */
export interface InForm {
  kind: RechargeKind;
  /**
   * Undefined until one is chosen. The rules are built even then, so the form can point out a
   * missing operator and a wrong number together.
   */
  operator: Biller | undefined;
  /** Whether a DTH number must match its operator's rule, or only be a number. */
  followsOperator: boolean;
}

/** The operator whose customers belong to circles, and the one that sells plans only. */
export const needsCircle = ({ bbps_billerid }: Biller): boolean => bbps_billerid === 'BSNL00000NATHL';
/**
 * Compares `billerid`, whereas the circle test above compares `bbps_billerid`; the two IDs of a
 * biller aren't interchangeable.
 */
export const sellsPlansOnly = ({ billerid }: Biller): boolean => billerid === 'JIOPRE';

export const numberField = (form: InForm): FormField =>
  form.kind === 'mobile'
    ? [rechargeFields.mobile.number, [QzrPattern.phone, 'Please enter a valid 10 digit Mobile Number.']]
    : [rechargeFields.television.number, ...televisionRules(form)];

/**
 * Only the operator's first authenticator is used, the same one that gives the field its label in
 * the form. Without an operator or an authenticator, the first rule passes whatever is typed, and
 * the two after it still ask for a number.
 */
function televisionRules({ operator, followsOperator }: InForm): Rule[] {
  const wrong = 'Please enter a valid DTH account number.';
  if (!followsOperator) return [[QzrPattern.number, wrong]];
  const [parameter] = operator?.authenticators ?? [];
  return [
    [
      (text) => !parameter || fitsParameter(parameter, text),
      parameter?.error_message || 'Please Enter the Correct Value',
    ],
    [Boolean, 'Please enter DTH account number.'],
    [QzrPattern.number, wrong],
  ];
}

export function amountField({ kind, operator, followsOperator }: InForm): FormField {
  // For `JIOPRE` the form disables the amount field, so the messages must send the customer to the
  // plans instead of asking them to type.
  const isFromPlan = operator !== undefined && sellsPlansOnly(operator);
  const [missing, wrong] = isFromPlan
    ? [
        'Please select recharge amount from recharge plans.',
        'Please select valid recharge amount from recharge plans.',
      ]
    : ['Please enter recharge amount.', 'Please enter a valid recharge amount.'];
  // The operator's limits join only for a DTH number that isn't held to its operator's rule. In
  // the other cases an empty list is spread, which adds nothing.
  return [
    rechargeFields[kind].amount,
    [Boolean, missing],
    [isPositiveAmount, wrong],
    ...(kind === 'television' && !followsOperator && operator ? limitsOf(operator) : []),
  ];
}
