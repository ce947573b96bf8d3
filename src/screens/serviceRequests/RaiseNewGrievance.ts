import { raiseGrievance, type Tier } from '../../bank/serviceRequests.ts';
import { fillSelect } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { asReceived } from '../../runtime/server/usualForms.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { openGrievances, seenInGrievances } from './shared/grievances.ts';
import { newGrievance } from './shared/screens.ts';

interface NewGrievance {
  tier: Tier;
  remarks: string;
}

const tiers = newGrievance.given()?.data ?? [];

export const { proceed, leave, backPressed } = orderFlow<NewGrievance>({
  steps: [
    'form',
    readForm,
    'confirm',
    order(raiseGrievance, {
      request: ({ tier, remarks }) => ({
        NewGrievanceRaisedReq: { tier: asReceived(tier).TIER1_CODE, tierDesc: tier.TIER1_DESC, remarks },
      }),
      titles: { success: 'Grievance raised' },
      result: () => ({ referenceName: 'Ticket number' }),
      refused: 'back',
      kind: 'change',
      seenIn: seenInGrievances,
    }),
    'result',
  ],
  rows: ({ tier, remarks }) => [
    ['About', tier.TIER1_DESC],
    ['What happened', remarks, { letter: true }],
  ],
  exit: { screen: 'ServiceRequests' },
});

export async function RaiseNewGrievance_Shown(): Promise<void> {
  fillSelect(
    'grievanceType',
    tiers.map(({ TIER1_DESC: desc }, place) => ({ val: String(place), desc })),
  );
  if (tiers.length > 0) return;
  await tell('QZR-LOGIN-TECH');
  leave();
}

function readForm(): NewGrievance | undefined {
  reportStep('raise_grievance_ticket_submit');
  const typed = readFields({
    type: ['grievanceType', [Boolean, 'Please Select Tier type']],
    remarks: ['grievanceText', [Boolean, 'Please enter valid Tier Description.']],
  });
  // Found by position, because several may have the same code.
  const tier = typed && tiers[Number(typed.type)];
  return tier && { tier, remarks: typed.remarks };
}

export const checkraisedTicket = openGrievances;
