export {
  backPressed,
  load_MMIDGenerate as load_MMIDCancel,
  mmidCancel,
  mmidGenerate,
  mmidView,
} from './MMIDGenerate.ts';
