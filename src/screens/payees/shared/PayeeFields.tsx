/*
 * Draws the fields for a payee in three panels: W for this bank, M for mobile numbers, O for other
 * banks. Small components build the ids from a suffix, so the same code gives Name_w, Name_m and
 * Name_o. The page hands in its script, whose operations run as the customer types, chooses or
 * turns to another tab. With isToAdd the form also takes a nickname and longer account numbers.
 */
import type { ComponentChildren } from 'preact';
import { Button } from '../../../kit/button/Button.tsx';
import { Choice } from '../../../kit/field/Choice.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { Select } from '../../../kit/field/Select.tsx';
import { Notice } from '../../../kit/notice/Notice.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';
import { Tabs } from '../../../kit/tabs/Tabs.tsx';
import type { Option } from '../../../runtime/page/options.ts';

/**
 * Ids of fields end in the small letter, those of tabs and panels in the capital one, as in
 * AccNo_w and form_W.
 */
type Suffix = 'w' | 'm' | 'o';

/**
 * The field for the nickname exists only while adding, so a script must not count on NikName_ ids
 * elsewhere.
 */
function Names({ of, isToAdd }: { of: Suffix; isToAdd?: boolean }) {
  return (
    <>
      <Field id={`Name_${of}`} label="Payee name" />
      {isToAdd && <Field id={`NikName_${of}`} label="Nickname" hint="Shown in your payee list" />}
    </>
  );
}

interface AccountProps {
  of: 'w' | 'o';
  maxlength: number;
  /**
   * Left out for this bank, where typing an account number runs nothing.
   */
  input?: Operation;
  change: Operation;
}

function Account({ of, maxlength, input, change }: AccountProps) {
  // Some banks have letters in their account numbers.
  const field = { kind: of === 'w' ? 'number' : 'code', maxlength } as const;
  // Typing in either field runs input, but change belongs to the confirmation alone, so the two
  // numbers are compared once the second has been entered. Both share kind and length; otherwise a
  // number could fit one field and not the other.
  return (
    <>
      <Field id={`AccNo_${of}`} label="Account number" on={{ input }} {...field} />
      <Field id={`AccNoConf_${of}`} label="Confirm account number" on={{ input, change }} {...field} />
    </>
  );
}

/** The account's holder, as named by the payee's bank. */
function Holder({ of, check }: { of: Suffix; check: Operation }) {
  // Both start hidden, and scripts reach them by id. The notice has a second id for its text, so a
  // name can be written into it. Kind W has neither.
  return (
    <>
      <Notice id={`holder_${of}`} textId={`holderName_${of}`} hidden />
      <Button id={`checkName_${of}`} look="quiet" run={check} hidden>
        Check name
      </Button>
    </>
  );
}

interface Props {
  /** The script of the page. `payeeEntry.ts` has most of what it exports for these fields. */
  script: Record<
    | 'kindTurned'
    | 'compareAccounts'
    | 'onChangeInputOther'
    | 'searchIfsc'
    | 'checkBenefName'
    | 'onChangeInputMMID'
    | 'ImpsMMIDRadioClick'
    | 'banknamesrchNBIN',
    Operation
  >;
  /** The payee gets a nickname for the customer's list. */
  isToAdd?: boolean;
  /** Kinds of accounts in this bank and in others. */
  types: Record<'w' | 'o', Option[]>;
  /** Further fields about an account at another bank. */
  children?: ComponentChildren;
}

/** A payee who isn't on the customer's list, by account or by mobile number. */
export function PayeeFields({ script, isToAdd, types, children }: Props) {
  // The panel of W starts visible and the other two hidden, matching the first tab. An account
  // number may have 35 characters while adding; otherwise it is 16 for this bank and 25 for
  // others. In the panel of O, account numbers and IFSC run the same operation, as a change to any
  // of them concerns the same account. In that of M, the choice starts at MMID, so the MMID field
  // is visible and the bank's hidden. Further fields from the page come last in the panel of O.
  return (
    <>
      <Tabs
        label="Types of payee"
        tabs={[
          { id: 'payee_W', label: 'This bank', panel: 'form_W' },
          { id: 'payee_M', label: 'IMPS-MMID', panel: 'form_M' },
          { id: 'payee_O', label: 'Other banks', panel: 'form_O' },
        ]}
        run={script.kindTurned}
      />
      <div id="form_W">
        <Names of="w" isToAdd={isToAdd} />
        <Account of="w" maxlength={isToAdd ? 35 : 16} change={script.compareAccounts} />
        <Select id="Benef_w" label="Account type" options={types.w} />
      </div>
      <div id="form_O" class="dispnone">
        <Names of="o" isToAdd={isToAdd} />
        <Account
          of="o"
          maxlength={isToAdd ? 35 : 25}
          input={script.onChangeInputOther}
          change={script.compareAccounts}
        />
        <Field
          id="ifscCode"
          kind="code"
          label="IFSC"
          on={{ input: script.onChangeInputOther }}
          end={
            <Button id="findIfsc" look="quiet" run={script.searchIfsc}>
              Find
            </Button>
          }
        />
        <Holder of="o" check={script.checkBenefName} />
        <Select id="Benef_o" label="Account type" options={types.o} />
        {children}
      </div>
      <div id="form_M" class="dispnone">
        <Names of="m" isToAdd={isToAdd} />
        <Field id="MobileNo_m" kind="mobile" label="Mobile number" on={{ input: script.onChangeInputMMID }} />
        <Choice
          id="IFSCOption"
          look="row"
          label="Find the account by"
          options={[
            { val: 'MMID', desc: 'MMID' },
            { val: 'Nbin', desc: 'Bank' },
          ]}
          value="MMID"
          on={{ change: script.ImpsMMIDRadioClick }}
        />
        <Field id="benificiaryNumber_m" kind="number" label="MMID" on={{ input: script.onChangeInputMMID }} />
        <Field
          id="bankMMID"
          hidden
          readonly
          label="Bank"
          placeholder="Please select your Bank"
          run={script.banknamesrchNBIN}
        />
        <Holder of="m" check={script.checkBenefName} />
      </div>
    </>
  );
}
