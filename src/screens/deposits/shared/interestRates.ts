import { fetchRates } from '../../../bank/deposits.ts';
import { fillList } from '../../../kit/list/list.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { callEnvelope } from '../../../shell/requests/envelope.ts';

/** The bank's titles of the tables, by the lists that show them. */
const titles: Record<ElementId, string> = {
  domesticRates: 'DOMESTIC',
  flexiRates: 'FLEXI-TD',
  nonResidentRates: 'NRE DEPOSITS',
  seniorRates: 'SR CITIZEN',
};

/** Fills an `InterestRates`. Returns false after telling the customer why there are none. */
export async function fetchInterestRates(): Promise<boolean> {
  const request = callEnvelope('0007', { rateintdy: '123', Module: '1', keyword: 'ratedeptype' });
  const reply = await callBank(fetchRates, request);
  if (!reply) return false;
  const tables = reply.DepositInterestRate ?? [];
  if (tables.length === 0) {
    await tell('PLQ-ERROR', 'No information found.');
    return false;
  }
  for (const [list, title] of Object.entries(titles)) {
    const last = tables.filter(({ InterestRateTitle }) => InterestRateTitle === title).at(-1);
    const rates = last?.InterestRate ?? [];
    fillList(list, rates);
    showIf(rates.length > 0, `fgp_${list}_main`);
    showIf(rates.length === 0, `${list}None`);
  }
  return true;
}
