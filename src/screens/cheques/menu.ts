/*
 * Describes the menu of cheque services. The entries of the first group name their screen
 * directly. Those under Positive Pay instead run a published function, because their screens need
 * the bank's response before they can open. `menuScreen` turns this description into the handlers
 * of the menu's screen.
 */
import { offerMenus } from '../../kit/menu/menu.ts';

/**
 * The key `ChequeBookServices` is also the screen that the cheque screens go back to. `run` and
 * `with` form a call: the first Positive Pay entry leads to `startPositivePay('new')`, the second
 * to `startPositivePay('known')`. `open` must be the name under which the menu's screen exports
 * its handler.
 */
export const menus = offerMenus({
  ChequeBookServices: {
    title: 'Cheque services',
    items: {
      '': [
        {
          label: 'Request Cheque Book',
          icon: 'add',
          event: 'request_cheque_book',
          screen: 'ChequeBookRequest',
        },
        {
          label: 'Stop Payment of Cheque',
          icon: 'blocked',
          detail: 'For a cheque that is lost or wrong',
          event: 'stop_payment_of_cheque',
          screen: 'StopChequePayment',
        },
        {
          label: 'Cheque Status Enquiry',
          icon: 'search',
          detail: 'See whether it has been paid',
          event: 'cheque_status_enquiry',
          screen: 'ChequeStatusEnquiry',
        },
        {
          label: 'View Inward Cheque',
          icon: 'receive',
          detail: 'Cheques presented on your account, with pictures',
          event: 'view_inward_cheque',
          screen: 'InwardCheque',
        },
      ],
      'Positive Pay': [
        {
          label: 'Cheque Positive Pay Details',
          icon: 'safeMode',
          detail: 'Confirm what you have written on a cheque',
          event: 'cheque_positive_pay_details',
          action: 'ChequePositivePaysystem',
          run: 'common.callInitCCPS',
          with: ['new'],
        },
        {
          label: 'Cheque Positive Pay Status',
          icon: 'history',
          detail: 'Cheques you have confirmed',
          event: 'cheque_positive_pay_status',
          action: 'CPPSViewStatus',
          run: 'common.callInitCCPS',
          with: ['known'],
        },
      ],
    },
    open: 'onClickTxnMenu',
  },
});
