import { allowsAutopay, type Biller, type BillerRegistration } from '../../../bank/billerRecords.ts';
import type { Addition, BillerChange, ChangeReply } from '../../../bank/registrations.ts';
import { preparePayers } from '../../../kit/accounts/chooser.ts';
import type { Outcome } from '../../../kit/authorise/outcome.ts';
import { collectParameters, type FilledParameter } from '../../../kit/billers/parameters.ts';
import { clearFields, fillField, fillKnown, isTicked, tick } from '../../../kit/field/values.ts';
import type { Refused } from '../../../kit/order/order.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { isAmount, isAtLeast, isAtMost, isPositive } from '../../../kit/rules/amountRules.ts';
import { readFields } from '../../../kit/rules/rules.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { momentText, readDay } from '../../../runtime/formats/days.ts';
import { show, showIf } from '../../../runtime/page/visibility.ts';
import { chosenAccount } from '../../../shell/accounts/chosenAccount.ts';
import { rupees, unsigned } from '../../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../../shell/amounts/moneySums.ts';
import { billDeskHeader } from '../../../shell/billers/aggregator.ts';
import { chosenRecord, setChosen } from '../../../shell/chosenRecord.ts';
import { tell } from '../../../shell/question.ts';
import { ids as billerFields } from './billerFieldIds.ts';
import { type BillerRules, billerForm } from './billerForm.ts';
import { registrationIds as ids } from './ids.ts';
import { parameterRows } from './parameterRows.ts';
import { customerNodes, isAutomatic } from './registrations.ts';

/** Bills below the limit are paid from the account. */
interface Autopay {
  limit: string;
  account: string;
}

/** For a payee who sends no bills. */
interface Schedule {
  start: string;
  end: string;
  frequency: string;
}

/** A biller that is being added to the customer's list, or its new terms. */
export interface NewRegistration {
  biller: Biller;
  parameters: FilledParameter[];
  nickname: string;
  autopay?: Autopay;
  schedule?: Schedule;
  /** The aggregator's ID for the biller, once it is registered. */
  billeraccountid?: string;
}

/** The behaviour of `RegistrationFields`. */
export function registrationForm(rules: Pick<BillerRules, 'from'> = {}) {
  const hasSwitch = () => document.getElementById(ids.isAutomatic) !== null;
  /** Without the switch, the page decides. */
  const isAutopay = () =>
    hasSwitch() ? isTicked(ids.isAutomatic) : document.getElementById(ids.autopay) !== null;

  /** The current registration, if the customer changes one. */
  let changed: BillerRegistration | undefined;

  const form = billerForm({
    ...rules,
    changed(biller) {
      fillField(ids.billerId, biller?.billerid);
      showIf(biller !== undefined, ids.billerId);
      fillField(ids.nickname);
      // The terms for one biller don't apply to the next.
      const isSame = biller !== undefined && biller.billerid === changed?.billerid;
      fillField(ids.limit, isSame ? unsigned(changed?.autopay_amount) : '');
      if (hasSwitch()) {
        showIf(allowsAutopay(biller), ids.autopay);
        if (!changed || (biller && !allowsAutopay(biller))) void setAutopay(false);
      }
      askDates();
    },
  });

  /** A payee sends no bills, so autopay goes by dates. */
  function askDates(): void {
    clearFields(ids.start, ids.end, ids.frequency);
    const biller = chosenRecord<Biller>(billerFields.biller);
    showIf(isAutopay() && biller?.biller_type === 'PAYEE', ids.schedule);
  }

  /** Switches autopay on or off. It stays off if there is no account to pay from. */
  async function setAutopay(isOn: boolean, terms?: BillerRegistration): Promise<void> {
    tick(ids.isAutomatic, isOn);
    fillField(ids.limit, unsigned(terms?.autopay_amount));
    showIf(isOn, ids.terms);
    askDates();
    if (!isOn) return;
    // A customer who already has autopay can change it, even if the biller accepts no new autopay.
    show(ids.autopay);
    // If the customer switches it off and on again, the account that pays now stays selected.
    const payer = changed?.payment_account?.account_number || undefined;
    await offerAccounts(() => void setAutopay(false), payer);
  }

  /** `refused` runs after telling the customer why there is no account; `kept` is the one that pays already. */
  async function offerAccounts(refused: () => void, kept?: string): Promise<void> {
    if (!kept && chosenAccount(ids.account)) return;
    await preparePayers(ids.account, { kept, refused });
  }

  /** Shows a registration with its current values. Returns false if the form has no room for it. */
  async function fillFrom(registration: BillerRegistration, biller: Biller): Promise<boolean> {
    changed = registration;
    if (!(await form.fill(biller, registration.authenticators))) return false;
    fillKnown(ids.nickname, registration.short_name);
    // An account selected for one biller isn't selected for the next.
    setChosen(document.getElementById(ids.account)!, undefined);
    await setAutopay(isAutomatic(registration), registration);
    return true;
  }

  function read(): NewRegistration | undefined {
    const filled = form.read();
    const named = readFields({
      nickname: [ids.nickname, [QzrPattern.alphaNumeric, 'Please enter the valid nickname.']],
    });
    // The limits are checked even if another field is wrong.
    const autopay = isAutopay() && readAutopay(chosenRecord<Biller>(billerFields.biller));
    const schedule = isShown(ids.schedule) && readSchedule();
    if (!filled || !named || autopay === undefined || schedule === undefined) return undefined;
    return {
      ...filled,
      nickname: named.nickname.toUpperCase(),
      autopay: autopay || undefined,
      schedule: schedule || undefined,
    };
  }

  return { fill: form.fill, fillFrom, setAutopay, offerAccounts, read };
}

const isShown = (id: ElementId) => document.getElementById(id)?.classList.contains('dispnone') === false;

function readAutopay(biller: Biller | undefined): Autopay | undefined {
  const method = biller?.allowed_payment_methods?.[0];
  const least = method?.min_limit || '1.00';
  const most = method?.max_limit || '100000.00';
  const account = chosenAccount(ids.account)?.AccountNo;
  const typed = readFields({
    limit: [
      ids.limit,
      [Boolean, 'Please enter the Amount value.'],
      [isAmount, 'Please enter the Amount limit.'],
      [isAtMost(most), `Please enter the valid Amount limit within Rs.${unsigned(most)}`],
      [isAtLeast(least), `Please enter the Amount limit above Rs.${unsigned(least)}`],
      [isPositive, 'Please enter the valid Amount limit.'],
    ],
  });
  return typed && account ? { ...typed, account } : undefined;
}

const readSchedule = (): Schedule | undefined =>
  readFields({
    start: [ids.start, [Boolean, 'Please Select the Start Date']],
    end: [ids.end, [Boolean, 'Please Select the End Date']],
    frequency: [ids.frequency, [Boolean, 'Please Select the Frequency']],
  });

/** The registration's rows for its confirmation and its result. */
export function newRegistrationRows(registration: NewRegistration): Row[] {
  const { biller, parameters, nickname, autopay, schedule, billeraccountid } = registration;
  return [
    billeraccountid !== undefined && ['Biller account ID', billeraccountid],
    ['Category', biller.biller_category],
    ['Biller', biller.biller_name],
    ['Biller Id', biller.billerid],
    ['Nickname', nickname],
    ...parameterRows(parameters),
    schedule !== undefined && ['Start date', momentText(schedule.start)],
    schedule !== undefined && ['End date', momentText(schedule.end)],
    schedule !== undefined && ['Frequency', schedule.frequency],
    autopay !== undefined && ['Auto pay', 'Enabled'],
    autopay !== undefined && ['Pay from', autopay.account],
    autopay !== undefined && ['Amount limit', rupees(autopay.limit)],
  ];
}

const sentDay = (text: string): string => {
  const date = readDay(text);
  return date ? writeDate(date, 'dd-MM-yyyy') : text;
};

/** Billers with autopay; `none` is what the customer reads about a category without any. */
export const automaticBillers = (none: string) => ({
  categories: () => gAutoPayBillerCategory,
  billers: (category: string) =>
    gBillerList.filter(
      (biller) =>
        biller.biller_category === category &&
        !['PAYEE', 'BOTH'].includes(biller.biller_type ?? '') &&
        allowsAutopay(biller),
    ),
  none,
});

function autopayNodes({ biller, autopay, schedule }: NewRegistration): object {
  if (!autopay) return {};
  return {
    autopay_amount: plainAmount(hundredths(autopay.limit)),
    autopay_status: 'Y',
    payment_account: { account_number: autopay.account, ifsc: '', payment_method: 'BankAccount' },
    currency: '356',
    ...(biller.biller_type === 'PAYEE' &&
      schedule && {
        autopay_start_date: sentDay(schedule.start),
        autopay_end_date: sentDay(schedule.end),
        frequency: schedule.frequency,
      }),
  };
}

/** The body of a request about a registration, with its members in order. */
const bodyOf = (registration: NewRegistration, terms: object) => ({
  billerid: registration.biller.billerid,
  biller_category: registration.biller.biller_category,
  ...terms,
  short_name: registration.nickname,
  authenticators: collectParameters(registration.parameters),
  ...customerNodes(),
});

export const additionRequest = (registration: NewRegistration): Addition => ({
  Request: {
    BillDeskReqHeader: billDeskHeader(),
    BillDeskReqBody: bodyOf(registration, autopayNodes(registration)),
    ActionType: registration.autopay ? 'ADDBILLER_AUTOPAY' : 'ADDBILLER',
  },
});

export function billerChangeRequest(registration: NewRegistration): BillerChange {
  const { autopay, billeraccountid = '' } = registration;
  const payment_account = { account_number: '', ifsc: '', payment_method: 'BankAccount' };
  const off = { autopay_amount: '', autopay_status: 'N', payment_account, currency: '356' };
  return {
    Request: {
      BillDeskReqHeader: billDeskHeader(undefined, { billeraccountid }),
      BillDeskReqBody: bodyOf(registration, autopay ? autopayNodes(registration) : off),
      ActionType: 'MODIFIYBILLER',
    },
  };
}

/** The ID by which the aggregator knows the biller from now on. */
export const idOf = ({ applnResponse }: ChangeReply): string | undefined =>
  applnResponse?.BillDeskRes?.Response?.billeraccountid;

type AfterRefusal = Refused | (() => Promise<void>);

/**
 * What follows a refusal: the result says why. A customer who already has the biller reads so and starts again. A
 * refusal without a reason ends in a message, and as `unclear` says.
 */
export function afterRefusal(
  another: () => void,
  unclear: AfterRefusal = 'back',
): (outcome: Outcome) => AfterRefusal {
  return ({ reason }) => {
    const text = 'You have added this biller. Please delete the biller and add in Register Pay again';
    if (reason === 'Biller account already exists') return () => tell('PLQ-INFO-001', text).then(another);
    return reason ? 'result' : unclear;
  };
}
