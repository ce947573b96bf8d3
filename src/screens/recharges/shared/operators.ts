import type { Choice } from '../../../kit/picker/growingList.ts';
import { rupees } from '../../../shell/amountTexts.ts';
import { askBillDesk, billDeskHeader, noAnswer } from '../../../shell/billers/aggregator.ts';
import { asList, type Notice } from '../../../shell/callBank.ts';
import type { Detected, Plan } from './record.ts';

/** Asks whose a mobile number is. A customer who gets no answer chooses the operator himself. */
export async function detectOperator(number: string): Promise<Detected | undefined> {
  const request = { BillDeskReqHeader: billDeskHeader({ operatorseriesid: number.slice(0, 5) }) };
  const reply = await askBillDesk<Detected>('DIZOperatorDetails', request, {
    callId: '',
    paint: true,
    keepRequestKey: true,
    silent: true,
    refusals: { reason: 'PLQ-INFO-001', missing: noAnswer },
  });
  return reply?.BillDeskRes?.Response;
}

const unavailable: Notice = ['PLQ-ERROR-001', 'Service unavailable'];

/** The plans of an operator in a circle, in the order in which they are shown. Their categories keep his own. */
export async function fetchPlans(billerid: string, circle: string): Promise<Plan[] | undefined> {
  const header = billDeskHeader({ billerid, circle_name: circle.replaceAll(' ', '+') });
  const reply = await askBillDesk<Plan[]>(
    'DIZRetreiveRechargePlans',
    { BillDeskReqHeader: { ...header, sourceid: 'QZR01' } },
    {
      callId: '',
      refusals: { missing: noAnswer },
      failure: { any: 'own text', withoutText: unavailable, network: unavailable },
    },
  );
  if (!reply) return undefined;
  const plans = asList<Plan>(reply.BillDeskRes?.Response);
  const place = (one?: string, other?: string) => Number(one) - Number(other) || 0;
  const categories = new Set(plans.map(({ plan_category_name }) => plan_category_name));
  return [...categories].flatMap((name) =>
    plans
      .filter(({ plan_category_name }) => plan_category_name === name)
      .sort((one, other) => place(one.cat_seq, other.cat_seq) || place(one.plan_seq, other.plan_seq)),
  );
}

const known = (text = '', unit = ''): string => (text === '' || text === 'NA' ? 'NA' : `${unit}${text}`);

/** What the customer reads of a plan. */
export function planChoice({ amount, plan_description, talktime, plan_validity }: Plan): Choice {
  const lines = [
    plan_description,
    `Talktime: ${known(talktime, 'Rs.')}`,
    `Plan Validity: ${known(plan_validity)}`,
  ];
  return { title: rupees(amount), detail: lines.filter(Boolean).join('\n') };
}
