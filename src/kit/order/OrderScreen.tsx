import type { ComponentChildren } from 'preact';
import { Button } from '../button/Button.tsx';
import { Screen } from '../page/Screen.tsx';
import { type FollowUp, ResultView } from '../result/ResultView.tsx';
import { OrderSummary } from '../summary/Summary.tsx';
import { View } from '../views/View.tsx';

interface Props {
  title: string;
  /** See `Screen`. */
  layout?: 'phone';
  /** See `Screen`. */
  beforeLogin?: boolean;
  /** The form, which is the view "form". */
  children: ComponentChildren;
  /** Replaces the form's button. */
  footer?: ComponentChildren;
  /** Further views, between the form and the confirmation. */
  more?: ComponentChildren;
  /** What the customer agrees to on the confirmation. */
  terms?: ComponentChildren;
  /** What the customer can do with the result, below its rows. */
  keep?: ComponentChildren;
  /** What the customer can do after it, besides "Done". */
  next?: FollowUp[];
}

/** The page of an order. `orderFlow` leads through its views. A page that differs puts them together itself. */
export function OrderScreen({
  title,
  layout,
  beforeLogin,
  children,
  footer = <Button run="proceed">Proceed</Button>,
  more,
  terms,
  keep,
  next,
}: Props) {
  return (
    <Screen title={title} layout={layout} beforeLogin={beforeLogin}>
      <View name="form" front footer={footer}>
        {children}
      </View>
      {more}
      <ConfirmView>{terms}</ConfirmView>
      <OrderResult next={next}>{keep}</OrderResult>
    </Screen>
  );
}

/** The order again, before it is sent. It may share its title with the form, so a screen reader begins with "Confirm". */
export function ConfirmView({ children }: { children?: ComponentChildren }) {
  return (
    <View
      name="confirm"
      textId="confirmOrder orderRows"
      footer={
        <Button id="confirmOrder" run="proceed">
          Confirm
        </Button>
      }
    >
      <OrderSummary id="orderRows" />
      {children}
    </View>
  );
}

export function OrderResult({ next = [], children }: Pick<Props, 'next'> & { children?: ComponentChildren }) {
  return <ResultView buttons={[...next, { label: 'Done', run: 'leave' }]}>{children}</ResultView>;
}
