import { fernlight } from '../../runtime/namespace';
import { store } from '../../runtime/store';
import { billDeskHeader } from '../../shell/billers/aggregator';
import { endBusy } from '../../shell/busy';
import { changeRoad, panelLeftBy } from './shared/change';
import { paintRegistrations } from './shared/registeredList';

export const { proceed, restart, leave, backPressed, chooseRegistration } = changeRoad({
  flow: 'deleteAutopay',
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
  views: { authorise: panelLeftBy(() => leave()) },
});

export function load_AutoPayment_Delete(): void {
  fernlight.app.initSwipeMenu();
}

export function AutoPayment_Delete_Shown(): void {
  fernlight.app.appUtilitiesInit();
  paintRegistrations();
  store('QZR-AUTH-SCR-BACK', 'AutoPayment_Delete');
  endBusy();
}
