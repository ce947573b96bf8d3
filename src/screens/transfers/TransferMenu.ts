export { openScreen } from '../../shell/screens.ts';
