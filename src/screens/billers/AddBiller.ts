/*
 * Registers a biller chosen from the older billers' list, going from the form straight to the
 * order and its result, with no step to confirm. The list is fetched once into a variable of the
 * module, and the form's categories and billers are both derived from it. The form's answers
 * become numbered references in the request, and the id in the bank's answer becomes the only row
 * of the result.
 */
import type { Biller } from '../../bank/billerRecords.ts';
import { addOwnBiller } from '../../bank/registrations.ts';
import type { RequestOf } from '../../bank/service.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { fetchOlderBillers, lifeInsurance } from './olderBillers.ts';
import { type NewRegistration, registrationForm } from './shared/registrationForm.ts';
import { seenInBillers } from './shared/registrations.ts';

let billers: Biller[] = [];

const form = registrationForm({
  from: {
    // Duplicate categories collapse in the set, and an empty list gives undefined instead of an
    // empty array.
    async categories() {
      // They may not have arrived when the screen opened.
      if (billers.length === 0) billers = await fetchOlderBillers();
      const names = new Set(billers.map(({ biller_category }) => biller_category));
      return names.size > 0 ? [...names] : undefined;
    },
    billers: (category) => billers.filter(({ biller_category }) => biller_category === category),
    none: 'Service unavailable',
  },
});

export const { proceed, leave, backPressed } = orderFlow<NewRegistration>({
  steps: [
    'form',
    form.read,
    order(addOwnBiller, {
      request,
      keep: ({ BillerResp }) => ({ billeraccountid: BillerResp?.billerAccountId }),
      titles: { success: 'Successful', failure: 'Failure' },
      // Reads the id that keep has just taken from the answer.
      result: (_outcome, { billeraccountid }) => ({
        reference: '',
        rows: [['Biller Id.:-', billeraccountid]],
      }),
      kind: 'change',
      seenIn: seenInBillers,
    }),
    'result',
  ],
  rows: () => [],
  exit: { screen: 'ManageBillers' },
});

function request({
  biller: { billerid },
  parameters,
  nickname,
}: NewRegistration): RequestOf<typeof addOwnBiller> {
  // The position of a parameter decides its AuthRef number, so the order must be kept. For
  // lifeInsurance, 'P' goes in fourth: a, b, c, d become AuthRef1 to AuthRef3 = a, b, c, then
  // AuthRef4 = P and AuthRef5 = d.
  const values = parameters.map(({ value }) => value);
  if (billerid === lifeInsurance) values.splice(3, 0, 'P');
  return {
    Biller: {
      userId: Qzr.custDetails.custId,
      customerId: '',
      billerId: billerid,
      shortName: nickname,
      ...Object.fromEntries(values.map((value, index) => [`AuthRef${index + 1}`, value])),
    },
  };
}

export async function load_AddBiller(): Promise<void> {
  billers = await fetchOlderBillers();
  // An empty list has no first biller to begin with, so the form stays unfilled.
  if (billers.length > 0) await form.fill(billers[0]);
}

export function instantBillPayment(): void {
  openScreen('InstantBillPayment');
}
