import type { PictureMember } from '../../shell/promotions/pictures.ts';
import { useBinding } from '../form/binding.tsx';

export function PromotionPicture({ field }: { field: PictureMember }) {
  return <img alt="An offer from the bank" {...useBinding({ field }, { dtyp: 'STRING' })} />;
}
