/*
 * Holds the whole life of existing instructions on one screen: the list in front, the details of
 * one instruction, the form that modifies it, and the shared confirmation and result. Tapping a
 * row fills the details, whose footer leads either to the form or straight to confirmation for a
 * deletion. The names of the first three views are also steps of the flow in
 * StandingInstruction_View.ts, so they must agree.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import {
  load_StandingInstruction_View,
  proceed,
  type ShownInstruction,
  StandingInstruction_View,
} from './StandingInstruction_View.ts';
import { RepetitionFields } from './shared/InstructionParts.tsx';
import { MoneyFields } from './shared/TransferScreen.tsx';

/**
 * Typed by what the script puts into the list, not by the bank's bare record: frequencyDesc exists
 * only because shownInstruction adds it. A field dropped there stops compiling here.
 */
const instruction = fieldsOf<ShownInstruction>();

/**
 * Both summaries start empty. SIDetails paints instructionDetails and modifydata paints
 * instructionAccounts, each before its view comes to the front, so the accounts of an instruction
 * can be seen in the form but not edited.
 */
export default (
  <Screen title="Your instructions">
    <View name="list" front>
      <List
        id="StandingInstruction"
        node="ListSI"
        iface="StandingInstruction"
        retry={load_StandingInstruction_View}
        empty={
          <EmptyState icon="standingInstruction" title="No standing instructions">
            <p>The bank can repeat a transfer for you, such as your rent.</p>
            <Button run={StandingInstruction_View.callInitSIAddition}>Add an instruction</Button>
          </EmptyState>
        }
      >
        <ListRow
          icon="standingInstruction"
          title={<Text field={instruction.CustShrtName} />}
          detail={
            <>
              From <Text field={instruction.codAccountNo} />
              <br />
              To <Text field={instruction.CodAccountNoBenef} />
            </>
          }
          value={<Amount field={instruction.SiAmount} />}
          valueDetail={<Text field={instruction.frequencyDesc} />}
          run={StandingInstruction_View.SIDetails}
        />
      </List>
    </View>
    <View
      name="details"
      footer={
        <>
          <Button look="secondary" run={StandingInstruction_View.deletedata}>
            Delete
          </Button>
          <Button run={StandingInstruction_View.modifydata}>Modify</Button>
        </>
      }
    >
      <Summary id="instructionDetails" />
    </View>
    <View name="form" footer={<Button run={proceed}>Proceed</Button>}>
      <Summary id="instructionAccounts" />
      <MoneyFields />
      <RepetitionFields />
    </View>
    <ConfirmView />
    <OrderResult />
  </Screen>
);
