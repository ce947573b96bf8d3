/*
 * Lays out two views and a result sheet and hands each action to Calculator.ts. The forms view has
 * a tab for deposits and one for loans, each with its own Calculate button in the footer.
 * Calculate runs a validation that reads the fields by id; its outcome goes to the sheet or, for
 * the instalment of a loan, to the schedule view with its summary and monthly table. Nothing is
 * computed here, so ids and option values are the contract between this markup and the handlers.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import type { FieldName } from '../../kit/form/binding.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { Table } from '../../kit/list/Table.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  changeCalculator,
  closeEmiTable,
  DepTypeselectGL,
  depositTypeChange,
  startLoanForm,
  validateDepositDetails,
  validateLoanDetails,
} from './Calculator.ts';
import type { Repayment } from './formulas.ts';

/**
 * Names the members of Repayment that the columns read. The rows come from repayments in
 * formulas.ts by way of calculateLoanEMI, so a member renamed there has to be renamed in the
 * columns too. Emi has no column: it is the same in every row and is shown once, in
 * instalmentRows.
 */
const month = fieldsOf<Repayment>();

/**
 * Builds a bound amount cell without decimals; it isn't the rupees of amountTexts.ts, which
 * Calculator.ts uses for finished texts. No paise are lost, since repayments rounds the
 * instalment, the interest and the balance to whole rupees.
 */
const rupees = (field: FieldName) => <Text kind="amount" field={field} rules={{ maxdec: 0 }} />;

/**
 * The markup starts in the state that the handlers give it for the deposit tab, FD and emi: fields
 * those don't use are hidden, as is the loan panel. If a starting choice changes, the hidden
 * fields have to change with it. Each value of Loan_Calculator must be a key of loanFields,
 * because startLoanForm looks the fields up by it and would throw on an unknown one.
 * FixdepositCalculate likewise compares the payout with Mat, Qtr and Mon.
 */
export default (
  <Screen title="Calculator" home={false}>
    <View
      name="forms"
      front
      footer={
        <>
          <Button id="DepositeFooter" run={validateDepositDetails}>
            Calculate
          </Button>
          <Button id="LoanFooter" hidden run={validateLoanDetails}>
            Calculate
          </Button>
        </>
      }
    >
      <Tabs
        label="What to calculate"
        run={changeCalculator}
        tabs={[
          { id: 'depositTab', label: 'Deposits', panel: 'depositPanel' },
          { id: 'loanTab', label: 'Loans', panel: 'loanPanel' },
        ]}
      />
      <div id="depositPanel" role="tabpanel" aria-labelledby="depositTab">
        <Choice
          id="depositProduct"
          label="Type of deposit"
          look="row"
          options={[
            { val: 'FD', desc: 'Fixed' },
            { val: 'RD', desc: 'Recurring' },
          ]}
          value="FD"
          on={{ change: depositTypeChange }}
        />
        <Field id="depositAmount" kind="amount" label="Deposit amount" maxlength={13} />
        <Field id="instaAmount" hidden kind="amount" label="Monthly instalment" maxlength={13} />
        <Field id="depositInterestRate" kind="decimal" label="Interest, % p.a." placeholder="1 - 15" />
        <Field id="depositTenure" kind="number" label="Number of months" placeholder="1 - 240" />
        <Select
          id="payableInterest"
          label="Interest payout"
          options={[
            { val: 'Mat', desc: 'Maturity' },
            { val: 'Qtr', desc: 'Every quarter' },
            { val: 'Mon', desc: 'Every month' },
          ]}
        />
      </div>
      <div id="loanPanel" class="dispnone" role="tabpanel" aria-labelledby="loanTab">
        <Select
          id="Loan_Calculator"
          label="What would you like to know?"
          options={[
            { val: 'emi', desc: 'The instalment for a loan' },
            { val: 'reverseEmi', desc: 'The loan I can get for an instalment' },
            { val: 'housingloan', desc: 'The home loan I can get on my income' },
            { val: 'GoldLoan', desc: 'The loan I can get against my gold' },
          ]}
          on={{ change: startLoanForm }}
        />
        <Field id="loanAmount" kind="amount" label="Loan amount" maxlength={13} />
        <Field id="loanInstalment" hidden kind="amount" label="Monthly instalment" maxlength={13} />
        <Field id="annualIncome" hidden kind="amount" label="Annual income" maxlength={13} />
        <Field
          id="otherInstalments"
          hidden
          kind="amount"
          label="Your existing monthly instalments"
          maxlength={13}
        />
        <Field id="interestRateLoan" kind="decimal" label="Interest, % p.a." />
        <Field id="tenureLoan" kind="number" label="Number of months" placeholder="1 - 240" />
        <Field id="rd_type" hidden label="Loan product" readonly run={DepTypeselectGL} />
        <div id="goldWeights" class="dispnone">
          <Field id="g22CaratGold" kind="decimal" label="22 carat gold, grams" maxlength={8} />
          <Field id="g24CaratGold" kind="decimal" label="24 carat gold, grams" maxlength={8} />
        </div>
        <Notice id="goldDisclaimer" hidden>
          This is an estimate. The branch weighs and tests your gold, without stones, and that day's price
          applies.
        </Notice>
      </div>
    </View>
    <View name="schedule" footer={<Button run={closeEmiTable}>Done</Button>}>
      <Summary id="instalmentRows" />
      <Table
        id="emiTable"
        label="Month by month"
        node="EmiTable"
        iface="LoanEmiTable"
        columns={[
          { title: 'Month', cell: <Text field={month.Count} /> },
          { title: 'Principal', cell: rupees(month.Pres), number: true },
          { title: 'Interest', cell: rupees(month.Ires), number: true },
          { title: 'Outstanding', cell: rupees(month.Ores), number: true },
        ]}
      />
    </View>
    <Sheet id="result" title="Result">
      <Summary id="resultRows" />
    </Sheet>
  </Screen>
);
