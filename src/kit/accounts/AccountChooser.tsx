import type { AccountFace } from '../../shell/accounts/chosenAccount.ts';
import type { DebitAccount } from '../../shell/accounts/debit.ts';
import { Amount } from '../amount/Amount.tsx';
import { Button } from '../button/Button.tsx';
import { Card } from '../card/Card.tsx';
import { RecordChooser } from '../carousel/RecordChooser.tsx';
import type { FieldName } from '../form/binding.tsx';
import { fieldsOf, Text } from '../form/Text.tsx';
import { askBalance } from './chooser.ts';

const account = fieldsOf<AccountFace>();

interface Detail {
  label?: string;
  /** Member of the offered account. */
  field: FieldName;
}

/** Tells accounts with the same label apart. */
export const product: Detail[] = [{ field: fieldsOf<DebitAccount>().Productname }];

interface Props {
  /** What `offerAccounts` and `chosenAccount` are given. */
  id: string;
  /** What the account is for, such as "Pay from". */
  title: string;
  hidden?: boolean;
  /** Asks for another account if the chosen one is no longer on offer. */
  question?: string;
  /** Node of the screen's data that holds the accounts. Two choosers of a page have one each. */
  node?: string;
  /**
   * The balance that customers see when they ask for it: the one that came with the account, or one fetched at that
   * moment. The name is that of the kind of form, which decides the ids. "shown" if they see it at once, "none" if the
   * choice isn't about money.
   */
  balance?: 'known' | 'Within' | 'Other' | 'Common' | 'shown' | 'none';
  /** Further lines of a card. */
  details?: Detail[];
}

export function AccountChooser({
  id,
  title,
  hidden,
  question,
  node = 'tbmbAccounts',
  balance = 'known',
  details = [],
}: Props) {
  const isOnDemand = balance !== 'shown' && balance !== 'none';
  return (
    <RecordChooser
      id={id}
      title={title}
      names={[account.Label, account.AccountNo]}
      hidden={hidden}
      question={question}
      none="You have no account for this service."
      failure="We couldn't load your accounts"
      node={node}
      iface="Accountcustom"
      below={isOnDemand && <BalanceOnDemand chooser={id} form={balance === 'known' ? id : balance} />}
    >
      <Card look="brand">
        <div class="account-card">
          <p>
            <small>
              <Text field={account.Label} />
            </small>
            <Text field={account.AccountNo} />
          </p>
          {balance === 'shown' && (
            <Amount field={account.BalanceAvail} currency={account.CurrencyCode} size="lead" />
          )}
        </div>
        {details.map(({ label, field }) => (
          <p key={field} class="account-detail">
            {label} <Text field={field} />
          </p>
        ))}
      </Card>
    </RecordChooser>
  );
}

/**
 * Most balances are only shown on request, as customers often pay among other people. `offerAccounts` puts this on the
 * selected card.
 */
function BalanceOnDemand({ chooser, form }: { chooser: string; form: string }) {
  return (
    <div id={`bal_Div_${form}_sec_row_div`} class="account-balance">
      <Button id={`getBal_Btn_${form}`} look="quiet" icon="show" run={askBalance} with={[chooser]}>
        Show balance
      </Button>
      <output id={`bal_Txt_${form}`} class="dispnone" tabindex={-1} />
    </div>
  );
}
