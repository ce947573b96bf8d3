/*
 * Describes the deposits menu as plain data for `offerMenus`, grouped under headings. An item
 * leads on in one of two ways: `run` names a published function by its path below `fernlight.app`,
 * with any arguments in `with`, while `screen` names a screen directly. The paths are strings that
 * must match the keys published by the entry modules, such as entries.ts and nomineeEntry.ts.
 */
import { offerMenus } from '../../kit/menu/menu.ts';

/**
 * Two top-up items share one function and differ only in `with`: 'FLEXI_TOPUP' makes
 * `PreLaunchFlexiTopup` pick the flexi screen and the event flexi_rd_topup, 'ADVANCE_TOPUP' the
 * advance payment and rd_advance_payment. The items with a `screen` carry their own `event`, since
 * no entry function stands between them and the screen to name one. The closure items pass no
 * account, so their functions fall back to '' and no deposit is preselected.
 */
export const menus = offerMenus({
  DepositMenu: {
    title: 'Deposits',
    items: {
      Open: [
        {
          label: 'Open term deposit',
          icon: 'deposit',
          detail: 'A fixed deposit: one sum for a set period',
          action: 'Open TD',
          run: 'PreLaunchDepositValidator',
          with: ['FD'],
        },
        {
          label: 'Open recurring deposit',
          icon: 'recurringDeposit',
          detail: 'The same amount every month',
          action: 'Open RD',
          run: 'DepositMenu.PreLaunchRDVal',
        },
        {
          label: 'Twin Harvest deposit',
          icon: 'pension',
          detail: 'You choose the maturity amount',
          action: 'Twin Harvest',
          run: 'DepositMenu.callTwinHarvest',
        },
        {
          label: 'Deposit interest rates',
          icon: 'offer',
          event: 'interest_rates',
          action: 'Interest Rates',
          screen: 'DepositInterestRate',
        },
      ],
      'Pay in': [
        {
          label: 'Flexi recurring deposit topup',
          icon: 'add',
          detail: 'Pay in more than the fixed monthly amount',
          action: 'Flexi RD Topup',
          run: 'DepositMenu.PreLaunchFlexiTopup',
          with: ['FLEXI_TOPUP'],
        },
        {
          label: 'Recurring deposit advance payment',
          icon: 'schedule',
          detail: 'Pay the coming months in advance',
          action: 'RD Advance Payment',
          run: 'DepositMenu.PreLaunchFlexiTopup',
          with: ['ADVANCE_TOPUP'],
        },
      ],
      'Borrow or close': [
        {
          label: 'Deposit loan',
          icon: 'loan',
          detail: 'Borrow against a deposit without closing it',
          action: 'Deposit Loan',
          run: 'DepositMenu.DepositLoanInitCall',
        },
        {
          label: 'Term deposit closure',
          icon: 'closure',
          detail: 'Close a fixed deposit before it matures',
          action: 'TD Closure',
          run: 'common.callTDRedemptionValidator',
        },
        {
          label: 'Recurring deposit closure',
          icon: 'closure',
          action: 'RD Closure',
          run: 'common.callRDRedemptionVal',
        },
      ],
      'Nominee and tax': [
        {
          label: 'Nominee maintenance',
          icon: 'nominee',
          action: 'Manage Nominee',
          run: 'DepositMenu.getCustDemograpicDtlss',
        },
        {
          label: 'Form 15G/H',
          icon: 'tax',
          detail: 'So that no TDS is deducted from your interest',
          action: 'Form 15G/H',
          run: 'DepositMenu.callForm15GH',
        },
        {
          label: 'TDS inquiry',
          icon: 'tax',
          detail: 'The TDS deducted from your interest',
          action: 'TDS Inquiry',
          run: 'DepositMenu.callTDSInquiry',
        },
        {
          label: 'Interest certificate',
          icon: 'certificate',
          detail: 'What your deposits earned in a year',
          action: 'Interest Certificate',
          run: 'DepositMenu.ICFinancialYearcall',
        },
        {
          label: 'Form 16 A',
          icon: 'tax',
          detail: 'Certificate of the tax deducted',
          event: 'form_16_a',
          action: 'Form 16 A',
          screen: 'Form16A',
        },
      ],
    },
    open: 'onClickTxnHamburgerMenu',
    hasNews: true,
  },
});
