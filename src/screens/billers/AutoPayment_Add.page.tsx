/*
 * Lays out adding a biller on autopay: tabs with the form and the registered billers, then a
 * confirmation and the result. Autopay is fixed here, so the form has no handler for a switch. The
 * list's header offers to delete a biller.
 */
import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { AdditionResult } from './AdditionResult.tsx';
import { addAnotherBiller, backConf, deleteRegistered, leave, proceed } from './AutoPayment_Add.ts';
import { BillerTabs } from './BillerTabs.tsx';
import { RegistrationFields } from './shared/RegistrationFields.tsx';

export default (
  <Screen title="Add Auto Pay Billers">
    <BillerTabs
      run={proceed}
      list={{ tools: <HeaderButton icon="delete" label="Delete" run={deleteRegistered} /> }}
    >
      <RegistrationFields autopay="always" />
    </BillerTabs>
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AdditionResult tryAgain={backConf} addAnother={addAnotherBiller} leave={{ label: 'Done', run: leave }} />
  </Screen>
);
