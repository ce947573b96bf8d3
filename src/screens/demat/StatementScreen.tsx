import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

/** A page written by the bank, for one demat account or bill. */
export function StatementScreen({ title }: { title: string }) {
  return (
    <Screen title={title}>
      <p id="statementOf" class="statement-of" />
      <section id="statement" class="bank-text dispnone" aria-label={title} tabindex={0} />
      <EmptyState id="emptyStatement" hidden icon="statement" title="Nothing to show yet" />
      <LoadFailure id="lostStatement" hidden title="We couldn't load this page" />
    </Screen>
  );
}
