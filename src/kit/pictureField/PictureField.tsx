import type { PictureOptions } from '../../shell/documents/pictures.ts';
import { Button } from '../button/Button.tsx';
import { FieldFrame, type FrameProps } from '../field/FieldFrame.tsx';
import { type Actions, useActions } from '../page/actions.tsx';
import { usePage } from '../page/context.tsx';

interface Props extends FrameProps, Pick<Actions, 'on'>, Pick<PictureOptions, 'limit' | 'width' | 'height'> {
  /**
   * Operation that says whether the customer may choose a picture now. If not, they know why. It gets the field's id.
   */
  allowed?: string;
}

/**
 * Asks for a picture, from the camera or the gallery, and shows it. `pickedPicture` returns it. The change event
 * reports a new picture, or one that was removed; "refused" reports one that can't be used.
 */
export function PictureField({ on, limit, width, height, allowed, ...frame }: Props) {
  const { operations } = usePage();
  if (allowed) operations.add(allowed);
  const { id, label } = frame;
  const options: PictureOptions = { limit, width, height, name: id };
  return (
    <FieldFrame group {...frame}>
      <div id={id} class="picture-field" {...useActions({ on })}>
        <img class="dispnone" alt={label} />
        <Button look="quiet" hidden run="dropPicture" with={[id]}>
          Remove
        </Button>
        <Button look="secondary" icon="camera" run="choosePicture" with={[id, 'camera', options, allowed]}>
          Camera
        </Button>
        <Button look="secondary" icon="gallery" run="choosePicture" with={[id, 'gallery', options, allowed]}>
          Gallery
        </Button>
      </div>
    </FieldFrame>
  );
}
