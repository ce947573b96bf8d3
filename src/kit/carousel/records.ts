import { showIf } from '../../runtime/page/visibility.ts';
import { chosenRecord, setChosen } from '../../shell/chosenRecord.ts';
import { keptPlace } from '../field/keptForm.ts';
import { fillList } from '../list/list.ts';
import { makeCarousel } from './carousel.ts';
import { announce } from './spoken.ts';

interface RecordOffer<Item> {
  /**
   * Place of the record selected at first, counted from 0. Unless given, it is the first one, or the one selected in
   * a kept form. -1 if the record that the customer chose isn't among them: a chooser with a `question` then asks for
   * another one.
   */
  start?: number;
  /** Runs when the customer selects another record. */
  changed?: (record: Item) => void;
}

/** Shows records in a `RecordChooser` of the page. `chosenRecord` returns the selected one. */
export function offerRecords<Item extends object>(
  id: ElementId,
  records: Item[],
  { start = keptPlace(id), changed }: RecordOffer<Item> = {},
): void {
  const chooser = document.getElementById(id);
  const box = chooser?.querySelector('ul')?.parentElement;
  if (!chooser || !box) return;
  fillList(`${id}List`, records);
  showIf(records.length === 0, `${id}None`);
  const first = Math.max(0, start);
  const question = start < 0 && records.length > 0 && chooser.querySelector('.chooser-question');
  chooser.classList.toggle('chooser-asks', Boolean(question));
  if (question) announce(question, question.textContent!);
  setChosen(chooser, question ? undefined : records[first]);
  void makeCarousel(box, {
    start: first,
    made: (carousel) => {
      carousel.on('slideChange', () => {
        const record = records[carousel.activeIndex];
        if (record === chosenRecord(id)) return;
        setChosen(chooser, record);
        chooser.classList.remove('chooser-asks');
        changed?.(record);
      });
    },
  });
}
