import type { ComponentChildren } from 'preact';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

interface Props {
  title: string;
  children?: ComponentChildren;
}

/** Everything that the customer's list of accounts says about one of them. */
export function AccountDetails({ title, children }: Props) {
  return (
    <Screen title={title}>
      <Summary id="accountRows" />
      {children}
    </Screen>
  );
}
