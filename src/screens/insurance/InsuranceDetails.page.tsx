/*
 * Asks for an insurance type and, where it applies, a scheme, and shows the policy below them. The
 * scheme and the policy start hidden, and the handlers of the fields and the button decide when
 * they appear. The value of a scheme's option is its key in `schemes`, which the enquiry later
 * sends to the bank.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { checkInsuranceDetails, selectInsuranceScheme, selectInsuranceType } from './InsuranceDetails.ts';
import { schemes, types } from './insuranceSchemes.ts';

export default (
  <Screen title="Insurance Details" footer={<Button run={checkInsuranceDetails}>Show my policy</Button>}>
    <Select
      id="insuranceType"
      label="Insurance type"
      placeholder="Please Select"
      options={types.map((type) => ({ val: type, desc: type }))}
      on={{ change: selectInsuranceType }}
    />
    <Select
      id="insuranceScheme"
      hidden
      label="Scheme"
      placeholder="Please Select"
      options={Object.entries(schemes).map(([val, { name }]) => ({ val, desc: name }))}
      on={{ change: selectInsuranceScheme }}
    />
    <Summary id="policy" hidden live />
  </Screen>
);
