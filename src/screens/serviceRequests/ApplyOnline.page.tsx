import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { applyOnlineCheck, branchnamesrch, optionOnChange } from './ApplyOnline.ts';
import { products } from './shared/products.ts';

export default (
  <Screen title="Apply now" footer={<Button run={applyOnlineCheck}>Submit</Button>}>
    <Select
      id="apply_type"
      label="What would you like to apply for?"
      placeholder="Please Select"
      options={products}
      on={{ change: optionOnChange }}
    />
    <Select id="acc_num" label="Account" hidden placeholder="Please Select" />
    <Field id="branch_name" label="Branch" hidden readonly run={branchnamesrch} />
  </Screen>
);
