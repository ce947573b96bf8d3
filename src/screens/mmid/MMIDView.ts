export {
  backPressed,
  load_MMIDGenerate as load_MMIDView,
  mmidCancel,
  mmidGenerate,
  mmidView,
} from './MMIDGenerate.ts';
