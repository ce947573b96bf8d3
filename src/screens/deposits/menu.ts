import { offerMenus } from '../../kit/menu/menu.ts';

export const menus = offerMenus({
  DepositMenu: {
    title: 'Deposits',
    items: {
      Open: [
        {
          label: 'Open term deposit',
          icon: 'deposit',
          detail: 'One sum for a fixed time',
          action: 'Open TD',
          run: 'PreLaunchDepositValidator',
          with: ['FD'],
        },
        {
          label: 'Open recurring deposit',
          icon: 'recurringDeposit',
          detail: 'The same sum every month',
          action: 'Open RD',
          run: 'DepositMenu.PreLaunchRDVal',
        },
        {
          label: 'Twin Harvest deposit',
          icon: 'pension',
          detail: 'You choose what it is worth in the end',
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
          detail: 'More than the fixed amount of a month',
          action: 'Flexi RD Topup',
          run: 'DepositMenu.PreLaunchFlexiTopup',
          with: ['FLEXI_TOPUP'],
        },
        {
          label: 'Recurring deposit advance payment',
          icon: 'schedule',
          detail: 'The next months, paid at once',
          action: 'RD Advance Payment',
          run: 'DepositMenu.PreLaunchFlexiTopup',
          with: ['ADVANCE_TOPUP'],
        },
      ],
      'Borrow or close': [
        {
          label: 'Deposit loan',
          icon: 'loan',
          detail: 'Money now, and the deposit stays',
          action: 'Deposit Loan',
          run: 'DepositMenu.DepositLoanInitCall',
        },
        {
          label: 'Term deposit closure',
          icon: 'success',
          action: 'TD Closure',
          run: 'common.callTDRedemptionValidator',
        },
        {
          label: 'Recurring deposit closure',
          icon: 'success',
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
          detail: 'No tax taken off your interest',
          action: 'Form 15G/H',
          run: 'DepositMenu.callForm15GH',
        },
        {
          label: 'TDS inquiry',
          icon: 'tax',
          detail: 'How much tax was taken off your interest',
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
          detail: 'The certificate of the tax that was taken off',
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
