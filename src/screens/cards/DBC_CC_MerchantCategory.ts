/*
 * Edits which merchant groups, and which members inside them, are blocked for the card. The
 * toggles write straight into the groups and members of the current settings, then call edit and
 * repaint, and payload turns the same record into the request. A group's mark follows its members
 * and the other way round. Row numbers on the page serve as indexes into these arrays, so both
 * lists must be painted in array order.
 */
import {
  type Flag,
  fetchMerchants,
  type Merchant,
  type MerchantGroup,
  type Merchants,
} from '../../bank/cards.ts';
import { fillList } from '../../kit/list/list.ts';
import { getObjRowNumber } from '../../runtime/rowIds.ts';
import { cardSettings } from './editing.ts';
import { askAboutCard } from './shared/cardService.ts';
import { currentControl, returnToCardSettings } from './shared/cards.ts';

const { open, edit, settings, save, backPressed } = cardSettings<Merchants>({
  fetch: () => askAboutCard(fetchMerchants, { request: { cid: Qzr.custDetails.custId } }),
  paint() {
    // Raises the group's mark when every member is blocked, even if the fetched status says
    // otherwise. It never lowers a mark.
    for (const group of groups()) if (isWhole(group)) group.status = '1';
    paintGroups();
    // No row has index -1, so this collapses every opener and hides the member box.
    openGroup(-1);
    document.querySelectorAll('.merchant-group').forEach((row, index) => {
      row.querySelector('button')!.classList.toggle('dispnone', membersOf(index).length === 0);
    });
  },
  leave: returnToCardSettings,
  event: 'card_block_merch_save',
  change: 'DBC_EditMCC',
  payload,
  done: 'Merchant categories updated successfully.',
  title: 'Merchant Category',
});

export { backPressed, open as load_DBC_CC_MerchantCategory };

const groups = (): MerchantGroup[] => settings().mccGRPList ?? [];
const membersOf = (group: number) => groups()[group]?.listMccModel ?? [];

function isWhole({ listMccModel: members = [] }: MerchantGroup): boolean {
  // The length check matters because every is true for an empty array: a group without members
  // would otherwise be marked as blocked.
  return members.length > 0 && members.every(({ mccstat }) => mccstat === '1');
}

/** The service expects the marks as words, and the rest of the card's record too. */
function payload({ mccGRPList = [] }: Merchants): object {
  // '1' becomes 'true' and any other value 'false'.
  const word = (flag: Flag) => String(flag === '1');
  const control = currentControl();
  return {
    mccGRPList: mccGRPList.map(({ status, listMccModel = [], ...group }) => ({
      ...group,
      status: word(status),
      listMccModel: listMccModel.map((member) => ({ ...member, mccstat: word(member.mccstat) })),
    })),
    ...(control && { ncFlag: control.ncFlag, stat: control.stat === '1', cnid: control.cnid }),
  };
}

const tick = (flag: Flag) => (flag === '1' ? 'y' : 'n');

export type ShownCategory = ReturnType<typeof shownCategory>;
export type ShownMerchant = ReturnType<typeof shownMerchant>;

const shownCategory = ({ mccGrpCategory, status }: MerchantGroup) => ({
  mccGrpCategory,
  blocked: tick(status),
});
const shownMerchant = ({ mccnm, mccstat }: Merchant) => ({ mccnm, blocked: tick(mccstat) });

const paintGroups = (): void => fillList('merchantGroups', groups().map(shownCategory));

/** The open group. */
let opened = -1;

/** Opens a group's members below it. One group is open at a time. */
function openGroup(group: number): void {
  const rows = [...document.querySelectorAll('.merchant-group')];
  rows.forEach((row, index) => {
    row.querySelector('button')!.ariaExpanded = String(index === group);
  });
  opened = group;
  const box = document.getElementById('merchantBox')!;
  box.classList.toggle('dispnone', group < 0);
  if (group < 0) return;
  fillList('merchants', membersOf(group).map(shownMerchant));
  // Moves the one box instead of copying it, so the members appear right below their group.
  rows[group].after(box);
}

export function dbc_merchantAddRow(opener: Element): void {
  const group = getObjRowNumber(opener);
  // With group 2 open, another tap on its button passes -1 and closes it.
  openGroup(group === opened ? -1 : group);
}

export function dbc_toggleCheckParent(box: HTMLInputElement): void {
  const group = getObjRowNumber(box);
  const flag = box.checked ? '1' : '0';
  const members = membersOf(group);
  groups()[group].status = flag;
  for (const member of members) member.mccstat = flag;
  edit({});
  // Repaints the members with their new marks, opening the group if it was closed. A group without
  // members has nothing to show.
  if (members.length > 0) openGroup(group);
}

export function dbc_toggleCheckChild(box: HTMLInputElement): void {
  const group = groups()[opened];
  membersOf(opened)[getObjRowNumber(box)].mccstat = box.checked ? '1' : '0';
  // One unblocked member clears the group, while blocking a member marks the group only once no
  // other is left open. With marks 1, 1, 0, ticking the third sets the group to '1', and unticking
  // any of them sets it back to '0'.
  if (!box.checked) group.status = '0';
  else if (isWhole(group)) group.status = '1';
  edit({});
  paintGroups();
}

export const dbcMerchantCatgory = { saveMCC: save };
