import type { Biller } from '../../../bank/billerRecords.ts';
import { limitsOf } from '../../../kit/billers/limits.ts';
import { fitsParameter } from '../../../kit/billers/parameters.ts';
import { isFilled, isPositiveAmount, typedAmount } from '../../../kit/rules/amountRules.ts';
import { checkField, type Rule } from '../../../kit/rules/rules.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { circleField, fieldsOf } from './ids.ts';
import type { RechargeKind } from './record.ts';

/** What the rules for the typed values depend on. */
export interface InForm {
  kind: RechargeKind;
  operator: Biller | undefined;
  /** Whether a DTH number must match its operator's rule, or only be a number. */
  followsOperator: boolean;
}

/** The operator whose customers belong to circles, and the one that sells plans only. */
export const needsCircle = ({ bbps_billerid }: Biller): boolean => bbps_billerid === 'BSNL00000NATHL';
export const sellsPlansOnly = ({ billerid }: Biller): boolean => billerid === 'JIOPRE';

export const checkOperator = ({ kind, operator }: InForm): boolean =>
  checkField(fieldsOf[kind].operator, operator ? 'y' : '', [[Boolean, 'Please select operator name.']]);

const mobileRules: Rule[] = [[QzrPattern.phone, 'Please enter a valid 10 digit Mobile Number.']];

export function checkNumber(form: InForm): boolean {
  const { number } = fieldsOf[form.kind];
  return checkField(number, typedIn(number), form.kind === 'mobile' ? mobileRules : televisionRules(form));
}

function televisionRules({ operator, followsOperator }: InForm): Rule[] {
  const wrong = 'Please enter a valid DTH account number.';
  const isNumber = (text: string) => QzrPattern.number.test(text);
  if (!followsOperator) return [[isNumber, wrong]];
  const [parameter] = operator?.authenticators ?? [];
  return [
    [
      (text) => !parameter || fitsParameter(parameter, text),
      parameter?.error_message || 'Please Enter the Correct Value',
    ],
    [isFilled, 'Please enter DTH account number.'],
    [isNumber, wrong],
  ];
}

export function checkCircle({ kind, operator }: InForm): boolean {
  const isOpen = kind === 'mobile' && operator !== undefined && needsCircle(operator);
  return checkField(circleField, typedIn(circleField), [
    [(text) => !isOpen || isFilled(text), 'Please select circle name.'],
  ]);
}

export function checkAmount({ kind, operator, followsOperator }: InForm): boolean {
  const { amount } = fieldsOf[kind];
  const isFromPlan = operator !== undefined && sellsPlansOnly(operator);
  const [missing, wrong] = isFromPlan
    ? [
        'Please select recharge amount from recharge plans.',
        'Please select valid recharge amount from recharge plans.',
      ]
    : ['Please enter recharge amount.', 'Please enter a valid recharge amount.'];
  return checkField(amount, typedAmount(amount), [
    [isFilled, missing],
    [isPositiveAmount, wrong],
    ...(kind === 'television' && !followsOperator && operator ? limitsOf(operator) : []),
  ]);
}
