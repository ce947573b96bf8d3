export {
  backPressed,
  MMIDGenerate_Shown as MMIDCancel_Shown,
  mmidCancel,
  mmidGenerate,
  mmidView,
} from './MMIDGenerate.ts';
