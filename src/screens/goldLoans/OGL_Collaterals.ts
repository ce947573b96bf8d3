import { fetchCollateralInfo, fetchGoldLoans, releaseGold } from '../../bank/goldLoans.ts';
import { leavablePanel } from '../../kit/authorise/authorise.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { isPositive } from '../../kit/rules/amountRules.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { openScreen } from '../../shell/screens.ts';
import { confirmed, daysOf, grams, numbersOf } from './shared/orders.ts';
import { type Collateral, goldLoans, loansOf, readDetails } from './shared/records.ts';

const gold = goldLoans();

interface Release {
  collateral: Collateral;
}

export const { proceed, leave, backPressed } = orderFlow<Release>({
  steps: [
    'form',
    () => ({ collateral: gold.selectedCollteral }),
    'confirm',
    order(releaseGold, {
      request: ({ collateral: { collateralId, applnId } }) => ({
        threeFactorAuthReq: {
          Request: {
            collateralId,
            custId: Qzr.custDetails.userId,
            applnId,
            interfaceId: 'collateralLoanClosure',
            remarks: 'collateralLoanClosure',
          },
        },
      }),
      titles: { success: 'Gold released', failure: 'Gold not released' },
      kind: 'change',
      seenIn: ['your gold loans', 'LandingPage'],
      ...confirmed,
    }),
    'result',
  ],
  rows: ({ collateral }) => [
    ...numbersOf(collateral),
    ['Net weight', grams(collateral.netWeight)],
    ...daysOf(collateral.startDate, collateral.endDate),
    // Nothing is paid.
    ['Value', rupees(collateral.collateralValue)],
  ],
  exit: { screen: 'LandingPage' },
  views: { confirm: { title: 'Release this gold' }, authorise: leavablePanel },
});

export function OGL_Collaterals_Shown(): void {
  const { collateralAccounts, selectedCollteral } = gold;
  // A customer who comes back from a loan continues with its gold.
  const start = Math.max(0, selectedCollteral ? collateralAccounts.indexOf(selectedCollteral) : 0);
  offerRecords('collateral', collateralAccounts, { start, changed: choose });
  if (collateralAccounts.length > 0) choose(collateralAccounts[start]);
}

function choose(collateral: Collateral): void {
  gold.selectedCollteral = collateral;
  paintRows('collateralRows', [
    ...numbersOf(collateral),
    ['Value', rupees(collateral.collateralValue)],
    ['Available for a loan', rupees(collateral.availableAmount)],
    ['Used by loans', rupees(collateral.utilizationAmount)],
    ['Rate per gram', rupees(collateral.perGramRate)],
    ['Total weight', grams(collateral.netWeight)],
    ['Weight used', grams(collateral.utilizedGold)],
    ...daysOf(collateral.startDate, collateral.endDate),
  ]);
}

/** Opens a new loan, once it is known how much the bank lends. */
export async function AvaliableAmount(): Promise<void> {
  const { selectedCollteral: collateral } = gold;
  if (!collateral) return;
  if (!isPositive(collateral.loanavailableAmount ?? '')) {
    const { collateralId } = collateral;
    const reply = await callBank(fetchCollateralInfo, { appReq: { collateralId } });
    if (!reply) return;
    const { Response: info } = reply;
    collateral.additionalInfo = info;
    if (!isPositive(info.availableAmt)) {
      await tell(
        'PLQ-INFO-001',
        'You are not eligible to avail a new as you dont have sufficient avaliable balance for this collateral',
      );
      return;
    }
    collateral.loanavailableAmount = info.availableAmt;
  }
  openScreen('OGL_LoanAvailment');
}

/** Opens the loans against this gold. The customer may have repaid some elsewhere, so they are fetched each time. */
export async function CollateralLoans(): Promise<void> {
  const { selectedCollteral: collateral } = gold;
  if (!collateral) return;
  if (Number(collateral.activeLoans) > 0) {
    const reply = await callBank(fetchGoldLoans, { appReq: { custId: Qzr.custDetails.userId } });
    if (!reply) return;
    try {
      gold.goldLoanDet = reply.Response.map(readDetails);
    } catch {
      await tell('PLQ-ERROR', 'Something went wrong while fetching the details');
      return;
    }
  }
  if (loansOf(collateral.collateralId)?.loans.length) openScreen('OGL_LoanClosures');
  else await tell('PLQ-INFO-001', 'No loan Accounts are available for this collateral');
}
