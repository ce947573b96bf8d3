/*
 * Joins the tabs for new and registered billers with one confirmation and one result. Proceed
 * under the new biller's fields runs addRegistration, while a tap on a registered row runs
 * viewDetailsofBiller; both lead into the same flow.
 */
import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AdditionResult } from './AdditionResult.tsx';
import { BillerTabs } from './BillerTabs.tsx';
import { addAnotherBiller, addRegistration, backConf, leave, viewDetailsofBiller } from './ManageBillers.ts';
import { RegistrationFields } from './shared/RegistrationFields.tsx';

export default (
  <Screen title="Manage Billers">
    <BillerTabs run={addRegistration} list={{ run: viewDetailsofBiller }}>
      <RegistrationFields autopay="never" />
    </BillerTabs>
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AdditionResult tryAgain={backConf} addAnother={addAnotherBiller} leave={{ label: 'Done', run: leave }} />
  </Screen>
);
