/*
 * Builds the deletion of a registered biller from the shared changeFlow: only the service, the
 * request, the result titles and the exit are set here. The biller's account ID in the request
 * header says which registration goes.
 */
import { deleteBiller } from '../../bank/registrations.ts';
import { billDeskHeader } from '../../shell/billers/aggregator.ts';
import { changeFlow } from './shared/change.ts';

export const { proceed, leave, backPressed, chooseRegistration } = changeFlow(deleteBiller, {
  request: ({ billeraccountid }) => ({
    Request: { BillDeskReqHeader: billDeskHeader({ billeraccountid }), ActionType: 'DELETEBILLER' },
  }),
  titles: { success: 'Biller Deleted Successfully', failure: 'Biller Deletion Failed' },
  exit: { screen: 'ManageBillerBBPS' },
});

export { showRegistered as load_DeleteBillerBBPS, showRegistered } from './shared/registrationList.ts';
