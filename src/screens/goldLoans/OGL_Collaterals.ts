import { leavablePanel } from '../../kit/authorise/authorise.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { orderRoad } from '../../kit/order/order.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { isPositive } from '../../kit/rules/amountRules.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { askGoldLoans } from './shared/ask.ts';
import { confirmed, grams, numbersOf } from './shared/orders.ts';
import {
  type Collateral,
  type CollateralInfo,
  goldLoans,
  type LoanDetails,
  loansOf,
  readDetails,
} from './shared/records.ts';

const gold = goldLoans();

interface Release {
  collateral: Collateral;
}

export const { proceed, leave, backPressed } = orderRoad<Release>({
  steps: [
    'form',
    () => ({ collateral: gold.selectedCollteral }),
    'confirm',
    {
      flow: {
        alias: 'OGL COLLATERALS',
        service: 'OGLClosureServiceThreefactorAuth',
        names: ['LaunchAuthDiv', 'OGL_Collateral.validateCollateralClosureCB'],
      },
      request: ({ collateral: { collateralId, applnId } }) => ({
        // This one service wants its fields a level deeper.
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
    },
    'result',
  ],
  rows: ({ collateral }) => [
    ...numbersOf(collateral),
    ['Net weight', grams(collateral.netWeight)],
    ...daysOf(collateral),
    // Nothing is paid.
    ['Value', rupees(collateral.collateralValue)],
  ],
  exit: { screen: 'LandingPage' },
  views: { authorise: leavablePanel },
});

const daysOf = ({ startDate, endDate }: Collateral): Row[] => [
  ['Start date', momentText(startDate)],
  ['End date', momentText(endDate)],
];

export function OGL_Collaterals_Shown(): void {
  const { collateralAccounts, selectedCollteral } = gold;
  // Whoever comes back from a loan goes on with the gold that it is about.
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
    ...daysOf(collateral),
  ]);
}

/** Opens a new loan, once it is known how much the bank lends. */
export async function AvaliableAmount(): Promise<void> {
  const { selectedCollteral: collateral } = gold;
  if (!collateral) return;
  if (!isPositive(collateral.loanavailableAmount ?? '')) {
    const answer = await askGoldLoans(
      'OGL_FetchCollatInfo',
      { collateralId: collateral.collateralId },
      (info: CollateralInfo) => ({ info, isEnough: isPositive(info.availableAmt) }),
    );
    if (!answer) return;
    collateral.additionalInfo = answer.info;
    if (!answer.isEnough) {
      await tell(
        'PLQ-INFO-001',
        'You are not eligible to avail a new as you dont have sufficient avaliable balance for this collateral',
      );
      return;
    }
    collateral.loanavailableAmount = answer.info.availableAmt;
  }
  fernlight.util.launchScreen('OGL_LoanAvailment', 9);
}

/** Opens the loans against this gold. They are fetched for all of it at once. */
export async function CollateralLoans(): Promise<void> {
  const { selectedCollteral: collateral } = gold;
  if (!collateral) return;
  if (gold.goldLoanDet.length === 0 && Number(collateral.activeLoans) > 0) {
    const found = await askGoldLoans(
      'OGL_BalanceEnquiry',
      { custId: Qzr.custDetails.userId },
      (details: LoanDetails[]) => details.map(readDetails),
    );
    if (!found) return;
    gold.goldLoanDet = found;
  }
  if (loansOf(collateral.collateralId)?.loans.length) fernlight.util.launchScreen('OGL_LoanClosures', 9);
  else await tell('PLQ-INFO-001', 'No loan Accounts are available for this collateral');
}
