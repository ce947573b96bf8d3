import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { ResultView } from '../../kit/result/ResultView.tsx';

interface Props {
  tryAgain: Operation;
  addAnother: Operation;
  leave: { label: string; run: Operation };
}

/** The outcome of adding a biller. A refused one may only have a wrong digit. */
export function AdditionResult({ tryAgain, addAnother, leave }: Props) {
  return (
    <ResultView
      buttons={[
        { label: 'Try again', run: tryAgain, after: ['failure'] },
        { label: 'Add a biller', run: addAnother, after: ['success'] },
        leave,
      ]}
    >
      <NetworkMark />
    </ResultView>
  );
}
