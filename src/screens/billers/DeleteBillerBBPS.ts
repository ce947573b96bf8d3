import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { billDeskHeader } from '../../shell/billers/aggregator.ts';
import { endBusy } from '../../shell/busy.ts';
import { changeRoad } from './shared/change.ts';
import { paintRegistrations } from './shared/registeredList.ts';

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
