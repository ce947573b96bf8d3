/*
 * Builds the Fund Transfer menu from two tables of entries. The rows in transfers run
 * BlockoutCheck with the id of their screen, while Quick transfer and the rows under Manage run
 * openScreen directly.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { BlockoutCheck } from '../../shell/availability/modules.ts';
import type { IconName } from '../../theme/icons.ts';
import { openScreen } from './TransferMenu.ts';

/**
 * The values are told apart by position, so a detail can only come fourth, after the screen.
 */
type Entry = [icon: IconName, title: string, screen: ScreenId, detail?: string];

/** The bank can close each of them. */
const transfers: Entry[] = [
  ['transfer', 'Between your accounts', 'TransferOwnAcc', 'Now, or as a standing instruction'],
  ['payee', 'To a payee at this bank', 'TransferWithin', 'Now, or as a standing instruction'],
  ['account', 'To a payee at another bank', 'TransferOtherAcc', 'IMPS, NEFT or RTGS'],
  ['device', 'To a mobile number', 'TransferImpsMmid', "With the payee's MMID or bank"],
];

const others: Entry[] = [
  ['favourite', 'Favourites', 'Favourites'],
  ['customers', 'Payees', 'ViewBeneficiary'],
  ['history', 'Transfer history', 'TransferHistory'],
  ['identity', 'MMID', 'ManageMMID'],
];

/**
 * Takes the action first and the entry second, so one action can serve a whole table through map.
 * The screen's id is also the React key, so a screen may appear only once in each table.
 */
const rowThat =
  (run: Operation) =>
  ([icon, title, screen, detail]: Entry) => (
    <ListRow key={screen} icon={icon} title={title} detail={detail} run={run} with={[screen]} />
  );
const openRow = rowThat(openScreen);

export default (
  <Screen title="Fund Transfer" menu>
    <Section title="Send money">
      {transfers.map(rowThat(BlockoutCheck))}
      {openRow(['quickTransfer', 'Quick transfer', 'QuickTransfer', 'Without adding a payee'])}
    </Section>
    <Section title="Manage">{others.map(openRow)}</Section>
  </Screen>
);
