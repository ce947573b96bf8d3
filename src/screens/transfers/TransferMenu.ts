export { openScreen } from '../../shell/navigation/screens.ts';
