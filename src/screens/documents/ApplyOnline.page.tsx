/*
 * Lays out the application form, in which only the product choice is visible at first. The account
 * and branch rows start hidden, and a change of product runs optionOnChange. The branch is
 * readonly and has branchnamesrch as its action.
 */
import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { Select } from '../../kit/field/Select';
import { Screen } from '../../kit/page/Screen';
import { products } from './shared/products';

export default (
  <Screen title="Apply now" footer={<Button run="applyOnlineCheck">Submit</Button>}>
    <Select
      id="apply_type"
      label="What would you like?"
      placeholder="Please Select"
      options={products}
      on={{ change: 'optionOnChange' }}
    />
    <Select id="acc_num" label="Account" row="accountRow" hidden placeholder="Please Select" />
    <Field
      id="branch_name"
      label="Branch"
      row="branchRow"
      hidden
      readonly
      placeholder="Please Select"
      run="branchnamesrch"
    />
  </Screen>
);
