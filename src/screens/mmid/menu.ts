import { type Menu, offerMenus } from '../../kit/menu/menu.ts';

const imps: Menu = {
  title: 'IMPS and MMID',
  items: [
    {
      label: 'Send money by IMPS',
      icon: 'send',
      detail: 'Instantly, day and night, even on holidays',
      screen: 'TransferIMPS',
    },
    { label: 'Generate MMID', icon: 'add', screen: 'MMIDGenerate' },
    { label: 'View MMID', icon: 'identity', screen: 'MMIDView' },
    { label: 'Cancel MMID', icon: 'blocked', screen: 'MMIDCancel' },
  ],
  open: 'TMrowClicked',
};

const mmids: Menu = {
  title: 'MMID',
  items: [
    {
      label: 'Generate/cancel/view my MMID',
      icon: 'identity',
      detail: 'People pay you by mobile number and MMID',
      event: ['managemmid_screen', 'view_mmid_click'],
      screen: 'MMIDGenerate',
    },
    {
      label: 'Set default MMID account',
      icon: 'account',
      detail: 'For money sent to just your mobile number',
      event: ['managemmid_screen', 'set_mmid_click'],
      screen: 'SetMMIDAccount',
    },
  ],
  open: 'onClickManageMMIDMenu',
};

export const menus = offerMenus({ MMIDMenu: imps, ManageMMID: mmids });
