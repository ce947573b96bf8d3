import { fillList } from '../../kit/list/list.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { asList } from '../../shell/callBank.ts';
import { cardSettings } from './editing.ts';
import { askAboutCard } from './shared/cardService.ts';
import { currentControl, type Flag } from './shared/cards.ts';

interface Merchant {
  mccnm: string;
  /** "1": blocked. */
  mccstat: Flag;
}

interface MerchantGroup {
  mccGrpCategory: string;
  status: Flag;
  listMccModel?: Merchant[];
}

export interface Merchants {
  rc: string;
  mccGRPList: MerchantGroup[];
}

const { open, edit, settings, save, backPressed } = cardSettings<Merchants>({
  fetch: () => askAboutCard('DBC_FetchMCC_Req', { request: { cid: Qzr.custDetails.custId } }),
  paint({ mccGRPList }) {
    for (const group of mccGRPList) if (isWhole(group)) group.status = '1';
    paintGroups();
    openGroup(-1);
    document.querySelectorAll('.merchant-group').forEach((row, index) => {
      row.querySelector('button')!.classList.toggle('dispnone', membersOf(index).length === 0);
    });
  },
  leave: fernlight.app.common.navigateToDCM_ContolConf,
  event: 'card_block_merch_save',
  change: 'DBC_EditMCC',
  payload,
  done: 'Merchant categories updated successfully.',
  title: 'Merchant Category',
  otherCode: ['PLQ-ERROR', 'Something went wrong.Kindly please try again later.'],
});

export { backPressed, open as DBC_CC_MerchantCategory_Shown };

const membersOf = (group: number) => asList(settings().mccGRPList[group].listMccModel);

function isWhole({ listMccModel }: MerchantGroup): boolean {
  const members = asList(listMccModel);
  return members.length > 0 && members.every(({ mccstat }) => mccstat === '1');
}

/** The service takes the marks as words, and what else it holds of the card. */
function payload({ mccGRPList }: Merchants): object {
  const word = (flag: Flag) => String(flag === '1');
  const control = currentControl();
  return {
    mccGRPList: mccGRPList.map(({ status, listMccModel, ...group }) => ({
      ...group,
      status: word(status),
      listMccModel: asList(listMccModel).map((member) => ({ ...member, mccstat: word(member.mccstat) })),
    })),
    ...(control && { ncFlag: control.ncFlag, stat: control.stat === '1', cnid: control.cnid }),
  };
}

const tick = (flag: Flag) => (flag === '1' ? 'y' : 'n');

function paintGroups(): void {
  fillList(
    'merchantGroups',
    settings().mccGRPList.map(({ mccGrpCategory, status }) => ({
      mccGrpCategory,
      blocked: tick(status),
    })),
  );
}

/** The group whose members are on show. */
let opened = -1;

function paintMembers(): void {
  fillList(
    'merchants',
    membersOf(opened).map(({ mccnm, mccstat }) => ({
      mccnm,
      blocked: tick(mccstat),
    })),
  );
}

const rowOf = (control: Element) => Number(control.closest('[rowno]')!.getAttribute('rowno'));

/** Shows what belongs to a group, below it. One group is open at a time. */
function openGroup(group: number): void {
  const rows = [...document.querySelectorAll('.merchant-group')];
  rows.forEach((row, index) => {
    row.querySelector('button')!.ariaExpanded = String(index === group);
  });
  opened = group;
  const box = document.getElementById('merchantBox')!;
  box.classList.toggle('dispnone', group < 0);
  if (group < 0) return;
  paintMembers();
  rows[group].after(box);
}

export function dbc_merchantAddRow(opener: Element): void {
  const group = rowOf(opener);
  openGroup(group === opened ? -1 : group);
}

export function dbc_toggleCheckParent(box: HTMLInputElement): void {
  const group = rowOf(box);
  const flag = box.checked ? '1' : '0';
  const members = membersOf(group);
  settings().mccGRPList[group].status = flag;
  for (const member of members) member.mccstat = flag;
  edit({});
  if (members.length > 0) openGroup(group);
}

export function dbc_toggleCheckChild(box: HTMLInputElement): void {
  const group = settings().mccGRPList[opened];
  membersOf(opened)[rowOf(box)].mccstat = box.checked ? '1' : '0';
  if (!box.checked) group.status = '0';
  else if (isWhole(group)) group.status = '1';
  edit({});
  paintGroups();
}

export const dbcMerchantCatgory = { saveMCC: save };
