import { offerMenus } from '../../kit/menu/menu.ts';

/** These screens first ask which demat account the customer means. */
export const menus = offerMenus({
  DematMenu: {
    title: 'Demat',
    items: {
      'Your demat account': [
        {
          label: 'Holding Details',
          icon: 'stocks',
          detail: 'What you own',
          event: 'holding_details',
          action: 'HoldingDetails',
          run: 'getDPID',
          with: ['HoldingDetails'],
        },
        {
          label: 'Account Details',
          icon: 'identity',
          event: 'account_details',
          action: 'AccountDetails',
          run: 'getDPID',
          with: ['AccountDetails'],
        },
        {
          label: 'Statement of Transaction',
          icon: 'statement',
          event: 'statement_of_transaction',
          action: 'StatementOfTransaction',
          run: 'getDPID',
          with: ['StatementOfTransaction'],
        },
        {
          label: 'Billing Statement',
          icon: 'bill',
          event: 'billing_statement',
          action: 'BillingStatement',
          run: 'getDPID',
          with: ['BillingStatement'],
        },
      ],
      'Start investing': [
        {
          label: 'Open Demat Account',
          icon: 'add',
          detail: 'To hold shares, bonds and funds',
          event: 'open_demat_account',
          action: 'DematAccount',
          run: 'beginDematAccount',
        },
        {
          label: 'Open Trading Account',
          icon: 'investment',
          detail: 'Buy and sell with one of our partners',
          event: 'open_trading_account',
          screen: 'OpenTradingAccount',
        },
        {
          label: 'Sovereign Gold Bond',
          icon: 'gold',
          action: 'Sovereign Gold Bond',
          run: 'common.callInitSGB',
        },
      ],
    },
    open: 'listClick',
  },
});
