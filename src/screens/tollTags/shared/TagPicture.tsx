import { PictureField } from '../../../kit/pictureField/PictureField.tsx';

interface Props {
  id: string;
  label: string;
  /** Operation that returns whether the customer may choose a picture now. */
  allowed?: string;
}

/** A picture that goes to the bank as soon as it is chosen. `defineTagPictures` sends it. */
export function TagPicture(props: Props) {
  const limit = { kilobytes: 500, text: 'Document image size should be less than 500 Kb.' };
  // A photo of this size is legible, and within the limit.
  const size = { width: 1280, height: 1280 };
  return <PictureField limit={limit} {...size} on={{ change: 'sendTagPicture' }} {...props} />;
}

export function VehiclePictures({ allowed }: Pick<Props, 'allowed'>) {
  return (
    <>
      <TagPicture id="rcFront" label="Registration certificate, front" allowed={allowed} />
      <TagPicture id="rcBack" label="Registration certificate, back" allowed={allowed} />
      <TagPicture id="vehiclePhoto" label="Vehicle" allowed={allowed} />
    </>
  );
}
