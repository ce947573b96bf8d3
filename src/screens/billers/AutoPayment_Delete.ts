/*
 * Deletes a registered biller that is on autopay, using the flow shared with the other changes.
 * The list is shown by the same function on loading and on returning to it.
 */
import { deleteAutopay } from '../../bank/registrations.ts';
import { billDeskHeader } from '../../shell/billers/aggregator.ts';
import { changeFlow } from './shared/change.ts';

export const { proceed, leave, backPressed, chooseRegistration } = changeFlow(deleteAutopay, {
  // The account id is all that the request takes from the registration.
  request: ({ billeraccountid }) => ({
    Request: {
      BillDeskReqHeader: billDeskHeader(undefined, { billeraccountid }),
      ActionType: 'DELETEBILLER',
    },
    TXN_Type: '0',
    TXN_Module: 'BILL_PAY_AUTO_PAYMENT_DELETE_BILLER',
    TXN_ShortName: 'DELETE BILLER',
  }),
  titles: { success: 'Biller Deletion Successfull', failure: 'Biller Deletion Failure' },
  exit: { screen: 'AutoBillPayment_DashBoard' },
  panelBack: 'leave',
});

export {
  showAutomatic as load_AutoPayment_Delete,
  showAutomatic as showRegistered,
} from './shared/registrationList.ts';
