import { Carousel } from '../../kit/carousel/Carousel.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { List } from '../../kit/list/List.tsx';
import { useActions } from '../../kit/page/actions.tsx';

/** The customer's accounts, one card for each kind. */
export function AccountCards() {
  return (
    <Carousel id="landing_savings_row" label="Your accounts" names={['Label', 'CurrencyCode']}>
      <List id="landing_sb_acct_list" node="tbmbAccounts" iface="Accountcustom">
        <AccountCard />
      </List>
    </Carousel>
  );
}

/** A tap anywhere on the card opens its accounts, so "View details" has no operation of its own. */
function AccountCard() {
  return (
    <div class="card on-brand holding" {...useActions({ run: 'launchmyaccounts' })}>
      <div class="holding-head">
        <span id="accountKind_0" class="dispnone">
          <Text field="Label" />
        </span>
        <span id="landingbaltxt_0" />
        <span class="dispnone">
          <Text field="CurrencyCode" />
        </span>
      </div>
      <div id="accountBalance_0" class="holding-balance">
        <span id="accountAmount_0" class="amount amount-display" tabindex={-1}>
          <span id="icon_currency_landing_0" class="amount-currency" />
          <span class="holding-mask">
            <Text field="MaskingBalanceAvail" />
          </span>
          <Text field="BalanceAvail" />
        </span>
        <button
          type="button"
          id="balanceeyeopen_0"
          class="header-button"
          {...useActions({ run: 'viewAmountBalance' })}
        >
          <Icon name="show" label="Show the balance" />
        </button>
        <button
          type="button"
          id="balanceeyeclose_0"
          class="header-button dispnone"
          {...useActions({ run: 'hideAmount' })}
        >
          <Icon name="hide" label="Hide the balance" />
        </button>
      </div>
      <div class="holding-foot">
        <button type="button" id="accViewstm_0">
          View details
          <Icon name="next" />
        </button>
        <button type="button" id="accOpenFB_0" class="dispnone">
          Open a fixed deposit
        </button>
        <button type="button" id="accOpenRD_0" class="dispnone">
          Open a recurring deposit
        </button>
        <button type="button" id="accDebit_0" class="dispnone" {...useActions({ run: 'CardDebitLanding' })}>
          Debit cards
        </button>
      </div>
    </div>
  );
}
