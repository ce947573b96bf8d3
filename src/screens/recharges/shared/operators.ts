import { type Detected, findOperator, listPlans, type Plan } from '../../../bank/recharges.ts';
import type { ListChoice } from '../../../kit/picker/growingList.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import { billDeskHeader } from '../../../shell/billers/aggregator.ts';
import { callBank } from '../../../shell/requests/callBank.ts';

/** Finds the operator of a mobile number. In the background, the customer isn't told if that fails. */
export async function detectOperator(
  number: string,
  { background }: { background: boolean },
): Promise<Detected | undefined> {
  const request = { BillDeskReqHeader: billDeskHeader({ operatorseriesid: number.slice(0, 5) }) };
  const reply = await callBank(findOperator, request, { keepRequestKey: true, background });
  return reply?.BillDeskRes?.Response;
}

/** The plans of an operator in a circle, in the order to show them. The categories keep the operator's order. */
export async function fetchPlans(billerid: string, circle: string): Promise<Plan[] | undefined> {
  const header = billDeskHeader({ billerid, circle_name: circle.replaceAll(' ', '+') });
  const request = { BillDeskReqHeader: { ...header, sourceid: 'QZR01' } };
  const reply = await callBank(listPlans, request);
  if (!reply) return undefined;
  const plans = reply.BillDeskRes?.Response ?? [];
  const place = (one?: string, other?: string) => Number(one) - Number(other) || 0;
  const categories = new Set(plans.map(({ plan_category_name }) => plan_category_name));
  return [...categories].flatMap((name) =>
    plans
      .filter(({ plan_category_name }) => plan_category_name === name)
      .sort((one, other) => place(one.cat_seq, other.cat_seq) || place(one.plan_seq, other.plan_seq)),
  );
}

const known = (text = '', unit = ''): string => (text === '' || text === 'NA' ? 'NA' : `${unit}${text}`);

/** A plan as the customer reads it. */
export function planChoice({ amount, plan_description, talktime, plan_validity }: Plan): ListChoice {
  const lines = [
    plan_description,
    `Talktime: ${known(talktime, 'Rs.')}`,
    `Plan Validity: ${known(plan_validity)}`,
  ];
  return { title: rupees(amount), detail: lines.filter(Boolean).join('\n') };
}
