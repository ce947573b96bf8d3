/*
 * Runs the screen of pledged gold: it paints the details of the chosen record, starts new loans,
 * opens the loans against it and releases it. The list arrives through pledgedGold, and a new
 * choice is written back there together with the list. The two loan screens are opened through
 * newGoldLoan and goldLoans, and the record they get carries what the bank has answered so far.
 * Releasing is an order flow of its own, which reads the chosen record after the form step.
 */
import { fetchCollateralInfo, fetchGoldLoans, type GoldLoan, releaseGold } from '../../bank/goldLoans.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { isPositive } from '../../kit/rules/amountRules.ts';
import { readInnerAnswer } from '../../runtime/server/usualForms.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { Collaterals } from './entries.ts';
import { confirmed, daysOf, grams, numbersOf } from './shared/orders.ts';
import { type Collateral, goldLoans, newGoldLoan, pledgedGold } from './shared/screens.ts';

/**
 * Read while the module loads, so the gold must have been handed over before this code runs. On a
 * first visit chosen is absent, because Collaterals opens the screen with the gold alone.
 */
const { gold, chosen } = pledgedGold.given();

interface Release {
  collateral: Collateral;
}

/**
 * The object made by the second step is what the later ones work on: both the request and the rows
 * read the collateral from it.
 */
export const { proceed, leave, backPressed } = orderFlow<Release>({
  steps: [
    'form',
    () => ({ collateral: chosenRecord<Collateral>('collateral') }),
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
      seenIn: ['your pledged gold', Collaterals],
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
  views: { confirm: { title: 'Release this gold' } },
  panelBack: 'close',
});

export function OGL_Collaterals_Shown(): void {
  // indexOf compares by identity, so chosen has to be one of the objects in gold and not a copy of
  // it. If the second of three was chosen, start is 1; on a first visit it is 0.
  const start = chosen ? gold.indexOf(chosen) : 0;
  offerRecords('collateral', gold, { start, changed: choose });
  // With an empty list gold[0] would be undefined, and choose would fail on reading its fields.
  if (gold.length > 0) choose(gold[start]);
}

function choose(collateral: Collateral): void {
  // The whole list is kept along with the choice, because the screen needs both when it opens
  // again.
  pledgedGold.keep({ gold, chosen: collateral });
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
  const collateral = chosenRecord<Collateral>('collateral');
  if (!collateral) return;
  // The bank is asked only while the record has no positive amount. One that CollateralLoans has
  // left there goes straight on to the new loan.
  if (!isPositive(collateral.loanavailableAmount ?? '')) {
    const { collateralId } = collateral;
    const reply = await callBank(fetchCollateralInfo, { appReq: { collateralId } });
    if (!reply) return;
    const { Response: info } = reply;
    // Stored before the check below, so that the record carries it to the new loan, where the
    // confirmation shows the existing loans and the outstanding amount from it.
    collateral.additionalInfo = info;
    if (!isPositive(info.availableAmt)) {
      await tell(
        'PLQ-INFO-001',
        'You are not eligible to avail a new as you dont have sufficient avaliable balance for this collateral',
      );
      return;
    }
    // The loan form takes its upper limit from this field, so it must be set before the screen
    // opens.
    collateral.loanavailableAmount = info.availableAmt;
  }
  newGoldLoan.open(collateral);
}

/** Opens the loans against this gold. The customer may have repaid some elsewhere, so they are fetched each time. */
export async function CollateralLoans(): Promise<void> {
  const collateral = chosenRecord<Collateral>('collateral');
  if (!collateral) return;
  let loans: GoldLoan[] = [];
  // A missing or unreadable count becomes NaN, which is not greater than 0. Such gold ends at the
  // message below without a request.
  if (Number(collateral.activeLoans) > 0) {
    const reply = await callBank(fetchGoldLoans, { appReq: { custId: Qzr.custDetails.userId } });
    if (!reply) return;
    // The request names only the customer, so the answer can cover other gold too. The last entry
    // for this gold counts, and details is undefined if there is none.
    const details = reply.Response.filter((one) => one.collateralId === collateral.collateralId).at(-1);
    try {
      // The loans are a text inside the answer, holding either one loan or a list. Wrapping and
      // flattening makes a list of both: a single loan A becomes [A], and [A, B] goes through [[A,
      // B]] back to [A, B]. Without details the result is an empty list.
      loans = [readInnerAnswer<GoldLoan | GoldLoan[]>(details?.jewelDetails || '[]')].flat();
    } catch {
      await tell('PLQ-ERROR', 'Something went wrong while fetching the details');
      return;
    }
    // Saves a request if the customer goes on to a new loan.
    collateral.loanavailableAmount = details?.availableAmt ?? collateral.loanavailableAmount;
  }
  // The closing screen is opened only with at least one loan.
  if (loans.length > 0) goldLoans.open({ collateral, loans });
  else await tell('PLQ-INFO-001', 'No loan Accounts are available for this collateral');
}
