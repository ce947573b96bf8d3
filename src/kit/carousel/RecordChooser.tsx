import type { ComponentChildren, JSX } from 'preact';
import { Card } from '../card/Card.tsx';
import { LoadFailure } from '../emptyState/LoadFailure.tsx';
import type { NodeProps } from '../form/binding.tsx';
import { List } from '../list/List.tsx';
import { Carousel } from './Carousel.tsx';

interface Props extends NodeProps {
  /** What `offerRecords` and `chosenRecord` are given. */
  id: string;
  /** What the choice is for, such as "Vehicle". */
  title: string;
  /** Fields that tell a record from the others, for a customer who can't see the cards. */
  names: string[];
  hidden?: boolean;
  /** Stands there when there are none. */
  none?: string;
  /**
   * Stands in the cards' place when the record that the customer has chosen isn't on offer any more, for a choice that nobody
   * may make for them.
   */
  question?: string;
  /** Says that the records didn't arrive. Without them there is no form either. */
  failure?: string;
  /** Stands below the cards and speaks of the one in front. */
  below?: ComponentChildren;
  /** One `Card`. What it shows of a record it names by its field. */
  children: ComponentChildren;
}

/** Records as cards side by side, of which the one in front is chosen. */
export function RecordChooser({
  id,
  title,
  names,
  hidden,
  none = 'Nothing to choose from',
  question,
  failure,
  below,
  children,
  ...node
}: Props): JSX.Element {
  return (
    <div id={id} class={`chooser${hidden ? ' dispnone' : ''}`}>
      <h2 class="field-label">{title}</h2>
      {failure && <LoadFailure id={`${id}Failed`} hidden alone title={failure} />}
      <Carousel id={`${id}Cards`} label={title} names={names}>
        <List id={`${id}List`} {...node}>
          {children}
        </List>
        {question && (
          <div class="chooser-question">
            <Card run="pickCard">{question}</Card>
          </div>
        )}
      </Carousel>
      <p id={`${id}None`} class="dispnone">
        {none}
      </p>
      {below}
    </div>
  );
}
