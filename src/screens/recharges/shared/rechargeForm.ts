import type { Biller, BillerRow } from '../../../bank/billerRecords.ts';
import type { Detected, Plan } from '../../../bank/recharges.ts';
import { showNetworkMark } from '../../../kit/billers/networkMark.ts';
import { suitField } from '../../../kit/billers/parameters.ts';
import { clearFields, fillChosen, fillField } from '../../../kit/field/values.ts';
import { pickContactNumber } from '../../../kit/picker/contactNumber.ts';
import { pick } from '../../../kit/picker/picker.ts';
import { type FormField, readFields, showFault } from '../../../kit/rules/rules.ts';
import { showTab } from '../../../kit/tabs/tabs.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { setText, typedIn } from '../../../runtime/page/text.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { unsigned } from '../../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../../shell/amounts/moneySums.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { billersOf, fetchBiller, fetchBillers } from '../../../shell/billers/master.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { chosenRecord } from '../../../shell/chosenRecord.ts';
import { ofPage } from '../../../shell/navigation/leaving.ts';
import { amountField, type InForm, needsCircle, numberField, sellsPlansOnly } from './checks.ts';
import { circleField, rechargeFields } from './ids.ts';
import { detectOperator, fetchPlans, planChoice } from './operators.ts';
import { type Circle, numberLabels, type RechargeEntry, type RechargeKind } from './record.ts';

/** What differs between a recharge after a login and one without. */
interface Manner {
  /** The amount stays when a number brings up its operator. */
  keepsAmount: boolean;
  /** Whether a DTH number must match its operator's rule, or only be a number. */
  followsOperator: boolean;
  /** What the bank's records call the requests for the DTH operators, and for a mobile operator. */
  callIds: { operators: string; operator: string };
  /** Reported when the customer chooses an operator, and when they ask for plans. */
  events: { operator?: [screen: string, event: string]; plans?: [screen: string, event: string] };
}

/** A recharge that is known already, such as a favourite. */
interface Known {
  kind: RechargeKind;
  operatorId: string;
  number: string;
  amount: string;
}

/** The search for the operator of a mobile number. */
interface Lookup {
  number: string;
  /** From the bank, or from an earlier recharge, which doesn't know the circle. */
  found?: Pick<Detected, 'billerid'> & Partial<Detected>;
  /** Ends when the form shows the operator. */
  done?: Promise<void>;
}

const categories: Record<RechargeKind, string> = { mobile: 'Mobile Prepaid', television: 'DTH' };

const ownCircle: FormField = [circleField, [Boolean, 'Please select circle name.']];

/** The form that the controls of the page belong to. */
const current =
  ofPage<
    Record<
      'changeTab' | 'chooseOperator' | 'findOperator' | 'chooseContact' | 'chooseCircle' | 'choosePlan',
      () => unknown
    >
  >();

/** The behaviour of a `RechargeFields`. */
export function rechargeForm({ keepsAmount, followsOperator, callIds, events }: Manner) {
  let kind: RechargeKind = 'mobile';
  let lookup: Lookup = { number: '' };
  /** The first digits of the number that the customer has selected the operator for. */
  let chosenFor: string | undefined;
  /** Taken from the operator in the form. */
  let plan: Plan | undefined;

  const operatorOf = (tab: RechargeKind) => chosenRecord<Biller>(rechargeFields[tab].operator);
  /** Customers keep their number when they change to another operator, so the bank may name the former one. */
  const isChosen = (): boolean =>
    operatorOf('mobile') !== undefined && chosenFor !== undefined && lookup.number.startsWith(chosenFor);
  const inForm = (): InForm => ({ kind, operator: operatorOf(kind), followsOperator });

  /** Returns undefined after telling the customer that there is none. */
  function checkedOperator(): Biller | undefined {
    const operator = operatorOf(kind);
    showFault(rechargeFields[kind].operator, !operator && 'Please select operator name.');
    return operator;
  }

  /** Sets the operator, and clears what was selected from another one. */
  function setOperator(operator: Biller | undefined): void {
    const { operator: field, amount, number } = rechargeFields[kind];
    if (chosenRecord<Biller>(field)?.billerid !== operator?.billerid) {
      dropPlan();
      setCircle(undefined);
    }
    fillChosen(field, operator?.biller_name, operator);
    showNetworkMark(operator);
    if (kind === 'mobile') {
      showIf(operator !== undefined && needsCircle(operator), circleField);
      const amountField = document.getElementById(amount) as HTMLInputElement;
      amountField.disabled = operator !== undefined && sellsPlansOnly(operator);
      if (amountField.disabled && !plan) fillField(amount);
    } else if (followsOperator) followRule(number, operator);
  }

  /** The plan, unless the customer has typed another amount since. */
  const planToBuy = () =>
    hundredths(typedIn(rechargeFields.mobile.amount)) === hundredths(plan?.amount) ? plan : undefined;

  /** Drops the plan with its price, but keeps another amount. */
  function dropPlan(): void {
    if (planToBuy()) fillField(rechargeFields.mobile.amount);
    plan = undefined;
  }

  const setCircle = (circle?: Circle) => fillChosen(circleField, circle?.name, circle);

  function changeTab(): void {
    // Comes first, as it clears operator and circle of the tab that is left.
    empty();
    kind = kind === 'mobile' ? 'television' : 'mobile';
  }

  function empty(): void {
    lookup = { number: '' };
    chosenFor = undefined;
    for (const { number, amount } of Object.values(rechargeFields)) clearFields(number, amount);
    setOperator(undefined);
  }

  /** The operators of the selected tab. They are fetched once. */
  async function listOperators(background = false): Promise<BillerRow[] | undefined> {
    const category = categories[kind];
    const known = billersOf(category);
    if (known.length > 0) return known;
    const callId = kind === 'mobile' ? category : `fernlight.app.${callIds.operators}`;
    return (await fetchBillers(category, { callId, background }))?.items;
  }

  function fetchOperator(id: string, background = false): Promise<Biller | undefined> {
    const chosen = kind === 'mobile' ? callIds.operator : 'CategoryofBillerinstachangeDTH';
    const next = background ? 'CategoryofBillerinstachangeAuto' : chosen;
    return fetchBiller(id, categories[kind], { callId: `fernlight.app.${next}`, background });
  }

  async function chooseOperator(): Promise<void> {
    const rows = await listOperators();
    if (!rows) return;
    const show = ({ BILLERNAME: title, BILLERIMG: picture }: BillerRow) =>
      ({ title, picture, icon: kind === 'mobile' ? 'recharge' : 'television' }) as const;
    const row = await pick({ title: 'Choose an operator', from: rows, show, search: 'Search operators' });
    if (!row) return;
    if (events.operator) reportStep(...events.operator);
    const operator = await fetchOperator(row.BILLERID);
    if (!operator) return;
    if (kind === 'television' && !followsOperator) {
      clearFields(rechargeFields.television.number, rechargeFields.television.amount);
    }
    chosenFor = typedIn(rechargeFields.mobile.number).slice(0, 5);
    setOperator(operator);
  }

  /** The tenth digit completes the number, so that the bank can find its operator. */
  function findOperator(): void {
    const number = typedIn(rechargeFields.mobile.number);
    if (number === lookup.number) return;
    // The plan belongs to the circle of the earlier number.
    dropPlan();
    // Another number may have another operator, even if the bank can't find it.
    const isFound = lookup.found?.billerid === operatorOf('mobile')?.billerid;
    if (isFound && !isChosen()) setOperator(undefined);
    lookup = { number };
    if (!QzrPattern.phone.test(number)) return;
    if (isChosen()) chosenFor = number.slice(0, 5);
    lookup.done = showOperator(lookup);
  }

  /** The customer carries on with the form. Nothing that they select or type by then is replaced. */
  async function showOperator(own: Lookup): Promise<void> {
    const { amount } = rechargeFields.mobile;
    const earlierAmount = typedIn(amount);
    const found = await detectOperator(own.number, { background: true });
    own.found = found;
    const isOver = () => own !== lookup || isChosen();
    if (isOver()) return;
    const rows = (found && (await listOperators(true))) ?? [];
    const isKnown = rows.some(({ BILLERID }) => BILLERID === found?.billerid);
    const operator = found && isKnown ? await fetchOperator(found.billerid, true) : undefined;
    if (isOver() || (isKnown && !operator)) return;
    if (operator && !keepsAmount && typedIn(amount) === earlierAmount) fillField(amount);
    setOperator(operator);
  }

  /** The next step needs the operator, unless the customer has selected one. */
  async function awaitOperator(): Promise<void> {
    if (lookup.done && !isChosen()) await busyWhile(lookup.done);
  }

  async function chooseContact(): Promise<void> {
    const number = await pickContactNumber();
    if (!number) return;
    fillField(rechargeFields.mobile.number, number);
    findOperator();
  }

  async function chooseCircle(): Promise<void> {
    const parameters = operatorOf('mobile')?.authenticators ?? [];
    const parameter = parameters.find(({ parameter_name }) => parameter_name === 'Circle');
    const circle = await pick({
      title: 'Choose a circle',
      from: parameter?.list_of_values ?? [],
      show: ({ name }) => ({ title: name }),
      search: 'Search circles',
    });
    if (!circle) return;
    // Every circle has plans of its own.
    if (circle.value !== chosenRecord<Circle>(circleField)?.value) dropPlan();
    setCircle(circle);
  }

  /**
   * The circle of a number whose operator the customer has selected may not be known yet. Returns undefined after telling
   * the customer why the bank can't say: that is not the same as no plans.
   */
  async function findCircle(): Promise<string | undefined> {
    if (lookup.done) await busyWhile(lookup.done);
    if (lookup.found?.circle_name) return lookup.found.circle_name;
    const found = await detectOperator(typedIn(rechargeFields.mobile.number), { background: false });
    return found && (found.circle_name ?? '');
  }

  async function choosePlan(): Promise<void> {
    if (events.plans) reportStep(...events.plans);
    await awaitOperator();
    const operator = checkedOperator();
    const typed = readFields({ number: numberField(inForm()), circle: ownCircle });
    if (!typed || !operator) return;
    const circle = needsCircle(operator) ? typed.circle : await findCircle();
    if (circle === undefined) return;
    const plans = circle ? await fetchPlans(operator.billerid, circle) : [];
    if (!plans) return;
    const chosen = await pick({
      title: 'Recharge Plans',
      from: plans,
      group: ({ plan_category_name }) => plan_category_name,
      show: planChoice,
      empty: 'No Plan Found',
    });
    if (!chosen || operatorOf('mobile') !== operator) return;
    plan = chosen;
    fillField(rechargeFields.mobile.amount, unsigned(chosen.amount));
  }

  /** Returns the recharge, or undefined after telling the customer what is wrong. */
  async function read(): Promise<RechargeEntry | undefined> {
    await awaitOperator();
    const operator = checkedOperator();
    const typed = readFields({
      number: numberField(inForm()),
      amount: amountField(inForm()),
      circle: ownCircle,
    });
    if (!typed || !operator) return undefined;
    return {
      kind,
      operator,
      number: typed.number,
      amount: plainAmount(hundredths(typed.amount)),
      circle: chosenRecord<Circle>(circleField),
      plan: planToBuy(),
    };
  }

  /** Shows a recharge with its operator. Without one, the customer has read why. */
  async function fill(known: Known): Promise<void> {
    kind = known.kind;
    showTab(rechargeFields[kind].tab);
    empty();
    // The number is shown even if the bank can't send its operator.
    fillField(rechargeFields[kind].number, known.number);
    const operator = await fetchOperator(known.operatorId);
    if (!operator) return;
    setOperator(operator);
    lookup = { number: known.number, found: { billerid: operator.billerid } };
    // If the operator sells plans only, the amount comes from a plan that may be gone.
    if (!sellsPlansOnly(operator)) fillField(rechargeFields[kind].amount, unsigned(known.amount));
  }

  current.value = { changeTab, chooseOperator, findOperator, chooseContact, chooseCircle, choosePlan };
  return { fill, read };
}

/** Gives the number the operator's own label, and the keyboard that suits it. */
function followRule(id: ElementId, operator: Biller | undefined): void {
  const [parameter] = operator?.authenticators ?? [];
  const label = parameter?.parameter_name ?? numberLabels.television;
  setText(`${id}_lbl`, label);
  const field = document.getElementById(id) as HTMLInputElement;
  field.dataset.most = label === 'Mobile Number' ? '10' : '20';
  suitField(field, parameter ?? { data_type: 'Numeric' });
  // A number that was wrong for one operator may be right for another.
  showFault(id);
}

/** What the controls of the form run. */
export const rechargeOperations = {
  changeRecharge: (): void => void current.value?.changeTab(),
  openOperators: (): void => void current.value?.chooseOperator(),
  findOperator: (): void => void current.value?.findOperator(),
  pickRechargeContact: (): void => void current.value?.chooseContact(),
  openCircles: (): void => void current.value?.chooseCircle(),
  openPlans: (): void => void current.value?.choosePlan(),
};

publish(fernlight.app, rechargeOperations);
