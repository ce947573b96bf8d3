import { wayBack } from '../../kit/views/wayBack';

export * from './home';
export { showTagHome as FASTagHome_Shown } from './home';
export const backPressed = wayBack({});
