/*
 * Runs adding and deleting a biller through one order flow. Which of the two happens depends on
 * `chosen`: a tapped row sets it, and the form's button clears it. The first step turns it into a
 * draft with either `added` or `deleted`, and each order runs only for its own half. Confirmation
 * and result then take their rows from the same draft.
 */
import { addOlderBiller, deleteOlderBiller } from '../../bank/registrations.ts';
import type { RequestOf } from '../../bank/service.ts';
import { showNetworkMark } from '../../kit/billers/networkMark.ts';
import { collectParameters } from '../../kit/billers/parameters.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { billDeskHeader } from '../../shell/billers/aggregator.ts';
import {
  afterRefusal,
  type NewRegistration,
  newRegistrationRows,
  registrationForm,
} from './shared/registrationForm.ts';
import { registrationOf } from './shared/registrationList.ts';
import {
  customerNodes,
  type RegisteredBiller,
  registrationRows,
  seenInBillers,
} from './shared/registrations.ts';

/** Adds another biller, or removes a registered one. */
interface Draft {
  added?: NewRegistration;
  deleted?: RegisteredBiller;
  /** The aggregator's ID for the added biller. */
  id?: string;
}

const form = registrationForm();
/**
 * Is set or cleared just before flow.proceed, because both the first step and the confirmation's
 * title read it.
 */
let chosen: RegisteredBiller | undefined;

/**
 * Shared by both orders, so that a refusal, the kind of order and the place to look afterwards
 * stay the same for adding and deleting.
 */
const both = {
  refused: afterRefusal(() => flow.restart()),
  kind: 'change' as const,
  seenIn: seenInBillers,
};

const flow = orderFlow<Draft>({
  steps: [
    'form',
    () => {
      const added = chosen ? undefined : form.read();
      // With a tapped row, the form isn't read at all. With neither a row nor a readable form the
      // step gives undefined, so there is no draft to confirm.
      return (chosen || added) && { added, deleted: chosen };
    },
    'confirm',
    order(addOlderBiller, {
      only: ({ added }) => added !== undefined,
      request: ({ added }) => additionRequest(added!),
      // The ID exists only after the addition, so `rows` has none on the confirmation and can show
      // it on the result.
      keep: ({ applnResponse }) => ({ id: applnResponse?.response?.BillerResp?.billerAccountId }),
      titles: { success: 'Biller Added Successfully', failure: 'Biller Addition Failed' },
      ...both,
    }),
    order(deleteOlderBiller, {
      only: ({ deleted }) => deleted !== undefined,
      request: ({ deleted }) => ({
        BillDeskReqHeader: billDeskHeader({ customerid: '', billeraccountid: deleted!.billeraccountid }),
      }),
      titles: { success: 'Biller Deleted Successfully', failure: 'Biller Deletion Failed' },
      ...both,
    }),
    'result',
  ],
  rows: ({ added, deleted, id }) =>
    deleted ? registrationRows(deleted) : newRegistrationRows({ ...added!, billeraccountid: id }),
  exit: { screen: 'UtilityBillPayment' },
  views: { confirm: { title: () => (chosen ? 'Delete Biller' : 'Add Biller') } },
});
export const { proceed, restart: addAnotherBiller, leave, backPressed } = flow;
export { showRegistered, tabTurned, viewBills } from './billerTabs.ts';
/**
 * Begins with an empty draft but leaves `chosen` alone; addRegistration and viewDetailsofBiller
 * set it anew.
 */
export const backConf = (): void => flow.begin({});

function additionRequest({
  biller,
  parameters,
  nickname,
}: NewRegistration): RequestOf<typeof addOlderBiller> {
  // Collects each parameter on its own so that an empty one keeps its place: of two parameters
  // with the second left blank, two entries are sent, the second with an empty value.
  return {
    BillDeskReqHeader: billDeskHeader(),
    BillDeskReqBody: {
      billerid: biller.billerid,
      biller_category: biller.biller_category,
      short_name: nickname,
      // Here, empty ones are sent too.
      authenticators: parameters.map(
        (one) => collectParameters([one])[0] ?? { parameter_name: one.parameter.parameter_name, value: '' },
      ),
      ...customerNodes(),
      metadata: { agent: { agentid: '', sub_agentid: '' }, device: { init_channel: '' } },
    },
  };
}

export function addRegistration(): Promise<void> {
  // Without this, a row tapped earlier would turn the addition into a deletion.
  chosen = undefined;
  return flow.proceed();
}

export function viewDetailsofBiller(row: Element): Promise<void> {
  chosen = registrationOf(row);
  showNetworkMark(chosen.billerObj);
  return flow.proceed();
}
