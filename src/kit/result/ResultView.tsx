import type { ComponentChildren } from 'preact';
import type { Verdict } from '../../bank/service.ts';
import { Button } from '../button/Button.tsx';
import { Icon } from '../icon/Icon.tsx';
import type { Actions } from '../page/actions.tsx';
import { OrderSummary } from '../summary/Summary.tsx';
import { View } from '../views/View.tsx';
import { tryAgain } from './tryAgain.ts';

export interface FollowUp extends Actions {
  id?: string;
  label: string;
  /** The results after which it is offered; all of them unless given. */
  after?: After[];
}

/** "again": a refusal after which the order can be tried once more. */
type After = Verdict | 'again';

interface Props {
  /** What the customer can do next. The last one is the main action. */
  buttons: FollowUp[];
  /** What the customer can keep, such as a receipt or a favourite. */
  children?: ComponentChildren;
}

const icons = { success: 'success', pending: 'pending', failure: 'failure', debited: 'warning' } as const;
const verdicts = Object.keys(icons) as Verdict[];

const again: FollowUp = { label: 'Try again', run: tryAgain, after: ['again'] };

/** The outcome of an order. `paintResult` fills it. */
export function ResultView({ buttons, children }: Props) {
  const hasOwn = buttons.some(({ label }) => label === again.label);
  const all = hasOwn ? buttons : [again, ...buttons];
  return (
    <View
      name="result"
      titleId="result_title"
      textId="result_reason"
      footer={all.map((button, index) => followUp(button, index === all.length - 1))}
    >
      <div id="result_look" class="result">
        {verdicts.map((verdict) => (
          <AfterResult key={verdict} verdicts={[verdict]}>
            <Icon name={icons[verdict]} />
          </AfterResult>
        ))}
        <h2 id="result_title">&nbsp;</h2>
        <p id="result_reason" />
      </div>
      <OrderSummary id="result_rows">
        <div class="result-keep">{children}</div>
      </OrderSummary>
    </View>
  );
}

function followUp({ label, after = verdicts, ...button }: FollowUp, isMain: boolean) {
  return (
    <AfterResult key={label} verdicts={after}>
      <Button look={isMain ? 'primary' : 'secondary'} {...button}>
        {label}
      </Button>
    </AfterResult>
  );
}

/** What only some results show. */
export function AfterResult({ verdicts, children }: { verdicts: After[]; children: ComponentChildren }) {
  return (
    <div class="result-part" data-after={verdicts.join(' ')}>
      {children}
    </div>
  );
}
