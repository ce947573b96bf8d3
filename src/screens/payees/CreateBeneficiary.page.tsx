import type { JSX } from 'preact';
import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { Choice } from '../../kit/field/Choice';
import { Field } from '../../kit/field/Field';
import { Select } from '../../kit/field/Select';
import { Notice } from '../../kit/notice/Notice';
import { Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { Summary } from '../../kit/summary/Summary';
import { Tabs } from '../../kit/tabs/Tabs';
import { View } from '../../kit/views/View';
import { accountTypes } from './accountTypes';

type Suffix = 'w' | 'm' | 'o';

function Names({ of }: { of: Suffix }): JSX.Element {
  return (
    <>
      <Field id={`Name_${of}`} label="Payee name" maxlength={50} />
      <Field id={`NikName_${of}`} label="Nickname" maxlength={30} />
    </>
  );
}

function Account({ of, input }: { of: Suffix; input?: string }): JSX.Element {
  const field = { kind: 'number', maxlength: 35, on: input ? { input } : undefined } as const;
  return (
    <>
      <Field id={`AccNo_${of}`} label="Account number" {...field} />
      <Field id={`AccNoConf_${of}`} label="Confirm account number" {...field} />
    </>
  );
}

function AccountType({ of }: { of: Suffix }): JSX.Element {
  const options = accountTypes.filter(({ isOffered }) => isOffered);
  return <Select id={`Benef_${of}`} label="Account type" options={options} />;
}

/** Whose account it is, as his bank says. */
function Holder({ of }: { of: Suffix }): JSX.Element {
  return (
    <>
      <Notice id={`holder_${of}`} textId={`holderName_${of}`} hidden />
      <Button id={`checkName_${of}`} look="quiet" run="checkBenefName" hidden>
        Check name
      </Button>
    </>
  );
}

export default (
  <Screen title="Add Payee">
    <View name="form" front footer={<Button run="checkPayee">Continue</Button>}>
      <Tabs
        label="Kinds of payees"
        tabs={[
          { id: 'payee_W', label: 'This bank', panel: 'form_W' },
          { id: 'payee_O', label: 'Other bank', panel: 'form_O' },
          { id: 'payee_M', label: 'IMPS-MMID', panel: 'form_M' },
        ]}
        run="kindTurned"
      />
      <div id="form_W">
        <Names of="w" />
        <Account of="w" />
        <AccountType of="w" />
      </div>
      <div id="form_O" class="dispnone">
        <Names of="o" />
        <Account of="o" input="onChangeInputOther" />
        <Field
          id="ifscCode"
          kind="code"
          label="IFSC"
          maxlength={11}
          on={{ input: 'onChangeInputOther' }}
          end={
            <Button id="findIfsc" look="quiet" run="searchIfsc">
              Find
            </Button>
          }
        />
        <Holder of="o" />
        <AccountType of="o" />
      </div>
      <div id="form_M" class="dispnone">
        <Names of="m" />
        <Field
          id="MobileNo_m"
          kind="tel"
          label="Mobile number"
          maxlength={10}
          on={{ input: 'onChangeInputMMID' }}
        />
        <Choice
          id="IFSCOption"
          look="row"
          label="Find the account by"
          options={[
            { val: 'MMID', desc: 'MMID' },
            { val: 'Nbin', desc: 'Bank' },
          ]}
          value="MMID"
          on={{ change: 'ImpsMMIDRadioClick' }}
        />
        <Field
          id="benificiaryNumber_m"
          row="mmidRow"
          kind="number"
          label="MMID"
          maxlength={7}
          on={{ input: 'onChangeInputMMID' }}
        />
        <Field
          id="bankMMID"
          row="bankRow"
          hidden
          readonly
          label="Bank"
          placeholder="Please select your Bank"
          run="banknamesrchNBIN"
        />
        <Holder of="m" />
      </div>
    </View>
    <View name="confirm" footer={<Button run="confirmPayee">Confirm</Button>}>
      <Summary id="payeeRows">{null}</Summary>
      <Notice id="unknownHolder" look="warning" hidden>
        Please validate Beneficiary Name
      </Notice>
    </View>
    <AuthoriseView />
    <ResultView
      buttons={[
        { label: 'Home', run: 'goHome' },
        { label: 'Try again', run: 'retry', after: ['failure'] },
        { label: 'Done', run: 'leaveAddPayee', after: ['success'] },
      ]}
    />
  </Screen>
);
