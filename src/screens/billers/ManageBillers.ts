import type { Outcome } from '../../kit/authorise/outcome.ts';
import { showNetworkMark } from '../../kit/billers/networkMark.ts';
import { collectParameters } from '../../kit/billers/parameters.ts';
import { orderRoad } from '../../kit/order/order.ts';
import { store } from '../../runtime/store.ts';
import { billDeskHeader } from '../../shell/billers/aggregator.ts';
import {
  afterRefusal,
  type NewRegistration,
  newRegistrationRows,
  registrationForm,
} from './shared/registrationForm.ts';
import { registrationOf } from './shared/registrationList.ts';
import {
  type ChangeAnswer,
  customerNodes,
  type RegisteredBiller,
  readChange,
  registrationRows,
  seenInBillers,
} from './shared/registrations.ts';

/** Another biller, or a registered one that is to go. */
interface Order {
  added?: NewRegistration;
  deleted?: RegisteredBiller;
  /** Under which the aggregator knows the added one. */
  id?: string;
}

const form = registrationForm();
/** The registered biller whose row was tapped. */
let chosen: RegisteredBiller | undefined;

const road = orderRoad<Order>({
  steps: [
    'form',
    () => {
      const added = chosen ? undefined : form.read();
      return (chosen || added) && { added, deleted: chosen };
    },
    'confirm',
    {
      flow: ({ deleted }) => ({
        service: 'HBDBBPSThreefactorAuth',
        names: ['launchOTPAuthDiv', deleted ? 'deleteBillerCallback' : 'addBillerCallback'],
        isOlder: true,
      }),
      request: ({ added, deleted }) => (deleted ? deletionRequest(deleted) : additionRequest(added!)),
      read: readAnswer,
      keep: ({ applnResponse }: Answer) => ({ id: applnResponse?.response?.BillerResp?.billerAccountId }),
      result: ({ look }, { deleted }) => ({
        title: `Biller ${deleted ? titles.deleted[look] : titles.added[look]}`,
      }),
      refused: afterRefusal(
        () => road.restart(),
        'You have added this biller. Please delete the biller and add in Register Pay again',
      ),
      kind: 'change',
      seenIn: seenInBillers,
    },
    'result',
  ],
  rows: ({ added, deleted, id }) =>
    deleted ? registrationRows(deleted) : newRegistrationRows({ ...added!, billeraccountid: id }),
  exit: { screen: 'UtilityBillPayment' },
  views: { confirm: { title: 'Manage Billers' } },
});
export const { proceed, restart: addAnotherBiller, leave, backPressed } = road;
export { showRegistered, tabTurned, viewBills } from './billerTabs.ts';
export const backConf = (): void => road.begin({});

const titles = {
  added: { success: 'Added Successfully', pending: 'Added Successfully', failure: 'Addition Failed' },
  deleted: { success: 'Deleted Successfully', pending: 'Deleted Successfully', failure: 'Deletion Failed' },
};

/** This screen's services wrap the aggregator's answer once more. */
interface Answer {
  applnResponse?: Omit<NonNullable<ChangeAnswer['applnResponse']>, 'BillDeskRes'> & {
    response?: NonNullable<ChangeAnswer['applnResponse']> & {
      BillerResp?: { billerAccountId?: string; registration_date?: string };
    };
  };
}

function readAnswer({ applnResponse: { response, ...answer } = {} }: Answer): Outcome | undefined {
  const BillDeskRes = { ...response?.BillDeskRes, Response: response?.BillerResp };
  return readChange({ applnResponse: { ...answer, BillDeskRes } });
}

function additionRequest({ biller, parameters, nickname }: NewRegistration): object {
  return {
    BillDeskReqHeader: billDeskHeader(),
    BillDeskReqBody: {
      billerid: biller.billerid,
      biller_category: biller.biller_category,
      short_name: nickname,
      // Here empty ones are sent too.
      authenticators: parameters.map(
        (one) => collectParameters([one])[0] ?? { parameter_name: one.parameter.parameter_name, value: '' },
      ),
      ...customerNodes(),
      metadata: { agent: { agentid: '', sub_agentid: '' }, device: { init_channel: '' } },
    },
  };
}

const deletionRequest = ({ billeraccountid }: RegisteredBiller): object => ({
  BillDeskReqHeader: billDeskHeader({ customerid: '', billeraccountid }),
});

export function addRegistration(): Promise<void> {
  chosen = undefined;
  return road.proceed();
}

export function viewDetailsofBiller(row: Element): Promise<void> {
  chosen = registrationOf(row);
  showNetworkMark(chosen.billerObj);
  return road.proceed();
}

export function ManageBillers_Shown(): void {
  store('QZR-AUTH-SCR-BACK', 'ManageBillers');
}
