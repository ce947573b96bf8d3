/*
 * Explains what to do about a lost or stolen card and sends the customer to the card list, where
 * the hotlisting itself is done.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { openDebitCards } from './entries.ts';

export default (
  <Screen title="Lost card" footer={<Button run={openDebitCards}>Go to my cards</Button>}>
    <EmptyState icon="card" title="Is a card lost or stolen?">
      <p>Select it from your cards and hotlist it. After that, nobody can use it.</p>
    </EmptyState>
  </Screen>
);
