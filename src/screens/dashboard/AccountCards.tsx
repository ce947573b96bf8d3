import { Carousel } from '../../kit/carousel/Carousel.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { List } from '../../kit/list/List.tsx';
import { useActions } from '../../kit/page/actions.tsx';
import { hideAmount, launchmyaccounts, type ShownAccountCard, viewAmountBalance } from './accountCards.ts';
import { launchers } from './shared/launchers.ts';

const card = fieldsOf<ShownAccountCard>();

/** The customer's accounts, one card for each kind. */
export function AccountCards() {
  return (
    <Carousel id="landing_savings_row" label="Your accounts" names={[card.Label, card.CurrencyCode]}>
      <List id="landing_sb_acct_list" node="tbmbAccounts" iface="Accountcustom">
        <AccountCard />
      </List>
    </Carousel>
  );
}

/** A tap anywhere on the card opens its accounts, so "View details" has no operation of its own. */
function AccountCard() {
  return (
    <div class="card on-brand holding" {...useActions({ run: launchmyaccounts })}>
      <div class="holding-head">
        <span>
          <Text field={card.Label} />
        </span>
        <span class="dispnone">
          <Text field={card.CurrencyCode} />
        </span>
        <span>
          <Text field={card.caption} />
        </span>
      </div>
      <div class="holding-balance">
        <span class="amount amount-display" tabindex={-1}>
          <span class="amount-currency">
            <Text field={card.symbol} />
          </span>
          <span class="holding-mask">
            <Text field={card.MaskingBalanceAvail} />
          </span>
          <Text field={card.BalanceAvail} />
        </span>
        <button type="button" class="header-button" {...useActions({ run: viewAmountBalance })}>
          <Icon name="show" label="Show the balance" />
        </button>
        <button type="button" class="header-button" {...useActions({ run: hideAmount })}>
          <Icon name="hide" label="Hide the balance" />
        </button>
      </div>
      <div class="holding-foot">
        <button type="button">
          <Text field={card.action} />
          <Icon name="next" />
        </button>
        <button type="button" {...useActions({ run: launchers.CardDebitLanding })}>
          Debit cards
        </button>
      </div>
    </div>
  );
}
