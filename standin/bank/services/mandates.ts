import {
  cancelMandate,
  fetchCancelledMandates,
  fetchMandates,
  type Mandate,
} from '../../../src/bank/mandates.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

const firstMandates = [
  {
    PROCESS_TYPE: 'Life insurance premium',
    MANDATE_TYPE: 'CREATE',
    UMRN: 'MAVR7021503260014',
    TRNM_ID: 'M1004512',
    FREQUENCY: 'Monthly',
    AMOUNT: '1250.00',
  },
  {
    PROCESS_TYPE: 'Mutual fund instalment',
    MANDATE_TYPE: 'CREATE',
    UMRN: 'MAVR7021907250308',
    TRNM_ID: 'M1004780',
    FREQUENCY: 'Quarterly',
    AMOUNT: '5000.00',
  },
];

/** One for each of the customer's first savings accounts. */
const mandates = perPhone(({ ledger }): Record<'active' | 'cancelled', Mandate[]> => {
  const savings = ledger.filter(({ kind }) => kind === 'SB').slice(0, firstMandates.length);
  const active = savings.map(({ number }, nth) => ({
    ...firstMandates[nth],
    CORPORATE_ACCT_NUMBER: number,
  }));
  return { active, cancelled: [] };
});

const ok = { status: 'success', statusCode: '0' };

export const searchable: Searchable[] = [
  {
    name: 'Companies that can debit your account',
    action: 'NPCIMandateManagement',
    words: 'nach, mandate, autopay, e-mandate, auto debit, subscription',
  },
];

export const services: Services = {
  'PostLoginWorkflowWrapper SXE_NXH_MXE_IXT': answers(fetchMandates, (_request, phone) => ({
    NPCIInitRes: { ...ok, response: { CUSTOMERS: mandates(phone).active } },
  })),
  NPCIViewCancelledMandateService: answers(fetchCancelledMandates, (_request, phone) => ({
    NPCICancelMandateRes: { ...ok, CUSTOMERS: mandates(phone).cancelled },
  })),
  NPCIMandateThreeFactorAuth: authorised(cancelMandate, ({ Request }, phone) => {
    const { active, cancelled } = mandates(phone);
    const index = active.findIndex(({ UMRN }) => UMRN === Request.UMRN);
    if (index < 0)
      return {
        applnResponse: {
          status: 'failure',
          statusCode: '1',
          errorCode: 'VYL-ACTIONS-INFO',
          errorMessage: 'There is no such mandate.',
        },
      };
    const { TRNM_ID, CORPORATE_ACCT_NUMBER, PROCESS_TYPE, MANDATE_TYPE } = active[index];
    agree(Request, { TRNM_ID, CORPORATE_ACCT_NUMBER, PROCESS_TYPE, MANDATE_TYPE });
    const ExternalReferenceNo = `NM${7701 + cancelled.length}`;
    cancelled.unshift({ ...active[index], ExternalRefNo: ExternalReferenceNo });
    active.splice(index, 1);
    return { applnResponse: { ...ok, ExternalReferenceNo } };
  }),
};
