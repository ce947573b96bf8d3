/*
 * Sets the recharge fields and the choice of an account into an order screen, for customers who
 * have logged in and those who haven't. The outcome decides what is offered next: the children and
 * the button for a new recharge are tied to the verdict `success`.
 */
import type { ComponentChildren } from 'preact';
import { AccountChooser } from '../../../kit/accounts/AccountChooser.tsx';
import { NetworkMark } from '../../../kit/billers/NetworkMark.tsx';
import { OrderScreen } from '../../../kit/order/OrderScreen.tsx';
import { AfterResult } from '../../../kit/result/ResultView.tsx';
import { RechargeFields } from './RechargeFields.tsx';

/**
 * With both left out, the account chooser is visible from the start and nothing is added after a
 * success.
 */
interface Props {
  /** The accounts appear once they are unlocked. */
  beforeLogin?: boolean;
  /** What else the customer can do after a recharge. */
  children?: ComponentChildren;
}

/**
 * The account chooser is part of the page in both cases. Before a login it is merely hidden, and
 * takes its balance as `known` instead of `Common`.
 */
export function RechargePage({ beforeLogin, children }: Props) {
  return (
    <OrderScreen
      title="Recharge"
      beforeLogin={beforeLogin}
      terms={<NetworkMark />}
      keep={
        <>
          <NetworkMark />
          <AfterResult verdicts={['success']}>{children}</AfterResult>
        </>
      }
      next={[{ label: 'New recharge', run: 'anotherRecharge', after: ['success'] }]}
    >
      <RechargeFields />
      <AccountChooser
        id="FromAccRow"
        title="Pay from"
        balance={beforeLogin ? 'known' : 'Common'}
        hidden={beforeLogin}
      />
    </OrderScreen>
  );
}
