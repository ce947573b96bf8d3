/*
 * Lays out the UPI history screen: a front view with two tabs, for payments and for requests to
 * the customer, and a second view with the filter. The markup holds no payments itself. Both lists
 * name the reply node and interface that their rows come from and have one row as a pattern, in
 * which `Text` elements name the fields to print. Taps, retries and the filter's buttons run
 * operations of `upitxnhis`, which find the parts of the page by the ids and view names given
 * here, so a renamed id must change there too. `PinWays` stands beside the views, not inside one
 * of them.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Checkbox } from '../../kit/field/Checkbox.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { PeriodFields } from '../../kit/period/PeriodFields.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { View } from '../../kit/views/View.tsx';
import { type ShownRequest, upitxnhis } from './historyScreen.ts';
import { otherDays, paymentStatuses, paymentTypes, periodNames } from './historyWords.ts';
import type { ShownUpiPayment } from './shared/history.ts';
import { PinWays } from './shared/PinWays.tsx';

/**
 * `fieldsOf` is given a type and no data, so `payment.amount` stands for the name of a field, not
 * for an amount. That is why a single `ListRow` can describe the whole list.
 */
const payment = fieldsOf<ShownUpiPayment>();
/**
 * In a request the payee is the one who asks for the money, so the row's title is `PAYEENAME`.
 * `PAYERADDR`, printed after "for", is the address that is asked to pay.
 */
const request = fieldsOf<ShownRequest>();

/**
 * Without `requests` the page starts with the payments.
 */
interface Props {
  /** Opens the tab with the requests for the customer. */
  requests?: boolean;
}

/**
 * The default matters because `requests` may be left out: `hiddenIf(undefined)` gives no class, so
 * the payments show, while `hiddenIf(!undefined)` gives `dispnone` for the requests.
 */
const hiddenIf = (isHidden = false) => (isHidden ? 'dispnone' : undefined);

/** The customer's UPI payments, and the requests that others sent them. */
export function HistoryPage({ requests }: Props) {
  // The selected tab and the classes of both panels derive from `requests` and must agree, or the
  // page would start with one tab marked above the other's panel. In the filter, the prefixes
  // `status_` and `type_` keep the ids of the checkboxes apart even if a word occurs in both
  // lists. `PeriodFields` starts hidden because the period starts as `periodNames[0]`, not as
  // `otherDays`.
  return (
    <Screen
      title="UPI history"
      tools={<HeaderButton id="filterButton" icon="filter" label="Filter" run={upitxnhis.openFilter} />}
    >
      <View name="history" front>
        <Tabs
          label="What to show"
          tabs={[
            { id: 'paymentsTab', label: 'Payments', panel: 'paymentsPanel' },
            { id: 'requestsTab', label: 'Requests for you', panel: 'requestsPanel' },
          ]}
          selected={requests ? 'requestsTab' : 'paymentsTab'}
          run={upitxnhis.showTabInFront}
          resumes
        />
        <div id="paymentsPanel" class={hiddenIf(requests)}>
          <p id="shownPeriod" class="upi-period" />
          <List
            id="payments"
            node="UPITransactionHistoryRes"
            iface="UPITransactionHistory"
            long
            empty={
              <EmptyState icon="history" title="No payments found">
                <p>Try a longer period or another filter.</p>
              </EmptyState>
            }
            retry={upitxnhis.showPayments}
          >
            <ListRow
              mark={<Text kind="face" field={payment.face} />}
              title={<Text field={payment.name} />}
              detail={<Text field={payment.TRANSHEADDESC} />}
              value={<Text field={payment.amount} />}
              valueDetail={<Text field={payment.day} />}
              run={upitxnhis.openDetails}
              tools={<HeaderButton icon="more" label="More actions" run={upitxnhis.openActions} />}
            />
          </List>
        </div>
        <div id="requestsPanel" class={hiddenIf(!requests)}>
          <List
            id="requests"
            node="collectDetailsRes"
            iface="UPICollectDetails"
            empty={<EmptyState icon="request" title="No payment requests" />}
            retry={upitxnhis.callUPICollectDetails}
          >
            <Card>
              <ListRow
                mark={<Text kind="face" field={request.face} />}
                title={<Text field={request.PAYEENAME} />}
                detail={
                  <>
                    <Text field={request.PAYEEADDR} />
                    <br />
                    for <Text field={request.PAYERADDR} />
                    <br />
                    <Text field={request.until} />
                  </>
                }
                value={<Text field={request.amount} />}
              />
              <div class="upi-account-tools upi-request-tools">
                <Button look="quiet" run={upitxnhis.OnAddToSpam}>
                  Spam
                </Button>
                <Button look="quiet" run={upitxnhis.OnClickDecline}>
                  Decline
                </Button>
                <Button run={upitxnhis.OnAuthorise}>Pay</Button>
              </div>
            </Card>
          </List>
        </div>
      </View>
      <View
        name="filter"
        footer={
          <>
            <Button look="secondary" run={upitxnhis.OnResetFilter}>
              Reset
            </Button>
            <Button run={upitxnhis.OnSubmitTxnFilter}>Apply</Button>
          </>
        }
      >
        <Choice
          id="period"
          label="Period"
          options={[...periodNames, otherDays].map((name) => ({ val: name, desc: name }))}
          value={periodNames[0]}
          on={{ change: upitxnhis.turnPeriod }}
        />
        <PeriodFields id="otherDays" hidden />
        <Section title="Status">
          {paymentStatuses.map((word) => (
            <Checkbox key={word} id={`status_${word}`}>
              {word}
            </Checkbox>
          ))}
        </Section>
        <Section title="Type">
          {paymentTypes.map((word) => (
            <Checkbox key={word} id={`type_${word}`}>
              {word}
            </Checkbox>
          ))}
        </Section>
      </View>
      <PinWays />
    </Screen>
  );
}
