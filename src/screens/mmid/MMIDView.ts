export {
  backPressed,
  MMIDGenerate_Shown as MMIDView_Shown,
  mmidCancel,
  mmidGenerate,
  mmidView,
} from './MMIDGenerate.ts';
