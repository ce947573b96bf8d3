import { menuScreen } from './shared/menuScreen.ts';

const { load, shown, open, back, backPressed } = menuScreen('SecuritySchema');

export {
  back,
  backPressed,
  load as load_SecuritySchema,
  open as onClickTxnMenuINSURANCE,
  shown as SecuritySchema_Shown,
};
