import type { ComponentChildren } from 'preact';
import { Button } from '../../../kit/button/Button.tsx';
import { Field } from '../../../kit/field/Field.tsx';
import { checkTick } from '../../../kit/field/values.ts';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import { List } from '../../../kit/list/List.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';
import { NomineeStep } from '../../../kit/nominee/NomineeStep.tsx';
import { ConfirmView, OrderResult } from '../../../kit/order/OrderScreen.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';
import { Screen } from '../../../kit/page/Screen.tsx';
import { AfterResult } from '../../../kit/result/ResultView.tsx';
import { Terms } from '../../../kit/terms/Terms.tsx';
import { View } from '../../../kit/views/View.tsx';
import type { IconName } from '../../../theme/icons.ts';
import { InterestRates } from './InterestRates.tsx';
import type { OfferedDeposit } from './opening.ts';
import { chooseType } from './opening.ts';
import { showInterestRates } from './openingFlow.ts';
import { WaiverStep } from './WaiverStep.tsx';

const type = fieldsOf<OfferedDeposit>();

interface Props {
  title: string;
  icon: IconName;
  /** The bank's name for this kind of deposit. */
  deposit: 'TD' | 'RD' | 'TVH';
  /** The answer that the question about a nominee begins with. */
  facility?: 'Y' | 'N';
  /** Whether the form has a link to the interest rates. */
  rates?: boolean;
  /** Replaces the form's button. */
  footer?: ComponentChildren;
  /** Shows the terms. */
  terms: Operation;
  /** What the customer reads when they no longer accept the terms. */
  unticked?: string;
  /** What the customer can do with the new deposit. */
  keep?: ComponentChildren;
  children: ComponentChildren;
}

/** The page on which a deposit is opened: its type, the form, nominee, tax waiver, confirmation and result. */
export function OpeningScreen({
  title,
  icon,
  deposit,
  facility,
  rates = false,
  footer = <Button run="proceed">Proceed</Button>,
  terms,
  unticked = 'Please check the checkbox to continue',
  keep,
  children,
}: Props) {
  return (
    <Screen title={title}>
      <View name="type" front>
        <h2>Which deposit would you like to open?</h2>
        <div id="types">
          <List id="depositTypes" node="depositType" iface="DepositTypes">
            <ListRow
              icon={icon}
              title={<Text field={type.name} />}
              detail={<Text field={type.meaning} />}
              run={chooseType}
            />
          </List>
        </div>
      </View>
      <View name="form" footer={footer}>
        <h2 id="depositTitle">{title}</h2>
        {children}
        <Field id="referral" label="Referral code (optional)" />
        {rates && (
          <Button look="quiet" run={showInterestRates}>
            Interest rates
          </Button>
        )}
      </View>
      {rates && (
        <View name="rates">
          <InterestRates />
        </View>
      )}
      <NomineeStep deposit={deposit} facility={facility} />
      <WaiverStep />
      <ConfirmView>
        <Terms id="terms" with={[unticked]} on={{ change: checkTick }} read={{ run: terms }} />
      </ConfirmView>
      <OrderResult>{keep && <AfterResult verdicts={['success']}>{keep}</AfterResult>}</OrderResult>
    </Screen>
  );
}
