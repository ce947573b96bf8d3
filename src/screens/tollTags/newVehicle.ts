/*
 * Orders a FASTag for a new vehicle, before or after a login, as one flow whose steps fill a
 * shared draft. `openNewVehicleForm` prepares the form. The reading steps then add what was typed
 * or chosen to the draft, and the steps between them ask the issuer or the bank and paint the next
 * view. `isBeforeLogin` settles, when the module loads, which delivery steps and which order step
 * the flow contains. `pictures` is kept beside the draft and has to be set by `openNewVehicleForm`
 * before any step uses it.
 */
import type { Verdict } from '../../bank/service.ts';
import {
  checkTagOrder,
  checkVehicle,
  orderTag,
  type PaidOrder,
  type TagOrder as TagRecord,
  technicalDifficulty,
  type VehicleClass,
} from '../../bank/tollTags.ts';
import type { Outcome } from '../../kit/authorise/outcome.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { checkTerms, fillChosen, fillField } from '../../kit/field/values.ts';
import { type OrderStep, order, orderFlow } from '../../kit/order/order.ts';
import { pick } from '../../kit/picker/picker.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { type FormField, readFields, showFault } from '../../kit/rules/rules.ts';
import { defineViews } from '../../kit/views/views.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { isBeforeLogin } from '../../runtime/server/mark.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { findAccounts } from '../../shell/accounts/debit.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import {
  fetchAddresses,
  readCourierOrBranch,
  readTagAddress,
  resetDelivery,
  type TagDelivery,
  takeBranch,
} from './delivery.ts';
import { getVehicleStatus } from './orderedVehicles.ts';
import { askTags, backToTagHome, tagCustomer, tagMobile, tagOrder, visitor } from './shared/channel.ts';
import { isCompany } from './shared/customer.ts';
import { type GatewayReport, payOnGateway } from './shared/gateway.ts';
import { offerTagPayers } from './shared/payingAccount.ts';
import { defineTagPictures, type TagPictures, vehicleOf, vehiclePictures } from './shared/pictures.ts';
import { newVehicle } from './shared/screens.ts';
import { vehicleClasses } from './shared/vehicleClasses.ts';

export { checkAddressCheckBox } from './delivery.ts';
export { askTagId, getVehicleStatus, submitVehicleStatus } from './orderedVehicles.ts';
export { viewTermsAndConditions } from './shared/terms.ts';

const isPlain = (text: string) => QzrPattern.alphaNumericNoSpace.test(text);
/** The form may offer the customer's own number. If that is from abroad, it is longer than what they could type. */
const isMobile = (text: string) => QzrPattern.phone.test(text) || text === tagMobile({ keepsDialCode: true });

/**
 * The keys are also the names used in the bank's record: `tagRecordOf` copies them into it
 * unchanged. Renaming a key changes the request, and a further key would be sent along too.
 */
const fields = {
  VEHICLENUMBER: vehicleField('addVehicle_vehicleNoInput', 'Vehicle Number', isPlain),
  CHASSISNUMBER: vehicleField('addVehicle_chassisNoInput', 'Chassis Number', isPlain),
  ENGINENUMBER: vehicleField('addVehicle_engineNoInput', 'Engine Number', isPlain),
  RCNUMBER: vehicleField('addVehicle_rcNoInput', 'RC Number', isPlain),
  REGISTRATIONLOCATION: vehicleField('addVehicle_regLocInput', 'Vehicle Registration Location', (text) =>
    QzrPattern.alphabeticWithSpace.test(text),
  ),
  ALTERNATEMOBILENO: vehicleField('addVehicle_altMobNoInput', 'Alternate Mobile Number', isMobile),
};

/**
 * `fields` calls this while the module loads, which works above the declaration only because
 * function declarations are hoisted. `Boolean` is the test for an empty text: '' fails it, while
 * '0' passes.
 */
function vehicleField(id: ElementId, name: string, isRight: (text: string) => boolean): FormField {
  return [id, [Boolean, `Please enter ${name}`], [isRight, `Please enter a valid ${name}`]];
}

type VehicleForm = Record<keyof typeof fields, string>;

/**
 * The flow's draft, filled in stages: `readVehicle` gives the vehicle, its class and its use,
 * `readPayment` the account, the delivery steps the inherited part, and the order step the verdict
 * with its references.
 */
interface TagOrder extends TagDelivery {
  vehicle: VehicleForm;
  /**
   * The whole record and not just its ID, because the prices and the total are worked out from it
   * again for the rows and the request.
   */
  kind: VehicleClass;
  /** "1" for a commercial vehicle, else "2". */
  use: string;
  /**
   * Both are empty if no account was chosen. The kind is the account's `Flg` and goes out as
   * `fromSolId`.
   */
  account: string;
  accountKind: string;
  /**
   * Missing until the order step has an outcome. `leaveOrder` chooses the way out by it.
   */
  verdict?: Verdict;
  /** The payment's references with the gateway and the issuer. */
  paymentId?: string;
  paymentReference?: string;
}

/**
 * Going back from the result depends on the verdict, so that view has `leaveOrder`, where the form
 * and the list of ordered tags simply leave the screen.
 */
const views = defineViews({
  form: { back: leaveScreen },
  vehicle: {},
  payment: {},
  delivery: {},
  confirm: { title: 'Confirm' },
  result: { header: false, back: leaveOrder },
  ordered: { title: 'View Vehicle Status', back: leaveScreen },
});

const seenIn: SeenIn = ['your ordered tags', showOrders];
const titles = {
  success: 'Vehicle Added Successfully',
  pending: 'Payment not confirmed yet',
  failure: 'Add Vehicle Failed',
};
const reasons: Partial<Record<Verdict, string>> = {
  success: 'Your FASTag has been ordered.',
  pending:
    "We don't know the outcome yet: no payment has been reported. Please check your ordered tags before you order again.",
  failure: technicalDifficulty,
};
/**
 * The text that came with the outcome wins. An empty one counts as none, and a verdict without an
 * entry in `reasons` gives undefined.
 */
const reasonOf = ({ verdict, reason }: Outcome) => reason || reasons[verdict];
const usual = { titles, kind: 'money', seenIn } as const;

const afterLogin: OrderStep<TagOrder> = order(orderTag, {
  ...usual,
  // The wrapper for toll tag requests keeps the last one, and an MPIN must not be kept.
  request: (ordered: TagOrder) => (PinNo) => ({ FastTagReq: { ...envelopeOf(ordered), PinNo } }),
  // No references are kept after a login, so `paymentId` stays undefined and the rows have no
  // transaction ID.
  keep: (_answer, { verdict }) => ({ verdict }),
  // A pending order gets no reason from here, so `reasons.pending`, which speaks of an unreported
  // payment, appears only for gateway payments.
  result: (outcome) => (outcome.verdict === 'pending' ? {} : { reason: reasonOf(outcome) }),
});

const beforeLogin: OrderStep<TagOrder> = {
  ...usual,
  service: payOnGateway('pre_login_fastag_addvehicle'),
  // No PIN is added here: the customer has no login, and the payment is made on the gateway.
  request: (ordered) => tagOrder(envelopeOf(ordered)),
  keep: ({ transactionRefNo, transactionId }: GatewayReport, { verdict }) => ({
    verdict,
    paymentId: transactionRefNo,
    // The issuer has no transaction for a failed payment.
    paymentReference: verdict === 'failure' ? '' : transactionId,
  }),
  result: (outcome, { paymentReference }) => ({ reference: paymentReference, reason: reasonOf(outcome) }),
};

/**
 * The names are views, and the functions run between them. A reading step returns its part of the
 * draft, or undefined if the input isn't complete; the others answer whether the flow may go on.
 * `isAllowed` has to come before `afterLogin`, so that the bank's check precedes the order itself.
 */
const flow = orderFlow<TagOrder>({
  shared: views,
  steps: [
    'form',
    readVehicle,
    openVehicle,
    'vehicle',
    openPayment,
    'payment',
    readPayment,
    isBeforeLogin() ? resetDelivery : fetchAddresses,
    'delivery',
    isBeforeLogin() ? readCourierOrBranch : readTagAddress,
    ...(isBeforeLogin() ? ['confirm', beforeLogin] : [reportConfirmation, 'confirm', isAllowed, afterLogin]),
    'result',
  ],
  rows: ({ vehicle, kind, account, address, branch, paymentId }): Row[] => [
    ['Vehicle', vehicle.VEHICLENUMBER],
    !isBeforeLogin() && ['Pay from', account],
    branch ? ['Collect from', `${branch.NAME}, ${branch.ADDRESS}`] : ['Send to', address],
    paymentId !== undefined && ['Transaction ID', paymentId],
    ['Amount', rupees(totalOf(kind)), { total: true }],
  ],
  exit: leaveOrder,
  again: 'confirm',
});
export const { proceed, leave, backPressed } = flow;

/**
 * Undefined until `openNewVehicleForm` sets it, which it doesn't do when the screen opens with the
 * list of ordered tags.
 */
let pictures: TagPictures;
const chosenClass = () => chosenRecord<VehicleClass>('vehicleClass');

/** Opens the list of ordered tags instead of the form, if the customer asked for it. */
export function chooseFrontView(): void {
  // Anything given other than 'form' leads to the list. For example, `showOrders` opens the screen
  // with 'newOrder', whereas a screen opened with nothing counts as 'form'.
  if ((newVehicle().given() ?? 'form') !== 'form') views.show('ordered');
}

export async function openNewVehicleForm(): Promise<void> {
  // `chooseFrontView` must have run by now, because it decides which view is in front.
  if (views.front() === 'ordered') {
    await getVehicleStatus();
    return;
  }
  // The subject is a function because the draft has no vehicle yet when the form opens. It is read
  // when a picture needs it.
  pictures = defineTagPictures(vehiclePictures, {
    subject: () => vehicleOf(flow.draft.vehicle.VEHICLENUMBER),
    report: (step) => isBeforeLogin() && reportStep(`pre_login_fastag_addvehicle_${step}`),
  });
  if (isBeforeLogin()) fillField('addVehicle_altMobNoInput', tagMobile({ keepsDialCode: true }));
  // Only accounts of kind 'SB' count. Without one, the customer is told and leaves before any
  // vehicle class is fetched.
  if (!isBeforeLogin() && findAccounts({ kinds: ['SB'] }).length === 0) {
    await tell('PLQ-INFORMATION', 'A FASTag can only be ordered by customers with a savings account.');
    leaveScreen();
    return;
  }
  // Without an answer the list is empty, so `takeClass` gets undefined and shows no prices.
  // Otherwise the first class is chosen in advance.
  const classes = (await vehicleClasses.latest()) ?? [];
  takeClass(classes[0]);
  if (!isBeforeLogin()) await offerTagPayers(leaveScreen);
}

export async function showVehicleType(): Promise<void> {
  const classes = await vehicleClasses.latest();
  if (!classes) return;
  const chosen = await pick({
    title: 'Vehicle class',
    from: classes,
    show: (kind) => ({ title: kind.VEHICLECLASSNAME, detail: `${rupees(totalOf(kind))} in total` }),
  });
  // Closing the picker without a choice keeps the class chosen before.
  if (chosen) takeClass(chosen);
}

/**
 * Changes the field, the record behind it and the prices together. `chosenClass` reads that record
 * later, so a class set in another way would leave the prices out of step.
 */
function takeClass(kind: VehicleClass | undefined): void {
  fillChosen('vehicleClass', kind?.VEHICLECLASSNAME, kind);
  paintRows('classPrices', kind ? pricesOf(kind) : []);
}

const pricesOf = (kind: VehicleClass): Row[] => [
  ['Minimum recharge', rupees(kind.MININUMRECHARGEAMOUNT)],
  ['Security deposit', rupees(kind.SECURITYDEPOSIT)],
  ['Tag cost', rupees(kind.TAGCOST)],
];

/** The issuer counts only the whole rupees of each amount. */
function totalOf({ MININUMRECHARGEAMOUNT, SECURITYDEPOSIT, TAGCOST }: VehicleClass): string {
  // An amount that can't be read counts as 0, so it doesn't turn the sum into NaN. For '200',
  // '99.50' and '100', the hundredths are 20000, 9950 and 10000, which leaves 200, 99 and 100 and
  // a total of '399'.
  const whole = [MININUMRECHARGEAMOUNT, SECURITYDEPOSIT, TAGCOST].map((amount) =>
    Math.trunc((hundredths(amount) || 0) / 100),
  );
  return String(whole.reduce((sum, amount) => sum + amount, 0));
}

/** Marks everything that is wrong at once. */
function readVehicle(): Partial<TagOrder> | undefined {
  const kind = chosenClass();
  // Called with false too, which removes the mark of an earlier attempt. The fields are read even
  // if the class is missing, so that both kinds of fault show together.
  showFault('vehicleClass', !kind && 'Please choose a vehicle class.');
  const vehicle = readFields(fields);
  return kind && vehicle && { kind, vehicle, use: typedIn('commercialVehicle') };
}

/** Shows the vehicle if the issuer accepts it. Clears the pictures, because they must show that vehicle. */
async function openVehicle({ vehicle, kind, use }: TagOrder): Promise<boolean> {
  const { VEHICLENUMBER, CHASSISNUMBER, RCNUMBER, ENGINENUMBER } = vehicle;
  const asked = { VEHICLENUMBER, CHASSISNUMBER, RCNUMBER, VEHICLETYPE: '1', ENGINENUMBER } as const;
  // A refusal ends the step before anything is changed, so pictures already chosen stay.
  if (!(await askTags(checkVehicle, asked, { isAnonymous: true }))) return false;
  pictures.clear();
  paintRows('vehicleRows', [
    ['Vehicle', VEHICLENUMBER],
    ['Class', kind.VEHICLECLASSNAME],
    ['Chassis number', CHASSISNUMBER],
    ['Engine number', ENGINENUMBER],
    ['RC number', RCNUMBER],
    ['Registered in', vehicle.REGISTRATIONLOCATION],
    ['Commercial vehicle', use === '1' ? 'Yes' : 'No'],
    ['Alternate mobile number', vehicle.ALTERNATEMOBILENO],
  ]);
  return true;
}

function openPayment({ kind }: TagOrder): boolean {
  reportConfirmation();
  paintRows('priceRows', [...pricesOf(kind), ['Amount payable', rupees(totalOf(kind)), { total: true }]]);
  return true;
}

function readPayment(): Partial<TagOrder> | undefined {
  if (isBeforeLogin()) reportStep('pre_login_fastag_addvehicle_addrsubmit');
  // The terms come first: while they aren't accepted, the pictures aren't looked at.
  if (!checkTerms('terms', 'Please accept terms & conditions.') || !pictures.areSent()) return undefined;
  const account = chosenAccount('payingAccount');
  return { account: account?.AccountNo ?? '', accountKind: account?.Flg ?? '' };
}

/** The bank checks the order before it has its pictures and its address. */
async function isAllowed(ordered: TagOrder): Promise<boolean> {
  const withoutPictures = { RCBOOK_IMG: '', VEHICLE_IMG: '', RCBOOK_IMG_BACK: '' };
  // The order of the spreads matters. `tagRecordOf` fills in the picture names and puts the
  // address into PARAM1; the later keys replace them with empty names and '1'.
  const Request = { ...tagRecordOf(ordered), ...withoutPictures, PARAM1: '1' };
  // The PIN is empty because this runs before the step that asks for it.
  const checked = tagOrder({ ...envelopeOf(ordered), Request, PinNo: '' } as const);
  // Any reply lets the order go on; undefined stops it.
  return (await callBank(checkTagOrder, checked)) !== undefined;
}

/** The order as the bank takes it. */
function envelopeOf(ordered: TagOrder): PaidOrder<TagRecord> {
  return {
    custId: tagCustomer({ byRecord: true }).QZRCUSTOMERID,
    InterfaceId: 'FASTag_AddVehicle',
    ...(isBeforeLogin() && {
      MobileNo: visitor.mobileNo,
      CustomerType: isCompany() ? '1' : '0',
    }),
    ServiceName: 'FASTagAddNewVehicle',
    Request: tagRecordOf(ordered),
    TransactionId: '',
    fromSolId: ordered.accountKind,
  };
}

/** The order as the tag issuer takes it. */
function tagRecordOf({ vehicle, kind, use, account, address, branch }: TagOrder): TagRecord {
  const { MOBILENUMBER, QZRCUSTOMERID } = tagCustomer({ byRecord: true, keepsDialCode: true });
  // The alternate number is taken out and named separately below. The rest goes into the record
  // under the form's own keys.
  const { ALTERNATEMOBILENO, ...registration } = vehicle;
  return {
    MOBILENUMBER,
    QZRCUSTOMERID,
    VEHICLETYPE: '1',
    ...registration,
    VEHICLECLASS: kind.VEHICLECLASSID,
    COMMERCIALVEHICLETYPE: use,
    RCBOOK_IMG: pictures.nameOf('rcFront'),
    VEHICLE_IMG: pictures.nameOf('vehiclePhoto'),
    MINIRECHARGEAMOUNT: kind.MININUMRECHARGEAMOUNT,
    SECURITYDEPOSIT: kind.SECURITYDEPOSIT,
    TAGCOST: kind.TAGCOST,
    TOTALAMOUNT: totalOf(kind),
    ALTERNATEMOBILENO,
    DEBITEDACCOUNTNO: account,
    CBSTRANSACTIONID: '',
    ...(isBeforeLogin() && { BRANCHCODE: branch?.CODE ?? '' }),
    RCBOOK_IMG_BACK: pictures.nameOf('rcBack'),
    PARAM1: address,
    PARAM2: isBeforeLogin() ? '2' : '1',
    PARAM3: '1',
  };
}

/**
 * The branch must be kept before the flow proceeds, because the step after the delivery view reads
 * it.
 */
export function keepBranch(control: Element): void {
  takeBranch(control);
  void proceed();
}

/**
 * Returns true so that it can stand in the flow as a step of its own.
 */
function reportConfirmation(): boolean {
  if (isBeforeLogin()) reportStep('pre_login_fastag_addvehicle_confirm');
  else reportTap('fasttag_add_vehicle_confirm');
  return true;
}

/**
 * Opens this same screen with 'newOrder'. That makes `chooseFrontView` show the list, and
 * `leaveScreen` go to the tag home instead of back to the finished order.
 */
export function showOrders(): void {
  newVehicle().open('newOrder');
}

/**
 * An unknown outcome leads to the ordered tags, where it can be looked up. A failure, or leaving
 * before there is a verdict, goes the way of `leaveScreen`.
 */
function leaveOrder(): void {
  const { verdict } = flow.draft;
  if (verdict === 'pending') showOrders();
  else if (verdict === 'success') backToTagHome();
  else leaveScreen();
}

function leaveScreen(): void {
  if (newVehicle().given() === 'newOrder') backToTagHome();
  else leaveTo();
}
