import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { ResultView } from '../../kit/result/ResultView.tsx';

/** The outcome of adding a biller. A refused one may only have a wrong digit. */
export function AdditionResult({ leave }: { leave: { label: string; run: Operation } }) {
  return (
    <ResultView
      buttons={[
        { label: 'Try again', run: 'backConf', after: ['failure'] },
        { label: 'Add a biller', run: 'addAnotherBiller', after: ['success'] },
        leave,
      ]}
    >
      <NetworkMark />
    </ResultView>
  );
}
