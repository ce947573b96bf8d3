import { wayBack } from '../../kit/views/wayBack.ts';
import { paintHead } from './shared/head.ts';
import { paintNickname } from './shared/nickname.ts';

export function load_NewPersonalize(): void {
  paintHead();
}

export function NewPersonalize_Shown(): Promise<void> {
  return paintNickname();
}

export const backPressed = wayBack();
