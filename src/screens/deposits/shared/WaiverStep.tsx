/*
 * Lays out the step in which the customer may ask for interest without tax deducted. It starts at
 * 'N', with the warning and the tax details hidden, and hands each change of the choice to
 * `chooseWaiver` in waiver.ts. The rows of the summary hold no values here, only ids by which they
 * can be filled.
 */
import { Button } from '../../../kit/button/Button.tsx';
import { Choice } from '../../../kit/field/Choice.tsx';
import { checkTick } from '../../../kit/field/values.ts';
import { Notice } from '../../../kit/notice/Notice.tsx';
import { Summary, SummaryRow } from '../../../kit/summary/Summary.tsx';
import { Consent } from '../../../kit/terms/Consent.tsx';
import { View } from '../../../kit/views/View.tsx';
import { chooseWaiver } from './waiver.ts';

/** The view "waiver": the customer may declare that their income is free of tax. */
export function WaiverStep() {
  // The consent sits inside the hidden block, so the customer can't see it before the details it
  // belongs to. `checkTick` gets the text 'Kindly accept the Declaration' through `with`. The ids
  // are spelled unevenly, as in `tds_Exemption` beside `tds_address`, and have to be matched
  // exactly by code that looks them up.
  return (
    <View name="waiver" footer={<Button run="proceed">Next</Button>}>
      <Choice
        id="waiver"
        label="Interest without tax deducted at source"
        hint="For customers whose income isn't taxable this year"
        options={[
          { val: 'N', desc: 'No, deduct the tax' },
          { val: 'Y', desc: 'Yes, I declare that I pay no income tax' },
        ]}
        value="N"
        on={{ change: chooseWaiver }}
      />
      <Notice id="waiverRefused" textId="tdsErrdec_text" hidden look="warning" />
      <div id="tdsDetails_row_main_div" class="dispnone">
        <Summary>
          <SummaryRow label="Name" id="tds_name" />
          <SummaryRow label="PAN" id="tds_pan" />
          <SummaryRow label="Date of birth" id="tds_dob" />
          <SummaryRow label="Status" id="tds_status" />
          <SummaryRow label="Residential status" id="tds_residential" />
          <SummaryRow label="Financial year" id="tds_assesyear" />
          <SummaryRow label="TDS waived from" id="tds_waived_from" />
          <SummaryRow label="TDS waived until" id="tds_waived_to" />
          <SummaryRow label="E-mail address" id="tds_mail" />
          <SummaryRow label="Address" id="tds_address" />
          <SummaryRow label="Exemption" id="tds_Exemption" />
        </Summary>
        <p id="tdsdec_text" />
        <Consent id="waiverDeclared" with={['Kindly accept the Declaration']} on={{ change: checkTick }}>
          I accept the declaration
        </Consent>
      </div>
    </View>
  );
}
