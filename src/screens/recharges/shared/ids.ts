import type { RechargeKind } from './record.ts';

/** Fields of a `RechargeFields`, by the tab that holds them. */
export const fieldsOf: Record<
  RechargeKind,
  { tab: string; panel: string } & Record<'operator' | 'number' | 'amount', string>
> = {
  mobile: {
    tab: 'mobileTab',
    panel: 'mobilePanel',
    operator: 'mobileOperator',
    number: 'mobileNumber',
    amount: 'mobileAmount',
  },
  television: {
    tab: 'televisionTab',
    panel: 'televisionPanel',
    operator: 'televisionOperator',
    number: 'televisionNumber',
    amount: 'televisionAmount',
  },
};

export const circleField = 'circle';
export const circleRow = 'circle_row';
