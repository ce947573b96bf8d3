/*
 * Takes a consumer number of the electricity board and either opens the payment of its bill or
 * saves it as a biller. isAddition, set by the menu when it opens the form, makes the choice. For
 * a bill, payBill hands the number and region over, and the later steps aren't needed. For an
 * addition, the draft of the flow gathers nickname, number and region from readForm and the name
 * from confirmConsumer; the customer confirms these, and saveWithMpin checks the MPIN, fetches an
 * activation and sends the biller.
 */
import { boardKind, type NewBoardBiller, saveBoardBiller } from '../../bank/electricityBoard.ts';
import { type Activation, activationOf } from '../../bank/payees.ts';
import { type Answered, sendOrder } from '../../kit/authorise/sendOnce.ts';
import { askMpin } from '../../kit/mpinSheet/mpinSheet.ts';
import { type Carried, type Carrier, orderFlow } from '../../kit/order/order.ts';
import { paintResult } from '../../kit/result/result.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { type Rule, readFields } from '../../kit/rules/rules.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportTap } from '../../shell/analytics.ts';
import { checkOwnMpin } from '../../shell/credentials/userRegistration.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { whileOrdering } from '../../shell/requests/orders.ts';
import { boardBillers } from './shared/boardBillers.ts';
import {
  type Consumer,
  fillConsumer,
  findConsumer,
  openBoardPayment,
  readConsumer,
} from './shared/electricity.ts';
import { regionCode } from './shared/regions.ts';
import { consumerForm } from './shared/screens.ts';

interface Addition extends Consumer {
  nickname: string;
  /** The consumer's name at the board. */
  name: string;
}

/**
 * Read once, when the module is evaluated, because the flow below is built with it. Opened without
 * any details, the form pays a bill.
 */
const isAddition = consumerForm.given()?.isAddition ?? false;

const titles = { success: 'Biller Added successfully', failure: 'Biller Added Failed' };

const flow = orderFlow<Addition>({
  steps: [
    'form',
    readForm,
    isAddition ? confirmConsumer : payBill,
    'confirm',
    {
      service: saveWithMpin,
      request: (addition) => addition,
      titles,
      afterFailure: showFailure,
      kind: 'change',
      seenIn: ['your electricity billers', 'TNEBMenu'],
      keep() {
        report('quick_success');
        return {};
      },
    },
    'result',
  ],
  rows: additionRows,
  exit: { screen: 'TNEBMenu' },
  again: 'form',
  views: { form: { title: isAddition ? 'TNEB Add Biller' : 'TNEB' } },
});
export const { proceed, leave, backPressed } = flow;

export function TNEBAddBiller_Shown(): void {
  flow.begin({});
  showIf(isAddition, 'boardNickname');
  if (isAddition) setText('consumerButton', 'Proceed');
  fillConsumer();
}

async function readForm(): Promise<Partial<Addition> | undefined> {
  report(isAddition ? 'add_submit' : 'quick_fetch_bill');
  if (!isAddition) return readConsumer();
  const saved = await boardBillers();
  // Nicknames are compared exactly: with Home saved, Home is refused but home passes the second
  // rule. The menu deletes a biller by its nickname, so two equal ones couldn't be told apart
  // there.
  const named = readFields({
    nickname: [
      'boardNickname',
      [QzrPattern.alphaNumeric, 'Please enter the valid nickname.'],
      [(typed) => !saved.some((biller) => biller.nickname === typed), 'Please provide unique nickname.'],
    ],
  });
  // Ignores the typed text and compares the number that readConsumer passes in.
  const isNew = (consumer: string): Rule => [
    () => !saved.some(({ benaccno }) => benaccno === consumer),
    'Already consumer present in Biller List.',
  ];
  // Runs even if the nickname was refused, so one tap checks both parts of the form.
  const consumer = readConsumer((number) => [isNew(number)]);
  return named && consumer && { ...named, ...consumer };
}

/**
 * Gives false rather than fields: the payment goes on through openBoardPayment, and no name was
 * looked up for the confirm view.
 */
async function payBill({ consumer, region }: Addition): Promise<false> {
  await openBoardPayment(consumer, region);
  return false;
}

async function confirmConsumer({ consumer }: Addition): Promise<Partial<Addition> | undefined> {
  const name = await findConsumer(consumer);
  if (name === undefined) return undefined;
  report('quick_confirm');
  return { name };
}

/**
 * The menu cuts this text at the first hyphen to get the region back, so the code must come first
 * and hold no hyphen itself.
 */
const regionOf = (region: string): string => `${regionCode(region)}-${region}`;

function additionRows(addition: Addition): Row[] {
  return [
    ['Nickname', addition.nickname],
    ['Consumer name', addition.name],
    ['Consumer number', addition.consumer],
    ['Region', regionOf(addition.region)],
  ];
}

/** The MPIN is checked separately, as the service that saves the biller doesn't ask for it. */
async function saveWithMpin(...[addition, rules]: Parameters<Carrier>): Promise<Answered | undefined> {
  const mpin = await askMpin();
  return mpin ? saveIf(checkOwnMpin(mpin, proceed), addition as Addition, rules) : undefined;
}

/**
 * The check has already started when its promise arrives here; the wait for it falls within
 * whileOrdering, together with both bank calls.
 */
const saveIf = (isConfirmed: Promise<boolean>, addition: Addition, rules: Carried) =>
  whileOrdering(async () => {
    // A refused MPIN makes this false before activationOf is called, so no activation is requested
    // in vain.
    const activation = (await isConfirmed) && (await callBank(activationOf, {}));
    if (!activation) return undefined;
    return sendOrder(saveBoardBiller, { tbMbAllpayee: payeeOf(addition, activation) }, rules);
  });

/** The bank expects back when the biller can be paid. */
function payeeOf(
  { nickname, consumer, name, region }: Addition,
  { logtime, activationtime }: Activation,
): NewBoardBiller {
  // The board's name for the consumer goes into payeeadd1, since payeename repeats the nickname.
  // benaccno carries the consumer number, which readForm compares to find duplicates.
  return {
    custid: Qzr.custDetails.custId,
    nickname,
    payeename: nickname,
    benaccno: consumer,
    bentype: boardKind,
    branchname: regionOf(region),
    payeeadd1: name,
    status: 'Inactive',
    verified: 'N',
    logtime,
    activationtime,
    forceactivation: 'Y',
  };
}

/** The customer has read why. */
function showFailure(): void {
  report('quick_success');
  paintResult({ verdict: 'failure', title: titles.failure, rows: additionRows(flow.draft as Addition) });
  flow.begin({}, 'result');
}

function report(step: string): void {
  reportTap(`tneb_${step}`);
}
