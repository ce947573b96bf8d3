import {
  fetchTagCustomer,
  findRegisteredTags,
  type Known,
  listVehicles,
  type TagCustomer,
  type TagResponse,
  type Vehicle,
} from '../../../bank/tollTags.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isBeforeLogin } from '../../../runtime/server/mark.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { finishPage } from '../../../shell/navigation/way.ts';
import { ask, tell } from '../../../shell/question.ts';
import { bankRecord } from '../../../shell/requests/records.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import {
  askTags,
  callTags,
  channelCode,
  foundIn,
  type Sender,
  screenOf,
  type TagCall,
  tagCustomer,
} from './channel.ts';

interface VehicleQuery extends TagCall {
  /** Verifies the customer too. */
  verifies?: boolean;
}

/** The issuer's record of the customer. */
let customerRecord: Partial<TagCustomer> = {};

/** The customer's vehicles, with the balances of their tags. A verification may not bring all of them. */
export const tagVehicles = bankRecord('tollTags', async ({ verifies, ...way }: VehicleQuery = {}) => {
  const reply = await (verifies ? askTags(fetchTagCustomer, {}, way) : askTags(listVehicles, {}, way));
  return reply && keepCustomer(reply);
});

/** Keeps what the issuer says about the customer, and returns their vehicles. */
function keepCustomer({ CUSTOMERDETAILS, VEHICLEDETAILS = [] }: Partial<Known>): Vehicle[] {
  if (CUSTOMERDETAILS) customerRecord = CUSTOMERDETAILS[0] ?? {};
  return VEHICLEDETAILS;
}

/** Keeps the data from the verification with which the customer enters the toll tags. */
export function keepTagCustomer(Response: TagResponse<Known>): void {
  tagVehicles.keep(keepCustomer(foundIn(Response)));
}

/** The customer's vehicles. Asks the issuer if there are more of them than the app knows. */
export async function fetchVehicles(way?: Sender): Promise<Vehicle[] | undefined> {
  const known = tagVehicles.known();
  if (known && !(Number(customerRecord.TOTALVEHICLES) > known.length)) return known;
  // The known vehicles can be selected even if the issuer doesn't answer.
  return (await tagVehicles.renew(way)) ?? tagVehicles.known();
}

/** The customer's tags, with the outcome of requests for another vehicle number. */
export const registeredTags = bankRecord('tollTags', async (options) => {
  const { MOBILENUMBER, QZRCUSTOMERID } = tagCustomer({ keepsDialCode: true });
  const FastagFetchDetailsReq = {
    MOBILENUMBER,
    QZRCUSTOMERID,
    PARAM5: '',
    PARAM2: '',
    PARAM1: channelCode(),
    PARAM4: '',
    PARAM3: '',
  } as const;
  const reply = await callTags(findRegisteredTags, { FastagFetchDetailsReq }, options);
  return reply?.response?.[0].CHASSISDETAILS;
});

export const isCompany = (): boolean => customerRecord.CUSTOMERTYPE === '1';

/** Number of the vehicle viewed last, for its map. */
export const viewed = { vehicle: 0 };

/** Leaves nothing of a customer who has left the toll tags. */
export function forgetTags(): void {
  viewed.vehicle = 0;
  customerRecord = {};
  tagVehicles.keep(undefined);
  registeredTags.keep(undefined);
}
belongsTo('session', { forget: forgetTags });

/** Opens the home, unless a vehicle's number has to be checked first and the customer agrees to that. */
export async function openTagHome({ STATUSCODE, STATUS }: TagResponse[0]): Promise<void> {
  if (STATUSCODE === '2') {
    const agreed = await ask(STATUS, { yes: '\u00a0Proceed\u00a0', no: '\u00a0Cancel\u00a0' });
    if (agreed && (await openNumberUpdate())) return;
  }
  openScreen(screenOf('FASTagHome'));
}

/**
 * Looks up the customer's tags, and opens the screen that changes the vehicle number of one. Returns whether that
 * worked.
 */
export async function openNumberUpdate(): Promise<boolean> {
  const event = isBeforeLogin() ? 'pre_login_fastag_updatevehicle' : 'fasttag_update_vehicle';
  reportStep(isBeforeLogin() ? `${event}_click` : event, `${event}_click`);
  const afterFailure = () => isBeforeLogin() && reportStep(`${event}_failure`);
  if (!(await registeredTags.renew({ afterFailure }))) return false;
  fernlight.util.launchScreen(screenOf('FASTagUpdateVehicleNumber'));
  return true;
}

/** Ends the flow of a registration: the customer has an account with the issuer now, though no tag yet. */
export function finishRegistration(): false {
  finishPage();
  openScreen(screenOf('FASTagHome'));
  void tell(
    'PLQ-INFORMATION',
    'Congratulations!. Your FASTag account created successfully. Use Add new vehicle option to apply for Tag.',
  );
  return false;
}

publish(fernlight.app.common, { GetChassisnumberdetails: openNumberUpdate });
