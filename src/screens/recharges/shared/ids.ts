import type { RechargeKind } from './record.ts';

const idsOf = (kind: RechargeKind) =>
  ({
    tab: `${kind}Tab`,
    panel: `${kind}Panel`,
    operator: `${kind}Operator`,
    number: `${kind}Number`,
    amount: `${kind}Amount`,
  }) as const;

/** Fields of a `RechargeFields`, by the tab that holds them. */
export const rechargeFields = { mobile: idsOf('mobile'), television: idsOf('television') };

export const circleField = 'circle';
