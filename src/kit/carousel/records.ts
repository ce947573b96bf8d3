import { showIf } from '../../runtime/page/visibility.ts';
import { chosenRecord, setChosen } from '../../shell/chosen.ts';
import { keptPlace } from '../field/keptForm.ts';
import { fillList } from '../list/list.ts';
import { renewConsents } from '../terms/consents.ts';
import { makeCarousel } from './carousel.ts';

interface RecordOffer<Item> {
  /** Place of the record that is in front at first, counted from 0; the first one's, or where a kept form had it. */
  start?: number;
  /** Runs when the customer has turned to another record. */
  changed?: (record: Item) => void;
}

/** Shows records in a `RecordChooser` of the page. `chosenRecord` answers the one in front. */
export function offerRecords<Item extends object>(
  id: string,
  records: Item[],
  { start = keptPlace(id), changed }: RecordOffer<Item> = {},
): void {
  const chooser = document.getElementById(id);
  const box = chooser?.querySelector('ul')?.parentElement;
  if (!chooser || !box) return;
  fillList(`${id}List`, records);
  showIf(records.length === 0, `${id}None`);
  setChosen(chooser, records[start]);
  void makeCarousel(box, {
    start,
    made: (carousel) => {
      carousel.on('slideChange', () => {
        const record = records[carousel.activeIndex];
        if (record === chosenRecord(id)) return;
        setChosen(chooser, record);
        renewConsents(chooser);
        changed?.(record);
      });
    },
  });
}
