import { here, type Launcher } from '../../kit/menu/launcher.ts';
import { offerMenus } from '../../kit/menu/menu.ts';

/** Their screens come back here. */
const fromDeposits: Launcher['keys'] = { DEPOSITBACK: here };

export const menus = offerMenus({
  DepositMenu: {
    title: 'Deposits',
    items: {
      Open: [
        {
          label: 'Open term deposit',
          icon: 'deposit',
          detail: 'One sum for a fixed time',
          keys: fromDeposits,
          run: 'PreLaunchDepositValidator',
          with: ['FD'],
        },
        {
          label: 'Open recurring deposit',
          icon: 'recurringDeposit',
          detail: 'The same sum every month',
          keys: fromDeposits,
          run: 'DepositMenu.PreLaunchRDVal',
        },
        {
          label: 'Twin Harvest deposit',
          icon: 'pension',
          detail: 'You choose what it is worth in the end',
          keys: fromDeposits,
          run: 'DepositMenu.callTwinHarvest',
        },
        {
          label: 'Deposit interest rates',
          icon: 'offer',
          event: 'interest_rates',
          keys: { DEPOSITINTSCRBACK: 'true' },
          screen: 'DepositInterestRate',
        },
      ],
      'Pay in': [
        {
          label: 'Flexi recurring deposit topup',
          icon: 'add',
          keys: fromDeposits,
          run: 'DepositMenu.PreLaunchFlexiTopup',
          with: ['FLEXI_TOPUP'],
        },
        {
          label: 'Recurring deposit advance payment',
          icon: 'schedule',
          keys: fromDeposits,
          run: 'DepositMenu.PreLaunchFlexiTopup',
          with: ['ADVANCE_TOPUP'],
        },
      ],
      'Borrow or close': [
        {
          label: 'Deposit loan',
          icon: 'loan',
          detail: 'Money now, and the deposit stays',
          run: 'DepositMenu.DepositLoanInitCall',
        },
        {
          label: 'Term deposit closure',
          icon: 'success',
          keys: fromDeposits,
          run: 'common.callTDRedemptionValidator',
        },
        {
          label: 'Recurring deposit closure',
          icon: 'success',
          keys: fromDeposits,
          run: 'common.callRDRedemptionVal',
        },
      ],
      'Nominee and tax': [
        { label: 'Nominee maintenance', icon: 'nominee', run: 'DepositMenu.getCustDemograpicDtlss' },
        { label: 'Form 15G/H', icon: 'tax', keys: fromDeposits, run: 'DepositMenu.callForm15GH' },
        { label: 'TDS inquiry', icon: 'tax', run: 'DepositMenu.callTDSInquiry' },
        { label: 'Interest certificate', icon: 'certificate', run: 'DepositMenu.ICFinancialYearcall' },
        { label: 'Form 16 A', icon: 'tax', event: 'form_16_a', screen: 'Form16A' },
      ],
    },
    open: 'onClickTxnHamburgerMenu',
    hasNews: true,
  },
});
