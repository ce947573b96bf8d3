/*
 * Lays out the request to move a savings account to another branch: the account, the new branch,
 * the reason, the proof of address and the consent. The fields for the account and the branches
 * are read-only, and a tap on one runs a function of BranchPorting_Request.ts that lets the
 * customer select a value. The new branch is selected in a view of its own, by state, city and
 * branch.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { OtpSheet } from '../../kit/otpSheet/OtpSheet.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { ContactDeclaration, ProofFields } from '../../kit/serviceRequest/ProofFields.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { Consent } from '../../kit/terms/Consent.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  AccountOpenSrch,
  BranchOpenDiv,
  BranchOpenSrch,
  CityOpenSrch,
  fetchBranchAddress,
  StateOpenSrch,
} from './BranchPorting_Request.ts';

/**
 * The view name "branch" has to match the key under views in the order flow. Its fields only
 * narrow down the selection: the form's new branch changes when fetchBranchAddress succeeds.
 */
const more = (
  <>
    <View name="branch" footer={<Button run={fetchBranchAddress}>Choose this branch</Button>}>
      <Field id="SR_State" label="State" placeholder="Choose a state" readonly run={StateOpenSrch} />
      <Field id="SR_City" label="City" placeholder="Choose a city" readonly run={CityOpenSrch} />
      <Field id="SR_Branch1" label="Branch" placeholder="Choose a branch" readonly run={BranchOpenSrch} />
    </View>
    <OtpSheet />
  </>
);

/**
 * The two Summary elements start empty and are painted by id, oldBranch after an account is
 * selected and newBranch after a new branch is chosen.
 */
export default (
  <OrderScreen title="Account Porting Request" terms={<ContactDeclaration />} more={more}>
    <Section title="Account">
      <Field
        id="SR_Accountno"
        label="Savings account"
        placeholder="Choose an account"
        readonly
        run={AccountOpenSrch}
      />
      <Summary id="oldBranch" />
      <Field id="SR_Branch" label="New branch" placeholder="Choose a branch" readonly run={BranchOpenDiv} />
      <Summary id="newBranch" />
      <Field id="branch_reason" label="Reason" />
    </Section>
    <Section title="Proof of your address">
      <Choice
        id="Address_radio"
        label="Address shown on the document"
        look="row"
        options={[
          { val: 'postal', desc: 'Communication' },
          { val: 'permanent', desc: 'Permanent' },
        ]}
      />
      <ProofFields />
    </Section>
    <Consent id="branch_checkbox_1">I request the bank to move this account to the new branch.</Consent>
  </OrderScreen>
);
