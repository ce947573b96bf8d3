import type { Nominated, OpenDeposit, OpeningAnswer, OpeningParameters } from '../../../bank/deposits.ts';
import type { Outcome } from '../../../kit/authorise/outcome.ts';
import { checkTerms } from '../../../kit/field/values.ts';
import { type NominationTexts, readNomination, startNomination } from '../../../kit/nominee/step.ts';
import { type OrderFlow, order, orderFlow, type Refused } from '../../../kit/order/order.ts';
import { endOfRefusal } from '../../../kit/order/refusal.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { momentText } from '../../../runtime/formats/days.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { ofPage } from '../../../shell/navigation/leaving.ts';
import { reopenPage } from '../../../shell/navigation/screens.ts';
import { fetchInterestRates } from './interestRates.ts';
import type { NewDeposit } from './opening.ts';
import type { Reports } from './reports.ts';
import { isWaiverOffered, readWaiver, startWaiver } from './waiver.ts';

interface Deposit<Draft, Request extends object> extends Pick<OrderFlow<Draft>, 'rows' | 'renew' | 'views'> {
  reports: Reports;
  parameters(): OpeningParameters;
  nominee: Omit<NominationTexts, 'without'>;
  /** What the customer reads if they haven't accepted the terms. */
  terms: string;
  service: OpenDeposit<Request>;
  request(draft: Draft, step: 'otp' | 'transaction'): NoInfer<Request>;
  titles: { success: string; failure: string };
  /** Unless given, a refusal with a reason is a result. */
  refused?: Refused;
  prepareForm: OrderFlow<Draft>['steps'][number];
  readForm: OrderFlow<Draft>['steps'][number];
  /** The bank's own check. */
  isAllowed: OrderFlow<Draft>['steps'][number];
}

const current = ofPage<{ begin(known: object, view: string): void }>();

/** The flow of opening a deposit, from its type to the result. Another try starts with the form as it was filled in. */
export function openingFlow<Draft extends NewDeposit, Request extends object>({
  reports,
  parameters,
  nominee,
  terms,
  rows,
  renew,
  views,
  ...deposit
}: Deposit<Draft, Request>) {
  const steps = [
    'type',
    deposit.prepareForm,
    startNomination,
    'form',
    deposit.readForm,
    deposit.isAllowed,
    {
      view: 'nominee',
      only: ({ account }: Draft) => account.isNomineeRequired === 'Y',
      async read() {
        const facility = typedIn('nomineeFacility');
        if (facility) reports.form(`nomination_facility_${facility === 'Y' ? 'yes' : 'no'}`);
        const nomination = await readNomination({ ...nominee, without: parameters().NoNomineeAvail });
        return nomination && { nomination };
      },
    },
    ({ offer }: Draft) => {
      if (isWaiverOffered(offer)) startWaiver(offer);
      return true;
    },
    {
      view: 'waiver',
      only: ({ offer }: Draft) => isWaiverOffered(offer),
      read() {
        const waiver = readWaiver();
        if (waiver) reports.form(waiver === 'Y' ? 'with_tds' : 'without_tds');
        return waiver && { waiver };
      },
    },
    ({ offer }: Draft) => reports.form(isWaiverOffered(offer) ? 'nominee_tds_proceed' : 'nominee_proceed'),
    'confirm',
    () => reports.form('confirmation_proceed'),
    () => checkTerms('terms', terms),
    order<Draft, Request, OpeningAnswer>(deposit.service, {
      request: deposit.request,
      titles: deposit.titles,
      sum: ({ amount }) => amount,
      kind: 'money',
      events: { submitted: reports.submitted, refused: reports.refused },
      refused: deposit.refused ?? endOfRefusal,
      keep: (answer, outcome) => keepOpened(reports, answer, outcome) as Partial<Draft>,
    }),
    'result',
  ] as OrderFlow<Draft>['steps'];
  const flow = orderFlow<Draft>({
    steps,
    rows,
    renew,
    again: 'form',
    views: {
      // Another type has other accounts and terms.
      form: { back: reopenPage },
      rates: { title: 'Interest rates' },
      nominee: { title: 'Nominee' },
      waiver: { title: 'Tax waiver' },
      ...views,
    },
  });
  current.value = flow;
  return flow;
}

/** Leads from the form to the interest rates. */
export async function showInterestRates(): Promise<void> {
  if (await fetchInterestRates()) current.value?.begin({}, 'rates');
}

function keepOpened(
  { panel }: Reports,
  { applnResponse, rdResponse }: OpeningAnswer,
  { verdict, isPartly }: Outcome,
): Partial<NewDeposit> {
  if (verdict === 'failure') return { isRefused: true };
  panel(isPartly ? 'success_nominee_fail' : verdict);
  const opened = applnResponse || rdResponse;
  return { opened, isUnnamed: isPartly };
}

/** The nominee and the tax in every order. An answer is left out if its question wasn't asked. */
export function nominationFields({ nomination, waiver = 'N' }: NewDeposit): Omit<Nominated, 'nominee'> {
  const nomineeFlag = nomination && (nomination.nominee ? 'Y' : 'N');
  return {
    nomineeFlag,
    tdsWaiverFlag: waiver,
    NoNomineeDec: nomination && (nomination.nominee ? 'No' : 'Yes'),
  };
}

/** Nominee and tax waiver, first as they were ordered, then as the bank has registered them. */
export function nominationRows(deposit: NewDeposit): Row[] {
  const { nomination, offer, waiver, opened, isUnnamed, isRefused } = deposit;
  if (isRefused) return [];
  const { WaivedFrom, WaivedTo } = offer.TDSWaiverRespone?.TDSWaiverConfDtls ?? {};
  const isWaived = isWaiverOffered(offer) && waiver === 'Y';
  const { tdsWaiverAvailed, tdsWaiverStatus, tdsWaiverStatusCode } = opened ?? {};
  const isFiled = isWaived && tdsWaiverAvailed === 'Y';
  const hasPeriod = opened ? isFiled : isWaived;
  return [
    ['Nominee', isUnnamed ? 'Not registered' : (nomination?.nominee?.name ?? 'No')],
    isWaiverOffered(offer) && [
      'Tax waiver',
      isFiled ? tdsWaiverStatus : isWaived ? 'Yes' : 'No',
      isFiled ? { verdict: tdsWaiverStatusCode === '1' ? 'bad' : 'good' } : {},
    ],
    hasPeriod && ['TDS waived from', momentText(WaivedFrom)],
    hasPeriod && ['TDS waived until', momentText(WaivedTo)],
  ];
}

publish(fernlight.app, { InterestRates: showInterestRates });
