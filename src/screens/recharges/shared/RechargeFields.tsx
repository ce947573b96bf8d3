/*
 * Draws the entry part of a recharge as two tabs, one panel for mobile and one for DTH. The
 * components keep no state: fields get their ids from `rechargeFields`, and the controls run
 * functions of `rechargeOperations`, which hand the call to the form that the page has set up and
 * do nothing until there is one. That form reads and fills the fields through the same ids.
 */
import { NetworkMark } from '../../../kit/billers/NetworkMark.tsx';
import { Button } from '../../../kit/button/Button.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { Icon } from '../../../kit/icon/Icon.tsx';
import { useActions } from '../../../kit/page/actions.tsx';
import { Tabs } from '../../../kit/tabs/Tabs.tsx';
import { circleField, rechargeFields } from './ids.ts';
import { rechargeOperations } from './rechargeForm.ts';
import { numberLabels } from './record.ts';

/**
 * `checks.ts` and the form look the fields up by these ids, so an id written out by hand here
 * could drift away from them.
 */
const { mobile, television } = rechargeFields;

/** Asks for an operator, a number and an amount. `rechargeForm` is its behaviour. */
export function RechargeFields() {
  // The mobile tab comes first and the DTH panel starts hidden, which matches the form's own start
  // with `mobile`. Its `changeTab` only flips between the two kinds, so another first tab would
  // leave the form working on the panel that isn't seen.
  return (
    <>
      <Tabs
        label="What you recharge"
        tabs={[
          { id: mobile.tab, label: 'Mobile', panel: mobile.panel },
          { id: television.tab, label: 'DTH', panel: television.panel },
        ]}
        run={rechargeOperations.changeRecharge}
      />
      <div id={mobile.panel}>
        <Field
          id={mobile.number}
          kind="mobile"
          label="Mobile number"
          start="+91"
          end={<ContactButton />}
          on={{ input: rechargeOperations.findOperator }}
        />
        <OperatorField id={mobile.operator} />
        <Field
          id={circleField}
          label="Circle"
          placeholder="Choose a circle"
          hidden
          readonly
          run={rechargeOperations.openCircles}
        />
        <Field
          id={mobile.amount}
          kind="amount"
          label="Amount"
          end={
            <Button look="quiet" run={rechargeOperations.openPlans}>
              Plans
            </Button>
          }
        />
      </div>
      <div id={television.panel} class="dispnone">
        <OperatorField id={television.operator} />
        <Field id={television.number} kind="number" label={numberLabels.television} maxlength={20} />
        <Field id={television.amount} kind="amount" label="Amount" />
      </div>
      <NetworkMark />
    </>
  );
}

/**
 * Serves both panels with one operation that isn't told the panel: the form knows from its current
 * kind which operators to list and which field to fill. The field is readonly because the form
 * needs the chosen operator's record, not just a name.
 */
function OperatorField({ id }: { id: string }) {
  return (
    <Field
      id={id}
      label="Operator"
      placeholder="Choose an operator"
      readonly
      run={rechargeOperations.openOperators}
    />
  );
}

/**
 * After a contact is picked, the form fills in the number and starts the search for its operator
 * itself, as typing would.
 */
function ContactButton() {
  return (
    <button
      type="button"
      class="header-button"
      {...useActions({ run: rechargeOperations.pickRechargeContact })}
    >
      <Icon name="contacts" label="Choose from your contacts" />
    </button>
  );
}
