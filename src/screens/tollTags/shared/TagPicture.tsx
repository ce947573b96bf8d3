import { PictureField } from '../../../kit/pictureField/PictureField.tsx';

/** A picture that goes to the bank as soon as it is chosen. `defineTagPictures` sends it. */
export function TagPicture(props: { id: string; label: string }) {
  const limit = { kilobytes: 500, text: 'Document image size should be less than 500 Kb.' };
  // A photo of this size is legible, and within the limit.
  const size = { width: 1280, height: 1280 };
  return <PictureField limit={limit} {...size} {...props} />;
}

export function VehiclePictures() {
  return (
    <>
      <TagPicture id="rcFront" label="Registration certificate, front" />
      <TagPicture id="rcBack" label="Registration certificate, back" />
      <TagPicture id="vehiclePhoto" label="Vehicle" />
    </>
  );
}
