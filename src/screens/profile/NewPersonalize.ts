import { wayBack } from '../../kit/views/wayBack.ts';
import { paintHead } from './shared/head.ts';
import { paintNickname } from './shared/nickname.ts';

export const backPressed = wayBack();

export { paintHead as load_NewPersonalize, paintNickname as NewPersonalize_Shown };
