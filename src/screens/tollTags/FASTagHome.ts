import { wayBack } from '../../kit/views/wayBack.ts';

export * from './home.ts';
export { showTagHome as FASTagHome_Shown } from './home.ts';
export const backPressed = wayBack({});
