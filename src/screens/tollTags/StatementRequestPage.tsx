/*
 * Collects a vehicle, a kind of transaction and a period, and hands over to getTransactionData
 * when the customer taps View. The handlers come from statementRequest.ts, which also gets a call
 * of its own for a change of either date.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { TagChooser } from './shared/TagChooser.tsx';
import {
  getTransactionData,
  getVehicleDetails,
  viewStatementFromDateChanged,
  viewStatementToDateChanged,
} from './statementRequest.ts';

/** Asks which transactions of a vehicle the customer wants to see. */
export function StatementRequestPage({ beforeLogin }: { beforeLogin?: boolean }) {
  // The empty state and the load failure both start hidden and stand for different outcomes: no
  // vehicle has a tag, or the vehicles didn't arrive, in which case getVehicleDetails can be run
  // again. Tolls are selected at first, because the choice starts with the value '1'; the values
  // are what the options are told apart by, so a new wording of desc changes nothing else.
  return (
    <Screen
      title="FASTag statement"
      beforeLogin={beforeLogin}
      footer={<Button run={getTransactionData}>View</Button>}
    >
      <TagChooser id="viewStatementVehicleCard" title="Vehicle" />
      <EmptyState id="noVehicle" hidden icon="vehicle" title="No vehicle has a FASTag yet" />
      <LoadFailure
        id="vehiclesFailed"
        hidden
        title="We couldn't load your vehicles"
        run={getVehicleDetails}
      />
      <Choice
        id="FASTagViewTransRadio"
        label="Transactions"
        value="1"
        options={[
          { val: '1', desc: 'Tolls' },
          { val: '2', desc: 'Recharges' },
          { val: '3', desc: 'Cashback' },
          { val: '4', desc: 'Transfers between tags' },
        ]}
      />
      <div class="field-pair">
        <Field
          id="viewState_FromDatePicker"
          kind="date"
          label="From"
          on={{ change: viewStatementFromDateChanged }}
        />
        <Field id="viewState_ToDate" kind="date" label="To" on={{ change: viewStatementToDateChanged }} />
      </div>
    </Screen>
  );
}
