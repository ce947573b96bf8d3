/*
 * Lays out the views that a transfer passes through: form, confirmation and result. The caller
 * supplies the form's fields and, if needed, terms and something to keep. Most buttons name their
 * operation as a string, so the screen using this page has to provide operations under those
 * names; Done gets its function directly.
 */
import type { ComponentChildren } from 'preact';
import { Button } from '../../../kit/button/Button.tsx';
import { FavouriteButton, FavouriteName } from '../../../kit/favourites/FavouriteName.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';
import { Screen } from '../../../kit/page/Screen.tsx';
import { AfterResult, ResultView } from '../../../kit/result/ResultView.tsx';
import { OrderSummary } from '../../../kit/summary/Summary.tsx';
import { View } from '../../../kit/views/View.tsx';
import { moneyFields } from './fields.ts';
import { launchlandingpage } from './flow.ts';

interface Props {
  title: string;
  /** What the customer agrees to on the confirmation. */
  terms?: ComponentChildren;
  /** What the customer can keep of a payment, instead of a favourite. */
  keep?: ComponentChildren;
  children: ComponentChildren;
}

/** The page of every transfer. `transferFlow` leads through its views. */
export function TransferScreen({ title, terms, keep, children }: Props) {
  // Passing `keep` replaces the favourite button and also leaves out the favourite's name part at
  // the end, since the two belong together.
  return (
    <Screen title={title}>
      <View name="form" front footer={<Button run="validateTransferDiv">Proceed</Button>}>
        {children}
      </View>
      <View name="confirm" textId="orderRows" footer={<Button run="transferconf">Confirm</Button>}>
        <OrderSummary id="orderRows" />
        {terms}
      </View>
      <ResultView
        buttons={[
          { label: 'New transfer', run: 'transferBack', after: ['success', 'pending'] },
          { label: 'Done', run: launchlandingpage },
        ]}
      >
        <AfterResult verdicts={['success', 'pending']}>
          <Button look="quiet" icon="share" run="ClickofDownloadShare" with={['share']}>
            Share
          </Button>
          <Button look="quiet" icon="download" run="ClickofDownloadShare" with={['download']}>
            Download
          </Button>
          {keep ?? <FavouriteButton />}
        </AfterResult>
      </ResultView>
      {!keep && <FavouriteName />}
    </Screen>
  );
}

interface MoneyProps {
  /** Runs instead of the usual operation when the customer has typed the amount. */
  left?: Operation;
  /**
   * Changes the label only; a form that needs remarks must also check them when it reads the
   * field.
   */
  needsRemarks?: boolean;
}

/** The amount and the remarks. */
export function MoneyFields({ left, needsRemarks }: MoneyProps) {
  // The two spans in the hint start empty. `showCharge` finds ftCharges by its id and does nothing
  // if it is absent, so renaming it would silently lose the charges text.
  return (
    <>
      <Field
        id={moneyFields.amount}
        kind="amount"
        label="Amount"
        hint={
          <>
            <span id="ftLimit" />
            <span id="ftCharges" />
          </>
        }
        maxlength={18}
        on={left ? { focusout: left } : undefined}
      />
      <Field id={moneyFields.message} label={needsRemarks ? 'Remarks' : 'Remarks (optional)'} />
    </>
  );
}
