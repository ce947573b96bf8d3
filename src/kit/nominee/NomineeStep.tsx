import type { KnownNominee } from '../../bank/nominees.ts';
import { Button } from '../button/Button.tsx';
import { Choice } from '../field/Choice.tsx';
import { fieldsOf, Text } from '../form/Text.tsx';
import { List } from '../list/List.tsx';
import { ListRow } from '../listRow/ListRow.tsx';
import { View } from '../views/View.tsx';
import { NomineeFields } from './NomineeFields.tsx';
import { chooseFacility, chooseNomineeKind, takeNominee } from './step.ts';

const nominee = fieldsOf<KnownNominee>();

interface Props {
  /** The bank's code for the kind of deposit. Each kind has its own nominees. */
  deposit: 'TD' | 'RD' | 'TVH';
  /** The answer that the step begins with. */
  facility?: 'Y' | 'N';
}

/**
 * The view "nominee" of an order: whether there is one, and who. Selecting a registered nominee leads on
 * automatically. `readNomination` returns the choice.
 */
export function NomineeStep({ deposit, facility }: Props) {
  return (
    <View
      name="nominee"
      footer={
        <Button id="nomineeNext" run="proceed">
          Next
        </Button>
      }
    >
      <Choice
        id="nomineeFacility"
        label="Would you like to add a nominee?"
        look="row"
        options={[
          { val: 'Y', desc: 'Yes' },
          { val: 'N', desc: 'No' },
        ]}
        value={facility}
        on={{ change: chooseFacility }}
      />
      <Choice
        id="nomineeKind"
        hidden
        label="Who is the nominee?"
        options={[
          { val: 'Existing', desc: 'Existing', detail: 'Choose one you have already registered' },
          { val: 'New', desc: 'New', detail: "Enter the nominee's details" },
        ]}
        with={[deposit]}
        on={{ change: chooseNomineeKind }}
      />
      <div id="nomineeList" class="dispnone">
        <List id="registeredNominees" node="Details" iface="SR_GetNomineeMasterDetails">
          <ListRow icon="nominee" title={<Text field={nominee.nomineeName} />} run={takeNominee} />
        </List>
      </div>
      <div id="nomineeFields" class="dispnone">
        <NomineeFields guardianBirth={deposit !== 'TVH'} lines={2} />
      </div>
    </View>
  );
}
