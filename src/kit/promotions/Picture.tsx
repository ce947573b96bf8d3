import type { JSX } from 'preact';
import type { PictureField } from '../../shell/promotions/pictures.ts';
import { useBinding } from '../form/binding.tsx';

export function Picture({ field }: { field: PictureField }): JSX.Element {
  return <img alt="An offer from the bank" {...useBinding({ field }, { dtyp: 'STRING' })} />;
}
