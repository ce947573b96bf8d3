/*
 * Lays out the screen where the customer picks a financial year and has downloadForm16A fetch that
 * year's tax certificate as a document.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { downloadForm16A } from './Form16A.ts';

export default (
  <Screen
    title="Form 16A"
    footer={
      <Button icon="download" run={downloadForm16A}>
        Download
      </Button>
    }
  >
    <p>The bank's certificate of the tax deducted from your interest.</p>
    <Select id="year" label="Financial year" />
  </Screen>
);
