import { identifyTagCustomer, openTags } from '../../bank/tollTags.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { asReceived } from '../../runtime/server/usualForms.ts';
import { textsOf } from '../../runtime/values.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { startOfWay } from '../../shell/navigation/way.ts';
import { ask } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { tagCustomer, tagRequest } from './shared/channel.ts';
import { keepTagCustomer, openTagHome } from './shared/customer.ts';
import { registration } from './shared/screens.ts';

/** The dashboard's entry. A customer whom the tag issuer doesn't know yet registers first. */
async function Fastag(): Promise<void> {
  reportTap('fastag');
  if (await callBank(openTags, {})) await verifyCustomer();
}

async function verifyCustomer(): Promise<void> {
  const reply = await callBank(
    identifyTagCustomer,
    tagRequest({ ...tagCustomer(), fromnewAppLogin: 'Y' } as const),
  );
  if (!reply) return;
  const [first, ...details] = reply.FastTagRes?.Response ?? [];
  if (first && details.some(({ CUSTOMERDETAILS }) => CUSTOMERDETAILS?.length)) {
    keepTagCustomer([first, ...details]);
    const hasVehicles = details.some(({ VEHICLEDETAILS }) => VEHICLEDETAILS?.length);
    await openTagHome(hasVehicles ? first : { STATUSCODE: '0', STATUS: '' });
  } else {
    const { CustDemographicData: record } = reply;
    // The issuer gets the record exactly as it came, with all its members.
    registration.open(record && textsOf(asReceived(record)));
  }
}

/** Leaves the toll tags before login, if the customer agrees, for the screen where they started. */
export async function preFASTagHome(): Promise<void> {
  if (!(await ask('', undefined, 'VYL-PLQ-LOGOUT'))) return;
  const start = startOfWay();
  if (start === 'SignUp') reportStep('pre_login_fastag_home_click');
  returnTo(start);
}

publish(fernlight.app, { Fastag });
