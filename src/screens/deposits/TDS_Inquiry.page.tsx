/*
 * Offers the financial years in one view and shows the tax figures in another. Choosing a year
 * brings up the footer button, whose submitTdsInquiry fetches that year's figures and switches to
 * the details view.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { TDS_Inquiry } from './TDS_Inquiry.ts';

export default (
  <Screen title="TDS inquiry">
    <View
      name="year"
      front
      footer={<Button run={TDS_Inquiry.submitTdsInquiry}>Show tax</Button>}
      footerId="yearFooter"
    >
      <p>The tax (TDS) that the bank has deducted from your interest.</p>
      <Select
        id="Yearval"
        label="Financial year"
        placeholder="Please Select"
        on={{ change: TDS_Inquiry.chooseYear }}
      />
    </View>
    <View name="details">
      <Summary id="taxRows" />
    </View>
  </Screen>
);
