/*
 * Shows one promotion's picture, with the image attributes bound to whichever member of the
 * promotion `field` names, so rows with different members share it.
 */
import type { Promotion } from '../../bank/promotions.ts';
import type { PictureMember } from '../../shell/links/promotionPictures.ts';
import { useBinding } from '../form/binding.tsx';
import { fieldsOf } from '../form/Text.tsx';

const promotion = fieldsOf<Promotion>();

export function PromotionPicture({ field }: { field: PictureMember }) {
  const binding = useBinding({ field: promotion[field] }, { dtyp: 'STRING' });
  return <img alt="An offer from the bank" {...binding} />;
}
