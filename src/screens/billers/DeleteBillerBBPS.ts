import { fernlight } from '../../runtime/namespace';
import { store } from '../../runtime/store';
import { billDeskHeader } from '../../shell/billers/aggregator';
import { endBusy } from '../../shell/busy';
import { changeRoad } from './shared/change';
import { paintRegistrations } from './shared/registeredList';

export const { proceed, restart, leave, backPressed, chooseRegistration } = changeRoad({
  flow: 'deleteBiller',
  request: ({ billeraccountid }) => ({
    Request: { BillDeskReqHeader: billDeskHeader({ billeraccountid }), ActionType: 'DELETEBILLER' },
  }),
  titles: { success: 'Biller Deleted Successfully', failure: 'Biller Deletion Failed' },
  exit: { screen: 'ManageBillerBBPS' },
});

export function load_DeleteBillerBBPS(): void {
  fernlight.app.initSwipeMenu();
}

export function DeleteBillerBBPS_Shown(): void {
  fernlight.app.appUtilitiesInit();
  paintRegistrations();
  store('QZR-AUTH-SCR-BACK', 'DeleteBillerBBPS');
  endBusy();
}
