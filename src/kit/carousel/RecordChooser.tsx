import type { ComponentChildren } from 'preact';
import { Card } from '../card/Card.tsx';
import { LoadFailure } from '../emptyState/LoadFailure.tsx';
import type { FieldName, NodeProps } from '../form/binding.tsx';
import { List } from '../list/List.tsx';
import { pickCard } from '../picker/cardPicker.ts';
import { Carousel } from './Carousel.tsx';

interface Props extends NodeProps {
  /** The id for `offerRecords` and `chosenRecord`. */
  id: string;
  /** What the choice is for, such as "Vehicle". */
  title: string;
  /** Fields that tell a record from the others, for a customer who can't see the cards. */
  names: FieldName[];
  hidden?: boolean;
  /** Shown if there are no records. */
  none?: string;
  /**
   * Shown instead of the cards if the chosen record is no longer on offer, and only the customer may choose another.
   */
  question?: string;
  /** Says that the records didn't arrive. Without them there is no form either. */
  failure?: string;
  /** Shown below the cards, about the selected one. */
  below?: ComponentChildren;
  /** One `Card`, whose parts name the fields that they show. */
  children: ComponentChildren;
}

/** Records as cards side by side, one of them selected. */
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
}: Props) {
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
            <Card run={pickCard}>{question}</Card>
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
