/*
 * Renders the controls for choosing a biller and entering its details. Category and biller are
 * read-only, and tapping them opens the pickers of `billerForm`. The parameter fields start hidden
 * and without labels; once a biller is filled in, `billerForm` assigns, labels and shows as many
 * as it needs.
 */
import { NetworkMark } from '../../../kit/billers/NetworkMark.tsx';
import { Button } from '../../../kit/button/Button.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { Select } from '../../../kit/field/Select.tsx';
import { Sheet } from '../../../kit/sheet/Sheet.tsx';
import { openSheet } from '../../../kit/sheet/sheet.ts';
import { ids, listField, typedFields } from './billerFieldIds.ts';
import { openBillerCategories, openBillers } from './billerForm.ts';

/** Asks for a biller, and for what it needs to know about its customers. `billerForm` is its behaviour. */
export function BillerFields() {
  // All parameter fields exist from the start because `showField` finds them by id and moves them
  // into the biller's order. Five typed parameters and one list use all six.
  return (
    <>
      <Field
        kind="lines"
        id={ids.category}
        label="Category"
        placeholder="Select Category"
        readonly
        run={openBillerCategories}
      />
      <Field
        kind="lines"
        id={ids.biller}
        label="Choose Biller"
        placeholder="Select Biller"
        readonly
        run={openBillers}
      />
      <NetworkMark />
      <div id={ids.parameters}>
        {typedFields.map((id) => (
          <Field key={id} id={id} label="" hidden />
        ))}
        <Select id={listField} label="" placeholder="Please Select" hidden />
      </div>
      <Button id={ids.sample} look="quiet" icon="help" hidden run={openSheet} with={[ids.sampleSheet]}>
        Sample
      </Button>
      <Sheet id={ids.sampleSheet} title="Sample bill">
        <img id={ids.samplePicture} class="sample-bill" alt="A bill of this biller" />
      </Sheet>
    </>
  );
}
