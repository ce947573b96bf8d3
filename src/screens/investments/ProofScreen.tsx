/*
 * Draws the one view that asks for proof before a partner's page. Its button names the action as
 * the string 'proceed' instead of importing a function, so the layout is not bound to one screen's
 * handler.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';

/** Shown before a partner's page that needs more than a login. */
export function ProofScreen({ title }: { title: string }) {
  return (
    <Screen title={title}>
      <View name="proof" front footer={<Button run="proceed">Enter MPIN</Button>}>
        <EmptyState icon="lock" title="First, we need to verify that it's you">
          <p>Then our partner's page opens.</p>
        </EmptyState>
      </View>
    </Screen>
  );
}
