import { offerMenus } from '../../kit/menu/menu.ts';

/** These screens first ask which demat account the customer means. */
const ofAccount = (screen: ScreenId) => ({ action: screen, run: 'getDPID', with: [screen] });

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
          ...ofAccount('HoldingDetails'),
        },
        {
          label: 'Account Details',
          icon: 'identity',
          event: 'account_details',
          ...ofAccount('AccountDetails'),
        },
        {
          label: 'Statement of Transaction',
          icon: 'statement',
          event: 'statement_of_transaction',
          ...ofAccount('StatementOfTransaction'),
        },
        {
          label: 'Billing Statement',
          icon: 'bill',
          event: 'billing_statement',
          ...ofAccount('BillingStatement'),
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
