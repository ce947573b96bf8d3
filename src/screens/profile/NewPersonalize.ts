/*
 * Lends the shared painting functions to this screen's load and shown hooks.
 */
import { paintHead } from './shared/head.ts';
import { paintNickname } from './shared/nickname.ts';

export { paintHead as load_NewPersonalize, paintNickname as NewPersonalize_Shown };
