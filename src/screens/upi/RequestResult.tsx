/*
 * Shows how a request for money ended, and offers a new one after a success.
 */
import type { JSX } from 'preact';
import { ResultView } from '../../kit/result/ResultView.tsx';

export function RequestResult(): JSX.Element {
  return (
    <ResultView
      buttons={[
        { label: 'New request', run: 'restart', after: ['success'] },
        { label: 'Done', run: 'leave' },
      ]}
    />
  );
}
